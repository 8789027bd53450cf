// `npm start`: richtet ein, was fehlt, baut, was veraltet ist, und öffnet das Spiel.
import { spawn, spawnSync } from "node:child_process";
import { existsSync, readdirSync, readFileSync, statSync } from "node:fs";
import { dirname, join } from "node:path";
import { fileURLToPath } from "node:url";
import { belegeOrdner } from "./ordnersperre.mjs";
import { erzeugeStarter } from "./server.mjs";
import { spielstandOrdner } from "./spielstandOrdner.mjs";

const wurzel = join(dirname(fileURLToPath(import.meta.url)), "..", "..");
const bau = join(wurzel, "bau");
/**
 * An unset or empty FERROVANE_PORT gives 1903; text that is no number gives NaN, which the range
 * check below turns away.
 */
const ERSTER_PORT = Number(process.env.FERROVANE_PORT || 1903);
const PORTE = 10;

/** @param {string} grund @returns {never} */
function brichAb(grund) {
  console.error(grund);
  process.exit(1);
}

/** Die älteste Fassung von Node.js, mit der sich das Spiel bauen lässt */
const noetig = JSON.parse(readFileSync(join(wurzel, "package.json"), "utf8")).engines.node.replace(">=", "");
// Numeric collation compares the parts as numbers: 22.9.0 is older than 22.12.0, where plain text
// order would say the opposite.
if (process.versions.node.localeCompare(noetig, "en", { numeric: true }) < 0)
  brichAb(`Ferrovane braucht Node.js ${noetig} oder neuer; hier läuft ${process.versions.node}.`);
// The last port tried is ERSTER_PORT + 9, so 65526 is the highest start that still ends at 65535.
if (!Number.isInteger(ERSTER_PORT) || ERSTER_PORT < 1 || ERSTER_PORT + PORTE > 65536)
  brichAb(`FERROVANE_PORT nennt keinen brauchbaren Port: „${process.env.FERROVANE_PORT}“.`);

/** @param {string} befehl @param {string[]} argumente */
function rufe(befehl, argumente) {
  const lauf = spawnSync(befehl, argumente, { cwd: wurzel, stdio: "inherit", shell: process.platform === "win32" });
  // The status is null when a signal ended the command or it could not start; that counts as a
  // failure with code 1.
  if (lauf.status !== 0) process.exit(lauf.status ?? 1);
}

/** @param {string} pfad @returns {number} */
function juengste(pfad) {
  // A missing entry counts as 0 and so makes nothing stale. A folder counts through the newest
  // file below it, not through its own time.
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
// Setup has to come first, because the build runs on the installed packages. Without
// bau/version.json its time is 0, so any existing source is newer.
if (quellen.some((name) => juengste(join(wurzel, name)) > zeit("bau/version.json"))) {
  console.log("Bauen …");
  rufe("npm", ["run", "--silent", "bau", "--", "--logLevel", "warn"]);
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
  // Detached and unreferenced, the opener does not keep the starter alive. Without the error
  // listener a missing xdg-open would end the process; the address is on the console anyway.
  spawn(befehl, argumente, { stdio: "ignore", detached: true })
    .on("error", () => {})
    .unref();
}

const ordner = spielstandOrdner();
const starter = erzeugeStarter({ bau, ordner });
let port = ERSTER_PORT;

starter.on("error", (/** @type {NodeJS.ErrnoException} */ fehler) => {
  if (fehler.code !== "EADDRINUSE") throw fehler;
  // Starting from 1903 this tries up to 1912; at 1913 it gives up.
  port += 1;
  if (port >= ERSTER_PORT + PORTE) brichAb(`Kein Port von ${ERSTER_PORT} bis ${port - 1} ist frei.`);
  starter.listen(port, "127.0.0.1");
});
starter.on("listening", async () => {
  // Claimed only once a port is really bound, since that port is handed over. If a port comes
  // back, another starter holds the folder: the browser goes there and this server closes.
  const faehrtAuf = await belegeOrdner(ordner, port);
  const adresse = `http://127.0.0.1:${faehrtAuf ?? port}/`;
  console.log(faehrtAuf ? `Ferrovane fährt schon: ${adresse}` : `Ferrovane fährt: ${adresse}\nBeenden mit Strg+C.`);
  oeffne(adresse);
  if (faehrtAuf) starter.close();
});
starter.listen(port, "127.0.0.1");
