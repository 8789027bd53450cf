/*
 * Checks the refilling of local waiting pots against the small network that is set up afresh
 * before each test. The first test covers the daily curve alone, the second one pot after a
 * pickup, the third the sums over classes and stops ahead.
 */
import { beforeEach, expect, it } from "vitest";
import {
  abholungNach,
  klassenZielAus,
  kurvenAnteil,
  lokaleNachfrage,
  poolGroesse,
  wartende,
  wartendeJeKlasse,
} from "./nahverkehr.ts";
import { HEUTE, STUNDE, setzeReisendennetz } from "./reisendennetz.testhilfe.ts";

beforeEach(setzeReisendennetz);

it("rechnet eine Tagesmenge je 24 Stunden, gleich wann sie beginnen", () => {
  for (const h of [0, 5.3, 17, 23.99]) {
    expect(kurvenAnteil(HEUTE + h * STUNDE, HEUTE + (h + 24) * STUNDE, 32)).toBeCloseTo(1, 8);
  }
  // Sonnenzeit 6 bis 10 Uhr: Gewicht 5.7 von 22.2.
  expect(kurvenAnteil(HEUTE + 5.5 * STUNDE, HEUTE + 9.5 * STUNDE, 30)).toBeCloseTo(5.7 / 22.2, 8);
  // An end before the start counts as no time passed, so the result is 0 and not negative.
  expect(kurvenAnteil(HEUTE, HEUTE - STUNDE, 0)).toBe(0);
});

it("füllt einen geleerten Topf über den Tag und nie darüber hinaus", () => {
  const weiler = klassenZielAus("Dorf", "Weiler")!;
  expect([poolGroesse(weiler), poolGroesse(klassenZielAus("Dorf", "Weiler#1")!)]).toEqual([7, 0]);
  const leer = abholungNach(7, 9, HEUTE + 5.5 * STUNDE);
  expect(leer.rest).toBe(0);
  const nach = (h: number) => wartende(weiler, leer, leer.ms + h * STUNDE, "Dorf");
  // Four hours from 6 o'clock sun time bring 7 * 5.7 / 22.2 = 1.8, floored to 1; ten days still
  // stop at 7.
  expect([nach(0), nach(4), nach(24), nach(240)]).toEqual([0, 1, 7, 7]);
  expect(wartende(weiler, undefined, HEUTE, "Dorf")).toBe(7);
  expect(klassenZielAus("Dorf", "Nirgends")).toBeUndefined();
});

it("zählt nur, wer an einen Halt voraus will und mitfährt", () => {
  // Aarau: Rate 20 nach den Anteilen des Fernverkehrs.
  expect(wartendeJeKlasse("Dorf", "Aarau", {}, HEUTE)).toEqual({ 1: 3, 2: 17, 3: 60 });
  // Half of 3, 17 and 60 rounds to 2, 9 and 30. Bern is no local goal of Dorf and adds nothing.
  expect(lokaleNachfrage("Dorf", ["Aarau", "Bern"], {}, HEUTE, () => 0.5)).toEqual({ 1: 2, 2: 9, 3: 30 });
  expect(lokaleNachfrage("Dorf", new Set(["Aarau", "Weiler"]), {}, HEUTE)[3]).toBe(67);
  expect(lokaleNachfrage("constructor", ["Aarau"], {}, HEUTE)).toEqual({ 1: 0, 2: 0, 3: 0 });
});
