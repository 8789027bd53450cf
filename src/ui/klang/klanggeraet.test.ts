import { afterEach, expect, test, vi } from "vitest";
import { neuesTestwerk, Testausgabe, testschritt } from "./klang.testhilfe.ts";
import { Klangwerk } from "./klanggeraet.ts";
import { oeffneVorab } from "./tonausgabe.ts";

const OHNE_RAHMEN = { addEventListener: () => {}, hidden: false, querySelectorAll: () => [] };

afterEach(() => {
  vi.restoreAllMocks();
  vi.unstubAllGlobals();
  vi.useRealTimers();
});

test("ohne neue Schritte wird alles still, was immer läuft, und der nächste Schritt weckt es wieder", () => {
  vi.useFakeTimers();
  vi.stubGlobal("window", new EventTarget());
  vi.stubGlobal("document", OHNE_RAHMEN);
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

test("nach einem Anruf weckt die nächste Berührung den Ton, auch eine in der Landschaft", async () => {
  vi.useFakeTimers();
  const [seite, landschaft] = [new EventTarget(), new EventTarget()];
  vi.stubGlobal("window", seite);
  vi.stubGlobal("document", {
    ...OHNE_RAHMEN,
    querySelectorAll: () => [{ contentDocument: { defaultView: landschaft } }, { contentDocument: null }],
  });
  vi.stubGlobal("navigator", {});
  vi.stubGlobal("fetch", () => Promise.reject(new Error("keine Aufnahmen")));
  let geweckt = 0;
  const ausgaben: Telefonausgabe[] = [];
  class Telefonausgabe extends Testausgabe {
    override state = "suspended";
    private beiWechsel = () => {};
    constructor() {
      super();
      ausgaben.push(this);
    }
    addEventListener(_art: string, rufe: () => void): void {
      this.beiWechsel = rufe;
    }
    wechsle(lage: string): void {
      this.state = lage;
      this.beiWechsel();
    }
    override resume = () => {
      geweckt++;
      this.wechsle("running");
      return Promise.resolve();
    };
  }
  vi.stubGlobal("AudioContext", Telefonausgabe);

  const beruehre = (wo: EventTarget) => wo.dispatchEvent(new Event("pointerdown"));
  await oeffneVorab();
  const [ausgabe] = ausgaben;
  const werk = new Klangwerk();
  werk.beginne();
  expect(ausgabe.state).toBe("suspended");
  beruehre(seite);
  expect([ausgabe.state, geweckt]).toEqual(["running", 1]);
  beruehre(seite);
  expect(geweckt, "solange er klingt, fragt niemand").toBe(1);
  for (const [mal, wo] of [landschaft, seite].entries()) {
    ausgabe.wechsle("interrupted");
    beruehre(wo);
    expect([ausgabe.state, geweckt]).toEqual(["running", mal + 2]);
  }

  new Klangwerk().beginne();
  beruehre(seite);
  await oeffneVorab();
  expect(ausgaben.map(({ state }) => state)).toEqual(["running", "running"]);
});
