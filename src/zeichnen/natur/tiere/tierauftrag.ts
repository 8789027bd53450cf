// Was jeder Tierzeichner bekommt, und wie sich Glieder drehen.
import type { Zufall } from "../../stift/typen.ts";
import { fest } from "../pinsel/festzahl.ts";
import type { Ort } from "../pinsel/formen.ts";
import type { Fell, Tierpose } from "./rassen.ts";

/** x ist die Mitte des Tiers, y der Boden; es schaut nach rechts. */
export interface Tierauftrag extends Ort {
  /** Höhe am Widerrist */
  h: number;
  /** Breite des Umrisses */
  w: number;
  fell: Fell;
  pose: Tierpose;
  /** bewegt sich */
  regt: boolean;
  /** groß genug für Augen, Glocke und Locken */
  fein: boolean;
  zufall: Zufall;
}

export function tierStrichbreite(h: number, widerristM: number): number {
  return Math.max(0.08, Math.min(h * 1.6 * 0.005, (h / widerristM) * 0.075));
}

export function drehAttribut(um: Ort, grad: number): string {
  return grad ? fest` transform="rotate(${grad} ${um.x} ${um.y})"` : "";
}

export function drehAnimation(
  um: Ort,
  grade: readonly number[],
  dauerS: number,
  beginnS: number,
  zeiten?: string,
): string {
  const werte = grade.map((grad) => fest`${grad} ${um.x} ${um.y}`).join(";");
  const takt = fest`dur="${dauerS}s" begin="${beginnS}s" repeatCount="indefinite"${zeiten ? ` keyTimes="${zeiten}"` : ""}`;
  return `<animateTransform attributeName="transform" type="rotate" values="${werte}" ${takt}/>`;
}

export const gedreht = (glied: string, um: Ort, grad: number) => `<g${drehAttribut(um, grad)}>${glied}</g>`;

export const bewegt = (glied: string, animation: string) => `<g>${glied}${animation}</g>`;
