/*
 * Puts the same pairs through both functions: equal pairs must give back the old object itself,
 * unequal ones the new.
 */
import { expect, test } from "vitest";
import { behalteGleiches, gleicheDaten } from "./gleich.ts";

/**
 * Shared by both sides of a row, because a Set equals only itself; the last row has a twin with
 * the same content.
 */
const menge = new Set(["a"]);

test.each([
  [{ a: [1, { b: null }], c: menge }, { a: [1, { b: null }], c: menge }, true],
  [{ a: Number.NaN }, { a: Number.NaN }, true],
  [{ a: 1 }, { a: 1, b: undefined }, false],
  [{ a: 1, b: undefined }, { a: 1 }, false],
  [[1, 2], [1], false],
  [[], {}, false],
  [{ c: menge }, { c: new Set(["a"]) }, false],
])("%o und %o", (a, b, gleich) => {
  expect(gleicheDaten(a, b)).toBe(gleich);
  expect(behalteGleiches<unknown>(a, b)).toBe(gleich ? a : b);
});
