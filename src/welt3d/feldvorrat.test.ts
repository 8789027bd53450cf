import { expect, it } from "vitest";
import { gibFeldZurueck, nimmEckennummern, nimmZahlen } from "./feldvorrat.ts";

it("vergibt gebrauchten Speicher wieder, aber nie denselben an zwei", () => {
  const feld = nimmZahlen(5000);
  // Auch ein Ausschnitt gibt das ganze Feld zurück; zweimal zählt nicht, und fremde Felder bleiben fremd.
  for (const zurueck of [feld.subarray(0, 10), feld, new Float32Array(5000)]) gibFeldZurueck(zurueck);
  const [erstes, zweites] = [nimmEckennummern(4500), nimmZahlen(5000)];
  expect([erstes.buffer === feld.buffer, zweites.buffer === feld.buffer]).toEqual([true, false]);
  expect([erstes.length, zweites.length]).toEqual([4500, 5000]);
});
