/*
 * Checks that boxes fill a row exactly to its width, stand on a shared bottom edge, and that an
 * oversized one gets its own page.
 */
import { expect, it } from "vitest";
import { setzeSeiten } from "./satz.ts";

it("bricht Zeilen und Seiten um und verliert auch ein übergroßes Bild nicht", () => {
  const masse = [
    [60, 30],
    [40, 50],
    [10, 40],
    [300, 300],
    [10, 10],
  ];
  const seiten = setzeSeiten(
    masse.map(([breite, hoehe]) => ({ breite, hoehe })),
    { breite: 100, hoehe: 100 },
  );
  expect(seiten.map((seite) => seite.map(({ x, y }) => `${x},${y}`))).toEqual([
    ["0,20", "60,0", "0,50"],
    ["0,0"],
    ["0,0"],
  ]);
});
