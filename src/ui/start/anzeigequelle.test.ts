/*
 * Checks the two-channel display clock, the source that stores display states and calls listeners,
 * and the shallow comparison. The clock is fed frame times by hand and answers with the channels
 * due; the source is then told which channels to update. Both run without a browser or React.
 */
import { describe, expect, it, vi } from "vitest";
import type { Anzeigestand } from "../../spiel/auskunft/anzeigestand.ts";
import { Anzeigequelle, Anzeigetakt, flachGleich, type Kanal } from "./anzeigequelle.ts";

const stand = (geldEuro: number) => ({ geldEuro }) as Anzeigestand;

describe("Anzeigetakt", () => {
  it("meldet bei 60 Bildern etwa 20- und 5-mal je Sekunde, nie beides im selben Bild", () => {
    const takt = new Anzeigetakt();
    const folge = Array.from({ length: 600 }, () => takt.schritt(1 / 60));
    const zaehle = (kanal: Kanal) => folge.filter((kanaele) => kanaele.includes(kanal)).length;
    // The bounds are 600/3 and 600/4: 1/20 s takes three frames of 1/60 s, or four if the
    // floating-point sum falls just short.
    expect(zaehle("schnell")).toBeGreaterThanOrEqual(150);
    expect(zaehle("schnell")).toBeLessThanOrEqual(200);
    expect(zaehle("langsam")).toBeGreaterThanOrEqual(40);
    expect(zaehle("langsam")).toBeLessThanOrEqual(50);
    expect(folge.filter((kanaele) => kanaele.length > 1)).toEqual([]);
  });

  it("meldet beides zusammen, wenn das langsame einen ganzen schnellen Takt überfällig ist", () => {
    // When the fast channel is due, the slow one needs 0.2 + 0.05 s. So 0.3 s releases both, while
    // 0.22 s holds the slow one back.
    expect(new Anzeigetakt().schritt(0.3)).toEqual(["schnell", "langsam"]);
    expect(new Anzeigetakt().schritt(0.22)).toEqual(["schnell"]);
  });
});

describe("Anzeigequelle", () => {
  it("setzt erst alle Kanäle und ruft dann; wer sich dabei abmeldet, stört die anderen nicht", () => {
    const quelle = new Anzeigequelle(stand(1));
    const gesehen: number[] = [];
    const beende = quelle.abonniere("schnell", () => {
      gesehen.push(quelle.jetzt("langsam").geldEuro);
      beende();
    });
    const zweiter = vi.fn();
    quelle.abonniere("schnell", zweiter);
    // The fast listener already reads 2 on the slow channel, because both states are set before
    // the first call.
    quelle.melde(stand(2), ["schnell", "langsam"]);
    quelle.melde(stand(3), ["schnell"]);
    expect(gesehen).toEqual([2]);
    expect(zweiter).toHaveBeenCalledTimes(2);
    expect(quelle.anzahlHoerer("schnell")).toBe(1);
    expect([quelle.jetzt().geldEuro, quelle.jetzt("langsam").geldEuro]).toEqual([3, 2]);
  });
});

// Comparison is by Object.is, so NaN equals itself and 0 differs from -0. Nested objects must be
// identical, and equal key counts are not enough if the names differ.
it.each([
  [Number.NaN, Number.NaN, true],
  [{ a: 1, b: "x" }, { b: "x", a: 1 }, true],
  [{ a: undefined }, { b: undefined }, false],
  [{ a: {} }, { a: {} }, false],
  [[1, 2], [1, 2], true],
  [["x"], { 0: "x" }, false],
  [null, {}, false],
  [0, -0, false],
])("flachGleich(%o, %o) ist %s", (a, b, gleich) => {
  expect(flachGleich(a, b)).toBe(gleich);
});
