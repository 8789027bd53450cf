// Kommt auf eine Anfrage keine Antwort, kann der Dienst sie trotzdem ausgeführt haben. Sein Bestand verrät es.
import type { Weltantwort } from "../../stand/buchung/weltdienst";

export const istUngewiss = (antwort: Weltantwort | null): antwort is null => !antwort || antwort.status >= 500;

/** Ob jetzt eher so viel da liegt wie nach der Bewegung als wie vor ihr; andere bewegen dort auch etwas. */
export const istBewegt = (vorher: number, bewegt: number, jetzt: number): boolean =>
  Math.abs(vorher + bewegt - jetzt) < Math.abs(vorher - jetzt);
