/*
 * Checks that a finished run raises the run, distance and station counters and can grant a
 * concession, unless the loco is reserved for one player.
 */
import { expect, it } from "vitest";
import { setzeSpieldaten } from "../../zug/daten/spieldaten.ts";
import { zaehleBedienungen } from "../../zug/lok/konzessionswerte.ts";
import { baueKontext, testlok } from "../lauf.testhilfe.ts";
import { zaehleFahrtende } from "./konzessionszaehler.ts";

it("zählt Fahrten je Bahnhof und erteilt, was damit erfüllt ist", () => {
  const { zustand } = baueKontext();
  setzeSpieldaten({ bahnhofsDaten: { bahnhoefe: { Hochdahl: { name: "Hochdahl" } } } });
  // Three spellings fall on one lowercase key, so the station counts 3 and the distance 3 × 1000 =
  // 3000.
  for (const name of ["Hochdahl", "hochdahl", "HOCHDAHL"]) zaehleFahrtende(zustand, { laengeM: 1000 }, name);
  expect(zustand).toMatchObject({ betriebFahrten: 3, betriebStreckeM: 3000, konzessionen: ["hochdahl"] });
  expect(zaehleBedienungen(zustand, "hochdahl")).toBe(3);
});

it("zählt mit der Lok eines einzelnen Spielers nichts", () => {
  // `nur_fuer` makes it a special loco, so counting stops early.
  const { zustand } = baueKontext({}, { ...testlok, nur_fuer: "jemand" });
  zaehleFahrtende(zustand, { laengeM: 1000 }, "Hochdahl");
  expect(zustand).toMatchObject({ betriebFahrten: 0, betriebStreckeM: 0, bedienteBahnhoefe: {} });
});
