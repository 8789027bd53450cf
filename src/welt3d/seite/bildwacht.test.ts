/*
 * Drives one Bildwacht through drawing, completion and two train moves, with a fake context whose
 * fence the test switches.
 */
import { expect, it } from "vitest";
import { Bildwacht } from "./bildwacht.ts";

it("meldet ein Bild erst, wenn die Grafik damit fertig ist, und nach einem Sprung des Zuges von vorn", () => {
  let rechnet = true;
  const grafik = {
    SYNC_GPU_COMMANDS_COMPLETE: 1,
    SYNC_FLUSH_COMMANDS_BIT: 2,
    TIMEOUT_EXPIRED: 3,
    isContextLost: () => false,
    fenceSync: () => ({}),
    // 3 equals TIMEOUT_EXPIRED, so the fence is pending; 4 counts as done.
    clientWaitSync: () => (rechnet ? 3 : 4),
    deleteSync: () => {},
  };
  const wacht = new Bildwacht({ getContext: () => grafik as unknown as WebGL2RenderingContext });
  expect(wacht.gesprungen({ x: 5000, z: 0 })).toBe(false);
  expect(wacht.pruefe()).toBe(false);
  wacht.gezeichnet();
  expect([wacht.pruefe(), wacht.pruefe()]).toEqual([false, false]);
  rechnet = false;
  // The first call only retires the fence; the next reports the picture.
  expect([wacht.pruefe(), wacht.pruefe()]).toEqual([false, true]);
  expect(wacht.gesprungen({ x: 5030, z: 0 })).toBe(false);
  expect(wacht.pruefe()).toBe(true);
  // From 5030 to 9000 is 3970 m, beyond the 600 m limit.
  expect(wacht.gesprungen({ x: 9000, z: 0 })).toBe(true);
  expect(wacht.pruefe()).toBe(false);
});
