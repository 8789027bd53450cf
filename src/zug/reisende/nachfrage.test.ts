/*
 * Checks how many travellers wait at a station and where they go: local demand, long-distance
 * routes, day trips and transfers. Waiting travellers are modelled as pools that are emptied by a
 * pickup and refill along a daily curve in local solar time. Day trippers are noted on arrival,
 * become due later and then enter the transfer pools towards home. The tests run against one small
 * network, loaded afresh before each of them, with distances chosen so that every route can be
 * added up by hand.
 */
import { beforeEach, describe, expect, it } from "vitest";
import { leereAlleSpieldaten, setzeSpieldaten } from "../daten/spieldaten";
import type { Reisendendaten } from "../daten/wirtschaftsdaten";
import { ausstiegHalt, fernNachfrage, fernWartende, fernWeg, naechsterFernHalt } from "./fernverkehr";
import {
  abholungNach,
  fernSchluessel,
  klassenZielAus,
  kurvenAnteil,
  leseFernSchluessel,
  lokaleNachfrage,
  poolGroesse,
  umsteigerSchluessel,
  wartende,
  wartendeJeKlasse,
} from "./nahverkehr";
import {
  abholungenAufraeumen,
  ausflugAnkunftMerken,
  faelligeRueckfahrer,
  heimAnteile,
  rueckfahrtAb,
  umsteigerStand,
  verteileGanzzahlig,
} from "./umsteiger";

const STUNDE = 3_600_000;
const TAG = 24 * STUNDE;
/**
 * Midnight UTC at the start of day number 20000, the same number that serves as a key for daily
 * arrivals further down.
 */
const HEUTE = 20000 * TAG;

// Knoten Aarau(0) – Bern(1) – Genf(2) in einer Reihe; Dorf hängt an Aarau und Bern; der Gipfel liegt bei Bergen,
// das an Genf hängt und von Dorf aus eine eigene Bahn hat.
const DATEN: Reisendendaten = {
  ziele: {
    Dorf: [
      ["Weiler", 10, 2, false],
      ["Aarau", 12, 20, true],
    ],
  },
  fern: {
    knoten: ["Aarau", "Bern", "Genf"],
    km: [
      [0, 80, 240],
      [80, 0, 160],
      [240, 160, 0],
    ],
    tkm: [
      [0, 81, 241],
      [81, 0, 160],
      [241, 160, 0],
    ],
    nach: [
      [null, 1, 1],
      [0, null, 2],
      [1, 1, null],
    ],
    anschluss: {
      Aarau: [[0, 0, 0]],
      Bern: [[1, 0, 0]],
      Genf: [[2, 0, 0]],
      Dorf: [
        [0, 12, 12],
        [1, 70, 70],
      ],
      Bergen: [[2, 30, 30]],
    },
    fern: { Dorf: 10, Aarau: 50 },
    endziel: [1, 1, 1],
    leute: [10, 100, 200],
    ausflug: {
      Gipfel: { bahnhof: "Bergen", rate: { Dorf: [3, 50, 55], Aarau: 1 }, heim: { Bern: 0.25 }, bleibt: "nacht" },
      See: { bahnhof: "Weiler", rate: { Dorf: 1 } },
    },
  },
  sonne: { Dorf: 30, Bergen: 60 },
};

// The functions under test look up stations in the shared game data, so it is emptied first and
// then filled with the small network.
beforeEach(() => {
  leereAlleSpieldaten();
  setzeSpieldaten({ reisendendaten: DATEN });
});

describe("Nahverkehr", () => {
  it("rechnet eine Tagesmenge je 24 Stunden, gleich wann sie beginnen", () => {
    // The curve is normalised to one day, so any window of 24 hours must give 1, even when it
    // starts mid-hour or runs over midnight.
    for (const h of [0, 5.3, 17, 23.99]) {
      expect(kurvenAnteil(HEUTE + h * STUNDE, HEUTE + (h + 24) * STUNDE, 32)).toBeCloseTo(1, 8);
    }
    // Sonnenzeit 6 bis 10 Uhr: Gewicht 5.7 von 22.2.
    expect(kurvenAnteil(HEUTE + 5.5 * STUNDE, HEUTE + 9.5 * STUNDE, 30)).toBeCloseTo(5.7 / 22.2, 8);
    // An end before the start gives 0, not a negative share.
    expect(kurvenAnteil(HEUTE, HEUTE - STUNDE, 0)).toBe(0);
  });

  it("füllt einen geleerten Topf über den Tag und nie darüber hinaus", () => {
    const weiler = klassenZielAus("Dorf", "Weiler")!;
    // The first class pool for so small a place holds no whole traveller.
    expect([poolGroesse(weiler), poolGroesse(klassenZielAus("Dorf", "Weiler#1")!)]).toEqual([7, 0]);
    // Nine are taken from a pool of seven, and the rest stops at 0.
    const leer = abholungNach(7, 9, HEUTE + 5.5 * STUNDE);
    expect(leer.rest).toBe(0);
    const nach = (h: number) => wartende(weiler, leer, leer.ms + h * STUNDE, "Dorf");
    // After four hours the curve has released 5.7 / 22.2 of the day, so 7 * 0.257 = 1.8, shown as
    // one whole traveller. After a day the pool is full, and ten days add nothing more.
    expect([nach(0), nach(4), nach(24), nach(240)]).toEqual([0, 1, 7, 7]);
    // Without a recorded pickup the pool counts as full.
    expect(wartende(weiler, undefined, HEUTE, "Dorf")).toBe(7);
    expect(klassenZielAus("Dorf", "Nirgends")).toBeUndefined();
  });

  it("zählt nur, wer an einen Halt voraus will und mitfährt", () => {
    // Aarau: Rate 20 nach den Anteilen des Fernverkehrs.
    expect(wartendeJeKlasse("Dorf", "Aarau", {}, HEUTE)).toEqual({ 1: 3, 2: 17, 3: 60 });
    // Bern is not a local destination of Dorf and adds nothing. Half of 3, 17 and 60 is rounded to
    // 2, 9 and 30.
    expect(lokaleNachfrage("Dorf", ["Aarau", "Bern"], {}, HEUTE, () => 0.5)).toEqual({ 1: 2, 2: 9, 3: 30 });
    // 60 for Aarau and 7 for Weiler. The stops may come as a Set as well as an array.
    expect(lokaleNachfrage("Dorf", new Set(["Aarau", "Weiler"]), {}, HEUTE)[3]).toBe(67);
    // Every plain object inherits constructor, so the station lookup must accept own entries
    // alone.
    expect(lokaleNachfrage("constructor", ["Aarau"], {}, HEUTE)).toEqual({ 1: 0, 2: 0, 3: 0 });
  });
});

describe("Fernverkehr", () => {
  it("liest Topfschlüssel zurück", () => {
    // The class survives the round trip through the key. Third class has no suffix and is what a
    // key without one is read as.
    expect(leseFernSchluessel(fernSchluessel("Bern", 1))).toEqual({ endziel: "Bern", klasse: 1, um: false });
    expect(leseFernSchluessel(umsteigerSchluessel("Bern"))).toEqual({ endziel: "Bern", klasse: 3, um: true });
    // A leading mark tells long-distance and transfer pools apart, so a bare name with a class is
    // no key for either.
    expect(leseFernSchluessel("Bern#1")).toBeUndefined();
  });

  it("findet den kürzesten Weg über Knoten oder geradeaus", () => {
    // The direct link to Bern with 70 km beats the way over Aarau with 12 + 80 = 92.
    expect(fernWeg("Dorf", "Bern")).toEqual({ km: 70, tkm: 70, ueber: 1 });
    // 70 + 160 over Bern against 12 + 240 over Aarau.
    expect(fernWeg("Dorf", "Genf")).toEqual({ km: 230, tkm: 230, ueber: 1 });
    // The trip has its own direct distances for Dorf, and 50 km beats 70 + 160 + 30 through the
    // nodes. A direct way is marked with -1 instead of a node index, and it holds in the other
    // direction too.
    expect(fernWeg("Dorf", "Gipfel")).toEqual({ km: 50, tkm: 55, ueber: -1 });
    expect(fernWeg("Bergen", "Dorf")).toEqual({ km: 50, tkm: 55, ueber: -1 });
    // Aarau has a rate for the Gipfel but no distances of its own, so the way runs through Genf:
    // 240 + 30 km and 241 + 30 tkm.
    expect(fernWeg("Aarau", "Gipfel")).toEqual({ km: 270, tkm: 271, ueber: 0 });
    expect(fernWeg("Nirgends", "Bern")).toBeUndefined();
    expect(["Genf", "Gipfel"].map((ziel) => naechsterFernHalt("Aarau", ziel))).toEqual(["Bern", "Bern"]);
    // From the same station the next stop depends on the destination: Bern on the way to Genf, but
    // Bergen over the direct line to the Gipfel.
    expect(["Genf", "Gipfel"].map((ziel) => naechsterFernHalt("Dorf", ziel))).toEqual(["Bern", "Bergen"]);
    expect(naechsterFernHalt("Genf", "Gipfel")).toBe("Bergen");
  });

  it("teilt den Andrang auf ferne Städte und zählt Ausflüge dazu", () => {
    const nachfrage = fernNachfrage("Dorf");
    // Aarau ist Nahziel, der See liegt am Nahziel Weiler und zählt trotzdem.
    expect(Object.keys(nachfrage)).toEqual(["Bern", "Genf", "Gipfel", "See"]);
    // The two cities share the station's rate of 10 without loss. The shares follow population
    // divided by distance to the power of 0.8, so Genf's double size is partly offset by the
    // longer way.
    expect(nachfrage.Bern + nachfrage.Genf).toBeCloseTo(10, 9);
    expect(nachfrage.Bern / nachfrage.Genf).toBeCloseTo(100 / 70 ** 0.8 / (200 / 230 ** 0.8), 9);
    expect(nachfrage.Gipfel).toBe(3);
    const juli = Date.UTC(2025, 6, 10);
    expect(fernWartende("Dorf", "Gipfel", 3, undefined, juli)).toBeCloseTo((3 * 0.75 * 4 * 1.5) / 0.975, 9);
    // A pool can be overdrawn. The negative rest is passed on unchanged and has to be refilled
    // before anyone waits again.
    expect(fernWartende("Dorf", "Bern", 3, { ms: juli, rest: -0.5 }, juli)).toBe(-0.5);
  });

  it("lässt am nächsten Punkt zum Ziel aussteigen, ohne großen Umweg", () => {
    // Weiler has no link to the network, so Bern is the one usable stop, 70 km from Dorf.
    expect(ausstiegHalt("Dorf", "Genf", ["Dorf", "Weiler", "Bern"])).toEqual({ halt: "Bern", km: 70 });
    expect(ausstiegHalt("Dorf", "Genf", ["Aarau", "Bern"])).toEqual({ halt: "Bern", km: 70 });
    // The 55 is the tkm figure of the direct line, not its 50 km.
    expect(ausstiegHalt("Dorf", "Gipfel", ["Aarau", "Bergen"])).toEqual({ halt: "Bergen", km: 55 });
    // Über Aarau wären es 252 statt 230 km.
    expect(ausstiegHalt("Dorf", "Genf", ["Aarau"])).toBeUndefined();
  });
});

describe("Ausflüge und Umsteiger", () => {
  it("schickt Besucher zur rechten Zeit heim", () => {
    // Turns a solar hour at Bergen into a timestamp; values above 24 fall on the next day.
    const sonne = (h: number) => HEUTE + (h - 1) * STUNDE; // Bergen geht eine Stunde vor
    // Overnight guests go home at 7 o'clock solar time. Whoever arrives at 3 still leaves the same
    // morning, but from 4 on it is the next one, hour 31.
    expect(rueckfahrtAb("Gipfel", sonne(3))).toBe(sonne(7));
    expect(rueckfahrtAb("Gipfel", sonne(4))).toBe(sonne(31));
    expect(rueckfahrtAb("Gipfel", sonne(5))).toBe(sonne(31));
    // Without an overnight stay it is three hours, rounded up to the full hour: one millisecond
    // past midnight leads to 4 o'clock, not 3.
    expect(rueckfahrtAb("See", HEUTE + 1)).toBe(HEUTE + 4 * STUNDE);
  });

  it("sammelt Rückfahrten und verteilt sie auf die Wohnorte", () => {
    const an = HEUTE + 10 * STUNDE;
    // The list is passed in and the new one returned, so each call must continue with the previous
    // result.
    let liste = ausflugAnkunftMerken("See", undefined, 3, 2, an, "Dorf");
    liste = ausflugAnkunftMerken("See", liste, 3, 3, an, "Dorf");
    liste = ausflugAnkunftMerken("See", liste, 3, 4, an + 5 * STUNDE, "Weiler");
    // The first two arrivals share departure, class and home and are merged to 2 + 3 = 5. The
    // third is kept without a home, since Weiler is the station of the See itself.
    expect(liste).toEqual([
      { ab: an + 3 * STUNDE, k: 3, n: 5, h: "Dorf" },
      { ab: an + 8 * STUNDE, k: 3, n: 4 },
    ]);
    // After four hours the first entry is due and goes home as transfers; the second, due after
    // eight, stays in the list.
    const { faellig, rest } = faelligeRueckfahrer("See", liste, an + 4 * STUNDE);
    expect([faellig, rest]).toEqual([{ "^Dorf": 5 }, [liste[1]]]);
    // Bern has a fixed quarter, and the remaining three quarters go to Dorf.
    expect(heimAnteile("Gipfel")).toEqual({ Bern: 0.25, Dorf: 0.75 });
    // Entries without a known home are split by these shares, here 4 into 1 and 3, and keep their
    // class in the key.
    expect(faelligeRueckfahrer("Gipfel", [{ ab: 0, k: 2, n: 4 }], HEUTE).faellig).toEqual({
      "^Bern#2": 1,
      "^Dorf#2": 3,
    });
  });

  it("verteilt ganze Reisende ohne Verlust", () => {
    // Each is due 1.5. The odd traveller goes to a although b comes first in the object, so the
    // result does not depend on insertion order.
    expect(verteileGanzzahlig({ b: 1, a: 1 }, 3)).toEqual({ a: 2, b: 1 });
    // Negative and zero weights get nothing and do not reduce the share of the others.
    expect(verteileGanzzahlig({ a: 5, b: -2, c: 0 }, 2)).toEqual({ a: 2 });
    expect([verteileGanzzahlig({ a: 0 }, 3), verteileGanzzahlig({ a: 1 }, 0)]).toEqual([{}, {}]);
    // Many uneven fractions must still add up to exactly 97, which rounding each share separately
    // would not ensure.
    const viele = Object.fromEntries(Array.from({ length: 60 }, (_, i) => ["z" + i, 0.1 + (i % 7)]));
    expect(Object.values(verteileGanzzahlig(viele, 97)).reduce((a, b) => a + b)).toBe(97);
  });

  it("kürzt zu viele Umsteiger im größten Topf", () => {
    const tag = 20000;
    // Ohne eigenen Fernverkehr zählen die Ankünfte der letzten drei Tage: 11 und die neue.
    const stand = umsteigerStand(
      "Weiler",
      { "^Bern": 10, "^Genf": 4 },
      { [tag - 3]: 90, [tag - 2]: 11 },
      { "^Genf": 1.9, Bern: 5 },
      HEUTE + STUNDE,
    );
    // Of 1.9 arrivals one counts, and Bern without the transfer mark is ignored. That makes 10 + 5
    // = 15 against a limit of 11 + 1 = 12, so the largest pool gives up three. The entry from
    // three days ago drops out of the arrivals.
    expect(stand).toEqual({ umsteiger: { "^Bern": 7, "^Genf": 5 }, ankuenfte: { [tag - 2]: 11, [tag]: 1 } });
    // With neither arrivals nor long-distance traffic of its own the limit is 0, and old transfers
    // disappear.
    expect(umsteigerStand("Weiler", { "^Bern": 3 }, undefined, {}, HEUTE).umsteiger).toEqual({});
  });

  it("vergisst Abholungen, die nichts mehr ändern", () => {
    const frisch = { ms: HEUTE, rest: 0 };
    const abholungen = {
      "Dorf>Weiler": frisch,
      "Dorf>~Bern": frisch,
      "Dorf>Aarau": { ms: HEUTE - TAG, rest: 0 },
      "Dorf>~Genf": { ms: HEUTE - TAG, rest: -1e6 },
      "Dorf>Weiler#1": frisch,
      "Dorf>Nirgends": frisch,
      "Dorf>^Bern": frisch,
      ">Weiler": frisch,
    };
    // Works on the object itself. The day-old Aarau entry can go because that pool is full again,
    // while Genf is still deep in deficit and must stay. Weiler#1 has an empty pool anyway, and
    // the last three keys lead to no pool that refills.
    abholungenAufraeumen(abholungen, HEUTE);
    expect(Object.keys(abholungen)).toEqual(["Dorf>Weiler", "Dorf>~Bern", "Dorf>~Genf"]);
  });
});
