// Wo der eigene Zug auf der Linie steht. Meter zählen entlang der gezeichneten Linie, nicht wie im Spiel.
import { GLEISVERSATZ_EIGEN, type Gleislage, gleisBei } from "../gleis/linie.ts";
import { blick } from "../kamera/blick.ts";
import { spielLage } from "../takt.ts";
import { gegendDaten, weltModell3d } from "../weltstand.ts";

/** Spitze, Schluss und Lok ab der Mitte; wer den Zug baut, schreibt sie. */
export const zugAusdehnung = { vorn: 20, hinten: -20, lokMitte: 12 };

/** Geglättetes Tempo mit Vorzeichen, der seit dem Start im Bild gefahrene Weg, und wie sehr die Lok im Tunnel steckt. */
export const zugfahrt = { tempoMs: 0, wegM: 0, tunnel: 0 };

/** Ob das Bild ihn fahren sieht und er auch der neuesten Meldung nach noch fährt. */
export const faehrt = (): boolean => blick.tempoKmh !== 0 && spielLage.kmh !== 0;

/**
 * Die Mitte des Zuges; er steht nie über einer Spitzkehre. Auf seiner letzten Länge davor und der ersten danach fährt er
 * halb so schnell, sonst stünde er dort still und spränge dann.
 */
export function bestimmeZugS(): number {
  const s = blick.sM;
  const { vorn, hinten } = zugAusdehnung;
  for (const kehre of weltModell3d.KEHREN_S) {
    const weg = s - kehre;
    if (weg < 0 && weg > -2 * vorn) return kehre - vorn + weg / 2;
    if (weg >= 0 && weg < -2 * hinten) return kehre - hinten + weg / 2;
  }
  return s;
}

/** `ziel` spart im Bild das Anlegen. */
export const zugGleisPunkt = (ziel?: Gleislage): Gleislage => gleisBei(bestimmeZugS(), GLEISVERSATZ_EIGEN, ziel);

/** Meter der Fahrt im Spiel; die Umkehrung von `spielZuS`. */
export const spielMeterVon = (s: number): number => weltModell3d.sZuKette(s) + (gegendDaten?.anfangM ?? 0);

export function imTunnel(s: number): boolean {
  const { tunnel, N, SCHRITT } = weltModell3d;
  return tunnel[Math.min(N, Math.max(0, Math.round(s / SCHRITT)))] > 0;
}
