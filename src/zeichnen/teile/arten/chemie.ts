// Saline, Säurefabrik und Tanklager.

import { GITTEREISEN } from "../../haus/festfarben.ts";
import { zeichneTraufdach } from "../../haus/traufdach.ts";
import { zeichneBlock } from "../../stift/block.ts";
import { dunkler, heller } from "../../stift/farbe.ts";
import { feldgrenzen, feldmitten, je, nachbarn, schritte, zaehle } from "../../stift/teilung.ts";
import type { Linie, Zeichenstift } from "../../stift/typen.ts";
import { rechteckUmriss } from "../../stift/umriss.ts";
import { andreaskreuz, dreieck, kappenweg, senkrechte, trapez, waagrechte } from "../../stift/weg.ts";
import type { Teilzeichner } from "../teilgrund.ts";
import { gelaender } from "./gerueste.ts";

function zeichneBallon(
  stift: Zeichenstift,
  mitte: number,
  y: number,
  b: number,
  groesse: number,
  kiste: string,
  glas: string,
): string {
  // Crate and glass scale with groesse, the width comes separately from b. At groesse 1 the crate
  // ends 0.62 above y and the stopper sits near 0.93.
  const [x, h] = [mitte - b / 2, 0.62 * groesse];
  const [deckel, scheitel] = [y + h, y + 1.5 * h];
  const stroh = [-1, 1].map(
    (seite): Linie => [mitte + 0.34 * seite * b, deckel, mitte + 0.46 * seite * b, deckel + 0.14],
  );
  // The glass is painted before the crate, whose front then covers the lower edge.
  return (
    stift.pfad(kappenweg(x + 0.12 * b, x + 0.88 * b, deckel, h), glas) +
    stift.kasten(mitte - 0.05, scheitel - 0.02, 0.1, 0.14, "#a07a4e", false) +
    stift.kasten(x, y, b, h, kiste) +
    stift.buendel(andreaskreuz(x, x + b, y, deckel), dunkler(kiste, 0.3), 0.06) +
    stift.buendel(stroh, "#c9b06a", 0.05) +
    stift.buendel([[mitte - 0.18 * b, deckel + 0.15 * h, mitte - 0.08 * b, deckel + 0.33 * h]], "#ffffffa0", 0.05)
  );
}

function zeichneBottich(stift: Zeichenstift, mitte: number, b: number, holz: string): string {
  // The tub stands at 0.55, which is the upper edge of the plank that laugerei draws from 0.25 to
  // 0.55.
  const [fuss, h, oben] = [0.55, 2.3, 0.88 * b];
  // The tub narrows upwards, so each hoop takes the width at its own height: with b 2 the middle
  // hoop is 1.88 wide.
  const reifen = [0.15, 0.5, 0.85].map((t): Linie => {
    const halb = (b + (oben - b) * t) / 2;
    return [mitte - halb, fuss + t * h, mitte + halb, fuss + t * h];
  });
  return (
    stift.eck(trapez(mitte, b, oben, fuss, fuss + h), holz) +
    stift.buendel(reifen, GITTEREISEN, 0.08) +
    stift.buendel(senkrechte([mitte - b / 6, mitte + b / 6], fuss, fuss + h), "#00000030", 0.04) +
    stift.kasten(mitte - oben / 2, fuss + h - 0.12, oben, 0.12, "#5f8a74", false)
  );
}

/**
 * Pieces are joined from back to front, so swapping two summands changes what is hidden.
 */
export const CHEMIE: Teilzeichner<"gradier" | "tank" | "saeureturm" | "rohr" | "ballons" | "laugerei"> = {
  gradier(stift, { w, h = 9 }, { links, rechts, palette }) {
    // Each twig leans 0.4 to the right; ending the steps that much before rechts keeps the tips
    // inside the wall.
    const reisig = schritte(links + 0.1, rechts - 0.4, 0.5).map((x): Linie => [x, 0.1, x + 0.4, h - 0.1]);
    // The extra 0.01 lets a post land on the right edge when w is a multiple of 3. The posts rise
    // 0.1 into the roof, which is painted over them.
    const geruest = [
      ...senkrechte(schritte(links, rechts + 0.01, 3), 0, h + 0.5),
      ...waagrechte([h / 2, h], links, rechts),
    ];
    return (
      stift.kasten(links, 0, w, h, "#4f4a3e") +
      stift.buendel(reisig, "#6a634f", 0.08) +
      stift.buendel(geruest, palette.balken, 0.25) +
      zeichneTraufdach(stift, links - 0.4, rechts + 0.4, h + 0.4, h + 1.6, palette.dach, { reihe: 0.4 })
    );
  },

  tank(
    stift,
    { w, h, farbe = "#8a9096", dach = 0.14, dachFarbe = "#5a6068", gelaender: mitGelaender = true },
    { links, rechts, ton },
  ) {
    const x = links + 0.24 * w;
    // The ladder's rails end 0.7 above the tank's rim, and its rungs stop just below their ends.
    const leiter = [...senkrechte([x, x + 0.5], 0, h + 0.7), ...waagrechte(schritte(0.4, h + 0.6, 0.4), x, x + 0.5)];
    // Two translucent strips, dark at the right and light at the left, make the flat rectangle
    // look round. dach is a share of the width: 0.14 at w 10 gives a cone 1.4 high.
    return (
      stift.kasten(links, 0, w, h, ton(farbe)) +
      zeichneBlock(stift, links + 0.8 * w, 0, 0.2 * w, h, "#0000001c", false) +
      zeichneBlock(stift, links, 0, 0.08 * w, h, "#ffffff1c", false) +
      stift.buendel(waagrechte(schritte(1.5, h - 0.2, 1.5), links, rechts), "#00000030", 0.06) +
      stift.buendel(leiter, GITTEREISEN, 0.06) +
      stift.eck(dreieck(links - 0.12, rechts + 0.12, h, dach * w), ton(dachFarbe)) +
      (mitGelaender ? stift.buendel(gelaender(links, rechts, h, 0.9, 6), GITTEREISEN, 0.06) : "")
    );
  },

  saeureturm(stift, { w, h = 16, farbe = "blei" }, { links, mitte, rechts, palette, wand, ton }) {
    const [blei, sockel, x0, b] = [ton(farbe), 2.2, links + 0.35, w - 0.7];
    // The steps end at h - 1 at the latest and h is appended, so the topmost field is at least 1
    // high. Each pair of neighbouring beams then receives one cross.
    const riegel = [...schritte(sockel, h - 1, 2.6), h];
    const geruest = [
      ...senkrechte([links, rechts], sockel, h),
      ...waagrechte(riegel, links, rechts),
      ...nachbarn(riegel).flatMap(([y0, y1]) => andreaskreuz(links, rechts, y0, y1)),
    ];
    // The vent starts at h + 1, below the roof's peak at h + 1.4, and is drawn first so that the
    // roof hides its foot.
    return (
      wand("backstein", rechteckUmriss(links - 0.3, rechts + 0.3, 0, sockel)) +
      stift.kasten(x0, sockel, b, h - 0.4 - sockel, blei) +
      stift.kasten(x0, sockel, 0.32 * b, h - 0.4 - sockel, heller(blei, 0.18), false) +
      stift.buendel(waagrechte(schritte(3.4, h - 0.5, 1.3), x0, x0 + b), dunkler(blei, 0.35), 0.08) +
      stift.buendel(geruest, palette.balken, 0.18) +
      stift.kasten(mitte - 0.25, h + 1, 0.5, 1.6, blei) +
      stift.eck(dreieck(links - 0.4, rechts + 0.4, h, 1.4), palette.dach)
    );
  },

  rohr(stift, { w, v = 10, v2 = v, d = 0.5, farbe = "blei", stuetzen }, { links, rechts, palette, ton }) {
    const blei = ton(farbe);
    // Height of the pipe's centre at x: falling from 10 to 6 over a width of 8, it is 8 in the
    // middle. The fallback of 1 prevents division by zero when w is 0.
    const achse = (x: number) => v + ((v2 - v) * (x - links)) / (w || 1);
    // Called three times along the same axis: a wider dark stroke leaves a rim of 0.06 on each
    // side, then come the body and a narrow highlight shifted upwards.
    const strang = (hoch: number, anstrich: string, dicke: number) =>
      stift.buendel([[links, v + hoch, rechts, v2 + hoch]], anstrich, dicke);
    const flansche = schritte(links + 1.5, rechts - 0.5, 3).map(
      (x): Linie => [x, achse(x) - 0.75 * d, x, achse(x) + 0.75 * d],
    );
    // Supports end at the pipe's underside, so they get longer or shorter along a sloping pipe.
    const pfosten = (stuetzen ? schritte(links + 2, rechts, 5) : []).map((x): Linie => [x, 0, x, achse(x) - d / 2]);
    return (
      strang(0, dunkler(blei, 0.3), d + 0.12) +
      strang(0, blei, d) +
      strang(0.2 * d, heller(blei, 0.3), 0.25 * d) +
      stift.buendel(flansche, dunkler(blei, 0.4), 0.16) +
      stift.buendel(pfosten, palette.balken, 0.2)
    );
  },

  ballons(stift, { w, n = Math.max(3, Math.floor(w / 0.9)), kiste = "holz", glas = "#8fae9a" }, { links, ton }) {
    const platz = w / n;
    // versatz is counted in places, so 0.5 puts a row into the gaps of another.
    const reihe = (plaetze: number[], versatz: number, y: number, groesse: number) =>
      je(plaetze, (k) =>
        zeichneBallon(
          stift,
          links + (k + 0.5 + versatz) * platz,
          y,
          0.86 * platz * groesse,
          groesse,
          ton(kiste),
          ton(glas),
        ),
      );
    // Only every second place carries a stacked crate: with n 5 these are 1 and 3.
    const ungerade = zaehle(n - 1).filter((k) => k % 2);
    // The back row comes first, raised and slightly smaller, then the front row, then the stacked
    // crates. Half a place of offset leaves room for only n - 1 in the back.
    return reihe(zaehle(n - 1), 0.5, 0.35, 0.92) + reihe(zaehle(n), 0, 0, 1) + reihe(ungerade, 0.1, 1.25, 0.95);
  },

  laugerei(
    stift,
    { w, h = 6.5, n = Math.max(3, Math.floor(w / 3.4)), dach = "dach" },
    { links, rechts, palette, ton },
  ) {
    const traufe = h - 0.6;
    // One field per 4 of width, rounded, but at least two so that a post stands between the ends.
    const pfosten = feldgrenzen(links, rechts, Math.max(2, Math.round(w / 4)));
    // Dark interior, tubs, rails and finally posts and roof: the posts must follow the tubs to
    // stand in front. Each tub fills 88 percent of its field, so with w 17 and n 5 it is about
    // 2.82 wide in a field of 3.2.
    return (
      stift.kasten(links, 0, w, traufe, dunkler(palette.holz, 0.45), false) +
      je(feldmitten(links + 0.5, rechts - 0.5, n), (x) =>
        zeichneBottich(stift, x, (0.88 * (w - 1)) / n, palette.holz),
      ) +
      stift.kasten(links, 2.9, w, 0.18, palette.holz) +
      stift.buendel(waagrechte([3.08, 3.8], links, rechts), palette.balken, 0.1) +
      stift.kasten(links, 0.25, w, 0.3, dunkler(palette.holz, 0.2), false) +
      stift.buendel(senkrechte(pfosten, 0, traufe), palette.balken, 0.28) +
      zeichneTraufdach(stift, links - 0.6, rechts + 0.6, traufe, h + 0.6, ton(dach))
    );
  },
};
