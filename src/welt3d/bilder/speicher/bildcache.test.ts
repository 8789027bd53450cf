import { afterEach, describe, expect, it, vi } from "vitest";
import { type Bildcacheeintrag, type Entpacktes, holeGespeichertes, nachtPasst, taugtFuer } from "./bildcache";
import { bildSchluessel } from "./bildschluessel";
import { merkeSpeichern, speicherLauf, speicherWarten } from "./schreiber";

afterEach(() => vi.unstubAllGlobals());

describe("Bildspeicher", () => {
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
    const eintrag = { pxM: 50, gekappt, h: 300, bb: { height: 180 } } as Bildcacheeintrag;
    expect(taugtFuer(eintrag, dichte, 18)).toBe(taugt);
  });

  it("findet nichts, wenn die Datenbank verschlossen ist", async () => {
    vi.stubGlobal("createImageBitmap", () => {});
    vi.stubGlobal("indexedDB", {
      open: () => {
        throw new Error("verboten");
      },
    });
    expect(await holeGespeichertes("a", () => true)).toBeNull();
  });

  it("trennt die Werte eines Schlüssels", () => {
    expect(bildSchluessel("ab", "c")).not.toBe(bildSchluessel("a", "bc"));
    expect(bildSchluessel("a", undefined)).toBe(bildSchluessel("a", ""));
  });

  it("schreibt jeden Schlüssel einmal und macht nach einem Fehler weiter", async () => {
    const geschrieben: string[] = [];
    merkeSpeichern("kaputt", () => Promise.reject(new Error("voll")), false);
    for (const was of ["erst", "dann"]) merkeSpeichern("a", async () => void geschrieben.push(was), false);
    await speicherLauf();
    expect([geschrieben, speicherWarten()]).toEqual([["erst"], 0]);
  });
});
