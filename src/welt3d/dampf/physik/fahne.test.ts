/*
 * Checks the chain from the steam table to the visible plume. tafelBei gives a table for steam
 * without flue gas, and stueck a piece of plume at rest, of which each case changes only what it
 * needs. The tests read fog from the table, let pieces rise with hebeFahne and judge their look
 * with wolkenOptik.
 */
import { expect, it } from "vitest";
import { abdampfArt } from "./abdampf.ts";
import { DampfTafel } from "./dampftafel.ts";
import { type Fahnenstand, hebeFahne, wolkenOptik } from "./fahne.ts";

function tafelBei(tempC: number, feuchte: number): DampfTafel {
  const tafel = new DampfTafel();
  tafel.stelle(tempC, feuchte, 0);
  return tafel;
}

const stueck = (anders: Partial<Fahnenstand>): Fahnenstand => {
  return { alter: 3, r: 1, p: 0, pa: 0, dpm: 0, gpm: 0, md: 0, mr: 0, u: 10, dEq: 0, z: 0, vf: 2, va: 0, ...anders };
};

// Step 43 means about 52 kg of air per kg of steam, step 72 about 3500: cold, damp air keeps the
// fog far longer.
it.each([
  [30, 0.3, 43],
  [-5, 0.9, 72],
])("bei %i °C und Feuchte %f steht Nebel bis zur Stufe %i", (tempC, feuchte, stufe) => {
  expect(tafelBei(tempC, feuchte).nebel.findLastIndex((kg) => kg > 0)).toBe(stufe);
});

it("eine Tafel rechnet für eine andere Dampfart neu, für fast dieselbe Luft nicht", () => {
  const tafel = tafelBei(12, 0.75);
  const vorher = tafel.nebelBei(20);
  // Off by 0.05 degrees and 0.001 humidity, within both tolerances, so the value must be exactly
  // the same.
  tafel.stelle(12.05, 0.751, 0);
  expect(tafel.nebelBei(20)).toBe(vorher);
  tafel.dampfArt(2740, 0);
  tafel.stelle(12, 0.75, 0);
  expect(tafel.nebelBei(20)).toBeLessThan(vorher);
});

it("Rauch ohne Dampf steigt durch seine Wärme und behält seine Größe; was sinkt, sinkt mit seinem Schwung", () => {
  const tafel = tafelBei(12, 0.75);
  const rauch = stueck({ gpm: 0.2, mr: 1e-4 });
  const bild = { tau: 0, a: 0, dampf: 0, f: 0 };
  const schritt = { dauerS: 0.1, querMs: 0, windMs: 0, hubM: 0 };
  let hub = 0;
  for (let k = 0; k < 30; k++) {
    hebeFahne(tafel, rauch, schritt);
    // hubM holds only the latest step, so the test adds it up itself.
    hub += schritt.hubM;
  }
  expect(hub).toBeGreaterThan(0.5);
  wolkenOptik(tafel, rauch, bild);
  expect(bild).toMatchObject({ dampf: 0, f: 1, tau: expect.closeTo(0.4 / (Math.PI * rauch.r ** 2)) });
  // At radius 1 the area is pi, so the piece sinks at 1 m/s, which is 0.1 m in 0.1 s.
  hebeFahne(tafel, stueck({ p: -Math.PI }), schritt);
  expect(schritt.hubM).toBeCloseTo(-0.1);
});

// "Bahn2" contains n2, but inside a word, so it gets the default values.
it.each([
  ["2'B h2", 2740, 0],
  ["2'C1' h4v", 2680, 0.02],
  ["C n2(4)v", 2676, 0.12],
  ["Bahn2", 2676, 0.07],
])("%s gibt seinen Abdampf", (achsfolge, kJ, nass) => {
  expect(abdampfArt(achsfolge)).toEqual({ kJ, nass });
});
