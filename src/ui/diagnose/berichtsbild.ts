// Das Bild der Landschaft für den Fehlerbericht. Geschrieben wird er in den Optionen, wo sie nicht mehr zu sehen ist:
// Darum bleibt beim Verlassen der Fahrt ein Abzug liegen.
import { gibtOnlinedienst } from "../../stand/online/dienst.ts";

/** Zuerst die größte; die nächste gilt, wenn das Bild zu lang wird. */
const BREITEN = [1280, 800];
const BILD_ZEICHEN = 1_400_000;
const GUETE = 0.8;

let abzug: HTMLCanvasElement | null = null;

/** Ohne Dienst nimmt niemand einen Bericht an, auch keinen über die Leistung. */
export const gibtFehlerberichte = (): boolean => gibtOnlinedienst();

function verkleinere(leinwand: HTMLCanvasElement, hoechstensBreit: number): HTMLCanvasElement {
  const bild = document.createElement("canvas");
  bild.width = Math.min(hoechstensBreit, leinwand.width);
  bild.height = Math.max(1, Math.round((bild.width * leinwand.height) / leinwand.width));
  bild.getContext("2d")?.drawImage(leinwand, 0, 0, bild.width, bild.height);
  return bild;
}

export function merkeBerichtsbild(leinwand: HTMLCanvasElement): void {
  if (leinwand.width > 0 && leinwand.height > 0) abzug = verkleinere(leinwand, BREITEN[0]);
}

/** Die Landschaft, wie der Spieler sie zuletzt sah, als Adresse mit Inhalt. */
export function holeWelt3dBild(): string | null {
  if (!abzug) return null;
  try {
    for (const breite of BREITEN) {
      const bild = verkleinere(abzug, breite).toDataURL("image/jpeg", GUETE);
      if (bild.length <= BILD_ZEICHEN) return bild;
    }
  } catch {
    // Der Bericht geht auch ohne Bild.
  }
  return null;
}
