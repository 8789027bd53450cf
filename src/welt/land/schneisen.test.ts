/*
 * Builds a small world with one landmark at the origin and one track, and measures how far from
 * the landmark schneisenIn clears forest. The helper gerodet takes ground, landmark height and
 * forest as parameters and returns distances. Both tests read the same track object, and the
 * second one changes it.
 */
import { expect, it } from "vitest";
import { testgegend } from "../gegend/gegend.testhilfe.ts";
import { type Aussichten, schneisenIn } from "./schneisen.ts";

/** Ein Gleis 1 km südlich der Kirche, nur in der Mitte unter freiem Himmel. */
const proben = Array.from({ length: 21 }, (_, k) => k);
/**
 * Samples 0 and 20 are the open ones and also the two schneisenIn reads, each about 1414 m from
 * the landmark.
 */
const gleis = {
  x: proben.map((k) => 100 * (k - 10)),
  z: proben.map(() => 1000),
  h: proben.map(() => 500),
  tunnel: proben.map((k) => Number(k !== 0 && k !== 20)),
  n: 20,
};
const aussichten = (h: number): Aussichten => ({ ziele: [{ x: 0, z: 0, h }], gleise: () => [gleis] });

const stueck = { x0: -1000, z0: 0, weiteM: 2000 };
const gerodet = (boden: (x: number, z: number) => number, h = 60, istWald = (_x: number, _z: number) => true) =>
  [...schneisenIn(testgegend(["A", "B"], boden), aussichten(h), { ...stueck, istWald })].map(([x, z]) =>
    Math.hypot(x, z),
  );

it("rodet, was zwischen Bahn und Wahrzeichen in die Sicht ragte", () => {
  const eben = gerodet(() => 500);
  expect(eben.length).toBeGreaterThan(10);
  // Vor dem Turm reicht der Blick über die Wipfel hinweg auf seine obere Hälfte.
  expect(Math.min(...gerodet(() => 500, 200))).toBeGreaterThan(600);
  expect(
    gerodet(
      () => 500,
      60,
      (x) => x < 0,
    ).length,
  ).toBe(eben.length / 2);
});

it("lässt den Wald stehen, wo schon ein Rücken oder der Berg über der Bahn die Sicht nimmt", () => {
  expect(gerodet((_, z) => (Math.abs(z - 500) < 60 ? 560 : 500))).toEqual([]);
  // Overwrites the shared track, so a test that needs open samples has to run earlier.
  gleis.tunnel.fill(1);
  expect(gerodet(() => 500)).toEqual([]);
});
