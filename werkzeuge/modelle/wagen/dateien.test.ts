/*
 * Wagons are checked at two stages. The first test builds each file's model in memory and counts
 * triangles against a limit that depends on the `_fern` ending. The second loads the wagons as the
 * 3D world sees them and compares length and seats with the tables of the simulation.
 */
import { expect, it, vi } from "vitest";
import { ladeProbesatz } from "../../../src/welt3d/wagen/modelle.testhilfe.ts";
import { wagenEinheiten } from "../../../src/zeichnen/wagen/masse.ts";
import { PERSONENWAGEN } from "../../../src/zug/wagen/personenwagen.ts";
import { zaehleDreiecke } from "../baukasten/modell.ts";
import { wagendateien } from "./dateien.ts";

it("jeder Wagen bleibt nah unter 8000 und fern unter 1000 Dreiecken", () => {
  const zuSchwer = wagendateien().filter(
    ({ name, baue }) => zaehleDreiecke(baue().knoten) > (name.endsWith("_fern") ? 1000 : 8000),
  );
  expect(zuSchwer.map(({ name }) => name)).toEqual([]);
}, 60_000);

it("alle zwanzig Formen laden, füllen ihren Platz im Zug und haben Sitze für ihre Reisenden", async () => {
  vi.spyOn(console, "info").mockImplementation(() => {});
  const leere = ["offen", "gedeckt", "flach", "vieh", "fass"].flatMap((art) => [
    `Leerwagen:${art}`,
    `Leerwagen:${art}^BH`,
  ]);
  const reisewagen = Object.keys(PERSONENWAGEN).map((art) => `Personenwagen:${art}`);
  const alle = [...leere, ...reisewagen, "Depotwagen", "Kranwagen", "Montagewagen"];
  const satz = await ladeProbesatz(Object.fromEntries(alle.map((gut) => [gut, 1])));
  // The Set compares by identity, so two cars that fell back to the same form would lower the
  // count.
  expect(new Set(alle.map((gut) => satz.masse(gut))).size).toBe(20);
  // `halbL` is half the length in metres: 4.5 becomes 90 drawing units.
  for (const gut of alle) expect(20 * satz.masse(gut).halbL, gut).toBeCloseTo(wagenEinheiten(gut));
  for (const [art, { plaetze }] of Object.entries(PERSONENWAGEN)) {
    expect(satz.masse(`Personenwagen:${art}`).personen!.sitze.length, art).toBeGreaterThanOrEqual(plaetze);
  }
}, 60_000);
