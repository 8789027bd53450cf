/*
 * Checks the calendars, the choice of species and the drawings of the meadow against fixed days,
 * altitudes and draws. The days lie right at the borders between stages, so a shift by a single
 * day shows up. Drawings are judged by their number of paths, not by their exact text.
 */
import { expect, test } from "vitest";
import { BLUMENARTEN } from "./blumen.ts";
import { blumenStufe, waehleBlume } from "./blumenwahl.ts";
import { GRAESER, type Grasart, grasStufe, waehleGras } from "./graeser.ts";
import { zeichneBlume } from "./zeichneBlume.ts";
import { zeichneGras } from "./zeichneGras.ts";

const pfade = (bild: string) => bild.split("<path").length - 1;

test("das Jahr einer Wiese; nur die fette wird gemäht", () => {
  // Seed 0 runs six days ahead, so these days stand for 79, 80, 135, 172, 215, 281 and 326: each
  // from the second on is the first day of its stage.
  const lauf = [73, 74, 129, 166, 209, 275, 320].map((tag) => grasStufe("fettwiese", tag));
  expect(lauf).toEqual(["winter", "fruehling", "sommer", "gemaeht", "sommer", "herbst", "winter"]);
  expect(grasStufe("magerwiese", 166)).toBe("sommer");
  expect([95, 96].map((tag) => grasStufe("segge", tag, 1000))).toEqual(["winter", "fruehling"]);
});

test("über 1700 m wird die Wiese zum Alpenrasen", () => {
  // truemmer has no mixture of its own and falls back to feld.
  expect([1700, 1701].map((hoeheM) => waehleGras("truemmer", hoeheM, 0))).toEqual(["fettwiese", "alpenrasen"]);
  expect([0, 1].map((los) => waehleGras("nadelwald", 400, los))).toEqual(["adlerfarn", "magerwiese"]);
});

test("Löwenzahn blüht, wird zur Pusteblume und vergeht", () => {
  const lauf = [94, 95, 135, 136, 155, 156].map((tag) => blumenStufe("loewenzahn", tag));
  expect(lauf).toEqual([null, "bluete", "bluete", "samen", "samen", null]);
});

test("eine Blume steht nur zu ihrer Zeit, in ihrer Lage und auf ihrer Höhe", () => {
  expect(waehleBlume("feld", 450, 20, 0, 0.5)).toBeNull();
  // Day 150 becomes 155 for seed 0: past the bloom, which ends on 140, but within the seed span up
  // to 160.
  expect(waehleBlume("stadt", 450, 150, 0, 0.1)).toEqual({ art: "loewenzahn", stufe: "samen" });
  expect(waehleBlume("alp", 2500, 190, 0, 0)?.art).toBe("enzian");
  expect(waehleBlume("alp", 2700, 190, 0, 0)).toBeNull();
});

test("kleine Büschel haben weniger Halme; unter Schnee fehlen die Rispen", () => {
  // Half the height gives 3, 5 and 32 blades; the limits turn these into 4, 5 and 16.
  expect([6, 10, 64].map((h) => pfade(zeichneGras("fettwiese", 0, 0, h, { stufe: "herbst" })))).toEqual([4, 5, 16]);
  // Each of the five panicles is two paths, one for the stalks and one for the grains.
  expect(pfade(zeichneGras("fettwiese", 0, 0, 64))).toBe(16 + 2 * 5);
  expect(pfade(zeichneGras("fettwiese", 0, 0, 64, { schnee: true }))).toBe(16 + 1);
});

test("jedes Gras und jede Blume lässt sich malen", () => {
  // The index serves as the variant. The fourth, 3, does not exist and so covers the fallback as
  // well.
  const graeser = (Object.keys(GRAESER) as Grasart[]).flatMap((art) =>
    ["fruehling", "sommer", "gemaeht", "winter"].map((stufe, variante) =>
      zeichneGras(art, 0, 0, 40, { stufe, variante }),
    ),
  );
  for (const bild of [...graeser, ...BLUMENARTEN.map((art) => zeichneBlume(art, 0, 0, 40))]) {
    expect(pfade(bild)).toBeGreaterThan(3);
    expect(bild).not.toMatch(/NaN|undefined/);
  }
  expect(zeichneBlume("krokus", 0, 0, 40, { stufe: null })).toBe("");
});
