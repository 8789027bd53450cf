// Rechnet beim Bau das Land, mit dem jedes neue Spiel beginnt: Ein erster Besuch muss es dann nicht selbst rechnen.
// Aufruf: tsx werkzeuge/startland/erzeugen.ts BAUORDNER KENNUNG
import { readFile, writeFile } from "node:fs/promises";
import { join } from "node:path";
import { rechneStartland } from "./startland";

const [ordner, kennung] = process.argv.slice(2);
const lies = async (pfad: string) => new Uint8Array(await readFile(new URL(`../../${pfad}`, import.meta.url)));
await writeFile(join(ordner, "startland.bin"), await rechneStartland(lies, kennung));
