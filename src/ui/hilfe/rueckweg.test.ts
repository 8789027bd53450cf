/*
 * Checks the push-back estimate with one locomotive type: 28 loaded wagons fail on the Gotthard
 * but pass near Basel, so the gradient has to count as well as the mass.
 */
import { expect, it } from "vitest";
import { neuesTestspiel, spieleWeiter } from "../../spiel/testspiel.testhilfe.ts";
import { kommtZurueck } from "./rueckweg.ts";

it.each([
  ["leicht am Gotthard", "Ambrì-Piotta", "Giornico", 2, true],
  ["schwer am Gotthard", "Ambrì-Piotta", "Giornico", 28, false],
  ["schwer in der Ebene", "Basel SBB", "Muttenz", 28, true],
])("schiebt einen Zug nur zurück, wo ihn die Lok hinaufbringt: %s", async (_, ort, ziel, wagen, kommt) => {
  const spiel = await neuesTestspiel({ ort, ziel, lok: "gbd44" });
  spiel.zustand.gueterwagen = Array.from({ length: wagen }, (_, nr) => {
    return { nr, art: "offen", bremserhaus: true, ladung: [{ gut: "Stein", menge: 10_000 }] };
  });
  // Half way along, there is track behind the train to be judged.
  spiel.zustand.streckePositionM = spiel.strecke.laengeM / 2;
  spieleWeiter(spiel, 1);
  expect(kommtZurueck(spiel.kontext, 500)).toBe(kommt);
});
