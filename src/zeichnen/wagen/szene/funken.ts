// Wann und wie dicht Bremsklötze, schleudernde Räder und der Schlot Funken werfen.
import { begrenze } from "../../../zug/grund/zahlen.ts";
import { EINHEIT_JE_METER } from "../../../zug/strecke/seitenbild.ts";

const FUNKEN_AB_KMH = 8;
const FUNKEN_VOLL_KMH = 35;
/** Ab dieser Bremskraft fliegen Funken, und die Bremse quietscht. */
export const FUNKEN_AB_BREMSE = 0.5;
const BREMSFUNKEN_JE_S = 55;
/** Auf glatterer Schiene rutscht ein blockiertes Rad ohne Funken. */
const HAFTUNG_OHNE_FUNKEN = 0.4;
export const SCHLUPFFUNKEN_JE_S = 35;
const SCHLUPF_FAKTOR = 2.6;
const SCHLUPF_PLUS_MS = 2.5;
/** Szeneneinheiten je Sekunde im Quadrat */
export const FUNKEN_SCHWERE = 9.81 * EINHEIT_JE_METER;
export const FUNKEN_RUECKLAUF_S = 0.12;
/** Was beim Aufprall vom senkrechten und vom waagrechten Tempo bleibt. */
export const FUNKEN_ABPRALL = 0.3;
export const FUNKEN_GLEITEN = 0.6;
/** So lange glüht ein Funke auf der Schiene höchstens noch. */
export const FUNKEN_REST_S = 0.12;
/** Radhalbmesser über dem Klotz, an denen ein Funke abprallt */
export const FUNKEN_DECKE = 0.55;

const SCHLOTFUNKEN_JE_S = 30;
const FEUERLAST_FUNKEN_AB = 0.8;
const FUNKENFAENGER_ANTEIL = 1 / 3;
/** Der Rest kommt in Schüben, einer je Auspuffschlag. */
export const SCHLOTFUNKEN_STETIG = 0.08;
export const FUNKEN_LUFT_S = 0.35;
export const SCHLOTFUNKEN_SINKEN_MS = 1.5;
const FUNKEN_DECKKRAFT_TAG = 0.08;

/** 0 bei `ab`, 1 bei `voll` und darüber. */
const anstieg = (wert: number, ab = 0, voll = 1) => begrenze((wert - ab) / (voll - ab));

const blockierFunken = (haftung: number) => anstieg(haftung, HAFTUNG_OHNE_FUNKEN);

export function funkenStaerke({ staerke = 0, blockiert = false, holz = false, haftung = 1 } = {}): number {
  if (blockiert) return blockierFunken(haftung);
  return holz || staerke <= FUNKEN_AB_BREMSE ? 0 : staerke;
}

export function bremsFunkenRate(staerke: number, kmh: number): number {
  return BREMSFUNKEN_JE_S * anstieg(staerke, FUNKEN_AB_BREMSE) * anstieg(Math.abs(kmh), FUNKEN_AB_KMH, FUNKEN_VOLL_KMH);
}

/** Tempo am Umfang eines schleudernden Rades. */
export function schlupfTempoMs(tempoMs: number, hoechstMs = Number.POSITIVE_INFINITY): number {
  const v = Math.abs(tempoMs);
  return Math.max(v, Math.min(hoechstMs, Math.max(SCHLUPF_FAKTOR * v, v + SCHLUPF_PLUS_MS)));
}

export function schlotFunkenRate({ feuerLast = 0, abdampfAnteil = 0, funkenfaenger = false } = {}): number {
  const rate = SCHLOTFUNKEN_JE_S * anstieg(feuerLast, FEUERLAST_FUNKEN_AB) ** 2 * anstieg(abdampfAnteil);
  return funkenfaenger ? rate * FUNKENFAENGER_ANTEIL : rate;
}

/** `rest` ist der Anteil des Lebens, der dem Funken bleibt. */
export function schlotDeckkraft(dunkelheit: number, rest: number): number {
  return (FUNKEN_DECKKRAFT_TAG + (1 - FUNKEN_DECKKRAFT_TAG) * anstieg(dunkelheit)) * (0.55 + 0.45 * rest);
}

/** Größe eines Schubs zu einer Zufallszahl; im Mittel 1. */
export const funkenSchub = (zufall: number) => 0.27 + 2.2 * zufall * zufall;
