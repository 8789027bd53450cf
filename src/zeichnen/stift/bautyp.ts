import type { Bauzeichner } from "./typen.ts";

export type Baurolle =
  | "hof"
  | "wohnhaus"
  | "nebenbau"
  | "dorfbau"
  | "stadthaus"
  | "villa"
  | "grossbau"
  | "kirche"
  | "kapelle"
  | "fabrik"
  | "lager"
  | "verlad"
  | "vorstadt"
  | "ufer";

/** Was die Welt von einem Gebäude wissen muss, um es aufzustellen. */
export interface Bauart {
  name: string;
  rolle: Baurolle;
  gegenden: readonly string[];
  zonen: readonly string[];
  /** Kleinste und größte Breite in Metern. */
  breite: readonly [number, number];
  gewicht?: number;
  landschaft?: readonly string[];
}

export interface Bautyp extends Bauart {
  titel: string;
  vorbild: string;
  varianten: string;
  /** Höhe im Verhältnis zur Breite. */
  hoch: number;
  /** Die Patina hängt keine Läden an die Fenster. */
  ohneLaeden?: boolean;
  nurAmWerk?: boolean;
  /** Anteil der Breite, der im Wasser steht. */
  imWasser?: number;
  zeichne: Bauzeichner;
  /** Nur bei Typen aus Formen: ihre Zahl, die Breite der breitesten und der Zeichner einer bestimmten. */
  formen?: number;
  gezeichnetM?: number;
  zeichneForm?: (form: number, ...wie: Parameters<Bauzeichner>) => string;
}

export interface Katalogabschnitt {
  titel: string;
  eintraege: readonly Bautyp[];
}
