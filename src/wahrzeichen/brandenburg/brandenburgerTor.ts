// Das Brandenburger Tor mit seinen Torhäusern und der Quadriga.

import { achsen, ecken } from "../../zeichnen/elemente/aufriss.ts";
import { FARBE } from "../../zeichnen/elemente/farben.ts";
import { zeichneRechteckfenster } from "../../zeichnen/elemente/fenster.ts";
import type { Massstift } from "../../zeichnen/elemente/massstab.ts";
import { BEIDSEITS, type Bildteil, reihe } from "../../zeichnen/fahrzeug/formen.ts";
import { je } from "../../zeichnen/stift/teilung.ts";
import type { Punkt } from "../../zeichnen/stift/typen.ts";
import { dreieck, senkrechte, weg } from "../../zeichnen/stift/weg.ts";
import { schattiere } from "../bausteine/bauglieder.ts";
import { verband } from "../bausteine/fugen.ts";
import type { Zeichnung } from "../eintrag.ts";
import { stange } from "./bekroenung.ts";
import { gurte, sockel, streifen } from "./wand.ts";

const STEIN = "#cdc4ae";
const HELL = "#ddd6c4";
const DUNKEL = "#a29a85";
const KUPFER = "#5f8f79";
const KUPFER_DUNKEL = "#4a7563";
/**
 * Axis of the whole gate, halfway between the outer edges 0 and 62.5. Only the quadriga uses it;
 * the other parts have their positions written out, so changing this value alone would shift the
 * figure and not the building.
 */
const MITTE = 31.25;
const fugen = verband({ lage: 0.9, stoss: 1.8, farbe: "#0000001c", dicke: 0.07 });

/**
 * x is the axis. The capital lies within h and takes the top 0.5, which is why the flutes stop
 * there. They are drawn only when s.fein is above 0.
 */
function zeichneDorischeSaeule(s: Massstift, x: number, y: number, h: number, w: number): Bildteil {
  return [
    s.kasten(x - w / 2, y, w, h, HELL),
    s.kasten(x + 0.15 * w, y, 0.35 * w, h, "#00000018", false),
    s.kasten(x - 0.65 * w, y + h - 0.5, 1.3 * w, 0.5, STEIN),
    s.fein > 0 && s.striche(senkrechte([x - 0.3 * w, x, x + 0.3 * w], y, y + h - 0.5), "#00000020", 0.06),
  ];
}

function zeichneQuadrigaPferd(s: Massstift, x: number, y: number, blick: number): Bildteil {
  // Turns local offsets into drawing coordinates. blick is 1 or -1 and mirrors the horse; 0 would
  // squash its curves onto the axis. The legs are a box symmetrical about x and need no mirroring.
  const bei = (u: number, v: number): Punkt => [x + blick * u, y + v];
  return [
    s.kasten(x - 0.55, y, 1.1, 1.5, KUPFER_DUNKEL),
    s.pfad(weg`M${bei(-0.6, 1.4)} Q${bei(-0.65, 2.3)} ${bei(0, 2.4)} Q${bei(0.65, 2.3)} ${bei(0.6, 1.4)} Z`, KUPFER),
    s.eck([bei(-0.3, 2.2), bei(0.15, 3.5), bei(0.55, 3.9), bei(0.85, 3.4), bei(0.3, 2.2)], KUPFER),
  ];
}

/**
 * The width is fixed at 15.5, so x0 = 0 gives 0 to 15.5 and x0 = 47 gives 47 to 62.5.
 */
function torhaus(s: Massstift, licht: string, x0: number): Bildteil {
  const [x1, mitte] = [x0 + 15.5, x0 + 7.75];
  // The columns stand on the plinth at 0.8 and end at 9.4, where the band begins. For x0 = 0 their
  // axes are 3.55, 6.35, 9.15 and 11.95, which leaves room for a window beyond each outer column.
  return [
    s.feld(x0, x1, 0, 11, STEIN),
    fugen(s, x0, x1, 0.3, 11),
    sockel(s, x0, x1, 0.8, DUNKEL),
    gurte(s, x0 - 0.2, x1 + 0.2, [9.4], 0.8, 0.3, HELL),
    s.feld(x0, x1, 10.2, 11, HELL),
    achsen(mitte - 4.2, 2.8, 4).map((x) => zeichneDorischeSaeule(s, x, 0.8, 8.6, 0.9)),
    s.eck(dreieck(mitte - 5.4, mitte + 5.4, 11, 2.6), HELL),
    s.eck(dreieck(mitte - 4.8, mitte + 4.8, 11.3, 1.8), STEIN),
    je([x0 + 1, x1 - 2.4], (x) => zeichneRechteckfenster(s, x, 3, 1.4, 3, licht, HELL, { bank: false })),
  ];
}

/**
 * The dark ground must come first, then the dividing walls as shades, then the columns. The axes
 * are 5.53 apart, except for the wider middle passage with 7.38.
 */
function durchfahrten(s: Massstift): Bildteil {
  return [
    s.feld(15.55, 46.95, 0, 13.5, FARBE.loch),
    je([18.15, 23.65, 30.85, 38.85, 44.35], (x) => schattiere(s, x - 0.3, x + 0.3, 0, 13.5, "#00000030")),
    [16.415, 21.945, 27.475, 34.855, 40.385, 45.915].map((x) => zeichneDorischeSaeule(s, x, 0, 13.5, 1.73)),
  ];
}

/**
 * Rests on the column tops at 13.5 and ends at 16.7 + 0.7 = 17.4, where the attika starts. A
 * change in height has to be carried upwards through attika and quadriga.
 */
function gebaelk(s: Massstift): Bildteil {
  return [
    s.feld(15.35, 47.15, 13.5, 15.1, STEIN),
    s.feld(15.35, 47.15, 15.1, 16.7, HELL),
    s.fein > 0 && streifen(s, achsen(15.55, 1.2, 27), 0.45, 15.3, 16.5, DUNKEL, false),
    gurte(s, 15.35, 47.15, [16.7], 0.7, 0.2, HELL),
  ];
}

/**
 * The relief field from 22.25 to 40.25 is centred on 31.25. Its row of discs is detail that
 * appears only when s.fein is above 0.
 */
function attika(s: Massstift): Bildteil {
  return [
    s.feld(15.75, 46.75, 17.4, 20.3, STEIN),
    fugen(s, 15.75, 46.75, 17.4, 20.3),
    s.feld(22.25, 40.25, 17.8, 19.9, HELL),
    schattiere(s, 22.65, 39.85, 18, 19.7, "#00000018"),
    s.fein > 0 &&
      s.scheiben(
        achsen(23.05, 1.4, 12).map((x) => [x, 18.9, 0.35]),
        DUNKEL,
      ),
  ];
}

/**
 * Built upwards from the attika's top at 20.3: two steps, the chariot from 21.7, the figure from
 * 23.9 and its head at 26.5. The horses come last to stand in front of the chariot. Math.sign
 * turns the two on the left to -1 and the two on the right to 1, so both pairs face outwards.
 */
function quadriga(s: Massstift): Bildteil {
  return [
    s.feld(27.25, 35.25, 20.3, 21.1, STEIN),
    s.feld(28.05, 34.45, 21.1, 21.7, HELL),
    s.feld(30.05, 32.45, 21.7, 23.9, KUPFER_DUNKEL),
    s.feld(MITTE - 0.45, MITTE + 0.45, 23.9, 26.1, KUPFER),
    s.kreis(MITTE, 26.5, 0.32, KUPFER),
    je(BEIDSEITS, (d) =>
      s.eck(ecken([MITTE + 0.45 * d, 25.6], [MITTE + 2 * d, 25.2], [MITTE + 0.45 * d, 25.1]), KUPFER),
    ),
    stange(s, 32.06, 0.12, 23.4, 28, KUPFER),
    s.kreis(32.06, 28.2, 0.35, KUPFER),
    s.eck(ecken([31.55, 27.4], [32.06, 27.9], [32.57, 27.4], [32.06, 27.6]), KUPFER),
    [28.35, 30.15, 32.35, 34.15].map((x) => zeichneQuadrigaPferd(s, x, 21.7, Math.sign(x - MITTE))),
  ];
}

/**
 * The entablature follows the columns so that it covers their upper ends, and the quadriga closes
 * the stack.
 */
export const zeichneBrandenburgerTor: Zeichnung = (s, licht) =>
  reihe(torhaus(s, licht, 0), torhaus(s, licht, 47), durchfahrten(s), gebaelk(s), attika(s), quadriga(s));
