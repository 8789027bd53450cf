/*
 * Builds one sample train and checks how its row of vehicle keys is derived, cleaned up, reordered
 * and split at the locomotive. The state keeps a row in zugReihe only where it differs from the
 * basic row, so the tests follow both the returned keys and what ordneZugNeu writes back. The
 * second half checks weights, platform places, and how wagon numbers and depot wagons are read.
 */
import { describe, expect, it } from "vitest";
import { leseDepotGueterwagen, naechsteWagenNr, wagenRuecknahmeEuro } from "./wagenliste.ts";
import {
  depotwagenKg,
  gueterwagenUebersicht,
  ordneZugNeu,
  teileZugReihe,
  uebrigeWagenKg,
  uebrigeWagenPlaetze,
  type Zugbestand,
  zugFahrzeuge,
  zugReiheMitLok,
  zugReiheSchluessel,
} from "./zugreihe.ts";

/**
 * Builds a new object per call, so a test may reorder its train without touching the next one. The
 * numbers 4 and 7 differ from the list indexes 0 and 1, which shows that keys use nr while quelle
 * uses the index.
 */
const zug = (mehr: Zugbestand = {}): Zugbestand => ({
  personenwagen: ["dzug", "zweiachser3", "dzug"],
  gueterwagen: [
    { nr: 4, art: "offen", bremserhaus: false, ladung: [] },
    {
      nr: 7,
      art: "gedeckt",
      bremserhaus: true,
      ladung: [
        { gut: "Uhren", menge: 5 },
        { gut: "Weizen", menge: 2 },
      ],
    },
  ],
  depotwagen: true,
  bauwagen: [{ art: "kran" }, { art: "mast", masten: 3 }],
  ...mehr,
});
const GRUNDREIHE = ["lok", "p:dzug:1", "p:zweiachser3:1", "p:dzug:2", "w:4", "w:7", "d", "b:kran:1", "b:mast:1"];

describe("Zugreihe", () => {
  it("steht ohne gemerkte Reihe in der Grundreihe", () => {
    expect(zugReiheSchluessel(zug())).toEqual(GRUNDREIHE);
    expect(zugReiheSchluessel({})).toEqual(["lok"]);
  });

  it("beschreibt die Fahrzeuge", () => {
    const jeSchluessel = Object.fromEntries(zugFahrzeuge(zug()).map((f) => [f.schluessel, f]));
    expect(jeSchluessel["w:4"]).toEqual({
      schluessel: "w:4",
      gut: "Leerwagen:offen",
      anzahl: 1,
      kisten: null,
      quelle: { art: "ladung", index: 0 },
    });
    // Weizen is not a crate good, so it is missing from kisten but still stands in posten.
    expect(jeSchluessel["w:7"]).toMatchObject({ gut: "Uhren", kisten: [{ gut: "Uhren", kisten: 5 }], mehrM: 1.1 });
    expect(jeSchluessel["w:7"].posten).toHaveLength(2);
    expect(jeSchluessel["p:dzug:2"]).toMatchObject({
      gut: "Personenwagen:dzug",
      quelle: { art: "personen", index: 2 },
    });
    expect(jeSchluessel["b:mast:1"].gut).toBe("Mastwagen:3");
  });

  it("räumt eine veraltete Reihe auf", () => {
    // The second w:7 is a duplicate; w:99 and p:dzug:2 no longer exist. The missing lok goes to
    // the front, and w:4 and the construction wagons join at the end.
    const zugReihe = ["w:7", "w:7", "w:99", "p:dzug:2", "d", "p:dzug:1"];
    expect(zugReiheSchluessel(zug({ personenwagen: ["dzug"], zugReihe }))).toEqual([
      "lok",
      "w:7",
      "d",
      "p:dzug:1",
      "w:4",
      "b:kran:1",
      "b:mast:1",
    ]);
  });

  it("stellt um: Personenwagen in ihrer Liste, andere nur in der Reihe", () => {
    const z = zug();
    // Swapping the two dzug keys leaves no trace in the keys: after the move they are numbered
    // anew from the front.
    const reihe = ["w:7", "p:zweiachser3:1", "lok", "p:dzug:2", "p:dzug:1", "w:4", "d", "b:kran:1", "b:mast:1"];
    expect(ordneZugNeu(z, reihe)).toBeNull();
    expect(z.personenwagen).toEqual(["zweiachser3", "dzug", "dzug"]);
    expect(z.gueterwagen?.map((w) => w.nr)).toEqual([4, 7]);
    expect(zugReiheSchluessel(z)).toEqual(z.zugReihe);
    const { vorn, hinten } = teileZugReihe(z);
    expect(vorn.map((f) => f.schluessel)).toEqual(["w:7", "p:zweiachser3:1"]);
    expect(hinten).toHaveLength(6);

    // The passenger list now starts with zweiachser3, so this is the new basic row and needs no
    // memory.
    const zurueck = ["lok", "p:zweiachser3:1", "p:dzug:1", "p:dzug:2", "w:4", "w:7", "d", "b:kran:1", "b:mast:1"];
    expect(ordneZugNeu(z, zurueck)).toBeNull();
    expect(z).not.toHaveProperty("zugReihe");
  });

  // The last two cases keep the right length, so the duplicate check and the membership check have
  // to catch them.
  it.each([
    ["ein Schlüssel fehlt", GRUNDREIHE.slice(1)],
    ["einer zu viel", [...GRUNDREIHE, "w:9"]],
    ["einer doppelt", [...GRUNDREIHE.slice(0, -1), "lok"]],
    ["ein fremder", [...GRUNDREIHE.slice(0, -1), "w:9"]],
  ])("lehnt eine unpassende Reihe ab: %s", (_fall, reihe) => {
    const z = zug();
    expect(ordneZugNeu(z, reihe)).toBe("Der Zug hat sich inzwischen geändert");
    // A refused row must leave the state untouched, passenger list included.
    expect(z).toEqual(zug());
  });

  it("sagt, an welchem Ende der Kran arbeitet", () => {
    const kran = (zugReihe: string[]) =>
      zugReiheMitLok({ bauwagen: [{ art: "kran" }, { art: "mast", masten: 1 }], zugReihe }).find((f) =>
        f.schluessel.startsWith("b:kran"),
      )?.gut;
    // The mast wagon's side decides, not the locomotive's.
    expect(kran(["lok", "b:kran:1", "b:mast:1"])).toBe("Kranwagen:hinten");
    expect(kran(["b:mast:1", "b:kran:1", "lok"])).toBe("Kranwagen:vorn");
  });
});

describe("Gewichte und Plätze", () => {
  it("wiegt Güterwagen mit Haus und Ladung", () => {
    // 2 sacks of Weizen at 100 kg and 5 Uhren make 275 kg, which leaves 6700 kg for the wagon
    // itself.
    expect(gueterwagenUebersicht(zug().gueterwagen ?? [])[1]).toMatchObject({ ladungKg: 275, gewichtKg: 6975 });
  });

  it("zählt die übrigen Wagen mit Reisenden und Bauteilen", () => {
    expect([depotwagenKg({ depotwagen: true }), depotwagenKg({ depotwagen: true, depotwagenArt: "station" })]).toEqual([
      12000, 9500,
    ]);
    const reisende = [{ von: "A", ziel: "B", anzahl: 10, km: 1, anBordS: 0 }];
    expect(uebrigeWagenKg(zug({ reisende }))).toBe(12000 + 69000 + 750 + 34000 + 7485);
    // 7 + 18,8 + 9,6 m sind mehr als fünf Plätze
    expect(uebrigeWagenPlaetze({ depotwagen: true, personenwagen: ["dzug"] }, ["zweiachser3"])).toBe(6);
  });

  it("vergibt Nummern und liest Depotwagen", () => {
    // The next number is the highest plus one, not the count plus one: 7 and 2 give 8.
    expect([naechsteWagenNr([]), naechsteWagenNr([{ nr: 7 }, { nr: 2 }])]).toEqual([1, 8]);
    expect(wagenRuecknahmeEuro({ art: "fass", bremserhaus: true })).toBe(6075);
    expect(leseDepotGueterwagen({ art: "fass", bremserhaus: 1 })).toEqual({ art: "fass", bremserhaus: false });
    // toString exists on every plain object, so a careless lookup by name would accept it as a
    // wagon type.
    expect([null, "fass", { art: "toString" }].map(leseDepotGueterwagen)).toEqual([null, null, null]);
  });
});
