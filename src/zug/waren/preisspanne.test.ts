/*
 * Checks over 200 keys that the true value stays inside the range, the width stays bounded and a
 * key repeats its range.
 */
import { expect, it } from "vitest";
import { ungefaehr } from "./preisspanne.ts";

it("nennt Spannen, die den wahren Preis enthalten und für denselben Schlüssel gleich bleiben", () => {
  const lagen = new Set<number>();
  for (let i = 0; i < 200; i++) {
    const { von, bis } = ungefaehr(100, 0.25, `Ort${i}|Kohle|0`);
    expect(von).toBeLessThanOrEqual(100);
    expect(bis).toBeGreaterThanOrEqual(100);
    // The raw width is 50 times 0.6 to 1.4, so 30 to 70; rounding both ends shifts it by at most
    // 1.
    expect(bis - von).toBeGreaterThanOrEqual(29);
    expect(bis - von).toBeLessThanOrEqual(71);
    expect(ungefaehr(100, 0.25, `Ort${i}|Kohle|0`)).toEqual({ von, bis });
    lagen.add(von);
  }
  expect(lagen.size).toBeGreaterThan(20);
  expect(ungefaehr(100, 0, "k")).toEqual({ von: 100, bis: 100 });
  expect(ungefaehr(3, 1, "k", 5).von).toBeGreaterThanOrEqual(0);
});
