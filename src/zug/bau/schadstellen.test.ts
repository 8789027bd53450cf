/*
 * Checks which damaged places a station reports and which building sites the map gets for a list
 * of unlock strings. The test network is set again before each test, and the unlocks are passed in
 * as arguments. Both tests share one place id.
 */
import { beforeEach, describe, expect, it } from "vitest";
import { setzeTestnetz } from "../daten/testnetz.testhilfe.ts";
import { baustellenAufKarte, schadstellenAm } from "./schadstellen.ts";

describe("Schadstellen und Baustellen", () => {
  beforeEach(() => setzeTestnetz());
  const id = "Abzweig Basel SBB Ost-Muttenz@1188";

  it("meldet jede Stelle mit dem Stand ihrer Reparatur", () => {
    expect(schadstellenAm("Basel SBB")).toMatchObject([
      { id, art: "baustelle", laengeM: 212, limitKmh: 30, repariert: false, gesperrt: false },
    ]);
    // With both marks set the collapse decides art, name and gesperrt, while behelf stays true.
    expect(schadstellenAm("Basel SBB", ["behelf:" + id, "eingestuerzt:" + id])).toMatchObject([
      { art: "eingestuerzt", name: "Eingestürzte Brücke", gesperrt: true, behelf: true },
    ]);
    expect(schadstellenAm("Luzern")).toEqual([]);
  });

  it("zeigt Aufträge auf der Karte", () => {
    const { punkte, gleise } = baustellenAufKarte([
      "bauauftrag:stelle:" + id,
      "bauauftrag:ausbau:adlertunnel",
      "bauauftrag:ausbau:nirgends",
    ]);
    // The unknown variant adds no point; the known one adds one for each end.
    expect(punkte.map(({ schluessel, name, anteil }) => [schluessel, name, Number(anteil.toFixed(3))])).toEqual([
      ["stelle:" + id, "Gleiserneuerung", 0.35],
      ["ausbau:adlertunnel", "Baustelle Adlertunnel", 0.167],
      ["ausbau:adlertunnel", "Baustelle Adlertunnel", 0.798],
    ]);
    expect(gleise.map(({ anteilVon, anteilBis }) => [anteilVon > 0, anteilBis < 1])).toEqual([
      [false, true],
      [true, false],
    ]);
  });
});
