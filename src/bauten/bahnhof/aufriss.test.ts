/*
 * Draws the elevation for four countries in four sizes and checks its nominal width, the escaping
 * of the station name and that no broken numbers reach the SVG.
 */
import { expect, it } from "vitest";
import { breiteVon } from "../bahnhofsbauten.ts";
import { bahnhofsaufriss } from "./aufriss.ts";

it.each([
  ["CH", [7, 24, 46, 112]],
  ["DE", [7, 26, 46, 114]],
  ["FR", [6, 21, 42, 110]],
  ["IT", [6, 20, 42, 112]],
] as const)("%s: jeder Aufriss hat seine Breite und trägt den Namen unschädlich", (land, breiten) => {
  // The index i ties each size to its width, so this list and the numbers in the table must keep
  // the same order.
  (["haltestelle", "klein", "mittel", "gross"] as const).forEach((groesse, i) => {
    expect(breiteVon(land, groesse)).toBe(breiten[i]);
    // The drawn width is 18 times the nominal metres, 126 for the 7 metres of the smallest Swiss
    // stop, and the constant 0.5 replaces a random source so that runs repeat.
    const svg = bahnhofsaufriss(land, groesse, 'A<B&"')(0, 0, 18 * breiten[i], "#cfd8de", () => 0.5);
    // The leading bracket and the closing tag pin the whole text content, so a shortened or doubly
    // escaped name fails as well.
    expect(svg).toContain(">A&lt;B&amp;&quot;</text>");
    expect(svg).not.toMatch(/NaN|undefined|(width|height)="-/);
  });
});
