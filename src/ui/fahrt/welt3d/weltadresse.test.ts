import { afterEach, expect, it, vi } from "vitest";
import { weltadresse } from "./weltadresse.ts";

afterEach(() => {
  vi.unstubAllGlobals();
  vi.resetModules();
});

it("lässt der Landschaft die gemerkte Stufe, auch wenn sie wechselt, und ohne sie die des Geräts", async () => {
  const speicher: Record<string, string> = { "ferrovane.welt3d.stufe": "handy" };
  vi.stubGlobal("localStorage", speicher);
  vi.stubGlobal("location", { search: "?geraet=handy" });
  const href = new URL(weltadresse({ pos: "120" }), "http://spiel.test").href;
  vi.stubGlobal("location", { href });
  const { aktiveStufe, waehleStufe } = await import("../../../welt3d/stufen.ts");
  expect(aktiveStufe).toBe("handy");
  speicher["ferrovane.welt3d.stufe"] = "voll";
  expect(waehleStufe()).toBe("voll");
  delete speicher["ferrovane.welt3d.stufe"];
  expect(waehleStufe()).toBe("spar");
});
