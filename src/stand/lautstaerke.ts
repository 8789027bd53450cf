// Die vier Lautstärken, die der Spieler einstellt. Ohne Speicher gelten sie, solange die Seite offen ist.
import { begrenze, istZahl } from "../zug/grund/zahlen.ts";
import { liesMerker, liesMerkersatz, setzeMerker } from "./ablage/merker.ts";

interface Lautstaerken {
  /** alles */
  haupt: number;
  /** Auspuff, Kessel, Luftpumpe, Motor */
  dampf: number;
  /** Pfeife, Räder, Schienenstöße, Bremsen, fremde Züge */
  neben: number;
  /** einzelne Geräusche des Spiels */
  spiel: number;
}

export type Klangkanal = keyof Lautstaerken;

const SPEICHER = "ferrovane.lautstaerke";
/** Früher gab es nur einen Schalter für alle Lokgeräusche. */
const ALTER_SCHALTER = "ferrovane.lokklang";

const hoerer = new Set<() => void>();
let werte: Lautstaerken | undefined;

function holeLautstaerken(): Lautstaerken {
  if (werte) return werte;
  const gelesen: Lautstaerken = { haupt: 1, dampf: 1, neben: 1, spiel: 1 };
  werte = gelesen;
  if (liesMerker(SPEICHER)) {
    const gespeichert = liesMerkersatz(SPEICHER);
    for (const kanal of Object.keys(gelesen) as Klangkanal[]) {
      const wert = gespeichert[kanal];
      if (istZahl(wert)) gelesen[kanal] = begrenze(wert);
    }
  } else if (liesMerker(ALTER_SCHALTER) === "aus") {
    gelesen.dampf = 0;
    gelesen.neben = 0;
  }
  return gelesen;
}

export function holeLautstaerke(kanal: Klangkanal): number {
  return holeLautstaerken()[kanal];
}

/** Verstärkung des Kanals; das Quadrat klingt gleichmäßiger als der Wert selbst. */
export function lautstaerkeFaktor(kanal: Klangkanal): number {
  return holeLautstaerke(kanal) ** 2;
}

function speichereLautstaerken(): void {
  if (setzeMerker(SPEICHER, JSON.stringify(holeLautstaerken()))) setzeMerker(ALTER_SCHALTER, null);
}

export function setzeLautstaerke(kanal: Klangkanal, wert: number): void {
  holeLautstaerken()[kanal] = begrenze(wert);
  speichereLautstaerken();
  for (const hoere of hoerer) hoere();
}

export function beiLautstaerke(hoere: () => void): void {
  hoerer.add(hoere);
}

/** Ältere Spielstände konnten die Spielgeräusche abstellen; eine eigene Einstellung geht vor. */
export function stummeSpielgeraeusche(): void {
  if (liesMerker(SPEICHER) === null) setzeLautstaerke("spiel", 0);
}
