/*
 * Checks the wire crew on the stage at chosen seconds: where the stage stands, who sits, kneels or
 * stands, and how the stage swing and the posture smoothing carry state from call to call. The
 * sequence itself is a pure function of time, so its cases may be asked in any order, while the
 * swing and the smoother need rising times.
 */
import { expect, it } from "vitest";
import { BuehnenSchwenk } from "./buehnenschwenk.ts";
import { drahtAblauf } from "./drahtablauf.ts";
import { Haltungsglaetter, SITZEN } from "./haltungen.ts";
import { montageMass } from "./montagewagen.ts";

const mass = montageMass({});
const bei = (t: number | null, bereit = true) => drahtAblauf(mass, t, 5, 0, bereit, 0.5);

it("hebt die Bühne zur Arbeit und senkt sie, wenn alle wieder sitzen", () => {
  const sitzen = (t: number | null, bereit = true) => bei(t, bereit).leute.filter(({ g }) => g === SITZEN).length;
  expect([sitzen(null), sitzen(0.5), sitzen(8), sitzen(8, false), sitzen(25.05), sitzen(28)]).toEqual([
    4, 4, 0, 4, 0, 4,
  ]);
  // The wanted offset of 5 is more than the stage can shift, so dx stops at 2.
  expect(bei(8)).toMatchObject({ dx: 2, dy: 0.7, heben: 1 });
  // At 25.5 s the men are still walking to their seats, so the stage has not begun to sink.
  expect([bei(25.5).heben, bei(99).heben]).toEqual([1, 0]);
  expect(bei(28).leute[0].pos.y).toBeCloseTo(4.4 - 0.5 + 0.45 - 0.9);
  // The odd men kneel at the contact wire: 5.1 − 0.42 = 4.68.
  expect(bei(18).leute.map(({ pos }) => +pos.y.toFixed(2))).toEqual([5.1, 4.68, 5.1, 4.68]);
});

it("schwenkt erst, fährt dann aus und kehrt in umgekehrter Folge zurück", () => {
  const schwenk = new BuehnenSchwenk();
  const lauf = (arbeitet: boolean, zeiten: number[]) =>
    zeiten.map((t) => schwenk.bei(0, arbeitet, t, 0.9)).map(({ quer, aus }) => `${quer.toFixed(1)} ${aus.toFixed(1)}`);
  expect(lauf(false, [0])).toEqual(["0.0 0.0"]);
  // The run starts with the call at 1 s and each half takes 2.3 s, so 2.15 s is the middle of the
  // swing and 4.45 s the middle of running out.
  expect(lauf(true, [1, 2.15, 4.45, 6])).toEqual(["0.0 0.0", "0.5 0.0", "1.0 0.5", "1.0 1.0"]);
  expect(lauf(false, [7, 8.15, 10.45])).toEqual(["1.0 1.0", "1.0 0.5", "0.5 0.0"]);
  // Lange nicht gefragt: gleich am Ziel.
  expect(lauf(true, [20])).toEqual(["1.0 1.0"]);
});

it("lässt niemanden in eine Haltung springen", () => {
  const glaetter = new Haltungsglaetter();
  const [[sitzt], [steht]] = [bei(null).leute, bei(8).leute];
  glaetter.weich("0:0", sitzt, 0);
  const { g, pos } = glaetter.weich("0:0", steht, 0.05);
  // In 0.05 s a limb may turn 700 · 0.05 = 35 degrees, so the hip goes from 90 to 55, and the
  // height changes by 3 · 0.05 = 0.15 m. Sideways the figure follows at once.
  expect([g[8], pos.y - sitzt.pos.y, pos.x]).toEqual([55, expect.closeTo(0.15), steht.pos.x]);
  expect(glaetter.weich("0:0", sitzt, 9)).toBe(sitzt);
});
