/*
 * Runs the presence reports, the passenger exchange and the group sync against a fake service,
 * checking both the requests sent and what the game takes over. The modules under test are loaded
 * dynamically after the fake is switched on, and they keep state between calls, such as the last
 * seen station or the time of the last sync. Tests therefore build on what earlier steps left
 * behind, and within a group the order matters. Time for the group sync is a plain number handed
 * in by the tests, while requests and replies still run asynchronously and have to be waited for.
 */
import { afterAll, beforeAll, beforeEach, describe, expect, it, vi } from "vitest";
import { leseGesellschaft } from "../../stand/format/leseBesitz.ts";
import { json, Testdienst } from "../../stand/online/dienst.testhilfe.ts";
import type { Spielzustand } from "../../zug/spielzustand.ts";
import type { Abgleichspiel } from "./gesellschaftsabgleich.ts";
import type { Reisendenspiel } from "./reisendentausch.ts";

let dienst: Testdienst;
let modul: typeof import("../../stand/online/dienst");
let abgleich: typeof import("./anwesenheit") &
  typeof import("./gesellschaftsabgleich") &
  typeof import("./reisendentausch");

beforeAll(async () => {
  dienst = new Testdienst();
  dienst.konto = { konto: { name: "Anna" }, gesellschaft: { id: 4, seit_ms: 1000 } };
  dienst.schalteEin();
  modul = await import("../../stand/online/dienst.ts");
  abgleich = {
    ...(await import("./anwesenheit.ts")),
    ...(await import("./gesellschaftsabgleich.ts")),
    ...(await import("./reisendentausch.ts")),
  };
  await modul.onlineVorbereiten();
});

beforeEach(() => {
  // Emptied in place, so recorded requests from one test cannot count in the next.
  dienst.anfragen.length = 0;
  dienst.sonder = {};
});

afterAll(() => {
  vi.useRealTimers();
  vi.unstubAllGlobals();
  vi.unstubAllEnvs();
});

describe("Die Anwesenheit", () => {
  const zustand = {
    zugStehtInBahnhof: true,
    aktuellerBahnhofName: "Olten",
    zugGeschwindigkeitMs: 0,
    streckeName: "Olten - Basel",
    streckePositionM: 100,
  } as Spielzustand;
  // With this frame length the jump threshold is 200 + 60 / 60 = 201 m. The test changes the
  // object between frames, so its counters carry over.
  const lage = { ortsSprung: 0, heimSprung: 0, schleppSprung: 0, deltaS: 1 / 60, angemeldet: true };
  const gemeldet: (string | undefined)[][] = [];
  // Plays one frame. Changes to the state persist into later frames, and the returned array is the
  // shared one, so it must be checked before the next call empties it.
  const bild = (neu: Partial<Spielzustand> = {}) => {
    Object.assign(zustand, neu);
    gemeldet.length = 0;
    abgleich.meldeAnwesenheit(zustand, lage, (...was) => gemeldet.push(was));
    return gemeldet;
  };

  it("meldet jede Ankunft und Abfahrt einmal, und bei Sprüngen, warum", () => {
    // Nothing is known about a previous frame yet, so the reason comes from the offline flag
    // alone. Reporting the arrival uses the flag up.
    expect(bild({ offlineGefahren: true })).toEqual([["ankunft", "Olten", "offline"]]);
    expect(zustand.offlineGefahren).toBeUndefined();
    expect(bild()).toEqual([]);
    // Ein Ruck ist keine Abfahrt.
    expect(bild({ zugStehtInBahnhof: false, zugGeschwindigkeitMs: 0.05 })).toEqual([]);
    // The jerk at 0.05 m/s left the remembered stop at Olten untouched, so standing there again is
    // no new arrival.
    expect(bild({ zugStehtInBahnhof: true })).toEqual([]);
    expect(bild({ zugStehtInBahnhof: false, zugGeschwindigkeitMs: 0.2 })).toEqual([["abfahrt", "Olten"]]);
    // The train was under way before and moved only from 100 to 101 m, far below 201 m, so this
    // counts as a driven arrival without a reason.
    expect(bild({ zugStehtInBahnhof: true, aktuellerBahnhofName: "Aarau", streckePositionM: 101 })).toEqual([
      ["ankunft", "Aarau", undefined],
    ]);
    lage.ortsSprung++;
    expect(bild({ aktuellerBahnhofName: "Bern" })).toEqual([["ankunft", "Bern", "schnellreise"]]);
    // Departs at 101 m. Reappearing at 601 m on the same line is a move of 500 m in one frame,
    // more than 201 m, and no counter changed, hence "geschleppt".
    bild({ zugStehtInBahnhof: false, zugGeschwindigkeitMs: 9 });
    expect(bild({ zugStehtInBahnhof: true, streckePositionM: 601 })).toEqual([["ankunft", "Bern", "geschleppt"]]);
    // Signing out forgets the previous frame. The move to Thun goes unreported, and after signing
    // in it appears as a first arrival without a reason.
    lage.angemeldet = false;
    expect(bild({ aktuellerBahnhofName: "Thun" })).toEqual([]);
    lage.angemeldet = true;
    expect(bild()).toEqual([["ankunft", "Thun", undefined]]);
  });
});

describe("Der Tausch der Reisenden", () => {
  const spiel = {
    holeReisendeMeldungen: vi.fn<Reisendenspiel["holeReisendeMeldungen"]>(() => []),
    vormerkungGescheitert: vi.fn(),
    wenigerVorgemerkt: vi.fn(),
    uebernimmAbholungen: vi.fn(),
    uebernimmUmsteiger: vi.fn(),
    uebernimmFahrkarte: vi.fn(),
  };
  // Supplies exactly one batch for the next send; afterwards the mock returns an empty list again.
  const melde = (bahnhof: string, nimm: Record<string, number>) => {
    spiel.holeReisendeMeldungen.mockReturnValueOnce([{ bahnhof, nimm, gib: {}, um: [] }]);
    abgleich.sendeReisendenMeldungen(spiel);
  };

  it("geht der Reihe nach, meldet die Ankunft nach und gibt frei, was nicht ging", async () => {
    // The 409 makes the exchange report the arrival in Olten and ask again, which consumes the
    // second reply. Later requests to this path get a 500.
    const antworten = [json({ nichtDort: true }, 409), json({ genommen: { "A|3": 1 }, umsteiger: { "~B|3": 2.7 } })];
    dienst.sonder = { "welt/reisende": () => antworten.shift() ?? json({}, 500) };
    melde("Olten", { "A|3": 4 });
    melde("Bern", { "C|3": 1 });
    melde("Thun", {});
    // The sends return before their requests are done, so the test polls for the count before
    // looking at the order.
    await vi.waitFor(() => expect(dienst.anfragen.length).toBe(5));
    await vi.waitFor(() => expect(spiel.vormerkungGescheitert.mock.calls).toEqual([["Bern"]]));
    const orte = dienst.anfragen.map(({ pfad, inhalt }) => [pfad, (inhalt as { bahnhof: string }).bahnhof]);
    expect(orte.slice(0, 4)).toEqual([
      ["welt/reisende", "Olten"],
      ["welt/fahrt", "Olten"],
      ["welt/reisende", "Olten"],
      ["welt/reisende", "Bern"],
    ]);
    // Four were reserved and the service took one, so three are released. The 2.7 transferring
    // passengers are cut to 2.
    expect(spiel.wenigerVorgemerkt.mock.calls).toEqual([["Olten", "A|3", 3]]);
    expect(spiel.uebernimmUmsteiger).toHaveBeenCalledWith("Olten", { "~B|3": 2 });

    // Offline, the reservation for Chur has to be released right away: the check below follows
    // without waiting.
    modul.setzeBetrieb("offline");
    melde("Chur", { "D|3": 1 });
    modul.setzeBetrieb("online");
    expect(spiel.vormerkungGescheitert).toHaveBeenLastCalledWith("Chur");
  });
});

describe("Der Abgleich mit der Gesellschaft", () => {
  let zustand: Spielzustand;
  let imBahnhof = false;
  // Simulated clock that only moves forward. Its start lies far enough from the module's initial 0
  // for the first sync to be due.
  let jetzt = 1_000_000;
  const spiel = {
    kunde: null as Abgleichspiel["kunde"],
    imBahnhof: () => imBahnhof,
    uebernimmKunde: vi.fn((id: number | null) => {
      // The 9 is the position from which the next sync must continue asking for knowledge.
      const leer = { nach: 9, halte: new Map(), namen: new Set<string>(), abschnitte: new Set<string>(), stand: 1 };
      spiel.kunde = id === null ? null : { id, ...leer };
    }),
    eigeneErkundung: () => ({ neu: ["h:Olten"], bis: { h: 1, n: 0, a: 0 } }),
    uebernimmBaustand: vi.fn(),
    schliesseAuftragAb: vi.fn(),
    setzeBaustellenMarken: vi.fn(),
    speichern: vi.fn(),
  };
  // The state is created only in beforeAll, after this object, so it is attached at each call.
  const voll = () => Object.assign(spiel, { zustand }) as typeof spiel & { zustand: Spielzustand };
  // Moves the clock, runs one sync and returns the body the service received. `waehrend` runs
  // while the request is open, and a null reply stands for a failed one.
  const gleicheAb = async (nachMs: number, antwort: object | null, waehrend = () => {}) => {
    jetzt += nachMs;
    let inhalt: Record<string, unknown> | undefined;
    dienst.sonder = {
      "gesellschaft/baustand": (anfrage) => {
        inhalt = anfrage.inhalt as Record<string, unknown>;
        // A sync can also save before it asks. Clearing here makes the wait below react only to
        // the save that ends it.
        spiel.speichern.mockClear();
        waehrend();
        return antwort ? json(antwort) : json({}, 500);
      },
    };
    abgleich.gleicheGesellschaftAb(voll(), jetzt);
    await vi.waitFor(() => expect(inhalt).toBeDefined());
    if (antwort) await vi.waitFor(() => expect(spiel.speichern).toHaveBeenCalled());
    else await new Promise((weiter) => setTimeout(weiter, 5));
    return inhalt;
  };

  beforeAll(async () => {
    const { ladeTestdaten } = await import("../../zug/daten/spieldaten.testhilfe.ts");
    await ladeTestdaten();
    zustand = (await import("../../stand/neuesSpiel.ts")).erzeugeZustand();
    zustand.freischaltungen = ["repariert:alt"];
  });

  it("meldet Eigenes einmal und übernimmt Einstürze erst im Bahnhof", async () => {
    const einsturz = { s: "f:eingestuerzt:x", da: true, von: "Berta", ms: 50 };
    const fertig = { s: "f:repariert:y", da: true, von: "Berta", ms: 60 };
    // The train is not in a station, yet the sync starts because knowledge is missing. Null and
    // the entry with a numeric key are dropped while reading.
    const erste = await gleicheAb(0, { eintraege: [einsturz, fertig, null, { s: 7 }], kunde: { eintraege: [] } });
    expect(erste).toMatchObject({ neu: ["f:repariert:alt"], weg: [], kunde: { neu: ["h:Olten"], nach: 0 } });
    expect(zustand.freischaltungen).toEqual(["repariert:alt", "repariert:y"]);

    // Unterwegs repariert der Spieler selbst etwas; das steht nach dem Halt noch zur Meldung an.
    zustand.freischaltungen = [...zustand.freischaltungen, "repariert:selbst"];
    abgleich.uebernimmWartendenBaustand(voll());
    expect(zustand.freischaltungen).not.toContain("eingestuerzt:x");
    imBahnhof = true;
    abgleich.uebernimmWartendenBaustand(voll());
    expect(zustand.freischaltungen).toContain("eingestuerzt:x");
    // Taken-over marks count as reported, so only the player's own repair goes out. The time mark
    // reaches 60 only now, because the collapse had been waiting.
    const zweite = await gleicheAb(120_000, { eintraege: [] });
    expect(zweite).toMatchObject({ neu: ["f:repariert:selbst"], weg: [], seit: 60, kunde: { nach: 9 } });
  });

  const auftrag = (ziegel: number) => ({
    art: "ausbau",
    ziel: "nichts",
    name: "Damm",
    bahnhoefe: ["Olten"],
    liefern: { Ziegel: ziegel },
    abfahren: {},
    gesamtWagen: 9,
  });
  const dort = (ziegel: number) => ({
    eintraege: [],
    auftraege: [{ s: "ausbau:nichts", von: "Anna", auftrag: auftrag(ziegel) }],
  });
  const offen = () => zustand.bauauftraege?.["ausbau:nichts"].liefern.Ziegel;
  const liefere = (wagen: number) => {
    zustand.bauauftraege!["ausbau:nichts"].liefern.Ziegel -= wagen;
  };

  it("behält, was während der Anfrage geliefert wurde", async () => {
    zustand.bauauftraege = { "ausbau:nichts": auftrag(9) as never };
    const antwort = dort(7);
    // Nine were open when reported and seven when the reply came, so two are deducted from the
    // service's 7, leaving 5. The entry without an order is ignored.
    await gleicheAb(120_000, { ...antwort, auftraege: [...antwort.auftraege, { s: "kaputt" }] }, () => liefere(2));
    expect(offen()).toBe(5);
  });

  // Known were 7, reported 5, and one more delivery leaves 4. If the service says 5 or 4, the
  // report arrived and only 1 is deducted; if it says 7, it was lost and 7 - 4 = 3 are deducted.
  it.each([
    ["angekommen", 5 + 1e-15, 4],
    ["verloren", 7, 4],
    ["angekommen, und Berta lieferte auch", 4, 3],
  ])("zählt eine Lieferung einmal, wenn die Antwort ausbleibt: %s", async (_wie, beimDienst, danachOffen) => {
    await gleicheAb(120_000, dort(7));
    zustand.bauauftraege!["ausbau:nichts"].liefern.Ziegel = 5;
    const meldung = { auftraege: { neu: [], aenderung: [{ liefern: { Ziegel: 2 } }] } };
    expect(await gleicheAb(120_000, null)).toMatchObject(meldung);

    // Neu geladen, eine Wagenladung mehr: Erst sagt der Dienst, was er kennt.
    zustand.gesellschaftsBau = leseGesellschaft(JSON.parse(JSON.stringify(zustand.gesellschaftsBau)));
    liefere(1);
    const frage = await gleicheAb(120_000, dort(beimDienst));
    expect(frage).toMatchObject({ auftraege: { neu: [], aenderung: [] } });
    expect(offen()).toBeCloseTo(danachOffen);
    const rest = expect.closeTo(beimDienst - danachOffen);
    // One millisecond is enough, because a sync that only asked resets the waiting time.
    expect(await gleicheAb(1, dort(danachOffen))).toMatchObject({
      auftraege: { aenderung: [{ liefern: { Ziegel: rest } }] },
    });
  });

  it("fragt dreimal schnell nach fehlendem Wissen und gibt beim Austritt zurück, was geliehen war", async () => {
    imBahnhof = false;
    spiel.kunde = null;
    const frage = (nachMs: number) => {
      jetzt += nachMs;
      abgleich.gleicheGesellschaftAb(voll(), jetzt);
      // A failed request leads to no save to wait for. The pause lets the sync finish, since a
      // running one blocks the next.
      return new Promise((weiter) => setTimeout(weiter, 10));
    };
    dienst.anfragen.length = 0;
    dienst.sonder = { "gesellschaft/baustand": () => json({}, 500) };
    // Requests go out at 30, 60 and 90 seconds. The call at 59 comes too early, and those at 120
    // and 150 find the three quick attempts used up.
    for (const nachMs of [30_000, 29_000, 1000, 30_000, 30_000, 30_000]) await frage(nachMs);
    expect(dienst.anfragen.length).toBe(3);

    modul.online.gesellschaft = null;
    imBahnhof = true;
    await frage(120_000);
    expect(zustand.gesellschaftsBau).toBeUndefined();
    // Leaving removes the shared record, but the player's own repair and the collapse reported by
    // Berta both stay.
    expect(zustand.freischaltungen).toContain("repariert:selbst");
    expect(zustand.freischaltungen).toContain("eingestuerzt:x");
  });
});
