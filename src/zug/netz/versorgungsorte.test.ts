/*
 * Checks the search for the nearest water and coal by track distance, and the picking from a list
 * already in order.
 */
import { beforeEach, expect, it } from "vitest";
import { setzeTestnetz } from "../daten/testnetz.testhilfe.ts";
import { findeVersorgungsorte, waehleVersorgungsorte } from "./versorgungsorte.ts";

beforeEach(() => setzeTestnetz());

it("findet die nächste Versorgung, nie am Ort selbst", () => {
  const besitz = { depots: ["Sissach"], lokstationen: [] };
  expect(findeVersorgungsorte(besitz, "Liestal", "wasser")).toEqual([
    { key: "Sissach", km: 7.2 },
    { key: "Basel SBB", km: expect.closeTo(13.3, 6) },
  ]);
  expect(findeVersorgungsorte(besitz, "Olten", "kohle", 1)[0].key).toBe("Sissach");
  expect(findeVersorgungsorte(besitz, "Nirgendwo", "kohle")).toEqual([]);
  // Muttenz has no water, the repeated Liestal counts once, and the default of two ends the search
  // before Luzern.
  const liste = ["Muttenz", "Liestal", "Liestal", "Olten", "Luzern"].map((key) => ({ key }));
  expect(waehleVersorgungsorte(besitz, liste, "wasser")).toEqual([{ key: "Liestal" }, { key: "Olten" }]);
});
