import { afterEach, beforeEach, describe, expect, it } from "vitest";
import { leereAlleSpieldaten } from "../daten/spieldaten";
import {
  dauerText,
  distanzText,
  euroText,
  gebuehrText,
  kgText,
  kuerzeLokNamen,
  lokNameAusOrt,
  mengeText,
} from "./texte";

beforeEach(leereAlleSpieldaten);
afterEach(leereAlleSpieldaten);

const fest = (text: string) => text.replaceAll("\u00a0", "_");

describe("Anzeigetexte", () => {
  it("schreibt Geld, Wege, Zeiten und Mengen", () => {
    expect([1234.5, 0, -5, -0.001, 1e6].map(euroText).map(fest)).toEqual([
      "1.234,50_€",
      "0,00_€",
      "-5,00_€",
      "0,00_€",
      "1.000.000,00_€",
    ]);
    expect([12, -3, 0].map(gebuehrText).map(fest)).toEqual([
      "12,00_€ Gebühr je Wagen",
      "zahlt 3,00_€ je Wagen (Zusage von früher)",
      "umsonst",
    ]);
    expect([850, 999.6, 1000, -1500, 12345].map(distanzText)).toEqual([
      "850 m",
      "1000 m",
      "1.00 km",
      "-1.50 km",
      "12.35 km",
    ]);
    expect([7, 59.9, -3, 3600, 3700].map(dauerText)).toEqual(["00:07", "00:59", "00:00", "60:00", "61:40"]);
    expect([499.6, 500, 500.4, 12345, 1e6].map(kgText)).toEqual(["500 kg", "500 kg", "0,5 t", "12,3 t", "1.000 t"]);
    expect([mengeText("Weizen", 1), mengeText("Weizen", 1200), mengeText("Kohle", 2500)]).toEqual([
      "1 Sack",
      "1.200 Säcke",
      "2,5 t",
    ]);
  });
});

describe("Loknamen aufs Schild", () => {
  it("unterscheidet gleichnamige Loks und bleibt in der Breite des Schilds", () => {
    const stand = { lokNamen: {} as Record<string, string> };
    const namen = Array.from({ length: 12 }, (_, i) => lokNameAusOrt(stand, "lok" + i, "  Neue   Hoffnung Basel "));
    expect(namen.slice(0, 2)).toEqual(["Neue Hoffnung.", "Neue Hoffn. II"]);
    expect(namen[9]).toBe("Neue Hoffnu. X");
    expect(namen[11]).toBe("Neue Hoffn. 12");
    expect(new Set(namen).size).toBe(12);
    expect(Math.max(...namen.map((name) => name.length))).toBe(14);
    expect(lokNameAusOrt(stand, "lok1", "Anders")).toBe(namen[1]);
    expect(lokNameAusOrt(stand, "leer", "  ")).toBe("");
    expect(stand.lokNamen).not.toHaveProperty("leer");
  });

  it("kürzt beim Laden nur zu lange Namen", () => {
    const stand = { lokNamen: { a: "Abcdefghijklm.", b: "Abcdefghijklmnopqrst", c: "Vierzehn Lang." } };
    kuerzeLokNamen(stand);
    expect(stand.lokNamen).toEqual({ a: "Abcdefghijklm.", b: "Abcdefghij. II", c: "Vierzehn Lang." });
  });
});
