/*
 * Sets up small games and picks destinations in them, at the platform and out on the line. The
 * answer alone proves little, since null comes back both for a new journey and for the station the
 * train stands in. Where null is expected, the destination the game holds is therefore read as
 * well.
 */
import { expect, test } from "vitest";
import { neuesTestspiel, spieleWeiter } from "../testspiel.testhilfe.ts";
import { waehleNeuesZiel } from "./zielwechsel.ts";

test("die Karte wählt ein Ziel, sagt, wenn der Draht fehlt, und lässt den eigenen Bahnhof in Ruhe", async () => {
  const spiel = await neuesTestspiel({ ort: "Olten", ziel: "Luzern" });
  const waehle = (ziel: string) => waehleNeuesZiel(spiel, ziel);
  expect(waehle("Bern")).toBeNull();
  spieleWeiter(spiel, 1);
  expect(waehle("Olten")).toBeNull();
  expect(spiel.fahrtZielSchluessel()).toBe("Bern");

  const elektrisch = await neuesTestspiel({ ort: "Olten", ziel: "Luzern", lok: "btbde22" });
  expect(waehleNeuesZiel(elektrisch, "Bern")).toBe("Bis dorthin hängt kein Fahrdraht – die Elektrolok kommt nicht hin");
});

test("ein Zug, der eben anfuhr, bekommt sein neues Ziel unterwegs und kommt nicht an den Bahnsteig zurück", async () => {
  const spiel = await neuesTestspiel({ ort: "Olten", ziel: "Luzern" });
  spieleWeiter(spiel, 1);
  // Without a station here bahnhofHier gives null, so the choice goes through zielUnterwegs;
  // position 250 must survive it.
  Object.assign(spiel.zustand, { streckePositionM: 250, zugStehtInBahnhof: false, aktuellerBahnhofName: "" });
  expect(spiel.starteFahrtAmBahnsteig("Strecke Olten-Sursee")).toBe(false);
  expect(waehleNeuesZiel(spiel, "Sursee")).toBeNull();
  expect([spiel.fahrtZielSchluessel(), spiel.zustand.streckePositionM, spiel.bahnhofHier()]).toEqual([
    "Sursee",
    250,
    null,
  ]);
});
