/*
 * Describes two electric rail vehicles that take current from an overhead wire, each as one
 * constant object of measurements. Both use the same wire height and the same helper for maker's
 * plates; dimensions needed by several parts of one vehicle sit in a small constant above it. Part
 * entries and the layers in anbauten are joined by reihenfolge, which fixes the painting order. An
 * entry can also be split there: stes02 puts the drive of its bogies before the wheels and the
 * bogie frames after them, so the wheels lie between the two.
 */
import { wiederhole } from "../../fahrzeug/formen.ts";
import type { Anbauteil } from "../anbau/anbauteil.ts";
import type { Lokzeichnung } from "../lokzeichnung.ts";
import * as an from "./anbauen.ts";

/**
 * Height of the contact wire, with negative values pointing up. The bows of btbde22 and the mast
 * of stes02 both read it, so a change moves the wire for both vehicles. Their own heights do not
 * follow: the mast ends at -52.6, which leaves 2.4 units up to the wire, and the bow length of
 * 17.6 is a fixed number as well.
 */
const FAHRDRAHT = -55;

/**
 * Sets the layer "fabrikschilder" itself, so the result goes straight into anbauten without
 * inEbene, and the vehicle must list "anbauten:fabrikschilder" in its reihenfolge. The lettering
 * is 0.6 narrower than the plate, so a width of 7.2 gives text 6.6 wide, and breite has to stay
 * above 0.6. The height is fixed at 1.3: the two plates on btbde22 lie 1.6 apart, at -25.6 and
 * -24, and keep a gap of 0.3.
 */
function herstellerschild(x: number, y: number, breite: number, text: string): Anbauteil {
  return {
    art: "textschild",
    ebene: "fabrikschilder",
    x,
    y,
    breite,
    hoehe: 1.3,
    text,
    schrift: { dy: 0.3, h: 0.75, b: breite - 0.6 },
  };
}

/**
 * Dimensions that several parts of btbde22 have to agree on. The jackshaft at 35.8 lies exactly
 * midway between the axles, (20.1 + 51.5) / 2, and is entered as a wheel of the same radius, so
 * its centre is level with theirs. Its own group lets reihenfolge paint it after the body, apart
 * from the other wheels. The wheels, brake blocks and sand pipes repeat 20.1 and 51.5 as plain
 * numbers, so a change to achsen has to be carried over to them. From bremshebel the brake rod
 * runs to 58.2, where the brake cylinder begins.
 */
const BTB = { achsen: [20.1, 51.5], r: 6.15, blindwelle: 35.8, boden: -12.6, traufe: -35.4, bremshebel: 44.15 };

// biome-ignore format: Maßtafel
export const btbde22: Lokzeichnung = {
  laenge: 72, bohle: { vorn: 2.2, hinten: 69.8 }, tenderlok: true, strich: 0.24,
  bohleY: [-12.4, -8], bohleBreite: [1.6, 1.6], bohleUmriss: 0.4,
  farben: {
    lok: "#2e5236", rahmen: "#1f1f1e", rad: "#1f1f1e", bohleRot: "#5b3226", holz: "#5b4130", linie: "#b9b08c",
    weitere: { dach: "#5d5a55", porzellan: "#d9d3c3" },
  },
  raeder: [
    { x: 20.1, r: BTB.r, art: "kuppel", speichen: 14 },
    { x: BTB.blindwelle, r: BTB.r, art: "treib", kennung: "blindwelle", gruppe: "blindwelle", scheibe: 3.4 },
    { x: 51.5, r: BTB.r, art: "kuppel", kennung: "kuppel1", speichen: 14 },
  ],
  gegengewichtGrad: 30,
  umlauf: BTB.boden, umlaufUnten: -8.5,
  rahmenwange: {
    boden: BTB.boden, ende: -8.5, achse: -4.9, mitte: -6.4, stufen: [7.8, 10.4, 24.6, 27.2], spiegel: 35.9,
    quer: [[3.4, -7.9], [11.4, -4.3], [28.4, -5.8], [43.4, -5.8], [60.4, -4.3], [68.6, -7.9]],
  },
  achsfuehrungen: { x: BTB.achsen, oben: -9.6, unten: -4.4 },
  schienenraeumer: { x: [9, 61.3], oben: -8.5 },
  sandkaesten: { oben: -12.5, kaesten: [[14.3, -1], [57.5, 1]] },
  getriebekasten: { x: BTB.blindwelle, y: -BTB.r, r: 5 },
  fensterkasten: {
    von: 2.6, bis: 69.2, unten: BTB.boden, traufe: BTB.traufe,
    fenster: [[6.2, 11.6], [13.4, 19.6], [52, 58.2], [60, 65.4]], fensterOben: -32.6, fensterUnten: -21.4,
    klemmen: [8.9, 16.5, 55.1, 62.7], tafeln: [0, 3],
    felder: { unten: [[3.5, 13], [13.8, 26.8], [27.4, 44.2], [44.8, 57.8], [58.6, 68.3]], mitte: [21.4, 50.2] },
  },
  kastendach: { von: 0.6, bis: 71.4, traufe: BTB.traufe, first: -36.8 },
  buegelstangen: { x: [4.2, 67.6], oben: BTB.traufe, unten: -21.4, oesen: [-30, -23] },
  buegelsockel: { sockel: [[0.8, 10.4], [61.4, 71]], laufbretter: [[10.4, 16], [55.8, 61.4]] },
  buegel: { stellen: [{ x: 3.4, zurMitte: 1 }, { x: 68.4, zurMitte: -1 }], lang: 17.6, fahrdraht: FAHRDRAHT, durch: 13.4 },
  vorgelegedeckel: {
    x: BTB.blindwelle, y: -13.8, r: 8.6, nummer: "1",
    aufschriften: [[-3.6, 2, 5.4, "BTB"], [3, 1.4, 5.4, "F 2/2"], [4.05, 0.9, 3, "30 T"]],
  },
  name: an.messingtafel(35.8, -28.3, 11.2, 2.6, { dy: 0.6, h: 1.7, b: 10.2 }),
  stirnseiten: { griffe: [[2.25, -31.4, -14.2], [69.55, -31.4, -14.2]] },
  reihenfolge: [
    {
      gruppe: "unterbau",
      teile: [
        "rahmenwange", "anbauten:bremse", "achsfuehrungen", "anbauten:federn", "anbauten:lager", "schienenraeumer",
        "anbauten:tritte", "anbauten:bremszylinder", "sandkaesten", "anbauten:sandrohre", "getriebekasten",
      ],
    },
    "raeder", "fensterkasten", "buegelstangen", "kastendach", "buegelsockel", "buegel", "vorgelegedeckel",
    "namensschild", "anbauten:fabrikschilder", "bohlen", "stirnseiten", "raeder:blindwelle", "kuppelstange", "puffer",
  ],
  anbauten: [
    ...an.inEbene(
      "bremse",
      { art: "bremsklotz", x: 20.1, r: BTB.r, lage: 1, rahmenY: -9.2, zuKlotz: { radX: 51.5, seite: -1 } },
      { art: "bremsklotz", x: 51.5, r: BTB.r, lage: -1, rahmenY: -9.2 },
      {
        art: "gruppe", klasse: "bremshebel",
        teile: [
          an.strebe(an.schatten("rahmen"), 0.5, [BTB.bremshebel, -11], [BTB.bremshebel, -5.75]),
          { art: "kreis", x: BTB.bremshebel, y: -11, r: 0.35, ton: "rahmen", umriss: 0.3 },
          an.strebe(an.schatten("metall"), 0.3, [BTB.bremshebel, -9.85], [58.2, -9.85]),
        ],
      },
    ),
    ...BTB.achsen.flatMap((x): Anbauteil[] => [
      { art: "feder", ebene: "federn", x, y: -1.6, breite: 8.4, lagen: 6, bis: -4.8, ton: "rahmen" },
      { art: "achslager", ebene: "lager", x, y: -BTB.r, breite: 3.2, hoehe: 3.8 },
    ]),
    ...an.inEbene("tritte", an.tritt(5.2, -4.9, -8.5, 5.2), an.tritt(66.8, -4.9, -8.5, 5.2)),
    {
      art: "gruppe", ebene: "bremszylinder", klasse: "bremszylinder",
      teile: [
        an.stueck(58.2, 60.4, -10.7, -9, "rahmen", 0.35),
        an.stueck(58, 58.4, -10.85, -8.85, an.schatten("rahmen")),
        an.strebe(an.licht("rahmen"), 0.12, [58.7, -10.35], [60.1, -10.35]),
        an.rohr("rahmen", 0.28, [60.4, -9.85], [61.4, -9.85], [61.4, -11.6]),
      ],
    },
    ...an.inEbene(
      "sandrohre",
      an.sandrohr(20.1, BTB.r, -1, -8.6, [14.3, -9.9], [14.3, -8.9]),
      an.sandrohr(51.5, BTB.r, 1, -8.6, [57.5, -9.9], [57.5, -8.9]),
    ),
    herstellerschild(35.8, -25.6, 7.2, "BROWN BOVERI BADEN"),
    herstellerschild(35.8, -24, 7.2, "SLM WINTERTHUR 1899"),
  ],
};

/**
 * Spread first into each of the four wheels, which then add their own position and kind; radius
 * and spokes thus stay equal. The positions follow from the bogies: centres 32 and 88 with a
 * wheelbase of 32.5 give 32 - 16.25 = 15.75, 48.25, 71.75 and 104.25. Those results are written
 * out, so shifting a bogie or changing its wheelbase means recalculating the wheels, and for the
 * outer two also the sand pipes.
 */
const STES_RAD = { r: 6.25, speichen: 12 };

// biome-ignore format: Maßtafel
export const stes02: Lokzeichnung = {
  laenge: 120, bohle: { vorn: 2.2, hinten: 117.8 }, tenderlok: true, strich: 0.22,
  bohleY: [-12.8, -8.4], bohleBreite: [1.6, 1.6], bohleUmriss: 0.4,
  kastenstil: { licht: 0.36, schatten: 0.6, innen: 0.5, fein: 0.2 },
  farben: {
    lok: "#4f5862", rahmen: "#232322", rad: "#232322", bohleRot: "#2e2c2a", linie: "#e3ddcf",
    weitere: { dach: "#9a968d", fensterrahmen: "#c9c4b8", porzellan: "#d9d3c3" },
  },
  raeder: [
    { ...STES_RAD, x: 15.75, art: "treib", kennung: "treib" },
    { ...STES_RAD, x: 48.25, art: "lauf", kennung: "lauf1" },
    { ...STES_RAD, x: 71.75, art: "lauf", kennung: "lauf2" },
    { ...STES_RAD, x: 104.25, art: "kuppel", kennung: "kuppel1" },
  ],
  umlauf: -15.1, umlaufUnten: -11,
  drehgestelle: { gestelle: [{ x: 32, zumEnde: -1 }, { x: 88, zumEnde: 1 }], achsstand: 32.5, oben: -10.8, unten: -7.4, zapfen: -11 },
  sandkaesten: { form: "kasten", oben: -11, kaesten: [[6.15], [113.85]] },
  luftbehaelter: { von: 55.9, bis: 64.1, y: -8, r: 3, zapfen: -11, ziele: [36, 84] },
  kastentraeger: { von: 2.8, bis: 117.2, oben: -15.1, unten: -11, quer: [4, 19, 40, 59.8, 80, 101, 116] },
  vorbaukasten: {
    von: 3, bis: 117, unten: -15.1, oben: -26.4, ende: -22, naehte: [19, 40, 80, 101], tuer: [55.4, 64.2],
    spanten: [8, 14, 26, 33, 47, 72, 87, 94, 106, 112],
    loecher: [5, 11, 17, 23, 29, 91, 97, 103, 109, 115], lochUnter: 2.4, lochR: 0.75,
    zeichen: [33.5, 86.5], zeichenY: -21.4, hauben: [7, 12, 18, 23, 97, 102, 108, 113],
  },
  glashaus: {
    von: 40, bis: 80, unten: -26.4, bruestung: -28.2, sturz: -36.6, traufe: -37.7, offen: [56.5, 63.5],
    pfosten: [[40, 41], [47.6, 48.6], [55.5, 56.5], [63.5, 64.5], [71.4, 72.4], [79, 80]],
  },
  hausdach: { von: 39.4, bis: 80.6, traufe: -37.7, first: -38.9 },
  dachdosen: { reihen: [wiederhole(7, (i) => 43.2 + 1.4 * i), wiederhole(7, (i) => 76.8 - 1.4 * i)] },
  mast: { x: 60, saeuleUnten: -40.8, saeuleOben: -44.6, oben: -52.6, buegelY: [-45.8, -48.8, -51.8], fahrdraht: FAHRDRAHT, lang: 2 },
  name: an.messingtafel(89.8, -17, 11.6, 2.4, { dy: 0.6, h: 1.6, b: 10.6 }),
  stirnseiten: { griffe: [[3.6, -19.6, -16.1], [116.4, -19.6, -16.1]] },
  reihenfolge: [
    { gruppe: "unterbau", teile: ["drehgestelle:antrieb"] },
    "raeder",
    {
      gruppe: "unterbau",
      teile: ["drehgestelle:rahmen", "sandkaesten", "anbauten:sandrohre", "luftbehaelter", "kastentraeger", "anbauten:tritte"],
    },
    "glashaus", "hausdach", "dachdosen", "mast", "vorbaukasten", "namensschild", "anbauten:fabrikschilder", "bohlen",
    "stirnseiten", "puffer",
  ],
  anbauten: [
    ...an.inEbene(
      "sandrohre",
      an.sandrohr(15.75, STES_RAD.r, -1, -8.4, [6.15, -8.1], [6.15, -8.6]),
      an.sandrohr(104.25, STES_RAD.r, 1, -8.4, [113.85, -8.1], [113.85, -8.6]),
    ),
    ...an.inEbene("tritte", ...[59.8, 6, 114].map((x) => an.tritt(x, -7.8, -11, 3.6))),
    herstellerschild(14, -16.95, 7.6, "SIEMENS HALSKE 1902"),
    herstellerschild(106, -16.95, 7.6, "V. D. ZYPEN · DEUTZ"),
  ],
};
