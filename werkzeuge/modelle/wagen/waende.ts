// Was die Wände aller Wagen teilen.
import { type Form, nachbarn, strich, stufen, zufall } from "../baukasten/formen.ts";
import type { Teil } from "../baukasten/teil.ts";

/** Ein Güterwagen ist innen nicht beleuchtet und hat darum kein Innenfeld. */
export const ROHES_HOLZ = "brett#6b5236";

export const giebel = (halb: number, unten: number, hoehe: (z: number) => number) => [
  [-halb, unten],
  [halb, unten],
  ...stufen(halb, -halb, 8).map((z) => [z, hoehe(z)]),
];
/** Ansicht einer Stirnwand bei x: dort schaut +z nach außen. */
export const stirnseite = (teil: Teil, x: number, s: number) =>
  teil.mit((f: Form) => f.dreheY((s * Math.PI) / 2).nach(x));

/** Bretter in zwei Tönen mit dunklen Fugen, waagrecht oder stehend */
export function bretter(
  teil: Teil,
  x0: number,
  x1: number,
  y0: number,
  y1: number,
  z: number,
  { stehend = false, saat = 7 } = {},
) {
  const wurf = zufall(saat * 7919);
  const [a, b] = stehend ? [x0, x1] : [y0, y1];
  const fugen = stufen(a, b, Math.round((b - a) / 0.16));
  const linie = (t: number) =>
    stehend
      ? [
          [t, y0],
          [t, y1],
        ]
      : [
          [x0, t],
          [x1, t],
        ];
  teil.fein(
    "holz_hell",
    nachbarn(fugen)
      .filter(() => wurf() < 0.4)
      .map(([p, q]) => strich(linie((p + q) / 2), q - p, z - 0.002)),
  );
  teil.fein(
    "fuge",
    fugen.slice(1, -1).map((t) => strich(linie(t), 0.01, z)),
  );
}
