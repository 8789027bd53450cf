/*
 * Checks the surface kinds, the relief map and the outline geometry on small inputs whose results
 * can be worked out by hand. The map is built once in full; the shapes are plain three.js
 * primitives.
 */
import { BoxGeometry, CylinderGeometry, PlaneGeometry } from "three";
import { expect, it } from "vitest";
import { STOFFART, stoffArten } from "./stoffarten.ts";
import { baueStoffKarte, KARTENKANTE, SCHICHTEN } from "./stoffkarte.ts";
import { huellNetz, knickkanten } from "./umriss.ts";

it.each([
  ["band", "", "stahl"],
  ["bandagen", "", "lack"],
  ["kasten", "", "holz"],
  ["kasten_innen", "", "schlicht"],
  ["loch", "", "schlicht"],
  ["lochring", "", "lack"],
  ["polster2", "", "polster"],
  ["polster", "", "schlicht"],
  ["innen_holz", "", "schlicht"],
  ["innen_holz", "modelle/lok/ice1.glb", "holz"],
  ["holz", "gedecktwagen.glb", "tafel"],
  ["holz", "gedeckt/rungenwagen.glb", "holz"],
] as const)("macht aus %s in „%s“ %s", (name, modell, art) => {
  // Field 64 lies one past the end and must be ignored without disturbing field 9.
  expect(stoffArten({ [name]: 9, stahl: 64 }, modell)[9]).toBe(STOFFART[art]);
});

it("gibt jeder Schicht des Reliefs Leben, ohne die Fläche zu kippen", () => {
  const bau = baueStoffKarte();
  // These calls use up one pause per layer; the next call then delivers the finished map as the
  // generator's return value.
  for (let schicht = 0; schicht < SCHICHTEN; schicht++) bau.next();
  const karte = bau.next().value!;
  const punkte = KARTENKANTE ** 2;
  for (let schicht = 0; schicht < SCHICHTEN; schicht++) {
    const kanal = (k: number) => Array.from({ length: punkte }, (_, nr) => karte[4 * (schicht * punkte + nr) + k]);
    // A precision of -0.5 allows a deviation of about 1.6 around the level value 127.5.
    expect(kanal(1).reduce((a, b) => a + b) / punkte).toBeCloseTo(127.5, -0.5);
    expect(new Set(kanal(2)).size).toBeGreaterThan(20);
  }
});

it("zieht Striche nur auf Knicke und offene Ränder", () => {
  const zahl = (form: Parameters<typeof knickkanten>[0]) => knickkanten(form).length / 6;
  // The plane's diagonal is flat and draws nothing. Sixteen cylinder sides meet at 22.5 degrees,
  // below the 40 degree limit, which leaves two rims of 16 lines.
  expect([new BoxGeometry(), new PlaneGeometry(), new CylinderGeometry(1, 1, 1, 16)].map(zahl)).toEqual([12, 4, 32]);
});

it("schiebt die Hülle an einer Ecke in alle drei Richtungen zugleich, damit sie nicht aufreißt", () => {
  const { position, glattN } = huellNetz(new BoxGeometry(2, 2, 2)).attributes;
  for (let k = 0; k < position.array.length; k++) expect(glattN.array[k]).toBeCloseTo(position.array[k] / Math.sqrt(3));
});
