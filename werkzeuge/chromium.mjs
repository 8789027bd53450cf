// Findet einen Chrome oder Chromium für Rundfahrt und Messungen; lädt selbst keinen herunter.
import { spawnSync } from "node:child_process";
import { existsSync } from "node:fs";
import { delimiter, join } from "node:path";

const NAMEN = ["chromium", "google-chrome", "google-chrome-stable", "chromium-browser", "chrome", "chrome.exe"];
const ORTE = [
  "/Applications/Google Chrome.app/Contents/MacOS/Google Chrome",
  "/Applications/Chromium.app/Contents/MacOS/Chromium",
  "C:\\Program Files\\Google\\Chrome\\Application\\chrome.exe",
  "C:\\Program Files (x86)\\Google\\Chrome\\Application\\chrome.exe",
];

export function findeChromium() {
  if (process.env.CHROMIUM) return existsSync(process.env.CHROMIUM) ? process.env.CHROMIUM : undefined;
  const pfade = (process.env.PATH ?? "").split(delimiter).flatMap((ordner) => NAMEN.map((name) => join(ordner, name)));
  return [...pfade, ...ORTE].find((pfad) => existsSync(pfad));
}

/** Nur auf Debian als root; sonst bleibt es bei dem, was da ist. @param {string} was @param {string[]} pakete */
function richteEin(was, pakete) {
  if (process.getuid?.() !== 0 || !existsSync("/usr/bin/apt-get")) return;
  console.log(`${was} wird eingerichtet …`);
  const umgebung = { ...process.env, DEBIAN_FRONTEND: "noninteractive" };
  spawnSync("apt-get", ["update", "-qq"], { stdio: "ignore", env: umgebung });
  spawnSync("apt-get", ["install", "-y", "-qq", "--no-install-recommends", ...pakete], {
    stdio: ["ignore", "ignore", "inherit"],
    env: umgebung,
  });
}

/** Wie `findeChromium`, richtet aber das Paket ein, wenn keines da ist. */
export function holeChromium() {
  if (!findeChromium() && !process.env.CHROMIUM) richteEin("Chromium", ["chromium"]);
  return findeChromium();
}

/** Ohne Grafikkarte malt Mesa etwa fünfmal so viele Bilder wie der Ersatz, den Chromium mitbringt. */
export function holeMesa() {
  const pakete = ["libegl1", "libegl-mesa0", "libgles2", "libgl1-mesa-dri"];
  if (spawnSync("dpkg", ["--status", ...pakete], { stdio: "ignore" }).status !== 0) richteEin("Mesa", pakete);
}
