// Was die Seite schon gemeldet hat: die Fahransicht geht und kommt, eine Meldung kommt nur einmal.
import type { Hinweis } from "../../../spiel/auskunft/hinweis.ts";

const belohnungen = new Set<string>();
let letzterHinweis = 0;

export function istNeueBelohnung(schluessel: string): boolean {
  if (!schluessel || belohnungen.has(schluessel)) return false;
  belohnungen.add(schluessel);
  return true;
}

export function istNeuerHinweis(hinweis: Hinweis | null): hinweis is Hinweis {
  if (!hinweis || hinweis.nr <= letzterHinweis) return false;
  letzterHinweis = hinweis.nr;
  return true;
}

const ZUGINFO = "Zuginfo";

/** Text vor und nach dem ersten „Zuginfo“; ohne das Wort bleibt `danach` leer. */
export function teileAmZuginfo(text: string): { davor: string; danach: string | null } {
  const i = text.indexOf(ZUGINFO);
  return i < 0 ? { davor: text, danach: null } : { davor: text.slice(0, i), danach: text.slice(i + ZUGINFO.length) };
}
