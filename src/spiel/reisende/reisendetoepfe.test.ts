/*
 * Checks the pool key built for a waiting entry: class 3 is the default and adds no suffix, and um
 * turns ~ into ^.
 */
import { expect, test } from "vitest";
import { poolSchluesselVon } from "./reisendetoepfe.ts";

test.each([
  [{ ziel: "Olten" }, "Olten"],
  [{ ziel: "Olten", klasse: 1 as const }, "Olten#1"],
  [{ ziel: "Olten", endziel: "Bern", klasse: 2 as const }, "~Bern#2"],
  [{ ziel: "Olten", endziel: "Bern", um: true }, "^Bern"],
])("der Vorrat der Wartenden zu %o", (eintrag, schluessel) => {
  expect(poolSchluesselVon(eintrag)).toBe(schluessel);
});
