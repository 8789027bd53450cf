/*
 * Checks that Aufnahmeleser outlives a worker that dies: two unreadable files are rejected, and a
 * readable one is still decoded afterwards.
 */
import { afterEach, expect, test, vi } from "vitest";
import { Aufnahmeleser } from "./aufnahmeleser.ts";

afterEach(() => void vi.unstubAllGlobals());

test("eine Datei, die niemand lesen kann, hält die nächste nicht auf", async () => {
  class FadenOhneProgramm extends EventTarget {
    constructor() {
      super();
      // The timer leaves lies time to attach its error listener; an event sent straight from the
      // constructor would go unheard.
      setTimeout(() => this.dispatchEvent(new Event("error")));
    }
    postMessage() {}
  }
  vi.stubGlobal("Worker", FadenOhneProgramm);
  const aufnahme = {} as AudioBuffer;
  const decodeAudioData = async ({ byteLength }: ArrayBuffer) => {
    if (byteLength === 0) throw new Error("keine Aufnahme");
    return aufnahme;
  };
  const leser = new Aufnahmeleser({ decodeAudioData } as unknown as BaseAudioContext);
  await expect(leser.lies(new ArrayBuffer(0))).rejects.toBeDefined();
  // Each worker reports its error once, so a second call on the first worker would wait forever.
  await expect(leser.lies(new ArrayBuffer(0))).rejects.toBeDefined();
  expect(await leser.lies(new ArrayBuffer(8))).toBe(aufnahme);
});
