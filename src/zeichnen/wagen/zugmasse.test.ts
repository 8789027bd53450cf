/*
 * Checks the lengths of wagons in drawing units and the positions of their buffer beams, then
 * compares each tender's rear beam with the tender length in the loco table.
 */
import { expect, it } from "vitest";
import { masseFuer } from "../lok/masse/lokmasse.ts";
import { LOKMASSE_JE_MODELL } from "../lok/masse/masstabelle.ts";
import { wagenEinheiten } from "./masse.ts";
import { bohleFuer, ohneTender } from "./zugmasse.ts";

it.each([
  ["Personenwagen:fern", 182],
  ["Kranwagen:hinten", 79],
  ["Kohle", 64],
  ["Kohle^BH", 75],
])("%s nimmt %i Einheiten ein", (schluessel, einheiten) => {
  expect(wagenEinheiten(schluessel)).toBe(einheiten);
  // Both beams sit 1.8 inside the ends: a length of 64 puts the rear one at 62.2.
  expect(bohleFuer("waggon", "rocket", schluessel)).toEqual({ vorn: 1.8, hinten: einheiten - 1.8 });
});

it("findet die hintere Bohle jedes Tenders an dessen Ende", () => {
  for (const lok of Object.keys(LOKMASSE_JE_MODELL)) {
    const masse = masseFuer(lok);
    expect(ohneTender(masse), lok).toBe(masse.tenderLaenge === undefined);
    // Drawing and table are kept separately, so a difference below 4 units is accepted.
    if (masse.tenderLaenge) expect(Math.abs(masse.tenderLaenge - bohleFuer("tender", lok).hinten), lok).toBeLessThan(4);
  }
});
