/*
 * Feeds the reader of the depot report with a mix of valid and broken entries and checks that only
 * the valid ones survive, sorted and with defaults filled in.
 */
import { beforeAll, expect, test } from "vitest";
import { ladeTestdaten } from "../../zug/daten/spieldaten.testhilfe.ts";
import { gesellschaftsLagerAusBericht } from "./lagerbericht.ts";

beforeAll(ladeTestdaten);

test("der Lagerbericht des Dienstes wird geprüft, bevor er zählt", () => {
  const lager = gesellschaftsLagerAusBericht(
    {
      groesse_kg: -1,
      bau: [{ kg: 1000, fertig_ms: 5, von: "Anna" }, { kg: 0, fertig_ms: 5 }, "x"],
      lager: [
        { gut: "Kohle", kg: 10 },
        { gut: "Holz", kg: 20000, ablauf_ms: 7 },
        { gut: 3, kg: 9 },
        { gut: "Sand", kg: 0.5 },
      ],
    },
    (geplantKg, kg) => [geplantKg, kg.get("Holz")],
  );
  // The size of -1 is replaced by the basic size.
  expect(lager.groesseKg).toBe(300000);
  // The numeric name and the half kilogram are dropped, and the heavier wood moves ahead.
  expect(lager.waren.map(({ gut }) => gut)).toEqual(["Holz", "Kohle"]);
  expect(lager.waren[0]).toMatchObject({ ablaufMs: 7, zuWenig: "zu wenig für einen Wagen" });
  expect(lager.bau).toEqual([{ kg: 1000, fertigMs: 5, von: "Anna" }]);
  // No planned size is given, so it is 300000 + 1000 under construction = 301000.
  expect(lager.ausbau).toEqual([301000, 20000]);
  expect(gesellschaftsLagerAusBericht(null, () => 0).waren).toEqual([]);
});
