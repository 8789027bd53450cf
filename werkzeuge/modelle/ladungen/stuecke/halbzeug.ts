// Was aus Hütte, Walzwerk, Bruch und Sägerei kommt.
import { drehteil, haut, platte, rechteck, reihe, rohr, strich, type Zug } from "../../baukasten/formen.ts";
import { feld, type Gestalt, gedrechselt, gestreut, klotz } from "../ladung.ts";

/**
 * Length runs along x, height along y, width along z, and `klotz` takes them in the order l, h, b.
 * `wurf` gives the chance values; the palettes further down need it below 1.
 */
export const block =
  (stoff: string, farbe: string, adern?: string): Gestalt =>
  (teil, { l, b, h, nah, wurf }) => {
    teil.grob(gestreut(stoff, farbe, wurf), klotz(l, h, b));
    if (!nah || !adern) return;
    // Each call draws fresh heights, so the two veins differ. They stay between 0.15 and 0.85 of
    // the height and so off the edges; at h = 1 a draw of 0.5 puts a point at 0.5.
    const ader = () =>
      strich(
        [-0.5, -0.1, 0.2, 0.5].map((t) => [t * l, h * (0.15 + 0.7 * wurf())]),
        0.014,
        b / 2,
      );
    teil.beidseits.fein(feld(stoff, adern), ader(), ader());
  };

export const barren =
  (stoff: string, farbe: string): Gestalt =>
  (teil, { l, b, h, wurf }) => {
    // One ring of the bar at height `y`, drawn in by `ein` on all four sides.
    const rand = (y: number, ein: number) =>
      rechteck(ein - l / 2, l / 2 - ein, ein - b / 2, b / 2 - ein).map(([x, z]) => [x, y, z]);
    // The taper is capped both ways: b = 0.1 gives 0.018, from about b = 0.17 on it stays 0.03.
    // Being a share of the width, it cannot make the long edges cross.
    teil.grob(gestreut(stoff, farbe, wurf), haut([rand(0, 0), rand(h, Math.min(0.03, 0.18 * b))], { deckel: true }));
  };

export const roehre =
  (stoff: string, farbe: string): Gestalt =>
  (teil, { l, h, nah, wurf }) => {
    const [r, n] = [h / 2, nah ? 8 : 4];
    // Two points at the same x make an upright step, the shoulder of the socket, one radius before
    // the end. Without it the far pipe simply widens from 0.85 r to r.
    const muffe = nah
      ? [
          [0.85 * r, l / 2 - r],
          [r, l / 2 - r],
        ]
      : [];
    teil.grob(
      gestreut(stoff, farbe, wurf),
      gedrechselt([[0.66 * r, -l / 2], [0.85 * r, -l / 2], ...muffe, [r, l / 2], [0.75 * r, l / 2]], n, r),
    );
    // Flat black funnels close both mouths, with their tips 0.03 inside. Their rims, 0.66 r and
    // 0.75 r, must match the inner rims of the shell above, or a gap shows.
    teil.fein(
      "schwarz",
      gedrechselt(
        [
          [0, 0.03 - l / 2],
          [0.66 * r, -l / 2],
        ],
        n,
        r,
      ),
      gedrechselt(
        [
          [0.75 * r, l / 2],
          [0, l / 2 - 0.03],
        ],
        n,
        r,
      ),
    );
  };

export const stamm: Gestalt = (teil, { l, h, nah, wurf }) => {
  // The thin end has 80 to 95 percent of the thick radius: for h = 0.5 that is 0.2 to 0.2375
  // against 0.25.
  const [dick, duenn, n] = [h / 2, (h / 2) * (0.8 + 0.15 * wurf()), nah ? 8 : 5];
  // Half the trunks lie the other way round, so a stack does not taper to one side.
  const [a, b] = wurf() < 0.5 ? [dick, duenn] : [duenn, dick];
  teil.grob(
    gestreut("holz", "#5f452e", wurf),
    gedrechselt(
      [
        [a, -l / 2],
        [b, l / 2],
      ],
      n,
      dick,
    ),
  );
  // The sawn faces reuse `a`, `b`, `n` and `dick` of the bark, so their rims meet it corner for
  // corner.
  teil.grob(
    feld("hirnholz", "#d2b07a"),
    gedrechselt(
      [
        [0, -l / 2],
        [a, -l / 2],
      ],
      n,
      dick,
    ),
    gedrechselt(
      [
        [b, l / 2],
        [0, l / 2],
      ],
      n,
      dick,
    ),
  );
};

/** `haelfte` ist die rechte Seite des Querschnitts von unten nach oben, in Teilen von Breite und Höhe. */
const walzprofil =
  (haelfte: Zug, farbe: string): Gestalt =>
  (teil, { l, b, h, nah, wurf }) => {
    // The mirrored half is reversed so that the outline runs up on the right and down on the left;
    // without that it would cross itself. For b = 0.12 a foot point of 0.5 becomes 0.06 and -0.06.
    const schnitt = [...haelfte, ...haelfte.map(([u, v]) => [-u, v]).reverse()].map(([u, v]) => [u * b, v * h]);
    teil.grob(
      gestreut("eisen", farbe, wurf),
      nah ? platte(schnitt, -l / 2, l / 2).stirn() : klotz(l, 0.9 * h, 0.8 * b),
    );
  };

/**
 * Foot over the full width, web 0.16 and head 0.52 of it.
 */
export const schiene = walzprofil(
  [
    [0.5, 0],
    [0.08, 0.2],
    [0.08, 0.66],
    [0.26, 0.72],
    [0.26, 1],
  ],
  "#5b6168",
);
/**
 * The heights mirror each other around 0.5, so both flanges are alike.
 */
export const traeger = walzprofil(
  [
    [0.5, 0],
    [0.5, 0.1],
    [0.07, 0.14],
    [0.07, 0.86],
    [0.5, 0.9],
    [0.5, 1],
  ],
  "#7a4a3a",
);

export const stabbund: Gestalt = (teil, { l, b, h, nah, wurf }) => {
  if (!nah) return void teil.grob(gestreut("stahl", "#5d666f", wurf), klotz(l, 0.9 * h, 0.9 * b));
  // The two bits of `k` place the bars two by two: bit 0 picks the upper or lower row, bit 1 the
  // side. So k = 3 lies at 0.75 h and 0.25 b.
  for (const k of reihe(4, (nr) => nr)) {
    const stab = rohr(
      [
        [-l / 2, 0, 0],
        [l / 2, 0, 0],
      ],
      h / 3.6,
      { n: 4, deckel: true },
    );
    teil.grob(
      gestreut("stahl", "#5d666f", wurf),
      stab.nach((wurf() - 0.5) * 0.15, (k & 1 ? 0.75 : 0.25) * h, (k & 2 ? 0.25 : -0.25) * b),
    );
  }
  teil.fein(
    feld("eisen", "#8a5a34"),
    [-l / 3, l / 3].map((x) => klotz(0.04, h + 0.02, b).nach(x)),
  );
};

/** Ein Ofen, ein Schwungrad oder ein Rohrknie */
export const gussstueck: Gestalt = (teil, { l, b, h, nah, wurf }) => {
  // One draw decides the shape for the whole piece: below 0.4 a drum with flanges, below 0.7 three
  // stacked boxes, otherwise two turned bodies on a plate. The boxes add up to the height: 0.15 +
  // 0.7 + 0.15.
  const [guss, n, los] = [gestreut("eisen", "#3a3837", wurf), nah ? 10 : 5, wurf()];
  const r = h / 2;
  if (los < 0.4)
    teil.grob(
      guss,
      gedrechselt(
        [
          [0, -l / 2],
          [r, -l / 2],
          [r, -0.42 * l],
          [0.7 * r, -0.42 * l],
          [0.7 * r, 0.42 * l],
          [r, 0.42 * l],
          [r, l / 2],
          [0, l / 2],
        ],
        n,
        r,
      ),
    );
  else if (los < 0.7)
    teil.grob(
      guss,
      klotz(l, 0.15 * h, b),
      klotz(0.7 * l, 0.7 * h, 0.6 * b, 0.15 * h),
      klotz(0.85 * l, 0.15 * h, 0.85 * b, 0.85 * h),
    );
  else
    teil.grob(
      guss,
      klotz(l, 0.2 * h, b),
      [-l / 4, l / 4].map((x) =>
        drehteil(
          [
            [0.24 * l, 0.2 * h],
            [0.15 * l, 0.6 * h],
            [0.22 * l, h],
            [0, h],
          ],
          n,
        ).nach(x),
      ),
    );
};

export const christbaum: Gestalt = (teil, { l, h, nah, wurf }) => {
  const r = h / 2;
  // Pairs of radius and place along the length. Near, each tier narrows and then jumps out again
  // within 0.01 of the length, which gives the overhanging branches; far, one cone is enough.
  const zweige = nah
    ? [
        [r, -0.38],
        [0.65 * r, -0.12],
        [0.85 * r, -0.11],
        [0.4 * r, 0.16],
        [0.55 * r, 0.17],
      ]
    : [[r, -0.38]];
  teil.grob(
    gestreut("nadeln", "#35573a", wurf),
    gedrechselt(
      [[0, -0.42], ...zweige, [0, 0.5]].map(([u, t]) => [u, t * l]),
      nah ? 6 : 4,
      r,
    ),
  );
  // The trunk ends at -0.4 l while the needles begin at -0.42 l, so it sticks a little way into
  // them and no gap opens.
  if (nah)
    teil.fein(
      feld("holz", "#6e4d33"),
      rohr(
        [
          [-l / 2, r, 0],
          [-0.4 * l, r, 0],
        ],
        0.035,
        { n: 4, deckel: true },
      ),
    );
};
