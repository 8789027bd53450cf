/*
 * Checks the crop texture by reading its byte array on the CPU. The table is shared module state
 * holding one day at a time, so each test calls fuelleFruchttafel before it reads a field.
 */
import { expect, it } from "vitest";
import { waehleFeldfrucht } from "../../zeichnen/natur/feld/anbau.ts";
import { feldFarbe } from "../../zeichnen/natur/feld/feldfarben.ts";
import { holeFruchtStufe } from "../../zeichnen/natur/feld/fruchtkalender.ts";
import { fruchtU, fruchtzeile, fuelleFruchttafel, LOSE } from "./fruchttafel.ts";

/** Wie der Bodenshader ein Feld liest. */
function feld(gebiet: Parameters<typeof waehleFeldfrucht>[0], klimaM: number, los: number) {
  // Four bytes per texel, rows first: klimaM 400 gives height step 7, and los 0.5 gives column 50
  // within that row.
  const ab = 4 * (fruchtzeile({ gebiet, klimaM }) * LOSE + Math.floor(los * LOSE));
  const [r, g, b, muster] = fruchtU.fruchtTex.value.image.data!.subarray(ab, ab + 4);
  return [`#${((r << 16) | (g << 8) | b).toString(16).padStart(6, "0")}`, muster];
}

it("färbt jedes Feld nach Gebiet, Höhe und Tag", () => {
  fuelleFruchttafel(196);
  const dinkel = ["sueddeutschland", 400, 0.5] as const;
  expect(feld(...dinkel)).toEqual(["#7a9a56", 0]);
  expect(feld("schweiz", 1400, 0)).toEqual(["#5f8446", 1]);
  expect(feld("poebene", 100, 0)).toEqual(["#4a7a30", 1]);
  fuelleFruchttafel(245);
  expect(feld(...dinkel)).toEqual(["#b49a62", 4]);
});

it("nennt für jedes Los die Frucht, die dort gesät ist", () => {
  fuelleFruchttafel(130);
  for (const gebiet of ["norddeutschland", "rheinland", "norditalien"] as const) {
    for (let los = 0.005; los < 1; los += 0.0437) {
      const frucht = waehleFeldfrucht(gebiet, los);
      // 600 lies exactly on step 9 (-300 + 900), so the table was filled for the same height that
      // is asked for here.
      expect(feld(gebiet, 600, los)[0]).toBe(feldFarbe(frucht, holeFruchtStufe(frucht, 130, 600)));
    }
  }
});
