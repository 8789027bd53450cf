/*
 * Tests the advice on which wagon to add, against a small game in Basel. Each case feeds in the
 * passengers left behind per stop or a given set of wagons, and checks which wagon is suggested or
 * that none is. Money, depot and train length are varied to reach the refusals.
 */
import { describe, expect, test } from "vitest";
import type { Spielzustand } from "../../zug/spielzustand.ts";
import { neuesTestspiel } from "../testspiel.testhilfe.ts";
import { lohntSpeisewagen, rateSitzwagen } from "./wagenrat.ts";

const anfang = (aendere: (zustand: Spielzustand) => void = () => {}, lok?: string) =>
  neuesTestspiel({
    ort: "Basel SBB",
    geld: 20_000,
    lok,
    // The depot is emptied before aendere runs, so each case starts with only the wagons it adds
    // itself.
    zustand: (z) => {
      z.besuchteBahnhoefe = ["Basel SBB", "Schlieren"];
      z.wagenImDepot = [];
      aendere(z);
    },
  });

describe("Mehr Plätze", () => {
  // Five equal stops, each listing those left behind in first, second and third class.
  const fuenfmal = (erste: number, zweite: number, dritte: number) =>
    Array.from({ length: 5 }, (): [number, number, number] => [erste, zweite, dritte]);

  // The last two cases sit just under the limits: 2 + 7 is 9 passengers, one short of the 10 per
  // stop, and 90 people at two stops miss the required three stops.
  test.each([
    ["viele Leute der dritten Klasse", fuenfmal(1, 8, 90), "Zweiachser 3. Klasse"],
    ["einige der zweiten", fuenfmal(1, 17, 0), "Zweiachser 2./3. Klasse"],
    ["viele der ersten und zweiten", fuenfmal(8, 46, 0), "Vierachser mit Drehgestellen"],
    ["so wenige, dass sich kein Wagen lohnt", fuenfmal(2, 7, 0), undefined],
    ["nur an zwei Halten", [...fuenfmal(0, 0, 0).slice(2), ...fuenfmal(0, 0, 90).slice(3)], undefined],
  ])("am Bahnsteig blieben %s", async (_, ohnePlatz, name) => {
    expect(rateSitzwagen(await anfang(), ohnePlatz)?.name).toBe(name);
  });

  test("ein Wagen im Depot kostet nichts, hilft aber nur mit den richtigen Sitzen", async () => {
    const spiel = await anfang((z) => z.wagenImDepot.push("speise3", "zweiachser3", "vierachser"));
    // Without money only the depot can supply a wagon. The later pop removes the vierachser, and
    // the two left do not help second class.
    spiel.zustand.spielerGeldEuro = 0;
    expect(rateSitzwagen(spiel, fuenfmal(0, 30, 0))).toMatchObject({
      name: "Vierachser mit Drehgestellen",
      imDepot: true,
    });
    spiel.zustand.wagenImDepot.pop();
    expect(rateSitzwagen(spiel, fuenfmal(0, 30, 0))).toBeNull();
  });

  test("niemand soll kaufen, was nicht an den Zug passt", async () => {
    const voll = await anfang((z) => {
      z.personenwagen = Array(60).fill("zweiachser3");
    });
    expect(rateSitzwagen(voll, fuenfmal(0, 0, 90))).toBeNull();
    expect(rateSitzwagen(await anfang(undefined, "ice1"), fuenfmal(0, 0, 90))).toBeNull();
  });
});

test.each([
  [["zweiachser3", "zweiachser23"], false],
  [["dreiachser", "zweiachser23"], false],
  [["zweiachser23", "vierachser"], true],
])("im Zug %j lohnt ein Speisewagen: %s", async (wagen, lohnt) => {
  const spiel = await anfang((z) => {
    z.personenwagen = wagen;
  });
  expect(lohntSpeisewagen(spiel)).toBe(lohnt);
  // At this amount even the case that was worthwhile turns false, through the price alone.
  spiel.zustand.spielerGeldEuro = 5000;
  expect(lohntSpeisewagen(spiel)).toBe(false);
});
