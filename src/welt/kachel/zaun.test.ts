/*
 * Draws a fence on a stub tile whose ground is flat and level, so only the path can remove panels,
 * and counts them by the numbers pushed.
 */
import { expect, it } from "vitest";
import type { Kachelbau } from "./kachelbau.ts";
import { JE_ZAUNFELD, ZAUN } from "./kacheldaten.ts";
import { zieheZaun } from "./zaun.ts";

/** Zaunfelder auf einer Seite von 13,2 m, die ein Weg nach `freiM` kappt. */
function felder(freiM: number, mindestens?: number): number {
  const zaeune: number[] = [];
  const bau = { zaeune, steigung: () => 0, hoehe: () => 400 } as unknown as Kachelbau;
  zieheZaun(bau, [0, 0], [13.2, 0], ZAUN.latten, (x) => x < freiM, mindestens);
  return zaeune.length / JE_ZAUNFELD;
}

it("lässt weg, was ein Weg von einem Zaun übrig ließe, wenn es zu wenig ist", () => {
  expect(felder(20, 0.6)).toBe(4);
  expect(felder(10, 0.6)).toBe(3);
  // Two of four panels remain, fewer than 0.6 × 4 = 2.4, so the whole fence is dropped; the three
  // left at 10 m pass.
  expect(felder(8, 0.6)).toBe(0);
  expect(felder(8)).toBe(2);
});
