/*
 * Plays series of taps through zaehleTipp and adds up how often each key counted, once as finger
 * and once as keyboard.
 */
import { expect, it } from "vitest";
import { KEINE_TIPPS, zaehleTipp } from "./tippfolge.ts";

type Druck = [taste: string, nachMs: number];

/** Wie oft jede Taste zählt, wenn so getippt wird: Taste und Abstand zum vorigen Tipp. */
function druecke(tipps: Druck[], vonDerTastatur: boolean): Record<string, number> {
  const summe: Record<string, number> = {};
  // Each call needs the sequence the previous one returned; the start value lies infinitely far
  // back, so the first tap is never a quick one.
  let folge = KEINE_TIPPS;
  let ms = 0;
  for (const [taste, nachMs] of tipps) {
    ms += nachMs;
    const tipp = zaehleTipp(folge, taste, ms, vonDerTastatur);
    folge = tipp.folge;
    // Adding a 0 still creates the entry, which is why "ja: 0" can be expected.
    summe[taste] = (summe[taste] ?? 0) + tipp.zaehlt;
  }
  return summe;
}

// The last two columns are the sums for finger and keyboard. Eight quick finger taps count 1, 0, 2
// and then five times 1, which makes 8 again.
it.each<[string, Druck[], Record<string, number>, Record<string, number>]>([
  [
    "ein Doppeltipp",
    [
      ["a", 0],
      ["a", 150],
    ],
    { a: 1 },
    { a: 2 },
  ],
  [
    "zwei bedächtige",
    [
      ["a", 0],
      ["a", 500],
    ],
    { a: 2 },
    { a: 2 },
  ],
  ["acht schnelle", Array(8).fill(["a", 180]), { a: 8 }, { a: 8 }],
  [
    "eine andere Taste liegt gleich danach dort",
    [
      ["frage", 0],
      ["ja", 150],
    ],
    { frage: 1, ja: 0 },
    { frage: 1, ja: 0 },
  ],
])("%s: Finger %o, Tastatur %o", (_, tipps, mitDemFinger, mitDerTastatur) => {
  expect(druecke(tipps, false)).toEqual(mitDemFinger);
  expect(druecke(tipps, true)).toEqual(mitDerTastatur);
});
