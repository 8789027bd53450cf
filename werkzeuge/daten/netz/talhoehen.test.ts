/*
 * Checks deckelAmFluss on a small invented net: a line along a straight river with known heights
 * at both ends, and a second line that starts near the river but leads away from it.
 */
import { expect, it } from "vitest";
import type { Lagepunkt } from "../../../src/zug/daten/netzdaten";
import type { Netz, Netzort } from "./netzbild";
import { deckelAmFluss } from "./talhoehen";

it("begrenzt Bahnhöfe am Fluss, nicht aber Linien, die ihn nur queren", () => {
  const ort = (key: string, lage: Lagepunkt) => ({ key, lage, strecken: [] }) as unknown as Netzort;
  const orte = [
    ort("oben", [8, 50]),
    ort("mitte", [8.1, 50.005]),
    ort("unten", [8.2, 50]),
    ort("hoch", [8.1, 50.01]),
    ort("fern", [8.1, 50.2]),
  ];
  const strecken = [
    [0, 1],
    [1, 2],
    [3, 4],
  ].map(([a, b]) => ({ von: orte[a], nach: orte[b], verlauf: [orte[a].lage, orte[b].lage] }));
  for (const strecke of strecken) {
    for (const ende of [strecke.von, strecke.nach]) (ende.strecken as unknown[]).push(strecke);
  }
  const netz = {
    orte: new Map(orte.map((o) => [o.key, o])),
    strecken,
    fakten: {
      fluesse: [
        {
          name: "Fluss",
          punkte: [
            [7.9, 50],
            [8.3, 50],
          ],
        },
      ],
    },
  } as unknown as Netz;
  const deckel = deckelAmFluss(netz, { oben: 100, unten: 80 });
  expect([...deckel.keys()].map(({ key }) => key)).toEqual(["mitte"]);
  // Halfway between 100 and 80 the river gives about 90; 9 m are added, and some 3 m more for
  // roughly 560 m of distance, so about 102.
  expect(deckel.get(orte[1])).toBeGreaterThan(95);
  expect(deckel.get(orte[1])).toBeLessThan(106);
});
