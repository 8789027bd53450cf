/*
 * Drives the loss handler with fake timers and a bare EventTarget as canvas, and counts reloads
 * and surrenders through mocks. The cases go through verliere, which sets the earlier loss count
 * before it dispatches the event, because the handler reads that count at the moment of the loss.
 */
import { afterEach, beforeEach, expect, it, vi } from "vitest";
import { gibAuf } from "../post.ts";
import { seitenParameter } from "../seitenparameter.ts";
import { bewacheGrafik } from "./grafikwache.ts";
import { ladeHierNeu } from "./neustart.ts";

vi.mock("../post");
vi.mock("./neustart", () => ({ ladeHierNeu: vi.fn() }));

const blatt = { hidden: false };

function verliere(fruehere: number, nachMs = 0): EventTarget {
  const leinwand = new EventTarget();
  seitenParameter.set("verluste", String(fruehere));
  bewacheGrafik(leinwand, () => {});
  vi.advanceTimersByTime(nachMs);
  leinwand.dispatchEvent(new Event("webglcontextlost"));
  return leinwand;
}

beforeEach(() => {
  vi.useFakeTimers();
  vi.clearAllMocks();
  vi.stubGlobal("document", Object.assign(blatt, { hidden: false }));
});
afterEach(() => vi.useRealTimers());

it("beginnt einmal neu, wenn die Grafik zurückkommt", () => {
  verliere(0).dispatchEvent(new Event("webglcontextrestored"));
  vi.advanceTimersByTime(60_000);
  // The restored event also clears the 5000 ms interval, so the following minute adds no second
  // reload.
  expect(vi.mocked(ladeHierNeu).mock.calls).toEqual([[{ verluste: "1" }]]);
});

it("holt sich eine neue, wenn sie ausbleibt, aber erst im Vordergrund", () => {
  blatt.hidden = true;
  verliere(0);
  vi.advanceTimersByTime(60_000);
  expect(ladeHierNeu).not.toHaveBeenCalled();
  blatt.hidden = false;
  vi.advanceTimersByTime(60_000);
  expect(ladeHierNeu).toHaveBeenCalledOnce();
});

// After 1000 ms the count is 1 + 3 = 4, above the limit of 3. After 600000 ms the 120000 ms mark
// has passed, so it is 1 and the page reloads.
it.each([
  [1000, 1],
  [600_000, 0],
])("gibt beim vierten Verlust nach %i ms %i-mal auf", (nachMs, mal) => {
  verliere(3, nachMs);
  vi.advanceTimersByTime(60_000);
  expect([vi.mocked(gibAuf).mock.calls.length, vi.mocked(ladeHierNeu).mock.calls.length]).toEqual([mal, 1 - mal]);
});
