// Schreibweisen der Fahransicht. Gerundet wird, damit sich ein Text nur ändert, wenn man es sieht.
import { zahlenformat } from "../../zug/grund/zahlenformat.ts";

const zehntel = zahlenformat("de-DE", { minimumFractionDigits: 1, maximumFractionDigits: 1 });
const hoechstensZehntel = zahlenformat("de-DE", { maximumFractionDigits: 1 });
const ganze = zahlenformat("de-DE", { maximumFractionDigits: 0 });

/** Betrag mit genau einer Stelle nach dem Komma */
export function zehntelText(wert: number): string {
  return zehntel(Math.abs(wert));
}

/** Höchstens eine Stelle nach dem Komma */
export function zahlText(wert: number): string {
  return hoechstensZehntel(wert);
}

export function ganzeText(wert: number): string {
  return ganze(wert);
}

interface Rate<E extends string> {
  text: string;
  einheit: E;
}

/** Verbrauch je Sekunde: Kleines in Tausendsteln, damit er nicht als Null dasteht. */
export function rateText<G extends string, K extends string>(
  jeS: number,
  kleinUnter: number,
  gross: G,
  klein: K,
): Rate<G | K> {
  const tausendstel = Math.round(jeS * 1000);
  if (tausendstel < kleinUnter * 1000) return { text: String(tausendstel), einheit: klein };
  return { text: (tausendstel / 1000).toFixed(2), einheit: gross };
}
