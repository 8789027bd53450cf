// Die romanischen Stadt- und Stiftskirchen von Recklinghausen und Herford.

import { achsen, ecken, linien } from "../../zeichnen/elemente/aufriss.ts";
import type { Massstift } from "../../zeichnen/elemente/massstab.ts";
import { alsDach } from "../../zeichnen/elemente/schneelast.ts";
import { zeichneTurmkreuz, zeichneWetterhahn } from "../../zeichnen/elemente/turmzier.ts";
import { uhr } from "../../zeichnen/elemente/uhr.ts";
import { type Bildteil, reihe } from "../../zeichnen/fahrzeug/formen.ts";
import { je } from "../../zeichnen/stift/teilung.ts";
import type { Zeichnung } from "../eintrag.ts";
import { bauhuette, KLEINE_GAUBE, KLEINQUADER, NW_SCHIEFER } from "./bauhuette.ts";

/**
 * The lower edge climbs from (1, 30) to (6, 36) and drops to (11, 30), matching the gable that
 * zeichnePetruskirche sets on the tower at 30 with height 6. The roof therefore leaves that gable
 * visible, and the two must change together. The dark overlay covers the right half, and the fine
 * lines start at 33, halfway up the gable slopes.
 */
function rautendach(s: Massstift): Bildteil {
  return [
    alsDach(s.eck(ecken([1, 30], [6, 36], [11, 30], [6, 46]), NW_SCHIEFER)),
    s.fein > 0 && [
      s.eck(ecken([6, 36], [11, 30], [6, 46]), "#00000028", false),
      s.striche(linien([3.5, 33, 6, 46], [8.5, 33, 6, 46]), "#00000040", 0.1),
    ],
    zeichneWetterhahn(s, 6, 46, 1.6),
  ];
}

export const zeichnePetruskirche: Zeichnung = (s, licht) => {
  const b = bauhuette(s, licht, { wand: "#b0a68f", zier: "#c3b9a2", dunkel: "#958b75" });
  // The 35 units of wall are split into four bays of 8.75, so the windows start at 14.1, 22.85,
  // 31.6 and 40.35. The joints end at 42.5, where the shadow strip begins.
  const halle = [
    b.dach(11, 46, 13, 11, { walmR: 5 }),
    b.gauben(13, 40, 16, 4),
    b.wand(11, 46, 0, 13),
    b.fugen(11, 42.5, 0.8, 12.6),
    b.lisenen(11, 46, 1, 13, 4),
    b.gesims(11, 46, 2.5),
    b.masswerk(achsen(14.1, 8.75, 4), 3, 2.6, 7.6),
    b.schatten(42.5, 46, 0, 13),
  ];
  const turm = [
    b.schaft(1, 11, 30, 8.4),
    b.fugen(1, 8.4, 0.8, 29.8),
    b.lisenen(1, 11, 1, 30, 3),
    b.baender(0.85, 11.15, [10, 20], 0.4),
    b.fries(1, 11, [9.95, 19.95], 1),
    b.rundblenden(1.5, 10.5, 16.5, 2.6, 4),
    b.rundportal(6, 2.6, 4.6, 3),
    b.rundfenster([5.2], 12, 1.6, 4, { schlussstein: true }),
    b.rundschall(4, 22.5, 4, 4.6),
    b.giebel(1, 11, 30, 6, 0.15, 0.4),
    b.bogenloch(5.5, 31.2, 1, 2.2),
  ];
  return reihe(halle, turm, rautendach(s), b.sockel(1, 46, 0.7));
};

export const zeichneHerforderMuenster: Zeichnung = (s, licht) => {
  // The preset is spread first, so dicke 0.12 wins over a value of the same name in it.
  const b = bauhuette(s, licht, {
    wand: "#b5aa92",
    zier: "#c7bda6",
    dunkel: "#998e77",
    fugen: { ...KLEINQUADER, dicke: 0.12 },
  });
  // Five bays of 8.8 fill the wall from 14 to 58, hence five windows but six buttresses. In the
  // first bay the window (17.3 + 1.1) and the blind arches (16.3 + 2.1) share the centre 18.4.
  const halle = [
    b.dach(14, 58, 14, 13, { walmR: 6 }),
    b.gauben(16, 51, 17.5, 5),
    b.gauben(20, 47, 22, 3, KLEINE_GAUBE),
    b.wand(14, 58, 0, 14),
    b.fugen(14, 54, 0.8, 13.6),
    b.lisenen(14, 58, 1, 14, 5),
    b.gesims(14, 58, 4.4),
    b.rundfenster(achsen(17.3, 8.8, 5), 5, 2.2, 5, { schlussstein: true }),
    b.streben(achsen(14, 8.8, 6), 1.1, 12.4),
    b.rundportal(36, 2.4, 4),
    b.fries(14, 58, [13.7], 1.1),
    je(achsen(16.3, 8.8, 5), (x) => b.rundblenden(x, x + 4.2, 11, 1.4, 2)),
    b.schatten(54, 58, 0, 14),
  ];
  // Everything is balanced around x = 7.25. Upwards the heights build on each other: shaft to 33,
  // band to 33.5, roof 8 high to 41.5, where the cross stands.
  const turm = [
    b.schaft(0.5, 14, 33, 11),
    b.fugen(0.5, 11, 0.8, 32.8),
    b.lisenen(0.5, 14, 1, 33, 3),
    b.baender(0.3, 14.2, [12, 24], 0.45),
    b.fries(0.5, 14, [11.95, 23.95], 1.1),
    je([1.1, 8.75], (x) => b.rundblenden(x, x + 4.65, 13.5, 6, 2)),
    je([1.1, 9.25], (x) => b.rundblenden(x, x + 4.15, 2, 7.5)),
    b.rundportal(7.25, 3, 5, 3),
    b.rundfenster([6.25], 14, 2, 5, { schlussstein: true }),
    je([3.65, 7.85], (x) => b.rundschall(x, 26, 3, 4.6)),
    b.baender(0.2, 14.3, [33], 0.5),
    b.dach(0.5, 14, 33.5, 8, { ueber: 0.3, walmL: 6.5, walmR: 6.5 }),
    b.luken(4.25, 10.25, 35, 2, 0.9),
    uhr(s, 7.25, 21.6, 1),
    zeichneTurmkreuz(s, 7.25, 41.5, 1.6),
  ];
  return reihe(halle, turm, b.sockel(0.5, 58));
};
