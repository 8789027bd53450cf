// Was die von Hand gezeichneten Höfe des Mittellands und des Rheins an Wand und Dach tragen.
import { je, schritte } from "../../stift/teilung.ts";
import type { Zeichenstift } from "../../stift/typen.ts";
import { dreieck, gespiegelt, trapez } from "../../stift/weg.ts";
import { HOF_SPROSSENFARBE } from "../festfarben.ts";
import { zeichneTraufschatten } from "../schatten.ts";

/** Die Steine greifen von der Ecke `x` nach rechts, mit `links` nach links. */
export function zeichneHofeckquader(
  stift: Zeichenstift,
  x: number,
  y0: number,
  y1: number,
  farbe: string,
  links = false,
  hoehe = 0.45,
): string {
  // Stopping 10 cm short of `y1` avoids a sliver on top; the last stone is cut to what remains.
  // From 0 to 1 the stones start at 0, 0.45 and, only 0.1 high at most, none at 0.9 unless
  // rounding lets it in.
  return je(schritte(y0, y1 - 0.1, hoehe), (y, i) => {
    const b = i % 2 ? 0.34 : 0.55;
    return stift.kasten(links ? x - b : x, y, b, Math.min(hoehe, y1 - y), farbe);
  });
}

/**
 * The eaves shadow comes first so that the roof covers its upper edge. The roof is 60 cm wider
 * than the wall at the bottom and 10 cm wider at the top.
 */
export function zeichneHofklebdach(
  stift: Zeichenstift,
  x0: number,
  x1: number,
  y: number,
  farbe: string,
  tiefe = 0.42,
): string {
  return (
    zeichneTraufschatten(stift, x0, x1, y, 0.3) +
    stift.eck(trapez((x0 + x1) / 2, x1 - x0 + 0.6, x1 - x0 + 0.1, y - 0.05, y + tiefe), farbe)
  );
}

/** Eine Aufzugsgaube. */
export function zeichneLukarne(
  stift: Zeichenstift,
  x: number,
  b: number,
  y: number,
  h: number,
  dachfarbe: string,
  wandfarbe: string,
  lochfarbe: string,
): string {
  const [traufe, giebel] = [y + h - 0.15, 0.55 * b];
  // The second triangle has left and right swapped, so its points run against those of the first.
  // Joined into one polygon, they leave the inside open and only a band along the roof edges is
  // filled.
  const dachband = [
    ...dreieck(x - 0.25, x + b + 0.25, traufe, giebel + 0.35),
    ...dreieck(x + b + 0.05, x - 0.05, traufe, giebel + 0.1),
  ];
  return (
    stift.kasten(x, y, b, h, wandfarbe) +
    stift.kasten(x + 0.22 * b, y + 0.12, 0.56 * b, h - 0.3, lochfarbe) +
    stift.eck(dreieck(x, x + b, y + h, giebel - 0.05), wandfarbe) +
    stift.eck(dachband, dachfarbe)
  );
}

/** Spätgotisch: drei Lichter der Breite `b`, das mittlere höher. */
export function zeichneStaffelfenster(
  stift: Zeichenstift,
  x: number,
  y: number,
  b: number,
  hSeite: number,
  hMitte: number,
  glas: string,
  rahmen: string,
): string {
  // Three lights plus two gaps of 0.16: with b = 0.5 that makes 1.82. The lights below start at 0,
  // 0.66 and 1.32, so the last one ends exactly there.
  const ganz = 3 * b + 0.32;
  const [aussen, absatz, schulter] = [x - 0.14, x + b + 0.06, y + hSeite + 0.14];
  // Only the left half of the stepped frame is written out; mirroring at the middle of `ganz` adds
  // the right half. The step sits inside the first gap, which needs `hMitte` above `hSeite`.
  const gewaende = gespiegelt(
    [
      [aussen, y - 0.12],
      [aussen, schulter],
      [absatz, schulter],
      [absatz, y + hMitte + 0.14],
    ],
    x + ganz / 2,
  );
  const lichter = je([hSeite, hMitte, hSeite], (h, k) => {
    const links = x + k * (b + 0.16);
    return (
      stift.kasten(links, y, b, h, glas) +
      stift.strich(links, y + 0.55 * h, links + b, y + 0.55 * h, HOF_SPROSSENFARBE, 0.7)
    );
  });
  return stift.eck(gewaende, rahmen) + lichter + stift.kasten(x - 0.19, y - 0.2, ganz + 0.38, 0.1, rahmen);
}
