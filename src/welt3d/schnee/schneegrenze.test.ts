/*
 * Pins down the thresholds at which the snow state changes, the clamping of the line to the land's
 * heights, and the speed at which it follows its target.
 */
import { describe, expect, it } from "vitest";
import { inSpanne, schneelageFuer, schneezielAus, zieheNach } from "./schneegrenze.ts";

const spanne = { min: 300, max: 900 };

describe("Schneegrenze", () => {
  // From "aus", 960 - 60 is not above 900, so it turns "gemischt". Once there the margin is 120:
  // 1020 still stays, 1021 leaves.
  it.each([
    ["aus", 961, "aus"],
    ["aus", 960, "gemischt"],
    ["gemischt", 1020, "gemischt"],
    ["gemischt", 1021, "aus"],
    ["gemischt", 180, "gemischt"],
    ["gemischt", 179, "voll"],
    ["voll", 239, "voll"],
    ["voll", 240, "gemischt"],
    ["voll", Infinity, "aus"],
  ] as const)("von %s mit dem Ziel %d nach %s", (bisher, ziel, lage) => {
    expect(schneelageFuer(ziel, spanne, bisher)).toBe(lage);
  });

  it("liegt sie bei 0, ist auch das Land am Meer ganz weiß", () => {
    const ueberall = schneezielAus(0);
    expect(schneelageFuer(ueberall, { min: -2, max: 30 }, "aus")).toBe("voll");
    expect(inSpanne(ueberall, { min: 0, max: 4900 })).toBeLessThan(-100);
    expect([schneezielAus(40), schneezielAus(Infinity)]).toEqual([40, Infinity]);
  });

  // 600 m to go in 1/60 s gives 600 / 360 = 1.67 m. At 40 m the minimum of 8 m applies, and at 1 m
  // the step stops at the target.
  it.each([
    [900, 300, 1 / 60, 898.33],
    [340, 300, 1, 332],
    [301, 300, 1, 300],
    [99999, Infinity, 1, 1051],
  ])("zieht von %d zu %d", (jetzt, ziel, dt, danach) => {
    expect(zieheNach(jetzt, ziel, spanne, dt)).toBeCloseTo(danach, 1);
  });
});
