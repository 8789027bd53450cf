/*
 * Checks how building work shares a frame's time, on a faked clock that moves only when a test
 * moves it. Each step costs half a millisecond, so step counts reveal the time granted.
 */
import { afterEach, beforeEach, expect, it, vi } from "vitest";
import { Bauzeit, beginneBauzeit } from "./bauzeit.ts";
import { takt } from "./takt.ts";

const SCHRITT_MS = 0.5;
const ANTEIL = { inFahrt: 0.75, beimLadenMs: 10 };

/** Wie viele Schritte jedes Gewerk in einem Bild tut, wenn jedes genug zu tun hat. */
function bild(gewerke: readonly Bauzeit[], sekunden = 0.016, seitMs = 0): number[] {
  beginneBauzeit(sekunden, seitMs);
  return gewerke.map((zeit) => {
    let schritte = 0;
    zeit.nutze(() => {
      schritte++;
      vi.advanceTimersByTime(SCHRITT_MS);
      return true;
    });
    return schritte;
  });
}

beforeEach(() => {
  vi.useFakeTimers({ toFake: ["performance"] });
  // Moves the clock well past 0, where a new Bauzeit believes it was last served.
  vi.advanceTimersByTime(1000);
});
afterEach(() => {
  vi.useRealTimers();
  takt.weltBereit = false;
});

it("teilt die Zeit eines Bildes; wer leer ausgeht, kommt nach einer Weile trotzdem dran", () => {
  const gewerke = Array.from({ length: 3 }, () => new Bauzeit(ANTEIL));
  expect(bild(gewerke)).toEqual([20, 20, 20]);
  takt.weltBereit = true;
  // The frame grants 1.28 ms. The first may use 0.96 and stops after two steps, the second starts
  // at 1.0 and fits one, the third finds the time gone.
  expect(bild(gewerke)).toEqual([2, 1, 0]);
  vi.advanceTimersByTime(100);
  expect(bild(gewerke)).toEqual([2, 1, 1]);
  // Bei fünf Bildern je Sekunde
  expect(bild(gewerke, 0.2)).toEqual([24, 8, 0]);
});

it("baut weniger in einem Bild, das schon zu lange braucht", () => {
  takt.weltBereit = true;
  const gewerke = [new Bauzeit(ANTEIL)];
  // Sixty frames bring the running average close to 2, so only time beyond that shortens the
  // budget.
  for (let k = 0; k < 60; k++) bild(gewerke, 0.016, 2);
  expect([2, 3, 6].map((seitMs) => bild(gewerke, 0.016, seitMs))).toEqual([[2], [1], [0]]);
});

it("hört auf, wenn nichts mehr zu tun ist", () => {
  const arbeit = vi.fn(() => false);
  new Bauzeit(ANTEIL).nutze(arbeit);
  expect(arbeit).toHaveBeenCalledTimes(1);
});
