/*
 * Tests when a train leaves the rails, what that costs, and how the centre of gravity changes the
 * speed allowed in curves. Random numbers are passed in as fixed values, so each outcome is
 * certain. The pure formulas are checked with numbers, the checks on a moving train through the
 * reason and the damage they leave in the context.
 */
import { describe, expect, it } from "vitest";
import type { Streckensegment } from "../../zug/strecke/strecke.ts";
import { baueKontext, gueterwagen, testlok } from "../lauf.testhilfe.ts";
import {
  pruefeGefahren,
  pruefeKippen,
  rechneBogenGrenzKmh,
  rechneEntgleisChance,
  rechneLadungsSchwerpunktM,
  rechneSchwerpunktFaktor,
} from "./entgleisung.ts";

const kmh = (v: number) => v / 3.6;

describe("Entgleisen", () => {
  it("wird mit dem Übertempo wahrscheinlicher und ist ab dem 1,4-fachen sicher", () => {
    expect(rechneEntgleisChance(1, 100)).toBe(0);
    // A tenth too fast is a quarter of the way to 1.4, squared 0.0625 per 100 m.
    expect(rechneEntgleisChance(1.1, 100)).toBeCloseTo(0.0625, 6);
    expect(rechneEntgleisChance(1.2, 100)).toBeCloseTo(0.25, 6);
    // 1 - 0.75^(1/300): a third of a metre carries only a tiny part of the 0.25 per 100 m.
    expect(rechneEntgleisChance(1.2, 1 / 3)).toBeCloseTo(0.00096, 5);
    expect(rechneEntgleisChance(1.4, 0.1)).toBe(1);
    // Without distance there is no chance, however fast the train is.
    expect(rechneEntgleisChance(2, 0)).toBe(0);
  });

  it("nennt den Grund und kostet die Lok nur einmal", () => {
    const kontext = baueKontext({ zugGeschwindigkeitMs: kmh(60) });
    const { zustand, lauf } = kontext;
    lauf.gefahrStelle = { limitKmh: 50, art: "achslast" };
    lauf.kurvenGrenzeKmh = 55;
    // Both limits are exceeded, but over 0.3 m the chances stay below 0.1 percent, so a roll of
    // 0.9 misses.
    pruefeGefahren(kontext, 0.3, () => 0.9);
    expect(zustand.zugEntgleist).toBe(false);
    lauf.gefahrStelle = null;
    // A roll of 0 hits every chance above 0; with the axle load spot removed, the curve is left as
    // the reason.
    pruefeGefahren(kontext, 0.3, () => 0);
    expect(lauf.entgleisungsGrund).toBe("bogen");
    expect(zustand.lokZustand.rocket).toBeCloseTo(0.55, 6);
    // This hard limit would derail the train for certain, but it already lies beside the track, so
    // no second damage is booked.
    lauf.hartLimitKmh = 5;
    pruefeGefahren(kontext, 0.3, () => 0);
    expect(zustand.lokZustand.rocket).toBeCloseTo(0.55, 6);
  });

  it("lässt eine zu schwache Brücke einstürzen; sie bleibt gesperrt", () => {
    const bruecke = (stelle_id: string): Streckensegment => ({
      type: "obstacle",
      start: 0,
      end: 20,
      params: { art: "bruecke", stelle_id, speed_limit_kmh: 10 },
    });
    const kontext = baueKontext({ zugGeschwindigkeitMs: kmh(30) }, testlok, [bruecke("a|b|1"), bruecke("a|b|2")]);
    const { zustand, lauf, strecke } = kontext;
    lauf.gefahrStelle = { limitKmh: 10, art: "bruecke", stelleId: "a|b|1" };
    // Three times the limit makes the chance 1, so even a roll of 0.99 brings the bridge down.
    pruefeGefahren(kontext, 0.3, () => 0.99);
    expect(lauf.entgleisungsGrund).toBe("bruecke");
    expect(zustand.lokZustand.rocket).toBe(0);
    expect(zustand.freischaltungen).toEqual(["eingestuerzt:a|b|1"]);
    // The second bridge has another id and must stay open.
    expect(strecke.segmente.map(({ params }) => params.gesperrt)).toEqual([true, undefined]);
    expect(strecke.segmente[0].params.kraft_kn).toBe(1000);
  });
});

describe("Schwerpunkt", () => {
  it("senkt das Tempo im Bogen", () => {
    expect(rechneBogenGrenzKmh(300)).toBeCloseTo(65.8, 1);
    // A centre of gravity at 2.2 m gives a factor of 0.85, and 65.8 · 0.85 = 55.9.
    expect(rechneBogenGrenzKmh(300, rechneSchwerpunktFaktor(2.2))).toBeCloseTo(55.9, 1);
    expect(rechneBogenGrenzKmh(1e18)).toBe(Number.POSITIVE_INFINITY);
  });

  it("richtet sich nach der höchsten Ladung, auch nach leeren und Bauwagen", () => {
    const wagen = gueterwagen("--");
    expect(rechneLadungsSchwerpunktM({ gueterwagen: wagen, depotwagen: false })).toBe(1.35);
    wagen[1].ladung = [{ gut: "Heu", menge: 100 }];
    // Hay at 2.2 m beats the depot wagon's 1.6 m.
    expect(rechneLadungsSchwerpunktM({ gueterwagen: wagen, depotwagen: true })).toBe(2.2);
    expect(rechneLadungsSchwerpunktM({ gueterwagen: [], depotwagen: false, bauwagen: [{ art: "montage" }] })).toBe(1.9);
    expect(rechneLadungsSchwerpunktM({ gueterwagen: [], depotwagen: false })).toBe(0);
  });

  it("entscheidet, ob zuerst Lok, Wagen oder Räder nachgeben", () => {
    // Same 300 m curve throughout; speed and the two heights decide which check strikes first.
    const grund = (v: number, lokHoeheM: number, wagenHoeheM: number) => {
      const lok = { ...testlok, hoehe_schwerpunkt_m: lokHoeheM };
      const kontext = baueKontext({ zugGeschwindigkeitMs: kmh(v), zugAnhaengerSchwerpunktHoeheM: wagenHoeheM }, lok);
      kontext.lauf.kurvenRadiusM = 300;
      kontext.lauf.kurvenRadiusLokM = 300;
      pruefeKippen(kontext);
      return kontext.lauf.entgleisungsGrund;
    };
    expect(grund(110, 1.8, 1.5)).toBeNull();
    // 122 km/h leave about 3.1 m/s² across the track, above the 3 m/s² at which the wheels give
    // way.
    expect(grund(122, 1.8, 1.5)).toBe("kurve");
    // 115 km/h leave about 2.7 m/s²: the wheels hold, but at 3 m height the engine tips.
    expect(grund(115, 3, 1.5)).toBe("lok_kippt");
    expect(grund(115, 1.8, 3)).toBe("anhaenger_kippt");
  });
});
