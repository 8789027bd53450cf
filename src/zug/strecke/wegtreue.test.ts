/*
 * Checks that a journey keeps its exact track when new lines open. A route name is turned into its
 * list of edges with their start metres, and that list is compared before and after the set of
 * unlocked lines changes. The test data must be loaded first, because the routes are planned on
 * it.
 */
import { beforeAll, expect, it } from "vitest";
import { ladeTestdaten } from "../daten/spieldaten.testhilfe.ts";
import { variantenNamen } from "../netz/streckenab.ts";
import { leseStreckenName } from "./profil.ts";
import { baueStrecke } from "./streckenplan.ts";
import { behalteWeg } from "./wegtreue.ts";

beforeAll(ladeTestdaten);

/** Jeder Abschnitt der Fahrt mit seinem Meter, auch vor ihrem Start und hinter ihrem Ziel. */
function gleisVon(name: string, neubauten: readonly string[]) {
  const { von, nach, ueber } = leseStreckenName(name)!;
  return baueStrecke(von, nach, neubauten, true, ueber)!.kanten.map(({ kennung, vonM }) => [kennung, vonM]);
}

it.each<[string, string, string[], string[], number]>([
  ["auf der alten Linie", "Basel SBB-Luzern", [], ["hauenstein_basis"], 1],
  ["mit ihren Zwischenhalten", "Milano Centrale-Basel SBB über Luzern", [], ["gotthard_basis"], 2],
  ["auf weitem Umweg", "Landquart-Bellinzona", [], ["greina"], 1],
  [
    "auf einem Neubau, an dem kein Halt liegt",
    "Thun-Sion",
    ["loetschberg_berg"],
    ["loetschberg_berg", "loetschberg_basis"],
    3,
  ],
  ["auf einem Neubau, den es nicht mehr gibt", "Luzern-Basel SBB", ["hauenstein_basis"], [], 3],
])("die Fahrt bleibt %s, auch beim nächsten Neubau", (_, name, bisher, jetzt, zwischenhalte) => {
  const gleis = gleisVon(name, bisher);
  // The unchanged name must lead to another track in the new network, otherwise the comparison
  // below would prove nothing.
  expect(gleisVon(name, jetzt)).not.toEqual(gleis);
  const neu = behalteWeg(name, bisher, jetzt);
  expect(leseStreckenName(neu)?.ueber).toHaveLength(zwischenhalte);
  expect(gleisVon(neu, jetzt)).toEqual(gleis);
  const alle = [...variantenNamen()];
  // The new name goes through a second change, from `jetzt` to every variant, so its stops must
  // also hold against further shortcuts.
  expect(gleisVon(behalteWeg(neu, jetzt, alle), alle)).toEqual(gleis);
});

it("ein Neubau anderswo ändert nichts, und keiner verlegt das Gleis hinter dem Ziel", () => {
  expect(behalteWeg("Strecke Basel SBB-Luzern", [], ["greina"])).toBe("Strecke Basel SBB-Luzern");
  for (const [name, bisher, dazu] of [
    ["Olten-Liestal", [], "adlertunnel"],
    ["Bellinzona-Biasca", [], "greina"],
    ["Spiez-Frutigen", ["loetschberg_berg"], "loetschberg_basis"],
  ] as const) {
    // `behalteWeg` is left out here: the plan itself reaches past the destination, and the extra
    // variant must not reroute that part.
    expect(gleisVon(name, [...bisher, dazu])).toEqual(gleisVon(name, bisher));
  }
});
