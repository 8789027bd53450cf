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
  rhein: [() => import("./rhein/tafel.ts"), () => import("./rhein/texte.ts")],
  elsass: [() => import("./elsass/tafel.ts"), () => import("./elsass/texte.ts")],
  olten: [() => import("./olten/tafel.ts"), () => import("./olten/texte.ts")],
  bern: [() => import("./bern/tafel.ts"), () => import("./bern/texte.ts")],
  ostschweiz: [() => import("./ostschweiz/tafel.ts"), () => import("./ostschweiz/texte.ts")],
  romandie: [() => import("./romandie/tafel.ts"), () => import("./romandie/texte.ts")],
  tessin: [() => import("./tessin/tafel.ts"), () => import("./tessin/texte.ts")],
  como: [() => import("./como/tafel.ts"), () => import("./como/texte.ts")],
};
