// Die bemalten Fassaden am Hochrhein.

import { achsen, ecken, setzeVorlage } from "../../zeichnen/elemente/aufriss.ts";
import { reihe } from "../../zeichnen/fahrzeug/formen.ts";
import { waehleAus } from "../../zeichnen/stift/kern.ts";
import { feldgrenzen, feldmitten, je, nachbarn, schritte } from "../../zeichnen/stift/teilung.ts";
import type { Zufall } from "../../zeichnen/stift/typen.ts";
import type { Spanne } from "../../zeichnen/stift/umriss.ts";
import { gespiegelt, ringweg, trapez } from "../../zeichnen/stift/weg.ts";
import type { Stadtstift, Umriss } from "./stift.ts";
import { rechteck, zickzack } from "./umrisse.ts";

/**
 * Robe colours for the figures; each figure picks one on its own, so neighbours can share a
 * colour.
 */
const GEWAENDER = ["#9a4a3a", "#4f6378", "#b08a4a", "#5f7050", "#7a3e4a"];

/**
 * The robe tapers from 2 * saum to 0.9 * saum and takes up 72 percent of hoehe. The head is given
 * as the right half only, in fractions of the height, then scaled and mirrored about mitte.
 * Outlines are returned instead of a drawn string so that the caller can merge figures of one
 * colour.
 */
function figur(mitte: number, fuss: number, saum: number, hoehe: number): Umriss[] {
  const kopf = ecken([0, 0.72], [0.1, 0.76], [0.1, 0.9], [0, 1]);
  return [
    ringweg(trapez(mitte, 2 * saum, 0.9 * saum, fuss, fuss + 0.72 * hoehe)),
    ringweg(gespiegelt(setzeVorlage(kopf, mitte, fuss, hoehe), mitte)),
  ];
}

/** `voll` ist ein Figurenband, dessen Gestalten die ganze Höhe füllen. */
export function zeichneBildfeld(
  s: Stadtstift,
  u: number,
  v: number,
  w: number,
  h: number,
  zufall: Zufall,
  { rahmen = "#8a6a52", voll = false, leer = false } = {},
): string {
  const grund = waehleAus(zufall, ["#8e9fa3", "#9aa78a", "#b9a47c", "#a3a39a"]);
  const boden = waehleAus(zufall, ["#7c8664", "#8a7a5c"]);
  // At least one figure appears unless leer is set, even in a narrow field. A niche 1.2 wide gives
  // floor(0.9 / 0.62) = 1; a full band 2.94 wide gives floor(2.64 / 0.5) = 5.
  const anzahl = leer ? 0 : Math.max(1, Math.min(voll ? 5 : 4, Math.floor((w - 0.3) / (voll ? 0.5 : 0.62))));
  const hoehe = voll ? h - 0.34 : Math.min(1.2, 0.85 * (h - 0.4));
  // Figures in a low band are narrowed in proportion, or they would look squat. With h = 0.92,
  // hoehe is 0.58 and the robes shrink to about 53 percent.
  const schmal = voll ? Math.min(1, hoehe / 1.1) : 1;
  // Grouping puts all figures of one colour into a single layer. The Map keeps insertion order, so
  // the layers follow the first appearance of each colour.
  const nachFarbe = new Map<string, Umriss[]>();
  for (const mitte of feldmitten(u + 0.2, u + w - 0.2, anzahl)) {
    const farbe = waehleAus(zufall, GEWAENDER);
    const gestalt = figur(mitte, v + (voll ? 0.15 : 0.2), (0.2 + 0.12 * zufall()) * schmal, hoehe);
    nachFarbe.set(farbe, [...(nachFarbe.get(farbe) ?? []), ...gestalt]);
  }
  return reihe(
    s.kasten(u, v, w, h, rahmen),
    s.kasten(u + 0.12, v + 0.12, w - 0.24, h - 0.24, grund, false),
    s.kasten(u + 0.12, v + 0.12, w - 0.24, 0.22 * (h - 0.24), boden, false),
    je([...nachFarbe], ([farbe, gestalten]) => s.lage(gestalten, farbe, false)),
  );
}

type Erkerzone = readonly [links: number, rechts: number, oben: number];

/** Was von einer Spanne auf der Höhe `v` neben dem Erker frei bleibt. */
function nebenErker([a, b]: Spanne, v: number, [links, rechts, oben]: Erkerzone): Spanne[] {
  // Below the top of the bay the span is cut into a left and a right remainder. If it lies wholly
  // on one side, the other remainder has a negative length and the filter removes it together with
  // slivers of up to 0.35.
  const stuecke: Spanne[] =
    v < oben
      ? [
          [a, Math.min(b, links - 0.05)],
          [Math.max(a, rechts + 0.05), b],
        ]
      : [[a, b]];
  return stuecke.filter(([von, bis]) => bis - von > 0.35);
}

/** `fenster` nennt je Obergeschoss die linken Kanten der meterbreiten Fenster. */
export function zeichneFassadenmalerei(
  s: Stadtstift,
  fuss: number,
  geschoss: number,
  fenster: readonly number[][],
  zone: Erkerzone,
  zufall: Zufall,
): string {
  const rahmen = waehleAus(zufall, ["#8a6a52", "#7c705e", "#94684a"]);
  // There is one band fewer than storeys, since bands lie between them. Each starts at 3.2 above
  // its storey and ends 0.08 below the next window zone, because 3.2 + geschoss - 2.48 is geschoss
  // + 0.72. Pieces are split into fields about 3 wide, and Math.max keeps one field where rounding
  // would give zero.
  const baender = je(achsen(fuss + 3.2, geschoss, fenster.length - 1), (v) =>
    je(
      nebenErker([0.12, s.W - 0.12], v, zone).filter(([a, b]) => b - a >= 0.8),
      ([a, b]) =>
        je(nachbarn(feldgrenzen(a, b, Math.max(1, Math.round((b - a) / 3)))), ([von, bis]) =>
          zeichneBildfeld(s, von + 0.03, v, bis - von - 0.06, geschoss - 2.48, zufall, { rahmen, voll: true }),
        ),
    ),
  );
  // Start i is paired with end i, so the window edges must ascend. Edges 2 and 5 on a wall 8 wide
  // give 0.12 to 1.8, 3.2 to 4.8 and 6.2 to 7.88. The margins leave 0.2 free beside each window.
  const wandstuecke = fenster.flatMap((kanten, m) => {
    const v = fuss + geschoss * m + 0.8;
    const enden = [...kanten.map((u) => u - 0.2), s.W - 0.12];
    return [0.12, ...kanten.map((u) => u + 1.2)]
      .flatMap((anfang, i) => nebenErker([anfang, enden[i]], v, zone))
      .map(([a, b]) => ({ v, mitte: (a + b) / 2, breite: b - a }));
  });
  const nischen = wandstuecke.filter(({ breite }) => breite >= 1.3);
  const pilaster = wandstuecke
    .filter(({ breite }) => breite < 1.3)
    .map(({ v, mitte, breite }) => {
      // Base and capital are 0.14 wider than the shaft, so this limit keeps them within the wall
      // piece. Pieces are wider than 0.35, so w stays above 0.2.
      const w = Math.min(0.42, breite - 0.14);
      return { u: mitte - w / 2, v, w };
    });
  // A niche whose middle lies between the bay's edges can only be above the bay, since nebenErker
  // cuts that stretch out further down; it is painted without figures.
  return reihe(
    s.kasten(0, fuss + 0.24, s.W, 0.46, rahmen, false),
    s.striche(zickzack(schritte(0.2, s.W - 0.5, 0.6), 0.6, fuss + 0.32, fuss + 0.62), "#d9c79e", 0.9),
    baender,
    je(nischen, ({ v, mitte }) =>
      zeichneBildfeld(s, mitte - 0.6, v + 0.05, 1.2, 2.05, zufall, {
        rahmen,
        leer: mitte > zone[0] && mitte < zone[1],
      }),
    ),
    s.lage(
      pilaster.map(({ u, v, w }) => rechteck(u, v + 0.18, w, 1.8)),
      "#b4ab96",
    ),
    s.lage(
      pilaster.flatMap(({ u, v, w }) => [1.98, 0.04].map((hoehe) => rechteck(u - 0.07, v + hoehe, w + 0.14, 0.14))),
      rahmen,
    ),
  );
}
