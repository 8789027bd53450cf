// Namen und wirkliche Lage der Wahrzeichen und der Hintergrund der Streckenkarte.
import type { Lagepunkt } from "../daten/netzdaten";
import { spieldaten } from "../daten/spieldaten";
import { WAHRZEICHEN_NAMEN } from "./wahrzeichennamen";

export { WAHRZEICHEN_NAMEN };

interface WahrzeichenEintrag {
  lage: Lagepunkt;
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

/** Wirkliche Lage des Bauwerks; manche Wahrzeichen stehen für viele gleiche Bauten und haben keine. */
export function wahrzeichenLage(was: string): Lagepunkt | undefined {
  const { wahrzeichen } = spieldaten.wahrzeichenDatei;
  return Object.hasOwn(wahrzeichen, was) ? wahrzeichen[was].lage : undefined;
}
