// Zeche, Hütte und Steinbruch.

import { HOF_LOCHFARBE, SCHMIEDEEISEN } from "../../haus/festfarben.ts";
import { zeichneBlock } from "../../stift/block.ts";
import { heller } from "../../stift/farbe.ts";
import { feldgrenzen, feldmitten, je, schritte } from "../../stift/teilung.ts";
import type { Linie, Punkt } from "../../stift/typen.ts";
import { spanneBeiHoehe } from "../../stift/umriss.ts";
import { gespiegelt, kappenweg, senkrechte, trapez, waagrechte, weg, zeichneKurve } from "../../stift/weg.ts";
import type { Teilzeichner } from "../teilgrund.ts";
import { gelaender, gitterturm, radkranz, speichen } from "./gerueste.ts";

/**
 * The last two hex digits are opacity, so the lines darken whatever colour lies beneath.
 */
const NIETNAHT = "#00000035";

/**
 * Each drawer returns SVG text, and the order of concatenation is the painting order: later pieces
 * cover earlier ones. Heights count upwards from 0 at the foot.
 */
export const BERGBAU: Teilzeichner<"foerder" | "bohrturm" | "hochofen" | "cowper" | "bruchwand"> = {
  foerder(stift, { w, h = 30, farbe = "#5a4a42" }, { mitte, rechts, ton }) {
    // The slanting strut and its ground beam end 3.5 beyond rechts, so the drawing is wider than w
    // on that side.
    const geruest: Linie[] = [
      ...gitterturm(mitte, w - 2, 2, h, schritte(4, h, 4)),
      [mitte - 2.2, h, mitte + 2.2, h],
      [mitte + 1, h - 2, rechts + 3.5, 0],
      [rechts - 1, 0, rechts + 3.5, 0],
    ];
    const scheiben = [mitte - 1.4, mitte + 1.4].flatMap((x) => [
      ...radkranz(x, h + 1.2, 2),
      ...speichen(x, h + 1.2, 0, 2, 4),
    ]);
    return stift.buendel(geruest, ton(farbe), 0.45) + stift.buendel(scheiben, ton(farbe), 0.2);
  },

  bohrturm(stift, { w, h = 22, farbe = "balken", schale = 3.5, stoff = "bretter" }, { mitte, wand, ton }) {
    // The top takes 22 percent of the base, but at least 1.2: a base of 5 would give 1.1 and gets
    // 1.2, a base of 10 gets 2.2.
    const oben = Math.max(1.2, 0.22 * w);
    const [x0, x1] = [mitte - oben / 2 - 0.6, mitte + oben / 2 + 0.6];
    // The first level lies at the upper edge of the cladding, and h is appended because the steps
    // stop at h - 1.
    const geruest: Linie[] = [
      ...gitterturm(mitte, w, oben, h, [...schritte(schale, h - 1, 3), h]),
      [mitte, schale, mitte, h],
    ];
    // The cladding follows the framework so that it hides the lower legs. Its upper width is taken
    // from a straight taper between w and oben: with w 6, h 22 and schale 3.5 it is about 5.26.
    return (
      stift.buendel(geruest, ton(farbe), 0.22) +
      stift.buendel([[mitte + 0.45, h + 1.1, mitte + 0.45, schale]], SCHMIEDEEISEN, 0.06) +
      wand(stoff, trapez(mitte, w, w + ((oben - w) * schale) / h, 0, schale)) +
      stift.kasten(mitte - 0.6, 0, 1.2, 2.2, HOF_LOCHFARBE) +
      stift.kasten(x0, h, x1 - x0, 0.25, ton(farbe)) +
      stift.buendel(gelaender(x0, x1, h + 0.25, 0.9, 3), ton(farbe), 0.1) +
      stift.kasten(mitte - 0.35, h + 0.25, 0.7, 0.8, ton(farbe)) +
      stift.kreis(mitte, h + 1.1, 0.45, SCHMIEDEEISEN)
    );
  },

  hochofen(stift, { w, h = 28, farbe = "#4a4440" }, { links, mitte, rechts, ton }) {
    // Greatest width of the shaft; the outline and the legs are given as shares of it.
    const [eisen, kohlensack] = [ton(farbe), 0.56 * w];
    const flanke = (anteil: number, y: number): Punkt => [mitte - (anteil * kohlensack) / 2, y];
    // Only the left flank is listed, from bottom to top, and mirrored about mitte. With w 10 the
    // widths are about 4.26 at the foot, 5.6 at the belly and 3.58 at the top.
    const schacht = gespiegelt([flanke(0.76, 5), flanke(1, 0.45 * h), flanke(0.64, h)], mitte);
    // Ring heights are bounded by 7 and h - 0.5, within the outline from 5 to h. The non-null
    // assertion depends on this, so keep both ranges in step.
    const ringe = schritte(7, h - 0.5, 2.2).map((y): Linie => {
      const [x0, x1] = spanneBeiHoehe(schacht, y)!;
      return [x0, y, x1, y];
    });
    // The feet stand 1.3 times as far out as the heads. The heads reach 0.2 into the shaft, which
    // is painted afterwards and covers the joint.
    const beine = feldgrenzen(-0.36, 0.36, 3).map(
      (t): Linie => [mitte + 1.3 * t * kohlensack, 0, mitte + t * kohlensack, 5.2],
    );
    // The second control point and the end share one x, so the pipe arrives at the ground
    // vertically.
    const gichtgas = weg`M${[mitte + 1.2, h + 1.8]} C${[rechts + 1, h + 3]} ${[rechts + 1, 0.8 * h]} ${[rechts + 1, 0]}`;
    // t runs from the ground, 6 left of links, to the left edge of the top box at h + 0.4. hoch
    // shifts a point to the upper left, which gives the second rail, and the sleepers join both
    // rails at equal t.
    const aufzug = (t: number, hoch: number): Punkt => [
      links - 6 + t * (mitte - 1.2 - links + 6) - hoch,
      t * (h + 0.4) + 0.4 * hoch,
    ];
    const schraegaufzug = [0, 1.1].map((hoch): Linie => [...aufzug(0, hoch), ...aufzug(1, hoch)]);
    const schwellen = feldmitten(0, 1, 6).map((t): Linie => [...aufzug(t, 0), ...aufzug(t, 1.1)]);
    return (
      stift.buendel(beine, eisen, 0.5) +
      stift.eck(schacht, eisen) +
      stift.buendel(ringe, NIETNAHT, 0.14) +
      stift.kasten(mitte - 0.4 * w, h, 0.8 * w, 0.4, eisen) +
      stift.buendel(gelaender(mitte - 0.4 * w, mitte + 0.4 * w, h, 1.2, 6), eisen, 0.12) +
      stift.kasten(mitte - 1.2, h + 0.4, 2.4, 2.4, eisen) +
      zeichneKurve(stift, gichtgas, eisen, 1) +
      stift.buendel([...schraegaufzug, ...schwellen], eisen, 0.3)
    );
  },

  cowper(stift, { w, h = 30, farbe = "#57514c" }, { links, rechts, ton }) {
    // The control point lies 0.75 w above h and the curve reaches half of that: with w 8 the dome
    // rises 3.
    const mantel = weg`M${[links, 0]} L${[links, h]} Q${[links + w / 2, h + 0.75 * w]} ${[rechts, h]} L${[rechts, 0]} Z`;
    return (
      stift.pfad(mantel, ton(farbe)) +
      stift.buendel(waagrechte(schritte(2.5, h + 0.1, 2.5), links, rechts), NIETNAHT, 0.14) +
      zeichneBlock(stift, links + 0.7 * w, 0, 0.18 * w, h, "#ffffff14", false)
    );
  },

  bruchwand(stift, { u, w, h = 14, farbe = "granitgrau", rechts: nachRechts = true }, { ton }) {
    // Turns a share of the width into a position, mirrored when the face looks left: with u 0 and
    // w 20, a share of 0.3 lies at 6 or at 14.
    const x = (anteil: number) => u + w * (nachRechts ? anteil : 1 - anteil);
    const punkte = (liste: Punkt[]) => liste.map(([quer, hoch]): Punkt => [x(quer), hoch * h]);
    // Used by both the rock and the green slope, so their edges coincide on this side.
    const hang: Punkt[] = [
      [0, 0],
      [0.18, 0.55],
      [0.3, 0.85],
      [0.42, 1],
    ];
    const stufen: Punkt[] = [
      [0.62, 0.97],
      [0.64, 0.68],
      [0.8, 0.66],
      [0.82, 0.36],
      [0.97, 0.34],
      [1, 0],
    ];
    // A ledge line with short upright marks beneath. At h 14 and hoch 0.68 the ledge lies at 9.52
    // and the marks run from 6.16 to 9.1.
    const sohle = (von: number, bis: number, hoch: number): Linie[] => [
      [x(0.42), hoch * h, x(von), hoch * h],
      ...senkrechte(feldmitten(von, bis, 3).map(x), (hoch - 0.24) * h, (hoch - 0.03) * h),
    ];
    // The spoil heaps come last and so stand in front of the face; the second ends 4 percent of
    // the width beyond it.
    return (
      stift.eck(punkte([...hang, ...stufen]), ton(farbe)) +
      stift.eck(punkte([...hang, [0.5, 0.99], [0.4, 0.8], [0.34, 0.45], [0.26, 0]]), "#5e6e44", false) +
      stift.buendel([...sohle(0.64, 0.8, 0.68), ...sohle(0.82, 0.97, 0.36)], "#00000030", 0.1) +
      je(
        [
          [0.55, 0.85, 0.2],
          [0.72, 1.04, 0.28],
        ],
        ([von, bis, hoch]) => stift.pfad(kappenweg(x(von), x(bis), 0, hoch * h), heller(ton(farbe), 0.15), false),
      )
    );
  },
};
