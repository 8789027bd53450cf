/*
 * Checks the wind chill, the hourly loss of warmth and the warming-up time with figures that can
 * be worked out by hand.
 */
import { expect, it } from "vitest";
import { aufwaermZeitS, gefuehlteTemperaturC, kaelteAnteil, personalWaermeSchritt, windchillC } from "./waerme.ts";

it("fühlt Wind nur bei Kälte", () => {
  expect(windchillC(-10, 30)).toBeCloseTo(-19.52, 2);
  // Above 10 °C, or below 4.8 km/h as in the next line, the temperature comes back untouched, so
  // an exact comparison holds.
  expect(windchillC(11, 50)).toBe(11);
  expect(windchillC(0, 4.7)).toBe(0);
  // Reverse travel counts like forward travel: 0.3 · 60 + 0.6 · 10 = 24 km/h of wind, then 5
  // degrees from the firebox.
  expect(gefuehlteTemperaturC({ temperaturC: 0, windKmh: 10 }, -60, "dach", true)).toBeCloseTo(-0.79, 2);
});

// Dry, 15 degrees below the limit of 5 cost 15/30 = 0.5 an hour. Wetness 2 is capped at 1 and
// makes that 0.9.
it.each([
  ["trocken bei -10", { gefuehltC: -10, nass: 0, imBahnhof: false }, 0.5],
  ["nass bei -10", { gefuehltC: -10, nass: 2, imBahnhof: false }, 0.1],
  ["kühl", { gefuehltC: 8, nass: 1, imBahnhof: false }, 1],
])("verliert in einer Stunde Wärme: %s", (_, lage, danach) => {
  expect(personalWaermeSchritt(1, { ...lage, deltaS: 3600 })).toBeCloseTo(danach, 9);
});

it("wärmt sich im Warmen in der angesagten Zeit auf", () => {
  const deltaS = aufwaermZeitS(0.15);
  expect(deltaS).toBeCloseTo(630);
  expect(personalWaermeSchritt(0.15, { gefuehltC: -20, nass: 1, imBahnhof: true, deltaS })).toBeCloseTo(0.5);
  expect(personalWaermeSchritt(0.2, { gefuehltC: -40, nass: 1, imBahnhof: false, deltaS: 1e6 })).toBe(0);
  expect([0, 0.4, 0.8, 1].map(kaelteAnteil)).toEqual([1, 0.5, 0, 0]);
});
