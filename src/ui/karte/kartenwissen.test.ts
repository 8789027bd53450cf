/*
 * Builds the map knowledge twice from the same net, without and with one electrification unlocked,
 * and compares the wire flags track by track. Exactly two flags must rise, because the route runs
 * over a junction and so consists of two tracks.
 */
import { expect, it } from "vitest";
import { ladeTestdaten } from "../../zug/daten/spieldaten.testhilfe.ts";
import { holeKartennetz } from "./kartennetz.ts";
import { baueKartenwissen } from "./kartenwissen.ts";

it("zeigt den Fahrdraht einer Strecke auch über ihren Abzweig hinweg", async () => {
  await ladeTestdaten();
  const netz = holeKartennetz();
  const drahtMit = (...freischaltungen: string[]) =>
    baueKartenwissen(netz, { freischaltungen, bekannt: new Set(), befahren: new Set(), besucht: new Set() }).draht;
  const vorher = drahtMit();
  const nachher = drahtMit("elektrisch:Basel SBB|Muttenz");
  const neu = netz.gleise.filter((_, i) => nachher[i] > vorher[i]);
  expect(neu.flatMap(({ paar }) => paar.split("|"))).toEqual(expect.arrayContaining(["Basel SBB", "Muttenz"]));
  expect(neu).toHaveLength(2);
});
