// Kirchen mit Obergaden über dem Seitenschiff: Duisburg, Gladbach, Dortmund und Wattenscheid.

import { achsen } from "../../zeichnen/elemente/aufriss.ts";
import { FARBE } from "../../zeichnen/elemente/farben.ts";
import { zeichneGaubenreihe } from "../../zeichnen/elemente/fenster.ts";
import { zeichneTurmhelm } from "../../zeichnen/elemente/helme.ts";
import { zeichneMasswerkfenster } from "../../zeichnen/elemente/masswerk.ts";
import { zeichneTurmkreuz } from "../../zeichnen/elemente/turmzier.ts";
import { uhr } from "../../zeichnen/elemente/uhr.ts";
import { reihe } from "../../zeichnen/fahrzeug/formen.ts";
import { je } from "../../zeichnen/stift/teilung.ts";
import type { Zeichnung } from "../eintrag.ts";
import { bauhuette, GROSSQUADER, KLEINE_GAUBE } from "./bauhuette.ts";

/**
 * Same course height and block length as KLEINQUADER, but a fainter and thinner line (0.07 against
 * 0.1). Given to bauhuette as fugen, it replaces that default outright, so it has to carry every
 * value itself.
 */
const TUFFFUGEN = { lage: 0.7, stoss: 1.5, farbe: "#0000002c", dicke: 0.07 };

/**
 * The church is built from back to front: later groups cover earlier ones where they overlap. The
 * nave therefore comes before the aisle, the tower follows both, and the plinth goes last so that
 * it runs across the feet of walls and buttresses. All x values are absolute and neighbours share
 * an edge, here 13 between tower and nave and 62 between nave and choir. Move one and the other
 * must move too.
 */
export const zeichneSalvatorkirche: Zeichnung = (s, licht) => {
  const zier = "#d6d3c7";
  const b = bauhuette(s, licht, { wand: "#c6c3b6", zier, dunkel: "#aaa79a", fugen: TUFFFUGEN });
  // The upper wall begins at 9.5, where the aisle wall ends. The aisle roof drawn later rises from
  // there by 2.2 to 11.7, so windows starting at 12.2 just clear it. Lowering them or raising that
  // roof would cut off their sills.
  const obergaden = [
    b.dach(13, 62, 21, 11),
    b.gauben(16, 59, 24.5, 5),
    b.gauben(21, 54, 28.5, 3, KLEINE_GAUBE),
    b.wand(13, 62, 9.5, 21),
    b.fugen(13, 62, 9.8, 20.6),
    b.spitzblenden(13, 62, 19.6, 1, 22),
    b.masswerk(achsen(16.5, 9.8, 5), 12.2, 2.8, 7),
  ];
  // Six buttresses start at 13 in steps of 9.8 and end exactly at 62. The first bay has its middle
  // at 17.9, and a window 2.6 wide from 16.6 is centred there. The upper windows are 2.8 wide and
  // start at 16.5 for the same reason. A change of width needs half that change in the start
  // value.
  const seitenschiff = [
    b.dach(13, 62, 9.5, 2.2, { ueber: 0.3 }),
    b.wand(13, 62, 0, 9.5),
    b.fugen(13, 62, 0.8, 9.2),
    b.masswerk(achsen(16.6, 9.8, 5), 2, 2.6, 6),
    b.streben(achsen(13, 9.8, 6), 1.1, 12.5, 2.2),
  ];
  // The shadow starts at 71 and the joints stop there, so the shaded end stays plain. The second
  // window ends at 70.3 and remains in the light.
  const chor = [
    b.dach(62, 75, 21, 10, { ueber: 0.3, walmR: 7 }),
    b.schaft(62, 75, 21, 71, "#0000001c"),
    b.fugen(62, 71, 0.8, 20.6),
    b.masswerk([63.2, 67.7], 4, 2.6, 13),
    b.streben([75], 1.1, 19, 2.2),
  ];
  // Portals take their axis, windows their left edge, so both 7.5 and 6.2 with a width of 2.6 mean
  // the middle of the 2 to 13 shaft. The upper tracery window is drawn directly because b.masswerk
  // would fill it with the light colour, while this one is to stay dark.
  const turm = [
    b.schaft(2, 13, 38, 10.2),
    b.fugen(2, 13, 0.8, 37.6),
    b.baender(1.8, 13.2, [12, 26], 0.5),
    b.spitzportal(7.5, 3, 6, 3),
    b.masswerk([6.2], 15, 2.6, 9),
    zeichneMasswerkfenster(s, 6.4, 28.5, 2.2, 7, FARBE.loch, zier),
    b.baender(1.7, 13.3, [38], 0.6),
  ];
  // The storey stands on the band that ends at 38.6, and its own top band ends at 50.2, where
  // pinnacles and spire begin. The spire adds 37.8, which puts the foot of the cross at 88. A
  // change in one height has to be carried up through all the parts above.
  const achteck = [
    b.geschoss(3, 12, 38.6, 50, 9.5),
    b.spitzschall(5.1, 41, 4.8, 6.4),
    b.baender(2.7, 12.3, [49.6], 0.6),
    b.fialen([3, 12], 50.2, 1.2, 3.8),
    b.kreuzhelm(3.1, 11.9, 50.2, 37.8, 2),
  ];
  return reihe(obergaden, seitenschiff, chor, turm, achteck, b.sockel(2, 75));
};

export const zeichneGladbacherMuenster: Zeichnung = (s, licht) => {
  const b = bauhuette(s, licht, { wand: "#bdb5a2", zier: "#cdc6b3", dunkel: "#a39b87", fugen: TUFFFUGEN });
  // Aisle and upper wall share these positions, so the windows stand exactly above one another:
  // 15.1, 22.4, 29.7 and 37.
  const fensterachsen = achsen(15.1, 7.3, 4);
  // The wall starts at 7.8, slightly below the aisle eaves at 8. The aisle is drawn over that
  // overlap, so no gap can show between the two.
  const obergaden = [
    b.dach(12.5, 42, 16, 8),
    b.gauben(15.5, 39, 18.5, 4, KLEINE_GAUBE),
    b.wand(12.5, 42, 7.8, 16),
    b.fugen(12.5, 42, 8, 15.6),
    b.lisenen(12.5, 42, 8, 16, 4),
    b.rundfenster(fensterachsen, 10.5, 1.8, 3.6),
  ];
  const seitenschiff = [
    b.dach(12.5, 42, 8, 2.6, { ueber: 0.3 }),
    b.wand(12.5, 42, 0, 8),
    b.fugen(12.5, 42, 0.8, 7.6),
    b.rundfenster(fensterachsen, 2.4, 1.8, 3.6),
  ];
  // The shadow follows the buttresses, so the last one at 65.8 is darkened together with the wall.
  // The cornice comes after it and keeps its full colour; it ends at 4.45, just under the window
  // sills at 4.5.
  const chor = [
    b.dach(42, 69, 24, 10, { ueber: 0.3, walmR: 7 }),
    b.gauben(45, 60, 27.5, 3),
    b.wand(42, 69, 0, 24),
    b.fugen(42, 65, 0.8, 23.6),
    b.masswerk(achsen(44.6, 7.6, 3), 4.5, 2.6, 16.5),
    b.streben(achsen(43, 7.6, 4), 1.2, 22.5, 2.4, 3),
    b.schatten(65, 69, 0, 24, "#0000001c"),
    b.gesims(42, 69, 4.1, 0.35),
  ];
  const turm = [
    b.schaft(1.5, 12.5, 24, 9.7),
    b.fugen(1.5, 9.7, 0.8, 23.6),
    b.lisenen(1.5, 12.5, 1, 24, 3),
    b.rundportal(7, 2.6, 4.8, 3),
    b.rundfenster([6.1], 12, 1.8, 4.2, { schlussstein: true }),
    uhr(s, 7, 19.5, 1.2),
  ];
  const achteck = [
    b.geschoss(3, 11, 24, 38, 8.5),
    b.lisenen(3, 11, 24.5, 38, 2),
    b.rundschall(5, 30, 4, 4.8),
    b.kreuzhelm(2.7, 11.3, 38, 12.2),
  ];
  // The arched friezes are added at the end, one under each pair of eaves, because the aisle wall
  // would otherwise paint over the lower one at 7.6.
  return reihe(obergaden, seitenschiff, chor, turm, achteck, b.sockel(1.5, 69), b.fries(12.5, 42, [7.6, 15.6], 1.2));
};

export const zeichneReinoldikirche: Zeichnung = (s, licht) => {
  const b = bauhuette(s, licht, { wand: "#b8a487", zier: "#cab79a", dunkel: "#9c8a6e" });
  const fensterachsen = achsen(18.2, 9.2, 4);
  // The aisle roof reaches 11.8 and is drawn after these windows, which start at 11.2. It hides
  // their lowest 0.6, so they seem to rise from behind it.
  const obergaden = [
    b.dach(15, 52, 17, 9),
    b.gauben(17, 50, 19.5, 5, KLEINE_GAUBE),
    b.wand(15, 52, 8.8, 17),
    b.fugen(15, 52, 9, 16.6),
    b.lisenen(15, 52, 9, 17, 4),
    b.rundfenster(fensterachsen, 11.2, 2, 4, { schlussstein: true }),
    b.fries(15, 52, [16.6], 1.2),
  ];
  const seitenschiff = [
    b.dach(15, 52, 9, 2.8, { ueber: 0.3 }),
    b.wand(15, 52, 0, 9),
    b.fugen(15, 52, 0.8, 8.6),
    b.fries(15, 52, [8.6], 1.2),
    b.rundfenster(fensterachsen, 2.6, 2, 4.2, { schlussstein: true }),
  ];
  // The buttress positions are written out because their spacing shrinks towards the end: 7.5,
  // then 6.5, then 6. A regular axis row could not give these steps.
  const chor = [
    b.dach(52, 72, 19, 10, { ueber: 0.3, walmR: 7 }),
    b.gauben(54, 64, 21.5, 3),
    b.schaft(52, 72, 19, 68, "#0000001c"),
    b.fugen(52, 68, 0.8, 18.6),
    b.gesims(52, 72, 3.6),
    b.masswerk([55, 61.5], 4, 2.8, 12.5),
    b.streben([52, 59.5, 66, 72], 1.1, 17.5, 1.8, 3),
    b.spitzblenden(52, 68, 17.6, 1, 14),
  ];
  // The paired blind arches mirror each other about the tower axis at 8.5, and their width depends
  // on what stands between them. The portal covers 6.8 to 10.2, so its neighbours end at 6.5 and
  // resume at 10.5. Beside the narrower window they may come in to 7 and 10. Widening a centre
  // piece means adjusting both the start values and the arch width.
  const turm = [
    b.schaft(2, 15, 58, 11.8),
    b.fugen(2, 11.8, 0.8, 57.8, GROSSQUADER),
    b.baender(1.8, 15.2, [16, 32, 46], 0.6),
    je([2.4, 10.5], (x) => b.rundblenden(x, x + 4.1, 1.5, 9)),
    je([2.4, 10], (x) => b.rundblenden(x, x + 4.6, 19, 9)),
    b.fries(2, 15, [15.9, 31.9, 45.9], 1.1),
    b.rundportal(8.5, 3.4, 6.6, 3),
    b.rundfenster([7.3], 19, 2.4, 8, { schlussstein: true }),
    je([2.4, 10.9], (x) => b.rundblenden(x, x + 3.7, 34, 10)),
    uhr(s, 8.5, 40, 1.8),
    b.rundschall(5.7, 48.5, 5.6, 7),
    b.baender(1.5, 15.5, [58], 0.8),
  ];
  // The parts overlap slightly so that no seam opens: the upper hood ends at 80.6, the spire
  // starts at 80.4 and ends at 101.4, and the cross stands at 101.2. The lantern is a single band
  // 6.4 high, from 69 to 75.4, with a dark opening laid on it. Dormers and spire are drawn
  // directly because the versions in b are fixed to slate.
  const barockhaube = [
    b.haube(8.5, 58.8, 12.4, 12, 0.3, 1.04, FARBE.kupfer),
    je([5.3, 10.5], (x) =>
      zeichneGaubenreihe(s, x - 0.6, x + 0.6, 61.5, 1, FARBE.kupfer, FARBE.loch, { w: 1, wange: "#5f8a77" }),
    ),
    b.baender(6.9, 10.1, [69], 6.4),
    s.feld(7.9, 9.1, 70.8, 74, FARBE.loch, false),
    b.haube(8.5, 75.4, 4, 5.2, 0.2, 1.05, FARBE.kupfer),
    zeichneTurmhelm(s, 7.7, 9.3, 80.4, 21, FARBE.kupfer, { acht: false, art: "falz" }),
    zeichneTurmkreuz(s, 8.5, 101.2, 2.2),
  ];
  return reihe(obergaden, seitenschiff, chor, turm, barockhaube, b.sockel(2, 72));
};

export const zeichneGertrud: Zeichnung = (s, licht) => {
  const b = bauhuette(s, licht, { wand: "#a8a08f", zier: "#bbb3a1", dunkel: "#8e8675" });
  // These windows are assembled by hand. A band 2 wide and 3.4 high serves as the frame, and the
  // pointed pane of 1.6 sits on it, leaving 0.2 at the left, the right and below. Both end at
  // 13.2. The pane gets its outline only when fein is above zero.
  const obergaden = [
    b.dach(11, 46, 15, 8),
    b.gauben(13, 44, 17.5, 4, KLEINE_GAUBE),
    b.wand(11, 46, 7.8, 15),
    b.fugen(11, 46, 8, 14.6),
    b.spitzblenden(11, 46, 13.6, 1, 24),
    je(achsen(14, 8.5, 4), (x) => b.baender(x, x + 2, [9.8], 3.4) + s.spitz(x + 0.2, 10, 1.6, 3.2, licht, s.fein > 0)),
  ];
  const seitenschiff = [
    b.dach(11, 46, 8, 2.4, { ueber: 0.3 }),
    b.wand(11, 46, 0, 8),
    b.fugen(11, 46, 0.8, 7.6),
    b.masswerk(achsen(13.7, 8.5, 4), 2, 2.2, 4.8),
  ];
  // The gable wall spans 46 to 55, so a window 2.4 wide from 49.3 sits on its axis at 50.5. The
  // shadow comes last and darkens the right end of wall and gable foot alike.
  const querhaus = [
    b.wand(46, 55, 0, 15),
    b.fugen(46, 52.5, 0.8, 14.6),
    b.giebel(46, 55, 15, 6),
    b.masswerk([49.3], 4, 2.4, 8.5),
    b.schatten(52.5, 55, 0, 15, "#0000001c"),
  ];
  // The spire is drawn before the gable on purpose. It starts at 31.5, while the gable rises from
  // 30 to 33.6, so the gable hides the foot of the spire. In the other order the spire would stand
  // in front of it.
  const turm = [
    b.schaft(1.5, 11, 30, 8.6),
    b.fugen(1.5, 8.6, 0.8, 29.8),
    b.baender(1.3, 11.2, [10, 21], 0.45),
    je([1.9, 7.35], (x) => b.spitzblenden(x, x + 3.25, 12, 6.4)),
    b.spitzblenden(1.9, 10.6, 5.8, 3.6, 4),
    b.spitzportal(6.25, 2.6, 5),
    b.masswerk([5.35], 12, 1.8, 6.4),
    b.spitzschall(4.25, 23, 4, 4.8),
    b.kreuzhelm(2.9, 9.6, 31.5, 22),
    b.giebel(1.5, 11, 30, 3.6, 0.15, 0.35),
  ];
  return reihe(obergaden, seitenschiff, querhaus, turm, b.sockel(1.5, 55, 0.7));
};
