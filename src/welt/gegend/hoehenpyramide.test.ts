/*
 * Heights from a formula landscape are packed into bytes and read back, once to check the
 * permitted error and the end position, once to check that neighbouring tiles agree along their
 * shared edges.
 */
import { describe, expect, it } from "vitest";
import { leseHoehen, schreibeHoehen } from "./hoehenpyramide.ts";

const N = 64;
const land = (x: number, z: number) => 400 + 900 * Math.sin(x / 23) * Math.cos(z / 17) + 0.1 * x * Math.sin(z);
const packe = (x0: number, z0: number, darf: (x: number, z: number) => number) => {
  const bei = (k: number): [number, number] => [x0 + (k % (N + 1)), z0 + Math.floor(k / (N + 1))];
  const soll = Array.from({ length: (N + 1) ** 2 }, (_, k) => land(...bei(k)));
  // The 7 and the 9 are foreign bytes around the grid: reading starts at index 1 and must stop
  // exactly on the 9.
  const bytes = Uint8Array.from([7, ...schreibeHoehen(soll, N, (k) => darf(...bei(k))), 9]);
  return { soll, bytes, ...leseHoehen(bytes, 1, N) };
};

describe("Höhengitter einer Kachel", () => {
  it("weicht höchstens so weit ab wie erlaubt und endet am eigenen Ende", () => {
    const darf = (x: number) => (x < 20 ? 0.3 : 4);
    const { soll, werte, ende, bytes } = packe(0, 0, darf);
    expect(ende).toBe(bytes.length - 1);
    const zuWeit = soll.filter((h, k) => Math.abs(werte[k] - h) > darf(k % (N + 1)) + 0.13);
    expect(zuWeit).toEqual([]);
  });

  it("liest auf gemeinsamen Kanten in beiden Kacheln dieselbe Zahl", () => {
    // The allowance of 1 to 5 m depends on world coordinates, so both tiles use the same one at a
    // shared point.
    const darf = (x: number, z: number) => 1 + ((x * 7 + z * 3) % 5);
    const mitte = packe(N, N, darf).werte;
    const links = packe(0, N, darf).werte;
    const oben = packe(N, 0, darf).werte;
    for (let k = 0; k <= N; k++) {
      expect(mitte[k * (N + 1)]).toBe(links[k * (N + 1) + N]);
      expect(mitte[k]).toBe(oben[N * (N + 1) + k]);
    }
  });
});
