/*
 * Places are projected into the plane and back, then moved between the plane of a region with its
 * own origin and the plane of the tiles, where both routes must give the same point.
 */
import { describe, expect, it } from "vitest";
import { erzeugeAbbildung, erzeugeLageversatz } from "./projektion.ts";

describe("Abbildung in die Ebene", () => {
  const { zuLage, zuLonLat } = erzeugeAbbildung();

  it("ist fast längentreu und findet zurück", () => {
    for (const [laenge, breite] of [
      [7.59, 47.55],
      [14.3, 50.5],
      [20.5, 54.7],
    ]) {
      const [x, z] = zuLage(laenge, breite);
      const [nx, nz] = zuLage(laenge, breite + 0.01);
      // Ein hundertstel Grad Breite misst auf dem Ellipsoid rund 1112 m.
      expect(Math.hypot(nx - x, nz - z)).toBeGreaterThan(1109);
      expect(Math.hypot(nx - x, nz - z)).toBeLessThan(1115);
      // z grows towards the south, so the more northerly point has the smaller z.
      expect(nz).toBeLessThan(z);
      const [l, b] = zuLonLat(x, z);
      expect(l).toBeCloseTo(laenge, 9);
      expect(b).toBeCloseTo(breite, 9);
    }
  });

  it("unterscheidet Gegenden nur um Drehung und Verschiebung", () => {
    const eigen = erzeugeAbbildung([7.6, 47.5]);
    // For the default origin the result would be null; this origin differs, which is why the `!`
    // holds.
    const versatz = erzeugeLageversatz([7.6, 47.5])!;
    const p = eigen.zuLage(9.1, 48.8);
    const soll = zuLage(9.1, 48.8);
    expect(versatz.zurKachelebene(...p)[0]).toBeCloseTo(soll[0], 5);
    expect(versatz.zurKachelebene(...p)[1]).toBeCloseTo(soll[1], 5);
    expect(versatz.vonKachelebene(...soll)[0]).toBeCloseTo(p[0], 5);
    expect(versatz.vonKachelebene(...soll)[1]).toBeCloseTo(p[1], 5);
  });
});
