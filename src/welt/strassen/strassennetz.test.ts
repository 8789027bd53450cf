/*
 * Checks road planning on a small made-up world: one straight track on z = 0 and terrain that
 * single tests replace with water, slopes or houses. The first groups call crossing, path search
 * and nodes on their own. The network group mostly plans whole fields through `plane`, but also
 * hands single roads to the steps that deal with water and hairpins. The last group checks the
 * index in which finished roads are looked up.
 */
import { describe, expect, it } from "vitest";
import { testgegend } from "../gegend/gegend.testhilfe.ts";
import type { Gegend, Ort3d } from "../gegend/gegend.ts";
import type { Punkt } from "../gegend/projektion.ts";
import { aufVorplatz } from "../gleis/vorplatz.ts";
import type { Zonenindex } from "../gleis/zonenindex.ts";
import { LANDKLASSE } from "../land/landklassen.ts";
import type { Kasten, Vorplatz } from "../welttypen.ts";
import { Flussindex } from "./flussindex.ts";
import { knotenAmGleis, nachbarKanten, rueckeVomGleis } from "./knoten.ts";
import { entferneKehren, teileAmWasser } from "./nacharbeit.ts";
import type { Feldnetz } from "./planvorgabe.ts";
import { verdichte } from "./polylinie.ts";
import { gleisKreuzung, istUebergangspunkt, rechtwinkligQueren } from "./querung.ts";
import { strassenFuerFeld } from "./strassennetz.ts";
import { Strassenraster, verlaufVon } from "./strassenraster.ts";
import type { Strassenzug } from "./strassenzug.ts";
import type { Querungsgleis } from "./uebergangsplatz.ts";
import { sucheWeg } from "./wegsuche.ts";

/** Ein Gleis auf z = 0, von x = 0 nach Osten. */
const GLEIS: Querungsgleis = {
  key: "A|B",
  n: 3000,
  x: Float64Array.from({ length: 3001 }, (_, k) => 2 * k),
  z: new Float64Array(3001),
  h: new Float32Array(3001).fill(400),
  tunnel: new Uint8Array(3001),
  sperre: new Uint8Array(3001),
};
const ALLE_SEGMENTE = Array.from({ length: GLEIS.n }, (_, k) => k);
const schnitt = (x0: number, z0: number, x1: number, z1: number) =>
  gleisKreuzung(x0, z0, x1, z1, GLEIS.x, GLEIS.z, ALLE_SEGMENTE);

const land = (mehr: Partial<Gegend> = {}) =>
  testgegend(["A", "B"], () => 400, { klasse: () => LANDKLASSE.wiese, ...mehr });
/**
 * Points come every 10 m, so a test can pick one such as x = 250 by its exact value.
 */
const zug = (b: number, ...p: Punkt[]): Strassenzug => ({ b, belag: 1, o: [0, 0], p: verdichte(p, 10) });

/**
 * The default box spans the whole track and 4 km on either side, so one call yields the full
 * network. The cast holds only while planning a field reads nothing but `G` from the index.
 */
function plane(G: Gegend, mehr: Partial<Feldnetz> = {}, kasten: Kasten = [0, -4000, 6000, 4000]): Strassenzug[] {
  const netz: Feldnetz = { gleise: [GLEIS], halte: [], gleisFerne: (_, z) => Math.abs(z), vorplaetze: [], ...mehr };
  return strassenFuerFeld({ G } as Zonenindex, netz, ...kasten);
}
const haupt = (zuege: Strassenzug[]) => zuege.filter(({ b }) => b === 5.5);

describe("Querung", () => {
  it("rastet auf 60 m ein, am Ende des Gleises ein Raster davor", () => {
    // Samples lie 2 m apart, so the grid is 30 samples. 2035 m is sample 1017.5, which goes to
    // 1020, at 2040 m.
    expect(schnitt(2035, -50, 2035, 50)).toMatchObject({ x: 2040, z: 0, nz: 1 });
    // Sample 2997.5 goes to 3000, which has no successor to take a direction from. One grid step
    // back is 2970, at 5940 m. The normal follows the road, hence the minus.
    expect(schnitt(5995, 50, 5995, -50)).toMatchObject({ x: 5940, nz: -1 });
  });

  // After the name come the z of start and end, the expected z positions and those marked as a
  // crossing. An end within 25 m of the track does not cross: points stop 15 m short and carry no
  // mark. With both ends that near, only the start remains.
  it.each([
    ["fern auf beiden Seiten", -900, 900, [-900, -90, -60, -35, -15, 0, 15, 35, 60, 90, 900], [-15, 0, 15]],
    ["endet am Gleis", -900, 20, [-900, -90, -60, -35, -15], []],
    ["beginnt am Gleis", -20, 900, [15, 35, 60, 90, 900], []],
    ["nur am Gleis", -20, 20, [-20], []],
  ])("%s", (_, von, bis, lagen, marken) => {
    const weg = rechtwinkligQueren(
      [
        [1200, von],
        [1200, bis],
      ],
      schnitt,
    );
    expect(weg.map(([, z]) => z)).toEqual(lagen);
    expect(weg.filter(istUebergangspunkt).map(([, z]) => z)).toEqual(marken);
  });
});

describe("Wegsuche", () => {
  const suche = (G: Gegend, x1: number, z1: number) =>
    sucheWeg(
      { G },
      0,
      0,
      x1,
      z1,
      () => false,
      () => false,
      () => 0,
    );

  it("geht durch die Lücke im Wasser und um den Berg", () => {
    // A band of water 400 m wide with a gap from z = 240 to 360. The straight way along z = 0
    // would put 39 points into it.
    const see = (x: number, z: number) => (Math.abs(x - 1000) < 200 && Math.abs(z - 300) > 60 ? LANDKLASSE.wasser : 0);
    expect(verdichte(suche(land({ klasse: see }), 2000, 0)!, 10).filter((p) => see(...p)).length).toBeLessThan(8);
    // The cone loses 0.4 m of height per metre, so staying below 20 m means keeping 250 m from its
    // centre.
    const berg = (x: number, z: number) => Math.max(0, 120 - 0.4 * Math.hypot(x - 1000, z));
    expect(Math.max(...verdichte(suche(land({ hoehe: berg }), 2000, 0)!, 10).map((p) => berg(...p)))).toBeLessThan(20);
  });

  it("gibt auf, wo das Gitter zu groß würde", () => expect(suche(land(), 20_000, 20_000)).toBeNull());
});

describe("Knoten", () => {
  const knoten = (orte: Ort3d[], halte: Punkt[] = []) => knotenAmGleis(orte, halte, () => 0, [0, 0, 9000, 9000], 0);

  it("verbindet nicht über einen Ort hinweg und braucht im Ort keinen Bahnhofsknoten", () => {
    const drei = knoten(
      [
        [0, 0, 2, 0],
        [1500, 100, 2, 0],
        [3000, 0, 2, 0],
      ],
      [[3300, 0]],
    );
    // An edge from 0 to 3000 would pass 100 m from the place in the middle. The stop, 300 m from
    // the last place, adds no node.
    expect(nachbarKanten(drei).map(([a, b]) => [a.x, b.x])).toEqual([
      [0, 1500],
      [1500, 3000],
    ]);
  });

  it("rückt den Ort auf die Seite seiner Häuser", () => {
    const [ort] = knoten([[1000, 0, 2, 0]]);
    rueckeVomGleis(
      ort,
      (_, z) => Math.abs(z),
      (_, z) => (z < 0 ? LANDKLASSE.ort : 0),
      [],
    );
    expect(ort.z).toBeCloseTo(-120);
  });
});

describe("Straßennetz", () => {
  // The first place lies north of the track, the other two south of it, so only one of the two
  // expected main roads has to cross.
  const orte: Ort3d[] = [
    [1000, -1200, 1, 9000],
    [2600, 1300, 1, 6000],
    [5200, 1500, 2, 800],
  ];

  it("pflastert zwischen Städten und quert das Gleis genau einmal im rechten Winkel", () => {
    const [erste, zweite] = haupt(plane(land({ orte })));
    expect([erste.belag, zweite.belag, zweite.f]).toEqual([0, 1, undefined]);
    // `f` holds indices into `p`, here the three points marked as a crossing.
    const uebergang = erste.f!.map((k) => erste.p[k]);
    expect(uebergang.map(([, z]) => z)).toEqual([-15, 0, 15]);
    expect(uebergang.map(([x]) => x % 60)).toEqual([0, 0, 0]);
  });

  const bahnsteig = (im: boolean[]) => ({ sperre: Uint8Array.from(im, Number) });
  const damm = (im: boolean[]) => ({ h: Float32Array.from(im, (hoch) => (hoch ? 408 : 400)) });
  // A crossing may move at most 300 m, five grid steps. That gets it past an obstacle of 150 m
  // either way, but not past one of 1000 m.
  it.each([
    ["weicht dem Bahnsteig aus", 150, bahnsteig, 1],
    ["weicht dem hohen Damm aus", 150, damm, 1],
    ["endet vor einem Bahnsteig, der zu lang zum Ausweichen ist", 1000, bahnsteig, 0],
    ["endet vor einem zu langen Damm", 1000, damm, 0],
  ])("%s", (_, halbM, hindernis, uebergaenge) => {
    const G = land({ orte });
    // The run without an obstacle shows where the road crosses; the obstacle is then centred on
    // that spot.
    const [ohne] = haupt(plane(G));
    const [mitte] = ohne.p[ohne.f![1]];
    const im = Array.from(GLEIS.x, (x) => Math.abs(x - mitte) <= halbM);
    const zuege = haupt(plane(G, { gleise: [{ ...GLEIS, ...hindernis(im) }] }));
    const amGleis = zuege.flatMap(verlaufVon).filter(([, z]) => Math.abs(z) < 10);
    expect(amGleis.filter(([x]) => Math.abs(x - mitte) <= halbM)).toEqual([]);
    // Ends on opposite sides of the track give a negative product.
    expect(zuege.filter(({ p }) => p[0][1] * p.at(-1)![1] < 0)).toHaveLength(uebergaenge);
    // Where no crossing is possible, the one road becomes two dead ends, which makes three roads
    // instead of two.
    expect(zuege).toHaveLength(3 - uebergaenge);
  });

  it("teilt jede Straße genau einem Feld zu", () => {
    const G = land({ orte });
    // Six adjoining fields must yield the same roads in the same order as the big one; a road lost
    // or planned twice at a border would show.
    const einzeln = [0, 2000, 4000].flatMap((x) =>
      [-2000, 0].flatMap((z) => haupt(plane(G, {}, [x, z, x + 2000, z + 2000]))),
    );
    expect(einzeln).toEqual(haupt(plane(G)));
  });

  it("gibt dem Weiler keine Straßen und der Stadt fünf", () => {
    expect(plane(land({ orte: [[3000, 2500, 3, 0]] }))).toEqual([]);
    expect(plane(land({ orte: [[3000, 2500, 0, 0]] })).filter(({ b }) => b === 5)).toHaveLength(5);
  });

  it("führt keine Straße durch ein Empfangsgebäude", () => {
    const platz = { x: 3000, z: 2400, tx: 1, tz: 0, lang: 400, tief: 15 };
    const drinnen = (vorplaetze: Vorplatz[]) =>
      plane(land({ orte: [[3000, 2500, 0, 0]] }), { vorplaetze })
        .flatMap(({ p }) => p)
        .filter((punkt) => aufVorplatz([platz], ...punkt));
    // Without the building, roads do run here; otherwise the next check would prove nothing.
    expect(drinnen([]).length).toBeGreaterThan(0);
    expect(drinnen([platz])).toEqual([]);
  });

  it("überbrückt 300 m Wasser nur für die Hauptstraße", () => {
    const G = land({ klasse: (x) => (Math.abs(x - 500) < 150 ? LANDKLASSE.wasser : 0) });
    const teile = (b: number) => teileAmWasser(G, new Flussindex([]), zug(b, [0, 0], [1000, 0]));
    expect(teile(5.5).map(({ br, p }) => br && p)).toEqual([
      undefined,
      [
        [350, 0],
        [650, 0],
      ],
      undefined,
    ]);
    // At this width no bridge is built. The first piece has 1 in `o[1]` for its end at the water,
    // the second keeps 0 at its old end.
    expect(teile(4.2).map(({ br, o }) => br ?? o[1])).toEqual([1, 0]);
  });

  it("schiebt den Uferweg vom Fluss weg und schlägt über ihn eine Brücke", () => {
    const fluesse = new Flussindex([
      {
        p: [
          [0, 0],
          [1000, 0],
        ],
        b: 40,
        art: "river",
        kanal: false,
      },
    ]);
    const [ufer, ...rest] = teileAmWasser(land(), fluesse, zug(3, [100, 60], [200, 21], [300, 21], [400, 60]));
    // The bank is at z = 20, so the path runs 1 m beside it. It is moved to 32 and stays in one
    // piece.
    expect([rest.length, ufer.p.find(([x]) => x === 250)![1]]).toEqual([0, 32]);
    expect(teileAmWasser(land(), fluesse, zug(3, [500, -100], [500, 100])).map(({ br }) => !!br)).toEqual([
      false,
      true,
      false,
    ]);
  });

  it("endet am Ufer eines Stroms, der für eine Brücke zu breit ist", () => {
    const p: Punkt[] = [
      [0, 0],
      [3000, 0],
    ];
    // The banks lie 280 m from the middle, and both pieces end 10 m before them.
    const fluesse = new Flussindex([{ p, b: 560, art: "river", kanal: false }]);
    const teile = teileAmWasser(land(), fluesse, zug(5.5, [1500, -600], [1500, 600]));
    expect(teile.map(({ p: punkte }) => [punkte[0][1], punkte.at(-1)![1]])).toEqual([
      [-600, -290],
      [290, 600],
    ]);
  });

  it.each([
    [0, 2],
    [0.2, 3],
  ])("lässt bei Steigung %f von einer Kehre %i Punkte", (steigung, punkte) => {
    const kehre: Strassenzug = {
      b: 3,
      belag: 2,
      o: [0, 0],
      p: [
        [0, 0],
        [100, 10],
        [0, 20],
      ],
    };
    // Changes the road in place. On level ground the tip goes; at a slope of 0.2 the ends differ
    // by 4 m in height and the hairpin stays.
    entferneKehren(land({ hoehe: (_, z) => steigung * z }), kehre);
    expect(kehre.p).toHaveLength(punkte);
  });
});

describe("Straßenraster", () => {
  it("ordnet unabhängig von der Ankunft, hält frei und vergisst", () => {
    const [a, b] = [zug(5, [10, 100], [300, 100]), zug(3, [20, 200], [300, 200])];
    const raster = new Strassenraster(land());
    // Numbers follow arrival, so `b` is 0 and `a` is 1, yet the tile lists `a` first.
    expect(raster.hinzu([b, a])).toEqual([0, 1]);
    expect(raster.inKachel(0, 0)).toEqual([1, 0]);
    // The two points lie 6 m and 40 m from the axis of `a`; a negative margin narrows the strip.
    // At -5 only half the width of 5 m is left, so 2.4 m off is still on the road and 2.7 m is
    // not.
    expect([0, -3, 40].map((rand) => [106, 140].map((z) => raster.nah(100, z, rand)))).toEqual([
      [true, false],
      [false, false],
      [true, true],
    ]);
    // Auch zwischen zwei Punkten des Verlaufs liegt die Fahrbahn.
    expect([100, 102.4, 102.7].map((z) => raster.nah(105, z, -5))).toEqual([true, true, false]);
    raster.weg([1]);
    // Removing a number twice must do no harm, and the other road keeps its own.
    raster.weg([1]);
    expect([raster.inKachel(0, 0), raster.nah(100, 100, 0), raster.nah(100, 200, 0)]).toEqual([[0], false, true]);
  });
});
