/*
 * Covers what RauchSpriteListe accepts, how it orders its discs, and how durchlass reads the same
 * records. Both cases fill a list through beginne and setze; only the drawing order needs ende.
 */
import { type InterleavedBufferAttribute, Vector3 } from "three";
import { expect, it } from "vitest";
import { durchlass } from "./durchlass.ts";
import { RauchSpriteListe, Scheibe } from "./rauchsprites.ts";

/**
 * So far from the origin, 32-bit floats are about 3 cm apart.
 */
const auge = new Vector3(300_000, 10, 0);
const scheibe = (werte: Partial<Scheibe>) => ({ ...new Scheibe(), x: auge.x, y: 10, ...werte });

it("die Liste zeichnet von hinten nach vorn und nimmt weder Unsichtbares noch zu viel", () => {
  const liste = new RauchSpriteListe(3, 5, true);
  liste.beginne(auge);
  liste.setze(scheibe({ z: 1, a: 0.004 }));
  // The fourth disc, at 70, exceeds the capacity of 3. Setting unten to z shows that whole records
  // move together.
  for (const z of [20, 90, 50, 70]) liste.setze(scheibe({ z, unten: z }));
  liste.ende(auge);
  const { iLage, iUnten } = liste.netz.geometry.attributes as Record<string, InterleavedBufferAttribute>;
  expect([0, 1, 2].flatMap((k) => [iLage.getZ(k), iUnten.getX(k)])).toEqual([90, 90, 50, 50, 20, 20]);
});

it("Rauch verschleiert nur, was hinter ihm liegt", () => {
  const liste = new RauchSpriteListe(3, 5);
  liste.beginne(auge);
  liste.setze(scheibe({ z: 50, r: 2, a: 0.8, ton: 0.3 }));
  const bei = (dx: number, z: number) => durchlass(liste, auge, new Vector3(auge.x + dx, 10, z));
  // In turn: behind the smoke, in front of it, beside it, and at the eye itself.
  expect([bei(0, 100), bei(0, 40), bei(10, 100), bei(0, 0)]).toEqual([expect.closeTo(0.2), 1, 1, 1]);
});
