/*
 * Fixes the exact spelling of amounts, distances, times and weights, above all where rounding
 * meets a change of unit.
 */
import { expect, it } from "vitest";
import { dauerText, distanzText, euroText, ganzeKm, gebuehrText, kgText } from "./texte.ts";

/**
 * The currency format puts a no-break space before the euro sign; the underscore makes it visible.
 */
const fest = (text: string) => text.replaceAll("\u00a0", "_");

it("schreibt Geld, Wege, Zeiten und Mengen", () => {
  expect([1234.5, 0, -5, -0.001, 1e6].map(euroText).map(fest)).toEqual([
    "1.234,50_€",
    "0,00_€",
    "-5,00_€",
    "0,00_€",
    "1.000.000,00_€",
  ]);
  expect([12, -3, 0].map(gebuehrText).map(fest)).toEqual([
    "12,00_€ Gebühr je Wagen",
    "zahlt 3,00_€ je Wagen (Zusage von früher)",
    "umsonst",
  ]);
  expect([850, 999.6, 1000, -1500, 12345].map(distanzText)).toEqual([
    "850 m",
    "1000 m",
    "1.00 km",
    "-1.50 km",
    "12.35 km",
  ]);
  expect(distanzText(8496)).toBe("8.50 km");
  // 8.496 becomes 8.50 first and then 9, matching `distanzText`; 0.2 is lifted to 1.
  expect([8.496, 8.494, 0.2, 35.23].map(ganzeKm)).toEqual([9, 8, 1, 35]);
  expect([7, 59.9, -3, 3600, 3700].map(dauerText)).toEqual(["00:07", "00:59", "00:00", "60:00", "61:40"]);
  expect([499.6, 500, 500.4, 12345, 1e6].map(kgText)).toEqual(["500 kg", "500 kg", "0,5 t", "12,3 t", "1.000 t"]);
});
