/*
 * Checks which houses, windows and lanterns have light at which hour. A table feeds name, role and
 * hour into the share of waking houses; the other cases follow that share into the railway guard's
 * exception, the burning windows and the night colours. The functions are called directly with
 * fixed hours, so the cases share no state and need no order.
 */
import { describe, expect, it } from "vitest";
import { fensterAnteil, hausLicht, hausWach, lichtAn, nachtFarben } from "./hauslicht.ts";

describe("Hauslicht", () => {
  it.each([
    ["bauernhaus", "hof", 1, 0.06],
    ["bauernhaus", "hof", 46.5, 0.55],
    ["grenzbahnhof", "grossbau", 3, 2],
    ["dorfkirche", "kirche", 20, 0],
    ["spalentor", undefined, 20, 0],
    ["torfhaus", undefined, 21, 0.95],
    ["waschhaus", "nebenbau", 20, 0],
    ["grotto", "nebenbau", 23, 0.95],
    ["gasthof", "dorfbau", 0, 0.72],
    ["mietshaus", "stadthaus", 23, 0.72],
    ["spinnerei", "fabrik", 3, 0.12],
  ])("%s (%s) um %d Uhr: %d", (name, rolle, stunde, anteil) => {
    expect(hausLicht(name, rolle, stunde)).toBeCloseTo(anteil);
  });

  it("lässt den Bahnwärter schlafen wie andere Leute", () => {
    expect(hausWach({ licht: { name: "bahnwaerterhaus", rolle: "nebenbau" } }, 1)).toBeCloseTo(0.06);
  });

  it("zündet tief in der Nacht nur wenige Fenster an", () => {
    // At three the curve gives 0.015, hence 0.3 - 0.185 * 0.55 / 0.75 = 0.164. At twenty the
    // result would be 0.853 and is capped.
    expect([fensterAnteil(3), fensterAnteil(20)]).toEqual([expect.closeTo(0.164), 0.85]);
  });

  it("gibt nur dem ein Nachtbild, der um acht Licht hat", () => {
    const farben = [nachtFarben("a", "stadthaus"), nachtFarben("a", "hof"), nachtFarben("zehntscheune", "dorfbau")];
    expect(farben.map(({ farbe }) => farbe)).toEqual(["#f2c877", "#d9a452", "#4a525c"]);
    expect([lichtAn("kiosk", "laterne", 0, 21.5), lichtAn("dorflaterne", "laterne", 0, 21.5)]).toEqual([false, true]);
  });
});
