/*
 * A length of 20 m must split into two pieces even when it is a nanometre off, while 20.1 m really
 * needs three.
 */
import { expect, it } from "vitest";
import { verdichte } from "./polylinie.ts";

it.each([-1, 0, 1])(
  "teilt 20 m in zwei Stücke, auch wenn der Rechner die letzte Stelle anders rundet (%d)",
  (fehler) => {
    expect(
      verdichte(
        [
          [500_000, 0],
          [500_020 + fehler * 1e-9, 0],
        ],
        10,
      ),
    ).toHaveLength(3);
    expect(
      verdichte(
        [
          [0, 0],
          [20.1, 0],
        ],
        10,
      ),
    ).toHaveLength(4);
  },
);
