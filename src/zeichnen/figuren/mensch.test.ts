/*
 * Checks the finished SVG strings of `mensch`: costumes, unknown names, the size limit for eyes,
 * mirroring and the swing.
 */
import { expect, it } from "vitest";
import { mensch } from "./mensch.ts";
import { MENSCHEN } from "./menschen.ts";

it.each(Object.entries(MENSCHEN))("zeichnet %s in jeder Tracht anders und gültig", (art, { varianten }) => {
  // One fixed seed for all costumes, so differences come from the costume and not from the diced
  // skin or hair.
  const bilder = varianten.map((_, variante) => mensch(art, 5, 100, 60, { variante, saat: 1 }));
  expect(new Set(bilder).size).toBe(varianten.length);
  expect(bilder.join()).not.toMatch(/NaN|undefined|false/);
  // No type has ten costumes, so index 9 must fall back to the first.
  expect(mensch(art, 5, 100, 60, { variante: 9, saat: 1 })).toBe(bilder[0]);
});

it("kennt nur seine Leute", () => {
  // "toString" is inherited by every plain object and would slip through a simple lookup.
  expect(["kaiser", "toString"].map((art) => mensch(art, 0, 0, 60))).toEqual(["", ""]);
});

it("gibt erst großen Figuren Augen", () => {
  // This colour is used for the eyes alone, so its presence proves they were drawn.
  expect([40, 41].map((hoehe) => mensch("herr", 0, 0, hoehe).includes("#2a2018"))).toEqual([false, true]);
});

it("spiegelt um die eigene Achse und schwingt die Sense nur auf Wunsch", () => {
  expect(mensch("maeher", 6, 0, 60, { richtung: -1 })).toMatch(
    /^<g class="mensch maeher"><g transform="translate\(12.00 0\) scale\(-1 1\)">/,
  );
  expect(mensch("maeher", 6, 0, 60)).not.toContain("animate");
  expect(mensch("maeher", 6, 0, 60, { regt: true })).toContain(
    'values="-14 6.00 -30.00;16 6.00 -30.00;-14 6.00 -30.00"',
  );
});
