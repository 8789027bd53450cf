/*
 * Registers one square town as a light source and reads the map at three distances from it.
 */
import { expect, it } from "vitest";
import { lichtKarte, lichtquellen } from "./lichtkarte.ts";

it("in der Stadt ist es hell, am Rand weniger, weit draußen gar nicht", () => {
  lichtquellen.add((zaehle) => {
    for (let x = -400; x < 400; x += 20) for (let z = -400; z < 400; z += 20) zaehle(x - 90_000, z, 1);
  });
  const [mitten, amRand, draussen] = [0, 1100, 5000].map((weg) => lichtKarte(weg - 90_000, 0));
  // Four houses fall into each 40 m cell: 1 - exp(-4 / 1.2) is about 0.96.
  expect(mitten.hier).toBeGreaterThan(0.9);
  expect(amRand.hier).toBe(0);
  expect(amRand.ringsum).toBeGreaterThan(0.015);
  expect(amRand.ringsum).toBeLessThan(mitten.ringsum);
  expect(draussen).toEqual({ hier: 0, ringsum: 0 });
});
