// Das Warenlager eines Depots. Verderbliches liegt in Chargen und verdirbt nur, während gespielt wird.

import { SCHUTT } from "../../zug/bau/bauauftraege.ts";
import { istSatz } from "../../zug/grund/rohwerte.ts";
import { aufZehntel, begrenze, istZahl } from "../../zug/grund/zahlen.ts";
import type { Depotlager, Lagercharge, Lagerware, Spielzustand } from "../../zug/spielzustand.ts";
import { stueckeJeWagen, stueckKg } from "../../zug/waren/mengen.ts";
import { haltbarStunden, istVerderblich } from "../../zug/waren/verderb.ts";
import { istKistengut, kistenJeHandelswagen, type Ladeposten } from "../../zug/waren/waren.ts";
import { listeAus } from "../format/lesehilfen.ts";
import { entnimmLadung, legeInLadung, postenVon } from "./ladung.ts";

/**
 * One temperature for all depots, so shelf life here depends on the good alone.
 */
const LAGER_TEMPERATUR_C = 10;

const STUNDE_MS = 3_600_000;
/**
 * Anything below one kilo counts as gone: clearing deletes it, and saving and loading skip it.
 */
const KLEINSTES_KG = 1;
/** Ältere Spielstände führten den Ablauf nach der Uhr; so große Zahlen erreicht keine Spielzeit. */
const UHRZEIT_AB_MS = 1e12;

type Lagerstand = Pick<Spielzustand, "zugLadung" | "gueterwagen" | "depotLager">;

/** Die Uhr der Lager */
export function rechneSpielzeitMs(zustand: Pick<Spielzustand, "statistik">): number {
  // Played seconds become milliseconds: 3600 s give 3,600,000, which is one STUNDE_MS. Expiry
  // times are compared with this value, not with the wall clock.
  return zustand.statistik.spielzeitS * 1000;
}

/**
 * Storing and fetching both use this span, so freshness survives the way through the store: 0.5
 * becomes half the span, and read back at once it is 0.5 again.
 */
function haltbarMs(gut: string): number {
  return haltbarStunden(gut, LAGER_TEMPERATUR_C) * STUNDE_MS;
}

/**
 * For goods with batches, `ware.kg` is this sum. Whoever changes batches has to set it again,
 * otherwise stock and batches drift apart.
 */
function chargenKg(chargen: readonly Lagercharge[]): number {
  let kg = 0;
  for (const charge of chargen) kg += charge.kg;
  return kg;
}

/**
 * Earliest expiry first. `naechsterAblauf` reads only the first batch and `nimmAusLager` takes
 * from the front, so both rely on this order.
 */
const nachAblauf = (a: Lagercharge, b: Lagercharge) => a.bisMs - b.bisMs;

/**
 * Expired goods still count here until `raeumeAbgelaufene` has run. A missing store weighs 0.
 */
export function summiereLagerKg(lager: Readonly<Depotlager> | null | undefined): number {
  let kg = 0;
  for (const ware of Object.values(lager ?? {})) kg += ware.kg;
  return kg;
}

/** Ganze Einheiten, die im Lager liegen. */
export function zaehleEinheiten(lager: Readonly<Depotlager> | null | undefined, gut: string): number {
  // The small addition catches rounding: seven units whose division yields 6.9999999999 still
  // count as seven. A good that is not stored gives 0.
  return Math.max(0, Math.floor((lager?.[gut]?.kg ?? 0) / stueckKg(gut) + 1e-9));
}

/** So viele Einheiten gehen auf einmal: eine Wagenladung. */
export function rechneLadeeinheit(gut: string): number {
  const einheiten = istKistengut(gut) ? kistenJeHandelswagen(gut) : stueckeJeWagen(gut);
  // At least 1, so that a good of which less than one whole unit fits a wagon can still be moved.
  return Math.max(1, Math.floor(einheiten + 1e-9));
}

export function zaehleAnhaengbar(lager: Readonly<Depotlager> | null | undefined, gut: string): number {
  return Math.min(zaehleEinheiten(lager, gut), rechneLadeeinheit(gut));
}

/** Was das Lager auf diesen Wunsch hergibt; ohne Zahl so viel, wie sich auf einmal anhängen lässt. */
export function zaehleEntnahme(
  lager: Readonly<Depotlager> | null | undefined,
  gut: string,
  einheiten?: number,
): number {
  // Only a missing number means a wagon load; 0 stays 0. A wish of 2.7 becomes 2 and a negative
  // one 0, and more than the stock is never promised.
  if (einheiten === undefined) return zaehleAnhaengbar(lager, gut);
  return Math.min(zaehleEinheiten(lager, gut), Math.max(0, Math.floor(einheiten)));
}

/**
 * Null also for goods without batches, since those do not expire.
 */
export function naechsterAblauf(ware: Readonly<Lagerware> | null | undefined): number | null {
  return ware?.chargen?.[0]?.bisMs ?? null;
}

/** Warum der Posten nicht ins Lager darf; null, wenn er darf. */
export function ladungGesperrt(posten: Ladeposten | null | undefined): string | null {
  // Written as a negated comparison so that an amount that is not a number is refused too.
  if (!posten || !(posten.menge > 0)) return "Nicht im Zug";
  if (posten.gut === SCHUTT || posten.schutt) return "Schutt nehmen nur die Städte der Baustelle";
  return posten.verdorben ? "Verdorben" : null;
}

export function nenneZuWenig(gut: string): string {
  return istKistengut(gut) ? "zu wenig für eine Kiste" : "zu wenig für einen Wagen";
}

function raeumeReste(lager: Depotlager): void {
  // `Object.keys` returns a finished list, so deleting inside the loop skips nothing. A weight
  // that is not a number is removed as well.
  for (const gut of Object.keys(lager)) if (!(lager[gut].kg >= KLEINSTES_KG)) delete lager[gut];
}

/**
 * Changes the store in place and has to run before stock or free room is counted. Goods without
 * batches do not age.
 */
export function raeumeAbgelaufene(lager: Depotlager, spielzeitMs: number): void {
  for (const ware of Object.values(lager)) {
    if (!ware.chargen) continue;
    // A batch whose expiry equals the current playing time is already gone.
    ware.chargen = ware.chargen.filter(({ kg, bisMs }) => bisMs > spielzeitMs && kg >= KLEINSTES_KG);
    ware.kg = chargenKg(ware.chargen);
  }
  raeumeReste(lager);
}

/**
 * Checks neither room nor condition; `lagereInDepot` has done both by then.
 */
function legeInsLager(lager: Depotlager, posten: Ladeposten, kg: number, spielzeitMs: number): void {
  const { gut } = posten;
  const preisJeKg = posten.kaufpreis_je / stueckKg(gut);
  const ware = (lager[gut] ??= { kg: 0, preisJeKg: 0 });
  const zusammen = ware.kg + kg;
  // Weighted mean: 100 kg at 2 plus 50 kg at 5 give (200 + 250) / 150 = 3 per kg. The condition
  // avoids dividing by zero.
  if (zusammen > 0) ware.preisJeKg = (ware.kg * ware.preisJeKg + kg * preisJeKg) / zusammen;
  ware.kg = zusammen;
  if (!istVerderblich(gut)) return;
  // Freshness becomes an expiry time: 0.5 with a shelf life of 24 hours expires 12 hours from now.
  // Without a value the goods count as fully fresh.
  const bisMs = spielzeitMs + Math.max(0, posten.frische ?? 1) * haltbarMs(gut);
  ware.chargen = [...(ware.chargen ?? []), { kg, bisMs }].sort(nachAblauf);
}

/** Nimmt die Ware, die zuerst abläuft, und sagt, wie frisch sie ist. */
export function nimmAusLager(lager: Depotlager, gut: string, kg: number, spielzeitMs: number): number | undefined {
  // An unknown good and a good without batches both give undefined, meaning there is no freshness
  // to pass on.
  const ware = lager[gut];
  if (!ware) return undefined;
  let frische: number | undefined;
  if (ware.chargen) {
    let rest = kg;
    for (const charge of ware.chargen) {
      // A rounding remainder must not break into the next batch.
      if (rest < 1e-6) break;
      const weg = Math.min(rest, charge.kg);
      charge.kg -= weg;
      rest -= weg;
      // The whole load gets the worst freshness among the batches touched. With expiries at hours
      // 12 and 24 and a shelf life of 24, fetching at hour 6 gives 6 / 24 = 0.25, even for units
      // from the later batch.
      frische = Math.min(frische ?? 1, begrenze((charge.bisMs - spielzeitMs) / haltbarMs(gut)));
    }
    ware.chargen = ware.chargen.filter((charge) => charge.kg >= KLEINSTES_KG);
    ware.kg = chargenKg(ware.chargen);
  } else ware.kg -= kg;
  raeumeReste(lager);
  return frische;
}

/** Ein Lager ohne Ware gibt es nicht. */
function raeumeLeeresLager(zustand: Pick<Spielzustand, "depotLager">, depot: string): void {
  const lager = zustand.depotLager?.[depot];
  if (lager && Object.keys(lager).length === 0) delete zustand.depotLager?.[depot];
}

/** Lagert Ware aus dem Zug ein; die Antwort ist die Menge oder der Grund, warum es nicht geht. */
export function lagereInDepot(
  zustand: Lagerstand,
  depot: string,
  gut: string,
  spielzeitMs: number,
  kapazitaetKg: number,
  einheiten?: number,
): number | string {
  const posten = postenVon(zustand, gut);
  const gesperrt = ladungGesperrt(posten);
  if (!posten || gesperrt) return gesperrt ?? "Nicht im Zug";
  zustand.depotLager ??= {};
  const lager = (zustand.depotLager[depot] ??= {});
  // Expired goods go first, otherwise they would take up room in the next calculation.
  raeumeAbgelaufene(lager, spielzeitMs);
  // With room for 1000 kg, 300 kg stored and 100 kg per unit, 7 units fit. A full store gives 0 or
  // less.
  const passen = Math.floor((kapazitaetKg - summiereLagerKg(lager)) / stueckKg(gut) + 1e-9);
  const gewuenscht = einheiten === undefined ? rechneLadeeinheit(gut) : Math.max(0, Math.floor(einheiten));
  const menge = Math.min(posten.menge, gewuenscht, passen);
  if (!(menge > 0)) {
    // The store may have been created just above, or emptied by clearing; a refusal must not leave
    // an empty one behind.
    raeumeLeeresLager(zustand, depot);
    return passen <= 0 ? `Das Lager fasst höchstens ${Math.round(kapazitaetKg / 1000)} t` : "Nichts gewählt";
  }
  // Store first, then unload: price and freshness are read from the item while it still holds its
  // full amount.
  legeInsLager(lager, posten, menge * stueckKg(gut), spielzeitMs);
  entnimmLadung(zustand, gut, menge);
  return menge;
}

/** Lädt Ware aus dem Lager in den Zug; die Antwort ist die Menge. */
export function holeAusDepotLager(
  zustand: Lagerstand,
  depot: string,
  gut: string,
  spielzeitMs: number,
  einheiten?: number,
): number {
  const lager = zustand.depotLager?.[depot];
  if (!lager) return 0;
  raeumeAbgelaufene(lager, spielzeitMs);
  const menge = zaehleEntnahme(lager, gut, einheiten);
  if (menge > 0) {
    // Read the price before taking the goods, because `nimmAusLager` deletes the entry once less
    // than a kilo is left.
    const preisJe = lager[gut].preisJeKg * stueckKg(gut);
    const frische = nimmAusLager(lager, gut, menge * stueckKg(gut), spielzeitMs);
    legeInLadung(zustand, gut, menge, preisJe, frische);
  }
  // Runs even when nothing was fetched, since clearing expired goods alone can empty the store.
  raeumeLeeresLager(zustand, depot);
  return menge;
}

/** Was in allen Lagern zusammen liegt, in Einheiten je Ware, auch gebrochen. */
export function lagerEinheitenGesamt(
  zustand: Pick<Spielzustand, "depotLager">,
  spielzeitMs: number,
): Record<string, number> {
  const summen: Record<string, number> = {};
  for (const lager of Object.values(zustand.depotLager ?? {})) {
    // The sum therefore changes the state: expired goods disappear from the stores while counting.
    raeumeAbgelaufene(lager, spielzeitMs);
    for (const [gut, { kg }] of Object.entries(lager)) summen[gut] = (summen[gut] ?? 0) + kg / stueckKg(gut);
  }
  return summen;
}

/**
 * The saved form: batches are plain pairs of weight and expiry, and `leseDepotLager` expects
 * exactly these names and this order.
 */
interface GespeicherteLagerware {
  kg: number;
  preis_kg: number;
  chargen?: [kg: number, bisMs: number][];
}

export function schreibeDepotLager(
  alle: Readonly<Record<string, Depotlager>> | undefined,
): Record<string, Record<string, GespeicherteLagerware>> | undefined {
  const depots: [string, Record<string, GespeicherteLagerware>][] = [];
  for (const [depot, lager] of Object.entries(alle ?? {})) {
    const waren: [string, GespeicherteLagerware][] = [];
    for (const [gut, { kg, preisJeKg, chargen }] of Object.entries(lager)) {
      if (!(kg >= KLEINSTES_KG)) continue;
      const ware: GespeicherteLagerware = { kg: aufZehntel(kg), preis_kg: preisJeKg };
      if (chargen) ware.chargen = chargen.map((charge) => [aufZehntel(charge.kg), Math.round(charge.bisMs)]);
      waren.push([gut, ware]);
    }
    if (waren.length > 0) depots.push([depot, Object.fromEntries(waren)]);
  }
  // Nothing stored gives undefined rather than an empty record; reading answers the same way.
  return depots.length > 0 ? Object.fromEntries(depots) : undefined;
}

/** Ablauf nach der Uhr -> Ablauf in Spielzeit; die Zeit seit dem Sichern zählt nicht. */
function lagerZeitUmrechnen(ms: number, spielzeitMs: number, gespeichertMs: number): number {
  // Saved at 1.7e12 - 600,000 with expiry 1.7e12, ten minutes were left. At a playing time of
  // 3,600,000 that becomes 4,200,000.
  return ms >= UHRZEIT_AB_MS ? spielzeitMs + (ms - gespeichertMs) : ms;
}

function leseChargen(roh: readonly unknown[], spielzeitMs: number, gespeichertMs: number): Lagercharge[] {
  const chargen: Lagercharge[] = [];
  for (const eintrag of roh) {
    const [kg, ms] = listeAus(eintrag);
    // A broken pair costs only that batch; the others are still read.
    if (!istZahl(kg) || kg < KLEINSTES_KG || !istZahl(ms)) continue;
    chargen.push({ kg, bisMs: lagerZeitUmrechnen(ms, spielzeitMs, gespeichertMs) });
  }
  // Sorted anew, because the order in the saved data is not relied on and converted times can mix
  // with others.
  return chargen.sort(nachAblauf);
}

export function leseDepotLager(
  roh: unknown,
  spielzeitMs: number,
  gespeichertMs: number,
): Record<string, Depotlager> | undefined {
  if (!istSatz(roh)) return undefined;
  const depots: [string, Depotlager][] = [];
  for (const [depot, lager] of Object.entries(roh)) {
    if (!istSatz(lager)) continue;
    const waren: [string, Lagerware][] = [];
    for (const [gut, wert] of Object.entries(lager)) {
      if (!istSatz(wert) || !istZahl(wert.kg) || wert.kg < KLEINSTES_KG) continue;
      // A missing or negative price becomes 0; the goods themselves are kept.
      const preisJeKg = istZahl(wert.preis_kg) && wert.preis_kg >= 0 ? wert.preis_kg : 0;
      const ware: Lagerware = { kg: wert.kg, preisJeKg };
      if (Array.isArray(wert.chargen)) {
        ware.chargen = leseChargen(wert.chargen, spielzeitMs, gespeichertMs);
        // The batches decide, not the saved total: a total of 99 with one valid batch of 50 is
        // read as 50.
        ware.kg = chargenKg(ware.chargen);
        if (ware.kg < KLEINSTES_KG) continue;
      }
      waren.push([gut, ware]);
    }
    if (waren.length > 0) depots.push([depot, Object.fromEntries(waren)]);
  }
  return depots.length > 0 ? Object.fromEntries(depots) : undefined;
}
