/*
 * Draws a two-storey plastered front 16 units wide, laid out around the axis x = 8, with a raised
 * middle bay that ends in a stepped gable with a clock and two tablets. The geometry is fixed;
 * zufall decides only colours and clock time, all drawn before the first shape. The layers are
 * then built from the wall upward, and kirchenbild receives them in that order, so the stepped
 * gable lies over the wide gable behind it.
 */
import { ecken } from "../../zeichnen/elemente/aufriss.ts";
import { zeichneKirchengiebel } from "../../zeichnen/elemente/kirche/kirchendach.ts";
import { neuerKirchenstift } from "../../zeichnen/elemente/kirche/kirchenstift.ts";
import { zeichneKirchenbogenfries } from "../../zeichnen/elemente/kirche/kirchenzier.ts";
import { reihe } from "../../zeichnen/fahrzeug/formen.ts";
import { zeichneBlock } from "../../zeichnen/stift/block.ts";
import { waehleAus } from "../../zeichnen/stift/kern.ts";
import { je } from "../../zeichnen/stift/teilung.ts";
import type { Bauzeichner } from "../../zeichnen/stift/typen.ts";
import { gespiegelt, waagrechte } from "../../zeichnen/stift/weg.ts";
import { kirchenbild } from "./bild.ts";
import { zeichneSockelwand, zeichneStriche } from "./mauern.ts";
import { TUERBRAUN, zeichneBogenfenster, zeichneHufeisenfenster, zeichneOchsenauge } from "./oeffnungen.ts";
import { HELLE_UHR, SCHWARZE_UHR, zeichneKirchenuhr } from "./uhren.ts";

/**
 * Left half of the stepped outline, mirrored at x = 8, so 5.3 becomes 10.7 and 7.1 becomes 8.9.
 * The last point stays off the axis, which leaves a flat top between 7.1 and 8.9 at height 16.2.
 */
const STAFFELGIEBEL = gespiegelt(ecken([5.3, 11], [5.3, 14.1], [6.2, 14.1], [6.2, 15], [7.1, 15], [7.1, 16.2]), 8);
/**
 * Eight-digit hex colours with about 13 and 10 percent opacity. They tint whatever lies below, so
 * the middle bay suits each plaster tone without a palette of its own.
 */
const [AUFGEHELLT, ABGESCHATTET] = ["#ffffff22", "#0000001a"];

export const zeichneSynagogeEndingen: Bauzeichner = (x0, boden, breite, licht, zufall) => {
  const s = neuerKirchenstift(x0, boden, breite, 16);
  const putz = waehleAus(zufall, ["#e9e1cd", "#e6dbc2", "#ece6d6"]);
  const stein = waehleAus(zufall, ["#c9b791", "#bdb29a", "#c4ae88"]);
  const dach = waehleAus(zufall, ["#8e4a36", "#7f4533", "#96503a"]);
  const uhrfarben = waehleAus(zufall, [HELLE_UHR, SCHWARZE_UHR]);
  const holz = waehleAus(zufall, [TUERBRAUN, "#4f5a4a", "#6a4a36"]);
  const zeit = zufall();

  // Each m is a window axis shared by both storeys: 1.2 wide windows start at m - 0.6 and 1.3 wide
  // ones at m - 0.65. Anyone changing a width has to change its offset too. The stone strips mark
  // the edges of the wall and of the middle bay from 5.3 to 10.7.
  const front = reihe(
    zeichneSockelwand(s, 0, 16, 11, putz, 0.8, stein),
    s.kasten(5.3, 0.8, 5.4, 10.2, AUFGEHELLT),
    s.kasten(10.4, 0.8, 0.3, 10.2, ABGESCHATTET, false),
    je([0, 15.2, 5.3, 9.9], (x) => s.kasten(x, 0.8, 0.8, 10.2, stein, false)),
    s.kasten(0, 5.2, 16, 0.3, stein, false),
    je(
      [1.9, 3.9, 12.1, 14.1],
      (m) =>
        zeichneBogenfenster(s, m - 0.6, 1.7, 1.2, 2.7, licht, stein) +
        zeichneHufeisenfenster(s, m - 0.65, 6.3, 1.3, 3.5, licht, stein),
    ),
  );
  // The two steps add up to 0.25 + 0.22 = 0.47, where the door begins. The door reuses the
  // horseshoe window, with the wood colour in place of the light and without glazing bars.
  const portal = reihe(
    s.kasten(6, 0, 4, 0.25, stein),
    s.kasten(6.4, 0.25, 3.2, 0.22, stein),
    zeichneHufeisenfenster(s, 6.95, 0.47, 2.1, 3.9, holz, stein, { rahmen: 0.35, sprossen: false }),
    s.strich(8, 0.47, 8, 3, "#00000066", 0.8),
    s.kasten(6.6, 4.75, 2.8, 0.4, stein),
    je([6.65, 8.2], (x) => zeichneHufeisenfenster(s, x, 6.2, 1.15, 3.6, licht, stein)),
  );
  // The cornice ends at 10.55 + 0.45 = 11, which is also the foot of the gable.
  const giebel = reihe(
    zeichneKirchenbogenfries(s, 0, 16, 10.55, 0.8, stein),
    s.kasten(-0.25, 10.55, 16.5, 0.45, stein),
    zeichneKirchengiebel(s, 0, 16, 11, 3.2, putz, dach, { ueber: 0.6 }),
    je([2.6, 13.4], (x) => zeichneOchsenauge(s, x, 11.75, 0.42, 0.3, stein, licht)),
  );
  // The same outline is filled twice, first with plaster and then with the light tint, to match
  // the bay below. The cap stones project 0.1 beyond the steps: 5.2 against 5.3 on the left, 9.7 +
  // 1.1 = 10.8 against 10.7 on the right.
  const staffeln = reihe(
    s.eck(STAFFELGIEBEL, putz),
    s.eck(STAFFELGIEBEL, AUFGEHELLT, false),
    je([5.3, 9.9], (x) => zeichneBlock(s, x, 11, 0.8, 3.1, stein, false)),
    zeichneBlock(s, 10.4, 11, 0.3, 3.1, ABGESCHATTET),
    je([5.2, 9.7], (x) => s.kasten(x, 14.05, 1.1, 0.35, stein)),
    je([6.1, 8.8], (x) => s.kasten(x, 14.95, 1.1, 0.35, stein)),
    s.kasten(7, 16.15, 2, 0.35, stein),
    zeichneKirchenuhr(s, 8, 13.3, 0.85, ...uhrfarben, zeit),
  );
  // Stands at 16.5, the top of the uppermost cap stone (16.15 + 0.35). The lines keep 0.18 clear
  // on both sides of the 0.95 width, and the two tablets at 7 and 8.05 leave a gap of 0.1 around
  // the axis.
  const tafel = (x: number) =>
    s.bogen(x, 16.5, 0.95, 1.6, "#e2d9c4", true) +
    zeichneStriche(s, waagrechte([17, 17.3, 17.6], x + 0.18, x + 0.77), "#6a5a48", 0.08);
  return kirchenbild(front, portal, giebel, staffeln, je([7, 8.05], tafel));
};
