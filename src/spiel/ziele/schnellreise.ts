// Was eine Schnellreise kostet und wie oft es sie gibt.

import { findePfad } from "../../zug/netz/pfade.ts";
import { arbeitet, type Personal, ROLLEN } from "../../zug/personal/personal.ts";
import { frankenInEuro } from "../../zug/waren/tarif.ts";

export const SCHNELLREISE_ABSTAND_MS = 3_600_000;
const SCHNELLREISE_FRANKEN_JE_KM = 0.05;

/** Das Personal reist mit und braucht auch eine Fahrkarte. */
export function personalFaktor(personal: Personal): number {
  return 1 + ROLLEN.filter((rolle) => arbeitet(personal[rolle])).length;
}

export function netzKm(von: string, nach: string, freischaltungen: readonly string[]): number | undefined {
  const pfad = findePfad(von, nach, freischaltungen);
  return pfad ? pfad.laenge / 1000 : undefined;
}

export function schnellreisePreis(km: number, faktor: number): number {
  return Math.max(1, Math.round(km * frankenInEuro(SCHNELLREISE_FRANKEN_JE_KM) * faktor));
}
