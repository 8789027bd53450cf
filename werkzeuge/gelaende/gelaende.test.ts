/*
 * Checks the terrain steps on small artificial landscapes whose right answer can be worked out by
 * hand. Heights, valleys, rivers, lakes, harbour and ground fitting are each run on formulas or
 * tiny grids instead of real data. Several of the functions write into the array or grid they are
 * given, so those tests keep an untouched copy or formula to compare with. Tolerances leave room
 * for smoothing, but stay well below the error that the case provokes.
 */
import { describe, expect, it } from "vitest";
import type { Punkt } from "../../src/welt/gegend/projektion.ts";
import { entwaessere, sammleLaeufe } from "./abfluss.ts";
import { Anpassung } from "./anpassung.ts";
import { fuelleSchaechte, Hoehenmodell, JE_GRAD } from "./feinhoehen.ts";
import { baueSee, oeffneHafen } from "./gewaesser.ts";
import { Gitter } from "./gitter.ts";
import { BRUECKE, Gleisraster, type Trasse } from "./gleisraster.ts";
import { faellt } from "./land.ts";
import { oeffneTaeler, type Talort } from "./taeler.ts";
import { verlegeLauf } from "./uferweg.ts";

const trasse = (punkt: (k: number) => Punkt, zahl: number): Trasse => ({
  key: "A|B",
  x: Float64Array.from({ length: zahl }, (_, k) => punkt(k)[0]),
  z: Float64Array.from({ length: zahl }, (_, k) => punkt(k)[1]),
  art: new Uint8Array(zahl),
});

// Key 750 is the degree field 7° east, 50° north. The samples run from inside it across its edge
// at 8° to about 10 km beyond, past the 6 km of fading.
it("lässt die feinen Höhen ohne Stufe ins grobe Gitter ausklingen", () => {
  const grob = { west: 5, nord: 52, schritt: 0.5, breite: 10, hoehe: 10, werte: new Int16Array(100).fill(500) };
  const modell = new Hoehenmodell(grob, new Map([[750, new Int16Array((JE_GRAD + 1) ** 2).fill(200)]]));
  const hoehen = Array.from({ length: 200 }, (_, k) => modell.hoehe(7.95 + k / 1000, 50.5));
  expect([hoehen[0], hoehen[199]].map(Math.round)).toEqual([200, 500]);
  // After slice(1) the index k points at the predecessor. Samples lie about 71 m apart, so an even
  // ramp of 300 m over 6 km changes some 3.5 m each time; a hard edge would show 300.
  expect(Math.max(...hoehen.slice(1).map((h, k) => Math.abs(h - hoehen[k])))).toBeLessThan(7);
});

it("füllt Schächte, wo das Radar nichts sah, und lässt enge Täler offen", () => {
  const zeile = 30;
  /** Ein Hang, durch den sich in zwei Maschen Breite ein Tal zieht */
  const land = Int16Array.from(
    { length: zeile * zeile },
    (_, k) => 300 + 4 * (k % zeile) - ((k % zeile) >> 1 === 6 ? 80 : 0),
  );
  // fuelleSchaechte writes in place, so land stays as the reference.
  const gemessen = land.slice();
  for (const [s, z] of [
    [20, 10],
    [21, 10],
    [20, 11],
    [5, 22],
  ])
    gemessen[z * zeile + s] = -63;
  fuelleSchaechte(gemessen, zeile);
  // Covers both claims at once: a shaft left open is off by hundreds of metres, a filled valley by
  // up to 80. The valley survives because a ring around one of its cells meets the valley floor
  // again.
  expect(Math.max(...gemessen.map((h, k) => Math.abs(h - land[k])))).toBeLessThan(5);
});

describe("Täler", () => {
  /** Ein Lauf nach Osten, 2 m Gefälle je km; auf halbem Weg hebt die Messung seine Sohle um 30 m. */
  const oeffne = (hang: number, fein = (_x: number) => true, talorte: Talort[] = []) => {
    const land = new Gitter(0, 0, 100, 257, 257);
    const sohle = (x: number) => 300 - x / 500;
    for (let c = 0; c < land.werte.length; c++) {
      const [x, z] = [land.zellenX(c), land.zellenZ(c)];
      const sperre = Math.abs(x - 12_000) < 1500 ? 30 : 0;
      // The barrier replaces the lower slope instead of adding to it: with a slope of 0.2 it
      // reaches 150 m to each side. With slope 0 it is a plateau across the whole grid.
      land.werte[c] = sohle(x) + Math.max(sperre, hang * Math.abs(z - 5000));
    }
    const p = Array.from({ length: 380 }, (_, k): Punkt => [1000 + k * 60, 5000]);
    oeffneTaeler({ hoehe: (x, z) => land.linear(x, z), istFein: fein, kachel: () => land }, [{ p }], talorte);
    // Height left above the intended floor, read from the grid that oeffneTaeler has changed: 30
    // means untouched, near 0 opened.
    return land.linear(12_000, 5000) - sohle(12_000);
  };

  it("sind frei, wo der Fluss sonst bergauf flösse", () => {
    expect(Math.abs(oeffne(0.2))).toBeLessThan(8);
  });

  it("sind so tief wie ihre Bahnhöfe, wo nichts gemessen ist", () => {
    // Both places stand 6 m above the floor. Midway between their 294 and 270 lies 282, against a
    // floor of 276, so the 8 m tolerance has to admit that offset.
    const talort = (x: number): Talort => ({ lage: [x, 5500], hoehe: 306 - x / 500 });
    expect(Math.abs(oeffne(0.2, () => false, [talort(6000), talort(18_000)]))).toBeLessThan(8);
  });

  it("bleiben, wie sie sind, wo kein Hang steht oder weiter oben nichts gemessen ist", () => {
    expect(oeffne(0)).toBeCloseTo(30, 1);
    // The river runs towards larger x, so here fine heights begin only downstream of the barrier's
    // middle.
    expect(oeffne(0.2, (x) => x > 12_600)).toBeCloseTo(30, 1);
  });
});

describe("Flussläufe", () => {
  const gerade = (z: (k: number) => number) => Array.from({ length: 150 }, (_, k): Punkt => [k * 60, z(k)]);
  const breiten = new Array(150).fill(20);

  it("fallen stetig und bleiben nah an den gemessenen Höhen", () => {
    // Where the values rise, the run takes its mean: 7 and 8 become 7.5, and 3, 3, 4 become 3.33,
    // hence the rounding.
    expect([...faellt([9, 7, 8, 3, 3, 4, 1])].map((h) => Math.round(h * 10) / 10)).toEqual([
      9, 7.5, 7.5, 3.3, 3.3, 3.3, 1,
    ]);
  });

  it("rücken vom Hang in die Talsohle", () => {
    // The line starts 110 m beside the valley floor, 44 m up the slope; the empty raster keeps
    // tracks out of the result.
    const lauf = verlegeLauf(
      gerade(() => 0),
      breiten,
      { hoehe: (_, z) => 0.4 * Math.abs(z - 110) },
      new Gleisraster([]),
    );
    expect(Math.abs(lauf[70][1] - 110)).toBeLessThan(20);
  });

  it("queren das Gleis nur an der Brücke", () => {
    // Das Gleis läuft nach Osten, der Lauf pendelt darüber hinweg und muss am Ende hinüber.
    const gleis = trasse((k) => [k * 20 - 2000, 0], 800);
    // The end index is exclusive: points 345 to 355 are bridge, x from 4900 to 5100.
    gleis.art.fill(BRUECKE, 345, 356);
    const pendelnd = gerade((k) => (k < 20 ? -150 : k > 130 ? 150 : 40 * Math.sin(k / 5)));
    // Ground falls towards negative z at the start and positive z at the end, forcing one
    // crossing; in between it is flat and gives no hint where.
    const tal = { hoehe: (x: number, z: number) => (x < 1000 ? z : x > 8000 ? -z : 0) / 5 };
    const lauf = verlegeLauf(pendelnd, breiten, tal, new Gleisraster([gleis]));
    const querungen = lauf.slice(1).flatMap(([x, z], k) => (z > 0 !== lauf[k][1] > 0 ? [x] : []));
    expect(querungen).toHaveLength(1);
    expect(Math.abs(querungen[0] - 5000)).toBeLessThan(150);
  });

  it("folgen dem Tal auch durch eine Sperre und sammeln ihr Einzugsgebiet", () => {
    const boden = new Gitter(0, 0, 1000, 9, 9);
    for (let i = 0; i < 81; i++) boden.werte[i] = 100 + 10 * (i % 9) + 100 * Math.abs(Math.floor(i / 9) - 4);
    // Cell 39 now stands at 160, above its upstream neighbour at 140, but the cells beside it are
    // at 230, so the way out still leads through it.
    boden.werte[39] += 30;
    const abfluss = entwaessere(boden);
    expect(abfluss.km2[36]).toBeGreaterThan(30);
    expect(sammleLaeufe(abfluss, 8)[0].zellen.slice(-5)).toEqual([40, 39, 38, 37, 36]);
  });
});

describe("Seen", () => {
  const ring: Punkt[] = [
    [0, 0],
    [6000, 0],
    [6000, 3000],
    [0, 3000],
  ];

  it("enden am Gleis: was dahinter liegt, ist Land", () => {
    // The track spans the lake's full width 300 m before its far shore. Without measured heights
    // the outline itself is the lake, so the strip behind must be cut off as land.
    const gleis = trasse((k) => [-1000 + k * 20, 2700], 400);
    const { ufer, spiegel } = baueSee("Testsee", ring, { messwert: () => Number.NaN, roh: () => 430 }, [gleis]);
    expect(ufer.lies(3000, 1500)).toBeLessThan(-500);
    expect(ufer.lies(3000, 2850)).toBeGreaterThan(0);
    expect(ufer.lies(3000, 2550)).toBeLessThan(0);
    expect(spiegel).toBe(430);
  });

  it("liegen, wo die feinen Höhen eben sind, nicht wo die Karte sie zeichnet", () => {
    // Level at 412 within 1400 m of the centre; ceil lifts the ground just outside to 413, so the
    // flat area ends sharply. The circle reaches z = 3900, 900 m beyond the outline, while z = 600
    // is inside the outline but 500 m from the water.
    const hoehe = (x: number, z: number) => 412 + Math.ceil(Math.max(0, Math.hypot(x - 3000, z - 2500) - 1400) / 5);
    const { ufer, spiegel } = baueSee("Testsee", ring, { messwert: hoehe, roh: hoehe }, []);
    expect(spiegel).toBe(412);
    expect(Math.abs(ufer.lies(3000, 3900))).toBeLessThan(50);
    expect(ufer.lies(3000, 600)).toBeGreaterThan(400);
  });
});

it("führt das Meer bis vor den Hafenbahnhof, nicht unter ihn", () => {
  const gitter = new Gitter(0, 0, 100, 100, 100);
  const nass = Uint8Array.from(gitter.werte, (_, k) => Number(gitter.zellenZ(k) < 3000));
  oeffneHafen(nass, gitter, { lage: [5000, 5000], halbM: 400 });
  const bei = (x: number, z: number) => nass[gitter.zelle(x, z)];
  expect([bei(5000, 5000), bei(5000, 4800), bei(5000, 3100)]).toEqual([0, 1, 1]);
  // The basin is 400 m wide to each side: 500 m off stays dry, 300 m is wet, and behind the
  // station nothing changes.
  expect([bei(4500, 4000), bei(4700, 4000), bei(5000, 5500)]).toEqual([0, 1, 0]);
});

it("passt den Boden über eine Kachelkante hinweg gleich an", () => {
  const kacheln = [0, 1].map((i) => new Gitter(i * 25600, 0, 100, 257, 257));
  const anpassung = new Anpassung(300);
  anpassung.lege(25560, 5000, 10);
  anpassung.forme({ kachel: (i) => kacheln[i] });
  expect(kacheln[0].linear(25560, 5000)).toBeGreaterThan(9);
  // Column 256 of the first tile and column 0 of the second are the same place, x = 25600.
  // Equality is exact, since a small difference would already open a crack.
  expect(kacheln[1].werte[50 * 257]).toBe(kacheln[0].werte[50 * 257 + 256]);
  expect(kacheln[0].linear(25000, 5000)).toBe(0);
});
