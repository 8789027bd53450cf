/*
 * Drives a test train over invented routes and checks travel time, end point, speed and
 * consumption. A shared builder supplies a flat run of 10 km that each case changes in part, and a
 * small wrapper drives it with a time budget so large that the budget matters where a case lowers
 * it. Several expectations compare a changed run with the plain one, so they hold without knowing
 * the exact consumption figures. The signal list and the effect of sand are tested separately,
 * because both are read from the game state before the run starts.
 */
import { describe, expect, it } from "vitest";
import { baueKontext, gueterwagen, testlok } from "../lauf.testhilfe.ts";
import {
  erstelleOfflineZug,
  fahreOfflineStrecke,
  listeOfflineSignale,
  type Offlinefahrt,
  type Offlinesignal,
} from "./offlineFahrt.ts";

/**
 * `teil` is spread last, so a `zug` passed in replaces the one built here, and `wagen` then has no
 * effect.
 */
function baueFahrt(teil: Partial<Offlinefahrt> = {}, wagen = "b---b---"): Offlinefahrt {
  const { zustand, eigenschaften, lauf } = baueKontext({ gueterwagen: gueterwagen(wagen) });
  return {
    vonM: 1000,
    vMs: 0,
    zielM: 11_000,
    deckelKmh: 45,
    grenzen: [],
    halte: [],
    signale: [],
    signalVorM: 10,
    teile: [],
    vorwaerts: true,
    zugLaengeM: 90,
    zug: erstelleOfflineZug(zustand, eigenschaften, lauf, () => 0.3, 3),
    ...teil,
  };
}

const fahre = (teil?: Partial<Offlinefahrt>, budgetS = 1e6, wagen?: string) =>
  fahreOfflineStrecke(baueFahrt(teil, wagen), budgetS);
/**
 * The wait ignores the time asked for, so the signal is red whenever the train gets there.
 */
const rot = (beiM: number, warteS: number): Offlinesignal => ({ beiM, schluessel: "Ort", warteS: () => warteS });

describe("die nachgeholte Fahrt", () => {
  it("kommt an und braucht so lange, wie Tempo, Grenzen und Halte verlangen", () => {
    const frei = fahre();
    expect(frei).toMatchObject({ angekommen: true, steckt: false, endM: 11_000, vMs: 0, vorbei: [], leitungJ: 0 });
    // 10 km at 45 km/h (12.5 m/s) take 800 s; starting and braking come on top.
    expect(frei.zeitS).toBeGreaterThan(800);
    expect(frei.zeitS).toBeLessThan(1000);
    expect(frei.kohleKg / 10).toBeGreaterThan(2);
    expect(frei.kohleKg / 10).toBeLessThan(15);
    const langsam = fahre({ grenzen: [{ vonM: 3000, bisM: 5000, kmh: 15 }] });
    // 2 km take 480 s at 15 km/h and 160 s at 45 km/h, so the limit must cost at least 320 s, less
    // 1 s of tolerance.
    expect(langsam.zeitS - frei.zeitS).toBeGreaterThan(2000 / (15 / 3.6) - 2000 / (45 / 3.6) - 1);
    const mitHalt = fahre({ halte: [{ beiM: 6000, warteS: 90 }] });
    expect(mitHalt.zeitS - frei.zeitS).toBeGreaterThan(90);
    expect(mitHalt.vorbei).toMatchObject([{ beiM: 6000 }]);
  });

  it("braucht bergauf mehr Kohle und bleibt auf einer zu steilen Rampe stehen", () => {
    const steigung = (promille: number) => [{ start: 4000, end: 9000, steigung: promille / 1000 }];
    expect(fahre({ teile: steigung(15) }).kohleKg).toBeGreaterThan(2 * fahre().kohleKg);
    // Driving backwards flips the sign of the gradient: -15 ‰ becomes +15 ‰, and the coal must
    // match the uphill run.
    expect(fahre({ teile: steigung(-15), vorwaerts: false }).kohleKg).toBeCloseTo(
      fahre({ teile: steigung(15) }).kohleKg,
      6,
    );
    const zuSteil = fahre({ teile: steigung(60) }, 1e6, "-".repeat(40));
    expect(zuSteil).toMatchObject({ steckt: true, angekommen: false, vMs: 0 });
    // The gradient is averaged over the 90 m train, so it does not stick right at the foot of the
    // ramp but some way into it.
    expect(zuSteil.endM).toBeGreaterThan(4000);
    expect(zuSteil.endM).toBeLessThan(5000);
  });

  it("zieht mit dem Zahnrad hinauf, wo eine Zahnstange liegt", () => {
    const { zustand, lauf } = baueKontext({ gueterwagen: gueterwagen("b---") });
    const zahnradlok = { ...testlok, zahnrad: true, zahnrad_kmh: 9, zahnrad_uebersetzung: 2.5 };
    const zug = erstelleOfflineZug(zustand, zahnradlok, lauf, () => 0.3, 3);
    const rampe = { start: 3000, end: 5000, steigung: 0.1 };
    const grenzen = [{ vonM: 2900, bisM: 5100, kmh: 7 }];
    // The same cog locomotive on the same ramp, but without a rack section: it has to pull with
    // its wheels and sticks.
    expect(fahre({ zug, grenzen, teile: [rampe] })).toMatchObject({ steckt: true });
    const zahnstange = { start: 2900, end: 5100, zahnstange: true } as const;
    const oben = fahre({ zug, grenzen, teile: [rampe, zahnstange] });
    expect(oben).toMatchObject({ steckt: false, angekommen: true });
    expect(oben.wasserKg).toBeGreaterThan(2 * fahre({ zug, grenzen }).wasserKg);
  });

  it("wartet vor einem roten Signal, auch wenn der Zug schon davor steht", () => {
    // The second signal lies beyond the target at 11,000 m and must not cause a stop. The first
    // one stops the train 10 m ahead of it, at 5990 m.
    const gewartet = fahre({ signale: [rot(6000, 40), rot(20_000, 40)] });
    expect(gewartet.vorbei).toMatchObject([{ beiM: 5990, warteS: 40, art: "signal", schluessel: "Ort" }]);
    expect(gewartet.zeitS - fahre().zeitS).toBeGreaterThan(40);
    // The stopping place would be 998 m, behind the start at 1000 m; the wait must still take
    // place.
    expect(fahre({ signale: [rot(1008, 40)] }).vorbei).toMatchObject([{ warteS: 40, art: "signal" }]);
  });

  it("endet, wenn die Zeit um ist: unterwegs in Fahrt, am Halt stehend", () => {
    const unterwegs = fahre({}, 300);
    expect(unterwegs).toMatchObject({ zeitS: 300, angekommen: false });
    expect(unterwegs.vMs * 3.6).toBeCloseTo(45, 0);
    const nochHalb = fahre({ vonM: unterwegs.endM, vMs: unterwegs.vMs });
    // A precision of -1 allows a difference of just under 5 s between the split run and the one in
    // a single go.
    expect(nochHalb.zeitS + 300).toBeCloseTo(fahre().zeitS, -1);
    const amHalt = fahre({ halte: [{ beiM: 2000, warteS: 600 }] }, 400);
    // The wait of 600 s does not fit into the 400 s budget, so the stop is not yet listed as
    // passed.
    expect(amHalt).toMatchObject({ zeitS: 400, vMs: 0, vorbei: [] });
    expect(amHalt.endM).toBeCloseTo(2000, 6);
  });

  it("ist schon fertig, wenn das Ziel hier liegt", () => {
    expect(fahre({ zielM: 1000 })).toMatchObject({ angekommen: true, zeitS: 0, endM: 1000, kohleKg: 0 });
  });

  it("holt eine Stunde in weniger als einer Zehntelsekunde nach", () => {
    // 200 sections cover 50 km; the 45 km run would take an hour at a steady 45 km/h.
    const teile = Array.from({ length: 200 }, (_, i) => ({ start: i * 250, end: i * 250 + 250, steigung: 0.005 }));
    const fahrt = baueFahrt({ zielM: 46_000, teile });
    const dauerMs = Array.from({ length: 10 }, () => {
      const anfang = performance.now();
      fahreOfflineStrecke(fahrt, 3600);
      return performance.now() - anfang;
    });
    // The fastest of ten runs counts, so that a short pause of the machine does not fail the test.
    expect(Math.min(...dauerMs)).toBeLessThan(100);
  });
});

it("fragt nur Signale, die für diese Fahrt noch offen sind", () => {
  const { strecke, zustand, lauf } = baueKontext();
  const signal = (start: number, signalOrt: string) => ({
    type: "signal" as const,
    start,
    end: start,
    params: { signalOrt },
  });
  strecke.name = "S";
  // A lies exactly at the start and E exactly at the end, and both bounds are exclusive. C is
  // dropped because its position has been released.
  strecke.segmente = [signal(500, "A"), signal(2000, "B"), signal(3000, "C"), signal(4000, "D"), signal(9000, "E")];
  lauf.freigegebeneSignale = [3000];
  zustand.festeSignale = { strecke: "S", orte: { B: 35 } };
  const offen = () => listeOfflineSignale(strecke, zustand, lauf, 0, 500, 9000);
  expect(offen().map(({ schluessel }) => schluessel)).toEqual(["B", "D"]);
  expect(offen()[0].warteS(10)).toBe(35);
  lauf.signalStrecke = "S";
  lauf.festeSignale = { B: 0 };
  // A fixed value of 0 means free and must win over the 35 s in the saved state, so 0 must not be
  // treated as missing.
  expect(offen()[0].warteS(10)).toBe(0);
  // Ein freies Signal bleibt es so lange, wie der Stand es sagt.
  zustand.signaleFreiBis = { D: 1e12 };
  const zeiten = Array.from({ length: 2000 }, (_, i) => i * 3600);
  expect(zeiten.some((s) => offen()[1].warteS(s) > 0)).toBe(false);
  zustand.signaleFreiBis = {};
  // One sample per hour over 2000 hours: without the free period, the clock must show red in at
  // least one of them.
  expect(zeiten.some((s) => offen()[1].warteS(s) > 0)).toBe(true);
});

// Both cases differ in the sand on board alone; the ramp of 40 ‰ and the reduced adhesion stay the
// same.
it.each([
  ["mit Sand", 100, true],
  ["ohne Sand nicht", 0, false],
])("kommt auf glatter Schiene %s den Berg hinauf", (_, zugSandKg, angekommen) => {
  const { zustand, eigenschaften, lauf } = baueKontext({ gueterwagen: gueterwagen("b---b---"), zugSandKg });
  lauf.adhaesionsmultiplikator = 0.35;
  const zug = erstelleOfflineZug(zustand, eigenschaften, lauf, () => 0.3, 3);
  expect(fahre({ zug, teile: [{ start: 3000, end: 9000, steigung: 0.04 }] })).toMatchObject({ angekommen });
});
