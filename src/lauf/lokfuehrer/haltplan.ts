// Der Plan eines Halts: welche Tempogrenzen, roten Signale und Schneemauern davor liegen, und wie schnell das Handrad
// stehen darf, damit auch ein Ungeübter darunter bleibt.

import { rechnePlanVerzoegerung } from "../bremse/bremsvermoegen.ts";
import { KLEINSTES_TAL_KMH, type Talstueck } from "../bremse/taltempo.ts";
import type { Vorschauzeile } from "../vorschau/vorschaueintrag.ts";
import { findeSteilstesGefaelle } from "../vorschau/vorschauordnung.ts";
import { FAHRWEISEN, type Fahrweise } from "./fahrweisen.ts";
import { rechnePendelKmh } from "./neuling.ts";

/** Schneller als so fährt er von sich aus nicht. */
export const REISETEMPO_ANTEIL = 0.75;
export const HALT_TOLERANZ_M = 5;
export const SIGNAL_VOR_M = 10;
export const MAUER_VOR_M = 15;
const GRENZE_ABSTAND_KMH = 1;
const LESE_RESERVE_KMH = 0.9;
const PENDEL_RESERVE_FAKTOR = 2;
/** Für den Rat an den Spieler, solange die Bremsen bergab nicht mehr als `BREMSANTEIL_LEICHT` hergeben müssen */
export const PENDEL_FAKTOR_LEICHT = 1.1;
export const BREMSANTEIL_LEICHT = 0.55;
const KLEINSTES_ZIEL_KMH = 0.1;
/** Kriecht er so weit vor einem Signal noch immer, dann halten ihn die Bremsen dort nur knapp. */
const SIGNAL_KRIECHT_M = 200;
const KNAPPE_BREMSE_MS2 = 0.005;
/** Sonst reicht vor einem Signal wenigstens diese: danach ist die Talfahrt geplant. */
const SIGNAL_BREMSE_MS2 = 0.03;
const ZIEL_HALBIERUNGEN = 30;
/** Ihr Gefälle beginnt mit ihr. */
const VOR_ZAHNSTANGE_M = 1;

export type Haltgrund = "halt" | "signal" | "mauer";

export interface Zwang {
  art: Haltgrund | "grenze";
  /** Spitze des Zugs, ab der er gilt */
  beiM: number;
  zielKmh: number;
  /** nur bei Grenzen: so schnell darf der Zug dort höchstens sein */
  obenKmh?: number;
  /** Sie gilt auf der Zahnstange: Gebremst wird noch davor, auf dem flacheren Gleis. */
  vorZahnstange?: boolean;
  /** nur, wenn die Bremsen je Gefälle bekannt sind */
  vollBremse?: number;
  verzoegerung?: number;
}

export interface Haltplan {
  /** nach `beiM` geordnet */
  zwaenge: Zwang[];
  hoechstRadKmh: number;
  obenKmh: number;
  /** geplant, m/s² */
  verzoegerung: number;
  vollBremse: number;
  fahrweise: Fahrweise;
  /** Unerfahrenheit des Lokführers */
  fehler: number;
  /** Elektrisch pendelt auch ein Neuling nicht um sein Tempo; setzt der Aufrufer */
  haeltTempo?: boolean;
  hoechstKmh: number;
  /** bis die Bremsen greifen */
  totzeitS: number;
  /** bis sie gelöst sind; setzt der Aufrufer */
  loesezeitS?: number;
  /** setzt der Aufrufer an Baustellen */
  toleranzM?: number;
}

export function rechneTempoReserveKmh(
  fehler: number,
  kmh: number,
  hoechstKmh: number,
  faktor = PENDEL_RESERVE_FAKTOR,
): number {
  return LESE_RESERVE_KMH + faktor * rechnePendelKmh(fehler, kmh, hoechstKmh);
}

/** Das höchste Soll, bei dem der Zug trotz Pendeln unter der Grenze bleibt */
export function rechneSicheresZielKmh(
  grenzeKmh: number,
  fehler: number,
  hoechstKmh: number,
  faktor = PENDEL_RESERVE_FAKTOR,
): number {
  if (grenzeKmh <= LESE_RESERVE_KMH) return KLEINSTES_ZIEL_KMH;
  let unten = 0;
  let oben = grenzeKmh;
  for (let i = 0; i < ZIEL_HALBIERUNGEN; i++) {
    const mitte = (unten + oben) / 2;
    if (mitte + rechneTempoReserveKmh(fehler, mitte, hoechstKmh, faktor) <= grenzeKmh) unten = mitte;
    else oben = mitte;
  }
  return Math.max(KLEINSTES_ZIEL_KMH, Math.floor(unten * 10) / 10);
}

export function rechneZielKmhUnterGrenze(limitKmh: number, fehler: number, hoechstKmh: number): number {
  return rechneSicheresZielKmh(limitKmh - GRENZE_ABSTAND_KMH, fehler, hoechstKmh);
}

/** Elektrisch fährt er im Gangtempo, nur nicht schneller, als die Wagen aushalten. */
export function rechneGangreiseKmh(gangKmh: number, hoechstKmh: number): number {
  return gangKmh <= hoechstKmh ? gangKmh : rechneZielKmhUnterGrenze(hoechstKmh, 0, hoechstKmh);
}

/** Wo die Spitze am Bahnsteig steht: der Zug in der Mitte, ein zu langer am vorderen Ende. */
export function rechneHaltPositionM(startM: number, endM: number, zugLaengeM: number): number {
  return zugLaengeM <= endM - startM ? (startM + endM) / 2 + zugLaengeM / 2 : endM;
}

interface Haltangaben extends Pick<Haltplan, "fahrweise" | "fehler" | "hoechstKmh"> {
  eintraege: readonly Vorschauzeile[];
  /** Spitze des Zuges */
  frontM: number;
  haltM: number;
  /** Verzögerung der vollen Bremse auf dem steilsten Gefälle voraus */
  vollBremse: number;
  /** Tempo des elektrischen Ganges */
  gangKmh?: number | null;
  totzeitS?: number;
  bremsJePromille?: (promille: number) => number;
  /** wo er bergab langsamer bleiben muss, damit die Bremsen genügen */
  talstuecke?: readonly Talstueck[];
}

export function erstelleHaltPlan(angaben: Haltangaben): Haltplan {
  const { eintraege, frontM, haltM, fehler, hoechstKmh, fahrweise, vollBremse, gangKmh } = angaben;
  const { totzeitS = 0, bremsJePromille, talstuecke = [] } = angaben;
  const reiseKmh = REISETEMPO_ANTEIL * hoechstKmh;
  const gangreiseKmh = gangKmh ? rechneGangreiseKmh(gangKmh, hoechstKmh) : null;
  let hoechstRadKmh = gangreiseKmh ?? rechneSicheresZielKmh(reiseKmh, fehler, hoechstKmh);
  let obenKmh = gangreiseKmh ?? reiseKmh;
  const zwaenge: Zwang[] = [];
  for (const { art, limitKmh, distanzM, imSegment, ohneDistanz, vorwarnung, zahnstange } of eintraege) {
    if (limitKmh === undefined || ohneDistanz || vorwarnung || art === "bahnhof" || art === "gleisende") continue;
    const beiM = frontM + distanzM;
    if (limitKmh <= 0) {
      if (imSegment) continue;
      if (art === "signal") zwaenge.push({ art: "signal", beiM: beiM - SIGNAL_VOR_M, zielKmh: 0 });
      else zwaenge.push({ art: "mauer", beiM: beiM - MAUER_VOR_M, zielKmh: 0 });
      continue;
    }
    const zielKmh = rechneZielKmhUnterGrenze(limitKmh, fehler, hoechstKmh);
    const hoechstens = limitKmh - GRENZE_ABSTAND_KMH;
    if (imSegment) {
      hoechstRadKmh = Math.min(hoechstRadKmh, zielKmh);
      obenKmh = Math.min(obenKmh, hoechstens);
    } else zwaenge.push({ art: "grenze", beiM, zielKmh, obenKmh: hoechstens, vorZahnstange: zahnstange });
  }
  for (const { vonM, bisM, kmh } of talstuecke) {
    if (bisM <= frontM || vonM >= haltM) continue;
    if (vonM <= frontM) {
      // Zum Umkehren ist es zu spät: langsamer als so hilft auch nichts mehr.
      const hoechstens = Math.max(KLEINSTES_TAL_KMH, kmh);
      hoechstRadKmh = Math.min(hoechstRadKmh, hoechstens);
      obenKmh = Math.min(obenKmh, hoechstens);
    } else if (kmh === 0) zwaenge.push({ art: "mauer", beiM: vonM - MAUER_VOR_M, zielKmh: 0 });
    // Hier entgleist niemand, der etwas darüber pendelt: ein Neuling braucht keinen Abstand.
    else zwaenge.push({ art: "grenze", beiM: vonM, zielKmh: kmh, obenKmh: kmh });
  }
  zwaenge.push({ art: "halt", beiM: haltM, zielKmh: 0 });
  if (bremsJePromille) setzeBremsenJeGefaelle(zwaenge, eintraege, frontM, fahrweise, bremsJePromille);
  for (const zwang of zwaenge) if (zwang.art === "signal") setzeBremseVorSignal(zwang, vollBremse, talstuecke);
  zwaenge.sort((a, b) => a.beiM - b.beiM);
  return {
    zwaenge,
    hoechstRadKmh,
    obenKmh,
    verzoegerung: rechnePlanVerzoegerung(fahrweise, vollBremse),
    vollBremse: vollBremse > 0 ? vollBremse : FAHRWEISEN[fahrweise].anhalten,
    fahrweise,
    fehler,
    hoechstKmh,
    totzeitS,
  };
}

/** Jeder Zwang rechnet mit den Bremsen auf dem steilsten Gefälle bis zu ihm. */
function setzeBremsenJeGefaelle(
  zwaenge: Zwang[],
  eintraege: readonly Vorschauzeile[],
  frontM: number,
  fahrweise: Fahrweise,
  bremsJePromille: (promille: number) => number,
): void {
  const bekannt = new Map<number, number>();
  for (const zwang of zwaenge) {
    const bisM = zwang.beiM - frontM - (zwang.vorZahnstange ? VOR_ZAHNSTANGE_M : 0);
    const promille = findeSteilstesGefaelle(eintraege, Math.max(0, bisM));
    let bremse = bekannt.get(promille);
    if (bremse === undefined) {
      bremse = bremsJePromille(promille);
      bekannt.set(promille, bremse);
    }
    if (!(bremse > 0)) continue;
    zwang.vollBremse = bremse;
    zwang.verzoegerung = rechnePlanVerzoegerung(fahrweise, bremse);
  }
}

function setzeBremseVorSignal(signal: Zwang, vollBremse: number, talstuecke: readonly Talstueck[]): void {
  const beiM = signal.beiM - SIGNAL_KRIECHT_M;
  const kriecht = talstuecke.some(({ vonM, bisM, kmh }) => kmh <= KLEINSTES_TAL_KMH && vonM <= beiM && beiM < bisM);
  signal.vollBremse = kriecht ? KNAPPE_BREMSE_MS2 : Math.max(SIGNAL_BREMSE_MS2, signal.vollBremse ?? vollBremse);
}
