/*
 * Builds a data file that mixes long number texts with ordinary values and reads it back. The long
 * number texts must stay bytes that Zahlenzeilen can read, and everything else must come out as
 * plain JSON would give it.
 */
import { expect, it } from "vitest";
import { packeZeilen, Zahlenzeilen } from "../grund/zahlenzeilen.ts";
import { liesDatendatei } from "./datendatei.ts";

/**
 * Every seventh row is empty, so empty rows are covered too.
 */
const REIHEN = Array.from({ length: 9000 }, (_, n) => (n % 7 ? [n, -n, 10 * n] : []));
const zahlen = packeZeilen(REIHEN);

it("lässt lange Zahlentexte Bytes bleiben und liest alles andere als JSON", () => {
  const datei = {
    orte: ["Basel", "Olten: Süd"],
    liste: REIHEN.flat(),
    eins: zahlen,
    kurz: "1,2;3",
    namen: `|Brücke "${"Viadukt|".repeat(9000)}`,
    zwei: zahlen,
    drei: zahlen,
  };
  const { eins, zwei, drei, ...rest } = liesDatendatei<typeof datei>(new TextEncoder().encode(JSON.stringify(datei)));
  expect(rest).toEqual({ orte: datei.orte, liste: datei.liste, kurz: datei.kurz, namen: datei.namen });
  for (const text of [eins, zwei, drei]) {
    expect(text).toBeInstanceOf(Uint8Array);
    const zeilen = new Zahlenzeilen(text);
    expect(REIHEN.map((_, nummer) => zeilen.lies(nummer))).toEqual(REIHEN);
    // Asking one row past the end gives an empty row.
    expect(zeilen.lies(REIHEN.length)).toEqual([]);
  }
});
