// Die data-Attribute lassen die 3D-Seite Klötze und Stangen bewegen und Funken setzen.
import { GRAD } from "../../zug/grund/kreis.ts";
import { schattiere } from "./farben.ts";
import { feld, gruppe, gruppeMit, kreis, linie, pfad, ringstueckweg, svg, waagrecht } from "./formen.ts";
import type { Tagesfarben } from "./palette.ts";
import { fein, strich } from "./stile.ts";

/** Spiel des gelösten Klotzes */
const BREMSLUFT = 0.8;
export const BREMSKLOTZ_FARBE = "#4a4d52";

export interface Bremswahl {
  /** 1: hinter dem Rad, -1: davor */
  seite?: number;
  rahmenY?: number;
  /**
   * The x at which the pull rod ends. It is ignored when `zuKlotz` is given, and with neither set
   * no rod is drawn.
   */
  zugBis?: number;
  /** Die Zugstange endet am Klotz eines gleich großen Rades. */
  zuKlotz?: { radX: number; seite: number };
  dicke?: number;
  klotz?: string;
}

/**
 * The wheel centre lies at (x, -r), as y counts downwards from the rail top. The block is a ring
 * segment spanning 28 degrees either side of the horizontal through that centre. It is drawn a
 * mere 0.05 off the tyre. BREMSLUFT is not part of the drawn geometry and goes out in the data
 * attributes alone.
 */
export function zeichneBremsklotz(x: number, r: number, f: Tagesfarben, w: number, wahl: Bremswahl = {}): string {
  const { seite = 1, rahmenY = -1.75 * r, zugBis, zuKlotz, dicke = 1.1, klotz = f.rahmen } = wahl;
  const eisen = schattiere(f.rahmen);
  const innen = r + 0.05;
  const bolzen = x + seite * (innen + dicke / 2);
  // The other block's pin is worked out with this wheel's `innen` and `dicke`, hence the need for
  // equal wheels. With r = 5, dicke = 1.1, radX = 40 and seite = -1 the rod ends at 40 - (5.05 +
  // 0.55) = 34.4.
  const ziel = zuKlotz ? zuKlotz.radX + zuKlotz.seite * (innen + dicke / 2) : zugBis;
  const amKlotz = svg`data-bremse-a="${seite} ${BREMSLUFT}" `;
  const amZiel = zuKlotz ? svg`data-bremse-b="${zuKlotz.seite} ${BREMSLUFT}" ` : "";
  // Angles run from +x, so the block behind the wheel is centred on 0 and the one in front on half
  // a turn.
  const richtung = seite > 0 ? 0 : Math.PI;
  return gruppe(
    "bremsgestaenge",
    ziel !== undefined && waagrecht(bolzen, ziel, -r, amKlotz + amZiel + strich(eisen.schatten, 0.4)),
    linie(bolzen, -r, bolzen + 0.4 * seite, rahmenY, amKlotz + strich(eisen.schatten, 0.55)),
    kreis(bolzen + 0.4 * seite, rahmenY, 0.38, fein(eisen.grund, w)),
    gruppeMit(
      svg`class="bremse" data-seite="${seite}" data-luft="${BREMSLUFT}" data-klotz="${x + seite * innen} ${-r}"`,
      pfad(ringstueckweg(x, -r, innen, innen + dicke, richtung - 28 * GRAD, richtung + 28 * GRAD), fein(klotz, w)),
      kreis(bolzen, -r, 0.32, fein(eisen.licht, w)),
    ),
  );
}

/**
 * `oben` must be the smaller number, since y grows downwards. Swapped values give the post a
 * height of zero.
 */
export function zeichneBremssaeule(x: number, fuss: number, oben: number, f: Tagesfarben, w: number): string {
  const stahl = schattiere(f.metall);
  return gruppe(
    "bremssaeule",
    feld(x - 0.35, x + 0.35, oben, fuss, fein(stahl.schatten, w)),
    waagrecht(x - 1.6, x + 1.6, oben, strich(stahl.grund, 0.45)),
    kreis(x + 1.6, oben, 0.4, fein(stahl.licht, w)),
  );
}
