/*
 * Checks at what height a landmark's picture stands, using small made-up height functions in place
 * of a loaded world.
 */
import { expect, it } from "vitest";
import { EIGENER_HUEGEL_M } from "../../wahrzeichen/huegel.ts";
import { WAHRZEICHENMASSE } from "../../zug/strecke/wahrzeichenmasse.ts";
import { fusshoehe, hoeheUeberLand, versenkungM } from "./wahrzeichenstand.ts";

const BURG = "sparrenburg";
/**
 * A cone on flat land at 100 m that loses 1 m for every 5 m of distance. With hoehe 20 its top is
 * at 120, and 300 m away it has long run out to 100, hence the expected 20.
 */
const kuppe = (hoehe: number) => (x: number, z: number) => 100 + Math.max(0, hoehe - Math.hypot(x, z) / 5);

it("lässt einer Burg in der Ebene den Hügel, den ihr Bild mitbringt", () => {
  expect(versenkungM(BURG, 0, 0, () => 100)).toBe(0);
  expect(hoeheUeberLand(BURG, 0, 0, () => 100)).toBe(WAHRZEICHENMASSE[BURG][2]);
});

it("versenkt ihn so weit, wie das Land selbst ansteigt", () => {
  expect(versenkungM(BURG, 0, 0, kuppe(20))).toBe(20);
  expect(versenkungM(BURG, 0, 0, kuppe(90))).toBe(EIGENER_HUEGEL_M[BURG]);
  expect(versenkungM("muenster", 0, 0, kuppe(90))).toBe(0);
});

it("stellt den Turm im Strom auf das Wasser, nicht auf dessen Grund", () => {
  const strom = { welle: () => 70, hoehe: () => ({ h: 70, d: 999 }), flussBett: () => ({ t: 5, s: 75 }) };
  expect(fusshoehe({ was: "maeuseturm", x: 0, z: 0, b: 24 }, strom)).toBe(75);
});
