/*
 * Pins down how the weather is picked, using fixed inputs throughout. The cloud class and the
 * game's weather are checked as plain tables. The dry choice gets a fixed mood of 0.8, and the
 * chain of dry kinds gets its random draws from a list, so each expected name can be worked out by
 * hand.
 */
import { expect, it } from "vitest";
import { WETTERNAMEN } from "../../zug/welt3dNachrichten.ts";
import type { Jahreszeit } from "../jahreszeit/jahresstand.ts";
import { WETTER } from "./wetterarten.ts";
import { bewoelkungsklasse, naechstesWetter, schlechtwetter, wetterNachBewoelkung } from "./wetterwechsel.ts";

// The step at 0.25 holds class 1 because 0.25 lies within 0.03 of it, while 0.29 is 0.04 away and
// switches. From class 0 the jump to 2 skips a class, so no inertia applies.
it.each([
  [0.25, -1, 2],
  [0.25, 1, 1],
  [0.29, 1, 2],
  [0.23, 2, 2],
  [0.26, 0, 2],
])("Bewölkung %f nach Klasse %i gibt Klasse %i", (bewoelkung, bisher, klasse) => {
  expect(bewoelkungsklasse(bewoelkung, bisher)).toBe(klasse);
});

it.each([
  [{ gewitter: 0.06, niederschlagMmH: 5, nebel: 1 }, WETTER.gewitter],
  [{ niederschlagMmH: 5, nebel: 1, art: "regen" }, WETTER.regen],
  [{ niederschlagMmH: 0.05, art: "graupel" }, WETTER.schnee],
  [{ nebel: 0.2 }, WETTER.nebel],
  [{}, undefined],
] as const)("Wetter des Spiels %j", (wetter, art) => {
  expect(schlechtwetter(wetter)?.art).toBe(art);
});

it("Haufenwolken brauchen Sonne, Quellwolken einen Sommernachmittag", () => {
  const name = (klasse: number, stunde: number, jahreszeit: Jahreszeit, sonne: number) =>
    WETTERNAMEN[wetterNachBewoelkung(klasse, { stunde, jahreszeit }, sonne, 0.8)];
  expect([name(2, 13, 1, 0.8), name(2, 23, 1, -0.2), name(2, 13, 3, 0.3)]).toEqual([
    "heiter",
    "Federwolken",
    "Federwolken",
  ]);
  expect([name(3, 15, 1, 0.7), name(3, 10, 1, 0.7), name(5, 15, 1, 0.7)]).toEqual(["Quellwolken", "wolkig", "bedeckt"]);
});

it.each([
  ["Quellwolken", 15, 1, [0.1], "Gewitter"],
  ["Gewitter", 15, 1, [0.1], "Regen"],
  ["bedeckt", 15, 3, [0.1], "Schnee"],
  ["heiter", 6, 2, [0.1], "Nebel"],
  ["bedeckt", 15, 1, [0.9, 0.9, 0.1, 0.9], "Quellwolken"],
  ["bedeckt", 21, 1, [0.9, 0.9, 0.1, 0.9], "wolkig"],
  ["wolkenlos", 15, 1, [0.9, 0.1, 0.9, 0.9], "leicht bewölkt"],
] as const)("auf %s um %i Uhr in Jahreszeit %i folgt mit den Losen %j: %s", (von, stunde, jahreszeit, lose, nach) => {
  // The copy is needed because `shift` empties the list it draws from.
  const rest: number[] = [...lose];
  expect(WETTERNAMEN[naechstesWetter(WETTERNAMEN.indexOf(von), { stunde, jahreszeit }, () => rest.shift()!)]).toBe(
    nach,
  );
});
