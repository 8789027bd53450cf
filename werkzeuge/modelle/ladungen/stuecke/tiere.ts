// Vieh, Geflügel und Wild. Jedes Tier schaut nach -x.
import { type Form, haut, kugel, oval, type Punkt, quader, rohr, strich } from "../../baukasten/formen.ts";
import type { Teil } from "../../baukasten/teil.ts";
import { feld, type Gestalt, klotz, mitten } from "../ladung.ts";

/** Ringe aus x, y, halber Höhe und halber Breite */
const leib = (ringe: Punkt[], nah: boolean) =>
  haut(
    ringe.map(([x, y, hoch, breit]) => oval(0, y, breit, hoch, nah ? 6 : 4).map(([z, v]) => [x, v, z])),
    { deckel: true, weich: 85 },
  );

/**
 * All lengths are final sizes with the feet at y = 0: `tier` takes just `nah` and `wurf` from the
 * measure and does not scale to the load space.
 */
export interface Tierbau {
  /** Fell und, wenn er anders ist, der Kopf */
  felle: readonly (readonly string[])[];
  /**
   * Rings from front to back; `leib` joins them in this order.
   */
  rumpf: Punkt[];
  /**
   * Far, the first and last ring alone make the head, so these two must give a usable shape by
   * themselves.
   */
  kopf: Punkt[];
  /** x vorn und hinten, oben, Spur, Dicke */
  beine: Punkt;
  /** Ohr und Schwanz als Linienzug mit Dicke; dazu Horn oder Mähne */
  ohr: [Punkt[], number];
  /**
   * Set once, so it belongs in the middle; ear and `schmuck` are set on both sides and are given
   * for one.
   */
  schwanz: [Punkt[], number];
  schmuck?: [Punkt[], number, farbe: string];
}

/**
 * The legs begin at 0.85, well inside the body, whose belly hangs down to 0.97 - 0.4 = 0.57. That
 * hides their open upper ends.
 */
export const RIND: Tierbau = {
  felle: [["#8b7b69"], ["#b0643a", "#ece5d6"], ["#2e2724", "#ece5d6"]],
  rumpf: [
    [-0.85, 1.15, 0.17, 0.12],
    [-0.45, 1, 0.39, 0.27],
    [0.3, 0.97, 0.4, 0.34],
    [0.95, 1.05, 0.33, 0.28],
    [1.08, 1.15, 0.17, 0.17],
  ],
  kopf: [
    [-1.25, 1, 0.1, 0.09],
    [-1.02, 1.17, 0.18, 0.14],
    [-0.82, 1.22, 0.18, 0.14],
  ],
  beine: [-0.42, 0.88, 0.85, 0.17, 0.075],
  ohr: [
    [
      [-0.88, 1.28, 0.1],
      [-0.86, 1.27, 0.29],
    ],
    0.04,
  ],
  schwanz: [
    [
      [1.07, 1.28, 0],
      [1.17, 1.05, 0],
      [1.15, 0.5, 0],
    ],
    0.025,
  ],
  schmuck: [
    [
      [-0.92, 1.35, 0.07],
      [-0.93, 1.4, 0.2],
      [-0.98, 1.5, 0.22],
    ],
    0.02,
    "#d8ccb0",
  ],
};

/**
 * Here `schmuck` is the mane: a thick line from the head down the neck, 0.02 off the middle, so
 * that its two copies run into one.
 */
export const PFERD: Tierbau = {
  felle: [["#6b3f24"], ["#2b2420"], ["#b9b4aa"], ["#94582c"]],
  rumpf: [
    [-0.92, 1.6, 0.14, 0.08],
    [-0.6, 1.33, 0.3, 0.16],
    [-0.35, 1.15, 0.34, 0.25],
    [0.3, 1.13, 0.29, 0.28],
    [0.8, 1.2, 0.3, 0.28],
    [1.02, 1.2, 0.14, 0.15],
  ],
  kopf: [
    [-1.28, 1.33, 0.08, 0.06],
    [-1.05, 1.55, 0.15, 0.1],
    [-0.88, 1.65, 0.12, 0.09],
  ],
  beine: [-0.38, 0.8, 1, 0.15, 0.062],
  ohr: [
    [
      [-0.93, 1.72, 0.05],
      [-0.95, 1.86, 0.07],
    ],
    0.026,
  ],
  schwanz: [
    [
      [1, 1.32, 0],
      [1.16, 1.15, 0],
      [1.18, 0.55, 0],
    ],
    0.06,
  ],
  schmuck: [
    [
      [-0.92, 1.76, 0.02],
      [-0.6, 1.63, 0.02],
      [-0.33, 1.47, 0.02],
    ],
    0.045,
    "#221b17",
  ],
};

/**
 * The last head ring has the size of the first body ring and lies 0.01 behind it, so the head
 * passes into the body without a neck. With no `schmuck`, `tier` leaves that step out.
 */
export const SCHWEIN: Tierbau = {
  felle: [["#dba896"], ["#e2b8a4"], ["#dba896", "#4a403c"]],
  rumpf: [
    [-0.3, 0.42, 0.17, 0.14],
    [-0.1, 0.42, 0.23, 0.2],
    [0.35, 0.42, 0.23, 0.2],
    [0.48, 0.44, 0.1, 0.1],
  ],
  kopf: [
    [-0.55, 0.34, 0.05, 0.05],
    [-0.44, 0.37, 0.08, 0.08],
    [-0.29, 0.42, 0.17, 0.14],
  ],
  beine: [-0.15, 0.33, 0.3, 0.1, 0.045],
  ohr: [
    [
      [-0.32, 0.54, 0.07],
      [-0.43, 0.56, 0.14],
    ],
    0.04,
  ],
  schwanz: [
    [
      [0.47, 0.5, 0],
      [0.53, 0.56, 0],
      [0.52, 0.46, 0.03],
    ],
    0.012,
  ],
};

/**
 * Each coat names two colours, so the head differs from the wool in all three.
 */
export const SCHAF: Tierbau = {
  felle: [
    ["#ddd3ba", "#3a322c"],
    ["#e6dec9", "#cbbba4"],
    ["#6a5646", "#3a322c"],
  ],
  rumpf: [
    [-0.36, 0.6, 0.1, 0.08],
    [-0.2, 0.5, 0.21, 0.18],
    [0.33, 0.5, 0.21, 0.18],
    [0.46, 0.52, 0.1, 0.1],
  ],
  kopf: [
    [-0.55, 0.6, 0.04, 0.035],
    [-0.42, 0.67, 0.08, 0.065],
    [-0.32, 0.67, 0.07, 0.06],
  ],
  beine: [-0.18, 0.32, 0.36, 0.09, 0.03],
  ohr: [
    [
      [-0.37, 0.7, 0.05],
      [-0.36, 0.67, 0.15],
    ],
    0.022,
  ],
  schwanz: [
    [
      [0.45, 0.57, 0],
      [0.5, 0.38, 0],
    ],
    0.035,
  ],
};

/**
 * The body rings centre on y = 0.56, the value `abDerMitte` takes off. Whoever changes the one
 * must change the other, and check the heights in `erlegtesReh` and `wildstange`.
 */
const REH: Tierbau = {
  felle: [["#9c6a3e"], ["#8a6744"]],
  rumpf: [
    [-0.45, 0.72, 0.06, 0.05],
    [-0.2, 0.56, 0.16, 0.11],
    [0.3, 0.56, 0.15, 0.11],
    [0.42, 0.58, 0.08, 0.07],
  ],
  kopf: [
    [-0.66, 0.74, 0.025, 0.025],
    [-0.5, 0.76, 0.07, 0.055],
    [-0.42, 0.75, 0.06, 0.05],
  ],
  beine: [-0.18, 0.32, 0.5, 0.06, 0.024],
  ohr: [
    [
      [-0.46, 0.8, 0.03],
      [-0.41, 0.9, 0.08],
    ],
    0.02,
  ],
  schwanz: [
    [
      [0.41, 0.62, 0],
      [0.46, 0.56, 0],
    ],
    0.025,
  ],
  schmuck: [
    [
      [-0.5, 0.81, 0.02],
      [-0.52, 1, 0.05],
    ],
    0.012,
    "#d8ccb0",
  ],
};

export const tier =
  ({ felle, rumpf, kopf, beine: [vorn, hinten, oben, spur, dicke], ohr, schwanz, schmuck }: Tierbau): Gestalt =>
  (teil, { nah, wurf }) => {
    // Coat and head colour are drawn as a pair, so they fit together. The list must not be empty.
    const farben = felle[Math.floor(wurf() * felle.length)];
    // With a single colour, first and last are the same and the head matches the coat.
    const [fell, gesicht] = [feld("fell", farben[0]), feld("fell", farben.at(-1)!)];
    teil.grob(fell, leib(rumpf, nah)).grob(gesicht, leib(nah ? kopf : [kopf[0], kopf.at(-1)!], nah));
    // Two legs on one side, doubled by `beidseits`. Far they stay, with three edges instead of
    // four, while ear, tail and `schmuck` fall away.
    teil.beidseits.fein(
      fell,
      [vorn, hinten].map((x) =>
        rohr(
          [
            [x, oben, spur],
            [x, 0, spur],
          ],
          dicke,
          { n: nah ? 4 : 3 },
        ),
      ),
    );
    if (!nah) return;
    teil.beidseits.fein(gesicht, rohr(...ohr, { n: 3 }));
    teil.fein(fell, rohr(...schwanz, { n: 3 }));
    if (schmuck) teil.beidseits.fein(feld("fell", schmuck[2]), rohr(schmuck[0], schmuck[1], { n: 3 }));
  };

/** Kleinvieh reist in zwei Stockwerken; zu jedem Tier gehört sein Stück Zwischenboden. */
export const unterBoden =
  (bau: Tierbau): Gestalt =>
  (teil, mass) => {
    tier(bau)(teil, mass);
    // The board's upper face lies at `mass.h`, and it stands out by 5 percent of the length at
    // each end. As the animal is not scaled, `mass.h` has to leave room for it: the sheep's head
    // reaches 0.75.
    teil.fein(feld("brett", "#8a6a45"), klotz(1.1 * mass.l, 0.03, mass.b, mass.h - 0.03));
  };

/**
 * The body stays four-cornered even near; `nah` adds just the red comb.
 */
function huhn(teil: Teil, farbe: string, nah: boolean) {
  teil.fein(
    feld("fell", farbe),
    leib(
      [
        [-0.14, 0.27, 0.04, 0.03],
        [-0.03, 0.15, 0.11, 0.09],
        [0.17, 0.25, 0.05, 0.02],
      ],
      false,
    ),
  );
  if (nah) teil.fein(feld("fell", "#c0302a"), kugel(0.035, 4).nach(-0.15, 0.32));
}

export const huehnerkaefig: Gestalt = (teil, { l, b, h, nah, wurf }) => {
  const weide = feld("korb", "#b08f58");
  teil.fein(weide, klotz(l, 0.04, b), nah && klotz(l, 0.02, b, h - 0.02));
  // Both spacings put the outer bars at l / 2 - 0.015, so the cage keeps its outline when the bars
  // change from six to two.
  teil.beidseits.fein(
    weide,
    mitten(nah ? 6 : 2, (l - 0.03) / (nah ? 5 : 1)).map((x) =>
      strich(
        [
          [x, 0],
          [x, h],
        ],
        0.025,
        b / 2,
      ),
    ),
  );
  // The light colour stands in the list twice and so comes up for half the birds.
  for (const x of mitten(nah ? 2 : 1, l / 2))
    huhn(teil.an(x, 0.02), ["#efe9dc", "#9a5a2c", "#efe9dc", "#3a322c"][Math.floor(wurf() * 4)], nah);
};

/**
 * Brings the middle of the body to the origin, so that turning afterwards goes around the body and
 * not around the feet.
 */
const abDerMitte = (form: Form) => form.nach(0, -0.56);

/**
 * Turned a quarter around its length, the deer lies on its flank. Its half width of 0.11 now
 * points down, so lifting by 0.12 keeps it just above the floor.
 */
export const erlegtesReh: Gestalt = (teil, mass) =>
  tier(REH)(
    teil.mit((form) =>
      abDerMitte(form)
        .dreheX(Math.PI / 2)
        .nach(0, 0.12),
    ),
    mass,
  );

/** Kopfunter an einer Stange, so bleibt es kühl. */
export const wildstange: Gestalt = (teil, mass) => {
  teil.beidseits.fein("stahl_matt", quader(-1.3, 1.3, 1.68, 1.72, 0.88, 0.92));
  for (const z of [-0.9, 0.9]) {
    for (const x of mitten(4, 0.48)) {
      // The order matters: the bending reckons with the upright deer, so it comes before the turn.
      // Everything below the middle is swept away, behind to the rear, in front to the head, and
      // the legs are folded flat. A hind foot at (0.32, -0.56) goes to (0.88, -0.168); after the
      // turn and the lift by 0.84 it ends at 1.72, the top of the pole.
      const haengend = teil.mit((form) =>
        abDerMitte(form)
          .bilde(([u, v, w]) => [u - Math.min(0, v) * (u > 0 ? 1 : -0.4), v < -0.2 ? 0.3 * v : v, w])
          .dreheZ(Math.PI / 2)
          .nach(x, 0.84, z),
      );
      tier(REH)(haengend, mass);
    }
  }
};
