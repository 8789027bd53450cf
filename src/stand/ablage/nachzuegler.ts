// Der Text, den der Starter beim Gehen der Seite vielleicht nicht mehr bekam. Er wartet im Browser auf den nächsten
// Start; sonst fehlten nach dem Neuladen die letzten Minuten.
import { begleitSchluessel } from "./standschluessel";
import { entschleiereStand, verschleiereStand } from "./verschleierung";

interface Nachzuegler {
  /** Seite, die ihn schrieb */
  seite: number;
  text: string;
}

const schluessel = () => begleitSchluessel("nachzuegler");

export function hebeNachzueglerAuf({ seite, text }: Nachzuegler): void {
  try {
    localStorage.setItem(schluessel(), `${seite}:${verschleiereStand(text)}`);
  } catch {
    // Dann gilt, was die Datei hat.
  }
}

export function liesNachzuegler(): Nachzuegler | null {
  try {
    const wert = localStorage.getItem(schluessel()) ?? "";
    const trenner = wert.indexOf(":");
    const text = trenner > 0 ? entschleiereStand(wert.slice(trenner + 1)) : null;
    return text === null ? null : { seite: Number(wert.slice(0, trenner)), text };
  } catch {
    return null;
  }
}

export function vergissNachzuegler(): void {
  try {
    localStorage.removeItem(schluessel());
  } catch {
    // Ein älterer Text gilt beim nächsten Start ohnehin nicht.
  }
}
