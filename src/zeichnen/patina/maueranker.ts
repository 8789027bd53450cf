/*
 * Sets iron anchors on the piers between the windows of a wall and returns them as one path. The
 * windows are first grouped into rows, then each row is walked pairwise from the left. `gesetzt`
 * is read and extended here, so the caller must pass the same list for all walls to keep anchors
 * of adjoining walls apart.
 */
import { waehleAus } from "../stift/kern.ts";
import type { Punkt } from "../stift/typen.ts";
import type { Fenster, Patina } from "./befund.ts";
import { d, pfad, runderStrich } from "./schreiben.ts";
import type { Wand } from "./wandspuren.ts";

type Ankerform = (x: number, y: number, r: number) => string;

const haken: Ankerform = (x, y, r) =>
  d`M${x - 0.35 * r} ${y - r}Q${x + 0.6 * r} ${y - 0.6 * r} ${x} ${y}T${x + 0.35 * r} ${y + r}`;
const kreuz: Ankerform = (x, y, r) =>
  d`M${x - 0.6 * r} ${y - 0.6 * r}l${1.2 * r} ${1.2 * r}m0 ${-1.2 * r}l${-1.2 * r} ${1.2 * r}`;
const stab: Ankerform = (x, y, r) => d`M${x} ${y - r}v${2 * r}`;
const FORMEN = [haken, kreuz, stab, haken];

function fensterzeilen(fenster: readonly Fenster[], m: number): number[] {
  const zeilen: number[] = [];
  for (const { y } of fenster.toSorted((a, b) => a.y - b.y)) {
    // Measures from the first window of the row: at 20 px per metre, tops at 100, 110 and 125 give
    // the rows 100 and 125.
    if (!zeilen.length || y - zeilen[zeilen.length - 1] > m) zeilen.push(y);
  }
  return zeilen;
}

/** Über jedem zweiten Fensterpfeiler einer; `gesetzt` sind die Anker aller Wände der Zeichnung. */
export function maueranker({ m, cm, s, zufall, flaechen }: Patina, wand: Wand, gesetzt: Punkt[]): string {
  const form = waehleAus(zufall, FORMEN);
  const r = 0.42 * m;
  // Smaller areas of another colour count as obstacles, while larger ones may be wall themselves.
  const aufgesetzt = flaechen.filter((f) => f.fuellung !== wand.farbe && f.w * f.h < (wand.w * wand.h) / 2);
  const hatPlatz = (x: number, y: number) =>
    wand.innen(x, y - r) &&
    wand.innen(x, y + r) &&
    !gesetzt.some(([ax, ay]) => Math.abs(ax - x) < 2.2 * r && Math.abs(ay - y) < 2.5 * r) &&
    !aufgesetzt.some((f) => x > f.x - 0.1 * m && x < f.x + f.w + 0.1 * m && y + r > f.y - 0.1 * m && y - r < f.y + f.h);

  let anker = "";
  for (const sturz of fensterzeilen(wand.fenster, m)) {
    const y = sturz - 0.45 * m;
    if (cm(y - wand.y) < 40) continue;
    const zeile = wand.fenster.filter((f) => cm(Math.abs(f.y - sturz)) < 60).sort((a, b) => a.x - b.x);
    // Steps by two: six windows give three anchors, a single one none.
    for (let i = 1; i < zeile.length; i += 2) {
      const x = (zeile[i - 1].x + zeile[i - 1].w + zeile[i].x) / 2;
      if (!hatPlatz(x, y)) continue;
      gesetzt.push([x, y]);
      anker += form(x, y, r);
    }
  }
  return pfad(anker, runderStrich("#34302c", Math.max(0.9 * s, 0.06 * m)));
}
