/*
 * Checks how a place name is split over the lines of its sign, how wide the name is measured and
 * what markup the sign renders.
 */
import { createElement } from "react";
import { renderToStaticMarkup } from "react-dom/server";
import { expect, it } from "vitest";
import { Ortsschild, rechneSchildbreite, teileOrtsnamen } from "./Ortsschild.tsx";

it.each([
  ["Nach Luzern", "Nach Luzern"],
  ["Milano Centrale", "Milano|Centrale"],
  ["Nach Basel Badischer Bahnhof", "Nach Basel|Badischer Bahnhof"],
  ["Niederschöneweide-Johannisthal", "Niederschöneweide-|Johannisthal"],
  ["Friedrichshafen", "Friedrichshafen"],
])("%s steht als %s auf dem Schild", (name, zeilen) => {
  // The bar marks the line break: "Milano Centrale" loses its blank at the break, while
  // "Niederschöneweide-" keeps its hyphen.
  expect(teileOrtsnamen(name).join("|")).toBe(zeilen);
});

it("misst den Namen so, wie er auf dem Schild steht: in Großbuchstaben, das ß als SS", () => {
  expect(rechneSchildbreite("Großschwaß")).toBe(rechneSchildbreite("GROSSSCHWASS"));
  // Both names have eleven characters, so a width taken from the mere count of letters would fail
  // here.
  expect(rechneSchildbreite("Schönenwerd")).toBeGreaterThan(rechneSchildbreite("Illfurt-Süd"));
});

it("lässt am Bindestrich keine Lücke, wo beide Teile in einer Zeile stehen", () => {
  const schild = (name: string) => renderToStaticMarkup(createElement(Ortsschild, { name }));
  expect(schild("Niederschöneweide-Johannisthal")).toContain("Niederschöneweide-<br/>Johannisthal");
  // The blank before the break stays in the markup, so the text still reads as two words; after a
  // hyphen there is none.
  expect(schild("Milano Centrale")).toContain("Milano <br/>Centrale");
});
