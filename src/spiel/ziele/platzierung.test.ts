/*
 * Checks where a loaded train ends up, using hand-made segments instead of real routes. The first
 * group pulls a train into a platform of its station, once with a distance limit and once without.
 * The second group sends position and speed through the load check and compares both with fixed
 * results. Positions are the middle of the train in metres, so half its length counts on either
 * side.
 */
import { describe, expect, test } from "vitest";
import type { Segmentangaben, Segmentart, Streckensegment } from "../../zug/strecke/strecke.ts";
import { findeHalteplatzM, pruefeLadeLage, setzeInBahnsteig } from "./platzierung.ts";

const segment = (type: Segmentart, start: number, end: number, params: Segmentangaben = {}): Streckensegment => ({
  type,
  start,
  end,
  params,
});
const bahnsteig = (name: string, start: number, end: number) => segment("station", start, end, { name });

describe("Bahnsteig beim Laden", () => {
  const segmente = [bahnsteig("X", 1000, 1200), bahnsteig("X", 5000, 5150), bahnsteig("Y", 2000, 2200)];

  // A gap of 300 m is pulled in to 1200 - 40 = 1160, while 600 m exceeds the limit of 500. A 200 m
  // train does not fit the 150 m platform and gets its middle, 5075.
  test.each([
    ["im Bahnsteig", 1100, 80, 1100],
    ["300 m dahinter", 1500, 80, 1160],
    ["600 m dahinter", 1800, 80, 1800],
    ["länger als der Bahnsteig", 5300, 200, 5075],
  ])("%s", (_fall, positionM, laengeM, erwartet) => {
    expect(setzeInBahnsteig({ segmente }, "X", positionM, laengeM)).toBe(erwartet);
  });

  test("nach dem Laden einer Strecke zählt keine Entfernung", () => {
    const strecke = { segmente };
    expect(findeHalteplatzM(strecke, "X", 1100, 80)).toBeNull();
    expect(findeHalteplatzM(strecke, "Z", 1100, 80)).toBeNull();
    // X has two platforms; the second is nearer to 90,000 and is taken however far away it is.
    const platzM = findeHalteplatzM(strecke, "X", 90_000, 80);
    expect(platzM).toBeGreaterThan(5000);
    expect(platzM).toBeLessThan(5150);
  });
});

describe("Prüfung der geladenen Lage", () => {
  const pruefe = (segmente: Streckensegment[], positionM: number, tempoKmh: number) => {
    const strecke = { segmente, laengeM: 10_000, zielM: 9800, zielBahnhof: "Z" };
    const lage = pruefeLadeLage(strecke, positionM, tempoKmh / 3.6, 100, 1);
    // Back to km/h with one decimal, so that toEqual is not upset by floating-point remainders.
    return { positionM: lage.positionM, kmh: Math.round(lage.tempoMs * 36) / 10 };
  };

  // The train is 100 m long and covers 4950 to 5050 when it stands at 5000. A limit from 5020
  // therefore cuts 80 to 57, 95 percent of 60 with the sign kept, while one from 5060 does not
  // count yet.
  test.each([
    ["hinter dem Streckenende", [bahnsteig("Z", 9600, 9900)], 10_400, 50, { positionM: 9800, kmh: 0 }],
    ["in einer Sperre", [segment("obstacle", 5020, 5100, { gesperrt: true })], 5000, 50, { positionM: 4960, kmh: 0 }],
    ["hinter ihr", [segment("obstacle", 4940, 4960, { gesperrt: true })], 5000, 0, { positionM: 5000, kmh: 0 }],
    [
      "zu schnell",
      [segment("obstacle", 5020, 5100, { speed_limit_kmh: 60 })],
      5000,
      -80,
      { positionM: 5000, kmh: -57 },
    ],
    [
      "schnell genug",
      [segment("obstacle", 5060, 5100, { speed_limit_kmh: 60 })],
      5000,
      80,
      { positionM: 5000, kmh: 80 },
    ],
  ])("%s", (_fall, segmente, positionM, kmh, erwartet) => {
    expect(pruefe(segmente, positionM, kmh)).toEqual(erwartet);
  });

  test("im Bogen gilt dessen Grenze", () => {
    expect(pruefe([segment("curve", 4900, 5100, { radius: 200 })], 5000, 90).kmh).toBeLessThan(60);
  });
});
