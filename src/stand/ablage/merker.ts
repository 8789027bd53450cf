// Kleinigkeiten, die sich der Browser merkt, etwa Einstellungen. Ist sein Speicher gesperrt oder voll, läuft das Spiel
// mit den Vorgaben weiter.

import type { Rohsatz } from "../../zug/grund/rohwerte.ts";
import { satzAus } from "../format/lesehilfen.ts";

export function liesMerker(name: string): string | null {
  try {
    return localStorage.getItem(name);
  } catch {
    return null;
  }
}

/** Unlesbares ist wie leer. */
export function liesMerkersatz(name: string): Rohsatz {
  try {
    return satzAus(JSON.parse(liesMerker(name) ?? "{}"));
  } catch {
    return {};
  }
}

/** null vergisst ihn; sagt, ob der Speicher es annahm. */
export function setzeMerker(name: string, wert: string | null): boolean {
  try {
    if (wert === null) localStorage.removeItem(name);
    else localStorage.setItem(name, wert);
    return true;
  } catch {
    return false;
  }
}
