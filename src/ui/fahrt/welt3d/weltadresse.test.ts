/*
 * Checks that the stage of detail reaches the landscape page although its address does not carry
 * it. The first test builds an address, loads the landscape's module under it and changes the
 * stored value in between. The second locks storage and compares both sides after each change.
 * Modules are imported inside the tests, after the globals are stubbed, because they may read them
 * while loading.
 */
import { afterEach, expect, it, vi } from "vitest";
import { weltadresse } from "./weltadresse.ts";

afterEach(() => {
  vi.unstubAllGlobals();
  // Without the reset, a later import would return the module already evaluated under the previous
  // test's globals.
  vi.resetModules();
});

it("lässt der Landschaft die gemerkte Stufe, auch wenn sie wechselt, und ohne sie die des Geräts", async () => {
  const speicher: Record<string, string> = { "ferrovane.welt3d.stufe": "handy" };
  vi.stubGlobal("localStorage", speicher);
  vi.stubGlobal("location", { search: "?geraet=handy" });
  const href = new URL(weltadresse({ pos: "120" }), "http://spiel.test").href;
  // From here only href exists on location, so the module must take the device from the built
  // address.
  vi.stubGlobal("location", { href });
  const { aktiveStufe, waehleStufe } = await import("../../../welt3d/stufen.ts");
  expect(aktiveStufe).toBe("handy");
  speicher["ferrovane.welt3d.stufe"] = "voll";
  expect(waehleStufe()).toBe("voll");
  delete speicher["ferrovane.welt3d.stufe"];
  // With no stored stage, geraet=handy in the address decides, which gives "spar".
  expect(waehleStufe()).toBe("spar");
});

it("gilt auch ohne Speicher für diesen Besuch, in der Landschaft wie im Spiel", async () => {
  vi.stubGlobal("ferrovaneMerker", {});
  vi.stubGlobal("location", { href: "http://spiel.test/?geraet=rechner" });
  const spiel = globalThis;
  // The frame's parent window is this same global object, so a lookup through the frame ends where
  // the game side writes.
  vi.stubGlobal("window", { frameElement: { ownerDocument: { defaultView: spiel } } });
  const davor = Object.getOwnPropertyDescriptor(globalThis, "localStorage");
  const gesperrt = () => {
    throw new Error("SecurityError");
  };
  // A getter is needed so that merely touching localStorage throws. It bypasses stubGlobal, so
  // unstubAllGlobals cannot undo it and the finally block must.
  Object.defineProperty(globalThis, "localStorage", { configurable: true, get: gesperrt });
  try {
    const { setzeStufe3d, stufe3d } = await import("../../bausteine/stufe3d.ts");
    const { waehleStufe } = await import("../../../welt3d/stufen.ts");
    // Two rounds show that a second choice replaces the first on both sides.
    for (const stufe of ["handy", "spar"] as const) {
      setzeStufe3d(stufe);
      expect([stufe3d(), waehleStufe()]).toEqual([stufe, stufe]);
    }
  } finally {
    if (davor) Object.defineProperty(globalThis, "localStorage", davor);
    else Reflect.deleteProperty(globalThis, "localStorage");
  }
});
