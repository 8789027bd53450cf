/*
 * Checks where the tower clock hangs and that no dark opening overlaps it. Each case draws a whole
 * tower with a 20 m shaft, then reads the clock and the openings back out of the SVG.
 */
import { expect, it } from "vitest";
import { HOF_LOCHFARBE } from "../../haus/festfarben.ts";
import { loeseBaupalette } from "../../haus/palette.ts";
import { liesElemente, liesSvgAttribut, teilpfadKaesten } from "../../patina/lesen.ts";
import { neuerMeterstift } from "../../stift/meterstift.ts";
import type { Teilangaben } from "../teilangaben.ts";
import { zeichneTurmteil } from "./turm.ts";

// Openings in the shaft start at 20 - 2.8 = 17.2. A clock of radius 0.85 below them sits at 17.2 -
// 0.35 - 0.85 = 16; with room beside them it stays at 20 - 1.8 = 18.2.
it.each<[string, number, Partial<Teilangaben["turm"]>, number]>([
  ["unter der einen Schallöffnung", 5, { schall: 1 }, 16],
  ["zwischen zweien", 7, { schall: 2 }, 18.2],
  ["unter zweien, die zu eng stehen", 5, { schall: 2 }, 16],
  ["unter der Glockenstube", 5, { schall: 1, oben: { w: 4, h: 4 } }, 18.2],
])("die Turmuhr hängt %s", (_, w, angaben, hoehe) => {
  const zufall = () => 0.5;
  const palette = { ...loeseBaupalette({}, zufall), zufall, kreuz: false };
  // Ein Pixel ist ein Zentimeter.
  const stift = neuerMeterstift(0, 0, 1000, 10);
  const svg = zeichneTurmteil(stift, { u: 0, w, h: 20, uhr: true, helm: "flach", ...angaben }, palette, "#123456");
  // Takes the first circle in the drawing as the clock face. SVG heights grow downwards, hence the
  // minus sign below.
  const [x, y, r] = /<circle cx="(\S+)" cy="(\S+)" r="(\S+)"/.exec(svg)!.slice(1).map(Number);
  expect(-y / 100).toBeCloseTo(hoehe);
  const verdeckt = liesElemente(svg)
    .filter(({ art, fuellung }) => art === "path" && fuellung === HOF_LOCHFARBE)
    .flatMap(({ text }) => teilpfadKaesten(liesSvgAttribut(text, "d")!))
    .filter((o) => o.x < x + r && o.x + o.w > x - r && o.y < y + r && o.y + o.h > y - r);
  expect(verdeckt).toEqual([]);
});
