// Das Neusser Münster: Westturm, Langhaus, Kleeblattchor unter der Kuppel.

import { achsen } from "../../zeichnen/elemente/aufriss.ts";
import { FARBE } from "../../zeichnen/elemente/farben.ts";
import { zeichneGaubenreihe, zeichneRundbogenfenster } from "../../zeichnen/elemente/fenster.ts";
import { zeichneLisenen } from "../../zeichnen/elemente/fries.ts";
import { zeichneSchalloeffnung } from "../../zeichnen/elemente/glocken.ts";
import { zeichneTurmhelm } from "../../zeichnen/elemente/helme.ts";
import { zeichneKuppel } from "../../zeichnen/elemente/kuppeln.ts";
import type { Massstift } from "../../zeichnen/elemente/massstab.ts";
import { zeichneRosenfenster } from "../../zeichnen/elemente/masswerk.ts";
import { zeichneMauerblock } from "../../zeichnen/elemente/mauerwerk.ts";
import { zeichnePortal } from "../../zeichnen/elemente/portal.ts";
import { zeichneStatue } from "../../zeichnen/elemente/statue.ts";
import { zeichneTurmkreuz } from "../../zeichnen/elemente/turmzier.ts";
import { type Bildteil, reihe } from "../../zeichnen/fahrzeug/formen.ts";
import { feldmitten, je, nachbarn } from "../../zeichnen/stift/teilung.ts";
import { verband } from "../bausteine/fugen.ts";
import { RHEINSCHIEFER, schieferdach, zeichneFaecherfenster, zwerggalerie } from "../bausteine/romanik.ts";
import type { Zeichnung } from "../eintrag.ts";

/**
 * Draws a church front as a stack of coloured shapes on the scaled pen `s`, with heights growing
 * upward from 0. Four builders each return a nested list of parts, and `reihe` joins those lists
 * in the order given. Later shapes cover earlier ones, so list order does the work of depth.
 * `licht` is passed through to the windows, and `s.fein` selects how much small detail is drawn.
 */
const TUFF = "#cbc1a5";
const BASALT = "#4f4c49";

const fugen = verband({ lage: 0.7, stoss: 1.4, farbe: "#0000003a", dicke: 0.1 });
/**
 * Takes window centres and subtracts half the width to get the left edge the window helper
 * expects: centre 2.2 with width 1.4 starts at 1.5.
 */
const fenster = (s: Massstift, licht: string, mitten: readonly number[], y: number, w: number, h: number) =>
  je(mitten, (x) => zeichneRundbogenfenster(s, x - w / 2, y, w, h, licht, BASALT, { sprossen: false }));

/**
 * The heights are stacked with small overlaps so no gap shows: the big dome rises from 39.2 by 7.5
 * to 46.7, while the lantern already starts at 46.4. The small dome ends at 51.2, above the 51.1
 * where the gold base begins. Move one level and the ones above must follow.
 */
function kuppel(s: Massstift, licht: string): Bildteil {
  // The figure is drawn in full only at detail level 2. Otherwise a gold bar 0.7 wide stands in,
  // centred on the same axis (53.65 + 0.35 = 54).
  const quirinus =
    s.fein === 2 ? zeichneStatue(s, 54, 51.6, 3, FARBE.gold) : s.kasten(53.65, 51.6, 0.7, 2.8, FARBE.gold, false);
  return [
    s.feld(48.5, 59.5, 30, 39, TUFF),
    s.feld(56.5, 59.5, 30, 39, "#00000024", false),
    je([50.6, 55.4], (x) => s.bogen(x, 32.5, 2, 4, licht, s.fein > 0)),
    s.kasten(48, 38.6, 12, 0.6, BASALT),
    zeichneKuppel(s, 54, 39.2, 11.4, 7.5, FARBE.kupfer, { rippen: 6 }).t,
    s.kasten(52.6, 46.4, 2.8, 3.2, TUFF),
    s.bogen(53.5, 47.1, 1, 1.8, FARBE.loch),
    zeichneKuppel(s, 54, 49.6, 3.2, 1.6, FARBE.kupfer, { rippen: 0 }).t,
    s.kasten(53.55, 51.1, 0.9, 0.6, FARBE.gold, false),
    quirinus,
  ];
}

function langhaus(s: Massstift, licht: string): Bildteil {
  // Four bays of 8.5 units, centred on 17.25, 25.75, 34.25 and 42.75. The door takes index 1, and
  // the filter on the lower windows drops the same index, so the two must change together.
  const joche = feldmitten(13, 47, 4);
  return [
    schieferdach(s, 13, 48.1, 27, 10, { ueber: 0.4 }),
    zeichneGaubenreihe(s, 15, 47, 30, 3, RHEINSCHIEFER, licht, { w: 0.9, h: 1 }),
    s.feld(13, 47, 12, 27, TUFF),
    fugen(s, 13, 47, 12.2, 26.7),
    zeichneLisenen(s, 13, 47, 12, 27, 4, BASALT),
    je(joche, (x) => zeichneFaecherfenster(s, x, 19, 2.6, licht, BASALT)),
    schieferdach(s, 13, 47, 12, 4),
    s.feld(13, 47, 0, 12, TUFF),
    fugen(s, 13, 47, 1, 11.8),
    zeichneLisenen(s, 13, 47, 1, 12, 4, BASALT),
    zeichnePortal(s, joche[1], 0, 2.6, 5, { art: "rund", stein: BASALT }),
    fenster(
      s,
      licht,
      joche.filter((_, k) => k !== 1),
      4.5,
      1.8,
      4.8,
    ),
  ];
}

/**
 * The bay centres are 49.75, 55.25, 60.75 and 66.25. `slice(0, 3)` drops the last because it lies
 * in the darkened strip from 65 to 69, where the joints stop as well.
 */
function chor(s: Massstift, licht: string): Bildteil {
  return [
    s.feld(47, 69, 0, 22, TUFF),
    fugen(s, 47, 65, 1, 19),
    zeichneLisenen(s, 47, 69, 1, 19, 4, BASALT),
    zwerggalerie(s, achsen(47.6, 1.3, 17), 19.4, 1.9),
    s.kasten(47, 19.1, 22, 0.3, BASALT),
    schieferdach(s, 47, 69, 22, 8, { walmR: 7 }),
    fenster(s, licht, feldmitten(47, 69, 4).slice(0, 3), 6, 1.8, 5.5),
    s.feld(65, 69, 0, 22, "#00000020", false),
  ];
}

/**
 * `nachbarn` turns five heights into four storeys, 1–12 up to 32–42. Each gets its pilaster strips
 * and a band whose upper edge is the storey's top, so another height in the list adds a complete
 * storey.
 */
function westturm(s: Massstift, licht: string): Bildteil {
  return [
    s.feld(0, 13, 0, 42, TUFF),
    s.feld(10, 13, 0, 42, "#00000022", false),
    fugen(s, 0, 10, 1, 41.8),
    je(
      nachbarn([1, 12, 22, 32, 42]),
      ([y0, y1]) => zeichneLisenen(s, 0, 13, y0, y1, 3, BASALT) + s.kasten(-0.2, y1 - 0.4, 13.4, 0.4, BASALT),
    ),
    zeichnePortal(s, 6.5, 0, 3, 6, { art: "rund", stufen: 4, stein: BASALT, tympanon: "#8a8070" }),
    fenster(s, licht, [2.2, 10.8], 15, 1.4, 4),
    zeichneRosenfenster(s, 6.5, 27, 1.8, licht, BASALT, { speichen: 8 }),
    je([1.2, 5.5, 9.8], (x) => zeichneSchalloeffnung(s, x, 34.5, 2, 5, { bahnen: 1, stein: BASALT, glocke: null })),
    zeichneTurmhelm(s, -0.3, 13.3, 42, 16, RHEINSCHIEFER, { acht: false }),
    zeichneTurmkreuz(s, 6.5, 57.95, 2.2),
  ];
}

/**
 * The dome goes first so that nave and choir can overlap its foot, and the tower follows the nave
 * it adjoins at 13. The base course comes last and runs under all three walls from 0 to 69.
 */
export const zeichneQuirinusmuenster: Zeichnung = (s, licht) =>
  reihe(
    kuppel(s, licht),
    langhaus(s, licht),
    chor(s, licht),
    westturm(s, licht),
    zeichneMauerblock(s, 0, 69, 1, BASALT),
  );
