/*
 * Builds drifts over a straight track and reads their corners back. It checks the height above the
 * rail, the run-out at the ends, and the trench with its upright walls where the line has been
 * cleared.
 */
import { describe, expect, it } from "vitest";
import { baueWehenFlaeche, type Wehenpunkt } from "./wehenflaeche.ts";

const SCHIENE = 100.55;
/**
 * Here s is simply x and q is z; the ground lies 1.55 m below the rail.
 */
const gerade: Wehenpunkt = (s, q) => ({ x: s, z: q, schiene: SCHIENE, boden: 99 });

function ecken(ra: number, rb: number, stufe: number) {
  const { lage, wand, x0, index } = baueWehenFlaeche({ a: 1000, b: 1100, ra, rb, stufe }, gerade, 0.3)!;
  // The highest index must be the last corner, so no triangle points past the arrays.
  expect(Math.max(...index)).toBe(wand.length - 1);
  return Array.from(wand, (w, k) => ({
    s: x0 + lage[3 * k],
    y: lage[3 * k + 1] - SCHIENE,
    q: lage[3 * k + 2],
    wand: w,
  }));
}

const hoechste = (liste: { y: number }[]) => Math.max(...liste.map(({ y }) => y));

describe("Schneewehe", () => {
  it("wächst mit der Stufe bis zur dritten und verläuft an den Enden unter der Schiene", () => {
    const [eins, drei, fuenf] = [1, 3, 5].map((stufe) => ecken(1000, 1100, stufe));
    expect(hoechste(eins)).toBeGreaterThan(0.45);
    expect(hoechste(drei)).toBeGreaterThan(3 * hoechste(eins));
    // Stages above three are capped, so five gives the very same corners.
    expect(fuenf).toEqual(drei);
    expect(hoechste(drei.filter(({ s }) => s < 989 || s > 1110))).toBeLessThan(-0.1);
    expect(drei.every(({ wand }) => wand === -1)).toBe(true);
  });

  it("ist vor und hinter dem Rest bis unter die Schiene durchstochen, mit senkrechten Wänden", () => {
    const alle = ecken(1040, 1060.2, 3);
    const amGleis = alle.filter(({ q }) => Math.abs(q) < 1.6);
    expect(hoechste(amGleis.filter(({ s }) => s < 1039.9 || s > 1060.3))).toBeCloseTo(-0.14);
    expect(hoechste(amGleis.filter(({ s }) => s > 1041 && s < 1059))).toBeGreaterThan(2);
    const stirn = amGleis.filter(({ s, q }) => s === 1040 && Math.abs(q) < 0.3);
    // The cut at 1040 appears twice, first in the trench and then in the snow. The lower corner
    // carries the wall's height, the upper one 0.
    expect(stirn.map(({ wand }) => wand)).toEqual([expect.closeTo(stirn[1].y - stirn[0].y), 0]);
  });
});
