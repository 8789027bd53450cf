/*
 * Checks how positions, stops and keys from old saves are carried into the present network. Tests
 * that need tables first install small ones through setzeTestnetz, then call the lookups, which
 * read spieldaten; umlegePosition needs only its entry.
 */
import { describe, expect, it } from "vitest";
import { setzeTestnetz } from "../daten/testnetz.testhilfe.ts";
import {
  abschnittZurKennung,
  benenneBauschluesselUm,
  neuerHaltName,
  type Umlegungseintrag,
  umlegePosition,
  umlegungsNummer,
  umlegungTabelle,
} from "./umlegung.ts";

describe("umlegePosition", () => {
  const gestueckelt: Umlegungseintrag = [
    4254,
    4263,
    [
      [0, 0],
      [4250.8, 4250.9],
      [4254, 4263],
    ],
  ];
  // Without support points the metre is scaled by the two lengths, and an old length of 0 leaves
  // it alone. With them, 4252.4 lies halfway between 4250.8 and 4254, hence halfway from 4250.9 to
  // 4263; past the last point the offset stays, so 4300 gains 9.
  it.each<[Umlegungseintrag, number, number]>([
    [[3163, 3163], 1234.5, 1234.5],
    [[1708, 1709], 854, 854.5],
    [[0, 5], 3, 3],
    [gestueckelt, -2, 0],
    [gestueckelt, 2000, 2000.04705],
    [gestueckelt, 4250.8, 4250.9],
    [gestueckelt, 4252.4, 4256.95],
    [gestueckelt, 4300, 4309],
  ])("%j bringt %d m auf %d m", (eintrag, alt, neu) => {
    expect(umlegePosition(eintrag, alt)).toBeCloseTo(neu, 4);
  });
});

it("wählt die Tabelle nach der Umlegung des Spielstands und rührt neuere nicht an", () => {
  expect([undefined, 0, 1, 8, 9, 14, 15, 16, "9"].map(umlegungsNummer)).toEqual([1, 1, 2, 9, 10, 15, null, null, 1]);
  const tabelle = (n: number) => ({ abschnitte: { "a|b": [n, n] as Umlegungseintrag } });
  setzeTestnetz({
    umlegungen: {
      tabellen: [tabelle(1), tabelle(2)],
      kennungen: {},
      halte1903: { halte: [], entfernen: [], umbenennen: [] },
    },
  });
  expect([1, 2, 42].map((n) => umlegungTabelle(n)["a|b"][0])).toEqual([1, 2, 1]);
  // 10 is a valid number, but only two tables are installed, so the result is empty; 42 is out of
  // range and falls back to the first.
  expect(umlegungTabelle(10)).toEqual({});
});

it("übersetzt Stellen, Halte und Streckenschritte", () => {
  setzeTestnetz({
    umlegungen: {
      tabellen: [],
      kennungen: { "A-B@5": "A-B@7" },
      halte1903: {
        halte: [],
        entfernen: [
          { schluessel: "Lausen", ersatz: "Liestal", zwischen: ["Liestal", "Sissach"], abstand_m: [3000, 4200] },
        ],
        umbenennen: [{ name_vorher: "Schweizerhall", name: "Pratteln" }],
      },
    },
  });
  // Only prefixes known to carry a place id are translated, so d: and ausbau: keep A-B@5 although
  // kennungen knows it.
  expect(
    ["f:repariert:A-B@5", "stelle:A-B@5", "f:bauauftrag:stelle:A-B@5", "d:A-B@5", "ausbau:A-B@5", "f:repariert:X"].map(
      benenneBauschluesselUm,
    ),
  ).toEqual([
    "f:repariert:A-B@7",
    "stelle:A-B@7",
    "f:bauauftrag:stelle:A-B@7",
    "d:A-B@5",
    "ausbau:A-B@5",
    "f:repariert:X",
  ]);
  expect(["Lausen", "Schweizerhall", "Olten"].map(neuerHaltName)).toEqual(["Liestal", "Pratteln", "Olten"]);
  // The id is built from source names, so Olten SCB leads back to the section ending at Olten.
  expect(abschnittZurKennung("Sissach>Olten SCB")).toBe("Sissach|Olten");
});
