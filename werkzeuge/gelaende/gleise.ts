// Das Gleis des ganzen Netzes, wie es das Spiel legt: Das Gelände richtet sich nach ihm, nicht umgekehrt.

import type { Projektion } from "../../src/welt/gegend/projektion";
import { holeNetzgleisform } from "../../src/welt/gleis/netzgleis";
import { holeAbschnitt } from "../../src/welt/gleis/netzindex";
import { spieldaten } from "../../src/zug/daten/spieldaten";

/** 0 frei, 1 Tunnel, 2 hohe Brücke */
export type Gleisart = 0 | 1 | 2;

/** Ein Abschnitt, alle 20 m ein Punkt. */
export interface Gleiszug {
  key: string;
  x: Float64Array;
  z: Float64Array;
  h: Float32Array;
  art: Uint8Array;
  /** im Tunnel: Meter bis zum nächsten Portal */
  tief: Float32Array;
  /** Landschaft je Punkt, Nummer in `arten` */
  band: Uint8Array;
}

/** Mitte einer Brücke über Wasser: nur dort darf ein Fluss das Gleis queren. */
export interface Wasserbruecke {
  x: number;
  z: number;
  laenge: number;
}

export interface Talbruecke {
  x: number;
  z: number;
  /** Richtung des Gleises */
  dx: number;
  dz: number;
  gleisM: number;
  hoehe: number;
  laenge: number;
}

export interface Gleisnetz {
  zuege: Gleiszug[];
  bruecken: Wasserbruecke[];
  taeler: Talbruecke[];
  arten: string[];
}

const JEDE = 10;
const PUNKT_M = 20;

export function legeGleisnetz(zuLage: Projektion, drin: (laenge: number, breite: number) => boolean): Gleisnetz {
  const netz: Gleisnetz = { zuege: [], bruecken: [], taeler: [], arten: [] };
  for (const [key, verlauf] of Object.entries(spieldaten.verlaufDaten.abschnitte)) {
    const abschnitt = holeAbschnitt(key);
    if (abschnitt?.variante || !verlauf.some(([laenge, breite]) => drin(laenge, breite))) continue;
    const g = holeNetzgleisform(zuLage, key);
    if (!g) continue;
    const zahl = Math.floor(g.n / JEDE) + 1;
    const zug: Gleiszug = {
      key,
      x: new Float64Array(zahl),
      z: new Float64Array(zahl),
      h: new Float32Array(zahl),
      art: new Uint8Array(zahl),
      tief: new Float32Array(zahl),
      band: new Uint8Array(zahl),
    };
    const baender = abschnitt?.landschaft ?? [];
    let band = 0;
    for (let k = 0; k < zahl; k++) {
      const i = k * JEDE;
      zug.x[k] = g.x[i];
      zug.z[k] = g.z[i];
      zug.h[k] = g.h[i];
      zug.art[k] = g.tunnel[i] === 1 ? 1 : 0;
      const m = (i / g.n) * g.spielLaenge;
      while (band < baender.length - 1 && m >= baender[band].bis_m) band++;
      const name = baender[band]?.art ?? "";
      let nummer = netz.arten.indexOf(name);
      if (nummer < 0) nummer = netz.arten.push(name) - 1;
      zug.band[k] = nummer;
    }
    for (let k = 0, vorn = 0; k < zahl; k++) {
      vorn = zug.art[k] ? vorn + PUNKT_M : 0;
      zug.tief[k] = vorn;
    }
    for (let k = zahl - 1, hinten = 0; k >= 0; k--) {
      hinten = zug.art[k] ? hinten + PUNKT_M : 0;
      zug.tief[k] = Math.min(zug.tief[k], hinten);
    }
    for (const { art, ueber = "wasser", bei_m, laenge_m = 20, hoehe_m } of abschnitt?.bauwerke ?? []) {
      if (art !== "bruecke") continue;
      const i = Math.min(g.n - 1, Math.max(1, Math.round((bei_m / g.spielLaenge) * g.n)));
      const [x, z] = [g.x[i], g.z[i]];
      if (ueber === "wasser") netz.bruecken.push({ x, z, laenge: laenge_m });
      const hoehe = hoehe_m ?? (ueber === "wasser" ? 0 : laenge_m / 8);
      if (hoehe < 8) continue;
      const l = Math.hypot(g.x[i + 1] - g.x[i - 1], g.z[i + 1] - g.z[i - 1]) || 1;
      const dx = (g.x[i + 1] - g.x[i - 1]) / l;
      const dz = (g.z[i + 1] - g.z[i - 1]) / l;
      netz.taeler.push({ x, z, dx, dz, gleisM: g.h[i], hoehe, laenge: laenge_m });
      const halb = laenge_m / 2 / PUNKT_M;
      const mitte = i / JEDE;
      for (let k = Math.max(0, Math.ceil(mitte - halb)); k <= Math.min(zahl - 1, mitte + halb); k++) {
        if (!zug.art[k]) zug.art[k] = 2;
      }
    }
    netz.zuege.push(zug);
  }
  return netz;
}

/** Punkte des Netzes in Quadraten, für schnelle Nähe. */
export class Gleisraster {
  private readonly zellen = new Map<number, number[]>();

  constructor(
    readonly netz: Gleisnetz,
    private readonly weite: number,
    jeder: number,
    nimm: (zug: Gleiszug, k: number) => boolean = () => true,
  ) {
    netz.zuege.forEach((zug, nummer) => {
      for (let k = 0; k < zug.x.length; k += jeder) {
        if (!nimm(zug, k)) continue;
        const schluessel = this.schluessel(Math.floor(zug.x[k] / weite), Math.floor(zug.z[k] / weite));
        const liste = this.zellen.get(schluessel);
        if (liste) liste.push(nummer, k);
        else this.zellen.set(schluessel, [nummer, k]);
      }
    });
  }

  private schluessel = (i: number, j: number) => (i + 65536) * 131072 + j + 65536;

  /** Ruft für jeden Punkt im Umkreis; Reihenfolge nach Zellen, immer gleich. */
  ringsum(x: number, z: number, radius: number, besuche: (zug: Gleiszug, k: number, d: number) => void): void {
    const r2 = radius * radius;
    for (let i = Math.floor((x - radius) / this.weite); i <= Math.floor((x + radius) / this.weite); i++) {
      for (let j = Math.floor((z - radius) / this.weite); j <= Math.floor((z + radius) / this.weite); j++) {
        const liste = this.zellen.get(this.schluessel(i, j));
        if (!liste) continue;
        for (let n = 0; n < liste.length; n += 2) {
          const zug = this.netz.zuege[liste[n]];
          const k = liste[n + 1];
          const d2 = (zug.x[k] - x) ** 2 + (zug.z[k] - z) ** 2;
          if (d2 <= r2) besuche(zug, k, Math.sqrt(d2));
        }
      }
    }
  }
}
