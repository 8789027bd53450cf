// Was jede Regel des fahrenden Zugs in die Hand bekommt, dazu die gemeinsamen Größen der Physik.

import { lokEigenschaften } from "../zug/lok/ausruestung.ts";
import type { Lokmodell } from "../zug/lok/lokModelle.ts";
import { holeZugtypEigenschaften } from "../zug/lok/lokModelle.ts";
import type { Spielzustand } from "../zug/spielzustand.ts";
import type { Strecke } from "../zug/strecke/strecke.ts";
import { gueterwagenKg, uebrigeWagenKg } from "../zug/wagen/zugreihe.ts";
import type { Laufzustand } from "./laufzustand.ts";

export const ERDBESCHLEUNIGUNG = 9.81;
export const HAFTWERT = 0.25;
export const ROLLWIDERSTAND = 0.0025;
/** eines Zugs, der sich im Stand gesetzt hat */
export const LOSBRECHWIDERSTAND = 0.01;
export const WATT_JE_PS = 735.5;
export const LUFTDICHTE = 1.225;
export const HALBE_SPURWEITE_M = 1.435 / 2;
/** Am Prellbock darf der Zug so schnell sein. */
export const STRECKENENDE_KMH = 20;

export interface Kontext {
  zustand: Spielzustand;
  lauf: Laufzustand;
  strecke: Strecke;
  eigenschaften: Lokmodell;
}

/** Die Lok wird bei jedem Aufbau frisch genommen: ein Wechsel wirkt im nächsten Schritt. */
export function erzeugeKontext(zustand: Spielzustand, lauf: Laufzustand, strecke: Strecke): Kontext {
  return { zustand, lauf, strecke, eigenschaften: lokEigenschaften(zustand) };
}

/** Masse von allem, was an der Lok hängt. */
export function rechneAnhaengelastKg(zustand: Spielzustand): number {
  return gueterwagenKg(zustand.gueterwagen) + uebrigeWagenKg(zustand);
}

/** Loks einzelner Spieler zählen weder für Bahnhöfe noch für Konzessionen. */
export function istSonderlok(zustand: Spielzustand): boolean {
  return Boolean(holeZugtypEigenschaften(zustand.aktuellerZugtypName)?.nur_fuer);
}
