/*
 * Packs a block of 100 by 100 cells with river data in cells 0, 9999 and 4200 to 4259, and expects
 * unpacking to restore it exactly.
 */
import { expect, it } from "vitest";
import { entpackeFluss, packeFluss } from "./flusspaket";

it("bringt jede Zelle am Fluss unverändert an und lässt die übrigen leer", () => {
  const feld = (je: number, wert: (k: number) => number) =>
    Float32Array.from({ length: 10_000 * je }, (_, k) => wert(k));
  const amFluss = (k: number) => k === 0 || k === 9999 || (k >= 4200 && k < 4260);
  const block = {
    s: feld(1, (k) => (amFluss(k) ? 400 + k / 7 : Number.NaN)),
    g: feld(6, (k) => (amFluss(Math.floor(k / 6)) ? k : 0)),
    nah: feld(1, (k) => (amFluss(k) ? k / 3 : Number.NaN)),
    t: feld(1, (k) => (amFluss(k) ? -k : Number.NaN)),
  };
  const paket = packeFluss(block);
  // 62 cells of ten numbers at four bytes make 2480 bytes.
  expect(paket.byteLength).toBeLessThan(3000);
  expect(entpackeFluss(paket)).toEqual(block);
});
