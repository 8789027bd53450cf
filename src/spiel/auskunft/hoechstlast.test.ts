/*
 * Checks the load that pruefeStreckeMitHoechstlast names against the plain route check: that load
 * must pass and slightly more must fail. rechneDurch runs the stepwise calculation to its end, so
 * the tests see just the final verdict.
 */
import { expect, it } from "vitest";
import type { Zugdaten } from "../../lauf/bremse/bremsvermoegen.ts";
import { elektrischeTestlok, testdrehstrom, testlok } from "../../lauf/lauf.testhilfe.ts";
import type { Pruefstrecke } from "../../lauf/strecke/fahrtprofil.ts";
import { pruefeStreckeFuerZug } from "../../lauf/strecke/streckenpruefung.ts";
import { rechneDurch } from "../../zug/grund/scheiben.ts";
import { pruefeStreckeMitHoechstlast } from "./hoechstlast.ts";

/**
 * With the default single wagon the early stop for a settled wagon count never applies below the
 * full load, so the search narrows down to 200 kg.
 */
const zug = (wagenKg: number, wagen = 1): Zugdaten => ({ vorratKg: 8000, wagenKg, wagenLeerKg: wagenKg / 2, wagen });
const rampe = (start: number, end: number, promille: number): Pruefstrecke => ({
  segmente: [{ type: "grade", start, end, params: { slope: promille / 1000 } }],
  laengeM: 10_000,
  zielM: 0,
  richtungVorwaerts: true,
});

it("nennt zur Rampe, auf der der Zug stecken bleibt, die Last, die hinaufkommt", () => {
  const berg = rampe(4000, 8000, 25);
  const pruefe = (wagenKg: number, strecke = berg, wagen = 1) =>
    rechneDurch(pruefeStreckeMitHoechstlast(testlok, zug(wagenKg, wagen), strecke, 1));
  expect(pruefe(100_000)).toEqual({ steckt: null, anfahren: null, zuSchwer: null });
  const { steckt } = pruefe(600_000);
  expect(steckt?.rampe).toMatchObject({ vonM: 4000, promille: 25 });
  const kg = steckt!.hoechstensKg;
  expect(kg).toBeGreaterThan(100_000);
  expect(pruefeStreckeFuerZug(testlok, zug(kg), berg).steckt).toBeNull();
  // The search ends with a failing load at most 200 kg above the result, so 250 kg more must get
  // stuck.
  expect(pruefeStreckeFuerZug(testlok, zug(kg + 250), berg).steckt).not.toBeNull();
  // On 300 per mille not even an empty load gets up, which is reported as 0.
  expect(pruefe(1, rampe(50, 3000, 300)).steckt?.hoechstensKg).toBe(0);
  for (const wagen of [6, 20, 60]) {
    // With several wagons the search may stop early. Of 6 wagons at 100,000 kg each, it must still
    // yield the same whole number as the precise kg.
    const schafft = (hoechstensKg: number) => Math.floor((wagen * hoechstensKg) / 600_000);
    expect(schafft(pruefe(600_000, berg, wagen).steckt!.hoechstensKg)).toBe(schafft(kg));
  }
});

it.each([
  ["er auch ohne Halt stecken bleibt", 400_000],
  ["er nur nach einem Halt stecken bleibt", 90_000],
])("wird einer elektrischen Lok unter der genannten Last nach einem Halt nicht mehr zu heiß, wo %s", (_, wagenKg) => {
  const elektro = { ...testdrehstrom, gaenge_kmh: [36] };
  // Passing strom switches on the additional heat check after a stop.
  const weg = { abM: 0, bisM: Number.POSITIVE_INFINITY, strom: { elektro, reiseKmh: 36 } };
  const pruefe = (kg: number) =>
    rechneDurch(pruefeStreckeMitHoechstlast(elektrischeTestlok(elektro), zug(kg), rampe(3000, 8000, 12), 1, weg));
  const { steckt, anfahren } = pruefe(wagenKg);
  // 400,000 kg gets stuck outright; 90,000 kg fails merely when restarting.
  expect(steckt !== null).toBe(wagenKg > 100_000);
  expect(anfahren!.hoechstensKg).toBeGreaterThan(10_000);
  expect(pruefe(anfahren!.hoechstensKg)).toMatchObject({ steckt: null, anfahren: null });
  expect(pruefe(anfahren!.hoechstensKg + 1000).anfahren).not.toBeNull();
});
