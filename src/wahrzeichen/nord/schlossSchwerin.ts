// Das Schweriner Schloss vom See: Hauptturm, Terrakottaflügel, goldene Kuppel.

import { achsen, ecken, raster } from "../../zeichnen/elemente/aufriss.ts";
import { zeichneDachflaeche } from "../../zeichnen/elemente/dach.ts";
import { FARBE } from "../../zeichnen/elemente/farben.ts";
import { zeichneRundbogenfenster } from "../../zeichnen/elemente/fenster.ts";
import { zeichneTurmhelm } from "../../zeichnen/elemente/helme.ts";
import { zeichneKuppel } from "../../zeichnen/elemente/kuppeln.ts";
import type { Massstift } from "../../zeichnen/elemente/massstab.ts";
import { zeichneQuaderfugen } from "../../zeichnen/elemente/mauerwerk.ts";
import { zeichneTurmknauf, zeichneTurmkreuz } from "../../zeichnen/elemente/turmzier.ts";
import { type Bildteil, reihe } from "../../zeichnen/fahrzeug/formen.ts";
import { je } from "../../zeichnen/stift/teilung.ts";
import { dreieck } from "../../zeichnen/stift/weg.ts";
import {
  bogenloch,
  glattesFenster,
  gurte,
  mauerwerk,
  nadel,
  schattiere,
  welscheHaube,
} from "../bausteine/bauglieder.ts";
import { zeichneBogengalerie } from "../bausteine/zier.ts";
import type { Zeichnung } from "../eintrag.ts";

/**
 * Draws a lakeside palace as wings that adjoin at x = 12, 44 and 70, within a width of 90. The
 * main method works from the right wing to the left tower, and the later parts cover roof edges
 * that reach into them. The dome stands on the middle block at y 24, and turmaufsatz continues the
 * main tower from 35.7. Small turrets come from one shared method that is called with different
 * feet, heights and roofs.
 */
const SANDSTEIN = "#ddd3bd";
const ZIER = "#c4b89e";
const TERRAKOTTA = "#a65a42";
const SCHIEFER = "#4a5058";
const GOLD = "#c9a246";
const mauer = mauerwerk({ lage: 0.8, stoss: 1.6, farbe: "#00000020", dicke: 0.07 });

/**
 * x is the centre, y the foot, h the shaft height and w its width; traufe is the eaves line from
 * which the roof is measured. The window starts 2.4 below it, so h must be larger than that.
 * Either roof puts the knob 0.1 below its tip. With y = 22, h = 5, w = 1.6 and the onion roof, the
 * eaves lie at 27, the needle runs from 29.3 to 30.9 and the knob sits at 30.8.
 */
function zeichneSchlosstuermchen(
  s: Massstift,
  x: number,
  y: number,
  h: number,
  w: number,
  licht: string,
  zwiebel: boolean,
): Bildteil {
  const [links, rechts, traufe] = [x - w / 2, x + w / 2, y + h];
  return [
    s.feld(links, rechts, y, traufe, SANDSTEIN),
    schattiere(s, x + 0.15 * w, rechts, y, traufe, "#00000016"),
    s.kasten(x - 0.25, traufe - 2.4, 0.5, 1.4, licht, false),
    gurte(s, links - 0.15, rechts + 0.15, [traufe], 0.3, ZIER, 0.1),
    zwiebel
      ? [
          welscheHaube(s, x, traufe + 0.3, w + 0.4, 1.3 * w, SCHIEFER, 1.05, 0.2),
          nadel(s, x, 0.4, traufe + 0.3 + 1.25 * w, 1.6, SCHIEFER),
        ]
      : zeichneTurmhelm(s, links - 0.1, rechts + 0.1, traufe + 0.3, 3 * w, SCHIEFER),
    zeichneTurmknauf(s, x, traufe + (zwiebel ? 1.8 + 1.25 * w : 0.2 + 3 * w), 0.1, GOLD, 0.2),
  ];
}

/**
 * The large turret rises from the ground and is drawn after the window grid. It spans 82.8 to 86.2
 * and so hides the whole column of windows at 84.4, while the neighbours at 81.2 and 87.6 stay
 * clear.
 */
function rechterFluegel(s: Massstift, licht: string): Bildteil {
  return [
    zeichneDachflaeche(s, 70, 90, 22, 6, SCHIEFER, { art: "schiefer", ueber: 0.3, walmR: 3 }),
    mauer(s, 70, 90, 0, 22, SANDSTEIN),
    s.feld(70, 90, 0, 3, ZIER),
    raster(achsen(71.6, 3.2, 6), [4, 10, 16], (x, y) => zeichneRundbogenfenster(s, x, y, 1.4, 3.6, licht, ZIER)),
    gurte(s, 70, 90, [3, 9.4, 15.4], 0.35, ZIER, 0.12),
    zeichneSchlosstuermchen(s, 84.5, 0, 34, 3.4, licht, false),
    zeichneSchlosstuermchen(s, 72, 22, 5, 1.6, licht, true),
  ];
}

/**
 * Everything here is centred on x = 57, which kuppel uses as well. The window columns at 45.6 and
 * 48.6 mirror those at 67 and 64, and the middle is kept for the portal and the large window above
 * it.
 */
function mittelbau(s: Massstift, licht: string): Bildteil {
  return [
    mauer(s, 44, 70, 0, 24, SANDSTEIN),
    s.feld(44, 70, 0, 3, ZIER),
    raster([45.6, 48.6, 64, 67], [4, 11, 17.4], (x, y) => zeichneRundbogenfenster(s, x, y, 1.4, 4, licht, ZIER)),
    s.bogen(54, 0, 6, 8, ZIER, true),
    s.bogen(54.6, 0, 4.8, 7.2, FARBE.loch, true),
    zeichneRundbogenfenster(s, 55, 10, 4, 7, licht, ZIER),
    gurte(s, 44, 70, [3, 9.6, 16.4, 23.4], 0.4, ZIER, 0.15),
  ];
}

/**
 * The heights form a chain: the drum ends at 33, its cornice at 33.6, the dome at 43.6, the
 * lantern at 46.6. Lantern and figure start 0.2 below the top of what carries them, so they seem
 * to grow out of it. The helper for the dome returns an object, and its t is what goes into the
 * picture.
 */
function kuppel(s: Massstift, licht: string): Bildteil {
  const erzengel = [
    s.kasten(56.75, 47.6, 0.5, 2, GOLD),
    s.kreis(57, 49.9, 0.35, GOLD),
    s.eck(ecken([57, 49.4], [58.2, 50.4], [57, 50]), GOLD),
  ];
  return [
    mauer(s, 50, 64, 24, 33, SANDSTEIN, 24),
    schattiere(s, 60, 64, 24, 33, "#00000016"),
    je(achsen(51.4, 2.8, 4), (x) => zeichneRundbogenfenster(s, x, 25.6, 1.6, 5, licht, ZIER)),
    gurte(s, 49.7, 64.3, [33], 0.6, ZIER, 0.25),
    zeichneKuppel(s, 57, 33.6, 13.6, 10, GOLD, { rippen: 8 }).t,
    s.kasten(55.6, 43.4, 2.8, 3.2, GOLD),
    bogenloch(s, 56.4, 43.8, 1.2, 2.2),
    s.eck(dreieck(55.3, 58.7, 46.6, 1.2), GOLD),
    erzengel,
    [45.2, 68.8].map((x) => zeichneSchlosstuermchen(s, x, 24, 9, 2, licht, true)),
  ];
}

/**
 * The steps scale with w but their heights are fixed. The closing arch is 0.38 * w wide, twice the
 * 0.19 of the top step, so it sits flush on it; change both factors together.
 */
function zeichneTerrakottagiebel(s: Massstift, x: number, y: number, w: number, licht: string): Bildteil {
  const staffel = (halb: number, y0: number, y1: number) => [
    s.feld(x - halb, x + halb, y0, y1, TERRAKOTTA),
    s.feld(x - halb - 0.15, x + halb + 0.15, y1 - 0.25, y1, SANDSTEIN),
    je([x - halb, x + halb], (ecke) => s.eck(dreieck(ecke - 0.2, ecke + 0.2, y1, 0.9), SANDSTEIN)),
  ];
  return [
    staffel(0.5 * w, y, y + 2.6),
    staffel(0.34 * w, y + 2.6, y + 5),
    staffel(0.19 * w, y + 5, y + 7),
    s.bogen(x - 0.19 * w, y + 7, 0.38 * w, 1.4, SANDSTEIN, true),
    glattesFenster(s, x - 0.5, y + 0.6, 1, 1.6, licht, SANDSTEIN),
    zeichneRundbogenfenster(s, x - 0.35, y + 3.1, 0.7, 1.3, licht, SANDSTEIN, { sprossen: false }),
  ];
}

/**
 * The gables stand 7 apart and are 5.4 wide, so roof shows between them. They are drawn after the
 * roof and rest on the wall top at 20. The joints come before the windows, which would otherwise
 * be crossed by them.
 */
function terrakottafluegel(s: Massstift, licht: string): Bildteil {
  return [
    zeichneDachflaeche(s, 12, 44, 20, 7, SCHIEFER, { art: "schiefer", ueber: 0.3 }),
    achsen(16, 7, 4).map((x) => zeichneTerrakottagiebel(s, x, 20, 5.4, licht)),
    s.feld(12, 44, 0, 20, TERRAKOTTA),
    s.feld(12, 44, 0, 3, ZIER),
    s.fein > 0 && zeichneQuaderfugen(s, 12, 44, 3.2, 20, { lage: 0.5, stoss: 1, farbe: "#00000026", dicke: 0.06 }),
    raster(achsen(13.2, 2.6, 12), [4, 9.6, 15.2], (x, y) => glattesFenster(s, x, y, 1.3, 3.4, licht, SANDSTEIN)),
    gurte(s, 12, 44, [3, 8.6, 14.2, 19.6], 0.35, SANDSTEIN, 0.12),
    zeichneSchlosstuermchen(s, 27, 20, 7, 1.4, licht, false),
    zeichneSchlosstuermchen(s, 42.6, 20, 9, 1.8, licht, true),
  ];
}

/**
 * Cornices and windows share a step of 6, starting at 3 and 4, so each sill lies 1 above a
 * cornice. The gallery fills 34.7 to 35.7, and the four-unit turrets as well as turmaufsatz stand
 * on its upper edge.
 */
function hauptturm(s: Massstift, licht: string): Bildteil {
  return [
    mauer(s, 0, 12, 0, 34, SANDSTEIN),
    schattiere(s, 9, 12, 0, 34, "#00000018"),
    s.feld(0, 2, 0, 34, "#ffffff14", false),
    raster([3, 7.8], achsen(4, 6, 5), (x, y) => zeichneRundbogenfenster(s, x, y, 1.2, 3.4, licht, ZIER)),
    gurte(s, -0.1, 12.1, achsen(3, 6, 5), 0.35, ZIER, 0.12),
    gurte(s, -0.3, 12.3, [34], 0.7, ZIER, 0.3),
    zeichneBogengalerie(s, -0.3, 12.3, 34.7, 1, ZIER, "#8a7d66"),
    [0.8, 11.2].map((x) => zeichneSchlosstuermchen(s, x, 35.7, 4, 1.2, licht, false)),
  ];
}

/**
 * A second, slimmer stage pierces the lower spire: that one would end at 57.3, but the box from 55
 * to 58 covers its tip and carries the upper spire. The knob at 66.8 overlaps the final tip at 67.
 */
function turmaufsatz(s: Massstift, licht: string): Bildteil {
  return [
    mauer(s, 2.2, 9.8, 35.7, 47.7, SANDSTEIN, 35.7),
    schattiere(s, 7.8, 9.8, 35.7, 47.7, "#00000018"),
    je([37.4, 42.4], (y) => zeichneRundbogenfenster(s, 5.3, y, 1.4, 3.4, licht, ZIER)),
    gurte(s, 1.9, 10.1, [47.7], 0.6, ZIER, 0.25),
    zeichneTurmhelm(s, 2, 10, 48.3, 9, SCHIEFER),
    s.kasten(5.1, 55, 1.8, 3, SCHIEFER),
    s.kasten(5.6, 55.4, 0.8, 1.8, licht, false),
    zeichneTurmhelm(s, 4.9, 7.1, 58, 9, SCHIEFER),
    zeichneTurmknauf(s, 6, 66.8, 0.22, GOLD, 0.4),
    zeichneTurmkreuz(s, 6, 67.6, 1.6, GOLD),
  ];
}

export const zeichneSchlossSchwerin: Zeichnung = (s, licht) =>
  reihe(
    rechterFluegel(s, licht),
    mittelbau(s, licht),
    kuppel(s, licht),
    terrakottafluegel(s, licht),
    hauptturm(s, licht),
    turmaufsatz(s, licht),
  );
