/*
 * Tests the animal drawings and the cattle mix through `tier` and `rinderMix`, by looking at the
 * returned text and numbers. Equal calls must give equal strings, which lets several tests compare
 * two drawings instead of storing one. The breeds and variants come from the tables, so new rows
 * are covered too.
 */
import { expect, test } from "vitest";
import { RASSEN, TIER_VARIANTEN } from "./rassen.ts";
import { rinderMix } from "./rinderMix.ts";
import { tier } from "./tier.ts";

test("jede Rasse lässt sich in jeder Variante malen, still und bewegt", () => {
  for (const rasse of RASSEN) {
    for (const variante of TIER_VARIANTEN[rasse].keys()) {
      const still = tier(rasse, 0, 0, 24, { variante });
      // A missing colour or measure would end up in the markup as one of these words.
      expect(still + tier(rasse, 0, 0, 24, { variante, regt: true })).not.toMatch(/NaN|undefined/);
      expect(still).not.toContain("animate");
    }
  }
});

test("Fell und Saat der Variante gehen vor, die Pose des Rufers auch", () => {
  const gemischt = tier("simmentaler", 0, 0, 24, { variante: 1, pose: "stehen", fell: 1, saat: 99 });
  // Variant 1 is coat 0 with seed 7; only the caller's pose survives.
  expect(gemischt).toBe(tier("simmentaler", 0, 0, 24, { fell: 0, saat: 7 }));
  // Out of range, so the first coat steps in.
  expect(tier("pferd", 0, 0, 24, { fell: 7 })).toBe(tier("pferd", 0, 0, 24));
});

test("das weiße Huhn pickt", () => {
  const huhn = tier("huhn", 0, 0, 6, { variante: 3 });
  expect(huhn).toContain("rotate(55.00 1.20 -3.30)");
  expect(huhn).toContain("#ebe6dc");
});

test("das Pferd geht mit vier Beinen und schlägt mit dem Schweif", () => {
  // Four legs and the tail make five.
  expect(tier("pferd", 0, 0, 28, { pose: "gehen", regt: true }).match(/<animateTransform/g)).toHaveLength(5);
});

test("nach links wird um die eigene Mitte gespiegelt", () => {
  expect(tier("reh", 5, 0, 13, { richtung: -1 })).toBe(
    `<g transform="translate(10.00 0) scale(-1 1)">${tier("reh", 5, 0, 13)}</g>`,
  );
});

test("die Glocke sieht man erst über 14 Pixeln", () => {
  // The limit itself still counts as small.
  expect([14, 14.01].map((h) => tier("braunvieh", 0, 0, h).includes("#c8a040"))).toEqual([false, true]);
});

test.for<[string | undefined, number, string]>([
  ["Wallis", 400, "eringer"],
  ["Baden", 550, "simmentaler"],
  ["Baden", 600, "hinterwaelder"],
  ["Sachsen", 100, "rotvieh"],
  ["Provinz Sachsen", 100, "schwarzbunt"],
  ["Oberfranken", 400, "gelbvieh"],
  [undefined, 400, "braunvieh"],
])("in %s auf %i m weidet vor allem %s", ([region, hoeheM, rasse]) => {
  // Relies on the main breed being written first in each mix.
  expect(Object.keys(rinderMix(region, hoeheM))[0]).toBe(rasse);
});
