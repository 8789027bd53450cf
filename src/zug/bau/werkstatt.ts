// Werkstatt eines Depots: aus Lagerware werden Fahrleitungsmasten und Drahttrommeln.
import { BAUARBEITER_EURO_JE_STUNDE } from "../personal/personal.ts";
import type { Bauteilauftrag, Depotbauteile, Depotlager, Spielzustand } from "../spielzustand.ts";

export type Bauteil = Bauteilauftrag["teil"];

/**
 * The part of the game state the workshop reads and changes in place.
 */
type Werkstattstand = Pick<Spielzustand, "depotLager" | "depotBauteile" | "bauteilAuftraege">;

export const MAST_KG = { Stahl: 850, Porzellan: 45 } as const;
export const DRAHTTROMMEL_KG = { Kupfer: 1200 } as const;

/**
 * Kilograms per single part. The keys must match the names of goods in the depot store, because
 * they are used to look them up there.
 */
const MATERIAL: Readonly<Record<Bauteil, Readonly<Record<string, number>>>> = {
  masten: MAST_KG,
  trommeln: DRAHTTROMMEL_KG,
};
export const BAUTEIL_KG: Readonly<Record<Bauteil, number>> = {
  masten: MAST_KG.Stahl + MAST_KG.Porzellan,
  trommeln: DRAHTTROMMEL_KG.Kupfer,
};
/**
 * Time per part, not per order: three masts take 3 * 192000 = 576000 ms.
 */
export const TAKT_MS: Readonly<Record<Bauteil, number>> = { masten: 192000, trommeln: 3300000 };
const ARBEITSSTUNDEN: Readonly<Record<Bauteil, number>> = { masten: 24, trommeln: 60 };

/** So viele Teile fasst ein Auftrag; beim Lesen eines Spielstands wird darauf gekürzt. */
const TEILE_JE_AUFTRAG = 1000;
const HOECHSTBESTAND = 1000000;

/** Wie viele Teile das Material im Lager hergibt. */
export function ausLager(lager: Readonly<Depotlager> | undefined, teil: Bauteil): number {
  // Infinity is the neutral start for the minimum, so the scarcest material decides.
  let zahl = Number.POSITIVE_INFINITY;
  for (const [gut, kg] of Object.entries(MATERIAL[teil])) {
    // A missing store or good counts as 0 kg. The small addition keeps a quotient that rounding
    // left just below a whole number from costing a part.
    zahl = Math.min(zahl, Math.floor((lager?.[gut]?.kg ?? 0) / kg + 1e-9));
  }
  return zahl;
}

/** Was für ein einziges Teil noch fehlt, in kg je Ware. */
export function fehlt(lager: Readonly<Depotlager> | undefined, teil: Bauteil): Record<string, number> {
  const mangel: Record<string, number> = {};
  for (const [gut, kg] of Object.entries(MATERIAL[teil])) {
    const da = lager?.[gut]?.kg ?? 0;
    if (da + 1e-6 < kg) mangel[gut] = kg - da;
  }
  return mangel;
}

/**
 * Rounds the total rather than the price of one part, so the price of n parts can differ slightly
 * from n times the single price.
 */
export function fertigenEuro(teil: Bauteil, n: number): number {
  return Math.round(n * ARBEITSSTUNDEN[teil] * BAUARBEITER_EURO_JE_STUNDE);
}

export function auftraegeIn(zustand: Werkstattstand, depot: string): readonly Bauteilauftrag[] {
  return zustand.bauteilAuftraege?.[depot] ?? [];
}

/** Jede Art Teil hat ihre eigene Werkbank; wann diese wieder frei ist. */
export function werkstattFreiMs(zustand: Werkstattstand, depot: string, teil: Bauteil, jetztMs: number): number {
  // Starting from now keeps a new order from beginning in the past when older orders of this kind
  // are already over.
  let frei = jetztMs;
  for (const auftrag of auftraegeIn(zustand, depot)) {
    if (auftrag.teil === teil) frei = Math.max(frei, auftrag.fertigMs);
  }
  return frei;
}

/**
 * Does not check the stock itself; fertige first limits n to what ausLager allows.
 */
function nimmMaterial(zustand: Werkstattstand, depot: string, teil: Bauteil, n: number): void {
  for (const [gut, kg] of Object.entries(MATERIAL[teil])) nimmAusLager(zustand, depot, gut, n * kg);
}

/** Nimmt Ware aus dem Depotlager; Reste unter 1 kg und leere Lager verschwinden. */
export function nimmAusLager(zustand: Werkstattstand, depot: string, gut: string, kg: number): void {
  const lager = zustand.depotLager?.[depot];
  const ware = lager?.[gut];
  // Written as a negated comparison so that NaN is turned away along with zero and negative
  // amounts.
  if (!lager || !ware || !(kg > 0)) return;
  ware.kg -= kg;
  // Also removes a good that rounding has pushed slightly below zero. With 4250.5 kg and 4250 kg
  // taken, the remaining 0.5 kg is dropped.
  if (ware.kg < 1) delete lager[gut];
  if (Object.keys(lager).length === 0) delete zustand.depotLager?.[depot];
}

/**
 * Gibt Teile in Auftrag und nimmt ihr Material aus dem Lager. Die Antwort nennt, wie viele es wirklich sind:
 * höchstens so viele, wie das Material reicht und wie ein Auftrag im Spielstand fasst.
 */
export function fertige(
  zustand: Werkstattstand,
  depot: string,
  teil: Bauteil,
  n: number,
  jetztMs = Date.now(),
): number | "Im Lager fehlt Ware" {
  // Fractions are cut off, so 2.9 becomes 2. If n is NaN the minimum is NaN too, and the next
  // check refuses it before anything in the state changes.
  const zahl = Math.min(ausLager(zustand.depotLager?.[depot], teil), Math.floor(n), TEILE_JE_AUFTRAG);
  if (!(zahl > 0)) return "Im Lager fehlt Ware";
  // Must be worked out before the new order joins the list, or the order would wait for itself.
  // The new order starts when the last one of its kind ends.
  const fertigMs = werkstattFreiMs(zustand, depot, teil, jetztMs) + zahl * TAKT_MS[teil];
  nimmMaterial(zustand, depot, teil, zahl);
  zustand.bauteilAuftraege ??= {};
  // Builds a new list instead of appending, so a list handed out earlier by auftraegeIn stays as
  // it was.
  zustand.bauteilAuftraege[depot] = [...auftraegeIn(zustand, depot), { teil, n: zahl, fertigMs }];
  return zahl;
}

/**
 * Returns a fresh object with zeros for missing kinds. Changing it has no effect on the state
 * until it is assigned back.
 */
function bestandIn(zustand: Werkstattstand, depot: string): Depotbauteile {
  return { masten: 0, trommeln: 0, ...zustand.depotBauteile?.[depot] };
}

/**
 * Moves orders whose time has come into the stock. Each leaves the list in the same call that
 * counts it, so repeated calls do not add it twice.
 */
function schliesseFertigeAb(zustand: Werkstattstand, depot: string, jetztMs: number): void {
  const auftraege = auftraegeIn(zustand, depot);
  const fertige = auftraege.filter((auftrag) => auftrag.fertigMs <= jetztMs);
  if (fertige.length === 0 || !zustand.bauteilAuftraege) return;
  zustand.depotBauteile ??= {};
  const bestand = bestandIn(zustand, depot);
  for (const auftrag of fertige) bestand[auftrag.teil] += auftrag.n;
  zustand.depotBauteile[depot] = bestand;
  // The exact opposite of the filter above: an order ending right at jetztMs is finished and no
  // longer open.
  const offene = auftraege.filter((auftrag) => auftrag.fertigMs > jetztMs);
  if (offene.length > 0) zustand.bauteilAuftraege[depot] = offene;
  else delete zustand.bauteilAuftraege[depot];
  // Back to undefined once no depot has orders left, the same form the state has before the first
  // order.
  if (Object.keys(zustand.bauteilAuftraege).length === 0) zustand.bauteilAuftraege = undefined;
}

/** Fertige Teile des Depots; was inzwischen fertig geworden ist, zählt mit. */
export function bauteileIn(zustand: Werkstattstand, depot: string, jetztMs = Date.now()): Depotbauteile {
  // Has to run before the stock is read. This makes a plain query change the state.
  schliesseFertigeAb(zustand, depot, jetztMs);
  return bestandIn(zustand, depot);
}

/** Gewicht der fertigen und der bestellten Teile; beides belegt das Lager. */
export function bauteilKgIn(zustand: Werkstattstand, depot: string): number {
  // Works without closing finished orders first: a part weighs the same in an order as in stock,
  // so the sum does not depend on when that happens. Five ordered masts and one drum give 5 * 895
  // + 1200 = 5675 kg.
  const bestand = zustand.depotBauteile?.[depot];
  let kg = (bestand?.masten ?? 0) * BAUTEIL_KG.masten + (bestand?.trommeln ?? 0) * BAUTEIL_KG.trommeln;
  for (const auftrag of auftraegeIn(zustand, depot)) kg += auftrag.n * BAUTEIL_KG[auftrag.teil];
  return kg;
}

/**
 * Gives undefined instead of an empty object, for saving and loading alike.
 */
function oderNichts<T>(eintraege: [string, T][]): Record<string, T> | undefined {
  return eintraege.length > 0 ? Object.fromEntries(eintraege) : undefined;
}

/**
 * Packs each stock as a pair with masts first; bauteileAus relies on that order. Depots with
 * neither kind are left out.
 */
export function bauteileZumSpeichern(
  bauteile: Spielzustand["depotBauteile"],
): Record<string, [masten: number, trommeln: number]> | undefined {
  const eintraege: [string, [number, number]][] = [];
  for (const [depot, { masten = 0, trommeln = 0 }] of Object.entries(bauteile ?? {})) {
    if (masten || trommeln) eintraege.push([depot, [masten, trommeln]]);
  }
  return oderNichts(eintraege);
}

export function auftraegeZumSpeichern(
  auftraege: Spielzustand["bauteilAuftraege"],
): Record<string, [art: number, n: number, fertigMs: number][]> | undefined {
  const eintraege: [string, [number, number, number][]][] = [];
  for (const [depot, liste] of Object.entries(auftraege ?? {})) {
    if (liste.length === 0) continue;
    // Kind 1 means drums and 0 masts. auftraegeAus must use the same numbers, otherwise saved
    // orders change their kind.
    eintraege.push([depot, liste.map(({ teil, n, fertigMs }) => [teil === "trommeln" ? 1 : 0, n, fertigMs])]);
  }
  return oderNichts(eintraege);
}

/**
 * Rounds down to steps of 1 / stufen and keeps the result between 0 and HOECHSTBESTAND. With 1000
 * steps 2.3456 becomes 2345.6, then 2345, then 2.345. The tolerance stops a value already on a
 * step from slipping to the one below. Anything but numbers and strings counts as 0.
 */
function leseBestand(x: unknown, stufen: number, toleranz: number): number {
  const zahl = typeof x === "number" || typeof x === "string" ? Number(x) : Number.NaN;
  if (Number.isNaN(zahl)) return 0;
  return Math.min(HOECHSTBESTAND, Math.max(0, Math.floor(zahl * stufen + toleranz) / stufen));
}

/**
 * Accepts any parsed value. Entries that are not arrays are skipped, and a depot with nothing
 * usable left is dropped.
 */
export function bauteileAus(roh: unknown): Record<string, Depotbauteile> | undefined {
  if (typeof roh !== "object" || roh === null) return undefined;
  const eintraege: [string, Depotbauteile][] = [];
  for (const [depot, wert] of Object.entries(roh)) {
    if (!Array.isArray(wert)) continue;
    const masten = leseBestand(wert[0], 1, 0);
    const trommeln = leseBestand(wert[1], 1000, 1e-6);
    if (masten > 0 || trommeln > 0) eintraege.push([depot, { masten, trommeln }]);
  }
  return oderNichts(eintraege);
}

export function auftraegeAus(roh: unknown): Record<string, Bauteilauftrag[]> | undefined {
  if (typeof roh !== "object" || roh === null) return undefined;
  const eintraege: [string, Bauteilauftrag[]][] = [];
  for (const [depot, wert] of Object.entries(roh)) {
    if (!Array.isArray(wert)) continue;
    const liste: Bauteilauftrag[] = [];
    for (const zeile of wert) {
      if (!Array.isArray(zeile)) continue;
      const [art, n, fertigMs] = zeile as unknown[];
      // Number.isFinite does not convert strings, so a row with a count of "5" is skipped, unlike
      // in leseBestand.
      if (!Number.isFinite(n) || !Number.isFinite(fertigMs) || (n as number) <= 0) continue;
      const zahl = Math.min(TEILE_JE_AUFTRAG, Math.floor(n as number));
      // A count such as 0.5 passes the check above but is cut to 0, so it is tested again here.
      // Any kind other than 1 is read as masts.
      if (zahl > 0) liste.push({ teil: art === 1 ? "trommeln" : "masten", n: zahl, fertigMs: fertigMs as number });
    }
    if (liste.length > 0) eintraege.push([depot, liste]);
  }
  return oderNichts(eintraege);
}
