// Gespeichert wird nebenher, eins nach dem anderen, wenn die Seite Ruhe hat.
import { ruhe } from "../../ruhe";
import { protokolliere } from "../malen/malProtokoll";

/** Jeder wartende Auftrag hält sein Bild im Speicher: Sind es mehr, wird nicht auf Ruhe gewartet. */
const STAU_AB = 8;

const auftraege = new Map<string, () => Promise<void>>();
let laeuft = false;

export const speicherWarten = (): number => auftraege.size;

export async function speicherLauf(): Promise<void> {
  if (laeuft) return;
  laeuft = true;
  for (const [schluessel, auftrag] of auftraege) {
    if (auftraege.size <= STAU_AB) await ruhe();
    await protokolliere(() => `speichern (${auftraege.size - 1} warten)`, auftrag).catch(() => {});
    auftraege.delete(schluessel);
  }
  laeuft = false;
}

export function merkeSpeichern(schluessel: string, auftrag: () => Promise<void>, start = true): void {
  if (!auftraege.has(schluessel)) auftraege.set(schluessel, auftrag);
  if (start) void speicherLauf();
}
