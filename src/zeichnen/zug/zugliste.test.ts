/*
 * Tests the way from the text of a train to its vehicles: reading the load, lining the vehicles up
 * around the middle, measuring and tilting them, and fitting them with brakes. The later tests
 * feed the parsed load into the line-up, and the brake test builds on that list in turn.
 */
import { expect, it } from "vitest";
import { wagenBremsen } from "./wagenbremsen.ts";
import { leseLadung, leseWagen, leseWagenposten } from "./wagenposten.ts";
import { fahrzeugListe, legeZugMittigAus, zugLaengeM } from "./zugliste.ts";

// Only a number after the last colon is a count, so "Kohle:x" stays whole, while "Mastwagen:12:1"
// is one wagon with 12 masts. Begun drums are rounded up from 2.5 to 3. Pairs without a name or
// with an amount that is zero or no number drop out, and an unknown kind of empty wagon becomes a
// covered one.
it.each([
  ["Kohle:2", { gut: "Kohle", anzahl: 2 }],
  ["Kohle:x", { gut: "Kohle:x", anzahl: 1 }],
  ["Leerwagen:offen^BH:1", { gut: "Leerwagen:offen^BH", anzahl: 1 }],
  ['Leerwagen:"><script>^BH:1', { gut: "Leerwagen:gedeckt^BH", anzahl: 1 }],
  ["Mastwagen:12:1", { gut: "Mast", anzahl: 1, posten: [{ gut: "Mast", menge: 12 }] }],
  ["Trommelwagen:2.5:1", { gut: "Drahttrommel", anzahl: 1, posten: [{ gut: "Drahttrommel", menge: 3 }] }],
  ["Kisten=Uhren*4+Bücher*0:1", { gut: "Uhren", anzahl: 1, kisten: [{ gut: "Uhren", kisten: 4 }] }],
  ["Posten=*3+Holz*x+Salz*2^BH:1", { gut: "Salz^BH", anzahl: 1, posten: [{ gut: "Salz", menge: 2 }] }],
])("liest %s", (text, posten) => {
  expect(leseWagenposten(text)).toEqual(posten);
});

// The single-wagon reader gets text without a count; `leseWagenposten` would take the 12 for one.
it("hält die Masten eines fremden Wagens nicht für seine Anzahl", () => {
  expect(leseWagen("Mastwagen:12")).toMatchObject({ anzahl: 1, posten: [{ menge: 12 }] });
});

it.each([
  ["t3", "", "lok"],
  ["prs3", "Kohle:2", "lok tender waggon waggon"],
  ["prs3", "Kohle:1,@lok:1,Holz:1", "waggon lok tender waggon"],
])("reiht %s mit „%s“ um die Mitte auf", (lok, ladung, arten) => {
  const zug = legeZugMittigAus(leseLadung(ladung), lok);
  expect(zug.map(({ art }) => art).join(" ")).toBe(arten);
  // Centred means that the front of the first vehicle and the back of the last are equally far
  // from zero.
  expect(zug[0].vorderM).toBeCloseTo(-zug.at(-1)!.hintenM);
  // `slice(1)` shifts the index by one, so `zug[nr]` is the vehicle directly ahead of the one
  // being checked.
  for (const [nr, { art, vorderM }] of zug.slice(1).entries()) {
    expect(zug[nr].hintenM - vorderM).toBeCloseTo(art === "tender" ? 0.1 : 0.6);
  }
});

it("misst jeden Güterwagen mit sieben Metern und neigt ihn bergauf", () => {
  // Subtracting the bare loco leaves the three wagons with their couplings, 3 * 7 = 21.
  expect(zugLaengeM(leseLadung("Kohle:3"), "t3") - zugLaengeM([], "t3")).toBeCloseTo(21);
  // Even the extreme value 1000 tilts the loco by no more than 45 degrees, and uphill has the
  // negative sign.
  expect(fahrzeugListe([], 0, () => 1000, "t3")[0].winkel).toBeCloseTo(-45);
});

it("führt die Luft durch die vorderen Personenwagen und setzt Bremser erst dahinter", () => {
  const zug = legeZugMittigAus(leseLadung("Personenwagen:dzug:3,Kohle:8"), "unbekannt");
  // The first two entries are loco and tender, so index 0 is now the first wagon.
  const wagen = wagenBremsen(zug, "unbekannt", true).slice(2);
  // The fourth wagon carries coal and has no `luft` at all, hence `undefined` and not false.
  expect(wagen.slice(0, 4).map(({ luft }) => luft?.hinten)).toEqual([true, true, false, undefined]);
  expect(wagen.slice(0, 2).map(({ luft }) => luft?.lokBohle === null)).toEqual([false, true]);
  // Places count from 1 over all 11 wagons. The three passenger wagons get no brakeman's cabin,
  // and the last wagon has one.
  expect(wagen.flatMap(({ bremserhaus }, nr) => (bremserhaus ? nr + 1 : []))).toEqual([7, 11]);
  expect(wagenBremsen(zug, "unbekannt", false).some(({ luft }) => luft)).toBe(false);
});
