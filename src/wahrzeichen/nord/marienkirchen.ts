// Die Backsteinbasiliken St. Marien in Rostock und in Wismar.

import { achsen, ecken } from "../../zeichnen/elemente/aufriss.ts";
import { zeichneDachflaeche, zeichneGiebeldreieck } from "../../zeichnen/elemente/dach.ts";
import { FARBE } from "../../zeichnen/elemente/farben.ts";
import { zeichneRundbogenfenster } from "../../zeichnen/elemente/fenster.ts";
import { zeichneBlendbogenreihe } from "../../zeichnen/elemente/fries.ts";
import { zeichneSchalloeffnung } from "../../zeichnen/elemente/glocken.ts";
import type { Massstift } from "../../zeichnen/elemente/massstab.ts";
import { zeichneMasswerkfenster } from "../../zeichnen/elemente/masswerk.ts";
import { zeichneQuaderfugen } from "../../zeichnen/elemente/mauerwerk.ts";
import { zeichnePortal } from "../../zeichnen/elemente/portal.ts";
import { alsDach } from "../../zeichnen/elemente/schneelast.ts";
import { zeichneStrebepfeiler } from "../../zeichnen/elemente/strebewerk.ts";
import { type Bildteil, reihe } from "../../zeichnen/fahrzeug/formen.ts";
import { je } from "../../zeichnen/stift/teilung.ts";
import { goldknauf, goldkreuz, gurte, mauerwerk, nadel, schattiere, welscheHaube } from "../bausteine/bauglieder.ts";
import type { Zeichnung } from "../eintrag.ts";

/**
 * Draws two large brick churches, each from a roof, a nave and a western tower, one of them with a
 * transept as well. The exported functions join the sections from back to front, so that the tower
 * covers the start of the nave and a gable covers the roof behind it. Within a nave the order runs
 * from the high rear wall over the aisle roof to the low front wall. Colours, brick pattern and
 * tower axis are shared by both.
 */
const ZIEGEL = "#9c5a3e";
const DUNKEL = "#6f3b28";
const STEIN = "#c7a07c";
const KUPFER = "#55605b";
/**
 * Axis of both towers, which span 0 to 17. Some openings have it worked into written left edges,
 * so changing this value alone would move the portal and the tip but not the windows.
 */
const TURM = 8.5;
/**
 * Kept as a value of its own because the transept gable draws its joints separately and has to
 * match the walls built by `mauer`.
 */
const VERBAND = { lage: 0.45, stoss: 0.9, farbe: "#00000028", dicke: 0.06 };
const mauer = mauerwerk(VERBAND, 0.4);

function zeichneBacksteinstrebe(s: Massstift, x: number, h: number, fiale = 3): string {
  return zeichneStrebepfeiler(s, x, 1.4, 0, h, ZIEGEL, { stufen: 3, fiale });
}

/**
 * Yields `false` instead of a picture when fine detail is off; the lists passed to `reihe` accept
 * that as an empty part.
 */
function glasurbaender(s: Massstift, x0: number, x1: number, hoehen: readonly number[], h: number): Bildteil {
  return s.fein > 0 && je(hoehen, (y) => s.feld(x0, x1, y, y + h, DUNKEL, false));
}

function rostockerDach(s: Massstift): Bildteil {
  // The turret's box ends at 50, where the needle begins, both on the axis 45.3. The transept
  // gable is painted later and also peaks at 50, so it overlaps the turret's lower part.
  return [
    zeichneDachflaeche(s, 16, 76, 34, 14, KUPFER, { art: "schiefer", ueber: 0.3, walmR: 12 }),
    s.kasten(44.2, 44, 2.2, 6, KUPFER),
    s.kasten(44.8, 45, 1, 3, FARBE.loch, false),
    nadel(s, 45.3, 2.8, 50, 12, KUPFER),
    goldknauf(s, 45.3, 61.9, 0.15, 0.4),
  ];
}

function rostockerSchiff(s: Massstift, licht: string): Bildteil {
  // Left edges of four bays on either side of the transept: 17 to 32 and 56 to 71. The upper and
  // lower windows use the same list and therefore stand above one another.
  const joche = [...achsen(17, 5, 4), ...achsen(56, 5, 4)];
  // The aisle roof from 16 to 19.6 must follow the upper windows, which start at 19, so that it
  // covers their feet. The low wall, its windows and the buttresses then stand in front.
  return [
    mauer(s, 14, 76, 16, 34, ZIEGEL, 16),
    je(joche, (x) => zeichneMasswerkfenster(s, x, 19, 2.6, 12, licht, STEIN)),
    gurte(s, 14, 76, [33.4], 0.6, DUNKEL, 0.2),
    alsDach(s.feld(14, 76, 16, 19.6, KUPFER)),
    mauer(s, 14, 76, 0, 16, ZIEGEL),
    glasurbaender(s, 14, 76, [4, 8, 12], 0.45),
    je(joche, (x) => zeichneMasswerkfenster(s, x, 3, 2.6, 10, licht, STEIN)),
    je([...achsen(15.2, 5, 5), ...achsen(54.2, 5, 5)], (x) => zeichneBacksteinstrebe(s, x, 16.4)),
  ];
}

function rostockerQuerhaus(s: Massstift, licht: string): Bildteil {
  // Door, window and gable share the axis 45. The window starts at 7, above the door's height of
  // 5.4, and the buttresses at 38.2 and 51.8 lie symmetrically to it.
  return [
    mauer(s, 37.6, 52.4, 0, 34, ZIEGEL),
    zeichneGiebeldreieck(s, 37.6, 52.4, 34, 16, ZIEGEL, DUNKEL, { ueber: 0.2 }),
    zeichneQuaderfugen(s, 40.6, 49.4, 34, 42, VERBAND),
    zeichneMasswerkfenster(s, 41.8, 7, 6.4, 26, licht, STEIN, { bahnen: 4 }),
    zeichnePortal(s, 45, 0, 3.4, 5.4, { stein: STEIN }),
    zeichneBlendbogenreihe(s, 39.6, 50.4, 36, 7, 5, { spitz: true }),
    je([38.2, 51.8], (x) => zeichneStrebepfeiler(s, x, 1.6, 0, 33, ZIEGEL, { fiale: 4, stufen: 4 })),
  ];
}

function rostockerWestwerk(s: Massstift, licht: string): Bildteil {
  // Rows are pairs of sill and height, repeated on three axes. The stone band from 39 to 40.6 fits
  // between the fourth row, which ends at 38.4, and the fifth, which starts at 41.6. The roof
  // stands on the top belt, 54 + 0.7; hips of 7.8 on a base of 17.4 leave 1.8 in the middle.
  return [
    mauer(s, 0, 17, 0, 54, ZIEGEL),
    schattiere(s, 12.6, 17, 0, 54, "#0000001a"),
    glasurbaender(s, 0, 17, [10, 20, 30, 40, 48], 0.5),
    ecken([4, 6], [12, 7], [22, 7], [32, 6.4], [41.6, 5]).map(([y, h]) =>
      je([2.4, 7.4, 12.4], (x) => zeichneRundbogenfenster(s, x, y, 2.2, h, licht, STEIN, { sprossen: false })),
    ),
    s.feld(0, 17, 39, 40.6, STEIN),
    gurte(s, -0.2, 17.2, [54], 0.7, DUNKEL, 0.3),
    zeichneDachflaeche(s, -0.2, 17.2, 54.7, 8.4, "#a5553e", { ueber: 0, walmL: 7.8, walmR: 7.8 }),
  ];
}

function rostockerLaterne(s: Massstift): Bildteil {
  // The pieces are stacked by written heights: the box ends at 68.4, where the cap starts. Needle
  // and knob begin 0.2 below the end of the piece beneath, so no joint opens. If one height
  // changes, all those above it must follow.
  return [
    s.kasten(6.6, 62.4, 3.8, 6, KUPFER),
    je([7.4, 8.7], (x) => s.bogen(x, 63.4, 0.9, 3.4, FARBE.loch)),
    welscheHaube(s, TURM, 68.4, 3.4, 2.4, KUPFER, 1, 0.3),
    nadel(s, TURM, 1.2, 70.6, 14, KUPFER),
    goldknauf(s, TURM, 84.4, 0.2, 0.3),
    goldkreuz(s, TURM, 85, 1),
  ];
}

/**
 * The transept must come after the nave, whose walls run on behind it from 14 to 76, and the west
 * block after both the nave and the roof.
 */
export const zeichneMarienkircheRostock: Zeichnung = (s, licht) =>
  reihe(
    rostockerDach(s),
    rostockerSchiff(s, licht),
    rostockerQuerhaus(s, licht),
    rostockerWestwerk(s, licht),
    rostockerLaterne(s),
  );

function wismarerDach(s: Massstift): Bildteil {
  return [
    zeichneDachflaeche(s, 16, 84, 33, 15, KUPFER, { art: "schiefer", ueber: 0.3, walmR: 11 }),
    s.kasten(52.6, 46, 2, 5, KUPFER),
    nadel(s, 53.6, 2.4, 51, 9, KUPFER),
    goldknauf(s, 53.6, 59.9, 0.13, 0.3),
  ];
}

function wismarerSchiff(s: Massstift, licht: string): Bildteil {
  // Twelve windows need thirteen buttresses at the same step of 5.4. The first window's middle at
  // 19.9 lies halfway between the buttresses at 17.2 and 22.6. The shadow comes last and covers
  // both walls and the aisle roof.
  return [
    mauer(s, 16, 84, 15, 33, ZIEGEL, 15),
    je(achsen(18.6, 5.4, 12), (x) => zeichneMasswerkfenster(s, x, 18, 2.6, 12, licht, STEIN)),
    gurte(s, 16, 84, [32.4], 0.6, DUNKEL, 0.2),
    alsDach(s.feld(16, 84, 15, 18.4, KUPFER)),
    mauer(s, 16, 84, 0, 15, ZIEGEL),
    je(achsen(18.4, 5.4, 12), (x) => zeichneMasswerkfenster(s, x, 2.6, 2.8, 9.6, licht, STEIN)),
    je(achsen(17.2, 5.4, 13), (x) => zeichneBacksteinstrebe(s, x, 15.4, 2.4)),
    schattiere(s, 78, 84, 0, 33, "#00000016"),
  ];
}

function wismarerTurm(s: Massstift, licht: string): Bildteil {
  // The glazed bands divide the shaft, and the openings fit between them: blind arches at 26 to 35
  // and 38 to 47, belfry openings at 49.6 to 57. The top belt ends at 66.6, the foot of the gable.
  return [
    mauer(s, 0, 17, 0, 66, ZIEGEL),
    schattiere(s, 12.6, 17, 0, 66, "#0000001a"),
    glasurbaender(s, 0, 17, [12, 24, 36, 48, 58], 0.5),
    zeichnePortal(s, TURM, 0, 4, 7, { stufen: 4, stein: STEIN }),
    zeichneMasswerkfenster(s, 6.5, 13, 4, 10, licht, STEIN, { bahnen: 3 }),
    je([26, 38], (y) => zeichneBlendbogenreihe(s, 1, 16, y, 9, 4, { spitz: true })),
    je([4.1, 9.9], (x) => zeichneSchalloeffnung(s, x, 49.6, 3, 7.4, { spitzig: true, stein: STEIN })),
    gurte(s, -0.2, 17.2, [66], 0.6, DUNKEL, 0.2),
  ];
}

function wismarerTurmgiebel(s: Massstift): Bildteil {
  // The brick strip reaches 69.6 and the spire starts at 69.4, so the two overlap. The gable ends
  // at 74.6 and the spire at 79.8, which leaves the tip visible above it.
  return [
    s.feld(0.4, 16.6, 66.6, 69.6, ZIEGEL),
    // Der Helm steht hinter dem Giebel.
    nadel(s, TURM, 12.2, 69.4, 10.4, KUPFER),
    zeichneGiebeldreieck(s, 0.4, 16.6, 66.6, 8, ZIEGEL, DUNKEL, { ueber: 0.1, band: 0.4 }),
    zeichneBlendbogenreihe(s, 3, 14, 67, 4, 3, { spitz: true }),
    goldknauf(s, TURM, 79.6, 0.2, 0.3),
  ];
}

export const zeichneMarienkircheWismar: Zeichnung = (s, licht) =>
  reihe(wismarerDach(s), wismarerSchiff(s, licht), wismarerTurm(s, licht), wismarerTurmgiebel(s));
