/*
 * Checks that each part of the stop message uses the singular for one passenger and the plural for
 * several.
 */
import { expect, test } from "vitest";
import { haltMeldung } from "./haltmeldung.ts";

const halt = { bahnhof: "Olten", restS: 0 };

test("Einer und mehrere stehen im Satz, wie man sie spricht", () => {
  const meldung = (wieder: number, mit: number, geblieben: number) =>
    haltMeldung({ ...halt, wieder, mit }, true, geblieben).split(" · ");
  expect(meldung(1, 1, 1)).toEqual([
    "Zu früh abgefahren",
    "1 stieg wieder aus, der Zug hält nicht mehr an seinem Ziel",
    "1 kam nicht mehr raus und fährt mit",
    "1 blieb am Bahnsteig",
  ]);
  // slice(1) skips the part about leaving early; with wieder at 0 its part is missing altogether.
  expect(meldung(0, 2, 3).slice(1)).toEqual(["2 kamen nicht mehr raus und fahren mit", "3 blieben am Bahnsteig"]);
});
