// `npm run modelle [-- FILTER …]` schreibt die 3D-Modelle nach oeffentlich/modelle.
import { mkdirSync, writeFileSync } from "node:fs";
import { dirname, join } from "node:path";
import { alleModelle } from "./alleModelle.ts";
import { zaehleDreiecke } from "./baukasten/modell.ts";
import { schreibeGlb } from "./schreibeGlb.ts";

/**
 * Resolved from this module's own directory, so the script can be started from anywhere.
 */
const ZIEL = join(import.meta.dirname, "../../oeffentlich/modelle");
const filter = process.argv.slice(2);

for (const { name, baue, stoffliste } of await alleModelle()) {
  // Without arguments every model is built; otherwise one matching word is enough, and it may
  // match any part of the name.
  if (filter.length > 0 && !filter.some((wort) => name.includes(wort))) continue;
  const modell = baue();
  const datei = await schreibeGlb(modell);
  const pfad = join(ZIEL, name);
  // A name may contain subfolders, so the parent of the target file is created first.
  mkdirSync(dirname(pfad), { recursive: true });
  writeFileSync(`${pfad}.glb`, datei);
  if (stoffliste) writeFileSync(`${pfad}_stoffe.json`, JSON.stringify(stoffliste));
  console.log(`${name}: ${zaehleDreiecke(modell.knoten)} Dreiecke, ${Math.round(datei.length / 1000)} kB`);
}
