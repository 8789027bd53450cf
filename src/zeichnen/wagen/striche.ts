// Umrisse und Linien der Wagenbilder.
import { UMRISS_FARBE } from "../fahrzeug/farben.ts";
import { linie, pfad, svg } from "../fahrzeug/formen.ts";
import { gerandet, strich, umrissStrich } from "../fahrzeug/stile.ts";
import { WAGEN_UMRISS } from "./masse.ts";

export type Rechteck = readonly [x: number, y: number, breite: number, hoehe: number];

/** Das Gewicht wählt nur zwischen kräftigem und zartem Umriss. */
const wagenUmriss = (gewicht = 0.4) => umrissStrich(gewicht >= 0.35 ? WAGEN_UMRISS : 0.6 * WAGEN_UMRISS);

export const kraeftig = (farbe: string) => `fill="${farbe}" ${wagenUmriss()}`;

export const zart = (farbe: string) => `fill="${farbe}" ${wagenUmriss(0.3)}`;

export const mitUmriss = (farbe: string, breite: number) => gerandet(farbe, UMRISS_FARBE, breite);

export const gestrichelt = (stil: string, muster: string) => `${stil} stroke-dasharray="${muster}"`;

export function feineLinie(
  x1: number,
  y1: number,
  x2: number,
  y2: number,
  farbe: string,
  breite = 0.18,
  deckung = 0.7,
) {
  return linie(x1, y1, x2, y2, strich(farbe, breite, deckung));
}

/** Ein Stab oder Schlauch: erst sein Umriss, dann seine Farbe. */
export function doppelStrich(weg: string, farbe: string, breite: number, rand = 0.5): string {
  return pfad(weg, strich(UMRISS_FARBE, breite + rand)) + pfad(weg, strich(farbe, breite));
}

const rechteckPfad = (liste: readonly Rechteck[]) =>
  liste.map(([x, y, breite, hoehe]) => svg`M${x} ${y}h${breite}v${hoehe}h${-breite}z`).join("");

/** Viele Wege in einem Element; ohne Wege bleibt es weg. */
export const wege = (liste: readonly string[], stil: string) => (liste.length ? pfad(liste.join(""), stil) : "");

export const rechtecke = (liste: readonly Rechteck[], stil: string) =>
  liste.length ? pfad(rechteckPfad(liste), stil) : "";

export const querweg = (von: number, bis: number, y: number) => svg`M${von} ${y}H${bis}`;

export const hochweg = (x: number, von: number, bis: number) => svg`M${x} ${von}V${bis}`;

/** Die Stellen zu Anteilen einer Strecke. */
export const beiAnteilen = (von: number, bis: number, ...anteile: number[]) =>
  anteile.map((anteil) => von + anteil * (bis - von));
