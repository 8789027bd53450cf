// Wie viel Landschaft das Gerät zeichnen soll.
import { istHandy } from "../../stand/geraet";

export type Stufe3d = "voll" | "handy" | "spar";

export const STUFE3D_NAME: Readonly<Record<Stufe3d, string>> = { voll: "3D Voll", handy: "3D Handy", spar: "2D" };

const VORSATZ = "ferrovane.welt3d.";
const SPEICHER = `${VORSATZ}stufe`;

export function stufe3d(): Stufe3d {
  try {
    const stufe = localStorage.getItem(SPEICHER);
    if (stufe && Object.hasOwn(STUFE3D_NAME, stufe)) return stufe as Stufe3d;
  } catch {
    // Dann gilt, was zum Gerät passt.
  }
  return istHandy() ? "spar" : "voll";
}

/** Danach gilt wieder, was zum Gerät passt. */
export function loescheStufe3d(): void {
  try {
    const einzelne = Object.keys(localStorage).filter((name) => name.startsWith(VORSATZ));
    for (const name of einzelne) localStorage.removeItem(name);
  } catch {
    // Ohne Speicher gibt es nichts zu vergessen.
  }
}

/** Die Stufe bringt ihre eigenen Vorgaben mit: einzelne Einstellungen fallen weg. */
export function setzeStufe3d(stufe: Stufe3d): void {
  loescheStufe3d();
  try {
    localStorage.setItem(SPEICHER, stufe);
  } catch {
    // Ohne Speicher bleibt es bei der Vorgabe des Geräts.
  }
}
