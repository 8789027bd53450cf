/*
 * Ties the calendar to the two modules that paint its stages: first the stage for a day and
 * height, then whether feldMuster knows each stage the calendar names, then colour and pattern
 * code for a few samples.
 */
import { describe, expect, it } from "vitest";
import { feldFarbe, feldMusterCode } from "./feldfarben.ts";
import { feldMuster } from "./feldfruechte.ts";
import { FRUCHTKALENDER, holeFruchtStufe } from "./fruchtkalender.ts";

describe("Felder im Jahr", () => {
  // At 1000 m wheat lags 18 days, so "reif" moves from 192 to 210; at 200 m it comes 6 days early,
  // on 186. Pasture at 900 m has cattle from 140 to 284.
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
    // The failing pairs themselves are compared with an empty list, so the message names them. An
    // empty pattern is truthy and passes.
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
});
