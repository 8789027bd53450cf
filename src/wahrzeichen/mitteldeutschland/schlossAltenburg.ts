// Das Altenburger Schloss auf seinem Porphyrfelsen, rechts die Schlosskirche.

import { achsen, ecken } from "../../zeichnen/elemente/aufriss.ts";
import { zeichneFelssockel } from "../../zeichnen/elemente/untergrund.ts";
import type { Bildteil } from "../../zeichnen/fahrzeug/formen.ts";
import { schritte } from "../../zeichnen/stift/teilung.ts";
import type { Zufall } from "../../zeichnen/stift/typen.ts";
import { gespiegelt } from "../../zeichnen/stift/weg.ts";
import { bewaldeHuegel } from "../bausteine/wald.ts";
import { type Bauhuette, bauwerk, mitStoffen, WALDSCHATTEN } from "./bauhuette.ts";

const PUTZ = { wand: "#d3ba8c", zier: "#b79d6e", schiefer: "#535960" };
const SEITE = "#bea576";
const HELL = "#e4dac4";
/**
 * The level top from 12.6 to 113 lies at 16, the base of every wing; only the church reaches
 * further down.
 */
const FELS = ecken([0, 0], [6, 7], [10, 12.5], [12.6, 16], [113, 16], [117, 12.5], [121, 6], [124, 0]);

/**
 * Rows start at 17.4 and rise by 4.3, so five of them end at 36.6, under the main wing's cornice
 * at 37.5, and four end at 32.3, under the side wing's at 33.
 */
function zeichneFenstergeschosse(
  b: Bauhuette,
  x0: number,
  x1: number,
  geschosse: number,
  schritt: number,
  w = 1.2,
): Bildteil {
  // The right limit subtracts the window's width as well as a margin of 0.6, because the positions
  // are left edges. For 45 to 54 with w = 1.2 the range is 46.2 to 52.2.
  const xs = schritte(x0 + 1.2, x1 - 0.6 - w, schritt);
  // Only the lowest row, k = 0, gets a bank.
  return achsen(17.4, 4.3, geschosse).map((y, k) => b.fenster(xs, y, w, 2, { bank: k === 0 }));
}

const fels = ({ s }: Bauhuette, zufall: Zufall) =>
  zeichneFelssockel(s, FELS, zufall, { fels: "#9c7c6a", rasenTiefe: 1.2 });

/**
 * This tower and the next two start at 36, below the eaves at 38, so the main roof drawn later
 * hides their feet.
 */
const spitzerTurm = (b: Bauhuette): Bildteil => [
  b.s.feld(29.5, 34.1, 36, 48, HELL),
  b.helm(29, 34.6, 48, 7.6),
  b.knauf(31.8, 55.4, 0.2, 0.4),
];

/**
 * Hood, aufsatz and upper hood overlap slightly: the first ends at 56.8 and the next piece starts
 * at 56.2.
 */
const hausmannsturm = (b: Bauhuette): Bildteil => [
  b.s.feld(59, 65, 36, 52, PUTZ.wand),
  b.scheibe(61.4, 47, 1.2, 1.8),
  b.schatten(63.6, 65, 36, 52, SEITE),
  b.gesims(58.8, 65.2, 52, 0.4, 0.2),
  b.haube(62, 52.4, 6.4, 4.4, 1.04, 0.3),
  b.aufsatz(62, 56.2, 1.8, 2.6),
  b.durchblick(62, 56.6, 0.8, 1.6),
  b.haube(62, 58.8, 2.4, 2.2, 1.04, 0.2),
  b.knauf(62, 61, 0.2, 0.8),
];

const kleinerTurm = (b: Bauhuette): Bildteil => [
  b.s.feld(66, 70.4, 36, 48, PUTZ.wand),
  b.schatten(69, 70.4, 36, 48, SEITE),
  b.haube(68.2, 48, 4.8, 3.6, 1.04, 0.25),
  b.knauf(68.2, 51.4, 0.18, 0.6),
];

/**
 * With b.s.fein at 0 or below there are fewer dormers and the windows stand wider apart. The two
 * window calls skip 45 to 54, which risalit covers, and start at 19.9, where eckturm ends.
 */
const hauptfluegel = (b: Bauhuette): Bildteil => [
  b.schieferdach(18, 74, 38, 8, 0.4, { walmL: 3, walmR: 3 }),
  b.gauben(21, 71, 39.6, b.s.fein > 0 ? 12 : 7, 1, 1.4, PUTZ.schiefer, HELL),
  b.gauben(26, 66, 43, b.s.fein > 0 ? 6 : 3, 0.8, 1.1, PUTZ.schiefer, HELL),
  b.s.feld(18, 74, 16, 38, PUTZ.wand),
  b.gesims(17.8, 74.2, 37.5, 0.5, 0.2),
  b.band(18, 74, 16, 1),
  b.geschosslinien(18, 74, 17, 37.5, 4.4, 60),
  zeichneFenstergeschosse(b, 19.9, 45, 5, b.s.fein > 0 ? 3 : 4.2),
  zeichneFenstergeschosse(b, 54, 72.2, 5, b.s.fein > 0 ? 3 : 4.2),
];

/**
 * The wall rises to 38.4, past the foot of the giebel at 38, so the joint stays closed.
 */
const risalit = (b: Bauhuette): Bildteil => [
  b.s.feld(45, 54, 16, 38.4, PUTZ.wand),
  b.schatten(52.6, 54, 16, 38, SEITE),
  zeichneFenstergeschosse(b, 45, 54, 5, 2.6),
  b.giebel(44.6, 54.4, 38, 4.4),
  b.ortgang(44.4, 54.6, 38, 4.6, 0.3),
  b.auge(49.5, 39.8, 0.8),
];

/**
 * Narrower windows and a shorter step than elsewhere, since the wall is only 6.4 wide; the range
 * is 14.7 to 18.3.
 */
const eckturm = (b: Bauhuette): Bildteil => [
  b.s.feld(13.5, 19.9, 16, 41, PUTZ.wand),
  b.schatten(18.4, 19.9, 16, 41, SEITE),
  zeichneFenstergeschosse(b, 13.5, 19.9, 5, 2.4, 1),
  b.gesims(13.3, 20.1, 41, 0.5, 0.2),
  b.haube(16.7, 41.4, 7, 4.6, 1.04, 0.3),
  b.aufsatz(16.7, 45.2, 1.6, 2),
  b.kegel(16.7, 47.2, 2.2, 2.4),
  b.knauf(16.7, 49.5, 0.15, 0.4),
];

function schlosskirche(bau: Bauhuette): Bildteil {
  // From here on, b carries the church's own stone, so calls without a colour use it. The
  // substructure goes down to 0 in front of the rock, and the nave starts at 17.1, the top of the
  // parapet.
  const b = mitStoffen(bau, { wand: "#b9a27b", zier: HELL, dunkel: "#9f9480" });
  return [
    b.mauer(72, 91, 0, 16, 0.4, HELL),
    b.bogenloch([74, 80.6], 0, 5, 9.5),
    b.bruestung(72, 91, 16, 1.1),
    b.schieferdach(74, 89, 35, 13, 0.3, { walmR: 6 }),
    b.mauer(74, 89, 17.1, 35.1, 17.2),
    b.masswerk([75.6, 80.4, 85.2], 20, 2.4, 11),
    b.pfeiler(achsen(74.3, 4.8, 4), 1, 17.1, 33, 2.2, 2),
    b.aufsatz(81.6, 46, 1.8, 3.2),
    b.durchblick(81.6, 46.4, 1, 2),
    b.helm(80.4, 82.8, 49.2, 14),
    b.knauf(81.6, 62.6, 0.2, 0.6),
  ];
}

/**
 * The half outline ends on the axis 108.7 and is mirrored there, so the gable spans 105.5 to
 * 111.9; the scheibe shares that axis.
 */
const seitenfluegel = (b: Bauhuette): Bildteil => [
  b.schieferdach(89, 112, 33.4, 7, 0.4),
  b.gauben(91, 106, 35, 4, 1, 1.4, PUTZ.schiefer, HELL),
  b.s.feld(89, 112, 16, 33.4, HELL),
  b.band(89, 112, 16, 1),
  b.gesims(88.8, 112.2, 33, 0.4, 0.2),
  zeichneFenstergeschosse(b, 89, 112, 4, b.s.fein > 0 ? 2.8 : 4.2),
  b.s.eck(gespiegelt(ecken([105.5, 33.4], [105.5, 37.4], [106.5, 38], [108.7, 40.6]), 108.7), HELL),
  b.scheibe(108, 34.4, 1.4, 2),
  b.s.kreis(108.7, 38.4, 0.5, PUTZ.zier),
  b.schatten(110.6, 112, 16, 33.4, "#00000012"),
];

/**
 * The predicate is false from 71 to 92, one unit beyond the church's substructure on either side,
 * so that the trees leave it in view.
 */
const wald = ({ s }: Bauhuette, zufall: Zufall) =>
  bewaldeHuegel(s, FELS, zufall, WALDSCHATTEN, { bis: 11, frei: (x) => x < 71 || x > 92 });

/**
 * Back to front: the three towers precede the main roof, while risalit, eckturm and church follow
 * the wing they stand before.
 */
export const zeichneSchlossAltenburg = bauwerk(
  PUTZ,
  fels,
  spitzerTurm,
  hausmannsturm,
  kleinerTurm,
  hauptfluegel,
  risalit,
  eckturm,
  schlosskirche,
  seitenfluegel,
  wald,
);
