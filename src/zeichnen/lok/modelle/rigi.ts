/*
 * Describes one small tank locomotive with an upright boiler purely as data, which the part
 * drawers then read. Heights are negative upwards from the rail at 0, and x runs from the front
 * beam at 0.6 to the rear one at 54.4. Frame, axle forks, running board, cab box and roof posts
 * share heights, so the constants at the top tie them together. The order list puts the layers
 * from back to front, and attached plates join it under the name "schilder".
 */
import type { Farbverweis } from "../anstrich/farbverweis.ts";
import type { Lokzeichnung } from "../lokzeichnung.ts";
import * as an from "./anbauen.ts";

const TRAEGER = { oben: -8.4, unten: -6.4 };
/**
 * The rear roof post also ends at this top edge, and the left edge 44.6 must match the end of the
 * entrance.
 */
const KASTEN = { von: 44.6, bis: 54.6, oben: -20.3, unten: -5.1 };

/** Die Neun am Führerhaus, je Seite gezeichnet, damit sie nie spiegelverkehrt steht. */
function betriebsnummer(ton: Farbverweis, dicke: number) {
  // The arc starts and ends 0.1 apart with the large flag set, so it draws nearly a full loop;
  // equal end points would draw nothing. Both figures mirror each other about x = 49.5.
  const rechts = an.kurve(ton, dicke, [48.7, -10.6], [0.9, 0.95, 0, 1, 1, 48.7, -10.5], [48.7, -8.4, 50.2, -7.7]);
  const links = an.kurve(ton, dicke, [50.3, -10.6], [0.9, 0.95, 0, 1, 0, 50.3, -10.5], [50.3, -8.4, 48.8, -7.7]);
  // Callers spread both figures in, and loeseSeite later keeps the one whose side is being drawn.
  return [
    { ...rechts, seite: "rechts" },
    { ...links, seite: "links" },
  ] as const;
}

/**
 * Several numbers follow from others. The front post at x = 26 ends at -15.26, where the side
 * sheet rising from -14.9 to -17.6 over 24.3 to 37 has its edge. The number is drawn twice, first
 * 0.55 thick in shadow, then 0.3 in brass on top.
 */
export const rigih12: Lokzeichnung = {
  laenge: 55,
  bohle: { vorn: 0.6, hinten: 54.4 },
  bohleY: [-8.4, -5.2],
  bohleBreite: [1.4, 1.4],
  tenderlok: true,
  strich: 0.24,
  farben: {
    lok: "#2f5a3c",
    schlot: "#1f2123",
    rahmen: "#2a2726",
    rad: "#262423",
    bohleRot: "#6b2c22",
    linie: "#a8342c",
    weitere: { gold: "#b8952f" },
  },
  toene: { kessel: "#356543" },
  raeder: [an.laufrad(12.8, 3.1, 8), { x: 42.3, r: 3.1, art: "treib", speichen: 8, kurbelInnen: true }],
  umlauf: TRAEGER.oben,
  umlaufUnten: TRAEGER.unten,
  // biome-ignore format: Punktlisten
  langtraeger: {
    ...TRAEGER,
    fuellungen: [{ von: 20, bis: 43, unten: -1.4 }, { von: 9.4, bis: 16.2, unten: -2.7 }],
    streben: [[[[1.6, -6.4], [13, -3.6]], 0.6], [[[7, -6.4], [15, -4.8]], 0.5]],
    nieten: [1.4, 53.6],
  },
  achsgabeln: TRAEGER,
  triebwerk: {
    form: "vorgelege",
    zylinder: { von: 15.6, bis: 22.6, y: -5.6, h: 3 },
    kreuzkopf: 31.5,
    welle: { x: 41.4, y: -5.6 },
    schwinge: { x: 35.4, oben: -8.1, unten: -3.3, stein: -7.25 },
    entwaesserung: [
      [27.6, -8.2],
      [28.4, -2.8],
      [30, -2.4],
    ],
  },
  stehkessel: {
    x: 27.3,
    y: -8.6,
    r: 5.6,
    mantel: 24.6,
    kegel: 4.8,
    kaminR: 1.5,
    kamin: 7.6,
    neigung: 11,
    ventilX: 2.6,
    pfeife: { x: 5, hoehe: 2.8 },
    dampfrohr: { bis: [16.2, -8.7], ventilY: -14.6 },
    schmierleitung: [21.2, -8.7],
  },
  stand: {
    von: 24.3,
    bis: 37,
    unten: -8.4,
    vorn: -14.9,
    hinten: -17.6,
    einstieg: { von: 37, bis: 44.6, buegel: -3 },
    kasten: KASTEN,
    glas: { x: 32.9, oben: -26.6, unten: -18 },
    handrad: { x: 34.4, y: -20.6 },
  },
  gitterbuehne: { von: 1, bis: 15.1, boden: -8.4, gelaender: -18.6, bodenVon: 0.6 },
  schraegdach: {
    von: 24.4,
    bis: 45.2,
    vorn: -28,
    hinten: -31.9,
    stuetzen: [
      [26, -27.4, -15.26],
      [45.4, -31.34, KASTEN.oben],
    ],
  },
  name: an.messingtafel(49.6, -14.2, 9.2, 2.4, { dy: 0.5, h: 1.5, b: 8.4 }),
  // biome-ignore format: von hinten nach vorn
  reihenfolge: [
    "langtraeger", "raeder", "achsgabeln", "triebwerk", "dampfrohr", "stehkessel", "schmierleitung", "stand",
    "gitterbuehne", "schraegdach", "anbauten:schilder", "namensschild", "bohlen", "puffer",
  ],
  anbauten: [
    ...an.inEbene(
      "schilder",
      an.stueck(28.45, 34.85, -12, -10.4, "messing", 0.2),
      an.blech(28.65, 34.65, -11.75, -10.65, an.schatten("messing"), { rx: 0.12, strich: 0.12 }),
      an.stueck(29.75, 33.55, -10, -9, "messing", 0.15),
      ...betriebsnummer(an.schatten("messing"), 0.55),
      ...betriebsnummer("messing", 0.3),
    ),
  ],
};
