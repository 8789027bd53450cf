import { afterEach, expect, it, vi } from "vitest";
import { Leinwandmass } from "./leinwandmass.ts";

const stelleSeite = (clientWidth: number, clientHeight: number) =>
  vi.stubGlobal("document", { documentElement: { clientWidth, clientHeight } });

afterEach(() => vi.unstubAllGlobals());

it("ändert die Leinwand erst mit dem nächsten Bild und nur, wenn die Seite eine andere Größe hat", () => {
  const setDrawingBufferSize = vi.fn();
  const grafik = { setDrawingBufferSize };
  stelleSeite(390, 844);
  const mass = new Leinwandmass();
  mass.spanne(grafik);
  expect(setDrawingBufferSize.mock.lastCall).toEqual([390, 844, 1]);

  stelleSeite(844, 390);
  expect(mass.miss()).toBe(true);
  // Die Teile der Welt richten sich schon danach, die Leinwand zeigt noch das alte Bild.
  expect(mass.punkte).toEqual([844, 390]);
  expect(setDrawingBufferSize).toHaveBeenCalledTimes(1);
  mass.spanne(grafik);
  expect(setDrawingBufferSize.mock.lastCall).toEqual([844, 390, 1]);

  // Hinter einer anderen Ansicht hat die Seite keine Fläche; kommt sie unverändert zurück, bleibt das Bild stehen.
  stelleSeite(0, 0);
  expect(mass.miss()).toBe(false);
  stelleSeite(844, 390);
  expect(mass.miss()).toBe(false);
  mass.spanne(grafik);
  expect(setDrawingBufferSize).toHaveBeenCalledTimes(2);
});
