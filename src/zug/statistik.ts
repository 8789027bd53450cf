// Zählwerk eines Spiels und das kurze Verzeichnis der Missgeschicke für die Zeitung.
import { istSatz, type Rohsatz } from "./grund/rohwerte.ts";
import { begrenze, istZahl } from "./grund/zahlen.ts";
import type { LokschadenArt } from "./spielzustand.ts";

export type Patzerart = "einsturz" | "entgleisung" | LokschadenArt;

export interface Patzer {
  ms: number;
  /** Spielzeit in ganzen Sekunden, nur bei Entgleisung und Einsturz */
  spielS?: number;
  art: Patzerart;
  ort: string;
  /** Name der Lok */
  lok?: string;
  typ?: string;
  grund?: string;
  verletzte?: number;
  tote?: number;
  /** Mitglied der Gesellschaft, dem es geschah; eigene Einträge haben keines */
  wer?: string;
}

/**
 * Required fields get their starting value in neueStatistik, and leseStatistik reads back the
 * numbers and maps it finds there. An optional field is missing from that template and needs its
 * own handling when read.
 */
export interface Statistik {
  seitMs: number;
  spielzeitS: number;
  dampfS: number;
  fahrS: number;
  meterJeLok: Record<string, number>;
  fahrSJeLok: Record<string, number>;
  hoechstKmh: number;
  hoechstLok?: string;
  hoechstMs?: number;
  kohleKg: number;
  wasserKg: number;
  radUmdrehungen: number;
  bruttoTkm: number;
  nachtM: number;
  schleuderS: number;
  nonstopM: number;
  /**
   * Metres since the last stop; nonstopM keeps the highest value this ever reached in a driving
   * step.
   */
  nonstopLaufM: number;
  einnahmenEuro: number;
  /**
   * Keys are device dates such as "2024-04-29". Old days are removed, so the sum can be smaller
   * than einnahmenEuro.
   */
  einnahmenJeTag: Record<string, number>;
  ausgabenEuro: number;
  verkauftJeGut: Record<string, number>;
  geliefertKgJeGut: Record<string, number>;
  tkmJeGut: Record<string, number>;
  geliefertKgJeOrt: Record<string, number>;
  besterVerkaufEuro: number;
  besterVerkaufGut?: string;
  besterVerkaufOrt?: string;
  reisende: number;
  personenKm: number;
  entgleisungen: number;
  heisslaeufer: number;
  stangenbrueche: number;
  einstuerze: number;
  unfaelleMitReisenden: number;
  unfallVerletzte: number;
  unfallTote: number;
  unfallEuro: number;
  kaeltesteC?: number;
  waermsteC?: number;
  hoechsterPunktM?: number;
  /** seit wann Einnahmen je Tag gezählt werden */
  tageSeitMs?: number;
  /** seit wann Tonnenkilometer je Ware gezählt werden */
  warenSeitMs?: number;
  /** das Spiel ist älter als sein Zählwerk */
  seitEinfuehrung?: boolean;
  patzer?: Patzer[];
}

/** Ein Fahrschritt, wie ihn das Zählwerk braucht. */
export interface Statistikschritt {
  dtS: number;
  lok: string;
  tempoMs: number;
  dampf: boolean;
  kohleKgS: number;
  wasserKgS: number;
  treibradM: number;
  wagenzugKg: number;
  nacht: number;
  schleudert: boolean;
  steht: boolean;
  temperaturC?: number;
  ladungKgJeGut?: ReadonlyMap<string, number>;
}

/** Eine ganze Fahrt, die bei geschlossenem Spiel nachgeholt wurde. */
interface Offlinefahrt {
  lok: string;
  wegM: number;
  fahrS: number;
  kohleKg: number;
  wasserKg: number;
  treibradM: number;
  wagenzugKg: number;
  ladungKgJeGut?: ReadonlyMap<string, number>;
}

interface Einnahmenuebersicht {
  heute: number;
  woche: number;
  monat: number;
  gesamt: number;
}

/**
 * Ranks mishaps in patzerDesTages. Its keys are also the list of kinds that istPatzer accepts, so
 * a kind without an entry here is lost on reading.
 */
export const PATZER_GEWICHT: Readonly<Record<Patzerart, number>> = {
  einsturz: 100,
  entgleisung: 60,
  schmelzpfropfen: 40,
  stangenbruch: 35,
  heisslaeufer: 25,
};
export const KOHLE_JE_SCHAUFEL_KG = 2.5;
export const WASSER_JE_BADEWANNE_L = 150;

const TAG_MS = 86400000;
const EINNAHMETAGE = 400;
const PATZER_TAGE = 8;
const PATZER_HOECHSTENS = 40;
/** Mehr als dreißig Jahre hat niemand gespielt. */
const LAENGSTE_SPIELZEIT_S = 1e9;

/**
 * Also the template for leseStatistik: the type of each starting value decides whether a stored
 * field is read as a number or as a map.
 */
export function neueStatistik(jetztMs = Date.now()): Statistik {
  return {
    seitMs: jetztMs,
    spielzeitS: 0,
    dampfS: 0,
    fahrS: 0,
    meterJeLok: {},
    fahrSJeLok: {},
    hoechstKmh: 0,
    kohleKg: 0,
    wasserKg: 0,
    radUmdrehungen: 0,
    bruttoTkm: 0,
    nachtM: 0,
    schleuderS: 0,
    nonstopM: 0,
    nonstopLaufM: 0,
    einnahmenEuro: 0,
    einnahmenJeTag: {},
    ausgabenEuro: 0,
    verkauftJeGut: {},
    geliefertKgJeGut: {},
    tkmJeGut: {},
    geliefertKgJeOrt: {},
    besterVerkaufEuro: 0,
    reisende: 0,
    personenKm: 0,
    entgleisungen: 0,
    heisslaeufer: 0,
    stangenbrueche: 0,
    einstuerze: 0,
    unfaelleMitReisenden: 0,
    unfallVerletzte: 0,
    unfallTote: 0,
    unfallEuro: 0,
  };
}

/** Tag nach der Uhr des Geräts, nicht nach der Zürcher Zeit der Wirtschaft. */
export function geraeteTagSchluessel(datum: Date): string {
  // The padding to two digits makes text order equal date order. Dropping old days and the week
  // comparison both rely on that.
  const monat = String(datum.getMonth() + 1).padStart(2, "0");
  const tag = String(datum.getDate()).padStart(2, "0");
  return `${datum.getFullYear()}-${monat}-${tag}`;
}

/**
 * A key that is not there yet starts at the added amount. The type check also covers names such as
 * "constructor", where a plain object returns an inherited function instead of a number.
 */
function zaehle(karte: Record<string, number>, schluessel: string, mehr: number): void {
  const alt = karte[schluessel];
  karte[schluessel] = typeof alt === "number" ? alt + mehr : mehr;
}

/**
 * Shared by the driving step and the caught-up trip. Both call it only with a distance above 0, so
 * standing time does not enter fahrS.
 */
function zaehleWeg(
  statistik: Statistik,
  fahrt: Pick<Offlinefahrt, "lok" | "treibradM" | "wagenzugKg" | "ladungKgJeGut">,
  wegM: number,
  dauerS: number,
): void {
  statistik.fahrS += dauerS;
  zaehle(statistik.meterJeLok, fahrt.lok, wegM);
  zaehle(statistik.fahrSJeLok, fahrt.lok, dauerS);
  // One turn covers the wheel's circumference: 1/3 m with a 1.5 m wheel is about 0.07 turns. A
  // diameter of 0 would divide by zero.
  if (fahrt.treibradM > 0) statistik.radUmdrehungen += wegM / (Math.PI * fahrt.treibradM);
  const km = wegM / 1000;
  if (fahrt.wagenzugKg > 0) statistik.bruttoTkm += (fahrt.wagenzugKg / 1000) * km;
  if (!fahrt.ladungKgJeGut) return;
  // Distance and target map must be set before forEach, because zaehleLadung receives only weight
  // and good and takes the rest from ladungsweg. forEach finishes before this method returns, so
  // the shared object serves one trip at a time.
  ladungsweg.km = km;
  ladungsweg.tkm = statistik.tkmJeGut;
  fahrt.ladungKgJeGut.forEach(zaehleLadung);
}

// Neben der Schleife gehalten: eine Funktion je Fahrschritt anzulegen kostet 60-mal in der Sekunde Speicher.
const ladungsweg: { km: number; tkm: Record<string, number> } = { km: 0, tkm: {} };

function zaehleLadung(kg: number, gut: string): void {
  if (kg > 0) zaehle(ladungsweg.tkm, gut, (kg / 1000) * ladungsweg.km);
}

/** Läuft in jedem Fahrschritt, legt darum nichts an. */
export function statistikSchritt(statistik: Statistik, schritt: Statistikschritt): void {
  // A negative time step counts as 0, so time, distance and consumption cannot run backwards.
  const dauerS = Math.max(0, schritt.dtS);
  const wegM = Math.max(0, schritt.tempoMs) * dauerS;
  if (schritt.dampf) statistik.dampfS += dauerS;
  if (schritt.kohleKgS > 0) statistik.kohleKg += schritt.kohleKgS * dauerS;
  if (schritt.wasserKgS > 0) statistik.wasserKg += schritt.wasserKgS * dauerS;
  if (schritt.schleudert) statistik.schleuderS += dauerS;
  // Temperatures and night distance are recorded only while the train moves.
  if (wegM > 0) {
    zaehleWeg(statistik, schritt, wegM, dauerS);
    // Darkness weighs the distance: at 0.5, half of the metres count as night.
    statistik.nachtM += wegM * begrenze(schritt.nacht);
    const grad = schritt.temperaturC;
    if (grad !== undefined) {
      // The first reading sets both extremes. Starting them at 0 would invent a coldest or warmest
      // value that never occurred.
      if (statistik.kaeltesteC === undefined || grad < statistik.kaeltesteC) statistik.kaeltesteC = grad;
      if (statistik.waermsteC === undefined || grad > statistik.waermsteC) statistik.waermsteC = grad;
    }
  }
  const kmh = schritt.tempoMs * 3.6;
  // Only a strictly higher speed replaces the record, so on a tie the engine and time that reached
  // it first remain.
  if (kmh > statistik.hoechstKmh) {
    statistik.hoechstKmh = kmh;
    statistik.hoechstLok = schritt.lok;
    statistik.hoechstMs = Date.now();
  }
  // Creeping below 0.1 m/s ends the nonstop run just like a stop, although zaehleWeg has already
  // counted those metres for the engine.
  if (schritt.steht || schritt.tempoMs < 0.1) {
    statistik.nonstopLaufM = 0;
  } else {
    statistik.nonstopLaufM += wegM;
    if (statistik.nonstopLaufM > statistik.nonstopM) statistik.nonstopM = statistik.nonstopLaufM;
  }
}

/**
 * Books a whole trip at once from its totals. The driving time counts fully as time under steam,
 * and neither top speed, night nor temperature is touched.
 */
export function statistikOfflineFahrt(statistik: Statistik, fahrt: Offlinefahrt): void {
  statistik.dampfS += fahrt.fahrS;
  statistik.kohleKg += Math.max(0, fahrt.kohleKg);
  statistik.wasserKg += Math.max(0, fahrt.wasserKg);
  // Written as a negation so that NaN is turned away too. Steam time and consumption are already
  // booked by then.
  if (!(fahrt.wegM > 0)) return;
  zaehleWeg(statistik, fahrt, fahrt.wegM, fahrt.fahrS);
  statistik.nonstopLaufM = 0;
}

/**
 * Adds to the running total and to the day's entry. The total must be kept separately, since the
 * day entries are cut to the newest 400.
 */
export function bucheEinnahme(statistik: Statistik, euro: number, datum: Date = new Date()): void {
  if (!(euro > 0)) return;
  statistik.einnahmenEuro += euro;
  const tage = statistik.einnahmenJeTag;
  zaehle(tage, geraeteTagSchluessel(datum), euro);
  const schluessel = Object.keys(tage);
  if (schluessel.length <= EINNAHMETAGE) return;
  // Sorted keys put the oldest days first. With 401 days the slice holds exactly one key, and
  // today's booking stays unless its date is the oldest.
  for (const alt of schluessel.sort().slice(0, -EINNAHMETAGE)) delete tage[alt];
}

export function bucheAusgabe(statistik: Statistik, euro: number): void {
  if (euro > 0) statistik.ausgabenEuro += euro;
}

/** Geld für etwas Gekauftes, das der Spieler wieder hergibt: Um so viel kleiner war die Ausgabe. */
export function bucheErstattung(statistik: Statistik, euro: number): void {
  // A refund larger than the spending so far stops at 0.
  statistik.ausgabenEuro = Math.max(0, statistik.ausgabenEuro - euro);
}

/**
 * A sale without proceeds leaves no trace at all. Otherwise the money goes through bucheEinnahme
 * under the current date, the quantity is counted per good, and weight per good and place only if
 * kg is above 0.
 */
export function bucheVerkauf(
  statistik: Statistik,
  gut: string,
  menge: number,
  euro: number,
  ort?: string | null,
  kg = 0,
): void {
  if (!(euro > 0)) return;
  bucheEinnahme(statistik, euro);
  zaehle(statistik.verkauftJeGut, gut, menge);
  if (kg > 0) {
    zaehle(statistik.geliefertKgJeGut, gut, kg);
    if (ort) zaehle(statistik.geliefertKgJeOrt, ort, kg);
  }
  if (euro > statistik.besterVerkaufEuro) {
    statistik.besterVerkaufEuro = euro;
    statistik.besterVerkaufGut = gut;
    // Written even without a place, so that the new best sale does not keep the place of the
    // previous one.
    statistik.besterVerkaufOrt = ort ?? undefined;
  }
}

export function einnahmenUebersicht(statistik: Statistik, datum: Date = new Date()): Einnahmenuebersicht {
  const heute = geraeteTagSchluessel(datum);
  // getDay starts at Sunday = 0. The shift turns Monday into 0 and Sunday into 6 days since
  // Monday.
  const seitMontag = (datum.getDay() + 6) % 7;
  // A day number of 0 or less rolls back into the previous month: Wednesday 1 May 2024 gives day
  // -1, which is 29 April.
  const montag = geraeteTagSchluessel(new Date(datum.getFullYear(), datum.getMonth(), datum.getDate() - seitMontag));
  // Cuts off the day but keeps the hyphen, as in "2024-04-".
  const monatsanfang = heute.slice(0, -2);
  let woche = 0;
  let monat = 0;
  for (const [tag, euro] of Object.entries(statistik.einnahmenJeTag)) {
    // The week ends with the queried day, whereas the month below takes every entry with its
    // prefix, later days included.
    if (tag >= montag && tag <= heute) woche += euro;
    if (tag.startsWith(monatsanfang)) monat += euro;
  }
  return { heute: statistik.einnahmenJeTag[heute] ?? 0, woche, monat, gesamt: statistik.einnahmenEuro };
}

/** Schlüssel des größten Werts über 0; bei Gleichstand der erste. */
function groesster(karte: Readonly<Record<string, number>>): string | undefined {
  let bester: string | undefined;
  // Starting at 0 means that an empty map, or one without positive values, gives undefined.
  let hoechst = 0;
  for (const [schluessel, wert] of Object.entries(karte)) {
    if (wert > hoechst) {
      hoechst = wert;
      bester = schluessel;
    }
  }
  return bester;
}

export function liebsteLok(statistik: Statistik): string | undefined {
  return groesster(statistik.meterJeLok);
}

/**
 * Delivered weight decides only when no good has positive tonne-kilometres. The two measures are
 * never mixed in one ranking.
 */
export function meistgefahreneWare(statistik: Statistik): { gut: string; tkm: number; kg: number } | undefined {
  const gut = groesster(statistik.tkmJeGut) ?? groesster(statistik.geliefertKgJeGut);
  if (gut === undefined) return undefined;
  return { gut, tkm: Math.max(0, statistik.tkmJeGut[gut] ?? 0), kg: statistik.geliefertKgJeGut[gut] ?? 0 };
}

export function patzerMerken(statistik: Statistik, patzer: Patzer): void {
  // Age is measured from the new entry and not from the clock. An entry exactly eight days older
  // still stays.
  const jung = (statistik.patzer ?? []).filter((alt) => alt.ms >= patzer.ms - PATZER_TAGE * TAG_MS);
  jung.push(patzer);
  statistik.patzer = jung.slice(-PATZER_HOECHSTENS);
}

/** Einträge anderer Mitglieder können Arten nennen, die dieses Spiel nicht kennt. */
function gewicht(patzer: Patzer): number {
  return PATZER_GEWICHT[patzer.art] ?? 0;
}

/**
 * Searches from vonMs inclusive to bisMs exclusive, so adjoining days never share an entry. The
 * list need not be sorted.
 */
export function patzerDesTages(liste: readonly Patzer[], vonMs: number, bisMs: number): Patzer | undefined {
  let schwerster: Patzer | undefined;
  for (const patzer of liste) {
    if (patzer.ms < vonMs || patzer.ms >= bisMs) continue;
    // The first entry in range gets 1 and is taken even if its kind weighs 0. After that a higher
    // weight wins, or a later time at equal weight.
    const mehr = schwerster ? gewicht(patzer) - gewicht(schwerster) : 1;
    if (mehr > 0 || (mehr === 0 && schwerster && patzer.ms > schwerster.ms)) schwerster = patzer;
  }
  return schwerster;
}

function leseKarte(roh: Rohsatz): Record<string, number> {
  const karte: Record<string, number> = {};
  for (const [schluessel, wert] of Object.entries(roh)) if (istZahl(wert)) karte[schluessel] = wert;
  return karte;
}

function istPatzer(x: unknown): x is Patzer {
  return (
    istSatz(x) &&
    istZahl(x.ms) &&
    typeof x.art === "string" &&
    Object.hasOwn(PATZER_GEWICHT, x.art) &&
    typeof x.ort === "string"
  );
}

/** Ältere Spielstände zählten keine Toten; das Verzeichnis weiß es noch. */
function zaehleUnfaelleNach(statistik: Statistik, patzer: readonly unknown[]): void {
  for (const eintrag of patzer) {
    // Entries with wer happened to another member and must not enter this player's counts.
    if (!istSatz(eintrag) || eintrag.wer) continue;
    // A collapse counts even if nobody was hurt; the accident counters below need at least one
    // injured or dead.
    if (eintrag.art === "einsturz") statistik.einstuerze++;
    const verletzte = istZahl(eintrag.verletzte) ? eintrag.verletzte : 0;
    const tote = istZahl(eintrag.tote) ? eintrag.tote : 0;
    if (verletzte <= 0 && tote <= 0) continue;
    statistik.unfaelleMitReisenden++;
    statistik.unfallVerletzte += verletzte;
    statistik.unfallTote += tote;
  }
}

/**
 * Without a lookup, or when it throws for an unknown good, the weight is 0 and the caller leaves
 * that good out.
 */
function stueckgewicht(kgJeStueck: ((gut: string) => number) | undefined, gut: string): number {
  try {
    return kgJeStueck?.(gut) ?? 0;
  } catch {
    return 0;
  }
}

/** Liest ein gespeichertes Zählwerk; Beschädigtes beginnt bei 0. */
export function leseStatistik(
  roh: unknown,
  seitEinfuehrung: boolean,
  jetztMs = Date.now(),
  kgJeStueck?: (gut: string) => number,
): Statistik {
  const statistik = neueStatistik(jetztMs);
  if (!istSatz(roh)) {
    if (seitEinfuehrung) statistik.seitEinfuehrung = true;
    return statistik;
  }
  const felder = statistik as unknown as Record<string, unknown>;
  // Walks the fields of the fresh record and not those of the stored one, so unknown stored fields
  // are dropped and missing ones keep their starting value.
  for (const [feld, anfang] of Object.entries(felder)) {
    const wert = roh[feld];
    if (typeof anfang === "number") {
      if (istZahl(wert)) felder[feld] = Math.max(0, wert);
    } else if (istSatz(wert)) {
      felder[feld] = leseKarte(wert);
    }
  }
  // Nach dieser Zeit verdirbt, was im Depot liegt: eine unmögliche räumte es leer.
  if (statistik.spielzeitS > LAENGSTE_SPIELZEIT_S) statistik.spielzeitS = 0;
  for (const feld of ["hoechstLok", "besterVerkaufGut", "besterVerkaufOrt"] as const) {
    const wert = roh[feld];
    if (typeof wert === "string") statistik[feld] = wert;
  }
  // These are absent from the fresh record, so the loop above skips them. They are not raised to
  // 0, because temperatures may be negative.
  for (const feld of [
    "hoechstMs",
    "kaeltesteC",
    "waermsteC",
    "hoechsterPunktM",
    "tageSeitMs",
    "warenSeitMs",
  ] as const) {
    const wert = roh[feld];
    if (istZahl(wert)) statistik[feld] = wert;
  }
  // Without a stored day map, daily counting begins now. This must follow the loop above, or an
  // older stored time would win.
  if (!istSatz(roh.einnahmenJeTag)) statistik.tageSeitMs = jetztMs;
  if (!istSatz(roh.tkmJeGut)) {
    statistik.warenSeitMs = jetztMs;
    // Weights are rebuilt from the pieces sold: 20 pieces at 50 kg give 1000 kg. Goods without a
    // known weight get no entry.
    statistik.geliefertKgJeGut = {};
    for (const [gut, menge] of Object.entries(statistik.verkauftJeGut)) {
      const kg = menge * stueckgewicht(kgJeStueck, gut);
      if (menge > 0 && kg > 0) statistik.geliefertKgJeGut[gut] = kg;
    }
  }
  if (roh.seitEinfuehrung === true) statistik.seitEinfuehrung = true;
  if (Array.isArray(roh.patzer)) {
    // A missing death count marks a record from before accidents were counted. The raw list is
    // used, before filtering and shortening, so that entries dropped below still count.
    if (!istZahl(roh.unfallTote)) zaehleUnfaelleNach(statistik, roh.patzer);
    const patzer = roh.patzer.filter(istPatzer).slice(-PATZER_HOECHSTENS);
    if (patzer.length > 0) statistik.patzer = patzer;
  }
  return statistik;
}
