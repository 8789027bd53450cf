// Jede Tafel ist ein Ordner: `tafel.ts` führt die Zeichnungen aus, `texte.ts` die Prosa der Zeitung.
// Beides wird erst geladen, wenn es jemand braucht.
import type { Wahrzeichentabelle, Wahrzeichentext } from "./eintrag.ts";
import type { Tafelname } from "./verzeichnis.ts";

type Lader = readonly [
  zeichnungen: () => Promise<Record<string, Wahrzeichentabelle>>,
  texte: () => Promise<{ TEXTE: Partial<Record<string, Wahrzeichentext>> }>,
];

// biome-ignore format: eine Zeile je Tafel
export const TAFELN: Partial<Record<Tafelname, Lader>> = {
  basel: [() => import("./basel/tafel.ts"), () => import("./basel/texte.ts")],
};
