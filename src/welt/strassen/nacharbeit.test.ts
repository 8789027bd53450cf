import { expect, it } from "vitest";
import { teileAmBahnsteig } from "./nacharbeit";
import type { Strassenzug } from "./strassenzug";

const strasse: Strassenzug = {
  b: 5,
  belag: 0,
  o: [1, 1],
  p: [
    [0, 0],
    [100, 0],
  ],
};
const bruecke: Strassenzug = { ...strasse, br: true };
const bahnsteig = (x: number) => x > 35 && x < 55;

it("teilt eine Straße am Bahnsteig; nur ihre alten Enden laufen aus", () => {
  const teile = teileAmBahnsteig(strasse, bahnsteig).map(({ p, o }) => [p[0][0], p.at(-1)![0], ...o]);
  expect(teile).toEqual([
    [0, 30, 1, 0],
    [60, 100, 0, 1],
  ]);
});

it("lässt eine Brücke über den Bahnsteig ganz weg und jede andere stehen", () => {
  expect(teileAmBahnsteig(bruecke, bahnsteig)).toEqual([]);
  expect(teileAmBahnsteig(bruecke, () => false)).toEqual([bruecke]);
});
