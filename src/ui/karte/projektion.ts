// Von der Erde auf das Kartenblatt: winkeltreu, damit Flüsse und Bögen überall ihre Form behalten.

import type { Lagepunkt } from "../../zug/daten/netzdaten.ts";
import { GRAD } from "../../zug/grund/kreis.ts";
import { begrenze } from "../../zug/grund/zahlen.ts";

/** Ein hundertstel Grad nach Osten ist eine Einheit. */
const JE_GRAD = 100;
const WEST = 2;
const NORD = 56;

/**
 * Mercator stretch, given back in degrees: it grows by 1/cos of the latitude, so at 60 degrees
 * north one degree of latitude takes twice the height it has at the equator. Towards the poles it
 * runs to infinity.
 */
const streckung = (breite: number) => Math.log(Math.tan(Math.PI / 4 + (breite * GRAD) / 2)) / GRAD;
const OBEN = streckung(NORD);

export const kartenX = (laenge: number) => (laenge - WEST) * JE_GRAD;
/**
 * y grows southwards as on a screen: 56 degrees north gives 0, and what lies further north is
 * negative.
 */
export const kartenY = (breite: number) => (OBEN - streckung(breite)) * JE_GRAD;

/** x und y im Wechsel */
export type Zug = Float32Array;

export function projiziere(punkte: readonly Lagepunkt[]): Zug {
  const zug = new Float32Array(punkte.length * 2);
  for (let i = 0; i < punkte.length; i++) {
    // A Lagepunkt holds the longitude first, then the latitude.
    zug[2 * i] = kartenX(punkte[i][0]);
    zug[2 * i + 1] = kartenY(punkte[i][1]);
  }
  return zug;
}

export interface Rahmen {
  links: number;
  oben: number;
  rechts: number;
  unten: number;
}

export function rahmenUm(zuege: readonly Zug[]): Rahmen | null {
  const rahmen = { links: Infinity, oben: Infinity, rechts: -Infinity, unten: -Infinity };
  for (const zug of zuege) {
    for (let i = 0; i < zug.length; i += 2) {
      if (zug[i] < rahmen.links) rahmen.links = zug[i];
      if (zug[i] > rahmen.rechts) rahmen.rechts = zug[i];
      if (zug[i + 1] < rahmen.oben) rahmen.oben = zug[i + 1];
      if (zug[i + 1] > rahmen.unten) rahmen.unten = zug[i + 1];
    }
  }
  // Without a single point the sides stay infinite and crossed, which gives null; one point alone
  // gives a frame without extent.
  return rahmen.links <= rahmen.rechts ? rahmen : null;
}

export const trifft = (a: Rahmen, b: Rahmen) =>
  a.links <= b.rechts && a.rechts >= b.links && a.oben <= b.unten && a.unten >= b.oben;

export interface Stelle {
  x: number;
  y: number;
}

/** Der Punkt nach diesem Anteil der Länge. */
export function stelleAuf(zug: Zug, anteil: number): Stelle {
  let ganze = 0;
  for (let i = 2; i < zug.length; i += 2) ganze += Math.hypot(zug[i] - zug[i - 2], zug[i + 1] - zug[i - 1]);
  let rest = begrenze(anteil) * ganze;
  for (let i = 2; i < zug.length; i += 2) {
    const dx = zug[i] - zug[i - 2];
    const dy = zug[i + 1] - zug[i - 1];
    const stueck = Math.hypot(dx, dy);
    // A piece without length is passed over, or t would be 0 / 0. With the corners (0,0), (30,0),
    // (30,10) and anteil 0.5 the whole is 40 and rest 20, so t = 20/30 and the point is (20,0).
    if (rest <= stueck && stueck > 0) {
      const t = rest / stueck;
      return { x: zug[i - 2] + dx * t, y: zug[i - 1] + dy * t };
    }
    rest -= stueck;
  }
  // Reached when rounding leaves a little rest after the last piece, or when all points coincide.
  return { x: zug[zug.length - 2], y: zug[zug.length - 1] };
}
