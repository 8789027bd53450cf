/*
 * Follows workshop orders from stored goods to finished parts and through saving and loading. The
 * functions change the state object they are given, so the calls within a test build on each
 * other. Times are passed in explicitly, which keeps the results independent of the real clock.
 */
import { expect, it } from "vitest";
import type { Spielzustand } from "../spielzustand.ts";
import {
  auftraegeAus,
  auftraegeZumSpeichern,
  ausLager,
  bauteileAus,
  bauteileIn,
  bauteileZumSpeichern,
  bauteilKgIn,
  fehlt,
  fertige,
  fertigenEuro,
} from "./werkstatt.ts";

const T = 1_000_000;
const ware = (kg: number) => ({ kg, preisJeKg: 1 });

function zustandMit(
  waren: Record<string, number>,
): Pick<Spielzustand, "depotLager" | "depotBauteile" | "bauteilAuftraege"> {
  return { depotLager: { Olten: Object.fromEntries(Object.entries(waren).map(([gut, kg]) => [gut, ware(kg)])) } };
}

it("macht so viele Teile, wie das knappste Material reicht", () => {
  const lager = (stahl: number, porzellan: number) => ({ Stahl: ware(stahl), Porzellan: ware(porzellan) });
  // 1700 / 850 and 90 / 45 both give 2; one kilogram less steel allows only 1 mast.
  expect([ausLager(lager(1700, 90), "masten"), ausLager(lager(1699, 90), "masten")]).toEqual([2, 1]);
  expect([ausLager({ Stahl: ware(9000) }, "masten"), ausLager(undefined, "trommeln")]).toEqual([0, 0]);
  // Steel is exactly enough and therefore does not appear in the result.
  expect(fehlt({ Stahl: ware(850) }, "masten")).toEqual({ Porzellan: 45 });
  expect([fertigenEuro("masten", 1), fertigenEuro("trommeln", 1)]).toEqual([70, 175]);
});

it("reiht Aufträge derselben Art hintereinander und nimmt ihr Material", () => {
  // Steel for five masts plus half a kilogram, a remainder that must vanish from the store.
  const zustand = zustandMit({ Stahl: 850 * 5 + 0.5, Porzellan: 400, Kupfer: 1200 });
  expect(fertige(zustand, "Olten", "masten", 3, T)).toBe(3);
  // Nine are wanted, but after the first three the steel is enough for only two.
  expect(fertige(zustand, "Olten", "masten", 9, T + 1000)).toBe(2);
  expect(fertige(zustand, "Olten", "trommeln", 1, T + 1000)).toBe(1);
  // The second mast order waits for the first, 3 * 192000 ms, and adds 2 * 192000 ms. The drums
  // have their own bench and start at once, at T + 1000.
  expect(zustand.bauteilAuftraege?.Olten.map((auftrag) => auftrag.fertigMs)).toEqual([
    T + 576000,
    T + 576000 + 384000,
    T + 1000 + 3300000,
  ]);
  expect(zustand.depotLager).toEqual({ Olten: { Porzellan: ware(175) } });
  expect(fertige(zustand, "Olten", "masten", 1, T)).toBe("Im Lager fehlt Ware");
  // Nothing is finished yet, so the whole weight comes from open orders.
  expect(bauteilKgIn(zustand, "Olten")).toBe(5 * 895 + 1200);
  // One millisecond before the end nothing counts; at the exact time all three masts do.
  expect(bauteileIn(zustand, "Olten", T + 575999)).toEqual({ masten: 0, trommeln: 0 });
  expect(bauteileIn(zustand, "Olten", T + 576000)).toEqual({ masten: 3, trommeln: 0 });
  expect(bauteileIn(zustand, "Olten", T + 9e9)).toEqual({ masten: 5, trommeln: 1 });
  expect(zustand.bauteilAuftraege).toBeUndefined();
});

it("nimmt nie mehr in Auftrag, als ein gespeicherter Auftrag fasst", () => {
  const zustand = zustandMit({ Stahl: 850 * 1100, Porzellan: 45 * 1100 });
  // Material for the 100 masts above the limit stays in the store.
  expect(fertige(zustand, "Olten", "masten", 1100, T)).toBe(1000);
  expect(ausLager(zustand.depotLager?.Olten, "masten")).toBe(100);
  const gelesen = auftraegeAus(JSON.parse(JSON.stringify(auftraegeZumSpeichern(zustand.bauteilAuftraege))));
  expect(gelesen).toEqual(zustand.bauteilAuftraege);
});

it("liest gespeicherte Teile und Aufträge und lässt Beschädigtes weg", () => {
  // Masts are cut to whole numbers, drums to thousandths; negative values become 0, numeric
  // strings are read and large values capped.
  expect(bauteileAus({ A: [3.9, 2.3456], B: [0, 0], C: "x", D: [-1, "2"], E: [2e9, null] })).toEqual({
    A: { masten: 3, trommeln: 2.345 },
    D: { masten: 0, trommeln: 2 },
    E: { masten: 1000000, trommeln: 0 },
  });
  expect(bauteileAus(bauteileZumSpeichern({ A: { masten: 2, trommeln: 0.29 } }))).toEqual({
    A: { masten: 2, trommeln: 0.29 },
  });
  expect(bauteileZumSpeichern({ A: { masten: 0, trommeln: 0 } })).toBeUndefined();
  // Only the first row survives, with its count cut to 1000. A depot left without valid rows
  // disappears.
  expect(auftraegeAus({ A: [[1, 2000, T], [0, 0, T], [0, 5, "x"], 7], B: [] })).toEqual({
    A: [{ teil: "trommeln", n: 1000, fertigMs: T }],
  });
  expect([auftraegeAus(null), bauteileAus([])]).toEqual([undefined, undefined]);
});
