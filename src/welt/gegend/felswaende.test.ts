/*
 * Checks the rock height on the ridge itself and along a line to the west.
 */
import { expect, it } from "vitest";
import { felshoehe, felswaendeIn } from "./felswaende.ts";
import { erzeugeAbbildung } from "./projektion.ts";

it("lässt die Loreley neben ihrem Rücken steil zum Rhein fallen", () => {
  const { zuLage } = erzeugeAbbildung();
  const waende = felswaendeIn(zuLage);
  const [x, z] = zuLage(7.7294, 50.1402);
  expect(felshoehe(waende, x, z)).toBe(193);
  // Nach Westen sind es bis zum Strom gut hundert Meter.
  const nachWesten = [30, 60, 90, 120, 150].map((m) => felshoehe(waende, x - m, z));
  // Sorting in descending order must change nothing, so the height never rises on the way down.
  expect(nachWesten).toEqual(nachWesten.toSorted((a, b) => b - a));
  expect(nachWesten[1] - nachWesten[3]).toBeGreaterThan(70);
  // At 150 m the wall is below its foot, where felshoehe reports no rock.
  expect(nachWesten[4]).toBe(-Infinity);
});
