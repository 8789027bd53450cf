// Die Umrisse der Öffnungen, ab der linken unteren Ecke; der Scheitel liegt immer bei v + h.

import { feldmitten } from "../../zeichnen/stift/teilung.ts";
import type { Linie, Punkt } from "../../zeichnen/stift/typen.ts";
import { dreieck, linienzug, ringweg, weg } from "../../zeichnen/stift/weg.ts";
import type { Umriss } from "./stift.ts";

export type Oeffnungsform = "recht" | "rund" | "stich" | "spitz";

export function rechteck(u: number, v: number, w: number, h: number): Umriss {
  return (X, Y) => (w > 0 && h > 0 ? `M${X(u)} ${Y(v)}H${X(u + w)}V${Y(v + h)}H${X(u)}Z` : "");
}

export function rund(u: number, v: number, w: number, h: number): Umriss {
  const [r, kaempfer] = [w / 2, v + h - w / 2];
  return (X, Y, L) => `M${X(u)} ${Y(v)}V${Y(kaempfer)}A${L(r)} ${L(r)} 0 0 1 ${X(u + w)} ${Y(kaempfer)}V${Y(v)}Z`;
}

export function stich(u: number, v: number, w: number, h: number, pfeil = 0.14 * w): Umriss {
  const kaempfer = v + h - pfeil;
  return weg`M${[u, v]}L${[u, kaempfer]}Q${[u + w / 2, v + h + pfeil]} ${[u + w, kaempfer]}L${[u + w, v]}Z`;
}

/** Der Bogen setzt nie unter dem eigenen Fuß an. */
export function spitz(u: number, v: number, w: number, h: number): Umriss {
  const pfeil = Math.min(0.75 * w, h);
  const [kaempfer, schulter] = [v + h - pfeil, v + h - 0.35 * pfeil];
  return weg`M${[u, v]}L${[u, kaempfer]}Q${[u, schulter]} ${[u + w / 2, v + h]}Q${[u + w, schulter]} ${[u + w, kaempfer]}L${[u + w, v]}Z`;
}

export const OEFFNUNGEN: Record<Oeffnungsform, typeof stich> = { recht: rechteck, rund, stich, spitz };

export const vieleck = (...punkte: Punkt[]): Umriss => ringweg(punkte);

/** Ab der linken Spitze. */
export function raute(u: number, v: number, w: number, h: number): Umriss {
  return vieleck([u, v], [u + w / 2, v + h / 2], [u + w, v], [u + w / 2, v - h / 2]);
}

export function zickzack(stellen: readonly number[], w: number, unten: number, oben: number): Linie[] {
  return stellen.flatMap((u) => linienzug(dreieck(u, u + w, unten, oben - unten)));
}

/** Die linken Kanten von `n` Öffnungen der Breite `w`, jede mitten in ihrem Feld. */
export function verteileAchsen(a: number, b: number, n: number, w: number): number[] {
  return feldmitten(a, b, n).map((mitte) => mitte - w / 2);
}
