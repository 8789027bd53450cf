// Ein Spielstandordner gehört einem Starter: Zwei schrieben einander den Spielstand zu, auch wenn jeder seinen eigenen
// Port hat.
import { mkdir, readFile, unlink, writeFile } from "node:fs/promises";
import { join } from "node:path";
import { setTimeout as warte } from "node:timers/promises";

const NAME = "starter.json";
const ANTWORT_MS = 2000;
const NACHSEHEN_MS = 100;

/** @typedef {{ port: number, pid: number }} Inhaber */

/** @param {string} pfad @returns {Promise<Inhaber | null>} */
async function liesInhaber(pfad) {
  try {
    return JSON.parse(await readFile(pfad, "utf8"));
  } catch {
    return null;
  }
}

/** @param {number} pid */
function lebt(pid) {
  try {
    process.kill(pid, 0);
    return true;
  } catch (fehler) {
    return /** @type {NodeJS.ErrnoException} */ (fehler).code === "EPERM";
  }
}

/** Ob dort noch derselbe Starter antwortet. Nach einem Absturz bleibt nur die Datei. @param {Inhaber} inhaber */
async function faehrt({ port, pid }) {
  try {
    const antwort = await fetch(`http://127.0.0.1:${port}/__starter`, { signal: AbortSignal.timeout(ANTWORT_MS) });
    return antwort.ok && (await antwort.json()).pid === pid;
  } catch (fehler) {
    return /** @type {Error} */ (fehler).name === "TimeoutError" && lebt(pid);
  }
}

/**
 * Belegt den Ordner für den Starter, der schon auf `port` hört. Antwortet mit dem Port dessen, der ihn schon hat.
 * @param {string} ordner
 * @param {number} port
 * @returns {Promise<number | null>}
 */
export async function belegeOrdner(ordner, port) {
  const pfad = join(ordner, NAME);
  const eigen = JSON.stringify({ port, pid: process.pid });
  for (;;) {
    try {
      await mkdir(ordner, { recursive: true });
      await writeFile(pfad, eigen, { flag: "wx" });
    } catch (fehler) {
      // Wo sich nichts schreiben lässt, kann auch kein zweiter einen Spielstand überschreiben.
      if (/** @type {NodeJS.ErrnoException} */ (fehler).code !== "EEXIST") return null;
      const inhaber = await liesInhaber(pfad);
      if (inhaber && inhaber.port !== port && (await faehrt(inhaber))) return inhaber.port;
      await unlink(pfad).catch(() => {});
      continue;
    }
    // Räumten zwei zugleich eine alte Sperre fort, gilt die jüngere.
    await warte(NACHSEHEN_MS);
    if ((await readFile(pfad, "utf8").catch(() => "")) === eigen) return null;
  }
}
