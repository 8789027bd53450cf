// Wie weit sich das Treibrad in einem Schritt dreht, und wie die Kurbeln dabei ziehen.
import type { Kontext } from "../kontext.ts";
import { rechneRadTempoMs } from "./haftung.ts";
import { rechneKurbelMittel } from "./kurbel.ts";

const TREIBRAD_M = 1.5;

/** Um so viel dreht sich das Treibrad in diesem Schritt. */
function drehungRad(kontext: Kontext, dt: number): number {
  const treibradMm = kontext.eigenschaften.triebwerk?.treibrad_mm;
  return (2 * rechneRadTempoMs(kontext) * dt) / (treibradMm ? treibradMm / 1000 : TREIBRAD_M);
}

export function rechneKurbelFaktor(kontext: Kontext, dt: number): number {
  if (kontext.eigenschaften.elektro) return 1;
  const winkel = kontext.lauf.treibWinkelRad;
  return rechneKurbelMittel(winkel, winkel + drehungRad(kontext, dt));
}

export function dreheTreibrad(kontext: Kontext, dt: number): void {
  const umdrehung = 2 * Math.PI;
  const winkel = (kontext.lauf.treibWinkelRad + drehungRad(kontext, dt)) % umdrehung;
  kontext.lauf.treibWinkelRad = winkel < 0 ? (winkel + umdrehung) % umdrehung : winkel;
}
