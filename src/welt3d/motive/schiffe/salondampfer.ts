// Der Raddampfer der großen Seen.
import { waehleAus } from "../../../zeichnen/stift/kern.ts";
import type { Zufall } from "../../../zeichnen/stift/typen.ts";
import { blass, gruppe, type Ort, reihe, type Strecke, versetzt, type Weg } from "../skizze.ts";
import { AUSFLUEGLER, dame, herr, SCHIFFSFUEHRER, zeichneStehende } from "./leute.ts";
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
  zeichneFlagge,
  zeichneKielwasser,
  zeichneReling,
  zeichneRumpf,
  zeichneSonnendach,
  zeichneWimpel,
} from "./schiffStift.ts";

/**
 * Height above the water, level over the whole ship although the hull's edge curves. Passengers,
 * lifeboat, funnel and bridge are placed from it.
 */
const OBERDECK = 3.9;
const SCHLOTBAND = "#1e1e1e";
const FAHRGAESTE = [
  AUSFLUEGLER.imStrohhut,
  AUSFLUEGLER.helleDame,
  dame("#3a2e44", "#2e2638", "#4a3a2a", "#a8344a"),
  AUSFLUEGLER.imFilzhut,
  herr("#1e2026", "#2e3036", "stroh", "#e0cc90"),
];

/**
 * The red-lead strip, stripe and portholes lie on the hull and therefore have to follow it. The
 * round ones are near the bow, the square ones aft.
 */
function rumpf(p: Schiffstift, sprung: Sprung): string[] {
  const { L } = p;
  return [
    zeichneRumpf(p, sprung, [1.6, L - 0.7], [-0.3, 0.8], 2, F.rumpf),
    p.pfad(
      [
        [1.5, 0],
        [L - 0.68, 0],
        [L - 0.6, 0.38],
        [0.6, 0.38],
        [0.8, 0.1, 1.5, 0],
      ],
      F.wasserpass,
      false,
    ),
    linieEntlang(p, 0.4, L - 0.4, 3, (u) => sprung(u) - 0.42, F.gruen, 2.2),
    ...reihe(0.83 * L, L - 3, 1.6).map((u) => p.kreis(u, 0.95, 0.16, F.fenster, false)),
    ...reihe(0.08 * L, 0.38 * L, 1.5).map((u) => p.kasten(u, 0.7, 0.75, 0.42, F.fenster, false)),
  ];
}

/**
 * The tuple gives a window's width, its height and the distance from one window to the next. A
 * `takt` of 1.35 with a width of 0.85 leaves 0.5 m of wall between them.
 */
function salon(
  p: Schiffstift,
  von: number,
  bis: number,
  deck: number,
  hoch: number,
  [b, h, takt]: number[],
  licht: string,
): string[] {
  // The arch takes half the width in height. With `deck` 1.6, width 0.85 and height 1.25 the sill
  // is at 2.25, the arch begins at 3.075 and peaks at 3.5.
  const [sims, kaempfer, scheitel] = [deck + 0.65, deck + 0.65 + h - b / 2, deck + 0.65 + h];
  const fenster = (u: number) =>
    p.pfad(
      [
        [u, sims],
        [u, kaempfer],
        [u, scheitel, u + b / 2, scheitel],
        [u + b, scheitel, u + b, kaempfer],
        [u + b, sims],
      ],
      licht,
      0.6,
    ) + p.strich(u + b / 2, sims, u + b / 2, kaempfer, F.holz, 0.6);
  // The upper limit subtracts the window's width as well as 0.3, so that the last one does not cut
  // into the end wall.
  return [
    p.kasten(von, deck - 0.05, bis - von, hoch, F.aufbau),
    ...reihe(von + 0.5, bis - 0.3 - b, takt).map(fenster),
    p.kasten(von - 0.1, deck - 0.05 + hoch, bis - von + 0.2, 0.18, F.holz),
  ];
}

/**
 * Fills the after deck with up to three people, then the forward deck until there are four in all.
 * At least one place is thus left for the forward deck, though chance may leave both empty.
 */
function fahrgaeste(p: Schiffstift, zufall: Zufall): string[] {
  const leute: string[] = [];
  // The step of 2.4 to 5 m also runs after `continue`, so a skipped place becomes a wider gap.
  for (let u = 0.07 * p.L; u < 0.37 * p.L && leute.length < 3; u += 2.4 + 2.6 * zufall()) {
    if (zufall() < 0.3) continue;
    const gast = { ...waehleAus(zufall, FAHRGAESTE), blick: zufall() < 0.5 ? 1 : -1 };
    leute.push(zeichneStehende(p, u, OBERDECK, { ...gast, schritt: 0.06, hand: [0.08, -0.5] }));
  }
  for (let u = 0.58 * p.L; u < 0.78 * p.L && leute.length < 4; u += 3 + 3 * zufall()) {
    if (zufall() >= 0.4)
      leute.push(zeichneStehende(p, u, OBERDECK, { ...waehleAus(zufall, FAHRGAESTE), schritt: 0.06 }));
  }
  return leute;
}

function rettungsboot(p: Schiffstift): string[] {
  // At 6.75 m the keel hangs 0.4 m above the awning, which `zeichneSalondampfer` sets at `OBERDECK
  // + 2.45`.
  const [u, v] = [0.06 * p.L, OBERDECK + 2.85];
  // `arm` is signed: the after davit bends forwards, the other one aft, so their heads end at `u`
  // + 0.2 and `u` + 5, above the two ends of the boat.
  const davit = (fuss: number, arm: number) =>
    p.zug(
      [
        [fuss, OBERDECK],
        [fuss, v + 1.2],
        [fuss + arm, v + 1.3],
      ],
      F.stuetze,
      1.3,
    );
  return [
    davit(u - 0.2, 0.4),
    davit(u + 5.4, -0.4),
    p.pfad(
      versetzt<Weg>(u, v, 1, 1, [
        [0, 0.8],
        [5.2, 0.85],
        [4.8, 0, 3.8, 0],
        [1, 0],
        [0.2, 0.2, 0, 0.8],
      ]),
      F.aufbau,
    ),
    p.strich(u + 0.1, v + 0.62, u + 5.1, v + 0.66, F.holz, 1.2),
  ];
}

function schlot(p: Schiffstift, u: number, farbe: string): string[] {
  // Radius that grows with the ship: 0.96 m for 62 m, 0.73 m for 47 m. Below about 45 m the
  // minimum of 0.7 applies.
  const r = Math.max(1.4, 0.031 * p.L) / 2;
  const [unten, oben] = [OBERDECK - 0.2, OBERDECK + 6.4 + 0.02 * p.L];
  // The funnel leans aft: its axis is at `u` at the bottom and 0.5 m further back at the top.
  const achse = (v: number) => u - (0.5 * (v - unten)) / (oben - unten);
  // Cuts a piece from `ab` to the top out of the leaning tube. `links` moves the left side: at
  // 0.05 only the forward half remains for the shading. The black band is the same piece from 1.1
  // m below the top, so all three line up.
  const rohr = (ab: number, links = -r): Ort[] => [
    [achse(ab) + links, ab],
    [achse(ab) + r, ab],
    [achse(oben) + r, oben],
    [achse(oben) + links, oben],
  ];
  // The -0.5 matches the lean at the top; without it the smoke would rise beside the opening.
  const fahne: Weg = [
    [-0.5 - 0.8 * r, 0],
    [-3, 1.6, -9, 1.9],
    [-14, 2.3, -19, 1.6],
    [-13, 1, -7, 0.9],
    [-2.5, 0.6, 0.8 * r - 0.5, 0],
  ];
  return [
    p.eck(rohr(unten), farbe),
    p.eck(rohr(unten, 0.05), dunkler(farbe, 0.12), false),
    p.eck(rohr(oben - 1.1), SCHLOTBAND),
    p.strich(u + r + 0.15, OBERDECK + 1, u + r - 0.15, oben - 1.4, "#a88a3a", 1.2),
    blass(p.pfad(versetzt(u, oben, 1, 1, fahne), F.rauch, false), 0.35),
  ];
}

/**
 * `u` is the centre and `g` the radius to which the parts are scaled. The paddles go first, since
 * the box covers all but the part below 0.9 m.
 */
function radkasten(p: Schiffstift, u: number, g: number): string[] {
  // The cosine is subtracted, so 0 degrees points aft, 90 up and 180 towards the bow.
  const imKreis = (r: number, grad: number, v = 1.3): Ort => [
    u - r * Math.cos((grad * Math.PI) / 180),
    v + r * Math.sin((grad * Math.PI) / 180),
  ];
  // The limit of 181 lets the steps of 6 include 180 and close the half circle.
  const halbkreis = (r: number, v?: number) => reihe(0, 181, 6).map((grad) => imKreis(r, grad, v));
  const strahlen = reihe(15, 180, 15).map((grad): Strecke => [...imKreis(0.32 * g, grad), ...imKreis(0.92 * g, grad)]);
  return [
    p.kasten(u - 0.85 * g, 0, 1.7 * g, 0.9, "#2a2a2a"),
    p.striche(
      reihe(u - 0.75 * g, u + 0.8 * g, 0.55).map((x) => [x, 0, x + 0.1, 0.9]),
      F.reling,
      1.6,
    ),
    p.pfad([[u - 1.05 * g, 0.9], ...halbkreis(1.05 * g), [u + 1.05 * g, 0.9]], F.aufbau),
    p.striche(strahlen, "#b8963e", 1.4),
    p.pfad(halbkreis(0.3 * g), F.messing, 0.6),
    p.bahn(halbkreis(0.98 * g, 1.32), F.gruen, 1.6),
  ];
}

/**
 * Spans the paddle box with 0.6 m to spare at both ends, 1.6 m above the upper deck. The captain's
 * hand ends at `u` + 1.15, within the wheel around `u` + 1.35.
 */
function bruecke(p: Schiffstift, u: number, g: number): string[] {
  const [von, bis, v] = [u - g - 0.6, u + g + 0.6, OBERDECK + 1.6];
  return [
    p.kasten(von, v - 0.18, bis - von, 0.18, F.holz),
    zeichneReling(
      p,
      von,
      bis,
      0.8,
      () => v,
      () => v + 0.9,
      F.reling,
    ),
    p.striche(
      [-0.8, 0.8].map((seite) => [u + seite * g, OBERDECK, u + seite * g, v]),
      F.reling,
      1.2,
    ),
    zeichneStehende(p, u + 0.8, v, SCHIFFSFUEHRER),
    p.ring(u + 1.35, v + 1.05, 0.38, F.holz, 1.2),
  ];
}

/**
 * The mast leans 0.2 m aft. Its stays and the pennant start from `topp`, so they follow if it is
 * moved.
 */
function fockmast(p: Schiffstift, sprung: Sprung): string[] {
  const u = 0.86 * p.L;
  const topp: Ort = [u - 0.2, sprung(u) + 9];
  return [
    p.strich(u, sprung(u), ...topp, F.reling, 2),
    p.striche(
      [
        [...topp, p.L - 0.1, sprung(p.L) + 0.9],
        [...topp, u - 3.5, sprung(u - 3.5) + 2.2],
      ],
      F.tau,
      0.5,
    ),
    zeichneWimpel(p, ...topp, 2.4, F.rot),
  ];
}

export const zeichneSalondampfer: Schiffszeichner = (
  x,
  y,
  k,
  zufall,
  { richtung, flagge, licht = "#e9dcae", laengeM } = {},
) => {
  // A given `laengeM` saves one random choice, so the same seed may then yield another funnel
  // colour and other passengers.
  const L = laengeM ?? waehleAus(zufall, [62, 58, 52, 47]);
  const schlotfarbe = waehleAus(zufall, ["#d8c088", "#d8c088", "#e8e2d2"]);
  const p = schiffStift(x, y, k, L, richtung);
  const sprung = (u: number) => 1.55 + 0.75 * anstieg(u, 0.6 * L, L) + 0.2 * anstieg(u, 0.15 * L, 0);
  // The wheel sits in the gap between the saloons, 0.4 L to 0.56 L. The radius is capped: 62 m
  // would give 3.72 and gets 3.6, 52 m gives 3.12.
  const [rad, radR] = [0.47 * L, Math.min(3.6, 0.06 * L)];
  const schanzkleid = [...entlang(0.8 * L, L, 2, sprung), ...entlang(0.8 * L, L, 2, (u) => sprung(u) + 0.95).reverse()];
  // Painted from back to front. The paddle box has to come after hull and saloons, and the bridge
  // after the box it stands over.
  return gruppe("schiff salondampfer", [
    zeichneKielwasser(p, 0.6, L - 0.3, 1.2),
    ...rumpf(p, sprung),
    ...salon(p, 0.05 * L, 0.4 * L, sprung(0.05 * L), 2.3, [0.85, 1.25, 1.35], licht),
    ...salon(p, 0.56 * L, 0.8 * L, sprung(0.56 * L), 2.15, [0.75, 1.1, 1.3], licht),
    p.eck(schanzkleid, F.rumpf, 0.8),
    zeichneReling(
      p,
      0.04 * L,
      0.81 * L,
      1.6,
      () => OBERDECK,
      () => OBERDECK + 0.95,
      F.reling,
    ),
    p.strich(0.04 * L, OBERDECK + 0.5, 0.81 * L, OBERDECK + 0.5, F.reling, 0.7),
    p.kasten(0.04 * L, OBERDECK - 0.12, 0.77 * L, 0.12, F.holz, 0.6),
    ...fahrgaeste(p, zufall),
    zeichneSonnendach(
      p,
      0.05 * L,
      0.39 * L,
      OBERDECK + 2.45,
      F.sonnendach,
      "#d6c9a8",
      reihe(0.05 * L, 0.39 * L, 3),
      OBERDECK,
    ),
    ...rettungsboot(p),
    ...schlot(p, rad - radR - 1.4, schlotfarbe),
    ...radkasten(p, rad, radR),
    ...bruecke(p, rad, radR),
    ...fockmast(p, sprung),
    zeichneFlagge(p, flagge, 0.5, sprung(0.5), 3.9, 1.5),
  ]);
};
