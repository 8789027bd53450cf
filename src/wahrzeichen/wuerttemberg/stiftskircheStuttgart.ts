// Die Stuttgarter Stiftskirche mit ihren ungleichen Türmen, rechts davor das Alte Schloss.

import { achsen } from "../../zeichnen/elemente/aufriss.ts";
import { zeichneDachflaeche } from "../../zeichnen/elemente/dach.ts";
import { FARBE } from "../../zeichnen/elemente/farben.ts";
import { zeichneRundbogenfenster } from "../../zeichnen/elemente/fenster.ts";
import { zeichneSchalloeffnung } from "../../zeichnen/elemente/glocken.ts";
import { zeichneTurmhelm } from "../../zeichnen/elemente/helme.ts";
import { zeichneKuppel } from "../../zeichnen/elemente/kuppeln.ts";
import type { Massstift } from "../../zeichnen/elemente/massstab.ts";
import { zeichneMasswerkfenster } from "../../zeichnen/elemente/masswerk.ts";
import { zeichneEckquader, zeichneGesims, zeichneMauerblock } from "../../zeichnen/elemente/mauerwerk.ts";
import { zeichnePortal } from "../../zeichnen/elemente/portal.ts";
import { alsDach } from "../../zeichnen/elemente/schneelast.ts";
import { zeichneStrebepfeiler } from "../../zeichnen/elemente/strebewerk.ts";
import { zeichneTurmknauf } from "../../zeichnen/elemente/turmzier.ts";
import { uhr } from "../../zeichnen/elemente/uhr.ts";
import { type Bildteil, reihe } from "../../zeichnen/fahrzeug/formen.ts";
import { je, schritte } from "../../zeichnen/stift/teilung.ts";
import { dreieck } from "../../zeichnen/stift/weg.ts";
import { zeichneQuaderwand } from "../bausteine/fugen.ts";
import { gelaender } from "../bausteine/gotik.ts";
import type { Zeichnung } from "../eintrag.ts";
import { fensterraster, kegeldach, ZIFFERBLATT, zeichneRundturm } from "./bauteile.ts";

/**
 * Draws a church with two unlike towers and, overlapping its right end, a castle with round corner
 * towers. The church consists of the nave, the tower rising out of its middle and the taller tower
 * at the left edge, each in its own function with shared stone colours. The castle brings its own
 * plaster and roof colours and shares only the slate, the clockless tower knobs' gold and the
 * passed-in window fill. Everything stands on y = 0, and later parts hide earlier ones.
 */
const STEIN = "#bba989";
const HELL = "#cfbf9f";
const DUNKEL = "#3a3128";
const DACH = "#7e4a3a";
const SCHIEFER = "#565c64";

function schiff(s: Massstift, licht: string): Bildteil {
  // The two roofs differ in height and overlap between 50 and 51; the tower painted afterwards
  // from 46 to 54 hides that joint. Buttresses stand in the gaps between windows, for example at
  // 20.5 between a window ending at 18.7 and the next from 23.5. The portal comes last since it
  // rises to 4.6, above the sill at 4.
  return [
    zeichneDachflaeche(s, 12, 51, 18, 16, DACH, { ueber: 0.4 }),
    zeichneDachflaeche(s, 50, 74, 18, 13, DACH, { ueber: 0.4, walmR: 8 }),
    zeichneQuaderwand(s, 12, 74, 0, 18, STEIN, 1.2),
    je(achsen(15.5, 8, 4), (x) => zeichneMasswerkfenster(s, x, 4, 3.2, 11, licht, HELL)),
    je([60, 66.5], (x) => zeichneMasswerkfenster(s, x, 4, 2.8, 11.5, licht, HELL)),
    je([20.5, 28.5, 36.5, 44.5, 58, 64.5, 71], (x) => zeichneStrebepfeiler(s, x, 1.4, 0, 16, STEIN, { fiale: 2.6 })),
    s.feld(12, 74, 17.4, 18, HELL),
    zeichneMauerblock(s, 12, 74, 0.9, "#9a8a6c"),
    zeichnePortal(s, 16.8, 0, 2.4, 4.6, { art: "spitz", stufen: 2, stein: HELL }),
  ];
}

function suedturm(s: Massstift, licht: string): Bildteil {
  // The small corner roofs precede the spire, which then overlaps them. The spire ends at 53.8 and
  // the lantern begins at 53.6, so the pieces interlock. Its cap ends at 56.6, where the knob is
  // placed.
  return [
    zeichneQuaderwand(s, 46, 54, 0, 38, STEIN),
    zeichneEckquader(s, 46, 0, 38, HELL),
    je([12, 24], (y) => zeichneGesims(s, 46, 54, y, 0.4, HELL, { vor: 0.15 })),
    zeichneMasswerkfenster(s, 49.1, 14.5, 1.8, 6, licht, HELL),
    uhr(s, 50, 27.6, 1.5, ZIFFERBLATT),
    zeichneSchalloeffnung(s, 48.1, 31.2, 3.8, 5, { spitzig: true, stein: HELL }),
    s.feld(52, 54, 0, 38, "#0000001e", false),
    s.feld(45.7, 54.3, 37.6, 38.2, HELL),
    [46.9, 53.1].map((x) => [
      s.feld(x - 0.8, x + 0.8, 38, 39.8, STEIN),
      alsDach(s.eck(dreieck(x - 1, x + 1, 39.8, 1.8), SCHIEFER)),
    ]),
    zeichneTurmhelm(s, 46.3, 53.7, 38.2, 15.6, SCHIEFER),
    s.feld(49.5, 50.5, 53.6, 55, "#6b6f74"),
    alsDach(s.eck(dreieck(49.4, 50.6, 55, 1.6), SCHIEFER)),
    zeichneTurmknauf(s, 50, 56.6, 0.2, FARBE.gold, 0.5),
  ];
}

function westturm(s: Massstift, licht: string): Bildteil {
  // The octagon begins at 40.2, the top of the cornice below it (39.6 + 0.6), and is centred on x
  // = 6 like the shaft. Its railing stands on the ledge that ends at 56.2.
  const achteck = [
    zeichneQuaderwand(s, 1.2, 10.8, 40.2, 55.8, STEIN),
    je([3.1, 6.9], (x) => zeichneRundbogenfenster(s, x, 44, 2, 7, DUNKEL, HELL, { sprossen: false })),
    uhr(s, 6, 53.2, 1, ZIFFERBLATT),
    s.feld(8.4, 10.8, 40.2, 55.8, "#00000022", false),
    s.feld(0.8, 11.2, 55.6, 56.2, HELL),
    gelaender(s, 0.9, 11.1, 56.2, 57.6, schritte(1.2, 11, 0.6), HELL, 0.14),
  ];
  // The little turret from 5 to 7 follows the octagon so that it stands in front of the railing.
  // It starts on the same ledge at 56.2, and its dome ends at 60, where the knob sits.
  return [
    zeichneQuaderwand(s, 0, 12, 0, 40, STEIN),
    zeichneEckquader(s, 0, 0, 40, HELL),
    zeichnePortal(s, 6, 0, 2.8, 5.6, { art: "spitz", stufen: 3, stein: HELL }),
    zeichneMasswerkfenster(s, 4.4, 12, 3.2, 10, licht, HELL),
    je([10, 25], (y) => zeichneGesims(s, 0, 12, y, 0.45, HELL, { vor: 0.15 })),
    zeichneRundbogenfenster(s, 5.2, 29, 1.6, 4.2, DUNKEL, HELL, { sprossen: false }),
    s.feld(9.6, 12, 0, 40, "#0000001e", false),
    zeichneGesims(s, 0, 12, 39.6, 0.6, HELL),
    achteck,
    s.feld(5, 7, 56.2, 58.8, STEIN),
    s.feld(5.7, 6.3, 56.8, 58.1, DUNKEL, false),
    zeichneKuppel(s, 6, 58.8, 2.4, 1.2, SCHIEFER, { rippen: 0 }).t,
    zeichneTurmknauf(s, 6, 60, 0.22, FARBE.gold, 0.55),
  ];
}

function zeichneAltesSchloss(s: Massstift, licht: string): Bildteil {
  const [putz, werkstein, dach] = ["#d6c7a6", "#bcab8a", "#80493a"];
  // x is the left edge of the dormer, and the gable projects 0.3 on each side. The body starts at
  // 23.5, above the eaves at 20, so it sits within the roof area.
  const gaube = (x: number) => [
    s.feld(x, x + 2.6, 23.5, 25.9, putz),
    alsDach(s.eck(dreieck(x - 0.3, x + 2.9, 25.9, 1.4), dach)),
    s.kasten(x + 0.7, 24, 1.2, 1.4, licht, false),
  ];
  // One storey of 11 windows from 87.9 to 133.4. The row stays between the corner towers, whose
  // inner edges are at 86.5 and 135.5; more axes or wider spacing would run under the right tower.
  const geschoss = (y: number, h: number) => fensterraster(s, achsen(87.9, 4.4, 11), [y], 1.5, h, licht, werkstein);
  // x is the tower's axis, and the body is 15 wide. The cone overhangs it by 0.4 on each side and
  // rises 13.8 from 26.2, so the knob goes at 40. Only one column of windows is drawn, left of the
  // axis.
  const eckturm = (x: number) => [
    zeichneRundturm(s, x, 15, 0, 26, putz),
    zeichneMauerblock(s, x - 7.5, x + 7.5, 1.6, werkstein),
    fensterraster(s, [x - 2.4], [3, 9.5, 16, 21.5], 1.4, 2.4, licht, werkstein),
    s.feld(x - 7.7, x + 7.7, 25.6, 26.2, werkstein),
    kegeldach(s, x, 7.9, 26.2, 13.8, SCHIEFER),
    zeichneTurmknauf(s, x, 40, 0.25, FARBE.gold, 0.6),
  ];
  // The towers are centred on the ends of the wall and come last, hiding its corners and the roof
  // ends. map also passes an index, which eckturm and gaube ignore because they take a single
  // parameter.
  return [
    zeichneDachflaeche(s, 79, 143, 20, 14, dach, { ueber: 0.5, walmL: 5, walmR: 5 }),
    achsen(88, 11, 5).map(gaube),
    s.feld(79, 143, 0, 20, putz),
    zeichneMauerblock(s, 79, 143, 1.4, werkstein),
    je([7, 13.4], (y) => s.feld(79, 143, y, y + 0.35, werkstein, false)),
    geschoss(2.6, 2.6),
    geschoss(8.4, 3),
    geschoss(14.6, 2.8),
    s.feld(140, 143, 0, 20, "#0000001a", false),
    [79, 143].map(eckturm),
  ];
}

/**
 * The castle has to stay last: its left tower starts at 71.5 and covers the end of the church,
 * which reaches 74.
 */
export const zeichneStiftskircheStuttgart: Zeichnung = (s, licht) =>
  reihe(schiff(s, licht), suedturm(s, licht), westturm(s, licht), zeichneAltesSchloss(s, licht));
