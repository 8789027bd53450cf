/*
 * Checks where supports stand along a piece of track, of which kind they are and what neighbouring
 * pieces share. Each test builds small artificial lines, puts them into a fake context through
 * `netz` and compares the plan, mostly in the short text form of `kurz`. Electrification is
 * switched on mid-test through a set that the context reads live, followed by
 * `vergissStuetzen(false)` and a new plan.
 */
import { beforeEach, expect, it } from "vitest";
import type { Fahrleitungskontext, Stuecklinie } from "./kontext.ts";
import { stueckPunkt } from "./stuecklinie.ts";
import { mastFuesseBei, planeStuetzen, vergissStuetzen } from "./stuetzenplan.ts";

/**
 * Samples lie 2 m apart, so the length must be even: 100 m gives n = 50 and 51 samples, all at
 * height 400.
 */
function linie(laenge: number, ort: (s: number) => [number, number]): Stuecklinie {
  const n = laenge / 2;
  const werte = (achse: number) => Float64Array.from({ length: n + 1 }, (_, i) => ort(2 * i)[achse]);
  return { n, schritt: 2, x: werte(0), z: werte(1), h: new Float32Array(n + 1).fill(400) };
}

const gerade = (laenge: number, z = 0) => linie(laenge, (s) => [s, z]);
/**
 * Takes metres and marks samples, end excluded: 40 to 60 sets samples 20 to 29. The 400 entries
 * outlast the longest line here, which has 151 samples.
 */
const marken = (von: number, bis: number) => () => new Uint8Array(400).fill(1, von / 2, bis / 2);

function netz(linien: Record<string, Stuecklinie>, anders: Partial<Fahrleitungskontext> = {}): Fahrleitungskontext {
  return {
    SO: 0.55,
    // Ignores the box and offers every line, so the plan itself has to sort out which neighbours
    // matter.
    netzIn: () => Object.keys(linien),
    gleis: (key) => linien[key],
    *verdeckt() {
      yield;
      return marken(0, 0)();
    },
    bruecke: marken(0, 0),
    tunnel: marken(0, 0),
    boegen: () => [],
    boden: () => 399,
    aufStrasse: () => false,
    elektrisch: () => true,
    bahnsteig: () => [0, 0],
    baustellen: () => null,
    bau: () => null,
    ...anders,
  };
}

/**
 * One support becomes "s kind left right". A missing side leaves its place empty, so "0 fremd  5"
 * with two spaces means nothing on the left and 5 on the right.
 */
const kurz = (kontext: Fahrleitungskontext, key: string) =>
  planeStuetzen(kontext, key).stuetzen.map(({ s, art, seiten }) =>
    [Math.round(s), art, ...seiten.map((m) => m?.quer)].join(" ").trim(),
  );

// The keys A and B recur with different lines from test to test, so nothing planned earlier may
// carry over.
beforeEach(() => vergissStuetzen());

// With spans of at most 60 m, 100 m need two fields and a mast at 50. A platform end at 30 leaves
// 70 m, halved at 65. Given building sites are taken as they are, even with 65 m between them.
it.each([
  ["wo der Kran hält", 100, { baustellen: () => [0, 35, 100] }, ["0 mast -5 5", "35 mast -5 5", "100 mast -5 5"]],
  ["auf freier Strecke", 100, {}, ["0 mast -5 5", "50 mast -5 5", "100 mast -5 5"]],
  [
    "am Ende des Bahnsteigs",
    100,
    { bahnsteig: () => [30, 0] },
    ["0 mast -5 5", "30 mast -5 5", "65 mast -5 5", "100 mast -5 5"],
  ],
  ["im Tunnel", 100, { tunnel: marken(40, 60) }, ["0 mast -5 5", "50 decke", "100 mast -5 5"]],
  ["auf kurzer Brücke", 120, { bruecke: marken(30, 90) }, ["0 mast -5 5", "60 frei", "120 mast -5 5"]],
  ["auf langer Brücke", 120, { bruecke: marken(10, 110) }, ["0 mast -5 5", "60 mast -5 5", "120 mast -5 5"]],
] as [string, number, Partial<Fahrleitungskontext>, string[]][])("stellt Stützen %s", (_, laenge, anders, soll) => {
  expect(kurz(netz({ A: gerade(laenge) }, anders), "A")).toEqual(soll);
});

it("rückt die Masten im Bogen so dicht, dass der Draht über dem Gleis bleibt", () => {
  const bogen = linie(300, (s) => [300 * Math.sin(s / 300), 300 * Math.cos(s / 300)]);
  const [a, b] = planeStuetzen(netz({ A: bogen }), "A").stuetzen;
  const [p, q, mitte] = [a.s, b.s, (a.s + b.s) / 2].map((s) => stueckPunkt(bogen, s, 0));
  // Distance from the middle of the chord to the track. On a radius of 300 m, nine fields would
  // give about 0.46 m, ten give 0.375 m.
  const abweichung = Math.hypot((p.x + q.x) / 2 - mitte.x, (p.z + q.z) / 2 - mitte.z);
  expect(abweichung).toBeLessThan(0.4);
  // The lower bound catches masts set needlessly close: 25 m apart would give only about 0.26 m.
  expect(abweichung).toBeGreaterThan(0.3);
});

it("spannt über zwei enge Linien ein Joch, das nur die erste baut", () => {
  const kontext = netz({ A: gerade(100), B: gerade(100, 8) });
  expect(kurz(kontext, "B")).toEqual(["0 fremd", "50 fremd", "100 fremd"]);
  const [, { az, bz, gleise }] = planeStuetzen(kontext, "A").joche;
  // The posts stand 5 m outside the outer axes, at 0 - 5 and 8 + 5; the tracks lie 1.75 m either
  // side of each axis.
  expect([az, bz, ...gleise.map(({ z }) => z)]).toEqual([-5, 13, -1.75, 1.75, 6.25, 9.75]);
});

it("stellt eigene Stützen, wo die des engen Nachbarn zu weit auseinander stehen", () => {
  const strom = new Set(["B"]);
  const kontext = netz(
    { A: gerade(100), B: gerade(100, 8) },
    { elektrisch: (key) => strom.has(key), baustellen: (key) => (key === "A" ? [0, 100] : [0, 50, 100]) },
  );
  expect(kurz(kontext, "B")).toEqual(["0 joch", "50 joch", "100 joch"]);
  strom.add("A");
  vergissStuetzen(false);
  // The supports of A at 0 and 100 now serve B too. At 50 the nearest of them is 50 m off, beyond
  // the 22 m that suffice, so B keeps its own.
  expect(kurz(kontext, "B")).toEqual(["0 fremd", "50 joch", "100 fremd"]);
  expect(planeStuetzen(kontext, "B").joche[0].gleise.map(({ z }) => z)).toEqual([6.25, 9.75]);
});

it("teilt Mittelmasten, und keine Stelle rückt, wenn der Nachbar Strom bekommt", () => {
  const strom = new Set(["B"]);
  const kontext = netz({ A: gerade(100), B: gerade(100, 10) }, { elektrisch: (key) => strom.has(key) });
  expect(kurz(kontext, "B")).toEqual(["0 mast -5 5", "50 mast -5 5", "100 mast -5 5"]);
  strom.add("A");
  vergissStuetzen(false);
  expect(kurz(kontext, "B")).toEqual(["0 fremd  5", "50 fremd  5", "100 fremd  5"]);
  // A's right mast at z = 5 is also where B's left one would stand. From there to B's nearer track
  // at 10 - 1.75 = 8.25 the second arm measures 3.25.
  expect(planeStuetzen(kontext, "A").stuetzen[1].seiten).toEqual([{ quer: -5 }, { quer: 5, mitte: 3.25 }]);
  expect(mastFuesseBei(kontext, 51, 14, 3)).toEqual([{ x: 50, y: 399.25, z: 15 }]);
});

it("stellt keinen Mast auf eine Straße, die das Gleis quert", () => {
  const kontext = netz({ A: gerade(100) }, { aufStrasse: (x) => Math.abs(x - 52) < 5 });
  // The plan keeps its position at 50; only the foot moves, to 46, clear of the road that covers x
  // between 47 and 57.
  expect(kurz(kontext, "A")).toContain("50 mast -5 5");
  expect(mastFuesseBei(kontext, 50, 5, 7).map(({ x }) => x)).toEqual([46]);
});

it("stellt keinen Mast in ein kreuzendes Gleis, wohl aber unter ein hohes", () => {
  const quer = linie(100, (s) => [50, s - 50]);
  expect(kurz(netz({ A: gerade(100), B: quer }), "A")).toEqual(["0 mast -5 5", "100 mast -5 5"]);
  vergissStuetzen();
  // Same crossing, but 15 m higher, so the mast at 50 returns.
  const hoch = { ...quer, h: quer.h.map((h) => h + 15) };
  expect(kurz(netz({ A: gerade(100), B: hoch }), "A")).toEqual(["0 mast -5 5", "50 mast -5 5", "100 mast -5 5"]);
});
