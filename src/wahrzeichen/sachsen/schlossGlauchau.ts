// Schloss Hinterglauchau auf seinem Felssporn: Bergfried, Hauptflügel und Torbau.

import { achsen, ecken, raster } from "../../zeichnen/elemente/aufriss.ts";
import { zeichneDachflaeche } from "../../zeichnen/elemente/dach.ts";
import { FARBE } from "../../zeichnen/elemente/farben.ts";
import { zeichneGaubenreihe, zeichneRechteckfenster } from "../../zeichnen/elemente/fenster.ts";
import { zeichneTurmhelm } from "../../zeichnen/elemente/helme.ts";
import type { Massstift } from "../../zeichnen/elemente/massstab.ts";
import { zeichneBruchsteinfugen } from "../../zeichnen/elemente/mauerwerk.ts";
import { zeichnePortal } from "../../zeichnen/elemente/portal.ts";
import { zeichneFelssockel } from "../../zeichnen/elemente/untergrund.ts";
import { type Bildteil, reihe } from "../../zeichnen/fahrzeug/formen.ts";
import { je } from "../../zeichnen/stift/teilung.ts";
import type { Punkt, Zufall } from "../../zeichnen/stift/typen.ts";
import { verbinde, weg } from "../../zeichnen/stift/weg.ts";
import { glattesFenster, goldknauf, gurte, schattiere, welscheHaube } from "../bausteine/bauglieder.ts";
import { bewaldeHuegel } from "../bausteine/wald.ts";
import type { Zeichnung } from "../eintrag.ts";

const PUTZ = "#ebe7dd";
const ZIER = "#c7b89a";
const DACH = "#b35a3c";
const SCHIEFER = "#5a6068";
/**
 * Outline of the rock from left to right, with a plateau at height 10 between 6.6 and 55. Rock and
 * wood both receive it, so the trees follow the same slope.
 */
const FELS = ecken([0, 0], [3, 4], [5.4, 8], [6.6, 10], [55, 10], [56.6, 7], [58.4, 3], [60, 0]);
/**
 * Ground level of the buildings; it has to equal the plateau height in `FELS`, or the walls would
 * float or sink.
 */
const HOF = 10;

/**
 * The light arch is 0.4 larger than the dark one at both sides and at the top, which leaves the
 * frame. The part between 41 and 42 disappears behind the main wing.
 */
function torbau(s: Massstift, licht: string): Bildteil {
  return [
    zeichneDachflaeche(s, 41, 55, 19, 4.6, DACH, { ueber: 0.3, walmR: 3 }),
    s.feld(41, 55, HOF, 19, PUTZ),
    s.bogen(45.6, HOF, 5.8, 6.8, ZIER, true),
    s.bogen(46, HOF, 5, 6.4, FARBE.loch, true),
    je([52.4, 42.6], (x) => glattesFenster(s, x, 15.4, 1, 1.4, licht, ZIER)),
    schattiere(s, 53.4, 55, HOF, 19, "#00000014"),
  ];
}

function zeichneWelscherZwerchhausgiebel(s: Massstift, x: number, y: number, w: number, licht: string): Bildteil {
  const [halb, hals] = [w / 2, 0.3 * w];
  // Both heights grow with the neck width, while 3.4 and 6.6 stay fixed. For w = 6.4 the neck is
  // 1.92, the shoulder 5.32 and the crown 8.712. From a width of about 10.7 the shoulder would lie
  // above 6.6 and the neck line would run downwards.
  const [schulter, scheitel] = [3.4 + hals, 6.6 + 1.1 * hals];
  const bei = (u: number, v: number): Punkt => [x + u, y + v];
  // The three pieces form one contour: only the first has a start point and only the last closes
  // it. They must stay in this order, as each one continues from the end of the one before. `bei`
  // turns offsets from the foot's middle into drawing coordinates.
  const umriss = verbinde([
    weg`M${bei(-halb, 0)} L${bei(-halb, 3.4)} Q${bei(-halb, schulter)} ${bei(-hals, schulter)} L${bei(-hals, 6.6)}`,
    weg`Q${bei(-hals, scheitel)} ${bei(0, scheitel)} Q${bei(hals, scheitel)} ${bei(hals, 6.6)}`,
    weg`L${bei(hals, schulter)} Q${bei(halb, schulter)} ${bei(halb, 3.4)} L${bei(halb, 0)} Z`,
  ]);
  return [
    s.pfad(umriss, PUTZ),
    s.kasten(x - halb, y + 3.2, w, 0.25, ZIER),
    s.kasten(x - hals, y + 6.4, 2 * hals, 0.25, ZIER),
    je([x - 1.5, x + 0.4], (links) => glattesFenster(s, links, y + 0.7, 1.1, 1.8, licht, ZIER)),
    glattesFenster(s, x - 0.45, y + 4, 0.9, 1.6, licht, ZIER),
    s.kasten(x - 0.05, y + scheitel, 0.1, 0.8, FARBE.eisen),
  ];
}

function hauptfluegel(s: Massstift, licht: string): Bildteil {
  // The gables stand on 23 and precede the wall, whose cornice then closes against their foot. The
  // window columns leave two gaps: from 21.7 to 29.3 for the stair tower and from 30.6 to 35.4
  // around the portal at 33.
  return [
    zeichneDachflaeche(s, 12, 42, 23, 9.6, DACH, { ueber: 0.4, walmR: 4 }),
    zeichneGaubenreihe(s, 15, 37, 28.4, 5, DACH, licht, { w: 0.8, h: 0.9, wange: PUTZ }),
    s.feld(33.2, 34.8, 30, 33, PUTZ),
    zeichneTurmhelm(s, 33, 35, 33, 3.6, DACH, { art: "biber" }),
    goldknauf(s, 34, 36.5, 0.12, 0.5),
    [19, 38].map((x) => zeichneWelscherZwerchhausgiebel(s, x, 23, 6.4, licht)),
    s.feld(12, 42, HOF, 23, PUTZ),
    s.feld(12, 42, HOF, 10.8, ZIER),
    gurte(s, 12, 42, [22.7], 0.3, ZIER, 0.15),
    raster([14, 17.2, 20.4, 29.3, 35.4, 38.6], [11.6, 15.4, 19.2], (x, y) =>
      zeichneRechteckfenster(s, x, y, 1.3, 2, licht, ZIER),
    ),
    zeichnePortal(s, 33, HOF, 2.2, 3, { art: "rund", stufen: 2, stein: ZIER }),
    schattiere(s, 37, 42, HOF, 23, "#00000010"),
  ];
}

function treppenturm(s: Massstift, licht: string): Bildteil {
  // The window rows rise by 3.6 from 12, so most of them sit off the wing's rows at 11.6, 15.4 and
  // 19.2. The shadow covers the right 30 percent: 28.6 - 0.3 * 4.4 = 27.28. The hood ends at 34.6,
  // just above the foot of the knob.
  return [
    s.feld(24.2, 28.6, HOF, 27, PUTZ),
    schattiere(s, 27.28, 28.6, HOF, 27, "#00000016"),
    raster([25.1, 26.7], achsen(12, 3.6, 4), (x, y) => glattesFenster(s, x, y, 1, 1.6, licht, ZIER)),
    gurte(s, 24.2, 28.6, [27], 0.4, ZIER),
    s.kasten(24.8, 27.4, 3.2, 2.6, SCHIEFER),
    je([25.2, 26.7], (x) => s.kasten(x, 27.9, 0.9, 1.4, licht, false)),
    welscheHaube(s, 26.4, 30, 4.2, 4.6, SCHIEFER, 1.05, 0.2),
    goldknauf(s, 26.4, 34.4, 0.15, 0.8),
  ];
}

/**
 * The rubble joints stop at 25, below the string course at 25.4, so the upper storey stays smooth.
 * `zufall` goes only to them. The helm juts out 0.4 on each side and ends at 40, slightly above
 * the knob's foot.
 */
function bergfried(s: Massstift, licht: string, zufall: Zufall): Bildteil {
  return [
    s.feld(6.6, 13.4, HOF, 31, PUTZ),
    zeichneBruchsteinfugen(s, 6.6, 13.4, 10.5, 25, zufall),
    schattiere(s, 11.4, 13.4, HOF, 31, "#00000018"),
    glattesFenster(s, 9.5, 18, 1, 1.4, licht, ZIER),
    s.kasten(9.7, 13, 0.6, 1.2, FARBE.loch, false),
    gurte(s, 6.6, 13.4, [25.4], 0.4, ZIER),
    je([7.5, 9.4, 11.3], (x) => glattesFenster(s, x, 27, 1.2, 1.8, licht, ZIER)),
    zeichneTurmhelm(s, 6.2, 13.8, 31, 9, DACH, { art: "biber" }),
    goldknauf(s, 10, 39.8, 0.15, 0.6),
  ];
}

/**
 * The keep comes after the main wing because it covers the wing's edge between 12 and 13.4. Rock,
 * keep and wood share one `zufall`; if it yields a running sequence, reordering them changes the
 * picture. The wood's limit of 9 stays below the plateau, and its `frei` test is true strictly
 * between 3 and 57.
 */
export const zeichneSchlossGlauchau: Zeichnung = (s, licht, zufall) =>
  reihe(
    zeichneFelssockel(s, FELS, zufall, { fels: "#9a8c78", rasenTiefe: 1 }),
    torbau(s, licht),
    hauptfluegel(s, licht),
    treppenturm(s, licht),
    bergfried(s, licht, zufall),
    bewaldeHuegel(s, FELS, zufall, "#4d6838", { bis: 9, frei: (x) => x > 3 && x < 57 }),
  );
