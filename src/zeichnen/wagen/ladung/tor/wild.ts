/*
 * Hangs game from a horizontal rail just below oben and returns the drawing as one string. The
 * hook positions come first, and the load share then decides how many of them carry an animal. An
 * animal is built from the rail downwards as hook, body, light edge and, for a HASE, two legs.
 */
import { schattiere } from "../../../fahrzeug/farben.ts";
import { BEIDSEITS, pfad, reihe, senkrecht, svg, waagrecht } from "../../../fahrzeug/formen.ts";
import type { Tagesfarben } from "../../../fahrzeug/palette.ts";
import { strich, stumpf } from "../../../fahrzeug/stile.ts";
import { schritte } from "../../../stift/teilung.ts";
import { mitUmriss, wege } from "../../striche.ts";
import { geladene } from "../anteil.ts";
import { stufenVon } from "./gebinde.ts";

const HASE = { farbe: "#8a6744", laenge: 7, halb: 1.2, laeufe: true };
const REH = { farbe: "#9c6a3e", laenge: 9.5, halb: 1.6, laeufe: false };

/** An Haken von einer Stange unter der Decke. */
export function zeichneWild(von: number, bis: number, oben: number, f: Tagesfarben, anteil: number): string {
  const eisen = schattiere(f.metall);
  const stange = oben + 0.6;
  const haken = schritte(von + 1.6, bis - 1.2, 2.6);
  // Slicing keeps the occupied hooks at the start of the list, so a part load leaves the last
  // hooks bare.
  const tiere = haken.slice(0, geladene(haken.length, anteil)).map((x, i) => {
    // Hooks 1, 4, 7 and so on (counted from 0) get a REH, the others a HASE.
    const { farbe, laenge, halb, laeufe } = i % 3 === 1 ? REH : HASE;
    const fell = stufenVon(farbe, f);
    // Lengths count from the rail, not from the neck. A HASE with oben -30 has stange -29.4, hals
    // -28.3, bauch -26.25 and unten -22.4.
    const [hals, bauch, unten] = [stange + 1.1, stange + 0.45 * laenge, stange + laenge];
    const umriss = svg`M${x - 0.3} ${hals}Q${x - halb} ${bauch} ${x - 0.35} ${unten}h0.7Q${x + halb} ${bauch} ${x + 0.3} ${hals}Z`;
    return [
      senkrecht(x, stange, stange + 1.2, stumpf(eisen.grund, 0.25)),
      pfad(umriss, mitUmriss(fell.grund, 0.15)),
      pfad(
        svg`M${x + 0.35} ${stange + 2}Q${x + 0.8 * halb} ${bauch} ${x + 0.25} ${unten - 0.8}`,
        strich(fell.licht, 0.25),
      ),
      laeufe &&
        wege(
          BEIDSEITS.map((s) => svg`M${x + 0.25 * s} ${unten}l${0.25 * s} 1.6`),
          strich(fell.schatten, 0.35),
        ),
    ];
  });
  return reihe(waagrecht(von, bis, stange, stumpf(eisen.schatten, 0.45)), tiere);
}
