// Die Deutsche Kirche in Tilsit: Der kupferne Turmaufsatz ruht auf Kugeln.

import { FARBE } from "../../zeichnen/elemente/farben.ts";
import { zeichneKuppel } from "../../zeichnen/elemente/kuppeln.ts";
import type { Massstift } from "../../zeichnen/elemente/massstab.ts";
import { zeichneMasswerkfenster } from "../../zeichnen/elemente/masswerk.ts";
import { zeichneEckquaderpaar, zeichneGesims } from "../../zeichnen/elemente/mauerwerk.ts";
import { zeichnePortal } from "../../zeichnen/elemente/portal.ts";
import { uhr } from "../../zeichnen/elemente/uhr.ts";
import { type Bildteil, reihe } from "../../zeichnen/fahrzeug/formen.ts";
import { je } from "../../zeichnen/stift/teilung.ts";
import { spitzportal, zeichneStaffelgiebel } from "../bausteine/backstein.ts";
import { nadel, schattiere } from "../bausteine/bauglieder.ts";
import { eisenstange, knaufUndKreuz, pfannendach, spitzblenden } from "../bausteine/ordensbau.ts";
import type { Zeichnung } from "../eintrag.ts";

const PUTZ = "#e9dfc3";
const GLIEDER = "#c9bb98";
const KUPFER = "#5e9479";
/**
 * Centre line of the tower, half its width of 10.65. Portal, clock and the whole copper top hang
 * on it.
 */
const ACHSE = 5.32;

/**
 * The corner stones begin at 0.8, the upper edge of the plinth, so the two never overlap.
 */
const putzwand = (s: Massstift, x0: number, x1: number, h: number): Bildteil => [
  s.feld(x0, x1, 0, h, PUTZ),
  s.feld(x0, x1, 0, 0.8, GLIEDER),
  zeichneEckquaderpaar(s, x0, x1, 0.8, h, "#b9a37a", { kurz: 0.5, lang: 0.9 }),
];

/**
 * zeichneKuppel returns an object, of which t is the part to draw. Here x is the centre and y the
 * foot of the dome.
 */
const kuppel = (s: Massstift, x: number, y: number, w: number, h: number, rippen = 0) =>
  zeichneKuppel(s, x, y, w, h, KUPFER, { rippen }).t;

function schiff(s: Massstift, licht: string): Bildteil {
  // The foot at 23 lies 0.35 below the ridge at 10.35 + 13, so the turret seems to grow out of the
  // roof. It therefore has to be drawn after it.
  const dachreiter = [
    s.kasten(37.6, 23, 1.4, 1.8, KUPFER),
    kuppel(s, 38.3, 24.8, 1.6, 1.4),
    eisenstange(s, 38.3, 26.2, 27.4),
  ];
  // The values are window centres. The wide gap between 18 and 33 leaves room for the porch from
  // 22.5 to 31.5.
  return [
    pfannendach(s, 10.65, 51.45, 10.35, 13),
    putzwand(s, 10.65, 51.45, 10.35),
    je([13, 18, 33, 38, 44, 49], (x) =>
      zeichneMasswerkfenster(s, x - 0.9, 2.4, 1.8, 5.6, licht, "#a8573f", { bahnen: 1 }),
    ),
    dachreiter,
  ];
}

/**
 * Everything is laid out around 27. The corner posts end at 10.35 + 2.6 = 12.95, exactly where
 * their small domes begin.
 */
function vorhalle(s: Massstift): Bildteil {
  return [
    s.feld(22.5, 31.5, 0, 10.35, PUTZ),
    zeichneStaffelgiebel(s, 22.5, 31.5, 10.35, 6, 3, PUTZ, GLIEDER),
    zeichnePortal(s, 27, 0, 2.2, 4.2, { art: "rund", stufen: 2, stein: GLIEDER }),
    s.kreis(27, 12.6, 0.7, GLIEDER),
    [22.5, 31.5].map((x) => [s.kasten(x - 0.3, 10.35, 0.6, 2.6, GLIEDER), kuppel(s, x, 12.95, 0.8, 0.7)]),
  ];
}

function turm(s: Massstift): Bildteil {
  // Left edges of two panels 1.6 wide. They span 2.92 to 7.72, whose middle is 5.32, the same as
  // ACHSE.
  const paar = [2.92, 6.12];
  // The lower cornice at 10.35 continues the nave's eaves. The top pair is dark like an opening,
  // while the two rows below are coloured panels. The last cornice ends at 29.5, on which the
  // copper balls rest.
  return [
    putzwand(s, 0, 10.65, 29),
    schattiere(s, 8.45, 10.65, 0, 29, "#00000016"),
    je([10.35, 19.5], (y) => zeichneGesims(s, 0, 10.65, y, 0.4, GLIEDER, { vor: 0.15 })),
    spitzportal(s, ACHSE, 2.4, 4.4, 2, GLIEDER),
    je([5.6, 12], (y) => spitzblenden(s, paar, y, 1.6, 4, "#c0573e")),
    spitzblenden(s, paar, 21.4, 1.6, 4.6, FARBE.loch),
    uhr(s, ACHSE, 27.6, 1.1),
    zeichneGesims(s, 0, 10.65, 29, 0.5, GLIEDER, { vor: 0.2 }),
  ];
}

function aufsatz(s: Massstift): Bildteil {
  const mittig = (y: number, w: number, h: number, farbe = KUPFER) => s.kasten(ACHSE - w / 2, y, w, h, farbe);
  // The balls reach from 29.5 to 31.1, and the first storey overlaps them by 0.1 so that it sits
  // on them. The next storey starts at 37.5, inside the dome that ends at 39, and must be drawn
  // after it to rise out of it; the third does the same at 43.9. The needle ends at 49.3 + 11.8 =
  // 61.1, where the cross begins.
  return [
    je([0.8, 3.92, 6.72, 9.85], (x) => s.kreis(x, 30.3, 0.8, KUPFER)),
    [mittig(31, 8, 3.6), kuppel(s, ACHSE, 34.6, 8, 4.4, 6)],
    [mittig(37.5, 3.2, 4.8), mittig(39.5, 2, 2.2, FARBE.loch), kuppel(s, ACHSE, 42.3, 4.2, 2.6, 4)],
    [mittig(43.9, 1.8, 3.7), mittig(45.3, 1, 1.8, FARBE.loch), kuppel(s, ACHSE, 47.6, 2.6, 1.8, 2)],
    nadel(s, ACHSE, 0.8, 49.3, 11.8, KUPFER),
    knaufUndKreuz(s, ACHSE, 61.1, 0.25, 1.6),
  ];
}

/**
 * Nave and tower meet at 10.65. The tower follows the nave because its cornices project over that
 * edge.
 */
export const zeichneDeutscheKircheTilsit: Zeichnung = (s, licht) =>
  reihe(schiff(s, licht), vorhalle(s), turm(s), aufsatz(s));
