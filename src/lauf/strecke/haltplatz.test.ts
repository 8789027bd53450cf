/*
 * Checks where the tip of a stopped train comes to rest at a platform that climbs and then turns
 * flat, with and without a rack rail.
 */
import { expect, it } from "vitest";
import type { Gleis } from "./fahrtprofil.ts";
import { rechneHaltplatzM } from "./haltplatz.ts";

const BAHNSTEIG = [1900, 1990] as const;

/** Bergauf bis 1950, dann eben bis zum Prellbock bei 2000 */
const gipfel = (zahnstange: boolean): Gleis => ({
  laengeM: 2000,
  richtungVorwaerts: true,
  segmente: [
    { type: "grade", start: 0, end: 1950, params: { slope: 0.2 } },
    ...(zahnstange ? [{ type: "zahnstange" as const, start: 0, end: 2000, params: {} }] : []),
  ],
});

// The flat part spans 1950 to 1990. A 20 m train takes 1950 + 20 + 5 m margin = 1975.
it.each([
  ["am Gipfel ganz auf dem ebenen Ende", true, 20, 1975],
  ["ein langer so weit, dass er das ebene Ende füllt", true, 60, 1990],
  ["ein zu langer am vorderen Ende", true, 120, 1990],
  ["ohne Zahnstange in der Mitte", false, 20, 1955],
])("hält %s", (_, zahnstange, zugM, spitzeM) => {
  expect(rechneHaltplatzM(gipfel(zahnstange), ...BAHNSTEIG, zugM)).toBe(spitzeM);
});
