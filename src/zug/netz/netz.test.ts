/*
 * Checks the assembled network, the line classes and the positions along a segment. Most cases
 * load a tiny network through `setzeTestnetz` and then read the live export `abschnitte`, so the
 * data must be set before the list is read. The last case loads the full test data instead and
 * looks for broken segments in it.
 */
import { beforeEach, describe, expect, it } from "vitest";
import type { Abschnitt, Bauwerk, Hindernis } from "../daten/netzdaten.ts";
import { ladeTestdaten } from "../daten/spieldaten.testhilfe.ts";
import { type Spieldaten, spieldaten } from "../daten/spieldaten.ts";
import { setzeTestnetz } from "../daten/testnetz.testhilfe.ts";
import { achslastTempoKmh, klasseVon, stufeFuerAchslast } from "./linienklassen.ts";
import { abschnitte, meterLage, setzeNetzZusammen, versorgungsPunkte } from "./netz.ts";
import { knoten } from "./schluessel.ts";

/**
 * Defaults for a plain 5000 m segment; fields in `teil` override them.
 */
const strecke = (teil: Partial<Abschnitt>): Abschnitt => ({ von: "Olten", nach: "Aarau", laenge_m: 5000, ...teil });

/** Das Netz aus einem einzigen Abschnitt. */
function aufgebaut(teil: Partial<Abschnitt>, daten: Partial<Spieldaten> = {}): Abschnitt {
  // `daten` is spread last, so a case can add side tables or even replace the segment file.
  setzeTestnetz({ abschnittsDaten: { abschnitte: [strecke(teil)] }, ...daten });
  return abschnitte[0];
}

/**
 * `bei_m` is the middle of the bridge: 2250 with a length of 100 covers 2200 to 2300.
 */
const bruecke = (bei_m: number, laenge_m: number, name = "Aarebrücke"): Bauwerk => ({
  bei_m,
  art: "bruecke",
  laenge_m,
  name,
});
const hindernis = (von_m: number, bis_m: number, art: Hindernis["art"], name?: string): Hindernis => ({
  von_m,
  bis_m,
  art,
  name,
});

describe("Hindernisse und Bauwerke", () => {
  // The first two rows use the same 566 m obstacle on a bridge from 2200 to 2300. Behind the
  // bridge it would cover 2300 to 2866, which fits into 5000 m but not into 2700 m, so there it
  // ends at 2200 and begins at 1634.
  it.each([
    ["rückt hinter die Brücke", 5000, [bruecke(2250, 100)], hindernis(2094, 2660, "schneeverwehung"), [2300, 2866]],
    [
      "rückt davor, wenn dahinter kein Platz ist",
      2700,
      [bruecke(2250, 100)],
      hindernis(2094, 2660, "rutschung"),
      [1634, 2200],
    ],
    ["entfällt auf lauter Brücke", 1000, [bruecke(500, 1000)], hindernis(200, 400, "rutschung"), null],
    ["kürzt, wo es nicht ausweichen kann", 1000, [bruecke(500, 100)], hindernis(0, 1000, "ufer"), [0, 450]],
    [
      "legt eine schwache Brücke genau auf die Brücke",
      5000,
      [bruecke(2000, 60)],
      hindernis(1800, 1900, "baustelle", "Brückenbau"),
      [1970, 2030],
    ],
    ["lässt Murgänge auf Brücken", 5000, [bruecke(2000, 60)], hindernis(1990, 2100, "murgang"), [1990, 2100]],
  ] as const)("%s", (_, laenge_m, bauwerke, stelle, soll) => {
    // The table is `as const`, so its tuples are readonly; the spread makes the mutable array that
    // `Abschnitt` expects.
    const liste = aufgebaut({ laenge_m, bauwerke: [...bauwerke], hindernisse: [stelle] }).hindernisse ?? [];
    expect(liste.map(({ von_m, bis_m }) => [von_m, bis_m])).toEqual(soll ? [soll] : []);
    // Verlegte Stellen heißen weiter nach ihrer ersten Lage, sonst verlöre ein Spielstand seine Reparatur.
    if (soll && soll[0] !== stelle.von_m) expect(liste[0].id).toBe("Olten-Aarau@" + stelle.von_m);
  });

  it("nimmt vermessene Bauwerke nur für dieselbe Länge", () => {
    // Builds a survey that claims the given segment length; the bridge in it stays the same.
    const aufnahme = (laenge_m: number): Partial<Spieldaten> => ({
      bauwerke3dDaten: {
        abschnitte: {
          "Olten|Aarau": { laenge_m, bruecken: [{ name: "Aarebrücke", bei_m: 1010, laenge_m: 80 }], tunnel: [] },
        },
      },
    });
    // The own bridge carries a height the survey lacks, and it stands 10 m away from the surveyed
    // position.
    const eigene = { bauwerke: [{ ...bruecke(1000, 60), hoehe_m: 9 }] };
    expect(aufgebaut(eigene, aufnahme(5001)).bauwerke_3d).toBeUndefined();
    // Position and length come from the survey, the height from the own bridge, and `osm_bei_m`
    // keeps the own position of 1000.
    expect(aufgebaut(eigene, aufnahme(5000)).bauwerke_3d).toMatchObject([
      { bei_m: 1010, laenge_m: 80, hoehe_m: 9, osm_bei_m: 1000 },
    ]);
  });

  it("fügt nachgetragene Hindernisse einmal ein und lässt die Vermerke weg", () => {
    // The same entry is passed twice; the second is dropped because start and kind already exist.
    // `lage` and `grund` are notes that must not reach the finished obstacle.
    const stelle = { von: "Olten", nach: "Aarau", ...hindernis(300, 400, "lawine"), lage: "Hang", grund: "x" };
    const { hindernisse } = aufgebaut({}, { zusatzHindernisse: { stellen: [stelle, stelle] } });
    expect(hindernisse).toEqual([hindernis(300, 400, "lawine")]);
  });

  it("begrenzt schwache Brücken, außer wo schon ein Hindernis liegt", () => {
    const holz = {
      bruecken1903: { bruecken: [{ von: "Olten", nach: "Aarau", name: "Steg", bauart: "holz" as const }] },
    };
    const bauwerke = [bruecke(500, 15, "Steg")];
    // Half of 15 m would be 7.5 m, but the limit reaches at least 10 m to either side of the
    // middle: 490 to 510.
    expect(aufgebaut({ bauwerke }, holz).hindernisse).toEqual([
      { von_m: 490, bis_m: 510, art: "bruecke", name: "Hölzerne Brücke (Steg)", limit_kmh: 40 },
    ]);
    // The building site from 505 to 600 overlaps the range 490 to 510, so no limit is added and
    // the site remains the only obstacle.
    const baustelle = hindernis(505, 600, "baustelle", "Gleisbaustelle");
    expect(aufgebaut({ bauwerke, hindernisse: [baustelle] }, holz).hindernisse).toEqual([baustelle]);
  });
});

it("lässt jedes Wahrzeichen nur am nächsten Abschnitt, Zollhaus und Kleinbauten überall", () => {
  // Both segments get the same three pieces, but only the minster has a known position. It is
  // dropped from Olten - Aarau because Basel - Muttenz lies nearer; the other two have no position
  // to compare and stay on both.
  const stuecke = ["muenster", "zollhaus", "kapelle"].map((was) => ({ bei_m: 100, was }));
  setzeTestnetz({
    abschnittsDaten: {
      abschnitte: [
        strecke({ einzelstuecke: stuecke }),
        strecke({ von: "Basel SBB", nach: "Muttenz", einzelstuecke: stuecke }),
      ],
    },
    wahrzeichenDatei: { wahrzeichen: { muenster: { lage: [7.5925, 47.55639] } } },
  });
  expect(abschnitte.map((a) => a.einzelstuecke?.map(({ was }) => was))).toEqual([
    ["zollhaus", "kapelle"],
    ["muenster", "zollhaus", "kapelle"],
  ]);
});

it("baut aus denselben Daten zweimal dasselbe Netz und lässt die Daten unberührt", () => {
  setzeTestnetz({ elektrisch1903: { strecken: [{ halte: ["Sissach", "Liestal", "Pratteln"] }] } });
  const geladen = spieldaten.abschnittsDaten;
  // The deep copy is taken before the second build; comparing with `geladen` itself would not
  // reveal a change.
  const vorher = structuredClone(geladen);
  // Reads the fields by name, because the getters sit on the class prototype and a spread would
  // not copy them. Reading them also triggers the lazily built parts, so these are compared too.
  const inhalt = ({ von, nach, elektrisch, bauwerke, hindernisse, einzelstuecke }: Abschnitt) => {
    return { von, nach, elektrisch, bauwerke, hindernisse, einzelstuecke };
  };
  expect(setzeNetzZusammen(geladen).map(inhalt)).toEqual(abschnitte.map(inhalt));
  expect(geladen).toEqual(vorher);
  expect(abschnitte.filter((a) => a.elektrisch).map((a) => a.von)).toEqual(["Pratteln", "Liestal", "Olten"]);
});

// The rows cover the order of the sources: a list entry, a main line exception matched by its
// beginning, the year limit on both sides, a railway without a line, an explicit class that beats
// the railway, and a line named like an inherited object member.
it.each([
  [{ linie: "Seetalbahn", bahn: "NOB" }, "lokal"],
  [{ linie: "Rheinische Bahn Nord", bahn: "Preußische Staatsbahn", eroeffnet: 1885 }, "haupt"],
  [{ linie: "Eifelbahn", bahn: "Preußische Staatsbahn", eroeffnet: 1885 }, "neben"],
  [{ linie: "Eifelbahn", bahn: "Preußische Staatsbahn", eroeffnet: 1870 }, "haupt"],
  [{ bahn: "EB" }, "haupt"],
  [{ linie: "Emmental", bahn: "EB", klasse: "lokal" }, "lokal"],
  [{ linie: "constructor", bahn: "" }, "haupt"],
] as const)("Linienklasse von %o ist %s", (abschnitt, klasse) => {
  expect(klasseVon(abschnitt)).toBe(klasse);
});

it("stuft Achslasten an den Grenzen richtig ein", () => {
  expect([12, 12.01, 18, 18.5].map(stufeFuerAchslast)).toEqual([0, 1, 1, 2]);
  expect([0, 1, 2].map(achslastTempoKmh)).toEqual([Number.POSITIVE_INFINITY, 60, 40]);
});

describe("Lage und Versorgung", () => {
  beforeEach(() => setzeTestnetz());

  it("findet Meter auf dem Verlauf und ohne Verlauf auf der Geraden", () => {
    const [pratteln, muttenz] = ["Pratteln", "Muttenz"].map(
      (von) => abschnitte.find((a) => a.von === von) as Abschnitt,
    );
    // A metre far beyond the end is clamped, so the result is the last point of the course.
    expect(meterLage(pratteln, knoten, 99999)).toEqual([7.731, 47.484]);
    const [laenge, breite] = meterLage(muttenz, knoten, 1800) ?? [];
    expect(laenge).toBeCloseTo(7.6695, 6);
    expect(breite).toBeCloseTo(47.528, 6);
  });

  it("stellt den Wasserkran in Fahrtrichtung hinter die Bahnsteigmitte", () => {
    // The platform middle is (100 + 300) / 2 = 200. An offset of 78 puts the Liestal crane at 278,
    // starting 1.6 m earlier at 276.4; Olten has an offset of 120. Sissach must yield no entry.
    const stationen = ["Liestal", "Sissach", "Olten"].map((schluessel) => ({ schluessel, vonM: 100, bisM: 300 }));
    expect(versorgungsPunkte(stationen)).toMatchObject([
      { schluessel: "Liestal", kohle: false, beiM: 278, vonM: 276.4 },
      { schluessel: "Olten", kohle: true, beiM: 320 },
    ]);
  });
});

it("setzt das ganze Netz ohne lose Enden zusammen", async () => {
  await ladeTestdaten();
  expect(abschnitte.length).toBeGreaterThan(5000);
  // Filtering for offenders makes a failure print the segments concerned. `!(a.laenge_m > 0)` also
  // catches NaN and a missing length, which `<= 0` would let through.
  expect(abschnitte.filter((a) => !knoten[a.von] || !knoten[a.nach] || !(a.laenge_m > 0))).toEqual([]);
  for (const { hindernisse = [], laenge_m } of abschnitte) {
    for (const h of hindernisse) expect(h.von_m >= 0 && h.bis_m <= laenge_m && h.von_m <= h.bis_m).toBe(true);
  }
});
