// Was einen ganzen Tag lang gilt: Klima des Kalendertags am Ort, Sonnenaufgang und der Gang der Temperatur.

import type { Lage } from "../../zug/daten/netzdaten.ts";
import { beiDatenwechsel, spieldaten } from "../../zug/daten/spieldaten.ts";
import { kalenderVon, monatsanfangMs, type Zeitpunkt } from "../../zug/grund/kalender.ts";
import { GRAD } from "../../zug/grund/kreis.ts";
import { rechneMonatsmischung, rechneOrtsklima, rechneQuantilMittel, selbst } from "./klima.ts";
import { mische, mischeListen, rampe, type Wetterort } from "./wetterrauschen.ts";

/** Klima eines Orts an einem Kalendertag, zwischen den Monaten gemischt. */
export interface Tagesklima {
  klimaHoeheM: number;
  tMeerC: number;
  mmJeStunde: number;
  regenAnteil: number;
  /** macht aus der Bewölkung die Aussicht auf Niederschlag, so dass der Regenanteil stimmt */
  torFaktor: number;
  wolken: readonly number[];
  windFaktor: number;
  windQuantile: readonly number[];
  boeenfaktor: number;
  windrichtung: number;
  temperaturStreuung: number;
  tagesamplitude: number;
  /** 0 bis 1 */
  feuchte: number;
  regenQuantile: readonly number[];
  regenMittel: number;
  /** Anteil der Schauer und Gewitter */
  starkregen: number;
  hochnebel: number;
  nebel: number;
  sonnenaufgangMs: number;
  sonnenaufgangH: number;
}

const TAG_MS = 86_400_000;
const STUNDE_MS = 3_600_000;
const SCHWEIZ: Lage = { breite: 46.8, laenge: 8.2 };
const TAGE_MAX = 300;

export const alsMs = (datum: Zeitpunkt): number => (typeof datum === "number" ? datum : datum.getTime());

/** Tage seit Neujahr, mit Bruchteil. */
export function rechneJahrestag(datum: Zeitpunkt): number {
  return (alsMs(datum) - monatsanfangMs(kalenderVon(datum).jahr, 0)) / TAG_MS;
}

/** Stunde des Tages nach der Schweizer Uhr, mit Bruchteil. */
export function leseTagesstunde(datum: Zeitpunkt): number {
  const { stunde, minute } = kalenderVon(datum);
  return stunde + minute / 60;
}

/** Stärke der Jahreszeit, in der sich Strahlungsnebel bildet. */
export function rechneNebelsaison(datum: Zeitpunkt): number {
  return rampe(0, 0.8, Math.cos(((rechneJahrestag(datum) - 340) / 365.25) * 2 * Math.PI));
}

/** Wie leicht es bei dieser Bewölkung (0 bis 1) regnet. */
export const rechneRegenBewoelkung = (x: number): number => rampe(0.5, 1, x) ** 1.5;

export function rechneSonnenaufgang(datum: Zeitpunkt, ort: Lage = SCHWEIZ): number {
  const { jahr, monat, tag } = kalenderVon(datum);
  // Nach dem Kalender gezählt: die Sommerzeit darf den Aufgang nicht von der Stunde der Frage abhängen lassen.
  const tagImJahr = (Date.UTC(jahr, monat, tag) - Date.UTC(jahr, 0, 1)) / TAG_MS + 1;
  const lauf = (360 / 365.24) * (tagImJahr - 81) * GRAD;
  const deklination = 23.44 * GRAD * Math.sin(lauf);
  const breite = ort.breite * GRAD;
  const kosinus =
    (Math.sin(-0.833 * GRAD) - Math.sin(breite) * Math.sin(deklination)) / (Math.cos(breite) * Math.cos(deklination));
  const halberTagH = Math.acos(Math.min(1, Math.max(-1, kosinus))) / GRAD / 15;
  const zeitgleichungMin = 9.87 * Math.sin(2 * lauf) - 7.53 * Math.cos(lauf) - 1.5 * Math.sin(lauf);
  const stundeUtc = 12 - halberTagH - ort.laenge / 15 - zeitgleichungMin / 60;
  return Math.round(Date.UTC(jahr, monat, tag) + stundeUtc * STUNDE_MS);
}

// --- Gang der Temperatur über den Tag ---

interface Tagesgang {
  werte: readonly number[];
  spanne: number;
  kaeltesteH: number;
  waermsteH: number;
}

let gang: Tagesgang | undefined;

function holeTagesgang(): Tagesgang {
  if (!gang) {
    const werte = spieldaten.klima.tagesgang_temperatur;
    const tief = Math.min(...werte);
    const hoch = Math.max(...werte);
    gang = { werte, spanne: hoch - tief, kaeltesteH: werte.indexOf(tief), waermsteH: werte.indexOf(hoch) };
  }
  return gang;
}

/** Abweichung vom Tagesmittel, wenn der Tag um 1 °C schwankt. */
export function leseTagesgang(h: number): number {
  const { werte, spanne } = holeTagesgang();
  const i = Math.floor(h);
  return mische(werte[i % 24], werte[(i + 1) % 24], h - i) / spanne;
}

export const leseKaeltesteStunde = (): number => holeTagesgang().kaeltesteH;

/** Rückt die Stunden so, dass es bei Sonnenaufgang am kältesten ist. */
export function verschiebeTagesgang(h: number, aufgangH: number): number {
  const { kaeltesteH, waermsteH } = holeTagesgang();
  if (h >= waermsteH || aufgangH <= 0 || aufgangH >= waermsteH) return h;
  if (h < aufgangH) return (h * kaeltesteH) / aufgangH;
  return kaeltesteH + ((h - aufgangH) * (waermsteH - kaeltesteH)) / (waermsteH - aufgangH);
}

// --- Klima des Tages ---

const tage = new Map<string, Tagesklima>();

beiDatenwechsel(() => {
  gang = undefined;
  tage.clear();
});

function rechneTagesklima(datum: Zeitpunkt, ort: Wetterort): Tagesklima {
  const { a, b, t, ia, ib } = rechneMonatsmischung(datum);
  const klima = rechneOrtsklima(ort);
  const oertlich = (liste: readonly number[]) => mische(liste[ia], liste[ib], t);
  const wolken = mischeListen(klima.wolken[ia], klima.wolken[ib], t);
  const regenQuantile = mischeListen(a.regen_quantile, b.regen_quantile, t);
  const tMeerC = oertlich(klima.tMeer);
  const regenAnteil = oertlich(klima.regenAnteil);
  const regenWolken = rechneQuantilMittel(wolken, (prozent) => rechneRegenBewoelkung(prozent / 100));
  const sonnenaufgangMs = rechneSonnenaufgang(datum, ort.ort);
  return {
    klimaHoeheM: klima.hoeheM,
    tMeerC,
    mmJeStunde: oertlich(klima.mmJeStunde),
    regenAnteil,
    torFaktor: regenAnteil / Math.max(0.02, regenWolken * 1.25),
    wolken,
    windFaktor: oertlich(klima.wind),
    windQuantile: mischeListen(a.wind_quantile, b.wind_quantile, t),
    boeenfaktor: mische(a.boeenfaktor, b.boeenfaktor, t),
    windrichtung: mische(a.windrichtung_mittel, b.windrichtung_mittel, t),
    temperaturStreuung: mische(a.temperatur_streuung, b.temperatur_streuung, t),
    tagesamplitude: mische(a.tagesamplitude, b.tagesamplitude, t),
    feuchte: mische(a.feuchte_mittel, b.feuchte_mittel, t) / 100,
    regenQuantile,
    regenMittel: rechneQuantilMittel(regenQuantile, selbst),
    starkregen: mische(a.starkregen_anteil, b.starkregen_anteil, t) * klima.gewitter * rampe(9, 15, tMeerC),
    hochnebel: klima.hochnebel,
    nebel: klima.nebel,
    sonnenaufgangMs,
    sonnenaufgangH: leseTagesstunde(sonnenaufgangMs),
  };
}

export function holeTagesklima(datum: Zeitpunkt, ort: Wetterort): Tagesklima {
  const { jahr, monat, tag } = kalenderVon(datum);
  const schluessel = `${ort.schluessel}|${(jahr * 12 + monat) * 31 + tag}`;
  let klima = tage.get(schluessel);
  if (!klima) {
    klima = rechneTagesklima(datum, ort);
    if (tage.size > TAGE_MAX) tage.clear();
    tage.set(schluessel, klima);
  }
  return klima;
}
