/*
 * Runs the ship search over artificial water and checks which kinds appear, how many ships a block
 * gets, and how a river boat is placed. A table of deviations from one default lake drives the
 * stub world, and the results of 60 blocks are pooled so that each permitted kind has a chance to
 * turn up.
 */
import { expect, it } from "vitest";
import { rechneDurch } from "../../zug/grund/scheiben.ts";
import type { Gegend } from "../gegend/gegend.ts";
import type { Gleisnaehe } from "../welttypen.ts";
import { sucheFeldschiffe } from "./schiffe.ts";

const WASSER = { hoehe: 434, km2: 114, gleisM: 900, tiefe: 0, breite: Infinity };

/** Das Wasser ist ein Streifen nach Süden durch die Mitte der Blöcke. */
function schiffe(anders: Partial<typeof WASSER>) {
  const { hoehe, km2, gleisM, tiefe, breite } = { ...WASSER, ...anders };
  const gegend = {
    klasse: (x: number) => (Math.abs(x - 1000) < breite / 2 ? 9 : 0),
    hoehe: () => hoehe,
    seeBei: () => ({ km2 }),
    fluesse: [{ p: [0, 9000].map((z) => [1000, z]) }],
  } as unknown as Gegend;
  const welt = {
    // A depth of 0 means no river bed, so the water counts as lake or sea.
    flussBett: (x: number) => (tiefe && gegend.klasse(x, 0) ? { t: tiefe, s: 70 } : null),
    amGleis: () => ({ d: gleisM }) as Gleisnaehe,
    gleisFerne: () => gleisM,
  };
  return Array.from({ length: 60 }, (_, bj) => rechneDurch(sucheFeldschiffe(welt, gegend, 0, bj))).flat();
}

// Rows sit just past a limit: a width of 140 leaves 70 m to each shore, enough for the general 50
// m but not for the salondampfer's 75 m.
it.each([
  [{}, "dampfschwalbe fischerboot mietboot nauen salondampfer segelkutter"],
  [{ gleisM: 150 }, "fischerboot mietboot nauen segelkutter"],
  [{ km2: 3 }, "fischerboot mietboot segelkutter"],
  [{ breite: 140 }, "dampfschwalbe fischerboot mietboot nauen segelkutter"],
  [{ hoehe: 0 }, "fischerboot salondampfer segelkutter"],
  [{ tiefe: 3, breite: 80 }, "fischerboot mietboot"],
  [{ tiefe: 3, gleisM: 300 }, "dampfschwalbe fischerboot mietboot nauen"],
  [{ tiefe: 3, gleisM: 20 }, "fischerboot mietboot"],
  [{ tiefe: 1 }, ""],
])("legt auf %j nur: %s", (wasser, arten) => {
  expect([...new Set(schiffe(wasser).map(({ art }) => art))].sort().join(" ")).toBe(arten);
});

it("belebt nur große Wasser an der Bahn mit mehr als einem Schiff je Block", () => {
  const bahn = { gleisM: 300 };
  const wasser = [{}, { ...bahn, km2: 3 }, { ...bahn, tiefe: 3, breite: 80 }, bahn, { ...bahn, hoehe: 0 }];
  // Rounded up, 7 means an average above 6: the first ship plus up to six of traffic.
  expect(wasser.map((anders) => Math.ceil(schiffe(anders).length / 60))).toEqual([1, 1, 1, 7, 7]);
});

it("legt ein Boot auf dem Fluss in seinen Lauf und auf seinen Spiegel", () => {
  // The height comes from the bed's surface, 70 + 0.05, not from the terrain at 434, and the
  // course follows the river's points towards +z.
  expect(schiffe({ tiefe: 3 })[0]).toMatchObject({ y: 70.05, kurs: Math.PI / 2 });
});
