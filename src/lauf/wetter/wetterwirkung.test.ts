/*
 * Checks how weather turns into rail grip, sanding, crew strain and headwind, mostly against exact
 * numbers that follow from the constants in the tested module. Two base weathers, dry and wet, are
 * varied by spreading them into new objects, so the cases do not disturb one another. The leaf
 * patches are pseudo-random but repeatable, so they are checked by their overall share.
 */
import { describe, expect, it } from "vitest";
import type { Wetter } from "./wetter.ts";
import {
  erhoeheHaftungDurchSand,
  formuliereFuehrerstandHinweis,
  rechneGegenwindMs,
  rechneLaubAnteil,
  rechneLaubFleck,
  rechnePeilungGrad,
  rechnePersonalBelastung,
  rechnePersonalWetter,
  rechneSandBedarf,
  rechneSchienenHaftung,
  rechneSchlechteHaftung,
} from "./wetterwirkung.ts";

/**
 * Humidity 0.6 lies below the 0.7 at which damp starts to cost grip, so this weather gives exactly
 * 1.
 */
const trocken: Wetter = {
  temperaturC: 12,
  bewoelkung: 0,
  windKmh: 0,
  windRichtungGrad: 270,
  boeenKmh: 0,
  niederschlagMmH: 0,
  niederschlagsart: "kein",
  gewitter: 0,
  nebel: 0,
  feuchte: 0.6,
  quelle: "gerechnet",
  lage: "",
};
const regen: Wetter = { ...trocken, niederschlagMmH: 4, niederschlagsart: "regen" };
/**
 * At 0.6 mm/h the rail already counts as fully covered, so grip drops to the full snow value.
 */
const schnee: Wetter = { ...trocken, niederschlagMmH: 0.6, niederschlagsart: "schnee", temperaturC: -1 };
/**
 * Months count from 0, so 10 is November. 11 UTC is 12 or 13 o'clock on the Swiss clock, far from
 * a change of date.
 */
const mittags = (monat: number, tag: number) => Date.UTC(2025, monat, tag, 11);

describe("Schienen", () => {
  it("greifen trocken ganz und in jedem Wetter noch ein wenig", () => {
    // The last two rows test the floors: 0.45 * 0.8 for frost * 0.92 for fog is 0.3312 and is
    // lifted to 0.35, while leaves lower the floor to 0.3.
    for (const [wetter, laub, haftung] of [
      [trocken, undefined, 1],
      [regen, undefined, 0.62],
      [schnee, undefined, 0.45],
      [regen, 1, 0.62 * 0.55],
      [{ ...schnee, feuchte: 1, nebel: 1 }, undefined, 0.35],
      [{ ...schnee, feuchte: 1, nebel: 1 }, 1, 0.3],
    ] as const) {
      expect(rechneSchienenHaftung(wetter, undefined, laub)).toBeCloseTo(haftung, 6);
    }
  });

  it("haben im Herbst Laub, in Flecken", () => {
    expect([mittags(8, 24), mittags(10, 1), mittags(10, 30), mittags(5, 1)].map(rechneLaubAnteil)).toEqual([
      0, 1, 0, 0,
    ]);
    // 3000 points 10 m apart cover 100 cells. A patch appears with chance 0.55 and is 150 m of 300
    // m long on average, so about 27.5 % should be covered.
    const flecken = Array.from({ length: 3000 }, (_, i) => rechneLaubFleck(mittags(10, 1), "A-B", i * 10));
    const bedeckt = flecken.filter((laub) => laub > 0);
    expect(bedeckt.length / flecken.length).toBeGreaterThan(0.18);
    expect(bedeckt.length / flecken.length).toBeLessThan(0.38);
    expect(Math.min(...bedeckt)).toBeGreaterThanOrEqual(0.6);
    expect(rechneLaubFleck(mittags(5, 1), "A-B", 100)).toBe(0);
  });

  it("nennen ihren schlechtesten Tag", () => {
    expect(rechneSchlechteHaftung(mittags(5, 1), false).lage).toBe("nasser Schiene");
    expect(rechneSchlechteHaftung(mittags(0, 10), true).lage).toBe("verschneiter Schiene");
    expect(rechneSchlechteHaftung(mittags(10, 1), true).lage).toBe("verschneiter Schiene mit Laub");
  });

  it("bekommen Sand, wenn die Kraft es verlangt", () => {
    expect(erhoeheHaftungDurchSand(0.4, 1)).toBeCloseTo(0.85, 9);
    expect(erhoeheHaftungDurchSand(1, 1)).toBe(1);
    const bedarf = (spitzeN: number, angaben = {}) =>
      rechneSandBedarf({ zieht: true, haftung: 0.6, haftN: 100, spitzeN, schlupf: false, ...angaben });
    expect([99, 100, 115, 130].map((n) => bedarf(n))).toEqual([0, 0.4, expect.closeTo(0.6, 9), 1]);
    expect(bedarf(10, { schlupf: true })).toBe(1);
    // A peak of 200 against 100 would demand full sand, so these zeros come from the early exits
    // alone.
    expect([{ zieht: false }, { haftung: 0.97 }, { haftN: 0 }].map((a) => bedarf(200, a))).toEqual([0, 0, 0]);
  });
});

describe("Personal", () => {
  it("leidet je nach Führerstand", () => {
    expect(rechnePersonalWetter(regen, "keiner")).toEqual({
      feuer: 0.92,
      lernen: expect.closeTo(0.67, 9),
      reaktion: 1.25,
      hinweis: "Regen im offenen Führerstand: Feuer leidet, Personal lernt langsamer",
    });
    // The cab with windows lets in 0.12 of the wet, which stays below the 0.15 needed for a hint.
    expect(rechnePersonalWetter(regen, "fenster").hinweis).toBe("");
    expect(rechnePersonalWetter(null).feuer).toBe(1);
    expect(formuliereFuehrerstandHinweis("kaelte", "dach", 0.3, 0.56)).toBe(
      "Personal friert im hinten offenen Führerhaus (Wärme 56\u00a0%): Feuer leidet",
    );
  });

  it("nennt den schwersten Grund", () => {
    const sturm = { ...trocken, windKmh: 60 };
    expect(rechnePersonalBelastung(trocken)).toEqual({ wert: 0, grund: "" });
    expect(rechnePersonalBelastung(sturm)).toEqual({ wert: expect.closeTo(0.6, 9), grund: "wind" });
    expect(rechnePersonalBelastung(sturm, undefined, 0.7).grund).toBe("kaelte");
    // Snow of 2 mm/h counts as 1 and ties with the cold; precipitation wins the tie.
    expect(rechnePersonalBelastung({ ...schnee, niederschlagMmH: 2 }, undefined, 1).grund).toBe("schnee");
  });
});

it("rechnet Kurs und Gegenwind", () => {
  const basel = { breite: 47.55, laenge: 7.59 };
  expect(rechnePeilungGrad(basel, { breite: 48.55, laenge: 7.59 })).toBeCloseTo(0, 6);
  // Not exactly 270, because the great circle to a place on the same latitude sets off slightly
  // towards the pole.
  expect(rechnePeilungGrad(basel, { breite: 47.55, laenge: 6.59 })).toBeCloseTo(270.4, 1);
  const westwind = { ...trocken, windKmh: 36 };
  expect(rechneGegenwindMs(westwind, 270)).toBeCloseTo(10, 9);
  expect(rechneGegenwindMs(westwind, 90)).toBeCloseTo(-10, 9);
});
