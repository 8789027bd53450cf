// Der Stift der Wahrzeichen: Meter, x ab dem linken Rand, y ab der Bodenlinie nach oben.

import { zeichenwahl } from "../stift/kern.ts";
import { formatiereZahl as zahl } from "../stift/svgtext.ts";
import { je } from "../stift/teilung.ts";
import type { Achse, Feinheit, Linie, Vieleck } from "../stift/typen.ts";
import { ringweg, verbinde, type Weg } from "../stift/weg.ts";
import { kreisD, rundbogenPfad, spitzbogenPfad } from "./bogenpfade.ts";
import { FARBE } from "./farben.ts";

export type Pfadbauer = (X: Achse, Y: Achse, R: Achse) => string;
export type Scheibe = readonly [x: number, y: number, r: number];

export interface Massstift {
  /** Pixel je Meter. */
  e: number;
  fein: Feinheit;
  /** Breite in Metern. */
  B: number;
  X: Achse;
  Y: Achse;
  /** Macht aus einer Länge den Text in Pixeln. */
  R: Achse;
  /** Umrissbreite in Pixeln. */
  kst: number;
  spiegel: boolean;
  eck(punkte: Vieleck, fuellung: string, rand?: boolean): string;
  kasten(x: number, y: number, w: number, h: number, fuellung: string, rand?: boolean): string;
  pfad(baue: Pfadbauer, fuellung: string, rand?: boolean): string;
  linie(baue: Pfadbauer, farbe: string, dickeM?: number): string;
  strich(x1: number, y1: number, x2: number, y2: number, farbe: string, dickeM?: number): string;
  kreis(cx: number, cy: number, r: number, fuellung: string, rand?: boolean): string;
  ring(cx: number, cy: number, r: number, farbe: string, dickeM?: number): string;
  /** Rundbogen und Spitzbogen sind von sich aus ohne Umriss. */
  bogen(x: number, y: number, w: number, h: number, fuellung: string, rand?: boolean): string;
  spitz(x: number, y: number, w: number, h: number, fuellung: string, rand?: boolean): string;
  /** Ein `kasten` nach seinen Grenzen. */
  feld(x0: number, x1: number, y0: number, y1: number, fuellung: string, rand?: boolean): string;
  /** Viele Linien als ein Pfad. */
  striche(liste: readonly Linie[], farbe: string, dickeM?: number): string;
  /** Viele Vielecke als ein Pfad, von sich aus ohne Umriss. */
  flaechen(liste: readonly Vieleck[], fuellung: string, rand?: boolean): string;
  /** Viele Kreise als ein Pfad, von sich aus ohne Umriss. */
  scheiben(liste: readonly Scheibe[], fuellung: string, rand?: boolean): string;
  /** Das Bauwerk steht im Wasser; das Flussbett entfällt. */
  wasser?: boolean;
  ohneBett?: boolean;
  /** Dächer zeigen verwitterte Ziegel. */
  patina?: boolean;
}

/** Kleinere Formen entfallen in der gröbsten Feinheit. */
const WINZIG_PX = 0.6;

/** `breiteM` Meter nehmen ab `x0` die Breite `breitePx` ein. */
export function massstab(
  x0: number,
  bodenY: number,
  breitePx: number,
  breiteM: number,
  { spiegel = false } = {},
): Massstift {
  const e = breitePx / breiteM;
  const gesehen = e * Math.min(1, zeichenwahl.vergroesserung);
  const fein = gesehen >= 4 ? 2 : gesehen >= 1.6 ? 1 : 0;
  const kst = Math.max(0.3, Math.min(1.1, 0.1 * e, 0.0045 * breitePx));
  const X: Achse = (x) => zahl(x0 + (spiegel ? breiteM - x : x) * e);
  const Y: Achse = (y) => zahl(bodenY - y * e);
  const R: Achse = (laenge) => zahl(laenge * e);
  const umriss = ` stroke="${FARBE.kontur}" stroke-width="${zahl(kst)}" stroke-linejoin="round"`;
  const gefuellt = (fuellung: string, rand: boolean) => `fill="${fuellung}"${rand ? umriss : ""}/>`;
  const gezogen = (farbe: string, dickeM: number) =>
    `stroke="${farbe}" stroke-width="${zahl(Math.max(0.25, dickeM * e))}"`;
  const sichtbar = (groesse: number) => fein > 0 || groesse * e >= WINZIG_PX;

  const kasten: Massstift["kasten"] = (x, y, w, h, fuellung, rand = true) =>
    sichtbar(Math.max(w, h))
      ? `<rect x="${X(spiegel ? x + w : x)}" y="${Y(y + h)}" width="${R(w)}" height="${R(h)}" ${gefuellt(fuellung, rand)}`
      : "";
  const pfad: Massstift["pfad"] = (baue, fuellung, rand = true) =>
    `<path d="${baue(X, Y, R)}" ${gefuellt(fuellung, rand)}`;
  const linie: Massstift["linie"] = (baue, farbe, dickeM = 0.08) => {
    const d = baue(X, Y, R);
    return d && `<path d="${d}" fill="none" ${gezogen(farbe, dickeM)} stroke-linecap="round"/>`;
  };

  return {
    e,
    fein,
    B: breiteM,
    X,
    Y,
    R,
    kst,
    spiegel,
    eck: (punkte, fuellung, rand = true) =>
      `<polygon points="${punkte.map(([x, y]) => `${X(x)},${Y(y)}`).join(" ")}" ${gefuellt(fuellung, rand)}`,
    kasten,
    pfad,
    linie,
    strich: (x1, y1, x2, y2, farbe, dickeM = 0.08) =>
      `<line x1="${X(x1)}" y1="${Y(y1)}" x2="${X(x2)}" y2="${Y(y2)}" ${gezogen(farbe, dickeM)}/>`,
    kreis: (cx, cy, r, fuellung, rand = true) =>
      sichtbar(2 * r) ? `<circle cx="${X(cx)}" cy="${Y(cy)}" r="${R(r)}" ${gefuellt(fuellung, rand)}` : "",
    ring: (cx, cy, r, farbe, dickeM = 0.1) =>
      `<circle cx="${X(cx)}" cy="${Y(cy)}" r="${R(r)}" fill="none" ${gezogen(farbe, dickeM)}/>`,
    bogen: (x, y, w, h, fuellung, rand = false) => pfad(() => rundbogenPfad(X, Y, x, y, w, h), fuellung, rand),
    spitz: (x, y, w, h, fuellung, rand = false) => pfad(() => spitzbogenPfad(X, Y, x, y, w, h), fuellung, rand),
    feld: (von, bis, unten, oben, fuellung, rand) => kasten(von, unten, bis - von, oben - unten, fuellung, rand),
    striche: (liste, farbe, dickeM) => linie(strichweg(liste), farbe, dickeM),
    flaechen: (liste, fuellung, rand = false) =>
      liste.length ? pfad(verbinde(liste.map(ringweg)), fuellung, rand) : "",
    scheiben: (liste, fuellung, rand = false) =>
      liste.length ? pfad(() => je(liste, ([x, y, r]) => kreisD(X, Y, e, x, y, r)), fuellung, rand) : "",
  };
}

/** Linien als Weg, um sie mit Kurven in einem Pfad zu `verbinde`n. */
export function strichweg(liste: readonly Linie[]): Weg {
  return (X, Y) => je(liste, (l) => `M${X(l[0])} ${Y(l[1])}L${X(l[2])} ${Y(l[3])}`);
}
