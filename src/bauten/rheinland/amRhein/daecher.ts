/*
 * Supplies dormers, a mansard roof, a curved gable and a ridge chimney as strings for several
 * house types. Sizes are derived from the given edges or width, though some details keep fixed
 * measures.
 */
import { zeichneHoffenster } from "../../../zeichnen/haus/fenster.ts";
import { zeichneHofkamin } from "../../../zeichnen/haus/kamin.ts";
import { je } from "../../../zeichnen/stift/teilung.ts";
import type { Punkt, Zeichenstift } from "../../../zeichnen/stift/typen.ts";
import { dreieck, trapez, verbinde, weg } from "../../../zeichnen/stift/weg.ts";

/**
 * Here x is the left edge, and all parts scale with the width g; the roof tip lies 0.92 + 0.5 =
 * 1.42 times g above y.
 */
export function zeichneGaube(
  s: Zeichenstift,
  x: number,
  y: number,
  g: number,
  wand: string,
  glas: string,
  dach: string,
): string {
  return (
    s.kasten(x, y, g, 0.95 * g, wand) +
    s.kasten(x + 0.18 * g, y + 0.1 * g, 0.64 * g, 0.7 * g, glas) +
    s.eck(dreieck(x - 0.12 * g, x + 1.12 * g, y + 0.92 * g, 0.5 * g), dach)
  );
}

/** Immer 4,2 m hoch; `gauben` sind die Mitten der Gauben. */
export function zeichneMansarddach(
  s: Zeichenstift,
  x0: number,
  x1: number,
  y: number,
  farbe: string,
  gauben: readonly number[],
  wand: string,
  licht: string,
): string {
  // From 0 to 9 at y 14.4, the slope breaks at 17.4 and ends at 18.6, narrowing from 9.4 to 8 and
  // then 5.8. Widths of 3.2 or less leave no top edge.
  const [mitte, b, bruch] = [(x0 + x1) / 2, x1 - x0, y + 3];
  return (
    s.eck(trapez(mitte, b + 0.4, b - 1, y, bruch), farbe) +
    s.eck(trapez(mitte, b - 1, b - 3.2, bruch, y + 4.2), farbe) +
    s.strich(x0 + 0.5, bruch, x1 - 0.5, bruch, "#00000040") +
    je(gauben, (x) => zeichneGaube(s, x - 0.55, y + 0.6, 1.1, wand, licht, farbe))
  );
}

export function zeichneSchweifgiebel(
  s: Zeichenstift,
  x0: number,
  x1: number,
  y: number,
  h: number,
  farbe: string,
  steinfarbe: string,
  glas: string,
): string {
  const [mitte, halb] = [(x0 + x1) / 2, (x1 - x0) / 2];
  // Maps quer from -1 to 1 across the gable and hoch from 0 to 1 up to its tip, so the outline
  // stretches with the house. Left and right halves are written out separately and must be changed
  // together.
  const p = (quer: number, hoch: number): Punkt => [mitte + quer * halb, y + hoch * h];
  const umriss = verbinde([
    weg`M${p(-1, 0)} Q${p(-0.95, 0.4)} ${p(-0.6, 0.45)} L${p(-0.55, 0.62)} Q${p(-0.32, 0.7)} ${p(-0.22, 0.86)}`,
    weg`L${p(0, 1)} L${p(0.22, 0.86)}`,
    weg`Q${p(0.32, 0.7)} ${p(0.55, 0.62)} L${p(0.6, 0.45)} Q${p(0.95, 0.4)} ${p(1, 0)} Z`,
  ]);
  return (
    s.pfad(umriss, farbe) +
    s.kasten(...p(-0.65, 0.43), 1.3 * halb, 0.22, steinfarbe) +
    zeichneHoffenster(s, mitte - 0.45, y + 0.6, 0.9, 1.3, glas, { gewaende: steinfarbe }) +
    s.kreis(...p(0, 0.72), 0.28, steinfarbe)
  );
}

/** Der Kamin, der hinter der Spitze eines Giebels hervorschaut. */
export function zeichneFirstkamin(s: Zeichenstift, mitte: number, spitze: number, farbe?: string): string {
  // The stack ends 0.9 above the tip and starts 1.6 below it, so it has to be painted before the
  // gable that hides its foot.
  return zeichneHofkamin(s, mitte - 0.3, spitze - 1.6, 0.6, 2.5, farbe);
}
