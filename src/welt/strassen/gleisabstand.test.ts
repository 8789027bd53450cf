/*
 * Checks on a straight track that a road keeps its distance and its side. Each road is first
 * filled in to points about 20 m apart, as the tested function expects, and is then judged by its
 * smallest and largest z.
 */
import { expect, it } from "vitest";
import type { Punkt } from "../gegend/projektion.ts";
import { bleibeNebenDemGleis } from "./gleisabstand.ts";
import type { Probensuche } from "./planvorgabe.ts";
import { verdichte } from "./polylinie.ts";

/** Ein Gleis auf z = 0, alle 2 m eine Probe. */
const GLEIS = { n: 500, x: Float64Array.from({ length: 501 }, (_, k) => 2 * k), z: new Float64Array(501) };
/**
 * Probes stand 2 m apart, so x = 400 gives probe 200; beyond the ends the index is held at 0 or
 * 500.
 */
const suche: Probensuche = (x, z, radius) =>
  Math.abs(z) < radius ? { linie: 0, i: Math.min(500, Math.max(0, Math.round(x / 2))), d: Math.abs(z) } : null;

const fuehre = (...p: Punkt[]) => bleibeNebenDemGleis(verdichte(p, 20), [GLEIS], suche);
const querlagen = (p: readonly Punkt[]) => [Math.min(...p.map(([, z]) => z)), Math.max(...p.map(([, z]) => z))];

it("rückt eine Straße, die auf dem Gleis liefe, daneben", () => {
  const [naechste, weiteste] = querlagen(fuehre([100, 60], [400, 2], [700, 60]));
  expect([naechste, weiteste]).toEqual([12, 60]);
});

// The road crosses near x = 340 and x = 460, about 216 m apart along its way. That is under the
// 400 m limit, so the detour is replaced.
it("bleibt auf ihrer Seite, wer drüben nur kurz wäre", () => {
  const p = fuehre([100, 60], [300, 60], [400, -90], [500, 60], [800, 60]);
  expect(querlagen(p)).toEqual([12, 60]);
  expect(p.every((punkt, k) => k === 0 || punkt[0] >= p[k - 1][0])).toBe(true);
});

it("lässt hinüber, wer drüben bleibt, und rührt nichts fern vom Gleis an", () => {
  const p = verdichte(
    [
      [300, 200],
      [300, -200],
    ],
    20,
  );
  expect(bleibeNebenDemGleis(p, [GLEIS], suche)).toEqual(p);
});
