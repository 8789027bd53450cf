// Was die 3D-Seite und ihre Worker einander sagen. Felder einer Antwort wechseln den Besitzer, statt kopiert zu werden.

import type { Weltstart } from "../gegend/weltlader";
import type { Kachelwahl, Landkachel } from "../kachel/landkachel";
import type { Flusspaket } from "../land/flusspaket";
import type { Netzgleisform } from "../welttypen";

/** Beim nächsten Versuch gelten die fernen Höhen, wo das nahe Gelände nicht zu laden war. */
interface Notbehelf {
  notfalls?: boolean;
}

export interface Kachelauftrag extends Notbehelf {
  art: "kachel";
  i: number;
  j: number;
  stufe: number;
  opt: Kachelwahl;
}

export interface Blocknachricht {
  art: "block";
  bi: number;
  bj: number;
  kl: Uint8Array;
  fluss: Flusspaket | null;
}

export interface Netznachricht {
  art: "netz";
  key: string;
  bruecke: Uint8Array;
  tunnel: Uint8Array;
  boden?: Float32Array;
}

/** Gleise, die der Grundworker gelegt hat: die anderen Fäden müssen sie nicht noch einmal legen. */
export interface Gleisnachricht {
  art: "gleise";
  gleise: [key: string, form: Netzgleisform | null][];
}

export interface Vergissnachricht {
  art: "vergiss";
  bloecke: [bi: number, bj: number][];
}

export type Startnachricht = { art: "start" } & Weltstart;

/** An einen Kachelworker; `start` kommt zuerst. */
export type Kachelnachricht =
  { art: "start"; gegend: string } | Blocknachricht | Netznachricht | Gleisnachricht | Vergissnachricht | Kachelauftrag;

/** An den Grundworker. */
export type Grundnachricht =
  | Startnachricht
  | ({ art: "block"; bi: number; bj: number; fern: boolean } & Notbehelf)
  | ({ art: "netz"; key: string } & Notbehelf)
  | Vergissnachricht
  | Kachelauftrag;

export interface Kachelantwort {
  art: "fertig";
  d: Landkachel;
  /** Rechenzeit ohne das Laden */
  ms: number;
}

/** Ein Fehler nennt, was er gekostet hat: ohne Angabe war es der Start. */
export interface Fehlernachricht {
  art: "fehler";
  text: string;
  kachel?: { i: number; j: number; stufe: number };
  block?: { bi: number; bj: number };
  netz?: string;
}

export type Workerantwort =
  | { art: "bereit" }
  | Kachelantwort
  | (Blocknachricht & { ms: number })
  | (Netznachricht & { ms: number })
  | Gleisnachricht
  | Fehlernachricht;

export type Poste = (antwort: Workerantwort, besitz?: Transferable[]) => void;

export function fehlertext(fehler: unknown): string {
  return fehler instanceof Error ? (fehler.stack ?? fehler.message) : String(fehler);
}
