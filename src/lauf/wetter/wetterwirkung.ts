// Was das Wetter mit der Fahrt macht: Griffigkeit der Schienen, Sand, Mühsal auf dem Führerstand, Gegenwind.

import type { Lage } from "../../zug/daten/netzdaten.ts";
import { kalenderVon, tagImJahr, type Zeitpunkt } from "../../zug/grund/kalender.ts";
import { GRAD } from "../../zug/grund/kreis.ts";
import { textZahl } from "../../zug/grund/zufall.ts";
import type { Fuehrerstand } from "../../zug/lok/lokModelle.ts";
import { kaelteAnteil } from "../../zug/personal/waerme.ts";
import { istSchneeArt, type Wetter } from "./wetter.ts";
import { begrenzeAnteil, rampe } from "./wetterrauschen.ts";

/** Anteil von Nässe und Wind, der das Personal erreicht. */
interface Wetterschutz {
  nass: number;
  wind: number;
}

type Belastungsgrund = "schnee" | "regen" | "kaelte" | "wind" | "";

interface Personalbelastung {
  /** 0 bis 1 */
  wert: number;
  grund: Belastungsgrund;
}

export interface Personalwetter {
  /** Faktoren auf Feuern, Lernen und Reaktionszeit */
  feuer: number;
  lernen: number;
  reaktion: number;
  hinweis: string;
}

/**
 * Factors on what gets through: 1 is full exposure, 0.12 leaves about an eighth. `ort` is the
 * phrase that goes into the hint.
 */
const FUEHRERSTAND_SCHUTZ: Readonly<Record<Fuehrerstand, Wetterschutz & { ort: string }>> = {
  keiner: { nass: 1, wind: 1, ort: "im offenen Führerstand" },
  schutzwand: { nass: 0.65, wind: 0.5, ort: "hinter der Schutzwand" },
  fenster: { nass: 0.12, wind: 0.35, ort: "im Führerhaus" },
  dach: { nass: 0.25, wind: 0.6, ort: "im hinten offenen Führerhaus" },
};

// --- Griffigkeit der Schienen: Faktor auf den Haftwert der trockenen Schiene ---

const NASS = 0.62;
const VERSCHNEIT = 0.45;

export function rechneSchienenHaftung(wetter: Wetter, datum?: Zeitpunkt | null, laub?: number | null): number {
  // Damp costs nothing up to humidity 0.7 and then grows evenly, down to a factor of 0.86 at
  // humidity 1.
  const feucht = 1 - 0.14 * Math.max(0, (wetter.feuchte - 0.7) / 0.3);
  const naesse = Math.min(1, wetter.niederschlagMmH / 0.6);
  const belag = istSchneeArt(wetter.niederschlagsart) ? VERSCHNEIT : NASS;
  // Slides from the damp rail to the covered one. Rain of 0.3 mm/h on an otherwise full grip is
  // half way: 1 + (0.62 - 1) * 0.5 = 0.81.
  const nass = feucht + (belag - feucht) * naesse;
  const reif = wetter.temperaturC < 0 && wetter.feuchte > 0.85 ? 0.8 : 1;
  const nebel = 1 - 0.08 * wetter.nebel;
  // A given 0 counts as an answer, such as a gap between leaf patches; only null or undefined
  // falls back to the season, and without a date there are no leaves.
  const blaetter = laub ?? (datum === undefined || datum === null ? 0 : rechneLaubAnteil(datum));
  // Nasses Laub schmiert mehr als trockenes.
  const schmierfilm = 1 - blaetter * (0.2 + 0.25 * begrenzeAnteil((1 - nass) / (1 - NASS)));
  // The factors multiply, so several bad conditions together could push grip very low; the floor
  // keeps 0.35, or 0.3 where leaves lie.
  return Math.max(blaetter > 0 ? 0.3 : 0.35, Math.min(1, nass * reif * nebel * schmierfilm));
}

/**
 * Months count from 0: leaves begin on 25 September, are full from 25 October to 10 November and
 * end on 30 November.
 */
const LAUB_AB = tagImJahr(8, 25);
const LAUB_VOLL_AB = tagImJahr(9, 25);
const LAUB_VOLL_BIS = tagImJahr(10, 10);
const LAUB_BIS = tagImJahr(10, 30);

/** Wie viel Laub die Jahreszeit auf die Gleise wirft, 0 bis 1. */
export function rechneLaubAnteil(datum: Zeitpunkt): number {
  const { monat, tag, stunde } = kalenderVon(datum);
  const heute = tagImJahr(monat, tag) + stunde / 24;
  // The second ramp has its bounds swapped and therefore falls, from 1 on 10 November to 0 on 30
  // November. The smaller of the two gives rise, plateau and decline.
  return Math.min(rampe(LAUB_AB, LAUB_VOLL_AB, heute), rampe(LAUB_BIS, LAUB_VOLL_BIS, heute));
}

const LAUB_ZELLE_M = 300;

/** Laub liegt in Flecken, die jeden Tag anderswo sind. */
export function rechneLaubFleck(datum: Zeitpunkt, schluessel: string, positionM: number): number {
  const anteil = rechneLaubAnteil(datum);
  if (anteil <= 0) return 0;
  const { jahr, monat, tag } = kalenderVon(datum);
  const zelle = Math.floor(positionM / LAUB_ZELLE_M);
  // Line, day, cell and a draw number form the text, so the same spot gives the same answer all
  // day without anything being stored. Draw 0 decides whether there is a patch, 1 its start, 2 its
  // length, 3 its strength.
  const wuerfle = (i: number) => hasheText(`${schluessel}|${jahr}-${monat}-${tag}|${zelle}|${i}`);
  if (wuerfle(0) >= 0.55 * anteil) return 0;
  const laenge = 50 + 200 * wuerfle(2);
  // The start is drawn from what the length leaves free, so a patch stays inside its cell. A 150 m
  // patch begins 0 to 150 m into its 300 m, and looking at one cell is enough.
  const anfang = zelle * LAUB_ZELLE_M + wuerfle(1) * (LAUB_ZELLE_M - laenge);
  if (positionM < anfang || positionM > anfang + laenge) return 0;
  return anteil * (0.6 + 0.4 * wuerfle(3));
}

function hasheText(text: string): number {
  let h = textZahl(text);
  h = Math.imul(h ^ (h >>> 15), 739982445);
  // The unsigned shift removes the sign before dividing; otherwise half of the results would be
  // negative. The range is 0 up to, but not including, 1.
  return ((h ^ (h >>> 12)) >>> 0) / 2 ** 32;
}

const LANDREGEN: Wetter = {
  temperaturC: 5,
  bewoelkung: 1,
  windKmh: 0,
  windRichtungGrad: 0,
  boeenKmh: 0,
  niederschlagMmH: 2,
  niederschlagsart: "regen",
  gewitter: 0,
  nebel: 0,
  feuchte: 1,
  quelle: "gerechnet",
  lage: "",
};
/**
 * Below zero with humidity 1 the frost factor applies as well: 0.45 * 0.8 = 0.36 without leaves.
 */
const SCHNEEFALL: Wetter = { ...LANDREGEN, temperaturC: -2, niederschlagsart: "schnee" };

/** Die schlechteste Schiene, mit der an diesem Tag zu rechnen ist, und wie sie heißt. */
export function rechneSchlechteHaftung(datum: Zeitpunkt, verschneit: boolean): { haftung: number; lage: string } {
  const mitLaub = rechneLaubAnteil(datum) > 0 ? " mit Laub" : "";
  const nass = rechneSchienenHaftung(LANDREGEN, datum);
  // 1 stands for no snow and cannot win, because the wet rail reaches 0.62 at most.
  const schnee = verschneit ? rechneSchienenHaftung(SCHNEEFALL, datum) : 1;
  return schnee < nass
    ? { haftung: schnee, lage: `verschneiter Schiene${mitLaub}` }
    : { haftung: nass, lage: `nasser Schiene${mitLaub}` };
}

// --- Sand ---

const SAND_WIRKUNG = 0.75;
const GRIFFIG_AB = 0.97;

export function erhoeheHaftungDurchSand(haftung: number, sand: number): number {
  if (haftung >= 1 || sand <= 0) return haftung;
  // Full sand closes three quarters of the gap to dry rail, so the result cannot exceed 1: 0.62
  // becomes 0.62 + 0.38 * 0.75 = 0.905.
  return haftung + (1 - haftung) * SAND_WIRKUNG * Math.min(1, sand);
}

interface Sandanfrage {
  zieht: boolean;
  /** Griffigkeit der Schiene */
  haftung: number;
  /** so viel Kraft trägt die Haftung */
  haftN: number;
  /** höchste Kraft einer Kurbelumdrehung */
  spitzeN: number;
  schlupf: boolean;
}

/** Wie stark der Sander streuen soll, 0 bis 1. */
export function rechneSandBedarf({ zieht, haftung, haftN, spitzeN, schlupf }: Sandanfrage): number {
  // These exits come before the slip check: a slipping engine on rail with grip 0.97 or more gets
  // no sand.
  if (!zieht || haftung >= GRIFFIG_AB || haftN <= 0) return 0;
  if (schlupf) return 1;
  const q = spitzeN / haftN;
  // Sanding starts at once with 0.4 when the peak force reaches the limit, stays there up to 1.1
  // times the limit and is full from 1.25 times.
  return q < 1 ? 0 : Math.min(1, Math.max(0.4, (q - 1) / 0.25));
}

// --- Personal ---

/** Anteil des stärksten Niederschlags; Schnee plagt schon in halber Menge so sehr wie Regen. */
function rechneNaesse({ niederschlagMmH, niederschlagsart }: Wetter): number {
  return Math.min(1, niederschlagMmH / (istSchneeArt(niederschlagsart) ? 2 : 4));
}

export function rechneNaesseImFuehrerstand(wetter: Wetter, art: Fuehrerstand = "keiner"): number {
  return rechneNaesse(wetter) * FUEHRERSTAND_SCHUTZ[art].nass;
}

export function rechnePersonalBelastung(
  wetter: Wetter,
  schutz: Wetterschutz = { nass: 1, wind: 1 },
  kaelte = 0,
): Personalbelastung {
  const naesse = rechneNaesse(wetter) * schutz.nass;
  const wind = 0.6 * rampe(15, 60, wetter.windKmh) * schutz.wind;
  // Each strain takes its share of what the others leave, so the sum stays within 1: wet 0.5 and
  // wind 0.3 give 1 - 0.5 * 0.7 = 0.65.
  const wert = 1 - (1 - naesse) * (1 - kaelte) * (1 - wind);
  if (wert <= 0) return { wert: 0, grund: "" };
  // On a tie precipitation goes before cold, and cold before wind.
  if (naesse >= kaelte && naesse >= wind) {
    return { wert, grund: istSchneeArt(wetter.niederschlagsart) ? "schnee" : "regen" };
  }
  return { wert, grund: kaelte >= wind ? "kaelte" : "wind" };
}

const MILDES_PERSONALWETTER: Personalwetter = { feuer: 1, lernen: 1, reaktion: 1, hinweis: "" };
const HINWEIS_AB = 0.15;

/** `waerme` ist die Wärme des Personals, 0 bis 1. */
export function rechnePersonalWetter(
  wetter: Wetter | null | undefined,
  art: Fuehrerstand = "dach",
  waerme = 1,
): Personalwetter {
  // The same object is handed out each time, so callers must not change it.
  if (!wetter) return MILDES_PERSONALWETTER;
  const { wert, grund } = rechnePersonalBelastung(wetter, FUEHRERSTAND_SCHUTZ[art], kaelteAnteil(waerme));
  return {
    feuer: 1 - 0.08 * wert,
    lernen: 1 - 0.33 * wert,
    reaktion: 1 + 0.25 * wert,
    hinweis: wert >= HINWEIS_AB ? formuliereFuehrerstandHinweis(grund, art, wert, waerme) : "",
  };
}

export function formuliereFuehrerstandHinweis(
  grund: Belastungsgrund,
  art: Fuehrerstand,
  wert: number,
  waerme = 1,
): string {
  const { ort } = FUEHRERSTAND_SCHUTZ[art] ?? FUEHRERSTAND_SCHUTZ.schutzwand;
  const wirkung = wert >= 0.5 ? "Feuer leidet, Personal lernt langsamer" : "Feuer leidet";
  if (grund === "kaelte") return `Personal friert ${ort} (Wärme ${Math.round(100 * waerme)}\u00a0%): ${wirkung}`;
  const was = grund === "schnee" ? "Schnee" : grund === "regen" ? "Regen" : "Sturm";
  return `${was} ${ort}: ${wirkung}`;
}

// --- Wind längs der Strecke ---

/** Negativ heißt Rückenwind. */
export function rechneGegenwindMs(wetter: Wetter, kursGrad: number): number {
  // The wind direction says where the wind comes from: heading 270 into wind from 270 meets its
  // full speed, a crosswind gives 0.
  return (wetter.windKmh / 3.6) * Math.cos((wetter.windRichtungGrad - kursGrad) * GRAD);
}

/** Kurs von einem Ort zum andern, 0 bis 360. */
export function rechnePeilungGrad(von: Lage, nach: Lage): number {
  const laenge = (nach.laenge - von.laenge) * GRAD;
  const x = Math.sin(laenge) * Math.cos(nach.breite * GRAD);
  const y =
    Math.cos(von.breite * GRAD) * Math.sin(nach.breite * GRAD) -
    Math.sin(von.breite * GRAD) * Math.cos(nach.breite * GRAD) * Math.cos(laenge);
  // atan2 yields -180 to 180; adding 360 before the remainder turns -90 into 270.
  return (Math.atan2(x, y) / GRAD + 360) % 360;
}
