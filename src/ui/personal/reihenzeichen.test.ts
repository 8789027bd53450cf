/*
 * Checks how a vehicle's key and image name lead to its small symbol, and how the selected vehicle
 * is described in words. The cases call the functions directly and compare kinds, shapes and text,
 * so nothing has to be rendered.
 */
import { describe, expect, it } from "vitest";
import { standort } from "./Reihenfolgefeld.tsx";
import { fahrzeugZeichenArt, fahrzeugzeichen } from "./reihenzeichen.ts";

describe("Zug auf einer Zeile", () => {
  it.each([
    ["lok", "@lok", "lok"],
    ["p:speise4:1", "Personenwagen:speise4", "speise"],
    ["p:dzug:1", "Personenwagen:dzug", "personen"],
    ["w:1", "Leerwagen:kessel", "gedeckt"],
    ["w:1", "Kohle", "offen"],
    ["d", "", "depot"],
    ["b:mast:1", "Mastwagen:8", "mast"],
  ])("%s mit %s", (schluessel, bild, art) => {
    expect(fahrzeugZeichenArt(schluessel, bild)).toBe(art);
  });

  it("zeigt einen leeren Wagen ohne Ladung", () => {
    // Counting is enough because a load adds shapes to the same wheels and body: an empty open
    // wagon has two, one with coal three.
    const formen = (bild: string) => fahrzeugzeichen("w:1", bild).formen.length;
    for (const [art, gut] of [
      ["offen", "Kohle"],
      ["flach", "Holz"],
    ])
      expect(formen(`Leerwagen:${art}`)).toBeLessThan(formen(gut));
  });

  it("dreht den Kran mit seinem Ausleger", () => {
    const formen = (bild: string) => fahrzeugzeichen("b:kran:1", bild).formen;
    expect(formen("Kranwagen:vorn")).not.toEqual(formen("Kranwagen:hinten"));
  });

  it("sagt, wo das gewählte Fahrzeug steht und was daran falsch ist", () => {
    // Positions count from the front starting at 0, so index 1 reads "2. von vorn"; -1 stands for
    // no selection.
    const zug = [
      { name: "T 3", rot: null },
      { name: "Kranwagen", rot: "Regel" },
    ];
    expect(standort(zug, 0)).toBe("T 3 · vorn");
    expect(standort(zug, 1)).toBe("Kranwagen · 2. von vorn · Regel");
    expect(standort(zug, -1)).toMatch(/^Fahrzeug antippen/);
  });
});
