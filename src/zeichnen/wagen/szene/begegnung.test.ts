/*
 * Checks when two trains meet and where a reported train stands.
 */
import { expect, it } from "vitest";
import { fremdeLage, zeitBisTreffen } from "./begegnung.ts";

it.each([
  ["entgegen", 1100, -15, 40],
  ["von hinten", -600, 20, 50],
  ["gleich schnell voraus", 1100, 10, null],
  ["schon daneben", 90, 10, 0],
])("trifft einen Zug: %s", (_, m, v, sekunden) => {
  // Half of both lengths, 100 m, comes off the distance: 1100 m leaves 1000 m, closed at 25 m/s in
  // 40 s.
  expect(zeitBisTreffen({ bild: { laengeM: 60 }, m, v }, { laengeM: 140, m: 0, v: 10 })).toBe(sekunden);
});

it("legt eine Meldung zwischen zwei benachbarte Bahnhöfe, in beiden Richtungen", () => {
  const strecke = [0, 1000, 3000].map((beiM, i) => ({ k: "abc"[i], beiM }));
  // The share counts from the departure station, so the way back gives 3000 - 0.25 * 2000 = 2500.
  expect(fremdeLage(strecke, { von: "b", nach: "c", anteil: 0.25 })).toEqual({ m: 1500, richtung: 1 });
  expect(fremdeLage(strecke, { von: "c", nach: "b", anteil: 0.25 })).toEqual({ m: 2500, richtung: -1 });
  expect(fremdeLage(strecke, { von: "a", nach: "c", anteil: 0.25 })).toBeNull();
});
