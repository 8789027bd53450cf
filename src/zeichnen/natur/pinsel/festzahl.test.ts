/*
 * Holds the fast formatter to the exact text of `toFixed(2)`, on a few awkward numbers and ten
 * thousand generated ones.
 */
import { expect, test } from "vitest";
import { streuung } from "../../../zug/grund/zufall.ts";
import { formatiereFest } from "./festzahl.ts";

test("schreibt dasselbe wie toFixed, auch an den Hälften", () => {
  const zufall = streuung(5);
  const zahlen = [2, 0.125, -0.004, -0, 1.005, 8.345, 99.999, 1e12, Number.NaN];
  // The second series runs in steps of 0.005, so every other value sits on half a hundredth, where
  // rounding is most delicate.
  for (let i = 0; i < 5000; i++) zahlen.push((zufall() - 0.5) * 900, (i - 2500) / 200);
  expect(zahlen.map(formatiereFest)).toEqual(zahlen.map((zahl) => zahl.toFixed(2)));
});
