/*
 * Draws a wagon roof, picks the gloss line out of the SVG and compares points along it with the
 * edge of the roof at the same place.
 */
import { expect, it } from "vitest";
import { palette } from "../fahrzeug/palette.ts";
import { dachHoehe, zeichneWagendach } from "./beschlaege.ts";
import { waehleWagenfarben } from "./wagenfarben.ts";

it("lässt den Glanz des Dachs nirgends über das Blech hinausstehen", () => {
  const [von, bis, oben, hoehe] = [2.2, 61.8, -31.6, 2.2];
  const bild = zeichneWagendach(
    von,
    bis,
    oben,
    hoehe,
    waehleWagenfarben(palette(40, "sommer"), () => 0.5),
  );
  const [glanz] = [...bild.matchAll(/<path d="M(\S+) (\S+)Q(\S+) (\S+) (\S+) ([^"Z]+)"/g)].map((treffer) =>
    treffer.slice(1).map(Number),
  );
  const [x0, y0, x1, y1, x2, y2] = glanz;
  // Half of the gloss line's stroke width of 0.35.
  const halbeBreite = 0.175;
  for (let t = 0; t <= 1; t += 0.1) {
    const bei = (a: number, b: number, c: number) => (1 - t) ** 2 * a + 2 * t * (1 - t) * b + t ** 2 * c;
    const blech = dachHoehe(bei(x0, x1, x2), von, bis, oben, hoehe);
    // Heights grow downwards, so a larger value means that even the stroke's upper edge lies below
    // the roof's edge.
    expect(bei(y0, y1, y2) - halbeBreite).toBeGreaterThan(blech);
  }
});
