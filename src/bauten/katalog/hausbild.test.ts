/*
 * Loads types through ladeBautyp and checks the pictures zeichneHausform returns for them. Scale
 * and light colour stay the same throughout, so differences come from type, form or country.
 * Pictures are compared as SVG text, by the head points caught while drawing, or by their bounding
 * box.
 */
import { expect, it } from "vitest";
import { fangeKoepfe } from "../../zeichnen/stift/kopfpunkte.ts";
import { svgKasten } from "../../zeichnen/svg/svgKasten.ts";
import { ALLE_BAUARTEN, formname } from "./bauarten.ts";
import { nennbreiteVon } from "./bereiten.ts";
import { zeichneHausform } from "./hausbild.ts";
import { ladeBautyp } from "./laden.ts";

const PX_JE_M = 18;
const LICHT = "#cfd8de";

it("zeigt jeden Hof in drei verschiedenen Formen", async () => {
  for (const { name } of ALLE_BAUARTEN.filter(({ rolle }) => rolle === "hof")) {
    const typ = (await ladeBautyp(name))!;
    const bilder = [0, 1, 2].map((form) => zeichneHausform(typ, form, PX_JE_M, LICHT));
    // Identical SVG strings collapse in the set, so a size below 3 means two forms look the same;
    // the name tells which type failed.
    expect(new Set(bilder).size, name).toBe(3);
  }
});

it("spiegelt einen von Hand gezeichneten Hof samt seinem Kamin", async () => {
  const typ = (await ladeBautyp("baselbieter_posamenterhaus"))!;
  const breite = PX_JE_M * nennbreiteVon(typ);
  // The first caught head point begins with its x. For form 1, spiegle reports x again as breite -
  // x, so a chimney left of the middle must turn up right of it.
  const kaminVon = (form: number) => fangeKoepfe(() => zeichneHausform(typ, form, PX_JE_M, LICHT))[0][0];
  expect(kaminVon(0)).toBeLessThan(breite / 2);
  expect(kaminVon(1)).toBeGreaterThan(breite / 2);
  const { x, width } = svgKasten(zeichneHausform(typ, 1, PX_JE_M, LICHT));
  // Precision -1 allows a difference of just under 5 pixels, about 0.28 m at this scale.
  expect(x + width / 2).toBeCloseTo(breite / 2, -1);
});

it("hisst über der Schiffstation die Flagge des Landes", async () => {
  const typ = (await ladeBautyp("schiffstation"))!;
  const flaggen = (land: "CH" | "DE" | "IT") => {
    // The three forms are joined, so a flag colour counts if it appears in at least one of them.
    const formen = [0, 1, 2].map((form) => zeichneHausform(typ, form, PX_JE_M, LICHT, land)).join("");
    return ["#1e1e1e", "#3f7a4c"].map((farbe) => formen.includes(farbe));
  };
  expect([flaggen("CH"), flaggen("DE"), flaggen("IT")]).toEqual([
    [false, false],
    [true, false],
    [false, true],
  ]);
  expect(formname("schiffstation", 2, "DE")).not.toBe(formname("schiffstation", 2, "IT"));
  // For a type whose name does not depend on the country, passing one must change nothing.
  expect(formname("pfarrhaus", 2, "DE")).toBe(formname("pfarrhaus", 2));
});
