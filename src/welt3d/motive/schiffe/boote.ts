// Segelkutter, Mietboot und Fischerboot. Wer darin sitzt, wird vor dem Rumpf gezeichnet, der ihn halb verdeckt.
import { waehleAus } from "../../../zeichnen/stift/kern.ts";
import type { Zufall } from "../../../zeichnen/stift/typen.ts";
import { blass, gruppe, type Ort, reihe, type Strecke, type Weg } from "../skizze.ts";
import { AUSFLUEGLER, dame, herr, zeichneSitzende, zeichneStehende } from "./leute.ts";
import {
  anstieg,
  dunkler,
  entlang,
  SCHIFFSFARBEN as F,
  linieEntlang,
  type Schiffstift,
  type Schiffszeichner,
  type Sprung,
  schiffStift,
  zeichneKielwasser,
  zeichneRumpf,
  zeichneWimpel,
} from "./schiffStift.ts";

const LACK = "#a8784a";
const STROH = "#e0cc90";

/** Am tiefsten kurz hinter der Mitte. */
const durchhaengend =
  (L: number, tief: number, hub: number): Sprung =>
  (u) =>
    tief + hub * ((u - 0.45 * L) / (0.55 * L)) ** 2;

/**
 * Point on the straight line from `a` to `b`: `t` 0 gives `a`, 1 gives `b`, 0.5 the middle.
 */
const dazwischen = (a: Ort, b: Ort, t: number): Ort => [a[0] + (b[0] - a[0]) * t, a[1] + (b[1] - a[1]) * t];

/**
 * Places the four corners of the mainsail relative to the mast foot and derives curves, seams and
 * spars from them, so moving a corner moves everything attached to it. The sails come before the
 * spars, which have to stay visible on top of the cloth.
 */
function gaffelrigg(p: Schiffstift, sprung: Sprung, tuch: string, wimpel: string): string[] {
  const { L } = p;
  const mast = 0.62 * L;
  // Offsets from the point where the mast meets the sheer line: `vor` towards the bow, `hoch`
  // upwards. The clew's offset of `-mast - 0.6` therefore ends at -0.6, just behind the stern,
  // whatever the length.
  const amMast = (vor: number, hoch: number): Ort => [mast + vor, sprung(mast) + hoch];
  const [hals, klau, piek, schothorn] = [
    amMast(-0.1, 1),
    amMast(-0.1, 7.4),
    amMast(-4.6, 10.1),
    amMast(-mast - 0.6, 1.1),
  ];
  // Midpoints of the two free edges, used as control points. The after one is pushed 0.9 m aft,
  // which bulges the edge by half of that, 0.45 m.
  const [achterliek, unterliek] = [dazwischen(piek, schothorn, 0.5), dazwischen(schothorn, hals, 0.5)];
  const bugspriet: Ort = [L + 1.6, sprung(L) + 0.15];
  // Each seam joins the same fraction of the luff and of the straight line from clew to peak, so
  // the seams fan out with the sail.
  const naehte = [0.3, 0.55, 0.78].map(
    (t): Strecke => [...dazwischen(hals, klau, t), ...dazwischen(schothorn, piek, t)],
  );
  return [
    p.pfad(
      [hals, klau, piek, [achterliek[0] - 0.9, achterliek[1], ...schothorn], [unterliek[0], hals[1] - 0.3, ...hals]],
      tuch,
    ),
    p.striche(naehte, "#00000020"),
    p.eck([amMast(0, 7.2), bugspriet, amMast(0.9, 0.85)], dunkler(tuch, 0.05)),
    p.strich(...amMast(0, 0), ...amMast(0, 10.5), LACK, 2.4),
    p.strich(...hals, ...schothorn, LACK, 1.8),
    p.striche(
      [
        [...klau, ...piek],
        [L - 0.6, sprung(L), ...bugspriet],
      ],
      LACK,
      1.6,
    ),
    p.strich(...amMast(0, 9), ...amMast(-0.9, 0), F.tau, 0.5),
    zeichneWimpel(p, ...amMast(0, 10.5), 1, wimpel),
  ];
}

/**
 * The random choices share one `zufall`, so adding or moving one changes what the same seed draws
 * afterwards.
 */
export const zeichneSegelkutter: Schiffszeichner = (x, y, k, zufall, { richtung } = {}) => {
  const L = waehleAus(zufall, [9, 8, 10]);
  const farbe = waehleAus(zufall, [F.aufbau, F.aufbau, "#2e3e4a", "#3e5446"]);
  const tuch = waehleAus(zufall, ["#f2ead6", "#ece2c8", "#f6f0e2"]);
  const wimpel = waehleAus(zufall, [F.rot, "#2a4a8a", "#e8c040"]);
  const jacke = waehleAus(zufall, ["#e8e2d2", "#8a3a2e", "#2e3038"]);
  const vorschoter = waehleAus(zufall, [
    herr(jacke, "#3a3c44", "stroh", STROH),
    herr(jacke, "#3a3c44", "kappe", F.uniform),
  ]);
  const p = schiffStift(x, y, k, L, richtung);
  // For L = 10 the edge is 0.75 m high at 4.5, 0.93 m at the bow and about 0.87 m at the stern.
  const sprung = durchhaengend(L, 0.75, 0.18);
  // A closed band: forwards along the sheer, then back 0.1 m lower. Without `reverse()` the
  // outline would jump back to the stern and cross itself.
  const scheuerleiste = [
    ...entlang(0, L, 0.5, sprung),
    ...entlang(0.08, L - 0.15, 0.5, (u) => sprung(u) - 0.1).reverse(),
  ];
  // The tiller ends at 1.3, 0.05 m above `sprung(1.6)`, and the helmsman's hand reaches it: 1.6 -
  // 0.3 = 1.3, and seat -0.3 plus shoulder 0.56 minus 0.2 gives 0.06. Seat, hand and tiller have
  // to be changed together.
  return gruppe("schiff segelkutter", [
    zeichneKielwasser(p, 1, L - 1.4, 0.55),
    p.strich(0.5, sprung(0.5), 1.3, sprung(1.6) + 0.05, LACK, 1.4),
    zeichneSitzende(p, 1.6, sprung(1.6) - 0.3, { ...herr(F.uniform, "#e8e2d2", "stroh", STROH), hand: [-0.3, -0.2] }),
    zeichneSitzende(p, 3.4, sprung(3.4) - 0.3, vorschoter),
    zeichneRumpf(p, sprung, [1.2, L - 1.4], [0.3, 0.4], 0.5, farbe),
    p.eck(scheuerleiste, LACK, false),
    p.eck(
      [
        [1.2, 0],
        [L - 1.4, 0],
        [L - 1.22, 0.12],
        [0.95, 0.12],
      ],
      "#8a3a2e",
      false,
    ),
    ...gaffelrigg(p, sprung, tuch, wimpel),
  ]);
};

/**
 * Fits a rower who sits at `ruderer`, 0.4 m high, faces the stern and holds out `hand` [0.5,
 * -0.18]. His hand is then at 0.4 + 0.56 - 0.18 = 0.78, the height at which the shaft begins. The
 * blade dips to -0.12, below the waterline at 0. Both callers draw this after the hull, so the oar
 * passes in front of it.
 */
function riemen(p: Schiffstift, ruderer: number, farbe: string): string[] {
  return [
    p.strich(ruderer - 0.55, 0.78, ruderer + 1.2, 0.1, farbe, 1.2),
    p.eck(
      [
        [ruderer + 1.15, 0.16],
        [ruderer + 1.85, -0.02],
        [ruderer + 1.8, -0.12],
        [ruderer + 1.15, 0.06],
      ],
      farbe,
      0.6,
    ),
    blass(p.oval(ruderer + 1.7, -0.04, 0.35, 0.06, F.gischt, false), 0.8),
  ];
}

/**
 * The pole starts next to the hand of the seated lady: 0.75 + 0.22 = 0.97 across and 0.38 + 0.56 -
 * 0.1 = 0.84 up.
 */
function dameMitSchirm(p: Schiffstift, zufall: Zufall): string[] {
  const gast = waehleAus(zufall, [
    AUSFLUEGLER.helleDame,
    dame("#f0ebe0", "#5a6a8a", "#e8dcc0", "#a8344a"),
    AUSFLUEGLER.grueneDame,
  ]);
  // Scallops of the lower edge, running from the right rim back to the left. Each is 0.25 wide,
  // with its control point 0.12 above the rim; at `t` 0.75 the end point is 0.2, where the canopy
  // began.
  const zacken = reihe(0, 1, 0.25).map((t): Strecke => [1.075 - t, 2.12, 0.95 - t, 2]);
  const schirm: Weg = [[0.2, 2], [0.25, 2.52, 0.7, 2.52], [1.15, 2.52, 1.2, 2], ...zacken];
  return [
    zeichneSitzende(p, 0.75, 0.38, { ...gast, hand: [0.22, -0.1] }),
    p.strich(0.98, 0.8, 0.68, 2.6, F.stuetze, 0.7),
    p.pfad(schirm, waehleAus(zufall, [F.tuch, "#e8c8c8", "#d8e0e8"]), 0.6),
  ];
}

export const zeichneMietboot: Schiffszeichner = (x, y, k, zufall, { richtung } = {}) => {
  const L = waehleAus(zufall, [5.2, 4.8, 5.6]);
  const farbe = waehleAus(zufall, ["#9a6a3e", "#8a5a34", LACK, "#f0ece2"]);
  const streifen = waehleAus(zufall, ["#f0ece2", F.gruen, "#2a3a5a", "#8a3a2e"]);
  const mitHerr = zufall() < 0.5;
  const hemd = herr(waehleAus(zufall, ["#f0ece2", "#e8e0d0"]), "#3a3c44", "stroh", STROH);
  // The rower looks towards the stern and so faces the passenger. Without a waistcoat the field is
  // `undefined`, and `zeichneSitzende` leaves the part out.
  const ruderer = { ...hemd, weste: zufall() < 0.5 ? "#3a3a30" : undefined, band: "#2a3a5a", blick: -1 };
  const p = schiffStift(x, y, k, L, richtung);
  const sprung = durchhaengend(L, 0.42, 0.22);
  // The lady's branch makes further random choices, the gentleman's none. That shifts nothing else
  // in this boat, because the other choices have been made by then.
  return gruppe("schiff mietboot", [
    zeichneKielwasser(p, 0.3, L - 0.4, 0.35, false),
    ...(mitHerr
      ? [zeichneSitzende(p, 0.75, 0.38, herr("#2e3038", "#3a3c44", "filz", "#1e1e22"))]
      : dameMitSchirm(p, zufall)),
    zeichneSitzende(p, 0.55 * L, 0.4, { ...ruderer, hand: [0.5, -0.18] }),
    zeichneRumpf(p, sprung, [0.35, L - 0.45], [0, 0.1], 0.4, farbe),
    linieEntlang(p, 0.08, L - 0.12, 0.4, (u) => sprung(u) - 0.09, streifen, 1.6),
    ...riemen(p, 0.55 * L, "#c8a878"),
  ]);
};

export const zeichneFischerboot: Schiffszeichner = (x, y, k, zufall, { richtung } = {}) => {
  const L = waehleAus(zufall, [7.5, 7, 8.2]);
  const farbe = waehleAus(zufall, ["#3e342c", "#4a3e32", "#5a4a3a"]);
  const jacke = waehleAus(zufall, ["#4a5a6a", "#6a5a48", "#e8e0d0"]);
  const fischer = herr(jacke, "#4a4038", waehleAus(zufall, ["filz", "kappe"] as const), "#3a3028");
  const ruderer = { ...herr("#e8e0d0", "#4a4038", "filz", "#4a3a2a"), weste: "#4a3a2a", blick: -1 };
  const p = schiffStift(x, y, k, L, richtung);
  // A level edge with two separate rises: one from 0.6 L to the bow, one for the stern, whose
  // range is given backwards from 0.12 L to 0.
  const sprung = (u: number) => 0.45 + 0.75 * anstieg(u, 0.6 * L, L, 2.4) + 0.12 * anstieg(u, 0.12 * L, 0);
  // The line begins in the fisherman's hand. It is bend 0.2 plus reach 0.45 = 0.65 ahead of his
  // feet, and 0.15 + 0.81 * 1.72 - 0.35 = 1.19 high. His position, bend and hand are thus tied to
  // the first point of `p.bahn`. The floats start 0.4 m past the bow, 0.75 m apart, and widen the
  // drawing well beyond the hull.
  return gruppe("schiff fischerboot", [
    zeichneKielwasser(p, 0.2, L - 1, 0.35, false),
    ...reihe(0, 7, 1).map((nr) => p.oval(L + 0.4 + 0.75 * nr, 0.03, 0.1, 0.06, "#c8a050", 0.6)),
    p.kasten(0.42 * L - 0.3, 0.3, 0.6, 0.38, "#a88a5a"),
    p.pfad(
      [
        [0.52 * L, 0.4],
        [0.55 * L, 0.85, 0.61 * L, 0.82],
        [0.67 * L, 0.8, 0.7 * L, 0.4],
      ],
      "#8a8a72",
    ),
    zeichneStehende(p, 0.7 * L, 0.15, { ...fischer, buecken: 0.2, hand: [0.45, -0.35] }),
    zeichneSitzende(p, 0.25 * L, 0.4, { ...ruderer, hand: [0.5, -0.18] }),
    zeichneRumpf(p, sprung, [0.3, L - 1.5], [0.05, 0.15], 0.25, farbe),
    linieEntlang(p, 0.15, L - 0.9, 0.25, (u) => 0.45 * sprung(u), "#00000040", 0.7),
    linieEntlang(p, 0.1, L - 0.45, 0.25, (u) => 0.75 * sprung(u), "#00000040", 0.7),
    linieEntlang(p, 0, L, 0.25, sprung, "#7a6248", 1.6),
    p.bahn(
      [
        [0.7 * L + 0.65, 1.19],
        [L - 0.05, sprung(L) + 0.05],
        [L + 0.15, 0.4, L + 0.4, 0.05],
      ],
      "#6a6a5a",
      0.7,
    ),
    ...riemen(p, 0.25 * L, "#8a7050"),
  ]);
};
