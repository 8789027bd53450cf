/*
 * A fixed table, looked up by country and station size, of where sign, clock, platform roof and
 * crowning parts sit on a model, in metres. baukoerperVon takes the entry under the same two keys
 * with which it picks the parts from BAHNHOFSBAUTEN, and spreads it beside the converted parts, so
 * both must describe the same building in the same coordinates. The spread is shallow: sign, clock
 * and crown objects are shared by every result for that station, and changing one in place would
 * change the table.
 */
import type { Bahnhofsgroesse, Bahnhofsland } from "../../src/bauten/bahnhofsbauten.ts";
import type { Modellangaben } from "./koerpertypen.ts";

/**
 * The Record type demands an entry for every pair of country and size, and baukoerperVon relies on
 * that when it looks one up unchecked. Numbers within an entry hang together, so move them
 * together. In CH gross the bogentor runs from 50 to 62 and the attika from 46 to 66, both centred
 * on 56, where sign and clock sit too. In DE gross the clock belongs to the turm instead: 68 + 8 /
 * 2 = 72. In IT mittel the attika ends at 9.7 + 2 = 11.7, where the dreieck begins.
 */
export const MODELLANGABEN: Record<Bahnhofsland, Record<Bahnhofsgroesse, Modellangaben>> = {
  CH: {
    haltestelle: {
      schild: { stil: "schild", x: 3.5, y: 3.45, hoehe: 1.15, platz: 8.6 },
    },
    klein: {
      schild: { stil: "schild", x: 10, y: 4.6, hoehe: 1.15, platz: 10.4 },
      uhr: [10, 9.75, 0.6],
      vordach: { von: 3.6, bis: 16.4, y: 3.8 },
    },
    mittel: {
      schild: { stil: "schild", x: 23, y: 5.05, hoehe: 1.12, platz: 9.8 },
      uhr: [23, 10.4, 0.8],
      vordach: { von: 2.5, bis: 43.5, y: 4.4 },
    },
    gross: {
      schild: { stil: "versal", x: 56, y: 17.5, hoehe: 1.5, platz: 16 },
      uhr: [56, 21.8, 1.2],
      vordach: { von: 12, bis: 100, y: 4.8 },
      krone: [
        { art: "bogentor", x0: 50, x1: 62, h: 16 },
        { art: "attika", x0: 46, x1: 66, y: 20.3, h: 3.4 },
      ],
    },
  },
  DE: {
    haltestelle: {
      schild: { stil: "schild", x: 3.5, y: 3.45, hoehe: 1.15, platz: 8.6 },
    },
    klein: {
      schild: { stil: "schild", x: 21.5, y: 4.1, hoehe: 1.2, platz: 8.8 },
      uhr: [12.5, 6.35, 0.55],
      vordach: { von: 7.6, bis: 16.8, y: 3.75 },
    },
    mittel: {
      schild: { stil: "schild", x: 23, y: 5.08, hoehe: 1.15, platz: 9.8 },
      uhr: [23, 11.3, 0.95],
      vordach: { von: 1, bis: 45, y: 4.4 },
      krone: [{ art: "schweifgiebel", x0: 18, x1: 28, y: 9.8, h: 6.4 }],
    },
    gross: {
      schild: { stil: "versal", x: 53, y: 5.5, hoehe: 1.25, platz: 28 },
      uhr: [72, 29.6, 1.6],
      vordach: { von: 14, bis: 100, y: 4.9 },
      krone: [
        { art: "schweifgiebel", x0: 38, x1: 68, y: 16.8, h: 11 },
        { art: "turm", u: 68, w: 8, h: 33, haube: 10 },
      ],
    },
  },
  FR: {
    haltestelle: {
      schild: { stil: "wand", x: 3, y: 3, hoehe: 1, platz: 4.6 },
    },
    klein: {
      schild: { stil: "wand", x: 10.5, y: 7.75, hoehe: 1, platz: 8.6 },
      vordach: { von: 4.6, bis: 16.4, y: 4.15 },
    },
    mittel: {
      schild: { stil: "wand", x: 21, y: 8.25, hoehe: 1, platz: 12.2 },
      uhr: [21, 10.9, 0.85],
      vordach: { von: 5.5, bis: 36.5, y: 4.3 },
      krone: [{ art: "attika", x0: 19.7, x1: 22.3, y: 9.3, h: 2.8 }],
    },
    gross: {
      schild: { stil: "wand", x: 55, y: 8.3, hoehe: 1.5, platz: 30 },
      uhr: [55, 25.9, 1.3],
      vordach: { von: 16, bis: 94, y: 5.9 },
      krone: [
        { art: "bogentor", x0: 44, x1: 66, y: 10.2, h: 11 },
        { art: "attika", x0: 48.5, x1: 61.5, y: 24.2, h: 3.6 },
      ],
    },
  },
  IT: {
    haltestelle: {
      schild: { stil: "wand", x: 3, y: 2.95, hoehe: 1, platz: 4.8 },
    },
    klein: {
      schild: { stil: "wand", x: 10, y: 7.55, hoehe: 1.1, platz: 9.6 },
      vordach: { von: 3.5, bis: 16.5, y: 4.2 },
    },
    mittel: {
      schild: { stil: "wand", x: 21, y: 9.95, hoehe: 1.5, platz: 6.9 },
      uhr: [21, 12.45, 0.65],
      vordach: { von: 5.5, bis: 36.5, y: 4.2 },
      krone: [
        { art: "attika", x0: 17.3, x1: 24.7, y: 9.7, h: 2 },
        { art: "dreieck", x0: 17, x1: 25, y: 11.7, h: 2.1 },
      ],
    },
    gross: {
      schild: { stil: "wand", x: 56, y: 6.85, hoehe: 1.4, platz: 26 },
      uhr: [56, 19.2, 1.3],
      vordach: { von: 14, bis: 98, y: 5.4 },
      krone: [{ art: "attika", x0: 48, x1: 64, y: 17.1, h: 3.8 }],
    },
  },
};
