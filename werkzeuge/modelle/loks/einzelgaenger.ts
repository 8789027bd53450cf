// Fahrzeuge, die keiner Regel folgen: die Bergbahnlok, der Dampftriebwagen und die elektrischen.
import { reihe } from "../baukasten/formen.ts";
import type { Achse, Masssatz } from "../baukasten/satz.ts";
import { achsenVon } from "./zeichenmasse.ts";

const DUNKLES_FAHRWERK = { linie: "#c9a45a", rahmen: "#2b2c2e", rad: "#45484a" };

/**
 * Sets one beam at each end, both inset by the same amount: bohlen(12, 0.22) gives x = 0.22 and x
 * = 11.78. The length must match the vehicle's own laenge, which the callers write out a second
 * time.
 */
const bohlen = (laenge: number, einzug: number, luft = true) =>
  [einzug, laenge - einzug].map((x) => ({ x, y: [0.82, 1.2], halb: 1.3, raeumer: true, luft }));

/**
 * Same mirroring as in bohlen; only the rear lamp carries nach: 1. For (11, 0.14, 1.3) the lamps
 * stand at x = 0.14 and 10.86.
 */
const stirnlaternen = (laenge: number, einzug: number, y: number) => [
  { x: einzug, y, z: 0.9, r: 0.14 },
  { x: laenge - einzug, y, z: 0.9, r: 0.14, nach: 1 },
];

/**
 * The axles come from the drawing, and each gets a trapezoid plate that narrows from 0.3 to 0.13
 * on either side of its x, so the plates follow when an axle moves. The direction 174.6 is counted
 * in degrees from the positive x axis, which puts the cylinder ahead of the driving axle and
 * slightly higher. The other x values are fixed numbers and have to be moved by hand; the coal,
 * for instance, lies at 1.77, just above the box top at 1.75.
 */
export const rigih12: Masssatz = {
  laenge: 5.5,
  farben: { linie: "#d4b05a", rahmen: "#2b2c2e", rad: "#7a3024" },
  achsen: achsenVon("rigih12"),
  block: [
    { x: [0.08, 5.42], y: [0.62, 0.84], z: [0.9, 0.98], feld: "rahmen", niet: 0.25 },
    { x: [0.08, 5.42], y: [0.8, 0.86], z: [-1.25, 1.25], feld: "holz" },
  ],
  bleche: achsenVon("rigih12").map(({ x }) => ({
    umriss: [
      [x - 0.3, 0.66],
      [x - 0.13, 0.16],
      [x + 0.13, 0.16],
      [x + 0.3, 0.66],
    ],
    z: [0.84, 0.87],
  })),
  triebwerk: {
    richtung: 174.6,
    hub: 0.4,
    stange: 1.5,
    zylinder: [1.98, 2.68],
    r: 0.15,
    z: 1.14,
    traeger: 0.25,
    steuerung: { art: "innen" },
  },
  stehenderKessel: { x: 2.62, unten: 0.6, oben: 3.0, r: 0.56, kaminX: 2.024, kaminOben: 4.492, kaminR: 0.13 },
  ventile: { x: 2.62, fuss: 3.1, hoehe: 0.3, waage: 0.3 },
  pfeife: { x: 2.45, y: 3.08, z: -0.35, hoehe: 0.45 },
  bruestung: [
    { von: 0.15, bis: 1.7, boden: 0.86, oben: 1.9, halb: 1.2, gelaender: true },
    { von: 3.1, bis: 5.35, boden: 0.86, oben: 1.85, halb: 1.2, hinten: true, dach: 2.95 },
  ],
  kaesten: { von: 4.55, bis: 5.3, unten: 0.86, oben: 1.75, halb: 1.12 },
  kohle: { von: 4.58, bis: 5.25, z: [-1, 1], y: 1.77, hoehe: 0.22, brocken: 50, korn: 0.07 },
  spindel: { x: 4.2, z: 0.8, unten: 0.86, oben: 1.95 },
  schilder: { x: 3.9, y: 1.35, z: 1.2, text: "V.R.B. 7", breite: 0.9, name: true },
  bohlen: [0.08, 5.42].map((x) => ({ x, y: [0.7, 1.22], halb: 1.1, feld: "holz" as const })),
  laternen: { x: 0.1, y: 1.22, r: 0.13 },
};

/**
 * Compartment centres at 3.58, 5.115, 6.65 and 8.185. czm12 uses them twice, for the windows (0.52
 * to either side) and for abteile, so both stay in step. The last window ends at 8.705, short of
 * the door at 9.05.
 */
const ABTEILE = reihe(4, (k) => 3.58 + k * 1.535);

export const czm12: Masssatz = {
  laenge: 11,
  farben: { ...DUNKLES_FAHRWERK, dach: "#77736b" },
  achsen: achsenVon("czm12"),
  untergestell: { von: 0.3, bis: 10.7, feder: 1.5, behaelter: [5.6, 6.8] },
  triebwerk: {
    richtung: 1.5,
    hub: 0.28,
    stange: 1.09,
    zylinder: [1.54, 2.25],
    r: 0.16,
    z: 1.22,
    traeger: 0.5,
    block: 0.5,
    feld: "eisen",
    steuerung: { art: "innen" },
  },
  triebkasten: {
    von: 0.3,
    bis: 10.7,
    boden: 1.2,
    bruestung: 2.08,
    traufe: 3.15,
    stich: 0.24,
    halb: 1.42,
    fenster: [[0.65, 2.0], ...ABTEILE.map((x) => [x - 0.52, x + 0.52])],
    tueren: [[9.05, 9.9]],
    stirnfenster: 3,
    abteile: ABTEILE,
  },
  auspuff: { x: 1.19, unten: 3.36, oben: 3.74, r: 0.2 },
  ventile: { x: 1.9, fuss: 3.38, hoehe: 0.22 },
  pfeife: { x: 0.6, y: 3.38, z: -0.4, hoehe: 0.35 },
  tritte: [1.1, 9.5].map((x) => ({ x, oben: 1.2, stufen: [0.45, 0.82], z: 1.5, breite: 0.6 })),
  schilder: { x: 2.1, y: 1.66, z: 1.43, text: "UE.B.B.", breite: 1, name: true },
  bohlen: bohlen(11, 0.25, false),
  laternen: stirnlaternen(11, 0.14, 1.3),
};

/**
 * Compared with !== below, so an axle from the drawing is taken out only if its x is exactly this
 * number. The gear case is centred on the same value.
 */
const BLINDWELLE_X = 3.58;

/**
 * The axle at BLINDWELLE_X is filtered out and put back at index 1 with its own radius and blind:
 * true, which keeps the list running from front to back. There is no triebwerk here, only coupling
 * rods with their own hub. The flatMap yields four bows, two for each z, and those of a pair face
 * each other through nach 1 and -1.
 */
export const btbde22: Masssatz = {
  laenge: 7.2,
  farben: { ...DUNKLES_FAHRWERK, dach: "#77736b" },
  achsen: achsenVon("btbde22")
    .filter(({ x }) => x !== BLINDWELLE_X)
    .toSpliced(1, 0, { x: BLINDWELLE_X, r: 0.615, speichen: 12, art: "treib", blind: true }),
  kuppelstangen: { hub: 0.48 },
  rahmen: { von: 0.3, bis: 6.9, oben: 1.3, unten: 0.5, ende: 0.82, fenster: false },
  umlauf: {
    weg: [
      [0.22, 1.33],
      [6.98, 1.33],
    ],
    halb: 1.42,
    vornZu: 6.98,
  },
  triebkasten: {
    von: 0.4,
    bis: 6.8,
    boden: 1.33,
    bruestung: 2.1,
    traufe: 3.45,
    stich: 0.2,
    halb: 1.38,
    fenster: [
      [1.4, 1.95],
      [5.25, 5.8],
    ],
    tueren: [
      [0.52, 1.28],
      [5.92, 6.68],
    ],
    stirnfenster: 3,
  },
  getriebekasten: { x: BLINDWELLE_X, y: 1.5, r: 0.82, z: 1.48, text: "B.T.B." },
  // Die Bügel sitzen auf Holzbalken, an jedem Ende einer für jeden der beiden Drähte.
  block: [0.2, 5.4].map((x) => ({ x: [x, x + 1.6], y: [3.56, 3.7], z: [-1.0, 1.0], feld: "holz" as const })),
  buegel: [-0.5, 0.5].flatMap((z) => [
    { x: 0.75, y: 3.86, laenge: 2.2, nach: 1, z, breite: 0.36, feld: "holz" as const },
    { x: 6.45, y: 3.86, laenge: 2.2, nach: -1, z, breite: 0.36, feld: "holz" as const },
  ]),
  pfeife: { x: 3.6, y: 3.68, hoehe: 0.3 },
  tritte: [0.9, 6.3].map((x) => ({ x, oben: 1.3, stufen: [0.45, 0.88], z: 1.46 })),
  schilder: { x: 3.6, y: 2.85, z: 1.39, text: "F 2/2", hoehe: 0.2, breite: 1, name: true },
  bohlen: bohlen(7.2, 0.22),
  laternen: stirnlaternen(7.2, 0.2, 1.33),
};

/**
 * Body, windows, door, insulators and both front hoods mirror about x = 6, so a change on one side
 * needs its partner at 12 - x. The hoods run from the cab outwards, hence the front one has von
 * greater than bis. Axles are assigned to bogies by their place in the list: the first two to 1,
 * the rest to 2.
 */
export const stes02: Masssatz = {
  laenge: 12,
  farben: { ...DUNKLES_FAHRWERK, dach: "#a9a59b", oben: "#d6d0c0", fensterrahmen: "#bdb6a2" },
  drehgestell: [1, 2].map((nummer) => ({ nummer, aussen: true })),
  achsen: achsenVon("stes02").map((achse, nr) => ({ ...achse, art: "lauf", gestell: nr < 2 ? 1 : 2 })),
  umlauf: {
    weg: [
      [0.22, 1.38],
      [11.78, 1.38],
    ],
    halb: 1.42,
    vornZu: 11.78,
  },
  block: [
    { x: [0.3, 11.7], y: [1.05, 1.36], z: [1.3, 1.38], feld: "rahmen", niet: 0.3 },
    { x: [5.5, 6.5], y: [0.55, 1.3], z: [-1.05, 1.05], feld: "eisen" },
  ],
  triebkasten: {
    von: 3.9,
    bis: 8.1,
    boden: 1.38,
    bruestung: 2.72,
    traufe: 3.74,
    stich: 0.14,
    felder: ["lok", "oben"],
    halb: 1.38,
    fenster: [
      [4.04, 4.74],
      [4.84, 5.54],
      [6.46, 7.16],
      [7.26, 7.96],
    ],
    tueren: [[5.62, 6.38]],
    stirnfenster: 3,
  },
  vorbau: [
    { von: 3.9, bis: 0.55, boden: 1.38, hoch: 2.66, tief: 2.2, halb: 1.34 },
    { von: 8.1, bis: 11.45, boden: 1.38, hoch: 2.66, tief: 2.2, halb: 1.34 },
  ],
  strommast: { x: 6, unten: 3.86, oben: 5.26 },
  isolatoren: [4.3, 6.85].map((von) => ({ von, bis: von + 0.85, y: 4.04 })),
  buegel: { x: 6.6, y: 4.08, laenge: 2.2, nach: 1 },
  pfeife: { x: 4.15, y: 3.9, hoehe: 0.3 },
  tritte: { x: 6, oben: 1.36, stufen: [0.48, 0.92], z: 1.48, breite: 0.6 },
  schilder: { x: 4.75, y: 1.95, z: 1.39, text: "ST.E.S.", breite: 0.9, name: true },
  bohlen: bohlen(12, 0.22),
  laternen: stirnlaternen(12, 0.36, 1.38),
};

const KOPF_M = 20.55;
const MITTELWAGEN_M = 26.4;
/**
 * Two heads and three middle cars: 41.1 + 79.2 = 120.3.
 */
const TRIEBZUG_M = 2 * KOPF_M + 3 * MITTELWAGEN_M;

/**
 * Builds one car of the train in coordinates of the whole train, not of the car; that is why
 * laenge is TRIEBZUG_M in each of them.
 */
function glied(von: number, laenge: number, nase?: "vorn" | "hinten"): Masssatz {
  const bis = von + laenge;
  // Bogie centres sit 4.5 from the ends of a head and 3.7 from those of a middle car. The front
  // head gets 4.5 and 16.05, so its axles stand at 3, 6, 14.55 and 17.55.
  const zapfen = nase ? [von + 4.5, bis - 4.5] : [von + 3.7, bis - 3.7];
  const achsen = zapfen.flatMap((x, i) =>
    [-1.5, 1.5].map((d): Achse => ({ x: x + d, r: 0.52, speichen: 10, art: "lauf", gestell: i + 1 })),
  );
  // A body stops 0.28 short of each coupled end, leaving 0.56 between neighbours, while the nose
  // reaches the very end of the train. Pantograph and name plate belong to the front head alone.
  return {
    laenge: TRIEBZUG_M,
    drehgestell: [1, 2].map((nummer) => ({ nummer, aussen: true })),
    achsen,
    stromlinie: {
      von: von + (nase === "vorn" ? 0 : 0.28),
      bis: bis - (nase === "hinten" ? 0 : 0.28),
      nase,
    },
    block: { x: [zapfen[0] + 2.3, zapfen[1] - 2.3], y: [0.25, 0.6], z: [-1.26, 1.26], feld: "dach" },
    einholm: nase === "vorn" ? { x: bis - 5, y: 4.05 } : undefined,
    schilder: nase === "vorn" ? { x: 7.2, y: 2.42, z: 1.5, breite: 2.2, hoehe: 0.36, name: true } : undefined,
  };
}

/**
 * achsen stays empty because the axles are in the glieder. The cars start at 0, 20.55, 46.95,
 * 73.35 and 99.75, each where the one before it ends.
 */
export const ice1: Masssatz = {
  laenge: TRIEBZUG_M,
  farben: { lok: "#e9eaea", linie: "#b8232b", dach: "#8d9094", rahmen: "#2b2c2e", rad: "#45484a" },
  achsen: [],
  glieder: [
    glied(0, KOPF_M, "vorn"),
    ...reihe(3, (k) => glied(KOPF_M + k * MITTELWAGEN_M, MITTELWAGEN_M)),
    glied(TRIEBZUG_M - KOPF_M, KOPF_M, "hinten"),
  ],
};
