import { expect, test } from "vitest";
import { stueckeVonWagen, wagenFuerStuecke, wagenText } from "./wagenzahl.ts";

test("erst was nicht mehr hineingeht, braucht einen weiteren Wagen", () => {
  const zweiVolle = stueckeVonWagen("Zement", 2);
  expect(wagenText(wagenFuerStuecke("Zement", zweiVolle))).toBe("2 Wagen");
  expect(wagenFuerStuecke("Zement", zweiVolle + 1)).toBe(3);
  expect(wagenText(wagenFuerStuecke("Zement", 1))).toBe("1 Wagen");
});
