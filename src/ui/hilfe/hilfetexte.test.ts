/*
 * Holds the id lookup and the word search to the real help texts, so rewording those can break it.
 */
import { expect, it } from "vitest";
import { nenneHilfePfad } from "./hilfepfad.ts";
import { HILFE, type Hilfethema, sucheHilfe } from "./hilfetexte.ts";

const alle = (themen: readonly Hilfethema[]): Hilfethema[] => themen.flatMap((t) => [t, ...alle(t.themen ?? [])]);

it("nennt den Weg zu jedem Thema und keinen zu unbekannten", () => {
  expect(nenneHilfePfad("personen-speisewagen")).toBe("Reisende › Speisewagen");
  const kennungen = alle(HILFE).map(({ id }) => id);
  // A repeated id would hide behind the first hit of findeHilfeweg.
  expect(new Set(kennungen).size).toBe(kennungen.length);
  for (const id of kennungen) expect(nenneHilfePfad(id)).not.toBe("");
  // A name that plain objects inherit must not pass for an id.
  expect(() => nenneHilfePfad("toString")).toThrow("Kein Thema toString in der Spielhilfe");
});

it("schlägt nur auf, was alle Wörter nennt", () => {
  const treffer = sucheHilfe("  ROTEN Signal ");
  expect(treffer.map(({ id }) => id)).toEqual(["fahren"]);
  expect(treffer[0].themen?.map(({ id }) => id)).toEqual(["fahren-signale"]);
  expect(sucheHilfe("Raumschiff")).toEqual([]);
  // toBe asks for the same array, not an equal copy.
  expect(sucheHilfe(" ")).toBe(HILFE);
});
