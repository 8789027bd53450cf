// Welche Karten der Optionen offen sind, überdauert das Schließen der Ansicht. Anleitungen öffnen Karten über denselben
// Speicher.
const SPEICHER = "ferrovane-optionen-offen";

function lies(): Record<string, unknown> {
  try {
    const gelesen: unknown = JSON.parse(localStorage.getItem(SPEICHER) ?? "{}");
    return typeof gelesen === "object" && gelesen !== null ? { ...gelesen } : {};
  } catch {
    return {};
  }
}

export function istKarteOffen(schluessel: string, sonst = false): boolean {
  const offen = lies()[schluessel];
  return typeof offen === "boolean" ? offen : sonst;
}

export function merkeKarteOffen(schluessel: string, offen: boolean): void {
  try {
    localStorage.setItem(SPEICHER, JSON.stringify({ ...lies(), [schluessel]: offen }));
  } catch {
    // Dann beginnt die Ansicht beim nächsten Mal wie sonst.
  }
}
