import { afterEach, beforeEach, expect, it, vi } from "vitest";
import { Bauzeit, beginneBauzeit } from "./bauzeit";
import { takt } from "./takt";

const SCHRITT_MS = 0.5;
const ZEIT = { inFahrt: 2, beimLaden: 10 };

/** Wie viele Schritte jedes Gewerk in einem Bild tut, wenn jedes genug zu tun hat. */
function bild(gewerke: readonly Bauzeit[]): number[] {
  beginneBauzeit();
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
  vi.advanceTimersByTime(1000);
});
afterEach(() => {
  vi.useRealTimers();
  takt.weltBereit = false;
});

it("teilt die Zeit eines Bildes; wer leer ausgeht, kommt nach einer Weile trotzdem dran", () => {
  const gewerke = Array.from({ length: 3 }, () => new Bauzeit(ZEIT));
  expect(bild(gewerke)).toEqual([20, 20, 20]);
  takt.weltBereit = true;
  expect(bild(gewerke)).toEqual([4, 1, 0]);
  vi.advanceTimersByTime(100);
  expect(bild(gewerke)).toEqual([4, 1, 1]);
});

it("hört auf, wenn nichts mehr zu tun ist", () => {
  const arbeit = vi.fn(() => false);
  new Bauzeit(ZEIT).nutze(arbeit);
  expect(arbeit).toHaveBeenCalledTimes(1);
});
