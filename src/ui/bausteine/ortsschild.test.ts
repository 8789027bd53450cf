import { expect, it } from "vitest";
import { teileOrtsnamen } from "./Ortsschild";

it.each([
  ["Nach Luzern", "Nach Luzern"],
  ["Milano Centrale", "Milano|Centrale"],
  ["Nach Basel Badischer Bahnhof", "Nach Basel|Badischer Bahnhof"],
  ["Niederschöneweide-Johannisthal", "Niederschöneweide-|Johannisthal"],
  ["Friedrichshafen", "Friedrichshafen"],
])("%s steht als %s auf dem Schild", (name, zeilen) => {
  expect(teileOrtsnamen(name).join("|")).toBe(zeilen);
});
