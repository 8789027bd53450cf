/*
 * Checks the stored measurements against the current drawings: the keys must match the full lists,
 * while the values are measured again for all houses and things but only for a sample of the
 * trees.
 */
import { readFileSync } from "node:fs";
import { describe, expect, it } from "vitest";
import type { Massdatei } from "../../src/welt3d/bilder/liste/bildmasse.ts";
import { baumliste, baumprobe, dingliste, findeVeraltete, hausliste, MASSDATEI } from "./massliste.ts";

const datei: Massdatei = JSON.parse(readFileSync(MASSDATEI, "utf8"));
const VERALTET = "masse3d.json ist veraltet: npm run masse3d";

describe("masse3d.json", () => {
  it("nennt alles, was ein festes Maß hat, und sonst nichts", () => {
    const soll = [...baumliste(), ...hausliste(), ...dingliste()].map(({ schluessel }) => schluessel);
    // Both sides are sorted, so the order in the file doesn't matter.
    expect(Object.keys(datei).sort(), VERALTET).toEqual(soll.sort());
  });

  it.each([
    ["Häuser", hausliste()],
    ["Dinge", dingliste()],
    ["Bäume", baumprobe()],
  ])("%s messen noch, was dort steht", async (_, posten) => {
    expect(await findeVeraltete(posten, datei), VERALTET).toEqual([]);
  });
});
