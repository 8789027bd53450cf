/*
 * Checks when holeTalplan may return its stored plan and when it must compute a new one, then
 * which stops enter the plan. Each test changes weather, wagons or halteart on one running game
 * and compares successive plans.
 */
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { RUHIGES_WETTER } from "../../../lauf/wetter/wetterrechnung.ts";
import { uebernimmWetter } from "../../fahrt/zugwetter.ts";
import { neuesTestspiel } from "../../testspiel.testhilfe.ts";
import { holeTalplan } from "./talplan.ts";

// Only Date is frozen; real timers keep running, so awaited setup can still finish.
beforeEach(() => void vi.useFakeTimers({ toFake: ["Date"], now: new Date("2026-05-05T10:00:00Z") }));
afterEach(() => void vi.useRealTimers());

test("der Plan einer Talfahrt rechnet mit der Schiene von heute und gilt, bis sich etwas ändert", async () => {
  const spiel = await neuesTestspiel({ ort: "Göschenen", ziel: "Erstfeld", lok: "gbd44" });
  uebernimmWetter(spiel, RUHIGES_WETTER);
  const trocken = holeTalplan(spiel);
  // toBe demands the very same object: with nothing changed, no second calculation may happen.
  expect(holeTalplan(spiel)).toBe(trocken);
  uebernimmWetter(spiel, { ...RUHIGES_WETTER, temperaturC: -4, feuchte: 0.96 });
  const bereift = holeTalplan(spiel);
  expect(bereift.frage.zug.haftFaktor).toBeLessThan(0.8);
  expect(trocken.frage.zug.haftFaktor).toBeGreaterThan(bereift.frage.zug.haftFaktor!);
  // The wagon is pushed into the existing array, so the plan must notice a change made in place.
  spiel.zustand.gueterwagen.push({
    nr: 1,
    art: "offen",
    bremserhaus: false,
    ladung: [{ gut: "Kohle", menge: 10_000 }],
  });
  expect(holeTalplan(spiel).frage.zug.wagenKg).toBeGreaterThan(bereift.frage.zug.wagenKg);
});

test("er kennt jede Wende und jeden Halt für Reisende", async () => {
  const spiel = await neuesTestspiel({ ort: "Le Pont", ziel: "Croy-Romainmôtier" });
  Object.assign(spiel.zustand, { personenwagen: ["zweiachser3"], halteart: "durch" });
  const { wenden } = spiel.strecke;
  const nurWenden = holeTalplan(spiel).frage.zug.haltM!;
  expect(wenden.length).toBeGreaterThan(0);
  // Comparing with one true per reversal checks both the place and the number of stops.
  expect(nurWenden.map((m) => wenden.some(({ vonM, bisM }) => vonM <= m && m <= bisM))).toEqual(wenden.map(() => true));
  spiel.zustand.halteart = "alle";
  expect(holeTalplan(spiel).frage.zug.haltM!.length).toBeGreaterThan(nurWenden.length);
});
