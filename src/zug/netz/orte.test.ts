/*
 * Checks how texts resolve to stations and how population decides what counts as a city, using one
 * small data set loaded before all tests. The entries collide on purpose: Lyss is a station, the
 * short name of Biel and the source of Neu Basel.
 */
import { beforeAll, describe, expect, it } from "vitest";
import { leereAlleSpieldaten, setzeSpieldaten } from "../daten/spieldaten.ts";
import { alleStaedte, bekannteKnoten, einwohner, netzKnoten, stadtartig } from "./orte.ts";

beforeAll(() => {
  leereAlleSpieldaten();
  setzeSpieldaten({
    bahnhofsDaten: {
      bahnhoefe: {
        "Basel SBB": { name: "Basel SBB", quelle: "Basel" },
        "Basel St. Johann": { name: "Basel St. Johann" },
        Solothurn: { name: "Solothurn" },
        Olten: { name: "Olten" },
        Biel: { name: "Biel", kurz: "Lyss" },
        Lyss: { name: "Lyss" },
        "Neu Basel": { name: "Neu Basel", quelle: "Lyss" },
        "Abzweig Ost": { art: "abzweig" },
      },
    },
    einwohner: {
      schweiz: { Basel: 101200, Solothurn: 10000, Olten: 6900, Lyss: 2600, "Neu Basel": 400 },
      uebrige: { "Abzweig Ost": { ort: 50000 } },
    },
  });
});

describe("Orte", () => {
  it("übernimmt Einwohner vom früheren Schlüssel, aber nie über einen eigenen Eintrag", () => {
    expect(einwohner("Basel SBB")).toBe(101200);
    // Its own 400 wins over the 2600 of its source Lyss.
    expect(einwohner("Neu Basel")).toBe(400);
    expect(einwohner("Biel")).toBe(0);
    expect(einwohner("constructor")).toBe(0);
  });

  it("zählt Städte ab zehntausend, Olten immer, Abzweige nie", () => {
    // Solothurn sits exactly on the inclusive limit of 10000; Olten with 6900 counts only through
    // the fixed extra list.
    expect([...alleStaedte()].sort()).toEqual(["Basel SBB", "Olten", "Solothurn"]);
  });

  // Exact keys win, so "Lyss" stays itself, while "lyss" reaches the former keys first. The
  // repeated "Nirgendwo" reads the remembered null.
  it.each([
    ["Basel SBB", "Basel SBB"],
    ["BASEL sbb", "Basel SBB"],
    ["Basel", "Basel SBB"],
    ["Biel/Bienne", "Biel"],
    ["lyss", "Neu Basel"],
    ["Lyss", "Lyss"],
    ["Nirgendwo", null],
    ["Nirgendwo", null],
    ["", null],
    [undefined, null],
  ])("versteht %s als %s", (text, schluessel) => {
    expect(netzKnoten(text)).toBe(schluessel);
  });

  it("kennt von Anfang an, was nach einer Stadt heißt", () => {
    expect(stadtartig("Basel St. Johann")).toBe(true);
    // Only leading words are compared, here "Neu".
    expect(stadtartig("Neu Basel")).toBe(false);
    expect([...bekannteKnoten(["biel", "Nirgendwo"])].sort()).toEqual([
      "Basel SBB",
      "Basel St. Johann",
      "Biel",
      "Olten",
      "Solothurn",
    ]);
  });
});
