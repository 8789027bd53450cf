// Der flache Lastsegler der Alpenseen: mit Rahsegel, wenn der Wind passt, sonst gestakt.
import { waehleAus } from "../../../zeichnen/stift/kern.ts";
import type { Zufall } from "../../../zeichnen/stift/typen.ts";
import { gruppe, reihe, versetzt, type Weg } from "../skizze.ts";
import { herr, zeichneStehende } from "./leute.ts";
import {
  anstieg,
  dunkler,
  SCHIFFSFARBEN as F,
  linieEntlang,
  type Schiffstift,
  type Schiffszeichner,
  type Sprung,
  schiffStift,
  zeichneKielwasser,
  zeichneRumpf,
} from "./schiffStift.ts";

/**
 * Height of the floor above the water. Cargo and steersman stand on it and are drawn before the
 * hull, which then hides their lowest part.
 */
const BODEN = 0.5;
/**
 * A fixed height, the same for short and long hulls; the sail's yard at 12.75 has to stay below
 * it.
 */
const TOPP = 13.55;
const RAH = "#4a3a2a";
const SCHIFFER = herr("#e8e0d0", "#4a4038", "filz", "#3a3028");

/**
 * Fills the hold between `von` and `bis`, in metres from the stern. Only the stones use `zufall`.
 */
type Ladung = (p: Schiffstift, von: number, bis: number, zufall: Zufall) => string[];

/**
 * A heap is 1.1 m wide but the next starts after 0.9, so they overlap into a continuous row. The
 * vertical scale makes them 0.35 to 0.85 m high.
 */
const steine: Ladung = (p, von, bis, zufall) =>
  reihe(von, bis - 0.5, 0.9).map((u) => {
    const haufen = versetzt<Weg>(u, BODEN, 1, 0.35 + 0.5 * zufall(), [
      [0, 0],
      [0.15, 0.7],
      [0.5, 1],
      [0.9, 0.8],
      [1.1, 0],
    ]);
    return p.pfad(haufen, waehleAus(zufall, ["#9a968c", "#a8a49a", "#8c887e"]));
  });

/**
 * A unit shape stretched over the whole hold; the vertical factor 1.35 - `BODEN` puts the crest at
 * 1.35 m.
 */
const kies: Ladung = (p, von, bis) => [
  p.pfad(
    versetzt<Weg>(von, BODEN, bis - von, 1.35 - BODEN, [
      [0, 0],
      [0.15, 1, 0.5, 1],
      [0.85, 1, 1, 0],
    ]),
    "#b0a48c",
  ),
];

const holz: Ladung = (p, von, bis) =>
  [0, 1, 2].flatMap((lage) => {
    // Each layer is 0.3 m shorter at both ends and 0.38 m higher. For a hold from 4.68 to 18.2 the
    // third runs from 5.28 to 17.6 and starts at 1.26.
    const [u0, u1, v] = [von + 0.3 * lage, bis - 0.3 * lage, BODEN + 0.38 * lage];
    const stirn = [u0, u1].map((u) => p.kreis(u, v + 0.19, 0.17, "#c8a878"));
    return [p.kasten(u0, v, u1 - u0, 0.38, lage % 2 ? "#a8875e" : "#9a7a52"), ...stirn];
  });

/**
 * The control points at -0.1 and 1 bulge the staves to 0 and 0.9, so a spacing of 1.05 leaves 0.15
 * m between barrels.
 */
const faesser: Ladung = (p, von, bis) =>
  reihe(von, bis - 0.6, 1.05).flatMap((u) => [
    p.pfad(
      versetzt<Weg>(u, BODEN, 1, 1, [
        [0.1, 0],
        [-0.1, 0.55, 0.1, 1.1],
        [0.8, 1.1],
        [1, 0.55, 0.8, 0],
      ]),
      "#8a6a44",
    ),
    p.striche(
      [0.28, 0.82].map((v) => [u + 0.04, BODEN + v, u + 0.86, BODEN + v]),
      F.tau,
    ),
  ]);

/**
 * Edges, seams and shadow all come from one family of curves, so they share the same belly.
 */
function gesetztesSegel(p: Schiffstift, mast: number, sprung: Sprung, farbe: string): string[] {
  const [oben, unten] = [12.75, 2.45];
  // `t` runs from -1 at the after edge to 1 at the forward edge. The constant 1.2 in the control
  // point pushes the cloth towards the bow, and the foot at 3.9 is wider than the head at 3.3.
  const naht = (t: number): Weg => [
    [mast + 3.3 * t, oben],
    [mast + 3.6 * t + 1.2, 7.6, mast + 3.9 * t, unten],
  ];
  // Down the seam at `ab`, along the foot and up the forward edge, which is `naht(1)` in reverse:
  // 3.6 + 1.2 = 4.8. So `tuch(-1)` is the whole sail and `tuch(0.4)` only the strip that gets the
  // shadow.
  const tuch = (ab: number): Weg => [...naht(ab), [mast + 3.9, unten], [mast + 4.8, 7.6, mast + 3.3, oben]];
  return [
    p.pfad(tuch(-1), farbe),
    p.pfad(tuch(0.4), dunkler(farbe, 0.14), false),
    ...reihe(-2 / 3, 1, 1 / 3).map((t) => p.bahn(naht(t), "#00000030", 0.6)),
    p.kasten(mast - 1.6, 5.2, 1.3, 1.1, dunkler(farbe, 0.2), 0.5),
    p.strich(mast - 3.6, oben, mast + 3.6, oben, RAH, 2.4),
    p.striche(
      [
        [mast - 3.9, unten, mast - 6, sprung(mast - 6)],
        [mast + 3.9, unten, mast + 4.6, sprung(mast + 4.6)],
      ],
      F.tau,
      0.6,
    ),
  ];
}

/**
 * The yard hangs at 6.05 instead of 12.75 with the cloth bundled along it, and two men pole the
 * boat.
 */
function geborgenesSegel(p: Schiffstift, mast: number, sprung: Sprung): string[] {
  const rah = 6.05;
  // The man faces the stern, and the pole passes by his hand: it starts 0.6 m behind his feet at
  // 1.2 m above deck and meets the water 3.2 m ahead of them.
  const staker = (u: number) =>
    zeichneStehende(p, u, sprung(u), { ...SCHIFFER, blick: -1, buecken: 0.12, schritt: 0.2, hand: [0.3, -0.3] }) +
    p.strich(u - 0.6, sprung(u) + 1.2, u + 3.2, 0, "#8a7050", 1.3);
  return [
    p.strich(mast - 3.6, rah, mast + 3.6, rah, RAH, 2.4),
    p.pfad(
      versetzt<Weg>(mast, rah, 1, 1, [
        [-3.3, 0],
        [0, 0.25, 3.3, 0],
        [0, -0.9, -3.3, 0],
      ]),
      "#cbbd9c",
    ),
    p.striche(
      [-2.1, -0.7, 0.7, 2.1].map((u) => [mast + u, rah + 0.1, mast + u, rah - 0.45 + 0.04 * u * u]),
      F.tau,
      0.8,
    ),
    staker(0.76 * p.L),
    staker(0.82 * p.L),
  ];
}

export const zeichneNauen: Schiffszeichner = (x, y, k, zufall, { richtung } = {}) => {
  // Drawn first, so changing this choice affects all the ones after it. Sail colour is picked only
  // under sail, as the last choice.
  const segelt = zufall() < 0.7;
  const L = waehleAus(zufall, [26, 24, 28, 22]);
  const farbe = waehleAus(zufall, ["#4e3e30", "#5a4636", "#463a30"]);
  const p = schiffStift(x, y, k, L, richtung);
  const sprung = (u: number) => 0.55 + 1.6 * anstieg(u, 0.7 * L, L, 2.2) + 0.45 * anstieg(u, 0.1 * L, 0);
  const mast = 0.6 * L;
  // The chosen cargo function is called at once and gets the hold from 0.18 L to 0.7 L; `steine`
  // is listed twice to make stones more frequent. The steersman's hand, at 2.35 and about 1.37 m
  // high, rests on the tiller drawn later from 0 to 2.6.
  return gruppe("schiff nauen", [
    zeichneKielwasser(p, 0.3, L - 0.6, 0.6, false),
    ...waehleAus(zufall, [steine, steine, holz, faesser, kies])(p, 0.18 * L, 0.7 * L, zufall),
    zeichneStehende(p, 2.6, BODEN, { ...SCHIFFER, jacke: "#4a5a6a", hand: [-0.25, -0.52] }),
    zeichneRumpf(p, sprung, [0.6, L - 2.6], [0.1, 0.3], 0.5, farbe),
    linieEntlang(p, 0.4, L - 2, 0.5, (u) => 0.35 * sprung(u), "#00000040", 0.7),
    linieEntlang(p, 0.2, L - 1.15, 0.5, (u) => 0.68 * sprung(u), "#00000040", 0.7),
    linieEntlang(p, 0, L - 0.05, 0.5, (u) => sprung(u) - 0.05, "#7a6248", 1.6),
    p.eck(
      [
        [0.15, 1.25],
        [-0.15, 1.25],
        [-0.45, 0.4],
        [-1.5, 0.15],
        [-1.5, -0.45],
        [0.3, -0.45],
      ],
      "#6a5640",
    ),
    p.strich(0, 1.2, 2.6, 1.35, "#6a5640", 2),
    p.strich(mast, 0.55, mast, TOPP, "#5a4430", 3),
    p.striche(
      [
        [mast, TOPP, L - 0.3, sprung(L - 0.3)],
        [mast, TOPP, 0.16 * L, 0.55],
      ],
      F.tau,
      0.5,
    ),
    ...(segelt
      ? gesetztesSegel(p, mast, sprung, waehleAus(zufall, ["#d8ccb0", "#cbbd9c", "#bfae8c"]))
      : geborgenesSegel(p, mast, sprung)),
  ]);
};
