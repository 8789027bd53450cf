/*
 * Draws each sample of MUSTERBUCH at 3 and 18 pixels per metre and lists by name those with empty
 * or malformed SVG.
 */
import { expect, it } from "vitest";
import { MUSTERBUCH, zeichneMuster } from "./musterbuch.testhilfe.ts";

it("der Baukasten zeichnet jede Art ohne Unsinn, groß wie klein", () => {
  const kaputt = MUSTERBUCH.filter(([, teil]) =>
    [3, 18]
      .map((px) => zeichneMuster(teil, px))
      .some((svg) => !svg || /NaN|undefined|Infinity|(width|height|r)="-|fill="(?!#|none)/.test(svg)),
  );
  expect(kaputt.map(([name]) => name)).toEqual([]);
});
