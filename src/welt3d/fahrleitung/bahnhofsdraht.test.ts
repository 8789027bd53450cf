/*
 * Pins down where wire hangs over B|C when the power ends in B with its 200 m platform: nowhere
 * without power in A|B, nor while A|B is being built.
 */
import { afterEach, expect, it } from "vitest";
import { stelleTeststrecke } from "../gleis/teststrecke.testhilfe.ts";
import { nimmStrom } from "../spielpost.ts";
import { bahnhofsdraht, haengtBei } from "./bahnhofsdraht.ts";

// The power state lives in a module and would carry over into the next test.
afterEach(() => {
  nimmStrom([], {});
});

it("spannt den Draht im letzten elektrischen Bahnhof bis ans Ende des Ausziehgleises, und nur dort", () => {
  stelleTeststrecke({ inB: { perron_m: 200 } });
  expect(bahnhofsdraht("B|C")).toBeNull();
  nimmStrom(["A|B"], {});
  expect(bahnhofsdraht("A|B")).toBeNull();
  const enden = bahnhofsdraht("B|C");
  expect([0, 165, 1495, 1505, 2000].map((s) => haengtBei(enden, s))).toEqual([true, true, true, false, false]);
  // Solange gebaut wird, fährt dort niemand mit Strom.
  nimmStrom([], { "A|B": [[100, 200], "12"] });
  expect(bahnhofsdraht("B|C")).toBeNull();
});
