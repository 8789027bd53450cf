import { expect, it } from "vitest";
import { kurvenFaktor, plaetzeFuer, schneegrenzeM, wagenTaktM } from "./wagenmasse";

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
  expect(plaetzeFuer([])).toBe(0);
  expect(plaetzeFuer(Array(5).fill("offen:Kohle"))).toBe(5);
  expect(plaetzeFuer(["Personenwagen:dzug", "Personenwagen:dzug"])).toBe(6);
});

it("rechnet den Bogenlauf aus dem Radstand", () => {
  expect([4.8, 2.2, 3.8, 3.3].map(kurvenFaktor)).toEqual([1.31, 0.77, 1.1, 1]);
});

it.each([
  [1903, 1, 16, 340],
  [1903, 8, 16, 2500],
  [1903, 1, 1, 480],
  [1903, 12, 31, 490],
  [1903, 2, 15, 474],
  [1903, 7, 1, 2182],
])("Schneegrenze %d-%d-%d: %d m", (jahr, monat, tag, grenze) => {
  expect(schneegrenzeM(new Date(jahr, monat - 1, tag))).toBe(grenze);
});

it("senkt die Schneegrenze nur, solange es schneit", () => {
  const datum = new Date(1903, 0, 16);
  expect(schneegrenzeM(datum, { niederschlagsart: "schnee", niederschlagMmH: 1 })).toBe(-60);
  expect(schneegrenzeM(datum, { niederschlagsart: "schnee", niederschlagMmH: 0 })).toBe(340);
  expect(schneegrenzeM(datum, { niederschlagsart: "regen", niederschlagMmH: 1 })).toBe(340);
});
