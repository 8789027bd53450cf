/*
 * Checks that changing the line under a standing train leaves its rails where they were and bends
 * into the new line only ahead of it. Each case lays two flat artificial lines and calls
 * leiteUeber, which writes into the arrays of the new line. The first table samples the result
 * point by point, the second expects those arrays to stay unchanged.
 */
import { expect, it } from "vitest";
import { type Bahnlinie, GLEISVERSATZ_EIGEN, gleisBei, mitLinie, SCHRITT } from "../gleis/linie.ts";
import { leiteUeber, type Zugstand } from "./ueberleitung.ts";

const HALB_M = 60;

/** Alle 2 m ein Punkt. */
function legeLinie(punkt: (m: number) => readonly [x: number, z: number]): Bahnlinie {
  const punkte = Array.from({ length: 801 }, (_, i) => punkt(i * SCHRITT));
  const leer = new Uint8Array(punkte.length);
  return {
    gx: Float64Array.from(punkte, ([x]) => x),
    gz: Float64Array.from(punkte, ([, z]) => z),
    gh: new Float32Array(punkte.length),
    N: punkte.length - 1,
    tunnel: leer,
    bruecke: leer,
    zahn: leer,
    boden: null,
    netzstueck: null,
  };
}

const schienen = ({ linie, s }: Zugstand, voraus: number) =>
  mitLinie(linie, () => gleisBei(s + voraus, GLEISVERSATZ_EIGEN));

const nachOsten = (m: number) => [m, 0] as const;
const nachWesten = (m: number) => [1600 - m, 0] as const;
/** Zweigt hinter dem Bahnhof ab. */
const schraeg = (m: number) => [1600 - m, Math.max(0, m - 850) * 0.15] as const;

it.each([
  ["zurück über dasselbe Gleis", nachWesten, 800, -1],
  ["zurück auf eine Strecke, die dort 6 m daneben liegt", (m: number) => [1600 - m, -6] as const, 800, -1],
  ["zurück auf einen Abzweig", schraeg, 800, -1],
  ["zurück, und das Spiel stellt ihn 26 m weiter", nachWesten, 826, -1],
  ["weiter, 6 m daneben", (m: number) => [m, 6] as const, 800, 1],
] as const)("lässt den Zug stehen und schwenkt vor ihm ein: %s", (_, wohin, neuS, sinn) => {
  const alt = { linie: legeLinie(nachOsten), s: 800 };
  const neu = { linie: legeLinie(wohin), s: neuS };
  // A second copy to compare with, because leiteUeber overwrites the arrays of neu.linie.
  const ziel = legeLinie(wohin);
  expect(leiteUeber(alt, neu, HALB_M)).toBe(true);
  for (let m = -HALB_M; m <= HALB_M; m += 10) {
    const [hier, dort] = [schienen(neu, m), schienen(alt, sinn * m)];
    expect(Math.hypot(hier.x - dort.x, hier.z - dort.z)).toBeLessThan(0.1);
  }
  let vorher = schienen(neu, -HALB_M);
  for (let m = -HALB_M + 10; m <= 400; m += 10) {
    const hier = schienen(neu, m);
    const weg = Math.hypot(hier.x - vorher.x, hier.z - vorher.z);
    expect(weg).toBeGreaterThan(6.5);
    expect(weg).toBeLessThan(13.5);
    // Over 10 m this angle allows no bend tighter than a radius of about 120 m.
    expect(Math.acos(hier.tx * vorher.tx + hier.tz * vorher.tz)).toBeLessThan(10 / 120);
    vorher = hier;
  }
  // The swing ends at most 60 + 4 + 320 = 384 m ahead, so at 400 m the line must run as laid.
  const dort = schienen({ linie: ziel, s: neuS }, 400);
  expect(Math.hypot(vorher.x - dort.x, vorher.z - dort.z)).toBeLessThan(0.1);
});

it.each([
  ["schon auf ihr steht", nachOsten, true],
  ["geschleppt wurde", (m: number) => [m + 500, 0] as const, false],
  ["auf einem Gleis weiterfährt, zu dem keine Weiche führt", (m: number) => [m, 40] as const, false],
  ["auf einer Strecke weiterfährt, die den Bahnhof kreuzt", (m: number) => [800, m - 800] as const, false],
] as const)("lässt die Linie, wie sie ist, wenn der Zug %s", (_, wohin, steht) => {
  const neu = { linie: legeLinie(wohin), s: 800 };
  // The 500 m case exceeds the distance limit, 40 m aside exceeds the 8 m allowed beside the
  // track, and the crossing line has a direction cosine of 0.
  expect(leiteUeber({ linie: legeLinie(nachOsten), s: 800 }, neu, HALB_M)).toBe(steht);
  expect([neu.linie.gx, neu.linie.gz]).toEqual([legeLinie(wohin).gx, legeLinie(wohin).gz]);
});
