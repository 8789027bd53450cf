/*
 * Plays buying, returning and building depots and lokstationen on a whole game and checks money,
 * state and refusals. Every test gets its own game with 20000 euros from `ein`, whose callback can
 * alter the state. Refusals are compared word for word, so a reworded message needs a change here
 * too. One test also replaces methods of the game to watch how an answer is worked out and
 * remembered.
 */
import { describe, expect, test } from "vitest";
import { depotOrte } from "../../zug/bau/depotorte.ts";
import { UNBEKANNT } from "../../zug/netz/orte.ts";
import type { Spielzustand } from "../../zug/spielzustand.ts";
import { neuesTestspiel } from "../testspiel.testhilfe.ts";

const ein = (ort: string, aendere: (zustand: Spielzustand) => void = () => {}) =>
  neuesTestspiel({ ort, geld: 20000, zustand: aendere });

describe("Depot bauen", () => {
  test("Depotwagen kaufen und zum vollen Preis zurückgeben", async () => {
    const spiel = await ein("Basel SBB");
    const { zustand } = spiel;
    expect(spiel.depotAuskunft()).toMatchObject({
      bahnhof: "Basel SBB",
      hat: true,
      rabattProzent: 25,
      wagenKauf: null,
    });
    // Wohin der Wagen kann, muss der Spieler wissen, auch wenn er noch nie dort war.
    const orte = spiel.depotAuskunft()?.freieOrte.map(({ name }) => name);
    expect(orte).toHaveLength(3);
    expect(orte).not.toContain(UNBEKANNT);
    const spitzeM = spiel.lokSpitzeM();
    expect(spiel.kaufeDepotwagen().erfolg).toBe(true);
    // The longer train must not push the front of the lok forward.
    expect(spiel.lokSpitzeM()).toBeCloseTo(spitzeM);
    expect(spiel.kaufeDepotwagen().grund).toBe("Ein Depotwagen ist schon im Zug");
    expect(spiel.kaufeStationswagen().grund).toBe("Ein Depotwagen ist im Zug");
    expect(spiel.baueDepot().grund).toBe("Hier steht schon ein Depot");
    // Set to a small sum by hand: the return must bring recorded spending to exactly 0, not to a
    // negative figure.
    zustand.statistik.ausgabenEuro = 1000;
    expect(spiel.gibDepotwagenAb().erfolg).toBe(true);
    expect(zustand).toMatchObject({ spielerGeldEuro: 20000, depotwagen: false });
    expect(zustand.statistik.ausgabenEuro).toBe(0);
    expect(spiel.gibDepotwagenAb().grund).toBe("Kein Depotwagen im Zug");
  });

  test("das Depot löst die Lokstation ab", async () => {
    const spiel = await ein("Olten", (z) => {
      z.depotwagen = true;
      z.lokstationen = ["Olten", "Liestal"];
    });
    const { zustand } = spiel;
    expect(spiel.baueDepot().erfolg).toBe(true);
    // Building costs 20000 - 8000 = 12000 euros and uses up the wagon. Only the lokstation at this
    // place goes; Liestal stays.
    expect(zustand).toMatchObject({ spielerGeldEuro: 8000, depotwagen: false, lokstationen: ["Liestal"] });
    // "Basel SBB" was not set up above: a new test game already has a depot there.
    expect(zustand.depots).toEqual(["Basel SBB", "Olten"]);
    expect(zustand.lokDepots.rocket).toContain("Olten");
    // The depot just built in Olten, where the train stands, is not counted as the nearest.
    expect(spiel.naechstesDepot()).toEqual({ name: "Basel SBB", km: 39 });
  });

  test("stehen überall Depots, gibt es keinen Wagen mehr", async () => {
    const spiel = await ein("Basel SBB", (z) => {
      // Taken from depotOrte, so the test still holds when places are added.
      z.depots = depotOrte();
    });
    expect(spiel.kaufeDepotwagen().grund).toBe(
      "Kein Depot mehr zu bauen – jeder erreichbare Depot-Ort hat schon eines",
    );
  });
});

test("der Depotwagen wird nur für die Auskunft angehängt, und sie wird gemerkt", async () => {
  const spiel = await ein("Basel SBB");
  let fragen = 0;
  spiel.fahrtZielSchluessel = () => "Olten";
  // Held constant so that nothing changes here between the two questions.
  spiel.auskunftStand = () => 1;
  // Kept before the replacement, or the new function would call itself; bind keeps the game as
  // `this`.
  const zielAuskunft = spiel.zielAuskunft.bind(spiel);
  spiel.zielAuskunft = (strecke) => {
    fragen++;
    // Runs in the middle of the calculation, the only moment at which the wagon may be attached.
    expect(spiel.zustand.depotwagen).toBe(true);
    return zielAuskunft(strecke);
  };
  const wirkung = spiel.depotwagenWirkung();
  for (const { text } of wirkung) expect(text).toMatch(/^Mit Depotwagen/);
  // toBe demands the very same array, not merely an equal one, so the second answer must come from
  // memory.
  expect(spiel.depotwagenWirkung()).toBe(wirkung);
  expect(fragen).toBe(1);
  expect(spiel.zustand.depotwagen).toBe(false);
});

describe("Lokstation bauen", () => {
  test("der Stationswagen wird an jedem Bahnhof zur Lokstation", async () => {
    const spiel = await ein("Pratteln", (z) => {
      z.depotwagen = true;
      // Turns the wagon into one for a lokstation, which is why baueDepot is refused and
      // baueLokstation succeeds.
      z.depotwagenArt = "station";
    });
    const { zustand } = spiel;
    expect(spiel.depotAuskunft()).toBeNull();
    expect(spiel.baueDepot().grund).toBe("Hier kann kein Depot stehen");
    expect(spiel.gibStationswagenAb().grund).toBe("Nur in einem Bahnhof mit Depot oder Lokschuppen");
    expect(spiel.baueLokstation().erfolg).toBe(true);
    // 20000 - 17000 = 3000 euros for the lokstation.
    expect(zustand).toMatchObject({ spielerGeldEuro: 17000, depotwagen: false, lokstationen: ["Pratteln"] });
    expect(zustand.depotwagenArt).toBeUndefined();
    expect(spiel.baueLokstation().grund).toBe("Hier steht schon eine Lokstation");
    expect(spiel.kaufeStationswagen().grund).toBe("Nur in einem Bahnhof mit Depot");
  });
});
