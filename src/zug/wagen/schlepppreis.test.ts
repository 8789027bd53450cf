/*
 * Pins both towing price functions at fixed inputs.
 */
import { expect, it } from "vitest";
import { rechneKurzschlepppreis, rechneSchlepppreis } from "./schlepppreis.ts";

it("rechnet bis 1000 m nach Metern, sonst nach Wagen und Kilometern", () => {
  // 500 m gives 13 + 1047 / 2 = 536.5, rounded up.
  expect([0, 500, 999.9, 1000, -5].map(rechneKurzschlepppreis)).toEqual([13, 537, 1060, null, 13]);
  expect([rechneSchlepppreis(3, 10, true), rechneSchlepppreis(3, 10)]).toEqual([1621, 1126]);
});
