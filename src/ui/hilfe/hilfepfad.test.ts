/*
 * Checks that a known topic id gives a path of several titles and an unknown one throws.
 */
import { expect, it } from "vitest";
import { nenneHilfePfad } from "./hilfepfad";

it("nennt den Weg zu einem Thema, auf das andere Ansichten verweisen", () => {
  expect(nenneHilfePfad("personen-speisewagen")).toMatch(/^.+ › .+$/);
  expect(() => nenneHilfePfad("gibt-es-nicht")).toThrow("Kein Thema gibt-es-nicht in der Spielhilfe");
});
