/*
 * Checks the travel time estimate on a 20 km track with one test locomotive. The helpers build
 * train, slopes and track, and most tests run the same trip twice with one thing changed, then
 * bound the difference or ratio. That way they pin down what a stop, missing steam, a driver or a
 * slow section costs, without fixing exact times.
 */
import { expect, it } from "vitest";
import { rechneDurch } from "../../zug/grund/scheiben.ts";
import type { Streckensegment } from "../../zug/strecke/strecke.ts";
import type { Zugdaten } from "../bremse/bremsvermoegen.ts";
import { testlok } from "../lauf.testhilfe.ts";
import type { Pruefstrecke } from "./fahrtprofil.ts";
import { fahreProbe, type Probenplan, schaetzeFahrzeit } from "./fahrzeit.ts";

const LAENGE_M = 20_000;
const ERFAHREN = { fehler: 0, fahrweise: 2, zugKmh: 60 } as const;
const NEULING = { ...ERFAHREN, fehler: 0.9 };

const zug = (wagenKg: number): Zugdaten => ({ vorratKg: 8000, wagenKg, wagenLeerKg: wagenKg / 2, wagen: 10 });
const steigung = (start: number, end: number, promille: number): Streckensegment => {
  return { type: "grade", start, end, params: { slope: promille / 1000 } };
};
/**
 * With zielM at 0 the trip runs to the end of the track.
 */
const strecke = (...segmente: Streckensegment[]): Pruefstrecke => {
  return { segmente, laengeM: LAENGE_M, zielM: 0, richtungVorwaerts: true };
};
/**
 * The plan is spread last, so a test can override the 50 km/h.
 */
const fahrzeitS = (wagenKg: number, lage: Pruefstrecke, plan: Partial<Probenplan> = {}, lok = testlok) =>
  rechneDurch(fahreProbe(lok, zug(wagenKg), lage, { hoechstKmh: 50, ...plan }));

it("zählt Halte und Wenden mit", () => {
  const ohneHalt = schaetzeFahrzeit(testlok, zug(80_000), strecke(), 50)!;
  // 20 km at a steady 50 km/h take 1440 s; starting from rest may add up to 15 %.
  expect(ohneHalt).toBeGreaterThan(LAENGE_M / (50 / 3.6));
  expect(ohneHalt).toBeLessThan(1.15 * (LAENGE_M / (50 / 3.6)));
  const mitHalt = schaetzeFahrzeit(testlok, zug(80_000), strecke(), 50, [10_000])!;
  // 60 s of waiting, plus 30 to 180 s lost by braking and starting again.
  expect(mitHalt - ohneHalt).toBeGreaterThan(60 + 30);
  expect(mitHalt - ohneHalt).toBeLessThan(60 + 180);
  const mitWende = fahrzeitS(80_000, strecke(), { wendenM: [10_000] })!;
  // A turn also brings the train to a stand but has no waiting time, so exactly the 60 s remain.
  expect(mitHalt - mitWende).toBeCloseTo(60, 0);
  // Start and end coincide, so there is nothing to drive.
  expect(schaetzeFahrzeit(testlok, zug(80_000), strecke(), 50, [], 500, 500)).toBe(0);
});

it("gibt es nicht, wenn der Zug unterwegs stehen bleibt", () => {
  expect(fahrzeitS(900_000, strecke(steigung(4000, 8000, 25)))).toBeNull();
});

it("wächst auf einer langen Rampe, weil der Dampf nicht reicht, und er kommt doch an", () => {
  const rampe = strecke(steigung(1000, 19_000, 15));
  // The same locomotive without a boiler serves as the yardstick, so the ratio shows only what
  // steam costs.
  const immerDampf = { ...testlok, kessel: undefined };
  expect(fahrzeitS(120_000, rampe)! / fahrzeitS(120_000, rampe, {}, immerDampf)!).toBeGreaterThan(1.05);
  expect(fahrzeitS(40_000, strecke())! / fahrzeitS(40_000, strecke(), {}, immerDampf)!).toBeCloseTo(1, 1);
});

it("zählt, wie weit ein Lokführer unter einer Grenze bleibt und wie früh er mit schwachen Bremsen davor bremst", () => {
  const langsam = strecke({ type: "obstacle", start: 9000, end: 11_000, params: { speed_limit_kmh: 15 } });
  const mehrS = (wagenKg: number, fahrer?: Probenplan["fahrer"]) =>
    fahrzeitS(wagenKg, langsam, { fahrer })! - fahrzeitS(wagenKg, strecke(), { fahrer })!;
  // Without a driver the train keeps right to the limit; these margins are what his caution adds.
  expect(mehrS(40_000, ERFAHREN)).toBeGreaterThan(mehrS(40_000) + 40);
  expect(mehrS(40_000, NEULING)).toBeGreaterThan(mehrS(40_000, ERFAHREN) + 60);
  expect(mehrS(400_000, ERFAHREN)).toBeGreaterThan(mehrS(40_000, ERFAHREN) + 60);
});

it("lässt einen Lokführer, der weit vor einem steilen Stück bremst, bis dahin nicht schleichen", () => {
  const gefaelle = strecke(steigung(12_000, 12_400, -25));
  const langsam = [{ vonM: 12_000, bisM: 12_400, kmh: 9 }];
  const ohneS = fahrzeitS(300_000, gefaelle, { fahrer: ERFAHREN })!;
  const mehrS = fahrzeitS(300_000, gefaelle, { fahrer: ERFAHREN, langsam })! - ohneS;
  // 400 m at 9 km/h take 160 s, about 131 s more than at 50 km/h. The rest is early braking, and
  // the upper bound fails if he crawls all the way there.
  expect(mehrS).toBeGreaterThan(300);
  expect(mehrS).toBeLessThan(1300);
});
