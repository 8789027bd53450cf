/*
 * Draws a saddle-mounted water tank with sunken panels, rivets, a name plate, a filler lid and a
 * handrail. Heights hang on the tank's upper edge and on the skirting near its foot, so moving
 * either edge carries the details along. The parts are painted from the body outwards, with later
 * ones lying on top. The name comes in as an extra argument, while colours are derived from the
 * engine's paint.
 */
import { zeichneHandlauf } from "../../fahrzeug/aufstieg.ts";
import { zeichneSchildschrift } from "../../fahrzeug/beschriftung.ts";
import { heller, messingFarbeLok, schattiere, UMRISS_FARBE } from "../../fahrzeug/farben.ts";
import { feld, gruppe, kreis, type Paar, pfad, rechteck, svg, umAchse, waagrecht } from "../../fahrzeug/formen.ts";
import { nietung } from "../../fahrzeug/nieten.ts";
import { fein, flaeche, stumpf, voll } from "../../fahrzeug/stile.ts";
import type { Feld, Strecke } from "../lokzeichnung.ts";
import { bauteil } from "../zeichner.ts";

/** Ein Wasserkasten mit vertieften Feldern, der auf dem Kessel reitet. */
export interface Seitentank extends Feld {
  /**
   * Front and rear x of each panel. The drawn recess is 0.6 smaller at each end.
   */
  felder: readonly Paar[];
  /**
   * x of the joint between two sheets. A rivet column runs 0.35 to either side of it.
   */
  teilung: number;
  schild: number;
  /** Vorderkante und Breite */
  deckel: { x: number; b: number };
  /**
   * The ends of the rail, plus the posts and the length setting that are handed on to the rail's
   * drawer. Its height follows from the tank, 0.7 above the top.
   */
  handlauf: Strecke & { stuetzen: readonly number[]; lang: number };
}

export const zeichneSeitentank = bauteil("tank", (tank, f, w, _m, name: string) => {
  const { von, bis, oben, unten, teilung, schild, deckel, handlauf } = tank;
  const blech = schattiere(f.lok);
  const messing = messingFarbeLok(f);
  // Upper edge of the skirting, 1.4 above the bottom. Panels and rivet columns end above it.
  const fussleiste = unten - 1.4;
  // Rivets are lighter than the paint, so that they stand out from the sheet.
  const nieten = nietung(heller(f.lok, 0.35), 0.62, 0.2);
  // A panel looks sunken because its dark outline is overdrawn with light along the bottom and the
  // rear edge. The name plate uses one shape twice, as dark ground and as brass rim. The lid's
  // cover overhangs by 0.3 on each side: front edge 20 and width 4 give a cover from 19.7 to 24.3,
  // with the knob at 22.
  return gruppe(
    "tank",
    feld(von, bis, oben, unten, voll(blech.grund, w), 0.3),
    feld(von + 0.3, bis - 0.3, oben + 0.3, oben + 0.9, flaeche(blech.licht, 0.8)),
    feld(von + 0.2, bis - 0.2, fussleiste, unten - 0.2, flaeche(blech.schatten, 0.45)),
    waagrecht(von, bis, fussleiste, stumpf(UMRISS_FARBE, 0.6 * w)),
    tank.felder.map(([x1, x2]) => [
      feld(x1 + 0.6, x2 - 0.6, oben + 1.3, fussleiste - 1, stumpf(blech.schatten, 0.3)),
      pfad(svg`M${x1 + 0.6} ${fussleiste - 1}H${x2 - 0.6}V${oben + 1.3}`, stumpf(blech.licht, 0.25, 0.7)),
    ]),
    [oben + 0.7, fussleiste - 0.45, unten - 0.6].map((y) => nieten.zeile(von + 0.5, bis - 0.5, y)),
    nieten.zeile(von + 1.1, bis - 1.1, oben + 1.45),
    [von + 0.5, teilung - 0.35, teilung + 0.35, bis - 0.5].map((x) => nieten.spalte(x, oben + 1.3, fussleiste - 0.9)),
    [fein(f.lokDunkel, w), stumpf(messing, 0.22)].map((stil) => umAchse(schild, 2.9, oben + 3.4, oben + 5, stil, 0.25)),
    zeichneSchildschrift(schild, oben + 4.58, 1, 5, name, messing),
    rechteck(deckel.x, oben - 1.3, deckel.b, 1.4, fein(blech.grund, w), 0.3),
    rechteck(deckel.x - 0.3, oben - 1.55, deckel.b + 0.6, 0.45, fein(blech.licht, w), 0.2),
    kreis(deckel.x + deckel.b / 2, oben - 1.9, 0.3, fein(f.metall, w)),
    zeichneHandlauf(handlauf.von, handlauf.bis, oben - 0.7, f, w, handlauf),
  );
});
