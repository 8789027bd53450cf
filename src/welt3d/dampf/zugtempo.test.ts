/*
 * Feeds a steady 20 m/s with a jump of 5000 m halfway, which must not show.
 */
import { expect, it } from "vitest";
import { Zugtempo } from "./zugtempo.ts";

it("ein versetzter Zug wird davon nicht schneller", () => {
  const tempo = new Zugtempo();
  for (let k = 0; k < 600; k++) {
    tempo.misstZugTempo(0.02, 0.4 * k + (k >= 300 ? 5000 : 0), 0);
    if (k > 10) expect(tempo.eigeneZugGeschwindigkeit.x).toBeCloseTo(20);
  }
});
