// Kleinigkeiten, die sich der Browser merkt, etwa Einstellungen. Ist sein Speicher gesperrt oder voll, gelten sie für
// diesen Besuch.

import type { Rohsatz } from "../../zug/grund/rohwerte.ts";
import { satzAus } from "../format/lesehilfen.ts";

declare global {
  /** was der Speicher nicht nahm; die Landschaft liest es im Fenster des Spiels */
  var ferrovaneMerker: Record<string, string> | undefined;
}

function desBesuchs(): Record<string, string> {
  return (globalThis.ferrovaneMerker ??= {});
}

export function liesAblage(name: string): string | null {
  try {
    return localStorage.getItem(name);
  } catch {
    return null;
  }
}

/** null entfernt den Eintrag; sagt, ob der Speicher ihn annahm. */
export function schreibeAblage(name: string, wert: string | null): boolean {
  try {
    if (wert === null) localStorage.removeItem(name);
    else localStorage.setItem(name, wert);
    return true;
  } catch {
    return false;
  }
}

export const liesMerker = (name: string): string | null =>
  Object.hasOwn(desBesuchs(), name) ? desBesuchs()[name] : liesAblage(name);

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
  delete desBesuchs()[name];
  const angenommen = schreibeAblage(name, wert);
  if (!angenommen && wert !== null) desBesuchs()[name] = wert;
  return angenommen;
}

/** Vergisst alle, die so beginnen. */
export function vergissMerker(vorsatz: string): void {
  const namen = Object.keys(desBesuchs());
  try {
    namen.push(...Object.keys(localStorage));
  } catch {
    // Ohne Speicher gibt es nur die des Besuchs.
  }
  for (const name of namen) if (name.startsWith(vorsatz)) setzeMerker(name, null);
}
