/*
 * Lays small test nets with built-up land everywhere and checks the roads bahnstrassenIn places
 * beside them. One test counts parallel roads where two lines share a track, the other measures
 * distances around the gasworks. Both build the world, call netzVorbereiten for a box and then
 * query it.
 */
import { expect, it } from "vitest";
import { setzeTestwelt, testgegend } from "../gegend/gegend.testhilfe.ts";
import type { Ort3d } from "../gegend/gegend.ts";
import { LANDKLASSE } from "../land/landklassen.ts";
import { baueWeltmodell } from "../weltmodell.ts";
import { bahnstrassenIn } from "./bahnstrassen.ts";

it("begleitet ein Gleis nur einmal, auch wenn zwei Linien darauf liegen", () => {
  const ort = (x: number, z: number) => ({ x, z, hoehe: 400 });
  // Both lines run along z = 100 up to x = 2000 and part there, so a road per line would show up
  // twice.
  setzeTestwelt({ A: ort(0, 100), B: ort(2500, -200), C: ort(2501, 400) }, [
    { von: "A", nach: "B", ueber: [[2000, 100]] },
    { von: "A", nach: "C", ueber: [[2000, 100]] },
  ]);
  const klasse = () => LANDKLASSE.ort;
  const welt = baueWeltmodell(
    testgegend(["A", "B"], () => 400, { klasse, klasseRoh: klasse }),
    "",
    true,
  );
  welt.netzVorbereiten(0, -2000, 4000, 2000);
  // Side streets change z by about 20 m per point here, so this filter keeps the roads along the
  // track.
  const laengs = bahnstrassenIn(welt, [200, 0, 2200, 400]).filter(({ p }) => Math.abs(p[0][1] - p[1][1]) < 1);
  const beiX = (x: number) => laengs.filter(({ p }) => p[0][0] <= x && p[p.length - 1][0] >= x).length;
  // Ein Dorf hat die Straße nur auf einer Seite.
  expect([600, 1000, 1400].map(beiX)).toEqual([1, 1, 1]);
});

it("lässt dem Gaswerk seinen Grund, und das steht nicht am Bahnhof", () => {
  const ort = (x: number, z: number) => ({ x, z, hoehe: 400 });
  setzeTestwelt({ A: ort(0, 0), B: ort(3000, 0), C: ort(6000, 0) }, [
    { von: "A", nach: "B" },
    { von: "B", nach: "C" },
  ]);
  const klasse = () => LANDKLASSE.ort;
  const orte: Ort3d[] = [[3000, 200, 0, 120_000]];
  const gegend = testgegend(["A", "B", "C"], () => 400, { klasse, klasseRoh: klasse, orte });
  const welt = baueWeltmodell(gegend, "", true);
  welt.netzVorbereiten(0, -2000, 6000, 2000);
  const behaelter = welt.gasbehaelterIn(0, -2000, 6000, 2000);
  expect(behaelter).toHaveLength(4);
  const ecken = bahnstrassenIn(welt, [0, -2000, 6000, 2000]).flatMap(({ p }) => p);
  for (const { x, z } of behaelter) {
    // Station B lies at x = 3000, so the distance along the line is enough.
    expect(Math.abs(x - 3000)).toBeGreaterThan(150);
    // Measures to the corner points of the roads, not to the stretches between them.
    expect(Math.min(...ecken.map((p) => Math.hypot(p[0] - x, p[1] - z)))).toBeGreaterThan(20);
  }
});
