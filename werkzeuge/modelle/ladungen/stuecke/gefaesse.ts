// Fässer, Kannen, Ballons und der Kessel.
import { bogen, drehteil, flacheisen, quader, reifen, rohr, schrift, stufen } from "../../baukasten/formen.ts";
import { aufgemalt } from "../../baukasten/wagenmodell.ts";
import { feld, type Gestalt, gedrechselt, gestreut, klotz } from "../ladung.ts";

/** Steht auf dem Ursprung. */
const dauben =
  (holz: string, reif: string): Gestalt =>
  (teil, { b, h, nah, wurf }) => {
    // Radius and height at the fraction t of the height: b / 2 in the middle and about 81 percent
    // of it at both ends. For b 0.6 that is 0.30 and 0.244. `mehr` lifts the hoops off the wood.
    const bauch = (t: number, mehr = 0) => [(b / 2) * (1 - 0.75 * (t - 0.5) ** 2) + mehr, t * h];
    const n = nah ? 10 : 6;
    const aussen = (nah ? [0, 0.3, 0.7, 1] : [0, 0.5, 1]).map((t) => bauch(t));
    teil.grob(gestreut("fass", holz, wurf), drehteil(aussen, n));
    // Both heads dip inwards by 3 percent of the height, so the rim stands a little proud of them.
    teil.grob(feld("fass", holz, 1.45), drehteil([[0, 0.03 * h], bauch(0)], n), drehteil([bauch(1), [0, 0.97 * h]], n));
    if (nah)
      teil.fein(
        feld("eisen", reif),
        [0.03, 0.26, 0.68, 0.91].map((t) => drehteil([bauch(t, 0.006), bauch(t + 0.06, 0.006)], n)),
      );
  };

export const tonne = (holz: string, reif = "#35363a"): Gestalt => dauben(holz, reif);

/**
 * dauben builds upright, so the barrel's length goes in as its height; then it is laid along x,
 * centred and raised. It is raised by h / 2 but its radius is b / 2, so it rests on the floor only
 * if both are equal.
 */
export const fass =
  (holz: string, reif = "#35363a"): Gestalt =>
  (teil, mass) =>
    dauben(holz, reif)(
      teil.mit((form) => form.laengs().nach(-mass.l / 2, mass.h / 2)),
      { ...mass, h: mass.l },
    );

export const blechtrommel: Gestalt = (teil, { b, h, nah }) => {
  // Leaves 1.5 cm for the beads, which then reach exactly b / 2.
  const r = b / 2 - 0.015;
  teil.grob(
    feld("blech", "#7d848a"),
    drehteil(
      [
        [r, 0],
        [r, h],
        [0, h],
      ],
      nah ? 10 : 6,
    ),
  );
  if (nah)
    teil.fein(
      feld("blech", "#4d5358"),
      [0.3, 0.66].map((t) =>
        drehteil(
          [
            [r, t * h],
            [b / 2, t * h + 0.02],
            [r, t * h + 0.04],
          ],
          10,
        ),
      ),
    );
};

export const kaeselaib: Gestalt = (teil, { b, h, nah, wurf }) => {
  const r = b / 2;
  // The profile begins at the rim and not on the axis, so there is no face underneath; the cheese
  // must stand on something.
  teil.grob(
    gestreut("rinde", "#d9a744", wurf),
    drehteil(
      [
        [0.92 * r, 0],
        [r, h / 2],
        [0.92 * r, h],
        [0, h],
      ],
      nah ? 12 : 6,
      60,
    ),
  );
};

export const milchkanne: Gestalt = (teil, { b, h, nah }) => {
  const r = 0.46 * b;
  // From afar the neck is left out, and the profile runs from the shoulder at 0.62 h straight to
  // the tip.
  const hals = nah
    ? [
        [0.55 * r, 0.8 * h],
        [0.7 * r, 0.95 * h],
      ]
    : [];
  teil.grob(feld("metall", "#b4babd"), drehteil([[r, 0], [r, 0.62 * h], ...hals, [0, h]], nah ? 7 : 4, 56));
};

/** Steht in einem Korb oder, mit `verschlag`, im Stroh einer Kiste. */
export const glasballon =
  (glas: string, verschlag = false): Gestalt =>
  (teil, { b, h, nah }) => {
    // The glass begins only at 0.52 h, because basket or crate hides what would be below. Both
    // must reach about that high: the basket ends at 0.58 h, the crate at 0.5 h with the straw on
    // top.
    const [r, n] = [b / 2, nah ? 8 : 4];
    if (verschlag) teil.grob(feld("kiste", "#b08a58"), klotz(0.95 * b, 0.5 * h, 0.95 * b));
    else
      teil.grob(
        feld("korb", "#a8854c"),
        drehteil(
          [
            [0.75 * r, 0],
            [r, 0.3 * h],
            [0.9 * r, 0.58 * h],
          ],
          n,
          80,
        ),
      );
    if (verschlag && nah) teil.fein(feld("stroh", "#d6bd72"), klotz(0.85 * b, 0.03, 0.85 * b, 0.5 * h));
    teil.grob(
      feld("porzellan", glas),
      drehteil(
        [
          [0.88 * r, 0.52 * h],
          [0.6 * r, 0.73 * h],
          [0.17 * r, 0.8 * h],
          [0.15 * r, 0.95 * h],
        ],
        n,
        80,
      ),
    );
    // Begins just below the end of the neck at 0.95 h and so closes the opening.
    if (nah) teil.fein(feld("kork", "#b89a6c"), klotz(0.07, 0.06 * h, 0.07, 0.94 * h));
  };

/**
 * The only piece here with fixed measures: of `mass` it reads just `nah`, so other lengths or
 * heights change nothing.
 */
export const kessel: Gestalt = (teil, { nah }) => {
  const [r, halb, y, n] = [0.88, 2.55, 1.08, nah ? 20 : 10];
  const lack = feld("kessel", "#3d4246");
  // A quarter arc from the rim to the axis, flattened to a bulge of 0.28. Mirrored and reversed it
  // gives the other end, so one profile runs from tip to tip, 5.66 long.
  const boden = bogen(0, 0, 1, 0, 90, nah ? 3 : 1).map(([u, v]) => [r * u, halb + 0.28 * v]);
  teil.grob(lack, gedrechselt([...boden.map(([u, x]) => [u, -x]).reverse(), ...boden], n, y));
  // Starts at 0.7 above the axis, inside the shell of radius 0.88, so that no gap opens where the
  // dome meets the curve.
  teil.grob(
    lack,
    drehteil(
      [
        [0.34, y + 0.7],
        [0.34, y + 1.25],
        [0.39, y + 1.26],
        [0.39, y + 1.31],
        [0, y + 1.4],
      ],
      n / 2,
    ),
  );
  teil.grob(
    "holz",
    [-1.7, 1.7].map((x) => klotz(0.3, 0.6, 1.9).nach(x)),
  );
  if (!nah) return;
  // Five rings, 12 mm proud of the shell so that they do not vanish in it.
  teil.fein(
    feld("kessel", "#292d30"),
    stufen(-halb, halb, 4).map((x) =>
      gedrechselt(
        [
          [r + 0.012, x - 0.04],
          [r + 0.012, x + 0.04],
        ],
        n,
        y,
      ),
    ),
  );
  // Drawn as a cross-section: up from the floor, over the top of the shell and down again. `stirn`
  // then turns it across the wagon, above the two wooden saddles at the same x.
  const spannband = [[-1.25, 0], ...bogen(0, y, r + 0.02, 165, 15, 8), [1.25, 0]];
  teil.fein(
    "stahl_matt",
    [-1.7, 1.7].map((x) => flacheisen(spannband, 0.025, x - 0.035, x + 0.035).stirn()),
  );
  teil.fein("messing", reifen(0.14, 0.016, 8).nach(0, y + 1.5), quader(-0.015, 0.015, y + 1.38, y + 1.5, -0.14, 0.14));
  const holm = (x: number) =>
    rohr(
      [
        [x, 0, 1.2],
        [x, y + 0.5, 0.95],
        [x, y + 1.05, 0.36],
      ],
      0.018,
      { n: 3 },
    );
  // The rungs lean with the lower part of the rails, from 1.2 at the floor to 0.95 at y + 0.5. The
  // last rung sits exactly at the bend, so a change to the rails must be made here too.
  teil.beidseits.fein(
    "eisen",
    holm(-0.2),
    holm(0.2),
    stufen(0.2, 1, 4).map((t) =>
      rohr(
        [-0.2, 0.2].map((x) => [x, t * (y + 0.5), 1.2 - 0.25 * t]),
        0.014,
        { n: 3 },
      ),
    ),
  );
  // Held 4 mm off the shell at axis height, where the curve stands upright and flat letters fit
  // best.
  aufgemalt(
    teil,
    "schrift",
    schrift("D.A.P.G.", 0.15).lesbar(-0.75, y, r + 0.004),
    schrift("125 HL", 0.15).lesbar(0.75, y, r + 0.004),
  );
};
