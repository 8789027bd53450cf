/*
 * Draws two stone churches seen from their long side, one with a tall tower and one that carries
 * either a tower or a small ridge turret. Each function fixes its proportions and colours first,
 * builds choir, nave and tower as separate strings, and hands them to kirchenbild so that nearer
 * parts cover the seams of those behind. The masonry joints receive the same random source as the
 * choices, so the order in which walls are built belongs to the picture.
 */
import { zeichneKirchendach, zeichneKirchengiebel } from "../../zeichnen/elemente/kirche/kirchendach.ts";
import {
  zeichneKirchenfenster,
  zeichneSchallfensterpaar,
  zeichneSpitzbogen,
} from "../../zeichnen/elemente/kirche/kirchenoeffnungen.ts";
import { neuerKirchenstift } from "../../zeichnen/elemente/kirche/kirchenstift.ts";
import {
  zeichneEckverzahnung,
  zeichneKirchenbogenfries,
  zeichneKirchenkreuz,
} from "../../zeichnen/elemente/kirche/kirchenzier.ts";
import { BEIDSEITS, reihe } from "../../zeichnen/fahrzeug/formen.ts";
import { UMRISSFARBE, waehleAus } from "../../zeichnen/stift/kern.ts";
import { je } from "../../zeichnen/stift/teilung.ts";
import type { Bauzeichner } from "../../zeichnen/stift/typen.ts";
import { dreieck } from "../../zeichnen/stift/weg.ts";
import { kirchenbild } from "./bild.ts";
import { zeichneKirchenhelm } from "./helme.ts";
import { zeichneBeideEcken, zeichneQuaderfugen, zeichneSockelwand, zeichneStriche } from "./mauern.ts";
import { zeichneBogenfenster, zeichneSchallladen, zeichneScharte } from "./oeffnungen.ts";
import { HELLE_UHR, stundenlinien, zeichneKirchenuhr } from "./uhren.ts";

export const zeichneWalliserBergkirche: Bauzeichner = (x0, boden, breite, licht, zufall) => {
  const laenge = waehleAus(zufall, [17, 20]);
  // The extra 13.5 is the 7 wide tower plus 6.5 for the choir. The nave takes exactly laenge
  // between them.
  const s = neuerKirchenstift(x0, boden, breite, laenge + 13.5, zufall() < 0.5);
  const wand = waehleAus(zufall, ["#e6e1d5", "#dfd9cc", "#e9e4d8"]);
  const bruchstein = waehleAus(zufall, ["#a39a8b", "#9a9184", "#a89f90"]);
  const platten = waehleAus(zufall, ["#77716a", "#6c6862", "#807970"]);
  // The array is evaluated from left to right, and the clock's time is drawn here too, before
  // zeichneQuaderfugen gets hold of zufall.
  const [mitPyramiden, mitSonnenuhr, zeit] = [zufall() < 0.6, zufall() < 0.6, zufall()];
  const [gewaende, helm] = ["#b8b0a0", "#8c867c"];
  const chorX = 7 + laenge;

  const chor = reihe(
    zeichneSockelwand(s, chorX - 0.3, 6.8, 8, wand, 0.6, bruchstein),
    zeichneBogenfenster(s, chorX + 2.7, 4.2, 1.1, 2.6, licht, gewaende, { sprossen: false }),
    zeichneKirchendach(s, chorX, s.B, 8, 4.8, platten, { walmR: 3, reihe: 0.7 }),
  );
  // The hour lines fan out from (m, 7.2), and the pointer starts at the same point. Moving one
  // means moving the other.
  const sonnenuhr = (m: number) =>
    reihe(
      je(["#e8d7ae", "none"], (farbe) => s.kasten(m - 1, 5.2, 2, 2.3, farbe)),
      zeichneStriche(s, stundenlinien(m, 7.2, 5.45, [0.2, 0.55, 0.9]), "#8a6a4a", 0.05),
      s.strich(m, 7.2, m + 0.5, 6.6, UMRISSFARBE, 1.2),
    );
  // The offsets 6.35 and 6.2 are the nave's start at 7 less half an opening, so the fractions name
  // centres. With a length of 20 the windows sit at 11, 17 and 23, the door at 14 between the
  // first two and the sundial at 20 between the last two.
  const schiff = reihe(
    zeichneSockelwand(s, 7, laenge, 9, wand, 0.6, bruchstein),
    je([0.2, 0.5, 0.8], (anteil) => zeichneBogenfenster(s, 6.35 + anteil * laenge, 4.8, 1.3, 3, licht, gewaende)),
    zeichneKirchenfenster(s, 6.2 + 0.35 * laenge, 0, 1.6, 3, "#5a3f2a", "#8f8b80", { rahmen: 0.35 }),
    mitSonnenuhr && sonnenuhr(7 + 0.65 * laenge),
    zeichneKirchendach(s, 7, chorX, 9, 6.5, platten, { reihe: 0.75, ueber: 0.5 }),
  );
  // Heights build on each other: the cornice ends at 27.3, the spire adds 13 and the cross stands
  // at 40.3. The corner pyramids follow the spire in order to stand in front of its foot.
  const turm = reihe(
    s.kasten(0, 0, 7, 27, bruchstein),
    zeichneQuaderfugen(s, 0, 7, 0.3, 27, zufall, "#00000036", 0.62),
    zeichneBeideEcken(s, 0, 7, 0, 27, "#bdb4a4", { lage: 0.7 }),
    je([12, 17.3, 22.4], (y) => zeichneKirchenbogenfries(s, 0.9, 6.1, y, 0.9, "#00000060", 0.1)),
    zeichneScharte(s, 3.3, 4.2),
    zeichneScharte(s, 3.3, 8.2, 0.4, 1.4),
    zeichneKirchenuhr(s, 3.5, 14.6, 1.05, ...HELLE_UHR, zeit),
    zeichneSchallfensterpaar(s, 1.9, 17.9, 3.2, 3.3),
    zeichneSchallfensterpaar(s, 1.6, 23, 3.8, 3.6, null, { glocke: "#6e5a3c" }),
    s.kasten(-0.2, 26.9, 7.4, 0.4, "#8a8274"),
    zeichneKirchenhelm(s, 0.35, 6.65, 27.3, 13, helm, { reihe: 0.9 }),
    mitPyramiden && je([-0.1, 5.7], (x) => s.eck(dreieck(x, x + 1.4, 27.3, 3.3), helm)),
    zeichneKirchenkreuz(s, 3.5, 40.3, 2.4),
  );
  return kirchenbild(chor, schiff, turm);
};

export const zeichneEnglischeKirche: Bauzeichner = (x0, boden, breite, licht, zufall) => {
  // Has to be drawn before the pen is created, because a tower widens the church by 4.6 and pushes
  // everything else to the right.
  const mitTurm = zufall() < 0.5;
  const schiffX = mitTurm ? 4.6 : 0;
  const s = neuerKirchenstift(x0, boden, breite, schiffX + 21, zufall() < 0.5);
  const bruchstein = waehleAus(zufall, ["#8f8a80", "#958c7d", "#8a8579"]);
  const stein = waehleAus(zufall, ["#b7b0a0", "#c2b9a6"]);
  const schiefer = waehleAus(zufall, ["#4f555c", "#5a5654", "#565c63"]);
  const [chorX, halleX] = [schiffX + 15, schiffX + 1];

  // unterDemSchiff lengthens only the plain wall to the left. The joints still begin at x, since
  // the nave later covers the added strip.
  const mauer = (x: number, b: number, h: number, unterDemSchiff = 0) =>
    s.kasten(x - unterDemSchiff, 0, b + unterDemSchiff, h, bruchstein) +
    zeichneQuaderfugen(s, x, x + b, 0, h, zufall, "#00000030", 0.45);
  const ecke = (x: number, h: number, rechts = false) =>
    zeichneEckverzahnung(s, x, 0, h, stein, { lage: 0.45, kurz: 0.35, lang: 0.7, rechts });
  // The stone shape is larger by 0.15 at the sides and is painted first, so a frame remains around
  // the light. With the default zugabe it rises 0.2 above the tip of the opening.
  const lanzette = (x: number, y: number, b: number, h: number, zugabe = 0.35) =>
    zeichneSpitzbogen(s, x - 0.15, y - 0.15, b + 0.3, h + zugabe, stein) +
    zeichneSpitzbogen(s, x, y, b, h, licht, true);

  const chor = reihe(
    mauer(chorX, 6, 5, 0.3),
    ecke(s.B, 5, true),
    je([1.6, 3.6], (x) => lanzette(chorX + x, 1.8, 0.65, 2.3)),
    zeichneKirchendach(s, chorX, s.B, 5, 5, schiefer, { reihe: 0.5, ueber: 0.4 }),
  );
  // Stands in for the tower when there is none. Its box starts at 11 while the nave ridge reaches
  // 5.6 + 6.2 = 11.8, so the foot vanishes behind the roof, provided the nave is painted
  // afterwards.
  const reiter =
    !mitTurm &&
    reihe(
      s.kasten(1.9, 11, 1.2, 2.9, "#6a625a"),
      zeichneScharte(s, 2.15, 12.3, 0.7, 1.1),
      zeichneKirchenhelm(s, 1.7, 3.3, 13.9, 4, schiefer),
      zeichneKirchenkreuz(s, 2.5, 17.9, 1.1),
    );
  // Windows come in pairs 1 apart around each fraction of the 15 long nave. The first fraction is
  // 0.45 because the porch occupies 1 to 4.3. The left corner stones are needed only where no
  // tower closes that end.
  const schiff = reihe(
    mauer(schiffX, 15, 5.6),
    ecke(chorX, 5.6, true),
    !mitTurm && ecke(0, 5.6),
    je([0.45, 0.68, 0.9], (anteil) =>
      je(BEIDSEITS, (seite) => lanzette(schiffX + 15 * anteil + 0.5 * seite - 0.32, 2, 0.64, 2.7)),
    ),
    zeichneKirchendach(s, schiffX, chorX, 5.6, 6.2, schiefer, { reihe: 0.5 }),
  );
  const vorhalle = reihe(
    mauer(halleX, 3.3, 2.9),
    zeichneKirchengiebel(s, halleX, halleX + 3.3, 2.9, 2.3, bruchstein, schiefer, { ueber: 0.3, band: 0.32 }),
    zeichneSpitzbogen(s, halleX + 0.7, 0, 1.9, 2.8, stein),
    zeichneSpitzbogen(s, halleX + 0.95, 0, 1.4, 2.5, "#4e3a2a", true),
    zeichneKirchenkreuz(s, halleX + 1.65, 5.5, 0.8),
  );
  // The spire starts at 13.15 and is 9.5 high, which puts the cross at 22.65. The translucent
  // triangles come after the spire because they darken its lower corners.
  const turm =
    mitTurm &&
    reihe(
      mauer(0, 4.6, 13),
      ecke(0, 13),
      ecke(4.6, 13, true),
      lanzette(2, 3.15, 0.6, 2.3, 0.3),
      je([1, 2.7], (x) => zeichneSchallladen(s, x, 9.6, 0.9, 2.4, { rahmen: stein, spitzig: true })),
      s.kasten(-0.15, 12.8, 4.9, 0.35, stein),
      zeichneKirchenhelm(s, -0.05, 4.65, 13.15, 9.5, schiefer),
      je(BEIDSEITS, (seite) =>
        s.eck(
          [
            [2.3 + 2.35 * seite, 13.15],
            [2.3 + 1.4 * seite, 13.15],
            [2.3 + 2.1 * seite, 15.3],
          ],
          "#00000030",
          false,
        ),
      ),
      zeichneKirchenkreuz(s, 2.3, 22.65, 1.4),
    );
  // Exactly one of reiter and turm is a string, the other is false and adds nothing. The porch has
  // to follow the nave wall it stands in front of.
  return kirchenbild(chor, reiter, schiff, vorhalle, turm);
};
