// Was die Fahrleitung vom Netz wissen muss, und woraus ihr Plan besteht. Versatz zählt nach rechts.
import type { Bogen, Netzgleisform } from "../welttypen.ts";

/** Jedes Gleis liegt so weit neben der Achse, ein gewöhnlicher Mast so weit. */
export const GLEIS_QUER_M = 1.75;
export const MAST_QUER_M = 5;
export const SPANNWEITE_M = 60;
/** So weit darf das Gleis im Bogen vom Draht abweichen. */
export const ABWEICHUNG_M = 0.4;

export type Stuecklinie = Pick<Netzgleisform, "n" | "schritt" | "x" | "z" | "h">;

export interface Fahrleitungskontext {
  /** Schienenoberkante über dem Planum */
  SO: number;
  netzIn(x0: number, z0: number, x1: number, z1: number): string[];
  gleis(key: string): Stuecklinie | undefined;
  /** 1, wo das Stück auf einem mit kleinerem Schlüssel liegt */
  verdeckt(key: string): Generator<void, Uint8Array>;
  bruecke(key: string): Uint8Array;
  tunnel(key: string): Uint8Array;
  boegen(key: string): Bogen[];
  boden(x: number, z: number): number;
  /** oder dicht an ihrem Rand */
  aufStrasse(x: number, z: number): boolean;
  /** auch, solange gebaut wird */
  elektrisch(key: string): boolean;
  /** Länge der Bahnsteige am Anfang und am Ende */
  bahnsteig(key: string): [anfang: number, ende: number];
  /** Wo der Bauzug seine Masten setzt; null auf Strecken, die von Anfang an Draht haben. */
  baustellen(key: string): number[] | null;
  /** Je Stelle eine Ziffer: 0 Fundament, 1 Mast, 2 Draht. null, wenn alles steht. */
  bau(key: string): { stellen: number[]; stand: string } | null;
}

export interface Mastseite {
  quer: number;
  /** Ein Mast zwischen zwei Linien: die Länge seines zweiten Auslegers */
  mitte?: number;
}

export interface Joch {
  ax: number;
  az: number;
  bx: number;
  bz: number;
  /** die höchste Schienenoberkante darunter */
  yS: number;
  gleise: { x: number; z: number; yS: number }[];
}

export interface Stuetze {
  s: number;
  /** "fremd": Ein Nachbar trägt mit; "decke": im Tunnel; "frei": auf einer kurzen Brücke */
  art: "mast" | "fremd" | "joch" | "decke" | "frei";
  seiten: [links: Mastseite | null, rechts: Mastseite | null];
  joch?: Joch;
}

export interface Stuetzenort {
  s: number;
  art: "mast" | "fremd";
  /** die Seite des Nachbarn, 0 unter seinem Joch */
  innen?: number;
}

export interface Stuetzenplan {
  stuetzen: Stuetze[];
  joche: Joch[];
  /** was Nachbarn mit größerem Schlüssel mitbenutzen */
  geteilt: { x: number; z: number; art: "joch" | "mitte"; mit: string }[];
  /** 1, wo schon die Leitung eines anderen Stücks hängt */
  gedeckt: Uint8Array;
  orte: Stuetzenort[];
}
