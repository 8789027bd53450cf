/*
 * Checks the route object on small hand-made segments: they pass through normiereSegmente and
 * baueSegmente, then the queries are asked at chosen metres. baueSegmente filters alleSegmente by
 * snow line and drift state into segmente, and the position queries answer from that list, so a
 * new setting shows only once the list has been rebuilt. The group for loading goes through
 * ladeStrecke instead and needs the test network in place first. Several cases change one route
 * step by step, so the order of their lines matters.
 */
import { afterEach, beforeEach, describe, expect, it, vi } from "vitest";
import { setzeTestnetz } from "../daten/testnetz.testhilfe.ts";
import { KEIN_SCHNEE_M } from "../schneegrenze.ts";
import type { Profilsegment } from "./profil.ts";
import { GERADE_RADIUS, normiereSegmente, Strecke } from "./strecke.ts";

/**
 * Does the part of ladeStrecke these cases need. baueSegmente has to run after alleSegmente is
 * set, otherwise segmente stays empty. Snow line, drift state and direction keep their initial
 * values.
 */
function streckeAus(...roh: Profilsegment[]): Strecke {
  const strecke = new Strecke();
  strecke.alleSegmente = normiereSegmente(roh);
  strecke.laengeM = 10_000;
  strecke.baueSegmente();
  return strecke;
}

/**
 * With wehe_rueck the drift's own metres run against the route: metre g lies at start + 100 - g.
 */
const wehe = { wehe_id: "w", wehe_von: 0, wehe_bis: 100, wehe_rueck: true };

describe("Segmente an einer Stelle", () => {
  // The cases of this group share this route. The station is passed last but starts at 0, so
  // sorting moves it to index 0 and the grade to index 1.
  const strecke = streckeAus(
    { type: "grade", start_m: 100, end_m: 500, params: { slope: 0.012 } },
    { type: "curve", start_m: 200, end_m: 300, params: { radius: 400, direction: "left" } },
    { type: "signal", start_m: 300, end_m: 312, params: { zeigtHalt: true, signalOrt: "A" } },
    { type: "station", start_m: 0, end_m: 100, name: "A" },
  );
  const arten = (m: number) => strecke.segmenteAnPosition(m).map(({ type }) => type);

  it("zählen vom Anfang an, das Ende nicht mehr", () => {
    // At 300 the curve has just ended and the signal has just begun; counting both or neither
    // would be an error of one boundary.
    expect([-1, 0, 100, 200, 300, 312, 500].map(arten)).toEqual([
      [],
      ["station"],
      ["grade"],
      ["grade", "curve"],
      ["grade", "signal"],
      ["grade"],
      [],
    ]);
    // Grade and curve both cover 250; the answer is the lower index in sorted order.
    expect(strecke.segmentIndexAnPosition(250)).toBe(1);
    expect(strecke.segmentIndexAnPosition(600)).toBe(-1);
  });

  it("sind Kopien: gedreht für die Rückfahrt, und immer auf dem Stand der Strecke", () => {
    // Only the answers are mirrored: a climb of 0.012 becomes a descent and a left curve a right
    // one, while start stays in route metres.
    strecke.richtungVorwaerts = false;
    expect(strecke.segmenteAnPosition(250)).toMatchObject([
      { start: 100, params: { slope: -0.012 } },
      { start: 200, params: { direction: "right" } },
    ]);
    // Back to forward before the next query, because the slope expected below is the unmirrored
    // one.
    strecke.richtungVorwaerts = true;
    const [steigung] = strecke.segmenteAnPosition(250);
    steigung.params.slope = 99;
    steigung.params.name = "fremd";
    // Neither foreign value may survive a second query at the same place. toEqual ignores keys
    // that are undefined, so a reused copy with its name reset would pass as well.
    expect(strecke.segmenteAnPosition(250)[0].params).toEqual({ slope: 0.012 });
    // Changes the segment in place, so segmente remains the same array and the lookup table is not
    // rebuilt. The table therefore has to read the current params when asked.
    strecke.segmente.find(({ type }) => type === "signal")!.params.zeigtHalt = false;
    expect(strecke.segmenteAnPosition(305)[1].params.zeigtHalt).toBe(false);
  });

  it("gehen an den nächsten Grenzen los oder zu Ende", () => {
    // The boundary the train stands on does not count: from 100 the next is 200. Past the last end
    // the answer is null.
    expect([0, 100, 299.5, 500].map((m) => strecke.naechstesEreignisPosition(m))).toEqual([100, 200, 300, null]);
    expect([500, 100, 0].map((m) => strecke.naechstesEreignisPosition(m, -1))).toEqual([312, 0, null]);
  });
});

describe("Wetter auf der Strecke", () => {
  it("bringt Hindernisse mit dem Schnee und lässt sie gehen", () => {
    const strecke = streckeAus(
      { type: "obstacle", start_m: 0, end_m: 9, params: { schnee_ab_m: 700 } },
      { type: "obstacle", start_m: 10, end_m: 19, params: { schnee_ab_m: 900 } },
      { type: "signal", start_m: 20, end_m: 32, params: { zeigtHalt: true } },
    );
    expect(strecke.schneegrenzeM).toBe(KEIN_SCHNEE_M);
    // A segment is dropped when its schnee_ab_m is below the snow line. At the initial line that
    // applies to 700 and 900, so only the signal is left.
    expect(strecke.segmente.map(({ start }) => start)).toEqual([20]);
    strecke.segmente[0].params.zeigtHalt = false;
    strecke.setzeSchneegrenze(800);
    expect(strecke.segmente.map(({ start }) => start)).toEqual([10, 20]);
    // The signal was switched before the snow line moved. Its state survives because baueSegmente
    // puts the same object into the new list, not a copy.
    expect(strecke.segmente[1].params.zeigtHalt).toBe(false);
    const vorher = strecke.segmente;
    strecke.setzeSchneegrenze(800);
    // toBe compares identity: an unchanged snow line must not build a new array, since that would
    // also cost a new lookup table.
    expect(strecke.segmente).toBe(vorher);
  });

  it("legt Wehen so weit, wie sie noch nicht geräumt sind", () => {
    const strecke = streckeAus({ type: "obstacle", start_m: 1000, end_m: 1100, params: wehe });
    const stand = { stufe: 2, kraftKn: 30, name: "Große Schneeverwehung" };
    expect(strecke.segmente).toEqual([]);
    strecke.setzeWehen(new Map([["w", stand]]), 1);
    expect(strecke.segmente).toMatchObject([{ start: 1000, end: 1100, params: { kraft_kn: 30, wehe_stufe: 2 } }]);
    // The number decides, not the map: state 1 is already applied, so the empty map is ignored and
    // the drift stays. Callers have to pass a new number with each change.
    strecke.setzeWehen(new Map(), 1);
    expect(strecke.segmente).toHaveLength(1);
    strecke.setzeWehen(new Map([["w", { ...stand, rest: [10, 40] }]]), 2);
    // Drift metres 10 and 40 land at 1100 - 10 = 1090 and 1100 - 40 = 1060; the smaller one
    // becomes the start.
    expect(strecke.segmente).toMatchObject([{ start: 1060, end: 1090 }]);
    // A remainder of 0.005 m is below the 0.01 m limit and counts as cleared.
    strecke.setzeWehen(new Map([["w", { ...stand, rest: [10, 10.005] }]]), 3);
    expect(strecke.segmente).toEqual([]);
    // Force and name are written to a copy, so the stored segment can be laid again with other
    // values.
    expect(strecke.alleSegmente[0].params.kraft_kn).toBeUndefined();
  });
});

it("Das Gleis endet an der nächsten Wende, die noch nicht gefahren ist", () => {
  const strecke = streckeAus();
  strecke.wenden = [3000, 6000].map((prellbockM) => ({ bahnhof: "X", vonM: 0, bisM: 0, prellbockM }));
  // A turn still counts up to 0.5 m behind the train: at 3000.4 the track ends at 3000, at 3000.6
  // at 6000. With no turn left, the route length applies.
  expect([0, 3000.4, 3000.6, 6001].map((m) => strecke.gleisEndeVorM(m))).toEqual([3000, 3000, 6000, 10_000]);
  // Half a metre off the buffer stop is within the 1 m tolerance, so the first turn is done even
  // for a train at 0.
  strecke.wendeFreiM = 3000.5;
  expect(strecke.gleisEndeVorM(0)).toBe(6000);
});

describe("Laden", () => {
  beforeEach(() => setzeTestnetz());
  afterEach(() => vi.restoreAllMocks());

  it("übernimmt eine Strecke und behält beim Neuladen die Bildrichtung", () => {
    const strecke = new Strecke();
    expect(strecke.ladeStrecke("Strecke Muttenz-Olten", true)).toBe(true);
    expect(strecke).toMatchObject({ startBahnhof: "Muttenz", zielBahnhof: "Olten", zielM: 35_300, anfangM: -1500 });
    expect(strecke.nachOsten).toBe(true);
    // Set against the layout on purpose: loading the same name again must keep it, whereas a new
    // name would take the direction from the profile.
    strecke.nachOsten = false;
    strecke.ladeStrecke("Strecke Muttenz-Olten", true, ["elektrisch:Muttenz|Pratteln"]);
    expect(strecke.nachOsten).toBe(false);
    expect(strecke.alleSegmente.some(({ type }) => type === "fahrleitung")).toBe(true);
    strecke.ladeStrecke("Strecke Olten-Muttenz", true);
    // Asks for the value from the profile, because nachOsten was already false and would prove
    // nothing.
    expect(strecke.nachOstenNachLage).toBe(false);
    // Loading stores the start of each drift segment in wehe_x0, here 12 200 on the way back.
    expect(strecke.alleSegmente.find(({ params }) => params.wehe_id)?.params.wehe_x0).toBe(18_600 - 6400);
  });

  it("meldet eine unbekannte Strecke und ändert nichts", () => {
    const fehler = vi.spyOn(console, "error").mockImplementation(() => {});
    const strecke = new Strecke();
    strecke.ladeStrecke("Strecke Muttenz-Olten", true);
    expect(strecke.ladeStrecke("Strecke Muttenz-Nirgends", true)).toBe(false);
    expect(fehler).toHaveBeenCalledWith("Strecke nicht gefunden: Strecke Muttenz-Nirgends");
    // The profile is looked up before any field is written, so a failed load leaves the old route
    // whole.
    expect(strecke.zielBahnhof).toBe("Olten");
  });

  it("versteht ältere Formen der Segmente", () => {
    const warnung = vi.spyOn(console, "warn").mockImplementation(() => {});
    // Given in falling order to show the sorting. A missing start becomes 0, a missing end equals
    // the start, and 8 per mille becomes 0.008.
    expect(
      normiereSegmente([
        { type: "curve", start_m: 30 },
        { type: "curve", start_m: 20, radius_m: 250, direction: "right" },
        { type: "grade", start_m: 10, slope_promille: 8 },
        { type: "station", name: "A" },
      ]),
    ).toEqual([
      { type: "station", start: 0, end: 0, params: { name: "A" } },
      { type: "grade", start: 10, end: 10, params: { slope: 0.008 } },
      { type: "curve", start: 20, end: 20, params: { radius: 250, direction: "right", cant: 0 } },
      { type: "curve", start: 30, end: 30, params: { radius: GERADE_RADIUS, direction: "left", cant: 0 } },
    ]);
    // Only the curve without a radius warns; the one with radius_m at the top level is accepted
    // silently.
    expect(warnung).toHaveBeenCalledOnce();
  });
});
