// Die fünf Wandelsterne auf ihren Keplerbahnen, gültig von 1800 bis 2050.

import { MathUtils, Vector3 } from "three";
import { GRAD } from "../../zug/grund/kreis.ts";
import { tageSeit2000 } from "./gestirne.ts";

const SCHIEFE = 23.43928 * GRAD;
const FRUEHLINGSPUNKT = new Vector3(1, 0, 0);

/** Große Halbachse (AE), Exzentrizität, Neigung, mittlere Länge, Länge des Perihels und des Knotens; dann je Jahrhundert. */
// biome-ignore format: eine Tafel
const BAHNEN = {
  merkur: [0.38709927, 0.20563593, 7.00497902, 252.2503235, 77.45779628, 48.33076593,
    37e-8, 1906e-8, -0.00594749, 149472.67411175, 0.16047689, -0.12534081],
  venus: [0.72333566, 0.00677672, 3.39467605, 181.9790995, 131.60246718, 76.67984255,
    390e-8, -4107e-8, -0.0007889, 58517.81538729, 0.00268329, -0.27769418],
  erde: [1.00000261, 0.01671123, -0.00001531, 100.46457166, 102.93768193, 0,
    562e-8, -4392e-8, -0.01294668, 35999.37244981, 0.32327364, 0],
  mars: [1.52371034, 0.0933941, 1.84969142, -4.55343205, -23.94362959, 49.55953891,
    1847e-8, 7882e-8, -0.00813131, 19140.30268499, 0.44441088, -0.29257343],
  jupiter: [5.202887, 0.04838624, 1.30439695, 34.39644051, 14.72847983, 100.47390909,
    -11607e-8, -13253e-8, -0.00183714, 3034.74612775, 0.21252668, 0.20469106],
  saturn: [9.53667594, 0.05386179, 2.48599187, 49.95424423, 92.59887831, 113.66242448,
    -125060e-8, -50991e-8, 0.00193609, 1222.49362201, -0.41897216, -0.28867794],
} as const;

/** `helligkeit`: Größe in einer AE Abstand, dann ihre Zunahme mit dem Phasenwinkel hoch eins, zwei und drei. */
export const PLANETEN = [
  { name: "merkur", helligkeit: [-0.42, 0.038, -273e-6, 2e-6], farbindex: 0.9 },
  { name: "venus", helligkeit: [-4.4, 0.0009, 239e-6, -65e-8], farbindex: 0.8 },
  { name: "mars", helligkeit: [-1.52, 0.016, 0, 0], farbindex: 1.4 },
  { name: "jupiter", helligkeit: [-9.4, 0.005, 0, 0], farbindex: 0.85 },
  { name: "saturn", helligkeit: [-8.88, 0.044, 0, 0], farbindex: 1 },
] as const;

/** Ort in AE ab der Sonne, in der Ebene der Erdbahn. */
export function keplerOrt(koerper: keyof typeof BAHNEN, jahrhunderte: number): Vector3 {
  const bahn = BAHNEN[koerper];
  // The second six numbers are the rates of the first six, so both halves of a table row must keep
  // the same order.
  const [a, e, neigung, laenge, perihel, knoten] = bahn.slice(0, 6).map((wert, k) => wert + bahn[k + 6] * jahrhunderte);
  // Folds the mean anomaly into −180 to 180 degrees, so 370 becomes 10 and the first guess stays
  // close.
  const mittlere = (MathUtils.euclideanModulo(laenge - perihel + 180, 360) - 180) * GRAD;
  let anomalie = mittlere + e * Math.sin(mittlere);
  // Newton steps on Kepler's equation E − e · sin E = M. The divisor cannot reach zero because e
  // stays far below 1; the largest in the table is about .21.
  for (let k = 0; k < 8; k++) anomalie -= (anomalie - e * Math.sin(anomalie) - mittlere) / (1 - e * Math.cos(anomalie));
  const pol = new Vector3(0, 0, 1);
  // The Sun sits at the origin, a focus of the ellipse, with the perihelion on +x. The order of
  // turns matters: first the perihelion measured from the node, then the tilt about the node line,
  // then the node itself.
  return new Vector3(a * (Math.cos(anomalie) - e), a * Math.sqrt(1 - e * e) * Math.sin(anomalie), 0)
    .applyAxisAngle(pol, (perihel - knoten) * GRAD)
    .applyAxisAngle(FRUEHLINGSPUNKT, neigung * GRAD)
    .applyAxisAngle(pol, knoten * GRAD);
}

interface Himmelspunkt {
  /** x zum Frühlingspunkt, z zum Himmelspol */
  richtung: Vector3;
  /**
   * A magnitude: smaller means brighter.
   */
  groesse: number;
  farbindex: number;
}

export function rechnePlaneten(zeitMs: number): Himmelspunkt[] {
  const jahrhunderte = tageSeit2000(zeitMs) / 36525;
  const erde = keplerOrt("erde", jahrhunderte);
  // Results keep the order of PLANETEN; stellePlaneten uses the position as its point index.
  return PLANETEN.map(({ name, helligkeit: [h, c1, c2, c3], farbindex }) => {
    const ort = keplerOrt(name, jahrhunderte);
    const vonDerErde = ort.clone().sub(erde);
    // Both vectors point away from Sun and Earth towards the planet, so their angle equals the one
    // at the planet between the two.
    const phase = ort.angleTo(vonDerErde) / GRAD;
    // Needs the true distance, so it must come before normalize, which changes vonDerErde in
    // place. Jupiter at 5.1 AE from the Sun and 5.9 from the Earth: −9.4 + 5 · log10(30.09) is
    // about −2.0.
    const groesse = h + 5 * Math.log10(ort.length() * vonDerErde.length()) + phase * (c1 + phase * (c2 + phase * c3));
    // The turn about the equinox axis leads from the Earth's orbital plane to equatorial axes,
    // those of the star catalogue, so one sternDreh serves both.
    return { richtung: vonDerErde.normalize().applyAxisAngle(FRUEHLINGSPUNKT, SCHIEFE), groesse, farbindex };
  });
}
