/*
 * Pins down the loading rules of goods wagons with fixed numbers: capacity, mixed loads,
 * distribution over several wagons, the position of each piece, price and weight, and reading from
 * saved data. The expected values depend on the wagon table and on the packaging data of the
 * goods, so a change to either shifts them.
 */
import { describe, expect, it } from "vitest";
import {
  belegteLaengeM,
  fassung,
  ladeInWagen,
  leseGueterwagen,
  passenZusammen,
  restFassung,
  stueckLagen,
  wagenLeerKg,
  wagenPreisEuro,
} from "./gueterwagen.ts";
import type { Gueterwagen } from "./zugreihe.ts";

const wagen = (art: string, ladung: Gueterwagen["ladung"] = [], bremserhaus = false): Gueterwagen => ({
  nr: 1,
  art,
  bremserhaus,
  ladung,
});

describe("Fassung", () => {
  // The tighter of space and load limit decides. Wheat would stack to 120 pieces, but 10000 kg
  // stops it at 100; coke fills the 16.443 m³ of the open wagon at 7728 kg. A good in the wrong
  // kind of wagon gives 0.
  it.each([
    ["Weizen", "gedeckt", 100],
    ["Zement", "gedeckt", 200],
    ["Kohle", "offen", 10000],
    ["Koks", "offen", 7728],
    ["Petroleum", "kessel", 10000],
    ["Teer", "kessel", 10000],
    ["Holz", "flach", 25],
    ["Schienen", "flach", 34],
    ["Mast", "flach", 11],
    ["Wein", "fass", 12],
    ["Bier", "fass", 64],
    ["Vieh", "vieh", 8],
    ["Geflügel", "vieh", 80],
    ["Automobile", "flach", 1],
    ["Heu", "offen", 252],
    ["Uhren", "gedeckt", 480],
    ["Musikinstrumente", "gedeckt", 12],
    ["Tafelglas", "gedeckt", 38],
    ["Ziegel", "offen", 2857],
    ["Marmor", "offen", 12],
    ["Weizen", "offen", 0],
    ["Weizen", "constructor", 0],
    ["Einhorn", "gedeckt", 0],
  ])("%s im Wagen %s: %i", (gut, art, erwartet) => {
    expect(fassung(gut, art)).toBe(erwartet);
  });

  it("lässt mit Bremserhaus keine langen Stücke hinausragen", () => {
    // The brakeman's cab leaves one overhang of 1.1 m instead of two, so the reach drops from 8 m
    // to 6.9 m and no column fits.
    expect(fassung("Schienen", "flach", { bremserhaus: true })).toBe(0);
    expect(fassung("Mast", "flach", { bremserhaus: true })).toBe(0);
  });

  it("misst belegte Länge in ganzen Säulen", () => {
    // A wheat column holds 24 pieces and is 1 m long: 10 pieces start one column, 100 need five.
    // Loose goods take the full 5.8 m from the first unit.
    expect(belegteLaengeM("Weizen", "gedeckt", 10)).toBe(1);
    expect(belegteLaengeM("Weizen", "gedeckt", 100)).toBe(5);
    expect(belegteLaengeM("Eier", "gedeckt", 10)).toBeCloseTo(0.7);
    expect(belegteLaengeM("Kohle", "offen", 1)).toBe(5.8);
    expect(belegteLaengeM("Kohle", "offen", 0)).toBe(0);
  });
});

describe("Beiladung", () => {
  it.each([
    ["Weizen", "Eier", true],
    ["Weizen", "Uhren", true],
    ["Weizen", "Dünger", false],
    ["Dünger", "Weizen", false],
    ["Uhren", "Sprengstoff", false],
    ["Sprengstoff", "Sprengstoff", true],
    ["Kohle", "Koks", false],
    ["Kohle", "Kohle", true],
  ])("%s mit %s: %s", (a, b, erlaubt) => {
    expect(passenZusammen(a, b)).toBe(erlaubt);
  });

  it("gibt der zweiten Ware den freien Rest und einer dritten nichts", () => {
    const halb = wagen("gedeckt", [{ gut: "Weizen", menge: 50 }]);
    expect(restFassung(halb, "Weizen")).toBe(50);
    // 50 units of wheat occupy three columns, or 3 m, which leaves 2.8 m and the unused load limit
    // for the eggs.
    expect(restFassung(halb, "Eier")).toBe(140);
    expect(restFassung(halb, "Dünger")).toBe(0);
    halb.ladung.push({ gut: "Eier", menge: 10 });
    expect(restFassung(halb, "Uhren")).toBe(0);
  });

  it("lädt nichts auf den Überstand, wenn die erste Ware den Rungenwagen ganz belegt", () => {
    const voll = wagen("flach", [{ gut: "Schienen", menge: 1 }]);
    expect(belegteLaengeM("Schienen", "flach", 1)).toBe(5.8);
    // With no floor length left the capacity is 0 before any overhang is counted; otherwise short
    // pieces could still get a column there.
    expect(restFassung(voll, "Fassdauben")).toBe(0);
  });
});

describe("Laden", () => {
  it("füllt erst Wagen mit der Ware, dann leere", () => {
    const a = wagen("gedeckt");
    const b = wagen("gedeckt", [{ gut: "Weizen", menge: 90 }]);
    const c = wagen("offen");
    // The fraction is dropped first. `b` already carries wheat and takes 10 up to its limit, then
    // the empty `a` gets the other 20, although it comes first in the list.
    expect(ladeInWagen([a, b, c], "Weizen", 30.7)).toBe(30);
    expect([a.ladung, b.ladung, c.ladung]).toEqual([
      [{ gut: "Weizen", menge: 20 }],
      [{ gut: "Weizen", menge: 100 }],
      [],
    ]);
  });

  it("überlädt nie und räumt leere Posten vor einer neuen Ware weg", () => {
    // A posting with amount 0 counts as empty, so it neither blocks the wheat nor survives the
    // loading.
    const a = wagen("gedeckt", [{ gut: "Uhren", menge: 0 }]);
    expect(ladeInWagen([a], "Weizen", 500)).toBe(100);
    expect(a.ladung).toEqual([{ gut: "Weizen", menge: 100 }]);
    expect(ladeInWagen([a], "Weizen", 1)).toBe(0);
  });
});

describe("Stücklagen", () => {
  it("stapelt quer, hoch und dann die nächste Säule", () => {
    const lagen = stueckLagen("Weizen", "gedeckt", 30);
    expect(lagen).toHaveLength(30);
    const genau = (i: number, soll: number[]) => {
      for (const [k, wert] of soll.entries()) expect(lagen[i][k]).toBeCloseTo(wert, 9);
    };
    // x is 2.9 − 0.5 and y is −1.5 × 0.55. Four pieces stand side by side in six layers, so piece
    // 4 opens the second layer and piece 24 the next column.
    genau(0, [2.4, -0.825, 0, 1, 0.55, 0.3, 0]);
    genau(3, [2.4, 0.825, 0]);
    genau(4, [2.4, -0.825, 0.3]);
    genau(24, [1.4, -0.825, 0]);
    expect(stueckLagen("Weizen", "gedeckt", 30, { vonHinten: true }).map((p) => p[0])).toEqual(lagen.map((p) => -p[0]));
    // Only space limits the positions, hence 120 here against a capacity of 100.
    expect(stueckLagen("Weizen", "gedeckt", 1e9)).toHaveLength(120);
    expect(stueckLagen("Kohle", "offen", 5)).toEqual([]);
  });

  it("dreht Tafelglas quer und legt Schienen in die Mitte", () => {
    // Turned, a crate takes 0.3 m lengthwise and 1.2 m across. Two fill a column, since they are
    // not stacked even though 1.8 m would allow two layers.
    const glas = stueckLagen("Tafelglas", "gedeckt", 3);
    expect(glas.map((p) => p.map((x) => Math.round(x * 1e6) / 1e6))).toEqual([
      [2.75, -0.6, 0, 0.3, 1.2, 0.9, 1],
      [2.75, 0.6, 0, 0.3, 1.2, 0.9, 1],
      [2.45, -0.6, 0, 0.3, 1.2, 0.9, 1],
    ]);
    expect(stueckLagen("Schienen", "flach", 40, { vonHinten: true }).every((p) => p[0] === 0)).toBe(true);
  });
});

describe("Wagen", () => {
  it("rechnet Preis und Leergewicht mit Bremserhaus", () => {
    const arten = ["offen", "flach", "gedeckt", "vieh", "fass", "kessel"];
    // Prices are rounded to hundreds after the 25 % surcharge: 6500 becomes 8125, then 8100.
    expect(arten.map((a) => wagenPreisEuro(a, true))).toEqual([5000, 4500, 6000, 6500, 8100, 9400]);
    expect(wagenLeerKg("gedeckt", true)).toBe(6700);
  });

  it("liest nur gültige Wagen und Posten", () => {
    // Coal belongs in another wagon and the empty eggs are skipped, neither using up one of the
    // two places; the watches come third and are dropped.
    const ladung = [
      { gut: "Kohle", menge: 5 },
      { gut: "Weizen", menge: 5 },
      { gut: "Eier", menge: 0 },
      { gut: "Eier", menge: 3 },
      { gut: "Uhren", menge: 2 },
    ];
    expect(leseGueterwagen({ nr: 3, art: "gedeckt", bremserhaus: "ja", ladung })).toEqual({
      nr: 3,
      art: "gedeckt",
      bremserhaus: false,
      ladung: [
        { gut: "Weizen", menge: 5 },
        { gut: "Eier", menge: 3 },
      ],
    });
    // "constructor" exists on every plain object, so the lookup must accept own keys only.
    for (const roh of [null, [], { nr: "3", art: "gedeckt" }, { nr: 3, art: "constructor" }, { nr: 3 }]) {
      expect(leseGueterwagen(roh)).toBeNull();
    }
  });
});
