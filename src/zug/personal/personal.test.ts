/*
 * Checks the rules for hired staff: levels from experience, wages and learning per step, station
 * knowledge, and the reading of saved data. Most cases hire a few roles with `mannschaft`, vary
 * the base situation `FAHRT`, run a step and compare purse and entries afterwards. The staff
 * functions change the passed objects in place, so later expectations within a test build on the
 * calls before them. Expected wages are written as rounded hourly figures and compared with a
 * tolerance.
 */
import { beforeAll, describe, expect, it } from "vitest";
import { setzeTestnetz } from "../daten/testnetz.testhilfe.ts";
import {
  fortschritt,
  neuesPersonal,
  type Personallage,
  personalAus,
  personalSchritt,
  type Rolle,
  ruheNach,
  schwelleFuer,
  wirksameStufe,
  zugfuehrerHaelt,
  zugfuehrerHoltNach,
  zugfuehrerWeiss,
} from "./personal.ts";

beforeAll(() => setzeTestnetz());

/**
 * Under steam and moving, with no braking and no distance covered. With `wegM` at 0 a driver gains
 * nothing, so tests about driving must set it.
 */
const FAHRT: Personallage = {
  unterDampf: true,
  faehrt: true,
  bremst: false,
  bremserImZug: 0,
  personenzug: false,
  lokfuehrerFaehrt: false,
  bauwagenDabei: false,
  elektrolok: false,
  wegM: 0,
};

function mannschaft(...rollen: Rolle[]) {
  const personal = neuesPersonal();
  for (const rolle of rollen) personal[rolle].angestellt = true;
  return personal;
}

describe("Stufen", () => {
  // Level steps cost 1200, 1500 and 1875 seconds, which puts the thresholds at 1200, 2700 and
  // 4575. The rows using schwelleFuer sit exactly on a threshold, where a rounded logarithm could
  // land one level too low.
  it.each([
    [1199.99, 0],
    [1200, 1],
    [2700, 2],
    [4575, 3],
    [schwelleFuer(10), 10],
    [schwelleFuer(29), 29],
  ])("%d s Erfahrung sind Stufe %d", (erfahrungS, stufe) => {
    expect(fortschritt(erfahrungS).stufe).toBe(stufe);
  });

  it("enden für gedeckelte Rollen an der höchsten", () => {
    expect(fortschritt(schwelleFuer(31), 30)).toEqual({ stufe: 30, anteil: 1, fehltS: 0 });
    // 1950 lies midway between the thresholds 1200 and 2700.
    expect(fortschritt(1950).anteil).toBeCloseTo(0.5, 12);
    const personal = mannschaft("bautrupp", "schaffner");
    personal.bautrupp.erfahrungS = personal.schaffner.erfahrungS = schwelleFuer(40);
    // Both have experience for level 40, but the caps in HOECHSTE_STUFE hold them at 0 and 30.
    expect([wirksameStufe(personal, "bautrupp"), wirksameStufe(personal, "schaffner")]).toEqual([0, 30]);
    personal.schaffner.ruht = true;
    expect(wirksameStufe(personal, "schaffner")).toBe(0);
  });
});

describe("Lohn und Lernen", () => {
  it("bezahlt bei knapper Kasse der Reihe nach und lässt Unbezahlte nicht lernen", () => {
    const personal = mannschaft("heizer", "lokfuehrer");
    const kasse = { euro: 5 };
    personalSchritt(personal, kasse, { ...FAHRT, lokfuehrerFaehrt: true, wegM: 1000 }, 3600);
    // The stoker is paid first and leaves about 1.84, too little for the driver's 5.13. The
    // driver's wage is not paid in part.
    expect(kasse.euro).toBeCloseTo(5 - 3.1583, 4);
    expect([personal.heizer.unbezahlt, personal.lokfuehrer.unbezahlt]).toEqual([false, true]);
    // `gefahrenM` stays undefined rather than 0, because an unpaid driver is not trained at all.
    expect([personal.heizer.erfahrungS, personal.lokfuehrer.gefahrenM]).toEqual([3600, undefined]);
    kasse.euro = 100;
    personalSchritt(personal, kasse, { ...FAHRT, lokfuehrerFaehrt: true, wegM: 1000, lernFaktor: 2 }, 60);
    expect([personal.lokfuehrer.unbezahlt, personal.lokfuehrer.gefahrenM]).toEqual([false, 2000]);
  });

  it("lässt den Heizer auf der Elektrolok ohne Lohn ruhen", () => {
    const personal = mannschaft("heizer");
    const kasse = { euro: 1 };
    personalSchritt(personal, kasse, { ...FAHRT, elektrolok: true }, 3600);
    // Off duty no wage is due, and with money in the purse that does not count as unpaid.
    expect([kasse.euro, personal.heizer.erfahrungS, personal.heizer.unbezahlt]).toEqual([1, 0, false]);
  });

  it("zahlt jeden Bremser im Zug, ohne dass sie darum schneller lernen", () => {
    const personal = mannschaft("bremser");
    const kasse = { euro: 100 };
    // `bremst` is set to undefined on purpose, so that `wagenBremsen` decides. Three brakemen cost
    // three wages, while experience stays at 3600 · 5 = 18000.
    personalSchritt(personal, kasse, { ...FAHRT, bremst: undefined, wagenBremsen: true, bremserImZug: 3 }, 3600);
    expect(kasse.euro).toBeCloseTo(100 - 3 * 2.8951, 3);
    expect(personal.bremser.erfahrungS).toBe(18000);
  });

  it("zahlt dem geschulten Lokführer das Doppelte und zählt höchstens 10000 km", () => {
    const personal = mannschaft("lokfuehrer");
    personal.lokfuehrer.geschult = true;
    const kasse = { euro: 100 };
    // 2e7 m are 20000 km, twice what is counted.
    personalSchritt(personal, kasse, { ...FAHRT, lokfuehrerFaehrt: true, wegM: 2e7 }, 3600);
    expect(kasse.euro).toBeCloseTo(100 - 2 * 5.1322, 3);
    expect(personal.lokfuehrer.gefahrenM).toBe(1e7);
  });

  it("schreibt Ruhezeit gut, höchstens drei Stunden", () => {
    // A full day earns 3600; 10000 plus two days would be 17200 and is cut to 10800; negative time
    // adds nothing.
    expect([ruheNach(0, 86400), ruheNach(10000, 172800), ruheNach(500, -5)]).toEqual([3600, 10800, 500]);
  });
});

describe("Zugführer", () => {
  it("lernt jeden Bahnhof einmal, gleich unter welchem Namen", () => {
    const personal = mannschaft("zugfuehrer");
    zugfuehrerHaelt(personal, "Olten");
    // The factor 2 has no effect, because this name leads to a station already visited.
    zugfuehrerHaelt(personal, "Olten SCB", 2);
    zugfuehrerHaelt(personal, "OLTEN");
    expect(personal.zugfuehrer).toMatchObject({ besucht: ["olten"], erfahrungS: 600 });
    // "olten" is known, the empty name is skipped and both Basel names share one key. That leaves
    // two new stations, and 600 + 2 · 600 = 1800.
    expect(zugfuehrerHoltNach(personal, ["olten", "", "Basel", "Basel SBB", "Nirgendwo"])).toBe(2);
    expect(personal.zugfuehrer).toMatchObject({ besucht: ["olten", "basel sbb", "nirgendwo"], erfahrungS: 1800 });
  });

  it("kennt die Preise nach dem Wiederaufnehmen erst, wenn er eingearbeitet ist", () => {
    const personal = mannschaft("zugfuehrer");
    expect(zugfuehrerWeiss(personal, 1, 0)).toBe(true);
    personal.zugfuehrer.aufgenommenS = 1000;
    // Taken back at 1000, he needs 900 seconds: at 1899 one is still missing.
    expect([zugfuehrerWeiss(personal, 1, 1899), zugfuehrerWeiss(personal, 1, 1900)]).toEqual([false, true]);
    expect(zugfuehrerWeiss(personal, 0, 1900)).toBe(false);
  });
});

describe("personalAus", () => {
  it("macht aus allem gültiges Personal", () => {
    // An array has no role keys, and the number 1 as an entry has none of the fields, so both end
    // in the defaults.
    for (const roh of [undefined, null, 7, "x", [], { heizer: 1 }]) expect(personalAus(roh)).toEqual(neuesPersonal());
    const gelesen = personalAus({
      heizer: { angestellt: 1, erfahrungS: "kaputt", ruht: true },
      schaffner: { angestellt: true, ruht: true, geschult: true, fremd: 1 },
      zugfuehrer: { angestellt: true, besucht: ["olten", 3, null], aufgenommenS: 12 },
      lokfuehrer: { angestellt: true, geschult: true, gefahrenM: -4 },
    });
    // `angestellt: 1` is not `true`, so he is not hired, and `ruht` is dropped along with it.
    expect(gelesen.heizer).toEqual({ angestellt: false, erfahrungS: 0, unbezahlt: false });
    expect(gelesen.schaffner).toEqual({ angestellt: true, erfahrungS: 0, unbezahlt: false, ruht: true });
    expect(gelesen.zugfuehrer).toMatchObject({ besucht: ["olten"], aufgenommenS: 12 });
    expect(gelesen.lokfuehrer).toEqual({ angestellt: true, erfahrungS: 0, unbezahlt: false, geschult: true });
    // Reading its own output again must change nothing.
    expect(personalAus(JSON.parse(JSON.stringify(gelesen)))).toEqual(gelesen);
  });
});
