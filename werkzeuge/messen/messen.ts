// `npm run messen -- [ABSCHNITT …] [STUFE …] [ORT …]`: misst das gebaute Spiel und nennt jede Zahl neben ihrer Grenze.
// Zeiten hängen am Rechner; darum prüft sie kein Test. `BAU` nennt einen fertigen Bau, sonst wird erst gebaut.
import { loadavg } from "node:os";
import { build } from "vite";
import { holeChromium } from "../chromium.mjs";
import { oeffnePruefstand, starteBrowser3d } from "../rundfahrt/pruefstand.ts";
import { messeAnlauf } from "./anlauf.ts";
import { type Befund, befundzeile, verfehlt } from "./befund.ts";
import { STUFEN } from "./grenzen.ts";
import { type Messauftrag, OHNE_MALEN } from "./messseite.ts";
import { ORTSNAMEN } from "./orte.ts";
import { messeStadtfahrt } from "./stadtfahrt.ts";
import { messeStufen } from "./stufentafel.ts";
import { messeStunde } from "./stunde.ts";
import { messeTelefon } from "./telefon.ts";

const ABSCHNITTE: Record<string, (auftrag: Messauftrag) => Promise<Befund[]>> = {
  anlauf: messeAnlauf,
  telefon: messeTelefon,
  stufen: messeStufen,
  fahrt: messeStadtfahrt,
  stunde: messeStunde,
};

const worte = process.argv.slice(2);
const genannte = <T extends string>(namen: readonly T[]) => namen.filter((name) => worte.includes(name));
const bekannt: string[] = [...Object.keys(ABSCHNITTE), ...STUFEN, ...ORTSNAMEN];
const fremd = worte.find((wort) => !bekannt.includes(wort));
if (fremd) throw new Error(`„${fremd}“ ist unbekannt. Es gibt: ${bekannt.join(", ")}`);
if (!holeChromium()) throw new Error("Messen braucht Chrome oder Chromium; CHROMIUM nennt einen.");
if (!process.env.BAU) await build({ logLevel: "error" });

const pruefstand = await oeffnePruefstand();
const browser = await starteBrowser3d(OHNE_MALEN);
const auftrag = { browser, adresse: pruefstand.adresse, stufen: genannte(STUFEN), orte: genannte(ORTSNAMEN) };
const gewaehlt = genannte(Object.keys(ABSCHNITTE));
const befunde: Befund[] = [];
try {
  for (const name of gewaehlt.length ? gewaehlt : Object.keys(ABSCHNITTE)) {
    console.log(`— ${name}`);
    befunde.push(...(await ABSCHNITTE[name](auftrag)));
  }
} finally {
  console.log(`\n${befunde.map(befundzeile).join("\n")}\n`);
  console.log(
    `${befunde.filter(verfehlt).length} von ${befunde.length} Grenzen verfehlt. Die Grafikkarte malte nicht.`,
  );
  console.log(`${Math.round(process.uptime())} s gemessen, Last der Maschine ${loadavg()[0].toFixed(0)}`);
  await browser.close();
  pruefstand.schliesse();
}
