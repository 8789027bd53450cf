/*
 * Checks the consumption of a stretch, the choice of the refill stop, and the planner that passes
 * such questions to a worker. The first two call the calculation directly with round numbers. For
 * the planner, the global `Worker` is replaced by a class that runs the real `Fadenbuch` but holds
 * its answers until the test releases them. The planner module is loaded anew in each of those
 * tests, after the stub is set, and `faeden` records every worker it creates.
 */
import { afterEach, beforeEach, describe, expect, it, vi } from "vitest";
import type { Streckensegment } from "../../zug/strecke/strecke.ts";
import { testlok } from "../lauf.testhilfe.ts";
import { Fadenbuch, type Fadennachricht } from "./fadenbuch.ts";
import {
  beantworteVorratsfrage,
  findeTankHalt,
  rechneVorratsVerbrauch,
  type Tankhalt,
  type Vorratsfrage,
  type Vorratsstation,
} from "./verbrauch.ts";
import { erstelleVerbrauchsModell, holeSteigungsTeile } from "./vorratsplaner.ts";

const REISE_MS = 10;
const modell = erstelleVerbrauchsModell(testlok, { masseKg: 200_000, wagenMasseKg: 140_000, lokFaktor: 1 }, REISE_MS);

describe("der Verbrauch", () => {
  const verbrauch = (promille: number, vorwaerts = true, mehr: object[] = []) => {
    const teile = [{ start: 0, end: 10_000, steigung: promille / 1000 }, ...mehr] as Parameters<
      typeof rechneVorratsVerbrauch
    >[0];
    return rechneVorratsVerbrauch(teile, vorwaerts, 0, 10_000, modell, REISE_MS);
  };

  it("steigt bergauf und mit Bögen und zählt bergab nur noch das Feuer", () => {
    const eben = verbrauch(0);
    // 10 km at 10 m/s; exactly 1000 s also shows that no overload surcharge applies on the level.
    expect(eben.zeitS).toBeCloseTo(1000, 6);
    expect(eben.kohleKg / 10).toBeGreaterThan(2);
    expect(eben.kohleKg / 10).toBeLessThan(15);
    expect(verbrauch(10).wasserKg).toBeGreaterThan(2 * eben.wasserKg);
    // Driving backwards flips the sign of the slope, so -10 ‰ becomes the same climb as +10 ‰
    // forwards.
    expect(verbrauch(-10, false)).toEqual(verbrauch(10));
    expect(verbrauch(0, true, [{ start: 2000, end: 4000, bogenPromille: 3 }]).wasserKg).toBeGreaterThan(eben.wasserKg);
    // At -15 ‰ gravity outweighs the resistance, the force is no longer positive, and only the
    // idle share of the nominal steam is counted over 1000 s.
    expect(verbrauch(-15).wasserKg).toBeCloseTo(modell.nennKgS * 0.03 * 1000, 6);
  });

  it("rechnet langsamer und mit Zuschlag, wo die Leistung nicht reicht", () => {
    const steil = verbrauch(30);
    // The surcharge of 1.3 alone turns 1000 s into 1300 s; whatever lies above that comes from the
    // reduced speed.
    expect(steil.zeitS).toBeGreaterThan(1300);
    expect(rechneVorratsVerbrauch([], true, 500, 500, modell, REISE_MS)).toEqual({ kohleKg: 0, wasserKg: 0, zeitS: 0 });
  });
});

const AUSSICHTSLOS = { erreichbar: false, aussichtslos: true } as const;

describe("der Halt zum Nachfüllen", () => {
  const voll = { kohleKg: 1000, wasserKg: 1000 };
  // Dividing by 1.3 cancels the safety factor, so the amounts given here are what each leg takes
  // off the 1000 kg. The reserve limit is 50 kg. Only the search beyond the scarce station uses
  // the smaller, divided amounts.
  const suche = (stationen: Partial<Vorratsstation>[], kohleJeHalt: number, wasserJeHalt: number, vorrat = voll) =>
    findeTankHalt(
      stationen.map((s, i) => ({ key: `S${i}`, haltM: 1000 * (i + 1), ...s })),
      0,
      vorrat,
      voll,
      () => ({ kohleKg: kohleJeHalt / 1.3, wasserKg: wasserJeHalt / 1.3 }),
    );

  it("ist nicht nötig, wenn die Vorräte mit Reserve reichen", () => {
    expect(suche([{}, {}, {}], 300, 300)).toBeNull();
    // Water falls to 682, 364 and then 46 kg, just under the reserve, while coal still stands at
    // 700 kg.
    expect(suche([{}, {}, {}], 100, 318)).toMatchObject({ knapp: "wasser", bisKey: "S2" });
  });

  // With 620 kg per leg, water is short at S1 with no refill before it; without the safety factor
  // a leg takes about 477 kg, so some 46 kg are left on reaching S1. With 960 kg it is about 738
  // kg: enough for one leg, not for two. In the last row S1 would have coal, but both run short at
  // S2, so S0 wins as the last stop with both.
  it.each<[string, Partial<Vorratsstation>[], number, number, Tankhalt]>([
    ["die letzte mit Wasser", [{}, { wasser: false }, {}], 0, 320, tank(0, "wasser", "S2")],
    ["die nächste mit Wasser", [{ wasser: false }, {}], 0, 620, { ...tank(1, "wasser", "S1"), erreichbar: false }],
    ["keine, wenn er durchkommt", [{ wasser: false }], 0, 960, { ...tank(-1, "wasser", "S0"), erreichbar: false }],
    ["die erste, wenn nicht", [{ wasser: false }, {}], 0, 960, { ...tank(0, "wasser", "S0"), ...AUSSICHTSLOS }],
    ["eine mit beidem, wenn beides fehlt", [{}, { wasser: false }, {}], 330, 320, tank(0, "kohle", "S2")],
  ])("liegt an: %s", (_was, stationen, kohle, wasser, erwartet) => {
    expect(suche(stationen, kohle, wasser)).toEqual(erwartet);
  });
});

function tank(index: number, knapp: Tankhalt["knapp"], bisKey: string): Tankhalt {
  return { index, knapp, bisKey, erreichbar: true };
}

describe("der Vorratsfaden", () => {
  const faeden: Testfaden[] = [];
  /** Führt das Buch des Fadens und antwortet erst, wenn der Test es will. */
  class Testfaden {
    onmessage: ((ereignis: { data: unknown }) => void) | null = null;
    onerror: (() => void) | null = null;
    beendet = false;
    strecken = 0;
    #buch = new Fadenbuch();
    #wartend: unknown[] = [];
    constructor() {
      faeden.push(this);
    }
    postMessage(nachricht: Fadennachricht): void {
      // A real worker receives a copy as well; without it, page and worker would share the same
      // objects here.
      const kopie = structuredClone(nachricht);
      if (kopie.art === "strecke") this.strecken++;
      const antwort = this.#buch.nimm(kopie);
      if (antwort) this.#wartend.push(antwort);
    }
    antworte(): void {
      // `splice(0)` empties the queue before delivery, so an answer that arises meanwhile waits
      // for the next call. Terminating does not clear the queue, which lets a test deliver late
      // answers.
      for (const data of this.#wartend.splice(0)) this.onmessage?.({ data });
    }
    terminate(): void {
      this.beendet = true;
    }
  }

  // Coal is full but water is down to a quarter, so on a climb water decides. Neither station
  // rules anything out, so both can refill everything.
  const frage: Vorratsfrage = {
    stationen: [
      { key: "A", haltM: 5000 },
      { key: "B", haltM: 60_000 },
    ],
    vonM: 0,
    vorrat: { kohleKg: 3000, wasserKg: 2000 },
    voll: { kohleKg: 3000, wasserKg: 8000 },
    lok: modell,
    reiseMs: REISE_MS,
    anfahren: true,
    vorwaerts: true,
  };
  const strecke = (promille: number) => {
    const segmente: Streckensegment[] = [{ type: "grade", start: 0, end: 60_000, params: { slope: promille / 1000 } }];
    return { segmente };
  };
  // Calculated without a worker, so the tests compare both ways of getting the answer.
  const erwartet = (promille: number) => beantworteVorratsfrage(holeSteigungsTeile(strecke(promille)), frage);

  beforeEach(() => {
    faeden.length = 0;
    // Otherwise a worker that failed in one test would still be known to the planner in the next.
    vi.resetModules();
  });
  afterEach(() => vi.unstubAllGlobals());
  const ladeFrage = async () => (await import("./vorratsplaner.ts")).frageVorratsplaner;

  it("antwortet wie die Seite, auch für eine Strecke, die er schon vergessen hat", async () => {
    vi.stubGlobal("Worker", Testfaden);
    const frageVorratsplaner = await ladeFrage();
    const strecken = [0, 1, 2, 3, 8].map(strecke);
    const antworten: (Tankhalt | null)[] = [];
    for (const eine of strecken) frageVorratsplaner(eine, frage, (t) => antworten.push(t));
    // The fifth route has pushed the first out of the book, so this question comes back as
    // `fehlt`.
    frageVorratsplaner(strecken[0], frage, (t) => antworten.push(t));
    expect(antworten).toEqual([]);
    faeden[0].antworte();
    expect(antworten).toEqual([0, 1, 2, 3, 8, 0].map(erwartet));
    expect(antworten[4]).toMatchObject({ knapp: "wasser", bisKey: "B", erreichbar: true });
    // Five routes for six questions: the forgotten one was not sent again, and its answer still
    // arrived in the same round.
    expect([faeden.length, faeden[0].strecken]).toEqual([1, 5]);
  });

  it("verliert keine Frage, wenn er ausfällt", async () => {
    vi.stubGlobal("Worker", Testfaden);
    const frageVorratsplaner = await ladeFrage();
    const reihe: number[] = [];
    frageVorratsplaner(strecke(8), frage, () => reihe.push(1));
    frageVorratsplaner(strecke(0), frage, () => reihe.push(2));
    faeden[0].onerror?.();
    // The late answers must not call the callbacks a second time.
    faeden[0].antworte();
    expect(reihe).toEqual([1, 2]);
    // After the failure an answer comes within the call itself, and no second worker is started.
    frageVorratsplaner(strecke(0), frage, () => reihe.push(3));
    expect([reihe, faeden.length, faeden[0].beendet]).toEqual([[1, 2, 3], 1, true]);
  });

  it("wird ersetzt, wenn er nur noch schweigt", async () => {
    vi.stubGlobal("Worker", Testfaden);
    const uhr = vi.spyOn(performance, "now").mockReturnValue(0);
    const frageVorratsplaner = await ladeFrage();
    const reihe: number[] = [];
    frageVorratsplaner(strecke(8), frage, () => reihe.push(1));
    uhr.mockReturnValue(10_000);
    frageVorratsplaner(strecke(0), frage, () => reihe.push(2));
    expect(reihe).toEqual([]);
    uhr.mockReturnValue(60_000);
    // Ten seconds of silence were still accepted; at sixty, this question gets the two open ones
    // answered and the old worker terminated, while it waits itself for the new one.
    frageVorratsplaner(strecke(8), frage, () => reihe.push(3));
    expect([reihe, faeden.map(({ beendet }) => beendet)]).toEqual([
      [1, 2],
      [true, false],
    ]);
    faeden[1].antworte();
    expect(reihe).toEqual([1, 2, 3]);
    // `unstubAllGlobals` does not undo spies, so the clock has to be restored here.
    uhr.mockRestore();
  });

  it("wird nicht vermisst, wo es keine Fäden gibt", async () => {
    vi.stubGlobal("Worker", undefined);
    const frageVorratsplaner = await ladeFrage();
    // `undefined` means the callback never ran, whereas `null` would be an answer. The check
    // follows without any waiting, so the answer must come during the call.
    let antwort: Tankhalt | null | undefined;
    frageVorratsplaner(strecke(8), frage, (t) => {
      antwort = t;
    });
    expect(antwort).toEqual(erwartet(8));
  });
});
