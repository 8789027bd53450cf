/*
 * Checks how distance, price and purchases decide which paint schemes a locomotive offers. Three
 * invented catalogue entries supply speed and price, while the colours come from the real table.
 * One case walks that whole table and guards the five-place layout on which thresholds and prices
 * rest.
 */
import { beforeEach, describe, expect, it } from "vitest";
import { setzeSpieldaten } from "../daten/spieldaten.ts";
import {
  farbmodellPreis,
  farbmusterHintergrund,
  freischaltKm,
  holeLokFarbmodell,
  holeLokVertrautheit,
  listeLokFarbmodelle,
  loeseFarbmodellId,
  zaehleFreieFarbmodelle,
} from "./farbmodelle.ts";
import { FARBMODELLE, GRUNDFARBEN } from "./farbtabelle.ts";
import type { Lokmodell } from "./lokModelle.ts";

beforeEach(() =>
  setzeSpieldaten({
    zugtypen: {
      rocket: { max_speed_kmh: 60, preis_euro: 0, wert_euro: 6000 } as Lokmodell,
      g71: { max_speed_kmh: 100, preis_euro: 48000 } as Lokmodell,
      ice1: { max_speed_kmh: 280, preis_euro: 0 } as Lokmodell,
    },
  }),
);

it("hat je Baureihe drei schlichte, ein glänzendes und ein Paradestück mit eigenen Kennungen", () => {
  for (const [lok, modelle] of Object.entries(FARBMODELLE)) {
    // Prices and thresholds go by position, so a reordered series fails here; the series name is
    // passed along to show which one.
    expect(
      modelle.map((m) => m.glanz),
      lok,
    ).toEqual([undefined, undefined, undefined, "lack", "parade"]);
    expect(new Set(modelle.map((m) => m.id)).size, lok).toBe(5);
    expect(new Set(modelle.map((m) => m.farbe)).size, lok).toBe(5);
  }
});

describe("Meisterung", () => {
  it("schaltet nach Stunden im Reisetempo frei", () => {
    // Two thirds of 60 km/h is 40 km/h, times 5, 15, 35, 75 and 150 hours. For g71 the results are
    // rounded to tens, 333 to 330.
    expect(freischaltKm("rocket")).toEqual([200, 600, 1400, 3000, 6000]);
    expect(freischaltKm("g71")).toEqual([330, 1000, 2330, 5000, 10000]);
    // Exactly 600 km already counts for the 600 km threshold.
    expect(zaehleFreieFarbmodelle({ lokStreckeM: { rocket: 600_000 } }, "rocket")).toBe(2);
    // Thresholds are counted, not table entries, so ice1 reaches 5 although its list of schemes is
    // empty.
    expect(zaehleFreieFarbmodelle({ lokStreckeM: { ice1: 1e9 } }, "ice1")).toBe(5);
  });

  it("macht die Mannschaft mit den Stunden vertraut", () => {
    // 40 km is one hour at the travel speed of rocket.
    const nach = (stunden: number) => holeLokVertrautheit({ lokStreckeM: { rocket: stunden * 40_000 } }, "rocket");
    expect(nach(0)).toBe(0);
    expect(nach(150)).toBeCloseTo(0.155, 3);
    expect(nach(2000)).toBeCloseTo(0.35, 9);
    // The logarithm would pass 1 here; the cap holds it at 0.9.
    expect(nach(1e9)).toBe(0.9);
  });
});

it("nimmt den Preis vom Lokpreis, sonst vom Wert", () => {
  expect([0, 2, 3, 4].map((n) => farbmodellPreis("g71", n))).toEqual([4800, 4800, 24000, 48000]);
  // A price of 0 falls back on the value: a tenth of 6000.
  expect(farbmodellPreis("rocket", 0)).toBe(600);
});

it("zeigt ein gewähltes Farbmodell nur, wenn es gekauft ist", () => {
  const zustand = { lokStreckeM: { g71: 400_000 }, lokFarbmodell: { g71: "basaltgrau" }, lokFarbenGekauft: {} };
  expect(holeLokFarbmodell(zustand, "g71")).toBeNull();
  const gekauft = { ...zustand, lokFarbenGekauft: { g71: ["basaltgrau"] } };
  // Bought but not yet free at 400 km: the purchase decides what is shown, not the distance.
  expect(holeLokFarbmodell(gekauft, "g71")).toMatchObject({ id: "basaltgrau", abKm: 1000, frei: false, gekauft: true });
  expect(listeLokFarbmodelle(gekauft, "ice1")).toEqual([]);
});

it("löst nur bekannte Kennungen auf", () => {
  expect(loeseFarbmodellId("g71", "russisch")).toBe("russisch");
  expect(loeseFarbmodellId("g71", "kirschrot")).toBeNull();
  // "constructor" exists on every plain object by inheritance; the own-key check keeps it from
  // passing as a series.
  expect(loeseFarbmodellId("constructor", "name")).toBeNull();
});

it("legt beim Kupferbeschlag die Grundfarbe unter das Metall", () => {
  const beschlag = FARBMODELLE.rocket[4];
  // This scheme has no colour of its own, so the base colour must end up as the lowest layer,
  // beneath the copper.
  expect(farbmusterHintergrund(beschlag, GRUNDFARBEN.rocket)).toMatch(/#c27445.*#d9a441, #d9a441\)$/);
});
