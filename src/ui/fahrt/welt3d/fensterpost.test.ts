import { expect, it } from "vitest";
import { neuesTestspiel } from "../../../spiel/testspiel.testhilfe.ts";
import { leseGegendschluessel } from "../../../welt/gegend/gegendschluessel.ts";
import { baueStreckenfenster } from "../../../welt/gegend/streckenfenster.ts";
import { rechneDurch } from "../../../zug/grund/scheiben.ts";
import { legeFensterpost } from "./fensterpost.ts";

it("baut das Fenster in Stücken, und wer dazwischen fragt, bekommt dasselbe", async () => {
  const spiel = await neuesTestspiel();
  const erste = legeFensterpost(spiel);
  for (let pause = 0; pause < 3; pause++) expect(erste.next().done).toBe(false);
  const zweite = rechneDurch(legeFensterpost(spiel));
  expect(zweite?.fenster).toEqual(baueStreckenfenster(leseGegendschluessel(zweite!.schluessel)!));
  expect(rechneDurch(erste)).toBe(zweite);
  expect(rechneDurch(legeFensterpost(spiel))).toBe(zweite);
});
