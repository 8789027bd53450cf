// St. Michael in Hall von Süden, links die große Freitreppe zum Markt.

import { achsen, ecken, raster } from "../../zeichnen/elemente/aufriss.ts";
import { zeichneDachflaeche } from "../../zeichnen/elemente/dach.ts";
import { FARBE } from "../../zeichnen/elemente/farben.ts";
import { zeichneRundbogenfenster } from "../../zeichnen/elemente/fenster.ts";
import { zeichneLisenen } from "../../zeichnen/elemente/fries.ts";
import { zeichneKuppel } from "../../zeichnen/elemente/kuppeln.ts";
import type { Massstift } from "../../zeichnen/elemente/massstab.ts";
import { zeichneMasswerkfenster } from "../../zeichnen/elemente/masswerk.ts";
import { zeichneGesims } from "../../zeichnen/elemente/mauerwerk.ts";
import { zeichnePortal } from "../../zeichnen/elemente/portal.ts";
import { alsDach } from "../../zeichnen/elemente/schneelast.ts";
import { zeichneStrebepfeiler } from "../../zeichnen/elemente/strebewerk.ts";
import { zeichneTurmkreuz } from "../../zeichnen/elemente/turmzier.ts";
import { uhr } from "../../zeichnen/elemente/uhr.ts";
import { type Bildteil, reihe } from "../../zeichnen/fahrzeug/formen.ts";
import { je, zaehle } from "../../zeichnen/stift/teilung.ts";
import type { Linie, Punkt } from "../../zeichnen/stift/typen.ts";
import { dreieck } from "../../zeichnen/stift/weg.ts";
import { zeichneQuaderwand } from "../bausteine/fugen.ts";
import type { Zeichnung } from "../eintrag.ts";
import { GRUENSPAN, ZIFFERBLATT } from "./bauteile.ts";

/**
 * Builds a front elevation from four functions that return nested lists of shapes, which the
 * exported function joins with reihe. x runs to the right and y upwards from the street at 0,
 * while the church bodies stand on TERRASSE, the height the stairs climb to. Later shapes paint
 * over earlier ones, so walls come before windows, and translucent shade strips follow what they
 * darken. licht is passed down as window fill, and s.fein sets the level of detail, used directly
 * here only for the stairs.
 */
const STEIN = "#c4ae86";
const HELL = "#d6c39c";
const DUNKEL = "#3a3128";
const DACH = "#a3553b";
const TERRASSE = 8;

/**
 * Draws one row of dormers 6 apart, with x0 as the left edge of the first. The gable reaches 0.2
 * past the 1.6 wide body on both sides. The choir shifts x0 by half the spacing per row, so 73,
 * 79, 85 is followed by 76, 82 and then 79.
 */
const gauben = (s: Massstift, x0: number, y: number, anzahl: number, licht: string) =>
  achsen(x0, 6, anzahl).map((x) => [
    s.kasten(x, y, 1.6, 1.4, DACH),
    alsDach(s.eck(dreieck(x - 0.2, x + 1.8, y + 1.4, 0.9), "#8a4430")),
    s.kasten(x + 0.45, y + 0.25, 0.7, 0.8, licht, false),
  ]);

function chor(s: Massstift, licht: string): Bildteil {
  return [
    zeichneDachflaeche(s, 69.6, 100, 29, 21, DACH, { ueber: 0.4, walmR: 12 }),
    gauben(s, 73, 32, 3, licht),
    gauben(s, 76, 38, 2, licht),
    gauben(s, 79, 44, 1, licht),
    zeichneQuaderwand(s, 70, 100, TERRASSE, 29, STEIN),
    je([73.4, 81, 88.6], (x) => zeichneMasswerkfenster(s, x, 11, 3, 15, licht, HELL, { bahnen: 3 })),
    je([71.2, 78.8, 86.4, 94, 99], (x) =>
      zeichneStrebepfeiler(s, x, 1.6, TERRASSE, 27, STEIN, { stufen: 3, fiale: 2.4 }),
    ),
    s.feld(97.6, 100, TERRASSE, 29, "#0000001c", false),
  ];
}

function halle(s: Massstift, licht: string): Bildteil {
  // The last field is the eaves band of the choir (70 to 100), not of the hall. Painted here, it
  // lies over the choir's shade strip, which would otherwise dull its right end.
  return [
    zeichneDachflaeche(s, 30, 70, 25, 20, DACH, { ueber: 0.4 }),
    gauben(s, 34, 28, 5, licht),
    gauben(s, 37, 34, 4, licht),
    gauben(s, 46, 40, 1, licht),
    zeichneQuaderwand(s, 30, 70, TERRASSE, 25, STEIN),
    je(achsen(33.6, 10, 4), (x) => zeichneMasswerkfenster(s, x, 11, 2.8, 11, licht, HELL)),
    je(achsen(39.4, 10, 4), (x) => zeichneStrebepfeiler(s, x, 1.5, TERRASSE, 23, STEIN, { fiale: 2.2 })),
    zeichnePortal(s, 51.6, TERRASSE, 2.4, 4.6, { art: "spitz", stufen: 2, stein: HELL }),
    s.feld(30, 70, 24.5, 25, HELL),
    s.feld(70, 100, 28.5, 29, HELL),
  ];
}

/**
 * Stacks the stages by matching heights: shaft to 37, cornice to 37.2, octagon and its cornice to
 * 47.1, dome, lantern to 53.2, small dome to 54.4, then the cross. The lantern starts at 50.4,
 * slightly below the dome's top at 50.7, so no gap shows. Changing one height means moving
 * everything above it.
 */
function westturm(s: Massstift, licht: string): Bildteil {
  const luken = (xs: number[], ys: number[], w: number, h: number, glas: string) =>
    raster(xs, ys, (x, y) => zeichneRundbogenfenster(s, x, y, w, h, glas, HELL, { sprossen: false }));
  const achteck = [
    zeichneQuaderwand(s, 19.5, 28.5, 37.2, 46.8, STEIN),
    luken([21.2, 25.2], [38.4], 1.6, 3, licht),
    luken([21.2, 25.2], [42.8], 1.6, 3, DUNKEL),
    s.feld(26.2, 28.5, 37.2, 46.8, "#00000020", false),
    s.feld(19.2, 28.8, 42, 42.45, HELL),
    uhr(s, 24, 40.6, 0.75, ZIFFERBLATT),
    zeichneGesims(s, 19.5, 28.5, 46.6, 0.5, HELL, { vor: 0.3 }),
  ];
  // The lesene tiers start at 8, 18 and 28 and are 9.6 high. Math.min trims the third from 37.6 to
  // 37, so it ends with the shaft wall.
  return [
    zeichneQuaderwand(s, 18, 30, TERRASSE, 37, STEIN),
    je([TERRASSE, 18, 28], (y) => zeichneLisenen(s, 18, 30, y, Math.min(37, y + 9.6), 3, HELL)),
    s.bogen(21.8, TERRASSE, 4.4, 6, FARBE.loch),
    s.bogen(22.2, TERRASSE, 3.6, 5.4, "#4a3a2c"),
    luken([20.4, 22, 24.8, 26.4], [20.4, 30], 1.2, 3.4, DUNKEL),
    s.feld(27.4, 30, TERRASSE, 37, "#0000001e", false),
    zeichneGesims(s, 18, 30, 36.6, 0.6, HELL),
    achteck,
    zeichneKuppel(s, 24, 47.1, 9.4, 3.6, GRUENSPAN).t,
    s.feld(22.9, 25.1, 50.4, 53.2, STEIN),
    s.feld(23.6, 24.4, 51.1, 52.7, DUNKEL, false),
    zeichneKuppel(s, 24, 53.2, 2.6, 1.2, GRUENSPAN, { rippen: 0 }).t,
    zeichneTurmkreuz(s, 24, 54.4, 1.5),
  ];
}

function freitreppe(s: Massstift): Bildteil {
  // s.fein is used as an index, so it must be 0, 1 or 2. Total run 17.6 and rise 8 stay fixed, and
  // only the division changes: 6 steps are about 2.93 deep and 1.33 high, 53 steps about 0.33 and
  // 0.15.
  const stufen = [6, 18, 53][s.fein];
  const [auftritt, steigung] = [17.6 / stufen, TERRASSE / stufen];
  // Each point is the upper front edge of a step. For i = 0 it already lies one rise above the
  // ground, and the last one lies exactly at TERRASSE.
  const kanten = zaehle(stufen).map((i): Punkt => [i * auftritt, (i + 1) * steigung]);
  const trittstufen = kanten.map(([x, y]): Linie => [x, y, x + auftritt, y]);
  const setzstufen = kanten.map(([x, y]): Linie => [x, y - steigung, x, y]);
  // The outline runs on to 18.2 so that it tucks under the terrace wall, which begins at 18 and is
  // painted afterwards. The upper edges of both shade polygons pass 0.6 below the slope of the
  // stairs at 8.8 and 17.6, so the shade never spills above the steps. At fein 0 the step lines
  // are dropped and only the stepped outline remains.
  return [
    s.eck(
      ecken([0, 0], ...kanten.flatMap(([x, y]) => ecken([x, y], [x + auftritt, y])), [18.2, TERRASSE], [18.2, 0]),
      STEIN,
    ),
    s.fein > 0 && [s.striche(trittstufen, HELL, 0.12), s.striche(setzstufen, "#00000040", 0.08)],
    s.eck(ecken([0, 0], [8.8, 3.4], [8.8, 0]), "#00000012", false),
    s.eck(ecken([8.8, 0], [8.8, 3.4], [17.6, 7.4], [17.6, 0]), "#0000001a", false),
    zeichneQuaderwand(s, 18, 100, 0, TERRASSE, STEIN, 0.3),
    s.feld(18, 100, 7.6, TERRASSE, HELL),
  ];
}

export const zeichneStMichaelHall: Zeichnung = (s, licht) =>
  reihe(chor(s, licht), halle(s, licht), westturm(s, licht), freitreppe(s));
