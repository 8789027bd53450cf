import { afterEach, expect, test, vi } from "vitest";
import { neuesTestwerk, testschritt } from "./klang.testhilfe";

afterEach(() => {
  vi.restoreAllMocks();
  vi.unstubAllGlobals();
  vi.useRealTimers();
});

test("ohne neue Schritte wird alles still, was immer läuft, und der nächste Schritt weckt es wieder", () => {
  vi.useFakeTimers();
  vi.stubGlobal("window", { addEventListener: () => {} });
  vi.stubGlobal("document", { addEventListener: () => {}, hidden: false });
  vi.stubGlobal("navigator", {});
  const { werk, ausgabe } = neuesTestwerk();
  werk.beginne();
  werk.zaehler.geladen = werk.puffer.size;
  vi.advanceTimersByTime(1000);

  const elektro = {
    an: true,
    last: 0.5,
    strom: 0.6,
    drehzahl: 0.8,
    frequenzHz: 40,
    polpaare: 8,
    nuten: 96,
    ritzel: 19,
  };
  const fahre = () => {
    werk.schritt(
      testschritt({
        elektro: { ...elektro, motoren: 2, umrichter: false, kmh: 40 },
        motorOrte: [{ dM: 50, seite: 0 }],
        bremse: [{ nah: 1, seite: 0, staerke: 1 }],
      }),
    );
    werk.fremdSchritt({ dM: 50, seite: 0, tempoMs: 10, wegM: 3, umfangM: 5, dampf: true, sichtbar: 1 });
    return ausgabe.dauertoene();
  };
  const laut = fahre();
  expect(laut).toBeGreaterThan(10);
  vi.advanceTimersByTime(500);
  expect(ausgabe.dauertoene(), "eine kurze Lücke hört niemand").toBe(laut);
  vi.advanceTimersByTime(1000);
  expect(ausgabe.dauertoene()).toBe(0);
  expect(fahre()).toBe(laut);
});

test("der Hall des Tunnels entsteht erst vor dem ersten Tunnel, und nur einmal", () => {
  const { werk, netz } = neuesTestwerk();
  werk.schritt(testschritt());
  expect(netz.hallFalter).toBeUndefined();
  werk.schritt(testschritt({ tunnelNah: true }));
  const { hallFalter } = netz;
  expect(hallFalter).toBeDefined();
  werk.schritt(testschritt({ tunnel: 1, tunnelNah: true }));
  expect(netz.hallFalter).toBe(hallFalter);
});
