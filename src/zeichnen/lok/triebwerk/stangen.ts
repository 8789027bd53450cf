// Bewegte Teile holen ihre Bolzen über ihre Klasse aus derselben Tafel wie die 3D-Seite.
import { stangenGruppe } from "../../fahrzeug/beweglich.ts";
import type { Farbstufen } from "../../fahrzeug/farben.ts";
import { type Bildteil, kreis, linie, type Paar, type Punkt, pfad, reihe, svg } from "../../fahrzeug/formen.ts";
import { fein, flaeche, mitKlasse, strich } from "../../fahrzeug/stile.ts";
import type { Gestaengepunkte } from "../steuerung/punkte.ts";
import { teilPunkte } from "../steuerung/teilpunkte.ts";

/**
 * Looks up which two joints the class hangs between and reads their positions from `p`; their
 * order fixes the start and the end of the rod. A class for which `teilPunkte` yields nothing
 * throws at the destructuring.
 */
function bolzenVon(klasse: string, p: Gestaengepunkte): [Punkt, Punkt] {
  const [von, bis] = teilPunkte(klasse)!;
  return [p[von], p[bis]];
}

export const bewegteStange = (klasse: string, p: Gestaengepunkte, zeichne: (laenge: number) => Bildteil) =>
  stangenGruppe(klasse, ...bolzenVon(klasse, p), zeichne);

export function bewegteLinie(klasse: string, p: Gestaengepunkte, stil: string): string {
  const [von, bis] = bolzenVon(klasse, p);
  return linie(von.x, von.y, bis.x, bis.y, mitKlasse(klasse, stil));
}

/** Ein Schaft entlang +x, am Anfang `h0` und am Ende `h1` hoch. */
export const schaftweg = (l: number, h0: number, h1: number) =>
  svg`M0 ${-h0 / 2}L${l} ${-h1 / 2}V${h1 / 2}L0 ${h0 / 2}Z`;

/**
 * Works in the rod's own coordinates: the first pin lies at 0, the second at `l`, both on y = 0,
 * so the same drawing fits any slope.
 */
export function zeichneStangenkoerper(
  l: number,
  h0: number,
  h1: number,
  nabe0: number,
  nabe1: number,
  stahl: Farbstufen,
  w: number,
): string {
  const auge = (x: number, r: number) =>
    r > 0 && kreis(x, 0, r, fein(stahl.grund, w)) + kreis(x, 0, 0.38 * r, flaeche(stahl.schatten));
  // The eyes come last and cover the shaft ends. The light streak runs only between the hubs: with
  // `l` 30 and hubs of 0.6 and 0.45 it goes from 0.6 to 29.55. A hub of 0 draws no eye.
  return reihe(
    pfad(schaftweg(l, h0, h1), fein(stahl.grund, w)),
    linie(nabe0, -0.18 * h0, l - nabe1, -0.18 * h1, strich(stahl.licht, 0.28 * Math.min(h0, h1))),
    auge(0, nabe0),
    auge(l, nabe1),
  );
}

/**
 * `hoehen` and `naben` are each given as start, then end; the spreads put them into the four
 * number parameters in that order.
 */
export const zeichneStange = (
  klasse: string,
  p: Gestaengepunkte,
  hoehen: Paar,
  naben: Paar,
  stahl: Farbstufen,
  w: number,
) => bewegteStange(klasse, p, (l) => zeichneStangenkoerper(l, ...hoehen, ...naben, stahl, w));
