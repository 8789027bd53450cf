/*
 * Pins down how a good's name turns into packaging, unit words, displayed amounts and wagonloads.
 * Unit names and piece weights build on the cached record from `gebindeVon`, while load weights
 * come from the separate `LADUNG` table. The expected figures are real table values, so editing a
 * row there can break a test here.
 */
import { describe, expect, it } from "vitest";
import {
  gebindeVon,
  istKistengut,
  istStueckgut,
  kistenJeHandelswagen,
  ladungVon,
  mengeKg,
  nenneWare,
  stueckName,
  wagenartVon,
  wagenGewichtKg,
} from "./waren.ts";
import { GEBINDE_JE_GUT, KISTEN, LADUNG, WAGENTYPEN } from "./warentabelle.ts";

describe("Gebinde", () => {
  it("liest Schüttgut, Stückgut und Kisten", () => {
    expect(gebindeVon("Kohle")).toEqual({ wagen: "offen", lose: true, dichte: 0.85 });
    // Crate goods list only weight and size; `bildeGebinde` adds the wagon "gedeckt" and the word
    // "Kiste".
    expect(gebindeVon("Uhren")).toEqual({
      wagen: "gedeckt",
      lose: false,
      stueck: "Kiste",
      kg: 15,
      l: 0.5,
      b: 0.35,
      h: 0.3,
    });
    // `liegend` and `lagen` come from the optional rule at the end of the table row, spread into
    // the record.
    expect(gebindeVon("Wein")).toEqual({
      wagen: "fass",
      lose: false,
      stueck: "Fass",
      kg: 750,
      l: 1.2,
      b: 0.95,
      h: 0.95,
      liegend: true,
      lagen: 1,
    });
    expect(gebindeVon("Most")).toMatchObject({ l: 0.95, b: 0.75, lagen: 2 });
  });

  it("teilt einen unveränderlichen Datensatz und kennt keine geerbten Namen", () => {
    expect(gebindeVon("Weizen")).toBe(gebindeVon("Weizen"));
    // One record serves all callers, so a write by one would change the good for the rest.
    expect(Object.isFrozen(gebindeVon("Weizen"))).toBe(true);
    for (const fremd of ["Einhorn", "constructor", "toString", "__proto__"]) {
      expect(gebindeVon(fremd)).toBeNull();
      // The repeat reads the stored null: the cache takes only undefined as "not looked up yet".
      expect(gebindeVon(fremd)).toBeNull();
      expect(istKistengut(fremd)).toBe(false);
      expect(istStueckgut(fremd)).toBe(false);
      expect(wagenartVon(fremd)).toBe("gedeckt");
      expect(stueckName(fremd, 3)).toBe("kg");
      expect(mengeKg(fremd, 7)).toBe(7);
      expect(ladungVon(fremd)).toEqual({ art: "gedeckt", kg: 5000, wagen: WAGENTYPEN.gedeckt });
    }
  });

  it.each([
    ["Weizen", 1, "Sack"],
    ["Weizen", 2, "Säcke"],
    ["Weizen", 0, "Säcke"],
    ["Baumwolle", 3, "Ballen"],
    ["Kohle", 5, "kg"],
    ["Uhren", 4, "Kisten"],
  ])("nennt %s × %i %s", (gut, n, wort) => {
    expect(stueckName(gut, n)).toBe(wort);
  });

  it("wiegt Stücke und lässt Schüttgut in kg", () => {
    expect(mengeKg("Weizen", 3)).toBe(300);
    expect(mengeKg("Kohle", 300)).toBe(300);
  });
});

// Röhren uses its own word pair: "1 " at the start picks "Rohr", any other amount "Rohre". Vieh
// keeps its amount text unchanged, and Mehl is simply appended.
it.each([
  ["Mehl", 20, "20 Säcke Mehl"],
  ["Ziegel", 30, "30 Ziegel"],
  ["Vieh", 8, "8 Rinder"],
  ["Möbel", 2, "2 Möbelstücke"],
  ["Landmaschinen", 96, "96 Landmaschinen"],
  ["Christbäume", 1, "1 Christbaum"],
  ["Drahttrommel", 3, "3 Drahttrommeln"],
  ["Mast", 5, "5 Masten"],
  ["Röhren", 1, "1 Rohr"],
  ["Automobile", 2, "2 Automobile"],
])("nennt %s nach der Menge nicht doppelt", (gut, zahl, text) => {
  expect(nenneWare(`${zahl} ${stueckName(gut, zahl)}`, gut)).toBe(text);
});

describe("Wagenladung", () => {
  it("hat jede Handelsware genau einmal verpackt und mit einer Ladung in einem bekannten Wagentyp", () => {
    const verpackt = [...Object.keys(GEBINDE_JE_GUT), ...Object.keys(KISTEN)];
    // `bildeGebinde` looks in `GEBINDE_JE_GUT` first, so a good listed twice would silently lose
    // its crate entry.
    expect(new Set(verpackt).size).toBe(verpackt.length);
    const handel = verpackt.filter((gut) => gut !== "Mast" && gut !== "Drahttrommel");
    expect(Object.keys(LADUNG).sort()).toEqual(handel.sort());
    for (const gut of handel) expect(WAGENTYPEN[LADUNG[gut].art]).toBeDefined();
  });

  it("unterscheidet Bild und Verladung bei Flüssigkeiten", () => {
    expect(wagenartVon("Petroleum")).toBe("kessel");
    expect(ladungVon("Petroleum")).toEqual({ art: "fass", kg: 8000, wagen: WAGENTYPEN.fass });
  });

  it("rechnet Wagengewicht und Kisten je Wagen", () => {
    expect(wagenGewichtKg("Kohle")).toBe(15200);
    // Uhren: a load of 1500 kg at 15 kg per crate gives 100.
    expect(["Musikinstrumente", "Uhren", "Farben"].map(kistenJeHandelswagen)).toEqual([8, 100, 120]);
  });
});
