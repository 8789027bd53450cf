// Von welcher Seite der Zug zuletzt zu sehen war: Wer neu lädt, sieht ihn wieder von dort.
import { gemerkt, merke } from "../gedaechtnis.ts";
import { spielLage } from "../takt.ts";
import type { Seite } from "./blickwert.ts";

interface Seitenort {
  seite: Seite;
  strecke: string;
  km: number;
}

const NAME = "seite";
/** Weiter weg kennt niemand das alte Bild noch. */
const NAH_KM = 1.5;

let zuletzt: Seitenort | undefined;

function liesGemerktes(): Partial<Seitenort> | null {
  try {
    return JSON.parse(gemerkt(NAME) ?? "null");
  } catch {
    return null;
  }
}

/** Die Seite, wenn der Zug noch ungefähr dort ist; sonst null. */
export function holeGemerkteSeite(): Seite | null {
  const { strecke, pos = 0 } = spielLage;
  const { seite, strecke: damals, km = Number.NaN } = liesGemerktes() ?? {};
  if (damals !== strecke || !(Math.abs(km - pos / 1000) < NAH_KM)) return null;
  return seite === 1 || seite === -1 ? seite : null;
}

/** Läuft in jedem Bild; geschrieben wird nur, wenn sich etwas ändert. */
export function merkeSeite(seite: Seite): void {
  const { strecke = "", pos = 0 } = spielLage;
  const km = Math.round(pos / 1000);
  if (zuletzt?.seite === seite && zuletzt.km === km && zuletzt.strecke === strecke) return;
  zuletzt = { seite, strecke, km };
  merke(NAME, JSON.stringify(zuletzt));
}
