/*
 * Checks that generators for the same key share one calculation, and that one already begun still
 * ends with its own result after another key has taken over.
 */
import { expect, it } from "vitest";
import { neuesTestspiel } from "../../../spiel/testspiel.testhilfe.ts";
import { leseGegendschluessel } from "../../../welt/gegend/gegendschluessel.ts";
import { baueStreckenfenster } from "../../../welt/gegend/streckenfenster.ts";
import { rechneDurch } from "../../../zug/grund/scheiben.ts";
import { legeFensterpost, nenneFenster } from "./fensterpost.ts";

it("baut das Fenster in Stücken, und wer dazwischen fragt, bekommt dasselbe", async () => {
  const spiel = await neuesTestspiel();
  const schluessel = nenneFenster(spiel);
  const erste = legeFensterpost(schluessel);
  // The first `next` only reaches the opening `yield`, so three calls run two steps of the
  // calculation and leave it unfinished.
  for (let pause = 0; pause < 3; pause++) expect(erste.next().done).toBe(false);
  const zweite = rechneDurch(legeFensterpost(schluessel));
  expect(zweite?.fenster).toEqual(baueStreckenfenster(leseGegendschluessel(zweite!.schluessel)!));
  // `toBe` asks for the same object: the finished post is kept and handed out without calculating
  // again.
  expect(rechneDurch(legeFensterpost(schluessel))).toBe(zweite);
  // Unterwegs fragt die Seite vielleicht schon nach dem nächsten.
  const naechste = legeFensterpost(schluessel.replace("|0|", "|7000|"));
  // From here the module remembers the new key, but `erste` still holds its own calculation and
  // finds it finished.
  for (let pause = 0; pause < 3; pause++) naechste.next();
  expect(rechneDurch(erste)).toBe(zweite);
  expect(rechneDurch(naechste)?.schluessel).toContain("|7000|");
});
