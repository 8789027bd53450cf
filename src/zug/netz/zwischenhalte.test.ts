/*
 * Checks running times and the intermediate stops that steer a train onto a faster, wired or open
 * route. Since a journey follows the shortest route over its stops, the tests compare both the
 * stops and the route they lead to. Where nothing needs changing, the very same list must come
 * back.
 */
import { beforeEach, expect, it } from "vitest";
import type { Abschnitt } from "../daten/netzdaten.ts";
import { setzeTestnetz } from "../daten/testnetz.testhilfe.ts";
import { findePfad, findePfadUeber } from "./pfade.ts";
import {
  elektroPunkte,
  fahrzeitAuf,
  findeZugPfad,
  schnellePunkte,
  umwegPunkte,
  zwangsPunkte,
} from "./zwischenhalte.ts";

/** Die Bözbergstrecke nach Aarau ist frei; sie ist kürzer, aber zur Hälfte Nebenbahn. */
const FREI = ["freigeraeumt:Stein-Aarau@9000"];
const ZUG = { vmaxKmh: 72 };

beforeEach(() => setzeTestnetz());

// 72 km/h is 20 m/s, so 1000 m take 50 s. A 100 m radius allows 3.8 * 10 = 38 km/h, hence 3600 /
// 38 s, while a curve of no length is skipped.
it.each([
  ["Höchsttempo", { klasse: "haupt" }, 72, 2, 50],
  ["eine Stufe zu schwer", { klasse: "neben" }, 72, 2, 60],
  ["zwei Stufen zu schwer", { klasse: "lokal" }, 72, 2, 90],
  ["Bogen von 100 m", { kurven: [{ von_m: 0, bis_m: 1000, radius_m: 100, richtung: "left" }] }, 72, 0, 3600 / 38],
  ["leere Bögen", { kurven: [{ von_m: 9, bis_m: 9, radius_m: 100, richtung: "left" }] }, 72, 0, 50],
] satisfies [string, Partial<Abschnitt>, number, number, number][])(
  "Fahrzeit über einen Kilometer: %s",
  (_, teil, vmaxKmh, stufe, sekunden) => {
    expect(fahrzeitAuf({ von: "a", nach: "b", laenge_m: 1000, ...teil }, { vmaxKmh, stufe })).toBeCloseTo(sekunden, 6);
  },
);

it("zieht die Hauptbahn der kürzeren Nebenbahn vor", () => {
  expect(findeZugPfad("Pratteln", "Aarau", FREI)).toMatchObject({ laenge: 41900, schneller: false });
  expect(findeZugPfad("Pratteln", "Aarau", FREI, { vmaxKmh: 0 })?.sekunden).toBeUndefined();
  // The flag is true as soon as the route differs from the shortest one; secondary lines count
  // double, which outweighs the 3000 m of extra length.
  expect(findeZugPfad("Pratteln", "Aarau", FREI, ZUG)).toMatchObject({ laenge: 44900, schneller: true });
  expect(findeZugPfad("Pratteln", "Liestal", FREI, ZUG)).toMatchObject({ sekunden: 295, schneller: false });
  expect(findeZugPfad("Pratteln", "Nirgends", FREI, ZUG)).toBeNull();
});

it("zwingt die Fahrt mit Zwischenhalten auf den besseren Weg", () => {
  expect(schnellePunkte("Pratteln", "Aarau", [], FREI, ZUG)).toEqual(["Liestal"]);
  expect(findePfadUeber("Pratteln", "Aarau", ["Liestal"], FREI)?.laenge).toBe(44900);
  // Ab Liestal käme der Zug in Pratteln auf demselben Gleis zurück.
  expect(schnellePunkte("Liestal", "Aarau", ["Pratteln"], FREI, ZUG)).toEqual(["Pratteln"]);
  const weg = findePfad("Stein", "Olten", [])?.weg ?? [];
  expect(zwangsPunkte("Stein", "Olten", weg, [])).toEqual([]);
  // This route ends in Olten, so no choice of stops can make a journey to Luzern match it.
  expect(zwangsPunkte("Stein", "Luzern", weg, [])).toBeNull();
});

it("bleibt unter der Fahrleitung oder sagt, dass es nicht geht", () => {
  const ueber: string[] = [];
  expect(elektroPunkte("Olten", "Aarau", ueber)).toBe(ueber);
  expect(elektroPunkte("Olten", "Luzern", ueber)).toBeNull();
  setzeTestnetz({ elektrisch1903: { strecken: [{ halte: ["Muttenz", "Pratteln", "Liestal", "Sissach", "Olten"] }] } });
  // FREI matters here: it opens the shorter route without wire, which Liestal then has to rule
  // out. The given stop Pratteln keeps its place ahead of the added one.
  expect(elektroPunkte("Muttenz", "Aarau", ["Pratteln"], FREI)).toEqual(["Pratteln", "Liestal"]);
});

it("umfährt Sperren und lässt sonst alles, wie es ist", () => {
  const ueber: string[] = [];
  expect(umwegPunkte("Stein", "Aarau", ueber, FREI)).toBe(ueber);
  // With the slide in place the shortest route is closed, so a station near the middle of the open
  // route is added and the result tried again.
  expect(umwegPunkte("Stein", "Aarau", ueber)).toEqual(["Liestal"]);
  // Hin und zurück: jedes Stück bekommt seinen eigenen Umweg.
  expect(umwegPunkte("Stein", "Stein", ["Aarau"])).toEqual(["Liestal", "Aarau", "Sissach"]);
  expect(umwegPunkte("Olten", "Nirgends", ueber)).toBe(ueber);
  // Ein Neubau, über den die Fahrt führen soll, bleibt genannt.
  const weg = findePfadUeber("Liestal", "Aarau", umwegPunkte("Liestal", "Aarau", ["adlertunnel"]))!.weg;
  expect([weg[0].kante.variante, weg.at(-1)!.kante.von]).toEqual(["adlertunnel", "Olten"]);
});
