// Die Farben des klaren Himmels zur Sonnenhöhe, wie sie auf der Palette lägen. Dazwischen wird gemischt.

import { Color } from "three";
import { begrenze } from "../../zug/grund/zahlen.ts";

/**
 * The order is binding: the colours in each row of TAFEL and in BEI_VOLLMOND are matched to these
 * names by position.
 */
const NAMEN = ["oben", "mitte", "unten", "glut", "ferne"] as const;

type Himmelsfarben = Record<(typeof NAMEN)[number], Color> & { glutStaerke: number };

/** Himmel hoch, in Blickhöhe und am Rand, Schein unter der Sonne, ferne Berge. */
const TAFEL: readonly (readonly [sonnenhoeheGrad: number, glutStaerke: number, farben: string])[] = [
  [-18, 0.0, "#070c1e #0c152f #162142 #162142 #0e172e"],
  [-10, 0.4, "#111b44 #243262 #424f7e #80647e #232e4e"],
  [-6, 0.75, "#2c3a7c #5c5d98 #9a7d98 #e58d66 #4b567c"],
  [-3, 0.9, "#56599c #9c719c #d88f74 #ff9f56 #74708e"],
  [-0.5, 1.0, "#6676b0 #b288a8 #eca47c #ffae5a #8c88a0"],
  [2.5, 1.0, "#6f86bc #bc9cb0 #f3b688 #ffb665 #9094a8"],
  [6.5, 0.95, "#7896c4 #c0b0bc #f4c798 #ffc67e #8f9eae"],
  [12, 0.55, "#7aa3ca #adc2cf #ede0c4 #ffe2ac #8caab4"],
  [20, 0.3, "#78a6cb #a3c5d9 #dee5dc #fff0d0 #84a7b2"],
  [60, 0.2, "#6d9dc8 #9cc1da #d8e4e0 #fff6e0 #80a6b4"],
];
/**
 * Replaces the colours of the lowest row as the moon grows stronger.
 */
const BEI_VOLLMOND = "#0e1a38 #192a52 #2a3d68 #2a3d68 #1d2c4a";

const lies = (farben: string) => farben.split(" ").map((farbe) => new Color(farbe));
const zeilen = TAFEL.map(([hoehe, glutStaerke, farben]) => ({ hoehe, glutStaerke, farben: lies(farben) }));
const mondfarben = lies(BEI_VOLLMOND);

/**
 * Makes a set for the caller to keep; klarerHimmel overwrites its colours in place.
 */
export const neueHimmelsfarben = (): Himmelsfarben =>
  Object.fromEntries([...NAMEN.map((name) => [name, new Color()]), ["glutStaerke", 0]]);

/** `mond`: wie sehr sein Licht die Nacht aufhellt, von 0 bis 1. */
export function klarerHimmel(hoeheGrad: number, mond: number, ziel: Himmelsfarben): Himmelsfarben {
  // Starts at 1 so that a row below exists. For 9 degrees the search stops at the row for 12, with
  // 6.5 below it, and t is 2.5 / 5.5, about 0.45.
  let k = 1;
  while (k < zeilen.length - 1 && zeilen[k].hoehe < hoeheGrad) k++;
  const [a, b] = [zeilen[k - 1], zeilen[k]];
  const t = begrenze((hoeheGrad - a.hoehe) / (b.hoehe - a.hoehe));
  for (const [i, name] of NAMEN.entries()) {
    // Copying first keeps the mixing out of the shared table.
    ziel[name].copy(a.farben[i]);
    // Moonlight acts just in the lowest interval and before the mix with b. At -14 degrees half of
    // it remains, at -10 none, so there is no jump into the next interval.
    if (k === 1) ziel[name].lerp(mondfarben[i], mond);
    ziel[name].lerp(b.farben[i], t);
  }
  ziel.glutStaerke = a.glutStaerke + (b.glutStaerke - a.glutStaerke) * t;
  return ziel;
}
