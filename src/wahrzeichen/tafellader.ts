// Jede Tafel hat zwei Dateien: die Zeichnungen in `tafeln`, die Prosa der Zeitung in `texte`.
// Beide werden erst geladen, wenn sie jemand braucht.
import type { Wahrzeichentabelle, Wahrzeichentext } from "./eintrag.ts";
import type { Tafelname } from "./verzeichnis.ts";

/**
 * Position decides the meaning: index 0 loads the drawings, index 1 the prose; the labels exist
 * for the type checker alone. Both are functions because `import()` starts loading as soon as it
 * is evaluated. Calling one again yields the same module. The drawings arrive as the whole module,
 * typed by string keys, so the export name is free but every export must be a table. The prose
 * must be exported as `TEXTE`, and a key may lack a text. `Record<Tafelname, Lader>` demands an
 * entry for each name; here key and file name agree. A failed load rejects the promise.
 */
type Lader = readonly [
  zeichnungen: () => Promise<Record<string, Wahrzeichentabelle>>,
  texte: () => Promise<{ TEXTE: Partial<Record<string, Wahrzeichentext>> }>,
];

// biome-ignore format: eine Zeile je Tafel
export const TAFELN: Readonly<Record<Tafelname, Lader>> = {
  basel: [() => import("./tafeln/basel.ts"), () => import("./texte/basel.ts")],
  rheinstrom: [() => import("./tafeln/rheinstrom.ts"), () => import("./texte/rheinstrom.ts")],
  elsassBaden: [() => import("./tafeln/elsassBaden.ts"), () => import("./texte/elsassBaden.ts")],
  oltenFreiburg: [() => import("./tafeln/oltenFreiburg.ts"), () => import("./texte/oltenFreiburg.ts")],
  bernZug: [() => import("./tafeln/bernZug.ts"), () => import("./texte/bernZug.ts")],
  ostschweiz: [() => import("./tafeln/ostschweiz.ts"), () => import("./texte/ostschweiz.ts")],
  romandie: [() => import("./tafeln/romandie.ts"), () => import("./texte/romandie.ts")],
  tessinUri: [() => import("./tafeln/tessinUri.ts"), () => import("./texte/tessinUri.ts")],
  ludwigshafenComo: [() => import("./tafeln/ludwigshafenComo.ts"), () => import("./texte/ludwigshafenComo.ts")],
  koenigreichSachsen: [() => import("./tafeln/koenigreichSachsen.ts"), () => import("./texte/koenigreichSachsen.ts")],
  nord: [() => import("./tafeln/nord.ts"), () => import("./texte/nord.ts")],
  hannover: [() => import("./tafeln/hannover.ts"), () => import("./texte/hannover.ts")],
  preussen: [() => import("./tafeln/preussen.ts"), () => import("./texte/preussen.ts")],
  schlesien: [() => import("./tafeln/schlesien.ts"), () => import("./texte/schlesien.ts")],
  rheinfelden: [() => import("./tafeln/rheinfelden.ts"), () => import("./texte/rheinfelden.ts")],
  mailand: [() => import("./tafeln/mailand.ts"), () => import("./texte/mailand.ts")],
  wuerttemberg: [() => import("./tafeln/wuerttemberg.ts"), () => import("./texte/wuerttemberg.ts")],
  bayern: [() => import("./tafeln/bayern.ts"), () => import("./texte/bayern.ts")],
  franken: [() => import("./tafeln/franken.ts"), () => import("./texte/franken.ts")],
  mitteldeutschland: [() => import("./tafeln/mitteldeutschland.ts"), () => import("./texte/mitteldeutschland.ts")],
  niederrheinWestfalen: [() => import("./tafeln/niederrheinWestfalen.ts"), () => import("./texte/niederrheinWestfalen.ts")],
  hessen: [() => import("./tafeln/hessen.ts"), () => import("./texte/hessen.ts")],
  pfalzSaar: [() => import("./tafeln/pfalzSaar.ts"), () => import("./texte/pfalzSaar.ts")],
  brandenburgPommern: [() => import("./tafeln/brandenburgPommern.ts"), () => import("./texte/brandenburgPommern.ts")],
};
