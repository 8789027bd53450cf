/*
 * Plays through starting and shutting down an engine on a fake clock and checks step texts,
 * durations and the state left behind. Time does not pass by itself: each test sets the clock and
 * then calls schreiteSequenzFort, which works out the step from the time elapsed. A reload is
 * imitated by pairing the same zustand with a fresh lauf, so only what is stored in zustand
 * survives.
 */
import { afterEach, beforeEach, describe, expect, it, vi } from "vitest";
import { DAMPF_START, DAMPF_STOP, ELEKTRO_START, ELEKTRO_STOP } from "../../zug/lok/katalogzeile.ts";
import { nenndruckBar } from "../../zug/lok/kessel.ts";
import type { Lokmodell } from "../../zug/lok/lokModelle.ts";
import { neuesPersonal, schwelleFuer } from "../../zug/personal/personal.ts";
import { baueKontext, elektrischeTestlok, testlok } from "../lauf.testhilfe.ts";
import { erzeugeLauf } from "../laufzustand.ts";
import { anfangsdruckBar } from "./dampfkessel.ts";
import {
  holeSchrittText,
  istHauptschalterEin,
  listeStartSchritte,
  rechneStartDauerS,
  rechneStopDauerS,
  schreiteSequenzFort,
  sollBuegelOben,
  starteLok,
  stelleLokAb,
} from "./inbetriebnahme.ts";

/**
 * Unix time in seconds. The fake clock counts in milliseconds, hence the factor 1000 wherever it
 * is set.
 */
const JETZT = 2e9;
const dampflok: Lokmodell = { ...testlok, start_sequenz: DAMPF_START, stop_sequenz: DAMPF_STOP };
const elektrolok: Lokmodell = { ...elektrischeTestlok(), start_sequenz: ELEKTRO_START, stop_sequenz: ELEKTRO_STOP };

beforeEach(() => {
  vi.useFakeTimers({ now: JETZT * 1000 });
});
// Without this the stopped clock would carry over into later tests.
afterEach(() => {
  vi.useRealTimers();
});

describe("Anstellen", () => {
  it("dauert zwischen warm und kalt und kostet eine kalte Lok etwas", () => {
    const kontext = baueKontext({ zugMotorAn: false, letzterBetriebUnix: JETZT - 1800 }, dampflok);
    const { zustand, lauf } = kontext;
    const kalt = DAMPF_START.reduce((s, schritt) => s + schritt.dauer_s, 0);
    const warm = DAMPF_START.reduce((s, schritt) => s + (schritt.warm_dauer_s ?? schritt.dauer_s), 0);
    // The engine has been off for 1800 s and counts as half cooled, so each step lasts the mean of
    // its warm and cold durations.
    expect(rechneStartDauerS(zustand, dampflok)).toBeCloseTo((kalt + warm) / 2, 6);
    starteLok(kontext);
    expect(lauf.sequenzTyp).toBe("start");
    // Half of the full cold-start wear of 2e-4, because the engine is only half cold.
    expect(zustand.lokZustand.rocket).toBeCloseTo(1 - 1e-4, 9);

    vi.setSystemTime((JETZT + 10) * 1000);
    schreiteSequenzFort(kontext);
    expect(holeSchrittText(lauf)).toBe("Wasserstandsglas durchblasen");
    // Ten seconds in, two of this step's six seconds have passed, so it began at second eight.
    expect(lauf.sequenzFortschritt).toBeCloseTo(2 / 6, 6);
    vi.setSystemTime((JETZT + 1000) * 1000);
    schreiteSequenzFort(kontext);
    expect(zustand.zugMotorAn).toBe(true);
    expect(lauf.sequenzLaeuft).toBe(false);
    expect(lauf.kesseldruckBar).toBe(10);
  });

  it("wird auch fertig, wenn die Uhr des Geräts unterdessen zurückgeht", () => {
    const kontext = baueKontext({ zugMotorAn: false, letzterBetriebUnix: JETZT }, dampflok);
    starteLok(kontext);
    const dauerS = rechneStartDauerS(kontext.zustand, dampflok);
    // First the clock jumps back an hour, which restarts the steps from that moment. One full
    // duration later they must be finished, although the clock still shows less than at the start.
    for (const s of [-3600, -3600 + dauerS]) {
      vi.setSystemTime((JETZT + s) * 1000);
      schreiteSequenzFort(kontext);
    }
    expect(kontext.zustand.zugMotorAn).toBe(true);
  });

  it("geht nach einem Neuladen weiter, und wer beim Abstellen ging, findet die Lok abgestellt und kühler", () => {
    const kalt = baueKontext({ zugMotorAn: false, letzterBetriebUnix: JETZT - 1800 }, dampflok);
    const dauerS = rechneStartDauerS(kalt.zustand, dampflok);
    starteLok(kalt);
    // Shares zustand with the first context but knows nothing of the running steps, so it has to
    // rebuild them from lokSequenz.
    const geladen = { ...kalt, lauf: erzeugeLauf() };
    for (const { s, an } of [
      { s: dauerS - 1, an: false },
      { s: dauerS + 1, an: true },
    ]) {
      vi.setSystemTime((JETZT + s) * 1000);
      // The original goes first and, in the second round, clears the stored sequence. The reloaded
      // one still finishes, because it took up its steps in the first round.
      for (const kontext of [kalt, geladen]) schreiteSequenzFort(kontext);
      expect(holeSchrittText(geladen.lauf)).toBe(holeSchrittText(kalt.lauf));
      expect(geladen.zustand.zugMotorAn).toBe(an);
    }

    const heiss = baueKontext({ zugMotorAn: true }, dampflok);
    // The fake clock stands at the last loop time, dauerS + 1, when shutting down begins, so the
    // stop duration is added to that.
    const endeUnix = JETZT + dauerS + 1 + rechneStopDauerS(heiss.zustand, dampflok);
    stelleLokAb(heiss);
    vi.setSystemTime((endeUnix + 7200) * 1000);
    schreiteSequenzFort({ ...heiss, lauf: erzeugeLauf() });
    expect(heiss.zustand).toMatchObject({ zugMotorAn: false, lokSequenz: undefined });
    // The end of the last step counts, not the moment of loading two hours later; otherwise the
    // engine would be found too warm.
    expect(heiss.zustand.letzterBetriebUnix).toBeCloseTo(endeUnix, 3);
  });

  it("endet auch dann mit vollem Kessel, wenn das Spiel beim Anheizen zu war und sie matt abgestellt wurde", () => {
    // A saved pressure of 2 bar from before the start. If it survived, the next load would begin
    // with it instead of a full boiler.
    const kesselDruck = { lok: "rocket", bar: 2 };
    const kontext = baueKontext({ zugMotorAn: false, letzterBetriebUnix: JETZT - 1800, kesselDruck }, dampflok);
    starteLok(kontext);
    vi.setSystemTime((JETZT + 7200) * 1000);
    const geladen = { ...kontext, lauf: erzeugeLauf() };
    schreiteSequenzFort(geladen);
    expect(anfangsdruckBar(geladen)).toBe(nenndruckBar(dampflok));
  });

  it("überspringt warm, was dann nicht nötig ist, und geht mit geübtem Heizer schneller", () => {
    const { zustand } = baueKontext({ zugMotorAn: false, letzterBetriebUnix: JETZT }, dampflok);
    const warm = listeStartSchritte(zustand, dampflok).map((schritt) => schritt.beschreibung);
    // With no cooling at all each step has its warm duration, and those under half a second are
    // dropped from the list.
    expect(warm).not.toContain("Feuer anzünden");
    const stop = rechneStopDauerS(zustand, dampflok);
    zustand.personal = neuesPersonal();
    zustand.personal.heizer = { angestellt: true, erfahrungS: schwelleFuer(10), unbezahlt: false };
    // Each of the ten levels takes three percent off the time, so about 74 percent remains.
    expect(rechneStopDauerS(zustand, dampflok) / stop).toBeCloseTo(0.97 ** 10, 6);
    // The same practised fireman is still employed here, yet the electric engine keeps its full
    // 9.5 s.
    expect(rechneStopDauerS(zustand, elektrolok)).toBe(9.5);
  });

  it("verweigert sich nach einer durchgebrannten Sicherung, nicht nach dem Hauptschalter", () => {
    const kontext = baueKontext({ zugMotorAn: false }, elektrolok);
    kontext.zustand.elektroAusgeloest = { lok: "rocket", art: "sicherung" };
    starteLok(kontext);
    // A blown fuse must be dealt with first, so the attempt neither starts a sequence nor clears
    // the trip.
    expect(kontext.lauf.sequenzLaeuft).toBe(false);
    kontext.zustand.elektroAusgeloest = { lok: "rocket", art: "hauptschalter" };
    starteLok(kontext);
    expect(kontext.lauf.sequenzLaeuft).toBe(true);
    expect(kontext.zustand.elektroAusgeloest).toBeUndefined();
  });
});

// Checks both devices at one moment within each step and once after the end. A device counts as on
// until its own step is over or, for the pantograph, until its step begins.
it("lässt beim Abstellen Hauptschalter und Bügel erst in ihrem Schritt los", () => {
  const kontext = baueKontext({ zugGashebel: 0.5 }, elektrolok);
  const { zustand, lauf } = kontext;
  stelleLokAb(kontext);
  expect(zustand.zugGashebel).toBe(0);
  const verlauf: [string, boolean, boolean][] = [];
  // 5.5 s falls inside the main switch step, so the switch is still on there; at 7 s the
  // pantograph step runs and both are off.
  for (const s of [0.5, 3, 5.5, 7, 20]) {
    vi.setSystemTime((JETZT + s) * 1000);
    schreiteSequenzFort(kontext);
    verlauf.push([holeSchrittText(lauf), istHauptschalterEin(zustand, lauf), sollBuegelOben(kontext)]);
  }
  expect(verlauf).toEqual([
    ["Anlasser auf null", true, true],
    ["Handbremse anziehen", true, true],
    ["Hauptschalter auslegen", true, true],
    ["Bügel senken", false, false],
    ["", false, false],
  ]);
});
