/*
 * Checks which track the crew knows, how far it sees and that seeded random numbers repeat.
 * Stations and junctions split a route into sections, each named by the key of its two ends;
 * merkeBefahrene adds such keys while driving, and the other queries look them up by position. Its
 * state has to be passed on from call to call, together with the same segment array, because a new
 * array counts as a new route. Sight then combines this knowledge with distance, night and whether
 * a thing can change.
 */
import { describe, expect, it } from "vitest";
import { streuung, textStreuung } from "../grund/zufall.ts";
import type { Segmentart, Streckensegment } from "./strecke.ts";
import {
  abschnittSchluessel,
  type Befahrstand,
  bekanntBei,
  bekannteAusBesuchten,
  grenzeDesBekannten,
  istDynamisch,
  merkeBefahrene,
  nachtJetzt,
  sieht,
  unbekannterAbschnitt,
  unbekanntSichtM,
} from "./streckenkunde.ts";

const segment = (type: Segmentart, start: number, end: number, name?: string): Streckensegment => ({
  type,
  start,
  end,
  params: name ? { name } : {},
});

/**
 * Each call makes a new segmente array, hence a route without cached nodes. The middle node can be
 * made a junction; the grade is no node and must not split a section.
 */
const strecke = (mitte: Segmentart = "station") => ({
  segmente: [
    segment("station", 0, 200, "A"),
    segment("grade", 300, 4000),
    segment(mitte, 5000, 5200, "B"),
    segment("station", 9000, 9300, "C"),
  ],
});

describe("Streckenkenntnis", () => {
  it("kennt das Gleis zu einer Baustelle, wer bis vor ihre Tafel fuhr", () => {
    const gleis = { segmente: [segment("station", -60, 60, "A")], baugleis: { variante: "tunnel", tafelM: 1900 } };
    const stand: Befahrstand = { segmente: null, index: -1 };
    const bekannte: string[] = [];
    // A function, because the set is a snapshot and has to be built again after bekannte has
    // grown.
    const grenze = () => grenzeDesBekannten(gleis, new Set(bekannte), 10, 1900);
    expect([10, 1800].map((m) => merkeBefahrene(gleis, m, stand, bekannte))).toEqual([false, false]);
    expect(grenze()).toEqual({ knoten: null, hier: true });
    // The node of the site begins a tolerance before its board at 1900, so 1892 already reaches it
    // while 1800 does not.
    expect(merkeBefahrene(gleis, 1892, stand, bekannte)).toBe(true);
    expect([bekannte, grenze()]).toEqual([["A|baustelle:tunnel"], null]);
  });

  it("kennt Bahnhöfe mit jedem ihrer Abschnitte, die freie Strecke nur mit ihrem eigenen", () => {
    const nur = (...paare: string[]) => bekanntBei(strecke(), new Set(paare));
    const stellen = [-5, 100, 3000, 5100, 5300, 9100];
    // Inside B, at 5100, the section before it is enough. At 5300 the train has left B, whose end
    // is 5200, and only B|C would count.
    expect(stellen.map(nur("A|B"))).toEqual([false, true, true, true, false, false]);
    expect(stellen.map(nur("B|C"))).toEqual([false, false, false, true, true, true]);
    // The key is the same for both directions of travel, so the names are put in a fixed order.
    expect(abschnittSchluessel("Basel SBB", "Aarau")).toBe("Aarau|Basel SBB");
  });

  it("findet, wo das Bekannte endet", () => {
    const bekannte = new Set(["A|B"]);
    // Tested are the start and the middles of the open sections, 2600 and 7100. The first unknown
    // one is 7100, between B and C.
    expect(unbekannterAbschnitt(strecke(), bekannte, 100, 9300)).toEqual(["B", "C"]);
    // A junction cannot name the station before the gap, so the search goes back from B to A.
    expect(unbekannterAbschnitt(strecke("abzweig"), bekannte, 100, 9300)).toEqual(["A", "C"]);
    // B ends at 5200, beyond the limit of 4000, so the unknown section behind it is not asked
    // about.
    expect(unbekannterAbschnitt(strecke(), bekannte, 100, 4000)).toBeNull();
    expect(grenzeDesBekannten(strecke(), bekannte, 100, 9300)).toMatchObject({
      knoten: { schluessel: "B" },
      hier: false,
    });
    expect(grenzeDesBekannten(strecke(), bekannte, 6000, 9300)).toEqual({ knoten: null, hier: true });
  });

  it("merkt nur von Ende zu Ende befahrene Abschnitte", () => {
    const fahrt = strecke();
    const stand: Befahrstand = { segmente: null, index: -1 };
    const bekannte: string[] = [];
    // The first call only notes where the train is. At 5000 the index rises from 0 to 1 and A|B is
    // entered; at 5100 it stays at 1 and nothing is new.
    expect([100, 4000, 5000, 5100].map((m) => merkeBefahrene(fahrt, m, stand, bekannte))).toEqual([
      false,
      false,
      true,
      false,
    ]);
    expect(bekannte).toEqual(["A|B"]);
    // Eine neue Strecke, auf der der Zug schon hinter einem Knoten steht.
    expect(merkeBefahrene(strecke(), 9100, stand, bekannte)).toBe(false);
    // The index did rise from 1 to 2, but on another segment array, so B|C was not driven from end
    // to end.
    expect(bekannte).toEqual(["A|B"]);
    const netz = [
      { von: "A", nach: "B" },
      { von: "B", nach: "A" },
      { von: "B", nach: "C" },
    ];
    // Both directions of A and B give one key, and B to C is left out because C was not visited.
    expect(bekannteAusBesuchten(netz, ["A", "B"])).toEqual(["A|B"]);
  });
});

describe("Sicht", () => {
  it("wächst mit dem Streckenkundigen und schrumpft nachts", () => {
    // Level, night share and metres. Level 3 gives 3000 by day and half of that at full night;
    // level 9 is capped at 7, so 1500 + 3500; level -2 counts as 0, and half a night takes a
    // quarter of 1500.
    const faelle = [
      [0, 0, 1500],
      [3, 1, 1500],
      [9, 0, 5000],
      [-2, 0.5, 1125],
    ];
    for (const [stufe, nacht, m] of faelle) expect(unbekanntSichtM(stufe, nacht)).toBe(m);
    // The times are in UTC, so the result does not depend on the time zone of the machine.
    expect(nachtJetzt(new Date("1903-01-01T00:00:00Z"))).toBe(1);
    expect(nachtJetzt(new Date("1903-06-21T11:30:00Z"))).toBe(0);
  });

  it("lässt Veränderliches auch auf bekannter Strecke erst aus der Nähe erkennen", () => {
    const sicht = { unbekanntM: 1500, bekanntM: 10_000, bekannt: () => true };
    const wehe = segment("obstacle", 0, 10);
    wehe.params.kraft_kn = 20;
    // An obstacle counts as changeable only with a force, which sets a drift apart from a fixed
    // one.
    expect([wehe, segment("signal", 0, 1), segment("obstacle", 0, 1)].map(istDynamisch)).toEqual([true, true, false]);
    // The factor of 2 stretches 1500 to 3000, so 2500 is in sight. Without it even 2000 is too far
    // for something changeable, although the track is known.
    expect(sieht(sicht, 2500, 0, true, 2)).toBe(true);
    expect(sieht(sicht, 2000, 0, true)).toBe(false);
    expect(sieht(sicht, 8000, 0, false)).toBe(true);
    expect(sieht({ ...sicht, bekannt: () => false }, 8000, 0, false)).toBe(false);
  });
});

it("Zufall mit Saat gibt überall dieselbe Folge", () => {
  const eins = streuung(1);
  // Compared without tolerance: any change to the generator that shifts a single digit fails here.
  // Each call moves the sequence on, so the order counts.
  expect([eins(), eins(), eins()]).toEqual([0.5464560757391155, 0.45955629041418433, 0.2470416973810643]);
  expect(streuung(0)()).toBe(0.26642920868471265);
  const abc = textStreuung("abc");
  expect([abc(), abc(), abc()]).toEqual([0.23130693193525076, 0.6098347236402333, 0.5728244490455836]);
  expect(textStreuung("")()).toBe(0.7429161882027984);
});
