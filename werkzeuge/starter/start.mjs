// `npm start`: richtet ein, was fehlt, baut, was veraltet ist, und öffnet das Spiel.
import { spawn, spawnSync } from "node:child_process";
import { existsSync, readdirSync, statSync } from "node:fs";
import { dirname, join } from "node:path";
import { fileURLToPath } from "node:url";
import { erzeugeStarter } from "./server.mjs";
import { spielstandOrdner } from "./spielstandOrdner.mjs";

const wurzel = join(dirname(fileURLToPath(import.meta.url)), "..", "..");
const bau = join(wurzel, "bau");
const PORT = Number(process.env.FERROVANE_PORT ?? 1903);

/** @param {string} befehl @param {string[]} argumente */
function rufe(befehl, argumente) {
  const lauf = spawnSync(befehl, argumente, { cwd: wurzel, stdio: "inherit", shell: process.platform === "win32" });
  if (lauf.status !== 0) process.exit(lauf.status ?? 1);
}

/** @param {string} pfad @returns {number} */
function juengste(pfad) {
  const eintrag = statSync(pfad, { throwIfNoEntry: false });
  if (!eintrag) return 0;
  if (!eintrag.isDirectory()) return eintrag.mtimeMs;
  return readdirSync(pfad).reduce((neu, name) => Math.max(neu, juengste(join(pfad, name))), 0);
}

const zeit = (/** @type {string} */ name) => statSync(join(wurzel, name), { throwIfNoEntry: false })?.mtimeMs ?? 0;

if (!existsSync(join(wurzel, "node_modules")) || zeit("package-lock.json") > zeit("node_modules/.package-lock.json")) {
  console.log("Einrichten …");
  rufe("npm", ["ci", "--no-fund", "--no-audit"]);
}

const seiten = ["src", "data", "oeffentlich", "index.html", "welt3d.html"];
const bauplan = ["vite.config.ts", "package-lock.json", "werkzeuge/bau.ts", "werkzeuge/daten/packen.ts"];
const quellen = [...seiten, ...bauplan, "werkzeuge/startland"];
if (quellen.some((name) => juengste(join(wurzel, name)) > zeit("bau/version.json"))) {
  console.log("Bauen …");
  rufe("npm", ["run", "--silent", "bau"]);
}

/** @param {string} adresse */
function oeffne(adresse) {
  if (process.env.FERROVANE_OHNE_BROWSER || process.env.CI) return;
  const [befehl, ...argumente] =
    process.platform === "darwin"
      ? ["open", adresse]
      : process.platform === "win32"
        ? ["cmd", "/c", "start", "", adresse]
        : ["xdg-open", adresse];
  spawn(befehl, argumente, { stdio: "ignore", detached: true })
    .on("error", () => {})
    .unref();
}

const ordner = spielstandOrdner();
const starter = erzeugeStarter({ bau, ordner });
let port = PORT;
const adresse = () => `http://127.0.0.1:${port}/`;

/** Zwei Starter mit demselben Ordner schrieben einander den Spielstand zu. */
async function laeuftSchon() {
  try {
    const antwort = await fetch(`${adresse()}__starter`, { signal: AbortSignal.timeout(2000) });
    return antwort.ok && (await antwort.json()).ordner === ordner;
  } catch {
    return false;
  }
}

starter.on("error", async (/** @type {NodeJS.ErrnoException} */ fehler) => {
  if (fehler.code !== "EADDRINUSE") throw fehler;
  if (await laeuftSchon()) {
    console.log(`Ferrovane fährt schon: ${adresse()}`);
    oeffne(adresse());
    return;
  }
  if (port >= PORT + 9) throw fehler;
  port += 1;
  starter.listen(port, "127.0.0.1");
});
starter.on("listening", () => {
  console.log(`Ferrovane fährt: ${adresse()}\nBeenden mit Strg+C.`);
  oeffne(adresse());
});
starter.listen(port, "127.0.0.1");
