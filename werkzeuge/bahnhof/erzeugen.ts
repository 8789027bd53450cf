// Schreibt die Modelle der Empfangsgebäude nach oeffentlich/modelle/bahnhof.
import { mkdirSync, writeFileSync } from "node:fs";
import { join } from "node:path";
import { BAHNHOFSBAUTEN, type Bahnhofsgroesse, type Bahnhofsland } from "../../src/bauten/bahnhofsbauten";
import { baueBahnhof } from "./bauen";
import { FELDNAMEN, maleFarbtafel } from "./farbtafel";
import { schreibeGlb } from "./glb";

/**
 * Runs on import: builds each station in turn, packs it with its country's colour table through
 * schreibeGlb, writes it under land_groesse.glb and prints sizes.
 */
const ziel = join(import.meta.dirname, "../../oeffentlich/modelle/bahnhof");
mkdirSync(ziel, { recursive: true });
/**
 * The same for all countries, since only the colours differ and not the order of the fields.
 */
const farbfelder = Object.fromEntries(FELDNAMEN.map((name, k) => [name, k]));
let summe = 0;
for (const land of Object.keys(BAHNHOFSBAUTEN) as Bahnhofsland[]) {
  for (const groesse of Object.keys(BAHNHOFSBAUTEN[land]) as Bahnhofsgroesse[]) {
    const { netz, schild } = baueBahnhof(land, groesse);
    const { lage, stil, hoehe, platz } = schild;
    const extras = { stil, hoehe_m: hoehe, platz_m: platz, land };
    const datei = schreibeGlb(netz, maleFarbtafel(land), farbfelder, [{ lage, extras }]);
    // An existing file of the same name is overwritten; files of stations no longer listed stay
    // where they are.
    writeFileSync(join(ziel, `${land}_${groesse}.glb`), datei);
    summe += datei.length;
    // Three indices make one triangle.
    console.log(`${land}_${groesse}: ${netz.index.length / 3} Dreiecke, ${Math.round(datei.length / 1024)} KB`);
  }
}
console.log(`${Math.round(summe / 1024)} KB`);
