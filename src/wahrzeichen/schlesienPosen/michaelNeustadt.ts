// Die barocke Pfarrkirche St. Michael in Neustadt.

import { achsen } from "../../zeichnen/elemente/aufriss.ts";
import { zeichneDachflaeche } from "../../zeichnen/elemente/dach.ts";
import { FARBE } from "../../zeichnen/elemente/farben.ts";
import type { Massstift } from "../../zeichnen/elemente/massstab.ts";
import { zeichneGesims } from "../../zeichnen/elemente/mauerwerk.ts";
import { uhr } from "../../zeichnen/elemente/uhr.ts";
import { type Bildteil, reihe } from "../../zeichnen/fahrzeug/formen.ts";
import { feldgrenzen, feldmitten, je } from "../../zeichnen/stift/teilung.ts";
import { rundportal } from "../bausteine/backstein.ts";
import { schattiere } from "../bausteine/bauglieder.ts";
import type { Zeichnung } from "../eintrag.ts";
import { bogenfenster, docken, kranzgesims, pfosten } from "./bauglieder.ts";
import { zeichneLaternenhelm } from "./turmspitzen.ts";

const ROSA = "#e9b29b";
const SOCKEL = "#c98e78";
const WEISS = "#f2e9dd";
const PLATTE = "#d6cbbd";
const KUPFER = "#5f9a86";
/**
 * Black at an alpha of hex 1c, about 11 percent, so wall and pilaster colours remain visible
 * beneath it.
 */
const TURMSCHATTEN = "#0000001c";
/**
 * Nave and sacristy spread these roof settings and add their own overhang and hip. The as const
 * keeps art as the literal "falz" instead of widening it to string.
 */
const FALZDACH = { art: "falz", deckFarbe: "#0000003a" } as const;

/**
 * The white disc must come first, as the glass is laid on top and leaves a ring of width rahmen.
 * The radius r means the glass alone: 0.9 with the default frame gives 1.25 overall.
 */
const ochsenauge = (s: Massstift, licht: string, x: number, y: number, r: number, rahmen = 0.35) =>
  s.kreis(x, y, r + rahmen, WEISS) + s.kreis(x, y, r, licht);

/**
 * Six bays of 44 / 6 = 7.33 give seven pilaster positions, each shifted left by half the pilaster
 * width. The clamp turns 10.5 into 11 and 54.5 into 54, so the last one ends at 54 + 1 = 55, the
 * wall edge.
 */
function schiff(s: Massstift, licht: string): Bildteil {
  // Die beiden Eckpilaster rücken ganz auf die Wand.
  const pilaster = feldgrenzen(11, 55, 6).map((x) => Math.min(54, Math.max(11, x - 0.5)));
  // Pilasters fill the height between plinth and cornice, 1.2 + 13.1 = 14.3, and cross the low
  // cornice because they follow it. The last round window sits in the roof above the middle of the
  // third bay, at 11 + 2.5 * 7.33 = 29.33.
  return [
    zeichneDachflaeche(s, 11, 55, 15, 11, KUPFER, { ...FALZDACH, ueber: 0.4, walmR: 9 }),
    s.feld(11, 55, 0, 15, ROSA),
    s.feld(11, 55, 0, 1.2, SOCKEL),
    zeichneGesims(s, 11, 55, 14.3, 0.7, WEISS),
    zeichneGesims(s, 11, 55, 5.6, 0.3, WEISS, { vor: 0.1 }),
    je(pilaster, (x) => s.kasten(x, 1.2, 1, 13.1, WEISS) + schattiere(s, x + 0.75, x + 1, 1.2, 14.3)),
    je(
      feldmitten(11, 55, 6),
      (x) => ochsenauge(s, licht, x, 3.4, 0.9) + bogenfenster(s, x - 1.1, 7, 2.2, 5.6, licht, WEISS),
    ),
    ochsenauge(s, licht, 11 + (2.5 * 44) / 6, 18.2, 0.6, 0.3),
  ];
}

const sakristei = (s: Massstift, licht: string): Bildteil => [
  zeichneDachflaeche(s, 55, 62, 8, 4, KUPFER, { ...FALZDACH, ueber: 0.3, walmR: 3 }),
  s.feld(55, 62, 0, 8, ROSA),
  schattiere(s, 59.6, 62, 0, 8),
  s.feld(55, 62, 0, 1.2, SOCKEL),
  kranzgesims(s, 55, 62, 7.4, 0.5, WEISS),
  bogenfenster(s, 57.6, 2.6, 1.6, 3.2, licht, WEISS),
];

/**
 * One tower stage, used for all three storeys. The shade takes 24 percent of the width, so on the
 * lowest stage it starts at 11 - 2.64 = 8.36. The right pilaster is painted over that shade and
 * needs its own, or it would shine out white on the dark side. The cornice is measured down from
 * y1, so stages stack without adding its height.
 */
const turmstufe = (s: Massstift, x0: number, x1: number, y0: number, y1: number): Bildteil => [
  s.feld(x0, x1, y0, y1, ROSA),
  schattiere(s, x1 - 0.24 * (x1 - x0), x1, y0, y1, TURMSCHATTEN),
  je([x0, x1 - 0.9], (x) => s.feld(x, x + 0.9, y0, y1, WEISS)),
  schattiere(s, x1 - 0.9, x1, y0, y1, TURMSCHATTEN),
  zeichneGesims(s, x0 - 0.2, x1 + 0.2, y1 - 0.6, 0.6, WEISS),
];

/**
 * The plinth follows the stage so that it also covers the feet of the pilasters. The extra cornice
 * at 14.3 continues the line of the nave cornice.
 */
const turmfuss = (s: Massstift, licht: string): Bildteil => [
  turmstufe(s, 0, 11, 0, 31),
  s.feld(0, 11, 0, 1.2, SOCKEL),
  rundportal(s, 5.5, 2.8, 5.2, 2, WEISS),
  pfosten(s, 5.5, 4.4, 5.6, 0.5, WEISS),
  ochsenauge(s, licht, 5.5, 9.5, 1),
  je([17, 23.6], (y) => bogenfenster(s, 4.6, y, 1.8, 3.6, licht, WEISS)),
  zeichneGesims(s, -0.1, 11.1, 14.3, 0.5, WEISS, { vor: 0.15 }),
];

/**
 * Both stages narrow towards the top. The gallery is drawn after the upper stage and so runs in
 * front of it: slab to 41.75, balusters to 42.55, rail to 42.69. The clock begins at 44.3 - 1.3 =
 * 43 and clears the rail.
 */
const turmkopf = (s: Massstift): Bildteil => [
  turmstufe(s, 1.2, 9.8, 31, 41.4),
  bogenfenster(s, 4.5, 33.6, 2, 4.6, FARBE.loch, WEISS),
  turmstufe(s, 2, 9, 41.4, 47),
  s.feld(0.9, 10.1, 41.4, 41.75, PLATTE),
  docken(s, achsen(1.1, 0.45, 20), 41.75, 0.1, 0.8, FARBE.eisen),
  s.feld(0.9, 10.1, 42.55, 42.69, FARBE.eisen),
  uhr(s, 5.5, 44.3, 1.3),
  zeichneLaternenhelm(s, 5.5, 47, 7.6, 62, KUPFER, WEISS),
];

export const zeichneMichaelNeustadt: Zeichnung = (s, licht) =>
  reihe(schiff(s, licht), sakristei(s, licht), turmfuss(s, licht), turmkopf(s));
