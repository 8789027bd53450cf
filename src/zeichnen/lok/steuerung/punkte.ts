import type { Punkt } from "../../fahrzeug/formen.ts";
import { abstand } from "../masse/zylinderachse.ts";

/** Die Bolzen eines Triebwerks nach Namen; die eines zweiten Triebwerks enden auf 2. */
export type Gestaengepunkte = Record<string, Punkt>;

export const umlaufend = (mitte: Punkt, radius: number, winkel: number): Punkt => ({
  x: mitte.x + radius * Math.cos(winkel),
  y: mitte.y + radius * Math.sin(winkel),
});

/** Ein Punkt auf einem Hebel, der bei Winkel 0 senkrecht hängt und positiv nach hinten schwingt. */
export const pendelnd = (lager: Punkt, laenge: number, winkel: number): Punkt => ({
  x: lager.x + laenge * Math.sin(winkel),
  y: lager.y + laenge * Math.cos(winkel),
});

export const zwischen = (a: Punkt, b: Punkt, anteil: number): Punkt => ({
  x: a.x + (b.x - a.x) * anteil,
  y: a.y + (b.y - a.y) * anteil,
});

/** Von a aus `weit` in Richtung b. */
export const entlang = (a: Punkt, b: Punkt, weit: number) => zwischen(a, b, weit / abstand(a, b));
