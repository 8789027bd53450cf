// Gründe, aus denen das Spiel gerade nicht weiterläuft, und wann es zuletzt gelaufen ist.

const gruende = new Set<string>();

export function pausiereUhr(an: boolean, grund = "fahrt"): void {
  if (an) gruende.add(grund);
  else gruende.delete(grund);
}

export function uhrPausiert(): boolean {
  return gruende.size > 0;
}

const SCHAUT_MS = 50;

/**
 * Schiebt auf, was der Landschaft beim Laden den Faden nähme, bis das Spiel `ms` lang läuft: Endet eine Pause, käme sonst
 * alles auf einmal. Die Antwort sagt es ab.
 */
export function nachDerPause(ms: number, tu: () => void): () => void {
  let laeuftMs = 0;
  const uhr = setInterval(() => {
    laeuftMs = uhrPausiert() ? 0 : laeuftMs + SCHAUT_MS;
    if (laeuftMs < ms) return;
    clearInterval(uhr);
    tu();
  }, SCHAUT_MS);
  return () => clearInterval(uhr);
}

/**
 * Bildzeit, bis zu der das Spiel lief oder ruhte; damit wird gestempelt, was die Landschaft zu sehen bekommt. Bliebe sie in
 * einer Pause stehen, führe der Zug dort die ganze Pause auf einmal.
 */
export const letzterTakt = { tickMs: 0 };
