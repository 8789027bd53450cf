// Das Breisacher Münster auf seinem Berg, hinter der Mauer der Oberstadt.

import { achsen, ecken } from "../../zeichnen/elemente/aufriss.ts";
import { zeichneDachflaeche, zeichneGiebeldreieck } from "../../zeichnen/elemente/dach.ts";
import { zeichneLisenen } from "../../zeichnen/elemente/fries.ts";
import { zeichneSchalloeffnung } from "../../zeichnen/elemente/glocken.ts";
import { zeichneTurmhelm } from "../../zeichnen/elemente/helme.ts";
import type { Massstift } from "../../zeichnen/elemente/massstab.ts";
import { zeichneRosenfenster } from "../../zeichnen/elemente/masswerk.ts";
import { alsBoden } from "../../zeichnen/elemente/schneelast.ts";
import { zeichneTurmkreuz } from "../../zeichnen/elemente/turmzier.ts";
import { type Bildteil, reihe } from "../../zeichnen/fahrzeug/formen.ts";
import { je } from "../../zeichnen/stift/teilung.ts";
import type { Zufall } from "../../zeichnen/stift/typen.ts";
import { dreieck, linienzug } from "../../zeichnen/stift/weg.ts";
import { zeichneQuaderwand } from "../bausteine/fugen.ts";
import { schattenkante, steinmetz } from "../bausteine/gotik.ts";
import { bewaldeHuegel } from "../bausteine/wald.ts";
import type { Zeichnung } from "../eintrag.ts";

/**
 * Draws a church on a wooded hill behind a town wall. All building parts rise from `BODEN`, the
 * top of the wall's coping, and are painted so that each overlaps its neighbour: choir, tower,
 * nave, then transept. Window and buttress helpers come from two `steinmetz` calls that bind the
 * stone colours once, so the parts pass positions, sizes and light.
 */
const PUTZ = "#e2d6c0";
const PUTZGLIEDER = "#d4c6ac";
const ZIEGEL = "#9a4e36";
const BODEN = 23.9;
const BERG = ecken([0, 0], [14, 6], [26, 14], [36, 20], [42, 22], [104, 22], [110, 18], [118, 6], [120, 0]);

/**
 * One set of helpers carries the reddish stone of the choir, the other the plaster tones of nave
 * and transept; picking a helper also picks its colours.
 */
const { spitzfenster, streben } = steinmetz("#b07a64", "#c89a80");
const { rundfenster } = steinmetz(PUTZ, PUTZGLIEDER);

/**
 * The coping runs from 23.4 to `BODEN`, overlapping the wall top at 23.5 by 0.1 so that no gap
 * opens.
 */
function berg(s: Massstift, zufall: Zufall): Bildteil {
  return [
    alsBoden(s.eck(BERG, "#5f7a46")),
    bewaldeHuegel(s, BERG, zufall, "#4a6a3c", { bis: 18 }),
    s.eck(ecken([38, 20.5], [104, 20.5], [109, 18], [109, 23.5], [38, 23.5]), "#b8a88e"),
    s.feld(37.6, 109.4, 23.4, BODEN, "#d2c4aa"),
  ];
}

/**
 * Windows sit roughly midway between the buttresses, for example 94 between 91.3 and 96.7. Only
 * the right end is hipped, as the left one meets the tower, which is painted next and reaches
 * 84.2.
 */
function chor(s: Massstift, licht: string): Bildteil {
  return [
    zeichneDachflaeche(s, 84, 104, 40.9, 12, ZIEGEL, { ueber: 0.4, walmR: 7 }),
    zeichneQuaderwand(s, 84, 104, BODEN, 40.9, "#b07a64", 24.5),
    spitzfenster(s, licht, [88.5, 94, 99.5], 27.9, 2.6, 10),
    streben(s, [86, 91.3, 96.7, 102], 1.3, BODEN, 39.4, 2.6),
    schattenkante(s, 102.4, 104, BODEN, 40.9),
  ];
}

function hahnenturm(s: Massstift): Bildteil {
  // Painted after the spire so that it stands in front of it, and reused for the tiled edge line.
  // The spire itself ends at 51.5 + 12 = 63.5, exactly where the cross is set.
  const giebel = dreieck(77.7, 84.3, 51.9, 5.5);
  return [
    zeichneTurmhelm(s, 77.6, 84.4, 51.5, 12, ZIEGEL, { acht: false, art: "biber" }),
    s.feld(77.8, 84.2, BODEN, 51.9, PUTZ),
    zeichneLisenen(s, 77.8, 84.2, 24.4, 51.9, 2, PUTZGLIEDER, { breite: 0.5 }),
    je([37.9, 44.9], (y) => zeichneSchalloeffnung(s, 79.6, y, 2.8, 4.4, { stein: PUTZGLIEDER })),
    s.eck(giebel, PUTZ),
    s.striche(linienzug(giebel), ZIEGEL, 0.3),
    schattenkante(s, 82.8, 84.2, BODEN, 51.9, "#0000001a"),
    zeichneTurmkreuz(s, 81, 63.5, 1.2),
  ];
}

function langhaus(s: Massstift, licht: string): Bildteil {
  // Upper wall and windows must precede the aisle, whose roof climbs to 32.3 and overlaps the
  // windows starting at 31.4. The main roof runs on to 77.4, past the wall's end at 70, because
  // the transept covers that stretch.
  return [
    zeichneDachflaeche(s, 40, 77.4, 36.9, 9, ZIEGEL, { ueber: 0.4, walmL: 5 }),
    s.feld(40, 70, BODEN, 36.9, PUTZ),
    rundfenster(s, licht, achsen(43.2, 5.6, 5), 31.4, 1.2, 3),
    s.feld(40, 70, BODEN, 29.9, PUTZ),
    zeichneDachflaeche(s, 40, 70, 29.9, 2.4, ZIEGEL, { ueber: 0.3 }),
    rundfenster(s, licht, achsen(43.1, 5.6, 5), 25.5, 1.4, 3),
  ];
}

function querhaus(s: Massstift, licht: string): Bildteil {
  // The gable peaks at 39.9 + 6 = 45.9, level with the nave ridge at 36.9 + 9.
  return [
    s.feld(70, 78, BODEN, 39.9, PUTZ),
    zeichneGiebeldreieck(s, 70, 78, 39.9, 6, PUTZ, ZIEGEL, { ueber: 0.3, band: 0.4 }),
    zeichneRosenfenster(s, 74, 34.9, 1.4, licht, PUTZGLIEDER, { speichen: 8 }),
    rundfenster(s, licht, [74], 26.3, 1.4, 4, true),
    schattenkante(s, 76.6, 78, BODEN, 39.9, "#0000001a"),
  ];
}

export const zeichneMuensterBreisach: Zeichnung = (s, licht, zufall) =>
  reihe(berg(s, zufall), chor(s, licht), hahnenturm(s), langhaus(s, licht), querhaus(s, licht));
