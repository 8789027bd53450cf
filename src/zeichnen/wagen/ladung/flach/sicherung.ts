// Kanthölzer und Ketten unter und über der Ladung eines Rungenwagens.
import { mittig } from "../../../fahrzeug/formen.ts";
import type { Tagesfarben } from "../../../fahrzeug/palette.ts";
import { stumpf } from "../../../fahrzeug/stile.ts";
import { beiAnteilen, gestrichelt, hochweg, mitUmriss, rechtecke, wege, zart } from "../../striche.ts";
import type { Wagenfarben } from "../../wagenfarben.ts";

/**
 * Height of a timber. The timbers stand on `boden`, so their top edge, where a load can rest, lies
 * at `boden - KANTHOLZ`.
 */
export const KANTHOLZ = 0.7;

/**
 * The dash pattern makes a plain line look like links: 0.5 drawn, 0.28 left open.
 */
export const kette = (f: Tagesfarben, breite = 0.4) => gestrichelt(stumpf(f.metall, breite), "0.5 0.28");

/**
 * `mitten` holds centres, so a timber at x = 10 with the default width runs from 9.3 to 10.7.
 */
export const zeichneKanthoelzer = (mitten: readonly number[], boden: number, wf: Wagenfarben, breite = 1.4) =>
  rechtecke(
    mitten.map((x) => [x - breite / 2, boden - KANTHOLZ, breite, KANTHOLZ]),
    mitUmriss(wf.eiche, 0.15),
  );

/** Zwei Ketten, jede um den Anteil `vomEnde` der Länge eingerückt. */
export const zeichneKetten = (
  von: number,
  bis: number,
  vomEnde: number,
  boden: number,
  hoehe: number,
  f: Tagesfarben,
) =>
  wege(
    beiAnteilen(von, bis, vomEnde, 1 - vomEnde).map((x) => hochweg(x, boden - 0.4, boden - hoehe)),
    kette(f),
  );

/**
 * `oben` is a y coordinate here, whereas `zeichneKetten` takes a height above `boden`. The small
 * block is added after the chain so that it lies on top of it.
 */
export function zeichneSpannkette(x: number, oben: number, boden: number, f: Tagesfarben): string {
  return wege([hochweg(x, boden - 0.4, oben)], kette(f)) + mittig(x, boden - 2.9, 0.7, 1.4, zart(f.rahmen), 0.2);
}
