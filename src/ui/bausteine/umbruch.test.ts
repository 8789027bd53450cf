/*
 * Checks at which blanks haltZusammen forbids a line break, and at which it must leave the text
 * alone.
 */
import { expect, it } from "vitest";
import { haltZusammen } from "./umbruch.ts";

// In the expected text the underscore stands for the no-break space. The lines without one are
// counterexamples: "4 kmx" goes on with a letter after the unit, and "Zug." ends a sentence and is
// no abbreviation.
it.each([
  ["118 km/h (Jura–Simplon Eb 2/4)", "118_km/h (Jura–Simplon Eb 2/4)"],
  ["1200 h 25 min", "1200_h 25_min"],
  ["Kohle, 987.654,3 t für 555 € und 10 %", "Kohle, 987.654,3_t für 555_€ und 10_%"],
  ["0 von 56.552 km, 103 l fehlen", "0 von 56.552_km, 103_l fehlen"],
  ["2 Tage, 3 hohe Türme, 4 kmx", "2 Tage, 3 hohe Türme, 4 kmx"],
  ["Königsberg i. Pr. Ostbahnhof", "Königsberg i._Pr. Ostbahnhof"],
  ["von Stein a. d. Traun nach „St. Goar“", "von Stein a._d._Traun nach „St._Goar“"],
  ["Bayreuth-St. Georgen", "Bayreuth-St._Georgen"],
  ["Bergen (b. Celle), Allendorf (Kr. Marburg)", "Bergen (b._Celle), Allendorf (Kr._Marburg)"],
  ["Crottendorf ob. Bf.", "Crottendorf ob._Bf."],
  ["Der Zug hält in Zug. Der nächste Halt ist Bern.", "Der Zug hält in Zug. Der nächste Halt ist Bern."],
])("bricht „%s“ nicht an Einheit und Abkürzung", (text, fest) => {
  expect(haltZusammen(text)).toBe(fest.replaceAll("_", "\u00a0"));
});
