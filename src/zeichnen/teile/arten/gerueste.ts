// Linienwerk, das Türme, Gerüste und Räder teilen.
import { feldgrenzen, nachbarn, zaehle } from "../../stift/teilung.ts";
import type { Linie } from "../../stift/typen.ts";
import { senkrechte } from "../../stift/weg.ts";

/** Ein Gitterturm: zwei Beine, auf jeder der `hoehen` ein Riegel, dazwischen Kreuze. */
export function gitterturm(mitte: number, unten: number, oben: number, h: number, hoehen: readonly number[]): Linie[] {
  const halb = (y: number) => (unten + ((oben - unten) * y) / h) / 2;
  const schraege = (y0: number, y1: number, von: number, nach: number): Linie => [
    mitte + von * halb(y0),
    y0,
    mitte + nach * halb(y1),
    y1,
  ];
  return [
    schraege(0, h, -1, -1),
    schraege(0, h, 1, 1),
    ...hoehen.map((y) => schraege(y, y, -1, 1)),
    ...nachbarn(hoehen).flatMap(([y0, y1]) => [schraege(y0, y1, -1, 1), schraege(y0, y1, 1, -1)]),
  ];
}

export function gelaender(x0: number, x1: number, y: number, h: number, felder: number): Linie[] {
  return [[x0, y + h, x1, y + h], ...senkrechte(feldgrenzen(x0, x1, felder), y, y + h)];
}

export function speichen(x: number, y: number, innen: number, aussen: number, n: number): Linie[] {
  return zaehle(n).map((k) => {
    const [cos, sin] = [Math.cos((2 * Math.PI * k) / n), Math.sin((2 * Math.PI * k) / n)];
    return [x + innen * cos, y + innen * sin, x + aussen * cos, y + aussen * sin];
  });
}

/** Ein Radkranz aus Sehnen, damit er dieselbe Stärke und Farbe haben kann wie die Speichen. */
export function radkranz(x: number, y: number, r: number): Linie[] {
  const stellen = speichen(x, y, r, r, 24);
  return nachbarn([...stellen, stellen[0]]).map(([a, b]) => [a[0], a[1], b[0], b[1]]);
}
