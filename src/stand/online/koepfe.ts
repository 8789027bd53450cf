// Kopfzeilen, die den Zustand des Spiels mitschicken. Woher die Werte kommen, meldet das Spiel an.
import type { Ladungsuebersicht } from "../ablage/onlineMelder.ts";

export interface Spielerinfotafel {
  titel: string;
  zeilen: [name: string, wert: string][];
}

interface Lokmeldung {
  lok?: string;
  typ?: string;
  ziel?: string;
}

/**
 * Asked anew for every header, so values are as fresh as the request; registering null takes the
 * source away again.
 */
type Geber<T> = (() => T | null | undefined) | null;

/**
 * Upper limits for the JSON text before encoding; a text of exactly this length is already left
 * out.
 */
const INFOS_ZEICHEN = 16000;
const LADUNG_ZEICHEN = 2500;

let infos: Geber<readonly Spielerinfotafel[]> = null;
let lage: Geber<object> = null;
let zugBild: Geber<object> = null;
let lok: Geber<Lokmeldung> = null;

export function meldeInfos(geber: Geber<readonly Spielerinfotafel[]>): void {
  infos = geber;
}

export function meldeLage(geber: Geber<object>): void {
  lage = geber;
}

export function meldeZugBild(geber: Geber<object>): void {
  zugBild = geber;
}

export function meldeLok(geber: Geber<Lokmeldung>): void {
  lok = geber;
}

/** Ein Geber, der scheitert, zählt als keiner: die Anfrage geht trotzdem hinaus. */
function frage<T>(geber: Geber<T>): T | null {
  try {
    return geber?.() ?? null;
  } catch {
    return null;
  }
}

/**
 * Returns an object to spread into the headers, empty for a missing or overlong value: a header is
 * dropped whole, never cut into broken JSON. Percent-encoding keeps umlauts out of the raw header,
 * so "ü" travels as %C3%BC but counts as one character against the limit.
 */
function kopf(name: string, wert: unknown, zeichen = Number.POSITIVE_INFINITY): Record<string, string> {
  const text = wert ? JSON.stringify(wert) : "";
  return text && text.length < zeichen ? { [name]: encodeURIComponent(text) } : {};
}

export function lokMeldung(): Lokmeldung {
  return frage(lok) ?? {};
}

/**
 * X-Zug goes out only together with X-Lage; a failing picture source costs just X-Zug.
 */
export function lageKoepfe(): Record<string, string> {
  const ort = frage(lage);
  return ort ? { ...kopf("X-Lage", ort), ...kopf("X-Zug", frage(zugBild)) } : {};
}

export function infosKopf(): Record<string, string> {
  return kopf("X-Infos", frage(infos), INFOS_ZEICHEN);
}

export function ladungKopf(summe: Ladungsuebersicht | undefined): Record<string, string> {
  return kopf("X-Ladung", summe, LADUNG_ZEICHEN);
}
