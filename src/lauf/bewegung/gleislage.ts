// Was unter dem Zug liegt: Neigung, Bögen, Zahnstange, Fahrdraht, Hindernisse und die Grenzen, die daraus folgen.

import { beiDatenwechsel } from "../../zug/daten/spieldaten.ts";
import {
  aufkletternKmh,
  OHNE_ZAHNSTANGE_KMH,
  PFLUG_TEMPO,
  PFLUG_WIDERSTAND,
  pflugRaeumt,
  zahnradKmh,
} from "../../zug/lok/ausruestung.ts";
import type { Lokmodell } from "../../zug/lok/lokModelle.ts";
import { KLASSE_NACH_STUFE, klasseVon, STRECKENKLASSEN } from "../../zug/netz/linienklassen.ts";
import { abschnitte } from "../../zug/netz/netz.ts";
import type { Segmentangaben, Strecke, Streckensegment } from "../../zug/strecke/strecke.ts";
import { abteilPlaetze, wagenKurvenTeil } from "../../zug/wagen/personenwagen.ts";
import { kurvenFaktor } from "../../zug/wagen/wagenmasse.ts";
import { rechneZuglaenge } from "../../zug/wagen/zuglaenge.ts";
import { rechneBremserwagenKg, zaehleReisende } from "../bremse/bremswirkung.ts";
import { type Kontext, rechneAnhaengelastKg } from "../kontext.ts";
import { type Laufzustand, OHNE_GRENZE } from "../laufzustand.ts";
import { rechneSchadenGrenzKmh } from "../schaden/lokschaden.ts";
import { rechnePrellbockSchaden, verschleisseLok } from "../schaden/lokzustand.ts";
import { rechneAchslastTempoKmh, rechneAchslastUeberschuss } from "../strecke/achslast.ts";
import { SCHNEEMAUER } from "../wetter/schnee.ts";
import { rechneRaeumpunktM } from "../wetter/wehenAmZug.ts";
import { rechneBogenGrenzKmh, rechneLadungsSchwerpunktM, rechneSchwerpunktFaktor } from "./entgleisung.ts";
import { holeSegmenteUm } from "./segmentfenster.ts";
import { holeZugaufbau } from "./zugaufbau.ts";

/**
 * Stands in for an engine that gives no fixed wheelbase of its own.
 */
const RADSTAND_STANDARD_M = 2.5;
/**
 * A line segment without a class counts as this one, so missing data does not slow an engine that
 * this class can carry.
 */
const HOECHSTE_KLASSE = 2;
/** So weit muss der Zug zurück, damit dieselbe Wand wieder zählt. */
const WAND_VERLASSEN_M = 3;
/**
 * Contact at or below this speed causes no wear, but the wall is still remembered as touched.
 */
const WAND_BERUEHRT_KMH = 0.3;

/**
 * Resistance in per mille of weight: a radius of 300 m gives 650 / 245, about 2.65. From 100 m
 * down the divisor stays at 45, which caps the result at about 14.4 and keeps it from reaching
 * zero or turning negative. The negated comparison also sends NaN to 0.
 */
export function rechneBogenWiderstandPromille(radius: number): number {
  if (!(radius > 0) || radius > 1e6) return 0;
  return 650 / Math.max(45, radius - 55);
}

export function rechneLokKurvenFaktor(lok: Pick<Lokmodell, "fester_achsstand_m">): number {
  return kurvenFaktor(lok.fester_achsstand_m ?? RADSTAND_STANDARD_M);
}

/** Längen und Summen einer Messung; „lok“ und „wagen“ sind Meter mal Wert unter dem jeweiligen Zugteil. */
interface Messung {
  /**
   * Positions along the track in metres, ordered schlussM <= lokHintenM <= lokVornM <= spitzeM.
   * Wagons may stand on both sides of the engine.
   */
  spitzeM: number;
  schlussM: number;
  lokVornM: number;
  lokHintenM: number;
  lokLaengeM: number;
  wagenLaengeM: number;
  raeumpunktM: number;
  /**
   * limitKmh is the lowest speed of all, hartKmh the lowest from walls, closures and missing rack,
   * and gefahrKmh the strictest danger, kept with its kind and place.
   */
  limitKmh: number;
  hartKmh: number;
  gefahrKmh: number;
  gefahrArt: string;
  gefahrStelle: string | undefined;
  /**
   * These sums only become averages in mische, which divides them by the length of their part of
   * the train.
   */
  neigungLok: number;
  neigungWagen: number;
  bogenLok: number;
  bogenWagen: number;
  hindernisLok: number;
  hindernisWagen: number;
  radiusM: number;
  radiusLokM: number;
  radiusWagenM: number;
  schneeN: number;
  zahnstange: boolean;
  fahrdraht: boolean;
}

/** Läuft in jedem Fahrschritt, darum immer derselbe Satz. */
const m: Messung = {
  spitzeM: 0,
  schlussM: 0,
  lokVornM: 0,
  lokHintenM: 0,
  lokLaengeM: 0,
  wagenLaengeM: 0,
  raeumpunktM: 0,
  limitKmh: 0,
  hartKmh: 0,
  gefahrKmh: 0,
  gefahrArt: "",
  gefahrStelle: undefined,
  neigungLok: 0,
  neigungWagen: 0,
  bogenLok: 0,
  bogenWagen: 0,
  hindernisLok: 0,
  hindernisWagen: 0,
  radiusM: 0,
  radiusLokM: 0,
  radiusWagenM: 0,
  schneeN: 0,
  zahnstange: false,
  fahrdraht: false,
};

/**
 * Must run before any segment is measured, since m is shared by all calls and still holds the
 * previous train's values. Sums start at 0 and limits at values that any real limit undercuts.
 */
function beginneMessung({ zustand, eigenschaften }: Kontext): void {
  const zugM = rechneZuglaenge(zustand);
  m.spitzeM = zustand.streckePositionM + zugM / 2;
  m.schlussM = m.spitzeM - zugM;
  // Wagons pushed ahead move the engine back from the tip. Clamping to the train's end keeps the
  // engine inside the train.
  m.lokVornM = Math.max(m.schlussM, m.spitzeM - holeZugaufbau(zustand).vorlaengeM);
  m.lokHintenM = Math.max(m.schlussM, m.lokVornM - eigenschaften.laenge_mit_tender_m);
  // The tiny minimum protects the division in mische. The wagon length below uses the unclamped
  // difference, so it is not distorted.
  m.lokLaengeM = Math.max(1e-6, m.lokVornM - m.lokHintenM);
  m.wagenLaengeM = zugM - (m.lokVornM - m.lokHintenM);
  // Reste der Rundung sind kein Wagen.
  if (m.wagenLaengeM < 1e-6) m.wagenLaengeM = 0;
  m.raeumpunktM = rechneRaeumpunktM(zustand);
  m.limitKmh = rechneSchadenGrenzKmh(eigenschaften);
  m.hartKmh = m.gefahrKmh = Number.POSITIVE_INFINITY;
  m.gefahrArt = "";
  m.gefahrStelle = undefined;
  m.neigungLok = m.neigungWagen = m.bogenLok = m.bogenWagen = m.hindernisLok = m.hindernisWagen = 0;
  m.radiusM = m.radiusLokM = m.radiusWagenM = OHNE_GRENZE;
  m.schneeN = 0;
  m.zahnstange = m.fahrdraht = false;
}

/**
 * Shared metres of the segment and the stretch, 0 if they are apart: a segment [990, 1100] over an
 * engine on [986, 1000] gives 10.
 */
const ueberdeckung = (s: Streckensegment, vonM: number, bisM: number): number =>
  Math.max(0, Math.min(s.end, bisM) - Math.max(s.start, vonM));

/**
 * Merely touching an end of the engine does not count.
 */
const unterLok = (s: Streckensegment): boolean => s.end > m.lokHintenM && s.start < m.lokVornM;

/** Von gleich strengen Gefahren bleibt die erste an der Strecke. */
function merkeGefahr(limitKmh: number, art: string, stelleId?: string): void {
  // Segments arrive ordered by their start, so refusing equal values keeps the earliest. An
  // infinite limit is refused too and never becomes a danger.
  if (limitKmh >= m.gefahrKmh) return;
  m.gefahrKmh = limitKmh;
  m.gefahrArt = art;
  m.gefahrStelle = stelleId;
}

function messeBogen(s: Streckensegment, lokM: number, wagenM: number): void {
  const { radius } = s.params;
  if (!radius) return;
  m.radiusM = Math.min(m.radiusM, radius);
  if (s.end > m.lokHintenM) m.radiusLokM = Math.min(m.radiusLokM, radius);
  if (m.wagenLaengeM > 0 && (s.start < m.lokHintenM || s.end > m.lokVornM)) {
    m.radiusWagenM = Math.min(m.radiusWagenM, radius);
  }
  const promille = rechneBogenWiderstandPromille(radius);
  // Per mille times metres, so a curve under half the engine contributes half its resistance once
  // divided by the engine's length.
  m.bogenLok += promille * lokM;
  m.bogenWagen += promille * wagenM;
}

function messeZahnstange(s: Streckensegment, lokM: number, lok: Lokmodell): void {
  // Noted for every engine, because rechneGleislage needs it later for those that can run only on
  // a rack. The speeds below apply only to engines with a cogwheel.
  if (lokM > 0) m.zahnstange = true;
  if (!lok.zahnrad || !unterLok(s)) return;
  m.limitKmh = Math.min(m.limitKmh, zahnradKmh(lok));
  merkeGefahr(aufkletternKmh(lok), "zahnstange");
}

function messeKlasse(s: Streckensegment, lok: Lokmodell): void {
  if (!unterLok(s)) return;
  const kmh = rechneAchslastTempoKmh(lok, s.params.klasse_stufe ?? HOECHSTE_KLASSE);
  // No finite speed means the line carries the engine, so neither limit nor danger is set.
  if (!Number.isFinite(kmh)) return;
  m.limitKmh = Math.min(m.limitKmh, kmh);
  merkeGefahr(kmh, "achslast");
}

/** Wer gegen eine Schneewand fährt, stößt sich nur beim ersten Mal. */
function stosseAnWand({ zustand, lauf }: Kontext, s: Streckensegment, limitKmh: number): void {
  const id = s.params.wehe_id;
  // Without an id a wall cannot be remembered, so it causes no wear. The same id is skipped until
  // rechneGleislage clears it after the train has backed away.
  if (id === undefined || id === lauf.mauerAnstoss?.id) return;
  const kmh = Math.abs(zustand.zugGeschwindigkeitMs) * 3.6;
  if (kmh > WAND_BERUEHRT_KMH && kmh <= limitKmh) {
    verschleisseLok(zustand, zustand.aktuellerZugtypName, rechnePrellbockSchaden(kmh));
  }
  // Stored even when the impact caused no wear, so speeding up while still against the wall does
  // not count as a new impact. Only the latest wall is remembered.
  lauf.mauerAnstoss = { id, beiM: s.start };
}

function messeHindernis(kontext: Kontext, s: Streckensegment, lokM: number, wagenM: number): void {
  const p: Segmentangaben = s.params;
  // A clearing plough changes both sides: in the tests it turns 20 km/h into 40 and 4 kN into 2.
  const pflug = pflugRaeumt(kontext.eigenschaften, p);
  const hemmt = pflug ? PFLUG_WIDERSTAND : 1;
  const wand = p.wehe_stufe === SCHNEEMAUER;
  let limitKmh = Number.POSITIVE_INFINITY;
  if (p.speed_limit_kmh !== undefined) {
    limitKmh = p.speed_limit_kmh * (pflug ? PFLUG_TEMPO : 1);
    m.limitKmh = Math.min(m.limitKmh, limitKmh);
    // Walls and closures set the hard limit; everything else is reported as a danger. Both have
    // already lowered the general limit above.
    if (wand || p.gesperrt) m.hartKmh = Math.min(m.hartKmh, limitKmh);
    else merkeGefahr(limitKmh, p.art ?? "", p.stelle_id);
  }
  if (p.widerstand_promille) {
    m.hindernisLok += p.widerstand_promille * hemmt * lokM;
    m.hindernisWagen += p.widerstand_promille * hemmt * wagenM;
  }
  if (!p.kraft_kn) return;
  // Eine Wand trifft die Zugspitze, lockeren Schnee schiebt das erste Rad.
  const stelleM = wand ? m.spitzeM : m.raeumpunktM;
  // Force acts at a single point, not by overlap. The 5 cm of tolerance lets a train standing just
  // short of the start still feel it.
  if (stelleM < s.start - 0.05 || stelleM > s.end) return;
  m.schneeN += p.kraft_kn * 1000 * hemmt;
  if (wand) stosseAnWand(kontext, s, limitKmh);
}

function messeSegment(kontext: Kontext, s: Streckensegment): void {
  const lokM = ueberdeckung(s, m.lokHintenM, m.lokVornM);
  // Wagons behind and ahead of the engine are added together, as both share one sum and one
  // length.
  const wagenM =
    m.wagenLaengeM > 0 ? ueberdeckung(s, m.schlussM, m.lokHintenM) + ueberdeckung(s, m.lokVornM, m.spitzeM) : 0;
  switch (s.type) {
    case "grade":
      m.neigungLok += (s.params.slope ?? 0) * lokM;
      m.neigungWagen += (s.params.slope ?? 0) * wagenM;
      break;
    case "curve":
      messeBogen(s, lokM, wagenM);
      break;
    case "fahrleitung":
      if (lokM > 0) m.fahrdraht = true;
      break;
    case "zahnstange":
      messeZahnstange(s, lokM, kontext.eigenschaften);
      break;
    case "klasse":
      messeKlasse(s, kontext.eigenschaften);
      break;
    case "obstacle":
      messeHindernis(kontext, s, lokM, wagenM);
      break;
  }
}

/** Mittel über den Zug nach Gewicht: schwere Wagen zählen mehr als ihre Länge. */
function mische(lok: number, wagen: number, lokKg: number, wagenKg: number): number {
  // Each sum becomes a mean over its length and is then weighted by mass: 50 t of engine on 10 per
  // mille and 150 t of wagons on the level give 2.5 per mille.
  const wagenTeil = m.wagenLaengeM > 0 ? (wagenKg * wagen) / m.wagenLaengeM : 0;
  return ((lokKg * lok) / m.lokLaengeM + wagenTeil) / Math.max(1, lokKg + wagenKg);
}

function merkeGefahrImLauf(lauf: Laufzustand): void {
  if (m.gefahrKmh === Number.POSITIVE_INFINITY) {
    lauf.gefahrStelle = null;
    return;
  }
  const alt = lauf.gefahrStelle;
  // An unchanged danger keeps its existing object, which avoids a new one in every step.
  if (alt?.limitKmh === m.gefahrKmh && alt.art === m.gefahrArt && alt.stelleId === m.gefahrStelle) return;
  lauf.gefahrStelle = { limitKmh: m.gefahrKmh, art: m.gefahrArt };
  // The key is left out when there is no place, so the object holds only limit and kind.
  if (m.gefahrStelle !== undefined) lauf.gefahrStelle.stelleId = m.gefahrStelle;
}

/** Liest das Gleis unter dem Zug und schreibt alles, was daraus folgt, in den Lauf. */
export function rechneGleislage(kontext: Kontext): void {
  const { zustand, lauf, strecke, eigenschaften: lok } = kontext;
  beginneMessung(kontext);
  // Has to come after the new tip is known and before the segments are measured, so that a wall
  // reached again can count in the same call.
  if (lauf.mauerAnstoss && m.spitzeM < lauf.mauerAnstoss.beiM - WAND_VERLASSEN_M) lauf.mauerAnstoss = undefined;
  for (const segment of holeSegmenteUm(strecke, m.schlussM, m.spitzeM)) {
    // The window also holds segments from nearby. Stopping here relies on their order by start;
    // the next line drops those that end behind the train.
    if (segment.start > m.spitzeM) break;
    if (segment.end > m.schlussM) messeSegment(kontext, segment);
  }

  const lokKg =
    lok.gewicht_lok_kg +
    lok.gewicht_anhaenger_fix_kg +
    zustand.zugWasserKg +
    zustand.zugKohleKg +
    (zustand.zugSandKg ?? 0);
  // Without wagon length there is nothing to spread a load over, so it is left out of the
  // weighting as well.
  const wagenKg = m.wagenLaengeM > 0 ? rechneAnhaengelastKg(zustand) : 0;
  // Im Bogen zwängt sich die Lok mit ihrem Achsstand, Tender und Vorräte laufen leicht mit.
  const lokFaktor =
    (lok.gewicht_lok_kg * rechneLokKurvenFaktor(lok) + (lokKg - lok.gewicht_lok_kg)) / Math.max(1, lokKg);
  const wagenFaktor = wagenKurvenTeil(
    zustand.personenwagen,
    wagenKg,
    zaehleReisende(zustand),
    abteilPlaetze(lok.abteil),
    rechneBremserwagenKg(zustand),
  );

  lauf.zusatzWiderstandPromille = mische(m.hindernisLok, m.hindernisWagen, lokKg, wagenKg);
  lauf.kurvenWiderstandPromille = mische(m.bogenLok * lokFaktor, m.bogenWagen * wagenFaktor, lokKg, wagenKg);
  // The weighted mean is a slope ratio, so 0.01 becomes an angle of about 0.573 degrees.
  lauf.neigungswinkelGrad = (Math.atan(mische(m.neigungLok, m.neigungWagen, lokKg, wagenKg)) * 180) / Math.PI;
  lauf.schneeKraftN = m.schneeN;
  lauf.zahnstangeUnterLok = m.zahnstange;
  lauf.fahrdrahtUeberLok = m.fahrdraht || lok.elektro?.ueberall === true;
  // Can only be decided after the loop, when all segments under the engine have been seen, and
  // must precede the writing of both limits below.
  if (lok.nurZahnstange && !m.zahnstange) {
    m.limitKmh = Math.min(m.limitKmh, OHNE_ZAHNSTANGE_KMH);
    m.hartKmh = Math.min(m.hartKmh, OHNE_ZAHNSTANGE_KMH);
  }
  lauf.kurvenRadiusM = m.radiusM > 0 ? m.radiusM : OHNE_GRENZE;
  lauf.kurvenRadiusLokM = m.radiusLokM > 0 ? m.radiusLokM : OHNE_GRENZE;
  lauf.streckenLimitKmh = m.limitKmh;
  lauf.hartLimitKmh = m.hartKmh;
  merkeGefahrImLauf(lauf);
  // Engine and wagons are judged separately, each with its own tightest curve and centre of
  // gravity, and the lower speed holds for the whole train. A curve under the wagons alone can
  // therefore set the limit.
  lauf.kurvenGrenzeKmh = Math.min(
    rechneBogenGrenzKmh(m.radiusLokM, rechneSchwerpunktFaktor(lok.hoehe_schwerpunkt_m)),
    rechneBogenGrenzKmh(m.radiusWagenM, rechneSchwerpunktFaktor(rechneLadungsSchwerpunktM(zustand))),
  );
}

/** Linien einer Klasse, die für die Lok zu schwach ist */
export interface Achslastgrenze {
  name: string;
  km: number;
  kmh: number;
}

/** Wie weit die Lok auf zu schwachen Linien schleichen muss, je Klasse. */
export function listeAchslastGrenzen(
  lok: Lokmodell,
  strecke: Pick<Strecke, "segmente">,
  vonM = 0,
  bisM = Number.POSITIVE_INFINITY,
): Achslastgrenze[] {
  // One sum of metres per class, indexed by its level.
  const meter = KLASSE_NACH_STUFE.map(() => 0);
  for (const segment of strecke.segmente) {
    if (segment.type !== "klasse") continue;
    const stufe = segment.params.klasse_stufe ?? HOECHSTE_KLASSE;
    // Only the part between vonM and bisM counts, and a negative start is treated as 0. This walks
    // the whole track, not the window around the train.
    if (rechneAchslastUeberschuss(lok, stufe) > 0) meter[stufe] += ueberdeckung(segment, Math.max(0, vonM), bisM);
  }
  return KLASSE_NACH_STUFE.flatMap((klasse, stufe) =>
    meter[stufe] > 0
      ? {
          name: STRECKENKLASSEN[klasse].name,
          km: Math.max(1, Math.round(meter[stufe] / 1000)),
          kmh: rechneAchslastTempoKmh(lok, stufe),
        }
      : [],
  );
}

/** Beste Linienklasse an jedem Bahnhof */
let besteStufe: Map<string, number> | undefined;
// The map is derived from the line data, so it is dropped when that changes and rebuilt at the
// next query.
beiDatenwechsel(() => {
  besteStufe = undefined;
});

function holeBesteStufen(): Map<string, number> {
  if (besteStufe) return besteStufe;
  besteStufe = new Map();
  for (const abschnitt of abschnitte) {
    const { stufe } = STRECKENKLASSEN[klasseVon(abschnitt)];
    for (const ort of [abschnitt.von, abschnitt.nach]) {
      // Each line counts for both of its ends, and a station keeps the highest level among its
      // lines.
      besteStufe.set(ort, Math.max(stufe, besteStufe.get(ort) ?? 0));
    }
  }
  return besteStufe;
}

/** Ob eine Linie am Bahnhof die Lok ohne Einschränkung trägt. */
export function pruefeTragfaehigenAnschluss(lok: Lokmodell, bahnhof: string): boolean {
  const stufe = holeBesteStufen().get(bahnhof);
  // A station without any line gives false. Otherwise its best line decides, and weaker ones there
  // do not matter.
  return stufe !== undefined && rechneAchslastUeberschuss(lok, stufe) === 0;
}
