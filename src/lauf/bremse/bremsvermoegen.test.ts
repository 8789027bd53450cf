/*
 * Checks what the planning side expects of the brakes: stopping distance, highest speed that can
 * still be held, deceleration, delay and the verdict on needing counter-steam. Some cases describe
 * a train by plain figures through zug, others build a game state and let holeZugdaten read the
 * train from it. Many compare two trains or slopes instead of fixing a number, so the constants
 * can be tuned without rewriting them.
 */
import { describe, expect, it } from "vitest";
import type { Lokmodell } from "../../zug/lok/lokModelle.ts";
import { baueKontext, gueterwagen, testlok } from "../lauf.testhilfe.ts";
import {
  holeZugdaten,
  pruefeBremsvermoegen,
  rechneBremsbarKmh,
  rechneBremsVerzoegerung,
  rechneBremsVerzug,
  rechneBremswegM,
  rechnePlanVerzoegerung,
  skaliereLokLeistung,
  type Zugdaten,
} from "./bremsvermoegen.ts";

/**
 * No brakemen are given, so their share follows from the engine's usual spacing. Fields in mehr
 * come last and override the defaults.
 */
const zug = (wagen: number, mehr: Partial<Zugdaten> = {}): Zugdaten => ({
  vorratKg: 8000,
  wagenKg: wagen * 15_000,
  wagenLeerKg: wagen * 8000,
  wagen,
  ...mehr,
});

describe("der Bremsweg", () => {
  it("wächst mit Tempo, Gefälle und Last", () => {
    const ebenM = rechneBremswegM(testlok, zug(8), 0, 50);
    // 150 m is the run before the brakes grip, 3 m per km/h; the braking itself must add more than
    // 100 m.
    expect(ebenM).toBeGreaterThan(3 * 50 + 100);
    expect(ebenM).toBeLessThan(600);
    expect(rechneBremswegM(testlok, zug(8), 0, 30)).toBeLessThan(ebenM);
    expect(rechneBremswegM(testlok, zug(8), 10, 50)).toBeGreaterThan(ebenM);
    expect(rechneBremswegM(testlok, zug(20), 10, 50)).toBeGreaterThan(rechneBremswegM(testlok, zug(8), 10, 50));
  });

  it("ist unendlich, wo die Bremsen den Zug nicht halten", () => {
    expect(rechneBremswegM(testlok, zug(40), 70, 20)).toBe(Number.POSITIVE_INFINITY);
    const { zustand, eigenschaften } = baueKontext({ gueterwagen: gueterwagen("-".repeat(40)) });
    // The planned deceleration stays at a small positive value instead of 0, although the stopping
    // distance is infinite.
    expect(rechneBremsVerzoegerung(zustand, eigenschaften, 80, 30)).toBe(0.02);
  });

  it("liegt beim höchsten beherrschten Tempo gerade noch in der Grenze", () => {
    const kmh = rechneBremsbarKmh(testlok, zug(12), 20, false, false, 400);
    // Rules out both ends of the search, so the distance check below really tests the halving.
    expect(kmh).toBeGreaterThan(10);
    expect(kmh).toBeLessThan(testlok.max_speed_kmh);
    expect(rechneBremswegM(testlok, zug(12), 20, kmh)).toBeCloseTo(400, 0);
  });

  it("wird am Zahnrad mit dessen Bremse kürzer", () => {
    const lok: Lokmodell = { ...testlok, zahnrad: true, zahnradbremse: true, zahnrad_kmh: 12 };
    const aufRaedern = rechneBremswegM(lok, zug(4), 60, 12);
    // The last argument puts the train on the rack: the rack brake replaces the block brake, and
    // the limit by wheel grip falls away.
    expect(rechneBremswegM(lok, zug(4), 60, 12, false, true)).toBeLessThan(aufRaedern);
  });
});

it("nennt den Gegendampf, sobald die Bremsen allein nur noch im Schritt halten, auch mit einer Gegendruckbremse", () => {
  const schwach: Lokmodell = { ...testlok, bremse: { art: "hebel", wo: "tender" } };
  // Zero manned weight leaves the six wagons unbraked, so the lever brake on the tender has to
  // hold everything.
  const ohneBremser = zug(6, { bremser: 0, bremserKg: 0 });
  const urteile = [2, 10, 30].map((promille) => pruefeBremsvermoegen(schwach, ohneBremser, promille));
  expect(urteile.map(({ nurMitGegendampf }) => nurMitGegendampf)).toEqual([false, true, true]);
  for (const { kmh } of urteile.slice(1)) expect(kmh).toBeLessThan(15);
  // Having the equipment does not change the verdict; the first check is made without
  // counter-pressure.
  expect(pruefeBremsvermoegen({ ...schwach, gegendruckbremse: true }, ohneBremser, 30).nurMitGegendampf).toBe(true);
  expect(pruefeBremsvermoegen(testlok, zug(2), 5).wegM).toBeLessThan(1500);
});

it("zählt nur die Bremser, die wirklich mitfahren", () => {
  // Uses the 15 t per wagon from zug, so three brakemen hold 45 of 180 t, a quarter of the train.
  const wegM = (bremser: number) => rechneBremswegM(testlok, zug(12, { bremser, bremserKg: bremser * 15_000 }), 10, 40);
  expect(wegM(0)).toBeGreaterThan(1.5 * wegM(3));
});

it("baut beim Anhalten nicht auf Wagen ohne Bremser", () => {
  const verzoegerung = (wagen: string) => {
    const { zustand, eigenschaften } = baueKontext({ gueterwagen: gueterwagen(wagen) });
    return rechneBremsVerzoegerung(zustand, eigenschaften, 0, 40);
  };
  expect(verzoegerung("--------")).toBeLessThan(0.7 * verzoegerung("bbbbbbbb"));
});

it("plant je Fahrweise höchstens mit ihrem Anteil an den Bremsen", () => {
  // 2 * 0.75 = 1.5 would be possible, but this style wants only 0.25 * 0.7 = 0.175.
  expect(rechnePlanVerzoegerung(1, 2)).toBeCloseTo(0.175, 9);
  expect(rechnePlanVerzoegerung(3, 2)).toBeCloseTo(0.7, 9);
  // Here the brakes set the limit: 0.1 * 0.85 = 0.085.
  expect(rechnePlanVerzoegerung(2, 0.1)).toBeCloseTo(0.085, 9);
  // 0 counts as "no figure known" and leaves the wanted value, 0.4 * 0.7 = 0.28.
  expect(rechnePlanVerzoegerung(2, 0)).toBeCloseTo(0.28, 9);
});

it("rechnet mit der Zeit, bis Bremser und Luft greifen", () => {
  const verzug = (wagen: object, lok: Lokmodell = testlok) => {
    const { zustand, eigenschaften, lauf } = baueKontext(wagen, lok);
    return rechneBremsVerzug(zustand, eigenschaften, lauf, 40);
  };
  const luftlok: Lokmodell = { ...testlok, bremse: { art: "luft", wo: "alle" } };
  expect(verzug({ gueterwagen: gueterwagen("----") })).toBe(0);
  expect(verzug({ gueterwagen: gueterwagen("b--b--b") })).toBeGreaterThan(0.5);
  // Without air on the engine these wagons do not brake, so there is nothing to wait for.
  expect(verzug({ personenwagen: ["zweiachser3", "zweiachser3"] })).toBe(0);
  expect(verzug({ personenwagen: ["zweiachser3", "zweiachser3"] }, luftlok)).toBeGreaterThan(0.1);
});

it("sieht den Zug, wie er gekuppelt ist, und eine müde Lok schwächer", () => {
  const { zustand, eigenschaften } = baueKontext({
    gueterwagen: gueterwagen("b--b"),
    personenwagen: ["zweiachser3"],
    lokZustand: { rocket: 0 },
  });
  // Four goods wagons and one coach make 5. Even at condition 0 the engine keeps a factor of 0.25.
  expect(holeZugdaten(zustand, eigenschaften)).toMatchObject({ wagen: 5, bremser: 2, luftWagen: 1, lokFaktor: 0.25 });
  const muede = skaliereLokLeistung(testlok, 0.5);
  expect([muede.traktionsleistung_ps, muede.triebwerk?.kesseldruck_bar]).toEqual([200, 5]);
  // At full strength the same object comes back, not a copy.
  expect(skaliereLokLeistung(testlok, 1)).toBe(testlok);
});
