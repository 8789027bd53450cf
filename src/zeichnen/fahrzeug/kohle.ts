/*
 * Draws coal in two ways as path text. The flat heap depends on its measures alone and lays lumps
 * along a sine arch. The rugged one takes its profile and lumps from the `zufall` passed in, so a
 * seeded source repeats the picture only if the number and order of draws stay the same.
 */
import { heller, UMRISS_FARBE } from "./farben.ts";
import { gruppe, type Paar, pfad, svg, wegDurch, wiederhole } from "./formen.ts";
import type { Tagesfarben } from "./palette.ts";
import { fein, gerandet, strich } from "./stile.ts";

/** Ein flacher, immer gleicher Haufen. */
export function zeichneKohlenhaufen(
  von: number,
  bis: number,
  y: number,
  hoehe: number,
  farbe: string,
  f: Tagesfarben,
  brocken = 0.5,
): string {
  const laenge = bis - von;
  const schulter = y - 1.2 * hoehe;
  const umriss =
    svg`M${von} ${y}Q${von + 0.2 * laenge} ${schulter} ${von + laenge / 2} ${y - 1.05 * hoehe}` +
    svg`Q${von + 0.8 * laenge} ${schulter} ${bis} ${y}Z`;
  // One lump per 2.2 lump sizes, but at least three: a length of 22 with brocken = 0.5 gives 20.
  const zahl = Math.max(3, Math.round(laenge / (2.2 * brocken)));
  const stuecke = wiederhole(zahl, (i) => {
    const anteil = (i + 0.5) / zahl;
    const mx = von + anteil * laenge;
    // Follows the arch of the heap, while the remainder by 3 staggers neighbours in depth so that
    // they do not form a neat row.
    const my = y - 0.95 * hoehe * Math.sin(Math.PI * anteil) + brocken * (0.5 + 0.3 * (i % 3));
    const g = brocken * (0.8 + 0.4 * (i % 2));
    return (
      svg`M${mx - g} ${my + 0.5 * g}L${mx - 0.3 * g} ${my - 0.6 * g}` +
      svg`L${mx + 0.9 * g} ${my - 0.3 * g}L${mx + 0.7 * g} ${my + 0.6 * g}Z`
    );
  });
  return (
    pfad(umriss, gerandet(farbe, f.kontur, 0.3)) + pfad(stuecke.join(""), gerandet(heller(farbe, 0.14), f.kontur, 0.15))
  );
}

/** Ein zerklüfteter Haufen. Die Folge der Züge aus `zufall` bestimmt das Bild: erst das Profil, dann die Brocken. */
export function zeichneKohle(
  von: number,
  bis: number,
  y: number,
  farbe: string,
  _farben: Tagesfarben,
  w: number,
  zufall: () => number,
  { hoehe = 2.6, brocken = 0.55 }: { hoehe?: number; brocken?: number } = {},
): string {
  // Roughly one section per 5 units, at least five.
  const n = Math.max(5, Math.round((bis - von) / 5));
  const profil = wiederhole(n + 1, (i) => {
    const amRand = i === 0 || i === n;
    // The two edge points are fixed at 0.3 and draw no number, so the profile uses n - 1 draws.
    // Changing that would shift all the lumps that follow.
    const hoch = amRand ? 0.3 : hoehe * (0.75 + 0.45 * zufall()) * (0.5 + 0.5 * Math.sin((Math.PI * i) / n));
    return { x: von + 0.5 + ((bis - von - 1) * i) / n, y: y - hoch };
  });
  const kuppen = wiederhole(n, (i) => {
    const [a, b] = [profil[i], profil[i + 1]];
    // The control point lies 0.4 above the higher neighbour, which gives each section its own
    // hump.
    return svg`Q${(a.x + b.x) / 2} ${Math.min(a.y, b.y) - 0.4} ${b.x} ${b.y}`;
  });
  const stuecke = wiederhole(2 * n, (i): Paar[] => {
    // Two lumps share a section, at a quarter and three quarters of its width: i = 4 and i = 5
    // both use section 2.
    const [a, b] = [profil[i >> 1], profil[(i >> 1) + 1]];
    const t = i % 2 ? 0.75 : 0.25;
    const x = a.x + (b.x - a.x) * t;
    // Each lump draws twice, first for its size and then for its depth. With n = 6 that makes 5 +
    // 24 = 29 draws in all.
    const s = brocken * (0.8 + 0.6 * zufall());
    const my = a.y + (b.y - a.y) * t - 0.35 * Math.sin(Math.PI * t) + 0.55 * s + 0.6 * zufall();
    return [
      [x - s, my + 0.4 * s],
      [x - 0.3 * s, my - 0.5 * s],
      [x + 0.8 * s, my - 0.2 * s],
      [x + 0.6 * s, my + 0.6 * s],
    ];
  });
  // Highlights run along the edge between the second and third corner, the lump's top side, set
  // 0.1 lower so that they lie on its face.
  const glanz = stuecke.map(([, [x1, y1], [x2, y2]]) => svg`M${x1} ${y1 + 0.1}L${x2} ${y2 + 0.1}`);
  return gruppe(
    "kohle",
    pfad(svg`M${profil[0].x} ${y + 0.8}V${profil[0].y}${kuppen.join("")}V${y + 0.8}Z`, fein(farbe, w)),
    pfad(stuecke.map((ecken) => `${wegDurch(ecken)}Z`).join(""), gerandet(heller(farbe, 0.08), UMRISS_FARBE, 0.4 * w)),
    pfad(glanz.join(""), strich(heller(farbe, 0.22), 0.25, 0.7)),
  );
}
