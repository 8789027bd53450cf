/*
 * Calls kaufZeile with an uncertainty of 0, so both ends of a range coincide and the conversion
 * between wagon and crate can be checked exactly.
 */
import { beforeAll, expect, it } from "vitest";
import { ladeTestdaten } from "../../zug/daten/spieldaten.testhilfe.ts";
import { kaufZeile } from "./kaufzeile.ts";

beforeAll(ladeTestdaten);

it("zählt nur Ware in Kisten einzeln und nennt ganze Stücke", () => {
  const posten = { bahnhof: "A", seite: "k", preisJeWagen: 4000, bestandWagen: 3.5, jeStunde: 0.01 } as const;
  const zeile = (gut: string) => kaufZeile({ ...posten, gut, unsicherheit: 0, stufe: 10, vorlaeufig: true });
  // 3.5 wagons round down to 3 whole ones, and 0.01 an hour makes 0.24 a day.
  expect(zeile("Kohle")).toMatchObject({
    einheit: "Wagen",
    preisVon: 4000,
    preisBis: 4000,
    mengeVon: 3,
    jeTag: expect.closeTo(0.24),
    vorlaeufig: true,
  });
  const eier = zeile("Eier");
  expect(eier).toMatchObject({ einheit: "Kiste", mengeVon: Math.floor((3.5 * 4000) / eier.preisVon + 1e-6) });
  expect(eier.preisVon).toBeLessThan(1000);
});
