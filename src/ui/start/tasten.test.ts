/*
 * Drives the key bindings without a browser: two maps take the place of the window's listeners and
 * of localStorage, and the tests call the captured handlers directly. The module under test keeps
 * its state from one test to the next, so the key assignment is reset before each test, while a
 * binding has to be released by the test that made it.
 */
import { beforeEach, describe, expect, it, vi } from "vitest";

const lauscher = new Map<string, (ereignis: object) => void>();
const speicher = new Map<string, string>();
// Keeps one handler per event type. The module registers its listeners only once, so emptying this
// map between tests would leave nothing to call.
vi.stubGlobal("window", { addEventListener: (art: string, ruf: () => void) => lauscher.set(art, ruf) });
vi.stubGlobal("localStorage", {
  getItem: (name: string) => speicher.get(name) ?? null,
  setItem: (name: string, wert: string) => speicher.set(name, wert),
  removeItem: (name: string) => speicher.delete(name),
});
/**
 * A static import would be hoisted above the stubs; loaded here, the modules already find them.
 */
const { belegeTaste, holeTaste, setzeTaste, setzeTastenZurueck, unterbrecheTasten } = await import("./tasten.ts");

function druecke(key: string, mehr: object = {}): boolean {
  const preventDefault = vi.fn();
  lauscher.get("keydown")!({ key, target: null, preventDefault, ...mehr });
  // The handler calls preventDefault only when a bound action matches, so this tells whether the
  // key was taken.
  return preventDefault.mock.calls.length > 0;
}
const lasseLos = (key: string) => lauscher.get("keyup")!({ key });

beforeEach(() => setzeTastenZurueck());

it("tauscht Tasten und speichert nur Abweichungen", () => {
  setzeTaste("karte", "h");
  expect([holeTaste("karte"), holeTaste("pfeife")]).toEqual(["h", "m"]);
  expect(JSON.parse(speicher.get("ferrovane-tasten")!)).toEqual({ karte: "h", pfeife: "m" });
  // Swapping back gives both actions their defaults, which are dropped before saving.
  setzeTaste("karte", "m");
  expect([holeTaste("karte"), holeTaste("pfeife")]).toEqual(["m", "h"]);
  expect(JSON.parse(speicher.get("ferrovane-tasten")!)).toEqual({});
});

describe("gebundene Tasten", () => {
  it("pfeifen, solange gedrückt ist; ein Fenster ohne Fokus und eine Unterbrechung beenden es", () => {
    const an = vi.fn();
    const aus = vi.fn();
    const loese = belegeTaste("pfeife", an, aus);
    expect(druecke("H")).toBe(true);
    lasseLos("h");
    expect([an.mock.calls.length, aus.mock.calls.length]).toEqual([1, 1]);
    druecke("h");
    lauscher.get("blur")!({});
    // The blur has already released the key, so this keyup must not count again.
    lasseLos("h");
    expect(aus).toHaveBeenCalledTimes(2);
    druecke("h");
    const weiter = unterbrecheTasten();
    expect(aus).toHaveBeenCalledTimes(3);
    expect(druecke("h")).toBe(false);
    weiter();
    // The second call must do nothing: a counter at -1 would still block every key.
    weiter();
    druecke("h");
    // Releasing the binding while its key is down ends the press, which is the fourth call of aus.
    loese();
    expect([an.mock.calls.length, aus.mock.calls.length]).toEqual([4, 4]);
  });

  it("gelten nicht beim Tippen, beim Wiederholen und mit Strg", () => {
    const karte = vi.fn();
    const loese = belegeTaste("karte", karte);
    const feld = (type: string) => ({ target: { tagName: "INPUT", type } });
    for (const mehr of [feld("text"), { target: { tagName: "TEXTAREA" } }, { ctrlKey: true }, { repeat: true }])
      expect(druecke("m", mehr)).toBe(false);
    expect(druecke("m", feld("checkbox"))).toBe(true);
    expect(karte).toHaveBeenCalledTimes(1);
    loese();
  });

  it("gehören der zuletzt gezeigten Ansicht, auch wenn die frühere erst danach geht", () => {
    const alt = vi.fn();
    const neu = vi.fn();
    const loeseAlt = belegeTaste("karte", alt);
    const loeseNeu = belegeTaste("karte", neu);
    // The newer binding has replaced this one, so the late release must leave it alone.
    loeseAlt();
    druecke("m");
    expect([alt.mock.calls.length, neu.mock.calls.length]).toEqual([0, 1]);
    loeseNeu();
    expect(druecke("m")).toBe(false);
  });
});
