/*
 * Puts one tower at different spots around a train at the origin and checks whether blickfang
 * credits it with a gain, given its depth, angle, size and the terrain before it.
 */
import { expect, it } from "vitest";
import { blickfang } from "./blickfang.ts";

// Der Zug steht im Nullpunkt, das Auge 100 m südlich davon.
const AUGE = { x: 0, y: 10, z: 100, ax: 0, az: 1, abstandM: 100, format: 2, hinab: 5, zugY: -0.4 };
const turm = (x: number, z: number, h = 60) => [{ x, y: 0, z, b: 30, h, reiz: 1 }];
const ebene = () => 0;

// Depth here is 100 - z and must reach 80, so z = 50 is skipped while z = -600 gives 700.
it.each([
  ["hinter dem Zug", 100, -600, ebene, true],
  ["zwischen Auge und Zug", 0, 50, ebene, false],
  ["im Rücken", 0, 600, ebene, false],
  ["neben dem weitesten Bild", -600, -600, ebene, false],
  ["im Dunst", 0, -20000, ebene, false],
  ["hinter einem Rücken", 0, -600, (_: number, z: number) => (Math.abs(z + 300) < 80 ? 50 : 0), false],
])("ein Turm %s", (_, x, z, gelaende, zieht) => {
  expect(blickfang(turm(x, z), AUGE, gelaende).gewinn > 0).toBe(zieht);
});
