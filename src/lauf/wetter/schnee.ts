// Schnee liegt, wo das Wetter der letzten Tage ihn hingelegt hat; Wind macht an offenen Stellen Wehen daraus.

import type { Abschnitt, Hindernis, Lage } from "../../zug/daten/netzdaten.ts";
import { beiDatenwechsel } from "../../zug/daten/spieldaten.ts";
import { rechneDurch } from "../../zug/grund/scheiben.ts";
import { begrenze } from "../../zug/grund/zahlen.ts";
import { abschnitte, liegtAuf } from "../../zug/netz/netz.ts";
import { knoten } from "../../zug/netz/schluessel.ts";
import { KEIN_SCHNEE_M } from "../../zug/schneegrenze.ts";
import type { Spielzustand } from "../../zug/spielzustand.ts";
import { TEMPERATURGEFAELLE_JE_M } from "./klima.ts";
import { mische } from "./wetterrauschen.ts";
import { NASS_AB_MM_H } from "./wetterrechnung.ts";
import {
  findeWetterstation,
  holeWetterstation,
  STUNDEN_JE_TAG,
  type Stationswetter,
  WETTERSTATIONEN,
  type Wetterfrage,
} from "./wetterstationen.ts";

/** Station -> Schneehöhe in cm je Höhenstufe */
type Schneelage = Record<string, number[]>;
/**
 * Limits the calculation to the four fields it reads or writes, so a small object is enough to run
 * it.
 */
type Schneezustand = Pick<Spielzustand, "schneelage" | "wehen" | "wehenNachtMs" | "wehenStand">;

/** Was ein Tag an einer Station brachte; Listen je Höhenstufe. */
interface Schneetag {
  /**
   * Fresh snow of the day before melting or settling, unlike the depth in the Schneelage.
   */
  neuCm: number[];
  maxC: number[];
  boeeKmh: number;
}

/**
 * abCm is the depth from which a step applies. kraftKn is the span within which the kraft of a
 * site picks its place.
 */
interface Wehenstufe {
  name: string;
  abCm: number;
  kraftKn: readonly [von: number, bis: number];
}

/** Eine Stelle im Netz, an der es verweht. */
interface Wehenstelle {
  /**
   * Also the key in the saved wehen. If it changes, the next night no longer finds the site and
   * deletes the stored drift.
   */
  id: string;
  vonM: number;
  bisM: number;
  /** wie offen sie liegt, 0 bis 1 */
  lage: number;
  /** wo in der Spanne der Stufe ihre Kraft liegt, 0 bis 1 */
  kraft: number;
  hoeheM: number;
  ort: Lage;
  /**
   * Name of the weather station for this place, used to look up its day and its snow.
   */
  stelle: string;
}

/**
 * Must stay ascending and match the lists in the Schneelage, which have one value per height at
 * the same index.
 */
const SCHNEE_HOEHEN_M: readonly number[] = [200, 400, 600, 800, 1000, 1200];

/** Stufe 1 steht an erster Stelle. */
export const WEHENSTUFEN: readonly Wehenstufe[] = [
  { name: "Schneeverwehung", abCm: 40, kraftKn: [3, 5] },
  { name: "Große Schneeverwehung", abCm: 110, kraftKn: [14, 22] },
  { name: "Schneemauer", abCm: 250, kraftKn: [1000, 1000] },
];
/** Die Stufe, durch die kein Zug kommt */
export const SCHNEEMAUER = 3;

const STUNDE_MS = 3_600_000;
const SCHNEE_UNTER_C = 0.5;
/**
 * Depth lost per hour and degree above zero: 3 °C takes 0.24 cm an hour.
 */
const SCHMELZE_CM_JE_GRAD_H = 0.08;
const SCHMELZE_CM_JE_MM = 0.5;
/**
 * Lying snow settles by two percent a day, spread over the hours, even in frost.
 */
const SETZUNG_JE_H = 0.02 / 24;
/**
 * From this depth the cover counts as closed. It sets the snow line and is the condition for
 * drifts to grow.
 */
const GESCHLOSSEN_AB_CM = 5;
const TAUTAG_AB_C = 5;

// --- Schneehöhe ---

export function erzeugeSchneelage(): Schneelage {
  // The inner map creates a separate list per station; a shared one would let every station change
  // the others' snow.
  return Object.fromEntries(WETTERSTATIONEN.map((name) => [name, SCHNEE_HOEHEN_M.map(() => 0)]));
}

/**
 * Relative to 316 m, where the factor is 1. At 1316 m it is 1.8, and it stays between 0.8 and 2.
 */
const niederschlagInHoehe = (h: number) => Math.min(2, Math.max(0.8, 1 + ((h - 316) / 1000) * 0.8));
const boeenInHoehe = (h: number) => Math.max(0.8, 1 + ((h - 316) / 1000) * 0.4);

/**
 * Carries station weather to another height. Precipitation and gusts are divided by the factor at
 * the station's own height, since the values were not taken at 316 m; with equal heights
 * everything stays as it was.
 */
function rechneWetterInHoehe(wetter: Stationswetter, vonHoeheM: number, nachHoeheM: number): Stationswetter {
  return {
    temperaturC: wetter.temperaturC - (nachHoeheM - vonHoeheM) * TEMPERATURGEFAELLE_JE_M,
    niederschlagMmH: (wetter.niederschlagMmH * niederschlagInHoehe(nachHoeheM)) / niederschlagInHoehe(vonHoeheM),
    boeenKmh: (wetter.boeenKmh * boeenInHoehe(nachHoeheM)) / boeenInHoehe(vonHoeheM),
  };
}

/** Liest eine Liste je Höhenstufe an einer beliebigen Höhe. */
export function leseSchneeInHoehe(stufen: readonly number[], hoeheM: number): number {
  // No extrapolation beyond the table: lower places take the first value, and those above 1200 m
  // take the last.
  if (hoeheM <= SCHNEE_HOEHEN_M[0]) return stufen[0];
  for (let i = 1; i < SCHNEE_HOEHEN_M.length; i++) {
    const [unten, oben] = [SCHNEE_HOEHEN_M[i - 1], SCHNEE_HOEHEN_M[i]];
    if (hoeheM <= oben) return mische(stufen[i - 1], stufen[i], (hoeheM - unten) / (oben - unten));
  }
  return stufen[stufen.length - 1];
}

export function rechneSchneegrenzeM(schneelage: Schneelage, ort: Lage): number {
  const stufen = schneelage[findeWetterstation(ort)];
  // Finds the lowest level with closed cover. An unknown station is treated like one without snow.
  const i = stufen ? stufen.findIndex((cm) => cm >= GESCHLOSSEN_AB_CM) : -1;
  if (i < 0) return KEIN_SCHNEE_M;
  if (i === 0) return 0;
  // The level below is under 5 cm and this one at 5 or more, so the divisor is always positive.
  const anteil = (GESCHLOSSEN_AB_CM - stufen[i - 1]) / (stufen[i] - stufen[i - 1]);
  return Math.round(mische(SCHNEE_HOEHEN_M[i - 1], SCHNEE_HOEHEN_M[i], anteil));
}

/** Schneehöhe nach einer Stunde dieses Wetters. */
function schneeNachStunde(cm: number, temperaturC: number, mmH: number): number {
  const nass = mmH > NASS_AB_MM_H;
  let neu = cm;
  // One millimetre of precipitation becomes one centimetre of snow. An hour with snowfall has no
  // melting, even between 0 and 0.5 °C.
  if (nass && temperaturC < SCHNEE_UNTER_C) neu += mmH;
  else if (neu > 0) {
    if (temperaturC > 0) neu -= temperaturC * SCHMELZE_CM_JE_GRAD_H;
    // Rain takes snow away in addition to the warmth: 2 mm cost 1 cm.
    if (nass) neu -= mmH * SCHMELZE_CM_JE_MM;
  }
  // Settling applies after every hour, and the lower bound catches melting that exceeds what was
  // there.
  return Math.max(0, neu - neu * SETZUNG_JE_H);
}

/**
 * Runs through the day hour by hour and changes the list stufen in place, so the caller must pass
 * a copy. What it returns is the summary of the day that the drifts need.
 */
function rechneStationstag(stufen: number[], name: string, startMs: number, wetterFn: Wetterfrage): Schneetag {
  const { hoeheM } = holeWetterstation(name);
  // Degrees by which each level is colder than the station; negative for levels below it.
  const kaelter = SCHNEE_HOEHEN_M.map((hoehe) => (hoehe - hoeheM) * TEMPERATURGEFAELLE_JE_M);
  const nasser = SCHNEE_HOEHEN_M.map((hoehe) => niederschlagInHoehe(hoehe) / niederschlagInHoehe(hoeheM));
  // maxC starts far below any expected temperature, so the first hour replaces it.
  const tag: Schneetag = { neuCm: stufen.map(() => 0), maxC: stufen.map(() => -99), boeeKmh: 0 };
  for (let stunde = 0; stunde < STUNDEN_JE_TAG; stunde++) {
    const wetter = wetterFn(name, startMs + stunde * STUNDE_MS);
    tag.boeeKmh = Math.max(tag.boeeKmh, wetter.boeenKmh);
    for (let i = 0; i < stufen.length; i++) {
      const temperaturC = wetter.temperaturC - kaelter[i];
      const mmH = wetter.niederschlagMmH * nasser[i];
      tag.maxC[i] = Math.max(tag.maxC[i], temperaturC);
      // The same condition as in schneeNachStunde; if one changes, the other has to follow, or
      // fresh snow and depth drift apart.
      if (mmH > NASS_AB_MM_H && temperaturC < SCHNEE_UNTER_C) tag.neuCm[i] += mmH;
      stufen[i] = schneeNachStunde(stufen[i], temperaturC, mmH);
    }
  }
  return tag;
}

/** Die Schneelage einen Tag nach `bisher`, Station um Station. */
function* rechneSchneetag(bisher: Schneelage, startMs: number, wetterFn: Wetterfrage) {
  const schneelage: Schneelage = { ...bisher };
  const tage: Record<string, Schneetag> = {};
  for (const name of WETTERSTATIONEN) {
    // Copies the list before the day is applied to it. The previous state stays intact if the
    // calculation is broken off; a station without an entry starts at zero.
    schneelage[name] = bisher[name] ? [...bisher[name]] : SCHNEE_HOEHEN_M.map(() => 0);
    tage[name] = rechneStationstag(schneelage[name], name, startMs, wetterFn);
    // Hands control back after each station, so the work can be spread out.
    yield;
  }
  return { schneelage, tage };
}

// --- Wehen ---

export function rechneWehenStufe(cm: number): number {
  // Counts the thresholds reached: 39 cm gives 0, 40 gives 1, 110 gives 2, and 250 gives 3. This
  // relies on the steps being sorted by depth.
  let stufe = 0;
  while (stufe < WEHENSTUFEN.length && cm >= WEHENSTUFEN[stufe].abCm) stufe++;
  return stufe;
}

/**
 * Grows with the gusts from 0.6 in still air to 1.8 at 60 km/h and stays there; 20 km/h gives 1.
 */
const rechneWehenWindFaktor = (boeenKmh: number): number => Math.min(1.8, Math.max(0.6, 0.6 + boeenKmh / 50));

/** Nur hoch oben wächst eine Wehe zur Schneemauer. */
const rechneWehenHoechstCm = (hoeheM: number): number => (hoeheM >= 900 ? 400 : 240);

/**
 * Filled once a full search has finished and dropped when the data changes, since sites and
 * heights come from the network.
 */
let stellen: ReadonlyMap<string, Wehenstelle> | undefined;
beiDatenwechsel(() => {
  stellen = undefined;
});

const OHNE_LAGE: Lage = { breite: 47.5, laenge: 7.6 };

/**
 * Places the site between its two nodes according to the middle of the obstacle: 6000 to 6400 m on
 * a 10,000 m section gives 0.62. If one node has no position, the other's is used, and without
 * both the fixed fallback.
 */
function rechneOrt({ von, nach, laenge_m }: Abschnitt, { von_m, bis_m }: Hindernis): Lage {
  const a = knoten[von]?.lage;
  const b = knoten[nach]?.lage;
  if (!a || !b) return a ?? b ?? OHNE_LAGE;
  const anteil = begrenze((von_m + bis_m) / 2 / laenge_m);
  return { breite: mische(a.breite, b.breite, anteil), laenge: mische(a.laenge, b.laenge, anteil) };
}

const ABSCHNITTE_JE_SCHEIBE = 100;

/**
 * Searches the network in slices and returns at once if the result is already there. The cache is
 * written only at the end, so a search that was broken off leaves no partial list behind.
 */
export function* sammleWehenStellen(): Generator<void, ReadonlyMap<string, Wehenstelle>> {
  if (stellen) return stellen;
  const gefunden = new Map<string, Wehenstelle>();
  for (const [i, abschnitt] of abschnitte.entries()) {
    if (i % ABSCHNITTE_JE_SCHEIBE === 0) yield;
    if (!liegtAuf(i, "schneeverwehung")) continue;
    for (const hindernis of abschnitt.hindernisse ?? []) {
      if (hindernis.art !== "schneeverwehung") continue;
      // Sites are told apart by section and starting position; a second drift starting at the same
      // point would replace the first.
      const id = `${abschnitt.von}-${abschnitt.nach}@${hindernis.von_m}`;
      const ort = rechneOrt(abschnitt, hindernis);
      gefunden.set(id, {
        id,
        vonM: hindernis.von_m,
        bisM: hindernis.bis_m,
        lage: hindernis.lage ?? 0.7,
        kraft: hindernis.kraft ?? 0.5,
        hoeheM: hindernis.hoehe_m ?? 400,
        ort,
        stelle: findeWetterstation(ort),
      });
    }
  }
  stellen = gefunden;
  return gefunden;
}

/**
 * For callers that need the sites immediately: without a cached result it runs the whole search in
 * one go.
 */
export function holeWehenStellen(): ReadonlyMap<string, Wehenstelle> {
  return stellen ?? rechneDurch(sammleWehenStellen());
}

/** An einem Tautag fällt eine Wehe um eine Stufe; die kleinste verschwindet. */
function taueWehe(wehen: Spielzustand["wehen"], id: string): void {
  const wehe = wehen[id];
  if (!wehe) return;
  const stufe = rechneWehenStufe(wehe.cm);
  // From 260 cm, step 3, the index stufe - 2 points to step 2, leaving 110 cm. The other fields of
  // the drift, such as rest, are kept.
  if (stufe <= 1) delete wehen[id];
  else wehen[id] = { ...wehe, cm: WEHENSTUFEN[stufe - 2].abCm };
}

/**
 * Schnee und Wehen nach der Nacht, die mit dem Tagesanfang `tagMs` endet. Der Zustand ändert sich erst zuletzt und auf
 * einmal: Wer das Spiel vorher verlässt, holt die ganze Nacht noch einmal nach.
 */
export function* rechneSchneenacht(
  zustand: Schneezustand,
  tagMs: number,
  wetterFn: Wetterfrage,
  ausgenommen: ReadonlySet<string> = new Set(),
): Generator<void, void> {
  const bisher = zustand.schneelage ?? erzeugeSchneelage();
  // Calculates the day that ends at tagMs. This is where the generator pauses; the state has not
  // been touched yet.
  const { schneelage, tage } = yield* rechneSchneetag(bisher, beginnDesTagsVor(tagMs), wetterFn);
  // From here on there is no further yield, so all changes to the state happen together.
  zustand.schneelage = schneelage;
  const wehenstellen = holeWehenStellen();
  const { wehen } = zustand;
  // Removes drifts whose site no longer exists in the network. Object.keys returns a list of its
  // own, so deleting doesn't disturb the loop.
  for (const id of Object.keys(wehen)) if (!wehenstellen.has(id)) delete wehen[id];

  for (const [id, stelle] of wehenstellen) {
    const tag = tage[stelle.stelle];
    // Excluded sites keep their drift exactly as it is, with neither thaw nor growth.
    if (ausgenommen.has(id) || !tag) continue;
    // The warmest hour at the height of the site decides. A thaw day ends here, so a drift doesn't
    // grow on the same day even if it also snowed.
    if (leseSchneeInHoehe(tag.maxC, stelle.hoeheM) >= TAUTAG_AB_C) {
      taueWehe(wehen, id);
      continue;
    }
    const neuCm = leseSchneeInHoehe(tag.neuCm, stelle.hoeheM);
    // Growth needs fresh snow and closed cover at the end of the day. Otherwise the drift stays
    // unchanged, including its rest.
    if (neuCm <= 0 || leseSchneeInHoehe(schneelage[stelle.stelle], stelle.hoeheM) < GESCHLOSSEN_AB_CM) continue;
    // Only the gusts are needed, so temperature and precipitation go in as 0.
    const { boeenKmh } = rechneWetterInHoehe(
      { temperaturC: 0, niederschlagMmH: 0, boeenKmh: tag.boeeKmh },
      holeWetterstation(stelle.stelle).hoeheM,
      stelle.hoeheM,
    );
    const bisher = wehen[id]?.cm ?? 0;
    // With 60 cm before, exposure 0.7, 20 cm of fresh snow and factor 1.8, 25.2 cm are added,
    // making 85.2 cm.
    const verweht = bisher + stelle.lage * neuCm * rechneWehenWindFaktor(boeenKmh);
    // The cap limits growth but doesn't shrink a drift that is already deeper. Writing a new
    // object drops rest, so a cleared gap is closed again.
    wehen[id] = { cm: Math.max(bisher, Math.min(rechneWehenHoechstCm(stelle.hoeheM), verweht)) };
  }
  zustand.wehenNachtMs = tagMs;
  // Goes up with every completed night, even if no drift has changed.
  zustand.wehenStand = (zustand.wehenStand ?? 0) + 1;
}

/**
 * Runs the same night without pauses; the arguments are those of rechneSchneenacht.
 */
export function aktualisiereSchneewehen(...nacht: Parameters<typeof rechneSchneenacht>): void {
  rechneDurch(rechneSchneenacht(...nacht));
}

/**
 * Steps back by a fixed number of hours, so every day is taken to be equally long.
 */
export const beginnDesTagsVor = (tagMs: number) => tagMs - STUNDEN_JE_TAG * STUNDE_MS;
