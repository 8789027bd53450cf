/*
 * Runs gleicheAus on small synthetic chains and checks the heights it leaves in `h` and in the
 * nodes, since it returns nothing. Lower, upper and wanted ground share one array, so each point
 * is pulled to a single height.
 */
import { expect, it } from "vitest";
import { gleicheAus, type Kette, type Knoten } from "./ausgleich.ts";

const fest = (hoehe: number): Knoten => ({ hoehe, soll: hoehe, gewicht: Infinity });

function kette(von: Knoten, nach: Knoten, boden: (i: number) => number, promille: number): Kette {
  const hoehen = Float32Array.from({ length: 61 }, (_, i) => boden(i));
  // The limit is in metres per step: 25 per mille becomes 2.5 m, which fits steps of 100 m.
  const [gewicht, grenze] = [new Float32Array(61).fill(1), new Float32Array(60).fill(promille / 10)];
  return {
    von,
    nach,
    h: new Float64Array(61).fill(von.hoehe),
    tief: hoehen,
    hoch: hoehen,
    soll: hoehen,
    gewicht,
    grenze,
    steifheit: 20,
  };
}

it("folgt einer langen Rampe, aber keinem Buckel, und hält die Grenzneigung", () => {
  const rampe = kette(fest(100), fest(160), (i) => 100 + Math.max(0, i - 30) * 2, 25);
  const buckel = kette(fest(70), fest(70), (i) => (i > 27 && i < 33 ? 110 : 70), 25);
  // Climbing 40 m at 1 m per step takes at least 40 of the 60 steps, so the line must leave the
  // ground around the edge.
  const stufe = kette(fest(100), fest(140), (i) => (i < 30 ? 100 : 140), 10);
  gleicheAus([rampe, buckel, stufe], 400);
  expect(rampe.h[50] - rampe.h[40]).toBeGreaterThan(17);
  expect(rampe.h[15]).toBeLessThan(102);
  expect(buckel.h[30]).toBeLessThan(76);
  expect(Math.max(...stufe.h.slice(1).map((h, i) => h - stufe.h[i]))).toBeLessThan(1.02);
});

it("holt einen Bahnhof, dessen Punkt am Hang gemessen wurde, zu seiner Linie herunter", () => {
  const amHang: Knoten = { hoehe: 180, soll: 180, gewicht: 1 };
  gleicheAus([kette(fest(100), amHang, () => 100, 20), kette(amHang, fest(100), () => 100, 20)], 400);
  expect(amHang.hoehe).toBeLessThan(103);
});
