/*
 * Follows a station's stock through seasons, passing hours, trade and works. Small builders make
 * station files with one set of defaults, and the stock functions change the object they are
 * given, so the tests inspect that object afterwards. Chain data is shared state, emptied before
 * each test; the works tests then load their own chains. Stock is counted in wagonloads, trade in
 * units and the works' raw material in kg, which is why many expected values are conversions.
 */
import { beforeEach, describe, expect, it } from "vitest";
import { leereAlleSpieldaten, setzeSpieldaten } from "../daten/spieldaten.ts";
import type { Bahnhofsdatei, Kaufposten, Verkaufsposten } from "../daten/wirtschaftsdaten.ts";
import { tagesanfangMs } from "../grund/kalender.ts";
import { lagerMaxJetzt, nachschubJetzt } from "./saisonwerte.ts";
import {
  type Bahnhofsvorrat,
  bahnhofVorratAnlegen,
  kapazitaetNachVerkauf,
  monatsStuecke,
  volleStunden,
  vorratNachKauf,
  vorratNachRueckgabe,
  vorratNachRueckkauf,
  vorratStunden,
  vorratStundenSchritt,
} from "./vorrat.ts";
import {
  kaufbarMitGeld,
  kettenUebersicht,
  rabattPreis,
  verkaufKapazitaetMitWerk,
  werkAbnahmeJeStunde,
  werkBeliefern,
  werkErtrag,
  werkWartetAuf,
} from "./werke.ts";

const kauf = (mehr: Partial<Kaufposten> = {}): Kaufposten => ({
  preis_pro_waggon: 1000,
  lager_max: 20,
  nachschub_pro_stunde: 0.01,
  ...mehr,
});
const verkauf = (mehr: Partial<Verkaufsposten> = {}): Verkaufsposten => ({
  preis_pro_waggon: 1000,
  kapazitaet_max: 20,
  abnahme_pro_stunde: 0.01,
  ...mehr,
});
const datei = (kaufen: Record<string, Kaufposten>, verkaufen: Record<string, Verkaufsposten> = {}): Bahnhofsdatei => ({
  name: "Testingen",
  gueter: { kaufen, verkaufen },
});
/**
 * Takes months from 1, while tagesanfangMs counts from 0. Adding twelve hours lands at midday,
 * well away from the day boundaries that the window tests probe.
 */
const am = (monat: number, tag: number, jahr = 2025) => tagesanfangMs(jahr, monat - 1, tag) + 12 * 3_600_000;
/**
 * Equal weights give a season factor of 1, so the rates in the builders apply as written.
 */
const eben = Array(12).fill(1);

beforeEach(leereAlleSpieldaten);

describe("Jahreszeit eines Postens", () => {
  it("kennt Fenster mit beiden Enden, auch über Neujahr", () => {
    const baeume = kauf({ fenster: { von: "12-01", bis: "12-24" } });
    const winter = kauf({ fenster: { von: "11-15", bis: "02-15" } });
    // A closed window shows up as a store limit of 0, since the default of 20 otherwise keeps Heu
    // above it.
    const offen = (posten: Kaufposten, zeit: number) => lagerMaxJetzt(posten, "Heu", zeit) > 0;
    expect([am(11, 30), am(12, 1), am(12, 24), am(12, 25)].map((t) => offen(baeume, t))).toEqual([
      false,
      true,
      true,
      false,
    ]);
    expect([am(11, 14), am(12, 31), am(1, 1), am(2, 15), am(2, 16)].map((t) => offen(winter, t))).toEqual([
      false,
      true,
      true,
      true,
      false,
    ]);
    // Holds because 29 February gets the same day number as the 28th; otherwise a window ending on
    // the 28th would shut for a day in leap years.
    expect(offen(kauf({ fenster: { von: "02-28", bis: "02-28" } }), am(2, 29, 2024))).toBe(true);
  });

  it("hält kleine Lager in der Saison voll und lässt große ihr folgen", () => {
    const monate = [0, 1, 2, 2, 2, 2, 2, 2, 2, 2, 2, 2];
    expect(lagerMaxJetzt(kauf({ monate }), "Heu", am(1, 10))).toBe(0);
    expect(nachschubJetzt(kauf({ monate }), "Heu", am(1, 10))).toBe(0);
    // February weighs half the peak, so 20 would shrink to 10, but the minimum store lifts it back
    // to 20.
    expect(lagerMaxJetzt(kauf({ monate }), "Heu", am(2, 10))).toBe(20);
    // Above the minimum the season shows: half of 61 is 30.5, rounded up to 31.
    expect(lagerMaxJetzt(kauf({ monate, lager_max: 61 }), "Heu", am(2, 10))).toBe(31);
    expect(lagerMaxJetzt(kauf({ monate, lager_max: 61 }), "Heu", am(7, 10))).toBe(61);
    // Kisten zählen einzeln: 100 Kisten Uhren sind ein Wagen.
    expect(lagerMaxJetzt(kauf({ monate, lager_max: 61 }), "Uhren", am(2, 10))).toBeCloseTo(30.5, 9);
  });

  it("nimmt bei einer Monatsliste falscher Länge die Tabelle des Gutes", () => {
    const mit = (monate?: number[]) => nachschubJetzt(kauf({ monate }), "Obst", am(10, 10));
    expect(mit(Array(11).fill(1))).toBe(mit());
    // Twelve zeros have the right length but no usable shares, so they too fall back to the table.
    expect(mit(Array(12).fill(0))).toBe(mit());
    // Shows that the table puts October above the yearly mean for Obst. With a flat table, the two
    // equalities above would prove nothing.
    expect(mit(eben)).toBeLessThan(mit());
  });
});

describe("Vorrat über die Stunden", () => {
  it("schneidet eine lange Abwesenheit nur an den Monatsanfängen", () => {
    const ende = tagesanfangMs(2025, 3, 3);
    const stuecke = monatsStuecke(100, ende);
    // The 100 hours end at the start of 3 April: 48 of them lie in April and the first 52 in
    // March.
    expect(stuecke.map((s) => s.stunden)).toEqual([52, 48]);
    expect(+stuecke[1].beginn).toBe(tagesanfangMs(2025, 3, 1));
    // A full year back from 3 April touches April twice, once at each end, with eleven whole
    // months between: 13 pieces.
    expect(monatsStuecke(8760, ende)).toHaveLength(13);
    expect([monatsStuecke(0, ende), monatsStuecke(-3, ende)]).toEqual([[], []]);
    // Counts the hour marks passed, not the time elapsed. One second from 3599 to 3600 crosses a
    // mark, 3600 to 7199 crosses none, and going backwards gives 0.
    expect([volleStunden(3599, 3600), volleStunden(3600, 7199), volleStunden(9000, 10)]).toEqual([1, 0, 0]);
  });

  it("füllt in einem langen Schritt so viel nach wie in vielen kurzen", () => {
    const d = datei({ Heu: kauf({ monate: eben }) }, { Kohle: verkauf({ monate: eben }) });
    const leer = (): Bahnhofsvorrat => ({ kaufen: { Heu: 0 }, verkaufen: { Kohle: 1 } });
    const [lang, kurz] = [leer(), leer()];
    const ende = am(5, 10);
    vorratStunden(lang, d, 1000, ende);
    // Counts h down so that the steps run forward in time, and the last ends at ende; together
    // they cover the same 1000 hours as the single step.
    for (let h = 999; h >= 0; h--) vorratStunden(kurz, d, 1, ende - h * 3_600_000);
    expect(lang.kaufen.Heu).toBeCloseTo(10, 0);
    expect(lang.kaufen.Heu).toBeCloseTo(kurz.kaufen.Heu, 6);
    expect(lang.verkaufen.Kohle).toBeCloseTo(kurz.verkaufen.Kohle, 6);
    // Another 5000 hours would bring 50 wagonloads, so both sides stop at their limit of 20.
    vorratStunden(lang, d, 5000, ende);
    expect([lang.kaufen.Heu, lang.verkaufen.Kohle]).toEqual([20, 20]);
  });

  it("räumt das Lager, wenn die Saison vorbei ist", () => {
    const d = datei({ Heu: kauf({ fenster: { von: "06-01", bis: "06-30" } }) });
    const vorrat: Bahnhofsvorrat = { kaufen: { Heu: 20 }, verkaufen: {}, zusatz: { Heu: 3 } };
    vorratStundenSchritt(vorrat, d, 1, am(7, 1));
    // After the window the regular stock stays listed as 0, while the zusatz entry is removed
    // altogether.
    expect(vorrat).toEqual({ kaufen: { Heu: 0 }, verkaufen: {}, zusatz: {} });
  });

  it("legt neue Vorräte voll an und gleicht alte an, ohne sie zu füllen", () => {
    const d = datei({ Heu: kauf() }, { Roggen: verkauf(), Kohle: verkauf(), Salz: verkauf() });
    // Without earlier stock, each entry starts at its seasonal maximum.
    expect(bahnhofVorratAnlegen(undefined, d, am(5, 1))).toEqual({
      kaufen: { Heu: 20 },
      verkaufen: { Roggen: 20, Kohle: 20, Salz: 20 },
    });
    const alt: Bahnhofsvorrat = { kaufen: { Heu: 3 }, verkaufen: { Getreide: 7, Kohle: 400 } };
    expect(bahnhofVorratAnlegen(alt, d, am(5, 1))).toBe(alt);
    expect(alt.kaufen.Heu).toBe(3);
    // Roggen has no entry of its own and takes over the 7 stored under Getreide. Kohle is cut from
    // 400 to the limit of 20. Salz is new to an existing stock and starts at 0, so that adding a
    // good does not hand out free capacity.
    expect(alt.verkaufen).toMatchObject({ Roggen: 7, Kohle: 20, Salz: 0 });
  });
});

describe("Handel mit dem Vorrat", () => {
  it("verkauft zuerst das Mehrerzeugnis der Werke", () => {
    const vorrat: Bahnhofsvorrat = {
      kaufen: { Weizen: 10 },
      verkaufen: {},
      zusatz: { Weizen: 2 },
      rabatt: { Weizen: 2 },
    };
    // 300 units of Weizen are three wagonloads: two come out of zusatz and one out of the regular
    // 10, leaving 9. The last argument uses up two discounted units, and entries that reach zero
    // disappear.
    vorratNachKauf(vorrat, "Weizen", 300, 2);
    expect(vorrat).toEqual({ kaufen: { Weizen: 9 }, verkaufen: {}, zusatz: {}, rabatt: {} });
    vorratNachRueckgabe(vorrat, "Weizen", 300, 2);
    // Returned goods go wholly into the regular stock, 9 + 3 = 12, even though two loads came from
    // zusatz; the discount units are credited again.
    expect(vorrat).toMatchObject({ kaufen: { Weizen: 12 }, rabatt: { Weizen: 2 } });
    vorratNachKauf(vorrat, "Weizen", 1e9);
    expect(vorrat.kaufen.Weizen).toBe(0);
  });

  it("nimmt zurück, bis das Lager voll ist, und senkt es dabei nie", () => {
    const d = datei({ Weizen: kauf() });
    const vorrat: Bahnhofsvorrat = { kaufen: { Weizen: 19 }, verkaufen: { Kohle: 1 } };
    vorratNachRueckkauf(vorrat, d, "Weizen", 500, am(10, 1));
    // Five returned loads on top of 19 would make 24, so the limit of 20 cuts them.
    expect(vorrat.kaufen.Weizen).toBe(20);
    vorrat.kaufen.Weizen = 25;
    vorratNachRueckkauf(vorrat, d, "Weizen", 500, am(10, 1));
    // Stock already above the limit stays at 25 rather than being pulled down to 20.
    expect(vorrat.kaufen.Weizen).toBe(25);
    kapazitaetNachVerkauf(vorrat, "Kohle", 4000);
    // Kohle is counted in kg: 4000 of 10000 kg take 0.4 off the capacity of 1. Ten times as much
    // ends at 0, not below.
    expect(vorrat.verkaufen.Kohle).toBeCloseTo(0.6, 12);
    kapazitaetNachVerkauf(vorrat, "Kohle", 40000);
    expect(vorrat.verkaufen.Kohle).toBe(0);
  });
});

describe("Werke", () => {
  // Aus 1 kg Gerste werden 0.8 kg Malz und im selben Gang 0.2 kg Futtermittel.
  const brauerei = (nachschub = 0.1) =>
    datei(
      {
        Malz: kauf({ preis_pro_waggon: 5000, nachschub_pro_stunde: nachschub, monate: eben }),
        Futtermittel: kauf({ preis_pro_waggon: 1000, nachschub_pro_stunde: 0.001, monate: eben }),
      },
      { Gerste: verkauf({ preis_pro_waggon: 3000, preis_voll: 2000, monate: eben }) },
    );
  const zeit = am(5, 10);

  // Runs after the outer hook, which has just emptied the game data. The shared koppel value ties
  // Malz and Futtermittel to one run. Bier also needs Gerste, but this station does not offer it,
  // so it must stay out of the results.
  beforeEach(() => {
    setzeSpieldaten({
      kettenDaten: {
        ketten: [
          { erzeugnis: "Malz", rohstoffe: [{ gut: "Gerste", ausbeute: 0.8 }], koppel: "maelzen" },
          { erzeugnis: "Futtermittel", rohstoffe: [{ gut: "Gerste", ausbeute: 0.2 }], koppel: "maelzen" },
          { erzeugnis: "Bier", rohstoffe: [{ gut: "Gerste", ausbeute: 3 }] },
        ],
      },
    });
  });

  it("rechnet gekoppelte Erzeugnisse als einen Arbeitsgang", () => {
    const d = brauerei();
    const ertrag = werkErtrag(d, "Gerste", 10000, zeit);
    // Both products get a teil of 1 because one run yields them together; neither takes Gerste
    // away from the other.
    expect(ertrag.map(({ werk, mehr, teil }) => [werk.erzeugnis, mehr, teil])).toEqual([
      ["Malz", 0.8, 1],
      ["Futtermittel", 0.2, 1],
    ]);
    // Nachlass höchstens die Hälfte des Rohstoffwerts: hier greift die Grenze nicht.
    expect(ertrag[0].nachlass).toBeCloseTo(0.8, 12);
    // The product needing most Gerste sets the pace: Malz asks for 0.1 / 0.8 = 0.125 loads an
    // hour, Futtermittel for just 0.001 / 0.2 = 0.005.
    expect(werkAbnahmeJeStunde(d, "Gerste", zeit)).toBeCloseTo(0.1 / 0.8, 6);
    expect(werkErtrag(d, "Kohle", 10000, zeit)).toEqual([]);
  });

  it("deckelt den Nachlass am Wert der Lieferung", () => {
    const d = brauerei();
    // Changes only this test's file, since brauerei builds a new one on each call. The allowance
    // of 1000 is half of preis_voll for one load.
    d.gueter!.kaufen!.Malz.preis_pro_waggon = 100000;
    // 0.8 Wagen Malz und 0.2 Wagen Futter, ein Zehntel Nachlass: 8020; erlaubt sind 1000.
    expect(werkErtrag(d, "Gerste", 10000, zeit)[0].nachlass).toBeCloseTo((0.8 * 1000) / 8020, 9);
  });

  it("drosselt auf zwanzig Wagen am Tag und nimmt dafür drei Tage Vorrat auf", () => {
    const d = brauerei(1.6);
    // Malz at 1.6 an hour would need 2 loads of Gerste an hour, or 48 a day, so the daily limit
    // applies.
    expect(werkAbnahmeJeStunde(d, "Gerste", zeit)).toBeCloseTo(20 / 24, 9);
    // Three days at 20 loads give 60, which replaces the post's own limit of 20.
    expect(verkaufKapazitaetMitWerk(d, "Gerste", d.gueter!.verkaufen!.Gerste, zeit)).toBe(60);
  });

  it("gibt Nachlass sofort und das Erzeugnis erst mit der Zeit", () => {
    const d = brauerei();
    const vorrat: Bahnhofsvorrat = { kaufen: { Malz: 10, Futtermittel: 19.9 }, verkaufen: { Gerste: 20 } };
    // Gerste zählt in Säcken zu 90 kg, Malz zu 75 kg.
    const leerer = { ...vorrat, kaufen: { Malz: 10, Futtermittel: 10 } };
    expect(werkWartetAuf(leerer, d, "Gerste", "Malz", zeit)).toEqual([]);
    werkBeliefern(vorrat, d, "Gerste", 100, zeit);
    expect(vorrat.werkVorrat!.Gerste).toBe(9000);
    // 9000 kg of Gerste yield 7200 kg of Malz, so 96 sacks are credited with a discount before any
    // have been made.
    expect(vorrat.rabatt!.Malz).toBeCloseTo((9000 * 0.8) / 75, 6);
    expect(vorrat.zusatz).toBeUndefined();
    // At 0.125 loads an hour, two hours use 2500 kg; that run yields 0.2 loads of Malz and 0.05 of
    // Futtermittel.
    vorratStundenSchritt(vorrat, d, 2, zeit);
    // In zwei Stunden 0.25 Wagen Gerste.
    expect(vorrat.werkVorrat!.Gerste).toBeCloseTo(6500, 3);
    expect(vorrat.zusatz!.Malz).toBeCloseTo(0.2, 6);
    expect(vorrat.zusatz!.Futtermittel).toBeCloseTo(0.05, 6);
    // Malz itself has plenty of room. It waits because its coupled product is almost at the limit
    // of 20.
    expect(werkWartetAuf(vorrat, d, "Gerste", "Malz", zeit)).toEqual(["Futtermittel"]);
    vorratStundenSchritt(vorrat, d, 100, zeit);
    // Das Futterlager ist voll, darum steht der ganze Arbeitsgang.
    expect(vorrat.kaufen.Futtermittel + vorrat.zusatz!.Futtermittel).toBeCloseTo(20, 6);
    // Malz alone would use up the 9000 kg in 7.2 hours. The small room left for Futtermittel stops
    // the run long before that, so Gerste remains after 100 hours.
    expect(vorrat.werkVorrat!.Gerste).toBeGreaterThan(1000);
  });

  it("verkauft nur die gutgeschriebenen Stücke billiger", () => {
    // The tiny Bier credit stands for a rounding remainder and must not count as a discounted
    // unit.
    const vorrat: Bahnhofsvorrat = { kaufen: {}, verkaufen: {}, rabatt: { Malz: 2, Bier: 1e-12 } };
    // Two units at 90 and three at 100 make 480.
    expect(rabattPreis(vorrat, "Malz", 5, 100)).toEqual({ summe: 480, mitRabatt: 2 });
    expect(rabattPreis(vorrat, "Bier", 5, 100)).toEqual({ summe: 500, mitRabatt: 0 });
    // The steps lie at 90, 180, 280 and so on: the two discounted units are bought first, and
    // money short of the next price buys nothing more.
    expect([0, 89, 90, 180, 279, 280, 480].map((geld) => kaufbarMitGeld(vorrat, "Malz", geld, 100))).toEqual([
      0, 0, 1, 2, 2, 3, 5,
    ]);
    expect(kaufbarMitGeld(vorrat, "Malz", 5, 0)).toBe(Number.POSITIVE_INFINITY);
    for (let n = 1; n < 200; n++) {
      const { summe } = rabattPreis(vorrat, "Malz", n, 0.1);
      // Buying must invert pricing exactly. With a unit price of 0.1, sums carry binary rounding
      // errors, and a plain floor could lose one unit.
      expect(kaufbarMitGeld(vorrat, "Malz", summe, 0.1), "Geld für " + n).toBe(n);
    }
  });

  it("zeigt ruhende Werke mit endloser Wartezeit", () => {
    const uebersicht = kettenUebersicht(brauerei(), zeit);
    expect(uebersicht.rohstoff.Gerste.map((e) => e.erzeugnis)).toEqual(["Malz", "Futtermittel"]);
    expect(uebersicht.erzeugnis.Malz[0]).toMatchObject({ rohstoff: "Gerste", wagen: 0.8 });
    // One load of Gerste at 0.125 loads an hour takes 8 hours.
    expect(uebersicht.erzeugnis.Malz[0].stunden).toBeCloseTo(8, 6);
    const ruhend = kettenUebersicht(
      datei({ Malz: kauf({ fenster: { von: "01-01", bis: "01-02" } }) }, { Gerste: verkauf() }),
      zeit,
    );
    // The window for Malz is shut in May, so nothing is worked. The chain stays listed with its
    // yield, and only the waiting time becomes infinite.
    expect(ruhend.rohstoff.Gerste[0]).toMatchObject({ wagen: 0.8, stunden: Number.POSITIVE_INFINITY });
    expect(kettenUebersicht(null, zeit)).toEqual({ rohstoff: {}, erzeugnis: {} });
  });
});
