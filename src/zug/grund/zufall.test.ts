/*
 * Pins the start value 7 and one step, 314.
 */
import { expect, it } from "vitest";
import { hasheKurz } from "./zufall.ts";

it("gibt Texten immer denselben kurzen Streuwert", () => {
  expect([hasheKurz(""), hasheKurz("a")]).toEqual([7, 7 * 31 + 97]);
});
