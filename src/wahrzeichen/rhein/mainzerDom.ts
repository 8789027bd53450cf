// Der Mainzer Dom: links der Westbau mit dem Stufenturm, rechts Ostturm und Treppenturm.

import { achsen, ecken } from "../../zeichnen/elemente/aufriss.ts";
import { zeichneGiebeldreieck } from "../../zeichnen/elemente/dach.ts";
import { zeichneRundbogenfenster } from "../../zeichnen/elemente/fenster.ts";
import { zeichneLisenen } from "../../zeichnen/elemente/fries.ts";
import { zeichneTurmhelm } from "../../zeichnen/elemente/helme.ts";
import type { Massstift } from "../../zeichnen/elemente/massstab.ts";
import { zeichneMasswerkfenster, zeichneRosenfenster } from "../../zeichnen/elemente/masswerk.ts";
import { zeichneMauerblock } from "../../zeichnen/elemente/mauerwerk.ts";
import { zeichnePortal } from "../../zeichnen/elemente/portal.ts";
import { zeichneStrebepfeiler } from "../../zeichnen/elemente/strebewerk.ts";
import { zeichneTurmkreuz } from "../../zeichnen/elemente/turmzier.ts";
import { type Bildteil, reihe } from "../../zeichnen/fahrzeug/formen.ts";
import { feldgrenzen, feldmitten, je, nachbarn } from "../../zeichnen/stift/teilung.ts";
import type { Punkt } from "../../zeichnen/stift/typen.ts";
import { dreieck, verbinde, weg } from "../../zeichnen/stift/weg.ts";
import { zeichneGrobeFugen } from "../bausteine/fugen.ts";
import { okulus, RHEINSCHIEFER, schallboegen, schieferdach, zeichneTreppenturm } from "../bausteine/romanik.ts";
import type { Zeichnung } from "../eintrag.ts";

const STEIN = "#a6624d";
const HELL = "#c98b73";
const DUNKEL = "#894e3d";

/**
 * A wall on the ground has y0 = 0; its joints then begin at 1.2, just above the plinth, which is 1
 * high.
 */
const wand = (s: Massstift, x0: number, x1: number, y0: number, y1: number) =>
  s.feld(x0, x1, y0, y1, STEIN) + zeichneGrobeFugen(s, x0, x1, y0 || 1.2, y1, { farbe: "#ffffff48" });

function osttuerme(s: Massstift): Bildteil {
  const fenster = ecken([33, 3], [42, 2.4]);
  // The tower starts at 28, because the east front with its gable later covers it up to that
  // height and beyond. Shadows follow the arches so that the openings on the right darken too. The
  // helm ends at 54 + 18 = 72, and the cross begins 0.05 lower to leave no gap.
  return [
    zeichneTreppenturm(s, 112, 5.4, 0, 46, STEIN, {
      helmH: 9,
      dach: RHEINSCHIEFER,
      hell: HELL,
      ringe: [16, 30, 40],
      fenster,
    }),
    s.feld(89.5, 102.5, 28, 46, STEIN),
    zeichneLisenen(s, 89.5, 102.5, 28, 46, 3, HELL),
    schallboegen(s, [90.5, 94.8, 99.1], 40.5, 2.4, 4.6),
    s.feld(98.5, 102.5, 28, 46, "#00000024", false),
    s.feld(90.7, 101.3, 46, 54, STEIN),
    schallboegen(s, [92.4, 94.9, 97.4], 47.8, 2, 4.6),
    s.feld(97.8, 101.3, 46, 54, "#00000024", false),
    zeichneTurmhelm(s, 90.3, 101.7, 54, 18, RHEINSCHIEFER),
    zeichneTurmkreuz(s, 96, 71.95, 2.6),
  ];
}

function langhaus(s: Massstift, licht: string): Bildteil {
  // Centres and borders come from the same seven bays, so windows, gables and buttresses stay
  // aligned. The same 7 is passed to the pilaster strips above.
  const joche = feldmitten(30, 88, 7);
  const grenzen = feldgrenzen(30, 88, 7);
  // Eight borders give seven neighbouring pairs, one gable for each bay, with 0.2 of space on both
  // sides.
  const kapellen = [
    wand(s, 30, 88, 0, 14),
    je(nachbarn(grenzen), ([x0, x1]) =>
      zeichneGiebeldreieck(s, x0 + 0.2, x1 - 0.2, 14, 4.6, STEIN, RHEINSCHIEFER, { ueber: 0.2, band: 0.4 }),
    ),
    je(joche, (x) => zeichneMasswerkfenster(s, x - 1.9, 3.2, 3.8, 9, licht, HELL, { bahnen: 3 })),
    je(grenzen, (x) => zeichneStrebepfeiler(s, x, 1.2, 0, 14.5, STEIN, { fiale: 3 })),
  ];
  // The chapels are built first but placed last, because their gables rise to 18.6 in front of the
  // upper wall that starts at 14. The paired windows are given by their left edges: x - 2.2 and x
  // + 0.6 at a width of 1.6 leave equal space on both sides of the bay's axis.
  return [
    schieferdach(s, 26.9, 89.1, 31, 13, { ueber: 0.4 }),
    wand(s, 30, 88, 14, 31),
    zeichneLisenen(s, 30, 88, 14, 31, 7, HELL),
    je(
      joche.flatMap((x) => [x - 2.2, x + 0.6]),
      (x) => zeichneRundbogenfenster(s, x, 21, 1.6, 5.8, licht, HELL, { sprossen: false }),
    ),
    kapellen,
  ];
}

function ostbau(s: Massstift, licht: string): Bildteil {
  // The plinth runs from 30 to 104 and so serves the nave as well, which must be drawn before. The
  // low annexe from 104 to 110 follows and stands in front of the stair tower's foot.
  return [
    wand(s, 88, 104, 0, 31),
    zeichneLisenen(s, 88, 104, 1, 31, 3, HELL),
    zeichneGiebeldreieck(s, 88, 104, 31, 10, STEIN, RHEINSCHIEFER, { ueber: 0.3 }),
    zeichneRundbogenfenster(s, 94.8, 17, 2.4, 7.5, licht, HELL),
    okulus(s, 96, 35.5, 1.2, 0.85, HELL),
    zeichnePortal(s, 96, 0, 3.2, 6.4, { art: "rund", stufen: 4, stein: HELL, tympanon: DUNKEL }),
    s.feld(101.5, 104, 0, 31, "#00000020", false),
    zeichneMauerblock(s, 30, 104, 1, DUNKEL),
    s.feld(104, 110, 0, 22, STEIN),
    schieferdach(s, 104, 110, 22, 6, { walmR: 5 }),
  ];
}

function zeichneStufenturm(s: Massstift, x: number): Bildteil {
  // halb is half the width of the storey. It is divided into as many bays as there are arches; an
  // opening takes half a bay and starts a quarter in, so it sits centred. For 5.5 and 3 arches a
  // bay is 3.67 and an opening 1.83 wide. Math.max holds the height at no less than the width: the
  // top storey, 3.5 high, would otherwise leave just 0.3.
  const stufe = (halb: number, y0: number, y1: number, boegen: number) => {
    const joch = (2 * halb) / boegen;
    return [
      s.feld(x - halb, x + halb, y0, y1, STEIN),
      s.feld(x + 0.48 * halb, x + halb, y0, y1, "#00000026", false),
      schallboegen(s, achsen(x - halb + joch / 4, joch, boegen), y0 + 1.4, joch / 2, Math.max(y1 - y0 - 3.2, joch / 2)),
      s.feld(x - halb - 0.5, x + halb + 0.5, y1 - 0.6, y1 + 0.2, HELL),
    ];
  };
  // Takes half widths with their heights for foot, control point and top, and mirrors them about
  // x, so the curved roof stays symmetrical.
  const schweif = ([a, ya]: Punkt, [b, yb]: Punkt, [c, yc]: Punkt) =>
    s.pfad(weg`M${[x - a, ya]} Q${[x - b, yb]} ${[x - c, yc]} L${[x + c, yc]} Q${[x + b, yb]} ${[x + a, ya]} Z`, HELL);
  // Each storey and curved roof begins at the height where the one before ends: 46.5, 57, 61.5,
  // 69.5, 73, 76.5. Changing one height therefore shifts everything above it. The tops of the
  // curves, 4 and 2.4, also have to suit the half widths of the next storeys, 4 and 2.2.
  return [
    s.feld(x - 7, x + 7, 30, 46, STEIN),
    s.feld(x + 3.5, x + 7, 30, 46, "#00000022", false),
    zeichneLisenen(s, x - 7, x + 7, 30, 46, 2, HELL),
    schallboegen(s, [x - 4, x + 1], 37, 3, 6),
    s.kasten(x - 7.5, 45.6, 15, 0.9, HELL),
    stufe(5.5, 46.5, 57, 3),
    schweif([6, 57], [5.6, 60.5], [4, 61.5]),
    stufe(4, 61.5, 69.5, 2),
    schweif([4.5, 69.5], [4, 72.2], [2.4, 73]),
    stufe(2.2, 73, 76.5, 1),
    s.eck(dreieck(x - 2.6, x + 2.6, 76.5, 4.7), HELL),
    s.eck(ecken([x, 76.5], [x, 81.2], [x + 2.6, 76.5]), "#00000026", false),
    zeichneTurmkreuz(s, x, 81.15, 2.35),
  ];
}

function westbau(s: Massstift, licht: string): Bildteil {
  // A gable with curved shoulders, mirrored about 19.5: 30 and 9, 25.5 and 13.5, 21.5 and 17.5.
  // The second piece begins with L and is valid only as a continuation of the first, so the order
  // must stay.
  const giebel = verbinde([
    weg`M${[9, 30]} L${[30, 30]} Q${[28.5, 33.5]} ${[25.5, 35]} L${[21.5, 39.5]}`,
    weg`L${[17.5, 39.5]} L${[13.5, 35]} Q${[10.5, 33.5]} ${[9, 30]} Z`,
  ]);
  // The gable is filled after the wall and sits on its top edge at 30; the pale band then covers
  // the flat tip at 39.5.
  return [
    s.feld(0, 9, 0, 22, STEIN),
    schieferdach(s, 0, 9, 22, 7, { walmL: 5 }),
    zeichneLisenen(s, 0, 9, 1, 22, 3, HELL),
    zeichneRundbogenfenster(s, 3.6, 10, 1.8, 6, licht, HELL, { sprossen: false }),
    wand(s, 9, 30, 0, 30),
    zeichneLisenen(s, 9, 30, 1, 30, 3, HELL),
    s.pfad(giebel, STEIN),
    s.kasten(17.1, 39.3, 4.8, 0.5, HELL),
    okulus(s, 19.5, 36, 1.1, 0.75, HELL),
    je([13.5, 19.5, 25.5], (x) => zeichneMasswerkfenster(s, x - 1.1, 11, 2.2, 10, licht, HELL)),
    zeichneRosenfenster(s, 19.5, 25.5, 2, licht, HELL, { speichen: 8 }),
    s.feld(27.5, 30, 0, 30, "#00000020", false),
    zeichneMauerblock(s, 0, 30, 1, DUNKEL),
  ];
}

/**
 * The west front comes last and hides the foot of the stepped tower, which begins at 30. The 19.5
 * passed here is also the axis built into westbau, so the two must move together.
 */
export const zeichneMainzerDom: Zeichnung = (s, licht) =>
  reihe(osttuerme(s), langhaus(s, licht), ostbau(s, licht), zeichneStufenturm(s, 19.5), westbau(s, licht));
