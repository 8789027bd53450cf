// Wie eine Art wächst und aussieht. Längen sind Anteile der Höhe, Winkel stehen im Bogenmaß.
import type { Abwandlung } from "../../baumarten/wuchsformen.ts";
import type { Spanne } from "../../spanne.ts";
import type { Blattform } from "../laub/blattwerk.ts";

export type Rindenart = "laengs" | "glatt" | "quer" | "schuppe" | "birke" | "platane" | "foehre";

export interface Tupfen {
  farben: readonly string[];
  /** so viele auf einer Wolke mit dem Radius 20 */
  n: number;
  gross: number;
}

type Bluete = {
  /** blüht im vollen Laub */
  mitLaub?: boolean;
  /** blüht am kahlen Holz */
  ohneLaub?: boolean;
} & (
  | ({ art: "tupfen" } & Tupfen)
  | { art: "wolke" | "kerzen" }
  | { art: "kaetzchen"; farben: readonly string[]; haengend?: boolean }
);

export interface Frucht extends Tupfen {
  /** hängt bis in den Herbst */
  bleibt?: boolean;
}

interface Grundform {
  /** Breite der Krone */
  breite: Spanne;
  /** Dicke des Stamms */
  dicke: number;
  /** Grund, Zeichnung und bei Platane und Föhre ein dritter Ton */
  rinde: readonly string[];
  immergruen?: boolean;
  /** Farbe der Maitriebe */
  trieb?: string;
}

export interface Laubbaumform extends Grundform, Pick<Abwandlung, "zwiesel" | "dickeF"> {
  /** astfreier Stamm */
  stamm: number;
  /** Wie weit der Stamm in die Krone reicht; ein Hauptast misst etwa 0,35. */
  leit: number;
  /** Zahl der Hauptäste */
  aeste: Spanne;
  /** Winkel des untersten Asts von der Senkrechten */
  spreiz: number;
  /** Winkel einer Gabel */
  gabel: number;
  krumm: number;
  /** Bis zu dieser Tiefe werden Äste gemalt. */
  tiefe: number;
  /** Radius einer Laubwolke als Anteil der Kronenbreite */
  wolkeR: number;
  /** Ohne Angabe eiförmig */
  blatt?: Blattform;
  rindeArt: Rindenart;
  /** Farbe der dünneren Äste */
  rindeAst?: string;
  /** schnurgerader Stamm */
  gerade?: boolean;
  dichte?: number;
  /** Höhe der Laubwolken im Verhältnis zur Breite */
  flach?: number;
  haengend?: number;
  reisig?: "auf" | "haengend";
  /** eine Flamme aus Laub statt einer Krone an den Enden der Äste */
  saeule?: boolean;
  /** geköpft, mit Ruten statt Ästen */
  kopf?: boolean;
  /** Zahl der Triebe aus dem Boden */
  strauch?: Spanne;
  bluete?: Bluete;
  frucht?: Frucht;
}

export interface Palmenform extends Grundform {
  stamm: number;
  krumm: number;
  faecher: Spanne;
  trieb: string;
}

export interface Saeulenform extends Grundform {
  trieb: string;
}

/** So steht eine Form in der Tabelle. */
export type Formzeile = Omit<Laubbaumform, "tiefe"> & { tiefe?: number };
