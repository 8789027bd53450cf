/*
 * Steps the brakes in sixtieths of a second and checks when they take hold, how strong they are
 * and what the driver is told about them. A typical timed case puts the brakes at a known position
 * with setzeBremsen, runs stelleBremsen once so that the per-wagon arrays fit the train, then
 * moves the handle and steps on. The force cases pass plain numbers to rechneBremskraefte or read
 * what rechneBremskraftN leaves in the running state.
 */
import { beforeEach, describe, expect, it } from "vitest";
import { setzeSpieldaten } from "../../zug/daten/spieldaten.ts";
import { baueKontext, gueterwagen, testlok } from "../lauf.testhilfe.ts";
import {
  holeBremsBild,
  rechneBremsAnteil,
  rechneBremsbedarfBergab,
  rechneBremserVerzugS,
  rechneBremsLoesezeit,
  rechneLuftVerzugS,
} from "./bremsauskunft.ts";
import { rechneBremskraefte } from "./bremskraft.ts";
import { listeBremserPlaetze, rechneBremswegFuer, setzeBremsen, stelleBremsen } from "./bremsstellung.ts";
import { rechneBremskraftN } from "./bremswirkung.ts";

/**
 * Equals the fixed step the air brakes advance by per call, so air and brakemen share one clock
 * here.
 */
const DT = 1 / 60;

beforeEach(() => setzeSpieldaten({ zugtypen: { rocket: testlok } }));

describe("Bremser", () => {
  it("fangen je nach Platz später an und drehen fünf Sekunden lang zu", () => {
    const kontext = baueKontext({ gueterwagen: gueterwagen("b--b") });
    const { zustand, lauf } = kontext;
    expect(listeBremserPlaetze(zustand)).toEqual([1, 4]);
    setzeBremsen(lauf, 0);
    // Creates the handwheels if their number does not fit yet. They start from the effect just set
    // to 0; filling an empty array would have set nothing.
    stelleBremsen(kontext, DT);
    zustand.zugBremse = 1;
    const angefangen = [0, 0];
    const fertig = [0, 0];
    for (let s = DT; s < 9; s += DT) {
      stelleBremsen(kontext, DT);
      for (const i of [0, 1]) {
        // 0 means "not seen yet", which works because s starts at DT.
        if (!angefangen[i] && lauf.bremserWeg[i] > 0) angefangen[i] = s;
        if (!fertig[i] && lauf.bremserWeg[i] >= 1) fertig[i] = s;
      }
    }
    // Place 1 waits 1.5 + 0.35 * 1 = 1.85 s and place 4 waits 1.5 + 0.35 * 4 = 2.9 s, so the last
    // wheel is closed after about 7.9 s, inside the 9 s loop.
    expect(angefangen[0]).toBeCloseTo(1.85, 1);
    expect(angefangen[1]).toBeCloseTo(2.9, 1);
    expect(fertig[0] - angefangen[0]).toBeCloseTo(5, 1);
    expect(lauf.bremseWagenIst).toBe(1);

    zustand.zugBremse = 0;
    // Releasing has no waiting time and takes 1.2 s from closed to open; the clamp then leaves
    // exactly 0.
    for (let s = 0; s < 1.3; s += DT) stelleBremsen(kontext, DT);
    expect(lauf.bremserWeg).toEqual([0, 0]);
  });

  it("werden vor der Lok weitergezählt und folgen einem Umbau des Zugs", () => {
    const kontext = baueKontext({ gueterwagen: gueterwagen("b-b"), zugReihe: ["w:1", "w:2", "lok", "w:3"] });
    expect(listeBremserPlaetze(kontext.zustand)).toEqual([1, 3]);
    kontext.zustand.gueterwagen[1].bremserhaus = true;
    expect(listeBremserPlaetze(kontext.zustand)).toEqual([1, 2, 3]);
  });

  it("melden dem Lokführer, wie lange sie noch brauchen", () => {
    const kontext = baueKontext({ gueterwagen: gueterwagen("b") });
    kontext.zustand.zugBremse = 0;
    stelleBremsen(kontext, DT);
    const verzug = () => rechneBremserVerzugS(kontext.zustand, kontext.lauf);
    // Waiting time of place 1 plus half of the 5 s of turning: the effect curve is symmetric, so
    // turning costs as much as 2.5 s without any brake.
    expect(verzug()).toBeCloseTo(1.85 + 2.5, 5);
    setzeBremsen(kontext.lauf, 1);
    expect(verzug()).toBe(0);
  });

  it.each([0, 0.02, 0.1, 0.4])(
    "brauchen aus Stellung %d so lange, wie sie es dem Lokführer gemeldet haben",
    (griff) => {
      const kontext = baueKontext({ gueterwagen: gueterwagen("b".repeat(40)) });
      const { zustand, lauf } = kontext;
      zustand.zugBremse = griff;
      setzeBremsen(lauf, griff);
      stelleBremsen(kontext, DT);
      const gemeldetS = rechneBremserVerzugS(zustand, lauf);
      zustand.zugBremse = 1;
      let verlorenS = 0;
      while (lauf.bremseWagenIst < 1) {
        stelleBremsen(kontext, DT);
        // Sums the missing effect as seconds without brakes. From 0, forty brakemen lose about 1.5
        // + 0.35 * 20.5 + 2.5 = 11.2 s on average.
        verlorenS += (1 - lauf.bremseWagenIst) * DT;
      }
      // The report may be hardly too short but up to a second too long, so that the driver brakes
      // early rather than late.
      expect(gemeldetS).toBeGreaterThan(verlorenS - 0.1);
      expect(gemeldetS).toBeLessThan(verlorenS + 1);
    },
  );
});

describe("Druckluft", () => {
  it("läuft von der Lok nach hinten und löst langsamer, als sie anlegt", () => {
    const lok = { ...testlok, bremse: { art: "luft", wo: "beide" } } as const;
    const kontext = baueKontext({ personenwagen: ["dzug", "dzug", "dzug", "dzug"] }, lok);
    const { zustand, lauf } = kontext;
    setzeBremsen(lauf, 0);
    stelleBremsen(kontext, DT);
    zustand.zugBremse = 1;
    for (let s = 0; s < 1; s += DT) stelleBremsen(kontext, DT);
    const zylinder = [...lauf.bremseLuftWagen!];
    expect(zylinder).toEqual([...zylinder].sort((a, b) => b - a));
    expect(zylinder[0]).toBeGreaterThan(zylinder[3] + 0.1);
    const angelegt = lauf.bremseLuftIst!;
    setzeBremsen(lauf, 1);
    zustand.zugBremse = 0;
    for (let s = 0; s < 1; s += DT) stelleBremsen(kontext, DT);
    expect(1 - lauf.bremseLuftIst!).toBeLessThan(angelegt);
    // The signal runs 2.5 wagon lengths on average, (1 + 2 + 3 + 4) / 4, at 60 m/s; with 0.8 s of
    // filling that makes about 1.58 s.
    expect(rechneLuftVerzugS(zustand, kontext.eigenschaften)).toBeCloseTo((18.8 * 2.5) / 60 + 0.8, 6);
  });

  it("fehlt sie der Lok, laufen die Personenwagen ungebremst", () => {
    const kontext = baueKontext({ personenwagen: ["dzug", "dzug"] });
    setzeBremsen(kontext.lauf, 1);
    expect(rechneBremskraftN(kontext)).toBeGreaterThan(0);
    // Written by the rechneBremskraftN call above, so the order of these checks matters.
    expect(kontext.lauf.wagenBremskraftN).toBe(0);
    expect(holeBremsBild(kontext).wagen).toEqual([]);
  });
});

describe("Bremskraft", () => {
  const daten = { vorratKg: 0, wagenKg: 100_000, wagenLeerKg: 40_000, wagen: 10, bremser: 10, bremserKg: 100_000 };

  it("sinkt, wenn zu fest gebremste Räder blockieren", () => {
    const bei = (anteil: number, haftung: number) => rechneBremskraefte(testlok, daten, 40, anteil, 0, haftung).lok;
    const trocken = bei(1, 1);
    expect(bei(0.5, 1)).toBeCloseTo(trocken / 2, 6);
    // Bei halber Klotzkraft rollen die Räder auf nasser Schiene noch, bei voller nicht mehr.
    expect(bei(0.5, 0.15)).toBeCloseTo(trocken / 2, 6);
    expect(bei(1, 0.15)).toBeLessThan(trocken * 0.95);
  });

  it("trägt je Tonne Ladung weniger bei als je Tonne Wagen", () => {
    // A fifth of the weight is manned in both cases. This keeps the force below the engine's limit
    // per tonne, which grows with the full weight and would hide the effect of the load.
    const bei = (wagenKg: number) =>
      rechneBremskraefte(testlok, { ...daten, wagenKg, bremserKg: wagenKg / 5 }, 40, 1, 0.3, 1).wagen;
    expect(bei(100_000) / bei(40_000)).toBeCloseTo((40 + 0.3 * 60) / 40, 6);
  });

  it("des Wagenzugs übertrifft je Tonne nie die der Lok", () => {
    const { lok, wagen } = rechneBremskraefte(testlok, daten, 40, 0.2, 0.2, 1);
    // Equality shows that the limit is at work: 100 t of wagons against 52 t of engine, both at
    // position 0.2.
    expect(wagen / 100).toBeCloseTo(lok / 52, 6);
  });

  it("hält auf der Zahnstange Lok und Vorräte auf 250 Promille, egal wie glatt die Schiene ist", () => {
    const kontext = baueKontext({}, { ...testlok, zahnrad: true, zahnradbremse: true });
    const { lauf, zustand } = kontext;
    lauf.zahnstangeUnterLok = true;
    lauf.adhaesionsmultiplikator = 0.05;
    setzeBremsen(lauf, 1);
    const kg = testlok.gewicht_lok_kg + testlok.gewicht_anhaenger_fix_kg + zustand.zugWasserKg + zustand.zugKohleKg;
    rechneBremskraftN(kontext);
    // Downhill pull on 250 per mille, about 0.243 of the weight. Wagons are left out, and the
    // adhesion of 0.05 must not show in the result.
    expect(lauf.lokBremskraftN).toBeCloseTo(kg * 9.81 * Math.sin(Math.atan(0.25)), 3);
  });
});

it("gibt Bremsweg und Bremswirkung als Umkehrung voneinander", () => {
  for (const a of [0.1, 0.5, 0.9]) {
    const w = rechneBremswegFuer(a);
    expect(3 * w * w - 2 * w ** 3).toBeCloseTo(a, 5);
  }
});

it("meldet Anteil, Lösezeit und Bedarf im Gefälle", () => {
  const kontext = baueKontext({ gueterwagen: gueterwagen("bbbb") });
  const { lauf } = kontext;
  setzeBremsen(lauf, 1);
  expect(rechneBremsAnteil(kontext)).toBe(1);
  setzeBremsen(lauf, 0);
  expect(rechneBremsAnteil(kontext)).toBe(0);
  const loesezeitS = rechneBremsLoesezeit(kontext);
  expect(loesezeitS).toBeGreaterThan(0.22);
  expect(loesezeitS).toBeLessThan(0.6);
  expect(rechneBremsbedarfBergab(kontext, 30, 2)).toBe(0);
  const bedarf = rechneBremsbedarfBergab(kontext, 30, 10);
  expect(bedarf).toBeGreaterThan(0);
  // Running resistance takes 2.5 per mille off the slope: 20 - 2.5 against 10 - 2.5. At 2 per
  // mille nothing is left to brake, hence the 0 above.
  expect(rechneBremsbedarfBergab(kontext, 30, 20) / bedarf).toBeCloseTo(17.5 / 7.5, 2);
});
