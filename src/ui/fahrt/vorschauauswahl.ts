// Welche Zeilen der Streckenvorschau zu sehen sind, in welcher Reihenfolge und wie weit ihre Stellen weg sind.

import type { Vorschauzeile } from "../../lauf/vorschau/vorschaueintrag.ts";
import { sortiereVorschauNachAbstand } from "../../lauf/vorschau/vorschauordnung.ts";
import type { Anzeigestand } from "../../spiel/auskunft/anzeigestand.ts";
import { holeOberflaeche } from "../../spiel/auskunft/oberflaeche.ts";
import { distanzText } from "../../zug/grund/texte.ts";

/** Fährt der Lokführer allein, drängt nichts nach oben. */
export function zeigeWarnungenOben({ bisHalt }: Anzeigestand): boolean {
  return holeOberflaeche().warnungenOben && bisHalt?.an !== true;
}

/**
 * Remembers one sorted list for the whole module, recognised by the identity of its source array.
 * A new array triggers sorting; changing the old one in place would not.
 */
let gemerkt: { aus: readonly Vorschauzeile[]; sortiert: readonly Vorschauzeile[] } | undefined;

export function holeAngezeigteVorschau(stand: Anzeigestand): readonly Vorschauzeile[] {
  const { vorschau } = stand;
  if (zeigeWarnungenOben(stand)) return vorschau;
  if (gemerkt?.aus !== vorschau) gemerkt = { aus: vorschau, sortiert: sortiereVorschauNachAbstand(vorschau) };
  return gemerkt.sortiert;
}

/**
 * Contains what changes a row's look but not its distance, so a train that merely gets closer
 * leaves the key alone. Crossing a limit changes it: at 62 km/h a limit of 60 adds "!".
 */
function zeilenSchluessel(zeile: Vorschauzeile, kmh: number): string {
  const { art, text, detail, imSegment, wichtig, knapp, limitKmh, auftrag = "", neuland } = zeile;
  const zuSchnell = limitKmh !== undefined && kmh > limitKmh;
  const marke = wichtig || zuSchnell ? "!" : knapp ? "~" : "";
  return [art, text, detail, imSegment ? "noch" : "in", marke, auftrag, neuland ? "neu" : ""].join("|");
}

export function liesVorschauZeilen(stand: Anzeigestand) {
  const eintraege = holeAngezeigteVorschau(stand);
  // Speed without its sign, so limits also count when it is negative.
  const kmh = Math.abs(stand.geschwindigkeitKmh);
  return { eintraege, kmh, schluessel: eintraege.map((zeile) => zeilenSchluessel(zeile, kmh)).join("\n") };
}

/**
 * stelle is an index into the displayed order, so the list must come from the same function as in
 * liesVorschauZeilen. An index past the end gives an empty text.
 */
export function vorschauAbstandText(stand: Anzeigestand, stelle: number): string {
  const zeile = holeAngezeigteVorschau(stand)[stelle];
  return zeile ? distanzText(zeile.distanzM) : "";
}
