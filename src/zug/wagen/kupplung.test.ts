/*
 * Pins the coupling force at fixed points of gap, speed and slack, then simulates one buffer
 * collision in small time steps.
 */
import { expect, it } from "vitest";
import { loseVon, stossKraftN } from "./kupplung.ts";

it.each([
  [0.05, 3, 0.1, 0],
  [0.2, 0, 0.1, 90000],
  [0.2, 0.1, 0.1, 105000],
  [-0.01, -0.5, 0.1, -42000],
  [-0.01, 0.5, 0.1, 39400],
  [0.001, 0, loseVon(true), 900],
])("Abstand %d m, Tempo %d m/s, Lose %d m: %d N", (abstand, tempo, lose, kraft) => {
  expect(stossKraftN(abstand, tempo, lose)).toBeCloseTo(kraft, 6);
});

it("nimmt jedem Pufferstoß Energie", () => {
  // Zwei Wagen laufen mit 1 m/s auf und müssen langsamer auseinandergehen.
  let abstand = 0;
  let tempo = -1;
  // The gap starts at exactly 0, so i === 0 admits the first step; later the loop ends once the
  // gap is positive.
  for (let i = 0; i < 20000 && (abstand <= 0 || i === 0); i++) {
    tempo -= (stossKraftN(abstand, tempo) / 5000) * 1e-4;
    abstand += tempo * 1e-4;
  }
  expect(tempo).toBeGreaterThan(0);
  expect(tempo).toBeLessThan(0.6);
});
