/*
 * Checks the sun's direction for Basel at chosen days and hours against known heights and compass
 * sides.
 */
import { Vector3 } from "three";
import { expect, it } from "vitest";
import { stelleSonne } from "./gestirne";

const BASEL = { laenge: 7.6, breite: 47.5, zone: 1 };
/**
 * The direction has length one, so the arcsine of y is the height in degrees.
 */
const hoehe = (tag: number, stunde: number) =>
  (Math.asin(stelleSonne(new Vector3(), { ...BASEL, tag, stunde }).y) * 180) / Math.PI;

it("stellt die Sonne nach Jahres- und Tageszeit", () => {
  // Mittag ist in Basel gegen halb eins.
  expect(hoehe(172, 12.5)).toBeCloseTo(90 - 47.5 + 23.4, 0);
  // The winter noon height is 19.1 degrees, met to within half a degree.
  expect(hoehe(355, 12.5)).toBeCloseTo(90 - 47.5 - 23.4, 0);
  expect(hoehe(172, 0.5)).toBeLessThan(-15);
  const morgens = stelleSonne(new Vector3(), { ...BASEL, tag: 80, stunde: 8 });
  const mittags = stelleSonne(new Vector3(), { ...BASEL, tag: 80, stunde: 12.6 });
  // Osten ist +x, Süden +z.
  expect(morgens.x).toBeGreaterThan(0.7);
  expect(mittags.z).toBeGreaterThan(0.6);
  expect(Math.abs(mittags.x)).toBeLessThan(0.1);
});
