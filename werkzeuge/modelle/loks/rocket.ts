/*
 * Gives all measures of one engine and its tender as a single constant, without the drawing tables
 * or rules that the regular engines use. The object is plain data: nothing is computed except the
 * tender's axle plates, which are mapped from two x values. Engine and tender each count x from
 * their own front end, so the same number means different places in the two halves. Since most
 * positions are written out separately, parts that belong together must be changed together.
 */
import type { Masssatz } from "../baukasten/satz.ts";

/**
 * The driving axle at 1.2 and the carrying axle at 3.35 recur in the springs and as the centres of
 * the first two plates, so moving an axle means moving those as well. The cylinder is measured
 * from the driving axle at 35 degrees, upwards and to the rear: 1.66 to 2.28 along that line, seen
 * from height 0.72, is roughly from (2.56, 1.67) to (3.07, 2.03). The third plate and the ends of
 * the copper pipes at z = 0.86 are placed to meet it there. The firebox starts at 2.72, just
 * inside the boiler's end at 2.75.
 */
export const rocket: Masssatz = {
  laenge: 3.8,
  farben: {
    lok: "#d9a441",
    dunkel: "#8a6420",
    rad: "#c9962f",
    rahmen: "#2e2b29",
    eisen: "#2e2b29",
    schlot: "#e4ded2",
    kupfer: "#8c4e2e",
    linie: "#1e1c1b",
  },
  achsen: [
    { x: 1.2, r: 0.72, speichen: 12, art: "treib", holz: true },
    { x: 3.35, r: 0.38, speichen: 10, art: "lauf", holz: true },
  ],
  block: [
    { x: [0.22, 3.66], y: [0.92, 1.04], z: [0.56, 0.62], feld: "rahmen", niet: 0.22 },
    { x: [3.6, 3.8], y: [1.02, 1.06], z: [-0.72, 0.72], feld: "holz" },
    { x: [1.0, 1.1], y: [0.96, 1.26], z: [-0.56, 0.56], feld: "rahmen" },
    { x: [2.1, 2.2], y: [0.96, 1.26], z: [-0.56, 0.56], feld: "rahmen" },
  ],
  bleche: [
    {
      umriss: [
        [0.86, 0.95],
        [1.06, 0.56],
        [1.34, 0.56],
        [1.54, 0.95],
      ],
      z: [0.575, 0.605],
    },
    {
      umriss: [
        [3.05, 0.95],
        [3.23, 0.24],
        [3.47, 0.24],
        [3.65, 0.95],
      ],
      z: [0.575, 0.605],
      loecher: [[3.35, 0.72, 0.1]],
    },
    // Zylinderträger
    {
      umriss: [
        [2.42, 1.0],
        [2.1, 1.42],
        [2.98, 2.13],
        [3.24, 1.76],
        [2.86, 1.0],
      ],
      z: [0.7, 0.73],
      loecher: [[2.66, 1.25, 0.12]],
      niet: [
        [2.48, 1.06],
        [2.82, 1.06],
        [3.16, 1.74],
      ],
    },
  ],
  federn: [
    { x: 3.35, y: 1.1, breite: 0.6, z: 0.62, bis: 1.0, stuetze: 0.5, lagen: 4 },
    { x: 1.2, y: 1.1, breite: 0.8, z: 0.59, bis: 1.0, stuetze: 0.8, lagen: 4 },
  ],
  triebwerk: {
    richtung: 35,
    hub: 0.419,
    stange: 1.25,
    zylinder: [1.66, 2.28],
    r: 0.135,
    z: 0.91,
    feld: "eisen",
    traeger: 0.16,
    steuerung: { art: "fest", schwinge: 1.22, schieber: -0.2 },
  },
  kessel: {
    von: 0.82,
    bis: 2.75,
    y: 1.65,
    r: 0.5,
    baender: [0.9, 1.42, 2.1, 2.7],
    bandFeld: "eisen",
    dauben: true,
    stirn: "rauch",
  },
  stehkessel: {
    von: 2.72,
    bis: 3.5,
    halb: 0.54,
    oben: 1.94,
    unten: 0.68,
    ecke: 0.3,
    feld: "kupfer",
    asche: 0.42,
    genietet: true,
  },
  kronenkamin: { x: 0.57, r: 0.19, oben: 4.85, knie: 1.86, naehte: [3.05, 4.02] },
  dome: { x: 1.29, r: 0.13, oben: 2.5, feld: "kupfer" },
  ventile: { x: 2.06, hoehe: 0.28, waage: 0.42, feld: "kupfer" },
  leitungen: [
    {
      weg: [
        [2.72, 1.86, 0.86],
        [2.5, 2.02, 0.5],
        [2.2, 2.03, 0.4],
        [0.95, 2.03, 0.4],
        [0.62, 2.3, 0.12],
      ],
      r: 0.032,
      feld: "kupfer",
      biege: 0.2,
    },
    {
      weg: [
        [2.66, 2.05, 0.12],
        [2.95, 2.28, 0.25],
        [3.18, 2.1, 0.6],
        [3.1, 1.84, 0.86],
      ],
      r: 0.036,
      feld: "kupfer",
      biege: 0.2,
    },
    {
      weg: [
        [3.8, 0.86, 0.4],
        [3.55, 0.82, 0.65],
        [2.45, 0.82, 0.65],
        [2.3, 0.9, 0.5],
        [2.3, 1.35, 0.38],
      ],
      r: 0.022,
      feld: "kupfer",
    },
    {
      weg: [
        [0.7, 4.04, 0.13],
        [2.71, 2.0, 0.36],
      ],
      r: 0.011,
    },
    {
      weg: [
        [2.6, 1.5, 0.45],
        [2.6, 1.5, 0.72],
      ],
      r: 0.035,
    },
    {
      weg: [
        [2.62, 1.02, 0.56],
        [2.62, 1.02, 0.72],
      ],
      r: 0.035,
    },
    {
      weg: [
        [3.69, 1.04, 0.5],
        [3.66, 1.66, 0.5],
      ],
      feld: "stahl",
      einmal: true,
    },
    {
      weg: [
        [3.76, 1.04, -0.5],
        [3.73, 1.5, -0.5],
      ],
      feld: "stahl",
      einmal: true,
    },
  ],
  bohlen: { x: 0.06, y: [0.88, 1.22], halb: 1.05, dicke: 0.17, feld: "holz" },
  kuppelkasten: { x: [3.62, 3.78], y: 1.05, halb: 0.64, bruecke: 0.16 },
  laternen: { x: 0.15, y: 1.22, z: 0.6, r: 0.1 },
  schilder: { x: 1.76, y: 1.68, z: 0.515, text: "ROCKET", hoehe: 0.15, name: true },
  tender: {
    laenge: 2.2,
    achsen: [
      { x: 0.54, r: 0.38, speichen: 10, art: "lauf", holz: true, bremse: [1] },
      { x: 1.66, r: 0.38, speichen: 10, art: "lauf", holz: true },
    ],
    block: [
      { x: [0.08, 2.02], y: [0.88, 1.04], z: [0.84, 0.94], feld: "holz", niet: 0.3 },
      { x: [0.08, 2.02], y: [0.84, 1.0], z: [0.54, 0.64], feld: "holz" },
      { x: [0.06, 2.02], y: [1.0, 1.06], z: [-0.84, 0.84], feld: "holz" },
    ],
    bleche: [0.54, 1.66].map((x) => ({
      umriss: [
        [x - 0.2, 0.9],
        [x - 0.1, 0.24],
        [x + 0.1, 0.24],
        [x + 0.2, 0.9],
      ],
      z: [0.58, 0.61],
      loecher: [[x, 0.76, 0.07]],
    })),
    bretterkasten: { von: 0.2, bis: 2.04, unten: 1.04, oben: 1.52, halb: 0.94, rungen: [0.5, 1.22, 1.96] },
    fass: { von: 0.78, bis: 1.98, y: 1.88, r: 0.5, boden: 0.42, lager: 1.06 },
    kohle: { von: 0.27, bis: 1.1, z: [-0.88, 0.88], y: 1.1, hoehe: 0.6, brocken: 160, korn: 0.06 },
    spindel: { x: 0.16, z: 0.7, unten: 1.05, oben: 1.85 },
    bohlen: { x: 2.14, y: [0.88, 1.22], halb: 1.05, dicke: 0.12, feld: "holz" },
  },
};
