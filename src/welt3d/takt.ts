// Was im laufenden Bild gilt. Die Seite schreibt, die Teile lesen.
import type { Welt3dZustand } from "../zug/welt3dNachrichten.ts";

export interface Takt {
  /** Uhr der Seite beim Beginn des Bildes */
  ms: number;
  /** Sekunden, seit der Schritt zuletzt lief, höchstens 0,1 */
  dt: number;
  /** dasselbe bis zu einer Sekunde, für Dampf und Rauch */
  dtLang: number;
  /** Die Welt um den Zug steht und wird gezeichnet. Versetzt jemand den Zug, lädt sie von vorn. */
  weltBereit: boolean;
  /** Auf dem Schirm steht ein fertiges Bild davon. */
  zeigt: boolean;
  /** Die Gegend und ihr Weltmodell stehen; vorher läuft kein Schritt. */
  gegendDa: boolean;
  /** Die nächste Gegend wird gerade geladen. */
  wechselt: boolean;
}

export const takt: Takt = {
  ms: 0,
  dt: 0,
  dtLang: 0,
  weltBereit: false,
  zeigt: false,
  gegendDa: false,
  wechselt: false,
};

/** Was das Spiel zuletzt gemeldet hat; für sich allein, was die Adresse sagt. */
export const spielLage: Partial<Welt3dZustand> = {};
