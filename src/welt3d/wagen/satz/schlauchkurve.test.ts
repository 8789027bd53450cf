/*
 * Works out where two hoses of given lengths meet, then checks that the arc from each end to that
 * point still has its own length.
 */
import { expect, it } from "vitest";
import { bogenlaenge, KOPF_M, schlauchTreffpunkt } from "./schlauchkurve.ts";

it.each([
  [0.9, 1.4, 1.4, 0.6, 0.6],
  [0.8, 1.4, 1.25, 0.6, 0.45],
])("beide Schläuche behalten ihre Länge und treffen sich auf einer Höhe", (f, ya, yb, la, lb) => {
  const { s, hm } = schlauchTreffpunkt(f, ya, yb, la, lb, { s: 0, hm: 0 });
  expect(bogenlaenge(s - KOPF_M, ya - hm)).toBeCloseTo(la, 3);
  expect(bogenlaenge(f - s - KOPF_M, yb - hm)).toBeCloseTo(lb, 3);
});
