/*
 * Checks the readers of the driving view against fixed numbers and texts. One state from a real
 * test game serves as the base; each case lays a few overriding fields over a copy and passes it
 * to the reader under test, while preview rows are built from a template curve 800 m ahead. The
 * display options are shared state outside the game, so a test that switches one puts it back in a
 * finally block, or the following tests would run with the wrong setting.
 */
import { beforeAll, describe, expect, test } from "vitest";
import type { Vorschauzeile } from "../../lauf/vorschau/vorschaueintrag.ts";
import type { Anzeigestand } from "../../spiel/auskunft/anzeigestand.ts";
import { setzeAnzeigeOption } from "../../spiel/auskunft/oberflaeche.ts";
import { neuesTestspiel } from "../../spiel/testspiel.testhilfe.ts";
import { liesFahrtmeldungen } from "./fahrtmeldungsstand.ts";
import {
  bewerteTempo,
  liesEntgleisung,
  liesNetzfeld,
  liesStreckenkopf,
  liesVorrat,
  mussAnDenBahnsteig,
} from "./fahrtwerte.ts";
import { pruefePendelGefahr } from "./pendelgefahr.ts";
import { beschreibeEinstieg } from "./reisendenzeilen.ts";
import { holeAngezeigteVorschau, liesVorschauZeilen } from "./vorschauauswahl.ts";
import { klassifiziereVorschauzeile, lauteWarnglocke } from "./warnglocke.ts";

let basis: Anzeigestand;
// Built once for the whole file because starting a game is asynchronous. The tests share it, so
// they must override fields through stand() and not write to it.
beforeAll(async () => {
  basis = (await neuesTestspiel({ ort: "Basel SBB", ziel: "Luzern" })).anzeige();
});
/**
 * The copy is shallow: nested objects still belong to the base state.
 */
const stand = (teil: Partial<Anzeigestand>): Anzeigestand => ({ ...basis, ...teil });
const zeile = (teil: Partial<Vorschauzeile>): Vorschauzeile => ({
  art: "kurve",
  text: "Kurve rechts",
  detail: "",
  distanzM: 800,
  imSegment: false,
  ...teil,
});

describe("Vorräte", () => {
  test("im Bahnhof genau, auf der Fahrt gerundet", () => {
    const genau = { wasserKg: 812.4 };
    // No position is overridden here, so this also shows that the base state stands in a station
    // and is not derailed.
    expect(liesVorrat(stand(genau))).toMatchObject({ wasserKg: 812.4, imBahnhof: true });
    expect(liesVorrat(stand({ ...genau, steht: false }))).toMatchObject({
      wasserKg: 812,
      bahnhofName: "",
      geldEuro: 0,
    });
  });

  test("der Zustand der Lok ist überall gleich gerundet", () => {
    const entgleist = stand({ lokZustandProzent: 54.46, steht: false, entgleist: true });
    // Both readers round 54.46 on their own; the test keeps the two displays from drifting apart.
    expect([liesVorrat(entgleist).lokProzent, liesEntgleisung(entgleist).lok]).toEqual([54, 54]);
  });

  // The limit of 0.5 itself already belongs to the larger unit, and 0.4 l is written as 400 ml.
  test.each([
    [0.4, "400", "ml"],
    [0.5, "0.50", "l"],
  ])("%d l/s heißt %s %s", (wasserVerbrauchProS, wasserRate, wasserRateEinheit) => {
    expect(liesVorrat(stand({ wasserVerbrauchProS }))).toMatchObject({ wasserRate, wasserRateEinheit });
  });

  // One value for each band, plus null for a locomotive without a boiler value. Exactly 1 stays
  // silent, 1.002 lies just over the 1.001 from which spitting is reported.
  test.each([
    [null, ""],
    [0.69, "glueht"],
    [0.74, "leer"],
    [0.8, "knapp"],
    [1, ""],
    [1.002, "spuckt"],
  ])("Kessel bei %s: „%s“", (kesselAnteil, kesselStufe) => {
    expect(liesVorrat(stand({ kesselAnteil })).kesselStufe).toBe(kesselStufe);
  });

  test("eine Elektrolok speist ab einem halben Kilowatt zurück", () => {
    const elektro = { nennA: 100, stromA: 2, leistungKw: -0.4, spannungV: 750 } as Anzeigestand["elektro"] & object;
    // -0.4 kW lies within the idle band of 0.5 kW, so it does not count as feeding back. The share
    // is 2 / (2 × 100) = 0.01.
    expect(liesNetzfeld(stand({ elektro }))).toMatchObject({ rueck: false, anteil: 0.01 });
    expect(liesNetzfeld(stand({ elektro: { ...elektro, leistungKw: -0.6 } }))?.rueck).toBe(true);
  });
});

test("das Tempo wird drei unter der Grenze gelb und erst gerundet darüber rot", () => {
  const bei = (kmh: number) => bewerteTempo(kmh, 60, 0);
  // 56.9 is still below 57, 57.1 is above it. 60.04 is rounded to 60.0 and so is not over the
  // limit, while -60.06 becomes 60.1 and is; the sign plays no part.
  expect([56.9, 57.1, 60.04, -60.06].map(bei)).toEqual(["ruhig", "gelb", "gelb", "ueber"]);
  // A limit of 0 means none. Then only the top speed of 80 counts, and passing it gives yellow,
  // not red.
  expect(bewerteTempo(81, 0, 80)).toBe("gelb");
});

test("der Streckenkopf nennt den nächsten Halt nur, wenn dort jemand aussteigt", () => {
  const reisende = { naechster: "Olten", naechsterAus: 0 } as Anzeigestand["reisende"] & object;
  const lage = { verbleibendM: 999.6, reisezeitS: 7500.9 };
  // The distance is rounded up to 1000 m, but the time is cut: 7500.9 s gives 125:00 and not
  // 125:01. Minutes run on past 60.
  expect(liesStreckenkopf(stand({ ...lage, reisende }))).toEqual({ verbleibend: "1000 m", zeit: "125:00", halt: "" });
  expect(liesStreckenkopf(stand({ reisende: { ...reisende, naechsterAus: 2 } })).halt).toBe("Olten");
});

test("am Ziel schickt der Kopf erst in den Bahnhof, wenn der Zug dort richtig steht", () => {
  const lagen = [
    { stehtInBahnhof: true, bahnsteigHinweis: "" },
    { stehtInBahnhof: true, bahnsteigHinweis: "Zum Abladen noch 17 m vorziehen" },
    { stehtInBahnhof: false, bahnsteigHinweis: "" },
  ];
  // The second case is in the station but still has a hint, the third has no hint but is not in
  // the station. Either one is enough.
  expect(lagen.map((lage) => mussAnDenBahnsteig(stand(lage)))).toEqual([false, true, true]);
});

test("wer aussteigt und wer einsteigt", () => {
  expect(beschreibeEinstieg(20, 30, 12)).toEqual({
    kopf: "Reisende steigen aus und ein: noch 20 s",
    detail: "30 steigen noch aus, 12 steigen noch ein · früher los: Aussteiger fahren mit, Einsteiger bleiben stehen",
    halt: true,
  });
  // A single passenger needs the singular verb on both sides.
  expect(beschreibeEinstieg(9, 1, 1).detail).toMatch(/^1 steigt noch aus, 1 steigt noch ein/);
  expect(beschreibeEinstieg(9, 0, 4, true, 3, 5).detail).toContain("in 3 von 5 Wagen");
  expect(beschreibeEinstieg(9, 0, 4, false, 1, 1).kopf).toBe("Reisende warten, bis der Zug steht");
});

describe("Vorschau", () => {
  test("ohne Warnungen oben steht das Nahe zuerst, und die Liste wird nur einmal geordnet", () => {
    const vorschau = [zeile({ wichtig: true, distanzM: 900 }), zeile({ text: "Kurve links", distanzM: 100 })];
    const jetzt = stand({ vorschau });
    // toBe asks for the same array, not an equal one: with the option on, the list is passed
    // through without copying or sorting.
    expect(holeAngezeigteVorschau(jetzt)).toBe(vorschau);
    setzeAnzeigeOption("warnungenOben", false);
    try {
      const nah = holeAngezeigteVorschau(jetzt);
      expect(nah.map(({ text }) => text)).toEqual(["Kurve links", "Kurve rechts"]);
      // The state is new, but its vorschau is the same array. The sorted list must therefore be
      // remembered by that array and not by the state.
      expect(holeAngezeigteVorschau(stand({ vorschau }))).toBe(nah);
    } finally {
      setzeAnzeigeOption("warnungenOben", true);
    }
  });

  test("der Schlüssel wechselt, sobald der Zug für eine Stelle zu schnell ist, nicht mit ihrem Abstand", () => {
    const schluessel = (kmh: number, distanzM: number) =>
      liesVorschauZeilen(stand({ geschwindigkeitKmh: kmh, vorschau: [zeile({ limitKmh: 40, distanzM })] })).schluessel;
    // Twenty metres nearer at 39 km/h keeps the key; 41 km/h exceeds the limit of 40 and changes
    // it.
    expect(schluessel(39, 500)).toBe(schluessel(39, 480));
    expect(schluessel(41, 500)).not.toBe(schluessel(39, 500));
  });

  test("rot, gelb oder still", () => {
    const bei = (teil: Partial<Vorschauzeile>, kmh: number) => klassifiziereVorschauzeile(zeile(teil), kmh);
    expect(bei({ limitKmh: 60 }, 61)).toBe("warnung");
    // With wichtig set to false the same excess of 1 km/h drops from red to yellow.
    expect(bei({ limitKmh: 60, wichtig: false }, 61)).toBe("knapp");
    expect(bei({ limitKmh: 60 }, 55)).toBe("");
    expect(bei({ limitKmh: 0 }, 0)).toBe("");
    // An advance warning is yellow even at a standstill and without a limit.
    expect(bei({ vorwarnung: true }, 0)).toBe("knapp");
  });

  test("die Glocke schlägt je Stelle einmal, bis sie aus der Liste war", () => {
    // Counts the strokes through the callback, so the final check covers the sound itself and not
    // only the return values.
    let schlaege = 0;
    const laute = (...zeilen: [Vorschauzeile, boolean][]) =>
      lauteWarnglocke(
        zeilen.map(([eintrag, farbig]) => ({ eintrag, farbig })),
        () => schlaege++,
      );
    const kurve = zeile({ stelleM: 1200.4 });
    expect(laute([kurve, true])).toBe(false);
    // The empty list lets the curve count as gone before the option is switched on.
    expect(laute()).toBe(false);
    setzeAnzeigeOption("warnglocke", true);
    try {
      expect(laute([kurve, true])).toBe(true);
      // Losing its colour is not enough: the curve is still in the list, so it stays silent when
      // it turns coloured again.
      expect(laute([kurve, false])).toBe(false);
      expect(laute([kurve, true])).toBe(false);
      // A row without a distance does not ring. The curve is missing from this call, which is why
      // it may ring again in the next one.
      expect(laute([zeile({ ohneDistanz: true, stelleM: 5 }), true])).toBe(false);
      expect(laute([kurve, true])).toBe(true);
      expect(schlaege).toBe(2);
    } finally {
      setzeAnzeigeOption("warnglocke", false);
    }
  });
});

test("vor dem Signal ist der Zug nur auf kurze Strecke zu weit weg", () => {
  const zuWeit = (signalDistanzM: number) =>
    liesFahrtmeldungen(stand({ steht: true, stehtInBahnhof: false, signalHalt: "Olten", signalDistanzM })).signalZuWeit;
  // 40 m lies within the waiting area, 301 m beyond the 300 m limit. 120 m leaves 75 m to move up.
  expect([40, 120, 301].map(zuWeit)).toEqual([0, 75, 0]);
});

test("ein neuer Lokführer wird vor der Kurve gewarnt, die er verfehlt, ein geübter nicht", () => {
  const kurve = zeile({ limitKmh: 60 });
  // The third argument is the driver's error: 1 for the new driver, 0 for the practised one.
  // Everything else stays the same in the counter-check below.
  const gefahr = pruefePendelGefahr([kurve], 58, 1, 80, 0);
  expect(gefahr).toMatchObject({ stelle: "Kurve rechts", abstandM: 800, grenzeKmh: 60 });
  expect(gefahr?.ratKmh).toBeLessThan(58);
  expect(pruefePendelGefahr([kurve], 58, 0, 80, 0)).toBeNull();
  expect(pruefePendelGefahr([zeile({ limitKmh: 60, distanzM: 1200 })], 58, 1, 80, 0)).toBeNull();
  // At 1200 m the curve is too far off for a warning, but imSegment makes the same row count as
  // reached, with distance 0.
  expect(pruefePendelGefahr([zeile({ limitKmh: 60, distanzM: 1200, imSegment: true })], 58, 1, 80, 0)?.abstandM).toBe(
    0,
  );
});
