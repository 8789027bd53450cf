/*
 * Checks that colours stay continuous over the sun's whole height range, that the moon matches
 * known phases, and how clouds and fog respond at midday.
 */
import { Vector3 } from "three";
import { expect, it } from "vitest";
import { stelleMond, stelleSonne } from "./gestirne";
import { himmelU, luftU } from "./lichtwerte";
import { stelleLicht } from "./stelleLicht";
import { tagesfarben } from "./tagesfarben";

const BERN = { laenge: 7.4, breite: 46.9, zone: 1 };

it("hat zu jeder Sonnenhöhe Farben ohne Sprung", () => {
  // Starting at -90 gives the first step a predecessor, and 0.25 adds up without rounding, so 90
  // itself is tested too.
  let vorher = Object.values(tagesfarben(-90)).flat();
  for (let hoehe = -89.75; hoehe <= 90; hoehe += 0.25) {
    const farben = Object.values(tagesfarben(hoehe)).flat();
    for (const [k, wert] of farben.entries()) {
      expect(wert).toBeGreaterThanOrEqual(0);
      expect(wert).toBeLessThanOrEqual(1);
      expect(Math.abs(wert - vorher[k])).toBeLessThan(0.04);
    }
    vorher = farben;
  }
});

it.each([
  // Finsternisse sagen genau, wann Neumond und Vollmond waren.
  { name: "Sonnenfinsternis", jahr: 1999, tag: 223, stunde: 12.5, von: 0, bis: 0.01 },
  { name: "Mondfinsternis", jahr: 2000, tag: 21, stunde: 5.7, von: 0.98, bis: 1 },
  { name: "Halbmond", jahr: 2000, tag: 14, stunde: 14, von: 0.4, bis: 0.6 },
])("stellt den Mond: $name", ({ jahr, tag, stunde, von, bis }) => {
  const mond = new Vector3();
  const sonne = new Vector3();
  const lage = { ...BERN, tag, stunde };
  const voll = stelleMond(mond, lage, jahr);
  expect(voll).toBeGreaterThanOrEqual(von);
  expect(voll).toBeLessThanOrEqual(bis);
  // For unit vectors the lit share is (1 - cos) / 2 of the angle between them, so a share of 0
  // gives 1, 0.5 gives 0 and 1 gives -1. Precision 0 tolerates a difference below 0.5.
  expect(mond.dot(stelleSonne(sonne, lage))).toBeCloseTo(1 - 2 * voll, 0);
});

it("lässt Wolken mit der Bewölkung wachsen und Nebel die Sicht nehmen", () => {
  const mittags = { ...BERN, tag: 180, stunde: 12 };
  const bei = (bewoelkung: number, nebel = 0) => {
    stelleLicht(mittags, { bewoelkung, nebel });
    return { ab: himmelU.wolkenAb.value, sicht: luftU.dunstWeite.value };
  };
  const schwellen = [0, 0.2, 0.4, 0.6, 0.8, 1].map((b) => bei(b).ab);
  // Sorting works in place, hence the copy; equal neighbours pass as well.
  expect(schwellen).toEqual([...schwellen].sort((a, b) => b - a));
  expect(bei(0.5, 0.6).sicht).toBeLessThan(bei(0.5).sicht / 10);
});
