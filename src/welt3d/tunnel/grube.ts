// Der Schnitt nimmt nicht die halbe Welt weg: vor dem Zug eine Grube, und liegt hinter der Bahn ein Tal oder See, auch
// dort den Berg bis auf eine Kuppe über der Röhre. Ringsum bleiben Hang, Wald und Wasser stehen.
import { glatt } from "../../welt/glatt.ts";

/**
 * Die Schnittfläche folgt dem Gleis in so vielen Punkten, so weit zu beiden Seiten. Lägen sie weiter auseinander, schnitte
 * sie die Bögen einer Bergbahn ab, und die vordere Wand der Röhre stünde vor dem Zug.
 */
export const SCHNITTKURVE = { halbM: 2000, punkte: 513 };

/** Zur Kamera hin steigt die Sohle, flacher als der Blick auf den Zug. */
const ANSTIEG = 0.04;
/** Am Rand wölbt sie sich auf, erst wie eine Wiese, dann wie ein Hang, der auch hohe Berge erreicht. */
const WOELBUNG_M = 150;
const STEILHANG = 1.8e-7;

const SOHLE_M = { imFreien: 1.2, amPortal: -0.1, imBerg: -4 };

/** So hoch liegt die Kuppe über dem Planum, und so weit reicht sie hinter die Bahn. */
export const KUPPE_M = 11.6;
export const KUPPE_TIEF_M = 80;
/** Nach hinten rundet sie sich hinab, dem Wasser zu. */
const KUPPE_RUND_M = 480;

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

const woelbung = (quadrat: number): number => quadrat / WOELBUNG_M + STEILHANG * quadrat * quadrat;

const jenseits = (laengsM: number, tiefM: number, weiteM: number, tiefBisM: number): number =>
  Math.max(0, Math.abs(laengsM) - weiteM) ** 2 + Math.max(0, tiefM - tiefBisM) ** 2;

/** Höhe der Sohle über ihrem tiefsten Punkt; `laengsM` zählt ab der Mitte, `vornM` ab der Schnittfläche. */
export const grubenrand = (laengsM: number, vornM: number, weiteM: number): number =>
  ANSTIEG * vornM + woelbung(jenseits(laengsM, vornM, weiteM, weiteM));

/** Dasselbe für die Kuppe; `hintenM` zählt ab der Schnittfläche in den Berg. */
export const kuppenrand = (laengsM: number, hintenM: number, weiteM: number): number =>
  woelbung(jenseits(laengsM, hintenM, weiteM, KUPPE_TIEF_M)) - Math.min(hintenM, KUPPE_TIEF_M) ** 2 / KUPPE_RUND_M;

export const grubenrandGlsl = /* glsl */ `
float woelbung(vec2 draussen) {
  float quadrat = dot(draussen, draussen);
  return quadrat / ${WOELBUNG_M}. + ${STEILHANG} * quadrat * quadrat;
}
float grubenrand(float laengs, float vorn, float weite) {
  return ${ANSTIEG} * vorn + woelbung(max(vec2(abs(laengs), vorn) - weite, 0.));
}
float kuppenrand(float laengs, float hinten, float weite) {
  float rund = min(hinten, ${KUPPE_TIEF_M}.);
  return woelbung(max(vec2(abs(laengs) - weite, hinten - ${KUPPE_TIEF_M}.), 0.)) - rund * rund / ${KUPPE_RUND_M}.;
}`;
