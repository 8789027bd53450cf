// Namen und wirkliche Lage der Wahrzeichen und der Hintergrund der Streckenkarte.
import type { Lagepunkt } from "../daten/netzdaten";
import { spieldaten } from "../daten/spieldaten";
import { WAHRZEICHEN_NAMEN } from "./wahrzeichennamen";

export { WAHRZEICHEN_NAMEN };

interface WahrzeichenEintrag {
  lage: Lagepunkt;
  /** Von keinem Gleis aus ist es zu sehen. */
  verdeckt?: true;
  /** Kennung des Bauwerks bei Wikidata, nur zur Auskunft. */
  wikidata?: string;
}

export interface WahrzeichenDatei {
  _hinweis?: string;
  wahrzeichen: Record<string, WahrzeichenEintrag>;
}

interface Kartensee {
  name: string;
  ring: Lagepunkt[];
}

/** Vereinfachte Umrisse unter dem Netz der Streckenkarte. */
export interface Kartengrund {
  _quelle?: string;
  seen: Kartensee[];
  fluesse?: Lagepunkt[][];
  /** Je Meeresfläche alle Ringe; gefüllt wird nach der Gerade-ungerade-Regel. */
  meer: Lagepunkt[][][];
  laender: Lagepunkt[][];
  grenzen: Lagepunkt[][];
}

/** Ob ein Einzelstück ein Wahrzeichen ist; alles andere ist ein Kleinbau. */
export function istWahrzeichen(was: string): boolean {
  return Object.hasOwn(WAHRZEICHEN_NAMEN, was);
}

function eintragVon(was: string): WahrzeichenEintrag | undefined {
  const { wahrzeichen } = spieldaten.wahrzeichenDatei;
  return Object.hasOwn(wahrzeichen, was) ? wahrzeichen[was] : undefined;
}

/** Wirkliche Lage des Bauwerks; Kleinbauten haben keine. */
export const wahrzeichenLage = (was: string): Lagepunkt | undefined => eintragVon(was)?.lage;

export const istVerdeckt = (was: string): boolean => eintragVon(was)?.verdeckt === true;
