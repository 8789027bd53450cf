/*
 * Checks the train's sound without a sound device: the methods of the shared `klangwerk` are
 * replaced by spies, and the tests look at what `Zugklang` hands over to them. Driving tests tick
 * a test game, let `KlangOhneBild` derive the rail sound and pass it to `verarbeite`, just as a
 * picture would. Clocks are mocked where a time limit matters, and such replacements must be
 * undone because `klangwerk` and the globals are shared between tests. The remaining tests cover
 * the recordings on disk, the reading of axle formulas and a sound output that comes and goes.
 */
import { readdirSync, statSync } from "node:fs";
import { afterEach, beforeEach, describe, expect, test, vi } from "vitest";
import { holeBremsBild } from "../../lauf/bremse/bremsauskunft.ts";
import type { Spiel } from "../../spiel/spiel.ts";
import { neuesTestspiel } from "../../spiel/testspiel.testhilfe.ts";
import { Testausgabe, testaufnahme } from "./klang.testhilfe.ts";
import { merkeLokpfeife } from "./klanganschluss.ts";
import { klangwerk } from "./klanggeraet.ts";
import { baueKlangnetz } from "./klangnetz.ts";
import { KlangOhneBild, zaehleAchsen } from "./klangohnebild.ts";
import { AUFNAHMEN } from "./klangtafel.ts";
import type { Klangschritt } from "./klangtypen.ts";
import { baueMotorklang, bildMeldetWind, holeZugklang, triebwerksart, verarbeiteWind3d, Zugklang } from "./zugklang.ts";

/**
 * Relative to the working directory, so the tests have to be started from the folder that contains
 * `oeffentlich`.
 */
const ORDNER = "oeffentlich/klang";

test("jede Aufnahme liegt bereit, keine liegt übrig, und alle zusammen bleiben klein", () => {
  const dateien = readdirSync(ORDNER);
  // Comparing both sorted lists finds a recording without a file as well as a file without an
  // entry. Files with other endings are left out here but still count towards the size below.
  expect(dateien.filter((name) => name.endsWith(".ogg")).sort()).toEqual(AUFNAHMEN.map((name) => `${name}.ogg`).sort());
  const bytes = dateien.reduce((summe, name) => summe + statSync(`${ORDNER}/${name}`).size, 0);
  expect(bytes).toBeLessThan(2.5e6);
});

test("solange das Bild den Wind meldet, schweigt die Schätzung ohne Bild", async () => {
  const spiel = await neuesTestspiel();
  const uhr = vi.spyOn(performance, "now").mockReturnValue(1e6);
  const weht = vi.spyOn(klangwerk, "windSchritt").mockImplementation(() => {});
  const meldet = () => bildMeldetWind(holeZugklang(spiel));
  // `bildWindMs` starts at minus infinity, so before the first report the time since then is
  // infinite and cannot fall under the limit of 1500 ms.
  expect(meldet()).toBe(false);
  verarbeiteWind3d(spiel, { rechts: 0, vor: 0, kurs: 0, laub: 0.6, nadel: 0.2, kahl: 0, tunnel: 0 });
  expect([meldet(), weht.mock.lastCall?.[0].laub]).toEqual([true, 0.6]);
  uhr.mockReturnValue(1e6 + 60_000);
  expect(meldet()).toBe(false);
  vi.restoreAllMocks();
});

describe("der Zug des Spiels", () => {
  let gehoert: Klangschritt[] = [];
  beforeEach(() => {
    gehoert = [];
    vi.spyOn(klangwerk, "schritt").mockImplementation((k) => {
      // `Zugklang` refills one and the same step object on every call. Without these copies, each
      // entry of `gehoert` would show the state of the last picture, including its wheel sums and
      // rail joints.
      gehoert.push({ ...k, rad: { ...k.rad, stoesse: k.rad.stoesse.map((s) => ({ ...s })) } });
    });
  });
  afterEach(() => {
    vi.restoreAllMocks();
  });

  // Order matters: the game ticks first, then the sound without a picture is computed from the new
  // state, and only then does `Zugklang` process it. Returns the last step the spy recorded.
  const fahre = (spiel: Spiel, sekunden: number, jeBildS: number) => {
    const zugklang = new Zugklang(spiel);
    const ohneBild = new KlangOhneBild(spiel);
    for (let t = 0; t < sekunden; t += jeBildS) {
      spiel.tick(jeBildS);
      zugklang.verarbeite(ohneBild.schritt(jeBildS, holeBremsBild(spiel.kontext)));
    }
    return gehoert[gehoert.length - 1];
  };

  const unterDampf = (lok: string) =>
    neuesTestspiel({
      ort: "Basel SBB",
      ziel: "Olten",
      lok,
      zustand: (zustand) => {
        Object.assign(zustand, {
          zugMotorAn: true,
          zugGashebel: 0.6,
          zugBremse: 0,
          zugWasserKg: 3000,
          zugKohleKg: 2000,
        });
      },
    });

  test("vier Schläge je Umdrehung, auch wenn Bilder ausfallen", async () => {
    // Sixty pictures a second and four a second must lead to the same count, so strokes have to
    // follow the distance covered and not the number of calls.
    for (const jeBildS of [1 / 60, 0.25]) {
      gehoert = [];
      const spiel = await unterDampf("t3");
      const vonM = spiel.zustand.streckePositionM;
      const letzter = fahre(spiel, 40, jeBildS);
      const wegM = Math.abs(spiel.zustand.streckePositionM - vonM);
      expect(wegM).toBeGreaterThan(50);
      const umfangM = Math.PI * 1.1;
      // The driving wheel measures 1.1 m, about 3.46 m around, so 50 m would make roughly 58
      // strokes. The leeway of 8 strokes equals two turns, or about 7 m.
      expect(Math.abs(letzter.schlaege - (4 * wegM) / umfangM)).toBeLessThan(8);
      expect(letzter).toMatchObject({ unterDampf: true, bauart: "zwilling", heizflaecheM2: 60, elektro: undefined });
      expect(letzter.schlagKg).toBeGreaterThan(0.001);
      expect(letzter.rad.summe).toBeGreaterThan(1);
    }
  });

  test("der Abfahrtspfiff kommt einmal, kostet Dampf und braucht eine Pfeife", async () => {
    const spiel = await unterDampf("t3");
    const pfiff = vi.spyOn(klangwerk, "pfiff").mockReturnValue({ dauerS: 1, stoesse: [[0, 1]] });
    const zugklang = new Zugklang(spiel);
    // Raised only after the constructor has run, because that stores the current number as already
    // heard. The second `begleite` finds the number unchanged and stays silent.
    spiel.pfiffNr++;
    spiel.pfiffMs = Date.now();
    zugklang.begleite();
    zugklang.begleite();
    expect(pfiff).toHaveBeenCalledTimes(1);
    expect(spiel.pfeifeBisMs).toBeGreaterThan(Date.now());

    merkeLokpfeife(spiel, false);
    spiel.pfiffNr++;
    zugklang.begleite();
    // Two separate reasons for silence: before this, the signal was fresh but the engine had no
    // whistle; now it has one, but the signal is 5 s old and only counts for 1 s.
    spiel.pfiffNr++;
    spiel.pfiffMs = Date.now() - 5000;
    merkeLokpfeife(spiel, true);
    zugklang.begleite();
    expect(pfiff).toHaveBeenCalledTimes(1);
    // Von einer anderen Lok hat die Landschaft noch nichts gemeldet.
    spiel.zustand.aktuellerZugtypName = "rocket";
    spiel.pfiffNr++;
    spiel.pfiffMs = Date.now();
    zugklang.begleite();
    expect(pfiff).toHaveBeenCalledTimes(1);
  });

  test("vor jedem Tunnel ein Pfiff", async () => {
    const spiel = await unterDampf("t3");
    // At 15 m/s the whistle is due within 0.8 × 15 = 12 m. So 40 m is too early, 11 m whistles, 3
    // m belongs to the same tunnel at 500, and the tunnel at 900 whistles anew.
    spiel.zustand.zugGeschwindigkeitMs = 15;
    const pfiff = vi.spyOn(klangwerk, "pfiff").mockReturnValue(undefined);
    const zugklang = new Zugklang(spiel);
    const klang = new KlangOhneBild(spiel).schritt(0.02, holeBremsBild(spiel.kontext));
    for (const [s, m] of [
      [500, 40],
      [500, 11],
      [500, 3],
      [900, 11],
    ]) {
      zugklang.verarbeite({ ...klang, tunnelVor: { s, m } });
    }
    expect(pfiff.mock.calls.map(([art]) => art)).toEqual(["tunnel", "tunnel"]);
  });

  test("ohne Dampf bleibt die Pfeife stumm", async () => {
    const pfiff = vi.spyOn(klangwerk, "pfiff").mockReturnValue(undefined);
    const gehalten = vi.spyOn(klangwerk, "pfeifeHalten").mockImplementation(() => {});
    const kalt = await neuesTestspiel({ ort: "Basel SBB", lok: "t3" });
    kalt.zustand.zugMotorAn = false;
    const zugklang = new Zugklang(kalt);
    zugklang.halteHandpfeife(true);
    expect(kalt.hinweis?.detail).toMatch(/kein Dampf/);
    // Auch wer ohne Feuer bergab in den Tunnel rollt, pfeift nicht.
    kalt.zustand.zugGeschwindigkeitMs = 15;
    const klang = new KlangOhneBild(kalt).schritt(0.02, holeBremsBild(kalt.kontext));
    zugklang.verarbeite({ ...klang, tunnelVor: { s: 500, m: 10 } });
    expect([pfiff.mock.calls, gehalten.mock.calls]).toEqual([[], []]);

    const heiss = await unterDampf("t3");
    const hand = new Zugklang(heiss);
    hand.halteHandpfeife(true);
    hand.begleite();
    expect(gehalten.mock.lastCall?.[0]).toBe(true);
    // The pressure vanishes while the whistle is still held. The next `begleite` must let go by
    // itself, without the player releasing anything.
    Object.assign(heiss.lauf, { kesseldruckBar: 0 });
    hand.begleite();
    expect(gehalten.mock.lastCall?.[0]).toBe(false);
  });

  test("Sicherung und Stromabnehmer knallen gleich oder gar nicht", async () => {
    const gespielt: string[] = [];
    vi.stubGlobal(
      "Audio",
      class {
        constructor(adresse: string) {
          gespielt.push(adresse.replace(/.*\//, ""));
        }
        play = async () => {};
      },
    );
    const uhr = vi.spyOn(performance, "now").mockReturnValue(1e6);
    const spiel = await neuesTestspiel({ ort: "Basel SBB", lok: "btbde22" });
    const zugklang = new Zugklang(spiel);
    const klang = new KlangOhneBild(spiel).schritt(0.02, holeBremsBild(spiel.kontext));
    // Moves the mocked clock on, sets both counters and returns the files requested since the last
    // call; `splice(0)` empties the list in the same go.
    const hoere = (nachMs: number, sicherungDurchZaehler: number, buegelAnZaehler: number) => {
      uhr.mockReturnValue(performance.now() + nachMs);
      Object.assign(spiel.lauf, { sicherungDurchZaehler, buegelAnZaehler });
      zugklang.verarbeite(klang);
      return gespielt.splice(0);
    };
    expect(hoere(0, 1, 1)).toEqual([]);
    expect(hoere(20, 2, 2)).toEqual(["sicherung.wav", expect.stringMatching(/^buegel/)]);
    // Der Spieler sah minutenlang auf die Karte.
    expect(hoere(180_000, 3, 3)).toEqual([]);
    // The silent look after the long pause still took over 3 and 3. So the fuse counter now stands
    // still, only the pantograph counter advances, and exactly one sound is heard.
    expect(hoere(20, 3, 4)).toHaveLength(1);
    vi.unstubAllGlobals();
  });

  test("eine Drehstromlok summt mit ihrem Netz", async () => {
    const spiel = await neuesTestspiel({ ort: "Basel SBB", lok: "btbde22" });
    // The engine has not been switched on, so the current is 0 even though a speed of 5 m/s is
    // passed in. Frequency, motor count and pole pairs do not depend on that.
    expect(baueMotorklang(spiel, 5)).toMatchObject({ an: false, strom: 0, frequenzHz: 40, motoren: 2, polpaare: 8 });
    expect(fahre(spiel, 0.1, 0.05)).toMatchObject({ kesselAnteil: 0, unterDampf: false, schlaege: 0 });
  });
});

test("Achsfolgen: laufende und treibende Achsen, Verbund am Ende", () => {
  // Digits count running axles and letters driving axles by their place in the alphabet: "2B" is 2
  // + 2 = 4 and "C" is 3. What follows the space adds no axles.
  expect(["2B n2v", "C n2", "A1 n2", "(A1)(1A)"].map(zaehleAchsen)).toEqual([4, 3, 2, 4]);
  const triebwerk = { zylinder_mm: 1, hub_mm: 1, treibrad_mm: 1, kesseldruck_bar: 1 };
  expect(triebwerksart({ triebwerk, achsfolge: "2B n2v" })).toBe("verbund");
  expect(triebwerksart({ triebwerk, achsfolge: "C n2" })).toBe("zwilling");
});

test("die Ausgabe darf fehlen, wiederkommen und schlafen", () => {
  expect(klangwerk.ctx, "in Node gibt es keinen Ton").toBeUndefined();
  klangwerk.wecke();
  klangwerk.ruhe(true);
  klangwerk.stelleLautstaerken();
  expect(klangwerk.pfiff("abfahrt")).toBeUndefined();
  const ctx = new Testausgabe() as unknown as AudioContext;
  Object.assign(klangwerk, { ctx, netz: baueKlangnetz(ctx) });
  const spaet = testaufnahme("schlag", 1);
  klangwerk.spiele(spaet, 9.95, 1);
  const [spieler] = (ctx as unknown as Testausgabe).spieler;
  // The stroke was wanted at 9.95 but can only begin at 10. It therefore skips its first 0.05 s,
  // so the rest stays in time.
  expect([spieler.beginn, spieler.versatz]).toEqual([10, expect.closeTo(0.05)]);
  // `klangwerk` is shared, so the test output is taken out again; otherwise later code would go on
  // playing into it.
  Object.assign(klangwerk, { ctx: undefined, netz: undefined });
});
