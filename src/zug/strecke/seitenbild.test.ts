/*
 * Checks where landmarks stand in the side picture and when that picture flips between east and
 * west. The landmark tests hand small made-up plans to `platziereWahrzeichen` and compare parallax
 * and centre. The direction tests build a `Strecke` from points in kilometres, drive along it in
 * steps of a tenth of a second and watch `umklappNr`. Building such a route replaces the shared
 * game data, so the data of the latest route is the one in force.
 */
import { beforeEach, describe, expect, it } from "vitest";
import type { Lagepunkt } from "../daten/netzdaten.ts";
import { leereAlleSpieldaten, setzeSpieldaten } from "../daten/spieldaten.ts";
import { fuehreBildRichtung, klappeBildUm, richteBildAus } from "./bildrichtung.ts";
import { platziereWahrzeichen, SEITENBILD_EBENEN } from "./seitenbild.ts";
import { Strecke } from "./strecke.ts";
import type { Planlandschaft, Streckenplan } from "./streckenplan.ts";

const band = (art: Planlandschaft["art"], vonM: number, bisM: number, mehr: Partial<Planlandschaft> = {}) => ({
  art,
  vonM,
  bisM,
  ...mehr,
});

/**
 * Holds just a few fields and is cast past the type check; a test that reaches code reading other
 * plan fields must add them here.
 */
const planMit = (...landschaft: Planlandschaft[]) =>
  ({ landschaft, bauwerke: [], vorlaufM: 0, laengeM: 20_000 }) as unknown as Streckenplan;

describe("Wahrzeichen im Seitenbild", () => {
  // `platziereWahrzeichen` reads only `was` and `beiM`; the default of 5000 lies well inside the
  // 20 km plan.
  const ort = (was: string, plan: Streckenplan, beiM = 5000) => platziereWahrzeichen(plan, { was, bei_m: beiM, beiM });

  it("stehen so fern, wie Landschaft und Höhe es verlangen", () => {
    const land = planMit(band("feld_offen", 0, 20_000));
    const see = planMit(band("see", 0, 20_000));
    const ufer = planMit(band("ufer", 0, 20_000));
    expect(ort("kapelle", land)).toBeNull();
    expect(ort("zytturm", land)).toEqual({ parallaxe: 0.2, mitteM: 5000 });
    // A lake beside the track rules out the planes behind it, so the tower moves from plane 0 to
    // plane 3.
    expect(ort("zytturm", see)?.parallaxe).toBe(0.8);
    // With the lake behind the wood, one plane forward is enough: plane 1, 0.36.
    expect(ort("zytturm", planMit(band("wald_licht", 0, 20_000, { seeHinten: true })))?.parallaxe).toBe(0.36);
    expect(ort("kapellbruecke", ufer)?.parallaxe).toBe(0.58);
    // Eine Burg bleibt ganz im Bild, ein hoher Dom am See rückt in die Ferne.
    expect(ort("ehrenbreitstein", see)!.parallaxe).toBeCloseTo(102 / (137.5 * 18));
    // At 0.8 a building may be about 54 m high, (196 - 20 + 600) / (18 * 0.8). Anything taller
    // cannot step back into the lake and goes to the distance, where 0.19 is the upper limit.
    expect(ort("koelner_dom", see)!.parallaxe).toBe(0.19);
    expect(ort("muengstener_bruecke", land)!.parallaxe).toBe(0.1);
  });

  it("beginnen am Gleis, wo sie dort gebaut sind", () => {
    // Half of the 8 m width is added to 5000, because the building begins at the track.
    expect(ort("obertor", planMit())).toEqual({ parallaxe: 0.36, mitteM: 5004 });
  });

  it("sehen einen kurzen Tunnel zwischen zwei Seen als See", () => {
    const mitTunnel = (bis: number) =>
      planMit(band("see", 0, 4500), band("tunnel", 4500, bis), band("see", bis, 20_000));
    // The tunnel from 4500 to 5300 is 800 m long, within the 1000 m limit, and counts as lake. At
    // 5700 it is 1200 m and shows wood, so the tower returns to plane 0.
    expect(ort("zytturm", mitTunnel(5300))?.parallaxe).toBe(0.8);
    expect(ort("zytturm", mitTunnel(5700))?.parallaxe).toBe(0.2);
  });

  it("weichen einem breiten Fluss aus", () => {
    const rhein = planMit(band("ufer", 0, 10_000, { fluss: "Rhein" }), band("feld_offen", 10_000, 20_000));
    expect(ort("zytturm", rhein)!.parallaxe).toBeLessThan(SEITENBILD_EBENEN[0].parallaxe);
    expect(ort("zytturm", rhein, 15_000)!.parallaxe).toBe(0.2);
  });
});

/** Strecke entlang der Punkte; ein Grad Länge sind am Äquator 111,32 km. */
function streckeUeber(...punkteKm: [ost: number, nord: number][]): Strecke {
  leereAlleSpieldaten();
  // Kilometres become degrees near the equator, where both axes scale almost alike: 10 km east is
  // about 0.09 degrees.
  const punkte = punkteKm.map(([ost, nord]): Lagepunkt => [ost / 111.32, nord / 110.54]);
  // The course is stored from B to A, hence the reversed points, while the route itself runs from
  // A to B.
  setzeSpieldaten({
    bahnhofsDaten: { bahnhoefe: { A: {}, B: {} } },
    verlaufDaten: { abschnitte: { "B|A": punkte.toReversed() } },
  });
  let laengeM = 0;
  for (let i = 1; i < punkteKm.length; i++) {
    laengeM += 1000 * Math.hypot(punkteKm[i][0] - punkteKm[i - 1][0], punkteKm[i][1] - punkteKm[i - 1][1]);
  }
  const strecke = new Strecke();
  strecke.laengeM = laengeM;
  strecke.segmente = [
    { type: "station", start: 0, end: 0, params: { name: "A" } },
    { type: "station", start: laengeM, end: laengeM, params: { name: "B" } },
  ];
  return strecke;
}

describe("Bildrichtung", () => {
  /** Fährt mit 20 m/s und nennt die Meter, an denen das Bild umklappt. */
  function fahre(strecke: Strecke, vonM: number, bisM: number, v = 20): number[] {
    const geklappt: number[] = [];
    // The step must match the 0.1 s passed below: 20 m/s gives 2 m per call.
    for (let m = vonM; m <= bisM; m += v / 10) {
      const vorher = strecke.umklappNr;
      fuehreBildRichtung(strecke, m, 0.1, v);
      if (strecke.umklappNr !== vorher) geklappt.push(m);
    }
    return geklappt;
  }
  let kehre: Strecke;
  // Driving changes the route's state, so each test gets a new one.
  beforeEach(() => {
    kehre = streckeUeber([0, 0], [10, 0.5], [0, 1]);
  });

  it("folgt der Lage der Strecke und sonst ihrem Profil", () => {
    const nachOsten = (strecke: Strecke, m: number) => {
      // Set to false beforehand, so a true result has to come from the course. The line due north
      // has no east or west and stays false.
      strecke.nachOstenNachLage = false;
      richteBildAus(strecke, m);
      return strecke.nachOsten;
    };
    expect(nachOsten(kehre, 2000)).toBe(true);
    expect(nachOsten(kehre, 15_000)).toBe(false);
    expect(nachOsten(streckeUeber([0, 0], [0.5, 5], [5, 7]), 0)).toBe(true);
    expect(nachOsten(streckeUeber([0, 0], [0, 30]), 0)).toBe(false);
  });

  it("klappt genau am Wendepunkt um, aber nicht bei einer Wende am Prellbock", () => {
    const [geklappt, ...weitere] = fahre(kehre, 0, 19_000);
    // Each leg measures hypot(10, 0.5) km, about 10,012 m, which is where the course turns back
    // west.
    expect(Math.abs(geklappt - 10_012)).toBeLessThan(60);
    expect(weitere).toEqual([]);
    expect(kehre.nachOsten).toBe(false);

    const mitWende = streckeUeber([0, 0], [10, 0.5], [0, 1]);
    // The turning zone encloses the bend at 10,012 m, so driving through leaves the picture alone;
    // `klappeBildUm` then makes the one counted flip.
    mitWende.wenden = [{ bahnhof: "X", vonM: 9900, bisM: 10_100, prellbockM: 10_110 }];
    mitWende.wendeFreiM = 10_110;
    fahre(mitWende, 8000, 10_400);
    expect(mitWende.umklappNr).toBe(0);
    klappeBildUm(mitWende, 10_400);
    expect([mitWende.nachOsten, mitWende.umklappNr]).toEqual([false, 1]);
  });

  it("klappt um, wenn der Zug lange gegen das Bild fährt", () => {
    const gerade = streckeUeber([0, 0], [20, 0]);
    fahre(gerade, 0, 10);
    // Turned against the travel direction by hand; the flip is expected after roughly 2300 to 2500
    // m, about two minutes at this speed.
    gerade.nachOsten = false;
    const [m] = fahre(gerade, 10, 8000);
    expect(m).toBeGreaterThan(2300);
    expect(m).toBeLessThan(2500);
  });

  it("steht still, solange der Zug steht, und zählt keinen Sprung", () => {
    fahre(kehre, 9000, 9010);
    // 3000 steps of 0.1 s are five minutes at a standstill.
    for (let i = 0; i < 3000; i++) fuehreBildRichtung(kehre, 9010, 0.1, 0);
    expect(kehre.umklappNr).toBe(0);
    fuehreBildRichtung(kehre, 15_000, 0.1, 20);
    expect([kehre.nachOsten, kehre.umklappNr]).toEqual([false, 0]);
  });

  it("achtet nicht auf eine kurze Schleife", () => {
    // The course runs back west for about 2 km, from 10 to 8, which is too short for a flip.
    expect(fahre(streckeUeber([0, 0], [10, 0], [8, 0.3], [20, 1]), 0, 20_000)).toEqual([]);
  });
});
