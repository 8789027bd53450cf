/*
 * Checks the pitch formula, the lock between signals, the boiler's influence on loudness, the
 * hand-held tone and the search for the loop end. Most cases drive a test rig and look at the
 * audio nodes it has created. Two clocks run separately: `ausgabe.currentTime` is moved by hand
 * and decides about the lock, while the fake timers decide when a released tone is finally ended.
 * A case that needs both has to advance both.
 */
import { afterEach, beforeEach, describe, expect, test, vi } from "vitest";
import { neuesTestwerk, testschritt } from "./klang.testhilfe.ts";
import { rechnePfeifenton, rechneZylinderL } from "./pfeife.ts";

// Releasing and wavering work with `setTimeout`; with fake timers a case can step over these
// waits.
beforeEach(() => {
  vi.useFakeTimers();
});
afterEach(() => {
  vi.useRealTimers();
});

describe("Pfeife", () => {
  test("jede Baureihe hat ihre Stimme, große Loks eine tiefere", () => {
    expect(rechneZylinderL(500, 600)).toBeCloseTo(117.81, 2);
    // The name alone yields 428, so 0.428 - 0.5 = -0.072 semitones. 64 l and an unknown size add
    // nothing to that, 117.81 l adds -1.056, and the last two rows run into the limits of 2 and
    // -2.
    for (const [liter, ton] of [
      [117.81, -1.128],
      [64, -0.072],
      [0, -0.072],
      [10, 2],
      [500, -2],
    ]) {
      expect(rechnePfeifenton(liter, "rocket"), `${liter} l`).toBeCloseTo(ton, 3);
    }
  });

  test("ein Signal sperrt das nächste, solange es klingt", () => {
    const { werk, ausgabe, gespielt } = neuesTestwerk();
    const pfiff = werk.pfiff("abfahrt");
    // Only accurate to half a second, because each whistle is randomly detuned and its duration
    // changes with it.
    expect(pfiff?.dauerS).toBeCloseTo(2, 0);
    expect(pfiff?.stoesse.every(([von, bis]) => von >= 0.02 && bis > von)).toBe(true);
    expect(werk.pfiff("tunnel")).toBeUndefined();
    ausgabe.currentTime += 3;
    expect(werk.pfiff("tunnel")).toBeDefined();
    expect(gespielt().map(({ art }) => art)).toEqual(["pfiff_abfahrt", "pfiff_tunnel"]);
  });

  test("ein kleiner Kessel pfeift leiser; Luftpfeife und Horn kennen keinen Kessel", () => {
    const { werk, netz, ausgabe } = neuesTestwerk();
    const staerke = (heizflaecheM2: number, luft: boolean) => {
      werk.schritt(testschritt({ heizflaecheM2 }));
      // Moves past the lock left by the previous call; emptying the player list then makes the new
      // whistle entry 0.
      ausgabe.currentTime += 5;
      ausgabe.spieler.length = 0;
      werk.pfiff("abfahrt", 0, luft);
      const [stufe] = ausgabe.spieler[0].ziele;
      const [ziel] = stufe.ziele;
      // If the player's gain leads directly to `netz.pfeife`, no boiler gain lies in between and
      // the strength counts as 1.
      return ziel === (netz.pfeife as unknown) ? 1 : ziel.gain.value;
    };
    expect([staerke(143, false), staerke(12.8, false), staerke(12.8, true)]).toEqual([1, expect.closeTo(0.448, 2), 1]);
  });

  test("ohne Aufnahme bleibt die Handpfeife stumm und sperrt nichts", () => {
    const { werk } = neuesTestwerk(/^pfiff_tunnel/);
    werk.pfeifeHalten(true);
    werk.pfeifeHalten(false);
    // The pull gives up before it sets the lock, and the release finds no open whistle.
    expect(werk.pfeife.pfiffBis).toBe(0);
    expect(werk.pfiff("abfahrt")).toBeDefined();
  });

  test("wer gleich wieder zieht, hält denselben Ton; eine andere Pfeife fängt neu an", () => {
    const { werk, ausgabe } = neuesTestwerk();
    // Fixed loop points keep the waveform search out of this case.
    vi.spyOn(werk.pfeife, "pfiffSchleife").mockReturnValue([0.5, 1.3]);
    werk.pfeifeHalten(true);
    const erster = werk.pfeife.handPfiff?.spieler as unknown as { gestoppt: boolean };
    expect(werk.pfiff("abfahrt"), "gehalten schweigen die Signale").toBeUndefined();
    werk.pfeifeHalten(false);
    // Shorter than the 560 ms after which a released tone is ended, so the second pull still finds
    // it.
    vi.advanceTimersByTime(300);
    werk.pfeifeHalten(true);
    // Long enough for the timer of the first release to have fired if the second pull had not
    // cleared it.
    vi.advanceTimersByTime(1000);
    expect(werk.pfeife.handPfiff?.spieler).toBe(erster);
    expect(erster.gestoppt).toBe(false);

    werk.pfeifeHalten(false);
    // The old tone is still fading, but a different kind of whistle cannot take it over and stops
    // it at once.
    werk.pfeifeHalten(true, 0, "hupe");
    expect(erster.gestoppt).toBe(true);
    werk.pfeifeHalten(false);
    vi.advanceTimersByTime(600);
    expect(werk.pfeife.handPfiff).toBeUndefined();
    // The lock after a release lasts 0.28 s on the audio clock, which the timers above do not
    // move.
    ausgabe.currentTime += 0.3;
    expect(werk.pfiff("abfahrt")).toBeDefined();
  });

  test("die Schleife endet, wo die Welle wieder wie am Anfang läuft", () => {
    const { werk } = neuesTestwerk();
    const takt = 24_000;
    // Eine Periode von 0,79 s passt nicht zum Nennende bei 1,35 s, wohl aber 10 ms davor.
    const welle = Float32Array.from({ length: 2 * takt }, (_, i) => {
      const t = (i / takt) % 0.79;
      return Math.sin(2 * Math.PI * 90 * t * t + 900 * t);
    });
    const aufnahme = { sampleRate: takt, getChannelData: () => welle } as unknown as AudioBuffer;
    const [von, bis] = werk.pfeife.pfiffSchleife("a", aufnahme, false);
    expect(von).toBe(0.55);
    // The loop starts at sample 13200 and the period has 18960 samples, so the match lies at
    // 32160, which is 1.34 s.
    expect(bis - von).toBeCloseTo(0.79, 4);
    // After 1.2 s there is nothing left to compare near 1.35 s, so the nominal end stays. The name
    // must differ from "a", since results are remembered by name.
    const kurz = { sampleRate: takt, getChannelData: () => welle.subarray(0, 1.2 * takt) } as unknown as AudioBuffer;
    expect(werk.pfeife.pfiffSchleife("b", kurz, false)[1]).toBe(1.35);
  });
});
