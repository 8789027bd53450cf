/*
 * Applies the placing matrices to a test board or single points and compares the result with
 * coordinates in metres. Heights start at the wagon floor, 1.32. The cases cover single pieces,
 * crowded crates and loose goods at both limits of their height.
 */
import { Box3, Vector3 } from "three";
import { expect, it } from "vitest";
import { festePlaetze, geschuettet, kippLage, kistenLagen, stehLage } from "./ladeplaetze.ts";

/**
 * The board is off centre in z, so a placing that forgot the centre of the box would fail.
 */
const BRETT = new Box3(new Vector3(-2, 0, -0.1), new Vector3(2, 0.03, 0.15));
/**
 * Adding 0 turns -0 into 0, which `toEqual` tells apart.
 */
const rund = (kasten: Box3) => [...kasten.min, ...kasten.max].map((wert) => Math.round(wert * 1000) / 1000 + 0);

it.each([
  ["stehend, quer", stehLage, [1, 0.5, 0.2, 0.3, 2, 0.1], [0.85, 1.52, -1.5, 1.15, 1.62, 0.5], [0, 0, 1]],
  ["stehend, längs", stehLage, [0, 0, 0, 2, 0.3, 0.1], [-1, 1.32, -0.15, 1, 1.42, 0.15], [1, 0, 0]],
  ["gekippt, aufrecht", kippLage, [0, 0, 0, 0.25, 0.03, 4], [-0.125, 1.32, -0.015, 0.125, 5.32, 0.015], [0, 1, 0]],
])("ein Stück füllt seinen Platz, ohne gespiegelt zu werden: %s", (_, lege, lage, kasten, langeSeite) => {
  const matrix = lege(BRETT, lage);
  expect(rund(BRETT.clone().applyMatrix4(matrix))).toEqual(kasten);
  expect(new Vector3(1, 0, 0).transformDirection(matrix).toArray().map(Math.abs)).toEqual(langeSeite);
  expect(matrix.determinant()).toBeGreaterThan(0);
});

it("zu viele Kisten rücken gleichmäßig zusammen", () => {
  // 33 crates make 9 rows in 5 stacks, 40 make 10 rows in 5 stacks. Their 10 m shrink to 5.87, so
  // the ends lie at ±2.935.
  const reihe = { quer: 4, hoch: 2, l: 1, h: 0.5 };
  const [erste, zweite] = kistenLagen([
    { reihe, kisten: 33 },
    { reihe, kisten: 40 },
  ]);
  expect([erste.length, zweite.length]).toEqual([9, 10]);
  expect(new Vector3(0.5, 0, 0).applyMatrix4(erste[0]).x).toBeCloseTo(2.935);
  expect(new Vector3(-0.5, 0, 0).applyMatrix4(zweite[9]).toArray()).toEqual([expect.closeTo(-2.935), 1.82, 0]);
});

it.each([
  [0.001, 1.38],
  [0.5, 1.82],
  [3, 2.32],
])("Schüttgut mit Anteil %f reicht bis %f m", (anteil, hoehe) => {
  // The share is clamped to 0.06 and 1, hence 1.38 for 0.001 and 2.32 for 3.
  expect(new Vector3(0, 1, 0).applyMatrix4(geschuettet(festePlaetze([[]]), anteil)[0]).y).toBeCloseTo(hoehe);
});
