/*
 * Compares the SVG text and figures that the drawing helpers return with fixed expected values, so
 * a changed rounding, sign or attribute order shows up at once. Most cases draw with a fresh metre
 * pen; others call the profile, span and colour functions directly. The quality level in
 * `zeichenwahl` is state shared by the whole module: some tests set it midway and expect the calls
 * after it to follow, and a hook puts it back after each test.
 */
import { afterEach, describe, expect, it } from "vitest";
import { neuerEinheitsstift } from "./einheitsstift.ts";
import { mischeBaufarbe, skaliereFarbe } from "./farbe.ts";
import { bindeGuete, bindeNennbreite, gueteAnteil, strichbreiteFuer, zeichenwahl } from "./kern.ts";
import { fangeKoepfe, merkeKaminkopf, merkeKopfpunkt } from "./kopfpunkte.ts";
import { hebeStift, neuerMeterstift } from "./meterstift.ts";
import { findeProfilMinimum } from "./profil.ts";
import { formatiereZahl } from "./svgtext.ts";
import { spanneBeiHoehe, zeichneRundbogen } from "./umriss.ts";
import { dreieck, senkrechte } from "./weg.ts";

/**
 * One metre becomes 10 px here and heights turn negative: a box from y 2 with height 4 has its top
 * edge at -(2 + 4) * 10 = -60.
 */
const stift = () => neuerMeterstift(0, 0, 200, 20);

afterEach(() => {
  zeichenwahl.guete = "voll";
});

describe("Stifte", () => {
  it("schreiben Zahlen kurz und Elemente so, wie die Patina sie liest", () => {
    // The last value rounds to negative zero, which `String` writes as "0" without a sign.
    expect([0.125, 3, -0.004].map(formatiereZahl)).toEqual(["0.13", "3", "0"]);
    expect(stift().kasten(1, 2, 3, 4, "#abc", false)).toBe(
      '<rect x="10" y="-60" width="30" height="40" fill="#abc" />',
    );
    expect(stift().bogen(0, 0, 1, 2, "#abc")).toContain('d="M0 0 v-15 a5 5 0 0 1 10 0 v15 Z"');
  });

  it("lassen in kleinen Bildern Feines weg", () => {
    // An omitted shape comes back as an empty string, so `Boolean` tells drawn from dropped.
    const bleibt = (px: number) => {
      const { strich, kasten } = neuerEinheitsstift(0, 0, px);
      return [
        ...[0.6, 1, 1.6].map((gewicht) => strich(0, 0, 1, 1, "#000", gewicht)),
        kasten(0, 0, 0.01, 0.01, "#000"),
      ].map(Boolean);
    };
    expect([50, 60, 120].map(bleibt)).toEqual([
      [false, false, true, false],
      [false, true, true, true],
      [true, true, true, true],
    ]);
  });

  it("dünnen Texturen nach der Güte aus, Balken nie", () => {
    const linien = (dicke: number) =>
      stift()
        .buendel(senkrechte([1, 2, 3], 0, 1), "#000", dicke)
        .match(/M\d+/g);
    zeichenwahl.guete = "mittel";
    expect(linien(0.05)).toEqual(["M10", "M30"]);
    // All four strokes must come from one pen, since `stift()` makes a new one per call. The 0.6
    // strokes are expected to alternate: drawn, dropped, drawn.
    const { strich } = stift();
    expect([0.6, 1, 0.6, 0.6].map((gewicht) => !!strich(0, 0, 1, 1, "#000", gewicht))).toEqual([
      true,
      true,
      false,
      true,
    ]);
    zeichenwahl.guete = "leicht";
    expect([linien(0.05), linien(0.16)]).toEqual([null, ["M10", "M20", "M30"]]);
  });

  it("zeichnen angehoben dasselbe wie auf höherem Boden", () => {
    const alles = (s: ReturnType<typeof stift>) =>
      s.eck(dreieck(0, 2, 0, 1), "#000") +
      s.kasten(0, 0, 1, 1, "#000") +
      s.kreis(1, 1, 1, "#000") +
      s.bogen(0, 0, 1, 2, "#000") +
      s.strich(0, 0, 1, 1, "#000") +
      s.buendel([[0, 0, 1, 1]], "#000", 0.2) +
      zeichneRundbogen(s, 0, 0, 1, 2, "#000");
    expect(alles(hebeStift(stift(), 4))).toBe(alles(neuerMeterstift(0, -40, 200, 20)));
  });
});

describe("Bindungen", () => {
  it("gelten nur im Zeichner, auch wenn er scheitert", () => {
    const scheitert = bindeNennbreite(30, () => {
      throw new Error("kaputt");
    });
    const breite = bindeNennbreite(20, () => {
      // The failing call runs inside the binding to 20, so the width read next shows whether 20
      // came back after the throw.
      expect(scheitert).toThrow("kaputt");
      return strichbreiteFuer(360);
    });
    expect([breite(), strichbreiteFuer(360)]).toEqual([expect.closeTo(1.35), 1.8]);
  });

  it("heben die Güte und senken sie nie", () => {
    const anteil = bindeGuete({ textur: "mittel" }, () => gueteAnteil("textur"));
    expect(anteil()).toBe(1);
    zeichenwahl.guete = "leicht";
    expect([anteil(), gueteAnteil("textur")]).toEqual([0.5, 0]);
  });
});

it("Kaminköpfe zählen einmal und nur in ihrer Sammlung", () => {
  const koepfe = fangeKoepfe(() => {
    for (const [x, y] of [
      [100, 50],
      [105, 70],
      [105, 99],
    ])
      merkeKopfpunkt(x, y, 10, 1);
    // The inner collection takes this point for itself; it must not turn up in `koepfe`.
    fangeKoepfe(() => merkeKopfpunkt(0, 0, 1, 0));
    merkeKaminkopf(hebeStift(stift(), 1), 2, 5, 1);
  });
  expect(koepfe).toEqual([
    [100, 50, 10, 1],
    [105, 99, 10, 1],
    [20, -60, 10, 1],
  ]);
});

it("ein niedriger Rundbogen wird flach, statt über seinen Scheitel zu steigen", () => {
  const zahlen = /d="(.*?)"/.exec(zeichneRundbogen(stift(), 0, 0, 10, 1, "#000"))![1].match(/-?[\d.]+/g)!;
  // The path holds x and y in pairs, so the odd positions are the heights, curve handles included.
  const hoehen = zahlen.map(Number).filter((_, i) => i % 2);
  expect([Math.min(...hoehen), Math.max(...hoehen)]).toEqual([-10, 0]);
});

it("Spannen und Farben", () => {
  // At height 2 the triangle is just its tip, a span without width, which counts as `undefined`.
  expect([1, 2, 3].map((y) => spanneBeiHoehe(dreieck(0, 4, 0, 2), y))).toEqual([[1, 3], undefined, undefined]);
  expect([mischeBaufarbe("#000000", "#FFFFFF", 0.5), mischeBaufarbe("wand", "#ffffff", 0.5)]).toEqual([
    "#808080",
    "wand",
  ]);
  expect(skaliereFarbe("#f08001", 2)).toBe("#ffff02");
});

it("findet auch eine schmale Kerbe im Profil", () => {
  const profil = [
    [0, 9],
    [50, 9],
    [50.1, 2],
    [50.2, 9],
    [100, 9],
  ] as const;
  // Sampling steps by 99 / 24 = 4.125 and goes from 46.375 to 50.5, past the notch; the 2 comes
  // from the profile's own corner points.
  expect(findeProfilMinimum(profil, 1, 100)).toBe(2);
});
