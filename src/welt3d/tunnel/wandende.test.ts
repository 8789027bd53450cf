/*
 * Checks how far offenBis leaves the cutting open, on arcs laid here in place of the loaded line.
 * Line, train extent and view position are shared module state that offenBis depends on, so each
 * case lays its arc first and the hook puts the old values back afterwards.
 */
import { afterEach, describe, expect, it } from "vitest";
import { zugAusdehnung } from "../fahrt/zuglage.ts";
import { linie, setzeLinie } from "../gleis/linie.ts";
import { blick } from "../kamera/blick.ts";
import { offenBis } from "./wandende.ts";

const N = 600;
const MITTE_M = N;
/**
 * The train extent is copied because a case changes that object in place.
 */
const vorher = { linie, zug: { ...zugAusdehnung }, sM: blick.sM };

/** Ein Bogen, dessen Mitte bei (0, 0) nach +x läuft und dessen Enden sich von der Kamera bei +z abwenden. */
function legeBogen(radiusM: number): void {
  // Two metres of arc per sample: at radius 300 the ends are turned by 600 / 300 = 2 radians.
  const winkel = (k: number) => (2 * (k - N / 2)) / radiusM;
  setzeLinie({
    ...vorher.linie,
    N,
    gx: Float64Array.from({ length: N + 1 }, (_, k) => radiusM * Math.sin(winkel(k))),
    gz: Float64Array.from({ length: N + 1 }, (_, k) => radiusM * (Math.cos(winkel(k)) - 1)),
    gh: new Float32Array(N + 1),
  });
  blick.sM = MITTE_M;
}

afterEach(() => {
  setzeLinie(vorher.linie);
  Object.assign(zugAusdehnung, vorher.zug);
  blick.sM = vorher.sM;
});

describe("das Ende der Schnittwand", () => {
  const schraegHinten = { x: -80, z: 60 };
  const offen = (richtung: 1 | -1, auge = schraegHinten) => offenBis(MITTE_M, richtung, 140, auge, 0, 1);

  it("liegt am Rand der Grube, solange das Auge die Wand sieht", () => {
    legeBogen(1e6);
    expect([offen(1), offen(-1)]).toEqual([140, 140]);
  });

  it("rückt im Bogen vor die Kante, aber nie vor den Zug", () => {
    legeBogen(300);
    const kurz = offen(1);
    expect(kurz).toBeGreaterThan(zugAusdehnung.vorn);
    expect(kurz).toBeLessThan(100);
    expect(offen(-1)).toBe(140);
    // Von der anderen Seite gesehen ist es das andere Ende.
    expect(offen(-1, { x: 80, z: 60 })).toBeCloseTo(kurz, 3);
    // The look point and s coincide here, so the train's end plus its 4 m margin gives 99 m.
    zugAusdehnung.vorn = 95;
    expect(offen(1)).toBeGreaterThan(95);
  });
});
