/*
 * Runs klassenRechnen for block (0, 0) with a single line point and compares the raster with the
 * expected shore. One case covers a lake beside a narrow canal, the other how close a village and
 * a town may build to the sea.
 */
import { expect, it } from "vitest";
import { testgegend } from "../gegend/gegend.testhilfe.ts";
import type { Gegend, Wasserlauf } from "../gegend/gegend.ts";
import { BLOCK_ZELLEN, klassenRechnen, LANDKLASSE } from "./landklassen.ts";

/** Das Gleis liegt bei x = 500, z = 400. */
function rechne(gegend: Gegend, art = "") {
  const zone = art ? [{ vonM: 0, bisM: 1, art, hang: "" }] : [undefined];
  const punkte = () => ({ x: Float32Array.of(500), z: Float32Array.of(400), zone });
  return klassenRechnen({ gegend, punkte, aussichten: { ziele: [], gleise: () => [] } }, 0, 0);
}

it("lässt den See auch vor einer Mündung See sein", () => {
  const bach: Wasserlauf = { b: 8, art: "canal", kanal: false, p: [200, 500, 800, 1100].map((x) => [x, 1000]) };
  const gegend = testgegend(["A", "B"], () => 400, { fluesse: [bach], wasser: (x) => (x > 1000 ? 3 : 0) });
  const raster = rechne(gegend);
  const nass = raster.map((klasse) => Number(klasse === LANDKLASSE.wasser));
  expect([...nass]).toEqual(Array.from(nass, (_, k) => Number(k % BLOCK_ZELLEN >= BLOCK_ZELLEN / 2)));
});

it.each([
  ["dorf_kern", 500],
  ["stadt_kern", 600],
])("baut als %s bis x = %i ans Meer", (art, bisM) => {
  // Cell centres at x = 525 and 575 are less than 100 m from the shore. There the village turns to
  // meadow and ends at 500, while a zone starting with "stadt" keeps building up to 600.
  const uferBei = (x: number) => ({ abstand: 600 - x, spiegel: 0 });
  const gegend = testgegend(["A", "B"], () => 2, { uferBei, wasser: (x) => (x > 600 ? 3 : 0) });
  const zeile = rechne(gegend, art).subarray(8 * BLOCK_ZELLEN, 9 * BLOCK_ZELLEN);
  expect((zeile.lastIndexOf(LANDKLASSE.ort) + 1) * 50).toBe(bisM);
});
