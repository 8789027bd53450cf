/*
 * Checks how old saved states are carried into today's network: renamed places, dropped stops,
 * remeasured tracks, old section keys and the former wagon model. Tests that need a state
 * overwrite some fields of a fresh one, run one conversion that changes it in place, and compare
 * the result. The small `umlegungen` table supplies the numbers behind the expected positions,
 * above all Pratteln–Liestal growing from 5000 to 5900 m and Itingen lying 5000 m from Liestal and
 * 2200 m from Sissach.
 */
import { beforeEach, describe, expect, it } from "vitest";
import { setzeTestnetz } from "../../zug/daten/testnetz.testhilfe.ts";
import type { Lokmodell } from "../../zug/lok/lokModelle.ts";
import type { UmlegungsDaten } from "../../zug/netz/umlegung.ts";
import type { Spielzustand } from "../../zug/spielzustand.ts";
import { erzeugeZustand } from "../neuesSpiel.ts";
import { ersetzeOhligsAbschnitte, zerlegeAbschnitt, zerlegeAbschnitte } from "./abschnittwechsel.ts";
import { legePositionenUm } from "./gleisumlegung.ts";
import { legeElektrobauUm } from "./mastumlegung.ts";
import { benenneOrteNeu, loeseEinzelwagenAuf, stelleHalteUm, stelleOhligsUm } from "./umzug.ts";

// Zwischen Liestal und Sissach lag einmal Itingen; die Strecke Pratteln–Liestal war kürzer vermessen.
const umlegungen: UmlegungsDaten = {
  tabellen: [
    {
      abschnitte: {
        "Pratteln|Liestal": [5000, 5900],
        "Sissach|Olten": [
          18600,
          18600,
          [
            [0, 0],
            [1000, 1100],
          ],
        ],
      },
    },
  ],
  kennungen: {},
  halte1903: {
    halte: [],
    entfernen: [
      { schluessel: "Itingen", ersatz: "Sissach", zwischen: ["Liestal", "Sissach"], abstand_m: [5000, 2200] },
    ],
    umbenennen: [{ name_vorher: "Muttenz Dorf", name: "Muttenz" }],
  },
};

let z: Spielzustand;

// The conversions write into the state they are given, so a shared one would carry the changes of
// one test into the next.
beforeEach(() => {
  setzeTestnetz({ umlegungen, zugtypen: { rocket: { wasser_max_kg: 1 } as Lokmodell } });
  z = erzeugeZustand();
});

describe("Orte und Halte", () => {
  it("benennt alte Orte überall um", () => {
    // Old and new names stand side by side on purpose: lists must lose the duplicate, while the
    // counts 2 and 3 must add up to 5. The drift key `ohne` has no route in it and must survive
    // unchanged.
    Object.assign(z, {
      streckeName: "Strecke Basel SBB-Olten SCB",
      aktuellerBahnhofName: "Aarau Nord",
      besuchteBahnhoefe: ["Aarau Nord", "Aarau"],
      bedienteBahnhoefe: { "aarau nord": 2, aarau: 3 },
      depots: ["Olten SCB", "Olten"],
      lokAbgestellt: { rocket: "St. Ludwig" },
      wehen: { "Liestal-Olten SCB@40": { cm: 3 }, ohne: { cm: 1 } },
    });
    benenneOrteNeu(z);
    expect(z).toMatchObject({
      streckeName: "Strecke Basel SBB-Olten",
      aktuellerBahnhofName: "Aarau",
      besuchteBahnhoefe: ["Aarau"],
      bedienteBahnhoefe: { aarau: 5 },
      depots: ["Olten"],
      lokAbgestellt: { rocket: "Saint-Louis" },
      wehen: { "Liestal-Olten@40": { cm: 3 }, ohne: { cm: 1 } },
    });
    // A second run over converted data must change nothing.
    const danach = structuredClone(z);
    benenneOrteNeu(z);
    expect(z).toEqual(danach);
  });

  it("stellt einen Zug aus einem weggefallenen Halt an den Ersatz", () => {
    // The train stands in the dropped stop itself, so its old destination is given up: it is
    // placed in Sissach, the replacement, facing Liestal, the other neighbour.
    Object.assign(z, {
      streckeName: "Strecke Itingen-Basel SBB",
      aktuellerBahnhofName: "Itingen",
      zugStehtInBahnhof: true,
      streckeRichtungVorwaerts: false,
      bahnhofLager: { itingen: {}, liestal: {} },
    });
    stelleHalteUm(z);
    expect(z).toMatchObject({
      streckeName: "Strecke Sissach-Liestal",
      aktuellerBahnhofName: "Sissach",
      streckeRichtungVorwaerts: true,
      streckeAnfangSetzen: true,
      bahnhofLager: { liestal: {} },
    });
    // `toMatchObject` ignores surplus keys, so the missing stock needs a check of its own.
    expect(z.bahnhofLager).not.toHaveProperty("itingen");
  });

  it("verlängert eine Strecke zum Nachbarn dahinter, ohne den Zug zu verschieben", () => {
    // Seen from Olten, Liestal is the neighbour beyond Itingen. The route now starts 5000 m
    // earlier, and position 100 becomes 5100 for the same spot.
    Object.assign(z, { streckeName: "Strecke Itingen-Olten über Sissach", streckePositionM: 100 });
    stelleHalteUm(z);
    expect([z.streckeName, z.streckePositionM]).toEqual(["Strecke Liestal-Olten über Sissach", 5100]);
  });
});

it("führt alte Strecken um Solingen neu, andere nicht", () => {
  Object.assign(z, {
    streckeName: "Strecke Weyersberg-Olten",
    streckeRichtungVorwaerts: false,
    depots: ["Weyersberg"],
  });
  // The route was driven backwards, so its start is the second name and the train is placed in
  // Olten.
  stelleOhligsUm(z);
  expect(z).toMatchObject({
    streckeName: "Strecke Solingen-Olten",
    aktuellerBahnhofName: "Olten",
    zugStehtInBahnhof: true,
    streckeAnfangSetzen: true,
    depots: ["Solingen"],
  });
  // A route that touches none of the moved places must keep even its position.
  const andere = Object.assign(erzeugeZustand(), { streckeName: "Strecke Liestal-Olten", streckePositionM: 7 });
  const vorher = structuredClone(andere);
  stelleOhligsUm(andere);
  expect(andere).toEqual(vorher);
});

describe("neu vermessene Gleise", () => {
  it("bringt Stellen dorthin, wo dasselbe Gleis liegt", () => {
    // On the remeasured section 2500 becomes 2500 × 5900 / 5000 = 2950. Beyond Liestal only the
    // offset counts: 5100 becomes 5900 + 100. Undefined positions pass through.
    const hin = legePositionenUm("Strecke Pratteln-Sissach", [], [0, 2500, 5000, 5100, undefined], 1);
    expect(hin).toEqual([expect.any(Number), 2950, 5900, 6000, undefined]);
    // In the other direction the 7200 m from Sissach come first and keep their length; only the
    // rest is stretched.
    expect(legePositionenUm("Strecke Sissach-Pratteln", [], [7200 + 2500], 1)).toEqual([7200 + 2950]);
    // With number 5 the single table no longer applies, so the position stays.
    expect(legePositionenUm("Strecke Pratteln-Sissach", [], [2500], 5)).toEqual([2500]);
    expect(legePositionenUm("keine", [], [1], 1)).toBeNull();
  });

  it("legt nur Masten der alten Zählung um", () => {
    const neu = "elektrobau:Liestal|Pratteln:v2:m1-3:k2";
    expect(legeElektrobauUm([neu, "adlertunnel"], 1)).toEqual([neu, "adlertunnel"]);
    // The mast positions are scaled by 1.18 and rounded: 42 gives 49.56 and so 50, 84 gives 99.12
    // and so 99.
    const [alt] = legeElektrobauUm(["elektrobau:Liestal|Pratteln:m0,42,84:k42"], 1);
    expect(alt).toBe("elektrobau:Liestal|Pratteln:m0,50,99:k50");
  });

  it("findet zu alten Abschnitten die heutigen", () => {
    expect(zerlegeAbschnitt("Liestal|Pratteln")).toEqual(["Liestal|Pratteln"]);
    expect(zerlegeAbschnitt("Liestal|Olten")).toEqual(["Liestal|Olten", "Liestal|Sissach", "Olten|Sissach"]);
    expect(zerlegeAbschnitt("Nirgends|Olten")).toEqual(["Nirgends|Olten"]);
    // The first entry already yields `Liestal|Sissach`, so the second adds nothing to the three.
    expect(zerlegeAbschnitte(["Liestal|Olten", "Liestal|Sissach"])).toHaveLength(3);
    // Wer beide Abschnitte an einem gestrichenen Halt kannte, kennt den, der sie ersetzt.
    expect(zerlegeAbschnitte(["Itingen|Liestal", "Itingen|Sissach"])).toContain("Liestal|Sissach");
    // One half of the replaced section is not enough to know the whole.
    expect(zerlegeAbschnitte(["Itingen|Liestal"])).toEqual(["Itingen|Liestal"]);
    expect(zerlegeAbschnitte(["Liestal|Sissach", "Liestal|Sissach"])).toEqual(["Liestal|Sissach"]);
    expect(ersetzeOhligsAbschnitte(["Haan|Solingen", "Hilden|Solingen"])).toEqual(["Ohligs|Solingen", "Hilden|Ohligs"]);
  });
});

it("löst das alte Wagenmodell auf", () => {
  Object.assign(z, {
    spielerGeldEuro: 100,
    zugLadung: [
      { gut: "Käse", menge: 10, kaufpreis_je: 1.5 },
      { gut: "Schutt", menge: 5, kaufpreis_je: 0, schutt: { von: "weg", abnehmer: [] } },
    ],
    bauwagen: [{ art: "kran" }, { art: "mast", masten: 4 }],
    zugReihe: ["lok"],
  });
  // Removed first, so that the 1 expected below can only come from the conversion.
  delete z.einzelwagen;
  expect(loeseEinzelwagenAuf(z, "Liestal")).toBe(15);
  // 100 euros plus 15 for the cheese, 10 pieces at their purchase price of 1.5, plus 25000
  // compensation. The rubble brings nothing. The mast wagon itself disappears, but its four masts
  // go to the depot.
  expect(z).toMatchObject({
    spielerGeldEuro: 25115,
    zugLadung: [],
    einzelwagen: 1,
    bauwagenImDepot: ["kran"],
    depotBauteile: { "Basel SBB": { masten: 4, trommeln: 0 } },
  });
  expect(z.gueterwagenImDepot).toHaveLength(10);
});
