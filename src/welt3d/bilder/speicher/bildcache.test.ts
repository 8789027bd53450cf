/*
 * Checks the rules of the picture store: which stored pictures are accepted, what happens when the
 * database refuses, what is cleared when it is too full, how keys are formed and how queued writes
 * run. Database, key ranges and bitmaps are stubbed on the global object and removed after each
 * test. The store and the queue keep state at module level, so the clearing test loads a fresh
 * copy of the module.
 */
import { afterEach, describe, expect, it, vi } from "vitest";
import { type Bildcacheeintrag, type Entpacktes, holeGespeichertes, nachtPasst, taugtFuer } from "./bildcache.ts";
import { bildSchluessel } from "./bildschluessel.ts";
import { merkeSpeichern, speicherLauf, speicherWarten } from "./schreiber.ts";

afterEach(() => vi.unstubAllGlobals());

describe("Bildspeicher", () => {
  // Half of 101 rounds up to 51, which fits. Half of 100 is 50, so a width of 51 fails, and so
  // does a height of 60 although the width of 40 is fine.
  it.each([
    [[101, 101], [51, 51], true],
    [[100, 100], [51, 50], false],
    [[100, 100], [40, 60], false],
  ])("Tag %j, Nacht %j: %s", (tag, nacht, passt) => {
    const bild = ([width, height]: number[]) => ({ width, height });
    expect(nachtPasst({ tag: bild(tag), nacht: bild(nacht) } as Entpacktes)).toBe(passt);
  });

  it.each([
    ["gleiche Dichte", true, 50, true],
    ["gekappt für eine andere", true, 80, false],
    ["voll und nicht zu fein", false, 80, true],
    ["voll, aber feiner als nötig", false, 29, false],
  ])("%s", (_, gekappt, dichte, taugt) => {
    // The box of 180 at 18 per metre is 10 m high, so 300 points make 30 per metre. That passes
    // against 80.5 but fails against 29.5.
    const eintrag = { pxM: 50, gekappt, h: 300, bb: { height: 180 } } as Bildcacheeintrag;
    expect(taugtFuer(eintrag, dichte, 18)).toBe(taugt);
  });

  it("findet nichts, wenn die Datenbank verschlossen ist", async () => {
    // Without this stub oeffne could give up before it reaches indexedDB, and the throwing open
    // would go untested.
    vi.stubGlobal("createImageBitmap", () => {});
    vi.stubGlobal("indexedDB", {
      open: () => {
        throw new Error("verboten");
      },
    });
    expect(await holeGespeichertes("a", () => true)).toBeNull();
  });

  it("verwirft zu viele Bilder beim ersten Schreiben, aber weder Land noch Abdrücke noch das neue Bild", async () => {
    // 4001 pictures and two named entries make 4003, above the limit of 4000.
    const lager = new Map<string, unknown>([
      ...Array.from({ length: 4001 }, (_, i) => [bildSchluessel(i), i] as const),
      ["abdruecke", "Buch"],
      ["land", "Acker"],
    ]);
    const loesche = async (imBereich: (schluessel: string) => boolean) => {
      for (const schluessel of lager.keys()) if (imBereich(schluessel)) lager.delete(schluessel);
    };
    vi.stubGlobal("createImageBitmap", () => {});
    vi.stubGlobal("IDBKeyRange", {
      // The bounds are excluded, as leereBilder requests; otherwise the two named entries would be
      // deleted too.
      upperBound: (bis: string) => (x: string) => x < bis,
      bound: (von: string, bis: string) => (x: string) => x > von && x < bis,
      lowerBound: (von: string) => (x: string) => x > von,
    });
    vi.doMock("idb", () => ({
      openDB: async () => ({
        count: async () => lager.size,
        put: async (_: string, wert: unknown, schluessel: string) => void lager.set(schluessel, wert),
        transaction: () => ({ store: { delete: loesche }, done: Promise.resolve() }),
      }),
    }));
    // The fresh import picks up the mocked idb and resets the remembered opening and the gezaehlt
    // flag.
    vi.resetModules();
    const { schreibeBildCache } = await import("./bildcache.ts");
    await schreibeBildCache("neu-1", "Baum");
    await schreibeBildCache("neu-2", "Haus");
    // Clearing happens before the first put, and the second write no longer counts, so both new
    // entries remain.
    expect([...lager.values()].sort()).toEqual(["Acker", "Baum", "Buch", "Haus"]);
    vi.doUnmock("idb");
  });

  it("trennt die Werte eines Schlüssels", () => {
    expect(bildSchluessel("ab", "c")).not.toBe(bildSchluessel("a", "bc"));
    expect(bildSchluessel("a", undefined)).toBe(bildSchluessel("a", ""));
  });

  it("schreibt jeden Schlüssel einmal und macht nach einem Fehler weiter", async () => {
    const geschrieben: string[] = [];
    merkeSpeichern("kaputt", () => Promise.reject(new Error("voll")), false);
    // The second job under a waiting key is ignored, hence only "erst".
    for (const was of ["erst", "dann"]) merkeSpeichern("a", async () => void geschrieben.push(was), false);
    await speicherLauf();
    expect([geschrieben, speicherWarten()]).toEqual([["erst"], 0]);
  });

  it("schreibt noch einmal, was sich während des Schreibens geändert hat", async () => {
    const buch = ["alt"];
    const geschrieben: string[] = [];
    const schreibe = async () => {
      geschrieben.push(buch.join());
      // push returns the new length: 2 in the first run, which queues the job again, and 3 in the
      // second, which ends it.
      if (buch.push("neu") === 2) merkeSpeichern("buch", schreibe, false);
    };
    merkeSpeichern("buch", schreibe, false);
    await speicherLauf();
    expect([geschrieben, speicherWarten()]).toEqual([["alt", "alt,neu"], 0]);
  });
});
