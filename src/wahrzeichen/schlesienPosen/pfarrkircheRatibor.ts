// Die Liebfrauenkirche in Ratibor.

import type { Massstift } from "../../zeichnen/elemente/massstab.ts";
import { uhr } from "../../zeichnen/elemente/uhr.ts";
import { type Bildteil, reihe } from "../../zeichnen/fahrzeug/formen.ts";
import { baender, MARK_KUPFER, MARK_ZIEGEL, zeichneKirchenschiff, zeichneTurmschaft } from "../bausteine/backstein.ts";
import { goldkreuz, nadel } from "../bausteine/bauglieder.ts";
import type { Zeichnung } from "../eintrag.ts";
import { kranzgesims, pfosten } from "./bauglieder.ts";
import { bekroenung } from "./turmspitzen.ts";

/**
 * The clock spans 24.25 to 26.55 and so stays above the upper copper band, which ends at 22.4.
 */
const turm = (s: Massstift, licht: string): Bildteil => [
  zeichneTurmschaft(s, licht, 0, 11, 34, { portalH: 6 }),
  baender(s, 0, 11, [12, 22], 0.4, MARK_KUPFER),
  kranzgesims(s, -0.2, 11.2, 34, 0.5),
  uhr(s, 5.5, 25.4, 1.15),
];

/**
 * The corner posts, 1.2 wide at 0.6 and 10.4, lie flush with the tower edges. Between them the
 * main needle takes 1.4 to 9.6. All start on the cornice at 34.5; the corner needles end at 42.5,
 * the middle one at 53.5.
 */
const helm = (s: Massstift): Bildteil => [
  [0.6, 10.4].map((x) => [
    pfosten(s, x, 1.2, 34.5, 2, MARK_ZIEGEL),
    nadel(s, x, 1.4, 36.5, 6, MARK_KUPFER),
    goldkreuz(s, x, 42.5, 0.8),
  ]),
  nadel(s, 5.5, 8.2, 34.5, 19, MARK_KUPFER),
  bekroenung(s, 5.5, 53.5, 1.4),
];

/**
 * The tower cornice projects to 11.2 over the nave, which starts at 11, so the nave goes first.
 */
export const zeichnePfarrkircheRatibor: Zeichnung = (s, licht) =>
  reihe(zeichneKirchenschiff(s, licht, 11, 48, 13, 27, { walmR: 6, fenster: 5 }), turm(s, licht), helm(s));
