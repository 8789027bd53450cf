// Welche Karten der Optionen offen sind, überdauert das Schließen der Ansicht. Anleitungen öffnen Karten über denselben
// Speicher.
import { liesMerkersatz, setzeMerker } from "../../stand/ablage/merker.ts";

const SPEICHER = "ferrovane-optionen-offen";

export function istKarteOffen(schluessel: string, sonst = false): boolean {
  const offen = liesMerkersatz(SPEICHER)[schluessel];
  return typeof offen === "boolean" ? offen : sonst;
}

export function merkeKarteOffen(schluessel: string, offen: boolean): void {
  setzeMerker(SPEICHER, JSON.stringify({ ...liesMerkersatz(SPEICHER), [schluessel]: offen }));
}
