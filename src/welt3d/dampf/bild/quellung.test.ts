/*
 * Runs lasseQuellen on fresh discs at the origin, so that x, y and z afterwards hold nothing but
 * the displacement.
 */
import { expect, it } from "vitest";
import { lasseQuellen } from "./quellung.ts";
import { Scheibe } from "./rauchsprites.ts";

function gequollen(r: number, fahnenM: number): Scheibe {
  const scheibe = Object.assign(new Scheibe(), { r });
  lasseQuellen(scheibe, { r, fahnenM });
  return scheibe;
}

it("die Fahne quillt, deckt dabei stets ihre Achse und springt nicht, wenn sie wächst", () => {
  const entlang = Array.from({ length: 400 }, (_, k) => gequollen(2.8, k * 0.3));
  const halbmesser = entlang.map(({ r }) => r);
  expect(Math.max(...halbmesser) / Math.min(...halbmesser)).toBeGreaterThan(1.4);
  expect(entlang.filter(({ x, y, z, r }) => Math.hypot(x, y, z) >= r)).toEqual([]);
  // At r = 2 the power of two inside lasseQuellen jumps from 1 to 2; both sides must still agree.
  expect(gequollen(2.0001, 77).y).toBeCloseTo(gequollen(1.9999, 77).y, 2);
  expect(gequollen(0.18, 77)).toMatchObject({ x: 0, y: 0, z: 0, r: 0.18 });
});
