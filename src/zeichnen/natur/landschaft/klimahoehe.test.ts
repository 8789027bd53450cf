/*
 * Checks the stored spring warmth against the function that computes it, and the height shift in
 * both directions as well as the cases that must leave a height alone.
 */
import { expect, test } from "vitest";
import fruehlingswaerme from "../../../../data/fruehlingswaerme.json";
import klimaorte from "../../../../data/klimaorte.json";
import { fruehlingszeile, klimaHoehe } from "./klimahoehe.ts";

test("die abgelegte Frühlingswärme passt zu den Klimastationen", () => {
  // Rows are compared in station order, so a changed station or formula fails here until the table
  // is stored again.
  expect(fruehlingswaerme).toEqual(klimaorte.stationen.map(fruehlingszeile));
});

test("Lugano zählt tiefer, Königsberg höher, der Bezugsort und ein Ort ohne Lage bleiben", () => {
  expect(klimaHoehe(500, { breite: 46, laenge: 8.95 })).toBeLessThan(350);
  expect(klimaHoehe(0, { breite: 54.7, laenge: 20.5 })).toBeGreaterThan(600);
  // Both sides of the subtraction come from the same position, so the shift is exactly 0 and
  // `toBe` needs no tolerance.
  expect(klimaHoehe(500, { breite: 46.99, laenge: 7.46 })).toBe(500);
  expect(klimaHoehe(500, { breite: Number.NaN, laenge: 7 })).toBe(500);
  expect(klimaHoehe(500)).toBe(500);
});
