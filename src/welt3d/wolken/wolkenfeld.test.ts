/*
 * Builds one field around a fixed camera position and compares it with itself, with a field built
 * further along, and with bare thresholds. The field is made once on loading and is only read by
 * the tests.
 */
import { expect, it } from "vitest";
import { erzeugeWolkenfeld, WOLKEN_HOECHSTZAHL, type Wolkenballen, wolkenSchwelle } from "./wolkenfeld.ts";

const lage = { cx: -480_000, cz: 310_000, ky: 320, boden: 300, str: 0.4 };
const feld = erzeugeWolkenfeld(lage);

const ort = ({ mitte, rel }: Wolkenballen, k: number) =>
  [0, 1, 2].map((achse) => mitte[3 * k + achse] + rel[3 * k + achse]);

it("die Ballen liegen von fern nach nah, und alle drei Arten sind da", () => {
  expect(feld.n).toBeGreaterThan(10_000);
  expect(feld.n).toBeLessThanOrEqual(WOLKEN_HOECHSTZAHL);
  const abstaende = Array.from({ length: feld.n }, (_, k) => {
    const [x, y, z] = ort(feld, k);
    return Math.hypot(x - lage.cx, y - lage.ky, z - lage.cz);
  });
  // The 0.2 m leave room for rounding in Float32: near 480,000 two neighbouring values of `mitte`
  // lie 1/32 m apart.
  expect(abstaende.findIndex((abstand, k) => k > 0 && !(abstand <= abstaende[k - 1] + 0.2))).toBe(-1);
  expect(new Set(feld.mass.filter((_, k) => k % 4 === 2).map(Math.round))).toEqual(new Set([0, 1, 2]));
});

it("über demselben Ort stehen nach dem Weiterfahren dieselben Wolken", () => {
  const weiter = erzeugeWolkenfeld({ ...lage, cx: lage.cx + 3300 });
  const dort = new Set(Array.from({ length: weiter.n }, (_, k) => ort(weiter, k).join()));
  // The last 300 are the nearest ones. Going from -480,000 to -476,700 moves the centre by two
  // cells, from -300 to -298.
  for (let k = feld.n - 300; k < feld.n; k++) expect(dort.has(ort(feld, k).join())).toBe(true);
});

it.each([0.1, 0.5, 0.75])("bei Bewölkung %f zeigt dieser Anteil der Zellen seine Wolke", (deckt) => {
  const schwellen = Array.from({ length: 10_000 }, (_, k) => wolkenSchwelle(k % 100, Math.floor(k / 100), 0.4));
  expect(schwellen.filter((schwelle) => schwelle < deckt).length / 10_000).toBeCloseTo(deckt, 1);
});
