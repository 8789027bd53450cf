// Vierzig Wagen teilen sich mit Lok und Rauch 1,5 ms je Bild.
import type { Vector2 } from "three";
import { bench, describe, vi } from "vitest";
import { ladeProbesatz, probekamera, probezug } from "./modelle.testhilfe.ts";
import { wagenbedarf } from "./wagenbedarf.ts";
import { Wagenreihe } from "./wagenreihe.ts";

// Replaces the track by a straight line along x, so the benchmark does not pay for real track
// geometry; the other fields of ziel stay untouched.
vi.mock("../gleis/linie", async (echt) => ({
  ...(await echt<object>()),
  gleisBei(s: number, _: number, ziel: { x: number }) {
    ziel.x = s;
    return ziel;
  },
}));

/**
 * 8 + 10 + 6 + 4 + 6 + 6 makes the forty wagons. The stock is derived from the same train, so none
 * is left out for lack of room.
 */
const zug = probezug("Personenwagen:zweiachser3:8,Kohle:10,Mehl^BH:6,Uhren:4,Holz:6,Bier:6");
const reihe = new Wagenreihe(zug, await ladeProbesatz(Object.fromEntries(wagenbedarf(zug.fahrzeuge))));

describe("vierzig Wagen", () => {
  for (const [name, pxJeMeter] of [
    ["alle nah", 30],
    ["alle fern", 10],
  ] as const) {
    const kamera = probekamera(pxJeMeter);
    // So weit, dass der ganze Zug ins Bild passt.
    const bild = { getDrawingBufferSize: (ziel: Vector2) => ziel.set(20_000, 10_000) };
    // Ten times the distance shows more of the train but shrinks each metre; the wide picture
    // above makes up for it.
    kamera.position.z *= 10;
    // Both runs share the wagon states, so the first 15 frames of the far run still blend from
    // near to far.
    bench(name, () => {
      reihe.stelle();
      reihe.satz.stelle(reihe.staende, 0, kamera, bild);
    });
  }
});
