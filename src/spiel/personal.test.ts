/*
 * Plays hiring, resting, resuming and schooling on a test game and reads the outcome from the
 * staff rows the player would see. Money and experience are set directly in the state, so each
 * test reaches a limit without playing up to it. Rows are worked out afresh on each call, which is
 * why a test can change the state and simply ask again.
 */
import { expect, test } from "vitest";
import { LOHN_JE_STUNDE, schwelleFuer } from "../zug/personal/personal.ts";
import { naechsterNeuerFuerZugfuehrer } from "./personal.ts";
import type { Spiel } from "./spiel.ts";
import { neuesTestspiel } from "./testspiel.testhilfe.ts";

const zeile = (spiel: Spiel, rolle: string) => spiel.personal().find((z) => z.rolle === rolle)!;

test("einstellen kostet die Gebühr und beginnt ohne Erfahrung", async () => {
  const spiel = await neuesTestspiel({ geld: 1000 });
  const { zustand } = spiel;
  // A former employee with experience and an open wage: hiring must wipe both.
  zustand.personal.heizer = { angestellt: false, erfahrungS: 9999, unbezahlt: true };
  expect(spiel.stelleEin("bautrupp")).toBe(false);
  expect(zustand.spielerGeldEuro).toBe(1000);
  expect(spiel.stelleEin("heizer")).toBe(true);
  // The fee may use up the last euro; only a fee above the balance is refused.
  expect(zustand.spielerGeldEuro).toBe(0);
  expect(zustand.statistik.ausgabenEuro).toBe(1000);
  // unbezahlt is true although hiring stored false, because the row also looks at the empty purse.
  expect(zeile(spiel, "heizer")).toMatchObject({ angestellt: true, stufe: 0, unbezahlt: true, gebuehr: 1000 });
  zustand.spielerGeldEuro = 5000;
  expect(spiel.stelleEin("heizer")).toBe(false);
  spiel.lasseRuhen("heizer");
  // Someone resting is owed nothing, so the flag goes out.
  expect(zeile(spiel, "heizer")).toMatchObject({ angestellt: true, ruht: true, unbezahlt: false });
});

test("der Lohn des Bremsers zählt die Bremserhäuser, mindestens eines", async () => {
  const spiel = await neuesTestspiel();
  // Dividing by the base wage leaves the number of brakemen paid for: 1 without wagons, 2 with
  // two.
  const lohn = () => zeile(spiel, "bremser").lohnJeStunde / LOHN_JE_STUNDE.bremser;
  expect(lohn()).toBeCloseTo(1);
  const wagen = (nr: number) => ({ nr, art: "gedeckt", bremserhaus: true, ladung: [] });
  spiel.zustand.gueterwagen = [wagen(1), wagen(2)];
  expect(lohn()).toBeCloseTo(2);
});

test("der Zugführer nennt den nächsten neuen Bahnhof, solange er lernt", async () => {
  const spiel = await neuesTestspiel({ ort: "Basel SBB", ziel: "Liestal", geld: 9000 });
  expect(zeile(spiel, "zugfuehrer").naechsterNeuer).toBeNull();
  spiel.stelleEin("zugfuehrer");
  // Fetched after hiring on purpose, since stelleEin puts a new object in place of the old entry.
  const eintrag = spiel.zustand.personal.zugfuehrer;
  expect(eintrag.besucht).toContain("basel sbb");
  const erster = naechsterNeuerFuerZugfuehrer(spiel)!;
  expect(erster.km).toBeGreaterThan(0);
  spiel.zustand.personal.zugfuehrer.besucht = ["basel sbb", "basel badischer bahnhof", "basel st. johann"];
  expect(naechsterNeuerFuerZugfuehrer(spiel)!.km).toBeGreaterThanOrEqual(erster.km);
  // At level 10 he learns nothing more, so no search for a next station takes place.
  eintrag.erfahrungS = schwelleFuer(10);
  expect(zeile(spiel, "zugfuehrer")).toMatchObject({ naechsterNeuer: null, stufe: 10, fehltBahnhoefe: 0 });

  spiel.lasseRuhen("zugfuehrer");
  spiel.nimmWiederAuf("zugfuehrer");
  // Half of the 900 seconds he needs after a rest; after the other half the field disappears.
  spiel.zustand.statistik.spielzeitS += 450;
  expect(zeile(spiel, "zugfuehrer").einarbeitung).toBeCloseTo(0.5);
  spiel.zustand.statistik.spielzeitS += 450;
  expect(zeile(spiel, "zugfuehrer").einarbeitung).toBeUndefined();
  spiel.zustand.zugStehtInBahnhof = false;
  spiel.zustand.aktuellerBahnhofName = "";
  // undefined means that there is no place to start from, unlike null, which means nothing new is
  // left.
  expect(naechsterNeuerFuerZugfuehrer(spiel)).toBeUndefined();
});

test("der Lokführer lernt nach Kilometern und lässt sich einmal schulen", async () => {
  const spiel = await neuesTestspiel({ geld: 21000 });
  spiel.stelleEin("lokfuehrer");
  // 2500.4 km are a quarter of 10000, hence level 25. The missing 7499.6 km are rounded up to
  // 7500.
  spiel.zustand.personal.lokfuehrer.gefahrenM = 2_500_400;
  expect(zeile(spiel, "lokfuehrer")).toMatchObject({ stufe: 25, fehltKm: 7500, geschult: false });
  // Hiring took 1000 and schooling the other 20000. The array is evaluated from left to right, so
  // the balance is read after both attempts.
  expect([spiel.schuleLokfuehrer(), spiel.schuleLokfuehrer(), spiel.zustand.spielerGeldEuro]).toEqual([true, false, 0]);
  expect(zeile(spiel, "lokfuehrer").lohnJeStunde).toBeCloseTo(2 * LOHN_JE_STUNDE.lokfuehrer);
});
