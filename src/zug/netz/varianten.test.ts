/*
 * Checks new lines as seen from a station: the detour without them, the way to their building site
 * and the names shown for it. The adlertunnel of the test network serves as the example
 * throughout.
 */
import { beforeEach, expect, it } from "vitest";
import { setzeTestnetz } from "../daten/testnetz.testhilfe.ts";
import { TUNNELPROJEKTE } from "./tunnelprojekte.ts";
import { baugleiseAm, baustelleAm, bauvariantenAm, istBaugleis, zielName } from "./varianten.ts";

beforeEach(() => setzeTestnetz());

it("nennt zu jedem Neubau den Umweg ohne ihn, auch wenn er schon offen ist", () => {
  const adler = { variante: "adlertunnel", von: "Muttenz", nach: "Liestal", laengeM: 8400, umwegM: 9500 };
  expect(bauvariantenAm("Liestal")).toEqual([{ ...adler, gebaut: false }]);
  // The line's own key is dropped before the detour is measured, so umwegM stays 9500 once it is
  // built.
  expect(bauvariantenAm("Liestal", ["adlertunnel"])).toEqual([{ ...adler, gebaut: true }]);
  expect(bauvariantenAm("Luzern")).toEqual([]);
});

it("misst die Baustelle vom Bahnhof zum nächsten Tunnelmund", () => {
  expect(baustelleAm("adlertunnel", "Muttenz")).toMatchObject({
    portalM: 1400,
    rueckwaerts: false,
    anderes: "Liestal",
  });
  // Distances count from the station asked: the far tunnel mouth lies at 6700 of 8400 m, which
  // leaves 1700 from Liestal. The building track stops one metre short, hence 1699 below.
  expect(baustelleAm("adlertunnel", "Liestal")).toMatchObject({ portalM: 1700, rueckwaerts: true, anderes: "Muttenz" });
  expect(baustelleAm("adlertunnel", "Pratteln")).toBeNull();
  expect(baugleiseAm("Liestal")).toEqual([
    { variante: "adlertunnel", ziel: "baustelle:adlertunnel", name: "Baustelle Adlertunnel", laengeM: 1699 },
  ]);
});

it("benennt Ziele für die Anzeige", () => {
  // On a plain object, constructor would find an inherited function named Object, so only real
  // stations may be looked up.
  expect(["baustelle:greina", "Olten", "Abzweig Basel SBB Ost", "constructor"].map(zielName)).toEqual([
    "Baustelle greina",
    "Olten",
    "Abzweig Basel SBB Ost",
    "constructor",
  ]);
  expect([istBaugleis("baustelle:x"), istBaugleis("Olten"), istBaugleis(null)]).toEqual([true, false, false]);
});

it("verlangt nur Neubauten, die es als Projekt gibt", () => {
  for (const { erstNach } of Object.values(TUNNELPROJEKTE)) {
    if (erstNach) expect(TUNNELPROJEKTE).toHaveProperty(erstNach);
  }
});
