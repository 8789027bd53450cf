/*
 * Checks how far down fresh snow reaches as weather passes over a train. The single step
 * rechneNeuschneegrenzeM is tested on its own with fixed weather. The generator holeNeuschneeNach
 * then repeats that step hour by hour for time away, and fuehreNeuschnee applies it to the present
 * moment.
 */
import { expect, test } from "vitest";
import { RUHIGES_WETTER } from "../../lauf/wetter/wetterrechnung.ts";
import { ladeTestdaten } from "../../zug/daten/spieldaten.testhilfe.ts";
import { KEIN_SCHNEE_M } from "../../zug/schneegrenze.ts";
import type { Neuschnee } from "../../zug/spielzustand.ts";
import { fuehreNeuschnee, holeNeuschneeNach, rechneNeuschneegrenzeM } from "./neuschnee.ts";

const schnee = (niederschlagMmH: number) => ({
  ...RUHIGES_WETTER,
  temperaturC: -3,
  niederschlagsart: "schnee" as const,
  niederschlagMmH,
});
const trocken = (temperaturC: number) => ({ ...RUHIGES_WETTER, temperaturC });

// Columns are the old limit, the weather, the train's height and the new limit. Snow at 300 m
// lowers the limit to 300 − 100 = 200; a thaw only ever raises it.
test.each([
  ["es schneit", KEIN_SCHNEE_M, schnee(1), 300, 200],
  ["es schneit am Meer", KEIN_SCHNEE_M, schnee(1), 4, 0],
  ["es schneit weiter oben", 200, schnee(1), 1100, 200],
  ["niemand sieht es schneien", KEIN_SCHNEE_M, schnee(0.02), 300, KEIN_SCHNEE_M],
  ["es friert", 200, trocken(-7), 300, 200],
  ["es taut noch nicht", 200, trocken(0.5), 300, 200],
  ["es taut im Tal", 200, trocken(3.1), 300, 600],
  ["es taut im Tal, der Schnee liegt auf dem Berg", 1000, trocken(3.1), 300, 1000],
])("%s", (_, bisherM, wetter, hoeheM, danachM) => {
  expect(rechneNeuschneegrenzeM(bisherM, wetter, hoeheM)).toBe(danachM);
});

// The thaw is measured from 500 m, where the weather holds, and reaches about 700 m, so the limit
// is 600. Measured from the train's 700 m it would come out at 800.
test("Tau gilt für die Höhe, für die das Wetter gerechnet ist", () => {
  // Der Zug ist seitdem 200 m gestiegen; auf seiner Höhe ist es kälter, als es dort hieß.
  expect(rechneNeuschneegrenzeM(200, trocken(1.8), 700, 500)).toBe(600);
});

test("wer fort war, findet vor, was inzwischen fiel und taute, höchstens fünf Tage weit zurück", async () => {
  await ladeTestdaten();
  const ort = { breite: 46.67, laenge: 8.59 };
  const stunde = 3_600_000;
  const durch = (neuschnee: Neuschnee | undefined, jetztMs: number) => {
    const lauf = holeNeuschneeNach(neuschnee, ort, 1100, jetztMs);
    // The generator yields once after each hour, so the yields counted before `done` are the hours
    // worked through.
    for (let stunden = 0; ; stunden++) {
      const { done, value } = lauf.next();
      if (done) return { stunden, neuschnee: value };
    }
  };
  const jetztMs = Date.UTC(2026, 0, 15, 12);
  expect(durch({ standMs: jetztMs - 3 * stunde }, jetztMs).stunden).toBe(3);
  const auf = durch(undefined, jetztMs);
  expect(auf.stunden).toBe(120);
  // A state 190 hours old lies beyond the five days, so its limit of 0 is dropped along with its
  // time.
  expect(durch({ standMs: jetztMs - 190 * stunde, grenzeM: 0 }, jetztMs)).toEqual(auf);
  // Stunde um Stunde mitgerechnet ist dasselbe wie auf einmal.
  let nach: Neuschnee = { standMs: jetztMs - 120 * stunde };
  // Each call starts exactly one hour after the last state and so adds a single hour.
  for (let k = 119; k >= 0; k--) nach = durch(nach, jetztMs - k * stunde).neuschnee;
  expect(nach).toEqual(auf.neuschnee);
  // Schläft das Gerät, bleibt offen, was noch nachzurechnen ist.
  expect(fuehreNeuschnee({ standMs: 0 }, 2 * stunde, trocken(-1), 300).standMs).toBe(0);
  expect(fuehreNeuschnee({ standMs: 0 }, 5000, trocken(-1), 300).standMs).toBe(5000);
});
