/*
 * Lets a search for advice be overtaken by the train's departure, then puts the train back where
 * it stood. The broken-off run must leave no empty result behind: a new search has to find a deal,
 * and holeVorwissen must then return it from the store.
 */
import { expect, it } from "vitest";
import type { Spiel } from "../../spiel/spiel.ts";
import { neuesTestspiel, spieleWeiter } from "../../spiel/testspiel.testhilfe.ts";
import { rechneDurch } from "../../zug/grund/scheiben.ts";
import { holeVorwissen, sucheVorwissen } from "./vorwissen.ts";

function fahreAn(spiel: Spiel): void {
  spiel.setzeBremse(0);
  spiel.setzeGas(60);
  spieleWeiter(spiel, 15);
}

function halteWiederDort(spiel: Spiel, positionM: number): void {
  spiel.setzeGas(0);
  spiel.setzeBremse(100);
  spiel.zustand.streckePositionM = positionM;
  spiel.zustand.zugGeschwindigkeitMs = 0;
  spieleWeiter(spiel, 1);
}

it("sucht noch einmal, wenn der Zug beim Suchen anfuhr", async () => {
  const spiel = await neuesTestspiel();
  spieleWeiter(spiel, 2);
  const { streckePositionM } = spiel.zustand;
  const suche = sucheVorwissen(spiel);
  for (let schritt = 0; schritt < 5; schritt++) suche.next();
  fahreAn(spiel);
  expect(spiel.imBahnhof()).toBe(false);
  // Once resumed, the search notices the departure and returns WEISS_NICHTS without storing it.
  rechneDurch(suche);
  halteWiederDort(spiel, streckePositionM);
  expect(spiel.imBahnhof()).toBe(true);
  expect(rechneDurch(sucheVorwissen(spiel)).geschaeft).not.toBeNull();
  expect(holeVorwissen(spiel)?.geschaeft).not.toBeNull();
});
