import { expect, it } from "vitest";
import { blickfang } from "./blickfang";

// Der Zug steht im Nullpunkt, das Auge 100 m südlich davon.
it.each([
  ["hinter dem Zug", 100, -600, true],
  ["zwischen Auge und Zug", 0, 50, false],
  ["im Rücken", 0, 600, false],
  ["am Bildrand", -330, -600, false],
  ["im Dunst", 0, -4000, false],
])("ein Wahrzeichen %s", (_, x, z, zieht) => {
  expect(blickfang([{ x, z }], 0, 100, 0, 1, 100, 0.5) > 0).toBe(zieht);
});
