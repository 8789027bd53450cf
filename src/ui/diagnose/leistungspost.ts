// Schreibt die Aufnahmen des Leistungsmonitors in eine Datei, wenn das Spiel vom eigenen Starter kommt.

const PFAD = "/__leistung";

let zeilen: string[] = [];
/** Einmal gescheitert, gibt es hier keinen Starter. */
let keinStarter = false;

export const gibtStarter = (): boolean => !keinStarter;

export function legeZeile(satz: object): void {
  if (!keinStarter) zeilen.push(`${JSON.stringify(satz)}\n`);
}

export async function sendeLeistungszeilen(): Promise<void> {
  if (keinStarter || zeilen.length === 0) return;
  const body = zeilen.join("");
  zeilen = [];
  try {
    const { ok } = await fetch(PFAD, { method: "POST", body });
    keinStarter = !ok;
  } catch {
    keinStarter = true;
  }
  if (keinStarter) zeilen = [];
}

/** Beim Gehen wartet niemand mehr auf eine Antwort. */
export function schickeRest(): void {
  if (!keinStarter && zeilen.length > 0) navigator.sendBeacon(PFAD, zeilen.join(""));
  zeilen = [];
}

export async function leerePost(): Promise<void> {
  zeilen = [];
  await fetch(PFAD, { method: "DELETE" }).catch(() => {});
}
