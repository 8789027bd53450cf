// Die Loks der Regelbauart, die Kohle und Wasser hinter sich herziehen.
import type { Baureihe } from "../../../src/zug/lok/baureihen.ts";
import { type Entwurf, fuehrerhaus } from "./regelbau.ts";

/**
 * g71, prs3 and prs4 refer to this same object, so a new colour here changes all three and a
 * mutation of one would reach the others.
 */
const PREUSSISCH = { linie: "#b9b08c", rahmen: "#7a3024", rad: "#7a3024" };
/**
 * Spread into badviia and gbd44, where later keys win: badviia replaces linie and rahmen and so
 * keeps only the wheel colour, while gbd44 keeps all three and adds a boiler colour.
 */
const SCHWARZES_FAHRWERK = { linie: "#b4462e", rahmen: "#2b2c2e", rad: "#45484a" };

/**
 * Kept outside the table because the entry below needs it twice, once spread and once as input for
 * fuehrerhaus. The tank in dazu starts at 1.88, under the boiler's top at 1.72 + 0.59 = 2.31, and
 * is wider than the boiler, so it straddles it; it ends at 4.68, just ahead of the firebox at
 * 4.72. The firebox itself rises 0.8 above the boiler, to 3.11. kaesten and einlaeufe go through
 * dazu, because the entwurf's own kaesten would make side tanks resting on the running plate.
 */
const bayc1: Entwurf = {
  farben: { kessel: "#7a5634", linie: "#c9a45a", rahmen: "#2b2c2e", rad: "#45484a" },
  kessel: [1.72, 0.59, 0.38, 4.72],
  verschalt: true,
  feuerbuechse: { ueber: 0.8, feld: "lok", kuppel: "kupfer" },
  umlauf: 1.14,
  kamin: { form: "trompete", krone: "messing" },
  stand: [5.44, 6.9],
  anschrift: "C I",
  // Das Wasser über dem Kessel gab der Lok ihr Reibungsgewicht.
  dazu: {
    kaesten: { von: 1.25, bis: 4.68, unten: 1.88, oben: 2.65, halb: 0.74, felder: 3 },
    einlaeufe: { x: 1.8, y: 2.65, r: 0.17, hoehe: 0.14 },
  },
  tender: { oben: 2.15, halb: 1.2, bord: 0.08, schlank: true },
  sandrohre: [1.5],
};

/**
 * satisfies checks each key against Baureihe and each value against Entwurf, but keeps the exact
 * keys for the importer; not every Baureihe has to appear. An entry without haus gets an open
 * stand. Those with umlauf above 1.34, from bme1b to prs4, get the raised running plate, the
 * others a level one. The cab in the umbau of bayc1 is slightly larger than its open stand: 5.41
 * to 6.92 instead of 5.44 to 6.9, with half width 1.27 against 1.24, so its walls lie outside the
 * old sheets. In prs4 the block from dazu joins the rule-built one in a list.
 */
export const SCHLEPPTENDERLOKS = {
  patentee: {
    farben: { linie: "#d4b05a", rahmen: "#1f5a36", rad: "#a8342a", bohle: "#1f5a36" },
    kessel: [1.48, 0.4, 0.34, 3.1],
    verschalt: true,
    feuerbuechse: { ueber: 0.1 },
    umlauf: 1.12,
    halb: 1.05,
    kamin: { form: "trompete", krone: "messing" },
    innenzylinder: true,
    aussenrahmen: true,
    stand: [3.44, 4.2],
    offen: { gelaender: true },
    tender: { oben: 1.75, halb: 0.95, bord: 0.12, schlank: true },
    dazu: { dome: { x: 2.65, r: 0.06, oben: 2.45, feld: "messing" } },
  },
  koechlin: {
    farben: { linie: "#d4b05a", rahmen: "#a9713a", rad: "#2b313a", bohle: "#7a5230", rauch: "#5f3d27" },
    kessel: [1.75, 0.49, 0.5, 3.38],
    verschalt: true,
    feuerbuechse: { ueber: 0.12, ecke: 0.25 },
    umlauf: 1.14,
    halb: 1.12,
    kamin: { form: "trompete", r: 0.15 },
    innenzylinder: true,
    aussenrahmen: true,
    stand: [4.02, 5.1],
    offen: { gelaender: true },
    tender: { oben: 2.1, halb: 1.1, bord: 0.08, schlank: true },
    umbau: {
      bruestung: { von: 4.0, bis: 5.08, boden: 1.14, oben: 2.2, halb: 1.11, brille: 3.05 },
      dome: { x: 2.75, r: 0.22, oben: 2.7, stich: 0.08 },
    },
  },
  limmat: {
    farben: { lok: "#24402f", kessel: "#9b5b2c", linie: "#c9a227", rahmen: "#2a2c2b", rad: "#2b313a" },
    kessel: [1.5, 0.43, 0.54, 4.18],
    verschalt: true,
    feuerbuechse: { ueber: 0.87, kuppel: "messing" },
    umlauf: 1.1,
    halb: 1.15,
    kamin: { form: "funkenfang" },
    stand: [4.82, 6.6],
    offen: { gelaender: true },
    tender: { oben: 1.9, halb: 1.1, bord: 0.08 },
  },
  bayc1: {
    ...bayc1,
    umbau: {
      fuehrerhaus: fuehrerhaus({ ...bayc1, stand: [5.41, 6.92], halb: 1.31 }, { traufe: 3.6, fenster: [[5.85, 6.3]] }),
    },
  },
  badviia: {
    farben: { ...SCHWARZES_FAHRWERK, linie: "#c9a45a", rahmen: "#3a4450" },
    kessel: [1.9, 0.66, 1.0, 6.02],
    umlauf: 1.3,
    halb: 1.36,
    kamin: { form: "rohr" },
    stand: [6.8, 8.6],
    anschrift: "BADEN",
    tender: { oben: 2.4, bord: 0.08, schlank: true },
    umbau: {
      dome: { x: 4.7, r: 0.36, oben: 3.55, stich: 0.2 },
      leitungen: {
        weg: [
          [4.7, 3.2, 0],
          [6.4, 3.2, 0],
        ],
        r: 0.07,
        feld: "lok",
        einmal: true,
      },
    },
    haus: { traufe: 3.35, fenster: [[7.05, 7.5]] },
  },
  bme1b: {
    farben: { linie: "#c9a45a", rahmen: "#7a3024", rad: "#7a3024" },
    kessel: [2.05, 0.6, 0.8, 4.95],
    messingbaender: true,
    feuerbuechse: { ueber: 0.22 },
    umlauf: 1.4,
    kamin: { form: "kegel" },
    stand: [6.06, 7.8],
    haus: {
      traufe: 3.5,
      fenster: [
        [6.32, 6.76],
        [6.94, 7.38],
      ],
    },
    anschrift: "B.M.E.",
    luft: true,
    tender: { oben: 2.25, bord: 0.06, anschrift: "B.M.E." },
  },
  gbd44: {
    farben: { ...SCHWARZES_FAHRWERK, kessel: "#444c57" },
    kessel: [2.24, 0.76, 0.8, 6.2],
    umlauf: 1.36,
    halb: 1.45,
    kamin: { form: "rohr" },
    stand: [7.5, 9.1],
    haus: { traufe: 3.65, fenster: [], eckig: true },
    anschrift: "G.B.",
    luft: true,
    tender: { oben: 2.6, halb: 1.38, bord: 0.06, anschrift: "G.B." },
  },
  g71: {
    farben: PREUSSISCH,
    kessel: [2.34, 0.68, 0.5, 5.9],
    umlauf: 1.5,
    halb: 1.45,
    kamin: { form: "kobel" },
    stand: [7.23, 9.05],
    haus: {
      traufe: 3.6,
      fenster: [
        [7.6, 8.02],
        [8.14, 8.56],
      ],
    },
    anschrift: "4421",
    luft: true,
    tender: { oben: 2.6, halb: 1.42, bord: 0.2, anschrift: "K.P.E.V." },
  },
  prs3: {
    farben: PREUSSISCH,
    kessel: [2.26, 0.68, 2.06, 7.54],
    umlauf: 1.62,
    halb: 1.42,
    kamin: { form: "kobel" },
    stand: [9.3, 11.4],
    haus: {
      traufe: 3.62,
      fenster: [
        [9.6, 10.1],
        [10.26, 10.76],
      ],
      luefter: true,
    },
    anschrift: "S 3",
    luft: true,
    tender: { oben: 2.45, halb: 1.42, bord: 0.06, aufsatz: 0.28, anschrift: "K.P.E.V." },
    feuerbuechse: { ueber: 0.04 },
  },
  prs4: {
    farben: PREUSSISCH,
    kessel: [2.5, 0.7, 1.64, 7.64],
    umlauf: 1.78,
    halb: 1.46,
    kamin: { form: "kegel" },
    stand: [9.25, 11.25],
    haus: {
      traufe: 3.78,
      fenster: [
        [9.5, 10.0],
        [10.16, 10.66],
      ],
      eckig: true,
      luefter: true,
    },
    anschrift: "S 4",
    luft: true,
    // Der Überhitzer sitzt in der Rauchkammer und beult sie seitlich aus.
    dazu: { block: { x: [2.1, 3.5], y: [1.9, 2.85], z: [0.6, 0.88], feld: "rauch", niet: 0.14 } },
    tender: { oben: 2.9, halb: 1.45, bord: 0.06, aufsatz: 0.3, anschrift: "K.P.E.V." },
  },
} satisfies Partial<Record<Baureihe, Entwurf>>;
