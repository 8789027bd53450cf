/*
 * Checks on a level track of 101 samples that both end samples allow a crossing and indices beyond
 * them do not.
 */
import { expect, it } from "vitest";
import { Flussindex } from "./flussindex.ts";
import { uebergangsplaetze } from "./uebergangsplatz.ts";

it("kennt jenseits der Gleisenden keinen Platz", () => {
  const n = 100;
  const gleis = {
    key: "A|B",
    n,
    x: Float64Array.from({ length: n + 1 }, (_, k) => 2 * k),
    z: new Float64Array(n + 1),
    h: new Float32Array(n + 1).fill(400),
    tunnel: new Uint8Array(n + 1),
    sperre: new Uint8Array(n + 1),
  };
  // Ground and track both lie at 400, so height rules nothing out.
  const taugt = uebergangsplaetze(gleis, { hoehe: () => 400 }, new Flussindex([]));
  expect([-3, 0, n, n + 3].map(taugt)).toEqual([false, true, true, false]);
});
