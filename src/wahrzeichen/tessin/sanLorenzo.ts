// Die Marmorfront von San Lorenzo in Lugano, rechts der Campanile.

import { achsen, aufKreis } from "../../zeichnen/elemente/aufriss.ts";
import { FARBE } from "../../zeichnen/elemente/farben.ts";
import { zeichneSchalloeffnung } from "../../zeichnen/elemente/glocken.ts";
import { zeichneKuppel } from "../../zeichnen/elemente/kuppeln.ts";
import type { Massstift, Scheibe } from "../../zeichnen/elemente/massstab.ts";
import { zeichneRosenfenster } from "../../zeichnen/elemente/masswerk.ts";
import { zeichnePortal } from "../../zeichnen/elemente/portal.ts";
import { zeichneNische, zeichneStatue } from "../../zeichnen/elemente/statue.ts";
import { zeichneTurmkreuz } from "../../zeichnen/elemente/turmzier.ts";
import { type Bildteil, reihe } from "../../zeichnen/fahrzeug/formen.ts";
import { je } from "../../zeichnen/stift/teilung.ts";
import { rechteckUmriss } from "../../zeichnen/stift/umriss.ts";
import { zeichneQuaderwand } from "../bausteine/fugen.ts";
import type { Zeichnung } from "../eintrag.ts";

/**
 * Used for the wall and also for pilasters and the rose's tracery; the pilasters stand out because
 * they cover the coloured bands.
 */
const MARMOR = "#ece6d8";
const GRAU = "#b8b0a0";
const FIGUREN = "#f0ebe0";
/**
 * Common options of the three portals, spread into each call with its own number of steps. With
 * "as const" the value "rund" keeps its literal type instead of widening to string.
 */
const PORTAL = { art: "rund", stein: GRAU, holz: "#5a4030" } as const;

/**
 * Stacked from the bottom up around the axis x = 25.25, the middle of the shaft from 22 to 28.5.
 * Each part starts where the last one ends: shaft to 29, cornice to 29.5, upper storey to 34.7,
 * then the dome. With its height of 3.2 the dome reaches 37.9, and the cross starts at 37.85 so
 * that it sits in the tip without a gap. A new height for one part shifts all those above it. From
 * the dome's result only the field t goes into the picture.
 */
function campanile(s: Massstift): Bildteil {
  return [
    zeichneQuaderwand(s, 22, 28.5, 0, 29, "#cfc4ae", 1),
    je([10, 19], (y) => s.kasten(22, y, 6.5, 0.4, GRAU, false)),
    zeichneSchalloeffnung(s, 23.45, 21, 3.6, 5.5, { stein: GRAU }),
    s.feld(21.8, 28.7, 29, 29.5, GRAU),
    s.feld(22.9, 27.6, 29.5, 34.7, "#d6ccb6"),
    s.feld(24.75, 25.75, 30.5, 33.5, FARBE.loch, false),
    zeichneKuppel(s, 25.25, 34.7, 5.1, 3.2, "#5f927c").t,
    zeichneTurmkreuz(s, 25.25, 37.85, 2.2),
  ];
}

/**
 * Everything is mirrored about x = 11, the middle of the 22 wide front: pilasters at 0.4 and 21.6,
 * side portals at 3.7 and 18.3. Changing one side means changing its counterpart.
 */
function front(s: Massstift, licht: string): Bildteil {
  // Twelve bands of 0.9 with equal gaps, since the step is 1.8. The first starts at 1.2, the last
  // at 21 and ends at 21.9, still within the wall height of 22.5.
  const baender = achsen(1.2, 1.8, 12).map((y) => rechteckUmriss(0, 22, y, y + 0.9));
  // Ten small discs on a circle of radius 3.4 around the centre of the rose. Ten steps of a fifth
  // of pi make one full turn, so count and step have to change together; 0.3 only rotates the
  // ring.
  const koepfe = achsen(0.3, Math.PI / 5, 10).map((winkel): Scheibe => [...aufKreis(11, 15.6, 3.4, winkel), 0.24]);
  // Later parts lie over earlier ones: the bands go onto the wall and under the pilasters, the
  // heads onto the finished rose. Bands are drawn when fein is above 0, heads only when it is
  // exactly 2; otherwise the condition leaves false in the list, which counts as an empty part.
  // The statues stand at 22.7, the upper edge of the top cornice, and must move with it.
  return [
    s.feld(0, 22, 0, 22.5, MARMOR),
    s.fein > 0 && s.flaechen(baender, "#dcb9a8"),
    je(
      [0.4, 7.2, 14.8, 21.6],
      (x) =>
        s.feld(x - 0.45, x + 0.45, 0.6, 21.5, MARMOR) +
        s.feld(x - 0.6, x + 0.6, 0, 0.8, GRAU) +
        s.feld(x - 0.6, x + 0.6, 20.9, 21.6, GRAU),
    ),
    s.feld(-0.3, 22.3, 21.5, 22.7, GRAU),
    s.feld(-0.3, 22.3, 10.5, 11.1, GRAU),
    zeichnePortal(s, 11, 0, 2.6, 5.4, { ...PORTAL, stufen: 2, tympanon: "#e9e0cc" }),
    zeichneRosenfenster(s, 11, 15.6, 3.1, licht, MARMOR, { speichen: 16, rahmen: 0.6 }),
    s.fein === 2 && s.scheiben(koepfe, FIGUREN),
    zeichneStatue(s, 11, 22.7, 3, FIGUREN),
    [3.7, 18.3].map((x) => [
      zeichnePortal(s, x, 0, 1.8, 4.2, { ...PORTAL, stufen: 1 }),
      zeichneNische(s, x, 12.2, 1.4, 3.6, GRAU, { figurFarbe: FIGUREN }),
      zeichneStatue(s, x, 22.7, 2.4, FIGUREN),
    ]),
  ];
}

/**
 * The campanile comes first because the front's cornices reach to 22.3 and overlap the tower,
 * which begins at 22. This drawing needs no random source, so the third parameter of Zeichnung is
 * left out.
 */
export const zeichneSanLorenzo: Zeichnung = (s, licht) => reihe(campanile(s), front(s, licht));
