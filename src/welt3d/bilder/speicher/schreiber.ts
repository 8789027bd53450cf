// Gespeichert wird nebenher, eins nach dem anderen, wenn die Seite Ruhe hat.
import { ruhe } from "../../ruhe.ts";
import { protokolliere } from "../malen/malProtokoll.ts";

/** Jeder wartende Auftrag hält sein Bild im Speicher: Sind es mehr, wird nicht auf Ruhe gewartet. */
const STAU_AB = 8;

const auftraege = new Map<string, () => Promise<void>>();
let laeuft = false;
let schreibt = false;

export const speicherWarten = (): number => auftraege.size + Number(schreibt);

export async function speicherLauf(): Promise<void> {
  if (laeuft) return;
  laeuft = true;
  for (const [schluessel, auftrag] of auftraege) {
    if (auftraege.size <= STAU_AB) await ruhe();
    // Schon jetzt von der Liste: Was sich während des Schreibens ändert, meldet sich neu an.
    auftraege.delete(schluessel);
    schreibt = true;
    await protokolliere(() => `speichern (${auftraege.size} warten)`, auftrag).catch(() => {});
    schreibt = false;
  }
  laeuft = false;
}

export function merkeSpeichern(schluessel: string, auftrag: () => Promise<void>, start = true): void {
  if (!auftraege.has(schluessel)) auftraege.set(schluessel, auftrag);
  if (start) void speicherLauf();
}
