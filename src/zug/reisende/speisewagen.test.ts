/*
 * Checks the dining car: which coaches it reaches, how meals and drinks are served step by step,
 * how the bill is paid out on leaving and how stored bills are read. Groups are changed in place
 * by the steps, so later expectations in a test build on earlier calls. The default group has 10
 * first class travellers over 100 km, planned as two hours.
 */
import { expect, it } from "vitest";
import type { Reisendengruppe } from "./reisendengruppe.ts";
import { leseSpeise, speiseErloesAbgeben, speisewagenSchritt, speisewagenZuordnung } from "./speisewagen.ts";

const gruppe = (mehr: Partial<Reisendengruppe> = {}): Reisendengruppe => ({
  von: "A",
  ziel: "B",
  anzahl: 10,
  km: 100,
  anBordS: 0,
  klasse: 1,
  wagen: 1,
  ...mehr,
});
const um = (stunde: number, minute = 0, tag = 10) => new Date(2025, 4, tag, stunde, minute);
const ZUG = ["speise4", "dzug"];

it("bedient nur Wagen, die man durch den Zug erreicht", () => {
  // The coach at index 3 has no passage, so the one behind it is cut off although the dining car
  // is only three places away.
  expect(speisewagenZuordnung(["dzug", "speise4", "dzug", "zweiachser3", "dzug"])).toEqual([1, -1, 1, -1, -1]);
  // Index 2 lies two places from both dining cars and goes to the left one, which is looked at
  // first. Index 8 is four places from the nearest and gets none.
  expect(speisewagenZuordnung(["speise3", "dzug", "dzug", "dzug", "speise4", "dzug", "dzug", "dzug", "dzug"])).toEqual([
    -1, 0, 0, 4, -1, 4, 4, 4, -1,
  ]);
  expect(speisewagenZuordnung(["speise3", "dzug", "dzug", "dzug", "dzug"])).toEqual([-1, 0, 0, 0, -1]);
});

it("serviert je Mahlzeit einmal und so schnell, wie Tische da sind", () => {
  const g = gruppe({ km: 250, anzahl: 100 });
  let erloes = 0;
  // Steps of one minute share out the tables of an hour; time on board stays 0, so no drinks mix
  // into the takings.
  for (let s = 0; s < 3600; s += 60) erloes += speisewagenSchritt([g], ZUG, um(12, s / 60), 60);
  // 36 Tische je Stunde reichen nicht für die 60, die essen wollen.
  expect(erloes).toBeCloseTo(36 * 27.5, 6);
  expect(g.speise).toMatchObject({ mahl: 1, trank: 0 });
  // The second hour belongs to the same lunch, so just the 24 still hungry are served and the bill
  // ends at 60 meals.
  for (let s = 0; s < 3600; s += 60) speisewagenSchritt([g], ZUG, um(13, s / 60), 60);
  expect(g.speise!.euro).toBeCloseTo(60 * 27.5, 6);
  speisewagenSchritt([g], ZUG, um(16), 60);
  speisewagenSchritt([g], ZUG, um(19), 60);
  // 250 km are five planned hours, which allows two meals: lunch and coffee. Dinner is refused.
  expect(g.speise!.mahl).toBe(2);
});

it("kennt die Grenzen der Zeiten und Fahrten", () => {
  // 40 km last 48 minutes, too short for an hour of lunch. Closing times such as 9:30 and 22:00
  // are already outside. The one paying case is 10 * 0.3 * 4 = 12.
  const faelle: [string, Partial<Reisendengruppe>, Date, number][] = [
    ["kurze Fahrt ohne Mittagessen", { km: 40 }, um(13, 30), 0],
    ["Frühstück vorbei", {}, um(9, 30), 0],
    ["erstes Getränk nach einer halben Stunde", { anBordS: 1800, km: 100 }, um(10), 12],
    ["noch kein Getränk", { anBordS: 1799 }, um(10), 0],
    ["abends kein Ausschank", { anBordS: 1800 }, um(22), 0],
    ["anderer Wagen", { wagen: 5 }, um(12), 0],
  ];
  for (const [name, mehr, zeit, euro] of faelle) {
    const g = gruppe(mehr);
    expect(speisewagenSchritt([g], ZUG, zeit, 1), name).toBeCloseTo(euro, 9);
    // A group that gets nothing must not be given an empty bill either.
    if (euro === 0) expect(g.speise, name).toBeUndefined();
  }
  const lang = gruppe({ km: 250 });
  for (let s = 0; s < 5 * 3600; s += 60) {
    lang.anBordS = s;
    speisewagenSchritt([lang], ["dzug", "dzug", "speise3"], um(10), 60);
  }
  // Five hours allow three drinks, due after 0.5, 2.5 and 4.5 hours on board.
  expect(lang.speise!.trank).toBe(3);
});

it("zahlt beim Aussteigen anteilig aus", () => {
  const g = gruppe({ speise: { euro: 80, mahl: 1, trank: 1, fenster: "x", satt: 6 } });
  expect(speiseErloesAbgeben(g, 5)).toBe(40);
  expect(g.speise).toMatchObject({ euro: 40, satt: 3 });
  // The copied group shares the same bill object, so this payout also empties the bill of g. Nine
  // leaving out of five count as all of them.
  expect(speiseErloesAbgeben({ ...g, anzahl: 5 }, 9)).toBe(40);
  expect(speiseErloesAbgeben(g, 5)).toBe(0);
});

it("liest gespeicherte Zechen ohne Unfug", () => {
  // Without a stored fenster, satt is dropped, since it counts guests of that one meal.
  expect(leseSpeise({ euro: -3, mahl: 1.7, trank: "2", satt: 4 })).toEqual({ euro: 0, mahl: 1, trank: 0 });
  expect(leseSpeise({ euro: 3, mahl: 1, trank: 2, fenster: "f" })).toEqual({
    euro: 3,
    mahl: 1,
    trank: 2,
    fenster: "f",
    satt: 0,
  });
  expect([leseSpeise(null), leseSpeise("x")]).toEqual([undefined, undefined]);
});
