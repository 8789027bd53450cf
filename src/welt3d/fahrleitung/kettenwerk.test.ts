/*
 * Checks the shape of the catenary and the building stages. The track is a sampled line of 400 m
 * with its rails at height 0 and SO = 0, so heights in the result read directly as metres above
 * the rail. Tests that look up the contact wire enter it in the grid of fahrdraht.ts and take it
 * out again, since they share that grid.
 */
import { expect, it } from "vitest";
import type { Stuetze } from "../../welt/fahrleitung/kontext.ts";
import type { Bogenstelle } from "../../welt/fahrleitung/stuetzenorte.ts";
import { fahrdrahtBei, merkeFahrdraht, vergissFahrdraht } from "./fahrdraht.ts";
import { baustufen, Kettenwerk } from "./kettenwerk.ts";

const n = 200;
const linie = {
  n,
  schritt: 2,
  x: Float64Array.from({ length: n + 1 }, (_, i) => 2 * i),
  z: new Float64Array(n + 1),
  h: new Float32Array(n + 1),
};

function spanne(bis: number, boegen: Bogenstelle[] = []): Kettenwerk {
  const werk = new Kettenwerk(linie, boegen, 0);
  werk.spanne(0, bis);
  return werk;
}

it("lässt das Tragseil mit der Spannweite durchhängen", () => {
  // Index 4 is the height of a piece's end, which lies on the rope for hangers too.
  const tiefstes = ({ seile, dicken }: Kettenwerk) => Math.min(...dicken.map((_, k) => seile[6 * k + 4]));
  expect(tiefstes(spanne(60))).toBeCloseTo(5.9, 1);
  expect(tiefstes(spanne(30))).toBeCloseTo(7.05 - 0.2875, 3);
  expect(spanne(60).dicken).toHaveLength(2 * (15 + 10));
});

it("bleibt auch im engen Bogen über dem Gleis", () => {
  const [x, z] = [Math.sin, Math.cos].map((f) => linie.x.map((s) => 250 * f(s / 250)));
  const werk = new Kettenwerk({ ...linie, x, z }, [], 0);
  werk.spanne(0, 60);
  merkeFahrdraht(werk, werk.fahrdraht);
  // This is the middle of the span on the outer track, at radius 251.75. A straight wire over 60 m
  // would hang about 1.8 m away, far outside the 0.45 m.
  expect(fahrdrahtBei((x[15] * 251.75) / 250, (z[15] * 251.75) / 250, 0.45)).not.toBeNull();
  vergissFahrdraht(werk);
});

it.each([
  [5.2, 4.95],
  [6, 5.45],
])("führt den Draht unter einem Bogen von %s m auf %s m, bis das Stück abgerissen wird", (c, hoehe) => {
  const werk = spanne(400, [{ s: 64, halb: 8, mastHalb: 20, c }]);
  merkeFahrdraht(werk, werk.fahrdraht);
  expect(fahrdrahtBei(64.1, -1)).toEqual({ x: expect.closeTo(64.1), y: expect.closeTo(hoehe), z: -1.75 });
  expect(fahrdrahtBei(300, 1.75)?.y).toBe(5.5);
  expect(fahrdrahtBei(300, 0)).toBeNull();
  vergissFahrdraht(werk);
  expect(fahrdrahtBei(300, 1.75)).toBeNull();
});

it.each([
  ["000", "0110"],
  ["210", "2110"],
  ["222", "2222"],
  ["2", "2110"],
])("baut beim Stand %s die Stufen %s", (stand, stufen) => {
  const stuetzen = (["mast", "frei", "frei", "mast"] as const).map(
    (art, k): Stuetze => ({ s: 50 * k, art, seiten: [null, null] }),
  );
  // The sites at 5 and 140 speak for the masts at 0 and 150; a `stand` too short for the last site
  // counts as 0 there.
  const stufe = baustufen(stuetzen, { stellen: [5, 80, 140], stand });
  expect(stuetzen.map((_, k) => stufe(k)).join("")).toBe(stufen);
});
