// Jede Tafel ist ein Ordner: `tafel.ts` führt die Zeichnungen aus, `texte.ts` die Prosa der Zeitung.
// Beides wird erst geladen, wenn es jemand braucht.
import type { Wahrzeichentabelle, Wahrzeichentext } from "./eintrag.ts";
import type { Tafelname } from "./verzeichnis.ts";

/**
 * A pair of deferred imports, drawings first and prose second. Nothing is fetched while the table
 * is being built; `TAFELN.basel[0]()` requests `./basel/tafel.ts` alone and leaves the prose
 * untouched. The folder carries the name of the key, and inside it the two file names are fixed,
 * so a new board needs a folder, a `Tafelname` and a line here. The paths are written out as
 * literals because bundlers can only resolve and split imports they can read statically.
 * `tafel.ts` may name its exports freely as long as they are tables, whereas `texte.ts` has to
 * export `TEXTE`, whose lookups can come back undefined.
 */
type Lader = readonly [
  zeichnungen: () => Promise<Record<string, Wahrzeichentabelle>>,
  texte: () => Promise<{ TEXTE: Partial<Record<string, Wahrzeichentext>> }>,
];

// biome-ignore format: eine Zeile je Tafel
export const TAFELN: Readonly<Record<Tafelname, Lader>> = {
  basel: [() => import("./basel/tafel.ts"), () => import("./basel/texte.ts")],
  rhein: [() => import("./rhein/tafel.ts"), () => import("./rhein/texte.ts")],
  elsass: [() => import("./elsass/tafel.ts"), () => import("./elsass/texte.ts")],
  olten: [() => import("./olten/tafel.ts"), () => import("./olten/texte.ts")],
  bern: [() => import("./bern/tafel.ts"), () => import("./bern/texte.ts")],
  ostschweiz: [() => import("./ostschweiz/tafel.ts"), () => import("./ostschweiz/texte.ts")],
  romandie: [() => import("./romandie/tafel.ts"), () => import("./romandie/texte.ts")],
  tessin: [() => import("./tessin/tafel.ts"), () => import("./tessin/texte.ts")],
  como: [() => import("./como/tafel.ts"), () => import("./como/texte.ts")],
  sachsen: [() => import("./sachsen/tafel.ts"), () => import("./sachsen/texte.ts")],
  nord: [() => import("./nord/tafel.ts"), () => import("./nord/texte.ts")],
  hannover: [() => import("./hannover/tafel.ts"), () => import("./hannover/texte.ts")],
  preussen: [() => import("./preussen/tafel.ts"), () => import("./preussen/texte.ts")],
  schlesien: [() => import("./schlesien/tafel.ts"), () => import("./schlesien/texte.ts")],
  rheinfelden: [() => import("./rheinfelden/tafel.ts"), () => import("./rheinfelden/texte.ts")],
  mailand: [() => import("./mailand/tafel.ts"), () => import("./mailand/texte.ts")],
  wuerttemberg: [() => import("./wuerttemberg/tafel.ts"), () => import("./wuerttemberg/texte.ts")],
  bayern: [() => import("./bayern/tafel.ts"), () => import("./bayern/texte.ts")],
  franken: [() => import("./franken/tafel.ts"), () => import("./franken/texte.ts")],
  mitteldeutschland: [() => import("./mitteldeutschland/tafel.ts"), () => import("./mitteldeutschland/texte.ts")],
  westfalen: [() => import("./westfalen/tafel.ts"), () => import("./westfalen/texte.ts")],
  hessen: [() => import("./hessen/tafel.ts"), () => import("./hessen/texte.ts")],
  pfalz: [() => import("./pfalz/tafel.ts"), () => import("./pfalz/texte.ts")],
  brandenburg: [() => import("./brandenburg/tafel.ts"), () => import("./brandenburg/texte.ts")],
};
