/*
 * Each test sets up a game with a driver, hangs a train on it through the zustand callback and
 * asks bewerteStrecke about the resulting route. Only the stufe of one ramp's entry is compared,
 * so wording and gradient may change freely. The cases show what decides between halt and steckt:
 * where the train stops, and how far the driver has already travelled.
 */
import { expect, test } from "vitest";
import { bereiteFahrtestsVor, spielMitLokfuehrer } from "../../fahrt/lokfuehrerspiel.testhilfe.ts";
import { bewerteStrecke } from "../streckenurteil.ts";

bereiteFahrtestsVor();

test.each([
  ["durch", "halt"],
  ["alle", "steckt"],
] as const)("wer am Berg für Reisende hält, kommt dort ohne Schwung nicht weiter: hält %s", async (halteart, stufe) => {
  const spiel = await spielMitLokfuehrer({
    ort: "Welfesholz",
    ziel: "Heiligenthal",
    lok: "plmc",
    zustand: (z) => {
      z.personenwagen = Array<string>(25).fill("dreiachser");
      z.halteart = halteart;
    },
  });
  // The pattern is open at the end, so km 4,3 matches too. Without a match stufe is undefined and
  // the expectation fails.
  const amBerg = bewerteStrecke(spiel.fahrtAuskunft()).find(({ text }) => /‰ bei km 4/.test(text));
  expect(amBerg?.stufe).toBe(stufe);
});

test("wer am Fuß der Rampe hält, holt in der Ebene dahinter noch Schwung", async () => {
  const spiel = await spielMitLokfuehrer({
    ort: "Mölkau",
    ziel: "Leipzig Bayerischer Bahnhof",
    lok: "sax7t",
    zustand: (z) => {
      z.personenwagen = Array<string>(19).fill("dreiachser");
      z.halteart = "alle";
    },
  });
  const amBerg = bewerteStrecke(spiel.fahrtAuskunft()).find(({ text }) => /‰ bei km 6/.test(text));
  expect(amBerg?.stufe).toBe("halt");
});

// The first column only completes the test name, hence the ignored parameter.
test.each([
  ["kommt mit Schwung hinauf", 10_000, "halt"],
  ["pendelt und ist am Fuß der Rampe oft zu langsam", 500, "steckt"],
])("ein Lokführer %s", async (_, gefahrenKm, stufe) => {
  const spiel = await spielMitLokfuehrer({
    ort: "Eller",
    ziel: "Ratingen Ost",
    lok: "sax7t",
    zustand: (z) => {
      z.personenwagen = [];
      z.gueterwagen = Array.from({ length: 27 }, (_wagen, nr) => {
        return { nr, art: "offen", bremserhaus: true, ladung: [{ gut: "Stein", menge: 10_000 }] };
      });
      // gefahrenM counts metres: 500 km is stored as 500,000.
      z.personal.lokfuehrer.gefahrenM = 1000 * gefahrenKm;
    },
  });
  spiel.setzeSteuerung(true);
  const amBerg = bewerteStrecke(spiel.fahrtAuskunft()).find(({ text }) => /‰ bei km 7/.test(text));
  expect(amBerg?.stufe).toBe(stufe);
});
