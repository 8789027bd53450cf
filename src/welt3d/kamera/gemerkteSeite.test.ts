/*
 * Runs the side memory against a Map in place of the real storage, checking that repeated frames
 * write once and that distance, another route or unusable entries yield null.
 */
import { beforeEach, expect, it, vi } from "vitest";
import { spielLage } from "../takt.ts";

/**
 * Hoisted because vi.mock moves above ordinary declarations and its factory uses this map.
 */
const speicher = vi.hoisted(() => new Map<string, string>());
vi.mock("../gedaechtnis", () => ({
  gemerkt: (name: string) => speicher.get(name) ?? null,
  merke: vi.fn((name: string, wert: string) => speicher.set(name, wert)),
}));

const { merke } = await import("../gedaechtnis.ts");
const { holeGemerkteSeite, merkeSeite } = await import("./gemerkteSeite.ts");

beforeEach(() => {
  speicher.clear();
  Object.assign(spielLage, { strecke: "Flieden|Schlüchtern", pos: 9866 });
});

it("kennt nach dem Neuladen die Seite, auch wenn der Zug inzwischen aus der Wende fuhr, und schreibt nur Neues", () => {
  for (let bild = 0; bild < 100; bild++) merkeSeite(-1);
  expect(merke).toHaveBeenCalledOnce();
  spielLage.pos = 9740;
  expect(holeGemerkteSeite()).toBe(-1);
  merkeSeite(1);
  expect(holeGemerkteSeite()).toBe(1);
});

it.each([
  ["weit weg", { pos: 15_000 }, undefined],
  ["auf einer anderen Strecke", { strecke: "Elm|Flieden" }, undefined],
  ["mit einem kaputten Eintrag", {}, "{"],
  ["mit einer Seite, die es nicht gibt", {}, '{"seite":3,"strecke":"Flieden|Schlüchtern","km":10}'],
])("weiß %s von keiner Seite", (_, lage, eintrag) => {
  // The module keeps its last written state between tests although the map is cleared; two
  // different sides guarantee at least one write.
  merkeSeite(1);
  merkeSeite(-1);
  if (eintrag) speicher.set("seite", eintrag);
  Object.assign(spielLage, lage);
  expect(holeGemerkteSeite()).toBeNull();
});
