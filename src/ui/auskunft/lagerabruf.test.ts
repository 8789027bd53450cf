/*
 * Checks the throttled stock fetch and the refresh of trade routes against a fake world service
 * and a fixed clock. Each test starts with new game data, empty stocks and cleared call records,
 * while the fetch times kept inside lagerabruf.ts live on from test to test. The calls recorded by
 * holeLagerstand show which stations were asked for and how they were grouped.
 */
import { afterEach, beforeEach, expect, it, vi } from "vitest";
import { lagerName } from "../../spiel/handel/abnehmer.ts";
import type { Preisauskunft } from "../../spiel/handel/markt.ts";
import type { Spiel } from "../../spiel/spiel.ts";
import { trenneWeltdienst, verbindeWeltdienst } from "../../stand/buchung/weltdienst.ts";
import { leereAlleSpieldaten, setzeSpieldaten } from "../../zug/daten/spieldaten.ts";
import { frischeHandelswege, holeLagerGedrosselt } from "./lagerabruf.ts";

const datei = (name: string) => ({ name, gueter: { kaufen: {}, verkaufen: {} } });
/**
 * One stock for each station asked for. stand_unix is in seconds, hence the division of the
 * millisecond clock.
 */
const antwort = (orte: readonly string[]) =>
  Object.fromEntries(
    orte.map((ort) => [ort, { lager: { kaufen: { Holz: 1 }, verkaufen: {} }, stand_unix: Date.now() / 1000 }]),
  );
const holeLagerstand = vi.fn(async (orte: readonly string[]) => antwort(orte) as never);
const zustand = { bahnhofLager: {} } as Spiel["zustand"];

beforeEach(() => {
  vi.useFakeTimers({ now: 1e12 });
  const orte = ["Aarau", "Baden", "Chur", "Davos", "Olten"];
  setzeSpieldaten({
    bahnhofsDaten: { bahnhoefe: Object.fromEntries(orte.map((name) => [name, { name, art: "klein" }])) },
    alleBahnhofsdateien: Object.fromEntries(orte.map((name) => [`${name}.json`, datei(name)])),
  });
  // The clock is set back to the same instant for each test, so fetch times from an earlier one
  // would still hold stations back. Emptying the stocks makes them unknown and therefore due
  // again.
  zustand.bahnhofLager = {};
  holeLagerstand.mockClear();
  verbindeWeltdienst({ handelt: () => true, holeLagerstand });
});
afterEach(() => {
  trenneWeltdienst();
  leereAlleSpieldaten();
  vi.useRealTimers();
});

it("fragt denselben Vorrat erst nach zehn Minuten wieder, nach einem Fehlschlag sofort", async () => {
  const frage = (...namen: string[]) => holeLagerGedrosselt({ zustand }, namen);
  // An empty answer counts as a failure: the recorded time is deleted, and the next question goes
  // out at once.
  holeLagerstand.mockResolvedValueOnce({} as never);
  expect(await frage("Olten")).toBe(false);
  expect(await frage("Olten", "Olten")).toBe(true);
  expect(await frage("Olten")).toBe(false);
  // Olten is still held back, so the third recorded call names Aarau alone.
  expect(await frage("Olten", "Aarau")).toBe(true);
  expect(holeLagerstand.mock.calls.map(([orte]) => orte)).toEqual([["Olten"], ["Olten"], ["Aarau"]]);
  vi.advanceTimersByTime(600_000);
  expect(await frage("Olten")).toBe(true);
});

// Both stations carry the name Coblenz, so only the key tells them apart. An unknown key comes
// back unchanged.
it("fragt nach dem Bahnhof selbst, auch wenn ein anderer so heißt wie er", () => {
  setzeSpieldaten({
    bahnhofsDaten: {
      bahnhoefe: { Koblenz: { name: "Coblenz", art: "klein" }, Coblenz: { name: "Coblenz", art: "klein" } },
    },
    alleBahnhofsdateien: { "Koblenz.json": datei("Koblenz"), "Coblenz.json": datei("Coblenz") },
  });
  expect(["Koblenz", "Coblenz", "Nirgends"].map(lagerName)).toEqual(["Koblenz", "Coblenz", "Nirgends"]);
});

it("frischt auch die Orte neu gefundener Wege auf, dreimal und nur solange der Bahnhof zu sehen ist", async () => {
  const auskunft = (...ziele: string[]) =>
    ({
      bahnhof: "Olten",
      kaufen: [{ wege: ziele.map((schluessel) => ({ schluessel })) }],
      verkaufen: [],
    }) as unknown as Preisauskunft;
  // Each pass takes one answer from here. The first asks for Olten and Aarau, the second only for
  // Baden because Aarau is done, the third for Chur. Davos comes too late, as the loop ends after
  // three passes.
  const folge = [auskunft("Aarau", "Baden"), auskunft("Chur"), auskunft("Davos")];
  const spiel = { zustand, preisauskunft: vi.fn(() => folge.shift() ?? null) } as unknown as Spiel;
  const zeige = vi.fn();
  await frischeHandelswege(spiel, "Olten", auskunft("Aarau"), () => true, zeige);
  expect(holeLagerstand.mock.calls.map(([orte]) => orte)).toEqual([["Olten", "Aarau"], ["Baden"], ["Chur"]]);
  expect(zeige).toHaveBeenCalledTimes(3);
  // The station is no longer on screen, so zeige stays at three calls.
  await frischeHandelswege(spiel, "Davos", auskunft(), () => false, zeige);
  expect(zeige).toHaveBeenCalledTimes(3);
});
