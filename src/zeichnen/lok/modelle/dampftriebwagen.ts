/*
 * Describes a steam railcar as one constant object of measurements, with y falling below zero as a
 * part sits higher. The entries up to the roof fittings each hold the dimensions of one built-in
 * part, while anbauten collects extra parts under layer names. The reihenfolge list ties the two
 * together: it names an entry directly, or a layer as "anbauten:" plus its name, and so sets what
 * is painted over what. A layer added to anbauten therefore needs its name in reihenfolge as well,
 * and two entries share the group "unterbau" so that the lever gear follows the main girder.
 */
import type { Lokzeichnung } from "../lokzeichnung.ts";
import * as an from "./anbauen.ts";

/**
 * Lower edge of the main girder, which runs from -10.9 down to here and is thus 2 units deep. The
 * parts hung below it, such as the chain roller, slide bar carrier and feed pump, take the same
 * value as their upper edge, so they stay attached when it changes. The cylinder block and water
 * tank start at a fixed -9, which is 0.1 higher and tucks them behind the girder; those two
 * numbers have to be moved by hand.
 */
const RAHMEN_UNTEN = -8.9;
/**
 * Wheel radius shared by both axles, their axle guards and their brake blocks. The positions are
 * not shared: 27.3 and 73 are written out again for the wheels, guards and blocks, so moving an
 * axle means changing each of those. Mind the argument order too, because gekuppelt takes the
 * radius first and laufrad takes it second.
 */
const R = 5.1;

// biome-ignore format: Maßtafel
export const czm12: Lokzeichnung = {
  laenge: 110, bohle: { vorn: 2.8, hinten: 106.6 }, tenderlok: true, strich: 0.22,
  bohleY: [-12.4, -8.6], bohleBreite: [1.6, 1.6], bohleUmriss: 0.4,
  kastenstil: { licht: 0.34, schatten: 0.55, innen: 0.55, fein: 0.18 },
  farben: {
    lok: "#3e5a42", lokDunkel: "#283b2b", rahmen: "#232322", rad: "#232322", bohleRot: "#2e2c2a", linie: "#d9cfae",
    weitere: { dach: "#8e8b84", fensterrahmen: "#8a6a44" },
  },
  raeder: [...an.gekuppelt(R, [27.3], 27.3, 12), an.laufrad(73, R)],
  gegengewichtGrad: 46,
  umlauf: -10.9, umlaufUnten: RAHMEN_UNTEN,

  kastentraeger: { form: "flach", von: 2.8, bis: 106.6, oben: -10.9, unten: RAHMEN_UNTEN, quer: [3.8, 27.8, 42.8, 58.75, 74.35, 89.6, 105.6] },
  kettenrolle: { x: 5.8, y: -6.7, oben: RAHMEN_UNTEN, bis: [20.8, -7.5] },
  flachraeumer: { stellen: [[18.6, -1], [81.1, 1]], oben: RAHMEN_UNTEN },
  gleitbahntraeger: { von: 37, bis: 42.6, oben: RAHMEN_UNTEN, unten: -4.4 },
  gleitbahnbock: { abstand: 9.4, oben: RAHMEN_UNTEN },
  speisepumpe: { x: 35.2, oben: RAHMEN_UNTEN, kopf: -3.9, saug: [[50.6, -3.6], [50.6, -4.2]] },
  zylinderblock: { von: 42.7, bis: 49.8, oben: -9, unten: -3.9, traeger: RAHMEN_UNTEN },
  wasserkasten: {
    von: 50.6, bis: 67.4, oben: -9, unten: -3.8, traeger: RAHMEN_UNTEN, schlitze: [54, 55.4, 56.8, 58.2], naht: 60.3,
    klappe: 51.9, leitung: [[50.6, -6.8], [49.4, -6.8], [49.4, -6.6], [49.8, -6.6]],
  },
  hebelsteuerung: { oben: RAHMEN_UNTEN, schieber: [42.7, -8.3] },
  triebwerk: { form: "kurbeltrieb", halbBahn: 1.3, bahnVor: 9, staerke: 0.7 },

  abteilkasten: {
    von: 2.5, bis: 106.9, unten: -10.9, traufe: -32.4, first: -33.5, rund: 3.2, gurt: -21,
    maschine: { von: 6.3, bis: 20, oben: -31.6, unten: -22.8, tuer: [8.4, 13.5], griffe: [7.9, 14] },
    trennwand: 27.8,
    fenster: [[31.1, 40.8], [46.2, 55.9], [61.5, 71.5], [77, 87]], fensterY: [-29.3, -20.9], sitzY: -17, saat: 2,
    eingang: { von: 90.6, bis: 101.7, oben: -31, fenster: { von: 91.8, bis: 97.4, oben: -28.2, unten: -23.2 } },
    deckX: [22.6, 27.8, 29.7, 43.5, 58.75, 74.25, 89.6, 105.7],
    unterX: [5.2, 22.6, 27.8, 35.95, 51.05, 66.5, 82.05, 89.6, 105.7],
    anschriften: [
      { feld: 4, y: -15.4, h: 1.9, b: 6, text: "SBB" },
      { feld: 2, y: -12.6, h: 0.75, b: 7, text: "Cm 1/2 Nr. 1" },
    ],
  },
  name: an.messingtafel(20.3, -16.2, 11.6, 2.4, { dy: 0.6, h: 1.6, b: 10.6 }),

  dachaufsatz: { von: 6.2, bis: 25.4, unten: -33.6, spalt: -34.1, oben: -34.7 },
  klappkamin: { x: 11.9, r: 2.65, kopf: -37.4, deckelBis: 16.85, fuss: -34.5 },
  laeutewerk: { x: 4, leitungBis: -34.4 },
  dachgelaender: { pfosten: 3.4, bis: 7.6, stuetzeBis: -34.4, strebe: [5.6, 7.2] },
  dachluefter: [34.4, 55.4],
  laternenhalter: { x: 4.2 },
  laternenstuetze: { wand: 2.5 },

  reihenfolge: [
    "raeder",
    {
      gruppe: "unterbau",
      teile: [
        "anbauten:achshalter", "anbauten:bremse", "kettenrolle", "flachraeumer", "gleitbahntraeger", "speisepumpe",
        "zylinderblock", "wasserkasten", "gleitbahnbock", "kastentraeger", "anbauten:tritte",
      ],
    },
    { gruppe: "unterbau", teile: ["hebelsteuerung"] },
    "triebwerk", "abteilkasten", "anbauten:fabrikschild", "namensschild", "wagendach", "dachaufsatz", "klappkamin",
    "laeutewerk", "dachgelaender", "anbauten:pfeife", "dachluefter", "laternenhalter", "laternenstuetze",
    "anbauten:stirngriffe", "bohlen", "puffer",
  ],
  anbauten: [
    ...an.inEbene(
      "achshalter",
      { art: "achshalter", x: 27.3, r: R, oben: RAHMEN_UNTEN, feder: 13, lagen: 7 },
      { art: "achshalter", x: 73, r: R, oben: RAHMEN_UNTEN, feder: 16, lagen: 7 },
    ),
    ...an.inEbene(
      "bremse",
      { art: "bremsklotz", x: 27.3, r: R, lage: -1, rahmenY: -8.5 },
      { art: "bremsklotz", x: 73, r: R, lage: -1, rahmenY: -8.5 },
      an.rohr("rahmen", 0.26, [20.8, -7.5], [20.8, -8], [66.5, -8], [66.5, -7.5]),
    ),
    ...an.inEbene(
      "tritte",
      ...[10.95, 96.15].flatMap((x) => [an.tritt(x, -6.3, RAHMEN_UNTEN, 6.6), an.tritt(x, -3.3, -5.8, 6.6)]),
      an.tritt(3.9, -5.9, RAHMEN_UNTEN, 2.6),
    ),
    {
      art: "textschild", ebene: "fabrikschild", x: 25.2, y: -13, breite: 4, hoehe: 1.2, text: "ESSLINGEN 1902",
      schrift: { dy: 0.25, h: 0.7, b: 3.6 },
    },
    ...an.inEbene("pfeife", an.pfeife(26.6, -33.5, 1.8)),
    ...an.inEbene("stirngriffe", an.griff(3.2, -29.4, -12.1), an.griff(106.2, -29.4, -12.1)),
  ],
};
