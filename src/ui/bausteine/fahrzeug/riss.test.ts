import { beforeAll, describe, expect, it } from "vitest";
import { ladeTestdaten } from "../../../zug/daten/spieldaten.testhilfe";
import { zugtypen } from "../../../zug/lok/lokModelle";
import { lokRiss } from "./lokriss";
import { stangenformen } from "./riss";
import { wagenart, wagenRiss } from "./wagenriss";

beforeAll(ladeTestdaten);

const punkte = (d: string) => [...d.matchAll(/(-?[\d.]+) (-?[\d.]+)/g)].map(([, x, y]) => [Number(x), Number(y)]);

describe("Seitenriss der Loks", () => {
  it("steht für jede Lok des Katalogs in ihrer Länge auf der Schiene", () => {
    for (const [id, lok] of Object.entries(zugtypen)) {
      const { laenge, raeder, formen } = lokRiss(id);
      expect(laenge, id).toBeCloseTo(lok.laenge_mit_tender_m * 100, 0);
      expect(formen.map(({ d }) => d).join(""), id).not.toMatch(/NaN|undefined|Infinity/);
      for (const { x, r } of raeder) {
        expect(x - r, id).toBeGreaterThan(0);
        expect(x + r, id).toBeLessThan(laenge);
      }
    }
  });

  it("nimmt den Durchmesser der Treibräder aus dem Katalog", () => {
    expect(lokRiss("t3").raeder.map(({ r }) => r)).toEqual([55, 55, 55]);
  });

  it("hält die Treibstange bei jeder Kurbelstellung gleich lang", () => {
    const { triebwerk } = lokRiss("prs3");
    const laengen = [0, 1, 2, 3, 4, 5, 6].map((winkel) => {
      const [, treibstange] = stangenformen(triebwerk!, winkel);
      const [[ax, ay], [bx, by]] = punkte(treibstange.d);
      return Math.hypot(ax - bx, ay - by);
    });
    expect(Math.max(...laengen) - Math.min(...laengen)).toBeLessThan(0.5);
  });
});

describe("Seitenriss der Wagen", () => {
  it.each([
    ["Leerwagen:offen", "offen"],
    ["Kohle", "offen"],
    ["Kranwagen:hinten", "kran"],
    ["Personenwagen:dzug", "personen"],
    ["Depotwagen", "depot"],
    ["gibt es nicht", "gedeckt"],
  ])("%s sieht aus wie %s", (bild, art) => {
    expect(wagenart(bild)).toBe(art);
  });

  it("kennt Länge, Achsen, Bremserhaus und Ladung", () => {
    expect(wagenRiss("Personenwagen:dzug")).toMatchObject({ laenge: 1880, raeder: { length: 4 } });
    expect(wagenRiss("Personenwagen:dreiachser").raeder).toHaveLength(3);
    const leer = wagenRiss("Leerwagen:offen");
    expect(wagenRiss("Leerwagen:offen", true).laenge).toBe(leer.laenge + 110);
    expect(wagenRiss("Leerwagen:offen^BH")).toBe(wagenRiss("Leerwagen:offen", true));
    expect(leer.formen.some(({ ton }) => ton === "last")).toBe(false);
    expect(wagenRiss("Kohle").formen.some(({ ton }) => ton === "last")).toBe(true);
  });
});
