/*
 * Runs loeseSchleifen on a track that climbs evenly and crosses itself, then reads three marks:
 * the lower track at the crossing, the same track well before it, and the upper track at the
 * crossing. The cases vary slope, ground height and a preset tunnel.
 */
import { expect, it } from "vitest";
import { loeseSchleifen } from "./schleifen.ts";

/** Gerade nach Osten, dann eine Schleife von 150 m, die bei x = 350 über die Gerade zurückkommt. */
function schleife(steigung: number, grundM: number, imBerg = false) {
  const bogen = 1.5 * Math.PI * 150;
  const ort = (s: number) => {
    const winkel = Math.min(bogen, Math.max(0, s - 500)) / 150;
    return [Math.min(s, 500) + 150 * Math.sin(winkel), 150 - 150 * Math.cos(winkel) - Math.max(0, s - 500 - bogen)];
  };
  const n = 800;
  const [x, z] = [0, 1].map((achse) => Float64Array.from({ length: n + 1 }, (_, i) => ort(2 * i)[achse]));
  const h = Float32Array.from(x, (_, i) => 2 * i * steigung);
  const [tunnel, bruecke] = [new Uint8Array(n + 1).fill(Number(imBerg), 100, 250), new Uint8Array(n + 1)];
  loeseSchleifen({ x, z, h, n }, tunnel, bruecke, (i) => h[i] - grundM);
  // The line is back at x = 350, z = 0 after 650 + bogen ≈ 1357 m, sample 678. At slope 0.04 it
  // lies about 40 m above sample 175, at 0.005 only 5 m.
  return [tunnel[175], tunnel[90], bruecke[Math.round((650 + bogen) / 2)]];
}

it("legt das untere Gleis in den Berg und das obere auf einen Viadukt, nur wo es sein muss", () => {
  expect(schleife(0.04, 25)).toEqual([1, 0, 1]);
  expect(schleife(0.04, 25, true)).toEqual([1, 0, 1]);
  expect(schleife(0.04, 60, true)).toEqual([1, 0, 0]);
  expect(schleife(0.005, 25)).toEqual([0, 0, 0]);
});
