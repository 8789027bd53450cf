import type { Anzeigestand } from "../../spiel/auskunft/anzeigestand.ts";
import { distanzText } from "../../zug/grund/texte.ts";

/** Was vor dem Zug liegt, während der Spieler woanders hinsieht; leer, solange nichts droht. */
export function gefahrenhinweis({ geschwindigkeitKmh, entgleist, vorschau }: Anzeigestand): string {
  if (Math.abs(geschwindigkeitKmh) < 1 || entgleist) return "";
  const stelle = vorschau.find(({ wichtig }) => wichtig);
  if (!stelle) return "";
  if (stelle.ohneDistanz) return stelle.text;
  return `${stelle.text} ${stelle.imSegment ? "noch" : "in"} ${distanzText(stelle.distanzM)}`;
}
