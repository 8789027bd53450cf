/*
 * Checks the snow line in metres for fixed dates, including both ends of the year, and its drop
 * during snowfall.
 */
import { expect, it } from "vitest";
import { schneegrenzeM } from "./schneegrenze.ts";

// 1 January blends 630 and 340 at about 0.516, which rounds to 480.
it.each([
  [1903, 1, 16, 340],
  [1903, 8, 16, 2500],
  [1903, 1, 1, 480],
  [1903, 12, 31, 490],
  [1903, 2, 15, 474],
  [1903, 7, 1, 2182],
])("Schneegrenze %d-%d-%d: %d m", (jahr, monat, tag, grenze) => {
  expect(schneegrenzeM(new Date(jahr, monat - 1, tag))).toBe(grenze);
});

it("senkt die Schneegrenze nur, solange es schneit", () => {
  const datum = new Date(1903, 0, 16);
  expect(schneegrenzeM(datum, { niederschlagsart: "schnee", niederschlagMmH: 1 })).toBe(-60);
  expect(schneegrenzeM(datum, { niederschlagsart: "schnee", niederschlagMmH: 0 })).toBe(340);
  expect(schneegrenzeM(datum, { niederschlagsart: "regen", niederschlagMmH: 1 })).toBe(340);
});
