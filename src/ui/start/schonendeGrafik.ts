import { liesMerker, setzeMerker } from "../../stand/ablage/merker.ts";
import { istSchonendLaden } from "../../stand/geraet.ts";
import { setzeStufe3d } from "../bausteine/stufe3d.ts";

const GESETZT = "ferrovane:laden-schonend-gesetzt";

/** Ab jetzt ist ein Ende der Seite kein abgebrochenes Laden mehr, sondern Sache der Speicherwache. */
export function meldeLadenFertig(): void {
  window.__ferrovaneLaedt = false;
  setzeMerker("ferrovane:laedt", null);
}

/** Brach ein Laden ab, beginnt das nächste einmal mit der sparsamsten Grafik. Danach gilt wieder die Wahl des Spielers. */
export function setzeSchonendeGrafik(): void {
  if (!istSchonendLaden() || liesMerker(GESETZT) !== null) return;
  // Was sich nicht merken lässt, nähme dem Spieler seine Wahl bei jedem Start.
  if (setzeMerker(GESETZT, String(Date.now()))) setzeStufe3d("spar");
}
