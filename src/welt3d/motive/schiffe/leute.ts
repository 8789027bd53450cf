// Mannschaft und Fahrgäste, von der Seite.
import { type Ort, type Skizze, versetzt, type Weg } from "../skizze.ts";
import { dunkler } from "./schiffStift.ts";

/**
 * Half the height of the head, and the unit in which hair and hats are measured.
 */
const KOPF_M = 0.11;
const SCHUH = "#241c16";
/**
 * Skin, hair and the hat colour used when a person brings none. Seated and standing figures have a
 * set each.
 */
const SITZEND = { haut: "#e8c4a4", haar: "#4a3420", hut: "#d8c48a" };
const STEHEND = { haut: "#dcb08e", haar: "#3a2a1e", hut: "#3a3028" };

type Hut = "stroh" | "damenhut" | "kappe" | "filz";

interface Person {
  jacke: string;
  /** mit `rock` dessen Farbe */
  hose: string;
  /**
   * Only drawn on seated figures.
   */
  weste?: string;
  rock?: boolean;
  /**
   * Height in metres, read for standing figures only; 1.72 if left out.
   */
  groesse?: number;
  /** 1 zum Bug, -1 zum Heck */
  blick?: number;
  /**
   * How far each foot stands from the middle, so the feet are twice this apart. Seated figures
   * ignore it.
   */
  schritt?: number;
  /** So weit sind die Schultern vorgeschoben, im Stehen und im Sitzen. */
  buecken?: number;
  /**
   * Shifts the shoulders of a seated figure, positive in the direction of `blick`.
   */
  lehne?: number;
  /**
   * Without it the head stays bare.
   */
  hut?: Hut;
  hutFarbe?: string;
  /**
   * The ribbon of the straw hat or the ornament on the lady's hat; the other two kinds ignore it.
   */
  band?: string;
  /** ab der Schulter nach vorn und nach oben */
  hand?: Ort;
}

/**
 * Shapes are given in head radii around the centre of the head (`u`, `v`) and scaled by `r`. With
 * `r` = 0.11 the straw brim of 3.2 is about 0.35 m wide.
 */
function zeichneHut(
  p: Skizze,
  art: Hut | undefined,
  u: number,
  v: number,
  r: number,
  farbe: string,
  band?: string,
): string {
  const form = (weg: Weg, ton = farbe, umriss = true) => p.pfad(versetzt(u, v, r, r, weg), ton, umriss);
  const kasten = (x: number, y: number, b: number, h: number, ton = farbe, umriss = true) =>
    p.kasten(u + x * r, v + y * r, b * r, h * r, ton, umriss);
  switch (art) {
    // The ribbon has to come last, as it lies on the crown. It falls back to a dark colour, while
    // the lady's hat simply goes without its ornament when `band` is missing.
    case "stroh":
      return (
        kasten(-1.6, 0.55, 3.2, 0.22) +
        kasten(-0.95, 0.7, 1.9, 0.75) +
        kasten(-0.95, 0.78, 1.9, 0.22, band ?? "#3a3048", false)
      );
    case "damenhut":
      return (
        form([
          [-1.7, 0.45],
          [0, 0.85, 1.8, 0.4],
          [0.9, 0.75],
          [0.5, 1.6, -0.5, 1.45],
          [-0.9, 1, -1, 0.7],
        ]) + (band ? p.kreis(u - 0.7 * r, v + 1.05 * r, 0.32 * r, band, false) : "")
      );
    case "kappe":
      return (
        form([
          [-0.95, 0.35],
          [-0.85, 1.2],
          [0.9, 1.2],
          [0.95, 0.35],
        ]) +
        form(
          [
            [0.6, 0.4],
            [1.6, 0.25],
            [0.9, 0.55],
          ],
          "#1e1e1e",
          false,
        )
      );
    case "filz":
      return (
        kasten(-1.5, 0.45, 3, 0.25) +
        form([
          [-0.9, 0.6],
          [-0.95, 1.55, 0, 1.5],
          [0.95, 1.55, 0.9, 0.6],
        ])
      );
    default:
      return "";
  }
}

function kopf(
  p: Skizze,
  u: number,
  v: number,
  { blick = 1, hut, hutFarbe, band }: Person,
  farben: typeof SITZEND,
): string {
  // The factor `blick * KOPF_M` scales and mirrors in one step, so the hair stays at the back of
  // the head for either direction.
  const haar = versetzt<Weg>(u, v, blick * KOPF_M, KOPF_M, [
    [-0.9, -0.2],
    [-1, 0.9, 0.3, 0.95],
    [-0.1, 0.4],
  ]);
  return (
    p.oval(u, v, 0.92 * KOPF_M, KOPF_M, farben.haut) +
    p.pfad(haar, farben.haar, false) +
    zeichneHut(p, hut, u, v, KOPF_M, hutFarbe ?? farben.hut, band)
  );
}

/**
 * Needs exactly the order shoulder, elbow, hand: the hand is drawn at index 2. The sleeve is
 * darker than the jacket so that it stands out against it.
 */
const arm = (p: Skizze, gelenke: readonly Ort[], jacke: string, haut: string) =>
  p.zug(gelenke, dunkler(jacke, 0.12), 1.6) + p.kreis(...gelenke[2], 0.045, haut, false);

/**
 * Body points are measured from the seat, x in the direction of `blick` and y upwards; `hier`
 * mirrors and moves them. The shoulders sit at `c` = 0.56 above the seat, and callers rely on that
 * when they place oars, tillers or parasols in a hand.
 */
export function zeichneSitzende(p: Skizze, u: number, sitz: number, person: Person): string {
  const { jacke, hose, weste, rock, blick = 1, lehne: i = 0, hand } = person;
  const c = 0.56;
  const hier = <W extends Weg>(weg: W) => versetzt(u, sitz, blick, 1, weg);
  // Legs and shoes reach 0.36 m below the seat. The boats draw their hull afterwards, which hides
  // what hangs below the edge.
  const beine = rock
    ? p.pfad(
        hier<Weg>([
          [-0.14, 0.18],
          [0.5, 0.16],
          [0.6, -0.36],
          [0.12, -0.36],
          [-0.16, -0.05],
        ]),
        hose,
      )
    : p.pfad(
        hier<Weg>([
          [-0.1, 0.14],
          [0.49, 0.14],
          [0.54, -0.3],
          [0.42, -0.3],
          [0.38, 0],
          [-0.1, -0.02],
        ]),
        hose,
      ) +
      p.eck(
        hier<Ort[]>([
          [0.41, -0.36],
          [0.62, -0.36],
          [0.56, -0.28],
          [0.41, -0.28],
        ]),
        SCHUH,
      );
  // Later parts cover earlier ones: legs, jacket, waistcoat, neck, head, arm. The neck is a box
  // without `hier`, so its shift is mirrored by hand with `blick * i`. Without `hand` no arm is
  // drawn.
  return [
    beine,
    p.pfad(
      hier<Weg>([
        [-0.13, 0],
        [i - 0.12, c - 0.04],
        [i, c + 0.05, i + 0.1, c - 0.04],
        [0.14, 0],
      ]),
      jacke,
    ),
    weste
      ? p.eck(
          hier<Ort[]>([
            [0.02, 0.02],
            [i + 0.02, c - 0.08],
            [i + 0.09, c - 0.06],
            [0.14, 0.02],
          ]),
          weste,
          false,
        )
      : "",
    p.kasten(u + blick * i - 0.035, sitz + c - 0.04, 0.07, 0.1, SITZEND.haut, false),
    kopf(p, u + blick * (i + 0.02), sitz + c + 0.17, person, SITZEND),
    hand
      ? arm(
          p,
          hier<Ort[]>([
            [i, c - 0.06],
            [i + hand[0] / 2 + 0.02, c + Math.min(0, hand[1]) - 0.12],
            [i + hand[0], c + hand[1]],
          ]),
          jacke,
          SITZEND.haut,
        )
      : "",
  ].join("");
}

/**
 * Measured from the deck under the feet, x in the direction of `blick`. Unlike the seated figure
 * this one has an arm in any case, because `hand` has a default.
 */
export function zeichneStehende(p: Skizze, u: number, deck: number, person: Person): string {
  const {
    jacke,
    hose,
    rock,
    groesse = 1.72,
    blick = 1,
    schritt: k = 0.12,
    buecken: i = 0,
    hand = [0.1, -0.55],
  } = person;
  // At 1.72 m the hip is at 0.86 and the shoulder at 1.39. The head's centre lies 0.2 above that
  // and its crown at about 1.70. `hand` is in plain metres and does not shrink with a smaller
  // person.
  const [huefte, c] = [0.5 * groesse, 0.81 * groesse];
  const hier = <W extends Weg>(weg: W) => versetzt(u, deck, blick, 1, weg);
  const schuh = (d: number) =>
    p.eck(
      hier<Ort[]>([
        [d - 0.06, 0],
        [d + 0.16, 0],
        [d + 0.1, 0.08],
        [d - 0.06, 0.08],
      ]),
      SCHUH,
      false,
    );
  // A skirt reaches the deck, so it needs neither legs nor shoes. Otherwise the rear leg is drawn
  // first and darker, and the front one overlaps it at the hip.
  const beine = rock
    ? [
        p.pfad(
          hier<Weg>([
            [-0.1, huefte + 0.05],
            [-0.26, 0.2, -0.24, 0],
            [0.26, 0],
            [0.24, 0.3, 0.11, huefte + 0.05],
          ]),
          hose,
        ),
      ]
    : [
        p.eck(
          hier<Ort[]>([
            [-0.08, huefte],
            [-0.04 - k, 0.07],
            [0.06 - k, 0.07],
            [0.06, huefte],
          ]),
          dunkler(hose),
        ),
        p.eck(
          hier<Ort[]>([
            [-0.06, huefte],
            [k - 0.04, 0.07],
            [k + 0.07, 0.07],
            [0.09, huefte],
          ]),
          hose,
        ),
        schuh(-k),
        schuh(k),
      ];
  return [
    ...beine,
    p.pfad(
      hier<Weg>([
        [-0.12, huefte],
        [i - 0.12, c - 0.03],
        [i, c + 0.05, i + 0.11, c - 0.03],
        [0.13, huefte],
      ]),
      jacke,
    ),
    p.kasten(u + blick * i - 0.035, deck + c - 0.03, 0.07, 0.1, STEHEND.haut, false),
    kopf(p, u + blick * (i + 0.03), deck + c + 0.2, person, STEHEND),
    arm(
      p,
      hier<Ort[]>([
        [i, c - 0.05],
        [i + hand[0] / 2 + 0.04, c + hand[1] / 2 - 0.08],
        [i + hand[0], c + hand[1]],
      ]),
      jacke,
      STEHEND.haut,
    ),
  ].join("");
}

export const herr = (jacke: string, hose: string, hut: Hut, hutFarbe: string): Person => ({
  jacke,
  hose,
  hut,
  hutFarbe,
});

/**
 * Here `hose` is the colour of the skirt, since `rock` is set.
 */
export const dame = (jacke: string, hose: string, hutFarbe: string, band: string): Person => ({
  ...herr(jacke, hose, "damenhut", hutFarbe),
  band,
  rock: true,
  groesse: 1.6,
});

export const AUSFLUEGLER = {
  imStrohhut: herr("#2e3038", "#3a3c44", "stroh", "#d8c48a"),
  imFilzhut: herr("#5a4e40", "#6a604e", "filz", "#2a2420"),
  helleDame: dame("#c8bca4", "#8a7a64", "#e8dcc0", "#4a6a8a"),
  grueneDame: dame("#3e5040", "#2e3a30", "#2e2620", "#c8a040"),
};

/**
 * The hand is 0.35 m ahead and about 1.04 m above the deck, the height at which the steamers place
 * their wheels. Moving it takes it off the wheel.
 */
export const SCHIFFSFUEHRER: Person = { ...herr("#1e2a44", "#1e2a44", "kappe", "#1e2a44"), hand: [0.35, -0.35] };
