/*
 * Pins the palette at chosen sun heights, seasons and weather, comparing only the fields listed in
 * each row. Two rows cover odd input: cloud cover above 1, and a season name that exists only as
 * an inherited object property and must fall back to summer.
 */
import { describe, expect, it } from "vitest";
import { palette } from "./palette.ts";

describe("palette", () => {
  it.each([
    ["Mittag", palette(40, "sommer"), { himmelOben: "#3f7fb8", himmelUnten: "#bcdcec", lok: "#d9a441", nacht: false }],
    ["Nacht", palette(-20, "winter"), { lok: "#484131", laubHell: "#2e3a41", fenster: "#ffd98a", sterne: true }],
    ["Abend", palette(0, "herbst"), { himmelGlut: 0.5, himmelOben: "#645f85", himmelUnten: "#c48c6c", lok: "#a4803b" }],
    ["bedeckt", palette(40, "sommer", { bewoelkung: 1.5 }), { himmelOben: "#6b7684", himmelUnten: "#98a2ad" }],
    ["fremde Jahreszeit", palette(40, "constructor"), { nah: "#4f9455" }],
    [
      "getönte Nacht",
      palette(-20, "winter", {}, 0, { toenung: true, mondlicht: 0.5 }),
      { lok: "#d9a441", himmelOben: "#121c30", fern: "#1f2b40", nachtAnteil: 1, nachtTon: [0.42, 0.44, 0.52] },
    ],
  ])("%s", (_, farben, erwartet) => expect(farben).toMatchObject(erwartet));

  // Full daylight gives darkness 0 and deep night 1. With toenung the colours are not darkened at
  // all, so one fixed key serves.
  it("nennt im Schlüssel der Dämpfung ihre Stärke", () => {
    const paletten = [palette(40, "sommer"), palette(-20, "sommer"), palette(-20, "sommer", {}, 0, { toenung: true })];
    expect(paletten.map(({ daempfen }) => daempfen.schluessel)).toEqual(["0", "1", "toenung"]);
  });
});
