/*
 * Checks the crop calendar and what builds on it: the stage by day and altitude, its colour and
 * pattern code, the table handed to the ground shader, day counting and foliage. The table case
 * works on the shared fruchtU, which keeps its content between calls, and so depends on the order
 * of its two fills.
 */
import { describe, expect, it } from "vitest";
import { feldMuster } from "../../zeichnen/natur/feld/feldfruechte.ts";
import { feldFarbe, feldMusterCode } from "./feldfarben.ts";
import { FRUCHTKALENDER, holeFruchtMischung, holeFruchtStufe } from "./fruchtkalender.ts";
import { fruchtU, fuelleFruchttafel } from "./fruchttafel.ts";
import { tagDesJahres } from "./jahresstand.ts";
import { laubAnteil } from "./laub.ts";

describe("Felder im Jahr", () => {
  // Several rows sit on either side of a change: at 1000 m wheat is green on day 209 and ripe on
  // 210, while at 200 m it is already ripe on 186. The row "unbekannt" expects an unlisted name to
  // yield a stage instead of an error.
  it.each([
    ["weizen", 192, 400, "reif"],
    ["weizen", 209, 1000, "gruen"],
    ["weizen", 210, 1000, "reif"],
    ["weizen", 186, 200, "reif"],
    ["raps", 10, 1000, "rosette"],
    ["unbekannt", 220, 400, "hocken"],
    ["weide", 139, 900, "frisch"],
    ["weide", 284, 900, "vieh"],
    ["weide", 285, 900, "spaet"],
    ["weide", 124, 100, "frisch"],
  ])("%s am Tag %d auf %d m: %s", (frucht, tag, hoehe, stufe) => {
    expect(holeFruchtStufe(frucht, tag, hoehe)).toBe(stufe);
  });

  it("nennt nur Stufen, die der Zeichner der Felder kennt", () => {
    const alle = Object.entries(FRUCHTKALENDER).flatMap(([frucht, stufen]) =>
      stufen.map(([, stufe]) => [frucht, stufe]),
    );
    // Comparing the filtered list with an empty one makes a failure print the offending pairs.
    expect(alle.filter(([frucht, stufe]) => !feldMuster(frucht, stufe))).toEqual([]);
  });

  it.each([
    ["hafer", "hocken", "#b8a064", 4],
    ["gerste", "keim", "#7d5f3f", 0],
    ["kartoffel", "egge", "#8a6a48", 3],
    ["mais", "hoch", "#4a7a30", 1],
    ["klee", "heu", "#7a9a4a", 2],
  ])("%s, %s", (frucht, stufe, farbe, muster) => {
    expect([feldFarbe(frucht, stufe), feldMusterCode(frucht, stufe)]).toEqual([farbe, muster]);
  });

  it("füllt die Tafel des Bodens und lässt von einer längeren nichts stehen", () => {
    // Only the starting shares come from the real mixture; a fixed colour and pattern make the
    // expected numbers predictable.
    const tafel = (gebiet: "schweiz" | "rheinland") =>
      holeFruchtMischung(gebiet).map(([, ab]) => ({ ab, farbe: "#ff0000", muster: 3 }));
    fuelleFruchttafel(tafel("rheinland"));
    fuelleFruchttafel(tafel("schweiz"));
    const texel = [...fruchtU.fruchtTex.value.image.data!];
    // Each entry takes four numbers, led by its start. After the four entries follows a 2, beyond
    // any start from 0 to .85.
    expect([0, 4, 8, 12, 16].map((k) => texel[k])).toEqual([0, 0.3, 0.6, 0.85, 2].map((ab) => expect.closeTo(ab)));
    // The second row begins at 48: its fourth entry holds pattern 3, and the fifth must be back at
    // 0.
    expect([fruchtU.fruchtN.value, texel[1], texel[48 + 12], texel[48 + 16]]).toEqual([4, 1, 3, 0]);
  });

  it("zählt Tage über die Sommerzeit hinweg und kennt das Laub dazu", () => {
    // With summer time, 0:10 on 15 July lies only 194 days and 23 hours 10 minutes after New Year,
    // so merely rounding down elapsed days would give 195.
    expect([new Date(2025, 0, 1, 23), new Date(2025, 6, 15, 0, 10)].map(tagDesJahres)).toEqual([1, 196]);
    expect([laubAnteil(20), laubAnteil(196), laubAnteil(360)]).toEqual([0, 1, 0]);
  });
});
