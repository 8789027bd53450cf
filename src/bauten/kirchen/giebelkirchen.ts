// Kirchen, die ihre Giebelfront zeigen.

import { achsen } from "../../zeichnen/elemente/aufriss.ts";
import { zeichneKirchengiebel, zeichneZiegelreihen } from "../../zeichnen/elemente/kirche/kirchendach.ts";
import { KIRCHE_LOCHFARBE } from "../../zeichnen/elemente/kirche/kirchenfarben.ts";
import { zeichneKirchenfenster, zeichneSchallfensterpaar } from "../../zeichnen/elemente/kirche/kirchenoeffnungen.ts";
import { neuerKirchenstift } from "../../zeichnen/elemente/kirche/kirchenstift.ts";
import {
  zeichneKirchenbogenfries,
  zeichneKirchenhahn,
  zeichneKirchenkreuz,
} from "../../zeichnen/elemente/kirche/kirchenzier.ts";
import { reihe } from "../../zeichnen/fahrzeug/formen.ts";
import { waehleAus } from "../../zeichnen/stift/kern.ts";
import { feldgrenzen, je } from "../../zeichnen/stift/teilung.ts";
import type { Bauzeichner, Linie, Punkt } from "../../zeichnen/stift/typen.ts";
import { dreieck, trapez } from "../../zeichnen/stift/weg.ts";
import { kirchenbild } from "./bild.ts";
import { zeichneKirchenhelm, zeichneKirchenzwiebel } from "./helme.ts";
import { zeichneBeideEcken, zeichneQuaderfugen, zeichneSockelwand, zeichneStriche } from "./mauern.ts";
import { TUERBRAUN, zeichneBogenfenster, zeichneOchsenauge, zeichneSchallladen, zeichneScharte } from "./oeffnungen.ts";
import { HELLE_UHR, SCHWARZE_UHR, stundenlinien, waehleUhr } from "./uhren.ts";

/**
 * Composes a gabled front 12 wide, a tower 5 wide to its right and a timber porch before the door.
 * The porch gable is built around x = 6, the middle of the front.
 */
export const zeichneEmmentalerKirche: Bauzeichner = (x0, boden, breite, licht, zufall) => {
  const s = neuerKirchenstift(x0, boden, breite, 17, zufall() < 0.5);
  const wand = waehleAus(zufall, ["#ebe6da", "#e6e0d2", "#eee9de"]);
  const schindel = waehleAus(zufall, ["#6f5c4a", "#7a6552", "#665548"]);
  // The tile branch makes a further choice from zufall, so the draws after it depend on which roof
  // was taken.
  const dach = zufall() < 0.5 ? schindel : waehleAus(zufall, ["#8e4a34", "#7d4332"]);
  const holz = waehleAus(zufall, ["#8a5a36", "#7a4f30"]);
  const mitRuende = zufall() < 0.7;
  // Lies between 12.5 and just under 15.5. The spire and the weathercock both use it, which keeps
  // the cock on the tip.
  const helmH = 12.5 + 3 * zufall();
  const uhr = waehleUhr(zufall, SCHWARZE_UHR, HELLE_UHR);
  const stein = "#a19a8d";

  // The stone shaft ends at 16 and carries a belfry that overhangs by 0.3 on both sides.
  // zeichneZiegelreihen gets the same left and right edge at both heights, so its rows fill an
  // upright wall instead of a slope. The trapezium is painted later and hides the seam between
  // stone and timber.
  const turm = reihe(
    zeichneSockelwand(s, 12, 5, 16, wand, 0.8, stein),
    zeichneScharte(s, 14.25, 9.6, 0.5),
    uhr(s, 14.5, 13.7, 1.05),
    s.kasten(11.7, 16, 5.6, 5.5, "#8e7860"),
    zeichneZiegelreihen(s, 16, 11.7, 17.3, 21.5, 11.7, 17.3, 0.42, "#00000040"),
    je([12.7, 15], (x) => zeichneScharte(s, x, 18.1, 1.3, 2)),
    s.eck(trapez(14.5, 6.1, 5.6, 15.65, 16.3), schindel),
    zeichneKirchenhelm(s, 11.7, 17.3, 21.5, helmH, schindel, { reihe: 0.55, fuss: 0.35 }),
    zeichneKirchenhahn(s, 14.5, 21.5 + helmH, 1.9),
  );
  const front = reihe(
    zeichneSockelwand(s, 0, 12, 7.5, wand, 0.7, stein),
    zeichneKirchengiebel(s, 0, 12, 7.5, 8, wand, dach, { ueber: 0.7, band: 0.5 }),
    je([0.75, 10.15], (x) => zeichneBogenfenster(s, x, 2.4, 1.1, 3, licht, stein)),
    zeichneOchsenauge(s, 6, 10.9, 0.85, 0.62, stein, licht),
    zeichneBogenfenster(s, 5.65, 7.9, 0.7, 1.4, licht, null, { sprossen: false }),
  );
  // Height of the porch gable's edge at x. The gable is 3.6 high over a half width of 3.6, so it
  // falls by 1 per unit: 6.6 at the middle, 3 at the ends 2.4 and 9.6.
  const ortgang = (x: number) => 6.6 - Math.abs(x - 6);
  // Samples half an ellipse above 2.7 and caps it 0.08 below the gable edge, so the curved
  // boarding cannot poke through the roof. For the outer curve at u = 0.5, x is 7.8 and the
  // ellipse would reach 5.66, but the edge is at 4.8, so 4.72 is used. u has to stay within -1 and
  // 1, or the root has no real value.
  const ruende = (halb: number, stich: number) =>
    feldgrenzen(-1, 1, 16).map(
      (u): Punkt => [6 + u * halb, Math.min(2.7 + stich * Math.sqrt(1 - u * u), ortgang(6 + u * halb) - 0.08)],
    );
  // Vertical joints for the variant without the curve. Each ends at the gable edge, for example at
  // 4 for x = 3.4.
  const bretter = achsen(3.4, 1, 6).map((x): Linie => [x, 3, x, ortgang(x)]);
  // The curved variant paints a light shape and then a smaller dark one, leaving a band between
  // them that reads as the arch. The inner curve stays under the cap along its whole length. The
  // closing gable call passes mauer: false because the wooden triangle is already there, and a new
  // wall would cover the arch.
  const vorzeichen = reihe(
    s.kasten(2.4, 0, 7.2, 3, "#57473a"),
    zeichneKirchenfenster(s, 5.15, 0, 1.7, 2.7, "#6a4a30", "#8a7a68", { rahmen: 0.2 }),
    s.eck(dreieck(2.4, 9.6, 3, 3.6), holz),
    mitRuende
      ? s.eck(ruende(3.6, 3.42), "#c49262") + s.eck(ruende(3, 2.088), "#4a3b2e", false)
      : zeichneStriche(s, bretter, "#00000040", 0.06) + s.kasten(2.4, 2.65, 7.2, 0.35, holz),
    je([2.4, 9.3], (x) => s.kasten(x, 0, 0.3, 3, holz)),
    zeichneKirchengiebel(s, 2.4, 9.6, 3, 3.6, holz, dach, { ueber: 0.35, band: 0.38, mauer: false }),
  );
  // The tower goes behind the front because its belfry begins at 11.7 and so reaches over the
  // front's right edge at 12.
  return kirchenbild(turm, front, vorzeichen);
};

/**
 * Sets a bell tower 5.4 wide against the right side of a façade 13.5 wide. The tower ends at 29.35
 * in either form, and both tops build on that height.
 */
export const zeichneTessinerPfarrkirche: Bauzeichner = (x0, boden, breite, licht, zufall) => {
  const s = neuerKirchenstift(x0, boden, breite, 18.9, zufall() < 0.5);
  const putz = waehleAus(zufall, ["#e2cba2", "#e7d2b4", "#dcc39c", "#ead9bf"]);
  const zier = waehleAus(zufall, ["#f0e7d2", "#d8cfbd"]);
  const [mitTambour, verputzt] = [zufall() < 0.35, zufall() < 0.45];
  // A plastered tower repeats the façade colour and makes no choice of its own from zufall.
  const turmfarbe = verputzt ? putz : waehleAus(zufall, ["#aaa398", "#a39c90"]);
  const fresko = waehleAus(zufall, ["#7d8ea0", "#8f7a9a", "#a07a5a"]);
  const [granit, platten] = ["#a19c92", "#8d877d"];

  // The light and dark strips are translucent, so they tint whatever wall colour and joints lie
  // beneath and must follow them. The friezes run from 14.05 to 18.35, exactly between these
  // strips. Joints stop at 22.5, just below the bell openings.
  const campanile = reihe(
    zeichneSockelwand(s, 13.5, 5.4, 29, turmfarbe, 1, granit),
    !verputzt && zeichneQuaderfugen(s, 13.5, 18.9, 1, 22.5, zufall, "#00000030", 0.55),
    s.kasten(13.5, 1, 0.55, 28, "#ffffff22", false),
    s.kasten(18.35, 1, 0.55, 28, "#00000014", false),
    je([9, 15.5, 22], (y) => zeichneKirchenbogenfries(s, 14.05, 18.35, y, 1.08, "#00000070", 0.14)),
    zeichneScharte(s, 16, 4.5),
    zeichneScharte(s, 16, 11.2, 0.4, 1.5),
    s.bogen(15.85, 17.2, 0.7, 2.2, KIRCHE_LOCHFARBE),
    zeichneSchallfensterpaar(s, 14.6, 22.8, 3.2, 4.8, null, { glocke: "#7c6644" }),
    s.kasten(13.25, 28.9, 5.9, 0.45, granit),
  );
  // A function and not a finished string, because it picks a colour from zufall. Only the top that
  // is used is built, and a pyramid leaves the random source untouched.
  const tambour = () =>
    reihe(
      s.kasten(14.2, 29.35, 4, 3, turmfarbe),
      s.bogen(15.75, 29.85, 0.9, 1.9, KIRCHE_LOCHFARBE),
      s.kasten(14, 32.35, 4.4, 0.3, granit),
      zeichneKirchenzwiebel(s, 16.2, 32.65, 4.2, 3.4, waehleAus(zufall, ["#6d8a7c", "#8a847a"]), {
        fuss: 1,
        bauch: 0.95,
        hals: 0.14,
      }),
      zeichneKirchenkreuz(s, 16.2, 36.05, 2.2),
    );
  // The spire of 8.5 on 29.35 gives the cross its 37.85. The small corner pyramids are painted
  // after the spire and stand before its edges.
  const pyramide = () =>
    reihe(
      zeichneKirchenhelm(s, 13.7, 18.7, 29.35, 8.5, platten, { reihe: 0.7 }),
      je([13.35, 18.05], (x) => s.eck(dreieck(x, x + 1, 29.35, 2.3), platten)),
      zeichneKirchenkreuz(s, 16.2, 37.85, 2.2),
    );
  // The pilasters mirror each other around 6.75, the axis shared by the round window and the
  // portal. They end at 10, where the entablature begins, and the gable rests on that at 11.
  const fassade = reihe(
    zeichneSockelwand(s, 0, 13.5, 11, putz, 0.8, granit),
    je([0, 3.4, 9.2, 12.6], (x) => s.kasten(x, 0.8, 0.9, 9.2, zier, false)),
    s.kasten(-0.2, 10, 13.9, 1, zier),
    s.strich(-0.2, 10.3, 13.7, 10.3, "#00000033"),
    zeichneKirchengiebel(s, -0.2, 13.7, 11, 3.6, putz, zier, { ueber: 0.2, band: 0.55 }),
    zeichneOchsenauge(s, 6.75, 12.35, 0.72, 0.52, zier, licht),
  );
  // Two steps of 0.22 and 0.23 raise the threshold to 0.45, which is why frame and door start
  // there. The fresco is set inside the larger arch, leaving a rim of the trim colour.
  const portal = reihe(
    s.kasten(5.15, 0.45, 3.2, 4.3, granit),
    s.kasten(5.55, 0.45, 2.4, 3.9, TUERBRAUN),
    s.strich(6.75, 0.45, 6.75, 4.3, "#00000066", 0.8),
    s.bogen(5.25, 4.75, 3, 1.5, zier),
    s.bogen(5.5, 4.8, 2.5, 1.25, fresko),
    zeichneBogenfenster(s, 5.85, 6.9, 1.8, 2.6, licht, zier),
    je([1.65, 10.75], (x) => s.bogen(x, 4.4, 1.1, 2.6, "#00000022")),
    s.kasten(4.15, 0, 5.2, 0.22, granit),
    s.kasten(4.75, 0.22, 4, 0.23, granit),
  );
  return kirchenbild(campanile, mitTambour ? tambour() : pyramide(), fassade, portal);
};

/**
 * Puts a tower 5 wide in front of the middle of a gabled wall 14 wide, so both share the axis x =
 * 7.
 */
export const zeichneWaadtlaenderTemple: Bauzeichner = (x0, boden, breite, licht, zufall) => {
  const s = neuerKirchenstift(x0, boden, breite, 14, zufall() < 0.5);
  // Decides wall and stone together, so the yellow walls never meet the grey-green stone. The
  // yellow case uses a fixed stone colour and skips that choice.
  const gelb = zufall() < 0.4;
  const wand = waehleAus(zufall, gelb ? ["#d9bc7c", "#d4b574"] : ["#e6e0d0", "#e2dccb", "#c9c5ae"]);
  const stein = gelb ? "#c4a35e" : waehleAus(zufall, ["#b7b39b", "#aeb09a"]);
  const dach = waehleAus(zufall, ["#8a5a44", "#7e5040", "#946049"]);
  // dach is one of the options, so the spire can match the roof. It therefore has to be chosen
  // after the roof.
  const helm = waehleAus(zufall, ["#4f5357", "#5c5650", dach]);
  const mitSonnenuhr = zufall() < 0.5;
  const uhr = waehleUhr(zufall, SCHWARZE_UHR, HELLE_UHR);

  // The openings keep to the sides because the tower covers 4.5 to 9.5. The left window ends at
  // 3.05 and the right one starts at 10.95.
  const front = reihe(
    zeichneSockelwand(s, 0, 14, 7, wand, 0.7, stein),
    zeichneBeideEcken(s, 0, 14, 0.7, 7, stein),
    zeichneKirchengiebel(s, 0, 14, 7, 6, wand, dach, { ueber: 0.6, band: 0.5 }),
    je([1.55, 10.95], (x) => zeichneBogenfenster(s, x, 2.3, 1.5, 3.9, licht, stein)),
    je([2.9, 11.1], (x) => zeichneOchsenauge(s, x, 8.15, 0.55, 0.38, stein, licht)),
  );
  // The clock sits at 14.9 between the mouldings at 13.2 and 16.3, and with its radius of 1.1 it
  // touches neither. The sundial's plus binds tighter than &&, so plate and hour lines appear or
  // drop out together. The cornice ends at 20.25, and 10.5 of spire puts the weathercock at 30.75.
  const turm = reihe(
    zeichneSockelwand(s, 4.5, 5, 20, wand, 0.9, stein),
    zeichneBeideEcken(s, 4.5, 9.5, 0.9, 20, stein, { lage: 0.55 }),
    s.kasten(5.4, 0, 3.2, 0.25, stein),
    zeichneKirchenfenster(s, 5.9, 0.25, 2.2, 3.6, "#5e4630", stein, { rahmen: 0.32 }),
    zeichneBogenfenster(s, 6.6, 6.2, 0.8, 1.7, licht, stein, { sprossen: false }),
    mitSonnenuhr &&
      s.kasten(5.6, 9.3, 2.8, 2.6, "#e6d6ae") +
        zeichneStriche(s, stundenlinien(7, 11.6, 9.5, [0.25, 0.7, 1.2]), "#7a5a40", 0.05),
    je([13.2, 16.3], (y) => s.kasten(4.38, y, 5.24, 0.3, stein)),
    uhr(s, 7, 14.9, 1.1),
    je([5.4, 7.4], (x) => zeichneSchallladen(s, x, 16.9, 1.2, 2.6, { rahmen: stein })),
    s.kasten(4.25, 19.85, 5.5, 0.4, stein),
    zeichneKirchenhelm(s, 4.4, 9.6, 20.25, 10.5, helm, { fuss: 0.5, reihe: 0.6 }),
    zeichneKirchenhahn(s, 7, 30.75, 1.8),
  );
  return kirchenbild(front, turm);
};
