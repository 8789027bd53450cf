// Die Kathedrale von Lausanne von Süden: Glockenturm, Langhaus, Querhaus mit Laternenturm, Chor.

import { achsen } from "../../zeichnen/elemente/aufriss.ts";
import { zeichneDachflaeche, zeichneGiebeldreieck } from "../../zeichnen/elemente/dach.ts";
import { zeichneSchalloeffnung } from "../../zeichnen/elemente/glocken.ts";
import { zeichneTurmhelm } from "../../zeichnen/elemente/helme.ts";
import type { Massstift } from "../../zeichnen/elemente/massstab.ts";
import { zeichneMasswerkfenster, zeichneRosenfenster } from "../../zeichnen/elemente/masswerk.ts";
import { zeichneGesims, zeichneMauerblock } from "../../zeichnen/elemente/mauerwerk.ts";
import { zeichnePortal } from "../../zeichnen/elemente/portal.ts";
import { alsDach } from "../../zeichnen/elemente/schneelast.ts";
import { zeichneStrebepfeiler } from "../../zeichnen/elemente/strebewerk.ts";
import { zeichneTurmkreuz } from "../../zeichnen/elemente/turmzier.ts";
import { uhr } from "../../zeichnen/elemente/uhr.ts";
import { type Bildteil, reihe } from "../../zeichnen/fahrzeug/formen.ts";
import { feldgrenzen, feldmitten, je } from "../../zeichnen/stift/teilung.ts";
import { dreieck } from "../../zeichnen/stift/weg.ts";
import { zeichneQuaderwand } from "../bausteine/fugen.ts";
import type { Zeichnung } from "../eintrag.ts";

/**
 * Draws a cathedral from the side in five blocks, sorted from back to front rather than from left
 * to right. The lantern tower comes first, so that the transept can cover its foot. Choir and nave
 * follow, then the transept over their inner ends, and finally the bell tower over the nave's
 * outer end. The blocks meet at 13, 56 and 70, and these numbers are repeated in neighbouring
 * builders and must stay equal.
 */
const STEIN = "#aea88f";
const HELL = "#c3bda4";
const SOCKEL = "#918b73";
const DACH = "#8e4a36";
const SCHIEFER = "#5c6068";

const fenster = (s: Massstift, licht: string, mitten: readonly number[], y: number, w: number, h: number) =>
  je(mitten, (x) => zeichneMasswerkfenster(s, x - w / 2, y, w, h, licht, HELL));

/**
 * `y1` is both the top of the shaft and the foot of the helm. The helm is 2 wide on a shaft of
 * 1.6, so it projects 0.2 on each side: at `x` = 1 the shaft covers 0.2 to 1.8 and the helm 0 to
 * 2.
 */
const tuermchen = (s: Massstift, x: number, y0: number, y1: number, helmH: number) =>
  s.feld(x - 0.8, x + 0.8, y0, y1, STEIN) + zeichneTurmhelm(s, x - 1, x + 1, y1, helmH, SCHIEFER, { art: null });

/**
 * The large helm is painted after the corner turrets, whose shafts continue past its foot at 52 up
 * to 55, so it overlaps their inner sides. The cross starts at 77.75, slightly below the tip at 52
 * + 25.8 = 77.8, to avoid a gap.
 */
function laternenturm(s: Massstift, licht: string): Bildteil {
  return [
    s.feld(56.5, 69.5, 22, 36, STEIN),
    s.feld(58, 68, 36, 52, STEIN),
    fenster(s, licht, [61, 65], 38, 2.6, 11),
    s.feld(66.2, 68, 36, 52, "#00000022", false),
    je([57.7, 68.3], (x) => tuermchen(s, x, 36, 55, 7.5)),
    zeichneTurmhelm(s, 57.7, 68.3, 52, 25.8, "#5a5e66", { fuss: 0.5 }),
    zeichneTurmkreuz(s, 63, 77.75, 1.8),
  ];
}

function chor(s: Massstift, licht: string): Bildteil {
  // Window axes at 73.5, 79.5, 85.5 and 91.5 serve both rows. The buttresses use the same step
  // from 70.5, so they stand 3 units to either side of every window.
  const joche = achsen(73.5, 6, 4);
  return [
    zeichneDachflaeche(s, 70, 98.75, 22, 11, DACH, { ueber: 0.5, walmR: 10 }),
    s.feld(70, 98.75, 10, 22, STEIN),
    fenster(s, licht, joche, 13.5, 2.2, 6.8),
    s.feld(70, 99.75, 0, 10, STEIN),
    zeichneDachflaeche(s, 70, 99.75, 10, 3, DACH, { ueber: 0.4, walmR: 3 }),
    fenster(s, licht, joche, 2.2, 2, 5.2),
    je(achsen(70.5, 6, 5), (x) => zeichneStrebepfeiler(s, x, 1.2, 0, 11.8, STEIN, { fiale: 2.6 })),
  ];
}

function langhaus(s: Massstift, licht: string): Bildteil {
  // Seven bays of about 6.14 units. The painted porch takes index 5, centred near 46.79.
  const joche = feldmitten(13, 56, 7);
  const pforte = joche[5];
  const bemaltesPortal = [
    s.feld(pforte - 3.6, pforte + 3.6, 0, 8.8, HELL),
    alsDach(s.eck(dreieck(pforte - 4, pforte + 4, 8.8, 3.4), DACH)),
    zeichnePortal(s, pforte, 0, 3, 6.4, { stein: "#c9a987", tympanon: "#8a6a8a", figuren: 2, figurFarbe: "#b84a3a" }),
  ];
  // Comparing with `x !== pforte` is exact here because `pforte` was read from the same array, so
  // no rounding can separate the two. The buttress list drops its outer boundaries, 13 and 56,
  // where the bell tower and transept stand. The porch must follow the buttresses, since its wall
  // from about 43.2 to 50.4 runs across the two at 43.7 and 49.9. The base course extends to 99.75
  // and so serves the choir too, which only works while the choir is painted before the nave.
  return [
    zeichneDachflaeche(s, 13, 56, 22, 11, DACH, { ueber: 0.5 }),
    zeichneQuaderwand(s, 13, 56, 10, 22, STEIN),
    fenster(s, licht, joche, 13.5, 2, 6.8),
    zeichneQuaderwand(s, 13, 56, 0, 10, STEIN, 1),
    zeichneDachflaeche(s, 13, 56, 10, 3, DACH, { ueber: 0.4 }),
    fenster(
      s,
      licht,
      joche.filter((x) => x !== pforte),
      2.4,
      1.8,
      5,
    ),
    je(feldgrenzen(13, 56, 7).slice(1, -1), (x) => zeichneStrebepfeiler(s, x, 1.2, 0, 11.5, STEIN, { fiale: 2.4 })),
    bemaltesPortal,
    zeichneMauerblock(s, 13, 99.75, 1, SOCKEL),
  ];
}

/**
 * Reaches 23 with its wall and 33 with its gable, hiding the lower edge of the lantern tower,
 * which starts at 22. Window rose, door and gable share the axis 63, the middle of 56 and 70.
 */
function querhaus(s: Massstift, licht: string): Bildteil {
  return [
    zeichneQuaderwand(s, 56, 70, 0, 23, STEIN, 1),
    zeichneGiebeldreieck(s, 56, 70, 23, 10, STEIN, DACH, { ueber: 0.4, band: 0.55 }),
    zeichneRosenfenster(s, 63, 15.5, 4, licht, HELL, { speichen: 16 }),
    zeichnePortal(s, 63, 0, 2.6, 5.2, { stufen: 2, stein: HELL }),
    je([56.5, 69.5], (x) => zeichneStrebepfeiler(s, x, 1.4, 0, 21, STEIN, { fiale: 3.4, stufen: 3 })),
  ];
}

/**
 * The shaft narrows at 46 from 13 to 9.4 wide. The turrets start at 44, where the corner
 * buttresses end, and so bridge that step. The base course is laid before the buttresses here,
 * which lets them stand in front of it.
 */
function glockenturm(s: Massstift, licht: string): Bildteil {
  return [
    zeichneQuaderwand(s, 0, 13, 0, 46, STEIN, 1),
    zeichneMauerblock(s, 0, 13, 1, SOCKEL),
    je([0.7, 12.3], (x) => zeichneStrebepfeiler(s, x, 1.4, 0, 44, STEIN, { fiale: 3, stufen: 4 })),
    fenster(s, licht, [6.5], 8, 3.2, 9),
    uhr(s, 6.5, 25, 1.8, { blatt: "#2a3446" }),
    je([20, 32], (y) => zeichneGesims(s, 1.4, 11.6, y, 0.4, HELL, { vor: 0.1 })),
    zeichneSchalloeffnung(s, 4.1, 34, 4.8, 9, { spitzig: true, stein: HELL }),
    s.feld(10.7, 11.6, 0, 46, "#0000001c", false),
    s.feld(1.8, 11.2, 46, 54, STEIN),
    zeichneSchalloeffnung(s, 4.9, 47, 3.2, 5.8, { spitzig: true, stein: HELL, glocke: null }),
    je([1, 12], (x) => tuermchen(s, x, 44, 54, 5)),
    zeichneTurmhelm(s, 1.8, 11.2, 54, 11.9, SCHIEFER),
    zeichneTurmkreuz(s, 6.5, 65.85, 1.6),
  ];
}

/**
 * This order is the depth of the picture: moving the transept before the nave or choir would let
 * their walls and roofs run over its edges.
 */
export const zeichneKathedraleLausanne: Zeichnung = (s, licht) =>
  reihe(laternenturm(s, licht), chor(s, licht), langhaus(s, licht), querhaus(s, licht), glockenturm(s, licht));
