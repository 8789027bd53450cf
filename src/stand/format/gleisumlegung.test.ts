// Spielstände, die das Spiel auf dem Netz vor der elften Umlegung geschrieben hat.
import { afterEach, beforeAll, beforeEach, expect, it, vi } from "vitest";
import { baufortschritt, elektroStrecke } from "../../zug/bau/mastplan";
import { ladeTestdaten } from "../../zug/daten/spieldaten.testhilfe";
import { findePfad } from "../../zug/netz/pfade";
import { Testspeicher } from "../ablage/speicher.testhilfe";
import { SPIELSTAND_SCHLUESSEL } from "../ablage/verschleierung";
import { ladeSpielstand } from "./spielstandLesen";
import staende from "./staendeVorUmlegung11.json";

beforeAll(ladeTestdaten);
beforeEach(() => void vi.useFakeTimers({ toFake: ["Date"], now: staende.unterwegs.gespeichert_ms }));
afterEach(() => void vi.useRealTimers());

function lade(stand: object) {
  const speicher = new Testspeicher();
  vi.stubGlobal("localStorage", speicher);
  speicher.werte.set(SPIELSTAND_SCHLUESSEL, JSON.stringify(stand));
  return ladeSpielstand()!;
}

it("lässt Zug und Masten im Höllental an ihrem Ort, obwohl die Halte davor verschoben sind", () => {
  const { streckePositionM, freischaltungen } = lade(staende.unterwegs);
  // Der Zug stand 2000 m vor dem Hirschsprung, die zehn Masten zwischen 2394 und 1855 m davor.
  expect(findePfad("Freiburg im Breisgau", "Hirschsprung")!.laenge - streckePositionM).toBeCloseTo(2000, -1);
  const plan = elektroStrecke("Himmelreich|Hirschsprung")!;
  const { gesetzt, geklemmt } = baufortschritt(plan, freischaltungen);
  const davor = [...gesetzt].map((nummer) => plan.laengeM - plan.mastM[nummer]);
  expect([gesetzt.size, geklemmt.size]).toEqual([10, 6]);
  expect(Math.abs(Math.max(...davor) - 2394)).toBeLessThan(31);
  expect(Math.abs(Math.min(...davor) - 1855)).toBeLessThan(31);
});

it("lässt den Zug in Flieden stehen, obwohl der Weg dorthin jetzt über Elm führt, und kennt die alten Schilder", () => {
  const zustand = lade(staende.imBahnhof);
  const heuteM = findePfad("Frankfurt (Main)", "Flieden")!.laenge;
  expect(heuteM - 85_199).toBeGreaterThan(5000);
  expect(Math.abs(zustand.streckePositionM - heuteM)).toBeLessThan(100);
  expect(zustand.besuchteBahnhoefe).toContain("Oberstein");
});
