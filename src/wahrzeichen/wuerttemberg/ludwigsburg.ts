// Die Gartenfront des Ludwigsburger Schlosses mit Mittelbau und Eckpavillons.

import { achsen } from "../../zeichnen/elemente/aufriss.ts";
import { FARBE } from "../../zeichnen/elemente/farben.ts";
import { zeichneRechteckfenster, zeichneRundbogenfenster } from "../../zeichnen/elemente/fenster.ts";
import { zeichneZwiebelhelm } from "../../zeichnen/elemente/kuppeln.ts";
import type { Massstift } from "../../zeichnen/elemente/massstab.ts";
import { zeichneGesims } from "../../zeichnen/elemente/mauerwerk.ts";
import { zeichnePortal } from "../../zeichnen/elemente/portal.ts";
import { alsDach } from "../../zeichnen/elemente/schneelast.ts";
import { zeichneTurmknauf } from "../../zeichnen/elemente/turmzier.ts";
import { type Bildteil, reihe } from "../../zeichnen/fahrzeug/formen.ts";
import { je, schritte } from "../../zeichnen/stift/teilung.ts";
import { rechteckUmriss } from "../../zeichnen/stift/umriss.ts";
import { senkrechte, trapez, verbinde, waagrechte, weg } from "../../zeichnen/stift/weg.ts";
import type { Zeichnung } from "../eintrag.ts";
import { GRUENSPAN } from "./bauteile.ts";

const PUTZ = "#e2cd94";
const WEISS = "#efe8d6";
const DACH = "#7c4b3e";
const FIGUREN = "#d9d2c0";
/**
 * Left edges of the 1.6 wide main windows, not their centres, in rising order: three per pavilion,
 * eleven per wing and six in the central block.
 */
const FENSTERACHSEN = [
  2.6,
  6.2,
  9.8,
  ...achsen(15.8, 4.2, 11),
  63.6,
  68.1,
  72.6,
  76.6,
  81.1,
  85.1,
  ...achsen(91.6, 4.2, 11),
  138.6,
  142.2,
  145.8,
];

/**
 * unten and oben are the heights of the two roof slopes here, not levels, while einzug and walm
 * are taken off per side. The eaves are fixed at 19.2.
 */
function mansarde(
  s: Massstift,
  x0: number,
  x1: number,
  unten: number,
  oben: number,
  einzug: number,
  walm: number,
): Bildteil {
  // For x 14 to 136 with unten 6 and einzug 1.6 the axis is 75, the width at the break 118.8 and
  // the break height 25.2. walm has to stay below half of that width, or the upper slope would
  // cross over itself.
  const [mitte, w, knick] = [(x0 + x1) / 2, x1 - x0 - 2 * einzug, 19.2 + unten];
  return [
    alsDach(s.eck(trapez(mitte, x1 - x0 + 0.8, w, 19.2, knick), DACH)),
    alsDach(s.eck(trapez(mitte, w, w - 2 * walm, knick, knick + oben), "#6c4034")),
    s.fein > 0 && s.strich(x0 + einzug, knick, x1 - einzug, knick, "#00000040", 0.15),
  ];
}

function daecher(s: Massstift, licht: string): Bildteil {
  // Below the finest level one plain box stands for the dormer; otherwise it gets an arched top
  // and a lit pane inset by 0.3.
  const gaube = (x: number) =>
    s.fein < 2
      ? s.kasten(x, 20.2, 1.6, 2.4, WEISS, false)
      : [
          s.kasten(x, 20.2, 1.6, 2.2, WEISS),
          alsDach(s.bogen(x - 0.2, 22.4, 2, 0.9, DACH)),
          s.kasten(x + 0.3, 20.5, 1, 1.5, licht, false),
        ];
  // Path along the base to x = 88 and up the right flank to the top at (75, 30.6). Starting at 62
  // it forms the dome together with the mirrored left flank; starting at 75.6 the same edge bounds
  // the shade, whose open path is closed by the fill.
  const hinauf = (von: number) => weg`M${[von, 21.2]} L${[88, 21.2]} C${[87, 26.6]} ${[81, 30]} ${[75, 30.6]}`;
  // Dormers between 61 and 88 are dropped because the dome stands there; 59 and 88.4 are the
  // nearest ones kept. The lantern starts at 30.4, just inside the dome's top, and carries the
  // onion helm from 33 to the knob at 35.6.
  return [
    mansarde(s, 14, 136, 6, 2.6, 1.6, 4),
    [0, 136].map((x) => mansarde(s, x, x + 14, 6.6, 3.4, 1.8, 3.2)),
    schritte(17, 133, 4.2)
      .filter((x) => x < 61 || x > 88)
      .map(gaube),
    alsDach(s.pfad(verbinde([hinauf(62), weg`C${[69, 30]} ${[63, 26.6]} ${[62, 21.2]} Z`]), DACH)),
    s.pfad(hinauf(75.6), "#00000022", false),
    s.feld(73.8, 76.2, 30.4, 33, WEISS),
    s.feld(74.5, 75.5, 30.8, 32.4, licht, false),
    zeichneZwiebelhelm(s, 75, 33, 2.8, 2.6, GRUENSPAN, { art: null }).t,
    zeichneTurmknauf(s, 75, 35.6, 0.18, FARBE.gold, 0.9),
  ];
}

function fassade(s: Massstift): Bildteil {
  // Surfaces first, then bands, then pilasters. The pilasters fill 6.1 to 18.1, exactly between
  // the lower band and the cornice, and cross the thin band at 12.6, so they must follow it.
  return [
    s.feld(0, 150, 0, 18.6, PUTZ),
    s.feld(0, 150, 0, 5.6, "#cfc3a6"),
    s.fein > 0 && s.striche(waagrechte(achsen(1.1, 1.1, 4), 0, 150), "#00000022", 0.06),
    s.feld(-0.2, 150.2, 5.6, 6.1, WEISS),
    s.feld(-0.3, 150.3, 12.6, 13, WEISS),
    zeichneGesims(s, 0, 150, 18.1, 0.9, WEISS, { vor: 0.4 }),
    je([14, 88, 150], (x) => s.feld(x - 0.6, x, 0, 18.1, "#00000020", false)),
    je([0.2, 12.8, 136.2, 148.8, 62, 66.5, 71, 79, 83.5, 87.2], (x) => s.kasten(x, 6.1, 0.9, 12, WEISS)),
    je([...achsen(18.2, 4.2, 10), ...achsen(90.4, 4.2, 11)], (x) => s.kasten(x, 6.1, 0.6, 12, WEISS, false)),
  ];
}

function fenster(s: Massstift, licht: string): Bildteil {
  // Leaves out windows whose centre is less than 3 from the axis, making room for the portal. That
  // removes the ones at 72.6 and 76.6, with centres 1.6 and 2.4 away, and keeps 32 of 34.
  const ebenerdig = FENSTERACHSEN.filter((x) => Math.abs(x + 0.8 - 75) >= 3);
  // At the coarser levels all 100 openings, 32 below and 68 above, go out as one set of bare
  // rectangles without frames.
  if (s.fein < 2) {
    const unten = ebenerdig.map((x) => rechteckUmriss(x, x + 1.6, 1.4, 4.6));
    const oben = FENSTERACHSEN.flatMap((x) => [
      rechteckUmriss(x, x + 1.6, 7.2, 11),
      rechteckUmriss(x + 0.1, x + 1.5, 13.6, 16.2),
    ]);
    return s.flaechen([...unten, ...oben], licht);
  }
  return [
    je(ebenerdig, (x) => zeichneRundbogenfenster(s, x, 1.4, 1.6, 3.4, licht, WEISS)),
    FENSTERACHSEN.map((x) => {
      // Compares left edges, which suffices because the six central windows run from 63.6 to 85.1
      // and the neighbours lie well outside. They are 0.4 taller and get a different hood.
      const imMittelbau = x > 62 && x < 88;
      return [
        zeichneRechteckfenster(s, x, 7.2, 1.6, imMittelbau ? 4.2 : 3.8, licht, WEISS, {
          verdachung: imMittelbau ? "segment" : "gerade",
          bank: false,
        }),
        zeichneRechteckfenster(s, x + 0.1, 13.6, 1.4, 2.6, licht, WEISS, { bank: false }),
      ];
    }),
  ];
}

/**
 * Painted after the roofs, so the parapet hides the roof behind it up to 21.2, the line where the
 * dome begins. The figures stand on their small plinths in front of the dome.
 */
function attika(s: Massstift): Bildteil {
  return [
    s.feld(62, 88, 19, 21.2, WEISS),
    s.fein > 0 && s.striche(senkrechte(schritte(62.6, 87.6, 0.7), 19.3, 20.6), "#00000030", 0.12),
    [62.5, 66.9, 71.4, 79.4, 83.9, 87.6].map((x) => [
      s.feld(x - 0.3, x + 0.3, 21.2, 21.6, WEISS),
      s.kreis(x, 22.2, 0.3, FIGUREN),
      s.feld(x - 0.25, x + 0.25, 21.6, 22.3, FIGUREN, false),
    ]),
  ];
}

/**
 * The roofs go first and the parapet last, with the portal set into the gap left in the ground
 * floor windows. The scene takes no zufall, so nothing in it is random.
 */
export const zeichneResidenzschlossLudwigsburg: Zeichnung = (s, licht) =>
  reihe(
    daecher(s, licht),
    fassade(s),
    fenster(s, licht),
    zeichnePortal(s, 75, 0, 3, 4.8, { art: "rund", stufen: 2, stein: WEISS }),
    attika(s),
  );
