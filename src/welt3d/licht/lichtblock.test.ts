/*
 * Fills a block in three steps and checks that the declared types and the written numbers follow
 * the same layout.
 */
import { Color, Matrix4, Vector2, Vector3 } from "three";
import { expect, it } from "vitest";
import { Wertblock } from "./lichtblock.ts";

it("legt jeden Wert dorthin, wo der Shader ihn sucht", () => {
  const block = new Wertblock();
  const staerke = { value: 1 };
  block.nimm({
    staerke,
    ort: { value: new Vector3(2, 3, 4) },
    weite: { value: 5 },
    rand: { value: new Vector2(6, 7) },
  });
  const proben = new Float32Array([1, 2, 3, 4, 5, 6, 7, 8]);
  block.nimm({ farbe: { value: new Color(8, 9, 10) }, lage: { value: new Matrix4().makeTranslation(11, 12, 13) } });
  block.nimm({ proben: { value: proben } });
  // The pattern wants a semicolon right after the name, so the array `proben[2]` is left out and
  // tested separately.
  expect(block.glsl.match(/\w+(?= \w+;)/g)).toEqual(["float", "vec3", "float", "vec2", "vec3", "mat4"]);
  expect(block.glsl).toContain("vec4 proben[2];");
  // Changed after `nimm`, to show that `schreibe` reads the current value.
  staerke.value = 0.5;
  const zahlen = new Float32Array(block.laenge);
  block.schreibe(zahlen);
  const lage = [1, 0, 0, 0, 0, 1, 0, 0, 0, 0, 1, 0, 11, 12, 13, 1];
  // A vec3 starts at a multiple of four, hence the zeros, while `weite` fills the slot behind
  // `ort`.
  expect([...zahlen]).toEqual([0.5, 0, 0, 0, 2, 3, 4, 5, 6, 7, 0, 0, 8, 9, 10, 0, ...lage, ...proben]);
});
