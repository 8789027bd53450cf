/*
 * Checks that a repair is refused and not started when the money buys less than a visible percent,
 * and that 500 euros make it possible at a cost of all 500.
 */
import { expect, test } from "vitest";
import { neuesTestspiel } from "../testspiel.testhilfe.ts";

test("Die Werkstatt nimmt kein Geld für eine Ausbesserung, die niemand sieht", async () => {
  const spiel = await neuesTestspiel({ ort: "Sissach", lok: "t3", geld: 2.4 });
  const { zustand } = spiel;
  zustand.lokZustand.t3 = 0.11;
  expect(spiel.ausbesserungsAngebot()).toMatchObject({ moeglich: false, grund: "Das Geld reicht nicht" });
  spiel.ausbessern();
  expect(zustand.ausbesserung).toBeNull();

  zustand.spielerGeldEuro = 500;
  expect(spiel.ausbesserungsAngebot()).toMatchObject({ moeglich: true, kostenEuro: 500 });
});
