// Wie griffig die Schiene auf der Fahrt sein wird: so schlecht, wie sie an diesem Tag werden kann, und so, wie sie jetzt
// ist und das Wetter unterwegs erwarten lässt. Der Sandstreuer hilft nur beim Ziehen.

import { holeStreckenlisten } from "../../../lauf/strecke/streckenlisten.ts";
import { HAFTUNG_VORSICHT_FAKTOR, type Schienenstueck } from "../../../lauf/strecke/streckenpruefung.ts";
import { rechneWetterwerte, type Wetter } from "../../../lauf/wetter/wetter.ts";
import {
  erhoeheHaftungDurchSand,
  rechneLaubAnteil,
  rechneSchienenHaftung,
  rechneSchlechteHaftung,
} from "../../../lauf/wetter/wetterwirkung.ts";
import type { Lage } from "../../../zug/daten/netzdaten.ts";
import { beiDatenwechsel } from "../../../zug/daten/spieldaten.ts";
import type { Lokmodell } from "../../../zug/lok/lokModelle.ts";
import { schneegrenzeM } from "../../../zug/schneegrenze.ts";
import type { Strecke, Streckensegment } from "../../../zug/strecke/strecke.ts";
import type { Spiel } from "../../spiel.ts";
import { bahnhofHoehe, bahnhofLage } from "../../ziele/bahnhofssuche.ts";

/** Anteil der Haftung auf trockener Schiene */
export interface Haftung {
  /** unter Treibrädern, die ziehen */
  ziehen: number;
  bremsen: number;
  /** unter dem Zug, wie er jetzt steht oder fährt; fehlt, wo nur nach dem Tag gefragt ist */
  bremsenHier?: number;
  /** wo auf dem Weg sie beim Ziehen wie viel hat; fehlt, wo überall dasselbe gilt */
  ziehenAb?: readonly Schienenstueck[];
}

export interface Tagesschiene {
  /** "nasser Schiene" */
  lage: string;
  /** die Lok hat einen Sandstreuer */
  sand: boolean;
  haftung: Haftung;
}

export const TROCKEN: Haftung = { ziehen: 1, bremsen: 1 };
export const istTrocken = ({ ziehen, bremsen }: Haftung): boolean => ziehen >= 1 && bremsen >= 1;

const STUNDE_MS = 3_600_000;
const SCHNEE_ABSTAND_M = 1000;
/** So weit liegen die Orte auseinander, nach deren Wetter gefragt wird. */
const ORT_ABSTAND_M = 15_000;
const ORTE_HOECHSTENS = 8;
/** Unterwegs wird so oft neu gefragt. */
const WETTER_SCHRITT_M = 5000;
/** So schnell kommt ein Zug mit allen Aufenthalten voran. */
export const ANKUNFT_KMH = 30;
/** Und so schnell der schnellste, der nirgends hält */
const FRUEHESTENS_KMH = 60;
/** Laub liegt in Flecken: ein ganzer Zug spürt es nur zum Teil. */
const LAUB_IM_MITTEL = 0.3;
/** Um so viel glatter als erwartet darf es werden. */
const VORSICHT = 1.2;
/** Feinere Unterschiede ändern kein Urteil. */
const HAFTUNG_STUFEN = 20;
const VORHERSAGEN_HOECHSTENS = 2000;

const hatSand = (lok: Lokmodell) => (lok.sandkasten_kg ?? 0) > 0;

const mitSand = (lok: Lokmodell, haftung: number): number =>
  hatSand(lok) ? erhoeheHaftungDurchSand(haftung, 1) : haftung;

const rechneVorsichtig = (haftung: number): number =>
  Math.round(HAFTUNG_STUFEN * Math.max(0, 1 - VORSICHT * (1 - haftung))) / HAFTUNG_STUFEN;

/** Die schlechteste Schiene, mit der an diesem Tag auf der Strecke zu rechnen ist. */
export function schlechtesteSchiene(lok: Lokmodell, strecke: Strecke, tag: Date): Tagesschiene {
  let hoechsterM = Number.NEGATIVE_INFINITY;
  const zaehle = (name: string | undefined) => {
    if (name) hoechsterM = Math.max(hoechsterM, bahnhofHoehe(name) ?? Number.NEGATIVE_INFINITY);
  };
  zaehle(strecke.startBahnhof);
  zaehle(strecke.zielBahnhof);
  for (const { type, params } of strecke.segmente) if (type === "station") zaehle(params.name);
  const { haftung, lage } = rechneSchlechteHaftung(tag, hoechsterM >= schneegrenzeM(tag) - SCHNEE_ABSTAND_M);
  const ziehen = mitSand(lok, haftung) * HAFTUNG_VORSICHT_FAKTOR;
  return { lage, sand: hatSand(lok), haftung: { ziehen, bremsen: rechneVorsichtig(haftung) } };
}

const rechneHaftungBei = (wetter: Wetter, ms: number): number =>
  rechneSchienenHaftung(wetter, ms, LAUB_IM_MITTEL * rechneLaubAnteil(ms));

/** Wie die Schiene unter dem Zug in dieser Stunde wenigstens haftet; null, solange das Wetter noch gerechnet wird. */
export function sageSchieneHier({ lauf, stundenwetter }: Spiel, jetztMs: number): number | null {
  if (!lauf.wetter) return null;
  let haftung = rechneHaftungBei(lauf.wetter, jetztMs);
  if (stundenwetter) {
    const { von, nach } = stundenwetter;
    haftung = Math.min(haftung, rechneHaftungBei(von, jetztMs), rechneHaftungBei(nach, jetztMs));
  }
  return rechneVorsichtig(haftung);
}

interface Wetterpunkt {
  m: number;
  /** Anfang des Stücks, für das er steht */
  abM: number;
  name: string;
  lage: Lage;
  hoeheM: number;
}

/** Ort und Stunde -> Haftung: alle Strecken eines Orts fragen dasselbe Wetter, und es zu rechnen kostet am meisten. */
const vorhersagen = new Map<string, number>();
beiDatenwechsel(() => vorhersagen.clear());

function sageHaftungAm({ name, lage, hoeheM }: Wetterpunkt, ms: number): number {
  const frage = `${ms}|${name}`;
  let haftung = vorhersagen.get(frage);
  if (haftung === undefined) {
    if (vorhersagen.size >= VORHERSAGEN_HOECHSTENS) vorhersagen.clear();
    vorhersagen.set(frage, (haftung = rechneHaftungBei(rechneWetterwerte(ms, lage, hoeheM), ms)));
  }
  return haftung;
}

/** Je Stück Weg der höchste Bahnhof: oben regnet und schneit es zuerst. */
function waehleWetterpunkte(strecke: Strecke, abM: number): Wetterpunkt[] {
  const bisM = strecke.zielM > 0 ? strecke.zielM : strecke.laengeM;
  const stueckM = Math.max(ORT_ABSTAND_M, (bisM - abM) / ORTE_HOECHSTENS);
  const punkte = new Map<number, Wetterpunkt>();
  for (const { name, start, end } of holeStreckenlisten(strecke).bahnhoefe) {
    const lage = bahnhofLage(name);
    if (!lage || end < abM || start > bisM) continue;
    const hoeheM = bahnhofHoehe(name) ?? 0;
    const stueck = Math.floor((start - abM) / stueckM);
    if (hoeheM > (punkte.get(stueck)?.hoeheM ?? Number.NEGATIVE_INFINITY))
      punkte.set(stueck, { m: start, abM: abM + stueck * stueckM, name, lage, hoeheM });
  }
  return [...punkte.values()];
}

/** Je Strecke die letzte Antwort: der Lokführer fragt zwanzigmal in der Sekunde. */
const letzte = new WeakMap<readonly Streckensegment[], { abMs: number; abM: number; haftung: number }>();

function* sageHaftungVoraus(strecke: Strecke, abMs: number, abM: number): Generator<void, number> {
  const bekannt = letzte.get(strecke.segmente);
  if (bekannt?.abMs === abMs && bekannt.abM === abM) return bekannt.haftung;
  let haftung = 1;
  for (const punkt of waehleWetterpunkte(strecke, abM)) {
    const stunden = Math.floor(Math.max(0, punkt.m - abM) / 1000 / ANKUNFT_KMH);
    for (const nach of [stunden, stunden + 1]) {
      yield;
      haftung = Math.min(haftung, sageHaftungAm(punkt, abMs + nach * STUNDE_MS));
    }
  }
  haftung = rechneVorsichtig(haftung);
  letzte.set(strecke.segmente, { abMs, abM, haftung });
  return haftung;
}

/** Eine Fahrt, soweit es auf das Wetter ankommt */
export interface Wetterfrage {
  /** die Stunde der Abfahrt */
  abMs: number;
  /** Haftung, wo der Zug jetzt steht; null: das Wetter ist noch unbekannt */
  schieneHier: number | null;
}

/** Die glatteste Schiene, mit der auf dem Weg zu rechnen ist, überall zu der Stunde, in der der Zug dort ist. */
export function* sageSchieneVoraus(
  { abMs, schieneHier }: Wetterfrage,
  lok: Lokmodell,
  strecke: Strecke,
  beiM: number,
): Generator<void, Haftung> {
  if (schieneHier === null) return TROCKEN;
  const abM = Math.floor(beiM / WETTER_SCHRITT_M) * WETTER_SCHRITT_M;
  const haftung = Math.min(schieneHier, yield* sageHaftungVoraus(strecke, abMs, abM));
  return { ziehen: mitSand(lok, haftung), bremsen: haftung, bremsenHier: schieneHier };
}

/**
 * Dieselbe Schiene, nur beim Ziehen Stück für Stück: Der Schnee bei der Abfahrt hält ihn auf einer Rampe Stunden später
 * nicht auf. Kommt er früher oder später als gedacht, gilt das Wetter des Nachbarstücks mit, doch glatter als `ueberall`
 * wird es dadurch nirgends.
 */
export function* sageSchieneJeStueck(
  { abMs, schieneHier }: Wetterfrage,
  lok: Lokmodell,
  strecke: Strecke,
  beiM: number,
  ueberall: Haftung,
): Generator<void, Haftung> {
  if (schieneHier === null || !strecke.richtungVorwaerts) return ueberall;
  const punkte = waehleWetterpunkte(strecke, beiM).sort((a, b) => a.m - b.m);
  const haftungen: number[] = [];
  for (const punkt of punkte) {
    const km = Math.max(0, punkt.m - beiM) / 1000;
    const stunden = Math.floor(km / ANKUNFT_KMH);
    let haftung = haftungen.length === 0 ? schieneHier : 1;
    for (const nach of new Set([Math.floor(km / FRUEHESTENS_KMH), stunden, stunden + 1])) {
      yield;
      haftung = Math.min(haftung, rechneVorsichtig(sageHaftungAm(punkt, abMs + nach * STUNDE_MS)));
    }
    haftungen.push(haftung);
  }
  const ziehenAb = punkte.map(({ abM }, i) => {
    const hier = mitSand(lok, Math.min(...haftungen.slice(Math.max(0, i - 1), i + 2)));
    return { abM: i === 0 ? 0 : abM, haftFaktor: Math.max(ueberall.ziehen, hier) };
  });
  return { ...ueberall, ziehenAb };
}
