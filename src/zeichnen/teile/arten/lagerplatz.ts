// Wo Schüttgut und Holz liegen, und was sie hebt.
import { SCHMIEDEEISEN } from "../../haus/festfarben.ts";
import { zeichneTraufseite } from "../../haus/traufseite.ts";
import { dunkler, heller, mischeBaufarbe } from "../../stift/farbe.ts";
import { interpoliereProfil } from "../../stift/profil.ts";
import { feldgrenzen, feldmitten, je, nachbarn, schritte, zaehle } from "../../stift/teilung.ts";
import type { Linie, Punkt, Vieleck, Zeichenstift } from "../../stift/typen.ts";
import { ortsHash, rechteckUmriss } from "../../stift/umriss.ts";
import { andreaskreuz, gespiegelt, kappenweg, senkrechte, trapez, verbinde, waagrechte, weg } from "../../stift/weg.ts";
import type { Teilzeichner } from "../teilgrund.ts";
import { gelaender } from "./gerueste.ts";

/**
 * Heights along the heap, with at least five fields and both ends exactly at 0, so the closed path
 * lies flat on the ground. Clamping keeps the sine from going negative, since a negative number to
 * the power 0.7 is NaN. For w = 8 and j = 1 the clamped value is 0.1875, the sine about 0.56 and
 * the power about 0.66, before h and the scatter are multiplied in.
 */
function haldenprofil(u: number, w: number, h: number): Vieleck {
  const n = Math.max(5, Math.round(w / 1.6));
  return zaehle(n + 1).map((j) => {
    const bogen = j % n ? Math.sin(Math.PI * Math.max(0, Math.min(1, (j / n - 0.02) / 0.96))) : 0;
    return [u + (w * j) / n, h * bogen ** 0.7 * (0.86 + 0.28 * ortsHash(u + j, h))];
  });
}

function zeichneBrocken(stift: Zeichenstift, profil: Vieleck, u: number, w: number, farbe: string): string {
  // Filled as a side effect while the lumps are built, so the bundle of light upper edges can be
  // drawn only after je has run.
  const kanten: Linie[] = [];
  const brocken = je(feldmitten(0, 1, 3 * (profil.length - 1)), (anteil, i) => {
    const x = u + w * anteil;
    // A share of the heap's height at x, which ties the lump to the outline; those that come out
    // below 0.1 are left out.
    const y = interpoliereProfil(profil, x) * (0.25 + 0.7 * ortsHash(i, 7 * anteil));
    if (y < 0.1) return "";
    const s = 0.18 + 0.22 * ortsHash(11 * anteil, i);
    const [links, rechts]: Punkt[] = [
      [x - 0.5 * s, y + 0.15 * s],
      [x + 0.4 * s, y + 0.3 * s],
    ];
    kanten.push([...links, ...rechts]);
    return stift.eck(
      [links, rechts, [x + 0.6 * s, y - 0.25 * s], [x - 0.3 * s, y - 0.3 * s]],
      dunkler(farbe, 0.18),
      false,
    );
  });
  return brocken + stift.buendel(kanten, heller(farbe, 0.35), 0.08);
}

/**
 * Concentric discs from bark to core, painted from large to small. Size, shade and cut colour hang
 * on the position through differently ordered or shifted hash arguments, so they do not vary in
 * step.
 */
function zeichneStamm(stift: Zeichenstift, x: number, y: number, d: number, rinde: string): string {
  const r = (d / 2) * (0.86 + 0.18 * ortsHash(x, y));
  return (
    stift.kreis(x, y, r, dunkler(rinde, 0.15 * ortsHash(y, x))) +
    stift.kreis(x, y, 0.8 * r, ortsHash(x + 1, y) < 0.5 ? "#d6b88a" : "#cfae7c", false) +
    stift.kreis(x, y, 0.45 * r, "#c39f6c", false) +
    stift.kreis(x, y, 0.12 * r, "#8a6a48", false)
  );
}

const LAGERHOLZ = "#4a3a2c";

export const LAGERPLATZ: Teilzeichner<"ausleger" | "bunker" | "halde" | "stapel" | "langholz" | "offen"> = {
  ausleger(stift, { u, w, v, links, farbe = "holz" }, { ton }) {
    // 0 is the fixed end and 1 the tip; links swaps the sides. With u = 2 and w = 4 the rope at
    // 0.95 hangs at x = 5.8, or at 2.2 when mirrored.
    const x = (anteil: number) => u + w * (links ? 1 - anteil : anteil);
    return (
      stift.buendel(
        [
          [x(0), v, x(1), v + 1.6],
          [x(0), v - 1.2, x(0.85), v + 1.4],
        ],
        ton(farbe),
        0.3,
      ) +
      stift.buendel([[x(0.95), v + 1.5, x(0.95), v - 2.5]], SCHMIEDEEISEN, 0.06) +
      stift.kasten(x(0.95) - 0.15, v - 2.8, 0.3, 0.3, SCHMIEDEEISEN, false)
    );
  },

  bunker(stift, { w, h = 8, inhalt }, { links, mitte, rechts, palette, wand, ton }) {
    // At least two fields, so an inner post remains after the outer ones are sliced off below.
    const n = Math.max(2, Math.round(w / 3));
    // The metre above oben is used up by the 0.25 beam and the 0.75 railing, which ends at h. The
    // hopper needs oben above boden + 1.2, that is h above roughly 3.8.
    const [stiele, boden, oben] = [feldgrenzen(links, rechts, n), 0.42 * h, h - 1];
    // The posts run 1.2 past boden because the hopper is drawn in by 0.8 at its bottom and reaches
    // full width only there; shorter outer posts would end beside it in the air.
    const bock = [
      ...senkrechte(stiele, 0, boden + 1.2),
      ...nachbarn(stiele).flatMap((feld) => andreaskreuz(...feld, 0, boden)),
    ];
    return (
      stift.buendel(bock, palette.balken, 0.22) +
      wand(
        "bretter",
        gespiegelt(
          [
            [links + 0.8, boden],
            [links, boden + 1.2],
            [links, oben],
          ],
          mitte,
        ),
      ) +
      stift.buendel(senkrechte(stiele.slice(1, -1), boden, oben), palette.balken, 0.14) +
      je(feldmitten(links, rechts, n), (x) => stift.eck(trapez(x, 0.4, 0.9, boden - 0.7, boden), "#4a4440")) +
      (inhalt ? stift.pfad(kappenweg(links + 0.6, rechts - 0.6, oben + 0.25, 0.8), ton(inhalt)) : "") +
      stift.kasten(links - 0.4, oben, w + 0.8, 0.25, palette.balken) +
      stift.buendel(gelaender(links - 0.3, rechts + 0.3, oben + 0.25, 0.75, 2 * n), palette.balken, 0.1)
    );
  },

  halde(stift, { u, w, h = 3, farbe = "#7d7266", glanz }, { mitte, ton }) {
    const profil = haldenprofil(u, w, h);
    // The control point lies 0.15 above the higher of the two ends, so a hump bulges even where
    // the profile is level.
    const buckel = nachbarn(profil).map(([a, b]) => weg`Q${[(a[0] + b[0]) / 2, Math.max(a[1], b[1]) + 0.15]} ${b}`);
    // Four tries per hump when glanz is set, otherwise none. Glints at or below 0.15 are dropped,
    // so fewer may appear.
    const funken = zaehle(glanz ? 4 * buckel.length : 0).flatMap((i): Linie[] => {
      const x = u + w * ortsHash(3.1 * i, w);
      const y = interpoliereProfil(profil, x) * ortsHash(i, 2.7) * 0.9;
      return y > 0.15 ? [[x, y, x + 0.12, y]] : [];
    });
    return (
      stift.pfad(verbinde([weg`M${profil[0]}`, ...buckel, weg`Z`]), ton(farbe)) +
      stift.eck(trapez(mitte, w - 0.4, 0.76 * w, 0, 0.22 * h), mischeBaufarbe(ton(farbe), "#1c1712", 0.3), false) +
      zeichneBrocken(stift, profil, u, w, ton(farbe)) +
      stift.buendel(funken, "#f3e7a6", 0.1)
    );
  },

  stapel(stift, { w, h = 2.2, farbe = "#c4a06c", lage = 0.11, abdeckung = true }, { links, mitte, rechts, ton }) {
    // Drawn as dashed lines whose period equals the layer height: 0.05 of dash and 0.06 of gap for
    // the default lage of 0.11. The lower limit of 0.01 keeps the gap positive for very thin
    // layers.
    const stapelleisten = senkrechte(schritte(links + 0.4, rechts - 0.2, 1.1), 0.25, h);
    const deckbrett: Vieleck = [
      [links - 0.2, h],
      [rechts + 0.2, h + 0.18],
      [rechts + 0.2, h + 0.26],
      [links - 0.2, h + 0.08],
    ];
    return (
      stift.kasten(links + 0.1, 0, w - 0.2, 0.25, "#3a3028", false) +
      je([links + 0.3, mitte, rechts - 0.3], (x) => stift.kasten(x - 0.15, 0, 0.3, 0.25, LAGERHOLZ, false)) +
      stift.kasten(links, 0.25, w, h - 0.25, ton(farbe)) +
      stift.buendel(waagrechte(schritte(0.25 + lage, h - 0.03, lage), links, rechts), "#00000030", 0.025) +
      stift.buendel(stapelleisten, "#00000048", 0.07, { strich: [0.05, Math.max(0.01, lage - 0.05)] }) +
      stift.kasten(links, h - 0.08, w, 0.08, heller(ton(farbe), 0.25), false) +
      (abdeckung ? stift.eck(deckbrett, "#7a6650") : "")
    );
  },

  langholz(stift, { w, d = 0.45, farbe = "#6e5440", lagen = 3 }, { links, mitte, rechts, ton }) {
    // The small addend catches quotients that rounding leaves just under a whole number: 0.6 / 0.2
    // gives 2.9999999999999996 and would lose a log.
    const staemme = Math.floor(w / d + 1e-9);
    // Each higher row has one log fewer, so there can be no more rows than logs in the bottom one.
    const n = Math.min(lagen, staemme);
    // Height of the log centres. The bottom row rests on timbers 0.2 high; 0.87 is about half the
    // root of 3, the row distance of touching circles set into each other's gaps. With d = 0.45
    // the centres lie at 0.425, 0.8165 and 1.208.
    const hoehe = (lage: number) => 0.2 + d / 2 + 0.87 * d * lage;
    const reihe = (lage: number) => {
      const halb = ((staemme - lage) * d) / 2;
      return je(feldmitten(mitte - halb, mitte + halb, staemme - lage), (x) =>
        zeichneStamm(stift, x, hoehe(lage), d, ton(farbe)),
      );
    };
    // Dark ground that shows through the gaps between the logs. It narrows to the width of the
    // logs missing from the top row and ends at that row's centres, so the round tops stand free.
    const schatten = trapez(mitte, Math.max(w - d, 0.6 * w), (staemme - n) * d, 0, Math.max(0.2, hoehe(n - 1)));
    return (
      stift.eck(schatten, "#2e261e", false) +
      je([links + 0.2 * w, rechts - 0.2 * w], (x) => stift.kasten(x - 0.2, 0, 0.4, 0.2, LAGERHOLZ)) +
      je(zaehle(n), reihe)
    );
  },

  offen(
    stift,
    { u, w, h = 3.2, innen = "#3b322a", rueckwand, inhalt = [], feld = 3, dach },
    { rechts, palette, licht, wand, ton, darin },
  ) {
    // The outer posts are inset by half their width to end flush with the walls. Inner ones stop
    // half a field before the right edge: from 0 to 10 with feld = 3 they stand at 3 and 6, and
    // the last bay is wider instead of a narrow rest.
    const pfosten = [u + 0.1, ...schritte(u + feld, rechts - feld / 2, feld), rechts - 0.1];
    // The contents go between the back wall and the posts, so posts and beam cross in front of
    // them.
    return (
      stift.kasten(u, 0, w, h, ton(innen)) +
      (rueckwand ? wand({ art: "bretter", farbe: "#4a3c30" }, rechteckUmriss(u, rechts, 0, h)) : "") +
      je(inhalt, darin) +
      je(pfosten, (x) => stift.kasten(x - 0.1, 0, 0.2, h, palette.balken)) +
      stift.kasten(u - 0.1, h - 0.28, w + 0.2, 0.28, palette.balken) +
      (dach ? zeichneTraufseite(stift, { u, w, dach }, h, palette, licht) : "")
    );
  },
};
