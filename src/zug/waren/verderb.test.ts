/*
 * Checks shelf life by temperature, then ages one load through several calls that build on each
 * other, and finally the wording of the remaining time.
 */
import { expect, it } from "vitest";
import {
  type Frischeposten,
  frischeSchritt,
  haltbarStunden,
  haltbarText,
  restHaltbarkeit,
  verdorbenWort,
} from "./verderb.ts";

it("kennt die Haltbarkeit je Temperatur", () => {
  // Milch at -1 lasts 24 * 2 / 0.5 = 96 hours, on its way to no limit at -2. Spargel has no frost
  // rule and keeps doubling: 72 * 4 = 288.
  const faelle: [string, number, number][] = [
    ["Milch", 20, 12],
    ["Milch", 10, 24],
    ["Milch", 0, 48],
    ["Milch", -1, 96],
    ["Milch", -2, Number.POSITIVE_INFINITY],
    ["Spargel", -10, 288],
    ["Eis", 20, 48],
    ["Eis", 10, 88],
    ["Eis", 0, 528],
    ["Eis", -2, Number.POSITIVE_INFINITY],
    ["Kohle", 40, Number.POSITIVE_INFINITY],
    ["constructor", 10, Number.POSITIVE_INFINITY],
  ];
  for (const [gut, grad, stunden] of faelle) expect(haltbarStunden(gut, grad), gut + grad).toBe(stunden);
});

it("lässt Ware altern, bis sie verdirbt, und meldet sie einmal", () => {
  const ladung: Frischeposten[] = [{ gut: "Kohle" }, { gut: "Milch" }, { gut: "Eis", frische: 0.5 }];
  expect(frischeSchritt(ladung, 12 * 3600, 10)).toEqual([]);
  expect(ladung[1].frische).toBeCloseTo(0.5, 9);
  expect(restHaltbarkeit(ladung[1], 20)).toBeCloseTo(6, 9);
  expect(frischeSchritt(ladung, 1e6, -5)).toEqual([]);
  // 13 of 24 hours exceed the 0.5 left for Milch, while Eis has lost only 25 of 88 hours from its
  // 0.5.
  expect(frischeSchritt(ladung, 13 * 3600, 10)).toEqual(["Milch"]);
  expect(frischeSchritt(ladung, 13 * 3600, 10)).toEqual([]);
  // The spoiled mark outranks the frost, which would otherwise give endless time.
  expect(restHaltbarkeit(ladung[1], -5)).toBe(0);
  expect(ladung[0]).toEqual({ gut: "Kohle" });
  expect([verdorbenWort("Eis"), verdorbenWort("Milch")]).toEqual(["geschmolzen", "verdorben"]);
});

it("schreibt die Restzeit", () => {
  expect([0.5, 0.001, 1, 47.6, 48, Number.POSITIVE_INFINITY, 0].map(haltbarText)).toEqual([
    "noch 30 min",
    "noch 1 min",
    "noch 1 h",
    "noch 48 h",
    "noch 2 Tage",
    "hält im Frost",
    "verdorben",
  ]);
});
