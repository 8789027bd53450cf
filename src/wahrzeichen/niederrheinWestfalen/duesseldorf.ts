// Schlossturm und St. Lambertus, vom Rhein gesehen.

import { achsen, ecken } from "../../zeichnen/elemente/aufriss.ts";
import { zeichneBlendbogenreihe } from "../../zeichnen/elemente/fries.ts";
import type { Massstift } from "../../zeichnen/elemente/massstab.ts";
import { alsDach } from "../../zeichnen/elemente/schneelast.ts";
import { zeichneTurmknauf, zeichneTurmkreuz } from "../../zeichnen/elemente/turmzier.ts";
import { uhr } from "../../zeichnen/elemente/uhr.ts";
import { type Bildteil, reihe } from "../../zeichnen/fahrzeug/formen.ts";
import { je, schritte } from "../../zeichnen/stift/teilung.ts";
import type { Punkt } from "../../zeichnen/stift/typen.ts";
import { senkrechte, verbinde, weg } from "../../zeichnen/stift/weg.ts";
import type { Zeichnung } from "../eintrag.ts";
import {
  type Bauhuette,
  bauhuette,
  KLEINE_GAUBE,
  NW_BACKSTEIN,
  NW_BACKSTEIN_DUNKEL,
  NW_SCHIEFER,
  ZIEGELFUGEN,
} from "./bauhuette.ts";

const WERKSTEIN = "#c9bfa6";

/** Beide Flanken sind geschwungen; so wirkt der Helm verdreht. */
function zeichneGedrehterHelm(s: Massstift, x0: number, x1: number, y: number, h: number, farbe: string): string {
  // Turns shares into positions: u counts widths from the axis, v heights from the foot. For 23.2
  // to 32.8, foot 36.6 and height 33.6, (-0.5, 0) becomes (23.2, 36.6) and (0, 1) becomes (28,
  // 70.2), where the cross is placed later.
  const bei = (u: number, v: number): Punkt => [(x0 + x1) / 2 + u * (x1 - x0), y + v * h];
  // Rises from the foot to the tip with control points at 35 and 70 percent of the height. The two
  // side values bend the curve.
  const hinauf = (fuss: number, unten: number, oben: number) =>
    weg`M${bei(fuss, 0)} C${bei(unten, 0.35)} ${bei(oben, 0.7)} ${bei(0, 1)}`;
  // Has no starting point of its own: it continues from the tip, so it must follow a rising curve.
  // Body and shading share it, which makes their right edges coincide.
  const hinab = weg`C${bei(0.04, 0.7)} ${bei(0.56, 0.35)} ${bei(0.5, 0)} Z`;
  return reihe(
    alsDach(s.pfad(verbinde([hinauf(-0.5, -0.28, -0.2), hinab]), farbe)),
    s.fein > 0 && [
      s.pfad(verbinde([hinauf(0.05, 0.2, -0.02), hinab]), "#00000026", false),
      je([-0.35, 0.1], (k) => s.linie(hinauf(k / 2, 0.42 * k + 0.18, 0.12 * k - 0.12), "#00000040", 0.1)),
    ],
  );
}

/**
 * The castle tower has its own pale material and a separate tone for its window frames, so it does
 * not take the brick set handed to the church parts.
 */
function schlossturm(s: Massstift, licht: string): Bildteil {
  const b = bauhuette(s, licht, { wand: "#e3ddcf", zier: "#d2cbbb", rahmen: "#cfc7b4" });
  // The joints are split at the band from 8 to 8.5, with lower and shorter blocks below it than
  // above. The neck from 30.4 is drawn over the hood, which ends at 31.3, and carries the cone up
  // to the knob at 36.2.
  return [
    b.schaft(3, 13, 24, 9, "#00000020"),
    b.fugen(3, 13, 0, 7.8, { lage: 0.65, stoss: 1.6, farbe: "#0000002e", dicke: 0.08 }),
    b.fugen(3, 13, 8.5, 23.8, { lage: 0.75, stoss: 1.8 }),
    b.baender(2.8, 13.2, [8, 16], 0.5),
    je([3, 10.5, 18], (y) => b.fenster([4.5, 9.1], y, 1.2, 2.2, { verdachung: "gerade" })),
    je([5.6, 8, 10.4], (x) => b.rose(x, 22.6, 0.45, 0.3)),
    b.baender(2.6, 13.4, [24], 0.8),
    b.haube(8, 24.8, 9.4, 6.5, 0.22),
    b.wand(6.9, 9.1, 30.4, 33),
    b.kegel(6.7, 9.3, 33, 3.2),
    zeichneTurmknauf(s, 8, 36.2, 0.35),
  ];
}

function langhaus(s: Massstift, b: Bauhuette): Bildteil {
  // The small arches under the eaves are drawn directly because b.spitzblenden has no colour
  // option. The band above them ends at 15, exactly at the eaves. For the buttresses, 0 for fiale
  // is passed only to reach the three steps.
  return [
    b.dach(33, 80, 15, 16, { walmR: 6 }),
    b.gauben(36, 71, 18.5, 5),
    b.gauben(41, 67, 23.5, 3, KLEINE_GAUBE),
    b.wand(33, 80, 0, 15),
    b.fugen(33, 80, 0.6, 15),
    b.gesims(33, 80, 2.7, 0.35),
    zeichneBlendbogenreihe(s, 33, 80, 13.4, 1.2, 24, { spitz: true, farbe: "#00000030" }),
    b.baender(33, 80, [14.55], 0.45),
    b.masswerk(achsen(36.4, 9.4, 5), 3.2, 2.6, 9.6),
    b.streben(achsen(33, 9.4, 6), 1.1, 13.8, 0, 3),
    b.schatten(76, 80, 0, 15),
  ];
}

function kirchturm(s: Massstift, b: Bauhuette): Bildteil {
  // All centred parts refer to the axis at 28. The clock, from 24.85 to 26.95, fits between the
  // band that ends at 24.45 and the sound opening that starts at 27, so neither can move far
  // alone. The dentils end at 35.8, just below the top band.
  return [
    b.schaft(23, 33, 36, 30.4),
    b.fugen(23, 33, 0.6, 36),
    b.baender(22.85, 33.15, [12, 24], 0.45),
    b.spitzblenden(23.6, 32.4, 6.5, 4.5, 3),
    je([23.6, 29.2], (x) => b.spitzblenden(x, x + 3.2, 14.5, 7)),
    je([6, 34], (y) => b.gesims(23, 33, y)),
    uhr(s, 28, 25.9, 1.05),
    je([23.5, 29.7], (x) => b.spitzblenden(x, x + 2.8, 27.5, 5.5)),
    s.fein > 0 && s.striche(senkrechte(schritte(23.25, 32.9, 0.5), 35.2, 35.8), NW_BACKSTEIN_DUNKEL, 0.24),
    b.spitzportal(28, 2.6, 5),
    b.masswerk([27], 14, 2, 7),
    b.spitzschall(26.4, 27, 3.2, 6.5),
    b.baender(22.6, 33.4, [36], 0.6),
    zeichneGedrehterHelm(s, 23.2, 32.8, 36.6, 33.6, NW_SCHIEFER),
    b.helmluken(ecken([26.4, 41], [28.6, 47.5], [27.1, 54])),
    zeichneTurmkreuz(s, 28, 70.2, 1.8),
  ];
}

export const zeichneDuesseldorfLambertus: Zeichnung = (s, licht) => {
  const b = bauhuette(s, licht, {
    wand: NW_BACKSTEIN,
    zier: WERKSTEIN,
    dunkel: NW_BACKSTEIN_DUNKEL,
    fugen: ZIEGELFUGEN,
  });
  return reihe(schlossturm(s, licht), langhaus(s, b), kirchturm(s, b), b.sockel(23, 80, 0.7, "#7a6a58"));
};
