/*
 * Renders the supply card to static markup for two engines standing in Göschenen and checks that
 * the words about missing coal appear for the one that burns it and not for the other.
 */
import { createElement } from "react";
import { renderToStaticMarkup } from "react-dom/server";
import { expect, it } from "vitest";
import { neuesTestspiel } from "../../spiel/testspiel.testhilfe.ts";
import { Versorgungskarte } from "./Versorgungskarte.tsx";

it.each([
  ["t3", true],
  ["btbde22", false],
])("%s: dass es hier keine Kohle gibt, geht nur Dampfloks an", async (lok, brauchtKohle) => {
  const spiel = await neuesTestspiel({ ort: "Göschenen", lok });
  const angaben = { spiel, anzeige: spiel.anzeige(false), aktualisiere: () => {} };
  const karte = renderToStaticMarkup(createElement(Versorgungskarte, angaben));
  expect(karte.includes("keine Kohle")).toBe(brauchtKohle);
});
