import { expect, it } from "vitest";
import type { Wasserlauf } from "../gegend/gegend";
import { testgegend } from "../gegend/gegend.testhilfe";
import { BLOCK_ZELLEN, klassenRechnen, LANDKLASSE } from "./landklassen";

it("lässt den See auch vor einer Mündung See sein", () => {
  const bach: Wasserlauf = { b: 8, art: "canal", kanal: false, p: [200, 500, 800, 1100].map((x) => [x, 1000]) };
  const gegend = testgegend(["A", "B"], () => 400, { fluesse: [bach], wasser: (x) => (x > 1000 ? 3 : 0) });
  const punkte = () => ({ x: Float32Array.of(500), z: Float32Array.of(400), zone: [undefined] });
  const raster = klassenRechnen({ gegend, punkte, aussichten: { ziele: [], gleise: () => [] } }, 0, 0);
  const nass = raster.map((klasse) => Number(klasse === LANDKLASSE.wasser));
  expect([...nass]).toEqual(Array.from(nass, (_, k) => Number(k % BLOCK_ZELLEN >= BLOCK_ZELLEN / 2)));
});
