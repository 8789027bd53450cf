/*
 * Runs whole games with a driver and checks the wording of the route verdict on journey time and
 * gear choice. Each case sets wagons and gear before the game starts, switches the control, then
 * matches the verdict texts, so a change in driving physics can move the expected minutes.
 */
import { expect, test } from "vitest";
import { bereiteFahrtestsVor, spielMitLokfuehrer } from "../../fahrt/lokfuehrerspiel.testhilfe.ts";
import { bewerteStrecke } from "../streckenurteil.ts";

bereiteFahrtestsVor();

// Columns are wagon count, gear index and expected text; index 0 is the smaller gear. The anchored
// patterns also prove that no gear advice follows in the last two cases.
test.each([
  [
    "wird die Lok zu heiß, und die Karte rät zum kleineren",
    4,
    1,
    /^In diesem Gang .* – im Gang für 50 km\/h etwa 15 min$/,
  ],
  ["ist ein leichter Zug am schnellsten da", 0, 1, /^Fahrzeit etwa 10 min$/],
  ["gilt der Rat nicht mehr, sobald der kleinere eingelegt ist", 4, 0, /^Fahrzeit etwa 15 min$/],
])("im schnellen Gang %s", async (_, wagen, gang, sagt) => {
  const spiel = await spielMitLokfuehrer({
    ort: "Oberburg",
    ziel: "Walkringen",
    lok: "stes02",
    zustand: (z) => {
      z.personenwagen = [];
      z.gueterwagen = Array.from({ length: wagen }, (_wagen, nr) => {
        return { nr, art: "offen", bremserhaus: false, ladung: [{ gut: "Stein", menge: 10_000 }] };
      });
      z.ausruestung.stes02 = { gang };
    },
  });
  // Must come before the verdict is asked for, as the estimate depends on who controls the train.
  spiel.setzeSteuerung(true);
  expect(bewerteStrecke(spiel.fahrtAuskunft())[0].text).toMatch(sagt);
});

test("fehlt dem Zug im schnellen Gang nur die Reserve, heißt es nicht, er wäre zu schwer", async () => {
  const spiel = await spielMitLokfuehrer({
    ort: "Trossingen Bahnhof",
    ziel: "Trossingen Stadt",
    lok: "btbde22",
    zustand: (z) => {
      z.personenwagen = Array<string>(10).fill("zweiachser3");
      z.ausruestung.btbde22 = { gang: 1 };
    },
  });
  spiel.setzeSteuerung(true);
  // Order matters: the journey time comes first and the advice second.
  const [zeit, rat] = bewerteStrecke(spiel.fahrtAuskunft()).map(({ text }) => text);
  expect(zeit).toMatch(/^Fahrzeit/);
  // The advice must name the 18 km/h gear as the one that can restart the train, not call the
  // train too heavy.
  expect(rat).toMatch(/^Nicht anhalten: .* – im Gang für 18 km\/h fährt er wieder an/);
});
