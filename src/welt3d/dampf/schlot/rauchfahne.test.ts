/*
 * Checks how many beats and Ballen a `Rauchfahne` yields in one second, when fresh coal darkens
 * the smoke, and how the steam of another player's engine is estimated. The helper `nach` lays a
 * few changed values over a working engine and runs one `schritt`, on a new plume or on one passed
 * in to carry its state further. The estimate returns one shared record, so its numbers must be
 * read before the next call.
 */
import { expect, it } from "vitest";
import type { Lokmodell } from "../../../zug/lok/lokModelle.ts";
import { schaetzeFremdDampf } from "./fremddampf.ts";
import { neuerSchlotzustand, Rauchfahne, type Schlotzustand } from "./rauchfahne.ts";

const FAHRT = { meterJeSekunde: 10.2, umfangM: 4, last: 0.8, dampfKgS: 1 };

function nach(dauerS: number, anders: Partial<Schlotzustand>, fahne = new Rauchfahne()): Rauchfahne {
  fahne.schritt(dauerS, { streckeM: 0, hoeheM: 4 }, { ...neuerSchlotzustand(), ...FAHRT, ...anders });
  return fahne;
}

// At 1 m per beat, 10.2 m make 10 beats of 8 Ballen. A load of exactly 0.13 does not yet count as
// work. At 500 m/s each of the ten substeps stops at 6 beats, and the 480 Ballen are cut to the
// permitted number.
it.each([
  ["unter Last", {}, 10, 80],
  ["im Stand", { steht: true }, 0, 6],
  ["im Leerlauf", { last: 0.13 }, 0, 6],
  ["im Berg", { imBerg: 1 }, 0, 0],
  ["ohne Feuer", { feuer: 0.02 }, 0, 0],
  ["rasend", { meterJeSekunde: 500 }, 60, 320],
])("eine Sekunde %s", (_, anders, schlaege, ballen) => {
  const fahne = nach(1, anders);
  expect([fahne.schlaege, fahne.teilchen.length]).toEqual([schlaege, ballen]);
});

it("erst eine neue Schaufel qualmt, nicht die erste Meldung", () => {
  const fahne = new Rauchfahne();
  // One plume runs through all three calls. The first 7 only sets the mark, the second changes
  // nothing, and the 8 is a new shovel. Old coal gives 0.18 + 0.45 × 0.8 = 0.54.
  const russ = [7, 7, 8].map((nachgelegt) => nach(0.2, { handfeuer: true, nachgelegt }, fahne).teilchen.at(-1)!.russ);
  expect(russ[0]).toBeCloseTo(0.54);
  expect(russ[1]).toBeCloseTo(0.54);
  expect(russ[2]).toBeGreaterThan(0.9);
});

it("eine fremde Lok dampft bergauf stärker; im Stand und bergab zieht nur ihr Bläser", () => {
  const lok = {
    gewicht_lok_kg: 32000,
    gewicht_auf_antriebsachsen_kg: 32000,
    traktionsleistung_ps: 290,
    max_speed_kmh: 40,
    wasser_verbrauch_pro_stunde_kg: 3200,
    kohle_verbrauch_pro_stunde_kg: 450,
  } as Lokmodell;
  const bei = (tempoMs: number, steigung: number) =>
    schaetzeFremdDampf(lok, { tempoMs, steigung, beschlMs2: 0, gegenwindMs: 0, masseT: 120 });
  // Each side takes its number out at once; two kept records would be the same object and compare
  // equal.
  expect(bei(8, 0.01).abdampfKgS).toBeGreaterThan(1.5 * bei(8, 0).abdampfKgS);
  const satz = bei(8, 0.01);
  for (const [tempoMs, steigung] of [
    [0, 0],
    [8, -0.02],
  ]) {
    const werte = bei(tempoMs, steigung);
    expect(werte).toBe(satz);
    expect(werte).toMatchObject({ regler: 0, abdampfKgS: 0, blaeserKgS: 0.03 * werte.nennKgS });
  }
});
