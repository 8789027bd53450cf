// Was auf einer Dachfläche liegt. Die Fläche ist ein Trapez: Höhe, links und rechts, erst unten, dann oben.

import { feldgrenzen, schritte } from "../stift/teilung.ts";
import type { Linie, Vieleck } from "../stift/typen.ts";
import { flaecheVon, rechteckUmriss, type Spanne, schneidePolygon } from "../stift/umriss.ts";
import { ecken } from "./aufriss.ts";
import { eigenerZufall } from "./eigenzufall.ts";
import type { Massstift } from "./massstab.ts";
import { alsDach } from "./schneelast.ts";

/** Biberschwänze, Schiefer, Stehfalz; jedes andere Wort gibt glatte Lagen, `null` keine Deckung. */
export type Deckart = "biber" | "schiefer" | "falz" | (string & {}) | null;

/** Von wo bis wo ein Trapez auf einer Höhe reicht. */
export function trapezspanne(
  y0: number,
  l0: number,
  r0: number,
  y1: number,
  l1: number,
  r1: number,
): (y: number) => Spanne {
  // Interpolates both edges in a straight line: from 0 to 10 at height 0 and 2 to 8 at height 8,
  // height 4 gives 1 to 9. Heights outside the roof are extrapolated rather than clamped, and y0
  // and y1 must differ.
  return (y) => {
    const t = (y - y0) / (y1 - y0);
    return [l0 + (l1 - l0) * t, r0 + (r1 - r0) * t];
  };
}

/** Einzelne ausgeblichene und nachgedunkelte Ziegel. Das Dach selbst ist die Saat. */
function zeichneDachpatina(s: Massstift, y0: number, y1: number, lage: number, spanne: (y: number) => Spanne): string {
  if (!s.patina || s.fein < 2 || y1 - y0 < 3 * lage) return "";
  // Seeding from the roof's own measurements gives the same tiles on every redraw and takes
  // nothing from the drawing's random sequence.
  const zufall = eigenerZufall(Math.round(Math.abs(977 * y0 + 131 * y1 + 59 * spanne(y0)[0])));
  const helle: Vieleck[] = [];
  const dunkle: Vieleck[] = [];
  for (const y of schritte(y0 + lage, y1 - lage, lage)) {
    // Measures at the upper edge of the course, where a tapering roof is narrower, so that a tile
    // does not stick out over the hip.
    const [links, rechts] = spanne(y + lage);
    // A tile is less than 1.2 wide, so stopping 1.4 before the edge keeps it inside. Start, width,
    // shade and step draw from one sequence in this order; another order would change the pattern.
    for (let x = links + 0.3 + 6 * zufall(); x < rechts - 1.4; x += 4 + 8 * zufall()) {
      const ziegel = rechteckUmriss(x, x + 0.5 + 0.7 * zufall(), y, y + 0.92 * lage);
      (zufall() < 0.5 ? helle : dunkle).push(ziegel);
    }
  }
  return s.flaechen(helle, "#ffffff2a") + s.flaechen(dunkle, "#00000046");
}

/**
 * Collects all courses in a single path: one horizontal line each and, if asked for, short joints
 * half a course down.
 */
function lagenweg(
  s: Massstift,
  y0: number,
  y1: number,
  lage: number,
  spanne: (y: number) => Spanne,
  mitStoessen: boolean,
): string {
  let d = "";
  // Starts one course above the eaves and stops short of the ridge, so no line crowds either edge.
  schritte(y0 + lage, y1 - 0.3 * lage, lage).forEach((y, k) => {
    const [links, rechts] = spanne(y);
    // Near a pointed top the course is too short to show; skipping it still counts k on, so the
    // offset of the joints keeps its rhythm.
    if (rechts - links < 0.3) return;
    const [oben, unten] = [s.Y(y), s.Y(y - lage / 2)];
    d += `M${s.X(links)} ${oben}H${s.X(rechts)}`;
    if (!mitStoessen || rechts - links <= 1) return;
    // Every other course starts at 0.45, half the joint distance, so joints do not line up with
    // those of the next course.
    for (const x of schritte(links + (k % 2 ? 0.45 : 0.9), rechts - 0.2, 0.9)) d += `M${s.X(x)} ${oben}V${unten}`;
  });
  return d;
}

export function zeichneDachdeckung(
  s: Massstift,
  y0: number,
  l0: number,
  r0: number,
  y1: number,
  l1: number,
  r1: number,
  art: Deckart = "biber",
  {
    farbe = "#00000030",
    abstand = art === "schiefer" ? 0.45 : art === "falz" ? 0.75 : 0.55,
  }: { farbe?: string; abstand?: number } = {},
): string {
  if (s.fein === 0 || !art) return "";
  // At the middle fineness the courses lie 2.4 times as far apart: 0.55 becomes 1.32.
  const lage = abstand * (s.fein === 1 ? 2.4 : 1);
  const spanne = trapezspanne(y0, l0, r0, y1, l1, r1);
  const patina = zeichneDachpatina(s, y0, y1, lage, spanne);
  if (art !== "falz") {
    const lagen = () => lagenweg(s, y0, y1, lage, spanne, art === "biber" && s.fein === 2);
    return patina + s.linie(lagen, farbe, art === "schiefer" ? 0.04 : 0.05);
  }
  // The count comes from the eaves and is used for the ridge too, so each seam has a partner above
  // and the seams converge on a hipped roof. A width of 10 at 0.75 gives 13 bays; the minimum is
  // 2.
  const bahnen = Math.max(2, Math.round((r0 - l0) / lage));
  const oben = feldgrenzen(l1, r1, bahnen);
  const falze = feldgrenzen(l0, r0, bahnen).map((x, k): Linie => [x, y0, oben[k], y1]);
  return patina + s.striche(falze.slice(1, -1), farbe, 0.05);
}

interface Rautenart {
  rb?: number;
  rh?: number;
  /** Die Nummer der Farbe; 0 ist der Grund. */
  muster?: (zeile: number, spalte: number) => number;
}

/** Glasierte Ziegel in Rauten von `rb` mal `rh`. */
export function zeichneRautendach(
  s: Massstift,
  y0: number,
  l0: number,
  r0: number,
  y1: number,
  l1: number,
  r1: number,
  farben: readonly string[],
  { rb = 2.4, rh = 1.8, muster }: Rautenart = {},
): string {
  const flaeche = ecken([l0, y0], [r0, y0], [r1, y1], [l1, y1]);
  // b and h are half the diagonals. At the coarsest level they are twice as large, which leaves
  // about a quarter of the diamonds.
  const [b, h] = s.fein === 0 ? [rb, rh] : [rb / 2, rh / 2];
  const n = farben.length;
  // Adding n keeps the index positive for the column -1: in row 0 with three colours, -2 becomes
  // 1. A custom pattern must return an index that exists in farben.
  const farbeVon = muster ?? ((zeile, spalte) => (((zeile + 2 * spalte) % n) + n) % n);
  const [links, rechts] = [Math.min(l0, l1), Math.max(r0, r1)];
  const rauten = farben.map((): Vieleck[] => []);
  for (let zeile = 0, y = y0; y - h <= y1; y = y0 + ++zeile * h) {
    for (let spalte = -1; ; spalte++) {
      // Rows lie half a diamond apart and odd ones move by half a width, so they fill the gaps of
      // their neighbours.
      const x = links + (2 * spalte + (zeile % 2)) * b;
      if (x - b > rechts) break;
      const farbe = farbeVon(zeile, spalte);
      // Colour 0 is already there as the ground, so its diamonds need no shape.
      if (!farbe) continue;
      const raute = schneidePolygon(ecken([x - b, y], [x, y - h], [x + b, y], [x, y + h]), flaeche);
      // Clipping at the roof edge can leave slivers; below an area of 0.01 they are dropped.
      if (raute.length > 2 && Math.abs(flaecheVon(raute)) >= 0.01) rauten[farbe].push(raute);
    }
  }
  return alsDach(
    s.eck(flaeche, farben[0], false),
    farben.map((farbe, k) => s.flaechen(rauten[k], farbe)),
  );
}
