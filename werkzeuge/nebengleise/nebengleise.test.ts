/*
 * Loads the test data once, then checks for each listed section that begrabeneMeter yields no
 * entry, so none of its track counts as buried.
 */
import { beforeAll, expect, it } from "vitest";
import { ladeTestdaten } from "../../src/zug/daten/spieldaten.testhilfe.ts";
import { begrabeneMeter } from "./begraben.ts";

beforeAll(ladeTestdaten);

it.each([
  "Olten|Dulliken",
  "Reutlingen|Betzingen",
  "Niedervellmar|Cassel",
  "Bornitz (b. Zeitz)|Zeitz",
  "Inverigo|Merone",
  "Grünstadt|Albsheim (Eis)",
  "Großbothen|Tanndorf",
  "Würselen|Mariagrube",
  "Breslau-Mochbern|Viehweidenweiche",
  "Bochum Nord|Wiemelhausen",
  "St. Johann-Saarbrücken|Schleifmühle",
  "Abzweig Harleshausen Süd|Cassel Unterstadt",
  "Steele|Abzweig Steele Ost",
])("%s hat überall freie Schienen", { timeout: 30_000 }, (key) => {
  // Spread into an array, a failure shows the other section and its metres.
  expect([...begrabeneMeter(key)]).toEqual([]);
});
