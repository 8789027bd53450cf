// Zwei Triebköpfe und drei Mittelwagen als ein Fahrzeug, ganz aus Anbauteilen. Der mittlere ist der Speisewagen.

import { verteile } from "../../fahrzeug/formen.ts";
import type { Anbauteil } from "../anbau/anbauteil.ts";
import type { Farbverweis } from "../anstrich/farbverweis.ts";
import type { Rad } from "../fahrwerk/radsaetze.ts";
import type { Lokzeichnung } from "../lokzeichnung.ts";
import * as an from "./anbauen.ts";

const KOPF = 205.5;
const WAGEN = 264;
/**
 * 2 * 205.5 + 3 * 264 = 1203, and the mirrored rear head depends on this sum.
 */
const LAENGE = 2 * KOPF + 3 * WAGEN;
const DACH = -38.4;
const SCHUERZE = -3.6;

/** Vom vorderen Triebkopf auf den, der gerade gebaut wird. */
type Lage = (x: number) => number;
/**
 * The rear head is a reflection, not a shift: x = 45 becomes 1158. It therefore reverses left and
 * right, which code taking a start and an end must allow for.
 */
const KOEPFE: readonly Lage[] = [(x) => x, (x) => LAENGE - x];
/**
 * The carriages start at 205.5, 469.5 and 733.5; the last ends at 997.5, where the rear head
 * begins.
 */
const WAGEN_VORN = [0, 1, 2].map((i) => KOPF + i * WAGEN);

/**
 * x is the middle of the bogie and halb the distance from there to either axle.
 */
interface Gestell {
  x: number;
  r: number;
  halb: number;
  angetrieben: boolean;
}

/**
 * The sort is needed because the mirrored head yields 1158 before 1043.4, and because raeder
 * treats index 0 as the foremost bogie.
 */
const GESTELLE: readonly Gestell[] = [
  ...KOEPFE.flatMap((bei) => [45, 159.6].map((x) => ({ x: bei(x), r: 5.2, halb: 15, angetrieben: true }))),
  ...WAGEN_VORN.flatMap((vorn) => [37, 227].map((x) => ({ x: vorn + x, r: 4.6, halb: 12.5, angetrieben: false }))),
].sort((a, b) => a.x - b.x);

/**
 * nummer is the index that flatMap passes in. For index 0 the leading wheel becomes "treib", so
 * the train has exactly one such wheel, at 45 - 15 = 30; the others are "kuppel" or "lauf".
 */
function raeder({ x, r, halb, angetrieben }: Gestell, nummer: number): Rad[] {
  const art = angetrieben ? "kuppel" : "lauf";
  return [
    { x: x - halb, r, scheibe: r, art: nummer ? art : "treib" },
    { x: x + halb, r, scheibe: r, art },
  ];
}

/**
 * The frame reaches 3 past both axles, so the bogie at 45 covers 27 to 63. The gaps in the skirts
 * are cut to fit this width.
 */
const drehgestell = ({ x, r, halb }: Gestell): Anbauteil[] => [
  an.platte(
    { ton: "rahmen" },
    0.3,
    [x - halb - 3, -9],
    [x + halb + 3, -9],
    [x + halb + 3, -7],
    [x + 6, -6.6],
    [x + 4, -3],
    [x - 4, -3],
    [x - 6, -6.6],
    [x - halb - 3, -7],
  ),
  an.stueck(x - 1.8, x + 1.8, -11, -4.4, an.schatten("metall"), 0.8),
  ...[x - halb, x + halb].map((achse): Anbauteil => ({ art: "achslager", x: achse, y: -r, breite: 3, hoehe: 3 })),
];

/** Eine Fläche, deren x durch `bei` gehen. */
function flaeche(bei: Lage, ton: Farbverweis, ...weg: number[][]): Anbauteil {
  // Even positions in a step are x and go through bei, odd ones are y and stay. This holds for
  // steps made of point pairs; an arc step with radii and flags would be garbled.
  return an.platte({ ton }, 0.3, ...weg.map((schritt) => schritt.map((wert, i) => (i % 2 ? wert : bei(wert)))));
}

/**
 * In the mirrored head von lands to the right of bis: 68 to 137 becomes 1135 to 1066. Min and max
 * restore the order, so callers can think in front-head coordinates.
 */
function tafel(bei: Lage, von: number, bis: number, oben: number, unten: number, ton: Farbverweis, rx = 0): Anbauteil {
  return an.blech(Math.min(bei(von), bei(bis)), Math.max(bei(von), bei(bis)), oben, unten, ton, { rx });
}

/**
 * The pane takes the middle 40 percent of the door; a door at 41 with width 7 has glass from 43.1
 * to 45.9.
 */
const tuer = (bei: Lage, x: number, breite: number): Anbauteil[] => [
  { ...tafel(bei, x, x + breite, -32, -11.6, an.schatten("lok"), 1), strich: 0.3 } as Anbauteil,
  tafel(bei, x + 0.3 * breite, x + 0.7 * breite, -29, -22, "glas", 1.4),
];

/**
 * Later pieces cover earlier ones. The skirts come first, and the body reaches down to -10, hiding
 * their top edge at -11. Windows, stripes and doors must follow the body or they would vanish
 * beneath it.
 */
function triebkopf(bei: Lage): Anbauteil[] {
  // Stopping 2 short of the joint leaves a gap of 4 to the next body, which the dark connecting
  // piece, 3 wide to either side, fills from behind.
  const ende = KOPF - 2;
  return [
    flaeche(bei, "schuerze", [2, -11], [22, -11], [22, -2], [7, -2], [2, -3, 2, -11]),
    tafel(bei, 68, 137, -11, SCHUERZE, "schuerze", 1),
    tafel(bei, 182, ende, -11, SCHUERZE, "schuerze", 1),
    flaeche(
      bei,
      "lok",
      [1.6, -10],
      [-0.8, -14, 1.6, -18],
      [20, -33.4],
      [26, DACH, 38, DACH],
      [ende, DACH],
      [ende, -10],
    ),
    flaeche(bei, "glas", [8.6, -23.9], [19, -32.5], [21.6, -31.4], [14.4, -23.9]),
    flaeche(bei, "glas", [20, -24], [26, -30.6], [35, -30.6], [35, -24]),
    flaeche(bei, "linie", [1.6, -18], [4, -20], [ende, -20], [ende, -18]),
    tafel(bei, 0.9, ende, -17.6, -16.6, { ton: "linie", mit: "lok", anteil: 0.55 }),
    tafel(bei, 1.2, 4.6, -15.9, -14.7, an.roh("#fff3c8"), 0.5),
    ...tuer(bei, 41, 7),
    ...verteile(62, 180, 9).map((x) => tafel(bei, x, x + 12.6, -36.4, -32, "schuerze", 0.6)),
    // Der Stromabnehmer liegt an, denn er wird nicht gebraucht.
    an.kurve("rahmen", 0.6, [bei(166), DACH], [bei(166), -40], [bei(148), -41], [bei(168), -42.2]),
    tafel(bei, 165, 171, -43, -42.1, "rahmen", 0.4),
  ];
}

function mittelwagen(vorn: number, speisewagen: boolean): Anbauteil[] {
  const bei: Lage = (x) => vorn + x;
  // The raised roof stands on the normal roof line and is placed before the body, whose outline
  // then runs over the joint.
  const buckel = [
    flaeche(bei, "lok", [22, DACH], [28, -42.6, 40, -42.6], [224, -42.6], [236, -42.6, 242, DACH]),
    ...verteile(52, 200, 9).map((x) => tafel(bei, x, x + 12, -41, -38.8, "glas", 0.8)),
  ];
  // The skirt from 58 to 206 fits between the bogies, whose frames end at 52.5 and begin again at
  // 211.5. The carriage with the raised roof gets no doors.
  return [
    tafel(bei, 58, 206, -11, SCHUERZE, "schuerze", 1),
    ...(speisewagen ? buckel : []),
    an.blech(bei(2), bei(WAGEN - 2), DACH, -10, "lok", { umriss: 0.3, rx: 1 }),
    tafel(bei, 20, WAGEN - 20, -30, -21.6, "rahmen", 2),
    ...verteile(23, 226.5, 12).map((x) => tafel(bei, x, x + 14.5, -29, -22.6, "glas", 1)),
    tafel(bei, 2, WAGEN - 2, -20, -18, "linie"),
    tafel(bei, 2, WAGEN - 2, -17.6, -16.6, { ton: "linie", mit: "lok", anteil: 0.55 }),
    ...(speisewagen ? [] : [...tuer(bei, 7, 9), ...tuer(bei, WAGEN - 16, 9)]),
  ];
}

/**
 * Wheels lie behind the bogie frames, and these behind the bodies. Within "kasten" the connecting
 * pieces go first so that the bodies overlap them. Index 1 selects the middle carriage for the
 * raised roof.
 */
export const ice1: Lokzeichnung = {
  laenge: LAENGE,
  bohle: { vorn: 0, hinten: LAENGE },
  bohleY: [-12, -8],
  tenderlok: true,
  strich: 0.3,
  farben: {
    lok: "#e9ebea",
    linie: "#c1222f",
    rahmen: "#2b2e33",
    rad: "#45484c",
    weitere: { glas: "#45586a", schuerze: "#8d9195" },
  },
  raeder: GESTELLE.flatMap(raeder),
  umlauf: -11,
  umlaufUnten: -10,
  name: {
    form: "tafel",
    x: 70,
    y: -24,
    breite: 26,
    hoehe: 4,
    rahmen: false,
    schriftTon: "rahmen",
    schrift: { dy: 1, h: 2.8, b: 24 },
  },
  reihenfolge: ["raeder", "anbauten:gestelle", "anbauten:kasten", "namensschild"],
  anbauten: [
    ...an.inEbene("gestelle", ...GESTELLE.flatMap(drehgestell)),
    ...an.inEbene(
      "kasten",
      ...[...WAGEN_VORN, LAENGE - KOPF].map((x) => an.stueck(x - 3, x + 3, DACH + 1.4, -10.6, "rahmen")),
      ...KOEPFE.flatMap(triebkopf),
      ...WAGEN_VORN.flatMap((vorn, i) => mittelwagen(vorn, i === 1)),
    ),
  ],
};
