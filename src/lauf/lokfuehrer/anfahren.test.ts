/*
 * Runs driver and train physics in a closed loop on one long uphill grade and checks how a start
 * on slippery rail ends. Each run builds its own context and regulator, so nothing carries over.
 * In every step the driver sets the levers first, then the physics moves the train.
 */
import { expect, it } from "vitest";
import { rechneFahrschritt } from "../fahrschritt.ts";
import { baueKontext, gueterwagen, testlok } from "../lauf.testhilfe.ts";
import { erzeugeFahrregler } from "./fahrregler.ts";
import { steuereLokfuehrer } from "./lokfuehrer.ts";

const DT = 1 / 60;

/** Der Zug hat sich gesetzt, ehe es bergauf losgeht. */
function fahreAn(haftung: number, promille: number, wagen: string, sekunden: number, spaeter = haftung) {
  const steigung = { type: "grade" as const, start: 0, end: 100_000, params: { slope: promille / 1000 } };
  const kontext = baueKontext({ gueterwagen: gueterwagen(wagen) }, testlok, [steigung]);
  const fahrregler = erzeugeFahrregler();
  kontext.lauf.adhaesionsmultiplikator = haftung;
  const vonM = kontext.zustand.streckePositionM;
  let hinterstesM = vonM;
  for (let i = 0; i < (40 + sekunden) / DT; i++) {
    fahrregler.sollKmh = i * DT < 40 ? 0 : 25;
    // With the default `spaeter` the minimum pins the grip to `haftung`; otherwise it climbs by
    // 0.0005 a second from second 70.
    if (i * DT > 70) kontext.lauf.adhaesionsmultiplikator = Math.min(spaeter, haftung + (i * DT - 70) / 2000);
    steuereLokfuehrer(kontext, fahrregler, 2, DT);
    rechneFahrschritt(kontext, DT);
    // The final position alone would hide a sag that the train has since made good.
    hinterstesM = Math.min(hinterstesM, kontext.zustand.streckePositionM);
  }
  return { kmh: kontext.zustand.zugGeschwindigkeitMs * 3.6, zurueckM: vonM - hinterstesM };
}

it("hält den Dampf auf glatter Schiene knapp unter dem Schleudern und kommt so den Berg hinauf", () => {
  expect(fahreAn(0.36, 20, "-".repeat(12), 240).kmh).toBeGreaterThan(6);
});

it("lässt einen Zug, den er nicht losreißt, einmal sacken und zieht dann einen Wagen nach dem anderen an", () => {
  const { kmh, zurueckM } = fahreAn(0.2, 12, "----", 60);
  expect(kmh).toBeGreaterThan(3);
  expect(zurueckM).toBeLessThan(0.5);
});

it("versucht es nicht, wo der Zug auch rollend zu schwer wäre", () => {
  expect(fahreAn(0.2, 20, "-".repeat(8), 60).zurueckM).toBeLessThan(0.05);
});

it("versucht es noch einmal, sobald die Schiene besser greift", () => {
  // Ends at second 130 with a grip of 0.12 + 60 / 2000 = 0.15; the longer run has the full 0.2
  // from second 230.
  expect(fahreAn(0.12, 12, "----", 90, 0.2).kmh).toBeLessThan(0.1);
  expect(fahreAn(0.12, 12, "----", 230, 0.2).kmh).toBeGreaterThan(3);
});
