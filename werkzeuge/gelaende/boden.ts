// Der gewachsene Boden in der Ebene der Kacheln, alle 100 m: ohne das Rauschen der Messung und ohne spätere Gruben.
import { MASCHEN, NAH_KACHEL_M, NAH_SCHRITT_M } from "../../src/welt/gegend/gelaendekacheln.ts";
import { erzeugeAbbildung, type Punkt } from "../../src/welt/gegend/projektion.ts";
import { glatt } from "../../src/welt/glatt.ts";
import { zellSchluessel } from "../../src/welt/zellen.ts";
import tagebaue from "../daten/tafeln/tagebaue.json";
import type { Hoehenmodell } from "./feinhoehen.ts";
import { Gitter } from "./gitter.ts";

export const { zuLage, zuLonLat } = erzeugeAbbildung();
/** Punkte je Kante einer Kachel */
export const ZEILE = MASCHEN + 1;

const GRADNETZ = { ab: -1_100_000, schritt: 3200, punkte: 690 } as const;
const SAUM = 6;
/** Darunter sind Buckel Baumkronen, Dächer und Messfehler, darüber sind sie Land. */
const RAUSCHEN_M = [1.2, 4] as const;
/** So viel darf der Boden über einer Grube von der Ebene ihres Randes abweichen. */
const GRUBE_SPIEL_M = 5;
const GRUBE_RAND = 1.25;

/** Ein Tagebau samt Halden und die Ebene, in der das Land um ihn liegt. */
interface Grube {
  x: number;
  z: number;
  radius: number;
  mitte: number;
  gx: number;
  gz: number;
}

export class Boden {
  private readonly kacheln = new Map<number, Gitter>();
  private readonly laengen: Gitter;
  private readonly breiten: Gitter;
  private readonly gruben: Grube[];
  private letzte: Gitter | undefined;

  constructor(readonly modell: Hoehenmodell) {
    // Die Umkehr der Abbildung ist teuer; zwischen den Knoten eines Gradnetzes irrt die Gerade um keinen Meter.
    const { ab, schritt, punkte } = GRADNETZ;
    this.laengen = new Gitter(ab, ab, schritt, punkte, punkte);
    this.breiten = this.laengen.neben();
    for (let c = 0; c < punkte * punkte; c++)
      [this.laengen.werte[c], this.breiten.werte[c]] = zuLonLat(this.laengen.zellenX(c), this.laengen.zellenZ(c));
    this.gruben = Object.values(tagebaue).map(([laenge, breite, km]) =>
      this.vermesseGrube(zuLage(laenge, breite), km * 1000),
    );
  }

  /** Höhe, wie sie gemessen wurde, auch fern der Kacheln. */
  roh(x: number, z: number): number {
    return this.modell.hoehe(this.laengen.linear(x, z), this.breiten.linear(x, z));
  }

  messwert(x: number, z: number): number {
    return this.modell.messwert(this.laengen.linear(x, z), this.breiten.linear(x, z));
  }

  istFein(x: number, z: number): boolean {
    return this.modell.istFein(this.laengen.linear(x, z), this.breiten.linear(x, z));
  }

  grobheit(x: number, z: number): number {
    return this.modell.grobheit(this.laengen.linear(x, z), this.breiten.linear(x, z));
  }

  private vermesseGrube([x, z]: Punkt, radius: number): Grube {
    const weit = radius * GRUBE_RAND;
    const winkel = Array.from({ length: 48 }, (_, k) => (k * Math.PI) / 24);
    const rand = winkel.map((w) => this.roh(x + weit * Math.cos(w), z + weit * Math.sin(w)));
    const mitte = rand.toSorted((a, b) => a - b)[rand.length / 2];
    // Der Rand streift oft die nächste Grube: Ausreißer zählen nur gekappt.
    const gefaelle = (welle: (w: number) => number) =>
      rand.reduce((summe, h, k) => summe + Math.min(25, Math.max(-25, h - mitte)) * welle(winkel[k]), 0) / (24 * weit);
    return { x, z, radius, mitte, gx: gefaelle(Math.cos), gz: gefaelle(Math.sin) };
  }

  private fuelleGruben(gitter: Gitter): void {
    const halb = (gitter.breite * gitter.schritt) / 2;
    for (const { x, z, radius, mitte, gx, gz } of this.gruben) {
      if (Math.max(Math.abs(gitter.x0 + halb - x), Math.abs(gitter.z0 + halb - z)) > halb + radius * GRUBE_RAND)
        continue;
      for (let c = 0; c < gitter.werte.length; c++) {
        const [dx, dz] = [gitter.zellenX(c) - x, gitter.zellenZ(c) - z];
        const innen = 1 - glatt(radius, radius * GRUBE_RAND, Math.hypot(dx, dz));
        const ueber = gitter.werte[c] - (mitte + gx * dx + gz * dz);
        gitter.werte[c] -= innen * (ueber - GRUBE_SPIEL_M * Math.tanh(ueber / (3 * GRUBE_SPIEL_M)));
      }
    }
  }

  private baueKachel(i: number, j: number): Gitter {
    const weite = ZEILE + 2 * SAUM;
    const saumM = SAUM * NAH_SCHRITT_M;
    const roh = new Gitter(i * NAH_KACHEL_M - saumM, j * NAH_KACHEL_M - saumM, NAH_SCHRITT_M, weite, weite);
    for (let b = 0; b < weite; b++)
      for (let a = 0; a < weite; a++)
        roh.werte[b * weite + a] = this.roh(roh.x0 + a * NAH_SCHRITT_M, roh.z0 + b * NAH_SCHRITT_M);
    this.fuelleGruben(roh);
    const weich = roh.weich(3).werte;
    const rauheit = roh.neben(roh.werte.map((h, c) => Math.abs(h - weich[c]))).weich(3).werte;
    const kachel = new Gitter(i * NAH_KACHEL_M, j * NAH_KACHEL_M, NAH_SCHRITT_M, ZEILE, ZEILE);
    for (let b = 0; b < ZEILE; b++) {
      for (let a = 0; a < ZEILE; a++) {
        const c = (b + SAUM) * weite + a + SAUM;
        kachel.werte[b * ZEILE + a] =
          weich[c] + (roh.werte[c] - weich[c]) * glatt(RAUSCHEN_M[0], RAUSCHEN_M[1], rauheit[c]);
      }
    }
    return kachel;
  }

  /** Die Kachel entsteht bei der ersten Frage; wer ihre Werte ändert, ändert den Boden. */
  kachel(i: number, j: number): Gitter {
    let kachel = this.kacheln.get(zellSchluessel(i, j));
    if (!kachel) {
      kachel = this.baueKachel(i, j);
      this.kacheln.set(zellSchluessel(i, j), kachel);
    }
    return kachel;
  }

  hoehe(x: number, z: number): number {
    let k = this.letzte;
    if (!k || x < k.x0 || z < k.z0 || x > k.x0 + NAH_KACHEL_M || z > k.z0 + NAH_KACHEL_M) {
      k = this.kachel(Math.floor(x / NAH_KACHEL_M), Math.floor(z / NAH_KACHEL_M));
      this.letzte = k;
    }
    return k.linear(x, z);
  }

  /** Gefälle in Metern je Meter, über 200 m gemessen. */
  hang(x: number, z: number): number {
    const d = NAH_SCHRITT_M;
    return (
      Math.hypot(this.hoehe(x + d, z) - this.hoehe(x - d, z), this.hoehe(x, z + d) - this.hoehe(x, z - d)) / (2 * d)
    );
  }
}
