// Der Text, den der Starter beim Gehen der Seite vielleicht nicht mehr bekam. Er wartet im Browser auf den nächsten
// Start; sonst fehlten nach dem Neuladen die letzten Minuten.
import { begleitSchluessel } from "./standschluessel.ts";
import { entschleiereStand, verschleiereStand } from "./verschleierung.ts";

interface Nachzuegler {
  text: string;
  /** Marken der Texte, auf die er in der Datei folgen kann */
  nach: readonly string[];
}

const schluessel = () => begleitSchluessel("nachzuegler");

export function hebeNachzueglerAuf({ text, nach }: Nachzuegler): void {
  try {
    localStorage.setItem(schluessel(), `${nach.join()}:${verschleiereStand(text)}`);
  } catch {
    // Dann gilt, was die Datei hat.
  }
}

export function liesNachzuegler(): Nachzuegler | null {
  try {
    const wert = localStorage.getItem(schluessel()) ?? "";
    const trenner = wert.indexOf(":");
    const text = trenner < 0 ? null : entschleiereStand(wert.slice(trenner + 1));
    return text === null ? null : { text, nach: wert.slice(0, trenner).split(",") };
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
