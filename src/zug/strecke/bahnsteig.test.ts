/*
 * Checks the platform geometry with small hand-made platforms, track segments and train lengths.
 * Positions passed in are those of the train's tip, so whatever is pushed ahead of the engine
 * shifts the allowed range. Engine length comes from the test network set before each test, and
 * the cases that pass a game state rely on it. One test plays the stopping range against the
 * separate checks instead of comparing fixed numbers.
 */
import { beforeEach, describe, expect, it } from "vitest";
import { setzeTestnetz } from "../daten/testnetz.testhilfe.ts";
import type { Lokmodell } from "../lok/lokModelle.ts";
import type { Spielzustand } from "../spielzustand.ts";
import {
  abladebereich,
  findeBahnhofUnterZug,
  findeBahnsteig,
  findeGefuelltenBahnsteig,
  fuelltBahnsteig,
  lokBereich,
  pruefeLokStand,
  pruefeZugstand,
  rechneStreckenAnfang,
  schuttWagenAmBahnsteig,
} from "./bahnsteig.ts";
import type { Streckensegment } from "./strecke.ts";

const bahnhof = (name: string, start: number, end: number): Streckensegment => ({
  type: "station",
  start,
  end,
  params: { name },
});
/**
 * `pruefeErreichbar` ignores obstacles without a truthy `gesperrt` and takes the middle as the
 * blocking point: 800 to 810 blocks at 805.
 */
const sperre = (start: number, end: number): Streckensegment => ({
  type: "obstacle",
  start,
  end,
  params: { gesperrt: true },
});

beforeEach(() => setzeTestnetz({ zugtypen: { rocket: { laenge_mit_tender_m: 20 } as Lokmodell } }));

describe("Bahnsteig", () => {
  it("lässt die Lok nur ganz am Bahnsteig gelten", () => {
    const geschoben = {
      aktuellerZugtypName: "rocket",
      ausruestung: {},
      gueterwagen: [
        { nr: 1, art: "offen", bremserhaus: false, ladung: [] },
        { nr: 2, art: "gedeckt", bremserhaus: true, ladung: [] },
      ],
      depotwagen: true,
      zugReihe: ["w:1", "w:2", "lok"],
    } as unknown as Spielzustand;
    const bahnsteig = { vonM: 0, bisM: 100 };
    // With 14 m pushed ahead of a 20 m engine, the engine's tail clears the platform start at 0 +
    // 14 + 20 = 34 and its tip reaches the platform end at 100 + 14 = 114.
    expect(lokBereich(geschoben, bahnsteig)).toEqual({ vonM: 34, bisM: 114 });
    expect([33.9, 34, 114, 114.1].map((m) => pruefeLokStand(geschoben, bahnsteig, m))).toEqual([
      "zu_weit_hinten",
      "gueltig",
      "gueltig",
      "zu_weit_vorn",
    ]);
    expect(pruefeLokStand(geschoben, { vonM: 0, bisM: 19 }, 20)).toBe("zu_lang");
  });

  it("erkennt einen gefüllten Bahnsteig und den Bahnhof unter der Lok", () => {
    expect(fuelltBahnsteig(52, 148, 150, 100)).toBe(true);
    expect(fuelltBahnsteig(52, 158, 150, 100)).toBe(false);
    expect(fuelltBahnsteig(52, 148, 158, 100)).toBe(false);
    const segmente = [bahnhof("A", 40, 140), bahnhof("B", 50, 148), sperre(0, 200)];
    // A fails at the tail, since 146 - 100 = 46 lies past 40 + 5; B passes with 46 <= 55.
    expect(findeGefuelltenBahnsteig(segmente, 146, 100)?.params.name).toBe("B");
    // The engine's tip at 172 - 14 = 158 is beyond both stations, so its end at 138 decides. Both
    // contain 138, and the first in the list wins.
    expect(findeBahnhofUnterZug(segmente, 172, 20, 14)?.params.name).toBe("A");
    expect(findeBahnhofUnterZug(segmente, 190, 20, 14)).toBeNull();
  });

  it.each([20, 60, 97, 100, 150])("lässt einen Zug von %i m nur stehen, wo er ankommt und ablädt", (zugM) => {
    const lok = { aktuellerZugtypName: "rocket", ausruestung: {}, gueterwagen: [] } as unknown as Spielzustand;
    const bahnsteig = { vonM: 0, bisM: 100 };
    const { vonM, bisM } = abladebereich(lok, bahnsteig, zugM);
    const laedtAb = (m: number) =>
      (fuelltBahnsteig(0, 100, m, zugM) || pruefeLokStand(lok, bahnsteig, m) === "gueltig") &&
      Object.keys(pruefeZugstand(bahnsteig, m, zugM)).length === 0;
    expect([vonM, (vonM + bisM) / 2, bisM].filter((m) => !laedtAb(m))).toEqual([]);
    // 5.1 m lies just past the 5 m tolerance.
    expect([vonM - 5.1, bisM + 5.1].filter(laedtAb)).toEqual([]);
  });

  it("findet den nächsten Bahnsteig vor der Sperre", () => {
    const segmente = [bahnhof("fern", 0, 200), sperre(800, 810), bahnhof("nah", 900, 1100), bahnhof("kurz", 500, 560)];
    expect(findeBahnsteig({ segmente }, 100, 780)).toEqual({ name: "fern", positionM: 100, km: 0.68 });
    expect(findeBahnsteig({ segmente }, 100, 850)?.name).toBe("nah");
    // The engine's 20 m fit on 60 m, so the train's middle lands at 560 - 0.5 - 50 = 509.5.
    expect(findeBahnsteig({ segmente }, 100, 780, undefined, 20)).toEqual({
      name: "kurz",
      positionM: 509.5,
      km: 0.2705,
    });
    expect(findeBahnsteig({ segmente }, 100, 780, (name) => name === "nah")).toBeNull();
  });

  it("fasst neben der Lok nur so viel Schutt, wie Platz hat", () => {
    expect([
      schuttWagenAmBahnsteig(20, 90),
      schuttWagenAmBahnsteig(20, 90, true),
      schuttWagenAmBahnsteig(20, 900),
    ]).toEqual([20, 40, 100]);
  });

  it("lässt die Strecke früh genug für das Zugende beginnen", () => {
    // Room behind the train's end gives 5 - 10 = -5; a start already further back stays.
    expect([rechneStreckenAnfang(0, 5), rechneStreckenAnfang(-30, 5)]).toEqual([-5, -30]);
  });
});
