/*
 * Checks that the form of a house depends only on its place, that the forms are spread evenly, and
 * that a missing form falls back to the first.
 */
import { expect, it } from "vitest";
import { hausbildAm } from "./hausform.ts";

const amWeg = Array.from({ length: 300 }, (_, k) => [17 * k, -9 * k] as const);

it("stellt einen Typ am Weg in allen drei Formen auf, am selben Platz immer in derselben", () => {
  const bilder = () => amWeg.map(([x, z]) => hausbildAm((name) => name, "pfarrhaus", x, z));
  // An even spread gives about 100 of the 300 places to each form; 70 leaves room for chance.
  const zahlen = ["pfarrhaus", "pfarrhaus:1", "pfarrhaus:2"].map((name) => bilder().filter((b) => b === name).length);
  expect(Math.min(...zahlen)).toBeGreaterThan(70);
  expect(bilder()).toEqual(bilder());
});

it("nimmt die erste Form, wo die Bildliste keine andere hat", () => {
  const nummer = (name: string) => (name === "pfarrhaus" ? 7 : undefined);
  expect(new Set(amWeg.map(([x, z]) => hausbildAm(nummer, "pfarrhaus", x, z)))).toEqual(new Set([7]));
  expect(hausbildAm(nummer, "gibt_es_nicht", 0, 0)).toBeUndefined();
});
