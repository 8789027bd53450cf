// Wie Reisende gezählt werden: nach Weg, Klasse und Wagen. Alle Regeln der Reisenden teilen diese Formen.

import type { Abholung, Rueckreisende } from "../spielzustand.ts";
import type { Speiseverzehr } from "./speisewagen.ts";

/** Ausflügler, die ab einer Zeit wieder heimfahren. */
export type Rueckfahrt = Rueckreisende;

export type Klasse = 1 | 2 | 3;
export type JeKlasse = Record<Klasse, number>;

/** Mehr fasst kein Zug; das Spiel sucht jedem darin einzeln einen Platz. */
export const LEUTE_IM_ZUG = 10_000;

/** Reisende im Zug mit gleichem Weg, gleicher Klasse und gleichem Wagen. */
export interface Reisendengruppe {
  von: string;
  /** hier verlässt die Gruppe diesen Zug */
  ziel: string;
  anzahl: number;
  km: number;
  anBordS: number;
  klasse?: Klasse;
  /** Nummer unter den Wagen mit Sitzen */
  wagen?: number;
  endziel?: string;
  um?: boolean;
  karte?: string;
  ohneSchaffner?: boolean;
  speise?: Speiseverzehr;
}

/** Ein Ziel im Nahverkehr, auf eine Klasse heruntergerechnet. */
export type Klassenziel = [ziel: string, km: number, rate: number, fern: boolean, klasse: Klasse];

/** Anteil der Wartenden, der mit diesem Zug an dieses Ziel fahren will; ohne Angabe alle. */
export type Bereitschaft = (ziel: string) => number | undefined;

export type Abholungen = Readonly<Record<string, Abholung>>;
