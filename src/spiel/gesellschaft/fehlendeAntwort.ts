// Kommt auf eine Anfrage keine Antwort, kann der Dienst sie trotzdem ausgeführt haben. Sein Bestand verrät es.
import type { Weltantwort } from "../../stand/buchung/weltdienst";

export const istUngewiss = (antwort: Weltantwort | null): antwort is null => !antwort || antwort.status >= 500;

/** Ob jetzt eher so viel da liegt wie nach der Bewegung als wie vor ihr; andere bewegen dort auch etwas. */
export const istBewegt = (vorher: number, bewegt: number, jetzt: number): boolean =>
  Math.abs(vorher + bewegt - jetzt) < Math.abs(vorher - jetzt);

interface Bestandsprobe {
  /** So viel lag zuletzt dort, und so viel kommt mit der Anfrage dazu. */
  vorher: number;
  bewegt: number;
  zeige(): Promise<Weltantwort | null>;
  zaehle(antwort: Weltantwort): number;
}

const GENAU = 0.5;

/**
 * Die Antwort auf eine Anfrage. Fehlt sie, gilt sie trotzdem als angenommen, wenn dort jetzt genau so viel liegt, wie sie
 * hinterließe: Sonst wäre Ware doppelt da oder fort.
 */
export async function vergewissere(
  antwort: Weltantwort | null,
  { vorher, bewegt, zeige, zaehle }: Bestandsprobe,
): Promise<Weltantwort | null> {
  if (!istUngewiss(antwort)) return antwort;
  const gezeigt = await zeige();
  if (gezeigt?.status !== 200 || Math.abs(vorher + bewegt - zaehle(gezeigt)) > GENAU) return antwort;
  return { status: 200, j: { ...gezeigt.j, ok: true } };
}
