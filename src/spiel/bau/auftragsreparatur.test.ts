/*
 * Checks the repair of construction orders on real damage spots from the test data, which must be
 * loaded before the first test. One test feeds an order in an old shape and expects it to be
 * completed once, the other checks that requested amounts are brought into the range of today's
 * plan. Both work on the orders in place.
 */
import { beforeAll, describe, expect, test } from "vitest";
import type { Bauauftrag } from "../../zug/bau/bauauftraege.ts";
import { schadstellenAm } from "../../zug/bau/schadstellen.ts";
import { ladeTestdaten } from "../../zug/daten/spieldaten.testhilfe.ts";
import { abschnitte } from "../../zug/netz/netz.ts";
import { kappeLieferungen, repariereBauauftraege } from "./auftragsreparatur.ts";

beforeAll(ladeTestdaten);

describe("Bauaufträge älterer Spielstände", () => {
  function schadstelleMitMaterial() {
    for (const { von } of abschnitte) {
      // Only bridges and building sites are accepted, because the tests need a spot with known
      // goods.
      const stelle = schadstellenAm(von).find(({ art }) => art === "bruecke" || art === "baustelle");
      if (stelle) return { bahnhof: von, stelle };
    }
    throw new Error("Keine Schadstelle in den Daten.");
  }

  test("bekommen Gebühr und Umfang, aber nur einmal", () => {
    const { bahnhof, stelle } = schadstelleMitMaterial();
    // Lacks the total size and carries a price instead of a fee, hence the cast.
    const alt = {
      art: "stelle",
      ziel: stelle.id,
      name: stelle.name,
      bahnhoefe: [bahnhof],
      liefern: { Holz: 1 },
      abfahren: {},
      abnehmer: [{ bahnhof: "Olten", preis: 50 }],
    } as unknown as Bauauftrag;
    const auftraege = { a: alt };
    expect(repariereBauauftraege(auftraege)).toEqual(["a"]);
    expect(alt.gesamtWagen).toBeGreaterThanOrEqual(1);
    // A price of 50 paid to the player becomes a fee of -50, and the missing distance becomes 0.
    expect(alt.abnehmer).toEqual([{ bahnhof: "Olten", km: 0, gebuehr: -50 }]);
    // A second run must report nothing, or every load would change the order again.
    expect(repariereBauauftraege(auftraege)).toEqual([]);
  });

  test("verlangen nicht mehr, als die Stelle braucht", () => {
    const { bahnhof, stelle } = schadstelleMitMaterial();
    const gut = stelle.art === "bruecke" ? "Stahl" : "Holz";
    const auftrag = (liefern: Record<string, number>): Bauauftrag => ({
      art: "stelle",
      ziel: stelle.id,
      name: "",
      bahnhoefe: [bahnhof],
      liefern,
      abfahren: {},
      gesamtWagen: 1,
    });
    // Too much, less than nothing, and a good the plan does not know; the last order must stay
    // untouched.
    const auftraege = { viel: auftrag({ [gut]: 1e6 }), wenig: auftrag({ [gut]: -3 }), fremd: auftrag({ Käse: 1e6 }) };
    kappeLieferungen(auftraege);
    expect(auftraege.viel.liefern[gut]).toBeLessThan(1000);
    expect(auftraege.wenig.liefern[gut]).toBe(0);
    expect(auftraege.fremd.liefern).toEqual({ Käse: 1e6 });
  });
});
