// Bäume und Häuser neben der Strecke, in Metern wie die Fahrzeuge.
import { type Bildteil, bogenreihe, kasten, kreis, reihe, vieleck } from "./bildteile.ts";

/**
 * Builds the trees, houses and other trackside things as lists of coloured areas with an outer
 * size in metres. Small builder functions take a few measures and derive every outline from them,
 * with x counted from the left edge and heights from the ground. The parts are listed from back to
 * front, so chimneys come before roofs and windows after walls. Apart from the station building,
 * which is built anew for each call, everything is created once on loading and shared as
 * constants.
 */
interface Ding {
  breiteM: number;
  hoeheM: number;
  /** "laub" und "holz" folgen der Jahreszeit */
  teile: readonly Bildteil[];
}

/**
 * The second number given to kasten is a height, not a length: the trunk reaches from 0.3 m below
 * the ground up to hoehe.
 */
const stamm = (x: number, hoehe: number, dick = 0.3): Bildteil => ({
  d: kasten(x - dick / 2, -0.3, dick, hoehe),
  farbe: "holz",
});

function laubbaum(hoehe: number): Ding {
  const r = hoehe * 0.27;
  // Half the width is 1.35 r because the side circles reach 1.34 r from the middle (0.62 + 0.72
  // and 0.64 + 0.7). For a height of 10 m, r is 2.7 and the tree is 7.29 m wide.
  const x = r * 1.35;
  return {
    breiteM: 2 * x,
    hoeheM: hoehe + 0.5,
    teile: [
      stamm(x, hoehe * 0.6),
      {
        d:
          kreis(x, hoehe - r, r) +
          kreis(x - r * 0.62, hoehe - r * 1.75, r * 0.72) +
          kreis(x + r * 0.64, hoehe - r * 1.7, r * 0.7),
        farbe: "laub",
      },
    ],
  };
}

function kahlerBaum(hoehe: number): Ding {
  const x = hoehe * 0.36;
  // A bough tapers from 14 cm at height von to 4 cm at height bis, with its tip shifted sideways
  // by dx; a negative dx leans left.
  const ast = (von: number, bis: number, dx: number) =>
    vieleck([x - 0.07, von], [x + 0.07, von], [x + dx + 0.02, bis], [x + dx - 0.02, bis]);
  const r = hoehe * 0.27;
  return {
    breiteM: 2 * x,
    hoeheM: hoehe + 0.5,
    teile: [
      {
        d:
          kreis(x, hoehe - r, r) +
          kreis(x - r * 0.6, hoehe - r * 1.7, r * 0.7) +
          kreis(x + r * 0.6, hoehe - r * 1.6, r * 0.68),
        farbe: "reisig",
      },
      stamm(x, hoehe * 0.55),
      {
        d:
          ast(hoehe * 0.4, hoehe * 0.95, 0.3) +
          ast(hoehe * 0.35, hoehe * 0.8, -hoehe * 0.2) +
          ast(hoehe * 0.42, hoehe * 0.82, hoehe * 0.2) +
          ast(hoehe * 0.5, hoehe * 0.9, -hoehe * 0.09),
        farbe: "holz",
      },
    ],
  };
}

function tanne(hoehe: number): Ding {
  const x = hoehe * 0.2;
  // Each tier is a triangle whose base lies at or below the tip of the tier beneath, so no gap
  // shows. At 10 m the tiers span 1.2 to 6, 3.6 to 8.2 and 6 to 10 m, and the lowest one fills the
  // full width.
  const ast = (unten: number, oben: number, halb: number) => vieleck([x - halb, unten], [x, oben], [x + halb, unten]);
  return {
    breiteM: 2 * x,
    hoeheM: hoehe + 0.3,
    teile: [
      stamm(x, hoehe * 0.3, 0.25),
      { d: ast(hoehe * 0.12, hoehe * 0.6, x), farbe: "nadel" },
      { d: ast(hoehe * 0.36, hoehe * 0.82, x * 0.78), farbe: "nadel" },
      { d: ast(hoehe * 0.6, hoehe, x * 0.54), farbe: "nadel" },
    ],
  };
}

/** Dächer tragen im Winter Schnee. */
const DACH = "ziegel";
const SCHIEFER = "schiefer";

function haus(breite: number, wand: number, first: number, farbe: string, ziegel: string, achsen: number): Ding {
  // One storey per 3 m of wall, rounded, and at least one: a wall of 9.5 m gives three storeys,
  // whose top windows sit between 7 and 8.3 m.
  const stock = Math.max(1, Math.round(wand / 3));
  // The wall runs from 0.5 to breite + 0.5. The window row is inset by 0.4 m on both sides and
  // then split evenly into achsen fields.
  const fenster = Array.from({ length: stock }, (_, i) =>
    reihe(0.9, breite + 0.1, achsen, 0.8, i * 3 + 1, i * 3 + 2.3),
  ).join("");
  // The extra metre is the roof overhang, half a metre on each side. The height leaves 0.4 m above
  // the chimney, which ends at first + 0.8.
  return {
    breiteM: breite + 1,
    hoeheM: first + 1.2,
    teile: [
      { d: kasten(breite * 0.72, wand, 0.7, first + 0.8), farbe: "#7a5a4a" },
      { d: kasten(0.5, -0.4, breite, wand), farbe },
      { d: vieleck([0, wand], [breite * 0.14, first], [breite * 0.86 + 1, first], [breite + 1, wand]), farbe: ziegel },
      { d: fenster, farbe: "fenster" },
    ],
  };
}

/**
 * The roof is a bent band laid over the gable wall. The wall's peak at first - 0.3 lies between
 * the band's outer edge at first and its inner edge at first - 0.6, so wall and roof meet without
 * a gap. The single attic window is centred on the ridge.
 */
function giebelhaus(breite: number, wand: number, first: number, farbe: string, ziegel: string): Ding {
  return {
    breiteM: breite + 1,
    hoeheM: first + 0.5,
    teile: [
      {
        d: vieleck(
          [0.5, -0.4],
          [breite + 0.5, -0.4],
          [breite + 0.5, wand],
          [breite / 2 + 0.5, first - 0.3],
          [0.5, wand],
        ),
        farbe,
      },
      {
        d: vieleck(
          [0, wand - 0.3],
          [breite / 2 + 0.5, first],
          [breite + 1, wand - 0.3],
          [breite + 0.8, wand - 0.7],
          [breite / 2 + 0.5, first - 0.6],
          [0.2, wand - 0.7],
        ),
        farbe: ziegel,
      },
      { d: reihe(1, breite, 3, 0.8, 1, 2.2) + kasten(breite / 2 + 0.1, wand, 0.8, wand + 1.1), farbe: "fenster" },
    ],
  };
}

/**
 * The tower spans x 1 to 6 and comes after the nave, which starts at 5.5, so it covers the nave's
 * end wall and the corner of its roof.
 */
function kirche(): Ding {
  return {
    breiteM: 19,
    hoeheM: 27,
    teile: [
      { d: kasten(5.5, -0.4, 12.5, 8), farbe: "#e3d8c0" },
      { d: vieleck([5, 8], [6.5, 13], [17, 13], [18.5, 8]), farbe: DACH },
      { d: reihe(7, 17.5, 4, 1, 2.5, 6), farbe: "fenster" },
      { d: kasten(1, -0.4, 5, 16), farbe: "#e9dfc9" },
      { d: vieleck([0.6, 16], [3.5, 26], [6.4, 16]), farbe: SCHIEFER },
      { d: kreis(3.5, 13.5, 0.9), farbe: "#f4ecd8" },
      { d: kasten(2.9, 9.5, 1.2, 11.8), farbe: "#4a4438" },
    ],
  };
}

function fabrik(): Ding {
  // One saw tooth of the roof: upright on the left, falling 3 m over 5 m to the right. Five of
  // them cover the 25 m hall exactly, so a longer hall needs more entries in the list below.
  const zahn = (x: number) => vieleck([x, 6], [x, 9], [x + 5, 6]);
  return {
    breiteM: 30,
    hoeheM: 26,
    teile: [
      { d: vieleck([25.2, 0], [27.6, 0], [27.1, 25], [25.7, 25]), farbe: "#8d5a44" },
      { d: kasten(0, -0.4, 25, 6), farbe: "#9c6a50" },
      { d: [0, 5, 10, 15, 20].map(zahn).join(""), farbe: SCHIEFER },
      { d: reihe(0.5, 24.5, 9, 1.6, 1.6, 4.4), farbe: "fenster" },
    ],
  };
}

/**
 * The size fits the circles tightly: the rightmost ends at 2.7 + 0.7 = 3.4 m and the highest at 1
 * + 1 = 2 m.
 */
const strauch: Ding = {
  breiteM: 3.4,
  hoeheM: 2,
  teile: [{ d: kreis(1, 0.7, 0.9) + kreis(2, 1, 1) + kreis(2.7, 0.6, 0.7), farbe: "laub" }],
};

/**
 * Both rows share range and count, so every post stands in the middle of its leaves, at 0.6, 1.8,
 * 3.0 m and so on.
 */
const reben: Ding = {
  breiteM: 6,
  hoeheM: 1.8,
  teile: [
    { d: reihe(0, 6, 5, 0.08, 0, 1.6), farbe: "holz" },
    { d: reihe(0, 6, 5, 0.8, 0.5, 1.4), farbe: "laub" },
  ],
};

/**
 * Heights stand in the same order as in KAHLE_BAEUME. The same random number picks from either
 * list, so a tree keeps its height when the season changes.
 */
export const LAUBBAEUME = [laubbaum(8), laubbaum(10.5), laubbaum(6.5)];
export const KAHLE_BAEUME = [kahlerBaum(8), kahlerBaum(10.5), kahlerBaum(6.5)];
export const NADELBAEUME = [tanne(11), tanne(14), tanne(8)];
export const STRAUCH = strauch;
export const REBEN = reben;
export const FABRIK = fabrik();
export const KIRCHE = kirche();
export const LANDHAEUSER = [
  haus(10, 4, 8, "#efe6d2", DACH, 4),
  giebelhaus(8, 5, 9.5, "#e6d6b4", "altziegel"),
  haus(13, 4.5, 9, "#d9c7a0", "altziegel", 5),
  giebelhaus(10, 4, 9, "#8d6a4a", SCHIEFER),
];
export const STADTHAEUSER = [
  haus(12, 12, 15.5, "#dccdb0", SCHIEFER, 5),
  haus(10, 9.5, 13, "#c9a98a", DACH, 4),
  haus(14, 12.5, 15, "#b98f74", SCHIEFER, 6),
  haus(11, 10, 14, "#e8dfcb", DACH, 4),
];

const PUTZ = "#d9b98c";
const SANDSTEIN = "#c2a078";

/** Empfangsgebäude, so breit wie im Plan: zwei Flügel und ein Mittelbau mit Uhr */
export function bahnhofsgebaeude(breite: number, gross: boolean): Ding {
  const hoch = gross ? 9.2 : 6.6;
  // About one window axis per 2.7 m, of which each wing gets 34 percent. A width of 40 m gives 15
  // axes and 5 windows per wing and floor.
  const achsen = Math.max(4, Math.round(breite / 2.7));
  // The walls start at 0.5 because of the roof overhang, so the middle shifts by the same half
  // metre.
  const mitte = breite / 2 + 0.5;
  // The centre block takes 30 percent of the width and stops growing at 15 m, which a building of
  // 50 m reaches.
  const mittelbau = Math.min(breite * 0.3, 15);
  const [links, rechts] = [mitte - mittelbau / 2, mitte + mittelbau / 2];
  const first = hoch + 2;
  // The feet start at hoch + 1.5, behind the roof that is listed later and rises to hoch + 3; only
  // the top metre shows over the ridge.
  const kamine = reihe(2, breite - 1, 4, 0.8, hoch + 1.5, hoch + 4);
  return {
    breiteM: breite + 1,
    hoeheM: first + 6,
    teile: [
      { d: kamine, farbe: "#7a5a4a" },
      { d: kasten(0.5, -0.4, breite, hoch), farbe: PUTZ },
      { d: vieleck([0, hoch], [2.5, hoch + 3], [breite - 1.5, hoch + 3], [breite + 1, hoch]), farbe: SCHIEFER },
      { d: kasten(links, -0.4, mittelbau, first), farbe: "#e4c89e" },
      { d: vieleck([links - 0.5, first], [mitte, first + 3.8], [rechts + 0.5, first]), farbe: SCHIEFER },
      { d: vieleck([links + 1, first], [mitte, first + 2.9], [rechts - 1, first]), farbe: "#e4c89e" },
      {
        d:
          kasten(0.5, -0.4, breite, 0.7) +
          kasten(0.2, 4.15, breite + 0.6, 4.4) +
          kasten(0.2, hoch - 0.3, breite + 0.6, hoch) +
          kasten(links - 0.2, -0.4, 0.6, first) +
          kasten(rechts - 0.4, -0.4, 0.6, first) +
          kasten(links - 0.4, first - 0.3, mittelbau + 0.8, first),
        farbe: SANDSTEIN,
      },
      {
        d:
          bogenreihe(1, links - 0.4, Math.round(achsen * 0.34), 1.35, 1, 3.7) +
          bogenreihe(rechts + 0.4, breite, Math.round(achsen * 0.34), 1.35, 1, 3.7) +
          reihe(1, links - 0.4, Math.round(achsen * 0.34), 1.1, 5, gross ? 7.7 : 6) +
          reihe(rechts + 0.4, breite, Math.round(achsen * 0.34), 1.1, 5, gross ? 7.7 : 6) +
          bogenreihe(links + 0.8, rechts - 0.8, 3, Math.min(2.6, mittelbau * 0.2), 5, hoch + 0.6),
        farbe: "fenster",
      },
      { d: bogenreihe(links + 0.8, rechts - 0.8, 3, Math.min(2.4, mittelbau * 0.19), -0.4, 3.8), farbe: "#5b4331" },
      { d: kreis(mitte, first + 1.1, 0.85), farbe: "#f4ecd8" },
      {
        d: kasten(mitte - 0.06, first + 1.1, 0.12, first + 1.7) + kasten(mitte, first + 1.05, 0.45, first + 1.17),
        farbe: "#1d1a16",
      },
    ],
  };
}
