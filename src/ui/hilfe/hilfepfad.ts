import { findeHilfeweg } from "./hilfetexte.ts";

/** Wo ein Thema in der Spielhilfe steht, vom Kapitel an. */
export function nenneHilfePfad(thema: string): string {
  const weg = findeHilfeweg(thema);
  if (weg.length === 0) throw new Error(`Kein Thema ${thema} in der Spielhilfe`);
  return weg.join(" › ");
}
