/*
 * Checks the finished SVG text of a buffer pair on a vehicle 60 units long whose beams sit at 2
 * and 59.5.
 */
import { expect, it } from "vitest";
import { palette } from "./palette.ts";
import { zeichnePufferpaar } from "./puffer.ts";

const paar = (enden?: Parameters<typeof zeichnePufferpaar>[2]) =>
  zeichnePufferpaar({ vorn: 2, hinten: 59.5 }, 60, enden, palette(40, "sommer"));
const zaehle = (bild: string, muster: RegExp) => bild.match(muster)?.length ?? 0;

it("lässt die Teller drei Einheiten überstehen, wo auch die Bohle sitzt", () => {
  expect(paar({ hinten: false })).toMatch(/translate\(2 -10.5\) scale\(-1 1\).*x="4.55" y="-1.75" width="0.45"/);
  expect(paar({ vorn: false })).toMatch(/translate\(59.5 -10.5\) scale\(1 1\).*x="3.05" y="-1.75" width="0.45"/);
});

// The screw coupling holds the only circle in a buffer drawing, so counting circles counts
// couplings.
it("hängt die Schraubenkupplung nur an freie Enden", () => {
  const gewichte = [paar(), paar({ gekuppelt: { vorn: true } }), paar({ vorn: false, gekuppelt: { hinten: true } })];
  expect(gewichte.map((bild) => zaehle(bild, /<circle/g))).toEqual([2, 1, 0]);
});
