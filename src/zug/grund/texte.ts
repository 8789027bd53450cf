// Wie Geld, Wege, Zeiten und Gewichte überall geschrieben stehen.
import { zahlenformat } from "./zahlenformat.ts";

const geld = zahlenformat("de-DE", { style: "currency", currency: "EUR" });
const ganze = zahlenformat("de-DE", { maximumFractionDigits: 0 });
const zehntel = zahlenformat("de-DE", { maximumFractionDigits: 1 });

export function euroText(betrag: number): string {
  // Reste unter einem halben Cent sollen kein Minus vor die Null setzen.
  return geld(Math.abs(betrag) < 0.005 ? 0 : betrag);
}

/** In Anführungszeichen; was schon welche enthält, bekommt innen einfache. */
export const inAnfuehrung = (text: string): string => `„${text.replaceAll("„", "‚").replaceAll("“", "‘")}“`;

/** Gebühr je Wagen, die ein Ort für Schutt nimmt; in älteren Spielen zahlen manche noch dafür. */
export function gebuehrText(betrag: number): string {
  if (betrag > 0) return euroText(betrag) + " Gebühr je Wagen";
  if (betrag < 0) return "zahlt " + euroText(-betrag) + " je Wagen (Zusage von früher)";
  return "umsonst";
}

export function distanzText(meter: number): string {
  return Math.abs(meter) < 1000 ? meter.toFixed(0) + " m" : (meter / 1000).toFixed(2) + " km";
}

/** Ganze Kilometer zu dem, was `distanzText` nennt: Wo dort 8.50 km steht, sind es überall 9. */
export const ganzeKm = (km: number): number => Math.max(1, Math.round(Number(km.toFixed(2))));

/** MM:SS; die Minuten laufen über 59 hinaus. */
export function dauerText(sekunden: number): string {
  const ganze = Math.max(0, Math.floor(sekunden));
  const zweistellig = (zahl: number) => String(zahl).padStart(2, "0");
  return zweistellig(Math.floor(ganze / 60)) + ":" + zweistellig(ganze % 60);
}

export function kgText(kg: number): string {
  return kg <= 500 ? ganze(kg) + " kg" : zehntel(kg / 1000) + " t";
}

/** "2 min 05 s", auf ganze Sekunden aufgerundet */
export function formatiereMinSek(sekunden: number): string {
  const ganze = Math.max(0, Math.ceil(sekunden));
  return `${Math.floor(ganze / 60)} min ${String(ganze % 60).padStart(2, "0")} s`;
}
