/*
 * Runs the main loop against a fake clock, with stubs for the page, the frame requests and the
 * worker, so that each test decides when a frame, a timer or a knock arrives. The game is a bare
 * stub whose tick calls record the time played. Every test starts a fresh loop and stops it
 * afterwards, since its interval and pending frame would otherwise carry on.
 */
import { afterEach, beforeEach, expect, it, vi } from "vitest";
import type { Anzeigestand } from "../../spiel/auskunft/anzeigestand.ts";
import type { Spiel } from "../../spiel/spiel.ts";
import { Anzeigequelle } from "./anzeigequelle.ts";
import { starteHauptschleife } from "./hauptschleife.ts";
import { letzterTakt, pausiereUhr } from "./spielpause.ts";

vi.mock("./weltschritt", () => ({ spieleWeltSchritt: () => {} }));
const optionen = vi.hoisted(() => ({ imHintergrund: false }));
vi.mock("../../spiel/auskunft/oberflaeche", () => ({ holeOberflaeche: () => optionen }));

/**
 * Holds the callback the loop requested last; the loop requests the next frame inside each one, so
 * it can be called again and again.
 */
let bild: ((ms: number) => void) | undefined;
let klopfe = () => {};
const neuerFaden = vi.fn();
const dokument = { visibilityState: "visible" };
const spiel = {
  tick: vi.fn(),
  anzeige: vi.fn(() => ({}) as Anzeigestand),
  offline: () => false,
  probiereSchritt: vi.fn(() => [][Symbol.iterator]()),
};
let beende = () => {};

beforeEach(() => {
  vi.useFakeTimers();
  vi.stubGlobal("document", dokument);
  vi.stubGlobal("requestAnimationFrame", (ruf: (ms: number) => void) => {
    bild = ruf;
    return 1;
  });
  vi.stubGlobal("cancelAnimationFrame", () => {
    bild = undefined;
  });
  vi.stubGlobal(
    "Worker",
    class {
      constructor() {
        neuerFaden();
      }
      terminate() {}
      set onmessage(ruf: () => void) {
        klopfe = ruf;
      }
    },
  );
  dokument.visibilityState = "visible";
  optionen.imHintergrund = false;
  // Must come before the start, so that the worker created there counts as the first call.
  vi.clearAllMocks();
  beende = starteHauptschleife(spiel as unknown as Spiel, new Anzeigequelle({} as Anzeigestand));
});
afterEach(() => {
  beende();
  vi.useRealTimers();
});

/**
 * Sums the seconds passed to tick, that is, the game time played rather than the time elapsed.
 */
const gespielt = () => spiel.tick.mock.calls.reduce((summe, [dtS]) => summe + dtS, 0);

function zeigeBilder(anzahl: number): void {
  for (let i = 0; i < anzahl; i++) {
    vi.advanceTimersByTime(20);
    bild!(performance.now());
  }
}

it("spielt im Takt der Bilder und zeigt höchstens 20-mal in der Sekunde", () => {
  zeigeBilder(50);
  expect(gespielt()).toBeCloseTo(1);
  expect(letzterTakt.tickMs).toBe(performance.now());
  expect(spiel.anzeige.mock.calls.length).toBeLessThanOrEqual(25);
  // A frame stamped earlier than the last step gives a negative span, which the loop drops without
  // moving its clock back.
  bild!(performance.now() - 5);
  expect(gespielt()).toBeCloseTo(1);
});

it("zeigt einen langen Schritt erst mit dem nächsten Bild, aber jeden", () => {
  // Each tick takes 50 ms and overruns the 12 ms budget. Frame 1 therefore only plays, frame 2
  // shows the time of both, and so on: ten frames give five displays.
  spiel.tick.mockImplementation(() => void vi.advanceTimersByTime(50));
  zeigeBilder(1);
  expect(spiel.anzeige).not.toHaveBeenCalled();
  zeigeBilder(9);
  expect(spiel.anzeige).toHaveBeenCalledTimes(5);
  spiel.tick.mockReset();
});

it("holt eine Pause nicht nach", () => {
  pausiereUhr(true, "welt3d");
  zeigeBilder(50);
  pausiereUhr(false, "welt3d");
  expect(gespielt()).toBe(0);
  // The clock moves on even while paused, which is why the next frame plays only its own 0.02 s.
  expect(letzterTakt.tickMs, "der Zug steht auch jetzt noch da").toBe(performance.now());
  zeigeBilder(1);
  expect(gespielt()).toBeCloseTo(0.02);
});

it("tut während einer langen Pause einen einzigen Schritt und zeigt ihn", async () => {
  pausiereUhr(true, "welt3d");
  await vi.advanceTimersByTimeAsync(10_000);
  pausiereUhr(false, "welt3d");
  expect(gespielt()).toBe(0);
  // The trial step runs once, 500 ms after the start and only if the clock is paused then. Both
  // channels share one display state.
  expect(spiel.probiereSchritt).toHaveBeenCalledTimes(1);
  expect(spiel.anzeige).toHaveBeenCalledTimes(1);
});

it("springt ein, wenn sichtbar keine Bilder kommen", () => {
  // The timer checks every 100 ms and first steps in at 300 ms, once more than 250 ms have passed
  // without a frame. That step makes up the whole gap.
  vi.advanceTimersByTime(1000);
  expect(gespielt()).toBeGreaterThan(0.85);
});

it("ersetzt einen Klopffaden, der verstummt", () => {
  for (let i = 0; i < 50; i++) {
    vi.advanceTimersByTime(200);
    klopfe();
  }
  expect(neuerFaden).toHaveBeenCalledTimes(1);
  // More than 5000 ms of silence replaces the worker. The replacement restarts the count, so 6000
  // ms bring just one new worker.
  vi.advanceTimersByTime(6000);
  expect(neuerFaden).toHaveBeenCalledTimes(2);
});

it("steht verdeckt still, außer der Spieler will es anders; gezeigt wird dann nichts", () => {
  // While hidden, the timer keeps moving the clock to the present, so these 5 s are not made up
  // once background play is switched on.
  dokument.visibilityState = "hidden";
  vi.advanceTimersByTime(5000);
  klopfe();
  expect(gespielt()).toBe(0);
  optionen.imHintergrund = true;
  for (let i = 0; i < 5; i++) {
    vi.advanceTimersByTime(200);
    klopfe();
  }
  expect(gespielt()).toBeCloseTo(1, 1);
  expect(spiel.anzeige).not.toHaveBeenCalled();
});
