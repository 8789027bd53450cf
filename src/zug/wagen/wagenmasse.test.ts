/*
 * Checks wagon lengths by key, including unknown and missing keys, the rounding to whole places
 * and the curve factor.
 */
import { expect, it } from "vitest";
import { kurvenFaktor, plaetzeFuer, wagenTaktM } from "./wagenmasse.ts";

it.each([
  ["Personenwagen:schnell", 16.8],
  ["Personenwagen:speise4", 20],
  ["Personenwagen:constructor", 10.2],
  ["Kranwagen:x", 8.5],
  ["offen:Kohle^BH", 8.1],
  ["offen:Kohle", 7],
  [undefined, 7],
])("%s nimmt %d m ein", (schluessel, laenge) => expect(wagenTaktM(schluessel)).toBeCloseTo(laenge, 9));

it("zählt Wagenplätze ohne Rundungsfehler", () => {
  // toBe tells -0 from 0, so this also guards the sign.
  expect(plaetzeFuer([])).toBe(0);
  expect(plaetzeFuer(Array(5).fill("offen:Kohle"))).toBe(5);
  // 37.6 m / 7 m is about 5.37, hence 6.
  expect(plaetzeFuer(["Personenwagen:dzug", "Personenwagen:dzug"])).toBe(6);
});

it("rechnet den Bogenlauf aus dem Radstand", () => {
  expect([4.8, 2.2, 3.8, 3.3].map(kurvenFaktor)).toEqual([1.31, 0.77, 1.1, 1]);
});
