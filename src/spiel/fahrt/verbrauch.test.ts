/*
 * Feeds the meter second by second and checks when it yields a mean and what drops out of it.
 */
import { expect, test } from "vitest";
import { Verbrauchsmesser } from "./verbrauch.ts";

test("mittelt über die letzte Viertelstunde der jetzigen Lok", () => {
  const messer = new Verbrauchsmesser();
  const fahre = (lok: string, sekunden: number, kohleKgS: number, tempoMs: number) => {
    for (let s = 0; s < sekunden; s++) messer.schritt(lok, 1, true, kohleKgS, 2 * kohleKgS, tempoMs);
  };
  fahre("a", 59, 1, 10);
  // 59 seconds are too few; the sixtieth brings a mean.
  expect(messer.mittel()).toBeNull();
  fahre("a", 1, 1, 10);
  expect(messer.mittel()).toMatchObject({ ueberS: 60, kohleKgS: 1, wasserKgS: 2, kohleKgJeM: 0.1 });
  // Zehn Minuten alter Verbrauch zählt nicht mehr, sobald fünfzehn neue Minuten beisammen sind.
  fahre("a", 900, 3, 0);
  // At speed 0 no distance accrues, so consumption per metre is null instead of a division by
  // zero.
  expect(messer.mittel()).toMatchObject({ ueberS: 900, kohleKgS: 3, kohleKgJeM: null });
  messer.schritt("a", 600, false, 99, 99, 99);
  expect(messer.mittel()?.kohleKgS).toBe(3);
  fahre("b", 30, 1, 10);
  expect(messer.mittel()).toBeNull();
});
