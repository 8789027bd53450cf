/*
 * Checks the way home of day trippers, the sharing out of whole travellers, the limit on waiting
 * transfers and the tidying of pickups. The cases follow the path of a visitor: an arrival sets a
 * return time, due returns become transfer pots, and the pots of a station are then limited.
 */
import { beforeEach, expect, it } from "vitest";
import { HEUTE, STUNDE, setzeReisendennetz, TAG } from "./reisendennetz.testhilfe.ts";
import {
  abholungenAufraeumen,
  ausflugAnkunftMerken,
  faelligeRueckfahrer,
  heimAnteile,
  rueckfahrtAb,
  umsteigerStand,
  verteileGanzzahlig,
} from "./umsteiger.ts";

beforeEach(setzeReisendennetz);

it("schickt Besucher zur rechten Zeit heim", () => {
  const sonne = (h: number) => HEUTE + (h - 1) * STUNDE; // Bergen geht eine Stunde vor
  expect(rueckfahrtAb("Gipfel", sonne(3))).toBe(sonne(7));
  // Arriving at 4 leaves exactly three hours until 7, which is not yet a night, so the return
  // moves to the next morning.
  expect(rueckfahrtAb("Gipfel", sonne(4))).toBe(sonne(31));
  expect(rueckfahrtAb("Gipfel", sonne(5))).toBe(sonne(31));
  // One millisecond past the hour is enough to round the three hours up to the fourth.
  expect(rueckfahrtAb("See", HEUTE + 1)).toBe(HEUTE + 4 * STUNDE);
});

it("sammelt Rückfahrten und verteilt sie auf die Wohnorte", () => {
  const an = HEUTE + 10 * STUNDE;
  let liste = ausflugAnkunftMerken("See", undefined, 3, 2, an, "Dorf");
  liste = ausflugAnkunftMerken("See", liste, 3, 3, an, "Dorf");
  // Weiler is the station of See itself, so no home is stored and the entry has no h.
  liste = ausflugAnkunftMerken("See", liste, 3, 4, an + 5 * STUNDE, "Weiler");
  expect(liste).toEqual([
    { ab: an + 3 * STUNDE, k: 3, n: 5, h: "Dorf" },
    { ab: an + 8 * STUNDE, k: 3, n: 4 },
  ]);
  const { faellig, rest } = faelligeRueckfahrer("See", liste, an + 4 * STUNDE);
  expect([faellig, rest]).toEqual([{ "^Dorf": 5 }, [liste[1]]]);
  // Dorf has rate 3 of 4 in total. Aarau counts in that total but gets no share of its own.
  expect(heimAnteile("Gipfel")).toEqual({ Bern: 0.25, Dorf: 0.75 });
  expect(faelligeRueckfahrer("Gipfel", [{ ab: 0, k: 2, n: 4 }], HEUTE).faellig).toEqual({
    "^Bern#2": 1,
    "^Dorf#2": 3,
  });
});

it("verteilt ganze Reisende ohne Verlust", () => {
  // Both are due 1.5; the odd traveller goes to a by name, though b was listed first.
  expect(verteileGanzzahlig({ b: 1, a: 1 }, 3)).toEqual({ a: 2, b: 1 });
  expect(verteileGanzzahlig({ a: 5, b: -2, c: 0 }, 2)).toEqual({ a: 2 });
  expect([verteileGanzzahlig({ a: 0 }, 3), verteileGanzzahlig({ a: 1 }, 0)]).toEqual([{}, {}]);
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
  expect(stand).toEqual({ umsteiger: { "^Bern": 7, "^Genf": 5 }, ankuenfte: { [tag - 2]: 11, [tag]: 1 } });
  // With neither arrivals nor long distance traffic the limit is 0 and the pots vanish.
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
  abholungenAufraeumen(abholungen, HEUTE);
  // Genf is a day old too but stays, because its negative rest is far from made up. First class to
  // Weiler goes, as its pot holds 0 and so counts as full.
  expect(Object.keys(abholungen)).toEqual(["Dorf>Weiler", "Dorf>~Bern", "Dorf>~Genf"]);
});
