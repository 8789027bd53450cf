/*
 * Feeds hand-made service records through `baueFremdMeldungen` and checks position, time and
 * selection together. The train types are loaded first, because a record whose engine is not among
 * them is dropped.
 */
import { readFile } from "node:fs/promises";
import { beforeAll, expect, it } from "vitest";
import { ladeZugtypen } from "../../../zug/daten/datenlader.ts";
import { baueFremdMeldungen } from "./fremdmeldungen.ts";

const STATIONEN = [
  { k: "Basel SBB", beiM: 0 },
  { k: "Liestal", beiM: 14_000 },
];
/**
 * The 7 is not text and has to vanish from the list of wagons.
 */
const zug = { lok: "t3", wagen: ["@lok", "Kohle", 7], laenge: 16, masse: 50 };
const faehrt = { von: "Liestal", nach: "Basel SBB", anteil: 0.25, kmh: 30, ms: 8000, zug };

beforeAll(() => ladeZugtypen(() => readFile("data/zugtypen.json")));

it("setzt Mitspieler auf die eigene Strecke und die eigene Uhr und lässt alle anderen weg", () => {
  const zuege = [
    { ...faehrt, name: "Anna" },
    { ...faehrt, name: "ich" },
    { ...faehrt, name: "anderswo", nach: "Olten" },
    { ...faehrt, name: "erfunden", zug: { ...zug, lok: "constructor" } },
    { ...faehrt, name: "kaputt", anteil: "x" },
  ];
  // Anna is also listed as driving; that entry is read first and wins.
  const stehend = ["Anna", "Beat"].map((name) => ({ name, bahnhof: "Liestal", zug }));
  // A quarter of the way from 14,000 m to 0 is 10,500 m, facing backwards. The record is 10,000 -
  // 8,000 = 2,000 ms old, hence 498,000; Beat's has no time and counts as fresh.
  expect(baueFremdMeldungen({ jetzt: 10_000, zuege, stehend }, STATIONEN, "ich", 500_000)).toMatchObject([
    {
      id: "Anna",
      lage: { m: 10_500, richtung: -1 },
      kmh: 30,
      ms: 498_000,
      zug: { wagen: ["@lok", "Kohle"], laengeM: 16 },
    },
    { id: "Beat", lage: { m: 14_000, richtung: 1 }, kmh: 0, ms: 500_000 },
  ]);
});
