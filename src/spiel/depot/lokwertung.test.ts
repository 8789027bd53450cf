/*
 * Checks the valuation of the loks against the real catalogue, and the section lengths against a
 * small made-up line. The first group recalculates the catalogue prices, so a change to a lok's
 * data or to the weights can make it fail until price and value agree again. The others test edge
 * cases: a lok too heavy to start, the gears of an electric lok, and short gaps between racks.
 */
import { beforeAll, describe, expect, test } from "vitest";
import { ladeTestdaten } from "../../zug/daten/spieldaten.testhilfe.ts";
import { type Lokmodell, zugtypen } from "../../zug/lok/lokModelle.ts";
import type { Streckensegment } from "../../zug/strecke/strecke.ts";
import { lokWert, radbetriebKm, umbauPreis, wagenBeiReisetempo, wagenKurve, zahnradPreis } from "./lokwertung.ts";

// The catalogue is filled only here, so zugtypen may be read inside the tests but not directly in
// a describe block, which runs earlier.
beforeAll(ladeTestdaten);

describe("Wert der Loks", () => {
  test("die Preise des Katalogs folgen der Wertung", () => {
    for (const [id, lok] of Object.entries(zugtypen)) {
      if (!lok.preis_euro || id === "koechlin") continue;
      // A value of 2 gives 17000 · 2^1.6, about 51500 €.
      const euro = 17000 * lokWert(lok, zugtypen.koechlin) ** 1.6;
      const richtig = 500 * Math.round(euro / 500);
      // Up to 2 percent either way is accepted, which leaves room for rounded prices. The message
      // names the price that would fit.
      expect(Math.abs(euro / lok.preis_euro - 1), `${id} soll ${richtig} € kosten`).toBeLessThan(0.02);
    }
  });

  test("Zahnrad und Umbau", () => {
    // 1.15^1.6 is about 1.2506, so the surcharge is some 10024 €, rounded to 10000.
    expect(zahnradPreis({ ...zugtypen.koechlin, preis_euro: 40000 })).toBe(10000);
    expect(umbauPreis(zugtypen.patentee)).toBe(0);
    const umbauten = Object.values(zugtypen).filter((lok) => lok.umbau);
    expect(umbauten.length).toBeGreaterThan(0);
    for (const lok of umbauten) {
      expect(umbauPreis(lok) % 500).toBe(0);
      expect(umbauPreis(lok)).toBeGreaterThan(0);
      expect(umbauPreis(lok)).toBeLessThan(lok.preis_euro ?? 0);
    }
  });
});

describe("Gezogene Wagen", () => {
  test("was nicht losbricht, zieht nichts", () => {
    const lok: Lokmodell = { ...zugtypen.koechlin, gewicht_anhaenger_fix_kg: 2e6 };
    expect(Math.max(...wagenKurve(lok).map(({ wagen }) => wagen))).toBe(0);
    expect(wagenBeiReisetempo(lok)).toBe(0);
  });

  test("die Elektrolok zählt ihren besseren Gang", () => {
    const lok = zugtypen.btbde22;
    const wagen = wagenKurve(lok).map((punkt) => punkt.wagen);
    expect(wagen).toHaveLength(lok.elektro?.gaenge_kmh.length ?? 0);
    // The first gear pulls more than the second, so the result below can exceed the second only if
    // the better gear is counted.
    expect(wagen[0]).toBeGreaterThan(wagen[1]);
    expect(wagenBeiReisetempo(lok)).toBeGreaterThan(wagen[1]);
  });
});

describe("Strecken, die nicht zu den Rädern passen", () => {
  const stange = (start: number, end: number): Streckensegment => ({ type: "zahnstange", start, end, params: {} });
  const strecke = { laengeM: 2200, segmente: [stange(1000, 2000)] };

  test("kurze Lücken in der Zahnstange zählen nicht", () => {
    expect(radbetriebKm("zahnrad", strecke)).toEqual({ betrieb: "zahnrad", km: 1 });
    expect(radbetriebKm("normal", strecke)).toEqual({ betrieb: "normal", km: 1 });
    // The end is cut to 2200 m, which leaves 20 m of rack; these are reported as the minimum of
    // 0.1 km.
    expect(radbetriebKm("normal", strecke, 1980, 5000)).toEqual({ betrieb: "normal", km: 0.1 });
    // Only the last 200 m are without a rack, and a gap that short does not count.
    expect(radbetriebKm("zahnrad", strecke, 1000)).toBeNull();
    expect(radbetriebKm("normal", strecke, 0, 1000)).toBeNull();
    expect(radbetriebKm(null, strecke)).toBeNull();
  });
});
