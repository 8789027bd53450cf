/*
 * Lists where a number and its unit belong together; the underscore in the expected text stands
 * for the no-break space, and rows without one must stay as they are.
 */
import { expect, it } from "vitest";
import { haltZusammen } from "./zahlen.ts";

it.each([
  ["118 km/h (Jura–Simplon Eb 2/4)", "118_km/h (Jura–Simplon Eb 2/4)"],
  ["1200 h 25 min", "1200_h 25_min"],
  ["Kohle, 987.654,3 t", "Kohle, 987.654,3_t"],
  ["0 von 56.552 km", "0 von 56.552_km"],
  ["2 Tage, 3 hohe Türme, 4 kmx", "2 Tage, 3 hohe Türme, 4 kmx"],
])("hält in „%s“ nur Zahl und Einheit zusammen", (text, fest) => {
  expect(haltZusammen(text)).toBe(fest.replaceAll("_", "\u00a0"));
});
