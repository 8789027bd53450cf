/*
 * Checks the spark rates and the slip speed at their thresholds and caps.
 */
import { expect, it } from "vitest";
import { bremsFunkenRate, funkenStaerke, schlotFunkenRate, schlupfTempoMs } from "./funken.ts";

it("wirft Bremsfunken erst bei fester Bremse und mit Tempo, nie von Holzklötzen", () => {
  // In the last case both ramps stand at one half: 55 * 0.5 * 0.5 = 13.75.
  expect([
    bremsFunkenRate(1, -35),
    bremsFunkenRate(1, 8),
    bremsFunkenRate(0.5, 100),
    bremsFunkenRate(0.75, 21.5),
  ]).toEqual([55, 0, 0, 13.75]);
  expect(funkenStaerke({ staerke: 0.9, holz: true })).toBe(0);
  expect(funkenStaerke({ blockiert: true, holz: true, haftung: 0.7 })).toBeCloseTo(0.5);
});

it("wirft Schlotfunken nur bei scharfem Feuer", () => {
  const voll = { feuerLast: 1, abdampfAnteil: 1 };
  expect([voll, { ...voll, funkenfaenger: true }, { ...voll, feuerLast: 0.8 }].map(schlotFunkenRate)).toEqual([
    30, 10, 0,
  ]);
});

it("lässt ein schleuderndes Rad vorauseilen, höchstens bis zum Tempo der Lok", () => {
  // At 4 the factor wins with 10.4; 10 would give 26 but is capped at 15; at 20 the locomotive
  // already exceeds the cap, so its own speed stands.
  expect([schlupfTempoMs(-1), schlupfTempoMs(4), schlupfTempoMs(10, 15), schlupfTempoMs(20, 15)]).toEqual([
    3.5, 10.4, 15, 20,
  ]);
});
