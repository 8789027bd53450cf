/*
 * Checks on a fake clock how often the stock refresher asks the service while a screen keeps
 * redrawing, and that it stays silent when there is no shared trading. The fake service only ever
 * knows one of the two stations, so the other runs through all its attempts.
 */
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { trenneWeltdienst, verbindeWeltdienst } from "../../stand/buchung/weltdienst.ts";
import { ladeTestdaten } from "../../zug/daten/spieldaten.testhilfe.ts";
import { Lagerauffrischer } from "./lagerauffrischer.ts";

const lager = { kaufen: {}, verkaufen: { Kohle: 1 } };

beforeEach(async () => {
  await ladeTestdaten();
  vi.useFakeTimers();
});
afterEach(() => {
  vi.useRealTimers();
  trenneWeltdienst();
});

test("Ein Ziel ohne Antwort wird dreimal gefragt, eines mit Antwort einmal", async () => {
  const gefragt: string[][] = [];
  verbindeWeltdienst({
    handelt: () => true,
    holeLagerstand: async (orte) => {
      gefragt.push(orte);
      // The clock is faked too, so the stock counts as fresh at the moment of the answer.
      return { Olten: { lager, stand_unix: Date.now() / 1000 } };
    },
    holeLagerVon: async () => null,
    holeLager: async () => null,
  });
  const zustand = { bahnhofLager: {} };
  const auffrischer = new Lagerauffrischer();
  const beiNeuem = vi.fn();
  // Thirty redraws, one second apart; only the first may start a question of its own.
  for (let s = 0; s < 30; s++) {
    auffrischer.frische(zustand, ["Olten", "Liestal"], beiNeuem);
    await vi.advanceTimersByTimeAsync(1000);
  }
  // Olten drops out after its answer. Liestal is asked again after 5 and 10 seconds and then no
  // more, despite further redraws.
  expect(gefragt).toEqual([["Liestal", "Olten"], ["Liestal"], ["Liestal"]]);
  expect(beiNeuem).toHaveBeenCalledTimes(1);
});

test("Wer für sich spielt, fragt niemanden", async () => {
  const holeLagerstand = vi.fn();
  verbindeWeltdienst({ handelt: () => false, holeLagerstand });
  new Lagerauffrischer().frische({ bahnhofLager: {} }, ["Olten"], () => {});
  await vi.advanceTimersByTimeAsync(10_000);
  expect(holeLagerstand).not.toHaveBeenCalled();
});
