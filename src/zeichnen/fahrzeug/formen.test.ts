/*
 * Pins down the exact path text of the basic shapes, including rounding, mirroring and rotation,
 * so a change in number format shows up here as well.
 */
import { expect, it } from "vitest";
import { drehePfad, drehkoerper, ellipsenPfad, svg } from "./formen.ts";

it("rundet Halbe aufwärts und kennt keine negative Null", () => {
  expect(svg`${0.125} ${-0.125} ${-0.004} ${3}`).toBe("0.13 -0.12 0 3");
});

it("spiegelt einen Drehkörper samt seinen Kurvengriffen", () => {
  expect(drehkoerper(10, "", [3, 0], [2, -1, 2, -2], [1, -5])).toContain(
    'd="M7 0Q8 -1 8 -2L9 -5L11 -5L12 -2Q12 -1 13 0Z"',
  );
});

it("dreht Vorlagen und Ellipsen", () => {
  // The point (1, 0), turned a quarter and doubled, lands 2 below the centre: (5, 7).
  expect(drehePfad([["M", [1, 0]], ["Q", [0, 1], [-1, 0]], "Z"], 5, 5, Math.PI / 2, 2)).toBe("M5 7Q3 5 5 3Z");
  expect(ellipsenPfad(0, 0, 2, 1, Math.PI / 2)).toBe("M0 -2A2 1 90 0 1 0 2A2 1 90 0 1 0 -2Z");
});
