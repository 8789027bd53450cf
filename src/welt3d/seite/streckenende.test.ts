/*
 * Checks with loaded test data that a position is clamped to the route: 99000 yields its end, -50
 * yields 0 and 3000 stays.
 */
import { expect, it } from "vitest";
import { ladeTestdaten } from "../../zug/daten/spieldaten.testhilfe.ts";
import { meterAufDerStrecke } from "./streckenende.ts";

it("hält den Zug auf seiner Strecke, was auch in der Adresse steht", async () => {
  await ladeTestdaten();
  const meter = (pos: number) => meterAufDerStrecke({ strecke: "Basel SBB|Liestal", pos });
  const ende = meter(99_000);
  expect(ende).toBeGreaterThan(10_000);
  expect(ende).toBeLessThan(16_000);
  expect([meter(3000), meter(-50)]).toEqual([3000, 0]);
});
