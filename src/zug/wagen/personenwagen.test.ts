/*
 * Checks seat counts, fares, the locomotive compartment and the weight-based running factors
 * against figures worked out by hand. The compartment test depends on its order of calls, because
 * sitzwagen registers a record that sitzDaten reads later.
 */
import { describe, expect, it } from "vitest";
import {
  abteilPlaetze,
  freieSitze,
  gruppenTarif,
  PERSONENWAGEN,
  sitzDaten,
  sitzwagen,
  wagenHoechstKmh,
  wagenKurvenTeil,
  wagenLast,
  wagenTarif,
  zugPlaetze,
  zugSitze,
} from "./personenwagen.ts";

describe("Sitze", () => {
  it("zählt Sitze und Tarif im Zug", () => {
    expect(zugSitze(["zweiachser23", "vierachser"])).toEqual({ 1: 16, 2: 56, 3: 30 });
    const { plaetze, tarif } = zugPlaetze(["zweiachser23", "vierachser", "speise4"]);
    expect(plaetze).toBe(102);
    expect(tarif).toBeCloseTo((46 * 0.62 + 56 * 0.87) / 102, 12);
    expect(zugPlaetze([])).toEqual({ plaetze: 0, tarif: 0 });
    expect(wagenTarif("speise4")).toBe(0);
    // Keeps the two seat figures of each catalogue entry in step, since plaetze is typed in by
    // hand beside sitze.
    for (const w of Object.values(PERSONENWAGEN)) expect(abteilPlaetze(w)).toBe(w.plaetze);
  });

  it("nimmt das Lokabteil als ersten Wagen auf", () => {
    const wagen = ["dzug"];
    const ohne = sitzwagen("rocket", { name: "Rocket" }, wagen);
    expect(ohne).toEqual(wagen);
    expect(ohne).not.toBe(wagen);
    // Must run before sitzwagen is called for this model: until then sitzDaten falls back to a
    // compartment without seats.
    expect(sitzDaten("lok:testlok").plaetze).toBe(0);
    const abteil = { sitze: { 2: 4, 3: 8 }, einstiege: 1, sJeReisendem: 2, einstiegText: "hinten" };
    expect(sitzwagen("testlok", { name: "Testlok", abteil }, wagen)).toEqual(["lok:testlok", "dzug"]);
    expect(sitzDaten("lok:testlok")).toMatchObject({
      name: "Abteil der Lok „Testlok“",
      kurz: "Abteil der Lok",
      plaetze: 12,
      klassen: [2, 3],
    });
  });

  it.each([
    ["Dritte sitzt schon in der Zweiten", { 1: 0, 2: 16, 3: 30 }, { 1: 0, 2: 0, 3: 40 }, { 1: 0, 2: 6, 3: 6 }],
    ["leer", { 1: 2, 2: 3, 3: 4 }, { 1: 0, 2: 0, 3: 0 }, { 1: 2, 2: 5, 3: 9 }],
    ["überfüllt", { 1: 2, 2: 0, 3: 4 }, { 1: 0, 2: 0, 3: 8 }, { 1: 0, 2: 0, 3: 0 }],
  ])("gibt bessere Klassen mit frei: %s", (_fall, sitze, belegt, frei) => {
    expect(freieSitze(sitze, belegt)).toEqual(frei);
  });

  it("nimmt den Tarif der Gruppe vor dem des Zuges", () => {
    expect([gruppenTarif({ klasse: 2 }, 0.6), gruppenTarif({}, 0.6)]).toEqual([0.74, 0.6]);
  });
});

describe("Lauf", () => {
  it("mittelt Gewicht und Beiwerte", () => {
    const last = wagenLast(["zweiachser3", "zweiachser23"], 60);
    // 9000 + 10000 kg empty weight plus 60 × 75 kg of travellers.
    expect(last.kg).toBe(23500);
    expect(last.kurve).toBeCloseTo((9000 * 1.31 + 10000 * 1.38) / 19000, 12);
    expect(wagenLast([], 0)).toEqual({ kg: 0, kurve: 1, rollen: 1 });
    expect([wagenHoechstKmh(["dzug", "dreiachser"]), wagenHoechstKmh([])]).toEqual([75, Number.POSITIVE_INFINITY]);
  });

  it("wichtet den Kurvenbeiwert nach dem Gewicht der Anhängelast", () => {
    // 9000 kg of wagon and 3000 kg of travellers run at 1.31, 12000 kg at 1.1 and the remaining
    // 8000 kg at 1: 36920 / 32000 = 1.15375.
    expect(wagenKurvenTeil(["zweiachser3"], 32000, 40, 0, 12000)).toBeCloseTo(1.15375, 12);
    expect(wagenKurvenTeil(["zweiachser3"], 0)).toBe(1);
    expect(wagenKurvenTeil([], 1000, 10, 12)).toBe(1);
  });
});
