/*
 * Checks how equipment changes the record a locomotive runs with: plough, rack gear, rebuild and
 * change wheels. The catalogue is set anew before each test. Several checks compare object
 * identity, because equal equipment must return the same cached record while the catalogue entry
 * stays unchanged.
 */
import { beforeEach, describe, expect, it } from "vitest";
import { setzeSpieldaten } from "../daten/spieldaten.ts";
import type { Lokausruestung } from "../spielzustand.ts";
import {
  lokEigenschaften,
  pflugDaten,
  radbetrieb,
  zahnradBremskraftN,
  zahnradGewichtKg,
  zahnradMoeglich,
  zahnradNachruestbar,
  zahnradSchaden,
  zahnradUebersetzung,
} from "./ausruestung.ts";
import type { Lokmodell } from "./lokModelle.ts";

const triebwerk = { zylinder_mm: 400, hub_mm: 600, treibrad_mm: 1200, kesseldruck_bar: 10 };
const grund = {
  name: "Prüflok",
  gewicht_lok_kg: 40000,
  gewicht_anhaenger_fix_kg: 0,
  gewicht_auf_antriebsachsen_kg: 30000,
  laenge_mit_tender_m: 10,
  max_speed_kmh: 60,
  triebwerk,
} as Lokmodell;

/**
 * Only the boiler pressure differs, so a test can tell whether a figure came from the catalogue or
 * the rebuild.
 */
const umbau = {
  name: "Neuer Kessel",
  jahr: 1890,
  text: "",
  werte: { triebwerk: { ...triebwerk, kesseldruck_bar: 12 } },
};

beforeEach(() =>
  setzeSpieldaten({
    zugtypen: {
      rocket: grund,
      leicht: { ...grund, gewicht_lok_kg: 9000 },
      ec25: { ...grund, gewicht_lok_kg: 16000 },
      umgebaut: { ...grund, ausruestung: ["zahnrad"], umbau },
      berg: { ...grund, zahnrad: true, zahnradbremse: true, wechselrad: true },
    },
  }),
);

function zustand(lok: string, ausruestung: Lokausruestung = {}) {
  return { aktuellerZugtypName: lok, ausruestung: { [lok]: ausruestung } };
}

// For `rocket`, 5 % of 40000 kg is 2000, capped at 1800; the price is 800 + 900 = 1700. `ec25` has
// a plough of its own, hence no size class, and its length of 0.767 m is rounded to 0.75.
describe("Schneepflug", () => {
  it.each([
    ["rocket", { gewichtKg: 1800, preisEuro: 1700, laengeM: 1.1, groesse: "gross" }],
    ["leicht", { gewichtKg: 450, preisEuro: 1050, laengeM: 0.7, groesse: "klein" }],
    ["ec25", { gewichtKg: 800, preisEuro: 1200, laengeM: 0.75, groesse: null }],
  ])("%s", (lok, daten) => expect(pflugDaten(lok)).toEqual(daten));
});

describe("lokEigenschaften", () => {
  it("gibt ohne Ausrüstung den Katalog und zu gleicher Ausrüstung dasselbe Objekt", () => {
    // `toBe` on purpose: with nothing fitted, the catalogue object itself comes back, not a copy.
    expect(lokEigenschaften(zustand("rocket"))).toBe(grund);
    const mitPflug = lokEigenschaften(zustand("rocket", { schneepflug: "angebaut" }));
    expect(mitPflug).toMatchObject({ gewicht_lok_kg: 41800, laenge_mit_tender_m: 11.1, schneepflug: true });
    expect(lokEigenschaften(zustand("rocket", { schneepflug: "angebaut" }))).toBe(mitPflug);
    expect(lokEigenschaften(zustand("rocket", { schneepflug: "gelagert" }))).toBe(grund);
    expect(grund.gewicht_lok_kg).toBe(40000);
  });

  it("legt Umbau und Zahnrad übereinander; das Zahnrad wiegt nach dem Katalog", () => {
    // 10 bar gives 48 kN, times 60 is 2880, rounded to 2900. The rebuild's 12 bar would give 3500.
    expect(zahnradGewichtKg("umgebaut")).toBe(2900);
    const lok = lokEigenschaften(zustand("umgebaut", { umbau: true, zahnrad: "angebaut" }));
    expect(lok.triebwerk?.kesseldruck_bar).toBe(12);
    expect(lok).toMatchObject({ zahnrad: true, zahnrad_kmh: 9, gewicht_lok_kg: 42900 });
    expect(lok.gewicht_auf_antriebsachsen_kg).toBe(32900);
    expect(zahnradUebersetzung(lok)).toBe(2.5);
    // Ein gemerkter Umbau zählt nicht, wenn der Katalog keinen anbietet.
    expect(lokEigenschaften(zustand("rocket", { umbau: true }))).toBe(grund);
  });

  it("unterscheidet Zahnrad und Räder einer Lok mit Wechselrädern", () => {
    // With no choice stored, the rack wheels count as fitted.
    expect(lokEigenschaften(zustand("berg")).nurZahnstange).toBe(true);
    const normal = lokEigenschaften(zustand("berg", { wechselrad: "normal" }));
    expect(normal).toMatchObject({ zahnrad: false, zahnradbremse: false });
    expect(normal.nurZahnstange).toBeUndefined();
    expect(radbetrieb(zustand("rocket", { wechselrad: "normal" }))).toBeNull();
  });

  it("vergisst abgeleitete Datensätze, wenn andere Daten kommen", () => {
    lokEigenschaften(zustand("rocket", { schneepflug: "angebaut" }));
    setzeSpieldaten({ zugtypen: { rocket: { ...grund, gewicht_lok_kg: 10000 } } });
    // 5 % of 10000 kg is a 500 kg plough; a stale record would still say 41800.
    expect(lokEigenschaften(zustand("rocket", { schneepflug: "angebaut" })).gewicht_lok_kg).toBe(10500);
  });
});

it("rüstet Zahnräder nur nach, wo es sie gibt und wer eine Zahnradlok hat", () => {
  // `berg` has its rack gear from the catalogue, so there is nothing to retrofit; `rocket` is not
  // offered any.
  expect(["rocket", "umgebaut", "berg"].map(zahnradMoeglich)).toEqual([false, true, false]);
  // `weg` is missing from the catalogue and must simply count as no rack locomotive.
  expect(zahnradNachruestbar({ besesseneZugtypen: ["rocket", "weg"] })).toBe(false);
  expect(zahnradNachruestbar({ besesseneZugtypen: ["rocket", "berg"] })).toBe(true);
});

it("nutzt Zahnräder je Meter über dem Zahnradtempo ab", () => {
  expect(zahnradSchaden(19, 100, 20)).toBe(0);
  // 28 km/h is 1.4 times the limit of 20, the full excess: 0.001 per kilometre. 24 is half of it,
  // and squaring leaves a quarter.
  expect(zahnradSchaden(28, 1000, 20)).toBeCloseTo(0.001);
  expect(zahnradSchaden(24, 1000, 20)).toBeCloseTo(0.00025);
  // 40000 kg of locomotive plus 10000 kg of supplies; the sine of a 1 in 4 slope is 1 / √17.
  expect(zahnradBremskraftN(grund, 10000)).toBeCloseTo((50000 * 9.81) / Math.sqrt(17), 3);
});
