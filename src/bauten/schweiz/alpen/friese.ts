import { schritte } from "../../../zeichnen/stift/teilung.ts";
import type { Linie, Zufall } from "../../../zeichnen/stift/typen.ts";
import { verbinde, type Weg, weg } from "../../../zeichnen/stift/weg.ts";
import type { Feld, Suedhofstift } from "./stift.ts";

/** Zwei versetzte Reihen kleiner Würfel von `x1` bis `x2`; die obere liegt `versatz` höher. */
export function wuerfelmuster(x1: number, x2: number, y: number, b: number, h: number, versatz = 0.1): Feld[] {
  return schritte(x1, x2 - 0.12, 0.2).flatMap((x): Feld[] => [
    [x, y, b, h],
    [x + 0.1, y + versatz, b, h],
  ]);
}

/** Wellen der Länge `laenge`, solange ihr Anfang vor `bis` liegt. */
export function wellenlinie(von: number, bis: number, y: number, laenge: number, griff: number): Weg {
  return verbinde(
    schritte(von, bis, laenge).map(
      (x) => weg`M${[x, y]} Q${[x + laenge / 4, y + griff]} ${[x + laenge / 2, y]} T${[x + laenge, y]}`,
    ),
  );
}

export function bogenreihe(von: number, bis: number, y: number, laenge: number, griff: number): Weg {
  return verbinde(
    schritte(von, bis, laenge).map((x) => weg`M${[x, y]} Q${[x + laenge / 2, y + griff]} ${[x + laenge, y]}`),
  );
}

interface Handschrift {
  /** Abstand vom Anfang des Bands und von seinen Rändern oben und unten. */
  einzug: number;
  rand: number;
  /** So oft neigt sich ein Strich nach links. */
  links: number;
  schritt: number;
  streuung: number;
  tinte: string;
}

/** Ein Hausspruch, wie er von weitem aussieht. */
export function zeichneInschrift(
  s: Suedhofstift,
  zufall: Zufall,
  x1: number,
  x2: number,
  y: number,
  grund: string,
  { einzug, rand, links, schritt, streuung, tinte }: Handschrift,
): string {
  const lettern: Linie[] = [];
  for (let x = x1 + einzug; x < x2 - 0.3; x += schritt + streuung * zufall()) {
    if (zufall() < 0.8) lettern.push([x, y + rand, x + (zufall() - links) * streuung, y + 0.3 - rand]);
  }
  return s.kasten(x1, y, x2 - x1, 0.3, grund) + s.striche(lettern, tinte, 0.9);
}
