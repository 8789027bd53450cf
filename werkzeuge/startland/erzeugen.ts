// Rechnet beim Bau das Land und die Strecke, mit denen jedes neue Spiel beginnt: Ein erster Besuch muss es dann nicht
// selbst rechnen. Aufruf: tsx werkzeuge/startland/erzeugen.ts BAUORDNER KENNUNG
import { readFile, writeFile } from "node:fs/promises";
import { join } from "node:path";
import type { Streckenvorrat } from "../../src/ui/start/streckenvorrat.ts";
import { fuelleSpieldaten } from "../../src/zug/daten/datenlader.ts";
import { leseStreckenName, standardStrecke } from "../../src/zug/strecke/profil.ts";
import { holeStreckenplan, packeStreckenplan } from "../../src/zug/strecke/streckenplan.ts";
import { rechneStartland } from "./startland.ts";

const [ordner, bau] = process.argv.slice(2);
const lies = async (pfad: string) => new Uint8Array(await readFile(new URL(`../../${pfad}`, import.meta.url)));
await writeFile(join(ordner, "startland.bin"), await rechneStartland(lies, bau));

await fuelleSpieldaten((adresse) => readFile(adresse));
const name = leseStreckenName(standardStrecke());
const plan = name && holeStreckenplan(name, []) && packeStreckenplan(name, []);
if (!plan) throw new Error("Die erste Strecke fehlt");
await writeFile(join(ordner, "startstrecke.json"), JSON.stringify({ bau, ...plan } satisfies Streckenvorrat));
