/*
 * One table of measures describes a whole tank locomotive, and nothing is computed here beyond two
 * small lists. All lengths are in metres: x runs from the chimney end at 0 towards the cab at 8, y
 * goes up and z across. The parts carry no links to each other, so they fit only because
 * neighbouring numbers agree. The springs are expanded from two x positions, and the cable runs
 * from `seilzuegeVon` are appended to the hand-written pipes.
 */
import type { Masssatz } from "../baukasten/satz.ts";
import { seilzuegeVon } from "./aufsaetze.ts";

/**
 * Several values have to move together. The height 1.24 is at once the walkway, the cab floor and
 * the underside of the side boxes. The boxes end at 5.35, where the cab begins, and the coal at
 * 2.21 lies just above their top at 2.2. Plates sit on the surface that carries them: z 1.24
 * matches the half width of the boxes, 1.27 that of the cab. Frame and beams mirror about x = 4,
 * for example 0.26 and 7.74. `umbau` holds a second set of boxes further forward, from 2.55 to
 * 4.07.
 */
export const t3: Masssatz = {
  laenge: 8,
  farben: { lok: "#2f4a37", linie: "#b9b08c", rahmen: "#7a3024", rad: "#7a3024" },
  achsen: [
    { x: 2.06, r: 0.55, speichen: 12, art: "kuppel" },
    { x: 3.79, r: 0.55, speichen: 12, art: "treib", bremse: [-1] },
    { x: 5.06, r: 0.55, speichen: 12, art: "kuppel", bremse: [1] },
  ],
  rahmen: { von: 0.34, bis: 7.66, oben: 1.2, unten: 0.42, ende: 0.8 },
  // Das Wasser steht zwischen den Rahmenwangen.
  block: [
    { x: [1.3, 4.3], y: [0.36, 1.32], z: [-0.55, 0.55] },
    { x: [7.5, 7.72], y: [1.45, 1.8], z: [-0.5, 0.5], feld: "lok" },
  ],
  umlauf: {
    weg: [
      [0.24, 1.24],
      [7.76, 1.24],
    ],
    halb: 1.32,
    vornZu: 1.3,
  },
  federn: [2.06, 3.3].map((x) => ({ x, y: 1.33, breite: 0.85, z: 0.68, bis: 1.22, stuetze: 1.2 })),
  triebwerk: {
    richtung: 180,
    hub: 0.55,
    stange: 1.6,
    zylinder: [2.3, 3.08],
    r: 0.235,
    z: 1.0,
    traeger: 0.64,
    block: 0.6,
    steuerung: { art: "allan", neigung: 8.5, schwinge: 0.92, welle: 0.55, steuerstange: [-1.9, 1.2], steuerZ: 1.02 },
  },
  kessel: { von: 1.8, bis: 5.4, y: 1.96, r: 0.56, baender: [2.12, 3.12, 4.2, 5.28] },
  rauchkammer: { von: 0.85, bis: 1.82, r: 0.65, fuss: 1.22 },
  stehkessel: { von: 4.35, bis: 5.75, halb: 0.54, oben: 2.4, unten: 1.3, asche: 0.34 },
  kamin: { x: 1.33, r: 0.165, oben: 3.98, form: "kobel" },
  glocke: { x: 1.92 },
  dome: { x: 2.66, r: 0.33, oben: 3.42 },
  sandkasten: { x: 3.68, laenge: 0.62, oben: 3.02, zu: [3.06, 4.43] },
  ventile: { x: 4.54, hoehe: 0.4 },
  pfeife: { x: 5.55, y: 3.56, z: -0.3 },
  handlauf: { stuetzen: [1.05, 1.68, 3.2, 4.4], von: 0.95, bis: 5.35, winkel: 30 },
  // Die Speisepumpe gleicht einer Luftpumpe.
  luftpumpe: { x: 2.06, y: 1.26, z: -0.9 },
  speisung: {
    x: 2.42,
    weg: [
      [2.42, 1.62, 0.62],
      [4.1, 1.62, 0.62],
    ],
  },
  kaesten: { von: 3.95, bis: 5.35, unten: 1.24, oben: 2.2, halb: 1.24, innen: 0.56 },
  kohle: { von: 4.05, bis: 5.33, z: [0.62, 1.2], y: 2.21, hoehe: 0.14, brocken: 50, korn: 0.06, beidseits: true },
  einlaeufe: { x: 3.6, y: 1.24, z: 0.9, r: 0.11, hoehe: 0.3 },
  fuehrerhaus: {
    von: 5.35,
    bis: 7.5,
    boden: 1.24,
    bruestung: 2.3,
    traufe: 3.24,
    stich: 0.3,
    halb: 1.27,
    fenster: [[5.55, 6.08]],
    fensterFeld: "fensterrahmen",
    tuer: [6.32, 6.98],
    stirnfenster: { mitte: [0.82, 2.88], rund: [0.2, 0.25] },
  },
  spindel: { x: 7.25, z: 0.7, unten: 1.24, oben: 2.35 },
  leitungen: [
    {
      weg: [
        [1.15, 2.2, 0.52],
        [1.15, 2.05, 0.7],
        [1.15, 1.5, 0.76],
        [1.15, 1.05, 1.05],
      ],
      r: 0.055,
      feld: "rauch",
      biege: 0.2,
    },
    {
      weg: [
        [5.95, 1.23, 1.05],
        [5.95, 0.72, 1.05],
        [5.8, 0.6, 0.9],
        [5.7, 0.6, 0.6],
      ],
      r: 0.026,
      feld: "kupfer",
    },
    {
      weg: [
        [6.08, 1.23, 1.05],
        [6.08, 0.42, 1.05],
      ],
      r: 0.02,
      feld: "kupfer",
    },
    ...seilzuegeVon("t3"),
  ],
  tritte: { x: 6.65, oben: 1.22, stufen: [0.42, 0.82], z: 1.36, breite: 0.5 },
  bohlen: [
    { x: 0.26, y: [0.8, 1.215], halb: 1.28, raeumer: true },
    { x: 7.74, y: [0.8, 1.215], halb: 1.28, raeumer: true },
  ],
  laternen: [
    { x: 0.42, y: 1.24, z: 0.88, r: 0.17 },
    { x: 0.94, y: 2.58, r: 0.13 },
    { x: 7.64, y: 1.24, z: 0.9, r: 0.14, nach: 1 },
  ],
  schilder: [
    { x: 4.71, y: 1.72, z: 1.24, text: "K.P.E.V.", hoehe: 0.2, breite: 0.8, name: true },
    { x: 5.81, y: 1.78, z: 1.27, text: "1706" },
  ],
  umbau: {
    kaesten: { von: 2.55, bis: 4.07, unten: 1.24, oben: 2.2, halb: 1.245, innen: 0.56 },
    block: { x: [7.5, 7.74], y: [1.26, 2.3], z: [-0.72, 0.72], feld: "lok" },
  },
};
