/*
 * Checks boarding plans, seat allocation, stop duration, fares, accident results and the reading
 * of saved stops, using small invented timetables. The planning functions take no demand figures
 * as arguments; they read them from shared game data, which is emptied and refilled before each
 * test. Boarding plans name groups by destination and class, car allocation then gives these
 * groups a car index, and the stop functions work with travellers per car. Time and randomness are
 * passed in as fixed values, so the expected numbers can be worked out by hand.
 */
import { beforeEach, describe, expect, it } from "vitest";
import { leereAlleSpieldaten, setzeSpieldaten } from "../daten/spieldaten.ts";
import { planeFernEinstieg, planeOrtsEinstieg, reisendeJeWagen, verteileAufWagen } from "./einstieg.ts";
import {
  abfertigungLaeuft,
  einstiegFortschritt,
  einstiegZeit,
  entschaedigung,
  fahrpreis,
  istHalteart,
  leseHalteabfertigung,
  unfallFolgen,
} from "./halt.ts";
import type { JeKlasse } from "./reisendengruppe.ts";

/**
 * A fixed clock keeps pickup ages reproducible, since waiting numbers depend on the time since the
 * last pickup.
 */
const JETZT = Date.UTC(2025, 4, 10, 12);
const klassen = (erste: number, zweite: number, dritte: number): JeKlasse => ({ 1: erste, 2: zweite, 3: dritte });
const LEER = klassen(0, 0, 0);
/**
 * Flattens a plan to strings such as Nahdorf/3:8. The order is kept on purpose, because several
 * tests check who is served first.
 */
const anzahlen = (plan: { ziel: string; klasse?: number; anzahl: number }[]) =>
  plan.map(({ ziel, klasse, anzahl }) => `${ziel}/${klasse}:${anzahl}`);

// The game data is shared between tests, so the old state must go before the new one is set.
// Abseits has the highest rate but is not among the stops handed to the planners, so it must not
// appear in any plan.
beforeEach(() => {
  leereAlleSpieldaten();
  setzeSpieldaten({
    reisendendaten: {
      // Dritte Klasse: Nahdorf 36, Fernstadt 72 Wartende.
      ziele: {
        Start: [
          ["Fernstadt", 40, 20, false],
          ["Nahdorf", 10, 10, false],
          ["Abseits", 5, 99, false],
        ],
      },
      fern: {
        knoten: ["Start", "Fernstadt", "Weit"],
        km: [
          [0, 40, 140],
          [40, 0, 100],
          [140, 100, 0],
        ],
        tkm: [
          [0, 40, 140],
          [40, 0, 100],
          [140, 100, 0],
        ],
        nach: [],
        anschluss: { Start: [[0, 0, 0]], Fernstadt: [[1, 0, 0]], Weit: [[2, 0, 0]] },
        fern: { Start: 10 },
        endziel: [0, 0, 1],
        leute: [1, 1, 1],
      },
      sonne: {},
    },
  });
});

describe("Einstieg im Nahverkehr", () => {
  // Offers third class seats alone, so the results show nothing but the order of destinations.
  // Without bereit, everybody who waits is willing to board.
  const plane = (
    sitze: number,
    alle: boolean,
    mehr: Parameters<typeof planeOrtsEinstieg>[4] = {},
    bereit?: () => number,
  ) =>
    anzahlen(
      planeOrtsEinstieg("Start", ["Nahdorf", "Fernstadt"], klassen(0, 0, sitze), LEER, mehr, JETZT, alle, bereit),
    );

  it("gibt bei vollen Zügen dem größten oder längst nicht abgeholten Ziel den Vorrang", () => {
    // Fernstadt is the larger group and takes its 72 first, which leaves 80 - 72 = 8 seats for
    // Nahdorf.
    expect(plane(80, false)).toEqual(["Fernstadt/3:72", "Nahdorf/3:8"]);
    // A pickup one millisecond ago puts Fernstadt behind Nahdorf, which has none on record,
    // although its 72 are still waiting. Nahdorf takes 36 and Fernstadt gets the remaining 44.
    expect(plane(80, false, { "Start>Fernstadt": { ms: JETZT - 1, rest: 72 } })).toEqual([
      "Nahdorf/3:36",
      "Fernstadt/3:44",
    ]);
  });

  it("lässt im Bummelzug zuerst die nächsten Halte einsteigen, aber nur in die halben Sitze", () => {
    // Half of 41 seats is 20.5, rounded up to 21 for Nahdorf. The other 20 go to Fernstadt.
    expect(plane(41, true)).toEqual(["Nahdorf/3:21", "Fernstadt/3:20"]);
    // With 500 seats the half is no limit, and both groups board completely.
    expect(plane(500, true)).toEqual(["Nahdorf/3:36", "Fernstadt/3:72"]);
  });

  it("füllt leere Sitze mit denen, die lieber gewartet hätten", () => {
    // At a willingness of 0.5, 36 and 18 want to board, 54 in total. The six seats still empty go
    // to unwilling travellers for Fernstadt, giving 42.
    expect(plane(60, false, {}, () => 0.5)).toEqual(["Fernstadt/3:42", "Nahdorf/3:18"]);
  });

  it("lässt die dritte Klasse in bessere Sitze, nicht umgekehrt", () => {
    // There are ten second class seats and no others. Four second class travellers come first,
    // then six from third class fill up the rest; the plan keeps the class of the traveller, not
    // that of the seat.
    const plan = planeOrtsEinstieg("Start", ["Nahdorf"], klassen(0, 10, 0), LEER, {}, JETZT, false);
    expect(anzahlen(plan)).toEqual(["Nahdorf/2:4", "Nahdorf/3:6"]);
  });
});

describe("Einstieg der Fernreisenden", () => {
  // 10 je Tag, vierfach im Topf, davon drei Viertel in der dritten Klasse: 30.
  const plane = (sitze: number, umsteiger = {}, lokal = LEER, bereit?: () => number, lokalBereit = lokal) => {
    // The planner adds its travellers to this object, so every call needs a fresh one. Passing the
    // shared LEER here would carry seats over into later tests.
    const belegt = klassen(0, 0, 0);
    const plan = planeFernEinstieg({
      bahnhof: "Start",
      halte: ["Fernstadt"],
      sitze: klassen(0, 0, sitze),
      belegt,
      abholungen: {},
      umsteiger,
      jetztMs: JETZT,
      lokal,
      bereitschaft: bereit,
      lokalBereit,
    });
    return { ...plan, belegt };
  };

  it("bringt sie so weit der Zug fährt und rechnet ihre Sitze an", () => {
    const { ein, mit, belegt } = plane(100);
    // Weit lies beyond the last stop, so ziel is the station where they get off and km counts the
    // 40 to there, not the 140 to the final destination.
    expect(ein).toEqual([{ ziel: "Fernstadt", endziel: "Weit", klasse: 3, anzahl: 30, km: 40, um: false }]);
    // The pools of all three classes are listed, even though the train has third class seats
    // alone. Third class keys carry no suffix.
    expect(mit).toEqual(["~Weit#1", "~Weit#2", "~Weit"]);
    expect(belegt).toEqual(klassen(0, 0, 30));
  });

  it("setzt Umsteiger zuerst und teilt den Rest mit dem Nahverkehr", () => {
    // Ten whole transfer passengers sit first and the half one is dropped. The 20 seats left are
    // split evenly between 30 long-distance and 30 local travellers. The first class transfers
    // find no seat, and Nirgends has no route.
    const { ein } = plane(30, { "^Weit": 10.5, "^Weit#1": 3, "^Nirgends": 9 }, klassen(0, 0, 30));
    expect(ein.map(({ anzahl, um }) => [anzahl, um])).toEqual([
      [10, true],
      [10, false],
    ]);
  });

  it("nimmt Unwillige nur auf leere Sitze, Umsteiger zuerst", () => {
    const wenig = plane(22, { "^Weit": 10 }, LEER, () => 0.5);
    // 5 Umsteiger und 15 Reisende wollen; auf die zwei leeren Sitze kommen wartende Umsteiger.
    expect(wenig.ein.map(({ anzahl, um }) => [anzahl, um])).toEqual([
      [7, true],
      [15, false],
    ]);
    // With plenty of room the unwilling board as well: 10 transfers and 30 others make 40.
    const viel = plane(100, { "^Weit": 10 }, LEER, () => 0.5);
    expect(viel.belegt[3]).toBe(40);
  });
});

describe("Sitze im Zug", () => {
  // Car 0 stands at the platform and already holds 48, so it takes two of the five third class
  // travellers and the other three move on to car 1. First class is placed before them although it
  // comes second in the input.
  it("füllt Wagen am Bahnsteig zuerst und die erste Klasse vor der dritten", () => {
    const wagen = ["zweiachser3", "vierachser", "zweiachser3"];
    const plan = verteileAufWagen(
      wagen,
      [klassen(0, 0, 48), LEER, LEER],
      [
        { klasse: 3, anzahl: 5, ziel: "A" },
        { klasse: 1, anzahl: 2, ziel: "B" },
      ],
      [true, false, false],
    );
    expect(plan).toEqual([
      { klasse: 1, anzahl: 2, ziel: "B", wagen: 1 },
      { klasse: 3, anzahl: 2, ziel: "A", wagen: 0 },
      { klasse: 3, anzahl: 3, ziel: "A", wagen: 1 },
    ]);
  });

  it("verliert auch ohne passenden Sitz niemanden", () => {
    // The dining car is passed over and all 60 go into the other car, beyond its seats and in the
    // wrong class, because dropping them would lose travellers.
    expect(verteileAufWagen(["speise4", "zweiachser3"], [], [{ klasse: 1, anzahl: 60 }])).toEqual([
      { klasse: 1, anzahl: 60, wagen: 1 },
    ]);
    // Without any cars the group still gets index 0.
    expect(verteileAufWagen([], [], [{ anzahl: 3 }])).toEqual([{ anzahl: 3, wagen: 0 }]);
    // A car index outside the train and a group without a car are not counted. A group without a
    // class counts as third.
    expect(reisendeJeWagen([{ wagen: 0, anzahl: 3 }, { wagen: 7, anzahl: 9 }, { anzahl: 1 }], 1)).toEqual([
      klassen(0, 0, 3),
    ]);
  });
});

describe("Dauer und Geld", () => {
  it("richtet sich nach dem langsamsten Wagen", () => {
    // 32 Reisende durch fünf Türen zu 1.4 s: 8.96 s, dazu die Grundzeit von höchstens 20 s.
    const wagen = ["zweiachser3", "zweiachser3", "dzug"];
    // 20 + 8.96 rounds to 29. The second car has half the work and is done after half of that,
    // 14.5 s.
    expect(einstiegZeit(wagen, [32, 16, 0], false)).toEqual({ gesamtS: 29, endeS: [29, 14.5, 0] });
    expect(einstiegZeit(wagen, [32, 0, 0], true).gesamtS).toBe(89);
    expect(einstiegZeit(wagen, [32, 0, 0], true, 0.9).gesamtS).toBeCloseTo(80.1, 9);
    // 900 travellers run into the upper limit of 180 s.
    expect(einstiegZeit(wagen, [0, 0, 900], false).gesamtS).toBe(180);
    expect(einstiegZeit(wagen, [0, 0, 0], true)).toEqual({ gesamtS: 0, endeS: [0, 0, 0] });
    // With no car data there is no door time, so the base time of 8 + 4 = 12 s stands alone.
    expect(einstiegZeit([], [4], false)).toEqual({ gesamtS: 12, endeS: [12] });
  });

  it("bewegt die Reisenden gleichmäßig bis zum Ende ihres Wagens", () => {
    const je = { summe: 10, endeS: 20 };
    const getan = (restS: number) => einstiegFortschritt(je, { gesamtS: 40, restS });
    // After 10 of the car's 20 s half have moved. The car is done at 20 s although the stop lasts
    // 40.
    expect([getan(40), getan(30), getan(20), getan(0)]).toEqual([0, 5, 10, 10]);
    // Without a total duration no share can be worked out, so everybody counts as moved.
    expect(einstiegFortschritt(je, { restS: 5 })).toBe(10);
    // The clock has run out, but one of two travellers has yet to move, so the stop still counts
    // as running.
    expect([abfertigungLaeuft({ bahnhof: "A", restS: 0, summe: 2, getan: 1 }), abfertigungLaeuft(undefined)]).toEqual([
      true,
      false,
    ]);
  });

  it("zahlt nach Weg, Klasse und Tempo", () => {
    const teil = { anzahl: 10, km: 100 };
    // 100 km in two hours is 50 km/h, where the speed factor is exactly 1.
    expect(fahrpreis({ ...teil, anBordS: 7200 }, 0.74)).toBeCloseTo(740, 9);
    expect(fahrpreis({ ...teil, anBordS: 14400 }, 0.74)).toBeCloseTo(740 * (0.5 + 2.5 / 30), 9);
    // No time on board counts as top speed, factor 1.2; the endless ride below falls to the lower
    // limit of 0.5.
    expect(fahrpreis({ ...teil, anBordS: 0 }, 1)).toBeCloseTo(1200, 9);
    expect(fahrpreis({ ...teil, anBordS: 1e9 }, 1)).toBe(500);
    expect(entschaedigung(teil, 0.5)).toBe(250);
  });

  it("rechnet Unfälle nach Tempo und Art", () => {
    const halb = () => 0.5;
    // 0.05 * (30/60)² = 0.0125, so 1.25 of 100 are hit, rounded to 1. The death share of 0.02
    // rounds to none.
    expect(unfallFolgen(100, 30, "entgleisung", halb)).toEqual({ verletzte: 1, tote: 0, euro: 200 });
    // The severity of 1.35 would hit 135, capped at the 100 on board. Of these 0.7 * 0.6 = 42
    // percent die.
    expect(unfallFolgen(100, 90, "einsturz", halb)).toEqual({ verletzte: 58, tote: 42, euro: 58 * 200 + 42 * 2000 });
    expect(unfallFolgen(0, 90, "einsturz", halb)).toEqual({ verletzte: 0, tote: 0, euro: 0 });
  });
});

it("liest einen gespeicherten Halt und wirft Unbrauchbares weg", () => {
  // Unusable optional values disappear, while required numbers fall back to 0. The group without a
  // destination and the car entry with index -2 are dropped whole.
  expect(
    leseHalteabfertigung({
      bahnhof: "Olten",
      restS: -4,
      summe: 12,
      getan: "x",
      gezeigt: 1,
      vorgemerkt: true,
      ein: [{ ziel: "Bern", anzahl: 3, km: 9, klasse: 4, wagen: 0.5, um: true }, { anzahl: 3 }, null],
      fernMit: ["~Bern", 3],
      je: [{ wagen: -1, summe: 5, zurueck: 0 }, { wagen: -2 }, { wagen: 1, summe: 2, getan: 1, endeS: 9, zurueck: 1 }],
      fremd: 1,
    }),
  ).toEqual({
    bahnhof: "Olten",
    restS: 0,
    summe: 12,
    getan: 0,
    vorgemerkt: true,
    ein: [{ ziel: "Bern", anzahl: 3, km: 9, um: true }],
    fernMit: ["~Bern"],
    je: [
      { wagen: -1, summe: 5, getan: 0, endeS: 0 },
      { wagen: 1, summe: 2, getan: 1, endeS: 9, zurueck: 1 },
    ],
  });
  expect([leseHalteabfertigung(null), leseHalteabfertigung({ restS: 3 })]).toEqual([undefined, undefined]);
  // toString exists on every plain object, so a lookup that followed the prototype chain would
  // accept it.
  expect([istHalteart("gross"), istHalteart("toString"), istHalteart(3)]).toEqual([true, false, false]);
});
