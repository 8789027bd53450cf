/*
 * Checks that the choice of passengers is repeatable, grows without reseating anyone and treats
 * brake houses apart.
 */
import { expect, it } from "vitest";
import { waehleFahrgaeste } from "./fahrgaeste.ts";

const gaeste = (anteil: number, schluessel = "2") =>
  waehleFahrgaeste(20, schluessel, "Personenwagen:zweiachser3", anteil)!;

it("zeigt so viele Reisende, wie mitfahren, und wer sitzt, bleibt sitzen", () => {
  // A share of .04 gives 2, so it is taken from more places than the 20 seats, which cap the full
  // load.
  expect([0, 0.04, 1].map((anteil) => gaeste(anteil).length)).toEqual([0, 2, 20]);
  expect(new Set(gaeste(1).map(({ platz }) => platz)).size).toBe(20);
  expect(gaeste(0.2).slice(0, 2)).toEqual(gaeste(0.04));
  expect(gaeste(0.2, "3")).not.toEqual(gaeste(0.2));
});

it("im Bremserhaus sitzt immer einer, im übrigen Güterwagen keiner", () => {
  expect(waehleFahrgaeste(1, "2", "Kohle^BH", 0)).toEqual([{ platz: 0, figur: 4 }]);
  expect(waehleFahrgaeste(0, "2", "Kohle", 1)).toBeNull();
});
