/*
 * Checks the clip region for rain and snow without a real canvas. A recording path stands in for
 * the drawing context, spareBergeAus fills it, and points are then tested against the recorded
 * outlines.
 */
import { expect, it } from "vitest";
import { spareBergeAus } from "./bahn.ts";
import type { Blick } from "./blick.ts";
import type { Streckenbild } from "./gegend.ts";

/** Merkt sich die Flächen eines Pfades und sagt, was nach der Regel „evenodd“ darin liegt. */
class Pfad {
  readonly flaechen: [number, number][][] = [];
  regel = "";

  beginPath(): void {
    this.flaechen.length = 0;
  }
  moveTo(x: number, y: number): void {
    this.flaechen.push([[x, y]]);
  }
  lineTo(x: number, y: number): void {
    this.flaechen.at(-1)?.push([x, y]);
  }
  rect(x: number, y: number, b: number, h: number): void {
    this.moveTo(x, y);
    for (const [dx, dy] of [
      [b, 0],
      [b, h],
      [0, h],
    ])
      this.lineTo(x + dx, y + dy);
  }
  clip(regel: string): void {
    this.regel = regel;
  }

  enthaelt(x: number, y: number): boolean {
    // The modulo joins the last corner to the first, as a canvas closes open outlines when
    // clipping.
    const kanten = this.flaechen.flatMap((ecken) => ecken.map((ecke, i) => [ecke, ecken[(i + 1) % ecken.length]]));
    // Counts the edges that a ray to the right crosses; an odd count means inside under "evenodd".
    const rechts = kanten.filter(
      ([[ax, ay], [bx, by]]) => ay > y !== by > y && x < ax + ((bx - ax) * (y - ay)) / (by - ay),
    );
    return rechts.length % 2 === 1;
  }
}

it("lässt Regen und Schnee vor dem Portal und über dem Berg fallen, nicht in ihm", () => {
  const pfad = new Pfad();
  // Zehn Pixel je Meter, das Portal bei x = 600, ein zweiter Tunnel weit hinter dem Bild.
  const blick = { breite: 1000, hoehe: 520, pxJeM: 10, schieneY: 380, spitzeX: 500, spitzeM: 1000, stift: pfad };
  const tunnel = [
    { vonM: 1010, bisM: 1500 },
    { vonM: 3000, bisM: 3100 },
  ];
  spareBergeAus(blick as unknown as Blick, { tunnel } as unknown as Streckenbild);
  expect(pfad.regel).toBe("evenodd");
  const faellt = (x: number, y: number) => pfad.enthaelt(x, y);
  // At x = 610 the ridge lies near y = 251, so a drop at y = 50 is still in the open.
  expect([faellt(500, 370), faellt(590, 100), faellt(610, 50)]).toEqual([true, true, true]);
  // Further in, the ridge reaches up to about y = 8, and the mountain extends below the rail to
  // the picture's foot.
  expect([faellt(650, 370), faellt(900, 200), faellt(800, 500)]).toEqual([false, false, false]);
});
