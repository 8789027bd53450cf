/*
 * Checks the building contracts from their material needs through delivery and rubble removal to
 * the exchange with the company. A small test network is set once before the tests and supplies
 * populations and a renamed site. The helpers build a fresh contract and train for each call,
 * because functions under test change their arguments in place. Expected amounts follow from the
 * pieces per wagon of a good, and in the company tests from the difference between the adopted and
 * the current contract.
 */
import { beforeAll, describe, expect, it } from "vitest";
import { setzeTestnetz } from "../daten/testnetz.testhilfe.ts";
import type { Spielzustand } from "../spielzustand.ts";
import {
  auftragsAenderungen,
  auftragsFortschritt,
  ausbauMaterial,
  type Bauauftrag,
  ermaessigterPreis,
  gibSchuttZurueck,
  ladeSchutt,
  liefereMaterial,
  reparaturMaterial,
  schuttAbnehmer,
  schuttGebuehr,
  schuttGebuehrJeStueck,
  stelleSchonFertig,
  uebernimmAuftraege,
} from "./bauauftraege.ts";

// Sissach stays below the 5000 inhabitants a rubble town needs, Liestal is just above; the
// renaming from alt to neu serves the company tests.
beforeAll(() =>
  setzeTestnetz({
    einwohner: {
      schweiz: { "Basel SBB": 101200, Liestal: 5400, Olten: 6900, Aarau: 7800, Luzern: 29300, Sissach: 2300 },
      uebrige: {},
    },
    umlegungen: {
      tabellen: [],
      kennungen: { alt: "neu" },
      halte1903: { halte: [], entfernen: [], umbenennen: [] },
    },
  }),
);

/**
 * One wagon in and two out make the 3 of gesamtWagen; teil replaces whole fields, so a given
 * liefern is not merged.
 */
const auftrag = (ziel: string, teil: Partial<Bauauftrag> = {}): Bauauftrag => ({
  art: "stelle",
  ziel,
  name: "Steinschlag",
  bahnhoefe: ["Sissach", "Olten"],
  liefern: { Zement: 1 },
  abfahren: { Schutt: 2 },
  abnehmer: [{ bahnhof: "Olten", km: 10, gebuehr: 120 }],
  gesamtWagen: 3,
  ...teil,
});

const zug = (): Pick<Spielzustand, "zugLadung" | "gueterwagen"> => ({
  zugLadung: [],
  gueterwagen: [1, 2].map((nr) => ({ nr, art: "offen", bremserhaus: false, ladung: [] })),
});

describe("Material", () => {
  // 100 m of steinschlag need ceil(100 / 3) = 34 wagons when clearing, but ceil(100 / 40) = 3 when
  // repairing. Steel for a baustelle starts above 500 m, a bruecke of length 0 still costs one
  // wagon of each good, and an unknown kind costs nothing.
  it.each([
    ["steinschlag", 100, 2, { Zement: 1 }, { Schutt: 3 }],
    ["steinschlag", 100, 1, {}, { Schutt: 34 }],
    ["baustelle", 600, undefined, { Holz: 4, Stahl: 1 }, {}],
    ["baustelle", 500, undefined, { Holz: 4 }, {}],
    ["bruecke", 0, 1, { Stahl: 1, Zement: 1 }, {}],
    ["schneeverwehung", 80, undefined, {}, {}],
  ])("für %s von %d m im Schritt %s", (art, laengeM, schritt, liefern, abfahren) => {
    expect(reparaturMaterial(art, laengeM, schritt)).toEqual({ liefern, abfahren });
  });

  it("für Neubauten richtet sich nach dem Preis, den der Spieler ermäßigt zahlt", () => {
    expect(ausbauMaterial(15000)).toEqual({ liefern: { Zement: 2, Holz: 1 }, abfahren: { Schutt: 20 } });
    // 12345 * 0.75 = 9258.75, which is rounded to the nearest multiple of 50.
    expect(ermaessigterPreis(12345)).toBe(9250);
  });

  it("misst den Fortschritt an den Wagen vom Anfang", () => {
    // The overdelivered steel counts as 0, not as -1, so 4 of 10 wagons remain.
    expect(auftragsFortschritt({ liefern: { Holz: 4, Stahl: -1 }, abfahren: {}, gesamtWagen: 10 })).toBeCloseTo(
      0.6,
      12,
    );
    expect(auftragsFortschritt({ liefern: { Holz: -4 }, abfahren: {}, gesamtWagen: 0 })).toBe(1);
  });
});

it("liefert höchstens, was fehlt, und nichts Verdorbenes", () => {
  const zustand = zug();
  zustand.gueterwagen[1] = { nr: 2, art: "gedeckt", bremserhaus: false, ladung: [{ gut: "Zement", menge: 190 }] };
  zustand.zugLadung = [{ gut: "Zement", menge: 190, kaufpreis_je: 3, verdorben: true }];
  const baustelle = auftrag("a", { liefern: { Zement: 0.75 } });
  expect(liefereMaterial(zustand, baustelle, "Zement", 500)).toBe(0);
  zustand.zugLadung[0].verdorben = undefined;
  expect(liefereMaterial(zustand, baustelle, "Zement", 100)).toBe(100);
  // 100 pieces are half a wagon of Zement: 0.75 - 0.5 = 0.25, which leaves 50 pieces for the next
  // call.
  expect(baustelle.liefern.Zement).toBe(0.25);
  expect(liefereMaterial(zustand, baustelle, "Zement", 500)).toBe(50);
  expect([baustelle.liefern.Zement, zustand.zugLadung[0].menge, zustand.gueterwagen[1].ladung[0].menge]).toEqual([
    0, 40, 40,
  ]);
  expect(liefereMaterial(zustand, baustelle, "Zement", 1)).toBe(0);
});

describe("Schutt", () => {
  it("gleichnamiger Baustellen bleibt getrennt", () => {
    const zustand = zug();
    const hier = auftrag("a");
    const dort = auftrag("b", { abnehmer: [] });
    expect(ladeSchutt(zustand, hier, "Schutt", 5000)).toBe(5000);
    // Both contracts are called Steinschlag; only ziel tells them apart, and foreign rubble on
    // board blocks loading.
    expect(ladeSchutt(zustand, dort, "Schutt", 5000)).toBe(0);
    expect(gibSchuttZurueck(zustand, dort, 5000)).toBe(0);
    expect(hier.abfahren.Schutt).toBe(1.5);
    // The fee of 120 per wagon is spread over 10000 pieces.
    expect(schuttGebuehrJeStueck(zustand.zugLadung, "Olten")).toBe(0.012);
    expect(schuttGebuehrJeStueck(zustand.zugLadung, "Liestal")).toBeUndefined();
    expect(gibSchuttZurueck(zustand, hier, 9999)).toBe(5000);
    expect([zustand.zugLadung, hier.abfahren.Schutt]).toEqual([[], 2]);
  });

  it("von beiden Enden einer Baustelle nehmen die Städte beider, keine teurer als versprochen", () => {
    const zustand = zug();
    const stadt = (bahnhof: string, km: number, gebuehr: number) => ({ bahnhof, km, gebuehr });
    ladeSchutt(zustand, auftrag("a", { abnehmer: [stadt("Hinwil", 6, 140), stadt("Wald", 40, 0)] }), "Schutt", 10);
    ladeSchutt(
      zustand,
      auftrag("a", { abnehmer: [stadt("Wald", 14, 100), stadt("Winterthur", 25, 60)] }),
      "Schutt",
      10,
    );
    // Wald keeps its free offer together with the 40 km of that entry, so it sorts behind
    // Winterthur.
    expect(zustand.zugLadung).toMatchObject([
      { menge: 20, schutt: { abnehmer: [stadt("Hinwil", 6, 140), stadt("Winterthur", 25, 60), stadt("Wald", 40, 0)] } },
    ]);
  });

  it("aus älteren Spielständen gehört zur Baustelle seines Namens", () => {
    const zustand = zug();
    zustand.gueterwagen[0].ladung = [{ gut: "Schutt", menge: 10 }];
    // Without ziel the name in von decides, so the contract named Rutschung is refused.
    zustand.zugLadung = [{ gut: "Schutt", menge: 10, kaufpreis_je: 0, schutt: { von: "Steinschlag", abnehmer: [] } }];
    expect(ladeSchutt(zustand, auftrag("a", { name: "Rutschung" }), "Schutt", 10)).toBe(0);
    expect(ladeSchutt(zustand, auftrag("a"), "Schutt", 10)).toBe(10);
    expect(zustand.zugLadung[0].menge).toBe(20);
  });

  it("geht in die drei nächsten Städte und umsonst in eine ferne", () => {
    // The third town, Aarau, is under 40 km, so Luzern joins as the far one; Liestal is an end of
    // the site and drops out.
    const staedte = schuttAbnehmer(["Pratteln", "Liestal"], []);
    expect(staedte).toEqual([
      { bahnhof: "Basel SBB", km: 9, gebuehr: 120 },
      { bahnhof: "Olten", km: 26, gebuehr: 60 },
      { bahnhof: "Aarau", km: 39, gebuehr: 0 },
      { bahnhof: "Luzern", km: 79, gebuehr: 0 },
    ]);
    expect(schuttAbnehmer(["Luzern"], []).map(({ bahnhof }) => bahnhof)).toEqual(["Olten", "Aarau", "Liestal"]);
    // 160 - 4 * 38 = 8 rounds to 10, 160 - 4 * 39 = 4 rounds to 0.
    expect([schuttGebuehr(0), schuttGebuehr(38), schuttGebuehr(39)]).toEqual([160, 10, 0]);
  });
});

it("erkennt Stellen, die schon gemacht sind", () => {
  const fertig = (freischaltungen: string[], teil: Partial<Bauauftrag> = {}) =>
    stelleSchonFertig({ freischaltungen }, auftrag("a", teil));
  // A cleared site is finished only for a contract in step 1.
  expect([fertig(["repariert:a"]), fertig(["freigeraeumt:a"]), fertig(["freigeraeumt:a"], { schritt: 1 })]).toEqual([
    true,
    false,
    true,
  ]);
  expect(fertig(["behelf:a"], { behelf: true })).toBe(true);
  expect(fertig(["behelf:a", "eingestuerzt:a"], { behelf: true })).toBe(false);
  expect(fertig(["repariert:a"], { art: "ausbau" })).toBe(false);
});

describe("Aufträge der Gesellschaft", () => {
  const stand = (teil: Partial<Spielzustand>): Spielzustand =>
    ({ freischaltungen: [], gesellschaftsBau: { id: 1, seit_ms: 0, von: {} }, ...teil }) as Spielzustand;

  it("kommen als Kopie an, und gemeldet wird, was sich seither änderte", () => {
    const zustand = stand({ bauauftraege: { "stelle:eigen": auftrag("eigen") } });
    const fremder = { s: "stelle:alt", auftrag: auftrag("alt"), von: "Anna" };
    const neubau = { s: "ausbau:adler", auftrag: auftrag("adler", { art: "ausbau" }), von: "ich", bis: 99 };
    expect(uebernimmAuftraege(zustand, [fremder, neubau], "ich")).toEqual([]);
    // The entry arrives under the renamed key, and the contract of ich itself gets no owner entry.
    expect(zustand.gesellschaftsBau?.auftragVon).toEqual({ "stelle:neu": "Anna" });
    expect(zustand.ausbauten).toEqual({ adler: 99 });
    const uebernommen = zustand.bauauftraege?.["stelle:neu"] as Bauauftrag;
    expect(uebernommen.ziel).toBe("neu");
    uebernommen.liefern.Zement = 0.25;
    expect(fremder.auftrag.liefern.Zement).toBe(1);
    // A contract that is gone counts as fully done, so all its wagons are reported below.
    delete zustand.bauauftraege?.["ausbau:adler"];
    // The service still knows the old key, so the change goes out as stelle:alt with 1 - 0.25 =
    // 0.75 wagons.
    expect(auftragsAenderungen(zustand)).toEqual({
      neu: [{ s: "stelle:eigen", auftrag: auftrag("eigen"), bis: null }],
      aenderung: [
        { s: "stelle:alt", liefern: { Zement: 0.75 }, abfahren: {} },
        { s: "ausbau:adler", liefern: { Zement: 1 }, abfahren: { Schutt: 2 } },
      ],
    });
  });

  it("werden geschlossen, wenn der Dienst sie fertig meldet, und verschwinden mit ihrer Stelle", () => {
    const zustand = stand({ bauauftraege: { "stelle:a": auftrag("a"), "stelle:b": auftrag("b") } });
    const fertig = { s: "stelle:a", auftrag: auftrag("a"), von: "Anna", fertig_ms: 5 };
    expect(uebernimmAuftraege(zustand, [fertig, { ...fertig, s: "stelle:fremd" }], "ich")).toEqual(["stelle:a"]);
    expect(zustand.bauauftraege?.["stelle:a"]).toMatchObject({ liefern: { Zement: 0 }, abfahren: { Schutt: 0 } });
    uebernimmAuftraege(zustand, [{ s: "stelle:b", auftrag: auftrag("b"), von: "Anna" }], "ich");
    zustand.freischaltungen = ["repariert:b"];
    uebernimmAuftraege(zustand, [], "ich");
    // Contract b came from Anna and goes with its repaired site; a has no owner entry and stays.
    expect(Object.keys(zustand.bauauftraege ?? {})).toEqual(["stelle:a"]);
    expect(uebernimmAuftraege(stand({ gesellschaftsBau: undefined }), [fertig], "ich")).toEqual([]);
  });
});
