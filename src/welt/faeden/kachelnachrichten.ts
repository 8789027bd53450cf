// Was die 3D-Seite und ihre Worker einander sagen. Felder einer Antwort wechseln den Besitzer, statt kopiert zu werden.
import type { Umgebung } from "../bebauung/umgebung.ts";
import type { Weltstart } from "../gegend/weltlader.ts";
import type { Bildangabe } from "../kachel/bildangabe.ts";
import type { Kacheldaten, Kacheloptionen } from "../kachel/kacheldaten.ts";
import type { Landkachel } from "../land/landkachel.ts";
import type { Strassenzug } from "../strassen/strassenzug.ts";
import type { Flussblock, Kasten, Netzgleisform } from "../welttypen.ts";

/** Beim nächsten Versuch gelten die fernen Höhen, wo das nahe Gelände nicht zu laden war. */
interface Notbehelf {
  notfalls?: boolean;
}

/** Der Boden einer Kachel des Viererbaums. */
export interface Landauftrag extends Notbehelf {
  art: "land";
  i: number;
  j: number;
  stufe: number;
}

/** Was auf einer Kachel von 400 m steht. */
export interface Kachelauftrag extends Notbehelf {
  art: "kachel";
  i: number;
  j: number;
  opt: Kacheloptionen;
}

export type Bauauftrag = Landauftrag | Kachelauftrag;

export interface Blocknachricht {
  art: "block";
  bi: number;
  bj: number;
  kl: Uint8Array;
  fluss: Flussblock | null;
}

export interface Netznachricht {
  art: "netz";
  key: string;
  bruecke: Uint8Array;
  tunnel: Uint8Array;
  boden?: Float32Array;
}

export interface Feldnachricht {
  art: "feld";
  bi: number;
  bj: number;
  strassen: Strassenzug[];
}

/** 2000 m einer Strecke, die nicht aus Netzstücken besteht; die Marken beginnen bei Probe `i0`. */
export interface Stuecknachricht {
  art: "stueck";
  k: number;
  i0: number;
  strassen: Strassenzug[];
  bruecke: Uint8Array;
  tunnel: Uint8Array;
}

/** Gleise, die der Grundworker gelegt hat: die anderen Fäden müssen sie nicht noch einmal legen. */
export interface Gleisnachricht {
  art: "gleise";
  gleise: [key: string, form: Netzgleisform | null][];
}

export interface Vergissnachricht {
  art: "vergiss";
  bloecke: [bi: number, bj: number][];
  stuecke?: number[];
}

interface FeldWegnachricht {
  art: "feldWeg";
  felder: number[];
}

export interface Bildernachricht {
  art: "bilder";
  bilder: readonly Bildangabe[];
}

/** Das Streckenfenster ist gewandert; die Worker bleiben und tauschen nur diese Tafeln. */
interface Umgebungsnachricht {
  art: "umgebung";
  umgebung: Umgebung;
}

export type Startnachricht = { art: "start"; bilder?: readonly Bildangabe[] } & Weltstart;

/** Was das Weltmodell eines Workers dem der Seite angleicht. */
export type Weltnachricht =
  | Blocknachricht
  | Netznachricht
  | Feldnachricht
  | Stuecknachricht
  | Gleisnachricht
  | Vergissnachricht
  | FeldWegnachricht
  | Umgebungsnachricht;

/** An einen Kachelworker; `start` kommt zuerst. */
export type Kachelnachricht = Startnachricht | Bildernachricht | Weltnachricht | Bauauftrag;

export type Grundaufgabe =
  | ({ art: "block"; bi: number; bj: number; fern: boolean } & Notbehelf)
  | ({ art: "netz"; key: string } & Notbehelf)
  | ({ art: "feld"; bi: number; bj: number } & Notbehelf)
  | { art: "stueck"; k: number }
  | Vergissnachricht
  | FeldWegnachricht
  | Umgebungsnachricht
  | Bauauftrag;

/** An den Grundworker; nach `kachelStart` baut auch er Kacheln. */
export type Grundnachricht =
  Startnachricht | Bildernachricht | { art: "kachelStart"; bilder: readonly Bildangabe[] } | Grundaufgabe;

export interface Kachelantwort {
  art: "kachel";
  d: Kacheldaten;
  /** Rechenzeit ohne das Laden */
  ms: number;
}

/** Hier war das nahe Gelände nicht zu laden: Was eben entstand, gilt nur, bis es zu haben ist. */
interface Lueckennachricht {
  art: "luecke";
  kasten: Kasten;
}

/** Ein Fehler nennt, was er gekostet hat. */
export interface Fehlernachricht {
  art: "fehler";
  text: string;
  start?: true;
  /** eine Kachel; mit `stufe` ihr Boden */
  i?: number;
  j?: number;
  stufe?: number;
  block?: { bi: number; bj: number };
  feld?: { bi: number; bj: number };
  netz?: string;
  stueck?: number;
}

export type Workerantwort =
  | { art: "bereit" }
  | Kachelantwort
  | { art: "land"; d: Landkachel; ms: number }
  | ((Blocknachricht | Netznachricht | Feldnachricht) & { ms: number })
  | (Stuecknachricht & { ms: number; teile: Record<string, number> })
  | Gleisnachricht
  | Lueckennachricht
  | Fehlernachricht;

export type Poste = (antwort: Workerantwort, besitz?: Transferable[]) => void;

export function fehlertext(fehler: unknown): string {
  return fehler instanceof Error ? (fehler.stack ?? fehler.message) : String(fehler);
}
