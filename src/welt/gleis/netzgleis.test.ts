/*
 * Checks the laid track of small made-up networks and the lookups behind it. A test takes the
 * shared world or sets its own, asks for a form or a section by its key "from|to", and compares
 * samples with values that follow from the coordinates. Samples lie about 2 m apart, so index k is
 * roughly 2k metres from the first place.
 */
import { beforeEach, describe, expect, it } from "vitest";
import { lageAus, setzeTestwelt } from "../gegend/gegend.testhilfe.ts";
import { erzeugeAbbildung } from "../gegend/projektion.ts";
import { gleisformZuLonLat } from "./kruemmung.ts";
import { holeNetzgleisform, mindestHalbmesser } from "./netzgleis.ts";
import {
  abschnitteAmBahnhof,
  abschnitteImKasten,
  bemesseBahnsteig,
  ersterAbschnitt,
  holeAbschnitt,
  holeNetzBahnhof,
  kuerzesterBahnsteig,
  verlaufskasten,
} from "./netzindex.ts";

/**
 * The tests share this projection, and forms are cached under it. Several worlds reuse the key
 * A|B, so setting a world has to empty that cache, or a test would get the track of the one
 * before.
 */
const { zuLage } = erzeugeAbbildung([8, 47]);

// The places cover the platform cases: A is a dead end, B a through station with a 300 m platform,
// C has no stop, and the junction lies just 200 m past B. The grade of 20 per mille over 1500 m
// climbs exactly the 30 m between A and B.
beforeEach(() => {
  setzeTestwelt(
    {
      A: { x: 0, z: 0, hoehe: 400 },
      B: { x: 6000, z: 0, hoehe: 430, angaben: { perron_m: 300 } },
      C: { x: 9000, z: -1000, hoehe: 430, angaben: { halt: false } },
      "Abzweig X": { x: 6200, z: 0, hoehe: 430, angaben: { art: "abzweig" } },
    },
    [
      {
        von: "A",
        nach: "B",
        ueber: [[3000, 900]],
        kurven: [{ von_m: 2900, bis_m: 3300, radius_m: 500, richtung: "left" }],
        steigungen: [{ von_m: 1000, bis_m: 2500, promille: 20 }],
        bauwerke: [
          { art: "galerie", bei_m: 4600, laenge_m: 800 },
          { art: "tunnel", bei_m: 4200, laenge_m: 300 },
        ],
      },
      { von: "B", nach: "C" },
      { von: "B", nach: "Abzweig X" },
    ],
  );
});

describe("Gleis eines Netzabschnitts", () => {
  it("hält den Halbmesser der Daten ein und liegt an den Bahnsteigen fest", () => {
    const g = holeNetzgleisform(zuLage, "A|B")!;
    const jeder = (feld: Float64Array) => feld.filter((_, k) => k % 5 === 0);
    // mindestHalbmesser expects points 10 m apart, hence every fifth sample. The first and last
    // 350 m are left out, since the ends are bound to the station axes. Smoothing aims at 0.9 of
    // the 500 m in the data, that is 450 m, so 400 leaves some margin.
    expect(mindestHalbmesser(jeder(g.x), jeder(g.z), 35, Math.floor(g.n / 5) - 35)).toBeGreaterThan(400);
    expect([g.x[0], g.z[0], g.x[g.n]].map(Math.round)).toEqual([0, 0, 6000]);
    expect(g.schritt).toBeCloseTo(2, 2);
    // 100 m neben dem Bahnhof liegt das Gleis noch auf dem gezeichneten Verlauf.
    expect(Math.abs(g.z[50] - g.x[50] * 0.3)).toBeLessThan(0.2);
    // The second call must return the very same object from the cache; a section without a course
    // gives null.
    expect(holeNetzgleisform(zuLage, "A|B")).toBe(g);
    expect(holeNetzgleisform(zuLage, "A|Nirgends")).toBeNull();
  });

  it("rundet die Ecken eines Bogens, den die Daten als Vieleck geben", () => {
    // Halbkreis mit 300 m Halbmesser aus Sehnen von 130 m zwischen zwei Bahnhöfen
    const ueber: [number, number][] = [[600, 0]];
    // Vertices every 25 degrees on a 300 m radius give chords of 2 · 300 · sin 12.5°, about 130 m,
    // and the course turns by 25 degrees at each of them.
    for (let w = 25; w < 180; w += 25) {
      ueber.push([1000 + 300 * Math.sin((w * Math.PI) / 180), 300 - 300 * Math.cos((w * Math.PI) / 180)]);
    }
    ueber.push([600, 600]);
    setzeTestwelt({ A: { x: 0, z: 0, hoehe: 400 }, B: { x: 0, z: 600, hoehe: 400 } }, [
      { von: "A", nach: "B", ueber, kurven: [{ von_m: 1000, bis_m: 1940, radius_m: 400, richtung: "right" }] },
    ]);
    const { x, z, n } = holeNetzgleisform(zuLage, "A|B")!;
    let ecke = 0;
    for (let i = 200; i < n - 200; i++) {
      // Compares the headings over the 10 m before and after a sample. A true 300 m arc turns by
      // about 1.9 degrees between them, an unrounded vertex by up to 25, so the limit of 6 tells
      // the two apart.
      const hin = Math.atan2(z[i] - z[i - 5], x[i] - x[i - 5]);
      const weg = Math.atan2(z[i + 5] - z[i], x[i + 5] - x[i]);
      // Sine and cosine bring the difference back into ±180 degrees, so a heading that jumps from
      // +180 to -180 does not count as a corner.
      ecke = Math.max(ecke, Math.abs(Math.atan2(Math.sin(weg - hin), Math.cos(weg - hin))));
    }
    expect((ecke * 180) / Math.PI).toBeLessThan(6);
  });

  it("erreicht die Höhen beider Orte und lässt den Tunnel der Galerie vorgehen", () => {
    const g = holeNetzgleisform(zuLage, "A|B")!;
    expect(g.h[0]).toBeCloseTo(400, 1);
    expect(g.h[g.n]).toBeCloseTo(430, 1);
    // Metres of the data become a sample by their share of spielLaenge, the same way the form was
    // marked.
    const bei = (m: number) => g.tunnel[Math.round((m / g.spielLaenge) * g.n)];
    // Structures end at bei_m: the gallery covers 3800 to 4600 m, the tunnel 3900 to 4200 m. So
    // 3850 and 4400 are gallery (2), 4000 is tunnel (1), and 3700 and 4700 lie outside.
    expect([3700, 3850, 4000, 4400, 4700].map(bei)).toEqual([0, 2, 1, 2, 0]);
  });

  it("macht am Bahnhof keine Ecke, auch wenn sich der Verlauf dort knickt", () => {
    setzeTestwelt(
      {
        A: { x: 0, z: 0, hoehe: 400 },
        B: { x: 3000, z: 0, hoehe: 400 },
        C: { x: 5700, z: 1260, hoehe: 400 },
      },
      [
        { von: "A", nach: "B" },
        { von: "B", nach: "C" },
      ],
    );
    const hin = holeNetzgleisform(zuLage, "A|B")!;
    const weg = holeNetzgleisform(zuLage, "B|C")!;
    // B|C leaves at 25 degrees to A|B, which alone would give a dot product of about 0.906. Above
    // 0.9998 the two headings differ by less than about 1.2 degrees, so both ends follow the
    // common axis at B.
    expect(hin.tb[0] * weg.ta[0] + hin.tb[1] * weg.ta[1]).toBeGreaterThan(0.9998);
    expect([hin.x[hin.n], weg.x[0]].map(Math.round)).toEqual([3000, 3000]);
  });

  it("legt zwei Abschnitte auf ein Gleis, solange ihr Verlauf derselbe ist", () => {
    setzeTestwelt(
      {
        A: { x: 0, z: 0, hoehe: 400 },
        B: { x: 5000, z: -1500, hoehe: 408 },
        C: { x: 5000, z: 1500, hoehe: 400 },
      },
      [
        { von: "A", nach: "B", ueber: [[1500, 0]], steigungen: [{ von_m: 0, bis_m: 5300, promille: 1.5 }] },
        {
          von: "A",
          nach: "C",
          ueber: [
            [700, 4],
            [1500, 4],
          ],
        },
      ],
    );
    const stamm = holeNetzgleisform(zuLage, "A|B")!;
    const ast = holeNetzgleisform(zuLage, "A|C")!;
    // Sample 400 lies about 800 m from A, where the drawn courses still run side by side, 4 m
    // apart.
    const k = 400;
    const naechste = stamm.x.findIndex((x) => x >= ast.x[k]);
    expect(Math.abs(ast.z[k] - stamm.z[naechste])).toBeLessThan(0.1);
    // A|B has climbed about 1.2 m here while A|C has no grade of its own, so equal heights show
    // that the branch took them from the stem. By C it must be back at 400 m.
    expect(Math.abs(ast.h[k] - stamm.h[naechste])).toBeLessThan(0.1);
    expect(ast.h[ast.n]).toBeCloseTo(400, 1);
  });

  it("teilt eine Krümmungsbeschreibung in gleiche Schritte", () => {
    const [laenge, breite] = lageAus(0, 0);
    const schritte = (m: number) => gleisformZuLonLat([laenge, breite, 0, [m], [0, 0]], 2).lon.length - 1;
    // 4.5 m does not divide by 2, so it becomes three steps of 1.5 m; 4 m stays at two.
    expect([4.5, 4].map(schritte)).toEqual([3, 2]);
    // Ein Viertelkreis nach links endet ein Halbmesser weiter östlich und nördlich.
    const bogen = gleisformZuLonLat([laenge, breite, 0, [(Math.PI / 2) * 500], [2e8, 2e8]], 2);
    const [x, z] = zuLage(bogen.lon.at(-1)!, bogen.lat.at(-1)!);
    // A precision of -1 allows a deviation of just under 5 m. North is negative z.
    expect(x).toBeCloseTo(500, -1);
    expect(z).toBeCloseTo(-500, -1);
  });
});

describe("Verzeichnis des Netzes", () => {
  it("bemisst Bahnsteige nach dem Platz auf dem Abschnitt", () => {
    // Am Gleisende liegt er ganz auf dem Abschnitt, mit 10 m bis zum Prellbock.
    expect(bemesseBahnsteig("A|B", "A")).toEqual({ bahnsteigM: 210, festM: 120 });
    // B is a through station, so half of its 300 m lies here. The fixed stretch would be 150 + 30
    // m but is capped at 120.
    expect(bemesseBahnsteig("A|B", "B")).toEqual({ bahnsteigM: 150, festM: 120 });
    // 200 m zwischen Bahnhof und Abzweig: 180 m Platz für 180 m und 30 m Bedarf.
    expect(bemesseBahnsteig("B|Abzweig X", "B").bahnsteigM).toBeCloseTo((150 * 180) / 210, 6);
    expect(kuerzesterBahnsteig("B")).toBeCloseTo((150 * 180) / 210, 6);
    // C is a station without a stop and so needs no room; a junction is no station at all and
    // gives null.
    expect(bemesseBahnsteig("B|C", "C")).toEqual({ bahnsteigM: 0, festM: 0 });
    expect(holeNetzBahnhof("Abzweig X")).toBeNull();
    expect(holeNetzBahnhof("A")).toMatchObject({ art: "klein", perronM: 220, signalVorM: 260 });
  });

  it("zieht den Abschnitt ohne Variante vor", () => {
    setzeTestwelt({ A: { x: 0, z: 0, hoehe: 1 }, B: { x: 900, z: 0, hoehe: 1 } }, [
      { von: "A", nach: "B", variante: "neu", laenge_m: 1 },
      { von: "A", nach: "B", laenge_m: 2 },
      { von: "A", nach: "B", laenge_m: 3 },
    ]);
    // All three share one key. The first is a variant, so the second one, with length 2, stands
    // for them.
    expect(holeAbschnitt("A|B")?.laenge_m).toBe(2);
    expect(ersterAbschnitt("A")).toBe("A|B");
    expect(abschnitteAmBahnhof("B")).toEqual(["A|B"]);
    // The box comes from the first entry, the variant, yet the section counts because the chosen
    // entry is none.
    expect(abschnitteImKasten(...verlaufskasten("A|B")!)).toEqual(["A|B"]);
  });

  it("findet die Abschnitte eines Ortes und eines Kastens in der Reihenfolge der Daten", () => {
    expect(abschnitteAmBahnhof("B")).toEqual(["A|B", "B|C", "B|Abzweig X"]);
    expect(abschnitteAmBahnhof("Nirgends")).toEqual([]);
    const [laenge, breite] = lageAus(6100, 0);
    // The box has no width and reaches about 111 m north and south of x = 6100. A|B ends at 6000
    // and stays out.
    expect(abschnitteImKasten(laenge, breite - 0.001, laenge, breite + 0.001)).toEqual(["B|C", "B|Abzweig X"]);
    // Keys have a direction: B|A does not find A|B.
    expect([holeAbschnitt("B|A"), verlaufskasten("B|A")]).toEqual([undefined, undefined]);
  });
});
