// Was der Spieler an der Fahransicht einstellt. Gelesen wird einmal je Seite; jede Änderung ergibt einen neuen Satz,
// damit Ansichten sie am Objekt selbst erkennen.
import { liesMerkersatz, setzeMerker } from "../../stand/ablage/merker.ts";

export interface Oberflaechenoptionen {
  /** Was überschritten oder knapp ist, steht in der Streckenvorschau oben. */
  warnungenOben: boolean;
  tempoLinks: boolean;
  /** das Soll des Handrads im Tempofeld */
  sollImTempo: boolean;
  /** So viele km/h unter ihrer Grenze wird eine Stelle gelb. */
  gelbUnterKmh: number;
  warnglocke: boolean;
  breiteVorschau: boolean;
  mausHinweise: boolean;
  /** Das Spiel läuft weiter, solange die Seite verdeckt ist. */
  imHintergrund: boolean;
}

export type Oberflaechenschalter = Exclude<keyof Oberflaechenoptionen, "gelbUnterKmh">;

const ANZEIGE_SCHLUESSEL = "ferrovane.oberflaeche";
export const GELB_UNTER_BEREICH = { von: 5, bis: 20 } as const;

const VORGABE: Readonly<Oberflaechenoptionen> = {
  warnungenOben: true,
  tempoLinks: false,
  sollImTempo: false,
  gelbUnterKmh: GELB_UNTER_BEREICH.von,
  warnglocke: false,
  breiteVorschau: false,
  mausHinweise: true,
  imHintergrund: false,
};

let anzeigeOptionen: Readonly<Oberflaechenoptionen> | undefined;
const hoerer = new Set<() => void>();

function begrenzeGelbUnterKmh(kmh: unknown): number {
  const { von, bis } = GELB_UNTER_BEREICH;
  if (typeof kmh !== "number" || !Number.isFinite(kmh)) return von;
  return Math.min(bis, Math.max(von, Math.round(kmh)));
}

function lies(): Oberflaechenoptionen {
  const optionen = { ...VORGABE };
  const gespeichert = liesMerkersatz(ANZEIGE_SCHLUESSEL);
  for (const [name, vorgabe] of Object.entries(VORGABE)) {
    const wert = gespeichert[name];
    if (typeof vorgabe === "boolean" && typeof wert === "boolean") optionen[name as Oberflaechenschalter] = wert;
  }
  if (typeof gespeichert.gelbUnterKmh === "number") {
    optionen.gelbUnterKmh = begrenzeGelbUnterKmh(gespeichert.gelbUnterKmh);
  }
  return optionen;
}

export function holeOberflaeche(): Readonly<Oberflaechenoptionen> {
  anzeigeOptionen ??= lies();
  return anzeigeOptionen;
}

function speichere(optionen: Oberflaechenoptionen): void {
  anzeigeOptionen = optionen;
  setzeMerker(ANZEIGE_SCHLUESSEL, JSON.stringify(optionen));
  for (const rufe of [...hoerer]) rufe();
}

export function setzeAnzeigeOption(name: Oberflaechenschalter, wert: boolean): void {
  speichere({ ...holeOberflaeche(), [name]: wert });
}

export function setzeGelbUnterKmh(kmh: number): void {
  speichere({ ...holeOberflaeche(), gelbUnterKmh: begrenzeGelbUnterKmh(kmh) });
}

/** Meldet jede Änderung; das Ergebnis meldet wieder ab. */
export function abonniereOberflaeche(rufe: () => void): () => void {
  hoerer.add(rufe);
  return () => {
    hoerer.delete(rufe);
  };
}
