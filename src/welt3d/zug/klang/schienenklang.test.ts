/*
 * Checks what a listener beside the track is told about axles, brakes and the next tunnel. The
 * track is laid straight and flat along x, with a tunnel from 1000 m on. `hoere` puts an engine
 * with two wagons on it and returns the message of one frame.
 */
import { expect, it } from "vitest";
import { leseLadung } from "../../../zeichnen/zug/wagenposten.ts";
import { legeZugMittigAus } from "../../../zeichnen/zug/zugliste.ts";
import { linie, SCHRITT, setzeLinie } from "../../gleis/linie.ts";
import type { Zugverband } from "../verband/zugverband.ts";
import { Schienenhoerer } from "./schienenklang.ts";

const N = 1000;
const je = (wert: (s: number) => number) => Array.from({ length: N + 1 }, (_, k) => wert(k * SCHRITT));
setzeLinie({
  ...{ ...linie, N, gx: Float64Array.from(je((s) => s)), gz: new Float64Array(N + 1), gh: new Float32Array(N + 1) },
  tunnel: Uint8Array.from(je((s) => Number(s >= 1000))),
});

function hoere(s: number, wagen: { nummer: number; staerke: number; blockiert: boolean }[] = []) {
  const fahrzeuge = legeZugMittigAus(leseLadung("Kohle:2"), "t3");
  // Holds just the fields that Schienenhoerer reads. No wheel has a `klotz`, so braking can be
  // heard on wagons only, and the empty engine parts mean no `motorOrte`.
  const zug = {
    ...{ s, richtung: 1, lokNr: 0, fahrzeuge, lokTeile: fahrzeuge.map(() => []) },
    teile: fahrzeuge.map(({ mitteM, laengeM }) => ({ mitteM, ruheM: mitteM, laengeM, cx: 5 * laengeM })),
    zugMasse: fahrzeuge.map(() => ({ raeder: [15, 50].map((x) => ({ x, klotz: [] })) })),
  } as unknown as Zugverband;
  // Stands 20 m to the side at the height of the sound source and looks straight at the track.
  // With tan 0.4 the picture reaches 8 m to each side, so both train ends are clamped to 1 and -1.
  const hoerer = { x: s, y: 0.5, z: 20, vx: 0, vy: 0, vz: -1, rx: 1, rz: 0, tan: 0.4 };
  return new Schienenhoerer(zug).hoere(hoerer, { lok: 1, lokBlockiert: false, wagen }, 0);
}

it("hört die Spitze rechts, den Schluss links und nur Räder, an denen etwas bremst", () => {
  const { achsen, bremse, luftM } = hoere(100, [{ nummer: 2, staerke: 0.2, blockiert: true }]);
  expect(achsen.map(({ w }) => w)).toEqual([0, 0, 1, 1, 2, 2]);
  expect([achsen[0].s, achsen[5].s]).toEqual([1, -1]);
  // The blocked wagon reports 1 instead of its 0.2.
  expect(bremse.map(({ staerke, d }) => [staerke, d])).toEqual(achsen.slice(4).map(({ d }) => [1, d]));
  expect(luftM).toBeCloseTo(20, 0);
});

it("kündigt einen Tunnel nur kurz vor seiner Einfahrt an", () => {
  // At 540 the entrance is still over 400 m from the tip. At 600 the tip, half a train ahead of
  // the middle, is just close enough. At 1100 it is already inside.
  expect([540, 600, 1100].map((s) => hoere(s).tunnelVor?.s)).toEqual([undefined, 1000, undefined]);
});
