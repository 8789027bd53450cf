import { beforeAll, expect, test } from "vitest";
import { ladeTestdaten } from "../../../zug/daten/spieldaten.testhilfe";
import { zugtypen } from "../../../zug/lok/lokModelle";
import { PERSONENWAGEN_LUEP_M } from "../../../zug/wagen/wagenmasse";
import { baueLokbild, leseAchsfolge } from "./lokform";
import { baueWagenbild } from "./wagenform";

beforeAll(() => ladeTestdaten());

test("jede Lok hat ein Bild, dessen Räder unter ihr stehen", () => {
  const loks = Object.entries(zugtypen);
  expect(loks.length).toBeGreaterThan(20);
  for (const [name, lok] of loks) {
    const { raeder, teile, laengeM } = baueLokbild(lok, { farbe: "#2f4a37" });
    expect(teile.map(({ d }) => d).join(""), name).not.toMatch(/NaN|Infinity/);
    for (const { x, radius } of raeder) {
      expect(x - radius, name).toBeGreaterThan(-0.1);
      expect(x + radius, name).toBeLessThan(laengeM + 0.1);
    }
  }
});

test("die Achsfolge stellt Lauf- und Treibräder", () => {
  const folge = (text: string) => leseAchsfolge(text, 1).map(({ trieb }) => (trieb ? "T" : "l"));
  expect(folge("2B n2v").join("")).toBe("llTT");
  expect(folge("1A1 n2").join("")).toBe("lTl");
  expect(folge("D n2").join("")).toBe("TTTT");
});

test("Wagen sind so lang wie im Zug", () => {
  expect(baueWagenbild("Personenwagen:dzug").laengeM).toBe(PERSONENWAGEN_LUEP_M.dzug);
  expect(baueWagenbild("Kohle").laengeM).toBe(7);
  expect(baueWagenbild("Leerwagen:gedeckt", 1.1).laengeM).toBeCloseTo(8.1);
});
