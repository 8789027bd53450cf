/*
 * Checks that tagDesJahres ignores clock time, because it counts calendar dates in UTC, and that
 * laubAnteil reaches both extremes.
 */
import { expect, it } from "vitest";
import { tagDesJahres } from "./jahresstand.ts";
import { laubAnteil } from "./laub.ts";

it("zählt Tage über die Sommerzeit hinweg und kennt das Laub dazu", () => {
  expect([new Date(2025, 0, 1, 23), new Date(2025, 6, 15, 0, 10)].map(tagDesJahres)).toEqual([1, 196]);
  expect([laubAnteil(20), laubAnteil(196), laubAnteil(360)]).toEqual([0, 1, 0]);
});
