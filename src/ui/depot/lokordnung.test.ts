/*
 * Checks how the loco list is filtered, sorted and split into pages, how vague the hearsay about
 * undiscovered locos is, and how the chosen order is stored and read again. The locos are small
 * made-up entries holding just the fields these functions read, so no game is needed. Storage is
 * replaced by a fresh `Testspeicher` before each test that uses it.
 */
import { beforeEach, describe, expect, it } from "vitest";
import type { Lokeintrag } from "../../spiel/depot/lokliste.ts";
import { Testspeicher } from "../../stand/ablage/speicher.testhilfe.ts";
import { einsatzwort } from "./Lokzeile.tsx";
import {
  DEPOTORDNUNG_VORGABE,
  entfernungText,
  grobeLokDaten,
  grobPreisText,
  ladeDepotordnung,
  lokseite,
  ordneLokliste,
  speichereDepotordnung,
  zaehleLaender,
} from "./lokordnung.ts";

/**
 * Only a part of a `Lokeintrag`, hence the cast; a function that reads further fields would find
 * undefined here.
 */
const lok = (schluessel: string, rest: Partial<Lokeintrag> = {}) =>
  ({
    schluessel,
    name: schluessel,
    entdeckt: true,
    gefahren: false,
    besessen: false,
    laender: [],
    preisEuro: 0,
    antrieb: "dampf",
    ...rest,
  }) as unknown as Lokeintrag;

/**
 * Overrides single choices of the default and joins the keys, so that an order can be compared as
 * one string.
 */
const folge = (loks: Lokeintrag[], wahl = {}) =>
  ordneLokliste(loks, { ...DEPOTORDNUNG_VORGABE, ...wahl })
    .map(({ schluessel }) => schluessel)
    .join(" ");

describe("Folge der Loks", () => {
  const loks = [
    lok("verborgen2", { entdeckt: false, entdecktIn: "Zug" }),
    lok("teuer", { preisEuro: 9, laender: ["Schweiz"] }),
    lok("strom", { preisEuro: 1, antrieb: "elektro", laender: ["Italien"] }),
    lok("ä", { preisEuro: 5, besessen: true }),
    lok("b", { preisEuro: 5, laender: ["Schweiz"] }),
    lok("meine", { preisEuro: 7, gefahren: true, besessen: true, laender: ["Italien"] }),
    lok("verborgen1", { entdeckt: false, entdecktIn: "Aarau" }),
  ];

  it("stellt die gefahrene vorn hin und Unentdeckte nach hinten", () => {
    // By price it would be strom 1, ä and b 5, meine 7, teuer 9, but the driven loco goes first.
    // The name settles the tie at 5, and the hidden ones follow by place, Aarau before Zug.
    expect(folge(loks)).toBe("meine strom ä b teuer verborgen1 verborgen2");
    // Steam comes before electric, so the cheapest loco moves behind the other discovered ones.
    expect(folge(loks, { sortierung: "antrieb" })).toBe("meine ä b teuer strom verborgen1 verborgen2");
  });

  it("behält bei einem Land die gefahrene und Loks ohne Land", () => {
    // Only strom drops out: meine is Italian too but is being driven, and ä has no country.
    expect(folge(loks, { land: "Schweiz" })).toBe("meine ä b teuer verborgen1 verborgen2");
    expect(folge(loks, { besitz: "besessen" })).toBe("meine ä");
  });

  it("zählt Länder nach Häufigkeit, dann nach Namen", () => {
    expect(zaehleLaender(loks).map(({ land, anzahl }) => `${land} ${anzahl}`)).toEqual(["Italien 2", "Schweiz 2"]);
  });

  it("bleibt auf der letzten Seite, wenn die Liste kürzer wird", () => {
    // At eight per page nine locos need two pages, and the second holds a single one.
    const neun = Array.from({ length: 9 }, (_, i) => lok(String(i)));
    expect(lokseite(neun, 1)).toMatchObject({ seite: 1, seiten: 2, loks: { length: 1 } });
    // With one loco less page 1 no longer exists, so page 0 comes back.
    expect(lokseite(neun.slice(0, 8), 1)).toMatchObject({ seite: 0, seiten: 1, loks: { length: 8 } });
    expect(lokseite([], 3)).toMatchObject({ seite: 0, seiten: 1 });
  });
});

describe("Was man von fern über eine Lok hört", () => {
  // Below 100 the step is 20, with 20 as the least: 99 gives 100 and 10 gives 20. Above that only
  // the leading digit survives, so 1250 becomes 1000 and 1650 becomes 2000.
  it.each([
    [99, "100"],
    [10, "20"],
    [150, "200"],
    [1250, "1.000"],
    [1650, "2.000"],
  ])("%i PS sind rund %s PS", (leistungPs, text) => {
    expect(grobeLokDaten({ jahr: 1893, hoechstTempoKmh: 4, leistungPs })).toBe(
      `um 1890 · bis etwa 10 km/h · rund ${text} PS`,
    );
  });

  it("nennt Preis und Entfernung nur ungefähr", () => {
    // Below 200,000 the step is 20,000: 190,000 is 9.5 steps, rounded up to 10. The 9000 on the
    // next line round to zero steps and get the other wording.
    expect(grobPreisText(190_000)).toBe("Preis etwa 200.000\u00a0€");
    expect(grobPreisText(9000)).toBe("Preis unter 20.000\u00a0€");
    expect(entfernungText({ km: 12, luftlinie: true })).toBe("rund 12 km Luftlinie");
    expect(entfernungText(undefined)).toBe("");
  });
});

it("nennt eine Lok, deren Kessel noch kalt ist, nicht unter Dampf", () => {
  // With a `stromText` the word changes to current, but only for a loco that is switched on.
  const worte = [{ angestellt: false }, { angestellt: true }, { angestellt: true, stromText: "Fahrdraht" }];
  expect(worte.map(einsatzwort)).toEqual(["abgestellt", "unter Dampf", "unter Strom"]);
});

describe("Gemerkte Auswahl", () => {
  beforeEach(() => {
    Object.defineProperty(globalThis, "localStorage", {
      configurable: true,
      writable: true,
      value: new Testspeicher(),
    });
  });

  it("kommt zurück, wie sie war", () => {
    const ordnung = { kompakt: true, land: "Schweiz", besitz: "fehlt", sortierung: "name" } as const;
    speichereDepotordnung(ordnung);
    expect(ladeDepotordnung()).toEqual(ordnung);
  });

  // Broken JSON, a bare null and fields of the wrong type or with unknown values all have to end
  // in the default.
  it.each(["{", "null", '{"kompakt":1,"land":7,"besitz":"x","sortierung":"x"}'])("verwirft %s", (text) => {
    localStorage.setItem("ferrovane-depot-ordnung", text);
    expect(ladeDepotordnung()).toEqual(DEPOTORDNUNG_VORGABE);
  });
});
