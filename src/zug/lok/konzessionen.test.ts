/*
 * Runs the concession table against a tiny made-up network instead of the real map. The network is
 * put in place anew before each test, so the canton and mine lists are derived from the stations
 * below. Each test then builds a partial game state with spiel, picks a concession by its id and
 * checks whether it is fulfilled, how far it has got and which text it shows. Granting is tested
 * through the state itself, because vergibKonzessionen writes the new ids into it.
 */
import { beforeEach, describe, expect, it } from "vitest";
import type { Abschnitt, Netzbahnhof } from "../daten/netzdaten.ts";
import { setzeTestnetz } from "../daten/testnetz.testhilfe.ts";
import type { Spielzustand } from "../spielzustand.ts";
import { neueStatistik } from "../statistik.ts";
import {
  findeKonzession,
  KONZESSIONEN,
  type Konzession,
  kantonsKonzession,
  vergibKonzessionen,
} from "./konzessionen.ts";

const halt = (region: string, mehr: Partial<Netzbahnhof> = {}): Netzbahnhof => ({
  name: "",
  art: "klein",
  land: "CH",
  region,
  lage: { laenge: 8, breite: 47 },
  ...mehr,
});

/**
 * Uri has four entries but only two that count: Rigi Klösterli is reached by rack railway alone,
 * and Axenstein is marked as no stop. The two mines lie close to one city each, so their nearest
 * neighbour is unambiguous.
 */
const ORTE: Record<string, Netzbahnhof> = {
  Altdorf: halt("Uri", { name: "Altdorf" }),
  Flüelen: halt("Uri", { name: "Flüelen", quelle: "Fluelen" }),
  "Rigi Klösterli": halt("Uri"),
  Axenstein: halt("Uri", { halt: false }),
  Thun: halt("Bern", { name: "Thun" }),
  "Basel Badischer Bahnhof": halt("Baden", { land: "DE", name: "Basel Badischer Bahnhof", kurz: "Basel Bad." }),
  Bochum: halt("", { land: "DE", name: "Bochum", lage: { laenge: 7.22, breite: 51.48 } }),
  Essen: halt("", { land: "DE", name: "Essen", lage: { laenge: 7.01, breite: 51.45 } }),
  "Zeche Zollverein": halt("", { land: "DE", name: "Zeche Zollverein", lage: { laenge: 7.04, breite: 51.48 } }),
  "Zeche Constantin": halt("", { land: "DE", name: "Zeche Constantin", lage: { laenge: 7.23, breite: 51.5 } }),
};
const gleis = (von: string, nach: string, mehr: Partial<Abschnitt> = {}): Abschnitt => ({
  von,
  nach,
  laenge_m: 3000,
  ...mehr,
});

beforeEach(() => {
  setzeTestnetz({
    bahnhofsDaten: { bahnhoefe: ORTE },
    abschnittsDaten: {
      abschnitte: [
        gleis("Altdorf", "Flüelen"),
        gleis("Flüelen", "Axenstein"),
        gleis("Flüelen", "Rigi Klösterli", { zahnstange: [{ von_m: 0, bis_m: 3000 }] }),
        gleis("Altdorf", "Thun"),
      ],
    },
    einwohner: { schweiz: {}, uebrige: { Bochum: { ort: 65000 }, Essen: { ort: 118000 } } },
  });
});

/**
 * Fills in just the fields that the conditions read, hence the cast. The lists are created on each
 * call, so ids granted in one test do not leak into the next.
 */
function spiel(teil: Partial<Spielzustand> = {}): Spielzustand {
  return {
    konzessionen: [],
    bedienteBahnhoefe: {},
    besuchteBahnhoefe: [],
    steilstesBefahrenesPromille: 0,
    statistik: neueStatistik(0),
    ...teil,
  } as Spielzustand;
}

const konzession = (id: string) => findeKonzession(id) as Konzession;

it("erteilt jede erfüllte Konzession einmal, in der Reihenfolge der Tabelle", () => {
  // Two spellings of the Basel station add up to 2 + 1 = 3 trips, exactly the number required.
  // Hochdahl stays at 2 of 3 and must not be granted.
  const zustand = spiel({
    bedienteBahnhoefe: { "basel badischer bahnhof": 2, "basel bad bf": 1, hochdahl: 2 },
    steilstesBefahrenesPromille: 20,
  });
  expect(vergibKonzessionen(zustand).map(({ id }) => id)).toEqual(["bergfahrt", "badische_vereinbarung"]);
  // The first call has stored both ids in the state, so nothing new is left.
  expect(vergibKonzessionen(zustand)).toEqual([]);
  expect(zustand.konzessionen).toEqual(["bergfahrt", "badische_vereinbarung"]);
  expect(konzession("bergfahrt").erfuellt(spiel({ steilstesBefahrenesPromille: 19.99 }))).toBe(false);
});

describe("Kantone", () => {
  it("verlangen jeden Halt, der nicht nur an der Zahnradbahn liegt", () => {
    const uri = konzession("kanton_uri");
    // Altdorf is one of the two stations that count. Thun lies in Bern and adds nothing, which
    // gives 1 / 2 = 0.5.
    const halb = spiel({ besuchteBahnhoefe: ["Altdorf", "Thun"] });
    expect([uri.erfuellt(halb), uri.fortschritt(halb)]).toEqual([false, 0.5]);
    expect(uri.stand(halb)).toBe("1 von 2 Bahnhöfen im Kanton Uri besucht");
    expect(uri.erfuellt(spiel({ besuchteBahnhoefe: ["Altdorf", "Fluelen"] }))).toBe(true);
    // A third of two stations is 0.67, rounded up to 1.
    const drittel = kantonsKonzession("x", "Uri", "Amt", 1 / 3);
    expect([drittel.name, drittel.bedingung]).toEqual([
      "Bahnhöfe im Kanton Uri",
      "an 1 Bahnhöfen im Kanton Uri halten",
    ]);
  });

  it("ohne Bahnhöfe im Netz werden nicht geschenkt", () => {
    // The test network has no station in Schwyz, so zero are needed. Without a guard, 0 of 0 would
    // count as fulfilled.
    const schwyz = konzession("kanton_schwyz");
    expect([schwyz.erfuellt(spiel()), schwyz.fortschritt(spiel())]).toEqual([false, 0]);
  });

  it("zählen nur Ware, die dort abgeliefert wurde", () => {
    const statistik = neueStatistik(0);
    // The 90 t for Altdorf belong to Uri. Thun's 149.9 t are shown rounded down, as 149.
    statistik.geliefertKgJeOrt = { Thun: 149900, Altdorf: 90000 };
    const kanderwerk = konzession("kanderwerk");
    expect([kanderwerk.erfuellt(spiel({ statistik })), kanderwerk.stand(spiel({ statistik }))]).toEqual([
      false,
      "149 von 150 t im Kanton Bern abgeliefert",
    ]);
    // Another spelling of the same station brings the sum to exactly 150,000 kg.
    statistik.geliefertKgJeOrt.thun = 100;
    expect(kanderwerk.erfuellt(spiel({ statistik }))).toBe(true);
  });
});

it("zählt für den Kohlenkontrakt nur Steinkohle", () => {
  const statistik = neueStatistik(0);
  // Lignite has its own key, so its 300 t must not help the contract.
  statistik.geliefertKgJeGut = { Braunkohle: 300000, Kohle: 1500 };
  const kontrakt = konzession("kohlenkontrakt");
  expect(kontrakt.erfuellt(spiel({ statistik }))).toBe(false);
  expect(kontrakt.stand(spiel({ statistik }))).toBe("1,5 t von 300 t Steinkohle");
  expect(kontrakt.bedingung).toMatch(/^300 t Kohle verkaufen \(nur Steinkohle/);
  statistik.geliefertKgJeGut.Kohle = 300000;
  expect(kontrakt.erfuellt(spiel({ statistik }))).toBe(true);
});

it("nennt die Zechen nach ihrer Stadt und verrät keine unbekannten", () => {
  // The unvisited mine keeps its name hidden but still shows its city. Bochum comes before Essen,
  // as the list is sorted by city.
  const zustand = spiel({ bedienteBahnhoefe: { "zeche zollverein": 1 } });
  const vertrag = konzession("anschlussvertrag");
  expect(vertrag.orte?.(zustand, (ort) => ort === "Zeche Zollverein")).toEqual([
    { text: "unbekannte Zeche bei Bochum", erledigt: false },
    { text: "Zeche Zollverein bei Essen", erledigt: true },
  ]);
  expect(vertrag.stand(zustand)).toBe("1 von 3 Zechen");
});

it("hat für jede Konzession einen eigenen Schlüssel und eine eigene Stelle", () => {
  // A set drops duplicates, so its size would fall below the table's length.
  expect(new Set(KONZESSIONEN.map(({ id }) => id)).size).toBe(KONZESSIONEN.length);
  expect(new Set(KONZESSIONEN.map(({ stelle }) => stelle)).size).toBe(KONZESSIONEN.length);
});
