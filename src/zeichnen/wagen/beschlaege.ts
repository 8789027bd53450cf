// Dach, Eckbleche, Nieten und Bretterfugen, wie jeder hölzerne Wagenkasten sie trägt.
import { schattiere, UMRISS_FARBE } from "../fahrzeug/farben.ts";
import { BEIDSEITS, pfad, rechteck, reihe, svg } from "../fahrzeug/formen.ts";
import { zeichneNietpunkte } from "../fahrzeug/nieten.ts";
import { zeichneStrichmuster } from "../fahrzeug/oberflaeche.ts";
import type { Tagesfarben } from "../fahrzeug/palette.ts";
import { flaeche, strich } from "../fahrzeug/stile.ts";
import { feineLinie, kraeftig, wege, zart } from "./striche.ts";
import type { Wagenfarben } from "./wagenfarben.ts";

/**
 * Layers the roof from back to front: sheet, shadow, gloss, then the eaves strip with its light
 * edge, which covers the lower ends of the arcs.
 */
export function zeichneWagendach(von: number, bis: number, y: number, hoehe: number, wf: Wagenfarben): string {
  const blech = schattiere(wf.dach);
  // A quadratic curve rises only halfway to its control point. With traufe 0.2 and scheitel 4.4
  // the top lies at (0.2 - 4.4) / 2 = -2.1, so twice `hoehe` gives a roof about `hoehe` high.
  const bogen = (ueber: number, traufe: number, scheitel: number) =>
    svg`M${von - ueber} ${y + traufe}Q${(von + bis) / 2} ${y - scheitel} ${bis + ueber} ${y + traufe}`;
  return reihe(
    pfad(`${bogen(0.6, 0.2, 2 * hoehe)}Z`, kraeftig(blech.grund)),
    pfad(`${bogen(0.3, 0.1, 0.9 * hoehe)}Z`, flaeche(blech.schatten, 0.55)),
    pfad(bogen(-0.4, 0.3, 2 * hoehe - 0.5), strich(blech.licht, 0.35, 0.8)),
    rechteck(von - 0.6, y - 0.1, bis - von + 1.2, 0.7, zart(wf.dunkel)),
    feineLinie(von - 0.4, y + 0.05, bis + 0.4, y + 0.05, wf.hell, 0.15, 0.5),
  );
}

/** Die Höhe des Bogens von `zeichneWagendach` über x. */
export function dachHoehe(x: number, von: number, bis: number, y: number, hoehe: number): number {
  // The control point lies midway between the ends, so t grows evenly with x, from 0 at von - 0.6
  // to 1 at bis + 0.6.
  const t = (x - von + 0.6) / (bis - von + 1.2);
  // The curve equation of the outer arc, simplified. For hoehe 2.2 and t = 0.5 it gives y + 0.2 -
  // 0.5 * 4.6 = y - 2.1. Its 0.6, 0.2 and 2 * hoehe must change together with those in
  // `zeichneWagendach`.
  return y + 0.2 - 2 * t * (1 - t) * (0.2 + 2 * hoehe);
}

/**
 * Distances inward from the corner. 0.21 is the middle of an arm 0.42 wide; 1.15 lies towards the
 * end of an arm 1.5 long.
 */
const ECKNIETEN = [
  [0.21, 0.21],
  [1.15, 0.21],
  [0.21, 1.15],
];

export function zeichneEckbleche(von: number, bis: number, oben: number, unten: number, f: Tagesfarben): string {
  // The signs point from each corner into the wagon body, so one shape and one set of rivets serve
  // all corners by mirroring.
  const ecken = BEIDSEITS.flatMap((sx) =>
    BEIDSEITS.map((sy) => ({ sx, sy, x: sx > 0 ? von : bis, y: sy > 0 ? oben : unten })),
  );
  const bleche = ecken.map(
    ({ x, y, sx, sy }) => svg`M${x} ${y}h${1.5 * sx}v${0.42 * sy}h${-1.08 * sx}v${1.08 * sy}h${-0.42 * sx}z`,
  );
  // A stroke of no length shows as a dot only if the line has round or square caps.
  const nieten = ecken.flatMap(({ x, y, sx, sy }) =>
    ECKNIETEN.map(([dx, dy]) => svg`M${x + dx * sx} ${y + dy * sy}h0`),
  );
  return wege(bleche, zart(f.rahmen)) + wege(nieten, strich(schattiere(f.rahmen).licht, 0.24));
}

export function zeichneNietreihe(von: number, y: number, bis: number, abstand: number, farbe: string, r = 0.2): string {
  // The spacing is a target, as only the count is passed on: 10 long at 3 apart gives round(3.33)
  // + 1 = 4 rivets. Short rows still get two.
  const zahl = Math.max(2, Math.round((bis - von) / abstand) + 1);
  const { licht, schatten } = schattiere(farbe);
  // The light dot is shifted up and right by this amount, 0.06 for r = 0.2, so the dark rivet
  // stays visible at the lower left.
  const glanz = 0.3 * r;
  return (
    zeichneNietpunkte(von, y, bis, y, zahl, schatten, r) +
    zeichneNietpunkte(von + glanz, y - glanz, bis + glanz, y - glanz, zahl, licht, 0.42 * r)
  );
}

/** Stehende Bretter: neben jeder Fuge liegt die helle Kante des nächsten. */
export function zeichneBretter(
  von: number,
  bis: number,
  oben: number,
  unten: number,
  abstand: number,
  wf: Wagenfarben,
  { versatz = 0.25, kante = 0.14 } = {},
): string {
  // Both patterns get the same length and spacing, so each light line keeps its distance `versatz`
  // from a dark joint. The light ones come second and lie on top.
  return (
    zeichneStrichmuster(von, bis, oben, unten, abstand, UMRISS_FARBE, 0.35) +
    zeichneStrichmuster(von + versatz, bis + versatz, oben, unten, abstand, wf.hell, 0.4, kante)
  );
}
