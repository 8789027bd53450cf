/*
 * Checks the three ways a locomotive gets its name: typed by the player, derived from a text, or
 * shortened when a game is loaded. The cases work on a bare object holding `lokNamen` and look at
 * both the answer and what the map contains afterwards. The naming cases share one state within a
 * test, so each call meets the names given before it.
 */
import { beforeEach, describe, expect, it } from "vitest";
import { leereAlleSpieldaten } from "../daten/spieldaten.ts";
import { kuerzeLokNamen, lokNameAusOrt, vergibLokName } from "./lokname.ts";

describe("Taufe", () => {
  it("speichert den Namen, wie er getippt ist, ohne überzählige Leerzeichen", () => {
    const zustand: { lokNamen?: Record<string, string> } = {};
    expect(vergibLokName(zustand, "rocket", "  Max  <&>\tII ")).toEqual({ ok: true, name: "Max <&> II" });
    expect(zustand.lokNamen).toEqual({ rocket: "Max <&> II" });
  });

  it("lehnt leere, lange und vergebene Namen ab", () => {
    const zustand = { lokNamen: { ec25: "Greif" } };
    const grund = (lok: string, name: string) => {
      const antwort = vergibLokName(zustand, lok, name);
      return antwort.ok ? null : antwort.grund;
    };
    expect(grund("rocket", " \n ")).toBe("Der Name ist leer");
    expect(grund("rocket", "123456789012345")).toBe("Höchstens 14 Zeichen – mehr passt nicht aufs Schild");
    expect(grund("rocket", "GREIF")).toBe("Diesen Namen trägt schon eine andere Lok");
    expect(zustand.lokNamen).toEqual({ ec25: "Greif" });
    // Only other locomotives count as holders, so one may change the case of its own name.
    expect(grund("ec25", "GREIF")).toBeNull();
  });
});

describe("Name nach einem Ort", () => {
  beforeEach(leereAlleSpieldaten);

  it("unterscheidet gleichnamige Loks und bleibt in der Breite des Schilds", () => {
    const stand = { lokNamen: {} as Record<string, string> };
    const namen = Array.from({ length: 12 }, (_, i) => lokNameAusOrt(stand, "lok" + i, "  Neue   Hoffnung Basel "));
    // The tidied text has 19 characters. The first name keeps 13 plus the dot; the second gives
    // three to " II", leaving ten plus the dot.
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
    // Shortening `b` first yields the name of `a`, hence the suffix.
    kuerzeLokNamen(stand);
    expect(stand.lokNamen).toEqual({ a: "Abcdefghijklm.", b: "Abcdefghij. II", c: "Vierzehn Lang." });
  });
});
