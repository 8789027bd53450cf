/*
 * Checks the number estimate with fixed shares in place of chance, then the assignment and the
 * plates built from it. The fixtures cover a year inside a table, one at its start, one past its
 * end, and a maker without a table.
 */
import { beforeEach, expect, it } from "vitest";
import { setzeSpieldaten } from "../daten/spieldaten.ts";
import { fabrikschilder, schaetzeFabriknummer, vergibFabriknummern } from "./fabrikschilder.ts";
import type { Lokmodell } from "./lokModelle.ts";

const lok = (hersteller: string, jahr: number) => ({ hersteller, jahr }) as Lokmodell;

beforeEach(() =>
  setzeSpieldaten({
    zugtypen: {
      rocket: lok("Robert Stephenson & Co.", 1829),
      henschel: lok("Henschel & Sohn, Cassel", 1885),
      erste: lok("Emil Kessler, Karlsruhe", 1842),
      neue: lok("J. A. Maffei, München", 1903),
    },
  }),
);

it("schätzt die Nummer aus Hersteller und Baujahr", () => {
  // 1885 interpolates to 2050 and the following year adds 190, so the share spreads by 95 either
  // way.
  expect([0, 0.5, 1].map((u) => schaetzeFabriknummer("henschel", u))).toEqual([1955, 2050, 2145]);
  expect(schaetzeFabriknummer("erste", 0)).toBe(1);
  // Past the last table point growth is 0; the minimum of 8 a year gives 2100 ± 4.
  expect([0, 1].map((u) => schaetzeFabriknummer("neue", u))).toEqual([2096, 2104]);
  expect(schaetzeFabriknummer("rocket", 0.5)).toBeUndefined();
});

it("vergibt jede Nummer nur einmal und macht daraus Schilder", () => {
  // "verschollen" has no entry in the catalogue: its number stays stored but yields no plate.
  const zustand = { fabrikNummern: { henschel: 7, verschollen: 12 } as Record<string, number> };
  vergibFabriknummern(zustand, () => 0.5);
  expect(zustand.fabrikNummern).toEqual({ henschel: 7, verschollen: 12, erste: expect.any(Number), neue: 2100 });
  expect(fabrikschilder(zustand).henschel).toEqual({ nummer: 7, jahr: 1885 });
  expect(Object.keys(fabrikschilder(zustand)).sort()).toEqual(["erste", "henschel", "neue"]);
});
