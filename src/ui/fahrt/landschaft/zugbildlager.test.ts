/*
 * Runs the image store against a fake Worker and fake timers, so that both phases of drawing can
 * be watched: the standing train first, the wheel positions later. The fake answers after 20 ms
 * with the number of the wheel position as its image, so the stored list shows directly which
 * positions arrived and in what order. Where a test needs the pause, it sets it before richteEin,
 * because the store looks at it as soon as the train stands.
 */
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { masseFuer } from "../../../zeichnen/lok/masse/lokmasse.ts";
import { lokmotiv } from "../../bausteine/seitenbild/motive.ts";
import { pausiereUhr } from "../../start/spielpause.ts";
import type { Malfrage } from "./fahrzeugmaler.ts";
import { RADSTELLUNGEN, Zugbildlager } from "./zugbildlager.ts";

const lok = { schluessel: "lok", motiv: lokmotiv({ lok: "t9e" }), hinterM: 0, masse: masseFuer("t9e") };

/** Sein Bild ist die gefragte Radstellung. */
class Malfaden {
  onmessage?: (antwort: object) => void;
  #uhren: ReturnType<typeof setTimeout>[] = [];
  postMessage({ nr, auftrag: { radwinkel } }: Malfrage) {
    // Reverses the angle the store computes: position 3 asks for -2π · 3 / 16, which gives 3
    // again. Rounding removes the floating point error.
    const bild = Math.round(Math.abs(radwinkel * RADSTELLUNGEN) / (2 * Math.PI));
    this.#uhren.push(setTimeout(() => this.onmessage?.({ data: { nr, bild } }), 20));
  }
  terminate() {
    this.#uhren.forEach(clearTimeout);
  }
}

beforeEach(() => {
  vi.useFakeTimers();
  vi.stubGlobal("Worker", Malfaden);
});

// The pause lives outside the store and would otherwise carry over into the next test.
afterEach(() => {
  pausiereUhr(false);
  vi.useRealTimers();
  vi.unstubAllGlobals();
});

const stellungen = (lager: Zugbildlager) => lager.hole(lok)?.stellungen;
const ALLE = Array.from({ length: RADSTELLUNGEN }, (_, i) => i);

test("zeichnet den stehenden Zug sofort und rollende Räder erst, wenn das Spiel nicht mehr wartet", async () => {
  pausiereUhr(true);
  const lager = new Zugbildlager();
  lager.richteEin([lok], 0, 20, false);
  await vi.advanceTimersByTimeAsync(10_000);
  expect(stellungen(lager)).toHaveLength(1);
  pausiereUhr(false);
  // Enough for the 2000 ms of waiting after the pause plus the 15 missing positions at 20 ms each.
  await vi.advanceTimersByTimeAsync(4000);
  expect(stellungen(lager)).toEqual(ALLE);
});

test("zeichnet nichts mehr, wenn das Bild schon fort ist, und meldet das nicht als Fehler", async () => {
  const fehler = vi.spyOn(console, "error");
  const lager = new Zugbildlager();
  lager.richteEin([lok], 0, 20, false);
  await vi.advanceTimersByTimeAsync(50);
  const fertig = stellungen(lager)?.length;
  lager.beende();
  await vi.advanceTimersByTimeAsync(10_000);
  expect(stellungen(lager)).toHaveLength(fertig!);
  expect(fehler).not.toHaveBeenCalled();
});

test("hat die Radstellungen der Reihe nach, auch wenn der Zug beim Zeichnen umgestellt wird", async () => {
  pausiereUhr(true);
  const lager = new Zugbildlager();
  lager.richteEin([lok], 0, 20, false);
  await vi.advanceTimersByTimeAsync(50);
  pausiereUhr(false);
  await vi.advanceTimersByTimeAsync(2100);
  // A new array makes a new wish, but key and motif stay the same, so the half-filled image is
  // kept and filled further.
  lager.richteEin([{ ...lok }], 0, 20, false);
  await vi.advanceTimersByTimeAsync(4000);
  expect(stellungen(lager)).toEqual(ALLE);
});

test("malt auf der Seite weiter, wenn der Worker nicht antwortet", async () => {
  vi.stubGlobal(
    "Worker",
    class extends Malfaden {
      postMessage() {}
    },
  );
  const leinwand = { getContext: () => null };
  vi.stubGlobal("document", { createElement: () => leinwand });
  pausiereUhr(true);
  const lager = new Zugbildlager();
  lager.richteEin([lok], 0, 20, false);
  await vi.advanceTimersByTimeAsync(31_000);
  vi.useRealTimers();
  // The pause is still on, so no wheel positions follow and the canvas of the stubbed document is
  // the single image.
  await vi.waitFor(() => expect(stellungen(lager)).toEqual([leinwand]), 20_000);
});
