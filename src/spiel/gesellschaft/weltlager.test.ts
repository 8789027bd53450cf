/*
 * Tests how stocks from the service are stamped with an age, carried forward, fetched and merged
 * into the game's copies. Faked timers hold the clock at 10:30 UTC, so ages and hour changes come
 * out exact, and moving the clock is what makes a stamp old. Game data for three stations and a
 * connected service are set up before each test and cleared after it, because both are shared
 * module state.
 */
import { afterEach, beforeEach, describe, expect, it, vi } from "vitest";
import { trenneWeltdienst, verbindeWeltdienst } from "../../stand/buchung/weltdienst.ts";
import { leereAlleSpieldaten, setzeSpieldaten } from "../../zug/daten/spieldaten.ts";
import type { Bahnhofsdatei } from "../../zug/daten/wirtschaftsdaten.ts";
import type { Bahnhofsvorrat } from "../../zug/waren/vorrat.ts";
import {
  frischeLagerAuf,
  lagerBekannt,
  lagerFrisch,
  rechneLagerstandVor,
  stempleLager,
  uebernimmWerkstand,
} from "./weltlager.ts";

/**
 * One good each way, with a supply of 1 per hour and twelve equal months, so the expected amounts
 * are easy to follow.
 */
const datei = (name: string): Bahnhofsdatei => ({
  name,
  gueter: {
    kaufen: { Holz: { preis_pro_waggon: 500, lager_max: 20, nachschub_pro_stunde: 1, monate: Array(12).fill(1) } },
    verkaufen: { Kohle: { preis_pro_waggon: 900, kapazitaet_max: 20, abnahme_pro_stunde: 1 } },
  },
});

describe("Vorräte der gemeinsamen Welt", () => {
  const zustand: { bahnhofLager: Record<string, Bahnhofsvorrat> } = { bahnhofLager: {} };

  beforeEach(() => {
    vi.useFakeTimers({ now: Date.UTC(2026, 4, 5, 10, 30) });
    const orte = ["Aarau", "Baden", "Olten"];
    setzeSpieldaten({
      bahnhofsDaten: { bahnhoefe: Object.fromEntries(orte.map((name) => [name, { name, art: "klein" }])) },
      alleBahnhofsdateien: Object.fromEntries(orte.map((name) => [`${name}.json`, datei(name)])),
    });
    zustand.bahnhofLager = {};
    // Without a connected service each stock counts as known and fresh, and the checks below would
    // say nothing.
    verbindeWeltdienst({ handelt: () => true });
  });
  afterEach(() => {
    trenneWeltdienst();
    leereAlleSpieldaten();
    vi.useRealTimers();
  });

  it("gilt eine Stunde als frisch und bleibt danach bekannt", () => {
    expect(lagerBekannt(zustand, "Olten")).toBe(false);
    zustand.bahnhofLager.olten = stempleLager({ kaufen: { Holz: 3, Kohle: Number.NaN }, verkaufen: {} });
    expect(zustand.bahnhofLager.olten.kaufen).toEqual({ Holz: 3 });
    vi.advanceTimersByTime(3_599_999);
    expect(lagerFrisch(zustand, "Olten")).toBe(true);
    // Exactly 3,600,000 ms now: the limit itself no longer counts as fresh.
    vi.advanceTimersByTime(1);
    expect([lagerFrisch(zustand, "Olten"), lagerBekannt(zustand, "Olten")]).toEqual([false, true]);
  });

  it("rechnet einen alten Stand über die vollen Stunden weiter", () => {
    const stand = (vorMin: number) => ({
      lager: { kaufen: { Holz: 2 }, verkaufen: {} },
      stand_unix: Date.now() / 1000 - vorMin * 60,
    });
    expect(rechneLagerstandVor(datei("Olten"), stand(29)).kaufen.Holz).toBe(2);
    // 91 minutes back from 10:30 is 08:59, so 09:00 and 10:00 have struck: 2 + 2 × 1 gives about
    // 4. 29 minutes back is 10:01, with no new hour.
    const spaeter = rechneLagerstandVor(datei("Olten"), stand(91));
    expect(spaeter.kaufen.Holz).toBeGreaterThan(3.5);
    expect(spaeter.kaufen.Holz).toBeLessThan(4.5);
    // Both ages lie beyond the cap of 366 days, which is 527,040 minutes, so both count from the
    // same moment.
    const uralt = rechneLagerstandVor(datei("Olten"), stand(1e15));
    expect(uralt).toEqual(rechneLagerstandVor(datei("Olten"), stand(1e6)));
  });

  it("fragt nur einzeln nach, was der Dienst ausdrücklich nicht hat", async () => {
    const holeLagerVon = vi.fn(async () => ({ Baden: { kaufen: { Holz: 7 }, verkaufen: {} } }));
    const lager = { kaufen: { Holz: 5 }, verkaufen: { Kohle: 4 } };
    zustand.bahnhofLager.aarau = { kaufen: {}, verkaufen: {}, rabatt: { Holz: 12 } };
    verbindeWeltdienst({
      holeLagerstand: async () => ({ Aarau: { lager, stand_unix: Date.now() / 1000 }, Baden: null }),
      holeLagerVon,
    });
    await expect(frischeLagerAuf(zustand, ["Aarau", "Baden", "Olten", "Aarau"])).resolves.toBe(true);
    // Baden came back as null and is asked for again; Olten was missing from the answer and is
    // left alone.
    expect(holeLagerVon.mock.calls).toEqual([[["Baden"]]]);
    expect(zustand.bahnhofLager).toMatchObject({
      aarau: { kaufen: { Holz: 5 }, verkaufen: { Kohle: 4 }, rabatt: { Holz: 12 } },
      baden: { kaufen: { Holz: 7 } },
    });
    expect(Object.keys(zustand.bahnhofLager)).toEqual(["aarau", "baden"]);
  });

  it("nimmt vom Werk nur das Angebot und macht den Vorrat nicht frischer", () => {
    zustand.bahnhofLager.olten = stempleLager({ kaufen: { Holz: 1 }, verkaufen: { Kohle: 6 }, rabatt: { Holz: 2 } });
    vi.advanceTimersByTime(3_600_000);
    uebernimmWerkstand(zustand, "Olten", { kaufen: { Holz: 9 } });
    // Aarau had no stock yet: it gets one, but without a stamp, so it stays unknown.
    uebernimmWerkstand(zustand, "Aarau", { kaufen: { Holz: 8 } });
    expect(zustand.bahnhofLager.olten).toEqual({
      kaufen: { Holz: 9 },
      verkaufen: { Kohle: 6 },
      zusatz: {},
      rabatt: { Holz: 2 },
    });
    expect(lagerFrisch(zustand, "Olten")).toBe(false);
    expect(lagerBekannt(zustand, "Aarau")).toBe(false);
    expect(zustand.bahnhofLager.aarau.verkaufen.Kohle).toBeGreaterThan(0);
  });
});
