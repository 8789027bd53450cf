/*
 * Checks the wind tables, the level and stage lookup, the noise synthesis and finally the running
 * mixer. The mixer part replaces Worker with a queue, so the test decides when a loop is finished.
 * Time passes by raising currentTime on the fake output by hand, and the steps build on each
 * other: later expectations rely on loops built earlier.
 */
import { afterEach, beforeEach, describe, expect, test, vi } from "vitest";
import { Testausgabe, Testknoten } from "./klang.testhilfe.ts";
import { schichtPegelDb, Windrauschen, waehleStufe } from "./windrauschen.ts";
import { formeRauschen, formeWindschleife, hoehenAnteil, transformiere } from "./windschleifen.ts";
import { WIND_TAKT, WINDTAFEL, type Windstufe } from "./windtafel.ts";

const { luft } = WINDTAFEL.schichten;

describe("Windrauschen", () => {
  test("jede Schicht hat ihre Tafel: steigend, mit einem Wert je Terz", () => {
    for (const { pegel, stufen } of Object.values(WINDTAFEL.schichten)) {
      // Strictly rising, because the lookups divide by the logarithm of the ratio of two
      // neighbours, which is 0 for equal ones.
      for (let i = 1; i < pegel.length; i++) expect(pegel[i][0]).toBeGreaterThan(pegel[i - 1][0]);
      for (let i = 1; i < stufen.length; i++) expect(stufen[i].kmh).toBeGreaterThan(stufen[i - 1].kmh);
      for (const { terz_db, blatt } of stufen) {
        // The synthesis reads frequencies and levels with the same index, so a short table would
        // yield NaN.
        expect(terz_db).toHaveLength(WINDTAFEL.terz_hz.length);
        if (blatt) expect(blatt.anheb_db).toHaveLength(WINDTAFEL.terz_hz.length);
      }
    }
  });

  test("Pegel und Stufe nach der Windstärke", () => {
    expect(schichtPegelDb(luft, 0)).toBe(-100);
    expect(schichtPegelDb(luft, 30)).toBeCloseTo(luft.pegel[2][1]);
    // Beyond the last point the final segment is extended, not held.
    expect(schichtPegelDb(luft, 200)).toBeGreaterThan(luft.pegel[luft.pegel.length - 1][1]);
    expect(waehleStufe(luft, 2)).toEqual([0, 0]);
    // 30 km/h is exactly the second stage: the search moves on only above it, so it stays at index
    // 0 with full weight on the upper neighbour.
    expect(waehleStufe(luft, 30)).toEqual([0, 1]);
    expect(waehleStufe(luft, 500)).toEqual([1, 1]);
  });

  test("das Rauschen hat die verlangten Terzpegel und geht nahtlos in sich über", () => {
    const terzDb = WINDTAFEL.terz_hz.map((hz) => (hz >= 800 && hz <= 1250 ? 0 : -40));
    const [links, rechts] = formeRauschen(WINDTAFEL.terz_hz, terzDb, 2 ** 15, WIND_TAKT);
    const stufe = Math.sqrt(links.reduce((summe, wert) => summe + wert * wert, 0) / links.length);
    // The loop jumps from its last sample to its first, so that step may be no larger than
    // ordinary steps in noise of this strength.
    expect(Math.abs(links[0] - links[links.length - 1])).toBeLessThan(3 * stufe);
    expect(links).not.toEqual(rechts);
    const im = new Float64Array(links.length);
    // Overwrites links with its spectrum, so the checks on the waveform have to come before.
    transformiere(links, im);
    const band = (von: number, bis: number) => {
      let summe = 0;
      for (let b = 1; b < links.length / 2; b++) {
        const hz = (b * WIND_TAKT) / links.length;
        if (hz >= von && hz < bis) summe += links[b] ** 2 + im[b] ** 2;
      }
      return summe;
    };
    expect(10 * Math.log10(band(800, 1250) / band(2500, 10_000))).toBeGreaterThan(25);
    // An octave below 1000 Hz clamps to 0, 1000 Hz gives sin²(45°) = 0.5, and an octave above
    // clamps to 1.
    expect([500, 1000, 2000].map(hoehenAnteil)).toEqual([0, expect.closeTo(0.5), 1]);
  });

  test("die Luftschleife ist auf Leistung 1 gebracht", () => {
    for (const kanal of formeWindschleife(luft.stufen[0])) {
      expect(kanal.reduce((summe, wert) => summe + wert * wert, 0) / kanal.length).toBeCloseTo(1);
    }
  });

  describe("im Lauf", () => {
    /** Rechnet wie der Worker, aber erst, wenn `arbeite` ihn lässt. */
    const auftraege: (() => void)[] = [];
    const arbeite = () => {
      // splice empties the queue first, so a job added while these run waits for the next call.
      for (const rechne of auftraege.splice(0)) rechne();
    };
    class Windfaden {
      onmessage?: (antwort: { data: Float32Array[] }) => void;
      /**
       * onmessage is looked up when the job runs, since the mixer sets it after constructing the
       * worker.
       */
      postMessage = (stufe: Windstufe) => auftraege.push(() => this.onmessage?.({ data: formeWindschleife(stufe) }));
      terminate = () => {};
    }
    beforeEach(() => {
      vi.stubGlobal("Worker", Windfaden);
    });
    afterEach(() => {
      vi.unstubAllGlobals();
    });

    test("baut eine Schleife nach der anderen, spielt sie und vergisst sie nach langer Stille", () => {
      const ausgabe = new Testausgabe();
      const ziel = new Testknoten() as unknown as AudioNode;
      const wind = new Windrauschen(ausgabe as unknown as AudioContext, ziel);
      const weht = { windKmh: 18, boeenKmh: 18, laub: 0, nadel: 0, kahl: 0, tunnel: 0 };
      const gebaut = () => wind.stufen.luft.filter(({ puffer }) => puffer).length;
      wind.schritt(weht);
      // Two stages want a loop at 18 km/h, but the second is turned away while the first is being
      // built.
      expect([wind.baut, gebaut()]).toEqual([true, 0]);
      arbeite();
      expect([wind.baut, gebaut()]).toEqual([false, 1]);
      // The first round starts stage one and builds stage two, the second starts stage two, and
      // the third changes nothing.
      for (let i = 0; i < 3; i++) {
        ausgabe.currentTime += 0.1;
        wind.schritt(weht);
        arbeite();
      }
      expect(wind.stufen.luft.map(({ spieler }) => Boolean(spieler))).toEqual([true, true, false]);

      // Five seconds exceed the four after which players go, but not the sixty for loops.
      ausgabe.currentTime += 5;
      wind.schritt({ ...weht, windKmh: 0 });
      expect(wind.stufen.luft.some(({ spieler }) => spieler)).toBe(false);
      expect(gebaut()).toBe(2);
      ausgabe.currentTime += 61;
      wind.schritt({ ...weht, windKmh: 0 });
      expect(gebaut()).toBe(0);

      // Ein Faden, der nie antwortet, hält die anderen nicht für immer auf.
      wind.schritt(weht);
      // Dropping the job plays the silent worker; 31 seconds later the limit of 30 has passed and
      // a new one may start.
      auftraege.length = 0;
      ausgabe.currentTime += 31;
      wind.schritt(weht);
      arbeite();
      expect([wind.baut, gebaut()]).toEqual([false, 1]);
    });
  });
});
