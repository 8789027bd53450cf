/*
 * Checks that wagons merge only when name and load both agree, even if they do not stand side by
 * side.
 */
import { expect, it } from "vitest";
import type { Gueterwagenuebersicht } from "../../zug/wagen/zugreihe.ts";
import { fasseWagenZusammen } from "./wagengruppen.ts";

it("zählt gleiche Wagen nur bei gleicher Ladung zusammen", () => {
  const wagen = (menge: number, bremserhaus = false) =>
    ({
      art: "offen",
      bremserhaus,
      posten: menge > 0 ? [{ gut: "Kohle", menge }] : [],
      gewichtKg: 6000 + menge,
    }) as unknown as Gueterwagenuebersicht;
  const gruppen = fasseWagenZusammen([wagen(9000, true), wagen(9000), wagen(0), wagen(9000), wagen(4000)]);
  // Groups keep the order of first appearance; two wagons of 15,000 kg add up to 30,000.
  expect(gruppen.map(({ anzahl, ladung, gewichtKg }) => [anzahl, ladung, gewichtKg])).toEqual([
    [1, "9 t Kohle", 15_000],
    [2, "9 t Kohle", 30_000],
    [1, "", 6000],
    [1, "4 t Kohle", 10_000],
  ]);
});
