// Gründe, aus denen das Spiel gerade nicht weiterläuft, und wann es zuletzt gelaufen ist.

const gruende = new Set<string>();

export function setzePause(an: boolean, grund = "fahrt"): void {
  if (an) gruende.add(grund);
  else gruende.delete(grund);
}

export function istPausiert(): boolean {
  return gruende.size > 0;
}

/** Bildzeit des letzten Spielschritts; damit wird gestempelt, was die Landschaft zu sehen bekommt. */
export const letzterTakt = { tickMs: 0 };
