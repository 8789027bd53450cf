/*
 * Checks the lazy search from single nodes against a plain comparison of all pairs. Both get the
 * same nodes and edges and must agree on distance, tariff and first step, even between equally
 * long ways. A tiny net covers the unreachable node.
 */
import { readFile } from "node:fs/promises";
import { expect, it } from "vitest";
import { fernwege } from "./fernwege.ts";
import type { DichteReisende } from "./wirtschaftskodierung.ts";

/** Alle Paare auf einmal: langsam, aber kaum falsch zu machen. In Zehntelkilometern. */
function vergleicheAllePaare(anzahl: number, kanten: readonly number[][]) {
  const tafel = (wert: number) => Array.from({ length: anzahl }, () => new Float64Array(anzahl).fill(wert));
  const [km, tkm, nach] = [tafel(Number.POSITIVE_INFINITY), tafel(0), tafel(-1)];
  for (let i = 0; i < anzahl; i++) [km[i][i], nach[i][i]] = [0, i];
  for (const [a, b, weg, tarif] of kanten) {
    [km[a][b], tkm[a][b], nach[a][b]] = [weg, tarif, b];
    [km[b][a], tkm[b][a], nach[b][a]] = [weg, tarif, a];
  }
  for (let k = 0; k < anzahl; k++) {
    for (let i = 0; i < anzahl; i++) {
      const bisK = km[i][k];
      for (let j = 0; j < anzahl; j++) {
        // Only a strictly shorter way replaces the old one. As k rises, a tie thus keeps the way
        // with the lowest highest intermediate node, the rule `sucheWege` follows too.
        if (bisK + km[k][j] >= km[i][j]) continue;
        km[i][j] = bisK + km[k][j];
        tkm[i][j] = tkm[i][k] + tkm[k][j];
        // The first step towards j is the first step towards k.
        nach[i][j] = nach[i][k];
      }
    }
  }
  return { km, tkm, nach };
}

it("findet im mitgelieferten Fernnetz dieselben Wege wie der Vergleich aller Paare", async () => {
  const datei = new URL("../../../data/wirtschaft/reisende.json", import.meta.url);
  const { knoten, kanten } = JSON.parse(await readFile(datei, "utf8")) as DichteReisende;
  const wege = fernwege(knoten.length, kanten);
  const erwartet = vergleicheAllePaare(knoten.length, kanten);
  // Every fifth node, counted down from the last.
  for (let von = knoten.length - 1; von >= 0; von -= 5) {
    expect(wege.km[von]).toEqual(Array.from(erwartet.km[von], (km) => km / 10));
    expect(wege.tkm[von]).toEqual(Array.from(erwartet.tkm[von], (km) => km / 10));
    expect(wege.nach[von]).toEqual(Array.from(erwartet.nach[von]));
  }
});

it("kennt keinen Weg zu einem Knoten, den keine Kante erreicht", () => {
  // One edge of 25 tenths gives 2.5 km, and tariff 30 gives 3; node 2 stays null.
  const { km, tkm, nach } = fernwege(3, [[0, 1, 25, 30]]);
  expect([km[1], tkm[1], nach[1]]).toEqual([
    [2.5, 0, null],
    [3, 0, null],
    [0, 1, null],
  ]);
});
