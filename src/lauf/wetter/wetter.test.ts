/*
 * Tests the calculated weather against climate figures, against its own rules and against its
 * wording. Three years of samples are condensed into monthly sums and compared with the expected
 * values of five places. Further tests look for contradictions within single results, compare two
 * heights under the same fog cover, and repeat the calculation in another time zone. The climate
 * data is loaded once beforehand, and the time zone is put back after each test that changes it.
 */
import { afterEach, beforeAll, describe, expect, it } from "vitest";
import { ladeTestdaten } from "../../zug/daten/spieldaten.testhilfe.ts";
import { setzeSpieldaten, spieldaten } from "../../zug/daten/spieldaten.ts";
import { kalenderVon } from "../../zug/grund/kalender.ts";
import { beschreibeWetter, rechneWetter, rechneWetterwerte, type Wetter } from "./wetter.ts";
import { rechneSonnenaufgang } from "./wettertag.ts";

const STUNDE_MS = 3_600_000;

beforeAll(ladeTestdaten);

/**
 * Holds sums over all sampled years, not averages: temperature and wind are weighted by hours and
 * only become means when divided by stunden. The gust value is a maximum.
 */
interface Monat {
  stunden: number;
  temperaturC: number;
  mm: number;
  schneeMm: number;
  windKmh: number;
  boeeKmh: number;
  gewittertage: Set<string>;
  nebeltage: Set<string>;
}

/** Monatswerte über drei Jahre; jede dritte Stunde genügt. */
function messeKlima(lage: { breite: number; laenge: number }, hoeheM: number): Monat[] {
  const monate = Array.from(
    { length: 12 },
    (): Monat => ({
      stunden: 0,
      temperaturC: 0,
      mm: 0,
      schneeMm: 0,
      windKmh: 0,
      boeeKmh: 0,
      gewittertage: new Set(),
      nebeltage: new Set(),
    }),
  );
  for (let ms = Date.UTC(2021, 0, 1); ms < Date.UTC(2024, 0, 1); ms += 3 * STUNDE_MS) {
    const { jahr, monat, tag } = kalenderVon(ms);
    const wetter = rechneWetterwerte(ms, lage, hoeheM);
    const m = monate[monat];
    m.stunden += 3;
    m.temperaturC += wetter.temperaturC * 3;
    // Not multiplied by three hours on purpose: three hours per sample and three years cancel out,
    // so the sum is already millimetres per average year.
    m.mm += wetter.niederschlagMmH;
    if (wetter.niederschlagsart === "schnee") m.schneeMm += wetter.niederschlagMmH;
    m.windKmh += wetter.windKmh * 3;
    m.boeeKmh = Math.max(m.boeeKmh, wetter.boeenKmh);
    // Year and day are enough as a key because each month has its own set. The sets span three
    // years, hence the division by 3 further down.
    if (wetter.gewitter > 0.05) m.gewittertage.add(`${jahr}-${tag}`);
    if (wetter.nebel > 0.3) m.nebeltage.add(`${jahr}-${tag}`);
  }
  return monate;
}

const summe = (monate: Monat[], wert: (m: Monat) => number) => monate.reduce((s, m) => s + wert(m), 0);

describe("ein Jahr Wetter", () => {
  it.each([
    // Ort, Breite, Länge, Höhe, Winter und Sommer in °C, mm im Jahr, Anteil Schnee, mittlerer Wind
    ["Basel", 47.55, 7.59, 277, 0.7, 17.7, 810, [0.03, 0.2], [6, 11]],
    ["Berlin", 52.52, 13.37, 36, 0.2, 17.9, 565, [0.03, 0.25], [8, 14]],
    ["Göschenen", 46.67, 8.59, 1106, -2.3, 13.2, 1270, [0.15, 0.45], [6, 12]],
    ["Königsberg", 54.7, 20.5, 10, -2.4, 16.4, 680, [0.1, 0.4], [9, 16]],
    ["Mailand", 45.48, 9.2, 122, 1.9, 22.7, 990, [0, 0.15], [3, 8]],
  ] as const)("passt zu %s", (_ort, breite, laenge, hoeheM, winterC, sommerC, mmImJahr, schnee, wind) => {
    const monate = messeKlima({ breite, laenge }, hoeheM);
    // Month numbers start at 0, so 11, 0, 1 is December to February. Sums are divided by hours
    // only at the end, which gives longer months their due weight.
    const mittelC = (...nummern: number[]) => {
      const teil = nummern.map((m) => monate[m]);
      return summe(teil, (m) => m.temperaturC) / summe(teil, (m) => m.stunden);
    };
    expect(Math.abs(mittelC(11, 0, 1) - winterC)).toBeLessThan(2);
    expect(Math.abs(mittelC(5, 6, 7) - sommerC)).toBeLessThan(2);
    const mm = summe(monate, (m) => m.mm);
    // For Berlin with 565 mm, this and the next line allow roughly 396 to 734 mm.
    expect(mm / mmImJahr).toBeGreaterThan(0.7);
    expect(mm / mmImJahr).toBeLessThan(1.3);
    const schneeanteil = summe(monate, (m) => m.schneeMm) / mm;
    // The lower bound is inclusive because Milan's is 0 and a result without snow has to pass.
    expect(schneeanteil).toBeGreaterThanOrEqual(schnee[0]);
    expect(schneeanteil).toBeLessThan(schnee[1]);
    expect(monate[6].schneeMm).toBe(0);
    const windKmh = summe(monate, (m) => m.windKmh) / summe(monate, (m) => m.stunden);
    expect(windKmh).toBeGreaterThan(wind[0]);
    expect(windKmh).toBeLessThan(wind[1]);
    expect(Math.max(...monate.map((m) => m.boeeKmh))).toBeLessThan(180);
    const gewitter = monate.map((m) => m.gewittertage.size / 3);
    // Counts cannot be negative, so a sum of zero means that none of the three winter months had a
    // thunderstorm day.
    expect(gewitter[0] + gewitter[1] + gewitter[11]).toBe(0);
    expect(gewitter[5] + gewitter[6] + gewitter[7]).toBeGreaterThan(3);
    expect(gewitter[5] + gewitter[6] + gewitter[7]).toBeLessThan(35);
    expect(monate[9].nebeltage.size).toBeGreaterThan(monate[5].nebeltage.size);
  });

  it("ist widerspruchsfrei: Art, Temperatur und Menge passen zusammen", () => {
    const arten = new Set<string>();
    for (let i = 0; i < 3000; i++) {
      // 3000 steps of 2.9 hours cover about 362 days, and the odd step shifts the time of day from
      // sample to sample.
      const w = rechneWetterwerte(Date.UTC(2022, 0, 1) + i * 2.9 * STUNDE_MS, { breite: 46.95, laenge: 7.44 }, 540);
      arten.add(w.niederschlagsart);
      // Exactly 0.02 is allowed on both sides, as the limit between dry and wet.
      if (w.niederschlagsart === "kein") expect(w.niederschlagMmH).toBeLessThanOrEqual(0.02);
      else expect(w.niederschlagMmH).toBeGreaterThanOrEqual(0.02);
      if (w.niederschlagsart === "schnee") expect(w.temperaturC).toBeLessThanOrEqual(0.5);
      if (w.niederschlagsart === "regen") expect(w.temperaturC).toBeGreaterThanOrEqual(2);
      expect(w.boeenKmh).toBeGreaterThanOrEqual(w.windKmh);
      for (const anteil of [w.bewoelkung, w.feuchte, w.nebel, w.gewitter]) {
        expect(anteil).toBeGreaterThanOrEqual(0);
        expect(anteil).toBeLessThanOrEqual(1);
      }
    }
    // All five kinds must have occurred; otherwise some of the conditional checks above would
    // never have run.
    expect([...arten].sort()).toEqual(["graupel", "kein", "regen", "schnee", "schneeregen"]);
  });

  it("liegt im Winter als Nebelmeer über dem Mittelland, mit Sonne darüber", () => {
    const bern = { breite: 46.95, laenge: 7.44 };
    let decken = 0;
    for (let ms = Date.UTC(2021, 11, 1); ms < Date.UTC(2022, 2, 1); ms += 6 * STUNDE_MS) {
      const unten = rechneWetter(ms, bern, 450);
      if (unten.hochnebel !== "unter") continue;
      decken++;
      // Same place and moment, only the height differs, so the comparison shows the effect of the
      // cover alone.
      const oben = rechneWetter(ms, bern, 1400);
      expect(unten.bewoelkung).toBeGreaterThanOrEqual(0.93);
      expect(oben.hochnebel).toBe("ueber");
      expect(oben.bewoelkung).toBeLessThan(0.45);
      expect(oben.nebel).toBeLessThanOrEqual(unten.nebel);
    }
    // Without this the test would also pass if no fog cover ever formed. Samples are counted, not
    // separate covers.
    expect(decken).toBeGreaterThan(5);
  });
});

describe("überall dasselbe Wetter", () => {
  const zone = process.env.TZ;
  afterEach(() => {
    process.env.TZ = zone;
    // Assigning undefined to an environment variable stores the text "undefined", so a variable
    // that was unset must be deleted.
    if (zone === undefined) delete process.env.TZ;
  });

  it("auch auf einem Gerät in einer anderen Zeitzone", () => {
    // Steps of 17 hours reach every hour of the day. The series runs into mid-March, when New York
    // already has summer time and Zurich does not.
    const stunden = Array.from({ length: 60 }, (_, i) => Date.UTC(2025, 0, 31, 20) + i * 17 * STUNDE_MS);
    const wetterIn = (tz: string) => {
      process.env.TZ = tz;
      // neue Daten leeren alles Gemerkte
      setzeSpieldaten({ klima: { ...spieldaten.klima } });
      return stunden.map((ms) => rechneWetter(ms, { breite: 52.5, laenge: 13.4 }, 40));
    };
    const daheim = wetterIn("Europe/Zurich");
    expect(wetterIn("America/New_York")).toEqual(daheim);
    // Proves that the zone change took effect: 20:00 UTC is 15:00 in New York. It relies on New
    // York being the last zone set.
    expect(new Date(stunden[0]).getHours()).toBe(15);
  });
});

it("lässt die Sonne zur rechten Zeit aufgehen", () => {
  const aufgang = (monat: number, tag: number) => {
    const { stunde, minute } = kalenderVon(rechneSonnenaufgang(Date.UTC(2025, monat, tag, 12)));
    return stunde + minute / 60;
  };
  // 5.55 is 5:33. A precision of 0.5 tolerates about 0.16 hours, a little over nine minutes.
  expect(aufgang(5, 21)).toBeCloseTo(5.55, 0.5);
  expect(aufgang(11, 21)).toBeCloseTo(8.15, 0.5);
  // An einem Sommertag um halb eins nachts gefragt, ist es derselbe Aufgang.
  expect(rechneSonnenaufgang(Date.UTC(2025, 7, 14, 22, 30))).toBe(rechneSonnenaufgang(Date.UTC(2025, 7, 15, 12)));
});

it("beschreibt das Wetter", () => {
  const ruhig: Wetter = {
    temperaturC: 10,
    bewoelkung: 0.1,
    windKmh: 5,
    windRichtungGrad: 0,
    boeenKmh: 5,
    niederschlagMmH: 0,
    niederschlagsart: "kein",
    gewitter: 0,
    nebel: 0,
    feuchte: 0.5,
    quelle: "gerechnet",
    lage: "",
  };
  // Several cases sit at thresholds: fog of 0.2 counts as fog only without a high fog cover, 0.02
  // mm is still dry, and 63 km/h is just above the storm limit of 62. A thunderstorm replaces the
  // rain wording, even at 3 mm.
  for (const [angaben, text] of [
    [{}, "klar"],
    [{ nebel: 0.2 }, "Nebel"],
    [{ nebel: 0.2, hochnebel: "unter" }, "Hochnebel"],
    [{ nebel: 0.2, hochnebel: "ueber" }, "sonnig über dem Nebelmeer"],
    [{ niederschlagMmH: 0.02, bewoelkung: 0.8 }, "bedeckt"],
    [{ niederschlagMmH: 0.4, niederschlagsart: "schnee", bewoelkung: 1 }, "bedeckt, leichter Schneefall"],
    [
      { niederschlagMmH: 3, niederschlagsart: "regen", bewoelkung: 0.5, windKmh: 40 },
      "wolkig, starker Regen, starker Wind",
    ],
    [{ gewitter: 0.6, niederschlagMmH: 3, windKmh: 63, bewoelkung: 0.3 }, "heiter, schweres Gewitter, Sturm"],
  ] as const) {
    expect(beschreibeWetter({ ...ruhig, ...angaben })).toBe(text);
  }
});
