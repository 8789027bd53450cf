/*
 * Drives the adhesion functions with small built contexts and compares them with forces worked out
 * by hand. Each test sets force, speed and brake fields directly, then steps the functions at 60
 * steps a second, because sand flow, slip timers and the sliding state live in the context and
 * carry over from one call to the next. Chance is passed in as a function, so wheel slip can be
 * forced or prevented.
 */
import { describe, expect, it } from "vitest";
import { baueKontext, testlok } from "../lauf.testhilfe.ts";
import {
  rechneHaftgrenzeMitSand,
  rechneHaftkraftN,
  rechneKurbelMittelkraft,
  rechneRadTempoMs,
  rechneSchleudern,
  rechneTreibradGleiten,
  teileGleitkraft,
} from "./haftung.ts";
import { KURBEL_SPITZENFAKTOR } from "./kurbel.ts";

const DT = 1 / 60;
/**
 * Weight times adhesion on a dry, level rail: 40,000 kg × 9.81 × 0.25 = 98,100 N. The other forces
 * are given as multiples of this.
 */
const TROCKEN_N = 40_000 * 9.81 * 0.25;
const mitSand = { ...testlok, sandkasten_kg: 100 };

describe("Sanden", () => {
  // Runs 600 steps, ten seconds, so the sand flow has time to settle before the limit is read. The
  // regulator must be open, or the request would not count as pulling.
  function sandeLange(multiplikator: number, kraftN: number) {
    const kontext = baueKontext({ zugMotorkraftNominalN: kraftN, zugGeschwindigkeitMs: 1 }, mitSand);
    kontext.lauf.adhaesionsmultiplikator = multiplikator;
    kontext.lauf.reglerIst = 1;
    let grenze = 0;
    for (let i = 0; i < 600; i++) {
      grenze = rechneHaftgrenzeMitSand(kontext, DT, rechneHaftkraftN(kontext), { reaktion: 1 });
    }
    return { grenze, kontext };
  }

  it("hebt die Haftung auf nasser Schiene und kostet Sand; auf trockener ruht es", () => {
    const nass = sandeLange(0.6, TROCKEN_N);
    // A multiplier of 0.6 gives 58,860 N without sand, and sand is expected to lift it to 0.9, or
    // 88,290 N. The precision of -2 allows a deviation of 50 N.
    expect(nass.grenze).toBeCloseTo(0.9 * TROCKEN_N, -2);
    expect(nass.kontext.zustand.zugSandKg).toBeLessThan(99.9);
    const trocken = sandeLange(1, 2 * TROCKEN_N);
    expect(trocken.grenze).toBeCloseTo(TROCKEN_N, 3);
    // Twice the dry adhesion is demanded here, yet no sand may flow: pulling too hard is no reason
    // to sand a dry rail.
    expect(trocken.kontext.zustand.zugSandKg).toBe(100);
  });

  it("läuft nach und hört auf, sobald der Zug steht oder der Kasten leer ist", () => {
    const { kontext } = sandeLange(0.6, TROCKEN_N);
    const { zustand, lauf } = kontext;
    const schritt = () => rechneHaftgrenzeMitSand(kontext, DT, rechneHaftkraftN(kontext), { reaktion: 1 });
    zustand.zugMotorkraftNominalN = 0;
    // One second without pull uses up only part of the three seconds of overrun, so the stream
    // must still be strong.
    for (let i = 0; i < 60; i++) schritt();
    expect(lauf.sandStaerke).toBeGreaterThan(0.5);
    lauf.reglerIst = 0;
    zustand.zugGeschwindigkeitMs = 0;
    // Two seconds of overrun would be left, and fading from 0.5 to 0.01 takes about 3.1 s more.
    // Reaching exactly 0 within five seconds therefore needs the overrun to be cancelled at
    // standstill.
    for (let i = 0; i < 300; i++) schritt();
    expect(lauf.sandStaerke).toBe(0);

    const leer = sandeLange(0.6, TROCKEN_N).kontext;
    leer.zustand.zugSandKg = 0;
    for (let i = 0; i < 300; i++) rechneHaftgrenzeMitSand(leer, DT, 1, { reaktion: 1 });
    expect(leer.lauf.sandStaerke).toBe(0);
  });
});

describe("Schleudern", () => {
  it("beginnt, wenn die Kurbelspitze über der Haftung liegt, und lässt nur ein Viertel auf die Schiene", () => {
    const kontext = baueKontext({ zugMotorkraftNominalN: 1.2 * TROCKEN_N, zugGeschwindigkeitMs: 2 });
    const { lauf } = kontext;
    lauf.reglerIst = 1;
    // The draw of 0.9 lies above the slip chance of 0.75, so the wheels hold. The force still
    // stays below the limit, because the crank peaks are cut off while the troughs remain.
    rechneSchleudern(kontext, DT, TROCKEN_N, () => 0.9);
    expect(lauf.schlupfAktiv).toBe(false);
    expect(lauf.motorkraftAktuellN).toBeLessThan(TROCKEN_N);
    // gleich danach wird nicht wieder gewürfelt
    rechneSchleudern(kontext, DT, TROCKEN_N, () => 0);
    expect(lauf.schlupfAktiv).toBe(false);
    // The pause of 0.12 s lasts 7.2 steps. One has already passed, so the seventh round draws
    // again, and the 0 starts a slip of 0.1 s that is still running in the eighth.
    for (let i = 0; i < 8; i++) rechneSchleudern(kontext, DT, TROCKEN_N, () => 0);
    expect(lauf.schlupfAktiv).toBe(true);
    expect(lauf.motorkraftAktuellN).toBeCloseTo(TROCKEN_N / 4, 6);
    expect(rechneRadTempoMs(kontext)).toBeCloseTo(2.6 * 2 + 1.5, 6);
  });

  it("gibt es im Eingriff der Zahnstange nicht", () => {
    const kontext = baueKontext({ zugMotorkraftNominalN: 5 * TROCKEN_N }, { ...testlok, zahnrad: true });
    kontext.lauf.zahnstangeUnterLok = true;
    // A draw of 0 would start a slip at once if one were drawn for, so this shows that the rack
    // limit lies above even the crank peak.
    rechneSchleudern(kontext, DT, rechneHaftkraftN(kontext), () => 0);
    expect(kontext.lauf.schlupfAktiv).toBe(false);
    expect(kontext.lauf.motorkraftAktuellN).toBe(5 * TROCKEN_N);
  });

  it("kappt nur die Kurbelspitzen, solange die Räder greifen", () => {
    expect(rechneKurbelMittelkraft(100, 100 * KURBEL_SPITZENFAKTOR)).toBe(100);
    const gekappt = rechneKurbelMittelkraft(100, 100);
    expect(gekappt).toBeGreaterThan(90);
    expect(gekappt).toBeLessThan(100);
    expect(rechneKurbelMittelkraft(1000, 100)).toBeCloseTo(100, 9);
  });
});

describe("Gleiten", () => {
  // Peak and block together make 94 N, under the adhesion of 100 N, but the mean sum of 90 N lies
  // above the sliding friction of 60 N. The same load therefore holds or slides depending on what
  // went before.
  const last = { gegendampfN: 40, spitzeN: 44, klotzN: 50, haftN: 100, gleitN: 60, gleitetSchon: false };

  it("hält an, bis die Kraft unter die Gleitreibung fällt", () => {
    expect(teileGleitkraft(last).gleiten).toBeUndefined();
    const gleitet = teileGleitkraft({ ...last, gleitetSchon: true });
    expect(gleitet.gleiten).toBe("fest");
    expect(gleitet.gegendampfN + gleitet.klotzN).toBeCloseTo(60, 9);
    expect(teileGleitkraft({ ...last, gegendampfN: 5, gleitetSchon: true }).gleiten).toBeUndefined();
    // The machine's 200 N exceed sliding friction plus block, 60 + 50 = 110 N, so the wheels are
    // driven backwards instead of locking.
    expect(teileGleitkraft({ ...last, gegendampfN: 200, spitzeN: 220 }).gleiten).toBe("zurueck");
  });

  it("mindert die ganze Bremskraft des Zugs", () => {
    const kontext = baueKontext({ zugMotorkraftNominalN: -2 * TROCKEN_N, zugGeschwindigkeitMs: 10 });
    kontext.lauf.reglerIst = 1;
    kontext.lauf.bremseLokIst = 1;
    kontext.lauf.lokBremskraftN = 50_000;
    const gesamt = rechneTreibradGleiten(kontext, TROCKEN_N, 90_000);
    expect(kontext.lauf.treibGleiten).toBe("zurueck");
    expect(gesamt).toBeLessThan(90_000);
    // The other 40,000 N come from the rest of the train and must not change when the driving
    // wheels slide.
    expect(gesamt - kontext.lauf.lokBremskraftN).toBeCloseTo(40_000, 6);
    expect(Math.abs(kontext.lauf.motorkraftAktuellN)).toBeLessThan(TROCKEN_N);
    kontext.zustand.zugMotorkraftNominalN = 1;
    expect(rechneTreibradGleiten(kontext, TROCKEN_N, 90_000)).toBe(90_000);
    expect(kontext.lauf.treibGleiten).toBeUndefined();
  });
});
