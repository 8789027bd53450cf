/*
 * Drives Funkenflug and Sandstrahl step by step with hand-made sources and checks the particles
 * left in teile. The dice have fixed seeds, so each run throws the same series and exact counts
 * can be expected. Calls with an empty source list only move and age what is already flying.
 */
import { expect, it } from "vitest";
import { type Bremsquelle, Funkenflug, type Schlotfunkenquelle } from "./funkenflug.ts";
import { Sandstrahl } from "./sandstrahl.ts";

const RAD = { x: 0, y: 0, r: 10, quer: 0.75, staerke: 1, rest: 0 };
const bremse = (): Bremsquelle => ({ ...RAD, art: "bremse", blockiert: false, klotz: [{ x: 10, y: -10 }] });

it.each([
  [7, 240, 0],
  [35, 240, 5],
  [35, 3, 3],
])("bei %i km/h und Platz für %i wirft ein Klotz in einer Zehntelsekunde %i Funken", (kmh, platz, zahl) => {
  const flug = new Funkenflug(platz);
  flug.schritt(0.1, [bremse()], { kmh, richtung: 1 });
  expect(flug.teile).toHaveLength(zahl);
});

it.each([1, -1])("Bremsfunken bleiben gegen die Richtung %i zurück und verlöschen", (richtung) => {
  const flug = new Funkenflug();
  const fahrt = { kmh: 60 * richtung, richtung };
  flug.schritt(0.1, [bremse()], fahrt);
  for (let k = 0; k < 3; k++) flug.schritt(0.02, [], fahrt);
  expect(new Set(flug.teile.map(({ vx }) => Math.sign(vx)))).toEqual(new Set([-richtung]));
  // Brake sparks from a block live at most 0.18 + 0.3 = 0.48 s, so one step of 0.5 s clears them
  // all.
  flug.schritt(0.5, [], fahrt);
  expect(flug.teile).toEqual([]);
});

it("der Schlot wirft seine Funken mit den Schlägen, nicht beim ersten Blick auf den Zähler", () => {
  const flug = new Funkenflug();
  const quelle: Schlotfunkenquelle = { ...RAD, art: "schlot", staerke: 100, zug: 1, windLaengs: 0, windQuer: 0 };
  // The same source object goes into each step, so its rest carries over and the second step
  // completes a whole steady spark.
  const zahlen = [500, 500, 501].map((schlaege) => {
    flug.schritt(0.1, [Object.assign(quelle, { schlaege })], { kmh: 10, richtung: 1 });
    return flug.teile.length;
  });
  expect(zahlen.slice(0, 2)).toEqual([0, 1]);
  expect(zahlen[2]).toBeGreaterThan(8);
});

it("Sand landet vor dem Rad auf der Schiene und bleibt dort zurück", () => {
  const sand = new Sandstrahl();
  const fahrt = { kmh: 3.6, richtung: 1 };
  sand.schritt(0.01, [{ ...RAD, dichte: 1, liegenS: 1.5, rohr: { x: 9, y: -3 } }], fahrt);
  const [korn] = sand.teile;
  while (!korn.liegt) sand.schritt(0.002, [], fahrt);
  const { x } = korn;
  // Grains aim at 0.28 to 0.40 radii ahead of the wheel; with r = 10 the middle is 3.4.
  expect(Math.abs(x - 3.4)).toBeLessThan(0.8);
  sand.schritt(0.5, [], fahrt);
  expect([korn.x - x, korn.y]).toEqual([expect.closeTo(-9), 0]);
});
