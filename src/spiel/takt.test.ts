/*
 * Exercises tick, which turns uneven frame times into steps of 1/60 s, and the catching up of time
 * during which the game was closed. Several tests replace methods on the instance to decide
 * whether that catching up has to wait. The last ones follow what a step writes into the state:
 * the driver's controller values and the known sections of the line.
 */
import { afterEach, describe, expect, test, vi } from "vitest";
import { rechneDurch } from "../zug/grund/scheiben.ts";
import type { Spiel } from "./spiel.ts";
import { neuesTestspiel } from "./testspiel.testhilfe.ts";

/** Zählt die Schritte, ohne sie zu stören. */
function zaehleSchritte(spiel: Spiel): () => number {
  const wache = vi.spyOn(spiel, "wacheFestgefahren");
  return () => wache.mock.calls.length;
}

afterEach(() => {
  vi.useRealTimers();
});

describe("Takt", () => {
  test("macht aus Bildzeiten gleiche Schritte und behält den Rest", async () => {
    const spiel = await neuesTestspiel();
    const schritte = zaehleSchritte(spiel);
    spiel.tick(0.01);
    expect(schritte()).toBe(0);
    expect(spiel.restZeitS).toBeCloseTo(0.01);
    spiel.tick(0.01);
    expect(schritte()).toBe(1);
    for (let bild = 0; bild < 100; bild++) spiel.tick(0.01);
    // In all, 1.02 s have been fed in, worth 61.2 steps: 61 are done and the remainder waits in
    // restZeitS.
    expect(schritte()).toBe(61);
  });

  test("eine lange Pause bringt höchstens eine Viertelsekunde Spiel, aber die ganze Zeit für Wetter und Sicherung", async () => {
    const spiel = await neuesTestspiel();
    const schritte = zaehleSchritte(spiel);
    const frisch = vi.spyOn(spiel, "frischeWetter").mockResolvedValue();
    spiel.tick(1);
    expect(schritte()).toBe(15);
    expect(spiel.zustand.statistik.spielzeitS).toBeCloseTo(0.25);
    expect(spiel.autosaveTimerS).toBe(1);
    frisch.mockClear();
    spiel.wetterBestellt = true;
    spiel.tick(299);
    // The timers add the uncapped frame time: 1 + 299 reaches the 300 s weather limit, although
    // each of these frames yields at most 0.25 s of play.
    expect(frisch).toHaveBeenCalledTimes(1);
    expect(spiel.wetterTimerS).toBe(0);
    expect(spiel.autosaveTimerS).toBe(0);
  });

  test("verteilt lange Schritte auf mehrere Bilder, ohne mehr nachzuholen als sonst", async () => {
    const spiel = await neuesTestspiel();
    const schritte = zaehleSchritte(spiel);
    // performance.now() is already past -1, so the loop breaks after its first step. The 0.1 s
    // frame then leaves about 0.083 s, which the next call works off in five steps.
    const vorbei = -1;
    spiel.tick(0.1, vorbei);
    expect(schritte()).toBe(1);
    spiel.tick(0.001);
    expect(schritte()).toBe(6);
    for (let bild = 0; bild < 10; bild++) spiel.tick(0.1, vorbei);
    spiel.tick(0.25);
    // The ten cut-off frames drive the remainder up to its cap of 0.25 s plus one step. The last
    // tick fills it to that cap again, which gives 16 steps; time beyond it is dropped.
    expect(schritte()).toBe(6 + 10 + 16);
  });

  test("probiert einen einzigen Schritt, aber keinen vor dem Nachholen", async () => {
    const spiel = await neuesTestspiel();
    const schritte = zaehleSchritte(spiel);
    rechneDurch(spiel.probiereSchritt());
    expect(schritte()).toBe(1);
    spiel.faehrtVonSelbst = () => true;
    spiel.wetterAusstehend = () => true;
    spiel.merkeOffline(Date.now() - 600_000);
    // With the weather pending, the opening tick of 0 s leaves offlineAbMs set, and the generator
    // returns before it computes a step.
    rechneDurch(spiel.probiereSchritt());
    expect(schritte()).toBe(1);
  });

  test("holt die geschlossene Zeit einmal nach, mit ihrer wahren Dauer", async () => {
    vi.useFakeTimers({ now: new Date("2026-03-01T12:00:00Z"), toFake: ["Date"] });
    const spiel = await neuesTestspiel();
    const schritte = zaehleSchritte(spiel);
    const nachholen = vi.fn();
    spiel.holeOfflineNach = nachholen;
    let ausstehend = true;
    spiel.kundeAusstehend = () => ausstehend;
    spiel.wetterAusstehend = () => false;
    spiel.faehrtVonSelbst = () => true;
    spiel.merkeOffline(Date.now() - 600_000);

    spiel.tick(0.25);
    expect(schritte()).toBe(0);
    expect(spiel.zustand.statistik.spielzeitS).toBe(0);

    vi.setSystemTime(Date.now() + 19_000);
    spiel.tick(0.25);
    expect(nachholen).not.toHaveBeenCalled();
    vi.setSystemTime(Date.now() + 1000);
    spiel.tick(0.25);
    // At 20 s the wait is no longer below KUNDE_WARTEN_MS. The duration runs from the save until
    // now, 600 + 20 s, so the waiting counts too.
    expect(nachholen.mock.calls).toEqual([[620]]);
    expect(schritte()).toBe(15);

    // Kommt das Wissen früher, wartet niemand die Frist ab.
    spiel.merkeOffline(Date.now() - 1000);
    ausstehend = false;
    spiel.tick(0.25);
    expect(nachholen.mock.calls[1]).toEqual([1]);
    spiel.tick(0.25);
    expect(nachholen).toHaveBeenCalledTimes(2);
  });

  test.each([
    [20, { standMs: 1000, grenzeM: 0 }],
    [40_000, undefined],
  ])("wer unterdessen %i m weit fuhr, lässt den Schnee erst weit fort hinter sich", async (wegM, danach) => {
    const spiel = await neuesTestspiel();
    spiel.zustand.neuschnee = { standMs: 1000, grenzeM: 0 };
    spiel.holeOfflineNach = vi.fn().mockReturnValue({ wegM });
    spiel.merkeOffline(Date.now() - 60_000);
    // A tick of 0 s runs no step here but still catches up. 20 m lies within SELBES_WETTER_M,
    // 40,000 m beyond it.
    spiel.tick(0);
    expect(spiel.zustand.neuschnee).toEqual(danach);
  });

  test("lässt niemanden warten, der selbst fährt", async () => {
    const spiel = await neuesTestspiel();
    const schritte = zaehleSchritte(spiel);
    spiel.kundeAusstehend = () => true;
    spiel.merkeOffline(Date.now() - 600_000);
    expect(spiel.offline()).toBeNull();
    spiel.tick(0.25);
    expect(schritte()).toBe(15);
  });

  test("der Lokführer fährt nur bei indirekter Steuerung und vergisst sein Ziel im Halt", async () => {
    const spiel = await neuesTestspiel();
    const { zustand } = spiel;
    zustand.fahrreglerStand = { u: 0.5 };
    spiel.tick(0.25);
    expect(zustand.fahrreglerStand).toEqual({ u: 0.5 });

    zustand.personal.lokfuehrer.angestellt = true;
    zustand.steuerung = "indirekt";
    zustand.sollKmh = 40;
    // sichereFahrregler clears zustand.sollKmh after a step if the controller's own target is 0,
    // so both are set to 40 here.
    spiel.fahrregler.sollKmh = 40;
    spiel.tick(0.25);
    expect(zustand.sollKmh).toBe(40);
    expect(zustand.fahrreglerStand.uhrS).toBeGreaterThan(0);
    spiel.fahrregler.sollKmh = 0;
    spiel.tick(0.25);
    expect(zustand.sollKmh).toBeUndefined();
  });

  test("ein Schneefall unterwegs unterbricht die Kenntnis der Strecke nicht", async () => {
    const spiel = await neuesTestspiel({ ort: "Basel SBB", ziel: "Olten" });
    const { zustand, strecke } = spiel;
    const merke = () => spiel.tick(1 / 60);
    const halte = strecke.alleSegmente.filter(({ type }) => type === "station" || type === "abzweig");
    merke();
    zustand.zugStehtInBahnhof = false;
    // Puts the tip of the locomotive 1 m before the second stop, so that the later shift of 2 m
    // carries it across.
    zustand.streckePositionM = halte[1].start - spiel.lokSpitzeM() + zustand.streckePositionM - 1;
    merke();
    const vorher = zustand.bekannteAbschnitte.length;
    // merkeStrecke recognises the same line by alleSegmente, not by the rebuilt segments, and so
    // carries its progress over.
    strecke.baueSegmente();
    zustand.streckePositionM += 2;
    merke();
    expect(zustand.bekannteAbschnitte.length).toBe(vorher + 1);
  });
});
