/*
 * Checks the seating order and the masks on one carriage with a narrow and a wide window. The
 * first is 7 wide and seats one traveller, the second is 8 wide and seats two, so each row holds
 * three.
 */
import { expect, it } from "vitest";
import { zeichneFahrgaeste } from "./fahrgaeste.ts";

const bild = zeichneFahrgaeste(
  [
    [0, 7],
    [10, 18],
  ],
  -17,
);
/**
 * The piece before the first passenger holds the mask definitions and is dropped.
 */
const gaeste = bild.split('<g class="fahrgast"').slice(1);
const platz = (gast: string) => Number(/data-platz="(\d+)"/.exec(gast)![1]);

it("füllt erst die vordere Reihe und zeichnet sie zuletzt", () => {
  const [hinten, vorn] = [gaeste.slice(0, 3), gaeste.slice(3)];
  expect(vorn.map(platz).sort()).toEqual([0, 1, 2]);
  expect(hinten.map(platz).sort()).toEqual([3, 4, 5]);
  expect(vorn[1]).toContain('transform="translate(10.7 -17)"');
  expect(vorn[2]).toContain('transform="translate(17.3 -17) scale(-1 1)"');
});

it("bringt jede Maske mit, die ein hinterer Fahrgast nennt", () => {
  const genannt = [...bild.matchAll(/url\(#([^)]+)\)/g)];
  expect(genannt).toHaveLength(3);
  for (const [, kennung] of genannt) expect(bild).toContain(`<mask id="${kennung}">`);
});
