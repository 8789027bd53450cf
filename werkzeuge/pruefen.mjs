// `npm test`: Typen, Ordnung, Bau, dann alle Tests samt Rundfahrt durch das Spiel im Browser.
import { spawnSync } from "node:child_process";
import { existsSync, mkdtempSync, readFileSync, rmSync } from "node:fs";
import { tmpdir } from "node:os";
import { dirname, join } from "node:path";
import { fileURLToPath } from "node:url";
import { holeChromium, holeMesa } from "./chromium.mjs";

const wurzel = join(dirname(fileURLToPath(import.meta.url)), "..");

/** @param {string} was @param {string} befehl @param {string[]} argumente @param {NodeJS.ProcessEnv} [umgebung] */
function schritt(was, befehl, argumente, umgebung = process.env) {
  console.log(`\n— ${was}`);
  const lauf = spawnSync(befehl, argumente, {
    cwd: wurzel,
    stdio: "inherit",
    env: umgebung,
    shell: process.platform === "win32",
  });
  // status is null when the command could not start or was killed by a signal; that counts as
  // failure 1.
  return lauf.status ?? 1;
}

/** @param {string} was @param {string} befehl @param {string[]} argumente */
function muss(was, befehl, argumente) {
  // Unlike schritt alone, a failure here ends the whole run with the command's own exit code.
  const ende = schritt(was, befehl, argumente);
  if (ende !== 0) {
    console.error(`\n${was}: fehlgeschlagen.`);
    process.exit(ende);
  }
}

if (!existsSync(join(wurzel, "node_modules"))) muss("Einrichten", "npm", ["ci", "--no-fund", "--no-audit"]);

/**
 * Looked up before the long steps, so a missing browser shows at once and not after the build.
 */
const chromium = holeChromium();
if (!chromium) {
  console.error(
    "Die Rundfahrt braucht Chrome oder Chromium: einrichten (Debian: apt install chromium) oder mit CHROMIUM=/pfad/zum/browser nennen.",
  );
  process.exit(1);
}

holeMesa();

muss("Typen", "npm", ["run", "--silent", "typen"]);
muss("Ordnung", "npm", ["run", "--silent", "ordnung"]);
muss("Bau", "npm", ["run", "--silent", "bau"]);

const ablage = mkdtempSync(join(tmpdir(), "ferrovane-pruefung-"));
const bericht = join(ablage, "bericht.json");
/**
 * Calls schritt, not muss: failed tests must not end the run before the report is read and the
 * folder removed.
 */
const ende = schritt(
  "Tests und Rundfahrt",
  "npx",
  ["vitest", "run", "--reporter=default", "--reporter=json", `--outputFile=${bericht}`],
  { ...process.env, CHROMIUM: chromium },
);
/** @type {{ numPassedTests: number, numFailedTests: number }} */
const zahlen = existsSync(bericht)
  ? JSON.parse(readFileSync(bericht, "utf8"))
  : { numPassedTests: 0, numFailedTests: 0 };
// Has to come before process.exit, which lets no later line run.
rmSync(ablage, { recursive: true, force: true });
console.log(`\n${zahlen.numPassedTests} passed, ${zahlen.numFailedTests} failed`);
// The exit code of the test run decides, not the counts: without a report these read 0 and 0 even
// if the run broke off.
process.exit(ende);
