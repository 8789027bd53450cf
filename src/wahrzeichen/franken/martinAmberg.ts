// St. Martin in Amberg von Süden: die Halle unter einem einzigen steilen Dach.

import { achsen } from "../../zeichnen/elemente/aufriss.ts";
import { zeichneDachflaeche } from "../../zeichnen/elemente/dach.ts";
import { FARBE } from "../../zeichnen/elemente/farben.ts";
import { zeichneRundbogenfenster } from "../../zeichnen/elemente/fenster.ts";
import { zeichneSchalloeffnung } from "../../zeichnen/elemente/glocken.ts";
import { zeichneZwiebelhelm } from "../../zeichnen/elemente/kuppeln.ts";
import type { Massstift } from "../../zeichnen/elemente/massstab.ts";
import { zeichneMasswerkfenster } from "../../zeichnen/elemente/masswerk.ts";
import { zeichneGesims } from "../../zeichnen/elemente/mauerwerk.ts";
import { zeichnePortal } from "../../zeichnen/elemente/portal.ts";
import { zeichneStrebepfeiler } from "../../zeichnen/elemente/strebewerk.ts";
import { zeichneTurmkreuz } from "../../zeichnen/elemente/turmzier.ts";
import { uhr } from "../../zeichnen/elemente/uhr.ts";
import { type Bildteil, reihe } from "../../zeichnen/fahrzeug/formen.ts";
import { je } from "../../zeichnen/stift/teilung.ts";
import { zeichneSpitzoeffnung } from "../bausteine/zier.ts";
import type { Zeichnung } from "../eintrag.ts";
import { gesimse, wand } from "./bauteile.ts";

const STEIN = "#b9a585";
const HELL = "#cbb796";
const KUPFER = "#5f9178";

/**
 * Roof before wall, so the wall closes off the overhanging eaves. Eleven windows start at 16 with
 * a step of 6.5, and ten buttresses use the same step from 20.6, about the middle of the gap
 * between 18.6 and 22.5. Both rows must keep one step or the buttresses drift into the windows.
 * The roof has no hip on the left, where the tower ends at 12.
 */
function halle(s: Massstift, licht: string): Bildteil {
  return [
    zeichneDachflaeche(s, 12, 84, 19, 21, "#a24e3a", { ueber: 0.4, walmR: 9 }),
    wand(s, 12, 84, 19, STEIN),
    je(achsen(16, 6.5, 11), (x) => zeichneMasswerkfenster(s, x, 4.5, 2.6, 11.5, licht, HELL)),
    je(achsen(20.6, 6.5, 10), (x) => zeichneStrebepfeiler(s, x, 1.2, 0, 17.5, HELL, { fiale: 2 })),
    s.feld(78, 84, 0, 19, "#0000001a", false),
  ];
}

/**
 * The cornices divide the shaft every 14 units, and both pointed openings sit 4 above a cornice,
 * at 18 and 32. The belfry opening ends at 51.5, which leaves room for the clock, whose lower edge
 * is at 52.9. The top cornice ends at 58.6, the foot of the next storey.
 */
function turm(s: Massstift, licht: string): Bildteil {
  return [
    wand(s, 0, 12, 58, STEIN),
    gesimse(s, -0.1, 12.1, [14, 28, 42], 0.45, HELL),
    zeichnePortal(s, 6, 0, 2.6, 6, { art: "spitz", stufen: 3, stein: HELL }),
    je([18, 32], (y) => zeichneSpitzoeffnung(s, 6, y, 0.9, 4.5, licht)),
    zeichneSchalloeffnung(s, 3.4, 44.5, 5.2, 7, { spitzig: true, stein: HELL }),
    uhr(s, 6, 54.5, 1.6),
    s.feld(8.6, 12, 0, 58, "#0000001e", false),
    zeichneGesims(s, -0.3, 12.3, 58, 0.6, HELL),
  ];
}

/**
 * The parts are stacked by fixed heights: cornice to 71.1, dome to 80.6, lantern from 80.2 to
 * 84.2, small dome to 88.8, then the rod up to 91. The lantern starts below the dome tip so that
 * the two overlap. The openings use the dark fill, so this storey needs no licht.
 */
function achteck(s: Massstift): Bildteil {
  return [
    s.feld(1.6, 10.4, 58.6, 70.6, STEIN),
    zeichneRundbogenfenster(s, 5.1, 61.5, 1.8, 5.2, FARBE.loch, HELL),
    uhr(s, 6, 68.6, 1.1),
    s.feld(8, 10.4, 58.6, 70.6, "#00000022", false),
    gesimse(s, 1.3, 10.7, [70.6], 0.5, HELL),
    zeichneZwiebelhelm(s, 6, 71.1, 9.2, 9.5, KUPFER, { bauch: 1, hals: 0.2 }).t,
    s.kasten(5.1, 80.2, 1.8, 4, KUPFER),
    s.kasten(5.4, 81.2, 1.2, 2.2, FARBE.loch, false),
    zeichneZwiebelhelm(s, 6, 84.2, 1.8, 4.6, KUPFER, { bauch: 0.9, hals: 0.15, art: null }).t,
    s.strich(6, 88.8, 6, 91, FARBE.eisen, 0.12),
    zeichneTurmkreuz(s, 6, 90, 1.6),
  ];
}

/**
 * All three parts share one coordinate system: the hall begins at x 12, where the tower ends, and
 * the upper storey is centred on the tower axis at x 6.
 */
export const zeichneHallenkircheAmberg: Zeichnung = (s, licht) => reihe(halle(s, licht), turm(s, licht), achteck(s));
