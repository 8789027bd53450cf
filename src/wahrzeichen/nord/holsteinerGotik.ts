// St. Nikolai in Kiel und die Christuskirche in Wandsbek: Backstein, Turmgiebel und Schieferhelm.

import { achsen } from "../../zeichnen/elemente/aufriss.ts";
import { zeichneDachflaeche, zeichneGiebeldreieck } from "../../zeichnen/elemente/dach.ts";
import { zeichneGaubenreihe } from "../../zeichnen/elemente/fenster.ts";
import { zeichneBlendbogenreihe } from "../../zeichnen/elemente/fries.ts";
import { zeichneSchalloeffnung } from "../../zeichnen/elemente/glocken.ts";
import { zeichneTurmhelm } from "../../zeichnen/elemente/helme.ts";
import type { Massstift } from "../../zeichnen/elemente/massstab.ts";
import { zeichneMasswerkfenster, zeichneRosenfenster } from "../../zeichnen/elemente/masswerk.ts";
import { zeichnePortal } from "../../zeichnen/elemente/portal.ts";
import { zeichneStrebepfeiler } from "../../zeichnen/elemente/strebewerk.ts";
import { uhr } from "../../zeichnen/elemente/uhr.ts";
import { type Bildteil, reihe } from "../../zeichnen/fahrzeug/formen.ts";
import { je } from "../../zeichnen/stift/teilung.ts";
import { goldknauf, goldkreuz, gurte, mauerwerk, nadel, schattiere, spitzpfosten } from "../bausteine/bauglieder.ts";
import type { Zeichnung } from "../eintrag.ts";

/**
 * Draws two brick churches from shared building elements, one function for each section and one
 * exported function for each church. Every section returns a list of parts in painting order, and
 * the exported functions put the nave first and the tower and spire after it. The sections are
 * tied together by numbers: a tower's upper band ends at the height where its spire section
 * starts. Both churches share the colours, the brick pattern and the belfry opening.
 */
const ZIEGEL = "#9c4e36";
const DUNKEL = "#6b3324";
const STEIN = "#c9a888";
const SCHIEFER = "#454b54";
/**
 * Fixes the joint pattern once; the result is a drawing function that takes the pen, the rectangle
 * and the colour. Both churches therefore show the same courses.
 */
const mauer = mauerwerk({ lage: 0.4, stoss: 0.8, farbe: "#00000028", dicke: 0.06 }, 0.4);

/**
 * `x` is the left edge and the width is fixed at 1.8, so callers have to space the openings
 * themselves. At 2.5 and 6.7 they lie symmetrically on the tower 11 wide, with 2.5 free on either
 * side.
 */
function schallluke(s: Massstift, x: number, y: number, h: number): string {
  return zeichneSchalloeffnung(s, x, y, 1.8, h, { bahnen: 1, spitzig: true, stein: STEIN });
}

/**
 * Six windows and six buttresses follow a step of 6. The last of each is added by hand because the
 * final bay is narrower: 47.6 to 53.2, with its window centred on 50.4.
 */
function kielerHalle(s: Massstift, licht: string): Bildteil {
  return [
    zeichneDachflaeche(s, 11, 56, 14, 15, SCHIEFER, { art: "schiefer", ueber: 0.3, walmR: 6 }),
    zeichneGaubenreihe(s, 16, 47, 18, 4, SCHIEFER, licht, { w: 0.8, h: 0.9, wange: ZIEGEL }),
    mauer(s, 11, 56, 0, 14, ZIEGEL),
    s.feld(11, 56, 0, 1, DUNKEL),
    je([...achsen(13.2, 6, 6), 49], (x) => zeichneMasswerkfenster(s, x, 2.6, 2.8, 9, licht, STEIN)),
    je([...achsen(17.6, 6, 6), 53.2], (x) => zeichneStrebepfeiler(s, x, 1.2, 0, 13.4, ZIEGEL, { fiale: 2, stufen: 3 })),
    gurte(s, 11, 56.1, [13.6], 0.4, DUNKEL, 0.15),
    schattiere(s, 50.6, 56, 0, 14, "#00000016"),
  ];
}

/**
 * Must follow the hall, since its wall from 28.2 to 36.4 hides a hall window and two buttresses.
 * Door and window share the axis 32.3; the window begins at 3, just above the door's height of
 * 2.8.
 */
function kielerSeitengiebel(s: Massstift, licht: string): Bildteil {
  return [
    mauer(s, 28.2, 36.4, 0, 15, ZIEGEL),
    zeichneGiebeldreieck(s, 28.2, 36.4, 15, 8.6, ZIEGEL, DUNKEL, { ueber: 0.15, band: 0.4 }),
    zeichneBlendbogenreihe(s, 29.4, 35.2, 16, 4.4, 3, { spitz: true }),
    zeichneMasswerkfenster(s, 30.8, 3, 3, 10, licht, STEIN, { bahnen: 3 }),
    zeichnePortal(s, 32.3, 0, 2, 2.8, { stufen: 2, stein: STEIN }),
  ];
}

function kielerTurm(s: Massstift, licht: string): Bildteil {
  // The shading comes directly after the wall, so the windows added later keep their full
  // brightness. The window rows fit between the belts at 9, 20 and 29. The top belt ends at 39.5,
  // the foot of the spire section.
  return [
    mauer(s, 0, 11, 0, 39, ZIEGEL),
    schattiere(s, 8, 11, 0, 39, "#0000001a"),
    s.feld(0, 11, 0, 1, DUNKEL),
    gurte(s, -0.1, 11.1, [9, 20, 29], 0.4, DUNKEL, 0.15),
    zeichnePortal(s, 5.5, 0, 2.8, 4.4, { stein: STEIN }),
    zeichneMasswerkfenster(s, 4.5, 11, 2, 6.6, licht, STEIN),
    zeichneMasswerkfenster(s, 3.9, 21.6, 3.2, 5.8, licht, STEIN),
    je([2.5, 6.7], (x) => schallluke(s, x, 30.8, 5.6)),
    gurte(s, -0.2, 11.2, [39], 0.5, DUNKEL, 0.2),
  ];
}

function kielerHelm(s: Massstift): Bildteil {
  // The brick strip rises to 42.1 and the spire starts at 41.8, so the two overlap without a seam.
  // The spire's tip is at 41.8 + 31 = 72.8; the knob starts at 72.6 for the same reason.
  return [
    s.feld(0.6, 10.4, 39.5, 42.1, ZIEGEL),
    // Der Helm steht hinter dem Giebel, sonst zerschnitte er die Uhr.
    zeichneTurmhelm(s, 1.4, 9.6, 41.8, 31, SCHIEFER),
    zeichneGiebeldreieck(s, 0.6, 10.4, 39.5, 5.4, ZIEGEL, DUNKEL, { ueber: 0.1, band: 0.35 }),
    uhr(s, 5.5, 41.4, 1.2),
    je([0.5, 10.5], (x) => spitzpfosten(s, x, 39.5, [1, 2.6], [1.2, 3.3], ZIEGEL, SCHIEFER)),
    goldknauf(s, 5.5, 72.6, 0.25, 0.3),
    goldkreuz(s, 5.5, 73.3, 1.6),
  ];
}

/**
 * The side gable needs the hall behind it, and the gable at the tower's head must cover the foot
 * of the spire.
 */
export const zeichneNikolaiKiel: Zeichnung = (s, licht) =>
  reihe(kielerHalle(s, licht), kielerSeitengiebel(s, licht), kielerTurm(s, licht), kielerHelm(s));

/**
 * Only the horizontal position follows `x0` and `x1`; heights and window sizes are fixed. The
 * window of 3.2 and the two buttresses need a width of at least 4.8. Both calls pass 8: for 18 to
 * 26 the axis is 22 and the window starts at 20.4.
 */
function wandsbekerQuergiebel(s: Massstift, x0: number, x1: number, licht: string): Bildteil {
  const mitte = (x0 + x1) / 2;
  return [
    mauer(s, x0, x1, 0, 12, ZIEGEL),
    zeichneGiebeldreieck(s, x0, x1, 12, 7, ZIEGEL, DUNKEL, { ueber: 0.15, band: 0.4 }),
    zeichneRosenfenster(s, mitte, 14.4, 1.4, licht, STEIN, { speichen: 8 }),
    zeichneMasswerkfenster(s, mitte - 1.6, 2.6, 3.2, 7.4, licht, STEIN, { bahnen: 3 }),
    je([x0 + 0.4, x1 - 0.4], (x) => zeichneStrebepfeiler(s, x, 0.8, 0, 11.6, ZIEGEL, { fiale: 2.4 })),
  ];
}

function wandsbekerSchiff(s: Massstift, licht: string): Bildteil {
  // The cross gables are painted after the nave wall and plinth, and the single windows sit in the
  // stretches they leave free. The one at 27.2 stands between the gables, which end at 26 and
  // resume at 30. The ridge turret ends at 20, where its needle begins.
  return [
    zeichneDachflaeche(s, 10, 46, 11, 11, SCHIEFER, { art: "schiefer", ueber: 0.3, walmR: 5 }),
    mauer(s, 10, 46, 0, 11, ZIEGEL),
    s.feld(10, 46, 0, 1, DUNKEL),
    wandsbekerQuergiebel(s, 18, 26, licht),
    wandsbekerQuergiebel(s, 30, 38, licht),
    je([12.4, 27.2, 40.6, 43.6], (x) => zeichneMasswerkfenster(s, x, 3, 1.8, 6.6, licht, STEIN, { bahnen: 1 })),
    gurte(s, 10, 46.1, [10.6], 0.4, DUNKEL, 0.15),
    schattiere(s, 41.6, 46, 0, 11, "#00000016"),
    s.kasten(28, 17, 1.4, 3, SCHIEFER),
    nadel(s, 28.7, 1.8, 20, 6, SCHIEFER),
  ];
}

function wandsbekerTurm(s: Massstift, licht: string): Bildteil {
  // The slightly darkened field from 16 to 20 is laid before the clock, so that it frames the dial
  // without dulling it. The three belfry openings leave 0.5 between them and 1.8 at the edges.
  return [
    mauer(s, 0, 10, 0, 34, ZIEGEL),
    schattiere(s, 7.4, 10, 0, 34, "#0000001a"),
    s.feld(0, 10, 0, 1, DUNKEL),
    zeichnePortal(s, 5, 0, 3, 5, { stein: STEIN }),
    zeichneRosenfenster(s, 5, 9.6, 2.4, licht, STEIN),
    je([0.6, 9.4], (x) => zeichneStrebepfeiler(s, x, 1.2, 0, 20, ZIEGEL, { fiale: 3, stufen: 3 })),
    gurte(s, -0.1, 10.1, [14, 21], 0.4, DUNKEL, 0.15),
    schattiere(s, 2.2, 7.8, 16, 20, "#00000014"),
    uhr(s, 5, 17.6, 1.1),
    je([1.8, 4.1, 6.4], (x) => schallluke(s, x, 22.4, 10)),
    gurte(s, -0.2, 10.2, [34], 0.5, DUNKEL, 0.2),
  ];
}

function wandsbekerHelm(s: Massstift, licht: string): Bildteil {
  // Two concentric circles make the round window: the lit disc of 0.55 leaves a stone ring 0.25
  // wide. They follow the gable, which would otherwise cover them. Spire and knob overlap their
  // supports here as well.
  return [
    s.feld(0.5, 9.5, 34.5, 36.9, ZIEGEL),
    // Auch hier steht der Helm hinter dem Giebel.
    zeichneTurmhelm(s, 1.4, 8.6, 36.6, 24.6, SCHIEFER),
    zeichneGiebeldreieck(s, 0.5, 9.5, 34.5, 5, ZIEGEL, DUNKEL, { ueber: 0.1, band: 0.35 }),
    s.kreis(5, 36.4, 0.8, STEIN),
    s.kreis(5, 36.4, 0.55, licht, false),
    je([0.5, 9.5], (x) => spitzpfosten(s, x, 34.5, [0.9, 3], [1.1, 4], ZIEGEL, SCHIEFER)),
    goldknauf(s, 5, 61, 0.22, 0.3),
    goldkreuz(s, 5, 61.6, 1.4),
  ];
}

export const zeichneChristuskircheWandsbek: Zeichnung = (s, licht) =>
  reihe(wandsbekerSchiff(s, licht), wandsbekerTurm(s, licht), wandsbekerHelm(s, licht));
