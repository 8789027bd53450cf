/*
 * Checks the world model on small invented networks whose distances and heights can be worked out
 * by hand. Before each test a network with one crossing is set up, and tests that need another
 * replace it before building their model. The groups cover the route with its samples and portals,
 * the ground beside the track, crossing lines, rivers, and a model built without a region. Several
 * expectations rest on ground 0.4 m below the track, so 399.6 stands for a track at 400.
 */
import { beforeEach, describe, expect, it } from "vitest";
import { setzeTestwelt, testgegend } from "./gegend/gegend.testhilfe.ts";
import { bahnhofsplatz } from "./gleis/bahnhofsplatz.ts";
import { streckenAbstand } from "./gleis/netzindex.ts";
import { type Bodenprobe, probiereBoden, UNTER_DEM_GLEIS_M } from "./land/bodenprobe.ts";
import { flusslaufVon } from "./land/landklassen.ts";
import { baueWeltmodell } from "./weltmodell.ts";

const flach = () => 400;

/** West–Ost-Linie von A nach C, darüber bei x = 2000 eine zweite von Nord nach Süd. */
function kreuzung(hoeheOben: number, winkel = 0) {
  // The slant moves N and S by the same amount in opposite directions, so the lines still meet at
  // (2000, 0) and only their angle changes.
  setzeTestwelt(
    {
      A: { x: 0, z: 0, hoehe: 400 },
      B: { x: 4000, z: 0, hoehe: 400 },
      C: { x: 8000, z: 0, hoehe: 400 },
      N: { x: 2000 + winkel, z: -2000, hoehe: hoeheOben },
      S: { x: 2000 - winkel, z: 2000, hoehe: hoeheOben },
    },
    [
      { von: "A", nach: "B", bauwerke: [{ art: "tunnel", bei_m: 3400, laenge_m: 400 }] },
      { von: "B", nach: "C" },
      { von: "N", nach: "S" },
    ],
  );
}

beforeEach(() => kreuzung(409));

describe("Strecke aus Netzstücken", () => {
  it("reiht die Stücke, übersetzt Meter und kennt Portale", () => {
    const m = baueWeltmodell(testgegend(["A", "B", "C"], flach, { geradeVorM: 100 }), "netz:A|C|0");
    expect(m.NETZ_AN).toBe(true);
    // The length is the 100 m of lead plus twice 4000 m. At one sample every 2 m this makes 4050
    // steps.
    expect([m.LAENGE, m.N, m.STUECKE]).toEqual([8100, 4050, 5]);
    // The end of the range is exclusive: 4050 steps have 4051 samples.
    expect(m.stueckBereich(4)).toEqual([4000, 4051]);
    // Play metres start at the first station, so they lie 100 m behind the metres of the track.
    expect([m.S0, m.S1, m.spielZuS(0), m.spielZuS(4000)].map(Math.round)).toEqual([100, 8100, 100, 4100]);
    expect(m.sZuKette(m.ketteZuS(1234))).toBeCloseTo(1234, 6);
    // Vor dem ersten Bahnhof läuft das Gleis gerade weiter.
    expect([m.gx[0], m.gz[0]].map(Math.round)).toEqual([-100, 0]);
    expect(m.amGleis(3200, 0)).toMatchObject({ tu: 1, pn: 0, portal: false });
    expect(m.amGleis(2980, 0)).toMatchObject({ tu: 0, pn: 10, portal: false });
    expect(m.amGleis(3006, 0)).toMatchObject({ tu: 1, portal: true });
    // The line from N to S runs through this very point, yet the answer concerns the route alone.
    // Instead of the true 900 m it gives a far larger value.
    expect(m.amGleis(2000, 900).d).toBeGreaterThan(1e5);
  });

  it("wirft, wo der Verlauf eines Abschnitts fehlt", () => {
    // The network has A–B and B–C but no section that joins A and C directly.
    expect(() => baueWeltmodell(testgegend(["A", "C"], flach), "x")).toThrow("kein Verlauf A-C");
  });
});

describe("Boden am Gleis", () => {
  it("liegt am Gleis auf dem Planum und geht sanft ins Land über", () => {
    const m = baueWeltmodell(
      testgegend(["A", "B", "C"], (x) => 400 + 12 * Math.sin(x / 300)),
      "x",
    );
    for (let x = 300; x < 1700; x += 170) {
      // The land swings by up to 12 m around 400, but near the track the ground must not follow
      // it.
      for (const z of [0, 5, -8]) expect(m.hoehe(x, z).h).toBeCloseTo(399.6, 3);
      let vorige = m.hoehe(x, 0).h;
      for (let z = 1; z < 140; z++) {
        const { h } = m.hoehe(x, z);
        // Walking away from the track in steps of 1 m must not meet a ledge.
        expect(Math.abs(h - vorige)).toBeLessThan(0.7);
        vorige = h;
      }
      // At 139 m from the track the natural land is reached again.
      expect(vorige).toBeCloseTo(400 + 12 * Math.sin(x / 300), 2);
    }
  });

  // One case puts the land 6 m below the track and the other 8 m above it, so the site has to be
  // filled in one and cut in the other.
  it.each([394, 408])("ist am Empfangsgebäude eben, auch wo das Land auf %i m liegt und ein Bach fließt", (landM) => {
    // The stream runs parallel to the track at z = -16 and would pass straight by station B at x =
    // 4000.
    const p: [number, number][] = [3000, 5000].map((x) => [x, -16]);
    const fluesse = [{ p, b: 8, art: "river", kanal: false } as const];
    const m = baueWeltmodell(
      testgegend(["A", "B", "C"], () => landM, { fluesse }),
      "x",
      true,
    );
    const { x, z, halb, tief, tx, seite } = bahnhofsplatz(m.G!, "B")!;
    for (const laengs of [-halb, 0, halb]) {
      // The product of tx and seite gives the sign of the direction that leads from the front of
      // the site to its back.
      for (const hinten of [0, tief / 2, tief])
        expect(m.hoehe(x + laengs, z + tx * seite * hinten).h).toBeCloseTo(399.6, 3);
    }
    const wasserBei = (laengs: number) => {
      const probe = {} as Bodenprobe;
      probiereBoden(m, x + laengs, -16, 10, probe);
      return probe.kante > 0;
    };
    // No water at the building itself, but the stream is still there 200 m along the line.
    expect([0, 200].map(wasserBei)).toEqual([false, true]);
  });

  it("deckt Tunnel zu und öffnet ihre Portale", () => {
    const m = baueWeltmodell(testgegend(["A", "B", "C"], flach), "x");
    // Above the tunnel the ground lies 11.5 m higher than the usual 399.6, while just inside the
    // portal it stays level with the track bed.
    expect(m.hoehe(3200, 0)).toEqual({ h: 399.6 + 11.5, d: 40 });
    expect(m.hoehe(3002, 0).h).toBeCloseTo(399.6, 3);
    // Sonst hielte der Boden den Fels über dem Portal für einen Damm.
    const probe = {} as Bodenprobe;
    probiereBoden(m, 3200, 0, 10, probe);
    expect(probe.gleisM).not.toBe(UNTER_DEM_GLEIS_M);
  });
});

describe("Linien, die sich kreuzen", () => {
  // Sets up the crossing anew, so height and slant apply to this model instead of the default of
  // 409.
  const bogenBei = (hoehe: number, winkel = 0) => {
    kreuzung(hoehe, winkel);
    const m = baueWeltmodell(testgegend(["A", "B", "C"], flach), "x");
    m.netzVorbereiten(0, -1000, 4000, 1000);
    return m.netzBoegen("N|S");
  };

  it("bekommen einen Bogen, wenn Höhe und Winkel passen", () => {
    expect(bogenBei(409)).toMatchObject([{ oben: "N|S", unten: "A|B", hOben: 409, hUnten: 400 }]);
    // Clearances of 4 m and 20 m both give no arch, whereas the 9 m above does.
    expect(bogenBei(404)).toEqual([]);
    expect(bogenBei(420)).toEqual([]);
    // 7° gegen die untere Linie
    expect(bogenBei(409, 1990 * 8)).toEqual([]);
  });

  it("lassen die untere Linie frei und tragen die obere auf einem Damm", () => {
    const m = baueWeltmodell(testgegend(["A", "B", "C"], flach), "x");
    m.netzVorbereiten(0, -1000, 4000, 1000);
    expect(m.hoehe(2000, 0).h).toBeCloseTo(399.6, 2);
    // 30 m beside the lower line the ground already carries the upper one: 409 - 0.4 = 408.6.
    expect(m.hoehe(2000, 30).h).toBeCloseTo(408.6, 2);
    const marken = m.netzRechnen("N|S")!;
    m.setzeNetz("N|S", marken.bruecke, marken.tunnel, marken.boden);
    // The upper line passes only 12 m away, but the route keeps its own height and gets no bridge
    // mark.
    expect(m.amGleis(2012, 1)).toMatchObject({ br: 0, h: 400 });
    // The middle sample of N–S lies over the crossing. Its mark is 2, while a bridge over a river
    // is marked 1.
    expect(marken.bruecke[Math.round(marken.bruecke.length / 2)]).toBe(2);
    expect(m.boegenNah(2000, 100, 150)).toHaveLength(1);
  });
});

describe("Flüsse", () => {
  const fluss = { p: [[1000, -1500] as [number, number], [1000, 1500] as [number, number]], b: 40 };
  const gegend = () =>
    testgegend(["A", "B", "C"], (_, z) => 400 - (z + 1500) / 1000, {
      fluesse: [{ ...fluss, art: "river", kanal: false }],
    });

  it("fallen, graben ihr Bett und bekommen eine Brücke unter dem Gleis", () => {
    const m = baueWeltmodell(gegend(), "x", true);
    let voriger = Infinity;
    for (let z = -1400; z < 1400; z += 100) {
      const { s, t } = m.flussBett(1000, z)!;
      // The level may not rise downstream, apart from a tolerance of 1 cm.
      expect(s).toBeLessThanOrEqual(voriger + 0.01);
      expect(t).toBeGreaterThan(4);
      voriger = s;
    }
    // The land alone would lie at 397.8 here, so a value below 396 shows the bed.
    expect(m.hoehe(1000, 700).h).toBeLessThan(396);
    expect(m.imFluss(1000, 700)).toBe(true);
    // The river is 40 m wide and its bank lies at x = 1020, 5 m from this point.
    expect(m.wasserKante(1015, 700)).toBeCloseTo(5, 1);
    expect(m.wasserLage(1000, 1e6, 0)).toEqual([999, 1, 0, -3]);

    const { bruecke, tunnel, boden } = m.netzRechnen("A|B")!;
    // Sample 500 lies 1000 m along the section, right over the river. The samples 200 m before and
    // after it must stay free.
    expect([400, 500, 600].map((k) => bruecke[k])).toEqual([0, 1, 0]);
    m.setzeNetz("A|B", bruecke, tunnel, boden);
    expect(m.bruecke[500]).toBe(1);
    expect(m.hoehe(1000, 0).h).toBeLessThan(398);
  });

  it("bekommen nur eine kurze Brücke, wo sie fast neben der Bahn laufen", () => {
    // The canal climbs only 246 m in z over 1600 m in x and meets the track at a very flat angle.
    const schraeg = { p: [[200, -121] as [number, number], [1800, 125] as [number, number]], b: 12 };
    const g = testgegend(["A", "B", "C"], () => 396, { fluesse: [{ ...schraeg, art: "canal", kanal: true }] });
    const { bruecke } = baueWeltmodell(g, "x", true).netzRechnen("A|B")!;
    const proben = bruecke.reduce((summe, marke) => summe + marke, 0);
    expect(proben).toBeGreaterThan(5);
    // Samples are 2 m apart, so twice the sum of the marks is the bridge length in metres.
    expect(proben * 2).toBeLessThan(80);
  });

  it("sind auch als schmaler Bach in jeder Schleife überall zu finden", () => {
    const p = Array.from({ length: 60 }, (_, k): [number, number] => [1000 + 60 * Math.sin(k / 3), 300 + 25 * k]);
    const bach = { p, b: 8, art: "river", kanal: false } as const;
    const m = baueWeltmodell(testgegend(["A", "B", "C"], flach, { fluesse: [bach] }), "x", true);
    const { glatt } = flusslaufVon(bach);
    let schlimmste = 0;
    // The first and last five points of the smoothed course are left out.
    for (const [x, z] of glatt.slice(5, -5)) {
      for (const neben of [-3, 0, 3]) {
        // The reference is the distance to the nearest of all pieces, worked out without the
        // cells. After slice(1), index k pairs each point with the one before it.
        const zumStueck = glatt.slice(1).map((b, k) => streckenAbstand(x + neben, z + 3, ...glatt[k], ...b));
        const gefunden = Math.abs(m.wasserLage(x + neben, z + 3, 0)[0]);
        schlimmste = Math.max(schlimmste, Math.abs(gefunden - Math.min(...zumStueck)));
      }
    }
    // Eine Lücke zwischen zwei Zellen misst ein Vielfaches davon.
    expect(schlimmste).toBeLessThan(3);
  });

  it("wiegen nur, wo sie fließen: Jeder Faden hält Dutzende Blöcke", () => {
    const { platz, s, lauf, g } = baueWeltmodell(gegend(), "x", true).flussBlock(0, 0)!;
    const zellen = platz.reduce((summe, wert) => summe + (wert > 0 ? 1 : 0), 0);
    expect([s.length, lauf.length]).toEqual([zellen, zellen]);
    // Each piece of the course takes ten numbers in g, and the highest index in lauf must be the
    // last piece.
    expect(Math.max(...lauf)).toBe(g.length / 10 - 1);
    expect(platz.byteLength + s.byteLength + lauf.byteLength + g.byteLength).toBeLessThan(40_000);
  });

  it("kennt ohne eigene Rechnung nur gemeldete Blöcke", () => {
    const rechner = baueWeltmodell(gegend(), "x", true);
    const leser = baueWeltmodell(gegend(), "x");
    // A block can be in three states: undefined while nothing is known, null when it is known to
    // have no river, and otherwise its data. Calling the setter without a value makes the block
    // unknown again.
    expect(leser.flussBlock(0, 0)).toBeUndefined();
    expect(leser.flussBett(1000, 700)).toBeNull();
    leser.setzeFlussBlock(0, 0, rechner.flussBlock(0, 0));
    expect(leser.flussBett(1000, 700)).toEqual(rechner.flussBett(1000, 700));
    leser.setzeFlussBlock(0, 0, null);
    expect(leser.flussBlock(0, 0)).toBeNull();
    leser.setzeFlussBlock(0, 0);
    expect(leser.flussBlock(0, 0)).toBeUndefined();
  });
});

describe("ohne Gegend", () => {
  it("baut die Strecke aus der Ersatzkette", () => {
    const namen = ["Basel SBB", "Abzweig Basel SBB Ost", "Muttenz", "Liestal"];
    // The network set up before each test does not contain these stations, so the build fails at
    // the first section.
    expect(() => baueWeltmodell(null, "ersatz")).toThrow("kein Verlauf Basel SBB-Abzweig Basel SBB Ost");
    setzeTestwelt(
      Object.fromEntries(namen.map((name, i) => [name, { x: i * 1500, z: i * i * 90, hoehe: 300 }])),
      namen.slice(1).map((nach, i) => ({ von: namen[i], nach })),
    );
    const m = baueWeltmodell(null, "ersatz");
    expect([m.NETZ_AN, m.VOR, m.NACH, m.KEHREN_S.length]).toEqual([false, null, null, 0]);
    // The three sections advance 1500 m each in x, and their offsets in z make them slightly
    // longer.
    expect(m.LAENGE).toBeGreaterThan(4500);
    expect(m.hoehe(m.gx[700], m.gz[700]).h).toBeCloseTo(m.gh[700] - 0.4, 2);
    expect(m.gleisFerne(m.gx[700], m.gz[700] + 3000)).toBeGreaterThan(2000);
  });
});
