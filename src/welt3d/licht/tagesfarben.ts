// Die Farben des Tages zur Sonnenhöhe: eine Farbtafel, wie sie auf der Palette läge. Dazwischen wird gemischt.

export type Farbe = readonly [r: number, g: number, b: number];

/**
 * Reads the digit pairs after the "#", so "#ff8000" becomes 1, about 0.502 and 0. Short forms with
 * three digits would give NaN.
 */
const hex = (text: string): Farbe =>
  [1, 3, 5].map((i) => Number.parseInt(text.slice(i, i + 2), 16) / 255) as unknown as Farbe;

/**
 * Mixes the values as they stand, without going through linear light. t is not limited here;
 * tagesfarben does that.
 */
export function mische(a: string | Farbe, b: string | Farbe, t: number): Farbe {
  const von = typeof a === "string" ? hex(a) : a;
  const bis = typeof b === "string" ? hex(b) : b;
  return [von[0] + (bis[0] - von[0]) * t, von[1] + (bis[1] - von[1]) * t, von[2] + (bis[2] - von[2]) * t];
}

/**
 * The order is that of the nine colours in each row of TAFEL. Swapping two names here would swap
 * their colours without any error.
 */
const NAMEN = ["oben", "mitte", "unten", "glut", "licht", "schatten", "ferne", "wolkeHell", "wolkeDunkel"] as const;

export type Tagesfarben = Readonly<Record<(typeof NAMEN)[number], Farbe>> & { glutStaerke: number };

/**
 * Je Sonnenhöhe in Grad: Himmel hoch, in Blickhöhe und am Rand, Schein um die Sonne und seine Stärke, Licht, Schatten,
 * ferne Berge, Wolken im Licht und im Schatten.
 */
const TAFEL: readonly (readonly [hoehe: number, glutStaerke: number, farben: string])[] = [
  [-18, 0.0, "#0c1530 #16244a #26365f #26365f #51648f #1f2a4c #1d2c4a #3a486c #1b2644"],
  [-10, 0.4, "#152150 #2c3b70 #4e5c8c #8a6c86 #5a6796 #262f55 #2c3a5e #555c86 #28325a"],
  [-6, 0.75, "#2c3a7c #5c5d98 #9a7d98 #e58d66 #7f78a0 #363c68 #4b567c #b5869c #494e82"],
  [-3, 0.9, "#56599c #9c719c #d88f74 #ff9f56 #bd9490 #4d4e76 #74708e #f3a487 #80688f"],
  [-0.5, 1.0, "#6676b0 #b288a8 #eca47c #ffae5a #dca68a #5f5f8a #8c88a0 #ffc098 #9280a4"],
  [2.5, 1.0, "#6f86bc #bc9cb0 #f3b688 #ffb665 #f2bc92 #6a6e96 #9094a8 #ffd0a8 #9c8cac"],
  [6.5, 0.95, "#7896c4 #c0b0bc #f4c798 #ffc67e #ffd2a2 #767c9e #8f9eae #ffdfbe #a49eb6"],
  [12, 0.55, "#7aa3ca #adc2cf #ede0c4 #ffe2ac #ffe9ca #8592ae #8caab4 #fff1dc #b0b8c6"],
  [20, 0.3, "#78a6cb #a3c5d9 #dee5dc #fff0d0 #fff4e0 #8a9bb3 #84a7b2 #fffaf0 #b8c6d0"],
  [60, 0.2, "#6d9dc8 #9cc1da #d8e4e0 #fff6e0 #fffaec #8d9fb6 #80a6b4 #fffdf6 #bccad4"],
];

/**
 * The hex texts are taken apart once on loading, not on each query.
 */
const zeilen = TAFEL.map(([hoehe, glutStaerke, farben]) => ({
  hoehe,
  glutStaerke,
  farben: farben.split(" ").map(hex),
}));

export function tagesfarben(hoehe: number): Tagesfarben {
  // Starting at 1 leaves a row below in every case, and the loop stops at the last row at the
  // latest. This relies on rising heights in TAFEL. Below -18 and above 60 degrees t is limited,
  // so the outer row holds. Example: 4.5 degrees lies between 2.5 and 6.5, t is 0.5 and
  // glutStaerke 0.975.
  let k = 1;
  while (k < zeilen.length - 1 && zeilen[k].hoehe < hoehe) k++;
  const [a, b] = [zeilen[k - 1], zeilen[k]];
  const t = Math.min(1, Math.max(0, (hoehe - a.hoehe) / (b.hoehe - a.hoehe)));
  const farben = NAMEN.map((name, i) => [name, mische(a.farben[i], b.farben[i], t)] as const);
  return {
    ...(Object.fromEntries(farben) as Record<(typeof NAMEN)[number], Farbe>),
    glutStaerke: a.glutStaerke + (b.glutStaerke - a.glutStaerke) * t,
  };
}
