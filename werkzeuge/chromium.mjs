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

/** Wie `findeChromium`, richtet aber auf Debian als root das Paket ein, wenn keines da ist. */
export function holeChromium() {
  const da = findeChromium();
  if (da) return da;
  if (!process.env.CHROMIUM && process.getuid?.() === 0 && existsSync("/usr/bin/apt-get")) {
    console.log("Chromium wird eingerichtet …");
    const umgebung = { ...process.env, DEBIAN_FRONTEND: "noninteractive" };
    spawnSync("apt-get", ["update", "-qq"], { stdio: "ignore", env: umgebung });
    spawnSync("apt-get", ["install", "-y", "-qq", "--no-install-recommends", "chromium"], {
      stdio: ["ignore", "ignore", "inherit"],
      env: umgebung,
    });
  }
  return findeChromium();
}
