import { beforeAll, describe, expect, it } from "vitest";
import type { Spiel } from "../../spiel/spiel.ts";
import { neuesTestspiel } from "../../spiel/testspiel.testhilfe.ts";
import { kauffrage } from "./lokkauf.ts";
import { lokwerte } from "./lokwerte.ts";

let spiel: Spiel;
beforeAll(async () => {
  spiel = await neuesTestspiel({ lok: "t3" });
});

const eintrag = (id: string) => spiel.depot().find(({ schluessel }) => schluessel === id)!;

it.each([
  [-1, false],
  [0, true],
  [4999, true],
  [5000, false],
])("Mit %i € nach dem Kauf der Lok fragt es: %s", (rest, gefragt) => {
  spiel.zustand.spielerGeldEuro = 1200 + rest;
  expect(kauffrage(spiel, { preisEuro: 1000, lokstationEuro: 200 }) !== "").toBe(gefragt);
});

describe("Werteliste", () => {
  const namen = (id: string) => lokwerte(eintrag(id)).map(({ name }) => name);

  it("nennt bei Elektroloks Strom statt Wasser und Kohle", () => {
    expect(namen("btbde22")).toEqual(expect.arrayContaining(["Strom", "Gänge"]));
    expect(namen("btbde22")).not.toEqual(expect.arrayContaining(["Wasser"]));
    expect(namen("btbde22")).not.toEqual(expect.arrayContaining(["Gegendampf"]));
  });

  it("zeigt Gefahrenes und Zustand nur bei eigenen", () => {
    expect(namen("t3").slice(-3)).toEqual(["Gefahren", "Meisterung", "Zustand"]);
    expect(namen("limmat")).not.toContain("Zustand");
    const wert = (schonenProzent: number) =>
      lokwerte({ ...eintrag("t3"), schonenProzent }).find(({ name }) => name === "Meisterung")?.wert;
    expect(wert(0.049)).toBe("Stufe 0 von 5");
    expect(wert(0.05)).toBe("Stufe 0 von 5 · −0.1\u00a0% Verschleiß");
  });
});
