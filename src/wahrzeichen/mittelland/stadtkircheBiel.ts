// Die Bieler Stadtkirche: Turm, Langhaus, Chor.

import { achsen } from "../../zeichnen/elemente/aufriss.ts";
import { zeichneDachflaeche } from "../../zeichnen/elemente/dach.ts";
import { FARBE } from "../../zeichnen/elemente/farben.ts";
import { zeichneRechteckfenster } from "../../zeichnen/elemente/fenster.ts";
import { zeichneSchalloeffnung } from "../../zeichnen/elemente/glocken.ts";
import { zeichneTurmhelm } from "../../zeichnen/elemente/helme.ts";
import type { Massstift } from "../../zeichnen/elemente/massstab.ts";
import { zeichneMasswerkfenster } from "../../zeichnen/elemente/masswerk.ts";
import { zeichneEckquaderpaar, zeichneGesims, zeichneMauerblock } from "../../zeichnen/elemente/mauerwerk.ts";
import { zeichnePortal } from "../../zeichnen/elemente/portal.ts";
import { zeichneStrebepfeiler } from "../../zeichnen/elemente/strebewerk.ts";
import { zeichneTurmknauf, zeichneWetterhahn } from "../../zeichnen/elemente/turmzier.ts";
import { uhr } from "../../zeichnen/elemente/uhr.ts";
import { type Bildteil, reihe } from "../../zeichnen/fahrzeug/formen.ts";
import { je } from "../../zeichnen/stift/teilung.ts";
import type { Zeichnung } from "../eintrag.ts";

/**
 * Shows a town church from the side: tower on the left, nave from x = 8.5, choir from x = 34. The
 * three parts are painted in the order nave, choir, tower, so the tower covers the left overhang
 * of the nave roofs. Nave and choir windows take the light colour passed in, while the tower
 * openings are always dark and its function needs no light.
 */
const WAND = "#d6cbb0";
const HELL = "#e6dcc4";
const GRAU = "#b5a88a";
const DACH = "#94503a";
const SCHIEFER = "#5c6068";

function langhaus(s: Massstift, licht: string): Bildteil {
  // Six axes from 10.9 to 31.9, used for both window rows so that they stand above one another.
  // Index 2, x = 19.3, gets the portal instead of a lower window.
  const joche = achsen(10.9, 4.2, 6);
  // Painted from the rear wall forward. The aisle roof ends at 7.5 + 2.8 = 10.3, exactly where the
  // upper windows begin; a steeper roof would cut into them.
  return [
    zeichneDachflaeche(s, 8.5, 34, 14, 8, DACH, { ueber: 0.5 }),
    s.feld(8.5, 34, 7.5, 14, WAND),
    je(joche, (x) => zeichneMasswerkfenster(s, x - 0.6, 10.3, 1.2, 2.9, licht, HELL, { bahnen: 1, pass: false })),
    s.feld(8.5, 34, 0, 7.5, WAND),
    zeichneDachflaeche(s, 8.5, 34, 7.5, 2.8, DACH, { ueber: 0.4 }),
    je(joche, (x, k) =>
      k === 2
        ? zeichnePortal(s, x, 0, 1.8, 3.4, { stufen: 2, stein: HELL })
        : zeichneMasswerkfenster(s, x - 0.9, 1.8, 1.8, 3.9, licht, HELL),
    ),
  ];
}

/**
 * The hip is on the right, the free end. Windows at 36.6 and 41 stand between the three
 * buttresses. The plinth starts at 8.5 and so also runs along the nave, which draws none itself.
 */
function chor(s: Massstift, licht: string): Bildteil {
  return [
    s.kasten(34, 0, 10.5, 13, WAND),
    s.kasten(42.3, 0, 2.2, 13, "#0000001a", false),
    zeichneDachflaeche(s, 34, 44.5, 13, 8, DACH, { ueber: 0.5, walmR: 5 }),
    je([36.6, 41], (x) => zeichneMasswerkfenster(s, x - 0.9, 3.2, 1.8, 7.2, licht, HELL)),
    je([34.3, 38.8, 43.9], (x) => zeichneStrebepfeiler(s, x, 0.9, 0, 11, WAND, { fiale: 0 })),
    zeichneMauerblock(s, 8.5, 44.5, 0.8, GRAU),
  ];
}

/**
 * Centred on 4.25, half the tower width. The corner turrets have their axes 0.55 inside the edges,
 * so their 1.1 wide bodies end flush with the wall, and they follow the main spire to cover the
 * corners of its foot. Knobs and weathercock start 0.05 below the tips, for example 26 + 18.3 =
 * 44.3 against 44.25, so no gap shows.
 */
function turm(s: Massstift): Bildteil {
  return [
    s.kasten(0, 0, 8.5, 26, WAND),
    zeichneEckquaderpaar(s, 0, 8.5, 0.8, 26, GRAU),
    zeichneMauerblock(s, 0, 8.5, 0.8, GRAU),
    s.kasten(7.3, 0, 1.2, 26, "#0000001a", false),
    je([5, 12], (y) => zeichneRechteckfenster(s, 3.95, y, 0.6, 1.5, FARBE.loch, GRAU, { sprossen: false })),
    uhr(s, 4.25, 17.6, 1.35, { blatt: "#2c3446" }),
    zeichneGesims(s, 0, 8.5, 20, 0.35, GRAU),
    zeichneSchalloeffnung(s, 2.65, 21.2, 3.2, 3.8, { spitzig: true, stein: GRAU }),
    s.kasten(-0.2, 25.6, 8.9, 0.5, GRAU),
    zeichneTurmhelm(s, 0.9, 7.6, 26, 18.3, SCHIEFER),
    [0.55, 7.95].map((x) => [
      s.kasten(x - 0.55, 26, 1.1, 2.2, WAND),
      zeichneTurmhelm(s, x - 0.7, x + 0.7, 28.2, 4.2, SCHIEFER, { art: null }),
      zeichneTurmknauf(s, x, 32.35, 0.1),
    ]),
    zeichneWetterhahn(s, 4.25, 44.25, 1.6),
  ];
}

export const zeichneStadtkircheBiel: Zeichnung = (s, licht) => reihe(langhaus(s, licht), chor(s, licht), turm(s));
