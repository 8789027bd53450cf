// Ob neben der Linie schon ein anderes Gleis liegt, dem Mauern und Brüstungen weichen.
import { weltModell3d } from "../weltstand.ts";
import { holeGleisPunkt } from "./linie.ts";

/** Um so viel näher als das eigene muss ein Gleis liegen, um ein anderes zu sein. */
const NAEHER_M = 1.2;

export function liegtAnAnderemGleis(s: number, quer: number): boolean {
  const { x, z } = holeGleisPunkt(s, quer);
  return weltModell3d.amGleis(x, z).d < Math.abs(quer) - NAEHER_M;
}
