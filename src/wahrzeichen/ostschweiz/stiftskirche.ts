// Die Ostfront der Stiftskirche St. Gallen, dahinter die Rotunde.

import { raster } from "../../zeichnen/elemente/aufriss.ts";
import { FARBE } from "../../zeichnen/elemente/farben.ts";
import { zeichneRundbogenfenster } from "../../zeichnen/elemente/fenster.ts";
import { zeichneSchalloeffnung } from "../../zeichnen/elemente/glocken.ts";
import { zeichneKuppel, zeichneZwiebelhelm } from "../../zeichnen/elemente/kuppeln.ts";
import type { Massstift } from "../../zeichnen/elemente/massstab.ts";
import { zeichneGesims, zeichneMauerblock } from "../../zeichnen/elemente/mauerwerk.ts";
import { zeichnePortal } from "../../zeichnen/elemente/portal.ts";
import { zeichneNische, zeichneStatue } from "../../zeichnen/elemente/statue.ts";
import { zeichneTurmkreuz } from "../../zeichnen/elemente/turmzier.ts";
import { uhr } from "../../zeichnen/elemente/uhr.ts";
import { type Bildteil, reihe } from "../../zeichnen/fahrzeug/formen.ts";
import { je } from "../../zeichnen/stift/teilung.ts";
import { dreieck } from "../../zeichnen/stift/weg.ts";
import type { Zeichnung } from "../eintrag.ts";

const PUTZ = "#ede7da";
const STEIN = "#c9bfa8";
const SOCKEL = "#a99f88";
const FIGUREN = "#e9e2d2";
const SCHIEFER = "#5a5f66";
/**
 * Centre of the whole 36 wide front, with towers from 0 to 9 and 27 to 36. Mirrored literals add
 * up to 36, such as 9.7 and 26.3.
 */
const ACHSE = 18;

/**
 * Stands behind everything else: its foot at 24 meets the upper edge of the front wall, and its
 * outer ends at 8 and 28 lie behind the towers. The large dome starts at 30, 0.2 below the drum's
 * top, and the lantern sinks 0.2 into the dome in the same way.
 */
function rotunde(s: Massstift): Bildteil {
  return [
    s.kasten(8, 24, 20, 6.2, PUTZ),
    zeichneKuppel(s, ACHSE, 30, 20, 9, SCHIEFER, { rippen: 6 }).t,
    s.kasten(17, 38.8, 2, 2.4, PUTZ),
    zeichneKuppel(s, ACHSE, 41.2, 2.4, 1.4, SCHIEFER, { rippen: 0 }).t,
  ];
}

/**
 * A middle part from 12 to 24 is painted over the wider wall, and light and dark strips at its
 * edges make it appear to project. The pilasters end at 23.8, behind the ledge that starts at 23.6
 * and is painted after them.
 */
function mittelbau(s: Massstift, licht: string): Bildteil {
  // The pediment rests on the ledge's upper edge at 24.7. The last line uses the corner points of
  // the same triangle as places for statues: both ends and the peak at 31.5. Changing the pediment
  // means changing both calls.
  const giebel = [
    s.eck(dreieck(10, 26, 24.7, 6.8), PUTZ),
    s.eck(dreieck(11.2, 24.8, 25.2, 5.2), "#e0d6c2", false),
    zeichneStatue(s, ACHSE, 25.5, 3.6, FIGUREN, { kontur: false }),
    je([14.5, 21.5], (x) => zeichneStatue(s, x, 25.3, 2.2, FIGUREN, { kontur: false })),
    je(dreieck(10, 26, 24.7, 6.8), ([x, y]) => zeichneStatue(s, x, y, 2.8, FIGUREN)),
  ];
  return [
    s.kasten(9, 0, 18, 24, PUTZ),
    s.kasten(12, 0, 12, 25, PUTZ),
    s.kasten(12, 0, 1, 25, "#ffffff22", false),
    s.kasten(23, 0, 1, 25, "#00000018", false),
    je([9.7, 12.4, 23.6, 26.3], (x) => s.kasten(x - 0.45, 0.8, 0.9, 23, STEIN)),
    s.kasten(8.7, 23.6, 18.6, 1.1, STEIN),
    giebel,
    raster([13.6, 20.6], [4.6, 14], (x, y) =>
      zeichneRundbogenfenster(s, x, y, 1.8, 5.8, licht, STEIN, { schlussstein: true }),
    ),
    zeichnePortal(s, ACHSE, 0, 2.4, 4.6, { art: "rund", stufen: 1, stein: STEIN, holz: "#5a4030" }),
    s.kreis(ACHSE, 17, 1.6, STEIN),
    s.kreis(ACHSE, 17, 1.2, licht, s.fein > 0),
    je([11.05, 24.95], (x) => zeichneNische(s, x, 7, 1.1, 3.2, STEIN, { figurFarbe: FIGUREN })),
    zeichneMauerblock(s, 9, 27, 0.8, SOCKEL),
  ];
}

/**
 * Width is fixed at 9, and all horizontal positions follow from x0, so both towers are identical.
 */
function turm(s: Massstift, licht: string, x0: number): Bildteil {
  const [mitte, x1] = [x0 + 4.5, x0 + 9];
  // The first cap ends at 61.5 and overlaps the lantern from 60.4; the second runs from 63 to
  // 65.3, with the cross set 0.05 into it. Only t is used from the caps, so these heights do not
  // adjust themselves.
  const haube = [
    zeichneZwiebelhelm(s, mitte, 55.3, 8, 6.2, FARBE.kupfer, { bauch: 1.06, hals: 0.2 }).t,
    s.kasten(mitte - 0.8, 60.4, 1.6, 2.6, PUTZ),
    s.kasten(mitte - 0.4, 61, 0.8, 1.4, FARBE.loch, false),
    zeichneZwiebelhelm(s, mitte, 63, 2.2, 2.3, FARBE.kupfer, { hals: 0.1 }).t,
    zeichneTurmkreuz(s, mitte, 65.25, 2.6),
  ];
  // The shadow strip ends at x0 + 8.1, where the right pilaster starts, and so darkens the wall
  // beside it. Pilasters run from the base at 0.8 to the wall's top at 47.5. The belfry is inset
  // by 0.8 and hides the upper part of the ledge behind it.
  return [
    s.feld(x0, x1, 0, 47.5, PUTZ),
    je([x0, x1 - 0.9], (x) => s.kasten(x, 0.8, 0.9, 46.7, STEIN)),
    s.kasten(x0 + 7.2, 0, 0.9, 47.5, "#00000014", false),
    zeichneMauerblock(s, x0, x1, 0.8, SOCKEL),
    je([11, 24.2, 36], (y) => zeichneGesims(s, x0, x1, y, 0.5, STEIN)),
    je([4, 15.5], (y) => zeichneRundbogenfenster(s, mitte - 0.8, y, 1.6, 4.4, licht, STEIN, { schlussstein: true })),
    zeichneRundbogenfenster(s, mitte - 0.8, 26.5, 1.6, 4.6, licht, STEIN),
    uhr(s, mitte, 41.8, 2, { blatt: "#2a3446" }),
    s.kasten(x0 - 0.3, 47.2, 9.6, 0.7, STEIN),
    s.kasten(x0 + 0.8, 47.5, 7.4, 7.5, PUTZ),
    zeichneSchalloeffnung(s, mitte - 1.5, 48.7, 3, 5.2, { bahnen: 1, stein: STEIN }),
    s.kasten(x0 + 0.4, 54.7, 8.2, 0.6, STEIN),
    haube,
  ];
}

/**
 * The rotunda comes first because the front and the towers must cover its lower edge and sides.
 */
export const zeichneStiftskirche: Zeichnung = (s, licht) =>
  reihe(rotunde(s), mittelbau(s, licht), turm(s, licht, 0), turm(s, licht, 27));
