// Was für ein Gerät das ist und ob es eine neuere Fassung des Spiels gibt. Keine dieser Fragen scheitert: was die
// Plattform nicht verrät, zählt als gewöhnlicher Rechner.
import { istNichtleer, satzAus } from "./format/lesehilfen.ts";
import { online } from "./online/onlinezustand.ts";

/** Kennung dieses Baus, dieselbe wie in der Datei neben der Seite. Ohne Bauer leer. */
export const BAU_KENNUNG: string = typeof __BAU_KENNUNG__ === "undefined" ? "" : __BAU_KENNUNG__;

const LADEN_ABGEBROCHEN_TAGE = 30;
const TAG_MS = 86_400_000;
const HANDY_UNTER_PX = 600;
const SCHWACH_BIS_GB = 4;

function frage<T>(antworte: () => T, sonst: T): T {
  try {
    return antworte();
  } catch {
    return sonst;
  }
}

const seitenwert = (name: string) => new URLSearchParams(location.search).get(name);

function istAppleMobilgeraet(): boolean {
  return frage(() => {
    const { userAgent, platform, maxTouchPoints } = navigator;
    // Ein Tablet gibt sich als Mac aus, der aber mehr als einen Finger kennt.
    return /iPad|iPhone|iPod/.test(userAgent) || (platform === "MacIntel" && maxTouchPoints > 1);
  }, false);
}

/** Ob das Spiel schonend laden soll, etwa weil ein Laden vor Kurzem nie fertig wurde. */
export function istSchonendLaden(jetztMs = Date.now()): boolean {
  return frage(() => {
    if (seitenwert("laden") === "schonend" || istAppleMobilgeraet()) return true;
    const abgebrochenMs = Number(localStorage.getItem("ferrovane:laden-abgebrochen"));
    return abgebrochenMs > 0 && jetztMs - abgebrochenMs < LADEN_ABGEBROCHEN_TAGE * TAG_MS;
  }, false);
}

export function istHandy(): boolean {
  const gewuenscht = frage(() => seitenwert("geraet"), null);
  if (gewuenscht !== null) return gewuenscht === "handy";
  if (frage(() => matchMedia("(pointer: coarse)").matches, false)) return true;
  return frage(() => Math.min(screen.width || 1920, screen.height || 1080) < HANDY_UNTER_PX, false);
}

export function istSchwachesGeraet(): boolean {
  if (istHandy()) return true;
  return frage(() => ((navigator as { deviceMemory?: number }).deviceMemory ?? 8) <= SCHWACH_BIS_GB, false);
}

let neueVersionGesehen = false;

/** Vergleicht diesen Bau mit dem veröffentlichten; einmal gesehen, bleibt es dabei. */
export async function pruefeNeueVersion(
  kennung = BAU_KENNUNG,
  hole: typeof fetch = (...anfrage) => fetch(...anfrage),
  adresse = "./version.json",
): Promise<boolean> {
  if (!kennung || neueVersionGesehen) return neueVersionGesehen;
  try {
    const antwort = await hole(adresse, { cache: "no-store" });
    if (!antwort.ok || !antwort.headers.get("Content-Type")?.includes("json")) return false;
    const { bau } = satzAus(await antwort.json());
    if (istNichtleer(bau) && bau !== kennung) neueVersionGesehen = true;
  } catch {
    // Ohne Antwort ist keine neuere Fassung bekannt.
  }
  return neueVersionGesehen;
}

export function istNeueVersionDa(): boolean {
  return neueVersionGesehen || online.veraltet;
}
