/*
 * Checks that changing locomotives parks the state of the old one and brings back that of the new
 * one. Each test starts from a fresh game state with two models, the steam engine rocket and the
 * electric elektra, and a clock that stands still until a test moves it. The tests then switch
 * back and forth with wechsleLok and compare supplies, boiler, heat and damage on the shared state
 * z. Since each switch depends on what the previous one stored, the order of steps within a test
 * matters.
 */
import { afterEach, beforeEach, expect, it, vi } from "vitest";
import { setzeTestnetz } from "../../zug/daten/testnetz.testhilfe.ts";
import { type Lokmodell, zugtypen } from "../../zug/lok/lokModelle.ts";
import type { Spielzustand } from "../../zug/spielzustand.ts";
import { erzeugeZustand } from "../neuesSpiel.ts";
import { wechsleLok } from "./lokwechsel.ts";

const JETZT = Date.parse("2026-06-15T10:20:00Z");
/**
 * Holds just the fields these tests need; the cast covers the rest of the model type.
 */
const rocket = {
  wasser_max_kg: 1700,
  kohle_max_kg: 2000,
  sandkasten_kg: 50,
  default_trailer_cog_height_m: 1.5,
} as Lokmodell;
const elektro: Lokmodell["elektro"] = {
  gaenge_kmh: [18, 36],
  stundenleistung_kw: 220,
  dauerleistung_kw: 170,
  spannung_v: 750,
  frequenz_hz: 40,
  wirkungsgrad: 0.84,
  hilfsbetriebe_kw: 3,
  motoren: 2,
};

let z: Spielzustand;

beforeEach(() => {
  // Only Date is faked, so real timers keep running while the time read by wechsleLok stays under
  // control.
  vi.useFakeTimers({ toFake: ["Date"], now: JETZT });
  setzeTestnetz({
    zugtypen: { rocket, elektra: { ...rocket, kohle_max_kg: 0, wasser_max_kg: 0, sandkasten_kg: 20, elektro } },
  });
  z = erzeugeZustand();
});
afterEach(() => vi.useRealTimers());

it("lässt jeder Lok ihre Vorräte und ihre Wärme", () => {
  Object.assign(z, { zugWasserKg: 900, zugKohleKg: 80, zugSandKg: 30, kesselWasserKg: 400, kesselWasserLok: "rocket" });
  expect(wechsleLok(z, "elektra")).toBe(false);
  // Owning a name is not enough: toString exists on every object by inheritance, but it is not a
  // model of its own in zugtypen.
  z.besesseneZugtypen.push("elektra", "toString");
  expect(wechsleLok(z, "toString")).toBe(false);
  expect(wechsleLok(z, "elektra")).toBe(true);
  // A locomotive used for the first time starts with full stores, which for elektra means no water
  // or coal and 20 kg of sand, and with no earlier operation.
  expect(z).toMatchObject({ zugWasserKg: 0, zugKohleKg: 0, zugSandKg: 20, letzterBetriebUnix: 0 });
  z.elektroWaerme = { wicklung: 0.8, anlasser: 0.5 };
  vi.setSystemTime(JETZT + 60_000);
  wechsleLok(z, "rocket");
  expect(z.elektroWaerme).toBeUndefined();
  expect(z).toMatchObject({ zugWasserKg: 900, zugKohleKg: 80, zugSandKg: 30, kesselWasserKg: 400 });
  // Still the moment rocket was parked, although it is taken back a minute later.
  expect(z.letzterBetriebUnix).toBe(JETZT / 1000);
  // The stores of rocket moved back into the state, so only the parked locomotive keeps an entry.
  expect(Object.keys(z.vorratJeLok)).toEqual(["elektra"]);
  vi.setSystemTime(JETZT + 660_000);
  wechsleLok(z, "elektra");
  expect(z.elektroWaerme!.wicklung).toBeLessThan(0.8);
  expect(z.elektroWaerme!.wicklung).toBeGreaterThan(0.5);
  // Parked at 60 s and fetched at 660 s, it cooled for 600 s: 0.5 * exp(-2) is about 0.068.
  expect(z.elektroWaerme!.anlasser).toBeCloseTo(0.5 * Math.exp(-2), 2);
});

it("lässt einer umgebauten Lok, was in ihre größeren Kästen passt", () => {
  zugtypen.rocket.umbau = { name: "", jahr: 1898, text: "", werte: { wasser_max_kg: 2600, kohle_max_kg: 2500 } };
  z.besesseneZugtypen.push("elektra");
  // Both stores lie above the plain limits of 1700 and 2000, so they survive only if the
  // conversion is taken into account on return.
  Object.assign(z, { zugWasserKg: 2600, zugKohleKg: 2500, ausruestung: { rocket: { umbau: true } } });
  wechsleLok(z, "elektra");
  wechsleLok(z, "rocket");
  expect(z).toMatchObject({ zugWasserKg: 2600, zugKohleKg: 2500 });
});

it("lässt Panne und Feuer bei der Lok, die sie hatte", () => {
  zugtypen.rocket.kessel = { wasser_kg: 600 };
  z.besesseneZugtypen.push("elektra");
  Object.assign(z, { kesselWasserKg: 200, kesselWasserLok: "rocket", glutKg: 90, schlacke: 0.5 });
  z.lokSchaden = { art: "schmelzpfropfen", phase: "reparatur" };
  wechsleLok(z, "elektra");
  expect([z.lokSchaden, z.glutKg, z.schlacke]).toEqual([undefined, undefined, undefined]);
  wechsleLok(z, "rocket");
  // The boiler was left with 200 kg, but the repair while parked fills it to the model's 600.
  expect(z).toMatchObject({ kesselWasserKg: 600, kesselWasserLok: "rocket" });
});
