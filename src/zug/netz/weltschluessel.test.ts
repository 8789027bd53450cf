/*
 * Checks on a small test network how old place names resolve, how number ranges are read and
 * written back, and how world keys close sections, steer route questions and add wire. The network
 * is set up again before each test. The wired stations are read inside a test because a change of
 * data replaces that set.
 */
import { beforeEach, expect, it } from "vitest";
import { setzeTestnetz } from "../daten/testnetz.testhilfe.ts";
import { abschnitte } from "./netz.ts";
import {
  alteSchluessel,
  istAbzweig,
  istStartort,
  knotenBasis,
  namensIndex,
  neuerSchluessel,
  paarSchluessel,
} from "./schluessel.ts";
import { bereicheLesen, bereicheSchreiben, istGesperrt, SPERREN_BEACHTEN } from "./weltmarken.ts";
import { BAHNHOEFE_MIT_FAHRLEITUNG, elektrischeAbschnitte, wegFreischaltungen } from "./weltschluessel.ts";

beforeEach(() => setzeTestnetz());

it("führt alte Namen auf heutige Orte und lässt Unbekanntes stehen", () => {
  // "constructor" must come back as plain text, not as the member every JavaScript object inherits
  // under that name.
  expect(["Aarau Nord", "Olten SCB", "Biel/Bienne", "Olten", "constructor"].map(neuerSchluessel)).toEqual([
    "Aarau",
    "Olten",
    "Biel",
    "Olten",
    "constructor",
  ]);
  expect(alteSchluessel["Aarau Nord"]).toBe("Aarau");
  expect(namensIndex().alt.get("aarau nord")).toBe("Aarau");
  expect(namensIndex().kurz.get("basel bad.")).toBe("Basel Badischer Bahnhof");
  expect(namensIndex().name.has("abzweig basel sbb ost")).toBe(false);
  expect(["Abzweig Basel SBB Ost", "Olten", "constructor"].map(istAbzweig)).toEqual([true, false, false]);
  expect(["Cöln", "cöln"].map(istStartort)).toEqual([true, false]);
  expect(["Olten>Aarau@Dulliken", "Olten@", "Olten"].map(knotenBasis)).toEqual(["Olten", "Olten", "Olten"]);
  expect(paarSchluessel("Muttenz", "Basel SBB")).toBe(paarSchluessel("Basel SBB", "Muttenz"));
});

// Bad parts are skipped without spoiling their neighbours: "5-2" runs backwards and yields
// nothing, "-3" has no start, 2.5 is not whole. An end that is missing or beyond the safe integers
// falls back to the start, so "4-" gives 4.
it.each([
  ["3-7,9", [3, 4, 5, 6, 7, 9], "3-7,9"],
  ["", [], ""],
  ["5-2,1", [1], "1"],
  ["x,-3,2.5,4-", [4], "4"],
  ["99999999999999999999,7-99999999999999999999", [7], "7"],
])("liest den Bereich %j", (text, zahlen, geschrieben) => {
  const gelesen = bereicheLesen(text);
  expect([...gelesen]).toEqual(zahlen);
  expect(bereicheSchreiben(gelesen)).toBe(geschrieben);
});

it("liest aus einem einzelnen Bereich höchstens 5000 Nummern", () => {
  expect(bereicheSchreiben(bereicheLesen("0-9999999999"))).toBe("0-4999");
});

it("sperrt und öffnet einen Abschnitt nach dem Zustand seiner Stellen", () => {
  const rutsch = abschnitte.find((a) => a.von === "Stein");
  const baustelle = abschnitte.find((a) => a.nach === "Muttenz");
  if (!rutsch || !baustelle) throw new Error("Testnetz ohne Hindernisse");
  const gesperrt = (...schluessel: string[]) => istGesperrt(rutsch, schluessel);
  // A makeshift key alone leaves the section closed; only the repaired or cleared key lifts it.
  expect([gesperrt(), gesperrt("behelf:Stein-Aarau@9000")]).toEqual([true, true]);
  expect([gesperrt("freigeraeumt:Stein-Aarau@9000"), gesperrt("repariert:Stein-Aarau@9000")]).toEqual([false, false]);
  const id = "Abzweig Basel SBB Ost-Muttenz@1188";
  expect(istGesperrt(baustelle, [])).toBe(false);
  expect(istGesperrt(baustelle, ["eingestuerzt:" + id])).toBe(true);
  // The copied obstacle now waits for the other place, so it is dormant at first. Repairing that
  // place wakes it and closes the section.
  const spaeter = { ...rutsch, hindernisse: rutsch.hindernisse?.map((h) => ({ ...h, erstNach: id })) };
  expect([istGesperrt(spaeter, []), istGesperrt(spaeter, ["repariert:" + id])]).toEqual([false, true]);
});

it("behält für Wegfragen nur, was über Wege entscheidet", () => {
  const alle = ["repariert:x", "elektrobau:a|b:v2:m1:k", "hauenstein_basis", "bauauftrag:ausbau:greina", "adlertunnel"];
  // Repairs drop out here because closures count only when the list carries SPERREN_BEACHTEN.
  // Sorting makes lists with the same relevant keys equal, whatever their order.
  expect(wegFreischaltungen(alle)).toEqual(["adlertunnel", "hauenstein_basis"]);
  expect(wegFreischaltungen([SPERREN_BEACHTEN, ...alle])).toEqual([
    "adlertunnel",
    "hauenstein_basis",
    "repariert:x",
    SPERREN_BEACHTEN,
  ]);
});

it("zählt fertige Strecken samt ihren Abzweigen zur Fahrleitung", () => {
  expect([...BAHNHOEFE_MIT_FAHRLEITUNG]).toEqual(["Olten", "Aarau"]);
  expect([...elektrischeAbschnitte([])]).toEqual(["Aarau|Olten"]);
  // The finished line is split into its real edges, so the junction appears in two pairs. An
  // unknown end finds no line and adds nothing.
  expect([...elektrischeAbschnitte(["elektrisch:Basel SBB|Muttenz", "elektrisch:Nirgends|Olten"])]).toEqual([
    "Aarau|Olten",
    "Abzweig Basel SBB Ost|Basel SBB",
    "Abzweig Basel SBB Ost|Muttenz",
  ]);
});
