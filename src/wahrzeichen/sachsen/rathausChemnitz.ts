// Am Chemnitzer Markt von links: Jakobikirche, Hoher Turm, Altes Rathaus und Rathausturm.

import { achsen, ecken, raster } from "../../zeichnen/elemente/aufriss.ts";
import { zeichneDachflaeche } from "../../zeichnen/elemente/dach.ts";
import { FARBE } from "../../zeichnen/elemente/farben.ts";
import { zeichneGaubenreihe, zeichneRechteckfenster } from "../../zeichnen/elemente/fenster.ts";
import { zeichneTurmhelm } from "../../zeichnen/elemente/helme.ts";
import type { Massstift } from "../../zeichnen/elemente/massstab.ts";
import { zeichneMasswerkfenster } from "../../zeichnen/elemente/masswerk.ts";
import { zeichnePortal } from "../../zeichnen/elemente/portal.ts";
import { alsDach } from "../../zeichnen/elemente/schneelast.ts";
import { zeichneKrabben, zeichneStrebepfeiler } from "../../zeichnen/elemente/strebewerk.ts";
import { uhr } from "../../zeichnen/elemente/uhr.ts";
import { type Bildteil, reihe } from "../../zeichnen/fahrzeug/formen.ts";
import { je, schritte } from "../../zeichnen/stift/teilung.ts";
import type { Linie } from "../../zeichnen/stift/typen.ts";
import { dreieck, gespiegelt } from "../../zeichnen/stift/weg.ts";
import {
  bogenloch,
  glattesFenster,
  goldknauf,
  gurte,
  quaderwerk,
  schattiere,
  welscheHaube,
} from "../bausteine/bauglieder.ts";
import { zeichneSpitzbogenband } from "../bausteine/zier.ts";
import type { Zeichnung } from "../eintrag.ts";

const KIRCHE = "#a39c8c";
const HELL = "#d7cfbc";
const DUNKEL = "#857e70";
const SCHIEFER = "#484e57";
const TUFF = "#9e6452";
const TUFF_HELL = "#b57a66";
const PUTZ = "#e6dcc4";
const ROT = "#b5594a";
const DACH = "#9a4d3a";
const mauer = quaderwerk("#0000004a");
/**
 * Joints in translucent white, because the reddish stone is dark; the other masonry uses
 * translucent black.
 */
const tuffmauer = quaderwerk("#ffffff26");

function kirchendach(s: Massstift): Bildteil {
  // Feet of the slate net, from 4.6 in steps of 2.4. The last one is 35.8, since 38.2 would pass
  // the limit.
  const fuesse = schritte(4.6, 37.9, 2.4);
  // Each line climbs 6 to the right. Feet from 27.9 on are dropped because their upper ends would
  // pass the ridge end at 34: 26.2 still ends at 32.2, but 28.6 would reach 34.6.
  const steigend = fuesse.filter((x) => x < 27.9).map((x): Linie => [x, 18.2, x + 6, 29.8]);
  // Rechts endet das Netz am Grat.
  const fallend = fuesse
    .filter((x) => x >= 9.1)
    .map((x): Linie => {
      // `t` is the share of the line that fits under the hip from (34, 30) to (44, 18). Setting
      // both lines equal gives t = (37.83 - x) / 3.67, capped at 1 for lines that reach their full
      // height. The foot 35.8 gives about 0.55 and ends near (38.5, 24.6), right on the hip. Feet
      // must stay below 37.83, or `t` would turn negative.
      const t = Math.min(1, (37.83 - x) / 3.67);
      // These lines lean left: they start at x + 6 and a full one ends above `x`. That is why the
      // filter demands at least 9.1, just inside the ridge's left end at 9.
      return [x + 6, 18.2, x + 6 - 6 * t, 18.2 + 11.6 * t];
    });
  return [
    alsDach(s.eck(ecken([2, 18], [9, 30], [34, 30], [44, 18]), SCHIEFER)),
    s.fein > 0 && s.striche([...steigend, ...fallend], "#8e96a0", 0.14),
    s.feld(30, 31.6, 29.6, 35, SCHIEFER),
    zeichneTurmhelm(s, 29.6, 32, 35, 17, SCHIEFER),
    goldknauf(s, 30.8, 51.9, 0.15, 0.4),
  ];
}

/**
 * The gable rises from 18 to 26, and the crockets repeat its base, half width 7 and height 8;
 * changing the triangle means changing them too.
 */
function kirchenfront(s: Massstift, licht: string): Bildteil {
  return [
    mauer(s, 0, 14, 0, 18, KIRCHE, 0.6),
    s.eck(dreieck(0, 14, 18, 8), KIRCHE),
    zeichneMasswerkfenster(s, 4.6, 6, 4.8, 10.6, licht, HELL, { bahnen: 3 }),
    zeichnePortal(s, 7, 0, 2.4, 4.4, { stein: HELL, tympanon: DUNKEL }),
    je([0.4, 13.6], (x) => zeichneStrebepfeiler(s, x, 1.2, 0, 19, HELL, { fiale: 3.4, stufen: 3 })),
    zeichneKrabben(s, 7, 18, 7, 8, HELL, 1),
    schattiere(s, 10, 14, 0, 18, "#00000016"),
  ];
}

function hoherTurm(s: Massstift, licht: string): Bildteil {
  const mitte = 18.5;
  // The storeys build on each other: cornice to 38.6, tracery band to 40, then the narrower storey
  // to 46. The dome ends at 51.4, above the lantern's foot at 51. The knob at 57.8 sits partway up
  // the spike, which reaches 61, and must be drawn after it.
  return [
    tuffmauer(s, 14, 23, 0, 38, TUFF, 0.6),
    schattiere(s, 20.6, 23, 0, 38, "#00000020"),
    gurte(s, 14, 23, [12, 24], 0.4, TUFF_HELL, 0.15),
    s.bogen(mitte - 0.5, 14, 1, 3, licht),
    bogenloch(s, mitte - 1.1, 28, 2.2, 5),
    gurte(s, 14, 23, [38], 0.6, TUFF_HELL, 0.25),
    zeichneSpitzbogenband(s, 13.6, 23.4, 38.6, 1.4, TUFF_HELL, "#6e4134"),
    tuffmauer(s, 15, 22, 40, 46, TUFF, 40.1),
    uhr(s, mitte, 43, 1.2, { blatt: "#2b3446" }),
    welscheHaube(s, mitte, 46, 7.8, 5.4, SCHIEFER, 1.04, 0.3),
    s.kasten(mitte - 1, 51, 2, 3, SCHIEFER),
    s.bogen(mitte - 0.4, 51.4, 0.8, 2, FARBE.loch),
    welscheHaube(s, mitte, 54, 2.4, 2.4, SCHIEFER, 1.04, 0.2),
    s.eck(dreieck(mitte - 0.15, mitte + 0.15, 56.3, 4.7), SCHIEFER),
    goldknauf(s, mitte, 57.8, 0.2, 0.3),
  ];
}

/**
 * The roof spans 23 to 50 and so serves the neighbouring wing too, while the walls here stop at
 * 36. It has to be drawn before the stepped gable and before the wing's dormers.
 */
function rathaus(s: Massstift, licht: string): Bildteil {
  return [
    zeichneDachflaeche(s, 23, 50, 14.5, 9, DACH, { ueber: 0.3 }),
    s.feld(23, 36, 0, 14.5, PUTZ),
    s.feld(23, 36, 0, 1, ROT),
    gurte(s, 23, 36, [5, 9.8], 0.35, ROT, 0.15),
    raster(achsen(24.4, 3.2, 4), [6, 10.8], (x, y) => glattesFenster(s, x - 0.6, y, 1.2, 2.2, licht, ROT)),
    zeichnePortal(s, 26, 0, 2.2, 4, {
      art: "rund",
      stein: ROT,
      tympanon: TUFF_HELL,
      figuren: 2,
      figurFarbe: "#e8dccb",
    }),
  ];
}

function giebel(s: Massstift, licht: string): Bildteil {
  // Left half of the stepped outline, from the eaves to the top step. Mirrored at 29.5, the middle
  // of 23 and 36, the last point 28.3 meets 30.7, which leaves a flat top 2.4 wide.
  const treppe = ecken(
    [23, 14.5],
    [23, 17.4],
    [24.2, 17.4],
    [24.2, 20.2],
    [25.4, 20.2],
    [25.4, 22.8],
    [26.6, 22.8],
    [26.6, 25],
    [28.3, 25],
    [28.3, 27.4],
  );
  // The pairs hold the inset from the outer wall and the height of a step, and have to follow the
  // outline above. The first, 1.2 and 17.4, matches the corner at 24.2; its balls sit at 23.9 and
  // 35.1, mirrored about 29.5. The fourth band begins at 27.6, 0.7 before the riser at 28.3.
  return [
    s.eck(gespiegelt(treppe, 29.5), PUTZ),
    ecken([1.2, 17.4], [2.4, 20.2], [3.6, 22.8], [4.6, 25]).map(([einzug, y]) => [
      je([22.7 + einzug, 36.3 - einzug], (x) => s.kreis(x, y + 0.3, 0.4, ROT)),
      gurte(s, 23 + einzug, 36 - einzug, [y - 0.05], 0.25, ROT, 0.1),
    ]),
    je([25.8, 28.8, 31.8], (x) => glattesFenster(s, x, 15.4, 1.2, 1.8, licht, ROT)),
    je([27.7, 30.2], (x) => glattesFenster(s, x, 20.6, 1.1, 1.5, licht, ROT)),
    s.kreis(29.5, 25.8, 0.5, ROT),
  ];
}

function fluegel(s: Massstift, licht: string): Bildteil {
  // Only the rows at 6.6 and 10.6 get a sill, since the test `y > 3` excludes the ground floor at
  // 2.6. The dormers sit on the roof that the main building has already drawn.
  return [
    s.feld(36, 50, 0, 14.5, PUTZ),
    s.feld(36, 50, 0, 1, ROT),
    gurte(s, 36, 50, [14.1], 0.4, ROT),
    raster(achsen(37.4, 3.2, 4), [2.6, 6.6, 10.6], (x, y) =>
      zeichneRechteckfenster(s, x - 0.6, y, 1.2, 2.2, licht, ROT, { bank: y > 3 }),
    ),
    zeichneGaubenreihe(s, 38, 49, 16.4, 3, DACH, licht, { w: 1.1, h: 1.4, wange: PUTZ }),
  ];
}

function rathausturm(s: Massstift, licht: string): Bildteil {
  const mitte = 54;
  // Each upper part starts slightly below the end of the dome beneath it, for example the lantern
  // at 35.2 against 35.5, so no gap appears. The knob at 42.3 again sits on the spike, whose tip
  // is at 45.
  return [
    mauer(s, 50, 58, 0, 30, HELL, 0.6),
    schattiere(s, 56, 58, 0, 30, "#00000018"),
    je([3, 8, 13, 18], (y) => glattesFenster(s, 53.4, y, 1.2, 2.2, licht, DUNKEL)),
    uhr(s, mitte, 25.4, 1.6, { blatt: "#e8e2d2", zeiger: "#222" }),
    gurte(s, 50, 58, [30], 0.5, DUNKEL, 0.2),
    welscheHaube(s, mitte, 30.5, 8.4, 5, SCHIEFER, 1.02, 0.3),
    s.kasten(mitte - 1, 35.2, 2, 3.2, SCHIEFER),
    s.bogen(mitte - 0.4, 35.6, 0.8, 2.2, FARBE.loch),
    welscheHaube(s, mitte, 38.4, 2.6, 2.6, SCHIEFER, 1.04, 0.2),
    s.eck(dreieck(mitte - 0.15, mitte + 0.15, 40.9, 4.1), SCHIEFER),
    goldknauf(s, mitte, 42.3, 0.2, 0.3),
  ];
}

/**
 * The church roof comes first as the backdrop and reaches 44, behind the tower and town hall. With
 * its ridge at 30 it still shows above the town hall roof, which ends at 23.5.
 */
export const zeichneRathausChemnitz: Zeichnung = (s, licht) =>
  reihe(
    kirchendach(s),
    kirchenfront(s, licht),
    hoherTurm(s, licht),
    rathaus(s, licht),
    giebel(s, licht),
    fluegel(s, licht),
    rathausturm(s, licht),
  );
