// Die Elemente, die die Patina einfügt, in Pixeln der Zeichnung.
import { UMRISSFARBE } from "../stift/kern.ts";
import { formatiereZahl as zahl } from "../stift/svgtext.ts";

export const RUSS = "#1d1a17";

/** Pfaddaten mit gerundeten Zahlen: d`M${x} ${y}h${w}`. */
export function d(befehle: TemplateStringsArray, ...zahlen: number[]): string {
  // There is one more piece of text than there are numbers: the result starts with the first
  // piece, and each rounded number is followed by the piece behind it.
  return zahlen.reduce((text, wert, i) => text + zahl(wert) + befehle[i + 1], befehle[0]);
}

export function zug(punkte: readonly (readonly [number, number])[]): string {
  return `M${punkte.map(([x, y]) => `${zahl(x)} ${zahl(y)}`).join("L")}`;
}

export const ring: typeof zug = (punkte) => `${zug(punkte)}Z`;
export const viereck = (x: number, y: number, w: number, h: number) => d`M${x} ${y}h${w}v${h}h${-w}Z`;

/**
 * Two half arcs, out to the right and back, because a single SVG arc that ends where it starts is
 * not drawn.
 */
export function ellipse(x: number, y: number, rx: number, ry: number): string {
  return d`M${x - rx} ${y}a${rx} ${ry} 0 1 0 ${2 * rx} 0a${rx} ${ry} 0 1 0 ${-2 * rx} 0`;
}

export const fuellung = (farbe: string, deckung?: number) => `fill="${farbe}"${deckung ? ` opacity="${deckung}"` : ""}`;

export const umrandet = (farbe: string, breite: number, rand = UMRISSFARBE) =>
  `fill="${farbe}" stroke="${rand}" stroke-width="${zahl(breite)}"`;

/**
 * The colour goes in as `rand` and the fill is none, so an open path is not filled in.
 */
export const strich = (farbe: string, breite: number) => umrandet("none", breite, farbe);
export const runderStrich = (farbe: string, breite: number) =>
  `${strich(farbe, breite)} stroke-linecap="round" stroke-linejoin="round"`;

/** Ohne Daten kein Element. */
export function pfad(daten: string, stil: string): string {
  return daten && `<path d="${daten}" ${stil}/>`;
}

export function rechteck(x: number, y: number, w: number, h: number, stil: string): string {
  // `d` takes only numbers and rounds them here too; the style is text and therefore stays outside
  // the template.
  return `${d`<rect x="${x}" y="${y}" width="${w}" height="${h}"`} ${stil}/>`;
}
