/*
 * Holds the measures of each tender and derives its buffer beam positions from them. The drawing
 * functions get these entries through tender.ts, which finds them by the name stored with the
 * locomotive, and the `form` of an entry decides which function reads it. All x values count from
 * the tender's front end and y is negative upward from the rail. The imports are types only and
 * vanish at run time, so tenderteile.ts can import tenderbohlen from here without creating a
 * loading cycle.
 */
import type { Bohlen } from "../../fahrzeug/kupplung.ts";
import type { Aussenrahmentender } from "./aussenrahmentender.ts";
import type { Doppelrahmentender, Fruehtender, Kreuzrahmentender, Niettender } from "./blechtender.ts";
import type { Fasstender, Holzkastentender } from "./holztender.ts";
import type { Regeltender } from "./regeltender.ts";
import type { Tendermasse } from "./tenderteile.ts";

/**
 * A union told apart by `form`. Each member demands its own measures, so the compiler reports an
 * entry that lacks a value its drawing function needs. A new kind has to be added here and in the
 * switch of zeichneBauart.
 */
export type Tenderzeichnung =
  | Regeltender
  | Aussenrahmentender
  | Fruehtender
  | Niettender
  | Doppelrahmentender
  | Kreuzrahmentender
  | Holzkastentender
  | Fasstender;

// biome-ignore format: Namen der Tafel
export type Tendername =
  | "pr3t12" | "bme2t7" | "plm16" | "gb2t" | "prs3t" | "prs4t" | "bad2t8" | "bay2t4"
  | "limmat" | "koechlin" | "patentee" | "rocket";

/**
 * Colour of the fuel in several entries; an entry may name its own instead, as the fass one does.
 * It has to stand above the table, because the table is built while the module loads and would
 * otherwise read the constant before it is set.
 */
const KOKS = "#23262c";

// biome-ignore format: Maßtafel
export const TENDERZEICHNUNGEN: Readonly<Record<Tendername, Tenderzeichnung>> = {
  pr3t12: { laenge: 78, achsen: [19, 37, 55], r: 5, oben: -26, kohleBis: 32, rahmen: 6.4 },
  bme2t7: { laenge: 60, achsen: [17, 41], r: 5.25, oben: -23, kohleBis: 26, rahmen: 6 },
  plm16: { laenge: 87, achsen: [25, 43.5, 62], r: 5.6, oben: -26.5, kohleBis: 32, rahmen: 6.4 },
  gb2t: {
    laenge: 55.3, achsen: [12.7, 39.6], r: 5.75, oben: -26.6, kohleBis: 22, rahmen: 6,
    kastenVon: 7.2, kastenBis: 47.3, deckel: { x: 40.9, breite: 4.8 },
  },
  prs3t: {
    form: "aussen", laenge: 58, achsen: [14, 30.2, 46.3], r: 5, speichen: 10,
    aussen: {
      kasten: { von: 12, bis: 53.8, oben: -26.9, unten: -12.2, leiste: -24.3 },
      vorn: { von: 8, oben: -24.5 },
      felder: [[8.4, 11.6], [12.6, 25.3], [26, 38.8], [39.8, 52.6]], feldOben: -23.8, feldUnten: -12.8,
      adler: [32.4, -19.2],
      aufsatz: { von: 45.3, bis: 52.6, oben: -27.5 },
      rahmen: { oben: -12.2, unten: -3.1 },
      loecher: [[17.3, 21.3], [22.5, 26.8], [33.4, 42.8]], lochOben: -7.7, lochUnten: -4,
      balken: { von: 34, bis: 42.2, y: -5.9 },
      kohle: { von: 2.6, oben: -25.8 },
    },
  },
  prs4t: {
    form: "aussen", laenge: 68, achsen: [9.6, 25, 40.4, 55.8], r: 5, speichen: 10,
    aussen: {
      kasten: { von: 8.9, bis: 66.4, oben: -32, unten: -13.1, leiste: -28.4, rund: 3.4 },
      feldOben: -27, feldUnten: -13.7,
      adler: [38.2, -22.6],
      nietSpalten: [18.2, 28.3, 38, 48.1, 58.2],
      schraege: { von: [32.5, -28.4], bis: [17.4, -20.9] },
      aufsatz: { von: 28.2, bis: 43.9, oben: -32.8 },
      rahmen: { oben: -13.1, unten: -2.3 }, langtraeger: -9.6,
      loecher: [[12.5, 22], [28.4, 37.1], [43.5, 51.7]], lochOben: -4.8, lochUnten: -2.8,
      pfosten: [32, 33.4],
      kohle: { von: 2.6, oben: -29.5 },
    },
  },
  bad2t8: { form: "frueh", laenge: 56.35, achsen: [15.5, 40.8], r: 5, unten: -11.4, oben: -23.6, kohle: [6.2, 30.5] },
  bay2t4: {
    form: "genietet", laenge: 49, achsen: [12.5, 36.5], r: 4.6,
    kasten: [2.4, 46.6], unten: -11, oben: -22.4, traeger: -9.2, deckel: 39.5,
    bohleY: [-12.2, -7.8], bohleTon: { ton: "lok", mit: "#151a20", anteil: 0.5 },
    kohle: { bis: 26.95, ton: KOKS, hoehe: 2.2, brocken: 0.5 },
  },
  limmat: {
    form: "doppelrahmen", laenge: 42, achsen: [12.5, 29.5], r: 4.5,
    kasten: [2.3, 39.7], unten: -9.1, oben: -19.3, rahmenU: -4.2, hornU: -2.4, felder: 4, spalten: [10.7, 19, 27.3],
    bohleY: [-12.2, -7.8], bohleTon: "holz",
    kohle: { bis: 27.72, ton: KOKS, hoehe: 1.9, brocken: 0.5, saat: "limmat-tender" },
  },
  koechlin: {
    form: "holzkasten", laenge: 53, achsen: [13.5, 39.5], r: 5, kennung: "lauf", farben: { lokDunkel: "palette" },
    kasten: [2.6, 50.4], unten: -12.6, oben: -21.4, traeger: -9.4, boden: -10.7, leisten: 3, deckel: 37.1, spindel: 3.4,
    bohleY: [-12.8, -8], bohleTon: "holz",
    kohle: { von: 3.2, bis: 24.38, ton: KOKS, hoehe: 2.6, brocken: 0.5, saat: "koechlin-tender" },
  },
  patentee: {
    form: "kreuzrahmen", laenge: 31, achsen: [9.6, 21.6], r: 4.57, speichen: 12,
    kasten: [10.6, 29.2], oben: -18.4, rahmenO: -12.4, rahmenU: -6.2, hornU: -3, boden: -9.6,
    kohleKasten: -15.4, saeule: { x: 3.4, oben: -17.8 },
    bohleY: [-12, -7.6], bohleTon: "rahmen",
    kohle: { von: 2.6, bis: 14.6, ton: KOKS, hoehe: 1.6, brocken: 0.45, saat: "patentee-tender" },
  },
  rocket: {
    form: "fass", laenge: 22, achsen: [5.4, 16.6], r: 3.8, kennungen: ["tenda", "tendb"], farben: { nachFarbmodell: {} },
    unten: -8.8, oben: -11.4, boden: -10.6, spindel: 3.1,
    fass: { von: 8.4, bis: 20.4, r: 4.4, boden: 3.8, holz: "#7a5230", lager: -10.1 },
    bohleY: [-12.6, -8.4], bohleTon: { ton: "lok", mit: "kontur", anteil: 0.3 },
    klotzHolz: "#7a5230", radHolz: "lok", radTon: { ton: "#2a2420", daempfen: true },
    kohle: { von: 2.7, bis: 7.8, oben: -15.4, ton: "#5d6066", hoehe: 1.8, brocken: 0.42, saat: "rocket-tender" },
  },
};

/**
 * Puts the beams 1 inside each end, so a length of 22 gives 1 and 21. It takes measures and not a
 * name because zeichneBohlenpaar has only the tender at hand; both it and the table below must use
 * the same rule, or the buffers would leave their beams.
 */
export const tenderbohlen = ({ laenge }: Tendermasse): Bohlen => ({ vorn: 1, hinten: laenge - 1 });

/**
 * Computed once at load, so tenderbohlen must be defined above it. Object.fromEntries loses the
 * key names in its type, hence the cast; it holds because the keys are taken straight from
 * TENDERZEICHNUNGEN. Entries added there appear here without further work.
 */
export const TENDER_BOHLEN = Object.fromEntries(
  Object.entries(TENDERZEICHNUNGEN).map(([name, tender]) => [name, tenderbohlen(tender)]),
) as Readonly<Record<Tendername, Bohlen>>;
