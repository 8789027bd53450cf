// `npm run messen`: wie lange es vom Aufruf bis zum fahrbereiten Spiel dauert und wie viel Skript davor kommt,
// danach die Messungen neben den Regeln. Zahlen hängen am Rechner; darum prüft sie kein Test.
import { spawnSync } from "node:child_process";
import { mkdtempSync, rmSync } from "node:fs";
import { tmpdir } from "node:os";
import { dirname, join } from "node:path";
import { fileURLToPath } from "node:url";
import { chromium } from "playwright-core";
import { holeChromium } from "./chromium.mjs";
import { erzeugeStarter } from "./starter/server.mjs";

const wurzel = join(dirname(fileURLToPath(import.meta.url)), "..");
const ZIELE = { "erster Start": 3000, "weiterer Start": 1500 };
const SKRIPT_HOECHSTENS_KB = 400;

/** @param {string[]} argumente */
const rufe = (argumente) =>
  spawnSync("npm", ["run", "--silent", ...argumente], {
    cwd: wurzel,
    stdio: "inherit",
    shell: process.platform === "win32",
  });

const pfad = holeChromium();
if (!pfad) throw new Error("Messen braucht Chrome oder Chromium; CHROMIUM nennt einen.");
// Must come before the server starts, which is handed the `bau` folder.
rufe(["bau"]);

const ordner = mkdtempSync(join(tmpdir(), "messen-"));
const starter = erzeugeStarter({ bau: join(wurzel, "bau"), ordner });
// Port 0 lets the system pick a free one, so the address can only be read once listening has
// begun.
await new Promise((fertig) => starter.listen(0, "127.0.0.1", () => fertig(undefined)));
const ort = /** @type {import("node:net").AddressInfo} */ (starter.address());
const browser = await chromium.launch({ executablePath: pfad, args: ["--disable-background-networking"] });
/**
 * Both rounds share this context but open a fresh page: what the first start leaves in cache and
 * storage is there for the second, which is the difference being measured.
 */
const raum = await browser.newContext({ viewport: { width: 1280, height: 800 } });

for (const [name, ziel] of Object.entries(ZIELE)) {
  const seite = await raum.newPage();
  let skript = 0;
  // Closed once the menu is there, so scripts whose response comes later don't count.
  let offen = true;
  seite.on("response", async (antwort) => {
    // The body size is taken as transferred, that is compressed; `Math.max` keeps a negative size
    // from lowering the sum.
    if (offen && antwort.url().endsWith(".js"))
      skript += Math.max(0, (await antwort.request().sizes()).responseBodySize);
  });
  const anfang = performance.now();
  // `commit` returns as soon as the navigation is accepted, leaving the wait for the menu to
  // decide when the clock stops.
  await seite.goto(`http://127.0.0.1:${ort.port}/?laden=schonend`, { waitUntil: "commit" });
  await seite.locator("[data-teil=menue]").first().waitFor({ timeout: 120000 });
  const ms = Math.round(performance.now() - anfang);
  offen = false;
  console.log(`${name}: ${ms} ms bis zum fahrbereiten Spiel (Ziel ${ziel})`);
  if (skript) console.log(`  Skript davor: ${Math.round(skript / 1000)} kB gepackt (Ziel ${SKRIPT_HOECHSTENS_KB})`);
  await seite.close();
}
// The browser goes first, then the server it was talking to, and last the folder that server was
// given.
await browser.close();
starter.close();
rmSync(ordner, { recursive: true, force: true });
rufe(["messen:regeln"]);
