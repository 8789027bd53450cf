/*
 * Drives the wheel tracker through one simulated second at 2 m/s and compares how far the rims
 * travel when the wheels grip, slip forwards or backwards, or are locked by the brake.
 */
import { expect, it } from "vitest";
import { Treibradweg } from "./treibradweg.ts";

type Radlage = Parameters<Treibradweg["folge"]>[2];

const rollt: Radlage = {
  schlupf: false,
  hoechstMs: 25,
  fahrtrichtung: 1,
  bremsen: { lok: 0, lokBlockiert: false, wagen: [] },
};

/** Weg der Räder, während der Zug eine Sekunde lang mit 2 m/s in `richtung` fährt. */
function drehe(lage: Radlage, richtung = 1): number {
  const rad = new Treibradweg();
  const anfang = rad.folge(100, 0.02, lage);
  let ende = anfang;
  // Fifty steps of 0.04 m make 2 m. The call before the loop sets the starting position, so the
  // difference holds the movement alone.
  for (let k = 1; k <= 50; k++) ende = rad.folge(100 + richtung * 0.04 * k, 0.02, lage);
  return ende - anfang;
}

it("dreht die Räder mit dem Zug, beim Schleudern schneller und blockiert gar nicht", () => {
  expect(drehe(rollt)).toBeCloseTo(2);
  expect(drehe({ ...rollt, schlupf: true })).toBeGreaterThan(3.5);
  expect(drehe({ ...rollt, schlupf: true, fahrtrichtung: -1 }, -1)).toBeLessThan(-3.5);
  expect(drehe({ ...rollt, bremsen: { lok: 1, lokBlockiert: true, wagen: [] } })).toBeCloseTo(0);
});
