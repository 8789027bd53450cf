// Das Königsberger Schloss: Rundturm, Westflügel, Schlossturm, Ostflügel.

import { achsen, raster } from "../../zeichnen/elemente/aufriss.ts";
import { FARBE } from "../../zeichnen/elemente/farben.ts";
import { zeichneGaubenreihe, zeichneRechteckfenster } from "../../zeichnen/elemente/fenster.ts";
import type { Massstift } from "../../zeichnen/elemente/massstab.ts";
import { zeichneGesims } from "../../zeichnen/elemente/mauerwerk.ts";
import { alsDach } from "../../zeichnen/elemente/schneelast.ts";
import { uhr } from "../../zeichnen/elemente/uhr.ts";
import { type Bildteil, reihe } from "../../zeichnen/fahrzeug/formen.ts";
import { je } from "../../zeichnen/stift/teilung.ts";
import { dreieck } from "../../zeichnen/stift/weg.ts";
import {
  MARK_DACH,
  MARK_SCHIEFER,
  MARK_ZIEGEL_HELL,
  zeichneStaffelgiebel,
  zeichneTurmschaft,
} from "../bausteine/backstein.ts";
import { schattiere } from "../bausteine/bauglieder.ts";
import { knaufUndKreuz, pfannendach, schieferspitze, spitzdach } from "../bausteine/ordensbau.ts";
import type { Zeichnung } from "../eintrag.ts";

/**
 * Heights are measured from the ground line at 0 and widths from the left edge of the picture; the
 * three parts share this one scale, so their limits have to agree: round tower 0 to 14, wing 14 to
 * 70, tower 70 to 82, wing 82 to 104.
 */
const PUTZ = "#e3dccb";
const GLIEDER = "#c6bda8";
const TURMZIEGEL = "#a3503a";

function fluegel(s: Massstift, x0: number, x1: number, traufe: number, fenster: number, licht: string): Bildteil {
  // A storey stays only if its window, 3.4 high, ends more than 1 below the eaves. With traufe 20
  // the top row ends at 17.4, under 19, and is kept; with traufe 18 the limit is 17 and two
  // storeys remain.
  const geschosse = [2.4, 8.4, 14].filter((y) => y + 3.4 < traufe - 1);
  // Dormers follow the length, about one per 6 units: 56 gives 9, 22 gives 4. The window count
  // comes from the caller and must fit: 16 axes from 15.6 in steps of 3.4 end at 68.2, inside the
  // wall's 70. The test y === 8.4 repeats the literal from geschosse, so both must change together
  // or the middle row loses its verdachung.
  return [
    pfannendach(s, x0, x1, traufe, 10, { deckFarbe: "#00000055" }),
    zeichneGaubenreihe(s, x0 + 3, x1 - 3, traufe + 1.2, Math.round((x1 - x0) / 6), MARK_DACH, licht, {
      w: 1,
      h: 1.1,
      wange: GLIEDER,
    }),
    s.feld(x0, x1, 0, traufe, PUTZ),
    s.feld(x0, x1, 0, 1, GLIEDER),
    zeichneGesims(s, x0, x1, traufe - 0.6, 0.6, GLIEDER, { vor: 0.2 }),
    raster(achsen(x0 + 1.6, 3.4, fenster), geschosse, (x, y) =>
      zeichneRechteckfenster(s, x, y, 1.6, 3.4, licht, "#a99c82", y === 8.4 ? { verdachung: "gerade" } : {}),
    ),
  ];
}

/**
 * x is the left edge of a gable 9 wide. The plaster box starts 1.5 below y and reaches 0.5 above
 * it, so with y half a unit over the eaves it bridges the joint between wall and gable.
 */
const zwerchgiebel = (s: Massstift, x: number, y: number, h: number) =>
  s.kasten(x, y - 1.5, 9, 2, PUTZ) + zeichneStaffelgiebel(s, x, x + 9, y, h, 4, PUTZ, GLIEDER);

function rundturm(s: Massstift, licht: string): Bildteil {
  // A dark strip on the right and a faint light one beside it make the flat field look round.
  return [
    s.feld(0, 14, 0, 28, PUTZ),
    schattiere(s, 9.6, 14, 0, 28, "#00000020"),
    schattiere(s, 4.6, 9.4, 0, 28, "#ffffff14"),
    je([5, 12, 19], (y) => zeichneRechteckfenster(s, 5.8, y, 1.8, 3, licht, GLIEDER)),
    zeichneGesims(s, -0.2, 14.2, 27.4, 0.6, GLIEDER, { vor: 0.2 }),
    spitzdach(s, -0.6, 14.6, 28, 11),
  ];
}

function schlossturm(s: Massstift, licht: string): Bildteil {
  // Turrets 1.6 wide at 70 and 80.4 end flush with the shaft, 70 to 82. Three thin piers split the
  // dark opening into four.
  const galerie = [
    [70, 80.4].map((x) => [
      s.kasten(x, 52.8, 1.6, 6.4, TURMZIEGEL),
      alsDach(s.eck(dreieck(x - 0.1, x + 1.7, 59.2, 3.8), MARK_SCHIEFER)),
    ]),
    s.feld(72, 80, 52.8, 57.4, TURMZIEGEL),
    s.feld(72.6, 79.4, 53.6, 56.8, FARBE.loch),
    je([73.6, 75.8, 78], (x) => s.kasten(x - 0.2, 53.6, 0.4, 3.2, TURMZIEGEL)),
    je([72, 76], (x) => s.eck(dreieck(x, x + 4, 57.4, 3.6), TURMZIEGEL)),
  ];
  // The levels build on one another: the cornice fills 52 to 52.8, where the gallery starts, and
  // the spire rises 23.6 from 57.4 to 81, where the knob sits.
  return [
    zeichneTurmschaft(s, licht, 70, 82, 52, { geschosse: 4, ziegel: TURMZIEGEL }),
    uhr(s, 76, 41, 1.15),
    zeichneGesims(s, 69.6, 82.4, 52, 0.8, MARK_ZIEGEL_HELL, { vor: 0.3 }),
    galerie,
    schieferspitze(s, 72.6, 79.4, 57.4, 23.6),
    knaufUndKreuz(s, 76, 81, 0.3, 0.7),
  ];
}

/**
 * Later parts cover earlier ones, so the gables come after the wings whose eaves they cross.
 */
export const zeichneSchlossKoenigsberg: Zeichnung = (s, licht) =>
  reihe(
    fluegel(s, 14, 70, 20, 16, licht),
    fluegel(s, 82, 104, 18, 6, licht),
    [30, 52].map((x) => [
      zwerchgiebel(s, x, 20.5, 9),
      zeichneRechteckfenster(s, x + 3.6, 23, 1.8, 2.4, licht, GLIEDER),
    ]),
    zwerchgiebel(s, 84.5, 18.5, 8),
    rundturm(s, licht),
    schlossturm(s, licht),
  );
