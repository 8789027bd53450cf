// Schloss Burg an der Wupper im Wiederaufbau; der Bergfried steht nach seinem Einsturz im Gerüst.

import { achsen, ecken, linien } from "../../zeichnen/elemente/aufriss.ts";
import { zeichneGiebeldreieck } from "../../zeichnen/elemente/dach.ts";
import { FARBE } from "../../zeichnen/elemente/farben.ts";
import { zeichneRechteckfenster, zeichneRundbogenfenster } from "../../zeichnen/elemente/fenster.ts";
import type { Massstift } from "../../zeichnen/elemente/massstab.ts";
import {
  zeichneBruchsteinfugen,
  zeichneEckquader,
  zeichneEckquaderpaar,
  zeichneMauerblock,
  zeichneSchlitze,
} from "../../zeichnen/elemente/mauerwerk.ts";
import { alsBoden, alsDach } from "../../zeichnen/elemente/schneelast.ts";
import { zeichneTurmknauf } from "../../zeichnen/elemente/turmzier.ts";
import { type Bildteil, reihe } from "../../zeichnen/fahrzeug/formen.ts";
import { findeProfilMinimum } from "../../zeichnen/stift/profil.ts";
import { feldgrenzen, je, zaehle } from "../../zeichnen/stift/teilung.ts";
import type { Linie, Vieleck, Zufall } from "../../zeichnen/stift/typen.ts";
import { dreieck, senkrechte, trapez, waagrechte } from "../../zeichnen/stift/weg.ts";
import { bewaldeHuegel } from "../bausteine/wald.ts";
import type { Zeichnung } from "../eintrag.ts";
import { type Bauhuette, bauhuette, NW_SCHIEFER } from "./bauhuette.ts";

const BRUCHSTEIN = "#8e8a7e";
const DUNKEL = "#7a766b";
const SANDSTEIN = "#cbc4ad";
const GEFACH = "#e2dac7";
const BALKEN = "#5a4028";
const GERUEST = "#8a6a48";
/**
 * Outline of the hill from left foot to right foot, with a plateau at 42 between x = 40 and 104.
 * It is both painted and queried for the wall feet, so a change here moves the foundations too.
 */
const BURGBERG = ecken([0, 0], [12, 10], [24, 28], [34, 38], [40, 42], [104, 42], [110, 34], [116, 14], [120, 0]);

/**
 * The bundle handed to each part of the castle. All parts draw on the same zufall, one after
 * another in the order of TEILE.
 */
interface Baustelle {
  s: Massstift;
  b: Bauhuette;
  licht: string;
  zufall: Zufall;
}

/**
 * Draws n equal fields between x0 and x1, so n must be at least 1. The indices in fensterFelder
 * count from 0; those fields get a window, the others a brace. Without fine detail the timbers
 * drop out while infill and windows remain.
 */
function zeichneFachwerkband(
  s: Massstift,
  x0: number,
  x1: number,
  y0: number,
  y1: number,
  n: number,
  fensterFelder: readonly number[],
  licht: string,
  gefachFarbe = GEFACH,
  balkenFarbe = BALKEN,
): string {
  const fach = (x1 - x0) / n;
  const brust = y0 + 0.3 * (y1 - y0);
  // Even fields lean to the left going up, odd ones to the right. With six fields from 40 to 53,
  // fields 2 and 3 both start at the foot x = 46.5 and spread to 44.33 and 48.67, forming a V.
  const streben = zaehle(n)
    .filter((k) => !fensterFelder.includes(k))
    .map((k): Linie => [x0 + (k + 1 - (k % 2)) * fach, y0, x0 + (k + (k % 2)) * fach, y1]);
  // The outer rails are inset by 0.1, half the line width of 0.2, so they stay inside the band.
  const rahmen = [...waagrechte([y0 + 0.1, y1 - 0.1, brust], x0, x1), ...senkrechte(feldgrenzen(x0, x1, n), y0, y1)];
  return reihe(
    s.feld(x0, x1, y0, y1, gefachFarbe),
    s.fein > 0 && s.striche([...rahmen, ...streben], balkenFarbe, 0.2),
    je(fensterFelder, (k) =>
      zeichneRechteckfenster(s, x0 + (k + 0.22) * fach, brust + 0.15, 0.56 * fach, 0.72 * (y1 - brust), licht, null, {
        bank: false,
      }),
    ),
  );
}

/**
 * The glass takes the middle 60 percent of the width and is 0.45 lower than the body, so h must be
 * larger than that. With w = 1.5 and h = 1.7 the pane measures 0.9 by 1.25.
 */
function zeichneEinzelgaube(
  s: Massstift,
  x: number,
  y: number,
  w: number,
  h: number,
  glas: string,
  dach = NW_SCHIEFER,
): string {
  return reihe(
    s.kasten(x, y, w, h, "#6a6e74"),
    s.kasten(x + 0.2 * w, y + 0.2, 0.6 * w, h - 0.45, glas, s.fein > 0),
    alsDach(s.eck(dreieck(x - 0.25, x + w + 0.25, y + h, 0.55 * w), dach)),
  );
}

function zeichneHangturm(
  s: Massstift,
  profil: Vieleck,
  x: number,
  w: number,
  oben: number,
  farbe: string,
  zufall: Zufall,
): string {
  const [x0, x1] = [x - w / 2, x + w / 2];
  // Taking the lowest ground under the whole width, and one unit more, keeps the foot from
  // floating on a slope. A tower from 104.4 to 110 on BURGBERG meets its lowest point 34 at the
  // right edge, so its foot is at 33.
  const fuss = findeProfilMinimum(profil, x0, x1) - 1;
  return reihe(
    s.feld(x0, x1, fuss, oben, farbe),
    zeichneBruchsteinfugen(s, x0 + 0.3, x1 - 0.3, fuss + 0.5, oben - 0.3, zufall),
    s.feld(x + 0.12 * w, x1, fuss, oben, "#00000022", false),
  );
}

/**
 * Same rule as in zeichneHangturm, tied to BURGBERG: from 53 to 80 the ground is level at 42,
 * which gives 41. Corner stones have to ask with the same range as their wall, or their feet would
 * differ.
 */
const mauerfuss = (x0: number, x1: number) => findeProfilMinimum(BURGBERG, x0, x1) - 1;
const eisenknauf = (s: Massstift, x: number, y: number, r: number, dorn: number) =>
  zeichneTurmknauf(s, x, y, r, FARBE.eisen, dorn);

/**
 * The joints keep a margin inside the wall on all four sides, so no line crosses its edge.
 */
function bruchsteinmauer({ s, b, zufall }: Baustelle, x0: number, x1: number, oben: number): string {
  const fuss = mauerfuss(x0, x1);
  return b.wand(x0, x1, fuss, oben) + zeichneBruchsteinfugen(s, x0 + 0.4, x1 - 0.4, fuss + 0.6, oben - 0.3, zufall);
}

function bergfried({ s, b, zufall }: Baustelle): Bildteil {
  // The broken edge, running from the right up to the left. It is used twice: as part of the tower
  // outline and as one side of the pale strip, whose remaining points lead back in the opposite
  // direction.
  const abbruch = ecken([73, 69], [71, 70.5], [69.8, 72.8], [68, 73.6]);
  // Each point becomes a cross of two strokes, one unit long, for the wall anchors.
  const anker = ecken([64, 71], [67.5, 71], [64, 67], [67.5, 67], [70.5, 67]).flatMap(([x, y]) =>
    linien([x - 0.5, y, x + 0.5, y], [x, y - 0.5, x, y + 0.5]),
  );
  // The body starts at 52, but the palas roof painted later covers it up to 65, so the joints
  // begin there. They come in two patches because the right one must end at 68.3, below the broken
  // edge at 69.
  return [
    s.eck([[62, 52], [73, 52], ...abbruch, [67, 76], [62, 76]], BRUCHSTEIN),
    zeichneBruchsteinfugen(s, 62.5, 66.7, 65, 75.6, zufall),
    zeichneBruchsteinfugen(s, 66.7, 72.5, 65, 68.3, zufall),
    s.eck(ecken([70.4, 52], [73, 52], [73, 69], [71, 70.5], [70.4, 71.7]), "#0000001c", false),
    s.eck([...abbruch, [67.7, 73], [69.4, 72.2], [70.7, 69.9], [72.8, 68.5]], "#a7a294", false),
    s.fein > 0 && s.striche(anker, FARBE.eisen, 0.14),
    b.bogenloch(65.4, 68.5, 1.1, 2.2),
    zeichneSchlitze(s, [66.6], 72.6, 1.4, 0.3),
  ];
}

/**
 * The poles start at 62, where the palas roof hides their feet. The outer ones at 61 and 74 stand
 * just outside the tower, which spans 62 to 73. The planks rest on the top rail: 76.6 + 0.28 =
 * 76.88.
 */
function geruest({ s }: Baustelle): Bildteil {
  return [
    je([61, 65.8, 68.8, 74], (x) => s.feld(x - 0.17, x + 0.17, 62, 78.2, GERUEST, false)),
    je([67.5, 70.5, 73.5, 76.6], (y) => s.feld(60.4, 74.6, y, y + 0.28, GERUEST, false)),
    s.fein > 0 &&
      s.striche(linien([61, 67.5, 65.8, 70.5], [68.8, 70.5, 74, 73.5], [61, 73.5, 65.8, 76.6]), GERUEST, 0.16),
    s.feld(68.4, 73.8, 76.88, 77.1, "#9c7c56", false),
  ];
}

function palas(bau: Baustelle): Bildteil {
  const { s, b, licht } = bau;
  // x is the centre of the axis. The sandstone arch comes first as a backing, and the two openings
  // cut into it from x - 1.15 and x + 0.15, each 1 wide, leave a post of 0.3 between them.
  const fensterachse = (x: number) => [
    b.fenster([x - 0.6], 43.5, 1.2, 1.8),
    s.bogen(x - 1.45, 46.9, 2.9, 4.6, SANDSTEIN, true),
    je([x - 1.15, x + 0.15], (kante) => zeichneRundbogenfenster(s, kante, 47.2, 1, 3.6, licht)),
    b.baender(x - 1.6, x + 1.6, [46.7], 0.3),
  ];
  // The lower dormer row starts at 62.4, clear of the cross gable that ends at 61.6. Only the
  // right corner gets quoins here; at x = 53 the kemenate brings its own.
  return [
    b.dach(53, 80, 53, 12),
    je([55.5, 77], (x) => s.kasten(x, 59, 1.1, 8, DUNKEL) + b.wand(x - 0.2, x + 1.3, 66.6, 67.05)),
    je(achsen(62.4, 2.7, 6), (x) => zeichneEinzelgaube(s, x, 54.4, 1.5, 1.7, licht)),
    je(achsen(64, 4.4, 3), (x) => zeichneEinzelgaube(s, x, 59.6, 1.2, 1.4, licht)),
    bruchsteinmauer(bau, 53, 80, 53),
    zeichneEckquader(s, 80, mauerfuss(53, 80), 53, SANDSTEIN, { rechts: true }),
    zeichneMauerblock(s, 53, 80, 1.1, DUNKEL, 41.5),
    [57.2, 61.8, 66.3, 70.8, 75.2].map(fensterachse),
    b.gesims(53, 80, 52.4, 0.45),
  ];
}

/**
 * The wall starts at 52.85, slightly below the eaves at 53, so no strip of roof shows under it. It
 * has to follow the palas to cover the roof.
 */
function zwerchhaus({ s, b, zufall }: Baustelle): Bildteil {
  return [
    b.wand(57, 61.6, 52.85, 58),
    zeichneBruchsteinfugen(s, 57.3, 61.3, 53, 57.7, zufall),
    b.rundfenster([58.7], 54.2, 1.2, 2.6),
    b.giebel(57, 61.6, 58, 4, 0.3, 0.35),
    eisenknauf(s, 59.3, 62.3, 0.3, 1.2),
  ];
}

/**
 * The starts 42.9 and 42.85 differ because the widths do: both rows are centred on 43.5, 47 and
 * 50.5. The beam at the top ends at 55.25, the foot of fachwerkgiebel.
 */
function kemenate(bau: Baustelle): Bildteil {
  const { s, b, licht } = bau;
  return [
    bruchsteinmauer(bau, 40, 53, 51),
    zeichneEckquaderpaar(s, 40, 53, mauerfuss(40, 53), 51, SANDSTEIN),
    b.fenster(achsen(42.9, 3.5, 3), 43.4, 1.2, 1.9),
    b.fenster(achsen(42.85, 3.5, 3), 47.2, 1.3, 2.2),
    b.baender(39.8, 53.2, [50.6], 0.5),
    zeichneFachwerkband(s, 40, 53, 51.1, 55, 6, [1, 4], licht),
    s.feld(39.7, 53.3, 54.9, 55.25, BALKEN),
  ];
}

function fachwerkgiebel({ s, licht }: Baustelle): Bildteil {
  const [mitte, halb, fuss, hoehe] = [46.5, 6.5, 55.25, 9.75];
  // The available half width shrinks evenly with height. At v = 1.4 it is 6.5 * (1 - 1.4 / 9.75),
  // about 5.57, so the beam runs from 40.93 to 52.07 and ends on the roof slope.
  const kehlbalken = [1.4, 4.6].flatMap((v) => {
    const weite = halb * (1 - v / hoehe);
    return waagrechte([fuss + v], mitte - weite, mitte + weite);
  });
  // q is the distance from the middle as a share of the half width, and the post height falls by
  // the same share. For 0.33 the post stands at 48.645 and is about 6.53 high. The sign turns each
  // foot brace outwards; it starts at 56.65, the height of the lower collar beam.
  const pfosten = [-0.33, -0.66, 0.33, 0.66].flatMap((q) => {
    const x = mitte + halb * q;
    return linien([x, fuss, x, fuss + hoehe * (1 - Math.abs(q))], [x, 56.65, x + 1.105 * Math.sign(q), fuss]);
  });
  // The infill triangle and the roof edge share the tip at 65, as 55.25 + 9.75 equals 55 + 10. The
  // edge is drawn with mauer: false after timbers and windows, so that no second wall surface
  // covers them.
  return [
    s.eck(dreieck(40, 53, fuss, hoehe), GEFACH),
    s.fein > 0 && s.striche([...kehlbalken, ...pfosten], BALKEN, 0.2),
    je([44.95, 47.15], (x) => zeichneRechteckfenster(s, x, 57.1, 0.9, 1.6, licht, null, { bank: false })),
    zeichneRechteckfenster(s, 46.1, 60.4, 0.8, 1.4, licht, null, { bank: false }),
    zeichneGiebeldreieck(s, 40, 53, 55, 10, GEFACH, NW_SCHIEFER, { ueber: 0.45, band: 0.45, mauer: false }),
    eisenknauf(s, mitte, 65.4, 0.3, 1.4),
  ];
}

/**
 * The corbel widens from 1 to 2.4, the width of the storey resting on it at 48. The cone follows
 * at 54 and ends at 58.5 under the finial.
 */
function erker({ s, b, licht }: Baustelle): Bildteil {
  return [
    s.eck(trapez(41.25, 1, 2.4, 46.6, 48), DUNKEL),
    b.geschoss(40.05, 42.45, 48, 54, 41.55),
    s.bogen(40.9, 50.3, 0.7, 1.6, licht, s.fein > 0),
    b.baender(39.9, 42.6, [53.7], 0.35),
    b.kegel(39.85, 42.65, 54, 4.5),
    eisenknauf(s, 41.25, 58.5, 0.18, 0.7),
  ];
}

/**
 * The index k raises the slits by 5 each time, to 45.5, 50.5 and 55.5. The timbered top is 4 wide
 * on a shaft of 3.6 and so overhangs on both sides.
 */
function treppenturm({ s, b, licht, zufall }: Baustelle): Bildteil {
  return [
    zeichneHangturm(s, BURGBERG, 92.6, 3.6, 61, BRUCHSTEIN, zufall),
    je([93, 93.2, 92.9], (x, k) => zeichneSchlitze(s, [x], 45.5 + 5 * k, 1.2, 0.3)),
    zeichneFachwerkband(s, 90.6, 94.6, 61, 63.6, 3, [1], licht),
    b.kegel(90.3, 94.9, 63.6, 7),
    eisenknauf(s, 92.6, 70.6, 0.22, 0.9),
  ];
}

function torhaus(bau: Baustelle): Bildteil {
  const { s, b, licht } = bau;
  const ecktuermchen = (x: number): Bildteil => [
    s.eck(trapez(x, 0.7, 1.8, 54.9, 56), BALKEN),
    s.feld(x - 0.9, x + 0.9, 56, 59.4, GEFACH),
    s.fein > 0 && s.striche(waagrechte([57.8, 56.1], x - 0.9, x + 0.9), BALKEN, 0.16),
    s.feld(x - 0.3, x + 0.3, 56.5, 57.5, licht, false),
    b.kegel(x - 1.05, x + 1.05, 59.4, 4.6),
    eisenknauf(s, x, 64, 0.15, 0.6),
  ];
  // Each storey projects a little further: the wall spans 80 to 91, the first timber band 79.7 to
  // 91.3, the second 79.45 to 91.55. Their window fields alternate, so braces and windows swap
  // places from one band to the next.
  return [
    b.dach(79.7, 91.3, 57.6, 7.5, { ueber: 0.45, walmR: 2.6 }),
    zeichneEinzelgaube(s, 84.6, 59.1, 1.8, 2.2, licht),
    bruchsteinmauer(bau, 80, 91, 50),
    zeichneEckquader(s, 91, mauerfuss(80, 91), 50, SANDSTEIN, { rechts: true }),
    b.rundportal(85.5, 3, 4.4, 1, 42),
    b.fenster([81.7, 88.3], 47, 1, 1.6),
    s.feld(79.6, 91.4, 49.9, 50.3, BALKEN),
    zeichneFachwerkband(s, 79.7, 91.3, 50.3, 53.9, 5, [0, 2, 4], licht),
    s.feld(79.45, 91.55, 53.9, 54.2, BALKEN),
    zeichneFachwerkband(s, 79.45, 91.55, 54.2, 57.6, 5, [1, 3], licht),
    b.schatten(89.4, 91, 50, 57.6, "#00000018"),
    [79.9, 91.1].map(ecktuermchen),
  ];
}

/**
 * The dark field goes down first as the open depth of the walk; parapet, posts and roof are then
 * laid over it.
 */
function wehrgang(bau: Baustelle): Bildteil {
  const { s, b } = bau;
  return [
    bruchsteinmauer(bau, 94.4, 104.4, 49),
    s.feld(94.4, 104.4, 49, 51.5, FARBE.loch),
    s.feld(94.4, 104.4, 49, 49.9, BALKEN),
    je(achsen(94.6, 1.45, 7), (x) => s.kasten(x, 49, 0.22, 2.5, BALKEN, false)),
    alsDach(s.eck(ecken([94.2, 51.4], [104.4, 51.4], [104.4, 52.4], [94.2, 52.1]), NW_SCHIEFER)),
    s.fein > 0 && b.schatten(94.4, 104.4, 51.1, 51.4, "#00000033"),
  ];
}

/**
 * The small corbels from 54.9 to 55.5 carry the band, whose top at 56.1 is the foot of the cone.
 */
function diebsturm({ s, b, licht, zufall }: Baustelle): Bildteil {
  return [
    zeichneHangturm(s, BURGBERG, 107.2, 5.6, 56, BRUCHSTEIN, zufall),
    zeichneSchlitze(s, [106.2, 108.4], 46, 1.3, 0.3),
    s.bogen(106.7, 51, 1, 2, licht, s.fein > 0),
    b.baender(104.1, 110.3, [55.5], 0.6),
    s.fein > 0 && je(achsen(104.4, 0.9, 7), (x) => s.kasten(x, 54.9, 0.35, 0.6, DUNKEL, false)),
    b.kegel(104, 110.4, 56.1, 9),
    eisenknauf(s, 107.2, 65.2, 0.25, 1),
  ];
}

/**
 * This is the painting order, from back to front. The keep and its scaffold come before the palas,
 * which hides their feet; the timber gable follows the kemenate it stands on, and the oriel comes
 * after both.
 */
const TEILE = [
  bergfried,
  geruest,
  palas,
  zwerchhaus,
  kemenate,
  fachwerkgiebel,
  erker,
  treppenturm,
  torhaus,
  wehrgang,
  diebsturm,
];

/**
 * Hill and trees are painted before the buildings. The trees get the limit 39, below the plateau
 * at 42.
 */
export const zeichneSchlossBurg: Zeichnung = (s, licht, zufall) => {
  const bau = { s, licht, zufall, b: bauhuette(s, licht, { wand: BRUCHSTEIN, zier: SANDSTEIN }) };
  return reihe(
    alsBoden(s.eck(BURGBERG, "#4d6640")),
    bewaldeHuegel(s, BURGBERG, zufall, "#3d5434", { bis: 39 }),
    TEILE.map((teil) => teil(bau)),
  );
};
