/*
 * Checks the calendar functions against fixed UTC instants, whose Swiss local time is known. The
 * first half covers reading local time, midnights and month lengths around the clock changes of
 * 2025. The second half covers the cache, day counting and the seasonal factors, which must spread
 * a rate over the year without changing its total.
 */
import { describe, expect, it } from "vitest";
import {
  kalenderVon,
  monatsAnteile,
  monatsanfangMs,
  rechneNaechstenTag,
  rechneTagesanfang,
  saisonFaktor,
  stundenImMonat,
  tagesanfangMs,
  tagImJahr,
  zonenVersatzMs,
} from "./kalender.ts";

const STUNDE = 3_600_000;

describe("Kalender in Schweizer Zeit", () => {
  it("liest Jahreswechsel und Sommerzeit nach Ortszeit", () => {
    // Winter time is UTC+1, so 23:30 on 31 December is already 00:30 in the new year.
    expect(kalenderVon(Date.UTC(2025, 11, 31, 23, 30))).toEqual({
      jahr: 2026,
      monat: 0,
      tag: 1,
      stunde: 0,
      minute: 30,
      sekunde: 0,
    });
    expect(kalenderVon(new Date(Date.UTC(2025, 5, 30, 22)))).toMatchObject({ monat: 6, tag: 1, stunde: 0 });
    // The extra 123 ms must not show in the offset, because the calendar reads whole seconds only.
    expect(zonenVersatzMs(Date.UTC(2025, 0, 15) + 123)).toBe(STUNDE);
    expect(zonenVersatzMs(Date.UTC(2025, 6, 15) + 999)).toBe(2 * STUNDE);
  });

  it("findet die Mitternacht auch an den Tagen der Zeitumstellung", () => {
    for (const [monat, tag] of [
      [2, 30],
      [2, 31],
      [9, 26],
      [9, 27],
      [0, 1],
    ]) {
      expect(kalenderVon(tagesanfangMs(2025, monat, tag))).toMatchObject({ monat, tag, stunde: 0, minute: 0 });
    }
    const maerz = monatsanfangMs(2025, 2);
    // March loses an hour: 31 × 24 − 1 = 743. October gains one and has 745.
    expect((monatsanfangMs(2025, 3) - maerz) / STUNDE).toBe(743);
    expect(stundenImMonat(Date.UTC(2025, 9, 15))).toBe(745);
    expect(stundenImMonat(Date.UTC(2024, 1, 10))).toBe(696);
    expect(monatsanfangMs(2025, 12)).toBe(monatsanfangMs(2026, 0));
  });

  it("rechnet den Tag der Zeitumstellung mit 23 Stunden", () => {
    const vorher = rechneTagesanfang(Date.UTC(2025, 2, 30, 12));
    expect(rechneNaechstenTag(vorher) - vorher).toBe(23 * 3_600_000);
  });

  it("bleibt richtig, wenn mehr Zeiten gefragt werden, als gemerkt werden", () => {
    // 600 instants exceed the cache limit of 256, so it is emptied along the way. h − 1 allows for
    // UTC+1: h = 0 is 23:00 UTC the day before, local hour 0.
    for (let h = 0; h < 600; h++) {
      expect(kalenderVon(Date.UTC(2025, 0, 1, h - 1)).stunde).toBe(h % 24);
    }
  });

  it("zählt die Tage ohne Schalttag", () => {
    expect([tagImJahr(0, 1), tagImJahr(1, 28), tagImJahr(1, 29), tagImJahr(2, 1), tagImJahr(11, 31)]).toEqual([
      0, 58, 58, 59, 364,
    ]);
  });

  it("verteilt eine Stundenrate übers Jahr, ohne die Jahresmenge zu ändern", () => {
    for (const [gut, art] of [
      ["Obst", "erzeugung"],
      ["Kohle", "bedarf"],
      ["Kautschuk", "erzeugung"],
    ] as const) {
      let menge = 0;
      for (let monat = 0; monat < 12; monat++) {
        const mitte = Date.UTC(2025, monat, 15);
        // The hours of the month cancel out, leaving share × 8760; as the shares add up to 1, the
        // year gives 8760.
        menge += saisonFaktor(gut, mitte, art) * stundenImMonat(mitte);
      }
      expect(menge).toBeCloseTo(8760, 6);
      expect(monatsAnteile(gut, art).reduce((a, b) => a + b)).toBeCloseTo(1, 12);
    }
    expect(saisonFaktor("Kautschuk", Date.UTC(2025, 0, 15))).toBeCloseTo(1, 12);
    // Even weights give March 31/365 of 8760, which is 744 hours' worth, spread over its real 743
    // hours.
    expect(saisonFaktor("Kautschuk", Date.UTC(2025, 2, 15))).toBeCloseTo(744 / 743, 12);
    // Obst: Gewichte 3 im Oktober, 0.1 im April.
    const obst = monatsAnteile("Obst");
    expect(obst[9] / obst[3]).toBeCloseTo((3 * 31) / (0.1 * 30), 9);
  });
});
