// Das Gesicht des Mondes, aus seinen Meeren und Strahlenkratern gerechnet (rot), und das Korn der Sonne (grün).

import { Vector3 } from "three";
import { glatt } from "../../welt/glatt.ts";
import { GRAD } from "../../zug/grund/kreis.ts";
import { begrenze } from "../../zug/grund/zahlen.ts";
import { wolkenRauschen as rauschen, zellHash } from "../wolken/zellrauschen.ts";

/**
 * Changing this also means changing the 128 in mitMond, which is half this edge and picks the
 * mipmap level there.
 */
export const GESICHT_KANTE = 256;
const STRAHLEN = 22;

/** Länge, Breite und Halbmesser in Grad, Dunkelheit */
// biome-ignore format: eine Tafel
const MEERE = [
  [-56, 10, 19, 0.75], [-50, 27, 15, 0.75], [-63, -6, 13, 0.7], [-42, 12, 12, 0.7], [-62, 33, 10, 0.65],
  [-72, 15, 10, 0.65], [-16, 33, 17, 1], [-28, 42, 8, 0.9], [-5, 30, 9, 0.9], [17, 28, 10.5, 1], [30, 8, 11, 1],
  [23, 14, 7, 0.95], [38, 16, 6, 0.9], [59, 17, 8.5, 1], [51, -6, 9, 0.95], [55, -14, 6, 0.9], [35, -15, 6.5, 0.9],
  [-17, -21, 11, 0.85], [-8, -17, 7, 0.8], [-39, -24, 6.5, 0.95], [-23, -10, 6.5, 0.8], [-31, 7, 8, 0.8],
  [4, 13, 5.5, 0.85], [1, 3, 4, 0.6], [86, 3, 6, 0.6], [80, -15, 5, 0.6],
  // das Meer der Kälte, ein Band im Norden
  ...Array.from({ length: 15 }, (_, k) => [-44 + 5 * k, 56 + 0.04 * (-44 + 5 * k), 5, 0.7]),
];

/** Länge, Breite, Helligkeit und Reichweite der Strahlen in Grad */
const STRAHLENKRATER = [
  [-11, -43, 0.45, 40],
  [-20, 10, 0.3, 16],
  [-38, 8, 0.25, 9],
  [-47, 24, 0.45, 5],
];

/**
 * Longitude 0, latitude 0 lands on +z, towards the viewer; positive longitude goes to +x, the
 * right, and north to +y.
 */
const aufDerKugel = (laenge: number, breite: number) =>
  new Vector3().setFromSphericalCoords(1, (90 - breite) * GRAD, laenge * GRAD);

const meere = MEERE.map(([laenge, breite, halbmesser, dunkel]) => ({
  mitte: aufDerKugel(laenge, breite),
  halbmesser: halbmesser * GRAD,
  dunkel,
}));

/**
 * Directions are spread over the full circle in STRAHLEN slots, each shifted by the hash so that
 * the rays are not evenly spaced.
 */
const krater = STRAHLENKRATER.map(([laenge, breite, hell, weite]) => ({
  mitte: aufDerKugel(laenge, breite),
  hell,
  weite: weite * GRAD,
  strahlen: Array.from({ length: STRAHLEN }, (_, n) => ({
    winkel: ((n + 0.6 * zellHash(n, 3, laenge)) / STRAHLEN) * 2 * Math.PI,
    laenge: 0.35 + 0.65 * zellHash(n, 5, breite),
  })),
}));

/** Von −0,5 bis 0,5. */
function flecken({ x, y }: Vector3, dichte: number, saat: number, stufen: number): number {
  // Octaves weigh 1/2, 1/4, 1/8 and so on. Three add up to .875, so the division below restores a
  // true mean. The factor 2.03 instead of 2 keeps the octave grids from coinciding.
  let summe = 0;
  for (let k = 0, mass = dichte; k < stufen; k++, mass *= 2.03) {
    summe += 0.5 ** (k + 1) * rauschen(x * mass, y * mass, saat + k);
  }
  return summe / (1 - 0.5 ** stufen) - 0.5;
}

/**
 * Both must be unit vectors. Rounding can lift the product just above 1, where acos would give
 * NaN.
 */
const bogen = (a: Vector3, b: Vector3) => Math.acos(Math.min(1, a.dot(b)));

function dunkelDerMeere(ort: Vector3): number {
  const ufer = 0.5 * flecken(ort, 3.2, 7, 3) + 0.14 * flecken(ort, 13, 11, 2);
  // The free share is multiplied, not summed, so overlapping seas never exceed full darkness: two
  // of .7 leave .3 · .3 = .09 free. The noise in ufer shifts each shore in units of its radius.
  let frei = 1;
  for (const { mitte, halbmesser, dunkel } of meere) {
    frei *= 1 - dunkel * (1 - glatt(0.7, 1.2, bogen(ort, mitte) / halbmesser + ufer));
  }
  return 0.42 * (1 - frei) * (1 + 0.4 * flecken(ort, 8, 20, 3));
}

function lichtDerKrater(ort: Vector3): number {
  let licht = 0;
  for (const { mitte, hell, weite, strahlen } of krater) {
    const abstand = bogen(ort, mitte);
    licht += hell * Math.exp(-((abstand / (1.2 * GRAD)) ** 2));
    // Rays start outside the bright core and stop at their reach.
    if (abstand <= 1.5 * GRAD || abstand >= weite) continue;
    const richtung = Math.atan2(ort.y - mitte.y, ort.x - mitte.x);
    let strahl = 0;
    for (const { winkel, laenge } of strahlen) {
      // acos of cos folds the difference into 0 to π, so the jump of atan2 does no harm: −3.1
      // against 3.1 gives about .08.
      const daneben = Math.acos(Math.cos(richtung - winkel));
      // Beyond a ray's own length the last factor turns negative, and the maximum discards it.
      // Taking the maximum also keeps neighbouring rays from adding up.
      strahl = Math.max(strahl, Math.exp(-((daneben / 0.09) ** 2)) * (1 - abstand / (weite * laenge)));
    }
    licht += 0.16 * hell * strahl;
  }
  // Only noise peaks above .8 count; the same peaks taken again with an offset are subtracted,
  // which sets a dark side beside each bright spot.
  const klein = (versatz: number) => Math.max(0, rauschen(22 * ort.x + versatz, 22 * ort.y + versatz, 50) - 0.8);
  return licht + 0.3 * klein(0) - 0.15 * klein(0.15);
}

function helligkeit(ort: Vector3): number {
  const hochland = 1 + 0.16 * flecken(ort, 6, 1, 5) + 0.1 * flecken(ort, 26, 3, 3) - 0.04 * ort.y;
  return hochland - dunkelDerMeere(ort) + lichtDerKrater(ort);
}

/** Malt von unten nach oben und setzt nach jeder Zeile ab. */
export function* baueMondGesicht(punkte: Uint8Array): Generator<void, void> {
  const ort = new Vector3();
  const halb = GESICHT_KANTE / 2;
  for (let j = 0; j < GESICHT_KANTE; j++) {
    for (let i = 0; i < GESICHT_KANTE; i++) {
      const [x, y] = [(i + 0.5) / halb - 1, (j + 0.5) / halb - 1];
      const innen = 1 - x * x - y * y;
      ort.set(x, y, Math.sqrt(Math.max(0, innen)));
      // Brightness may exceed 1, so it is stored divided by 1.4 and mitMond multiplies it back: 1
      // becomes 182. The flat 200 begins only past radius 1.01, which gives texture filtering at
      // the rim real neighbours.
      const rot = innen < -0.02 ? 200 : Math.round(255 * begrenze(helligkeit(ort) / 1.4));
      punkte.set([rot, Math.round(255 * (flecken(ort, 14, 40, 3) + 0.5)), 0, 255], 4 * (j * GESICHT_KANTE + i));
    }
    // The pause lets maleAmMond check its time budget between rows.
    yield;
  }
}
