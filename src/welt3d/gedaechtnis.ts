// Kleinigkeiten, die von Besuch zu Besuch bleiben. Ohne Speicher ist nichts gemerkt.
import { EINSTELLUNG_VORSATZ } from "../zug/welt3dEinstellungen.ts";
import { imEigenenFaden, seitenlage } from "./seitenlage.ts";
import { rufeSeite } from "./seitenrufe.ts";

export function gemerkt(name: string): string | null {
  try {
    return seitenlage.speicher[EINSTELLUNG_VORSATZ + name] ?? null;
  } catch {
    return null;
  }
}

export function merke(name: string, wert: string): void {
  if (imEigenenFaden) seitenlage.speicher[EINSTELLUNG_VORSATZ + name] = wert;
  rufeSeite("merke", EINSTELLUNG_VORSATZ + name, wert);
}
