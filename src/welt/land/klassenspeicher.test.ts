/*
 * Checks that the exact shoreline overrules the coarse raster on both sides of x = 1030, while
 * water cells whose centre lies before the shore stay water.
 */
import { expect, it } from "vitest";
import { erzeugeKlassenspeicher } from "./klassenspeicher.ts";
import { BLOCK_ZELLEN, LANDKLASSE } from "./landklassen.ts";

it("kennt das Seeufer genauer als seine Zellen und lässt breite Flüsse daneben Wasser", () => {
  // Der See beginnt bei x = 1030, mitten in einer Zelle; im Süden mündet ein Strom.
  const speicher = erzeugeKlassenspeicher((x) => (x > 400 ? { abstand: 1030 - x, spiegel: 400 } : null));
  const raster = Uint8Array.from({ length: BLOCK_ZELLEN ** 2 }, (_, k) =>
    k % BLOCK_ZELLEN > 20 || k > BLOCK_ZELLEN * 30 ? LANDKLASSE.wasser : LANDKLASSE.ort,
  );
  speicher.setzeKlassenBlock(0, 0, raster);
  const klassen = (x: number, z0: number) =>
    new Set(Array.from({ length: 40 }, (_, k) => speicher.klasse(x, z0 + 10 * k)));
  // Column 20 spans 1000 to 1050 m and is town in the raster, so there the water comes from the
  // shore distance of −1.
  expect(klassen(1031, 200)).toEqual(new Set([LANDKLASSE.wasser]));
  expect(klassen(1029, 200).has(LANDKLASSE.wasser)).toBe(false);
  expect(klassen(900, 200)).toEqual(new Set([LANDKLASSE.ort]));
  expect(klassen(900, 1590)).toEqual(new Set([LANDKLASSE.wasser]));
});
