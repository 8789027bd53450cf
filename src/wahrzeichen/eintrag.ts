import type { Massstift } from "../zeichnen/elemente/massstab.ts";
import type { Zufall } from "../zeichnen/stift/typen.ts";
import { WAHRZEICHENMASSE } from "../zug/strecke/wahrzeichenmasse.ts";
import { FUNDSTELLEN, type Schluessel, type Tafelname, type Tiefgang } from "./verzeichnis.ts";

/**
 * Der Aufriss eines Bauwerks von hinten nach vorn, das Licht von links. `licht` füllt nur Glas, `zufall` ist der
 * einzige Zufall, und `vorn` bleibt ganz, wenn das Bild am Wasserspiegel abgeschnitten wird.
 */
export type Zeichnung = (s: Massstift, licht: string, zufall: Zufall) => string | { svg: string; vorn?: string };

export interface Wahrzeicheneintrag extends Tiefgang {
  stadt: string;
  gegend: string;
  titel: string;
  /** Breite und Höhe der Zeichnung in Metern, ihr Hügel eingerechnet. */
  B: number;
  H: number;
  wasser?: "im" | "ufer";
  ganzImBild?: true;
  imHoehenzug?: true;
  dorfkirche?: true;
  zeichne: Zeichnung;
}

export type Wahrzeichentabelle = Readonly<Record<string, Wahrzeicheneintrag>>;

/** Was die Zeitung unter den Stich setzt. */
export interface Wahrzeichentext {
  text: string;
  masse: string;
}

export type Texte<T extends Tafelname> = Readonly<Record<Schluessel<T>, Wahrzeichentext>>;

function baueEintrag(was: string, zeichne: Zeichnung): Wahrzeicheneintrag {
  const [gegend, titel, tiefgang] = FUNDSTELLEN.get(was)!.zeile;
  const [stadt, B, H, { wasser, ganz, zug, dorfkirche } = {}] = WAHRZEICHENMASSE[was];
  return { stadt, gegend, titel, B, H, ...tiefgang, wasser, ganzImBild: ganz, imHoehenzug: zug, dorfkirche, zeichne };
}

/** Gibt jeder Zeichnung ihre Angaben aus dem Verzeichnis. */
export function baueTafel<T extends Tafelname>(zeichnungen: Record<Schluessel<T>, Zeichnung>): Wahrzeichentabelle {
  const paare = Object.entries(zeichnungen) as [string, Zeichnung][];
  return Object.fromEntries(paare.map(([was, zeichne]) => [was, baueEintrag(was, zeichne)]));
}
