/*
 * Exercises the game's counters from single driving steps up to reading a saved record back. Each
 * test starts from a fresh record with a fixed start time, changes it through the booking
 * functions and then looks at the fields or at the summaries drawn from them. Dates and times are
 * passed in where day limits matter, so those results do not depend on the day of the run.
 */
import { describe, expect, it } from "vitest";
import {
  bucheEinnahme,
  bucheVerkauf,
  einnahmenUebersicht,
  leseStatistik,
  liebsteLok,
  meistgefahreneWare,
  neueStatistik,
  type Patzer,
  patzerDesTages,
  patzerMerken,
  type Statistikschritt,
  statistikOfflineFahrt,
  statistikSchritt,
} from "./statistik.ts";

/**
 * Shared step: 20 m/s for 1/60 s makes 1/3 m. The negative water rate is there to show that it
 * books nothing.
 */
const SCHRITT: Statistikschritt = {
  dtS: 1 / 60,
  lok: "rocket",
  tempoMs: 20,
  dampf: true,
  kohleKgS: 0.6,
  wasserKgS: -1,
  treibradM: 1.5,
  wagenzugKg: 60000,
  nacht: 0.5,
  schleudert: false,
  steht: false,
  temperaturC: -3,
};
const TAG_MS = 86400000;

describe("Fahrschritte", () => {
  it("zählen Weg, Räder und Last und nichts Negatives", () => {
    const statistik = neueStatistik(0);
    // 30 t carried over 1/3 m gives 30 / 3000 = 0.01 tonne-kilometres for the coal.
    statistikSchritt(statistik, { ...SCHRITT, ladungKgJeGut: new Map([["Kohle", 30000]]) });
    expect(statistik.meterJeLok.rocket).toBeCloseTo(1 / 3, 12);
    expect(statistik.radUmdrehungen).toBeCloseTo(1 / (4.5 * Math.PI), 12);
    expect(statistik.bruttoTkm).toBeCloseTo(60 / 3000, 12);
    expect(statistik.tkmJeGut.Kohle).toBeCloseTo(30 / 3000, 12);
    expect(statistik.nachtM).toBeCloseTo(1 / 6, 12);
    expect([statistik.kohleKg, statistik.wasserKg]).toEqual([expect.closeTo(0.01, 12), 0]);
    expect([statistik.hoechstKmh, statistik.hoechstLok, statistik.kaeltesteC]).toEqual([72, "rocket", -3]);
  });

  it("halten die längste Fahrt ohne Halt fest, auch wenn danach kürzere kommen", () => {
    const statistik = neueStatistik(0);
    // At 20 m/s, 10 s make 200 m and 4 s make 80 m, so the second run stays below the record.
    const fahre = (sekunden: number) => statistikSchritt(statistik, { ...SCHRITT, dtS: sekunden });
    fahre(10);
    statistikSchritt(statistik, { ...SCHRITT, tempoMs: 0, steht: true });
    fahre(4);
    expect([statistik.nonstopM, statistik.nonstopLaufM]).toEqual([200, 80]);
    // The caught-up trip ends the current run without entering the nonstop record, yet its 5000 m
    // join the 200 + 80 m of the engine.
    statistikOfflineFahrt(statistik, { ...SCHRITT, wegM: 5000, fahrS: 300, kohleKg: 40, wasserKg: 200 });
    expect([statistik.nonstopM, statistik.nonstopLaufM]).toEqual([200, 0]);
    expect(statistik.meterJeLok.rocket).toBeCloseTo(5280, 6);
  });
});

describe("Geld", () => {
  it("behält die letzten 400 Tage und trotzdem alle Einnahmen", () => {
    const statistik = neueStatistik(0);
    // Day numbers past the end of January roll over, so 401 bookings run from 2024-01-01 to
    // 2025-02-04. The oldest day drops out, while the total stays 401 * 2 = 802.
    for (let tag = 0; tag < 401; tag++) bucheEinnahme(statistik, 2, new Date(2024, 0, 1 + tag));
    expect(Object.keys(statistik.einnahmenJeTag)).toHaveLength(400);
    expect(statistik.einnahmenJeTag["2024-01-01"]).toBeUndefined();
    expect(einnahmenUebersicht(statistik, new Date(2025, 1, 4)).gesamt).toBe(802);
  });

  it("beginnt die Woche am Montag, auch über den Monatswechsel", () => {
    const statistik = neueStatistik(0);
    // 40 days from 1 April reach 10 May: 30 bookings in April and 10 in May.
    for (let tag = 1; tag <= 40; tag++) bucheEinnahme(statistik, 1, new Date(2024, 3, tag));
    // 29.4.2024 war ein Montag.
    expect(einnahmenUebersicht(statistik, new Date(2024, 3, 29))).toEqual({
      heute: 1,
      woche: 1,
      monat: 30,
      gesamt: 40,
    });
    // 5 May is a Sunday and still belongs to the week of 29 April, which gives seven days. The
    // month counts all ten May bookings, even those after the queried day.
    expect(einnahmenUebersicht(statistik, new Date(2024, 4, 5, 23))).toMatchObject({ heute: 1, woche: 7, monat: 10 });
  });

  it("zählt Verkäufe nur, wenn sie Geld bringen", () => {
    const statistik = neueStatistik(0);
    // With 0 euros not even the quantity or the weight is booked, so the record still equals a
    // fresh one.
    bucheVerkauf(statistik, "Kohle", 500, 0, "Olten", 500);
    expect(statistik).toEqual(neueStatistik(0));
    bucheVerkauf(statistik, "Kohle", 500, 80, "Olten", 500);
    bucheVerkauf(statistik, "Uhren", 2, 900, undefined, 30);
    expect(statistik).toMatchObject({
      besterVerkaufEuro: 900,
      besterVerkaufGut: "Uhren",
      geliefertKgJeOrt: { Olten: 500 },
      einnahmenEuro: 980,
    });
    // Without any tonne-kilometres the delivered weight decides, 500 kg against 30 kg. As soon as
    // one good has some, as below, weight no longer matters.
    expect(meistgefahreneWare(statistik)).toEqual({ gut: "Kohle", tkm: 0, kg: 500 });
    statistik.tkmJeGut.Uhren = 0.1;
    expect(meistgefahreneWare(statistik)).toEqual({ gut: "Uhren", tkm: 0.1, kg: 30 });
    expect(liebsteLok(statistik)).toBeUndefined();
  });
});

describe("Patzer", () => {
  const patzer = (art: Patzer["art"], ms: number): Patzer => ({ art, ms, ort: "Olten" });

  it("vergisst nach acht Tagen und behält höchstens 40", () => {
    const statistik = neueStatistik(0);
    patzerMerken(statistik, patzer("entgleisung", 0));
    // Entries older than day 1 fall out here, because the limit is eight days before the new
    // entry.
    patzerMerken(statistik, patzer("heisslaeufer", 9 * TAG_MS));
    expect(statistik.patzer).toEqual([patzer("heisslaeufer", 9 * TAG_MS)]);
    // 51 entries shrink to the newest 40, so the first one left is the one with i = 11.
    for (let i = 1; i <= 50; i++) patzerMerken(statistik, patzer("stangenbruch", 9 * TAG_MS + i));
    expect([statistik.patzer?.length, statistik.patzer?.[0].ms]).toEqual([40, 9 * TAG_MS + 11]);
  });

  it("nennt den schwersten des Tages, bei gleichem Gewicht den späteren", () => {
    // The latest derailment stands in the middle, so the position in the list cannot decide the
    // tie.
    const liste = [
      patzer("entgleisung", 10),
      patzer("entgleisung", 30),
      patzer("entgleisung", 20),
      patzer("einsturz", 100),
    ];
    // The end of the range is exclusive: the collapse at 100 counts only once the range reaches
    // 101.
    expect(patzerDesTages(liste, 0, 100)?.ms).toBe(30);
    expect(patzerDesTages(liste, 0, 101)?.art).toBe("einsturz");
    expect(patzerDesTages(liste, 31, 100)).toBeUndefined();
  });
});

describe("leseStatistik", () => {
  it("rechnet gelieferte kg nach, wo ältere Stände nur Stücke zählten", () => {
    // The throwing lookup stands for a good without a known weight. It must drop only that good
    // and not stop the reading.
    const kgJeStueck = (gut: string) => {
      if (gut === "Einhorn") throw new Error("unbekannt");
      return 50;
    };
    const statistik = leseStatistik({ verkauftJeGut: { Seife: 20, Einhorn: 3, Tee: "x" } }, true, 77, kgJeStueck);
    expect(statistik.geliefertKgJeGut).toEqual({ Seife: 1000 });
    // The seitEinfuehrung argument takes effect only when there is no record at all, as the last
    // expectation shows.
    expect([statistik.warenSeitMs, statistik.tageSeitMs, statistik.seitEinfuehrung]).toEqual([77, 77, undefined]);
    expect(leseStatistik(undefined, true, 77)).toEqual({ ...neueStatistik(77), seitEinfuehrung: true });
  });

  it("liest zurück, was geschrieben wurde, und verwirft Beschädigtes", () => {
    const statistik = neueStatistik(5);
    statistikSchritt(statistik, SCHRITT);
    bucheVerkauf(statistik, "Kohle", 500, 80, "Olten", 500);
    patzerMerken(statistik, { art: "einsturz", ms: 9, ort: "Olten", tote: 2 });
    const roh = JSON.parse(JSON.stringify(statistik));
    expect(leseStatistik(roh, true, 99)).toEqual(statistik);
    roh.fahrS = null;
    // "constructor" is found on any plain object through its prototype, so only a check for own
    // keys rejects it as a kind.
    roh.patzer.push({ art: "constructor", ms: 1, ort: "x" }, null);
    expect(leseStatistik(roh, true, 99)).toMatchObject({ fahrS: 0, patzer: statistik.patzer });
  });

  it("holt Unfälle aus dem Verzeichnis nach, aber nur eigene", () => {
    // The first two entries are the player's own. The third carries a member's name, so its nine
    // dead and its collapse stay out.
    const patzer = [
      { art: "einsturz", ms: 1, ort: "a", verletzte: 3 },
      { art: "entgleisung", ms: 2, ort: "b", tote: 1 },
      { art: "einsturz", ms: 3, ort: "c", tote: 9, wer: "Anna" },
    ];
    expect(leseStatistik({ patzer }, true, 0)).toMatchObject({
      einstuerze: 1,
      unfaelleMitReisenden: 2,
      unfallVerletzte: 3,
      unfallTote: 1,
    });
    // A stored death count, even 0, means the accidents are already counted, and nothing is added
    // from the list.
    expect(leseStatistik({ patzer, unfallTote: 0 }, true, 0).einstuerze).toBe(0);
  });
});
