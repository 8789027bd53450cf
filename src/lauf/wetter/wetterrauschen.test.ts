/*
 * Checks the noise functions behind the weather against known answers and statistical bounds. The
 * expected values come from a BigInt recomputation of the hash, from the distribution tables in
 * the JSON data and from reference values of the normal distribution. The noise is computed and
 * not random, so the bounds on evenness and distance give the same result in each run and move
 * only when hash, seeds, waves or place arithmetic change. The rain waves and weights serve both
 * the evenness and the neighbourhood test.
 */
import { readFileSync } from "node:fs";
import { describe, expect, it } from "vitest";
import { rechneVerteilungen } from "./wetter.ts";
import {
  baueVerteilungInStuecken,
  erzeugeWetterOrt,
  gleicheVerteilungAn,
  hasheWetter,
  mischeGleichverteilt,
  rechneGleichRauschen,
  rechneNormalQuantil,
  rechneNormalVerteilung,
  rechneWetterRauschen,
  WETTER_BEZUGSORT,
  WETTER_WELLEN,
} from "./wetterrauschen.ts";

const { wellen, gewichte } = WETTER_WELLEN.regen;

/** Größte Abweichung von der Gleichverteilung, in zehn Fächern. */
function schiefe(werte: number[]): number {
  const faecher = Array(10).fill(0);
  // Each value adds 10 / n, so an even spread gives every Fach 1 and the function 0. Math.min
  // keeps a value of exactly 1 in the last Fach.
  for (const wert of werte) faecher[Math.min(9, Math.floor(wert * 10))] += 10 / werte.length;
  return Math.max(...faecher.map((anteil) => Math.abs(anteil - 1)));
}

it("findet in den mitgelieferten Daten genau die Verteilungen, die es sonst rechnete", () => {
  const datei = JSON.parse(readFileSync(new URL("../../../data/wetterverteilungen.json", import.meta.url), "utf8"));
  expect(datei).toEqual(rechneVerteilungen());
});

describe("Wetterrauschen", () => {
  it("hasht auch Produkte jenseits von 2^53 wie festgelegt", () => {
    const WORT = 2n ** 32n;
    for (const [i, saat] of [
      [0, 1],
      [482_113, 12],
      [-7, 1_123_004],
      [966_000, 1_100_000],
    ]) {
      const n = BigInt.asUintN(32, BigInt(i) * 374761393n + BigInt(saat) * 668265263n);
      const m = BigInt.asIntN(32, n ^ (n >> 13n));
      // The product has to be formed in doubles here: an exact BigInt multiplication would keep
      // low bits that the rounding in hasheWetter loses.
      const k = BigInt.asUintN(32, BigInt(Number(m) * 1274126177));
      expect(hasheWetter(i, saat)).toBe(Number(k ^ (k >> 16n)) / Number(WORT));
    }
  });

  it("verteilt jeden Kanal gleichmäßig, auch gemischt und über der Karte", () => {
    const ort = erzeugeWetterOrt({ breite: 45.5, laenge: 6.2 });
    const stunden = Array.from({ length: 6000 }, (_, i) => 300_000 + i * 97.3);
    expect(schiefe(stunden.map((st) => rechneGleichRauschen(st, 60, wellen, gewichte)))).toBeLessThan(0.2);
    expect(schiefe(stunden.map((st) => rechneWetterRauschen(st, ort, 59, wellen, gewichte)))).toBeLessThan(0.2);
    expect(gleicheVerteilungAn(-1, wellen, gewichte)).toBe(0);
    expect(gleicheVerteilungAn(2, wellen, gewichte)).toBe(1);
    expect([0, 1].map((w) => mischeGleichverteilt(0.2, 0.9, w))).toEqual([0.2, 0.9]);
  });

  it("ist nah beieinander ähnlich und weit entfernt ein anderes", () => {
    const bei = (breite: number, laenge: number) => {
      const ort = erzeugeWetterOrt({ breite, laenge });
      return Array.from({ length: 400 }, (_, i) => rechneWetterRauschen(490_000 + i * 11, ort, 59, wellen, gewichte));
    };
    const basel = bei(47.55, 7.59);
    const abstand = (andere: number[]) =>
      andere.reduce((summe, wert, i) => summe + Math.abs(wert - basel[i]), 0) / basel.length;
    expect(bei(47.55, 7.59)).toEqual(basel);
    // Two unrelated even series differ by 1/3 on average, so below 0.12 means clearly alike and
    // above 0.25 close to unrelated.
    expect(abstand(bei(47.5, 7.7))).toBeLessThan(0.12);
    expect(abstand(bei(54.7, 20.5))).toBeGreaterThan(0.25);
  });

  it("kennt die Normalverteilung in beiden Richtungen", () => {
    for (const p of [0.001, 0.02, 0.3, 0.5, 0.9, 0.9999]) {
      expect(rechneNormalVerteilung(rechneNormalQuantil(p))).toBeCloseTo(p, 6);
    }
    expect(rechneNormalQuantil(0.975)).toBeCloseTo(1.96, 3);
  });

  it("nimmt ohne Ort den Bezugsort und gibt zwischendurch frei", () => {
    expect(erzeugeWetterOrt(1)).toEqual(erzeugeWetterOrt(WETTER_BEZUGSORT));
    let pausen = 0;
    // Drawing eight series with 11 pauses each already gives 88 pauses, before the merging adds
    // more. A finished table would give none.
    const bau = baueVerteilungInStuecken({ wellen: [33, 5], gewichte: [1, 0.5] });
    while (!bau.next().done) pausen++;
    expect(pausen).toBeGreaterThan(50);
  });
});
