/*
 * Drives the gap in the terrain through its whole life on a simulated clock: noted, asked for in
 * vain, loaded, handed over once. The gap lives in module variables, so the steps build on each
 * other and their order matters.
 */
import { afterAll, beforeAll, expect, it, vi } from "vitest";
import { merkeLuecke, mitLuecke, schliesstLuecke } from "./gelaendeluecke.ts";

/**
 * vi.mock is lifted above the imports, so the mock function it uses has to be lifted with it.
 */
const vorbereiten = vi.hoisted(() => vi.fn());
vi.mock("../weltstand", () => ({ gegendDaten: { vorbereiten } }));

// Three minutes of waiting pass at once, because the pauses are measured on the faked clock.
beforeAll(() => void vi.useFakeTimers());
afterAll(() => void vi.useRealTimers());

/** Ein Bild alle 100 ms */
async function fahre(sekunden: number): Promise<boolean> {
  // The async advance also lets promise callbacks run. Without that, a rejected request would
  // never set the time of the next one.
  for (let k = 0; k < 10 * sekunden; k++) {
    await vi.advanceTimersByTimeAsync(100);
    if (schliesstLuecke()) return true;
  }
  return false;
}

it("fragt nach fehlendem Gelände immer seltener und nennt, was ohne es entstand, sobald es da ist", async () => {
  // With no gap noted, nothing is ever reported closed and the change passes through as it came.
  expect([await fahre(60), mitLuecke(undefined)]).toEqual([false, undefined]);
  vorbereiten.mockRejectedValue(new Error("offline"));
  merkeLuecke([0, 0, 10_000, 10_000]);
  // Overlaps the first box. Together they span x from 0 to 18,000, while requests go out for this
  // latest box only.
  merkeLuecke([8000, 0, 18_000, 10_000]);
  expect(await fahre(180)).toBe(false);
  // Four to seven requests in 1800 polls show that the pauses grow but that asking never stops.
  expect(vorbereiten.mock.calls.length).toBeGreaterThan(3);
  expect(vorbereiten.mock.calls.length).toBeLessThan(8);
  // Ein neues Fenster dazwischen ändert nichts.
  expect(mitLuecke(undefined)).toBeUndefined();
  vorbereiten.mockResolvedValue(undefined);
  // The pause already running must end within these 61 s for the now successful request to go out.
  expect(await fahre(61)).toBe(true);

  const neuesGleis = { keys: new Set(["A|B"]), nah: ([x]: readonly number[]) => x === 90_000 };
  const wechsel = mitLuecke(neuesGleis)!;
  const nah = (x: number) => wechsel.nah([x, 5000, x + 400, 5400], 100);
  // 17,000 lies only in the second box, so the boxes were joined. 40,000 is outside both, and
  // 90,000 counts only because of the new track: either reason is enough.
  expect([nah(500), nah(17_000), nah(40_000), nah(90_000)]).toEqual([true, true, false, true]);
  expect([wechsel.gelaende, wechsel.keys]).toEqual([[0, 0, 18_000, 10_000], neuesGleis.keys]);
  // The handover used the gap up, so a second call finds nothing left to rebuild.
  expect([schliesstLuecke(), mitLuecke(undefined)]).toEqual([false, undefined]);
});
