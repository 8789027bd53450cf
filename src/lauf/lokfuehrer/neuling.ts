// Ein ungeübter Lokführer trifft das Tempo nicht: er pendelt darum, und zwar umso weiter, je schneller er fährt.
import type { Lokmodell } from "../../zug/lok/lokModelle.ts";
import { LOKFUEHRER_PENDEL_KMH, LOKFUEHRER_PENDEL_KURVE } from "../../zug/personal/personal.ts";
import type { Spielzustand } from "../../zug/spielzustand.ts";
import { holeNotfahrtKmh, rechneZugHoechstKmh } from "../schaden/lokschaden.ts";
import type { Fahrregler } from "./fahrregler.ts";

/** Der volle Ausschlag gilt knapp unter dem Höchsttempo. */
const HOECHST_ABSTAND_KMH = 0.5;

const UEBERSCHWING = 0.8;
const ZIEL_TOLERANZ_MS = 0.3;
const WACKEL_FAKTOR = 1.5;
const ZIEL_ERREICHT_M_JE_S = 0.05;

/** Ausschlag um ein Ziel; `bezugKmh` ist das Tempo mit vollem Ausschlag. */
export function rechnePendelKmh(fehler: number, kmh: number, bezugKmh: number): number {
  if (!(fehler > 0 && kmh > 0)) return 0;
  const anteil = bezugKmh > 0 ? Math.min(1, kmh / bezugKmh) : 1;
  return Math.min(LOKFUEHRER_PENDEL_KMH * fehler * anteil ** LOKFUEHRER_PENDEL_KURVE, 0.5 * kmh);
}

export function rechnePendelMs(zielMs: number, bezugMs: number, fehler: number): number {
  return rechnePendelKmh(fehler, zielMs * 3.6, bezugMs * 3.6) / 3.6;
}

/** Ein Soll über dem Höchsttempo ist selbst der Bezug: gefahren wird, was die Lok hergibt. */
export function rechnePendelBezugKmh(sollKmh: number, hoechstKmh: number, notfahrtKmh: number | null): number {
  const soll = Math.abs(sollKmh);
  return soll > hoechstKmh && notfahrtKmh === null ? soll : Math.max(0, hoechstKmh - HOECHST_ABSTAND_KMH);
}

export function rechneNeulingSchwankungKmh(
  zustand: Spielzustand,
  eigenschaften: Lokmodell,
  sollKmh: number,
  fehler: number,
): number {
  if (eigenschaften.elektro || !(fehler > 0) || sollKmh === 0) return 0;
  const hoechstKmh = rechneZugHoechstKmh(zustand, eigenschaften, Math.sign(sollKmh));
  const notfahrtKmh = holeNotfahrtKmh(zustand);
  const zielKmh = Math.min(Math.abs(sollKmh), notfahrtKmh ?? Number.POSITIVE_INFINITY);
  const bezugKmh = rechnePendelBezugKmh(sollKmh, hoechstKmh, notfahrtKmh);
  return rechnePendelKmh(fehler, zielKmh, bezugKmh);
}

/** Zwei Wellen, die sich lange nicht wiederholen */
function rechneWanken(uhrS: number): number {
  return 0.65 * Math.sin((2 * Math.PI * uhrS) / 83) + 0.35 * Math.sin((2 * Math.PI * uhrS) / 31 + 1.3);
}

/** Zielt über das Soll hinaus, auf die andere Seite des Fehlers. */
function korrigiere(r: Fahrregler, sollMs: number, tempoMs: number, ausschlagMs: number): number {
  r.neulingKorrigiert = true;
  r.neulingDeckel = false;
  return Math.max(0.5 * sollMs, sollMs + Math.sign(sollMs - tempoMs) * UEBERSCHWING * ausschlagMs);
}

function istUeberholt(aimMs: number, sollMs: number, tempoMs: number): boolean {
  if (Math.abs(aimMs - tempoMs) < ZIEL_ERREICHT_M_JE_S) return true;
  return aimMs > sollMs ? tempoMs > aimMs : tempoMs < aimMs;
}

/** Das Tempo in m/s, dem er gerade wirklich nachfährt. */
export function rechneNeulingZiel(
  r: Fahrregler,
  zielMs: number,
  tempoMs: number,
  fehler: number,
  bezugMs: number,
): number {
  if (!(fehler > 0) || zielMs === 0) {
    r.neulingZiel = null;
    return zielMs;
  }
  // Auf der Zahnstange währt der Gegendampf die ganze Talfahrt.
  if (r.gegendampf && r.hangA === undefined) return r.neulingZiel ?? zielMs;

  const ausschlagMs = rechnePendelMs(zielMs, bezugMs, fehler);
  let aim = r.neulingZiel;
  if (aim === null) aim = korrigiere(r, zielMs, tempoMs, ausschlagMs);
  else if (r.neulingKorrigiert) {
    if (Math.abs(aim - zielMs) > UEBERSCHWING * ausschlagMs + ZIEL_TOLERANZ_MS) {
      aim = korrigiere(r, zielMs, tempoMs, ausschlagMs);
    } else if (istUeberholt(aim, zielMs, tempoMs)) r.neulingKorrigiert = false;
  } else if (Math.abs(zielMs - tempoMs) > ausschlagMs) aim = korrigiere(r, zielMs, tempoMs, ausschlagMs);

  const wanken = rechneWanken(r.neulingUhrS);
  if (!r.neulingKorrigiert) aim = Math.max(0.5 * zielMs, zielMs + WACKEL_FAKTOR * ausschlagMs * wanken);
  // Mehr gibt die Lok nicht her: dann lässt er es gut sein, bis sein Ziel von selbst wieder sinkt.
  if (r.u >= 0.98 && r.beschleunigung < 0.02 && tempoMs >= zielMs && aim > zielMs) {
    r.neulingDeckel = true;
    r.neulingKorrigiert = false;
  }
  if (r.neulingDeckel) {
    if (wanken <= 0) r.neulingDeckel = false;
    else aim = Math.min(aim, zielMs);
  }
  r.neulingZiel = aim;
  return aim;
}
