import { beforeAll, expect, test } from "vitest";
import { ladeTestdaten } from "../../zug/daten/spieldaten.testhilfe";
import { kaufZeile } from "./kaufzeile";

beforeAll(ladeTestdaten);

test("eine Preiszeile nennt Stückpreise und ganze Stücke", () => {
  const zeile = kaufZeile("Olten", "k", "Kohle", 300, 2.5, 1, 0, "0", true);
  expect(zeile).toMatchObject({ gut: "Kohle", vorlaeufig: true });
  expect(zeile.preisVon).toBe(zeile.preisBis);
  expect(Number.isInteger(zeile.mengeVon)).toBe(true);
});
