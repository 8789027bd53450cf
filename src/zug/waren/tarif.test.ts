/*
 * Checks the tariff against hand-worked freights, the class lists against the load table, and the
 * currency factors.
 */
import { expect, it } from "vitest";
import { FRACHTKLASSE_JE_GUT, frachtEuro, frankenInEuro, markInEuro } from "./tarif.ts";
import { LADUNG } from "./warentabelle.ts";

it("rechnet mit dem billigsten Satz der Klasse", () => {
  // 6000 kg of Weizen over 200 km cost 120 at the 5-tonne rate, against 171 as piece goods and 170
  // when paying for 10 tonnes. 49.2 km count as 50, and negative distances as 0.
  const faelle: [string, number, number, number][] = [
    ["Kohle", 10000, 50, 31],
    ["Kohle", 1000, 50, 8.25],
    ["Kohle", 10000, 49.2, 31],
    ["Weizen", 6000, 200, 120],
    ["Butter", 1000, 100, 18.5],
    ["Uhren", 2000, 10, 6.4],
    ["Mast", 2000, 10, 6.4],
    ["Holz", 3000, -4, 4.5],
  ];
  for (const [gut, kg, km, franken] of faelle) expect(frachtEuro(gut, kg, km), gut + kg).toBeCloseTo(franken, 9);
});

it("ordnet jedes Gut höchstens einer Klasse zu und kennt nur wirkliche Güter", () => {
  const jeKlasse: Record<string, number> = {};
  for (const klasse of FRACHTKLASSE_JE_GUT.values()) jeKlasse[klasse] = (jeKlasse[klasse] ?? 0) + 1;
  // A good listed twice would keep only its later class in the map, lowering the count of the
  // earlier one.
  expect(jeKlasse).toEqual({ I: 29, II: 45, III: 32, eilgut: 19 });
  expect([...FRACHTKLASSE_JE_GUT.keys()].filter((gut) => !(gut in LADUNG))).toEqual([]);
});

it("rechnet Franken und Mark in Euro", () => {
  expect(frankenInEuro(100)).toBeCloseTo(664.18, 2);
  expect(markInEuro(3)).toBeCloseTo(24.6, 9);
});
