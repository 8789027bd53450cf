// Kleinigkeiten, die von Besuch zu Besuch bleiben. Ohne Speicher ist nichts gemerkt.
import { EINSTELLUNG_VORSATZ } from "../zug/welt3dEinstellungen";

export function gemerkt(name: string): string | null {
  try {
    return localStorage.getItem(EINSTELLUNG_VORSATZ + name);
  } catch {
    return null;
  }
}

export function merke(name: string, wert: string): void {
  try {
    localStorage.setItem(EINSTELLUNG_VORSATZ + name, wert);
  } catch {
    // Dann weiß es der nächste Besuch eben nicht.
  }
}
