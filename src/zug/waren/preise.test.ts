/*
 * Checks works prices by rebuilding the expected euros from the franc table, so the Uhren and
 * Kohle cases still hold when those table prices change.
 */
import { describe, expect, it } from "vitest";
import { frankenAbWerk, lokkohleJeKgEuro, preisAbWerkEuro } from "./preise.ts";
import { FRANKEN_1903_EURO } from "./tarif.ts";
import { LADUNG } from "./warentabelle.ts";

describe("Preise ab Werk", () => {
  it("gibt es für jedes Gut der Ladetafel", () => {
    for (const gut of Object.keys(LADUNG)) expect(preisAbWerkEuro(gut), gut).toBeGreaterThan(0);
    expect(() => preisAbWerkEuro("Mast")).toThrow("Kein Preis ab Werk für Mast");
    // toString exists on the prototype of a plain object; the own-key check in frankenAbWerk is
    // what rejects it.
    expect(() => preisAbWerkEuro("toString")).toThrow("Kein Preis ab Werk");
  });

  it("rechnen sich auf die Wagenladung des Gutes um", () => {
    // The 15 is a load of 1500 kg counted in units of 100 kg.
    expect(preisAbWerkEuro("Uhren")).toBeCloseTo(frankenAbWerk("Uhren") * 15 * FRANKEN_1903_EURO);
  });

  it("verteuern Lokkohle um die Fracht der Wagenladung", () => {
    // 50 km kosten 31 Franken für 10 000 kg
    const abZeche = (frankenAbWerk("Kohle") * FRANKEN_1903_EURO) / 100;
    expect(lokkohleJeKgEuro(50) - abZeche).toBeCloseTo((31 * FRANKEN_1903_EURO) / 10000);
  });
});
