// Macht aus den Zeilen der Katalogdatei vollständige Datensätze: was für alle Dampf- oder alle Elektroloks gleich ist,
// steht nur hier.
import { BREMSER_JE_WAGEN, type Lokmodell, type Sequenzschritt } from "./lokModelle.ts";

/**
 * The three omitted fields are the ones entfalteZugtypen fills in, so a row that tries to set its
 * own sequence is rejected by the type check.
 */
export type Katalogzeile = Omit<Lokmodell, "start_sequenz" | "stop_sequenz" | "bremser_je_wagen">;

/**
 * Tests against undefined rather than truthiness, so a warm time of 0 is kept as a real value,
 * while an omitted one leaves the key out of the step entirely.
 */
function schritt(beschreibung: string, dauer_s: number, warm_dauer_s?: number): Sequenzschritt {
  return warm_dauer_s === undefined ? { beschreibung, dauer_s } : { beschreibung, dauer_s, warm_dauer_s };
}

// Mehrere Texte sind Merkmale, nach denen Kessel und Antrieb suchen.
export const DAMPF_START: Sequenzschritt[] = [
  schritt("Wasserstand prüfen", 10, 6),
  schritt("Wasserstandsglas durchblasen", 8, 4),
  schritt("Feuer anzünden", 25, 0),
  schritt("Bläser öffnen", 8, 5),
  schritt("Kohle auflegen", 20, 6),
  schritt("Dampfdruck aufbauen", 70, 10),
  schritt("Injektor prüfen", 12, 0),
  schritt("Schmierstellen ölen", 25, 0),
  schritt("Zylinder vorwärmen", 15, 3),
  schritt("Entwässerungshähne öffnen", 8, 4),
  schritt("Bremsprobe", 19, 8),
];

/**
 * ventileOffen in kessel.ts compares the text "Dampfventile schließen" exactly; reword it here
 * alone and the valves stay at 1 through the whole shutdown.
 */
export const DAMPF_STOP: Sequenzschritt[] = [
  schritt("Regler schließen", 3),
  schritt("Handbremse anziehen", 6),
  schritt("Feuer ausräumen", 40),
  schritt("Aschkasten und Klappen schließen", 15),
  schritt("Dampfventile schließen", 11),
];

export const ELEKTRO_START: Sequenzschritt[] = [
  schritt("Bügel heben", 3.5, 3.5),
  schritt("Hauptschalter einlegen", 1.5, 1.5),
  schritt("Bremsluft füllen", 25, 5),
  schritt("Bremsprobe", 5, 3),
];

export const ELEKTRO_STOP: Sequenzschritt[] = [
  schritt("Anlasser auf null", 1),
  schritt("Handbremse anziehen", 4),
  schritt("Hauptschalter auslegen", 1),
  schritt("Bügel senken", 3.5),
];

/**
 * Builds a new record under the same ids. The sequences are assigned by reference, so all steam
 * entries share one array and changing a step through one engine changes it for the others.
 */
export function entfalteZugtypen(zeilen: Record<string, Katalogzeile>): Record<string, Lokmodell> {
  const katalog: Record<string, Lokmodell> = {};
  for (const [id, zeile] of Object.entries(zeilen)) {
    // The spread comes first so that the shared values win over equally named keys in the row.
    katalog[id] = {
      ...zeile,
      bremser_je_wagen: BREMSER_JE_WAGEN[id],
      start_sequenz: zeile.elektro ? ELEKTRO_START : DAMPF_START,
      stop_sequenz: zeile.elektro ? ELEKTRO_STOP : DAMPF_STOP,
    };
  }
  return katalog;
}
