/*
 * Checks wear, breakdowns, speed limits and axle loads of a locomotive against worked numbers.
 * Most cases build a context around a test locomotive, drive the step functions by hand and read
 * the result from the shared `zustand` and `lauf`. Chance enters as a passed function, so a fixed
 * draw decides whether damage strikes. Clock and station data are global, hence set before each
 * case and put back after it.
 */
import { afterEach, beforeEach, describe, expect, it, vi } from "vitest";
import { setzeSpieldaten } from "../../zug/daten/spieldaten.ts";
import { pruefeKesselSchaeden, rechneKessel, rechneVerbrauch } from "../antrieb/dampfkessel.ts";
import { baueKontext, testlok } from "../lauf.testhilfe.ts";
import {
  formatiereAchslast,
  rechneAchslastKg,
  rechneAchslastUeberschuss,
  zaehleTreibachsen,
} from "../strecke/achslast.ts";
import {
  hatKuppelstangen,
  rechneSchadenGrenzKmh,
  rechneSchadenKraftAnteil,
  rechneZugHoechstKmh,
  wuerfleLokSchaden,
} from "./lokschaden.ts";
import { leseLokZustand, rechneLokFaktor, rechnePrellbockSchaden } from "./lokzustand.ts";
import {
  bucheOfflineVerschleiss,
  bucheVerschleiss,
  rechneBogenFaktor,
  rechneLokSchadenSchritt,
  rechneUebertempoFaktor,
} from "./verschleiss.ts";

const DT = 1 / 60;
/**
 * Unix seconds, while the fake timers count in milliseconds, hence the factor 1000 wherever the
 * clock is set.
 */
const JETZT = 2e9;

// The clock stands still until a case moves it. The two stations differ in `art` because the
// breakdown case needs one where the damage persists and one where it ends.
beforeEach(() => {
  vi.useFakeTimers({ now: JETZT * 1000 });
  setzeSpieldaten({
    bahnhofsDaten: {
      bahnhoefe: {
        Olten: { name: "Olten", art: "gross", lage: { laenge: 7.9, breite: 47.3 }, hoehe_m: 396 },
        Stein: { name: "Stein", art: "klein", lage: { laenge: 7.95, breite: 47.5 }, hoehe_m: 304 },
      },
    },
  });
});
afterEach(() => {
  vi.useRealTimers();
  setzeSpieldaten({ bahnhofsDaten: { bahnhoefe: {} } });
});

describe("Verschleiß", () => {
  it("nutzt eine Lok über ihr Unterhaltsmaß etwa einmal ab", () => {
    const lok = { ...testlok, unterhalt_km: 20_000 };
    const v = 30 / 3.6;
    const kontext = baueKontext({ zugGeschwindigkeitMs: v }, lok);
    const { zustand, lauf } = kontext;
    lauf.dampfErzeugungKgS = (0.4 * lok.wasser_verbrauch_pro_stunde_kg) / 3600;
    lauf.motorkraftAktuellN = 30_000;
    const sekunden = 1000;
    // A draw of 1 is never below a chance, so no random breakdown distorts the measured wear.
    for (let i = 0; i < sekunden; i++) bucheVerschleiss(kontext, 1, v, () => 1);
    const jeKm = (1 - zustand.lokZustand.rocket) / ((v * sekunden) / 1000);
    // Loss per km times the upkeep distance: 1 would mean worn out exactly once after 20,000 km.
    expect(jeKm * 20_000).toBeGreaterThan(0.85);
    expect(jeKm * 20_000).toBeLessThan(1.05);
    expect(zustand.lokStreckeM.rocket).toBeCloseTo(v * sekunden, 3);

    const fern = baueKontext({}, lok).zustand;
    // The summary booking must agree with the stepwise one. Its 10 km are 1/2000 of the upkeep
    // distance, hence the factor 2000 below.
    bucheOfflineVerschleiss(fern, lok, { wegM: 1e4, fahrS: 1e4 / v, dampfKg: 466.67, zugkraftN: 30_000 });
    expect((1 - fern.lokZustand.rocket) * 2000).toBeCloseTo(jeKm * 20_000, 1);
  });

  it("ruht in der Werkstatt, nur die Strecke zählt weiter", () => {
    const kontext = baueKontext({ zugGeschwindigkeitMs: 5, lokZustand: { rocket: 0.5 } });
    // The clock stands halfway through the repair. `holeLokZustand` would interpolate 0.75 here,
    // but the stored value checked below must stay 0.5.
    const rahmen = { startUnix: JETZT - 10, bisUnix: JETZT + 10, kostenEuro: 0 };
    kontext.zustand.ausbesserung = { lok: "rocket", vonAnteil: 0.5, zielAnteil: 1, ...rahmen };
    bucheVerschleiss(kontext, DT, 100, () => 0);
    expect(kontext.zustand.lokZustand.rocket).toBe(0.5);
    expect(kontext.zustand.lokStreckeM.rocket).toBe(100);
  });

  it("steigt über dem erlaubten Tempo und im engen Bogen", () => {
    expect(rechneUebertempoFaktor(72, 60)).toBeCloseTo(1.32, 2);
    expect(rechneUebertempoFaktor(-60, 60)).toBe(1);
    expect(rechneBogenFaktor(65, 300)).toBe(1);
    expect(rechneBogenFaktor(90, 300)).toBeGreaterThan(1.5);
    expect(rechnePrellbockSchaden(1.9)).toBe(0);
    expect(rechnePrellbockSchaden(20)).toBeCloseTo(0.04, 9);
  });

  it("kennt unbekannte Loks als neu und schwächt nur abgenutzte", () => {
    const lokZustand = { a: Number.NaN, b: 1.4, c: 0.2 };
    // NaN and a missing entry both fail the finite check and count as 1; 1.4 is clamped to 1.
    expect(["a", "b", "c", "d"].map((lok) => leseLokZustand({ lokZustand }, lok))).toEqual([1, 1, 0.2, 1]);
    expect([0, 0.5, 0.75, 1].map(rechneLokFaktor)).toEqual([0.25, 0.75, 1, 1]);
  });
});

describe("Pannen", () => {
  it("drohen über der Schadensgrenze, Stangenbrüche nur gekuppelten Achsen", () => {
    const lok = (treibrad_mm: number, max_speed_kmh: number) => ({
      max_speed_kmh,
      triebwerk: { ...testlok.triebwerk!, treibrad_mm },
    });
    // 60 km/h on 1.5 m wheels is about 212 turns a minute; 300 / 212 gives 1.41, so 85 km/h. The
    // smaller, faster wheel below reaches about 477 turns and falls back to the minimum factor
    // 1.1.
    expect(rechneSchadenGrenzKmh(lok(1500, 60))).toBe(85);
    expect(rechneSchadenGrenzKmh(lok(1000, 90))).toBe(99);
    expect(["C n2", "1D", "Bo'Bo'", "1A1 n2", undefined].map(hatKuppelstangen)).toEqual([
      true,
      true,
      false,
      false,
      false,
    ]);
    // einmal in 20 km erwartet
    const chance = 1 - Math.exp(-1 / 20);
    // 20 km/h too fast makes the cubic term 1, leaving the plain rate of 1/20 per km. Without rods
    // the rod failure is skipped, so this single draw decides on the hot bearing.
    expect(wuerfleLokSchaden(1, 100, 80, () => chance - 1e-6, false)).toBe("heisslaeufer");
    expect(wuerfleLokSchaden(1, 100, 80, () => chance + 1e-6, false)).toBeNull();
    // With rods, a draw of 0 hits the first kind in the table. Exactly at the limit the chance is
    // 0, and even that draw misses.
    expect(wuerfleLokSchaden(1, 100, 80, () => 0)).toBe("stangenbruch");
    expect(wuerfleLokSchaden(1, 80, 80, () => 0)).toBeNull();
  });

  it("halten den Zug an, werden geflickt und lassen die Lok zum Lokschuppen humpeln", () => {
    const kontext = baueKontext({ zugGeschwindigkeitMs: 30, zugGashebel: 1 });
    const { zustand, lauf } = kontext;
    const schritt = (sekunden: number) => {
      vi.setSystemTime((JETZT + sekunden) * 1000);
      // Set afresh at each step, so the returned force shows what share this one step leaves.
      lauf.motorkraftAktuellN = 1000;
      rechneLokSchadenSchritt(kontext);
      return [zustand.lokSchaden?.phase, zustand.zugGashebel, lauf.motorkraftAktuellN];
    };
    bucheVerschleiss(kontext, DT, 0.5, () => 0);
    expect(zustand.lokSchaden).toEqual({ art: "stangenbruch", phase: "halten" });
    expect(zustand.lokZustand.rocket).toBeLessThan(0.9);
    expect(schritt(0)).toEqual(["halten", 0, 0]);
    zustand.zugGeschwindigkeitMs = 0;
    expect(schritt(1)).toEqual(["reparatur", 0, 0]);
    // Repair began at second 1 and takes 540 s, so it ends at 541, not at 540.
    expect(schritt(540)[0]).toBe("reparatur");
    zustand.zugGashebel = 0.5;
    expect(schritt(541)).toEqual(["notfahrt", 0.5, 500]);
    // Just above the 30 km/h allowed after a rod failure, where traction drops from half to
    // nothing.
    zustand.zugGeschwindigkeitMs = 31 / 3.6;
    expect(rechneSchadenKraftAnteil(zustand)).toBe(0);
    zustand.zugGeschwindigkeitMs = 0;
    Object.assign(zustand, { zugStehtInBahnhof: true, aktuellerBahnhofName: "Stein" });
    expect(schritt(600)[0]).toBe("notfahrt");
    zustand.aktuellerBahnhofName = "Olten";
    expect(schritt(601)).toEqual([undefined, 0.5, 1000]);
  });

  it("zerstört eine Lok mit leerem Kessel nicht, die im Lokschuppen ankommt", () => {
    const kontext = baueKontext({
      zugStehtInBahnhof: true,
      aktuellerBahnhofName: "Olten",
      kesselWasserKg: 2000,
      kesselWasserLok: "rocket",
      zugWasserKg: 0,
    });
    const { zustand } = kontext;
    // Sixty steps make one second. A deduction repeated at each step would push the condition far
    // below the expected 0.85.
    for (let i = 0; i < 60; i++) {
      rechneLokSchadenSchritt(kontext);
      rechneKessel(kontext, DT, { feuer: 1 });
      rechneVerbrauch(kontext, DT);
      pruefeKesselSchaeden(kontext, DT);
    }
    expect(zustand.lokSchaden).toBeUndefined();
    expect(zustand.lokZustand.rocket).toBeCloseTo(0.85, 3);
    expect(zustand.kesselWasserKg).toBeGreaterThan(3990);
  });
});

it("Bauzüge und Personenwagen begrenzen das Tempo des Zugs", () => {
  const zug = { personenwagen: ["zweiachser3"], bauwagen: [{ art: "kran" as const }] };
  // The lowest limit of locomotive, works train and coaches wins. In reverse, `rueckwaerts_kmh`
  // replaces the higher forward speed.
  expect(rechneZugHoechstKmh(zug, testlok)).toBe(40);
  expect(rechneZugHoechstKmh({ personenwagen: [] }, { max_speed_kmh: 60, rueckwaerts_kmh: 30 }, -1)).toBe(30);
});

it("Achslasten folgen der Achsfolge", () => {
  const achsen = ["1C n2", "B'B'", "Bo'Bo'", "1D1, Zwilling B", "", undefined];
  // Text after the comma adds no axles, and a missing or empty arrangement still counts as one.
  expect(achsen.map((achsfolge) => zaehleTreibachsen({ achsfolge }))).toEqual([3, 4, 4, 4, 1, 1]);
  const lok = { ...testlok, gewicht_auf_antriebsachsen_kg: 45_000, tender_weight_transfer_fraction: 0.1 };
  expect(rechneAchslastKg(lok)).toBeCloseTo((45_000 + 1100) / 3, 6);
  expect([0, 1, 2].map((stufe) => rechneAchslastUeberschuss(lok, stufe))).toEqual([1, 0, 0]);
  // 46,100 kg on three axles is about 15,367 kg each, rounded to one decimal in tonnes.
  expect(formatiereAchslast(lok)).toBe("15.4 t");
});
