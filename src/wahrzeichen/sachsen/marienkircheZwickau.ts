// Die Zwickauer Marienkirche: spätgotische Halle, barocke Kupferhaube.

import { achsen } from "../../zeichnen/elemente/aufriss.ts";
import { zeichneDachflaeche } from "../../zeichnen/elemente/dach.ts";
import { FARBE } from "../../zeichnen/elemente/farben.ts";
import { zeichneSchalloeffnung } from "../../zeichnen/elemente/glocken.ts";
import { zeichneSpitzhelm, zeichneTurmhelm } from "../../zeichnen/elemente/helme.ts";
import type { Massstift } from "../../zeichnen/elemente/massstab.ts";
import { zeichneMasswerkfenster } from "../../zeichnen/elemente/masswerk.ts";
import { zeichnePortal } from "../../zeichnen/elemente/portal.ts";
import { zeichneStrebepfeiler } from "../../zeichnen/elemente/strebewerk.ts";
import { uhr } from "../../zeichnen/elemente/uhr.ts";
import { type Bildteil, reihe } from "../../zeichnen/fahrzeug/formen.ts";
import { je } from "../../zeichnen/stift/teilung.ts";
import {
  bogenloch,
  goldknauf,
  goldkreuz,
  gurte,
  nadel,
  quaderwerk,
  schattiere,
  welscheHaube,
} from "../bausteine/bauglieder.ts";
import { zeichneSpitzbogenband } from "../bausteine/zier.ts";
import type { Zeichnung } from "../eintrag.ts";

const WAND = "#a8957a";
const ZIER = "#c2b195";
const DUNKEL = "#7d6e59";
const SCHIEFER = "#4a5058";
const KUPFER = "#5f9a82";
/**
 * Axis of the west tower, the middle of its walls at 1 and 11. The hood parts are centred on it,
 * but the walls and openings use plain numbers, so moving the tower means changing both.
 */
const TURM = 6;
const mauer = quaderwerk("#00000026");

/**
 * The ridge lies at 20.6 + 19 = 39.6. The ridge turret starts at 34, well inside the roof, and
 * must follow it to stay visible. Its helm stands on 41 and ends at 51, where the knob sits.
 */
function dach(s: Massstift): Bildteil {
  return [
    zeichneDachflaeche(s, 11, 82, 20.6, 19, SCHIEFER, { art: "schiefer", ueber: 0.2, walmR: 9 }),
    s.feld(66.9, 69.1, 34, 41, SCHIEFER),
    s.kasten(67.5, 36, 1, 2.6, FARBE.loch, false),
    zeichneTurmhelm(s, 66.7, 69.3, 41, 10, SCHIEFER),
    goldknauf(s, 68, 51, 0.15, 0.6),
  ];
}

function halle(s: Massstift, licht: string): Bildteil {
  // Fixes height, pinnacle and steps for the hall's buttresses, so the regular row and the two at
  // the right end differ in position and width alone.
  const strebe = (x: number, w: number) => zeichneStrebepfeiler(s, x, w, 0, 20.2, WAND, { fiale: 4, stufen: 3 });
  // Seven wide windows start at 13.2 and repeat every 8.4; the buttresses use the same step from
  // 19.2, which keeps them between the windows. The two narrower windows at 72.4 and 76.6 leave
  // that rhythm and are listed by hand. Shading comes after the windows and before the buttresses,
  // so it darkens the former and leaves the latter bright.
  return [
    mauer(s, 11, 82, 0, 20, WAND),
    s.feld(11, 82, 0, 0.9, DUNKEL),
    gurte(s, 11, 82, [3.4], 0.35, ZIER, 0.15),
    je(achsen(13.2, 8.4, 7), (x) => zeichneMasswerkfenster(s, x, 4.4, 4.2, 13.2, licht, ZIER, { bahnen: 3 })),
    je([72.4, 76.6], (x) => zeichneMasswerkfenster(s, x, 4.4, 2.8, 13.2, licht, ZIER)),
    schattiere(s, 76, 82, 0, 20),
    gurte(s, 11, 82, [19.6], 0.4, ZIER),
    zeichneSpitzbogenband(s, 10.8, 82.2, 20, 1.4, ZIER, DUNKEL),
    je(achsen(19.2, 8.4, 7), (x) => strebe(x, 1.3)),
    je([75.5, 81.7], (x) => strebe(x, 1.1)),
  ];
}

/**
 * The porch stands in front of the fourth hall window, which spans 13.2 + 3 * 8.4 = 38.4 to 42.6,
 * and covers its lower part. It therefore has to be drawn after the hall.
 */
function brauthalle(s: Massstift): Bildteil {
  return [
    mauer(s, 36.6, 43.8, 0, 8.4, WAND),
    gurte(s, 36.6, 43.8, [8.4], 0.4, ZIER),
    zeichneSpitzbogenband(s, 36.4, 44, 8.8, 1, ZIER, DUNKEL),
    zeichnePortal(s, 40.2, 0, 3.2, 5.6, { stein: ZIER }),
    zeichneSpitzhelm(s, 40.2, 5.6, 4.4, 3.6, ZIER),
    je([36.8, 43.6], (x) => zeichneStrebepfeiler(s, x, 0.9, 0, 9.4, WAND, { fiale: 2.4 })),
  ];
}

/**
 * The openings are centred on 6 and kept apart by the string courses at 19.6 and 37.4. The closing
 * band ends at 44.5 + 1.3 = 45.8, exactly where the hood's lowest storey begins; a change of wall
 * height has to move the hood as well.
 */
function westturm(s: Massstift, licht: string): Bildteil {
  return [
    mauer(s, 1, 11, 0, 44, WAND),
    s.feld(1, 11, 0, 0.9, DUNKEL),
    zeichneMasswerkfenster(s, 4, 22, 4, 13, licht, ZIER),
    zeichneMasswerkfenster(s, 5, 9, 2, 7, licht, ZIER, { bahnen: 1 }),
    gurte(s, 1, 11, [7.6, 19.6, 37.4], 0.35, ZIER),
    zeichneSchalloeffnung(s, 3.6, 38.6, 4.8, 4.2, { spitzig: true, stein: ZIER }),
    schattiere(s, 8, 11, 0, 44),
    je([1.6, 10.4], (x) => zeichneStrebepfeiler(s, x, 1.2, 0, 44, WAND, { fiale: 4.6, stufen: 4 })),
    gurte(s, 1, 11, [44], 0.5, ZIER, 0.2),
    zeichneSpitzbogenband(s, 0.7, 11.3, 44.5, 1.3, ZIER, DUNKEL),
  ];
}

function zeichneOffeneLaterne(s: Massstift, x: number, y: number, w: number, h: number, oeffnungen: number): Bildteil {
  const [links, rechts, pfosten] = [x - w / 2, x + w / 2, 0.12 * w];
  // `n` openings need `n + 1` posts, and the remaining width is shared out. With w = 3.8 and two
  // openings a post is 0.456 wide and an opening (3.8 - 1.368) / 2 = 1.216. The count must lie
  // between 1 and 7: zero would divide by zero, and eight openings would need nine posts of 12
  // percent each, more than the whole width.
  const weite = (w - pfosten * (oeffnungen + 1)) / oeffnungen;
  // The step between openings is one opening plus one post, so the last one ends a post's width
  // before the right edge. The gold band lies below `y` and the upper cornice above `y + h`;
  // callers must leave room for both.
  return [
    s.kasten(links, y, w, h, KUPFER),
    je(achsen(links + pfosten, weite + pfosten, oeffnungen), (kante) => bogenloch(s, kante, y + 0.3, weite, h - 0.8)),
    schattiere(s, x + 0.2 * w, rechts, y, y + h, "#00000022"),
    gurte(s, links - 0.3, rechts + 0.3, [y - 0.4], 0.4, FARBE.gold, 0.1),
    gurte(s, links - 0.2, rechts + 0.2, [y + h], 0.35, KUPFER, 0.15),
  ];
}

/**
 * Each dome runs a little into the lantern above it, which is drawn later and covers its tip: 55.2
 * + 5.6 = 60.8 against a lantern from 60, then 66 + 3.8 = 69.8 against one from 69.2. The lanterns
 * end exactly where the next part starts, at 66 and 72.8. Changing one height shifts everything
 * above it.
 */
function turmhaube(s: Massstift): Bildteil {
  return [
    s.feld(2.6, 9.4, 45.8, 55.2, KUPFER),
    je([3.4, 6.6], (x) => bogenloch(s, x, 46.8, 2, 6.4)),
    schattiere(s, 7.4, 9.4, 45.8, 55.2, "#00000022"),
    uhr(s, TURM, 54.2, 0.8),
    welscheHaube(s, TURM, 55.2, 7.6, 5.6, KUPFER, 1, 0.34),
    zeichneOffeneLaterne(s, TURM, 60, 3.8, 6, 2),
    zeichneSpitzbogenband(s, 3.6, 8.4, 60, 0.9, FARBE.gold, KUPFER),
    welscheHaube(s, TURM, 66, 4.6, 3.8, KUPFER, 1, 0.3),
    zeichneOffeneLaterne(s, TURM, 69.2, 2.2, 3.6, 1),
    nadel(s, TURM, 2.2, 72.8, 11, KUPFER),
    goldknauf(s, TURM, 83.6, 0.3, 0.4),
    goldkreuz(s, TURM, 84.3, 2.4),
  ];
}

/**
 * The tower follows the hall and roof because it has to cover whatever they put to the left of 11,
 * such as the tracery band that starts at 10.8.
 */
export const zeichneMarienkircheZwickau: Zeichnung = (s, licht) =>
  reihe(dach(s), halle(s, licht), brauthalle(s), westturm(s, licht), turmhaube(s));
