/*
 * Checks how a track settles beside or across an earlier one that runs straight along z = 0 at
 * height 100. Each case builds a track from two functions of the sample number and sends it
 * through sideways shift, height demands and levelling. It then reads position, height and slope
 * from the changed track.
 */
import { describe, expect, it } from "vitest";
import { setzeTestwelt } from "../gegend/gegend.testhilfe.ts";
import { erzeugeAbbildung } from "../gegend/projektion.ts";
import { glatt } from "../glatt.ts";
import type { Netzgleisform } from "../welttypen.ts";
import { weicheAus } from "./ausweichen.ts";
import { gleicheHoehenAus } from "./hoehenausgleich.ts";
import { brauchenBruecke, richteNachNachbarn } from "./nebengleis.ts";
import { holeNetzgleisform } from "./netzgleis.ts";

const N = 3000;

/** Ein Gleis von West nach Ost; `quer` und `hoehe` je Probe. */
function gleis(quer: (k: number) => number, hoehe: (k: number) => number): Netzgleisform {
  // The test world must stand before the form is fetched from it. The form supplies the remaining
  // fields, while length, position, height and tunnels are replaced.
  setzeTestwelt({ A: { x: 0, z: 0, hoehe: 0 }, B: { x: 2 * N, z: 0, hoehe: 0 } }, [{ von: "A", nach: "B" }]);
  const form = holeNetzgleisform(erzeugeAbbildung([8, 47]).zuLage, "A|B")!;
  const reihe = Array.from({ length: N + 1 }, (_, k) => k);
  return {
    ...form,
    n: N,
    x: Float64Array.from(reihe, (k) => 2 * k),
    z: Float64Array.from(reihe, quer),
    h: Float32Array.from(reihe, hoehe),
    tunnel: new Uint8Array(N + 1),
  };
}

function richte(g: Netzgleisform, frueher: Netzgleisform): void {
  const fest = new Float64Array(g.n + 1).fill(NaN);
  // Order matters: the sideways shift moves the samples from which the heights are then judged,
  // and `gleicheHoehenAus` needs the filled `fest`.
  weicheAus(g, [frueher]);
  richteNachNachbarn(g, [frueher], fest);
  gleicheHoehenAus(g.h, fest);
}

/**
 * `subarray(1)` pairs each sample with the one before it; dividing by their 2 m spacing gives the
 * slope.
 */
const steilste = ({ h }: Netzgleisform) => Math.max(...h.subarray(1).map((wert, k) => Math.abs(wert - h[k]) / 2));

describe("Gleis neben einem früheren", () => {
  const frueher = gleis(
    () => 0,
    () => 100,
  );

  it("liegt auf demselben Gleis, wo beide dasselbe meinen, und hält seine Enden", () => {
    // 3 m apart from sample 1000 to 2000, then 0.4 m more per sample, hence 403 at sample 0.
    const g = gleis(
      (k) => 3 + 40 * Math.max(0, Math.abs(k - 1500) - 500) * 0.01,
      () => 102,
    );
    richte(g, frueher);
    for (const k of [1150, 1500, 1850]) {
      expect(Math.abs(g.z[k]), `quer bei ${k}`).toBeLessThan(0.01);
      expect(g.h[k], `hoch bei ${k}`).toBeCloseTo(100, 3);
    }
    expect([g.h[0], g.h[N], g.z[0]]).toEqual([102, 102, 403]);
    expect(steilste(g)).toBeLessThan(0.01);
  });

  it("rückt am Hang zur Seite, statt über eine Rampe auf die andere Höhe zu steigen", () => {
    const g = gleis(
      (k) => 3 + 40 * Math.max(0, Math.abs(k - 1500) - 1000) * 0.01,
      (k) => 100 - 20 * glatt(0, 900, Math.min(k, N - k)),
    );
    richte(g, frueher);
    expect(g.h[1500]).toBeCloseTo(80, 1);
    expect(Math.abs(g.z[1500])).toBeGreaterThan(25);
    expect(steilste(g)).toBeLessThan(0.025);
  });

  // Each row gives crossing sample, height before and height after. Sample 85 lies 170 m from the
  // start, too near for a ramp of 320 m, so the track drops to 100. At 1500 a gap below 5.4 m is
  // widened to it, and 8 m stays.
  it.each([
    ["dicht am Bahnhof auf gleicher Höhe, wenn kaum etwas fehlt", 85, 101.5, 100],
    ["weiter draußen auch dann auf einer Brücke", 1500, 101.5, 105.4],
    ["mit Platz für eine Brücke", 1500, 104, 105.4],
    ["unter der Brücke hindurch", 1500, 96, 94.6],
    ["so hoch, wie es schon liegt", 1500, 108, 108],
  ])("kreuzt %s", (_, kreuzung, vorher, nachher) => {
    const g = gleis(
      (k) => (k - kreuzung) * 3,
      () => vorher,
    );
    expect(brauchenBruecke(g, frueher)).toBe(vorher === 101.5 && kreuzung === 1500);
    richte(g, frueher);
    expect(g.h[kreuzung]).toBeCloseTo(nachher, 1);
    expect(g.h[0]).toBe(vorher);
  });
});
