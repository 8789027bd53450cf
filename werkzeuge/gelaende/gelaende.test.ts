import { describe, expect, it } from "vitest";
import type { Punkt } from "../../src/welt/gegend/projektion";
import { entwaessere } from "./abfluss";
import { baueGewaesser } from "./gewaesser";
import { Gitter } from "./gitter";
import { type Gleisnetz, Gleisraster, type Gleiszug } from "./gleise";
import { faellt } from "./laeufe";
import { Brueckenraster, verlegeLauf } from "./uferweg";

function zug(punkt: (k: number) => Punkt, zahl: number): Gleiszug {
  const leer = () => new Uint8Array(zahl);
  return {
    key: "A|B",
    x: Float64Array.from({ length: zahl }, (_, k) => punkt(k)[0]),
    z: Float64Array.from({ length: zahl }, (_, k) => punkt(k)[1]),
    h: new Float32Array(zahl).fill(440),
    art: leer(),
    tief: new Float32Array(zahl),
    band: leer(),
  };
}

const netzAus = (...zuege: Gleiszug[]): Gleisnetz => ({ zuege, bruecken: [], taeler: [], arten: [""] });

describe("Flussläufe", () => {
  it("fallen stetig und bleiben nah an den gemessenen Höhen", () => {
    expect([...faellt([9, 7, 8, 3, 3, 4, 1])].map((h) => Math.round(h * 10) / 10)).toEqual([
      9, 7.5, 7.5, 3.3, 3.3, 3.3, 1,
    ]);
  });

  it("queren das Gleis nur an der Brücke", () => {
    // Das Gleis läuft nach Osten, der Fluss der Karte pendelt darüber hinweg und muss am Ende hinüber.
    const gleise = new Gleisraster(netzAus(zug((k) => [k * 20 - 6000, 0], 1200)), 250, 1);
    const karte = Array.from({ length: 41 }, (_, k): Punkt => [1000 + k * 200, k === 40 ? 700 : -80 + 160 * (k % 2)]);
    karte[0] = [1000, -300];
    const lauf = verlegeLauf(karte, 15, gleise, new Brueckenraster([{ x: 7000, z: 0, laenge: 60 }]));
    const querungen = lauf.slice(1).flatMap(([x, z], k) => (z > 0 !== lauf[k][1] > 0 ? [x] : []));
    expect(querungen).toHaveLength(1);
    expect(Math.abs(querungen[0] - 7000)).toBeLessThan(150);
  });

  it("sammeln ihr Einzugsgebiet bis zur Mündung", () => {
    const boden = new Gitter(0, 0, 1000, 9, 9);
    for (let i = 0; i < 81; i++) boden.werte[i] = 100 + 10 * (i % 9) + 5 * Math.abs(Math.floor(i / 9) - 4);
    const { ab, km2 } = entwaessere(boden, (zelle) => zelle === 36);
    expect(km2[36]).toBeGreaterThan(30);
    let schritte = 0;
    for (let zelle = 43; ab[zelle] >= 0; zelle = ab[zelle]) schritte++;
    expect(schritte).toBe(7);
  });
});

describe("Seen", () => {
  it("enden am Gleis: was dahinter liegt, ist Land", () => {
    const ring: [number, number][] = [
      [0, 0],
      [6000, 0],
      [6000, 3000],
      [0, 3000],
    ];
    const gleise = new Gleisraster(netzAus(zug((k) => [-1000 + k * 20, 2700], 400)), 250, 1);
    const grob = new Gitter(-2000, -2000, 1000, 12, 10);
    grob.werte.fill(430);
    const [see] = baueGewaesser(
      [{ name: "Testsee", ring }],
      [],
      new Gitter(0, 0, 1, 1, 1),
      (x, z) => [x, z],
      grob,
      gleise,
    );
    expect(see.ufer.lies(3000, 1500)).toBeLessThan(-500);
    expect(see.ufer.lies(3000, 2850)).toBeGreaterThan(0);
    expect(see.ufer.lies(3000, 2550)).toBeLessThan(0);
    expect(see.spiegel).toBeLessThan(440);
  });
});
