// Gotische und neugotische Hallenkirchen der Mark: Bochum, Hamm, Iserlohn und Lüdenscheid.

import { achsen, ecken } from "../../zeichnen/elemente/aufriss.ts";
import { zeichneSchlitze } from "../../zeichnen/elemente/mauerwerk.ts";
import { uhr } from "../../zeichnen/elemente/uhr.ts";
import { zeichneFelssockel } from "../../zeichnen/elemente/untergrund.ts";
import { reihe } from "../../zeichnen/fahrzeug/formen.ts";
import { je } from "../../zeichnen/stift/teilung.ts";
import { dreieck } from "../../zeichnen/stift/weg.ts";
import type { Zeichnung } from "../eintrag.ts";
import { bauhuette, GROSSQUADER, NW_BACKSTEIN, NW_BACKSTEIN_DUNKEL, ZIEGELFUGEN } from "./bauhuette.ts";

/**
 * Draws four churches as layered pictures. A `bauhuette` bound to the pen, the light colour and
 * the wall palette makes the parts, lists collect them, and `reihe` joins them in painting order.
 * Later parts cover earlier ones, so roofs come before walls, walls before windows, and the tower
 * after the hall it adjoins. Coordinates are absolute with y upwards, so moving a wall means
 * moving its windows, buttresses and bands as well.
 */
export const zeichnePropsteikirche: Zeichnung = (s, licht) => {
  const b = bauhuette(s, licht, { wand: "#b2a081", zier: "#c5b495", dunkel: "#978668", fugen: GROSSQUADER });
  // The buttress axes 12, 22, 32, 42 and 52 bound four bays. Windows are placed by their left
  // edge: 15.5 plus half the width of 3 gives 17, the middle of the first bay.
  const halle = [
    b.dach(12, 52, 13, 12, { walmR: 6 }),
    b.gauben(14, 45, 16.5, 4),
    b.wand(12, 52, 0, 13),
    b.fugen(12, 52, 0.8, 12.5),
    b.gesims(12, 52, 2.4),
    b.gesims(12, 52, 12.5, 0.4),
    b.masswerk(achsen(15.5, 10, 4), 2.8, 3, 8.2, 3),
    b.streben(achsen(12, 10, 5), 1.2, 12.2),
  ];
  // Everything mirrors about x = 6.5, such as the blind arches at 1.4 to 4.7 and 8.3 to 11.6. The
  // top band starts at 36 and is 1.2 high, hence 37.2 as the foot of pinnacles and spire.
  const turm = [
    b.schaft(1, 12, 36, 9.2),
    b.fugen(1, 9.2, 0.8, 35.8),
    b.baender(0.8, 12.2, [13, 25], 0.5),
    je([1.4, 8.3], (x) => b.spitzblenden(x, x + 3.3, 6.5, 5.5)),
    je([1.4, 7.9], (x) => b.spitzblenden(x, x + 3.7, 14.5, 8)),
    b.spitzportal(6.5, 3, 5.8, 3),
    b.masswerk([5.3], 14.5, 2.4, 8.2),
    uhr(s, 6.5, 27.4, 1.3),
    b.spitzschall(4.2, 29.8, 4.6, 5.2),
    b.baender(0.6, 12.4, [36], 1.2),
    b.fialen([1, 12], 37.2, 1, 3.2),
    b.kreuzhelm(1.8, 11.2, 37.2, 21),
  ];
  return reihe(halle, turm, b.sockel(1, 52));
};

export const zeichnePauluskirche: Zeichnung = (s, licht) => {
  const b = bauhuette(s, licht, { wand: "#c2b08d", zier: "#d3c3a2", dunkel: "#a59472", fugen: GROSSQUADER });
  // Six buttresses at a spacing of 8.6 run from 13 to 56 exactly, with five windows between them.
  // The shadow strip comes last so that it also tints what stands on the wall.
  const halle = [
    b.dach(13, 56, 15, 13, { walmR: 6 }),
    b.gauben(15, 49, 18.5, 5),
    b.wand(13, 56, 0, 15),
    b.fugen(13, 52, 0.8, 14.6),
    b.gesims(13, 56, 2.6),
    b.masswerk(achsen(15.9, 8.6, 5), 3, 2.8, 9.6),
    b.streben(achsen(13, 8.6, 6), 1.2, 14.5, 2),
    b.schatten(52, 56, 0, 15),
  ];
  // The corner turrets stand on the band's upper edge, 44 + 1.2 = 45.2, and their cones begin
  // where their walls end, at 48.4. The spire follows them and so passes in front.
  const turm = [
    b.schaft(1, 13, 44, 10),
    b.fugen(1, 10, 0.8, 43.8),
    b.baender(0.8, 13.2, [14, 28, 37], 0.5),
    je([1.5, 8.7], (x) => b.spitzblenden(x, x + 3.8, 15.5, 10)),
    b.spitzportal(7, 3.2, 6.2, 3),
    b.masswerk([5.6], 15.5, 2.8, 10),
    uhr(s, 7, 32.5, 1.5, { blatt: "#f0ece2", zeiger: "#2b2b2b" }),
    b.spitzschall(4.4, 38, 5.2, 5.4),
    b.baender(0.5, 13.5, [44], 1.2),
    je([1.4, 12.6], (x) => b.wand(x - 0.8, x + 0.8, 45.2, 48.4) + b.kegel(x - 1, x + 1, 48.4, 4.6)),
    b.kreuzhelm(2.6, 11.4, 45.2, 30, 2),
  ];
  return reihe(halle, turm, b.sockel(1, 56));
};

export const zeichneObereStadtkirche: Zeichnung = (s, licht, zufall) => {
  const b = bauhuette(s, licht, { wand: "#a79e8a", zier: "#bab19c", dunkel: "#8d8471" });
  const fels = ecken([0, 0], [6, 3], [12, 6.5], [18, 8], [56, 8], [60, 4], [64, 0]);
  // Walls start slightly below the rock's surface so that no strip of background shows under them.
  // At the tower's left edge, x = 17, the slope has reached 7.75, still above 7.4.
  const fuss = 7.4;
  const halle = [
    b.dach(26, 56, 20, 10, { walmR: 5 }),
    b.gauben(28, 50, 23, 3),
    b.wand(26, 56, fuss, 20),
    b.fugen(26, 52.5, 8, 19.6),
    b.gesims(26, 56, 10.1),
    b.masswerk(achsen(29.5, 10, 3), 10.6, 2.6, 7.4),
    b.streben(achsen(26, 10, 4), 1.1, 19, 0, 2, fuss),
    b.schatten(52.5, 56, fuss, 20),
  ];
  const turm = [
    b.geschoss(17, 26, fuss, 34, 23.6, "#0000001e"),
    b.fugen(17, 23.6, 8, 33.8),
    b.baender(16.8, 26.2, [17, 26], 0.45),
    b.spitzblenden(17.4, 25.6, 18, 6, 3),
    uhr(s, 21.5, 21, 1.1),
    zeichneSchlitze(s, [19.3, 23.7], 13, 1.4, 0.3),
    b.spitzportal(21.5, 2.4, 4.4, 2, fuss),
    b.spitzschall(19.6, 28, 3.8, 4.6),
    b.baender(16.7, 26.3, [34], 0.5),
    b.kreuzhelm(16.9, 26.1, 34.5, 20),
  ];
  // The rock has to be painted first because the walls reach down into it. It also takes the place
  // of the plinth used by the other churches and is the one part that needs `zufall`.
  return reihe(zeichneFelssockel(s, fels, zufall, { rasenTiefe: 1.2 }), halle, turm);
};

export const zeichneErloeserkirche: Zeichnung = (s, licht) => {
  const zier = "#d4c6a2";
  const b = bauhuette(s, licht, { wand: NW_BACKSTEIN, zier, dunkel: NW_BACKSTEIN_DUNKEL, fugen: ZIEGELFUGEN });
  // Windows and buttresses are listed by hand because the transept from 25 to 35 interrupts the
  // rhythm.
  const halle = [
    b.dach(11, 50, 13, 12, { walmR: 6 }),
    b.wand(11, 50, 0, 13),
    b.fugen(11, 50, 0.7, 13),
    b.baender(10.8, 50.2, [12.4], 0.6),
    b.masswerk([13, 19, 37.5, 44], 2.8, 2.4, 7.6),
    b.streben([11, 17.5, 23.5, 36, 42.5, 50], 1, 12, 1.6),
    b.schatten(46.5, 50, 0, 13),
  ];
  const querhaus = [
    b.wand(25, 35, 0, 13),
    b.giebel(25, 35, 13, 8),
    b.rose(30, 15.8, 1.6, 1.2),
    b.masswerk([28.6], 2.8, 2.8, 8.6),
  ];
  // The brick triangle is laid first, then a trim outline over it. The inner triangle has its ends
  // swapped, x + 1.9 to x - 1.9, so the joined outline runs back the other way and leaves a band
  // instead of a filled surface.
  const wimperg = (x: number) =>
    s.eck(dreieck(x - 2, x + 2, 36.6, 3.4), NW_BACKSTEIN) +
    s.eck([...dreieck(x - 2.2, x + 2.2, 36.6, 3.6), ...dreieck(x + 1.9, x - 1.9, 36.6, 3.1)], zier);
  // The small gables follow the spire so that they stand before its foot. At 3.5 and 8.5 they span
  // 1.3 to 5.7 and 6.3 to 10.7 and do not touch.
  const turm = [
    b.schaft(1, 11, 36, 8.4),
    b.fugen(1, 11, 0.7, 36),
    b.baender(0.85, 11.15, [12, 24], 0.5),
    b.spitzportal(6, 2.8, 5.4, 3),
    b.masswerk([4.9], 13.5, 2.2, 8),
    b.spitzschall(3.8, 26.5, 4.4, 6),
    b.baender(0.7, 11.3, [36], 0.6),
    b.kreuzhelm(1.4, 10.6, 36.6, 26),
    je([3.5, 8.5], wimperg),
  ];
  return reihe(halle, querhaus, turm, b.sockel(1, 50, 0.8, "#7a6a58"));
};
