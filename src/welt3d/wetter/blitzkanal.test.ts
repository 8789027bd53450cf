/*
 * Checks, for three fixed seeds, the shape of a grown lightning channel and the bands built from
 * it.
 */
import { Vector3 } from "three";
import { expect, it } from "vitest";
import { erzeugeZufall } from "../../zug/grund/zufall.ts";
import { blitzbaender, wachseBlitz } from "./blitzkanal.ts";

it.each([1, 2, 3])("Blitz %i fährt nahe dem Ziel in den Boden, verzweigt sich und verblasst in der Wolke", (saat) => {
  const ziel = new Vector3(200, 400, -100);
  const kanaele = wachseBlitz(new Vector3(0, 2200, 0), ziel, erzeugeZufall(saat));
  const ende = kanaele[0].punkte.at(-1)!;
  expect(ende.y).toBe(400);
  expect(ende.distanceTo(ziel)).toBeLessThan(120);
  expect(kanaele.length).toBeGreaterThan(1);
  expect(Math.max(...kanaele.map(({ ordnung }) => ordnung))).toBeLessThanOrEqual(2);

  const { attributes, index } = blitzbaender(kanaele, 3.2, 1400);
  // A channel of n points has 2n vertices and n - 1 quads of six indices.
  expect(index!.count / 6).toBe(attributes.position.count / 2 - kanaele.length);
  // The start at 2200 m lies above 1400 + 450, so alpha is 0; the end at 400 m is below the cloud.
  expect([attributes.aAlpha.getX(0), attributes.aAlpha.getX(2 * kanaele[0].punkte.length - 1)]).toEqual([0, 1]);
  expect(attributes.aTan.array.every(Number.isFinite)).toBe(true);
});
