// Das Wissen der Gesellschaft überdauert das Neuladen in der Objektdatenbank des Browsers; der Dienst schickt dann
// nur, was neu ist.

import { type IDBPDatabase, openDB } from "idb";
import { listeAus, satzAus, texteAus } from "../../stand/format/lesehilfen.ts";
import { istText } from "../../zug/grund/rohwerte.ts";
import { istZahl } from "../../zug/grund/zahlen.ts";
import type { Gesellschaftskunde, Kundeneintrag } from "./gesellschaftskunde.ts";

const KUNDEN_ABLAGE = "kunde";
const DATENBANK = "ferrovane-gesellschaft";

/**
 * Names that differ only in upper and lower case share one entry.
 */
function kundenSchluessel(name: string): string {
  return name.toLowerCase();
}

/**
 * Opens and closes the database for each access. Any failure becomes undefined, which for the
 * reader looks the same as an entry that does not exist.
 */
async function mitDatenbank<T>(arbeite: (datenbank: IDBPDatabase) => Promise<T>): Promise<T | undefined> {
  if (typeof indexedDB === "undefined") return undefined;
  let datenbank: IDBPDatabase | undefined;
  try {
    // The upgrade runs only when the database is new or its version rises, so another store needs
    // a higher number. The store has no key path, so put must be given the key.
    datenbank = await openDB(DATENBANK, 1, { upgrade: (neue) => void neue.createObjectStore(KUNDEN_ABLAGE) });
    // The await matters: without it the database would be closed before the work is done, and a
    // failure would escape the catch.
    return await arbeite(datenbank);
  } catch {
    // Ohne Ablage holt das Spiel alles beim Dienst.
    return undefined;
  } finally {
    datenbank?.close();
  }
}

export async function leseKundenAblage(name: string, id: number): Promise<Kundeneintrag[] | null> {
  const ablage = satzAus(await mitDatenbank((datenbank) => datenbank.get(KUNDEN_ABLAGE, kundenSchluessel(name))));
  const { nach } = ablage;
  // The entry is found by name, so the id has to confirm that it belongs to this company.
  if (ablage.id !== id || !istZahl(nach) || nach <= 0) return null;
  const halte = listeAus(ablage.h).flatMap((eintrag) => {
    const [bahnhof, von, ms] = listeAus(eintrag);
    if (!istText(bahnhof)) return [];
    // With nach at 12, ["Olten", "", 5] becomes s "h:Olten", nr 12, ms 5. Single numbers are not
    // stored, so every entry gets the common one.
    return [{ s: `h:${bahnhof}`, nr: nach, von: istText(von) ? von : "", ms: istZahl(ms) ? ms : 0 }];
  });
  const ohneFinder = (art: string, liste: unknown) =>
    texteAus(liste).map((wert) => ({ s: `${art}:${wert}`, nr: nach, von: "", ms: 0 }));
  return [...halte, ...ohneFinder("n", ablage.n), ...ohneFinder("a", ablage.a)];
}

export async function schreibeKundenAblage(name: string, kunde: Gesellschaftskunde): Promise<void> {
  const { id, nach, halte, namen, abschnitte } = kunde;
  // The reader would reject such an entry anyway.
  if (nach <= 0) return;
  // The order station, finder, time is the one leseKundenAblage unpacks.
  const h = [...halte].map(([bahnhof, { von, ms }]) => [bahnhof, von, ms]);
  const ablage = { id, nach, h, n: [...namen], a: [...abschnitte] };
  await mitDatenbank((datenbank) => datenbank.put(KUNDEN_ABLAGE, ablage, kundenSchluessel(name)));
}
