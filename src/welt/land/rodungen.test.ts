/*
 * Checks where hillside farms land and which ground their pastures clear, on terrain whose height
 * depends on z alone. The farm found in one square feeds the pasture checks, first through a
 * neighbouring box and then through a list holding just that farm.
 */
import { expect, it } from "vitest";
import { testgegend } from "../gegend/gegend.testhilfe.ts";
import { aufBergweide, berghoefeUm, berghofIn } from "./rodungen.ts";

/** Ein Steilhang, der alle 400 m von z = 80 bis 280 sanft wird. */
const hang = (_: number, z: number) => {
  const imQuadrat = z - 400 * Math.floor(z / 400);
  const sanft = Math.min(200, Math.max(0, imQuadrat - 80));
  // A square climbs 0.6 · 200 + 0.2 · 200 = 160 m, the same step the next square starts with, so
  // the slope has no jump.
  return 500 + 160 * Math.floor(z / 400) + 0.6 * (imQuadrat - sanft) + 0.2 * sanft;
};
const QUADRATE = Array.from({ length: 12 }, (_, ci) => ci);

it("stellt Berghöfe an die sanften Hänge des dunklen Gebirges, und ihre Weide ist gerodet", () => {
  const gegend = testgegend(["A", "B"], hang, { nadelwald: () => true });
  const hoefe = QUADRATE.map((ci) => berghofIn(gegend, ci, 0)).filter((hof) => hof !== undefined);
  expect(hoefe.length).toBeGreaterThan(5);
  expect(hoefe.filter(([, z]) => z < 80 || z > 280)).toEqual([]);
  const [x, z] = hoefe[0];
  // Auch der Nachbarblock kennt ihn, wenn die Weide hinüberreicht.
  const imNachbarn = berghoefeUm(gegend, x + 50, z - 1000, 2000);
  // U = 0.5 gives a pasture radius of 105 · (0.65 + 0.35) = 105 m, so 55 m lies inside.
  const weide = { x: x + 55, z, steigung: 0.2, gleisM: 400, U: 0.5 };
  expect(aufBergweide(imNachbarn, weide)).toBe(true);
  expect(aufBergweide(imNachbarn, { ...weide, steigung: 0.6 })).toBe(false);
  expect(aufBergweide(imNachbarn, { ...weide, gleisM: 60 })).toBe(false);
  // Just one farm is passed, since a neighbour near x + 400 would be about 100 m away and clear
  // the spot too.
  expect(aufBergweide([[x, z]], { ...weide, x: x + 300 })).toBe(false);
});

it("rodet weder Laubwald noch Steilhang", () => {
  const laubwald = testgegend(["A", "B"], hang, { nadelwald: () => false });
  const steil = testgegend(["A", "B"], (_, z) => 500 + 0.6 * z, { nadelwald: () => true });
  for (const gegend of [laubwald, steil])
    expect(QUADRATE.map((ci) => berghofIn(gegend, ci, 0)).filter(Boolean)).toEqual([]);
});
