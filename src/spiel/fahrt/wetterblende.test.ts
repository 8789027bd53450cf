/*
 * Checks the blend between a dry and a rainy hour in both directions, with shares at which rain
 * and clouds visibly run apart.
 */
import { describe, expect, test } from "vitest";
import type { Wetter } from "../../lauf/wetter/wetter.ts";
import { blendeWetterwerte } from "./wetterblende.ts";

const TROCKEN: Wetter = {
  temperaturC: 10,
  bewoelkung: 0,
  windKmh: 10,
  windRichtungGrad: 350,
  boeenKmh: 12,
  niederschlagMmH: 0,
  niederschlagsart: "kein",
  gewitter: 0,
  nebel: 0,
  feuchte: 0.5,
  quelle: "gerechnet",
  lage: "klar",
};
/**
 * Wind from 350 to 10 degrees crosses north, so plain averaging would give 180.
 */
const REGEN: Wetter = {
  ...TROCKEN,
  temperaturC: 0,
  bewoelkung: 1,
  windRichtungGrad: 10,
  niederschlagMmH: 2,
  niederschlagsart: "regen",
  lage: "Regen",
};

describe("Übergang des Wetters", () => {
  test("der Regen hört auf, bevor die Wolken gehen", () => {
    const bald = blendeWetterwerte(REGEN, TROCKEN, 0.3);
    // Stopping rain runs ahead: 1.6 * 0.3 = 0.48 of the way, leaving 1.04 mm/h, while the clouds
    // have not begun to change.
    expect(bald.niederschlagMmH).toBeCloseTo(2 * (1 - 0.48));
    expect(bald.bewoelkung).toBe(1);
    expect(bald).toMatchObject({ niederschlagsart: "regen", lage: "Regen" });
    expect(bald.temperaturC).toBeCloseTo(3);
  });

  test("die Wolken kommen vor dem Regen, und der Wind dreht auf dem kürzeren Weg", () => {
    const mitte = blendeWetterwerte(TROCKEN, REGEN, 0.5);
    expect(mitte.windRichtungGrad).toBeCloseTo(0);
    expect(mitte.bewoelkung).toBeCloseTo(0.8);
    // Beginning rain lags: 1.6 * (0.5 - 0.375) = 0.2, and 0.2 * 2 = 0.4.
    expect(mitte.niederschlagMmH).toBeCloseTo(0.4);
    expect(mitte.niederschlagsart).toBe("regen");
  });
});
