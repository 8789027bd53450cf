/*
 * Checks the building plan of a bridge against a table that goes from no information at all to a
 * fully described one. Each row holds the input, then the expected type, height, deck position and
 * field lengths, and becomes a test of its own named after its values.
 */
import { expect, test } from "vitest";
import { type Brueckenangabe, brueckenArt } from "./brueckenArt.ts";

test.for<[Brueckenangabe, string, number, string, number[]]>([
  [{}, "blechtraeger", 4.33, "unten", [20]],
  [{ groesse: "gross", ueber: "tal" }, "steinbogen", 6, "unten", [10, 10, 10, 10]],
  [{ laenge_m: 12 }, "steinbogen", 3.8, "unten", [12]],
  [{ laenge_m: 300, spannweite_m: 95, hoehe_m: 10 }, "fachwerk", 10, "oben", [100, 100, 100]],
  [
    { laenge_m: 100, bauart: "stein_mit_fachwerk", oeffnungen: 2 },
    "stein_mit_fachwerk",
    8,
    "unten",
    [12.5, 12.5, 50, 12.5, 12.5],
  ],
  [{ laenge_m: 30, bauart: "stein_mit_blechtraeger" }, "stein_mit_blechtraeger", 5, "unten", [6, 18, 6]],
  [{ laenge_m: 12, bauart: "stein_mit_fachwerk" }, "stein_mit_fachwerk", 3.8, "unten", [12]],
  [{ bauart: "holz" }, "holz", 4.33, "oben", [5, 5, 5, 5]],
  [{ bauart: "holz", lage: "unten" }, "holz", 4.33, "unten", [20]],
  [{ laenge_m: 60, bauart: "blechtraeger", oeffnungen: 5 }, "blechtraeger", 7, "unten", [12, 12, 12, 12, 12]],
])("%j", ([angabe, bauart, hoehe, lage, felder]) => {
  const bau = brueckenArt(angabe);
  // Heights may be fractions, such as 3 + 20 / 15 = 4.333, so they are compared only closely.
  expect(bau).toMatchObject({ bauart, hoehe: expect.closeTo(hoehe), lage });
  // The lengths must match in number and order.
  expect(bau.felder.map(({ bM }) => bM)).toEqual(felder);
});
