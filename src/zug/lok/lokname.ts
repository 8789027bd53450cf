// Der Name auf dem Schild einer Lok.
import type { Spielzustand } from "../spielzustand";

/** Mehr Zeichen passen nicht auf das Schild. */
export const LOKNAME_MAX = 14;

export type Namensantwort = { ok: true; name: string } | { ok: false; grund: string };

/** Tauft eine Lok. Der Name bleibt, wie er getippt ist; wer ihn in ein Bild schreibt, maskiert ihn dort. */
export function vergibLokName(
  zustand: Partial<Pick<Spielzustand, "lokNamen">>,
  lok: string,
  eingabe: string,
): Namensantwort {
  const name = eingabe.replace(/\s+/g, " ").trim();
  if (!name) return { ok: false, grund: "Der Name ist leer" };
  if (name.length > LOKNAME_MAX) {
    return { ok: false, grund: `Höchstens ${LOKNAME_MAX} Zeichen – mehr passt nicht aufs Schild` };
  }
  const namen = (zustand.lokNamen ??= {});
  const klein = name.toLowerCase();
  for (const andere in namen) {
    if (andere !== lok && namen[andere].toLowerCase() === klein) {
      return { ok: false, grund: "Diesen Namen trägt schon eine andere Lok" };
    }
  }
  namen[lok] = name;
  return { ok: true, name };
}
