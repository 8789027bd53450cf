// Die Elemente, aus denen Pflanzen und Tiere bestehen. y zeigt nach unten, das Licht kommt von links oben.
import { UMRISSFARBE } from "../../stift/kern.ts";
import { fest } from "./festzahl.ts";

export interface Ort {
  x: number;
  y: number;
}

/**
 * The order is fixed, as users pick by index: `ton[0]` is the dark tone, `ton[1]` the middle one.
 */
export type Toene = readonly [dunkel: string, mittel: string, hell: string];

export const BAUM_KONTUR = UMRISSFARBE;
export const VOLLKREIS = 2 * Math.PI;
export const LINKS_RECHTS = [-1, 1] as const;

const RUND = 'stroke-linejoin="round" stroke-linecap="round"';

export function baumStrichAttribute(breite: number, farbe = BAUM_KONTUR): string {
  return fest`stroke="${farbe}" stroke-width="${breite}" ${RUND}`;
}

/** Der zartere Umriss der Gräser und Blumen. */
export function pflanzenUmriss(breite: number, deckung = 0.5, farbe = BAUM_KONTUR): string {
  // `String` keeps the opacity as it is; as a number, `fest` would write 0.125 as 0.13.
  return fest`stroke="${farbe}" stroke-width="${breite}" stroke-opacity="${String(deckung)}" ${RUND}`;
}

/**
 * Brings its own leading space, so an element without extra attributes has no gap before its end.
 */
const dazu = (attribute: string) => (attribute ? ` ${attribute}` : "");

/** Ein leerer Weg gibt kein Element. */
export function flaeche(weg: string, farbe: string, attribute = ""): string {
  // Path first, colour second. Both are strings, so the compiler won't notice a swap, and the
  // `flaeche` of the field brushes takes the tone first.
  return weg && `<path d="${weg}" fill="${farbe}"${dazu(attribute)}/>`;
}

export function strich(weg: string, farbe: string, breite: number, attribute = ""): string {
  // The fill is `none` so that an open curve stays a line instead of being filled between its
  // ends. An empty path gives empty text here too.
  return flaeche(weg, "none", baumStrichAttribute(breite, farbe) + dazu(attribute));
}

export function linie(x0: number, y0: number, x1: number, y1: number, farbe: string, breite: number): string {
  // The stroke attributes arrive as finished text, which `fest` inserts unchanged; only the four
  // coordinates are formatted here.
  return fest`<line x1="${x0}" y1="${y0}" x2="${x1}" y2="${y1}" ${baumStrichAttribute(breite, farbe)}/>`;
}

export function ellipse(x: number, y: number, rx: number, ry: number, farbe: string, attribute = ""): string {
  return fest`<ellipse cx="${x}" cy="${y}" rx="${rx}" ry="${ry}" fill="${farbe}"${dazu(attribute)}/>`;
}

export function kreis(x: number, y: number, r: number, farbe: string, attribute = ""): string {
  return fest`<circle cx="${x}" cy="${y}" r="${r}" fill="${farbe}"${dazu(attribute)}/>`;
}

export const gruppe = (klasse: string, inhalt: string) => `<g class="${klasse}">${inhalt}</g>`;

/** Der Text für die Nummern 0 bis `zahl` - 1, aneinandergehängt. */
export function wiederholt(zahl: number, text: (nummer: number) => string): string {
  // Calls `text` once per number in rising order. Callers that draw random numbers inside rely on
  // this, because another order would change their picture. A count of 0 gives empty text.
  let alles = "";
  for (let nummer = 0; nummer < zahl; nummer++) alles += text(nummer);
  return alles;
}

export function fuerJedes<T>(liste: readonly T[], text: (glied: T, nummer: number) => string): string {
  // Passes the index along as well; `zug`, for instance, needs number 0 to begin its path with
  // `M`.
  return wiederholt(liste.length, (nummer) => text(liste[nummer], nummer));
}
