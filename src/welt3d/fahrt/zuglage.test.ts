/*
 * Moves the view over a switchback at 1000 in 10 m steps and checks that the train never straddles
 * it and keeps advancing.
 */
import { expect, it, vi } from "vitest";
import { blick } from "../kamera/blick.ts";
import { bestimmeZugS, zugAusdehnung } from "./zuglage.ts";

vi.mock("../weltstand", () => ({ weltModell3d: { KEHREN_S: [1000] }, gegendDaten: null }));

it("führt den Zug an eine Spitzkehre heran und von ihr fort, ohne dass er über ihr steht oder auf der Stelle bleibt", () => {
  Object.assign(zugAusdehnung, { vorn: 60, hinten: -40 });
  const orte = Array.from({ length: 61 }, (_, i) => {
    blick.sM = 700 + 10 * i;
    return bestimmeZugS();
  });
  for (const [i, s] of orte.entries()) {
    expect(s + 60 <= 1000 || s - 40 >= 1000).toBe(true);
    // Near the switchback the train moves at half speed: views 950 and 960 give 915 and 920.
    if (i > 0) expect(s - orte[i - 1]).toBeGreaterThanOrEqual(5);
  }
  expect([orte[0], orte[60]]).toEqual([700, 1300]);
});
