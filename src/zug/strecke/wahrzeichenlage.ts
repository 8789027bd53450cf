// Wo ein Wahrzeichen wirklich steht und ob man es von einem Gleis aus sieht.
import type { Lagepunkt, WahrzeichenEintrag } from "../daten/netzdaten.ts";
import { spieldaten } from "../daten/spieldaten.ts";
import { WAHRZEICHEN_NAMEN } from "./wahrzeichennamen.ts";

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
