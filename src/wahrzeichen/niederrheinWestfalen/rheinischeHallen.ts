// Gotische Hallenkirchen der Rheinprovinz: Mülheim, Düren, Viersen und Eschweiler.

import { achsen, ecken } from "../../zeichnen/elemente/aufriss.ts";
import { zeichneWetterhahn } from "../../zeichnen/elemente/turmzier.ts";
import { uhr } from "../../zeichnen/elemente/uhr.ts";
import { reihe } from "../../zeichnen/fahrzeug/formen.ts";
import { je } from "../../zeichnen/stift/teilung.ts";
import type { Zeichnung } from "../eintrag.ts";
import { bauhuette, GROSSQUADER, KLEINE_GAUBE, NW_BACKSTEIN, NW_BACKSTEIN_DUNKEL, ZIEGELFUGEN } from "./bauhuette.ts";

export const zeichnePetrikirche: Zeichnung = (s, licht) => {
  const b = bauhuette(s, licht, { wand: "#a99c86", zier: "#bcb09a", dunkel: "#8f826e" });
  // The hall is divided into four bays of 10.25, with buttresses on the bay lines from 11 to 52
  // and windows in the middle: 14.725 plus half of 2.8 is 16.125, or 11 + 5.125. The wall joints
  // stop at 48.5, where the shading begins.
  const halle = [
    b.dach(11, 52, 13, 11, { walmR: 5 }),
    b.gauben(13, 46, 16, 4),
    b.wand(11, 52, 0, 13),
    b.fugen(11, 48.5, 0.8, 12.5),
    b.gesims(11, 52, 2.6),
    b.gesims(11, 52, 12.5, 0.4),
    b.masswerk(achsen(14.725, 10.25, 4), 3, 2.8, 8),
    b.streben(achsen(11, 10.25, 5), 1.1, 12),
    b.schatten(48.5, 52, 0, 13),
  ];
  // The axis is 6.25. The portal takes it as its centre, while the window (5.35, width 1.8) and
  // the sound opening (4.25, width 4) take their left edge. The spire starts at 30.5 and is 26
  // high, which gives the weathercock its 56.5.
  const turm = [
    b.schaft(1.5, 11, 30, 8.6),
    b.fugen(1.5, 8.6, 0.8, 29.8),
    b.baender(1.3, 11.2, [11, 21], 0.45),
    je([1.9, 7.35], (x) => b.spitzblenden(x, x + 3.25, 12.5, 6)),
    b.spitzportal(6.25, 2.4, 4.6),
    b.masswerk([5.35], 12.5, 1.8, 6),
    b.spitzschall(4.25, 23, 4, 5),
    b.baender(1.2, 11.3, [30], 0.5),
    b.helm(1.4, 11.1, 30.5, 26),
    zeichneWetterhahn(s, 6.25, 56.5, 1.6),
  ];
  // The plinth comes last and runs through from the tower to the end of the hall, so that it
  // covers the joint between them at x 11.
  return reihe(halle, turm, b.sockel(1.5, 52, 0.7));
};

export const zeichneAnnakirche: Zeichnung = (s, licht) => {
  const b = bauhuette(s, licht, { wand: "#b3a891", zier: "#c6bba4", dunkel: "#978c75", fugen: GROSSQUADER });
  // Five bays of 9.4 fill the wall from 13 to 60. The first window begins at 16.3 and with its
  // width of 2.8 is centred on 17.7, the middle of its bay. A change of bay width affects both
  // achsen calls.
  const halle = [
    b.dach(13, 60, 15, 13, { walmR: 6 }),
    b.gauben(15, 53, 18.5, 5),
    b.gauben(19, 49, 23, 3, KLEINE_GAUBE),
    b.wand(13, 60, 0, 15),
    b.fugen(13, 56, 0.8, 14.5),
    b.gesims(13, 60, 2.6),
    b.gesims(13, 60, 14.5, 0.4),
    b.masswerk(achsen(16.3, 9.4, 5), 3, 2.8, 9.4),
    b.streben(achsen(13, 9.4, 6), 1.2, 14.4, 2),
    b.schatten(56, 60, 0, 15),
  ];
  // The corner turrets stand on the top band, which ends at 42.6. They are 1.2 wide around 1.6 and
  // 12.4, so their inner edges lie at 2.2 and 11.8, precisely where the spire begins and ends.
  const turm = [
    b.schaft(1, 13, 42, 10),
    b.fugen(1, 10, 0.8, 41.8),
    b.baender(0.8, 13.2, [14, 28], 0.5),
    je([1.5, 8.7], (x) => b.spitzblenden(x, x + 3.8, 15.5, 9)),
    b.spitzblenden(1.5, 12.5, 5, 7, 4),
    uhr(s, 7, 29.8, 0.85),
    b.spitzportal(7, 3.2, 6.2, 3),
    b.masswerk([5.6], 15.5, 2.8, 10),
    b.spitzschall(4.4, 31, 5.2, 8),
    b.baender(0.6, 13.4, [42], 0.6),
    je([1.6, 12.4], (x) => b.wand(x - 0.6, x + 0.6, 42.6, 45.2) + b.kegel(x - 0.8, x + 0.8, 45.2, 3.4)),
    b.kreuzhelm(2.2, 11.8, 42.6, 25, 2),
  ];
  return reihe(halle, turm, b.sockel(1, 60));
};

export const zeichneRemigius: Zeichnung = (s, licht) => {
  const b = bauhuette(s, licht, {
    wand: NW_BACKSTEIN,
    zier: "#cdbf9e",
    dunkel: NW_BACKSTEIN_DUNKEL,
    fugen: ZIEGELFUGEN,
  });
  // The row of 30 small blind arches works as a frieze under the eaves: it starts at 10.5 and is
  // 1.1 high, so it ends where the band at 11.6 begins.
  const halle = [
    b.dach(10, 50, 12, 11, { walmR: 5 }),
    b.gauben(12, 44, 15, 4),
    b.gauben(16, 40, 19, 2, KLEINE_GAUBE),
    b.wand(10, 50, 0, 12),
    b.fugen(10, 50, 0.6, 12),
    b.gesims(10, 50, 2.4),
    b.spitzblenden(10, 50, 10.5, 1.1, 30),
    b.baender(10, 50, [11.6], 0.4),
    b.masswerk(achsen(13.7, 10, 4), 2.8, 2.6, 7.6),
    b.streben(achsen(10, 10, 5), 1, 11, 1.4, 3),
    b.schatten(46.5, 50, 0, 12),
  ];
  // The three tall recesses, 1.2 wide from 2.3, 4.9 and 7.5, lie symmetrically around the axis of
  // 5.5. The pairs of blind arches beside the portal and the sound opening are mirrored around the
  // same axis.
  const turm = [
    b.schaft(1, 10, 33, 7.6),
    b.fugen(1, 10, 0.6, 33),
    b.baender(0.85, 10.15, [11, 22], 0.45),
    je([2.3, 4.9, 7.5], (x) => s.spitz(x, 13, 1.2, 7, NW_BACKSTEIN_DUNKEL)),
    je([1.4, 7.1], (x) => b.spitzblenden(x, x + 2.5, 1.5, 6)),
    je([1.3, 7.5], (x) => b.spitzblenden(x, x + 2.2, 25, 5.4)),
    uhr(s, 5.5, 23.7, 0.85),
    je([31.4, 9], (y) => b.spitzblenden(1, 10, y, 1.1, 8)),
    b.spitzportal(5.5, 2.4, 4.6),
    b.spitzschall(3.6, 25, 3.8, 5.4),
    b.baender(0.7, 10.3, [33], 0.5),
    b.kreuzhelm(0.9, 10.1, 33.5, 23),
    b.helmluken(ecken([4.1, 37.5], [6, 43])),
  ];
  // Passes its own joint settings because the brick pattern given to bauhuette would not suit the
  // stone foot.
  const sandsteinfuss = (x0: number, x1: number) =>
    b.baender(x0, x1, [0], 1.4) + b.fugen(x0, x1, 0, 1.4, { lage: 0.7, stoss: 1.2, farbe: "#00000038", dicke: 0.1 });
  // The stone foot is drawn in two parts, leaving 3.7 to 7.3 free for the portal around 5.5, which
  // would otherwise be painted over. It has to follow the plinth because both start at the ground.
  return reihe(halle, turm, b.sockel(1, 50, 0.7, "#7a6a58"), sandsteinfuss(1, 3.7), sandsteinfuss(7.3, 50));
};

export const zeichnePeterUndPaul: Zeichnung = (s, licht) => {
  const b = bauhuette(s, licht, { wand: "#b9ae96", zier: "#cbc0a8", dunkel: "#9d927a", fugen: GROSSQUADER });
  // The dormers come in two groups, 13 to 28 and 38 to 47, and leave out the stretch from 29 to 37
  // where the transept rises. The third hall window, at 31.2, falls behind the transept wall.
  const halle = [
    b.dach(11, 54, 14, 12, { walmR: 6 }),
    b.gauben(13, 28, 17.5, 3),
    b.gauben(38, 47, 17.5, 2),
    b.wand(11, 54, 0, 14),
    b.fugen(11, 50.5, 0.8, 13.5),
    b.gesims(11, 54, 2.6),
    b.gesims(11, 54, 13.5, 0.4),
    b.masswerk(achsen(14, 8.6, 5), 3, 2.6, 8.6),
    b.streben(achsen(11, 8.6, 6), 1.1, 13, 1.6),
    b.schatten(50.5, 54, 0, 14),
  ];
  // Has an axis of 33: the rose takes it as its centre, the window as its left edge plus half its
  // width, 31.7 + 1.3. The gable stands on the wall top at 14, the same height as the hall's
  // eaves.
  const querhaus = [
    b.wand(29, 37, 0, 14),
    b.fugen(29, 37, 0.8, 13.8),
    b.masswerk([31.7], 3, 2.6, 8.6),
    b.giebel(29, 37, 14, 7),
    b.rose(33, 16.6, 1.2, 0.85),
  ];
  const turm = [
    b.schaft(1.5, 11, 34, 8.6),
    b.fugen(1.5, 8.6, 0.8, 33.8),
    b.baender(1.3, 11.2, [12, 24], 0.45),
    je([1.9, 7.45], (x) => b.spitzblenden(x, x + 3.15, 14, 7)),
    b.spitzblenden(1.9, 10.6, 6.2, 4.8, 3),
    b.spitzportal(6.25, 2.6, 5),
    b.masswerk([5.25], 14, 2, 7),
    uhr(s, 6.25, 25.8, 1.2, { blatt: "#f0ece2", zeiger: "#2b2b2b", rahmen: "#c9a24a" }),
    b.spitzschall(4.25, 28, 4, 5),
    b.baender(1.2, 11.3, [34], 0.5),
    b.kreuzhelm(1.4, 11.1, 34.5, 22),
  ];
  // The transept has to follow the hall because it covers the hall's roof edge and its middle
  // window.
  return reihe(halle, querhaus, turm, b.sockel(1.5, 54, 0.7));
};
