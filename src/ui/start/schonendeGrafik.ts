import { istSchonendLaden } from "../../stand/geraet";
import { setzeStufe3d } from "../bausteine/stufe3d";

const GESETZT = "ferrovane:laden-schonend-gesetzt";

/** Ab jetzt ist ein Ende der Seite kein abgebrochenes Laden mehr, sondern Sache der Speicherwache. */
export function meldeLadenFertig(): void {
  window.__ferrovaneLaedt = false;
  try {
    localStorage.removeItem("ferrovane:laedt");
  } catch {
    // Ohne Speicher gab es auch keinen Herzschlag.
  }
}

/** Brach ein Laden ab, beginnt das nächste einmal mit der sparsamsten Grafik. Danach gilt wieder die Wahl des Spielers. */
export function setzeSchonendeGrafik(): void {
  try {
    if (!istSchonendLaden() || localStorage.getItem(GESETZT) !== null) return;
    setzeStufe3d("spar");
    localStorage.setItem(GESETZT, String(Date.now()));
  } catch {
    // Ohne Speicher gibt es nichts zu merken und nichts zu senken.
  }
}
