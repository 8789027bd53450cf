// Gegenden mit eigenem Gesicht, die keine Höhe verrät: die Reviere der Schwerindustrie und die Nadelwaldgebirge.
import type { Lagepunkt } from "../../../src/zug/daten/netzdaten.ts";
import { lotAuf } from "../erdmass.ts";

/** West, Süd, Ost, Nord */
const REVIERE: readonly (readonly [number, number, number, number])[] = [
  [6.65, 51.42, 7.65, 51.6],
  [6.75, 49.22, 7.2, 49.37],
  [18.7, 50.22, 19.15, 50.38],
  [6.0, 49.24, 6.2, 49.38],
  [12.45, 50.66, 12.55, 50.75],
];

/**
 * Compares degrees of longitude and latitude, edges included: [7.0, 51.5] falls into the first
 * box.
 */
export const imRevier = ([laenge, breite]: Lagepunkt) =>
  REVIERE.some(([west, sued, ost, nord]) => laenge >= west && breite >= sued && laenge <= ost && breite <= nord);

interface Gebirge {
  /**
   * Points of longitude and latitude along the crest, joined in this order into the line from
   * which distance is measured.
   */
  kamm: Lagepunkt[];
  /**
   * Reach to one side of the crest, so the forest belt is twice as wide.
   */
  halbeBreiteKm: number;
  /** Darunter steht Laubwald. */
  abM: number;
}

/**
 * The lookup reads just the values; the names serve the reader and can't be used to select a
 * range.
 */
const NADELGEBIRGE: Readonly<Record<string, Gebirge>> = {
  Schwarzwald: {
    kamm: [
      [8.05, 47.8],
      [8.2, 48.1],
      [8.33, 48.4],
      [8.5, 48.7],
    ],
    halbeBreiteKm: 22,
    abM: 280,
  },
  Vogesen: {
    kamm: [
      [6.9, 47.9],
      [7.08, 48.2],
      [7.2, 48.58],
    ],
    halbeBreiteKm: 15,
    abM: 400,
  },
  Harz: {
    kamm: [
      [10.35, 51.8],
      [10.7, 51.74],
    ],
    halbeBreiteKm: 14,
    abM: 350,
  },
  "Thüringer Wald": {
    kamm: [
      [10.55, 50.8],
      [11.1, 50.53],
      [11.6, 50.35],
      [11.85, 50.05],
    ],
    halbeBreiteKm: 17,
    abM: 400,
  },
  Erzgebirge: {
    kamm: [
      [12.3, 50.38],
      [13.0, 50.53],
      [13.8, 50.77],
      [14.25, 50.9],
    ],
    halbeBreiteKm: 21,
    abM: 300,
  },
  Böhmerwald: {
    kamm: [
      [12.35, 49.85],
      [12.75, 49.3],
      [13.2, 49.02],
      [13.7, 48.8],
    ],
    halbeBreiteKm: 24,
    abM: 450,
  },
  Sudeten: {
    kamm: [
      [15.3, 50.86],
      [16.2, 50.7],
      [16.7, 50.3],
    ],
    halbeBreiteKm: 20,
    abM: 380,
  },
  Alpenrand: {
    kamm: [
      [10.1, 47.52],
      [11.2, 47.6],
      [13.0, 47.68],
    ],
    halbeBreiteKm: 24,
    abM: 550,
  },
};

/**
 * One and the same range must satisfy both height and distance. In the Schwarzwald entry, a point
 * 20 km from the crest counts at 300 m but not at 250 m, and at exactly 22 km it no longer counts.
 */
export const imNadelgebirge = (lage: Lagepunkt, hoehe: number) =>
  Object.values(NADELGEBIRGE).some(
    ({ kamm, halbeBreiteKm, abM }) => hoehe >= abM && lotAuf(kamm, lage).abstandM < halbeBreiteKm * 1000,
  );
