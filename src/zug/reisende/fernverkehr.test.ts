/*
 * Checks route search, demand and choice of exit on a small test network that is set up again
 * before each test. The figures separate real kilometres from fare kilometres, so mixing up the
 * two shows.
 */
import { beforeEach, expect, it } from "vitest";
import { ausstiegHalt, fernNachfrage, fernWartende, fernWeg, naechsterFernHalt } from "./fernverkehr.ts";
import { fernSchluessel, leseFernSchluessel, umsteigerSchluessel } from "./nahverkehr.ts";
import { setzeReisendennetz } from "./reisendennetz.testhilfe.ts";

beforeEach(setzeReisendennetz);

it("liest Topfschlüssel zurück", () => {
  expect(leseFernSchluessel(fernSchluessel("Bern", 1))).toEqual({ endziel: "Bern", klasse: 1, um: false });
  expect(leseFernSchluessel(umsteigerSchluessel("Bern"))).toEqual({ endziel: "Bern", klasse: 3, um: true });
  expect(leseFernSchluessel("Bern#1")).toBeUndefined();
});

it("findet den kürzesten Weg über Knoten oder geradeaus", () => {
  // `ueber` is a node number: 1 is Bern here, and -1 marks a route that uses no node.
  expect(fernWeg("Dorf", "Bern")).toEqual({ km: 70, tkm: 70, ueber: 1 });
  expect(fernWeg("Dorf", "Genf")).toEqual({ km: 230, tkm: 230, ueber: 1 });
  expect(fernWeg("Dorf", "Gipfel")).toEqual({ km: 50, tkm: 55, ueber: -1 });
  expect(fernWeg("Bergen", "Dorf")).toEqual({ km: 50, tkm: 55, ueber: -1 });
  expect(fernWeg("Aarau", "Gipfel")).toEqual({ km: 270, tkm: 271, ueber: 0 });
  expect(fernWeg("Nirgends", "Bern")).toBeUndefined();
  expect(["Genf", "Gipfel"].map((ziel) => naechsterFernHalt("Aarau", ziel))).toEqual(["Bern", "Bern"]);
  expect(["Genf", "Gipfel"].map((ziel) => naechsterFernHalt("Dorf", ziel))).toEqual(["Bern", "Bergen"]);
  expect(naechsterFernHalt("Genf", "Gipfel")).toBe("Bergen");
});

it("teilt den Andrang auf ferne Städte und zählt Ausflüge dazu", () => {
  const nachfrage = fernNachfrage("Dorf");
  // Aarau ist Nahziel, der See liegt am Nahziel Weiler und zählt trotzdem.
  expect(Object.keys(nachfrage)).toEqual(["Bern", "Genf", "Gipfel", "See"]);
  // The two cities share the station's total rate of 10, while the 3 for Gipfel come on top.
  expect(nachfrage.Bern + nachfrage.Genf).toBeCloseTo(10, 9);
  // Twice the people do not make up for the distance: Bern still draws about 1.3 times as many as
  // Genf.
  expect(nachfrage.Bern / nachfrage.Genf).toBeCloseTo(100 / 70 ** 0.8 / (200 / 230 ** 0.8), 9);
  expect(nachfrage.Gipfel).toBe(3);
  const juli = Date.UTC(2025, 6, 10);
  expect(fernWartende("Dorf", "Gipfel", 3, undefined, juli)).toBeCloseTo((3 * 0.75 * 4 * 1.5) / 0.975, 9);
  // Collected in the same instant, nothing has grown back, so the negative rest comes through
  // unchanged.
  expect(fernWartende("Dorf", "Bern", 3, { ms: juli, rest: -0.5 }, juli)).toBe(-0.5);
});

// The detour limit for 230 km is 230 · 1.05 + 5 = 246.5 km, which is why an exit at 252 km is
// refused.
it("lässt am nächsten Punkt zum Ziel aussteigen, ohne großen Umweg", () => {
  expect(ausstiegHalt("Dorf", "Genf", ["Dorf", "Weiler", "Bern"])).toEqual({ halt: "Bern", km: 70 });
  expect(ausstiegHalt("Dorf", "Genf", ["Aarau", "Bern"])).toEqual({ halt: "Bern", km: 70 });
  // Paid for are the 55 fare kilometres, not the 50 real ones.
  expect(ausstiegHalt("Dorf", "Gipfel", ["Aarau", "Bergen"])).toEqual({ halt: "Bergen", km: 55 });
  // Über Aarau wären es 252 statt 230 km.
  expect(ausstiegHalt("Dorf", "Genf", ["Aarau"])).toBeUndefined();
});
