// Die großen Öffnungen, hinter denen die Halle liegt.
import { HOF_LOCHFARBE } from "../haus/festfarben.ts";
import { feldgrenzen, schritte } from "../stift/teilung.ts";
import type { Linie, Punkt, Zeichenstift } from "../stift/typen.ts";
import { linienzug, senkrechte, trapez } from "../stift/weg.ts";
import { SPROSSENEISEN } from "./bahnhofsstift.ts";

export function zeichneFaecherfenster(
  stift: Zeichenstift,
  x: number,
  y: number,
  r: number,
  rahmen: string,
  glas: string,
): string {
  // Polar coordinates around the middle of the base line. Angles from 0 to π sweep the upper half
  // from right to left.
  const bei = (abstand: number, winkel: number): Punkt => [
    x + abstand * Math.cos(winkel),
    y + abstand * Math.sin(winkel),
  ];
  // The first and last boundary would lie flat on the base line, so they are cut off; 12 fields
  // need 11 rays.
  const strahlen = (felder: number, von: number, bis: number) =>
    feldgrenzen(0, Math.PI, felder)
      .slice(1, -1)
      .map((winkel): Linie => [...bei(von, winkel), ...bei(bis, winkel)]);
  // Each ring is a polyline of 36 pieces, 5 degrees apiece, which lets it share one stroke bundle
  // with the rays.
  const ringe = [0.3, 0.65].flatMap((anteil) =>
    linienzug(feldgrenzen(0, Math.PI, 36).map((winkel) => bei(anteil * r, winkel))),
  );
  // The glass covers the inside of the larger frame arch and leaves a border 1 m wide. The
  // 18-field rays run only across that border, as joints between stones, and the keystone goes on
  // last.
  return (
    stift.bogen(x - r - 1, y, 2 * r + 2, r + 1, rahmen, true) +
    stift.bogen(x - r, y, 2 * r, r, glas, true) +
    stift.buendel([...strahlen(12, 0.3 * r, r), ...ringe], SPROSSENEISEN, 0.14) +
    stift.buendel(strahlen(18, r, r + 1), "#00000030", 0.08) +
    stift.eck(trapez(x, 1, 1.4, y + r - 0.2, y + r + 1.2), rahmen)
  );
}

export function zeichneTriumphbogen(
  stift: Zeichenstift,
  x: number,
  y: number,
  b: number,
  h: number,
  stein: string,
  glas: string,
  felder = 5,
): string {
  // The arch is a half circle of radius b / 2, and kaempfer is the height where it begins. Below
  // it the opening has straight sides.
  const [r, mitte, kaempfer, tueren] = [b / 2, x + b / 2, y + h - b / 2, 5.2];
  // Half the chord of the arch by Pythagoras. The distance must not exceed r, or the root is NaN.
  // For b = 10, a bar 3 m off the centre ends 4 m above kaempfer.
  const sehne = (abstand: number) => Math.sqrt(r ** 2 - abstand ** 2);
  const pfosten = schritte(x + 1.5, x + b, 1.5).map((u): Linie => [u, y + tueren, u, kaempfer + sehne(u - mitte)]);
  const riegel = schritte(y + 6.8, y + h, 1.6).map((v): Linie => {
    // Below kaempfer the distance is clamped to 0, which gives the full half width r. Above it the
    // bars shorten with the curve.
    const halb = sehne(Math.max(0, v - kaempfer));
    return [mitte - halb, v, mitte + halb, v];
  });
  // The dark door zone is painted over the glass up to 5.2 m, where the upright bars begin. The
  // outermost pillars are left out, since the stone frame already stands there.
  return (
    stift.bogen(x - 1.2, y, b + 2.4, h + 1.2, stein, true) +
    stift.bogen(x, y, b, h, glas, true) +
    stift.buendel([...pfosten, ...riegel], SPROSSENEISEN, 0.12) +
    stift.kasten(x, y, b, tueren, HOF_LOCHFARBE) +
    stift.buendel(senkrechte(feldgrenzen(x, x + b, felder).slice(1, -1), y, y + tueren), stein, 0.35) +
    stift.kasten(x, y + tueren - 0.2, b, 0.4, stein) +
    stift.eck(trapez(mitte, 0.9, 1.3, y + h - 0.2, y + h + 1.4), stein)
  );
}

/** Ein Ochsenauge; `r` misst das Glas, `aussen` den Rahmen. */
export function zeichneRundfenster(
  stift: Zeichenstift,
  x: number,
  y: number,
  aussen: number,
  r: number,
  rahmen: string,
  glas: string,
): string {
  // The order matters: the glass disc covers the middle of the frame disc, so the visible ring is
  // aussen minus r wide and r must be the smaller.
  return stift.kreis(x, y, aussen, rahmen) + stift.kreis(x, y, r, glas);
}
