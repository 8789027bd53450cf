/*
 * Compares the chimney values of one engine with its motor on and then off.
 */
import { expect, test } from "vitest";
import { neuesTestspiel } from "../testspiel.testhilfe.ts";

test("aus dem Schlot einer kalten Lok kommt nichts", async () => {
  const spiel = await neuesTestspiel({ ort: "Basel SBB" });
  spiel.lauf.abdampfKgS = 0.3;
  spiel.lauf.lokFaktor = 0.5;
  spiel.zustand.zugMotorAn = true;
  expect(spiel.schlotLage()).toMatchObject({ abdampfKgS: 0.3 });
  spiel.zustand.zugMotorAn = false;
  // Steam drops to 0 although lauf still holds 0.3; kohleJeDampf stays 1 / (0.5 × 1) = 2.
  expect(spiel.schlotLage()).toEqual({
    abdampfKgS: 0,
    abdampfAnteil: 0,
    feuerLast: 0,
    verbrennungsGuete: 1,
    kohleJeDampf: 2,
    kolbenUebersetzung: 1,
    fuellung: 0,
  });
});
