// Die Erlanger Hugenottenkirche: ein schlichter Saal, links der Turm mit welscher Haube.

import { achsen } from "../../zeichnen/elemente/aufriss.ts";
import { zeichneDachflaeche } from "../../zeichnen/elemente/dach.ts";
import { FARBE } from "../../zeichnen/elemente/farben.ts";
import { zeichneRundbogenfenster } from "../../zeichnen/elemente/fenster.ts";
import { zeichneLisenen } from "../../zeichnen/elemente/fries.ts";
import { zeichneZwiebelhelm } from "../../zeichnen/elemente/kuppeln.ts";
import type { Massstift } from "../../zeichnen/elemente/massstab.ts";
import { zeichneGesims } from "../../zeichnen/elemente/mauerwerk.ts";
import { zeichnePortal } from "../../zeichnen/elemente/portal.ts";
import { zeichneTurmknauf } from "../../zeichnen/elemente/turmzier.ts";
import { uhr } from "../../zeichnen/elemente/uhr.ts";
import { type Bildteil, reihe } from "../../zeichnen/fahrzeug/formen.ts";
import { je } from "../../zeichnen/stift/teilung.ts";
import type { Zeichnung } from "../eintrag.ts";
import { gesimse, wand } from "./bauteile.ts";

const STEIN = "#c9a97e";
const HELL = "#d8bc93";
const KUPFER = "#6c9884";

/**
 * The wall runs from x 9, where the tower ends, to x 40. The six window axes start at 12 with a
 * step of 4.6, so the last window begins at 35, exactly where the shaded strip starts. The roof
 * sits at 13.5 because the cornice adds 0.5 to the wall height of 13. It is hipped on the right
 * only, since the tower adjoins on the left.
 */
function saal(s: Massstift, licht: string): Bildteil {
  return [
    wand(s, 9, 40, 13, STEIN),
    je(achsen(12, 4.6, 6), (x) => zeichneRundbogenfenster(s, x, 2.4, 1.8, 7.2, licht, HELL)),
    zeichneGesims(s, 9, 40, 13, 0.5, HELL),
    zeichneDachflaeche(s, 9, 40, 13.5, 8.5, "#9b4c38", { ueber: 0.5, walmR: 6 }),
    s.feld(35, 40, 0, 13, "#0000001a", false),
  ];
}

/**
 * Windows are placed by their left edge but the portal by its centre, so 3.8 with width 1.4 and
 * 3.9 with width 1.2 both land on the axis 4.5. The gallery starts at the wall top, 30, with a
 * slab of 0.6 and a band of 1.2 above it. Its 17 posts, from 0 to 8.8, appear only when s.fein is
 * above 0; otherwise that entry is false.
 */
function turm(s: Massstift, licht: string): Bildteil {
  return [
    wand(s, 0, 9, 30, STEIN),
    zeichneLisenen(s, 0, 9, 0, 30, 1, HELL, { breite: 0.8, fries: false }),
    gesimse(s, -0.1, 9.1, [12, 21], 0.45, HELL),
    zeichnePortal(s, 4.5, 0, 2.2, 4.2, { art: "rund", stufen: 2, stein: HELL }),
    zeichneRundbogenfenster(s, 3.8, 14, 1.4, 4.2, licht, HELL),
    zeichneRundbogenfenster(s, 3.9, 23.4, 1.2, 3.4, licht, HELL),
    s.feld(6.4, 9, 0, 30, "#0000001e", false),
    s.kasten(-0.4, 30, 9.8, 0.6, HELL),
    s.kasten(-0.3, 30.6, 9.6, 1.2, HELL, false),
    s.fein > 0 && je(achsen(0, 0.55, 17), (x) => s.kasten(x, 30.7, 0.2, 1, STEIN)),
  ];
}

/**
 * Heights are added up by hand: the cornice at 39.6 is 0.5 high, so the lower dome starts at 40.1
 * and ends at 45.5. The lantern begins at 45.2, a little inside the dome, which leaves no gap. The
 * small dome runs from 47.4 to 49.8, where the rod takes over. Changing one height means shifting
 * everything above it.
 */
function achteck(s: Massstift): Bildteil {
  return [
    s.feld(1.3, 7.7, 30.6, 39.6, STEIN),
    uhr(s, 4.5, 34.2, 1.25),
    zeichneRundbogenfenster(s, 3.95, 36.6, 1.1, 2, FARBE.loch, HELL),
    s.feld(6.1, 7.7, 30.6, 39.6, "#00000022", false),
    gesimse(s, 1.05, 7.95, [39.6], 0.5, HELL),
    zeichneZwiebelhelm(s, 4.5, 40.1, 7.2, 5.4, KUPFER, { bauch: 1.05, hals: 0.22 }).t,
    s.kasten(3.9, 45.2, 1.2, 2.2, KUPFER),
    s.kasten(4, 45.9, 1, 0.9, FARBE.loch, false),
    zeichneZwiebelhelm(s, 4.5, 47.4, 1.6, 2.4, KUPFER, { bauch: 0.95, hals: 0.15, art: null }).t,
    s.strich(4.5, 49.8, 4.5, 51.4, FARBE.eisen, 0.1),
    zeichneTurmknauf(s, 4.5, 50, 0.22),
  ];
}

export const zeichneHugenottenkircheErlangen: Zeichnung = (s, licht) =>
  reihe(saal(s, licht), turm(s, licht), achteck(s));
