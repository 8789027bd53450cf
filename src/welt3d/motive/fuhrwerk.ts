// Einspänner mit ihrem Kutscher: der Wagen mit Heu, Fässern oder Säcken und die Droschke; u zählt vom hinteren Ende.
import { TIERE } from "../../zeichnen/natur/tiere/rassen.ts";
import { tier } from "../../zeichnen/natur/tiere/tier.ts";
import { waehleAus } from "../../zeichnen/stift/kern.ts";
import type { Zufall } from "../../zeichnen/stift/typen.ts";
import { gruppe, neueSkizze, type Ort, reihe, type Skizze, type Strecke, versetzt, type Weg } from "./skizze.ts";

/**
 * Ordered from dark to light, and read by position: on the cart, 0 colours shaft and posts, 1 the
 * boards, 2 the top rail.
 */
type Holz = readonly [dunkel: string, mittel: string, hell: string];

const FUHRWERK_HOLZ: readonly Holz[] = [
  ["#6a4a2e", "#8a6440", "#a8824e"],
  ["#5e5248", "#7e7064", "#9c8e80"],
  ["#4a3222", "#644530", "#7e5a3e"],
];

const GESAMT_M = 4.42;
/**
 * The bed runs from u = 0 to here. Posts and shaft follow this length, but the loads carry their
 * own numbers and would not stretch with it.
 */
const LADEFLAECHE_M = 2.21;
const BODEN = 0.935;
const KUTSCHER = 1.945;

/**
 * Lets a load count its heights from the cart floor instead of from the ground.
 */
const aufDemBoden = (u: number, weg: Weg) => versetzt(u, BODEN, 1, 1, weg);

/**
 * The hub sits at height r, so a wheel of any size touches the ground at 0.
 */
function rad(p: Skizze, u: number, r: number, [dunkel, mittel]: Holz): string[] {
  // Each line passes through the hub and makes two spokes, so half a turn in steps of 36 degrees
  // fills the wheel.
  const speichen = reihe(0, Math.PI, Math.PI / 5).map((winkel): Strecke => {
    const [du, dv] = [0.85 * r * Math.cos(winkel), 0.85 * r * Math.sin(winkel)];
    return [u - du, r - dv, u + du, r + dv];
  });
  return [
    p.striche(speichen, dunkel, Math.max(1, p.dick(0.08 * r))),
    p.ring(u, r, 0.9 * r, mittel, p.dick(0.13 * r)),
    p.ring(u, r, r, "#3a3632", Math.max(1.5, p.dick(0.08 * r))),
    p.kreis(u, r, 0.17 * r, dunkel),
  ];
}

const heu = (p: Skizze) => [
  p.pfad(
    aufDemBoden(0, [
      [-0.088, 0],
      [-0.133, 1.071, 0.663, 1.156],
      [1.547, 1.207, 2.276, 0.901],
      [2.387, 0.34, 2.254, 0],
    ]),
    "#b8a85a",
  ),
  p.bahn(
    aufDemBoden(0, [
      [0.111, 0.935],
      [0.884, 1.105, 1.768, 0.867],
    ]),
    "#d8c87a",
    p.dick(0.102),
  ),
  ...reihe(0, 6, 1).map((k) =>
    p.bahn(
      aufDemBoden(0.221 + 0.3315 * k, [
        [0, 0.428],
        [0.1, 0.428, 0.153, 0.513],
      ]),
      "#8a7a3a",
      1.5,
    ),
  ),
];

/**
 * Height radius and lift above the floor are both 0.255, so the barrels stand exactly on the
 * boards.
 */
const faesser = (p: Skizze) =>
  [0.442, 1.105, 1.768].flatMap((u) => [
    p.oval(u, BODEN + 0.255, 0.242, 0.255, "#8a5a30"),
    p.striche(
      [u - 0.1275, u + 0.1275].map((x) => [x, BODEN + 0.05, x, BODEN + 0.46]),
      "#4a4440",
      p.dick(0.031),
    ),
  ]);

/**
 * The only load that draws random numbers, one per sack. The draws for coat and horse come
 * afterwards, so a change in their number gives the same seed another driver and horse.
 */
const saecke = (p: Skizze, zufall: Zufall) =>
  ["#c8b890", "#b4a47a", "#d8c8a0", "#c8b890"].map((farbe, k) => {
    // With draws from 0 up to 1, a sack's shoulders lie between 0.374 and 0.476 above the floor.
    const q = 0.374 + 0.102 * zufall();
    return p.pfad(
      aufDemBoden(0.309 + 0.5083 * k, [
        [-0.187, 0],
        [-0.238, q, -0.034, 1.05 * q],
        [0.204, q, 0.187, 0],
      ]),
      farbe,
    );
  });

/** Stämme in drei Lagen, vorn und hinten bündig. */
const holz = (p: Skizze) =>
  [0, 1, 2].flatMap((lage) => {
    // Three layers of 0.2 end 0.6 above the floor, below the top rail, which lies at 0.714 for
    // every load but hay.
    const [dick, v] = [0.2, BODEN + 0.2 * lage];
    return [
      p.kasten(0.04 + 0.06 * lage, v, 2.1 - 0.1 * lage, dick, ["#7a5a3c", "#8a6a48", "#6e5036"][lage]),
      p.oval(0.06 + 0.06 * lage, v + dick / 2, 0.05, dick / 2, "#c9a878"),
    ];
  });

/**
 * `sitz` is the height of the seat above the ground. The sleeve ends 0.51 ahead of the driver and
 * 0.2 above the seat, the very point where `angespannt` starts the reins; move both together.
 */
function kutscher(p: Skizze, sitz: number, rock: string): string[] {
  const hier = (weg: Weg) => versetzt(KUTSCHER, sitz, 1, 1, weg);
  return [
    p.pfad(
      hier([
        [-0.153, 0],
        [0.17, 0],
        [0.136, 0.578],
        [-0.119, 0.578],
      ]),
      rock,
    ),
    p.bahn(
      hier([
        [0.03, 0.44],
        [0.22, 0.22, 0.51, 0.2],
      ]),
      rock,
      p.dick(0.085),
    ),
    p.oval(KUTSCHER, sitz + 0.714, 0.128, 0.145, "#dcb08e"),
    p.pfad(
      hier([
        [-0.238, 0.782],
        [0.238, 0.782],
        [0.13, 0.83],
        [0.11, 0.986],
        [-0.11, 0.986],
        [-0.13, 0.83],
      ]),
      "#3a3028",
    ),
  ];
}

/**
 * `k` is points per metre. The lower bound of 0.06 takes hold below about 4.5 of them.
 */
const skizzeVon = (x: number, y: number, k: number) =>
  neueSkizze({ x, y, k, s: Math.max(0.06, Math.min(0.003 * GESAMT_M * k, 0.075 * k)) });

/** Das Pferd in der Deichsel und die Zügel bis zur Hand über dem Sitz. */
function angespannt(p: Skizze, [x, y]: Ort, sitz: number, holz: Holz, zufall: Zufall): string[] {
  // Must match the end of the sleeve in `kutscher`, or the reins hang in the air.
  const hand: Ort = [KUTSCHER + 0.51, sitz + 0.2];
  // A draw below 1 keeps the index inside the list: with four coats, 0.99 gives 3.
  const fell = Math.floor(zufall() * TIERE.pferd.felle.length);
  // `tier` is given picture points, hence the factor p.k; the sketch's own strokes take metres.
  return [
    tier("pferd", x + 3.6 * p.k, y, 1.564 * p.k, { fell, pose: "gehen", regt: true, saat: 5 }),
    p.strich(LADEFLAECHE_M, BODEN - 0.068, 3.21, 0.97, holz[0], p.dick(0.068)),
    p.bahn([hand, [2.74, 1.564, 4.23, 1.64]], "#2e2620", Math.max(0.8, p.dick(0.012 * 1.7))),
  ];
}

/** `einheit` sind die Punkte für 1,7 m. Im Winter fährt niemand Heu ein, aber Holz. */
export function zeichneFuhrwerk(x: number, y: number, einheit: number, zufall: Zufall, imWinter = false): string {
  // Callers pass the points for 1.7 m: 34 gives 20 points per metre.
  const p = skizzeVon(x, y, einheit / 1.7);
  const bretter = waehleAus(zufall, FUHRWERK_HOLZ);
  // Wood takes the place of hay in the list, and neither draws further numbers. A seed that gives
  // hay in summer therefore gives wood in winter, with the same driver and horse.
  const ladung = waehleAus(zufall, [imWinter ? holz : heu, faesser, saecke]);
  // Hay gets a low rail at 1.328, the other loads one at 1.649. The seat follows 0.034 below, and
  // with it driver and reins.
  const leiter = BODEN + (ladung === heu ? 0.393 : 0.714);
  const sitz = leiter - 0.034;
  // Posts stand at eighths of the bed, the ninth at its front end, each leaning 0.044 forward at
  // the top.
  const rungen = reihe(0, 9, 1).map(
    (n): Strecke => [(LADEFLAECHE_M * n) / 8, BODEN, (LADEFLAECHE_M * n) / 8 + 0.044, leiter],
  );
  // Later parts cover earlier ones: posts and rail are drawn over the load and so seem to hold it.
  // The order also fixes the sequence of random draws.
  return gruppe("fuhrwerk", [
    ...rad(p, 0.398, 0.51, bretter),
    ...rad(p, 1.768, 0.391, bretter),
    p.kasten(0, BODEN - 0.136, LADEFLAECHE_M, 0.136, bretter[1]),
    ...ladung(p, zufall),
    p.striche(rungen, bretter[0], Math.max(1, p.dick(0.037))),
    p.strich(-0.044, leiter, 2.254, leiter, bretter[2], p.dick(0.077)),
    ...kutscher(p, sitz, waehleAus(zufall, ["#3e5a8a", "#4a4038", "#5a6a4a"])),
    ...angespannt(p, [x, y], sitz, bretter, zufall),
  ]);
}

const LACK = { kasten: "#2c4436", verdeck: "#2a2726", zier: "#c9a452", glas: "#93a4a8" };

/** Ein geschlossener Wagen für zwei, wie er vor jedem Bahnhof wartet. */
export function zeichneDroschke(x: number, y: number, einheit: number, zufall: Zufall): string {
  // Wood and coat are fixed here, so `zufall` decides only about the horse.
  const p = skizzeVon(x, y, einheit / 1.7);
  const holz = FUHRWERK_HOLZ[2];
  // Equals the top edge of the box outlined below; change one and the driver floats or sinks.
  const sitz = 1.3;
  const wagenkasten: Weg = [
    [0.1, 1.28],
    [0.1, 0.62, 0.62, 0.58],
    [1.4, 0.58],
    [1.66, 0.62, 1.66, 1.28],
  ];
  // Starts at 1.62, a little behind the front of the cab at 1.66, so that the cab, painted later,
  // hides the joint.
  const kutschbock: Weg = [
    [1.62, 0.86],
    [2.3, 0.86],
    [2.42, 1.06],
    [2.24, 1.06],
    [2.2, 1.3],
    [1.62, 1.3],
  ];
  // The wheels come after the cab because they overlap its lower edge, and the horse last, in
  // front of everything.
  return gruppe("fuhrwerk", [
    p.pfad(kutschbock, LACK.kasten),
    p.kasten(0.1, 1.28, 1.48, 0.7, LACK.verdeck),
    p.kasten(0.84, 1.36, 0.54, 0.5, LACK.glas),
    p.pfad(wagenkasten, LACK.kasten),
    p.striche(
      [0.78, 1.44].map((u) => [u, 0.62, u, 1.92]),
      "#1b211d",
      p.dick(0.025),
    ),
    p.strich(0.12, 1.28, 1.64, 1.28, LACK.zier, p.dick(0.035)),
    p.kasten(0.04, 1.96, 1.62, 0.07, LACK.verdeck),
    p.kasten(1.62, 1.42, 0.11, 0.2, "#e2c25c"),
    ...rad(p, 0.44, 0.5, holz),
    ...rad(p, 1.86, 0.39, holz),
    ...kutscher(p, sitz, "#34384a"),
    ...angespannt(p, [x, y], sitz, holz, zufall),
  ]);
}
