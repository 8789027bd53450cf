import { expect, test } from "vitest";
import { neuesTestspiel, spieleWeiter } from "../testspiel.testhilfe.ts";
import { waehleNeuesZiel } from "./zielwechsel.ts";

test("die Karte wählt ein Ziel, sagt, wenn der Draht fehlt, und lässt den eigenen Bahnhof in Ruhe", async () => {
  const spiel = await neuesTestspiel({ ort: "Olten", ziel: "Luzern" });
  const waehle = (ziel: string) => waehleNeuesZiel(spiel, spiel.anzeige(false), ziel);
  expect(waehle("Bern")).toBeNull();
  spieleWeiter(spiel, 1);
  expect(waehle("Olten")).toBeNull();
  expect(spiel.fahrtZielSchluessel()).toBe("Bern");

  const elektrisch = await neuesTestspiel({ ort: "Olten", ziel: "Luzern", lok: "btbde22" });
  expect(waehleNeuesZiel(elektrisch, elektrisch.anzeige(false), "Bern")).toBe(
    "Bis dorthin hängt kein Fahrdraht – die Elektrolok kommt nicht hin",
  );
});
