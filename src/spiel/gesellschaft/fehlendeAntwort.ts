// Kommt auf eine Anfrage keine Antwort, kann der Dienst sie trotzdem ausgeführt haben. Sein Bestand verrät es.
import type { Weltantwort } from "../../stand/buchung/weltdienst.ts";
import { istZahl } from "../../zug/grund/zahlen.ts";

export const istUngewiss = (antwort: Weltantwort | null): antwort is null => !antwort || antwort.status >= 500;

/** Ob jetzt eher so viel da liegt wie nach der Bewegung als wie vor ihr; andere bewegen dort auch etwas. */
export const istBewegt = (vorher: number, bewegt: number, jetzt: number): boolean =>
  Math.abs(vorher + bewegt - jetzt) < Math.abs(vorher - jetzt);

interface Bestandsprobe {
  /** So viel lag davor dort, und so viel kommt mit der Anfrage dazu. */
  vorher: number;
  bewegt: number;
  /** der letzte Handel des Spielers, von dem beide Seiten davor wussten */
  nr?: number;
  zeige(): Promise<Weltantwort | null>;
  zaehle(antwort: Weltantwort): number;
}

const GENAU = 0.5;
const BILD_FRISCH_MS = 5000;

/** Ein älteres Bild vom Bestand haben die anderen vielleicht längst verändert. */
export const istBildFrisch = ({ standMs }: { standMs: number }): boolean => Date.now() - standMs < BILD_FRISCH_MS;

export const istGenau = (erwartet: number, jetzt: number): boolean => Math.abs(erwartet - jetzt) <= GENAU;

const istHandelNr = (nr: unknown): nr is number => istZahl(nr) && nr !== 0;

/** Ob der Dienst seit `nr` einen Handel des Spielers zählt; null, wenn eine Seite keine Nummern kennt. */
export const zaehltNeuenHandel = (nr: unknown, { j }: Weltantwort): boolean | null =>
  istHandelNr(nr) && istHandelNr(j.nr) ? j.nr !== nr : null;

/**
 * Die Antwort auf eine Anfrage. Fehlt sie, gilt sie trotzdem als angenommen, wenn der Dienst seither einen Handel des
 * Spielers zählt; nennt er keine Nummern, dann, wenn dort jetzt genau so viel liegt, wie sie hinterließe. Sonst wäre Ware
 * doppelt da oder fort.
 */
export async function vergewissere(
  antwort: Weltantwort | null,
  { vorher, bewegt, nr, zeige, zaehle }: Bestandsprobe,
): Promise<Weltantwort | null> {
  if (!istUngewiss(antwort)) return antwort;
  const gezeigt = await zeige();
  if (gezeigt?.status !== 200) return antwort;
  const angekommen = zaehltNeuenHandel(nr, gezeigt) ?? istGenau(vorher + bewegt, zaehle(gezeigt));
  return { status: 200, j: { ...gezeigt.j, ok: angekommen } };
}
