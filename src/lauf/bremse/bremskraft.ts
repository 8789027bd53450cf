// Aus Bremsstellungen werden Kräfte: Klotzbremsen an Lok, Bremserwagen und druckluftgebremsten Wagen, jede so weit,
// wie die Räder noch rollen. Wird zu fest gebremst, blockieren sie, und die Kraft sinkt auf die Gleitreibung.
import { bremserPlaetze, type Lokbremse, type Lokmodell } from "../../zug/lok/lokModelle.ts";
import { bremserKraft } from "../../zug/personal/personal.ts";
import { ERDBESCHLEUNIGUNG, HAFTWERT } from "../kontext.ts";
import { rechneGleitReibwert, rechneKlotzReibwert, rechneReibungsgewichtKg } from "./reibung.ts";

/** Klotzkraft je gebremstem Gewicht an der Lok */
export const KLOTZ_ANTEIL: Readonly<Record<Lokbremse["art"], number>> = { spindel: 0.38, hebel: 0.32, luft: 0.6 };
/**
 * Block force per manned wagon weight; the crew's strength from bremserKraft is multiplied on top.
 */
export const BREMSER_KLOTZ_ANTEIL = 0.85;
export const LUFT_KLOTZ_ANTEIL = 0.7;
/** So viel der Ladung über dem Leergewicht deckt die Klotzkraft. */
const LADUNG_BREMSANTEIL = 0.3;

export interface Luftbremsdaten {
  /** Zahl der Personenwagen; sie haben alle eine Luftleitung */
  luftWagen?: number;
  /**
   * Already contained in wagenKg; legeBremskraefte takes it out again before it works out the
   * brakemen's share.
   */
  luftKg?: number;
  luftLeerKg?: number;
  /** die Lok hat keine Druckluft: diese Wagen laufen ungebremst */
  luftLos?: boolean;
}

export interface Bremsdaten extends Luftbremsdaten {
  vorratKg: number;
  /** alles, was an der Lok hängt */
  wagenKg: number;
  /**
   * Without it the whole weight counts as empty weight, and the load gets no reduction.
   */
  wagenLeerKg?: number;
  wagen?: number;
  bremser?: number;
  /**
   * Takes precedence over the head count in bremser while wagon weight is left to divide by.
   */
  bremserKg?: number;
  bremserStufe?: number;
  /**
   * Scales the engine's force and, through it, the limit for the manned wagons; the air brakes are
   * not affected.
   */
  lokFaktor?: number;
}

/** in N */
export interface Bremskraefte {
  lok: number;
  wagen: number;
}

export function rechneLaufgewichtKg(lok: Lokmodell, vorratKg: number): number {
  const anteil = lok.tender_weight_transfer_fraction;
  const anhaengerKg = lok.gewicht_anhaenger_fix_kg + vorratKg;
  if (anteil <= 0) return anhaengerKg;
  // Everything not resting on the driving axles. With a 40 t engine, 35 t of it on them, a 10 t
  // trailer, 8 t of supplies and a share of 0.5: 40 + 18 - 35 - 4 = 19 t.
  return Math.max(0, lok.gewicht_lok_kg + anhaengerKg - lok.gewicht_auf_antriebsachsen_kg - vorratKg * anteil);
}

function rechneGebremstesLokgewichtKg(lok: Lokmodell, vorratKg: number): number {
  const { wo } = lok.bremse;
  const treibKg = wo === "tender" ? 0 : rechneReibungsgewichtKg(lok, vorratKg);
  return treibKg + (wo === "treibraeder" ? 0 : rechneLaufgewichtKg(lok, vorratKg));
}

/** Anteil der Lokbremse, der auf die Treibräder wirkt */
export function rechneTreibradAnteil(lok: Lokmodell, vorratKg: number): number {
  const gebremstKg = lok.bremse.wo === "tender" ? 0 : rechneGebremstesLokgewichtKg(lok, vorratKg);
  return gebremstKg > 0 ? Math.min(1, rechneReibungsgewichtKg(lok, vorratKg) / gebremstKg) : 0;
}

/**
 * Same comparison as in rechneKlotzbremskraftN, with gewichtAnteil in the place of wirksamKg / kg.
 * Both must change together, or the reported locking no longer fits the force.
 */
export function istBlockiert(
  anteilFaktor: number,
  anteil: number,
  kmh: number,
  haftung: number,
  gewichtAnteil = 1,
): boolean {
  return anteil > 0 && anteilFaktor * rechneKlotzReibwert(kmh) * anteil * gewichtAnteil > HAFTWERT * haftung;
}

function rechneKlotzbremskraftN(
  kg: number,
  faktor: number,
  anteil: number,
  kmh: number,
  haftung: number,
  wirksamKg = kg,
): number {
  if (kg <= 0 || anteil <= 0) return 0;
  const grenze = HAFTWERT * haftung;
  // Block force follows the effective weight, grip the full weight. A loaded wagon therefore
  // brakes less per tonne but also locks later.
  let beiwert = (faktor * rechneKlotzReibwert(kmh) * anteil * wirksamKg) / kg;
  // Once the wheels lock, the coefficient drops to sliding friction, and the minimum keeps it from
  // exceeding the grip just lost.
  if (beiwert > grenze) beiwert = Math.min(grenze, rechneGleitReibwert(kmh));
  return kg * ERDBESCHLEUNIGUNG * beiwert;
}

function rechneWirksamesWagengewicht(wagenKg: number, wagenLeerKg: number | undefined): number {
  const kg = Math.max(0, wagenKg);
  const leerKg = Math.min(kg, wagenLeerKg ?? kg);
  // 100 t with 40 t empty weight count as 40 + 0.3 * 60 = 58 t.
  return leerKg + LADUNG_BREMSANTEIL * (kg - leerKg);
}

/**
 * Uses the most exact figure available: manned weight, then head count, then the places that
 * follow from the wagon count, and last the engine's usual spacing. 30 t manned out of 120 t gives
 * 0.25.
 */
function rechneBemannterAnteil(lok: Lokmodell, daten: Bremsdaten, wagenKg: number, wagen: number | undefined): number {
  if (daten.bremserKg !== undefined && wagenKg > 0) return Math.min(1, daten.bremserKg / wagenKg);
  if (daten.bremser !== undefined) return wagen ? Math.min(1, daten.bremser / wagen) : 0;
  if (wagen !== undefined) return wagen > 0 ? bremserPlaetze(wagen, lok.bremser_je_wagen).length / wagen : 0;
  return 1 / Math.max(1, lok.bremser_je_wagen ?? 1);
}

/** Wie `rechneBremskraefte`, schreibt aber in einen vorhandenen Satz: der Fahrschritt legt nichts Neues an. */
export function legeBremskraefte(
  ziel: Bremskraefte,
  lok: Lokmodell,
  daten: Bremsdaten,
  kmh: number,
  lokAnteil: number,
  bremserAnteil: number,
  haftung: number,
  luftAnteil: number,
): void {
  const { vorratKg, lokFaktor = 1 } = daten;
  let { wagenKg, wagenLeerKg, wagen } = daten;
  const luftKg = daten.luftWagen ? Math.min(Math.max(0, wagenKg), daten.luftKg ?? 0) : 0;
  let luftN = 0;
  if (luftKg > 0) {
    const { luftLeerKg, luftWagen = 0 } = daten;
    if (!daten.luftLos) {
      const wirksamKg = rechneWirksamesWagengewicht(luftKg, luftLeerKg);
      luftN = rechneKlotzbremskraftN(luftKg, LUFT_KLOTZ_ANTEIL, luftAnteil, kmh, haftung, wirksamKg);
    }
    // Happens for unbraked air wagons too. Otherwise their weight would count as wagons a brakeman
    // could hold.
    wagenKg -= luftKg;
    if (wagenLeerKg !== undefined) wagenLeerKg = Math.max(0, wagenLeerKg - (luftLeerKg ?? luftKg));
    if (wagen !== undefined) wagen = Math.max(0, wagen - luftWagen);
  }

  const bremser = bremserKraft(daten.bremserStufe ?? 0);
  const lokKg = rechneGebremstesLokgewichtKg(lok, vorratKg);
  const lokKlotz = KLOTZ_ANTEIL[lok.bremse.art] * bremser;
  ziel.lok = rechneKlotzbremskraftN(lokKg, lokKlotz, lokAnteil, kmh, haftung) * lokFaktor;

  // Needs the weight and count reduced above, because the brakemen's share refers to the remaining
  // wagons only.
  const bemannt = rechneBemannterAnteil(lok, daten, wagenKg, wagen);
  const bremserN = rechneKlotzbremskraftN(
    wagenKg * bemannt,
    BREMSER_KLOTZ_ANTEIL * bremser,
    bremserAnteil,
    kmh,
    haftung,
    rechneWirksamesWagengewicht(wagenKg, wagenLeerKg) * bemannt,
  );
  // Kein Wagenzug bremst je Tonne besser, als es die Lok mit derselben Stellung täte.
  const ganzeLokKg = lok.gewicht_lok_kg + lok.gewicht_anhaenger_fix_kg + vorratKg;
  // Uses the brakemen's position, not the engine's own, so the limit compares both at the same
  // setting even while one lags behind.
  const lokWieBremserN = rechneKlotzbremskraftN(lokKg, lokKlotz, bremserAnteil, kmh, haftung) * lokFaktor;
  // Wagons twice as heavy as the engine get at most twice its force. Air force is added afterwards
  // and is not limited by this.
  ziel.wagen = Math.min(bremserN, (lokWieBremserN * Math.max(0, wagenKg)) / Math.max(1, ganzeLokKg)) + luftN;
}

/**
 * Returns a fresh record for callers outside the driving step. Without luftAnteil the air brakes
 * stand where the brakemen do.
 */
export function rechneBremskraefte(
  lok: Lokmodell,
  daten: Bremsdaten,
  kmh: number,
  lokAnteil: number,
  bremserAnteil: number,
  haftung: number,
  luftAnteil = bremserAnteil,
): Bremskraefte {
  const kraefte = { lok: 0, wagen: 0 };
  legeBremskraefte(kraefte, lok, daten, kmh, lokAnteil, bremserAnteil, haftung, luftAnteil);
  return kraefte;
}
