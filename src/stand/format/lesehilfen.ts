// Kleine Prüfungen für Werte aus einem Spielstand: was nicht passt, fällt weg, statt das Spiel zu verderben.
import { istSatz, istText, type Rohsatz } from "../../zug/grund/rohwerte.ts";
import { begrenze, istZahl } from "../../zug/grund/zahlen.ts";

export function istNichtleer(x: unknown): x is string {
  return typeof x === "string" && x !== "";
}

export function satzAus(x: unknown): Rohsatz {
  return istSatz(x) ? x : {};
}

export function zahlAus<T>(x: unknown, sonst: T): number | T {
  return istZahl(x) ? x : sonst;
}

/** Eine Zahl in den Grenzen der Regeln: aus größeren würde beim Rechnen bald unendlich. */
export function zahlZwischen(x: unknown, von: number, bis: number, sonst: number): number {
  return begrenze(zahlAus(x, sonst), von, bis);
}

export function jaNeinAus(x: unknown, sonst: boolean): boolean {
  return typeof x === "boolean" ? x : sonst;
}

export function textAus<T>(x: unknown, sonst: T): string | T {
  return istText(x) ? x : sonst;
}

export function listeAus(x: unknown): readonly unknown[] {
  return Array.isArray(x) ? x : [];
}

export function texteAus(x: unknown): string[] {
  return listeAus(x).filter(istText);
}

/** Liest jeden Eintrag einer Karte; `undefined` lässt ihn weg. */
export function karteAus<T>(x: unknown, lies: (wert: unknown, schluessel: string) => T | undefined): Record<string, T> {
  const eintraege: [string, T][] = [];
  for (const [schluessel, roh] of Object.entries(satzAus(x))) {
    const wert = lies(roh, schluessel);
    if (wert !== undefined) eintraege.push([schluessel, wert]);
  }
  // fromEntries legt auch "__proto__" als gewöhnlichen Eintrag an.
  return Object.fromEntries(eintraege);
}

export const zahlOderNichts = (x: unknown): number | undefined => (istZahl(x) ? x : undefined);
const textOderNichts = (x: unknown): string | undefined => (istText(x) ? x : undefined);

export function zahlenkarteAus(x: unknown): Record<string, number> {
  return karteAus(x, zahlOderNichts);
}

export function textkarteAus(x: unknown): Record<string, string> {
  return karteAus(x, textOderNichts);
}

/** Leere Karten und Listen zählen als nicht da. */
export function nichtleer<T extends object>(x: T | undefined): T | undefined {
  return x !== undefined && Object.keys(x).length > 0 ? x : undefined;
}

export function ohneDoppelte<T>(liste: Iterable<T>): T[] {
  return [...new Set(liste)];
}

/** Loks und Orte sind Schlüssel vieler Tafeln: "constructor" fände dort, was jedes Objekt erbt. */
export const istKennung = (x: unknown): x is string => istText(x) && !(x in Object.prototype);
