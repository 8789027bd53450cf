// Was der Rahmen seinen Ansichten mitgibt und wie sie heißen.
import type { Anzeigestand } from "../../spiel/auskunft/anzeigestand.ts";
import type { Spiel } from "../../spiel/spiel.ts";
import type { Anzeigequelle } from "./anzeigequelle.ts";

export type Modus =
  "fahrt" | "zuginfo" | "bahnhof" | "ziel" | "depot" | "personal" | "fahrtenbuch" | "optionen" | "hilfe";

/** Bahnhof, Depot, Personal und Karte: `anzeige` ist der jüngste Stand des langsamen Kanals. */
export interface Ansichtsangaben {
  spiel: Spiel;
  quelle: Anzeigequelle;
  anzeige: Anzeigestand;
  /** nach jeder Handlung des Spielers: zeigt ihr Ergebnis sofort */
  aktualisiere: () => void;
}

export interface Zielangaben extends Ansichtsangaben {
  /** der Ort, mit dem sie aufgeht */
  zeige: string | null;
  /** führt nach der Wahl zum Zug */
  zurFahrt: () => void;
}

export interface Fahrtangaben {
  spiel: Spiel;
  quelle: Anzeigequelle;
  beiAktualisieren: () => void;
  beiBahnhof: () => void;
  beiKarte: () => void;
  beiZeitung: () => void;
  beiZuginfo: () => void;
  beiSteuerungZeigen: () => void;
  beiGas: (prozent: number) => void;
  beiBremse: (prozent: number) => void;
  beiMotor: () => void;
  beiZuruecksetzen: () => void;
}

export interface Fahrtenbuchangaben {
  spiel: Spiel;
  reiter: string;
  beiReiter: (reiter: string) => void;
  /** springt auf die Karte zu diesem Ort */
  zeigeOrt: (schluessel: string) => void;
}

export interface Optionsangaben {
  spiel: Spiel;
  zurFahrt: () => void;
  zumPersonal: () => void;
}

export interface Zuginfoangaben {
  spiel: Spiel;
}

/** Schwebt über allen Ansichten und richtet sich nach der offenen. */
export interface Hilfeangaben {
  spiel: Spiel;
  quelle: Anzeigequelle;
  modus: Modus;
}

/** Ein Schritt einer Anleitung: zeigt in einer Ansicht auf ein Element. */
export interface Anleitungsschritt {
  ansicht: Modus;
  /** CSS-Auswahl des Elements, etwa `[data-teil="gas"]` */
  ziel: string;
  titel: string;
  text: string;
}

export const RUNDGANG_EREIGNIS = "ferrovane-rundgang";

/** Führt den Spieler durch die Schritte, von jeder Ansicht aus. */
export function starteRundgang(schritte: readonly Anleitungsschritt[]): void {
  window.dispatchEvent(new CustomEvent(RUNDGANG_EREIGNIS, { detail: schritte }));
}
