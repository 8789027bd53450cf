// Was den Zug hemmt: Rollen, Triebwerk, Luft, Bögen, Hindernisse und Schnee. Der Hangabtrieb gehört nicht dazu.
import type { Lokmodell } from "../../zug/lok/lokModelle.ts";
import { wagenLast } from "../../zug/wagen/personenwagen.ts";
import { ERDBESCHLEUNIGUNG, type Kontext, LOSBRECHWIDERSTAND, LUFTDICHTE, ROLLWIDERSTAND } from "../kontext.ts";

const TRIEBWERK_WIDERSTAND = 0.006;
/** Luftwiderstandsfläche einer Lok ohne eigene Angabe */
export const LUFT_CWA_STANDARD = 7.5;
const WAGEN_LUFTBEIWERT = 0.05;

export interface Widerstaende {
  /** hemmt jede Bewegung, hält auch den stehenden Zug */
  reibungN: number;
  /** mit Vorzeichen: gegen die Anströmung */
  luftN: number;
  /** kommt dazu, wenn sich der Zug im Stand gesetzt hat */
  losbrechN: number;
}

/** Mit dem Vorzeichen der Anströmung `vMs`. */
export function rechneLuftwiderstand(vMs: number, cwaM2: number, anhaengerKg: number): number {
  const q = vMs * Math.abs(vMs);
  const wagenKn = (anhaengerKg * ERDBESCHLEUNIGUNG) / 1000;
  return 0.5 * LUFTDICHTE * cwaM2 * q + (wagenKn * WAGEN_LUFTBEIWERT * q * 3.6 * 3.6) / 100;
}

export function rechneTriebwerkWiderstand(lok: Pick<Lokmodell, "gewicht_auf_antriebsachsen_kg">): number {
  return lok.gewicht_auf_antriebsachsen_kg * ERDBESCHLEUNIGUNG * TRIEBWERK_WIDERSTAND;
}

/** `ziel` erspart dem Fahrschritt einen neuen Satz. */
export function rechneWiderstaende(
  kontext: Kontext,
  ziel: Widerstaende = { reibungN: 0, luftN: 0, losbrechN: 0 },
): Widerstaende {
  const { zustand, lauf, eigenschaften } = kontext;
  const leer = wagenLast(zustand.personenwagen, 0);
  const rollKg = lauf.gesamtmasseKg - leer.kg * (1 - leer.rollen);
  const streckePromille = lauf.zusatzWiderstandPromille + (lauf.kurvenWiderstandPromille ?? 0);
  ziel.reibungN =
    rollKg * ERDBESCHLEUNIGUNG * ROLLWIDERSTAND +
    rechneTriebwerkWiderstand(eigenschaften) +
    (lauf.gesamtmasseKg * ERDBESCHLEUNIGUNG * streckePromille) / 1000 +
    (lauf.schneeKraftN ?? 0);
  ziel.luftN = -rechneLuftwiderstand(
    zustand.zugGeschwindigkeitMs + lauf.gegenwindMs,
    eigenschaften.luft_cwa_m2 ?? LUFT_CWA_STANDARD,
    Math.max(0, zustand.zugAnhaengerGewichtKg),
  );
  ziel.losbrechN = rollKg * ERDBESCHLEUNIGUNG * (LOSBRECHWIDERSTAND - ROLLWIDERSTAND);
  return ziel;
}
