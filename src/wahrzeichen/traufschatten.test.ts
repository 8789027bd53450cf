/*
 * Checks the trimming of eave shadows on a tiny drawing made of a wall, a shadow and a cornice,
 * all built as SVG strings. Two cases expect a shadow to be cut back to the wall, and two expect
 * the drawing to come back unchanged. Comparing whole strings also proves that the elements around
 * the shadow are copied exactly.
 */
import { expect, it } from "vitest";
import { FARBE } from "../zeichnen/elemente/farben.ts";
import { stutzeTraufschatten } from "./traufschatten.ts";

const rechteck = (x: number, y: number, w: number, h: number, farbe: string) =>
  `<rect x="${x}" y="${y}" width="${w}" height="${h}" fill="${farbe}"/>`;
/**
 * Spans x 10 to 90 and y -100 to 0; y grows downwards, so the wall stands on the zero line.
 */
const wand = rechteck(10, -100, 80, 100, "#aa8866");
/**
 * Reaches from x 2 to 98 and ends at y -100, just where the shadow begins. It is wider than the
 * wall, so the shadow would go uncut if the cornice were taken for the surface behind it.
 */
const gesims = rechteck(2, -108, 96, 8, "#ccbb99");
const schatten = (x: number, w: number) => rechteck(x, -100, w, 6, FARBE.schatten);

// In the first row the shadow runs from 5 to 95 and is cut to 10 to 90, width 80. In the second it
// runs from 40 to 100 and loses only its right end, leaving width 50; x stays at 40 but is still
// rewritten with two decimals.
it.each([
  ["ragt links und rechts über die Wand", 5, 90, "10.00", "80.00"],
  ["ragt nur rechts hinaus", 40, 60, "40.00", "50.00"],
])("stutzt einen Schatten: %s", (_, x, w, links, breite) => {
  expect(stutzeTraufschatten(wand + schatten(x, w) + gesims)).toBe(
    wand + schatten(x, w).replace(`x="${x}"`, `x="${links}"`).replace(`width="${w}"`, `width="${breite}"`) + gesims,
  );
});

it("lässt einen Schatten, der ganz auf der Wand liegt oder dem nichts dahinter steht", () => {
  // The first shadow, 20 to 50, lies within the wall. The second, 200 to 230, has nothing behind
  // it, and its cornice is too far away and too high to count.
  for (const bild of [wand + schatten(20, 30), schatten(200, 30) + gesims])
    expect(stutzeTraufschatten(bild)).toBe(bild);
});
