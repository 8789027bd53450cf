// Gründe, aus denen das Spiel gerade nicht weiterläuft, und wann es zuletzt gelaufen ist.

const gruende = new Set<string>();

export function pausiereUhr(an: boolean, grund = "fahrt"): void {
  if (an) gruende.add(grund);
  else gruende.delete(grund);
}

export function uhrPausiert(): boolean {
  return gruende.size > 0;
}

/** Schiebt auf, was der Landschaft beim Laden den Faden nähme; frühestens nach `ms`. Die Antwort sagt es ab. */
export function nachDerPause(ms: number, tu: () => void): () => void {
  const uhr = setInterval(() => {
    if (uhrPausiert()) return;
    clearInterval(uhr);
    tu();
  }, ms);
  return () => clearInterval(uhr);
}

/** Bildzeit des letzten Spielschritts; damit wird gestempelt, was die Landschaft zu sehen bekommt. */
export const letzterTakt = { tickMs: 0 };
