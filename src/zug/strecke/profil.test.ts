/*
 * Checks how route names are split into places and how a route becomes an ordered list of profile
 * segments, along with the profile cache and the choice of a first route. Every test starts from
 * the shared test network, and some then replace or extend the game data to set up a special case.
 * The expected metres and names depend on that network, so changing it means recalculating them
 * here.
 */
import { beforeEach, describe, expect, it } from "vitest";
import type { Netzbahnhof } from "../daten/netzdaten.ts";
import { leereAlleSpieldaten, setzeSpieldaten } from "../daten/spieldaten.ts";
import { setzeTestnetz } from "../daten/testnetz.testhilfe.ts";
import {
  baueStreckenprofil,
  ersteStreckeAb,
  erstesZielAb,
  holeStreckenprofil,
  leseStreckenName,
  standardStrecke,
  streckenName,
} from "./profil.ts";

beforeEach(() => setzeTestnetz());

describe("Streckenname", () => {
  it("trennt Orte, Halte und Baustellen", () => {
    // The station key is "Bonn" but its source name is "Bonn Rh.", so the cases below also check
    // that a source name leads back to the key.
    setzeSpieldaten({
      bahnhofsDaten: { bahnhoefe: { "Cöln-Deutz": {}, Deutz: {}, Cöln: {}, Bonn: { quelle: "Bonn Rh." } } },
    });
    // Hyphens are ambiguous: "Cöln-Deutz" is a station itself, yet alone it must split into two
    // places to form a route. Unknown places split at the first hyphen, as "Fern-Nah-Weit" shows.
    const faelle: [string, ReturnType<typeof leseStreckenName>][] = [
      ["Strecke Cöln-Deutz-Bonn Rh.", { von: "Cöln-Deutz", nach: "Bonn" }],
      ["Cöln-Deutz", { von: "Cöln", nach: "Deutz" }],
      ["Strecke Bonn-Cöln über Deutz, Bonn Rh.", { von: "Bonn", nach: "Cöln", ueber: ["Deutz", "Bonn"] }],
      ["Strecke Cöln-Deutz-baustelle:adlertunnel", { von: "Cöln-Deutz", nach: "baustelle:adlertunnel" }],
      ["Fern-Nah-Weit", { von: "Fern", nach: "Nah-Weit" }],
      ["ohne Ziel", null],
    ];
    // Passing the name as the message shows which case failed.
    for (const [name, orte] of faelle) expect(leseStreckenName(name), name).toEqual(orte);
    expect(streckenName("A", "B", ["C", "D"])).toBe("Strecke A-B über C, D");
  });
});

describe("Streckenprofil", () => {
  it("trägt alle Segmente nach Anfang geordnet", () => {
    const profil = baueStreckenprofil("Muttenz", "Olten")!;
    expect(profil).toMatchObject({ name: "Strecke Muttenz-Olten", ziel_m: 35_300, anfang_m: -1500, nach_osten: true });
    const anfaenge = profil.segmente.map(({ start_m }) => start_m!);
    // `toSorted` returns a copy, so the original order is compared with the sorted one.
    expect(anfaenge).toEqual(anfaenge.toSorted((a, b) => a - b));
    const erstes = (type: string) => profil.segmente.find((segment) => segment.type === type);
    expect(erstes("station")).toMatchObject({ start_m: -100, name: "Muttenz" });
    expect(erstes("grade")!.params).toEqual({ slope: 0.007 });
    expect(erstes("signal")!.params).toMatchObject({ signalOrt: "Pratteln" });
    // Unlike `toMatchObject`, this also fails on additional parameters that have a value. The
    // drift is named by its metres within the section, not by its place in the profile.
    expect(erstes("obstacle")!.params).toEqual({
      art: "schneeverwehung",
      name: "Schneeverwehung",
      speed_limit_kmh: 20,
      wehe_id: "Sissach-Olten@6000",
      wehe_von: 6000,
      wehe_bis: 6400,
      wehe_rueck: false,
    });
    const gesperrt = baueStreckenprofil("Stein", "Aarau")!.segmente;
    expect(gesperrt.find(({ type }) => type === "obstacle")!.params).toMatchObject({ gesperrt: true, kraft_kn: 1000 });
    expect(gesperrt.find(({ type }) => type === "klasse")).toMatchObject({
      params: { klasse_stufe: 1, name: "Nebenbahn" },
    });
  });

  it("führt die Zahnstange bis über nahe Bahnsteige", () => {
    // Clears the test network first so that only the two termini below exist.
    leereAlleSpieldaten();
    const bahnhoefe: Record<string, Netzbahnhof> = { A: { kopfbahnhof: true }, B: { kopfbahnhof: true } };
    setzeSpieldaten({
      bahnhofsDaten: { bahnhoefe },
      abschnittsDaten: {
        abschnitte: [
          {
            von: "A",
            nach: "B",
            laenge_m: 5000,
            zahnstange: [
              { von_m: 500, bis_m: 1000 },
              { von_m: 1399, bis_m: 2000 },
              { von_m: 2400, bis_m: 3000 },
            ],
          },
        ],
      },
    });
    const stangen = baueStreckenprofil("A", "B")!.segmente.filter(({ type }) => type === "zahnstange");
    // The first two ranges merge across a gap of 399 m, while the gap of 400 m before the third
    // stays open. The start moves from 500 to 10, the same distance as `PRELLBOCK_M`; the end at
    // 3000 is too far from B to be extended.
    expect(stangen.map(({ start_m, end_m }) => [start_m, end_m])).toEqual([
      [10, 2000],
      [2400, 3000],
    ]);
  });

  it("bleibt für die letzten acht Strecken im Gedächtnis", () => {
    const ziele = ["Pratteln", "Liestal", "Sissach", "Olten", "Aarau", "Luzern", "Stein", "Basel SBB"];
    const hole = (ziel: string, ...schluessel: string[]) => holeStreckenprofil("Strecke Muttenz-" + ziel, schluessel);
    const erstes = hole("Pratteln", "a", "b");
    // `toBe` compares identity, so the order of the unlocks must not create a second cache entry.
    expect(hole("Pratteln", "b", "a")).toBe(erstes);
    expect(hole("Nirgends")).toBeNull();
    // Eight calls without unlocks push out the first entry. Pratteln is among them, but without
    // "a" and "b" it counts as a different entry.
    for (const ziel of ziele) hole(ziel);
    expect(hole("Pratteln", "a", "b")).not.toBe(erstes);
  });
});

it("Ein neues Spiel beginnt mit der Strecke zum nächsten Halt", () => {
  expect(ersteStreckeAb("Liestal")).toBe("Strecke Liestal-Pratteln");
  expect(erstesZielAb("Basel SBB")).toEqual({ ziel: "Basel Badischer Bahnhof", m: 4500 });
  expect(erstesZielAb("Nirgends")).toBeNull();
  expect(standardStrecke()).toBe("");
  // Muttenz lists no connection, so the route expected below comes from Liestal, although the
  // query asks about Basel SBB.
  setzeSpieldaten({
    alleBahnhofsdateien: {
      "../../../data/stations/muttenz.json": { name: "Muttenz" },
      "../../../data/stations/liestal.json": { name: "Liestal", verbindungen: [{ strecke: "Strecke Liestal-Olten" }] },
    },
  });
  expect(ersteStreckeAb("Basel SBB")).toBe("Strecke Liestal-Olten");
});
