/*
 * Plays one journey over two turns and checks position and turn flag after each report. The
 * follower compares with its previous call, so the order of the calls matters.
 */
import { expect, it } from "vitest";
import { Wendefolger } from "./wendefolger.ts";

const WENDEN = [
  { spielM: 1000, vorS: 1000, nachS: 1300, weitM: 100 },
  { spielM: 3000, vorS: 3300, nachS: 3420, weitM: 0 },
];
const spielZuS = (m: number) => m + (m >= 1000 ? 300 : 0) + (m >= 3000 ? 120 : 0);

it("lässt den Zug bis zum Prellbock weiterrollen und setzt ihn auf den Rückweg, sobald er abfährt", () => {
  const folger = new Wendefolger();
  const lege = (m: number, ...boecke: number[]) => [
    folger.legeZug({ WENDEN, spielZuS }, m, [...boecke, 9000]),
    folger.geradeGewendet,
  ];
  expect(lege(990, 1100, 3000)).toEqual([990, false]);
  expect(lege(1020, 1100, 3000)).toEqual([1020, false]);
  // The stop has moved from 1000 + 100 to 1000 - 100, so the turn counts as done: 20 m short of it
  // gives 1300 - 20 = 1280.
  expect(lege(980, 900, 3000)).toEqual([1280, true]);
  expect(lege(1020, 900, 3000)).toEqual([1320, false]);
  // Am Gleisende steht er immer ganz davor oder ganz dahinter.
  expect(lege(2950, 900, 3000)).toEqual([3250, false]);
  expect(lege(3050, 900, 3000)).toEqual([3470, true]);
});
