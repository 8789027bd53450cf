// Woraus die Felsen sind: Am Rhein zwischen Bingen und Bonn, an Mosel und Lahn ist es dunkler Schiefer.
import { imPolygon } from "./landklassen.ts";

/** Umriss des Rheinischen Schiefergebirges, in Länge und Breite */
const SCHIEFERGEBIRGE: [number, number][] = [
  [6.1, 49.5],
  [7.3, 49.75],
  [7.9, 49.96],
  [8.25, 50.08],
  [8.7, 50.3],
  [8.45, 50.6],
  [8.9, 51.1],
  [8.6, 51.45],
  [7.2, 51.35],
  [7.15, 50.7],
  [6.4, 50.7],
  [5.9, 50.6],
];

export const imSchiefergebirge = (laenge: number, breite: number): boolean =>
  imPolygon(SCHIEFERGEBIRGE, laenge, breite);
