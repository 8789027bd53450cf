/*
 * Checks the drawing helpers through the SVG text they return, mostly by counting pieces or
 * reading coordinates back. The cases cover what appears at which scale, mirroring, division into
 * whole fields, clipping at roof edges and the sparing use of random numbers. Most of them share a
 * pen that is 100 m wide, so its argument is simply pixels per metre.
 */
import { describe, expect, it, vi } from "vitest";
import { rechteckUmriss } from "../stift/umriss.ts";
import { zeichneDachdeckung, zeichneRautendach } from "./deckung.ts";
import { eigenerZufall } from "./eigenzufall.ts";
import { zeichneBogenfries, zeichneLisenen } from "./fries.ts";
import { legeHelmSchuppen, zeichneMasswerkHelm } from "./helme.ts";
import { zeichneZiegelreihen } from "./kirche/kirchendach.ts";
import { neuerKirchenstift } from "./kirche/kirchenstift.ts";
import { type Massstift, massstab } from "./massstab.ts";
import { zeichneBruchsteinfugen, zeichneQuaderfugen } from "./mauerwerk.ts";
import { zeichneStatue } from "./statue.ts";
import { zeichneKrabben } from "./strebewerk.ts";
import { zeichneZinnen } from "./zinnen.ts";

/** 100 m breit, mit so vielen Pixeln je Meter. */
const stift = (jeMeter: number, spiegel = false) => massstab(0, 0, 100 * jeMeter, 100, { spiegel });
/**
 * Counts how often a piece of text occurs: n occurrences split a string into n + 1 parts.
 */
const zahlVon = (text: string, stueck: string) => text.split(stueck).length - 1;
const STEIN = "#b8ab94";

describe("der Stift", () => {
  it("wählt die Feinheit nach dem Maßstab und lässt nur ganz grob Winziges weg", () => {
    expect([1, 1.6, 3.9, 4].map((e) => stift(e).fein)).toEqual([0, 1, 1, 2]);
    // At the coarsest level a box of half a pixel vanishes, while the same area drawn as a polygon
    // stays.
    expect(stift(1).kasten(0, 0, 0.5, 0.5, STEIN)).toBe("");
    expect(stift(1).eck(rechteckUmriss(0, 0.5, 0, 0.5), STEIN)).not.toBe("");
    expect(stift(2).kasten(0, 0, 0.1, 0.1, STEIN)).not.toBe("");
  });

  it("spiegelt Kästen mit ihrer ganzen Breite, auch in der Kirche", () => {
    // The mirrored left edge is 100 - 1 - 2 = 97; without subtracting the width the box would
    // start at 99. y is negative because SVG counts downwards.
    expect(stift(1, true).kasten(1, 0, 2, 3, STEIN, false)).toBe(
      `<rect x="97" y="-3" width="2" height="3" fill="${STEIN}"/>`,
    );
    expect(neuerKirchenstift(0, 0, 100, 100, true).kasten(1, 0, 2, 3, STEIN)).toContain('x="97" y="-3" width="2"');
  });
});

it.each<[string, (s: Massstift) => string, number]>([
  ["Quaderfugen", (s) => zeichneQuaderfugen(s, 0, 5, 0, 5), 1],
  ["Bogenfries", (s) => zeichneBogenfries(s, 0, 7, 5, 1.4, STEIN), 1],
  ["Deckung", (s) => zeichneDachdeckung(s, 0, 0, 10, 8, 2, 8), 1],
  ["Bruchstein", (s) => zeichneBruchsteinfugen(s, 0, 5, 0, 5, eigenerZufall(3)), 2],
  ["Statue", (s) => zeichneStatue(s, 0, 0, 2), 2],
  ["Krabben", (s) => zeichneKrabben(s, 0, 0, 2, 8, STEIN), 2],
])("%s erscheint erst ab ihrer Feinheit", (_, zeichne, ab) => {
  // The three scales stand for fineness 0, 1 and 2, so the index of the first non-empty drawing is
  // the level itself; -1 would mean that nothing ever appears.
  expect([1, 2, 18].findIndex((e) => zeichne(stift(e)) !== "")).toBe(ab);
});

it("verbraucht für Fugen, die es nicht zeichnet, keinen Zufall", () => {
  const zufall = vi.fn(() => 0.5);
  // Scale 2 is one level too coarse for rubble joints. A number drawn here would shift all later
  // random details between two zoom levels.
  zeichneBruchsteinfugen(stift(2), 0, 5, 0, 5, zufall);
  expect(zufall).not.toHaveBeenCalled();
});

it("teilt Friese, Lisenen und Zinnen in ganze Felder", () => {
  const s = stift(10);
  // Fields of 1.4 fit five times into 7; 6.3 would be 4.5 and gets five narrower ones, and even
  // 0.3 keeps one.
  expect([7, 6.3, 0.3].map((w) => zahlVon(zeichneBogenfries(s, 0, w, 5, 1.4, STEIN), "Q"))).toEqual([5, 5, 1]);
  const kanten = [...zeichneLisenen(s, 0, 20, 0, 5, 4, STEIN).matchAll(/ x="([\d.]+)"/g)].map(([, x]) => Number(x));
  // Left edges in pixels of strips 7 wide: the outer two are flush with 0 and 200, the inner ones
  // centred on 50, 100 and 150.
  expect(kanten).toEqual([0, 46.5, 96.5, 146.5, 193]);
  expect(zeichneZinnen(s, 0, 1, 0, 1, 2, STEIN)).toContain("-5,0 -5,-10 15,-10 15,0");
});

it("locht einen Helm nur, wo das Loch ganz in einer Hälfte liegt", () => {
  const s = stift(10);
  const schuppen = legeHelmSchuppen(s, 0, 0, 3.5, 22.3);
  // Counts the rows by the distinct heights of the scales' first points.
  expect(new Set(schuppen.map(([[, y]]) => y)).size).toBe(11);
  const ringe = (x: number) =>
    zahlVon(zeichneMasswerkHelm(s, 0, 0, 4, 20, STEIN, [rechteckUmriss(x, x + 1, 1, 2)]), "Z");
  expect([ringe(-2), ringe(0), ringe(2)]).toEqual([4, 3, 5]);
});

it("hält jede Raute auf dem Dach, auch wenn es spitz zuläuft", () => {
  const dach = zeichneRautendach(stift(10), 0, 0, 8, 16, 4, 4, ["#ffffff", "#0000ff"]);
  // Reads the path points back into metres: ten pixels each, with y turned upright again.
  const punkte = [...dach.matchAll(/[ML](-?[\d.]+) (-?[\d.]+)/g)].map(([, x, y]) => [Number(x) / 10, -Number(y) / 10]);
  // Makes sure there are points at all, since the empty list below would otherwise also pass for
  // an empty drawing.
  expect(punkte.length).toBeGreaterThan(60);
  // The roof's half width at height y is 4 - y / 4, so 2 at height 8; the extra 0.01 allows for
  // rounded coordinates.
  expect(punkte.filter(([x, y]) => y < 0 || Math.abs(x - 4) > 4.01 - y / 4)).toEqual([]);
});

it("lässt ein zu flaches Kirchendach ohne Reihen, aber gültig", () => {
  // A lone move command draws nothing but is valid path data, unlike a path that starts with
  // something else.
  expect(zeichneZiegelreihen(neuerKirchenstift(0, 0, 100, 10), 0, 1, 9, 1, 1, 9, 0.9)).toContain('d="M10 0"');
});
