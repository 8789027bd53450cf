/*
 * Checks how a row of wagons is laid along a track: their pose, couplings, air hoses, buffers and
 * brakes. The real track is replaced by a rising arc with simple formulas, so the expected angles
 * and offsets can be worked out by hand. Each call of stelle builds a fresh train, lets the test
 * alter it, places the row and returns the wagon states in train order. The loaded set is shared,
 * as these tests never draw with it.
 */
import { Vector3 } from "three";
import { beforeAll, expect, it, vi } from "vitest";
import { effektStand } from "../zug/eigen/effektstand.ts";
import type { Zugverband } from "../zug/verband/zugverband.ts";
import { ladeProbesatz, probezug } from "./modelle.testhilfe.ts";
import type { Wagensatz3d } from "./satz/wagensatz.ts";
import { Wagenreihe } from "./wagenreihe.ts";

// Ein Rechtsbogen von 100 m Halbmesser, der mit 20 Promille steigt.
vi.mock("../gleis/linie", async (echt) => ({
  ...(await echt<object>()),
  gleisBei: (s: number, _: number, ziel: object) =>
    Object.assign(ziel, { x: 100 * Math.sin(s / 100), z: 100 - 100 * Math.cos(s / 100), h: 0.02 * s }),
}));
vi.spyOn(console, "info").mockImplementation(() => {});

const [DZUG, DREIACHSER] = ["Personenwagen:dzug", "Personenwagen:dreiachser"];
let satz: Wagensatz3d;
beforeAll(async () => {
  satz = await ladeProbesatz({ [DZUG]: 1, [DREIACHSER]: 1, Kohle: 2 });
}, 30_000);

function stelle(aendere?: (zug: Zugverband) => void) {
  const zug = probezug(`${DZUG}:1,${DREIACHSER}:1,Kohle:2`);
  aendere?.(zug);
  const reihe = new Wagenreihe(zug, satz);
  reihe.stelle();
  return reihe.staende;
}

it("im Bogen folgen Drehgestelle und Mittelachse dem Gleis, und die Wagen steigen mit ihm", () => {
  const [dzug, dreiachser] = stelle();
  // The bogies sit 6.2 m from the middle, and on a radius of 100 m that turns each by 6.2 / 100 =
  // 0.062 rad, in opposite directions.
  expect(dzug.drehgestelle).toEqual([expect.closeTo(-0.062, 3), expect.closeTo(0.062, 3)]);
  // The rise of the arc over the chord between the outer axles: 3.6² / 200 = 0.065 m to one side.
  expect(dreiachser.mittelachse).toBeCloseTo(-(3.6 ** 2) / 200, 3);
  expect(new Vector3(1, 0, 0).transformDirection(dzug.matrix).y).toBeCloseTo(0.02, 3);
});

it("zwischen zwei Fahrzeugen hängt genau eine Kupplung, und die Luft endet am letzten Personenwagen", () => {
  const staende = stelle();
  // Four joints, counting the one in front of the first wagon, and four couplings. The first wagon
  // reaches forward, and all but the last reach back.
  expect(staende.map(({ kupplung }) => [kupplung.vorn !== null, kupplung.hinten !== null])).toEqual([
    [true, true],
    [false, true],
    [false, true],
    [false, false],
  ]);
  // Where the wagon ahead has hung its coupling in, the front one is out of use, so this is true
  // from the second wagon on.
  expect(staende.map(({ kupplungAus }) => kupplungAus.vorn)).toEqual([false, true, true, true]);
  expect(staende[2].kupplungLaengeM.hinten! - staende[0].kupplungLaengeM.hinten!).toBeCloseTo(0.1);
  // Only the joint between the two coaches carries air: the rear of the first and the front of the
  // second.
  expect(staende.map(({ luft }) => [luft.vorn !== null, luft.hinten])).toEqual([
    [false, true],
    [true, false],
    [false, false],
    [false, false],
  ]);
});

it("ein auflaufender Wagen drückt beide Puffer, und gebremst wird nach der Nummer des Wagens", () => {
  // The entries stand in the order 4, 2, so matching them by position would fail. Their strengths
  // are 4 / 4 = 1 and 2 / 4 = 0.5.
  effektStand.bremsen.wagen = [4, 2].map((nummer) => ({ nummer, staerke: nummer / 4, blockiert: false }));
  const staende = stelle(({ teile }) => {
    // Pushes the last wagon 10 cm towards the one ahead; the two facing buffers share this, 5 cm
    // each.
    teile.at(-1)!.mitteM += 0.1;
  });
  expect([staende[2].puffer.hinten, staende[3].puffer.vorn]).toEqual([expect.closeTo(0.05), expect.closeTo(0.05)]);
  expect(staende.map(({ bremse }) => bremse)).toEqual([0, 0.5, 0, 1]);
});
