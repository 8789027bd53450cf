// Die Orte und Bahnhöfe, die das Straßennetz verbindet, und wer wessen Nachbar ist.
import type { Ort3d } from "../gegend/gegend.ts";
import type { Punkt } from "../gegend/projektion.ts";
import { GLEIS_NAH_M, LANDKLASSE, ortRadius } from "../land/landklassen.ts";
import type { Kasten } from "../welttypen.ts";

export interface Strassenknoten {
  x: number;
  z: number;
  /** so weit reicht der Ort */
  r: number;
  stadt: boolean;
  /** aus der ursprünglichen Lage; bleibt, wenn der Knoten vom Gleis rückt */
  id: number;
  bahnhof: boolean;
}

/** Der Knoten mit der kleineren `id` steht vorn. */
export type Strassenkante = readonly [Strassenknoten, Strassenknoten];

const ORT_GLEIS_ABSTAND_M = 120;
export const KANTE_HOECHSTENS_M = 4500;
export const ORTE_BIS_GLEIS_M = GLEIS_NAH_M + 2000;
const BAHNHOF_REICHT_M = 120;
const BAHNHOF_IM_ORT_M = 600;
const BAHNHOF_ZIEHT_M = 1500;
const NACHBARN = 3;

/**
 * Whole metres are packed into one number, so x = 2, z = -5 gives 200001. Places less than about
 * 100 km apart in z get different ids unless both coordinates round to the same metre.
 */
const kennung = (x: number, z: number) => Math.round(x) * 100003 + Math.round(z);

export const imKasten = ([x0, z0, x1, z1]: Kasten, rand: number, x: number, z: number) =>
  x >= x0 - rand && x <= x1 + rand && z >= z0 - rand && z <= z1 + rand;

export function knotenAmGleis(
  orte: readonly Ort3d[],
  halte: readonly Punkt[],
  gleisFerne: (x: number, z: number) => number,
  kasten: Kasten,
  rand: number,
): Strassenknoten[] {
  const knoten: Strassenknoten[] = [];
  for (const ort of orte) {
    const [x, z, klasse] = ort;
    if (!imKasten(kasten, rand, x, z) || gleisFerne(x, z) > ORTE_BIS_GLEIS_M) continue;
    knoten.push({ x, z, r: ortRadius(ort), stadt: klasse <= 1, id: kennung(x, z), bahnhof: false });
  }
  // Stops come after the places because each is checked against the nodes already there. One
  // within 600 m of a place, or of a stop taken earlier, gets no node of its own.
  for (const [x, z] of halte) {
    if (!imKasten(kasten, rand, x, z) || knoten.some((k) => Math.hypot(k.x - x, k.z - z) < BAHNHOF_IM_ORT_M)) continue;
    knoten.push({ x, z, r: BAHNHOF_REICHT_M, stadt: false, id: kennung(x, z) + 7, bahnhof: true });
  }
  return knoten;
}

/**
 * Each node proposes its three nearest neighbours within reach. A node can still end up with more
 * than three edges, because others may propose it as well.
 */
export function nachbarKanten(knoten: readonly Strassenknoten[]): Strassenkante[] {
  const kanten = new Map<string, Strassenkante>();
  for (const a of knoten) {
    const nahe: { b: Strassenknoten; d: number }[] = [];
    for (const b of knoten) {
      const d = Math.sqrt((a.x - b.x) ** 2 + (a.z - b.z) ** 2);
      if (b !== a && d <= KANTE_HOECHSTENS_M) nahe.push({ b, d });
    }
    nahe.sort((p, q) => p.d - q.d);
    for (const { b, d } of nahe.slice(0, NACHBARN)) {
      const [mx, mz] = [(a.x + b.x) / 2, (a.z + b.z) / 2];
      // Drops the edge if a third node lies inside the circle that has a and b as its diameter.
      // With b 1000 m away, a node 300 m from the middle removes it and one 600 m away does not.
      // Such a node is nearer to a than b is, so nahe is sure to contain it.
      if (nahe.some(({ b: c }) => c !== b && Math.hypot(c.x - mx, c.z - mz) < d / 2)) continue;
      const kante: Strassenkante = a.id < b.id ? [a, b] : [b, a];
      // Both ends can propose the same edge. The smaller id stands first, so both arrive at the
      // same name.
      const name = kante[0].id + "|" + kante[1].id;
      if (!kanten.has(name)) kanten.set(name, kante);
    }
  }
  return [...kanten.values()];
}

/** Die Mitte eines Ortes liegt nicht auf dem Gleis, sondern auf der Seite, wo seine Häuser stehen. */
export function rueckeVomGleis(
  knoten: Strassenknoten,
  gleisAbstand: (x: number, z: number) => number,
  klasse: (x: number, z: number) => number,
  halte: readonly Punkt[],
): void {
  const { x, z } = knoten;
  if (gleisAbstand(x, z) >= ORT_GLEIS_ABSTAND_M) return;
  const weg = (halt: Punkt) => Math.hypot(halt[0] - x, halt[1] - z);
  // The nearest stop within 1500 m, or undefined; then zumHalt is 0 in every direction and the
  // first of equally good directions stays.
  const [halt] = halte.filter((punkt) => weg(punkt) < BAHNHOF_ZIEHT_M).sort((a, b) => weg(a) - weg(b));
  // Counts built-up samples on three rays of eight steps each, so the result runs from 0 to 24. It
  // is measured from the old centre, whatever the radius being tried.
  const bebaut = (richtung: number) => {
    let zahl = 0;
    for (const winkel of [richtung - 0.5, richtung, richtung + 0.5]) {
      for (let m = 50; m <= 400; m += 50) {
        const art = klasse(x + Math.cos(winkel) * m, z + Math.sin(winkel) * m);
        if (art === LANDKLASSE.ort || art === LANDKLASSE.werk) zahl++;
      }
    }
    return zahl;
  };
  // The rings grow outwards and the first one with a permitted point decides, which keeps the move
  // short. A node 50 m from a straight track fails at 60, since 110 m is too near, and moves at
  // 90. If no ring up to 600 m has such a point, the node stays put.
  for (let radius = 30; radius <= 600; radius += 30) {
    let beste: { x: number; z: number; wert: number; zumHalt: number } | undefined;
    for (let k = 0; k < 16; k++) {
      const winkel = (k * Math.PI) / 8;
      const [px, pz] = [x + Math.cos(winkel) * radius, z + Math.sin(winkel) * radius];
      if (gleisAbstand(px, pz) < ORT_GLEIS_ABSTAND_M) continue;
      const wert = bebaut(winkel);
      const zumHalt = halt ? Math.hypot(halt[0] - px, halt[1] - pz) : 0;
      // The small tolerance stops rounding errors from choosing between two directions equally far
      // from the stop.
      const besser = !beste || wert > beste.wert || (wert === beste.wert && zumHalt < beste.zumHalt - 1e-6);
      if (besser) beste = { x: px, z: pz, wert, zumHalt };
    }
    if (!beste) continue;
    knoten.x = beste.x;
    knoten.z = beste.z;
    return;
  }
}
