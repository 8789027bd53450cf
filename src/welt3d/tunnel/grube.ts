// Der Schnitt nimmt nicht die halbe Welt weg, nur eine Grube vor dem Zug: Ringsum bleiben Hang, Wald und See stehen.
import { glatt } from "../../welt/glatt";

/** Zur Kamera hin steigt die Sohle, flacher als der Blick auf den Zug. */
const ANSTIEG = 0.04;
/** Am Rand wölbt sie sich auf: So viele Meter weit draußen ist sie um ebenso viele gestiegen. */
const WOELBUNG_M = 45;

const SOHLE_M = { imFreien: 1.2, amPortal: -0.1, imBerg: -8 };

/**
 * Höhe der Sohle über dem Planum, je nachdem, welcher Anteil der Linie ringsum im Berg liegt: Im Freien bleibt ebenes
 * Land samt Zäunen, wie es ist; im Berg zeigt sich der Fels unter der Röhre.
 */
export function grubensohle(imBerg: number): number {
  const { imFreien, amPortal, imBerg: tief } = SOHLE_M;
  return imFreien + (amPortal - imFreien) * glatt(0, 0.15, imBerg) + (tief - amPortal) * glatt(0.5, 1, imBerg);
}

/** So weit reicht die Grube längs des Gleises nach jeder Seite und zur Kamera hin. */
export const grubenweite = (abstandM: number): number => 45 + abstandM;

/** Höhe der Sohle über ihrem tiefsten Punkt; `laengsM` zählt ab der Mitte, `vornM` ab der Schnittfläche. */
export function grubenrand(laengsM: number, vornM: number, weiteM: number): number {
  const seitlich = Math.max(0, Math.abs(laengsM) - weiteM);
  const hinten = Math.max(0, vornM - weiteM);
  return ANSTIEG * vornM + (seitlich * seitlich + hinten * hinten) / WOELBUNG_M;
}

export const grubenrandGlsl = /* glsl */ `
float grubenrand(float laengs, float vorn, float weite) {
  vec2 draussen = max(vec2(abs(laengs), vorn) - weite, 0.);
  return ${ANSTIEG} * vorn + dot(draussen, draussen) / ${WOELBUNG_M}.;
}`;
