// Die Abteikirche von Weißenburg: romanischer Westturm, gotisches Schiff.

import { achsen } from "../../zeichnen/elemente/aufriss.ts";
import { zeichneDachflaeche, zeichneGiebeldreieck } from "../../zeichnen/elemente/dach.ts";
import { FARBE } from "../../zeichnen/elemente/farben.ts";
import { zeichneBogenfries, zeichneLisenen } from "../../zeichnen/elemente/fries.ts";
import { zeichneSchalloeffnung } from "../../zeichnen/elemente/glocken.ts";
import { zeichneTurmhelm } from "../../zeichnen/elemente/helme.ts";
import type { Massstift } from "../../zeichnen/elemente/massstab.ts";
import { zeichneRosenfenster } from "../../zeichnen/elemente/masswerk.ts";
import { zeichneMauerblock } from "../../zeichnen/elemente/mauerwerk.ts";
import { zeichnePortal } from "../../zeichnen/elemente/portal.ts";
import { zeichneTurmknauf, zeichneTurmkreuz } from "../../zeichnen/elemente/turmzier.ts";
import { type Bildteil, reihe } from "../../zeichnen/fahrzeug/formen.ts";
import { je } from "../../zeichnen/stift/teilung.ts";
import { schattenkante, steinmetz } from "../bausteine/gotik.ts";
import type { Zeichnung } from "../eintrag.ts";

/**
 * Draws an abbey church from back to front: main roof, choir, crossing tower, transept, nave and
 * west tower, with a plinth across the full length at the end. The functions share the bound stone
 * helpers and fixed joints at 11, 44 and 56. Lit windows get licht, while the openings of the
 * crossing tower have their own dark colour. Moving a part means checking the neighbour that hides
 * its edge.
 */
const STEIN = "#b07a64";
const HELL = "#c89a80";
const ZIEGEL = "#8a4834";

const { wand, spitzfenster, rundfenster, streben } = steinmetz(STEIN, HELL);

function chor(s: Massstift, licht: string): Bildteil {
  // The roof starts at 54, the tower's right edge, while the wall starts only at 56, where the
  // transept ends. The two units in between keep the roof closed above the transept.
  return [
    zeichneDachflaeche(s, 54, 75, 19, 12, ZIEGEL, { ueber: 0.4, walmR: 7 }),
    wand(s, 56, 75, 0, 19),
    spitzfenster(s, licht, [60, 65.5, 71], 5, 2.6, 11.5),
    streben(s, [57.3, 62.8, 68.3, 74], 1.3, 0, 17.5, 3),
    schattenkante(s, 73.4, 75, 0, 19),
  ];
}

function vierungsturm(s: Massstift): Bildteil {
  // Stands on the transept wall's top at 20 and is drawn before the transept, whose gable reaches
  // 28.5 and hides its foot. That is why the buttresses begin at 29 and the windows at 31. Knob
  // and cross follow the spire's tip at 41.2 + 18.5 = 59.7.
  return [
    wand(s, 46, 54, 20, 41),
    spitzfenster(s, "#4a2c26", [48.6, 51.4], 31, 2, 7.5),
    schattenkante(s, 52.2, 54, 20, 41, "#00000022"),
    streben(s, [46.5, 53.5], 1, 29, 40, 4.5, 1),
    s.feld(45.6, 54.4, 40.6, 41.2, HELL),
    zeichneTurmhelm(s, 45.7, 54.3, 41.2, 18.5, FARBE.schiefer),
    zeichneTurmknauf(s, 50, 59.8, 0.25, FARBE.gold, 0.4),
    zeichneTurmkreuz(s, 50, 60.2, 1.6),
  ];
}

function querhaus(s: Massstift, licht: string): Bildteil {
  return [
    wand(s, 44, 56, 0, 20),
    zeichneGiebeldreieck(s, 44, 56, 20, 8.5, STEIN, ZIEGEL, { ueber: 0.3, band: 0.4 }),
    zeichneRosenfenster(s, 50, 14.5, 2.6, licht, HELL),
    zeichnePortal(s, 50, 0.4, 2.4, 5.2, { stein: HELL }),
    streben(s, [44, 56], 1.5, 0, 19, 3.2),
    schattenkante(s, 54.2, 55.8, 0, 20),
  ];
}

function langhaus(s: Massstift, licht: string): Bildteil {
  const grenzen = achsen(11.6, 6.6, 6);
  // Without the two end positions, 11.6 and 44.6, the piers at 18.2, 24.8, 31.4 and 38 remain for
  // the upper wall.
  const innere = grenzen.slice(1, -1);
  // The aisle roof ends at 9.6 + 2.8 = 12.4 and overlaps the upper windows by 0.4. The plain
  // strips from 10 to 18.4 come after it, so they stand in front of the roof, and the small
  // buttresses continue them at the same width of 0.8.
  return [
    wand(s, 11, 44, 10, 21),
    spitzfenster(s, licht, achsen(14.4, 6.6, 5), 12, 2.4, 7.2),
    zeichneDachflaeche(s, 11, 44, 9.6, 2.8, ZIEGEL, { ueber: 0.3 }),
    wand(s, 11, 44, 0, 9.6),
    spitzfenster(s, licht, achsen(14.3, 6.6, 5), 2.4, 2.6, 6),
    streben(s, grenzen, 1.3, 0, 10, 3),
    je(innere, (x) => s.feld(x - 0.4, x + 0.4, 10, 18.4, STEIN)),
    streben(s, innere, 0.8, 18.4, 20.5, 2.4, 1),
  ];
}

function westturm(s: Massstift, licht: string): Bildteil {
  // Bands at 10 and 20 separate three storeys. The sound openings at 2.2 and 6.8, each 2 wide, lie
  // evenly around the axis 5.5 and end before the shade at 9.
  return [
    wand(s, 0, 11, 0, 30),
    zeichneLisenen(s, 0, 11, 1, 29.8, 3, HELL, { breite: 0.6 }),
    je([10, 20], (y) => zeichneBogenfries(s, 0, 11, y, 1.1, HELL) + s.kasten(-0.1, y, 11.2, 0.3, HELL, false)),
    rundfenster(s, licht, [5.5], 12.5, 1.2, 3.2),
    je([2.2, 6.8], (x) => zeichneSchalloeffnung(s, x, 23, 2, 4.6, { stein: HELL })),
    schattenkante(s, 9, 11, 0, 30),
    s.feld(-0.3, 11.3, 29.8, 30.3, HELL),
    zeichneTurmhelm(s, -0.4, 11.4, 30.3, 10.5, ZIEGEL, { acht: false, art: "biber" }),
    zeichneTurmkreuz(s, 5.5, 40.8, 1.4),
  ];
}

/**
 * The nave must follow the transept: its last buttress is centred on 44.6, beyond the joint at 44,
 * and would otherwise vanish behind the transept wall.
 */
export const zeichnePeterPaulWeissenburg: Zeichnung = (s, licht) =>
  reihe(
    zeichneDachflaeche(s, 11, 46, 21, 11, ZIEGEL, { ueber: 0.4 }),
    chor(s, licht),
    vierungsturm(s),
    querhaus(s, licht),
    langhaus(s, licht),
    westturm(s, licht),
    zeichneMauerblock(s, 0, 75, 0.8, "#8e6050"),
  );
