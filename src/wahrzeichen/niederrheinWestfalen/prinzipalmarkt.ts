// Die Bogenhäuser des Prinzipalmarkts in Münster und St. Lamberti.

import { achsen, ecken } from "../../zeichnen/elemente/aufriss.ts";
import { FARBE } from "../../zeichnen/elemente/farben.ts";
import { zeichneMasswerkHelm } from "../../zeichnen/elemente/helme.ts";
import type { Massstift } from "../../zeichnen/elemente/massstab.ts";
import { zeichneTurmknauf, zeichneTurmkreuz } from "../../zeichnen/elemente/turmzier.ts";
import { type Bildteil, reihe } from "../../zeichnen/fahrzeug/formen.ts";
import { feldgrenzen, je } from "../../zeichnen/stift/teilung.ts";
import type { Punkt } from "../../zeichnen/stift/typen.ts";
import { dreieck, gespiegelt, linienzug, senkrechte, verbinde, weg } from "../../zeichnen/stift/weg.ts";
import type { Zeichnung } from "../eintrag.ts";
import { bauhuette, GROSSQUADER } from "./bauhuette.ts";

const HAUSSTEIN = "#d3c29c";
const KIRCHSTEIN = "#c9bd9f";
const LAUBE = "#3a322b";
/**
 * The common eaves height. The three gable shapes start here, exactly where the house fronts end.
 */
const TRAUFE = 13;

type Giebel = (s: Massstift, x0: number, x1: number) => string;

/**
 * The left half has four steps, each an eighth of the house wide and 1.8 high, given as a lower
 * and an upper point at the same x. Mirroring adds the right half. For the house from 0 to 9 the
 * steps begin at 0, 1.125, 2.25 and 3.375, and the top lies at 20.2.
 */
const stufengiebel: Giebel = (s, x0, x1) => {
  const stufen = achsen(x0, (x1 - x0) / 8, 4).flatMap((x, k) =>
    ecken([x, TRAUFE + 1.8 * k], [x, TRAUFE + 1.8 * (k + 1)]),
  );
  return s.eck(gespiegelt(stufen, (x0 + x1) / 2), HAUSSTEIN);
};

const schweifgiebel: Giebel = (s, x0, x1) => {
  const x = (x0 + x1) / 2;
  const hinauf = weg`M${[x0, TRAUFE]} C${[x0, 16]} ${[x - 2.5, 16]} ${[x - 1.8, 18.5]} L${[x - 1.2, 20]}`;
  // Begins with L instead of M and ends with Z, so that joined to hinauf it gives one closed
  // outline. On its own it would not be a valid path.
  const hinab = weg`L${[x + 1.2, 20]} L${[x + 1.8, 18.5]} C${[x + 2.5, 16]} ${[x1, 16]} ${[x1, TRAUFE]} Z`;
  return s.pfad(verbinde([hinauf, hinab]), HAUSSTEIN) + zeichneTurmknauf(s, x, 20, 0.3);
};

const spitzgiebel: Giebel = (s, x0, x1) => s.eck(dreieck(x0, x1, TRAUFE, 7), HAUSSTEIN);

/**
 * Each house begins where the one before it ends, and the last one ends at 44, the left edge of
 * the church tower. Changing a width means moving the following entries too.
 */
const HAEUSER: readonly [x0: number, x1: number, giebel: Giebel][] = [
  [0, 9, stufengiebel],
  [9, 17.75, schweifgiebel],
  [17.75, 26.5, stufengiebel],
  [26.5, 35.25, spitzgiebel],
  [35.25, 44, schweifgiebel],
];

function bogenhaeuser(s: Massstift, licht: string): Bildteil {
  const b = bauhuette(s, licht, { wand: HAUSSTEIN, zier: "#b9a77f" });
  // The windows are placed by their left edges, which is why the row ends at x1 - 3: with a width
  // of 1.4 that leaves the same margin of 1.6 as on the left. In the house from 0 to 9 they start
  // at 1.6, 3.8 and 6.
  return HAEUSER.map(([x0, x1, giebel]) => [
    b.schaft(x0, x1, TRAUFE, x1 - 1, "#00000018"),
    s.bogen(x0 + 0.8, 0, x1 - x0 - 1.6, 4, LAUBE, true),
    s.feld(x0 + 0.8, x1 - 0.8, 0, 2, LAUBE, false),
    je([5.6, 9.2], (y) => b.fenster(feldgrenzen(x0 + 1.6, x1 - 3, 2), y, 1.4, 2.2)),
    giebel(s, x0, x1),
    b.fenster([(x0 + x1) / 2 - 0.6], 15, 1.2, 1.8),
  ]);
}

function taeuferkorb(s: Massstift, x: number): string {
  // The first point is repeated at the end, since linienzug joins neighbouring points and would
  // otherwise leave the bottom open.
  const umriss = linienzug(ecken([x, 31], [x, 33], [x + 0.55, 33.6], [x + 1.1, 33], [x + 1.1, 31], [x, 31]));
  return reihe(
    s.kasten(x + 0.5, 33.5, 0.1, 1.5, FARBE.eisen, false),
    s.fein > 0 && s.striche([...umriss, ...senkrechte([x + 0.37, x + 0.73], 31, 33.3)], FARBE.eisen, 0.07),
  );
}

function masswerkhelm(s: Massstift): Bildteil {
  const loecher = achsen(64, 4.2, 6).map((y) => {
    // u is the share of the half width measured to the left of the axis, v the height above the
    // opening's foot. The half width shrinks from 4 at 60.8 to 0 at 98.5. It is taken at the foot
    // y for all five points, so the sides of an opening stay vertical. For y 64 and u 0.55 the
    // point lies at about x 47.49.
    const bei = (u: number, v: number): Punkt => [49.5 - 4 * u * (1 - (y - 60.8) / 37.7), y + v];
    return [bei(0.55, 0), bei(0.15, 0), bei(0.15, 2.4), bei(0.35, 3), bei(0.55, 2.4)];
  });
  return [
    zeichneMasswerkHelm(s, 49.5, 60.8, 4.2, 37.7, KIRCHSTEIN, loecher, { schatten: 1.2 }),
    zeichneTurmkreuz(s, 49.5, 98.3, 0.9),
  ];
}

function lamberti(s: Massstift, licht: string): Bildteil {
  const b = bauhuette(s, licht, { wand: KIRCHSTEIN, zier: "#d8cdb1", dunkel: "#ac9f80", fugen: GROSSQUADER });
  const halle = [
    b.dach(55, 80, 16, 14, { walmR: 6 }),
    b.gauben(56, 73, 19.5, 3),
    b.wand(55, 80, 0, 16),
    b.fugen(55, 80, 0.8, 15.7),
    b.masswerk([57.5, 64, 70.5], 3, 2.8, 10.5),
    b.streben([55, 62.3, 68.8, 75.3, 80], 1.1, 15.4, 2),
  ];
  // The parts are stacked: the shaft ends at 50, its band fills the space up to 50.8, and the
  // narrower storey stands on that and ends at 60.8, where the spire begins. The axis of 49.5 is
  // shared with masswerkhelm.
  const turm = [
    b.schaft(44, 55, 50, 52.2),
    b.fugen(44, 52.2, 0.8, 49.8),
    b.baender(43.8, 55.2, [16, 32, 42], 0.5),
    b.spitzportal(49.5, 3, 6, 3),
    b.masswerk([48.2], 18, 2.6, 11),
    je([45.6, 48.9, 52.4], (x) => taeuferkorb(s, x)),
    b.spitzschall(47, 43, 5, 6),
    b.baender(43.6, 55.4, [50], 0.8),
    b.geschoss(45.5, 53.5, 50.8, 60.8, 51.1, "#00000020"),
    s.spitz(48.5, 52, 2, 6.6, FARBE.loch, s.fein > 0),
    b.fialen([44.4, 54.6], 50.8, 1.2, 6.2),
  ];
  // The cross sits at 98.3, slightly below the tip at 98.5, so the spire has to be drawn with it
  // and on top of the tower.
  return [halle, turm, masswerkhelm(s)];
}

export const zeichnePrinzipalmarkt: Zeichnung = (s, licht) => reihe(bogenhaeuser(s, licht), lamberti(s, licht));
