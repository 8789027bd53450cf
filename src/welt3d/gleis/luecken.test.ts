/*
 * Runs lists of marks through schliesseLuecken on a field of 41 samples and compares the whole
 * mask with one expected wall or with none.
 */
import { expect, it } from "vitest";
import { schliesseLuecken } from "./luecken.ts";

// Marks 10 and 23 lie exactly 13 apart and still join; with 24 both stay single and drop out.
it.each([
  [[10, 12], [], [8, 14]],
  [[10, 11], [], null],
  [[10], [], null],
  [[10, 23], [], [8, 25]],
  [[10, 24], [], null],
  [[0, 2], [], [0, 4]],
  [
    [10, 12],
    [13, 14],
    [8, 12],
  ],
])("macht aus Marken %j ohne %j die Mauer %j", (marken, gesperrt, mauer) => {
  const setze = (stellen: readonly number[], wert: number, sonst: number) => {
    const feld = new Uint8Array(41).fill(sonst);
    for (const i of stellen) feld[i] = wert;
    return feld;
  };
  const maske = schliesseLuecken(setze(marken, 1, 0), setze(gesperrt, 0, 1), 0, 40);
  const erwartet = new Uint8Array(41);
  if (mauer) erwartet.fill(1, mauer[0], mauer[1] + 1);
  expect([...maske]).toEqual([...erwartet]);
});
