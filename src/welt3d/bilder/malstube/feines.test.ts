/*
 * Checks that staerkeFeines lifts lines thinner than a pixel to visible strength and leaves areas
 * and pale shadows nearly unchanged. Each case rasters markup at one pixel per unit and compares
 * rows by how many pixels cover at least half.
 */
import { expect, it } from "vitest";
import { rastereImTest } from "../../../zeichnen/svg/rastern.testhilfe.ts";
import { staerkeFeines } from "./feines.ts";

const KASTEN = { x: 0, y: 0, width: 32, height: 32 };

/**
 * Wider than the two pixels of surroundings that staerkeFeines sums, so no counted pixel has a
 * neighbourhood cut off by the edge.
 */
const RAND = 3;

/** Je Zeile die Zahl der Punkte, die mindestens zur Hälfte decken, ohne den Rand des Bildes. */
async function sichtbar(markup: string, gestaerkt: boolean): Promise<number[]> {
  // Rastered afresh on each call, because staerkeFeines writes into the pixels it is given.
  const roh = await rastereImTest(markup, KASTEN, 32, 32);
  const { data } = gestaerkt ? staerkeFeines(roh) : roh;
  const innen = Array.from({ length: 32 - 2 * RAND }, (_, k) => k + RAND);
  return innen.map((y) => innen.filter((x) => data[4 * (32 * y + x) + 3] >= 128).length);
}

it("zeigt einen Zweig, der nur ein Viertel eines Bildpunkts breit ist, als schmale Linie ohne Lücken", async () => {
  const zweig = '<path d="M6 0L22 32" stroke="#432" stroke-width="0.25"/>';
  expect(Math.max(...(await sichtbar(zweig, false)))).toBe(0);
  const breiten = await sichtbar(zweig, true);
  expect(Math.min(...breiten)).toBeGreaterThan(0);
  expect(Math.max(...breiten)).toBeLessThan(3);
});

// The shadow covers about 77 of 255. Inside it the threshold is 1.1 times that, about 85, so it
// rises to roughly 116 and stays below 128.
it.each([
  ["eine Fläche behält ihren Umriss", '<circle cx="16" cy="16" r="11.3" fill="#432"/>'],
  ["ein blasser Schatten bleibt unsichtbar", '<rect width="32" height="32" fill="#432" opacity="0.3"/>'],
])("%s", async (_, markup) => {
  const [vorher, nachher] = [await sichtbar(markup, false), await sichtbar(markup, true)];
  expect(Math.max(...nachher.map((zahl, y) => Math.abs(zahl - vorher[y])))).toBeLessThan(3);
});
