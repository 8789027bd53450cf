// Schreibt das Gelände der 3D-Welt aus den Faktentabellen und dem Netz: `npm run gelaende -- <Ordner der Fakten>`.
import { readFileSync } from "node:fs";
import { dirname, join } from "node:path";
import { fileURLToPath } from "node:url";
import { fuelleSpieldaten } from "../../src/zug/daten/datenlader.ts";
import { faktenordner, leseFakten } from "../daten/fakten.ts";
import { schreibeGelaende } from "./schreiben.ts";
import { baueUrland } from "./urland.ts";

const ZIEL = join(dirname(fileURLToPath(import.meta.url)), "../../oeffentlich/welt3d/netz");

const melde = (text: string) => console.log(`${(performance.now() / 1000).toFixed(0).padStart(4)} s  ${text}`);

const urland = baueUrland(leseFakten(faktenordner()));
melde(`${urland.laeufe.length} Läufe`);
await fuelleSpieldaten(async (adresse) => readFileSync(adresse));
schreibeGelaende(ZIEL, urland, melde);
