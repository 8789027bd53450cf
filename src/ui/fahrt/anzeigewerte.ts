// Schreibweisen der Fahransicht. Gerundet wird, damit sich ein Text nur ändert, wenn man es sieht.

const ZEHNTEL = new Intl.NumberFormat("de-DE", { minimumFractionDigits: 1, maximumFractionDigits: 1 });
const HOECHSTENS_ZEHNTEL = new Intl.NumberFormat("de-DE", { maximumFractionDigits: 1 });
const GANZE = new Intl.NumberFormat("de-DE", { maximumFractionDigits: 0 });

/** Betrag mit genau einer Stelle nach dem Komma */
export function zehntelText(wert: number): string {
  return ZEHNTEL.format(Math.abs(wert));
}

/** Höchstens eine Stelle nach dem Komma */
export function zahlText(wert: number): string {
  return HOECHSTENS_ZEHNTEL.format(wert);
}

export function ganzeText(wert: number): string {
  return GANZE.format(wert);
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
