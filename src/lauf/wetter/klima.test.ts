/*
 * Checks the climate calculation against a small made-up set of four stations, with results that
 * can be worked out by hand. The data is loaded anew before each test, which keeps the shared game
 * data from carrying over. The tests go from reading and shifting a single distribution, through
 * the blending of months and the choice of stations, to the finished climate of a place.
 */
import { beforeEach, describe, expect, it } from "vitest";
import type { Klimamonat, Klimastation } from "../../zug/daten/netzdaten.ts";
import { leereAlleSpieldaten, setzeSpieldaten } from "../../zug/daten/spieldaten.ts";
import {
  findeKlimaStationen,
  leseQuantil,
  rechneMonatsmischung,
  rechneOrtsklima,
  rechneQuantilMittel,
  selbst,
  verschiebeQuantile,
} from "./klima.ts";
import { erzeugeWetterOrt } from "./wetterrauschen.ts";

/**
 * Belongs to the sampling points 0, 0.5, 0.9 and 0.999999 set below, so half of all values lie at
 * 10 or less.
 */
const quantile = [0, 10, 100, 200];
const zwoelf = (wert: number) => Array<number>(12).fill(wert);

/**
 * Builds a station with the same value in all twelve months, so a test may look at any month.
 * Fields in angaben override the defaults.
 */
function station(name: string, breite: number, laenge: number, t: number, angaben: Partial<Klimastation> = {}) {
  return {
    name,
    breite,
    laenge,
    hoehe_m: 200,
    t: zwoelf(t),
    p: zwoelf(60),
    p_reanalyse: zwoelf(60),
    nass: zwoelf(0.1),
    wolken: zwoelf(60),
    wind_faktor: zwoelf(1),
    gewittertage: 20,
    hochnebel: 0,
    nebel: 1,
    ...angaben,
  };
}

// Clears before setting, so nothing from an earlier test remains in the data.
beforeEach(() => {
  leereAlleSpieldaten();
  const monat = { bewoelkung_quantile: [0, 50, 90, 100] } as Klimamonat;
  setzeSpieldaten({
    klima: {
      quantil_stuetzen: [0, 0.5, 0.9, 0.999999],
      monate: Array.from({ length: 12 }, () => ({ ...monat })),
      tagesgang_temperatur: [],
    },
    klimaorte: {
      stationen: [
        station("Basel", 47.5, 7.5, 10),
        station("Warm", 47.5, 8.5, 14, { p: zwoelf(240), wolken: zwoelf(75) }),
        station("Nah", 48.2, 7.5, 10),
        station("Fern", 54.5, 20.5, 5),
      ],
    },
  });
});

describe("Klima", () => {
  it("liest Verteilungen im richtigen Fach und nie über ihr Ende hinaus", () => {
    // 0.6 lies a quarter of the way from 0.5 to 0.9, which gives 10 + 0.25 × 90 = 32.5.
    expect([0, 0.25, 0.5, 0.6, 0.9].map((u) => leseQuantil(u, quantile))).toEqual([0, 5, 10, 32.5, 100]);
    expect(leseQuantil(1, quantile)).toBeCloseTo(200, 6);
  });

  it("verschiebt eine Verteilung um ein Mittel, ohne ihre Grenzen zu verlassen", () => {
    // toBe demands the very same array: shifts under 0.05 return the input without a copy.
    expect(verschiebeQuantile(quantile, 0.04)).toBe(quantile);
    for (const delta of [-8, 12]) {
      const neu = verschiebeQuantile(quantile, delta);
      const mittel = (liste: readonly number[]) => rechneQuantilMittel(liste, selbst);
      // The starting mean is 2.5 + 22 + 15 = 39.5, so the targets are about 31.5 and 51.5, both
      // within reach of the reshaping.
      expect(mittel(neu) - mittel(quantile)).toBeCloseTo(delta, 3);
      expect(Math.max(...neu)).toBeLessThanOrEqual(200);
    }
  });

  it("mischt die Monate stetig über das Monatsende", () => {
    const am = (monat: number, tag: number) => rechneMonatsmischung(Date.UTC(2025, monat, tag, 11));
    // The middle of a 31-day month falls on the 16th: 15.5 / 31 - 0.5 = 0.
    expect(am(0, 16)).toMatchObject({ ia: 0, t: 0 });
    expect(am(0, 1)).toMatchObject({ ia: 0, ib: 11 });
    expect(am(11, 31)).toMatchObject({ ia: 11, ib: 0 });
    // 30.5 / 31 - 0.5 is about 0.484, just short of the half at the turn of the year.
    expect(am(11, 31).t).toBeGreaterThan(0.48);
    expect(am(11, 31).t).toBeLessThan(0.5);
  });

  it("nimmt nahe Stationen, und alle, wo fast keine sind", () => {
    // Fern lies outside the searched degree cells, and the other three are just enough to avoid
    // the fallback to all stations.
    expect(findeKlimaStationen({ breite: 47.5, laenge: 7.6 }).map(({ name }) => name)).toEqual([
      "Basel",
      "Warm",
      "Nah",
    ]);
    // Only Fern is found near this place. That is fewer than three, so the whole list comes back.
    expect(findeKlimaStationen({ breite: 54, laenge: 20 })).toHaveLength(4);
  });

  it("mittelt nach Entfernung, den Regen im Verhältnis", () => {
    const beiWarm = rechneOrtsklima(erzeugeWetterOrt({ breite: 47.5, laenge: 8.5 }));
    // At the station itself its weight far exceeds the others, so its 14 °C remain, plus 1.3 °C
    // for reducing 200 m to sea level.
    expect(beiWarm.tMeer[0]).toBeCloseTo(14 + 200 * 0.0065, 1);
    const dazwischen = rechneOrtsklima(erzeugeWetterOrt({ breite: 47.5, laenge: 8 }));
    // Nah zieht ein wenig mit, darum knapp unter dem geometrischen Mittel von 60 und 240.
    expect(dazwischen.mmJeStunde[0] * 744).toBeGreaterThan(105);
    // 744 is the number of hours in January and turns the hourly rate back into a monthly sum. An
    // arithmetic mean of 60 and 240 would be 150 and fail here.
    expect(dazwischen.mmJeStunde[0] * 744).toBeLessThan(120);
    expect(rechneQuantilMittel(dazwischen.wolken[0], selbst)).toBeGreaterThan(
      rechneQuantilMittel([0, 50, 90, 100], selbst) + 5,
    );
  });
});
