/*
 * Checks how finished roads are cut up at platforms and at water. Simple functions stand in for
 * platform and landscape, so the expected cuts can be worked out by hand.
 */
import { expect, it } from "vitest";
import type { Gegend } from "../gegend/gegend.ts";
import { Flussindex } from "./flussindex.ts";
import { teileAmBahnsteig, teileAmWasser } from "./nacharbeit.ts";
import { verdichte } from "./polylinie.ts";
import type { Strassenzug } from "./strassenzug.ts";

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

// Tested every 10 m, the points at 40 and 50 are barred, so the parts end at 30 and start again at
// 60.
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

it("rückt eine Straße, die das Seeufer schneidet, an Land und überbrückt nur eine tiefe Bucht", () => {
  // Im Norden liegt der See; bei x = 400 reicht eine Bucht 200 m weiter nach Süden.
  const abstand = (x: number, z: number) => Math.max(-200, Math.min(z, Math.abs(x - 400) > 100 ? 60 : z - 200));
  // Just what the water check needs is supplied; class 9 marks the points with a negative distance
  // to the shore.
  const gegend = {
    uferBei: (x: number, z: number) => ({ abstand: abstand(x, z), spiegel: 400 }),
    klasse: (x: number, z: number) => (abstand(x, z) < 0 ? 9 : 0),
  } as unknown as Gegend;
  const zug = (z: number): Strassenzug => ({
    ...strasse,
    b: 5.5,
    p: verdichte(
      [
        [-200, 30],
        [-100, z],
        [200, z],
        [250, 30],
        [900, 30],
      ],
      10,
    ),
  });
  // At z = -15 the road is 15 m inside the lake, which still counts as an inaccurate shoreline and
  // is moved. In the bay it is up to 170 m inside, so that stretch becomes the bridge.
  const teile = teileAmWasser(gegend, new Flussindex([]), zug(-15));
  expect(teile.map(({ br }) => !!br)).toEqual([false, true, false]);
  expect(Math.min(...teile[0].p.map(([x, z]) => abstand(x, z)))).toBeGreaterThan(0);
});
