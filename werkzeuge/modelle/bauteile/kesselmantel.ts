// Was jedes Teil am Kessel vom Mantel wissen muss, und die Formen, die sich daran wiederholen.

import { GRAD } from "../../../src/zug/grund/kreis.ts";
import type { Form } from "../baukasten/formen.ts";
import { drehteil, niet, reihe, stufen } from "../baukasten/formen.ts";
import type { Satz } from "../baukasten/satz.ts";
import type { Teil } from "../baukasten/teil.ts";

export const RUND = 24;
const NIETEN = 36;

/** Mitte und Radius des Mantels, auf dem bei x etwas sitzt */
export function mantelBei(x: number, { kessel, rauchkammer, stehkessel }: Satz) {
  if (stehkessel && x > stehkessel.von) return { y: stehkessel.oben - stehkessel.halb, r: stehkessel.halb };
  return { y: kessel!.y, r: rauchkammer && x < rauchkammer.bis ? rauchkammer.r : kessel!.r };
}

export const scheitel = (x: number, satz: Satz) => mantelBei(x, satz).y + mantelBei(x, satz).r;

/** Bis zu dieser Höhe verliert sich die Rundung des Kessels. */
const FUSS_M = 0.2;

/** Stellt Formen auf den Kessel; ihr Fuß legt sich um die Rundung. */
export function aufsatz(teil: Teil, x: number, satz: Satz) {
  const { y, r } = mantelBei(x, satz);
  const senke = (z: number) => r - Math.sqrt(Math.max(0.02, r * r - z * z));
  return teil.mit((f: Form) =>
    f.bilde(([u, h, z]) => [x + u, y + r + h - senke(z) * Math.max(0, 1 - Math.max(0, h) / FUSS_M), z]),
  );
}

/** Hohlkehle vom Kesselblech in einen Schaft vom Radius r */
export const kehle = (r: number, weite: number) => [
  [r + weite, -0.01],
  ...stufen(0, 90, 4).map((w) => [r + weite * (1 - Math.sin(w * GRAD)), 0.014 + 0.186 * (1 - Math.cos(w * GRAD))]),
];

export const haube = (r: number, h: number, stich: number) =>
  stufen(0, 90, 5).map((w) => [r * Math.cos(w * GRAD), h - stich + stich * Math.sin(w * GRAD)]);

export const band = (r: number, x: number, breite: number) =>
  drehteil(
    [
      [r + 0.006, x - breite / 2],
      [r + 0.006, x + breite / 2],
    ],
    RUND,
  ).laengs();

export const nietkranz = (r: number, x: number) =>
  reihe(NIETEN, (k) => niet(x, 0, r - 0.002).dreheX((2 * Math.PI * k) / NIETEN));
