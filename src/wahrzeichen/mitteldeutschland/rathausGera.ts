// Das weiße Geraer Rathaus mit dem Turm vor der Mitte.

import { uhr } from "../../zeichnen/elemente/uhr.ts";
import type { Bildteil } from "../../zeichnen/fahrzeug/formen.ts";
import { type Bauhuette, bauwerk } from "./bauhuette.ts";

const PUTZ = { wand: "#ece8de", zier: "#cfc6b2", dunkel: "#a89c86", schiefer: "#4c525c" };
/**
 * An opaque colour passed to schatten where other shades are translucent black, so the tower's
 * side replaces the wall colour instead of darkening it.
 */
const TURMSEITE = "#d4cec1";
/**
 * Centre of the tower. The walls, such as 13 to 19.4, are written out around it, so changing this
 * value alone would shift hoods and clock off the shaft.
 */
const ACHSE = 16.2;

/**
 * The ground floor may have its own positions; if oben is omitted, both upper rows repeat unten.
 */
const fensterachsen = (b: Bauhuette, unten: number[], oben = unten): Bildteil => [
  b.fenster(unten, 1.8, 1.4, 2.1),
  b.fenster(oben, 6.6, 1.4, 2.4),
  b.fenster(oben, 11, 1.4, 2.1),
];

/**
 * Dormers and windows leave out the tower's place around 12.4 to 20. The wall runs on to 34, while
 * roof and eaves cornice stop near 23, where the gable of seitenfluegel begins.
 */
const haus = (b: Bauhuette): Bildteil => [
  b.schieferdach(0, 23, 14.5, 10.5, 0.4, { walmL: 3 }),
  b.gauben(2, 12, 16.7, 3, 1.2, 1.6),
  b.gauben(19.5, 23, 16.7, 1, 1.2, 1.6),
  b.s.feld(0, 34, 0, 14.5, PUTZ.wand),
  b.band(0, 34, 0, 0.8),
  b.gesims(0, 34, 5.4, 0.35, 0.15),
  b.gesims(0, 34, 10, 0.3, 0.1),
  b.gesims(-0.2, 22.6, 14, 0.5, 0.2),
  b.geschosslinien(0, 34, 0.8, 14.5, 3.6, 30, "#00000010"),
  fensterachsen(b, [1.6, 4.4, 8.6], [1.6, 4.4, 7.2, 10, 20.4]),
];

/**
 * Draws no wall below 14.5 and relies on haus having laid it up to 34. The ortgang is 0.2 wider at
 * each side and 0.2 higher than the giebel, so it follows its edge. Windows and slit in the gable
 * are centred on 28.5.
 */
const seitenfluegel = (b: Bauhuette): Bildteil => [
  b.giebel(23, 34, 14.5, 12.6),
  b.giebelschatten(23, 34, 14.5, 12.6, "#00000010"),
  b.ortgang(22.8, 34.2, 14.5, 12.8, 0.35, PUTZ.schiefer),
  fensterachsen(b, [24.6, 27.8, 31]),
  b.fenster([25.9, 29.7], 16.1, 1.4, 2.1),
  b.fenster(27.8, 20.1, 1.4, 2.1),
  b.scharte(28.1, 23.7, 0.8, 1.2),
  b.schatten(32.8, 34, 0, 14.5, "#00000010"),
];

/**
 * The inner kasten leaves a frame of 0.4 at the sides and 0.3 above and below. The small giebel
 * starts at 8.4, the top of the outer one.
 */
const turmfuss = (b: Bauhuette): Bildteil => [
  b.s.feld(12.4, 20, 0, 15, PUTZ.wand),
  b.band(12.4, 20, 0, 0.8),
  b.portal(ACHSE, 0, 2.6, 4.6, { art: "rund", tympanon: "#bfb49e", figuren: 2, figurFarbe: "#c9bea8" }),
  b.s.kasten(14, 5.8, 4.4, 2.6, PUTZ.zier),
  b.s.kasten(14.4, 6.1, 3.6, 2, "#b3a78f", false),
  b.giebel(13.8, 18.6, 8.4, 1.2, PUTZ.zier),
  b.gesims(12.2, 20.2, 15, 0.5, 0.2),
];

/**
 * Windows and cornices both repeat every 5 units, so each cornice stays between two windows: the
 * first ends at 19.4, the cornice lies at 21, the next starts at 22.4.
 */
const turmschaft = (b: Bauhuette): Bildteil => [
  b.s.feld(13, 19.4, 15.5, 33.5, PUTZ.wand),
  b.schatten(17.9, 19.4, 15.5, 33.5, TURMSEITE),
  b.schatten(13, 14, 15.5, 33.5, "#00000008"),
  b.fenster(ACHSE - 0.6, [17.4, 22.4, 27.4], 1.2, 2, { sprossen: false }),
  b.gesims(13, 19.4, [21, 26, 31], 0.25, 0.1),
  b.gesims(12.6, 19.8, 33.5, 0.5, 0.2),
  b.bruestung(12.6, 19.8, 34, 1),
];

/**
 * Starts on the parapet's top at 35. The needle reaches from 50.3 to 56, and both final knauf
 * calls thread onto it, so they come after it.
 */
const tuermerstube = (b: Bauhuette): Bildteil => [
  b.s.feld(13.3, 19.1, 35, 40.4, PUTZ.wand),
  b.schatten(17.9, 19.1, 35, 40.4, TURMSEITE),
  uhr(b.s, ACHSE, 37.9, 1.2, { blatt: "#9c3a2e" }),
  b.scheibe([13.9, 17.9], 38.6, 0.6, 1.2),
  b.gesims(13, 19.4, 40.4, 0.4, 0.2),
  b.haube(ACHSE, 40.8, 6.6, 4.4, 1.02, 0.3),
  b.aufsatz(ACHSE, 44.6, 2, 3),
  b.durchblick(ACHSE, 45, 0.8, 2),
  b.haube(ACHSE, 47.6, 2.6, 2.8, 1.06, 0.2),
  b.nadel(ACHSE, 50.3, 0.4, 5.7),
  b.knauf(ACHSE, 52.4, 0.24, 0.3),
  b.knauf(ACHSE, 55.3, 0.18, 0.5),
];

export const zeichneRathausGera = bauwerk(PUTZ, haus, seitenfluegel, turmfuss, turmschaft, tuermerstube);
