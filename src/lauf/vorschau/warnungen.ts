// Gefahren und Tempogrenzen voraus: was die Mannschaft noch nicht sieht und wo der Lokführer langsamer muss.

import { OHNE_ZAHNSTANGE_KMH } from "../../zug/lok/ausruestung.ts";
import type { Strecke, Streckensegment } from "../../zug/strecke/strecke.ts";
import { type Sichtangabe, sieht } from "../../zug/strecke/streckenkunde.ts";
import { ersteKanteNach, holeStreckenlisten } from "../strecke/streckenlisten.ts";
import {
  beschreibeOrtZwischen,
  listeStreckenBahnhoefe,
  type Ortsangabe,
  rechneBogenRatKmh,
  type Streckenbahnhof,
  tempoListeText,
} from "../strecke/streckenorte.ts";
import { GEFAELLE_MIN_PROMILLE } from "../strecke/streckenpruefung.ts";
import { stueckeOhneZahnstange } from "./ohneZahnstange.ts";
import type { Namenskunde } from "./streckenwarnungen.ts";
import {
  erstelleVorschauEintrag,
  istVorschauRelevant,
  setzeVorschauAchslast,
  type VorschauLok,
  type Vorschauzeile,
} from "./vorschaueintrag.ts";

/**
 * A stretch of the route in metres. In the results of sammleTempolimits, bisM can lie beyond the
 * end of the segment, because it includes the length that still has to clear it.
 */
interface Tempolimit {
  vonM: number;
  bisM: number;
  /** 0 vor einer Schneemauer */
  limitKmh: number;
  /**
   * Set to true for segments with a wehe_id and left out otherwise, so it is undefined rather than
   * false.
   */
  wehe?: boolean;
}

/**
 * The gradient is stored as a positive figure for downhill. Where several segments were merged, it
 * is the steepest of them, not an average.
 */
interface Gefaellestrecke {
  vonM: number;
  bisM: number;
  promille: number;
}

/**
 * What the train contributes to the choice of warnings: limits at or above hoechstKmh don't slow
 * it and are dropped.
 */
interface Vorwarnzug {
  hoechstKmh: number;
  kurvenFaktor: number;
  zahnradKmh?: number;
}

/**
 * Two steep segments with a gap of less than this count as one gradient.
 */
const GEFAELLE_LUECKE_M = 50;
/**
 * A rack that starts up to this far behind the end of the station is still announced with the
 * stretch before it.
 */
const ZAHNSTANGE_HINTER_BAHNHOF_M = 300;
/** Vorwarnungen haben keine Entfernung und stehen hinter allem, was eine hat. */
const HINTEN_M = 1e9;

/**
 * Keyed by the identity of the segment array: a new array is computed afresh, while changing an
 * array in place would keep returning the old list.
 */
const gefaelleJeSegmente = new WeakMap<readonly Streckensegment[], readonly Gefaellestrecke[]>();

/**
 * Goes through the gradients in order of their start and merges neighbours into the last entry.
 * The result is shared through the cache, so callers must not change it.
 */
export function findeGefaelleStrecken(strecke: Pick<Strecke, "segmente">): readonly Gefaellestrecke[] {
  const bekannt = gefaelleJeSegmente.get(strecke.segmente);
  if (bekannt) return bekannt;
  const liste: Gefaellestrecke[] = [];
  for (const { start, end, params } of holeStreckenlisten(strecke).steigungenNachAnfang) {
    // Slope is negative downhill, so the sign is turned: -0.03 becomes 30 per mille. Level and
    // rising track gives zero or less.
    const promille = -(params.slope ?? 0) * 1000;
    if (promille <= GEFAELLE_MIN_PROMILLE) continue;
    const letzte = liste.at(-1);
    // Steep parts at 0–400 m and 430–900 m are 30 m apart and become one stretch of 0–900 m.
    // Overlaps give a negative gap and merge too; Math.max keeps a short segment inside a longer
    // one from pulling the end back.
    if (letzte && start - letzte.bisM < GEFAELLE_LUECKE_M) {
      letzte.bisM = Math.max(letzte.bisM, end);
      letzte.promille = Math.max(letzte.promille, promille);
    } else liste.push({ vonM: start, bisM: end, promille });
  }
  gefaelleJeSegmente.set(strecke.segmente, liste);
  return liste;
}

/** Was auf einem Stück zwischen zwei Bahnhöfen wartet. */
interface Gefahren {
  /**
   * Limits in km/h, one entry per slow section, so the length of the list is also the number shown
   * in the text.
   */
  limits: number[];
  kurvenKmh: number[];
  /**
   * "hier" means the rack starts before the station, "dahinter" that it starts at or shortly after
   * it. Undefined means there is nothing to announce.
   */
  zahnstange?: "hier" | "dahinter";
  gefaellePromille: number;
}

/**
 * Collects what begins between vonM and the station bis and passes the test zaehlt. Each hazard is
 * judged by its starting point, so one that reaches into the stretch from before is not collected.
 */
function sammleGefahren(
  strecke: Strecke,
  vonM: number,
  bis: Streckenbahnhof,
  zaehlt: (m: number) => boolean,
  zug?: Vorwarnzug | null,
): Gefahren {
  // Without a train, the top speed is infinite and every limit or curve speed counts as slower,
  // but racks are left out because there is no zahnradKmh to compare.
  const { hoechstKmh = Number.POSITIVE_INFINITY, kurvenFaktor = 1, zahnradKmh } = zug ?? {};
  const gefahren: Gefahren = { limits: [], kurvenKmh: [], gefaellePromille: 0 };
  const zahnradBremst = zahnradKmh !== undefined && zahnradKmh < hoechstKmh;
  const { alleSegmente } = strecke;
  const endeM = bis.endeM + ZAHNSTANGE_HINTER_BAHNHOF_M;
  for (let i = ersteKanteNach(alleSegmente, "start", vonM); i < alleSegmente.length; i++) {
    const { type, start, params } = alleSegmente[i];
    // The early exit relies on the segments being sorted by start. The end is the station plus the
    // 300 m allowed for racks.
    if (start > endeM) break;
    const drin = start < bis.startM;
    if (type === "zahnstange") {
      // Once "hier" is found it stays, so a second rack behind the station can't overwrite the
      // nearer one.
      if (zahnradBremst && gefahren.zahnstange !== "hier" && zaehlt(start)) {
        gefahren.zahnstange = drin ? "hier" : "dahinter";
      }
    } else if (!drin) {
      // nur Zahnstangen zählen noch hinter dem Bahnhof
    } else if (type === "obstacle") {
      const { speed_limit_kmh: limit, gesperrt, wehe_id, schnee_ab_m } = params;
      // Obstacles without a speed limit, closed ones, and those with a drift or snow marking are
      // not reported as slow sections.
      if (limit === undefined || gesperrt || wehe_id !== undefined || schnee_ab_m !== undefined) continue;
      if (limit < hoechstKmh && zaehlt(start)) gefahren.limits.push(limit);
    } else if (type === "curve" && params.radius) {
      const kmh = rechneBogenRatKmh(params.radius, kurvenFaktor);
      if (kmh > 0 && kmh < hoechstKmh && zaehlt(start)) gefahren.kurvenKmh.push(kmh);
    }
  }
  for (const gefaelle of findeGefaelleStrecken(strecke)) {
    // Strict comparison at both ends: a gradient starting exactly at vonM or at the station
    // doesn't belong to this stretch.
    if (gefaelle.vonM <= vonM || gefaelle.vonM >= bis.startM || !zaehlt(gefaelle.vonM)) continue;
    gefahren.gefaellePromille = Math.max(gefahren.gefaellePromille, gefaelle.promille);
  }
  return gefahren;
}

/**
 * Turns the findings into at most four lines, one per kind of hazard, however many places there
 * are. An empty collection gives an empty list.
 */
function beschreibeGefahren(
  { limits, kurvenKmh, zahnstange, gefaellePromille }: Gefahren,
  von: Ortsangabe | null,
  bis: Ortsangabe,
  distanzM: number,
  zahnradKmh?: number,
): Vorschauzeile[] {
  const ort = beschreibeOrtZwischen(von, bis);
  const zeilen: Vorschauzeile[] = [];
  // distanzM is used for ordering here, and ohneDistanz marks that it is no real distance to show.
  const warne = (art: Vorschauzeile["art"], text: string, detail: string) =>
    zeilen.push({ art, text, detail, distanzM, imSegment: false, ohneDistanz: true, vorwarnung: true });
  if (limits.length > 0) {
    const text = limits.length === 1 ? "Langsamfahrstelle" : `${limits.length} Langsamfahrstellen`;
    warne("hindernis", text, `${ort} · höchstens ${tempoListeText(limits)}`);
  }
  if (kurvenKmh.length > 0) {
    const text = kurvenKmh.length === 1 ? "Enge Kurve" : "Enge Kurven";
    // Several curves share one line, so the slowest speed is named: 60, 45 and 50 give 45 km/h.
    warne("kurve", text, `${ort} · höchstens ${Math.min(...kurvenKmh)} km/h`);
  }
  if (zahnstange) {
    const stelle = zahnstange === "hier" ? ort : `ab ${bis.name || "dem Bahnhof"}`;
    // zahnradKmh is defined here because sammleGefahren sets zahnstange only for a train that has
    // this value; both must therefore get the same train.
    warne("hindernis", "Zahnstange", `${stelle} · höchstens ${zahnradKmh} km/h`);
  }
  if (gefaellePromille > 0) {
    warne("gefaelle", "Starkes Gefälle", `${ort} · bis ${Math.round(gefaellePromille)} Promille`);
  }
  return zeilen;
}

/** Vorwarnungen für unbekanntes Gleis bis zum nächsten Bahnhof und, wenn der in Sicht ist, bis zum übernächsten. */
export function sammleWarnungenVoraus(
  strecke: Strecke,
  positionM: number,
  halbeLaengeM: number,
  sicht: Sichtangabe,
  nameFuerSpieler: Namenskunde = (name) => name,
  zug?: Vorwarnzug | null,
): Vorschauzeile[] {
  const frontM = positionM + halbeLaengeM;
  const bahnhoefe = listeStreckenBahnhoefe(strecke);
  // A station whose start the front has reached no longer counts as the next one. If none lies
  // ahead, there are no warnings.
  const index = bahnhoefe.findIndex(({ startM }) => startM > frontM);
  if (index < 0) return [];
  const inSicht = (m: number) => sieht(sicht, m - frontM, m, false);
  // Places that are already known or in sight are left out, so the advance warnings cover just the
  // rest.
  const zaehlt = (m: number) => !sicht.bekannt(m) && !inSicht(m);
  const nenne = (i: number, zahl: string): Ortsangabe => ({ name: nameFuerSpieler(bahnhoefe[i].name), zahl });
  const naechster = nenne(index, "nächsten");
  const zeilen = beschreibeGefahren(
    sammleGefahren(strecke, frontM, bahnhoefe[index], zaehlt, zug),
    index > 0 ? nenne(index - 1, "letzten") : null,
    naechster,
    HINTEN_M,
    zug?.zahnradKmh,
  );
  // The second stretch is added only when there is a station after the next and the start of the
  // next one is in sight.
  if (index + 1 >= bahnhoefe.length || !inSicht(bahnhoefe[index].startM)) return zeilen;
  // The second search starts at the end of the station, and its distance is one higher, so its
  // lines sort behind those of the first stretch.
  zeilen.push(
    ...beschreibeGefahren(
      sammleGefahren(strecke, bahnhoefe[index].endeM, bahnhoefe[index + 1], zaehlt, zug),
      naechster,
      nenne(index + 1, "übernächsten"),
      HINTEN_M + 1,
      zug?.zahnradKmh,
    ),
  );
  return zeilen;
}

/** Die Stücke zwischen zwei Stellen, auf denen der Zug langsamer muss, bis er sie ganz verlassen hat. */
export function sammleTempolimits(
  { segmente }: Pick<Strecke, "segmente">,
  vonM: number,
  bisM: number,
  schwerpunktHoeheM: number,
  zugLaengeM: number,
  lokLaengeM: number,
  lok: VorschauLok,
): Tempolimit[] {
  // Must come before the loop: the calls that judge a segment and build its entry don't receive
  // the locomotive themselves.
  setzeVorschauAchslast(lok);
  const limits: Tempolimit[] = [];
  for (const segment of segmente) {
    const { type, start, end, params } = segment;
    // Relies on the segments being sorted by start; otherwise later ones within the range would be
    // lost.
    if (start >= bisM) break;
    const fuerZug = type === "curve" || type === "obstacle";
    if (!fuerZug && type !== "zahnstange" && type !== "klasse") continue;
    // Curves and obstacles bind the whole train, racks and "klasse" segments the locomotive alone.
    // A curve at 1000–1200 m holds a 150 m train until 1350 m, while a rack there holds a 20 m
    // locomotive until 1220 m.
    const freiM = end + (fuerZug ? zugLaengeM : lokLaengeM);
    // Compared with the extended end, so a segment the front has passed still counts while the
    // train is on it.
    if (freiM <= vonM || !istVorschauRelevant(segment)) continue;
    const limitKmh = erstelleVorschauEintrag(segment, schwerpunktHoeheM)?.limitKmh;
    // Tests for undefined and not for a falsy value, because a limit of 0 must be kept.
    if (limitKmh === undefined) continue;
    const limit: Tempolimit = { vonM: start, bisM: freiM, limitKmh };
    if (params.wehe_id !== undefined) limit.wehe = true;
    limits.push(limit);
  }
  if (lok.nurZahnstange) {
    for (const stueck of stueckeOhneZahnstange({ segmente }, zugLaengeM)) {
      // These stretches are cut to the requested range, unlike the limits above, which keep their
      // full extent. Nothing is added if no length remains.
      const limit = { vonM: Math.max(vonM, stueck.vonM), bisM: Math.min(bisM, stueck.bisM) };
      if (limit.bisM > limit.vonM) limits.push({ ...limit, limitKmh: OHNE_ZAHNSTANGE_KMH });
    }
  }
  // The limits without a rack are appended at the end, so the list is not sorted by vonM overall
  // and entries may overlap.
  return limits;
}
