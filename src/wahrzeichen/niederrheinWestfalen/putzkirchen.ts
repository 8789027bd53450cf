// Die hell verputzten Stadtkirchen von Hagen und Siegen.

import { achsen, ecken } from "../../zeichnen/elemente/aufriss.ts";
import { FARBE } from "../../zeichnen/elemente/farben.ts";
import { zeichneBogenfries, zeichneLisenen } from "../../zeichnen/elemente/fries.ts";
import type { Massstift } from "../../zeichnen/elemente/massstab.ts";
import { zeichneEckquader, zeichneEckquaderpaar } from "../../zeichnen/elemente/mauerwerk.ts";
import { alsDach } from "../../zeichnen/elemente/schneelast.ts";
import { zeichneTurmkreuz } from "../../zeichnen/elemente/turmzier.ts";
import { uhr } from "../../zeichnen/elemente/uhr.ts";
import { type Bildteil, reihe } from "../../zeichnen/fahrzeug/formen.ts";
import { je } from "../../zeichnen/stift/teilung.ts";
import { gespiegelt, trapez } from "../../zeichnen/stift/weg.ts";
import type { Zeichnung } from "../eintrag.ts";
import { bauhuette, KLEINE_GAUBE, NW_SCHIEFER, PUTZRILLEN } from "./bauhuette.ts";

export const zeichneJohanniskirche: Zeichnung = (s, licht) => {
  // Has a name of its own because the corner stones are drawn with a direct call and need the same
  // colour as the window frames.
  const dunkel = "#b9ab8c";
  const b = bauhuette(s, licht, { wand: "#e2d8c2", zier: "#cbbfa4", dunkel, rahmen: dunkel, fugen: PUTZRILLEN });
  // The pilaster strips are 0.8 wide and given by their left edges, so the last one at 41.2 closes
  // flush with the wall at 42. The shading comes last because it has to darken the windows and
  // strips on the right as well.
  const saal = [
    b.dach(10, 42, 12, 10, { walmR: 5 }),
    b.gauben(12, 36, 15, 4),
    b.wand(10, 42, 0, 12),
    b.sockel(10, 42),
    b.baender(9.8, 42.2, [11.3], 0.7),
    b.fugen(10, 42, 0.8, 2.4, { lage: 0.55 }),
    b.gesims(10, 42, 2.4, 0.25),
    zeichneEckquader(s, 42, 0.8, 11.3, dunkel, { rechts: true }),
    b.rundfenster(achsen(12.8, 8, 4), 2.6, 2.4, 6.4),
    je([10, 17.6, 25.6, 33.6, 41.2], (x) => b.baender(x, x + 0.8, [0.8], 10.5, false)),
    b.schatten(38.5, 42, 0, 12, "#00000018"),
  ];
  // The axis is 5.5. The portal and the clock take it directly, whereas the window (4.6, width
  // 1.8) and the sound opening (4.7, width 1.6) take their left edge. Changing a width there also
  // means moving x.
  const turm = [
    b.schaft(1, 10, 30, 7.6, "#0000001a"),
    b.sockel(1, 10),
    zeichneEckquaderpaar(s, 1, 10, 0.8, 30, dunkel),
    b.fugen(1, 10, 0.8, 10.8),
    b.baender(0.8, 10.2, [11, 21], 0.5),
    b.rundportal(5.5, 2.4, 4.2, 2, 0.8),
    b.rundfenster([4.6], 13, 1.8, 4.6),
    uhr(s, 5.5, 24, 1.3, { blatt: "#f0ece2", zeiger: "#2b2b2b", rahmen: "#2b2b2b" }),
    b.bogenloch(4.7, 26, 1.6, 3),
    b.baender(0.6, 10.4, [30], 0.6),
  ];
  // The pieces overlap a little so that no sky shows between them. The lower hood reaches 37.6 but
  // the lantern already starts at 36.4 and covers its tip; the cone starts at 42.9 under the upper
  // hood's top of 43, and the cross at 47.8 under the cone's tip of 47.9.
  const barockhaube = [
    b.haube(5.5, 30.6, 9, 7, 0.3, 1.05),
    b.wand(4.3, 6.7, 36.4, 40),
    s.kasten(5.1, 37.6, 0.8, 1.8, FARBE.loch, false),
    b.haube(5.5, 40, 3, 3, 0.25),
    b.kegel(5, 6, 42.9, 5),
    zeichneTurmkreuz(s, 5.5, 47.8, 1.6),
  ];
  return reihe(saal, turm, barockhaube);
};

function kroenchen(s: Massstift): Bildteil {
  // The rod overlaps the spire, whose tip lies at 44.5, and carries the crown from there. The left
  // half of the crown ends on the axis x 5 and is mirrored there; the three balls sit just above
  // its points at 3.9, 5 and 6.1.
  return [
    s.kasten(4.92, 43.8, 0.16, 0.6, FARBE.eisen, false),
    s.eck(gespiegelt(ecken([3.7, 44.2], [3.5, 44.8], [3.9, 45.8], [4.4, 45.1], [5, 46.1]), 5), FARBE.gold),
    je(ecken([3.9, 45.9], [5, 46.2], [6.1, 45.9]), ([x, y]) => s.kreis(x, y, 0.18, FARBE.gold, false)),
    zeichneTurmkreuz(s, 5, 46.3, 1.3),
  ];
}

export const zeichneNikolaikirche: Zeichnung = (s, licht) => {
  // Friezes, pilaster strips and corner stones are drawn with direct calls and need these two
  // colours in addition to the set handed to bauhuette.
  const [zier, dunkel] = ["#ccc1a8", "#b8ab8c"];
  const b = bauhuette(s, licht, { wand: "#e4dbc6", zier, dunkel, rahmen: dunkel, fugen: PUTZRILLEN });
  // The roof is a trapezoid around x 21, 24.8 wide at the eaves and 16 at the ridge. It runs from
  // 8.6 to 33.4 and so overhangs the wall by 0.4 on both sides.
  const sechseck = [
    alsDach(s.eck(trapez(21, 24.8, 16, 12, 21), NW_SCHIEFER)),
    b.gauben(12, 30, 14, 3),
    b.gauben(16, 26, 17.5, 2, KLEINE_GAUBE),
    b.wand(9, 33, 0, 12),
    b.sockel(9, 33),
    b.baender(8.8, 33.2, [11.4], 0.6),
    b.fugen(9, 33, 0.8, 2.3, { lage: 0.5 }),
    b.gesims(9, 33, 2.3, 0.25),
    zeichneEckquader(s, 33, 0.8, 11.4, dunkel, { rechts: true }),
    je([9.2, 20.6, 32], (x) => b.baender(x, x + 0.8, [0.8], 10.6, false)),
    b.rundfenster([14, 25.4], 2.4, 2.4, 5.4),
    je([12.2, 16.6, 23.6, 28], (x) => b.rose(x, 9.6, 0.75, 0.55)),
    zeichneBogenfries(s, 9.2, 32.8, 11.4, 1.2, zier),
    b.schatten(29, 33, 0, 12, "#00000018"),
  ];
  // The corner stones end at 21, the band fills the space up to 21.5, and the pilaster strips
  // begin there. With strips 0.6 wide on a tower from 1 to 9, the arched frieze fits exactly
  // between them, from 1.6 to 8.4.
  const turm = [
    b.schaft(1, 9, 30, 6.8, "#0000001a"),
    b.sockel(1, 9),
    zeichneEckquaderpaar(s, 1, 9, 0.8, 21, dunkel),
    b.baender(0.8, 9.2, [11, 21], 0.5),
    zeichneLisenen(s, 1, 9, 21.5, 30, 1, zier, { breite: 0.6 }),
    zeichneBogenfries(s, 1.6, 8.4, 29.6, 1.1, zier),
    b.rundportal(5, 2.2, 4, 2, 0.8),
    b.rundfenster([4.2], 13, 1.6, 4.4),
    uhr(s, 5, 24, 1.2),
    b.bogenloch(4.3, 26, 1.4, 2.8),
    b.baender(0.7, 9.3, [30], 0.5),
    b.helm(0.9, 9.1, 30.5, 14),
    b.helmluken(ecken([3.5, 32], [5.6, 35.5])),
  ];
  // The crown comes last because its rod and lower edge lie over the tip of the spire.
  return reihe(sechseck, turm, kroenchen(s));
};
