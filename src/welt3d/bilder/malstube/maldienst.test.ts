/*
 * Checks that maldienst loses no question when a worker falls silent, crashes or is dismissed.
 * Faden replaces the browser's Worker and collects questions until a test calls antworte, which
 * returns the thread's place in faeden, so the result shows who did the work.
 */
import { afterEach, beforeEach, expect, it, vi } from "vitest";
import type { Motiv } from "../liste/bildplan.ts";
import type { Malfrage } from "./malstube.ts";

let faeden: Faden[];

class Faden {
  readonly fragen: Malfrage[] = [];
  onmessage?: (ereignis: { data: unknown }) => void;
  onerror?: (ereignis: Partial<ErrorEvent>) => void;

  constructor() {
    faeden.push(this);
  }

  postMessage(frage: Malfrage): void {
    this.fragen.push(frage);
  }

  terminate(): void {}

  antworte(): void {
    // splice empties the list, so a later call answers just the questions that came in since.
    for (const { nr } of this.fragen.splice(0)) this.onmessage?.({ data: { nr, ergebnis: faeden.indexOf(this) } });
  }
}

const haus = (name: string): Motiv => ({ art: "haus", name });

beforeEach(() => {
  faeden = [];
  // maldienst keeps its master and helpers at module level; each test therefore imports it anew,
  // after Worker and navigator have been replaced.
  vi.resetModules();
  vi.useFakeTimers();
  vi.stubGlobal("Worker", Faden);
  // Six cores less the four reserved leave two, enough for one helper.
  vi.stubGlobal("navigator", { hardwareConcurrency: 6 });
});
afterEach(() => vi.useRealTimers());

it.each([
  ["verstummt", () => vi.advanceTimersByTime(30_000)],
  ["abstürzt", () => faeden[0].onerror?.({ preventDefault() {} })],
])("gibt die Frage einem neuen Worker, wenn der alte %s", async (_, falleAus) => {
  const { inDerMalstube, weckeMalstube } = await import("./maldienst.ts");
  weckeMalstube();
  faeden[0].antworte();
  const abdruck = inDerMalstube("abdruck", haus("a"), false);
  falleAus();
  // Lets the pending promises run, so that the question has reached the next worker before it
  // answers.
  await vi.advanceTimersByTimeAsync(0);
  faeden[1].antworte();
  expect(await abdruck).toBe(1);
});

it("teilt die Arbeit mit den Gehilfen und verliert keine, wenn sie gehen", async () => {
  const { inDerMalstube, weckeMalstube, holeGehilfen, entlasseGehilfen } = await import("./maldienst.ts");
  weckeMalstube();
  holeGehilfen();
  for (const faden of faeden) faden.antworte();
  const abdruecke = ["a", "b", "c", "d"].map((name) => inDerMalstube("abdruck", haus(name), false));
  // Each new motif goes to the post with fewer open questions and a tie goes to the master, so a
  // and c land there, b and d with the helper.
  expect(faeden.map(({ fragen }) => fragen.length)).toEqual([2, 2]);
  entlasseGehilfen();
  await vi.advanceTimersByTimeAsync(0);
  faeden[0].antworte();
  // All zeros: the master also answered b and d, which were asked again after the helper left.
  expect(await Promise.all(abdruecke)).toEqual([0, 0, 0, 0]);
});
