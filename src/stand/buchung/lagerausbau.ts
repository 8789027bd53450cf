// Wie groß das Lager eines Depots ist und was ein Ausbau kostet.

import { istSatz } from "../../zug/grund/rohwerte.ts";
import { istZahl } from "../../zug/grund/zahlen.ts";
import type { Lagerausbau } from "../../zug/spielzustand.ts";
import { markInEuro } from "../../zug/waren/tarif.ts";
import { listeAus } from "../format/lesehilfen.ts";

/**
 * Every depot has this much without any extension; Lagerausbau.kg counts only what was added on
 * top.
 */
export const LAGER_GRUNDGROESSE_KG = 300000;
/** Baustoffe je Tonne Ausbau */
const LAGER_BAUSTOFFE_KG_JE_T: Readonly<Record<string, number>> = {
  Ziegel: 330,
  Zement: 65,
  Sand: 400,
  Kalk: 10,
  Stahl: 25,
  Holz: 25,
  Glas: 2,
};
const LAGER_LAND_M2_JE_T = 1.5;
const LAND_EURO_JE_M2 = markInEuro(1.5);
const LAGER_STUNDEN_JE_T = 8;
/** eines Mannes */
const LAGER_STUNDEN_JE_TAG = 10;

const TAG_MS = 86_400_000;
/** Bis zu diesen Größen füllt oder vergrößert ein Ausbau in kleineren Schritten. */
const ERSTE_STUFE_KG = 500_000;
const ZWEITE_STUFE_KG = 5_000_000;
const ZWEITER_SCHRITT_KG = 1_000_000;

/**
 * The sum in euro covers land and labour. Building materials are worked out separately by
 * ausbauBaustoffe and are not priced here.
 */
export interface Ausbaukosten {
  landM2: number;
  landEuro: number;
  stunden: number;
  arbeitEuro: number;
  euro: number;
}

/**
 * Counts finished extensions only. A depot that was never extended has no record and gets the base
 * size.
 */
export function rechneLagerKapazitaet(ausbau: Lagerausbau | null | undefined): number {
  return LAGER_GRUNDGROESSE_KG + (ausbau?.kg ?? 0);
}

/** Größe, wenn alles fertig ist, woran gebaut wird. */
export function geplanteKapazitaet(ausbau: Lagerausbau | null | undefined): number {
  let kg = rechneLagerKapazitaet(ausbau);
  for (const bau of ausbau?.bau ?? []) kg += bau.kg;
  return kg;
}

/**
 * Expects the planned size, running work included. From 300,000 kg the first step is 200,000, up
 * to the first stage; then steps of 500,000 follow up to 5,000,000, and 1,000,000 after that. The
 * margin of 1 kg keeps a size just short of a stage from getting a tiny step.
 */
export function naechsterAusbauKg(geplantKg: number): number {
  if (geplantKg < ERSTE_STUFE_KG - 1) return ERSTE_STUFE_KG - geplantKg;
  return geplantKg < ZWEITE_STUFE_KG - 1 ? ERSTE_STUFE_KG : ZWEITER_SCHRITT_KG;
}

/**
 * Result in kg per good: an extension of 200,000 kg is 200 t and needs 200 * 330 = 66,000 kg of
 * Ziegel.
 */
export function ausbauBaustoffe(kg: number): Record<string, number> {
  return Object.fromEntries(Object.entries(LAGER_BAUSTOFFE_KG_JE_T).map(([gut, jeT]) => [gut, (jeT * kg) / 1000]));
}

/**
 * Lists only what is short, by the missing amount; an empty object means the stock covers
 * everything. A good absent from the stock counts as 0.
 */
export function fehlendeBaustoffe(kg: number, vorrat: Readonly<Record<string, number>>): Record<string, number> {
  const fehlend: Record<string, number> = {};
  for (const [gut, bedarf] of Object.entries(ausbauBaustoffe(kg))) {
    const da = vorrat[gut] ?? 0;
    // The small tolerance keeps rounding errors in fractional amounts from being reported as a
    // shortage.
    if (da + 1e-6 < bedarf) fehlend[gut] = bedarf - da;
  }
  return fehlend;
}

export function ausbauKosten(kg: number, euroJeStunde: number): Ausbaukosten {
  const t = kg / 1000;
  const landM2 = t * LAGER_LAND_M2_JE_T;
  // Land and labour are rounded one by one, so the total is exactly the sum of the two rounded
  // amounts.
  const landEuro = Math.round(landM2 * LAND_EURO_JE_M2);
  const stunden = t * LAGER_STUNDEN_JE_T;
  const arbeitEuro = Math.round(stunden * euroJeStunde);
  return { landM2, landEuro, stunden, arbeitEuro, euro: landEuro + arbeitEuro };
}

/** Größere Bauten bekommen mehr Leute; sonntags ruht die Arbeit. */
export function rechneLagerbau(kg: number): { mann: number; tage: number; ms: number } {
  const t = kg / 1000;
  // Crew grows with the square root of the size: 200 t get 10 men, 800 t get 20. At least one man
  // remains, which also keeps the next division away from zero.
  const mann = Math.max(1, Math.round(10 * Math.sqrt(t / 200)));
  // For 200 t that is 1600 hours / (10 men * 10 hours) = 16 working days.
  const arbeitstage = Math.ceil((t * LAGER_STUNDEN_JE_T) / (mann * LAGER_STUNDEN_JE_TAG));
  // Six working days take seven calendar days, rounded up: 16 * 7 / 6 = 18.67 becomes 19.
  const tage = Math.ceil((arbeitstage * 7) / 6);
  return { mann, tage, ms: tage * TAG_MS };
}

/** Zählt fertige Ausbauten zur Größe; sagt, ob einer fertig geworden ist. */
export function schliesseAusbauAb(ausbau: Lagerausbau, jetztMs: number): boolean {
  // Work whose finishing time equals jetztMs already counts as done; the loop below uses the
  // matching condition, so no part is lost or counted twice.
  const offen = ausbau.bau.filter(({ fertigMs }) => fertigMs > jetztMs);
  if (offen.length === ausbau.bau.length) return false;
  for (const bau of ausbau.bau) if (bau.fertigMs <= jetztMs) ausbau.kg += bau.kg;
  // Only after the loop, which still needs the full list. Because finished parts leave it here, a
  // second call does not add them again.
  ausbau.bau = offen;
  return true;
}

/**
 * Saved form: each running extension shrinks to a pair of size and finishing time, and bau is left
 * out when nothing is being built.
 */
interface GespeicherterAusbau {
  kg: number;
  bau?: [kg: number, fertigMs: number][];
}

export function schreibeLagerAusbau(
  ausbauten: Readonly<Record<string, Lagerausbau>> | undefined,
): Record<string, GespeicherterAusbau> | undefined {
  const eintraege: [string, GespeicherterAusbau][] = [];
  for (const [depot, { kg, bau }] of Object.entries(ausbauten ?? {})) {
    // Depots without any extension are not saved. The negated comparison also catches NaN.
    if (!(kg > 0) && bau.length === 0) continue;
    const eintrag: GespeicherterAusbau = { kg };
    if (bau.length > 0) eintrag.bau = bau.map((teil) => [teil.kg, teil.fertigMs]);
    eintraege.push([depot, eintrag]);
  }
  return eintraege.length > 0 ? Object.fromEntries(eintraege) : undefined;
}

/**
 * Reads a saved value of unknown shape and drops what does not fit piece by piece: a bad kg
 * becomes 0, a bad pair is skipped, and a depot left with neither disappears. Undefined stands for
 * no extensions, as in schreibeLagerAusbau.
 */
export function leseLagerAusbau(roh: unknown): Record<string, Lagerausbau> | undefined {
  if (!istSatz(roh)) return undefined;
  const eintraege: [string, Lagerausbau][] = [];
  for (const [depot, wert] of Object.entries(roh)) {
    if (!istSatz(wert)) continue;
    const kg = istZahl(wert.kg) && wert.kg > 0 ? wert.kg : 0;
    const bau: Lagerausbau["bau"] = [];
    for (const teil of listeAus(wert.bau)) {
      const [groesse, fertigMs] = listeAus(teil);
      if (istZahl(groesse) && groesse > 0 && istZahl(fertigMs)) bau.push({ kg: groesse, fertigMs });
    }
    if (kg > 0 || bau.length > 0) eintraege.push([depot, { kg, bau }]);
  }
  return eintraege.length > 0 ? Object.fromEntries(eintraege) : undefined;
}
