// St. Johannis in Göttingen von Westen, mit den beiden ungleichen Turmspitzen.

import { FARBE } from "../../zeichnen/elemente/farben.ts";
import { zeichneTurmhelm } from "../../zeichnen/elemente/helme.ts";
import type { Massstift } from "../../zeichnen/elemente/massstab.ts";
import { zeichneGesims, zeichneMauerblock } from "../../zeichnen/elemente/mauerwerk.ts";
import { zeichnePortal } from "../../zeichnen/elemente/portal.ts";
import { zeichneTurmknauf, zeichneTurmkreuz } from "../../zeichnen/elemente/turmzier.ts";
import { uhr } from "../../zeichnen/elemente/uhr.ts";
import { type Bildteil, reihe } from "../../zeichnen/fahrzeug/formen.ts";
import { je } from "../../zeichnen/stift/teilung.ts";
import { senkrechte } from "../../zeichnen/stift/weg.ts";
import { spitzloch } from "../bausteine/bauglieder.ts";
import { KRAEFTIG, verband } from "../bausteine/fugen.ts";
import type { Zeichnung } from "../eintrag.ts";
import { schieferhaube, spitze, tiefesFenster } from "../hessen/bauteile.ts";

const STEIN = "#9c6d58";
const ZIER = "#7a523f";
const SCHIEFER = "#454b52";

/**
 * The bond is set up once; the result is a function that takes the pen and a rectangle as left,
 * right, bottom and top.
 */
const fugen = verband({ lage: 0.9, stoss: 1.7, ...KRAEFTIG });

/**
 * Fills the gap between the towers, which occupy 0 to 9 and 17 to 26. Portal and window share the
 * axis 13: the window starts at 11.6 and is 2.8 wide. The joints begin at 0.8, where the plinth
 * ends.
 */
function westwand(s: Massstift, licht: string): Bildteil {
  return [
    spitze(s, 9, 17, 18, 15, FARBE.ziegel, "#00000022"),
    s.feld(9, 17, 0, 18, "#ad7d67"),
    fugen(s, 9, 17, 0.8, 18),
    zeichnePortal(s, 13, 0, 4.2, 7.5, { art: "spitz", stufen: 3, stein: STEIN }),
    tiefesFenster(s, 11.6, 9.5, 2.8, 7, licht, ZIER, { kuerzer: 0.4 }),
  ];
}

/**
 * Shared shaft of both towers: full width up to 30, then a storey set back by 1.2 on either side.
 * The caller adds the top, which has to start at 46.45, the upper edge of the last cornice.
 */
function zeichneGoettingerTurm(s: Massstift, x0: number, x1: number, schatten: boolean): Bildteil {
  const [links, rechts] = [x0 + 1.2, x1 - 1.2];
  // Turns a fraction of the upper storey's width into an x. For the tower from 0 to 9 the storey
  // spans 1.2 to 7.8, so 0.5 gives 4.5 and 0.29 gives about 3.11.
  const bei = (anteil: number) => links + anteil * (rechts - links);
  // Two openings above one another, centred on x. The fractions 0.145, 0.5 and 0.855 passed below
  // are the middles of the three fields that the lines at 0.29 and 0.71 divide off.
  const schalloecher = (x: number, w: number) => [
    spitzloch(s, x - w / 2, 32, w, 5.5),
    spitzloch(s, x - w / 2, 39, w, 5.8),
  ];
  // The upper wall ends at 46.05, slightly inside the cornice that starts at 46, so no seam shows.
  // The shading strip comes last to darken stone, joints and cornices alike; for 17 to 26 it
  // covers 23.48 to 26. Without it the entry is simply false.
  return [
    s.feld(x0, x1, 0, 30, STEIN),
    fugen(s, x0, x1, 0.8, 30),
    je([10, 20], (y) => zeichneGesims(s, x0, x1, y, 0.35, ZIER, { vor: 0.12 })),
    spitzloch(s, bei(0.5) - 0.6, 22, 1.2, 4.5),
    zeichneGesims(s, x0 - 0.2, x1 + 0.2, 30, 0.45, ZIER),
    s.feld(links, rechts, 30.45, 46.05, STEIN),
    fugen(s, links, rechts, 30.8, 46),
    s.striche(senkrechte([bei(0.29), bei(0.71)], 30.45, 46), "#00000030", 0.16),
    s.feld(bei(0.71), rechts, 30.45, 46.05, "#00000024", false),
    schalloecher(bei(0.5), 1.6),
    schalloecher(bei(0.145), 1),
    schalloecher(bei(0.855), 1),
    zeichneGesims(s, links - 0.2, rechts + 0.2, 46, 0.45, ZIER),
    schatten && s.feld(x1 - 0.28 * (x1 - x0), x1, 0, 30, "#0000001e", false),
  ];
}

function nordturm(s: Massstift, licht: string): Bildteil {
  // Bei Tage ist die Luke des Türmers offen, nachts brennt dort Licht.
  const tuermer = licht === FARBE.glas ? FARBE.loch : licht;
  // The heights form a stack: the lower hood starts on the cornice at 46.45, the watchman's room
  // reaches 52.9 + 3.4 = 56.3, the small hood ends at 59.3 and there the rod begins. Moving one
  // piece means moving those above it. The room follows the lower hood because it cuts into its
  // top.
  return [
    zeichneGoettingerTurm(s, 0, 9, false),
    schieferhaube(s, 4.5, 46.45, 5.8, 7.5, SCHIEFER, 0.92, 0.38),
    s.kasten(3.4, 52.9, 2.2, 3.4, SCHIEFER),
    s.bogen(4.15, 53.9, 0.7, 1.5, tuermer),
    schieferhaube(s, 4.5, 56.3, 2.2, 3, SCHIEFER, 0.95, 0.2),
    s.strich(4.5, 59.3, 4.5, 62, FARBE.eisen),
    zeichneTurmknauf(s, 4.5, 59.6, 0.18),
  ];
}

/**
 * Mirrors the other tower's place on the façade, but ends in a plain helm: 46.45 + 9.3 = 55.75,
 * just under the knob at 55.8. This is the side that gets the shading strip.
 */
function suedturm(s: Massstift): Bildteil {
  return [
    zeichneGoettingerTurm(s, 17, 26, true),
    uhr(s, 21.5, 28.3, 1.2),
    zeichneTurmhelm(s, 18.4, 24.6, 46.45, 9.3, SCHIEFER),
    zeichneTurmknauf(s, 21.5, 55.8, 0.2),
    zeichneTurmkreuz(s, 21.5, 55.95, 0.55),
  ];
}

/**
 * The plinth block comes last and spans both towers and the wall between them, from 0 to 26, so it
 * hides their lowest 0.8.
 */
export const zeichneMarktkircheGoettingen: Zeichnung = (s, licht) =>
  reihe(westwand(s, licht), nordturm(s, licht), suedturm(s), zeichneMauerblock(s, 0, 26, 0.8, ZIER));
