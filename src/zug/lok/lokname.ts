// Der Name auf dem Schild einer Lok: getauft vom Spieler oder nach einem Ort.
import { netzKnoten } from "../netz/orte.ts";
import { bahnhofsName } from "../netz/schluessel.ts";
import type { Spielzustand } from "../spielzustand.ts";

/** Mehr Zeichen passen nicht auf das Schild. */
export const LOKNAME_MAX = 14;

export type Namensantwort = { ok: true; name: string } | { ok: false; grund: string };

/** Tauft eine Lok. Der Name bleibt, wie er getippt ist; wer ihn in ein Bild schreibt, maskiert ihn dort. */
export function vergibLokName(
  zustand: Partial<Pick<Spielzustand, "lokNamen">>,
  lok: string,
  eingabe: string,
): Namensantwort {
  const name = eingabe.replace(/\s+/g, " ").trim();
  if (!name) return { ok: false, grund: "Der Name ist leer" };
  if (name.length > LOKNAME_MAX) {
    return { ok: false, grund: `Höchstens ${LOKNAME_MAX} Zeichen – mehr passt nicht aufs Schild` };
  }
  const namen = (zustand.lokNamen ??= {});
  const klein = name.toLowerCase();
  for (const andere in namen) {
    if (andere !== lok && namen[andere].toLowerCase() === klein) {
      return { ok: false, grund: "Diesen Namen trägt schon eine andere Lok" };
    }
  }
  namen[lok] = name;
  return { ok: true, name };
}

/** Zusätze der zweiten bis zehnten Lok gleichen Namens; danach folgen Ziffern. */
const ZAHLZEICHEN: readonly string[] = ["", " II", " III", " IV", " V", " VI", " VII", " VIII", " IX", " X"];

function kuerzeText(text: string, max = LOKNAME_MAX): string {
  const glatt = text.replace(/\s+/g, " ").trim();
  return glatt.length > max ? glatt.slice(0, max - 1).trimEnd() + "." : glatt;
}

type MitLoknamen = Pick<Spielzustand, "lokNamen">;

/** Name der Lok; hat sie keinen, bekommt sie einen aus dem Text und behält ihn. */
export function lokNameAusOrt(state: MitLoknamen, lok: string, text: string): string {
  state.lokNamen ??= {};
  const namen = state.lokNamen;
  if (Object.hasOwn(namen, lok) && namen[lok]) return namen[lok];
  const bahnhof = netzKnoten(text);
  const grundname = bahnhof === null ? text : bahnhofsName(bahnhof);
  if (!grundname.trim()) return "";
  const vergeben = new Set(Object.values(namen));
  let name = kuerzeText(grundname);
  for (let nummer = 1; vergeben.has(name); nummer++) {
    const zusatz = ZAHLZEICHEN[nummer] ?? " " + (nummer + 1);
    name = kuerzeText(grundname, LOKNAME_MAX - zusatz.length) + zusatz;
  }
  namen[lok] = name;
  return name;
}

/** Namen aus Zeiten längerer Schilder; läuft beim Start des Spiels. */
export function kuerzeLokNamen(state: MitLoknamen): void {
  for (const [lok, name] of Object.entries(state.lokNamen ?? {})) {
    if (name.length <= LOKNAME_MAX) continue;
    delete state.lokNamen[lok];
    lokNameAusOrt(state, lok, name);
  }
}
