/*
 * Draws an inn sign that hangs from a wall bracket: arm, strut, scroll, two hangers, a base bar
 * and a gilded figure on it. `x` and `y` give the point where the arm meets the wall, and
 * `richtung` (1 or -1) decides the side it reaches to, so every horizontal offset along the arm is
 * multiplied by it.
 */
import { linien } from "../../zeichnen/elemente/aufriss.ts";
import { DORF_DUNKEL, DORF_GOLD } from "../../zeichnen/elemente/dorf/dorffarben.ts";
import { WIRTSHAUSSCHILD_FIGUREN } from "../../zeichnen/elemente/dorf/wirtshausschilder.ts";
import { reihe } from "../../zeichnen/fahrzeug/formen.ts";
import { je } from "../../zeichnen/stift/teilung.ts";
import type { Punkt } from "../../zeichnen/stift/typen.ts";
import { senkrechte, weg } from "../../zeichnen/stift/weg.ts";
import { strahlen } from "./fassade.ts";
import type { Dorfstift } from "./stift.ts";

export type Schildfigur = keyof typeof WIRTSHAUSSCHILD_FIGUREN | "sonne";

const ARM = 2.3;
const FIGUR = 1.25;
/**
 * Antler strokes in the same unit coordinates as the figures, so `setze` scales and mirrors them
 * with the stag.
 */
const GEWEIH = linien([0.84, 0.72, 0.78, 1], [0.8, 0.86, 0.7, 0.94], [0.79, 0.94, 0.88, 1.02]);

function schildfigur(s: Dorfstift, mitte: number, fuss: number, richtung: number, figur: Schildfigur): string {
  if (figur === "sonne") {
    const y = fuss + 0.475 * FIGUR;
    return (
      s.striche(strahlen(mitte, y, 0.2 * FIGUR, 0.42 * FIGUR, 8), DORF_GOLD, 1.6) +
      s.kreis(mitte, y, 0.25 * FIGUR, DORF_GOLD)
    );
  }
  // Jedes Tier schaut zur Wand.
  const blick = figur === "kreuz" ? 1 : -richtung;
  // Maps unit coordinates to metres, mirrored about `mitte`: with `richtung` 1 an animal's p = 1
  // lands 0.6 m back towards the wall.
  const setze = (p: number, q: number): Punkt => [mitte + (p - 0.5) * 0.96 * FIGUR * blick, fuss + 0.9 * q * FIGUR];
  return reihe(
    s.eck(
      WIRTSHAUSSCHILD_FIGUREN[figur].map(([p, q]) => setze(p, q)),
      DORF_GOLD,
    ),
    figur === "hirsch" &&
      je(GEWEIH, ([p0, q0, p1, q1]) => s.strich(...setze(p0, q0), ...setze(p1, q1), DORF_GOLD, 1.4)),
  );
}

export function zeichneWirtshausschild(
  s: Dorfstift,
  x: number,
  y: number,
  richtung: 1 | -1,
  figur: Schildfigur,
): string {
  const amArm = (anteil: number) => x + richtung * anteil * ARM;
  // The figure's top, at most `fuss` + 1.125 for q = 1, stays 0.26 m below the arm.
  const [mitte, fuss, halb] = [amArm(0.64), y - 0.2 - 0.95 * FIGUR, FIGUR / 2];
  return reihe(
    s.strich(x, y, amArm(1), y, DORF_DUNKEL, 2.4),
    s.strich(x, y - 0.9, amArm(0.5), y, DORF_DUNKEL, 1.6),
    s.pfad(weg`M${[amArm(0.12), y]}Q${[amArm(0.3), y + 0.55]} ${[amArm(0.55), y + 0.12]}`, "none"),
    s.kreis(amArm(1), y, 0.09, DORF_GOLD),
    s.striche(senkrechte([mitte - halb, mitte + halb], y, fuss), DORF_DUNKEL, 0.9),
    s.strich(mitte - halb - 0.08, fuss, mitte + halb + 0.08, fuss, DORF_DUNKEL, 1.6),
    schildfigur(s, mitte, fuss, richtung, figur),
  );
}
