/*
 * Checks the conversion between units, kilograms and wagonloads, the unloading of goods wagons,
 * and the price curve. Stores are kept in fractions of a wagonload while trade runs in whole
 * units, so many cases guard against rounding errors between the two.
 */
import { describe, expect, it } from "vitest";
import type { Gueterwagen } from "../wagen/zugreihe.ts";
import {
  entladeAusWagen,
  kgJeGut,
  kurvenPreis,
  mengeText,
  preisBeiBestand,
  stueckeAusWagen,
  stueckeJeWagen,
  stueckKg,
  wagenFassung,
  zieheStueckeAb,
} from "./mengen.ts";

const gedeckt = (nr: number, menge: number): Gueterwagen => ({
  nr,
  art: "gedeckt",
  bremserhaus: false,
  ladung: menge > 0 ? [{ gut: "Weizen", menge }] : [],
});

describe("Einheiten und Wagenladungen", () => {
  it("zählt Schüttgut und Unbekanntes in kg", () => {
    // An unknown good falls back to 1 kg per unit, like bulk goods.
    expect([stueckKg("Kohle"), stueckKg("Einhorn"), stueckKg("Weizen")]).toEqual([1, 1, 100]);
    expect([stueckeJeWagen("Kohle"), stueckeJeWagen("Weizen")]).toEqual([10000, 100]);
  });

  it("nennt Stücke beim Namen und Schüttgut nach Gewicht", () => {
    expect([mengeText("Weizen", 1), mengeText("Weizen", 1200), mengeText("Kohle", 2500)]).toEqual([
      "1 Sack",
      "1.200 Säcke",
      "2,5 t",
    ]);
  });

  it("rundet auf ganze Einheiten ab, ohne an Rundungsfehlern eine zu verlieren", () => {
    // 0.29 * 100 gives 28.999999999999996 in floating point, so plain rounding down would lose a
    // sack.
    expect(stueckeAusWagen("Weizen", 0.29)).toBe(29);
    expect(stueckeAusWagen("Weizen", 0.2899)).toBe(28);
    expect(stueckeAusWagen("Weizen", -1)).toBe(0);
  });

  it("hält Vorräte beim Handeln auf ganzen Einheiten", () => {
    // A wagon holds 40 units of Textilien: 3 loads are 120, less 1 is 119. A negative amount puts
    // units back.
    expect(zieheStueckeAb("Textilien", 3, 1)).toBe(119 / 40);
    expect(zieheStueckeAb("Textilien", 3, -1)).toBe(121 / 40);
    let stand = 1;
    // Subtracting 0.01 a hundred times would leave a tiny remainder; the result must be exactly 0.
    for (let i = 0; i < 100; i++) stand = zieheStueckeAb("Weizen", stand, 1);
    expect(stand).toBe(0);
    // A store that is not on whole units keeps its fraction: 25.5 sacks less 5 are 20.5.
    expect(zieheStueckeAb("Weizen", 0.255, 5)).toBeCloseTo(0.205, 12);
  });

  it("summiert kg je Ware", () => {
    const posten = [
      { gut: "Weizen", menge: 2 },
      { gut: "Kohle", menge: 0 },
      { gut: "Weizen", menge: 1 },
    ];
    // Equal goods are merged, and a good with amount 0 gets no entry.
    expect([...kgJeGut(posten)]).toEqual([["Weizen", 300]]);
  });
});

describe("Wagen entladen", () => {
  it("nimmt vom letzten Wagen her und gibt zurück, was da war", () => {
    const zug = [gedeckt(1, 50), gedeckt(2, 0), gedeckt(3, 20)];
    // Wagon 3 gives its 20 and is left with no entry, then wagon 1 gives the other 10.
    expect(entladeAusWagen(zug, "Weizen", 30)).toBe(30);
    expect(zug.map((w) => w.ladung)).toEqual([[{ gut: "Weizen", menge: 40 }], [], []]);
    expect(entladeAusWagen(zug, "Weizen", 99)).toBe(40);
    expect(entladeAusWagen(zug, "Weizen", 1)).toBe(0);
    // Three covered wagons at 100 sacks, whatever they carry now; Kohle does not fit in this type.
    expect(wagenFassung(zug, "Weizen")).toBe(300);
    expect(wagenFassung(zug, "Kohle")).toBe(0);
  });
});

describe("Preiskurve", () => {
  const angebot = { preis_pro_waggon: 1000, preis_voll: 400 };

  // The cases cross the bends of the curve: 450 sacks from 5 down to 0.5 pass the maximum of 4,
  // 120 sacks from 0.5 run past zero, and one case has a maximum of 0.
  it.each([
    [5, 4, 60],
    [5, 4, 450],
    [3.37, 4, 100],
    [0.5, 4, 120],
    [4.004, 4, 1],
    [0, 4, 10],
    [9, 4, 100],
    [2, 0, 10],
  ])("stimmt bei Stand %f von %f für %i Säcke mit der Summe Sack für Sack überein", (stand, hoechst, stuecke) => {
    let summe = 0;
    // Prices each sack at the middle of its step, and divides by 100 because the price is per
    // wagonload.
    for (let i = 0; i < stuecke; i++) summe += preisBeiBestand(angebot, stand - (i + 0.5) / 100, hoechst) / 100;
    expect(kurvenPreis("Weizen", angebot, stand, hoechst, stuecke)).toBeCloseTo(summe, 8);
  });

  it("ist ohne Sättigungspreis eben und zahlt nur ganze Einheiten", () => {
    // 250 sacks are 2.5 loads at 1000.
    expect(kurvenPreis("Weizen", { preis_pro_waggon: 1000 }, 1, 4, 250)).toBeCloseTo(2500);
    expect(kurvenPreis("Weizen", angebot, 4, 4, 0.5)).toBe(0);
  });
});
