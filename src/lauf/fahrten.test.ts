// Ganze Fahrten auf dem mitgelieferten Netz: der Lokführer bringt den Zug ans Ziel, und Zeit, Kohle, Wasser und Strom
// sind so, wie es 1903 üblich war.
import { afterEach, beforeEach, describe, expect, it, vi } from "vitest";
import { ladeTestdaten } from "../zug/daten/spieldaten.testhilfe.ts";
import { streuung } from "../zug/grund/zufall.ts";
import { rechneZuglaenge } from "../zug/wagen/zuglaenge.ts";
import { rechneBremsVerzoegerung, rechnePlanVerzoegerung } from "./bremse/bremsvermoegen.ts";
import { fahreTestfahrt, type Testfahrt } from "./fahrt.testhilfe.ts";
import { gueterwagen } from "./lauf.testhilfe.ts";
import { rechneZielKmhUnterGrenze } from "./lokfuehrer/haltplan.ts";
import { erstelleOfflineZug, fahreOfflineStrecke } from "./lokfuehrer/offlineFahrt.ts";
import { holeSteigungsTeile } from "./vorrat/vorratsplaner.ts";

/**
 * Months count from 0, so 5 is June. UTC gives the same start in any time zone.
 */
const START_MS = Date.UTC(2024, 5, 12, 8);
// Jede Fahrt rechnet eine Stunde Physik.
vi.setConfig({ testTimeout: 120_000 });
/**
 * Kept here because beforeEach overwrites Math.random and afterEach has to put the real one back.
 */
const { random } = Math;

beforeEach(async () => {
  await ladeTestdaten();
  // Only Date is replaced; timers stay real, so asynchronous work is not held up. The time moves
  // only when a trip sets it.
  vi.useFakeTimers({ toFake: ["Date"], now: START_MS });
  // Made anew before each test, so no test goes on with a generator that an earlier one has
  // already drawn from.
  Math.random = streuung(1903);
});
afterEach(() => {
  vi.useRealTimers();
  Math.random = random;
});

/**
 * Drives the trip with the faked clock tied to it and rejects a derailment at once, before a test
 * compares any figures. A uhr given in the trip replaces the one made here, because fahrt is
 * spread last.
 */
const fahre = (fahrt: Testfahrt) => {
  // The trip counts in seconds, Date in milliseconds: after 90 s the clock stands 90,000 ms past
  // the start.
  const uhr = (s: number) => vi.setSystemTime(START_MS + s * 1000);
  const ergebnis = fahreTestfahrt({ uhr, ...fahrt });
  expect(ergebnis.kontext.zustand.zugEntgleist).toBe(false);
  return ergebnis;
};

/**
 * Ranges are lower and upper bound, both excluded. Leaving out kohleJeKm is itself a demand: the
 * trip must then burn no coal at all. Leaving out the water or power range merely skips that
 * check.
 */
interface Erwartung {
  minuten: [number, number];
  kohleJeKm?: [number, number];
  wasserJeKohle?: [number, number];
  kwhJeKm?: [number, number];
  hoechstKmh: number;
}

/**
 * Both comparisons are strict, so 38 fails against [38, 60]. NaN, say from 0 divided by 0, fails
 * as well instead of slipping through.
 */
function erwarteZwischen(wert: number, [von, bis]: [number, number], was: string): void {
  expect(wert, was).toBeGreaterThan(von);
  expect(wert, was).toBeLessThan(bis);
}

/**
 * Shared by several trips; slice(0, 2) takes a copy of the first two wagons and leaves this list
 * as it is.
 */
const PERSONENZUG = ["zweiachser3", "zweiachser3", "zweiachser23", "zweiachser23"];

describe("eine Fahrt", () => {
  it.each<[string, Testfahrt, Erwartung]>([
    [
      "in der Rheinebene",
      {
        von: "Basel Bad Bf",
        nach: "Müllheim (Baden)",
        halte: ["Haltingen", "Efringen-Kirchen"],
        zug: { aktuellerZugtypName: "bme1b", personenwagen: PERSONENZUG },
      },
      { minuten: [38, 60], kohleJeKm: [1.5, 9], wasserJeKohle: [5, 9], hoechstKmh: 65 },
    ],
    [
      "über die Nordrampe der Gotthardbahn",
      {
        von: "Erstfeld",
        nach: "Göschenen",
        halte: ["Amsteg-Silenen"],
        zug: { aktuellerZugtypName: "gbd44", gueterwagen: gueterwagen("b--b--b--b--") },
      },
      { minuten: [50, 90], kohleJeKm: [9, 30], wasserJeKohle: [6, 9], hoechstKmh: 45 },
    ],
    [
      "mit Bremsern die Rampe wieder hinunter",
      {
        von: "Göschenen",
        nach: "Erstfeld",
        halte: ["Wassen"],
        zug: { aktuellerZugtypName: "gbd44", gueterwagen: gueterwagen("b--b--b--b") },
      },
      { minuten: [45, 80], kohleJeKm: [0.5, 5], hoechstKmh: 40 },
    ],
    [
      "auf der Zahnstange der Höllentalbahn",
      {
        von: "Himmelreich",
        nach: "Hinterzarten",
        halte: ["Hirschsprung"],
        zug: { aktuellerZugtypName: "ixa", personenwagen: PERSONENZUG.slice(0, 2) },
      },
      { minuten: [30, 50], kohleJeKm: [6, 25], wasserJeKohle: [6, 9], hoechstKmh: 45 },
    ],
    [
      "mit Drehstrom von Burgdorf nach Konolfingen",
      {
        von: "Burgdorf",
        nach: "Konolfingen",
        halte: ["Hasle-Rüegsau", "Biglen"],
        zug: {
          aktuellerZugtypName: "btbde22",
          personenwagen: PERSONENZUG.slice(0, 2),
          elektroBuegel: { nr: 1, hub: 1 },
          ausruestung: { btbde22: { gang: 1 } },
        },
      },
      { minuten: [42, 60], kwhJeKm: [1, 5], hoechstKmh: 40 },
    ],
  ])("%s", (_wo, fahrt, erwartung) => {
    const fahrtErgebnis = fahre(fahrt);
    const { halte, zeitS, km, kohleKg, wasserKg, stromWs, hoechstKmh, zuSchnellKmh, kontext } = fahrtErgebnis;
    // Compares names and order, so a halt missing on the line or listed out of travel order fails
    // here.
    expect(halte.map(({ bahnhof }) => bahnhof)).toEqual([...(fahrt.halte ?? []), fahrt.nach]);
    // The absolute value allows up to five metres short of the mark as well as beyond it.
    for (const { bahnhof, danebenM } of halte) expect(Math.abs(danebenM), bahnhof).toBeLessThan(5);
    // The state itself must name the destination too; standing at the right metre is not enough.
    expect(kontext.zustand.aktuellerBahnhofName).toBe(fahrt.nach);
    erwarteZwischen(zeitS / 60, erwartung.minuten, "Minuten");
    expect(hoechstKmh).toBeLessThan(erwartung.hoechstKmh);
    // Exactly 0 can be asked for, because the measured excess starts at 0 and rises only when a
    // limit is broken.
    expect(zuSchnellKmh).toBe(0);
    if (erwartung.kohleJeKm) erwarteZwischen(kohleKg / km, erwartung.kohleJeKm, "kg Kohle je km");
    else expect(kohleKg).toBe(0);
    if (erwartung.wasserJeKohle) erwarteZwischen(wasserKg / kohleKg, erwartung.wasserJeKohle, "kg Wasser je kg Kohle");
    // 3.6e6 watt-seconds are one kilowatt-hour: 72e6 Ws over 10 km are 20 kWh, hence 2 kWh per km.
    if (erwartung.kwhJeKm) erwarteZwischen(stromWs / 3.6e6 / km, erwartung.kwhJeKm, "kWh je km");
  });
});

// The pattern yields 32 wagons, each fourth with a brakeman's cabin, so eight in all. The trip has
// no stop on the way, which is why the first entry of halte is the destination.
it("hält auch ein Neuling mit jeder Fahrweise auf fünf Meter genau", () => {
  for (const fahrweise of [1, 2, 3] as const) {
    const { halte } = fahre({
      von: "Basel Bad Bf",
      nach: "Haltingen",
      zug: { aktuellerZugtypName: "g71", gueterwagen: gueterwagen("b---".repeat(8)) },
      fahrweise,
      fehler: 1,
    });
    expect(Math.abs(halte[0].danebenM), `Fahrweise ${fahrweise}`).toBeLessThan(5);
  }
});

// Drives the route with full physics first, then has fahreOfflineStrecke cover the same distance
// with the same train and compares the two. The style 2 given to the offline run matches the
// default of fahreTestfahrt, so both are driven alike.
it("holt eine Fahrt ohne Physik fast so nach, wie sie wirklich geht", () => {
  const fahrt: Testfahrt = {
    von: "Erstfeld",
    nach: "Göschenen",
    zug: { aktuellerZugtypName: "gbd44", personenwagen: PERSONENZUG },
  };
  const wirklich = fahre(fahrt);
  const { zustand, eigenschaften, lauf, strecke } = wirklich.kontext;
  // The context is still the one the real trip ended with. Putting back what was used lets the
  // second run start with the stocks of the first; otherwise it would set off with a lighter
  // train.
  zustand.zugWasserKg += wirklich.wasserKg;
  zustand.zugKohleKg += wirklich.kohleKg;
  const zugLaengeM = rechneZuglaenge(zustand);
  // The front of the train, not its middle. Subtracting the distance driven gives the front at
  // departure.
  const endM = zustand.streckePositionM + zugLaengeM / 2;
  // Braking is judged at a fixed 33 km/h, and only the gradient varies.
  const bremsA = (promille: number) =>
    rechnePlanVerzoegerung(2, rechneBremsVerzoegerung(zustand, eigenschaften, promille, 33));
  // Limits, halts and signals stay empty, so beside the gradients only the ceiling holds the speed
  // down. It is worked out from 0.75 * 45 + 1 = 34.75 and the limit of 45.
  const nachgeholt = fahreOfflineStrecke(
    {
      vonM: endM - wirklich.km * 1000,
      vMs: 0,
      zielM: endM,
      deckelKmh: rechneZielKmhUnterGrenze(0.75 * 45 + 1, 0, 45),
      grenzen: [],
      halte: [],
      signale: [],
      signalVorM: 10,
      teile: holeSteigungsTeile(strecke),
      vorwaerts: true,
      zugLaengeM,
      zug: erstelleOfflineZug(zustand, eigenschaften, lauf, bremsA, 2),
    },
    8 * 3600,
  );
  // Must hold before the ratios mean anything: a run that broke off early would compare only part
  // of the route.
  expect(nachgeholt.angekommen).toBe(true);
  // If the real trip takes 60 minutes, the offline one has to lie between 54 and 63. Coal and
  // water are allowed a much wider margin.
  erwarteZwischen(nachgeholt.zeitS / wirklich.zeitS, [0.9, 1.05], "Zeit");
  erwarteZwischen(nachgeholt.kohleKg / wirklich.kohleKg, [0.7, 1.4], "Kohle");
  erwarteZwischen(nachgeholt.wasserKg / wirklich.wasserKg, [0.7, 1.4], "Wasser");
});
