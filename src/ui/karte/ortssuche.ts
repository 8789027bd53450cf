// Findet Orte, wie man sie tippt: ohne Akzente, ohne große Buchstaben, auch mitten im Namen.
import { suchform } from "../../spiel/ziele/bahnhofssuche.ts";

/** Erst wer genau so heißt, dann was so beginnt, dann was ein Wort so beginnt, dann der Rest; sonst bleibt die Reihenfolge. */
export function sucheOrte<T extends { name: string }>(orte: readonly T[], text: string, hoechstens: number): T[] {
  const gesucht = suchform(text);
  if (!gesucht) return orte.slice(0, hoechstens);
  const stufen: T[][] = [[], [], [], []];
  for (const ort of orte) {
    const name = suchform(ort.name);
    const stelle = name.indexOf(gesucht);
    if (stelle < 0) continue;
    const vorWort = stelle > 0 && /[\s(-]/.test(name[stelle - 1]);
    stufen[name === gesucht ? 0 : stelle === 0 ? 1 : vorWort ? 2 : 3].push(ort);
  }
  return stufen.flat().slice(0, hoechstens);
}
