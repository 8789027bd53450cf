/*
 * Pins the sun's height at two instants, and daylight, night and twilight at sample heights, so a
 * shifted support point shows at once.
 */
import { expect, it } from "vitest";
import { daemmerung, nachtGrad, nachtViertel, sonnenhoehe, tageslichtAnteil } from "./sonnenstand.ts";

it("findet die Sonne am längsten Tag hoch und in der Neujahrsnacht tief unten", () => {
  expect(sonnenhoehe(new Date("1903-06-21T11:27:00Z"))).toBeCloseTo(66.6, 1);
  expect(sonnenhoehe(new Date("1903-01-01T00:00:00Z"))).toBeCloseTo(-65.5, 1);
});

// At −3: daylight 0.3 + 0.3 · 3 / 5.167 = 0.474, night (0.6 − 0.474) / 0.55 = 0.229, nearest
// quarter 0.25.
it.each([
  [-20, 0, 1, 1],
  [-12, 0.05, 1, 1],
  [-6, 0.3, 0.545, 0.5],
  [-3, 0.474, 0.229, 0.25],
  [-0.833, 0.6, 0, 0],
  [20, 1, 0, 0],
])("Höhe %d: Tageslicht %d, Nacht %d, in Vierteln %d", (hoehe, licht, nacht, viertel) => {
  expect(tageslichtAnteil(hoehe)).toBeCloseTo(licht, 3);
  expect(nachtGrad(hoehe)).toBeCloseTo(nacht, 3);
  expect(nachtViertel(hoehe)).toBe(viertel);
});

// Glow peaks at −3, blue at −7.
it("lässt auf die Glut die blaue Stunde folgen", () => {
  expect(daemmerung(-3)).toEqual({ glut: 1, blau: expect.closeTo(0.111, 3) });
  expect(daemmerung(-6)).toEqual({ glut: 0.5, blau: expect.closeTo(0.778, 3) });
  expect(daemmerung(10)).toEqual({ glut: 0, blau: 0 });
});
