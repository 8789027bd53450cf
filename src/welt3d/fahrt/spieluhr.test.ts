import { expect, it } from "vitest";
import { Spieluhr } from "./spieluhr.ts";

it("stempelt eine Lage so, wie sie entstand, auch wenn die Post einmal lange braucht", () => {
  const uhr = new Spieluhr();
  // Die Welt begann 3 s nach dem Spiel; unterwegs ist die Post 2, dann 80 und wieder 2 ms.
  expect(uhr.hier(5000, 2002)).toBe(2002);
  expect(uhr.hier(5100, 2180)).toBe(2102);
  expect(uhr.hier(5200, 2202)).toBe(2202);
});

it("findet zur rechten Zeit, wenn die erste Post im Laden hängen blieb", () => {
  const uhr = new Spieluhr();
  uhr.hier(5000, 2900);
  expect(uhr.hier(5100, 2101)).toBe(2101);
  expect(uhr.hier(5200, 2230)).toBe(2201);
});
