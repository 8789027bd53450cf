/*
 * Checks how many units of a good a station still takes. Asking must not create a store, the
 * answer must stay the same once one exists, and spoiled cargo brings it to 0.
 */
import { beforeEach, expect, test } from "vitest";
import { setzeTestnetz } from "../daten/testnetz.testhilfe.ts";
import type { Spielzustand } from "../spielzustand.ts";
import { rechneAbnahme, rechneBedarf } from "./abnahme.ts";
import { holeBahnhofslager } from "./bahnhofslager.ts";
import { stueckeJeWagen } from "./mengen.ts";

const nachfrage = { preis_pro_waggon: 2000, preis_voll: 1000, kapazitaet_max: 40, abnahme_pro_stunde: 0.5 };
let zustand: Pick<Spielzustand, "bahnhofLager" | "zugLadung">;

beforeEach(() => {
  setzeTestnetz({
    alleBahnhofsdateien: { "Luzern.json": { name: "Luzern", gueter: { verkaufen: { Käse: nachfrage } } } },
  });
  zustand = { bahnhofLager: {}, zugLadung: [{ gut: "Käse", menge: 5, kaufpreis_je: 1 }] };
});

test("wer nur fragt, legt keinen Vorrat an, und mit ihm ist die Antwort dieselbe", () => {
  const frei = rechneAbnahme(zustand, "Luzern", "Käse");
  expect(frei).toBeGreaterThan(0);
  // Luzern has no demand for Holz, and Olten has no file; both give 0 rather than an error.
  expect([rechneAbnahme(zustand, "Luzern", "Holz"), rechneAbnahme(zustand, "Olten", "Käse")]).toEqual([0, 0]);
  expect(zustand.bahnhofLager).toEqual({});
  // From here on the answer comes from the store instead of the file.
  const vorrat = holeBahnhofslager(zustand, "Luzern")!;
  expect(rechneAbnahme(zustand, "Luzern", "Käse")).toBe(frei);
  // The store counts wagonloads, so 2 units are taken off as a fraction of one.
  vorrat.verkaufen.Käse -= 2 / stueckeJeWagen("Käse");
  expect(rechneAbnahme(zustand, "Luzern", "Käse")).toBe(frei - 2);
});

test("Verdorbenes nimmt niemand, auch wenn die Ware fehlt", () => {
  zustand.zugLadung[0].verdorben = true;
  expect(rechneAbnahme(zustand, "Luzern", "Käse")).toBe(0);
  // The need ignores what the train carries, so spoilage does not lower it.
  expect(rechneBedarf(zustand, "Luzern", "Käse")).toBeGreaterThan(0);
});
