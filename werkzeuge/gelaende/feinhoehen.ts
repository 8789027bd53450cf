// Die Höhen des Landes nach Länge und Breite: alle drei Bogensekunden, wo es sie gibt, sonst aus dem groben Gitter.
import { readFileSync } from "node:fs";
import { join } from "node:path";
import { gunzipSync } from "node:zlib";
import { glatt } from "../../src/welt/glatt.ts";
import { M_JE_BREITE, M_JE_LAENGE } from "../daten/erdmass.ts";
import type { Gelaende } from "../daten/fakten.ts";
import { Gitter } from "./gitter.ts";

/** Maschen je Grad */
export const JE_GRAD = 1200;
const ZEILE = JE_GRAD + 1;
/** So weit über den Rand der feinen Höhen hinaus klingen sie aus. */
const AUSKLANG_M = 6000;
const MEERESGRUND_M = -20;

/** So tief unter allem ringsum liegt kein Land: In enge Täler sah das Radar nicht, und manchen Bruch gab es noch nicht. */
const SCHACHT_M = 15;
/** Halbe Weiten in Maschen; ist ein weiter zu, zeigt sich oft noch ein enger. */
const SCHACHTWEITEN = [2, 3, 4, 3, 2];

const gradfeld = (west: number, sued: number) => west * 100 + sued;

/** Höhen je Gradfeld, zeilenweise von Nord nach Süd. */
type Gradfelder = ReadonlyMap<number, Int16Array>;

/** Die Stellen im Abstand `weit` um die Mitte, die vier geraden zuerst: An einer von ihnen scheidet fast jede aus. */
function ringUm(weit: number): { s: number; z: number }[] {
  const laengs = Array.from({ length: 2 * weit }, (_, k) => (k <= weit ? k : weit - k));
  return laengs.flatMap((k) => [
    { s: k, z: -weit },
    { s: weit, z: k },
    { s: -k, z: weit },
    { s: -weit, z: -k },
  ]);
}

/** Füllt Schächte bis zur Höhe, die der Rand um sie vorgibt. Am Rand des Feldes bleibt alles, wie das nächste es kennt. */
export function fuelleSchaechte(werte: Int16Array, zeile: number): void {
  for (const weit of SCHACHTWEITEN) {
    const ring = ringUm(weit);
    const wege = ring.map(({ s, z }) => z * zeile + s);
    for (let mitte = weit * (zeile + 1); mitte < werte.length - weit * (zeile + 1); mitte++) {
      const spalte = mitte % zeile;
      const ueber = werte[mitte] + SCHACHT_M;
      let tiefster = Infinity;
      for (let k = 0; k < wege.length && tiefster >= ueber; k++) tiefster = Math.min(tiefster, werte[mitte + wege[k]]);
      if (tiefster < ueber || spalte < weit || spalte >= zeile - weit) continue;
      for (let b = 1 - weit; b < weit; b++) {
        for (let a = 1 - weit; a < weit; a++) {
          if (werte[mitte + b * zeile + a] >= tiefster) continue;
          let [summe, gewichte] = [0, 0];
          for (const [k, { s, z }] of ring.entries()) {
            const gewicht = 1 / ((s - a) ** 2 + (z - b) ** 2);
            summe += gewicht * werte[mitte + wege[k]];
            gewichte += gewicht;
          }
          werte[mitte + b * zeile + a] = Math.round(summe / gewichte);
        }
      }
    }
  }
}

export function liesGradfelder(faktenordner: string): Gradfelder {
  const ordner = join(faktenordner, "feinhoehen");
  const { kacheln } = JSON.parse(readFileSync(join(ordner, "kacheln.json"), "utf8")) as {
    kacheln: { datei: string; sued: number; west: number }[];
  };
  return new Map(
    kacheln.map(({ datei, sued, west }) => {
      const werte = new Int16Array(Uint8Array.from(gunzipSync(readFileSync(join(ordner, datei)))).buffer);
      for (let i = 0; i < werte.length; i++) if (i % ZEILE) werte[i] += werte[i - 1];
      fuelleSchaechte(werte, ZEILE);
      return [gradfeld(west, sued), werte];
    }),
  );
}

const kubisch = (a: number, b: number, c: number, d: number, t: number) =>
  b + 0.5 * t * (c - a + t * (2 * a - 5 * b + 4 * c - d + t * (3 * (b - c) + d - a)));

function liesFeld(werte: Int16Array, ost: number, nord: number): number {
  const s = Math.min(JE_GRAD - 1e-6, Math.max(0, ost * JE_GRAD));
  const z = Math.min(JE_GRAD - 1e-6, Math.max(0, (1 - nord) * JE_GRAD));
  const i = Math.floor(s);
  const j = Math.floor(z);
  const links = i > 0 ? -1 : 0;
  const rechts = i < JE_GRAD - 1 ? 2 : 1;
  const u = s - i;
  const b = j * ZEILE + i;
  const a = j > 0 ? b - ZEILE : b;
  const c = b + ZEILE;
  const d = j < JE_GRAD - 1 ? c + ZEILE : c;
  return kubisch(
    kubisch(werte[a + links], werte[a], werte[a + 1], werte[a + rechts], u),
    kubisch(werte[b + links], werte[b], werte[b + 1], werte[b + rechts], u),
    kubisch(werte[c + links], werte[c], werte[c + 1], werte[c + rechts], u),
    kubisch(werte[d + links], werte[d], werte[d + 1], werte[d + rechts], u),
    z - j,
  );
}

export class Hoehenmodell {
  private readonly grobes: Gitter;
  private readonly felder: (Int16Array | undefined)[] = [];
  /** Gradfelder ohne feine Höhen, an die eines mit solchen stößt. */
  private readonly amRand = new Uint8Array(gradfeld(40, 0));

  constructor(gelaende: Gelaende, felder: Gradfelder) {
    const { west, nord, schritt, breite, hoehe, werte } = gelaende;
    this.grobes = new Gitter(west, -nord, schritt, breite, hoehe, Float32Array.from(werte));
    this.felder = Array.from(this.amRand, (_, nummer) => felder.get(nummer));
    for (const nummer of felder.keys())
      for (const a of [-1, 0, 1]) for (const b of [-1, 0, 1]) this.amRand[nummer + gradfeld(a, b)] = 1;
  }

  private feld(laenge: number, breite: number): Int16Array | undefined {
    return this.felder[gradfeld(Math.floor(laenge), Math.floor(breite))];
  }

  istFein(laenge: number, breite: number): boolean {
    return this.feld(laenge, breite) !== undefined;
  }

  /** Der nächste gemessene Wert, unverändert: Seen sind darin völlig eben. NaN ohne feine Höhen. */
  messwert(laenge: number, breite: number): number {
    const s = Math.round((laenge - Math.floor(laenge)) * JE_GRAD);
    const z = Math.round((Math.floor(breite) + 1 - breite) * JE_GRAD);
    return this.feld(laenge, breite)?.[z * ZEILE + s] ?? Number.NaN;
  }

  private grob(laenge: number, breite: number): number {
    return Math.max(MEERESGRUND_M, this.grobes.lies(laenge, -breite));
  }

  hoehe(laenge: number, breite: number): number {
    const west = Math.floor(laenge);
    const sued = Math.floor(breite);
    const feld = this.felder[gradfeld(west, sued)];
    if (feld) return liesFeld(feld, laenge - west, breite - sued);
    const grob = this.grob(laenge, breite);
    return this.amRand[gradfeld(west, sued)] ? grob + this.ausklang(laenge, breite) : grob;
  }

  /** 0 in den feinen Höhen, 1 wo nichts mehr von ihnen nachklingt. */
  grobheit(laenge: number, breite: number): number {
    if (this.istFein(laenge, breite)) return 0;
    return glatt(0, AUSKLANG_M, Math.min(AUSKLANG_M, ...this.raender(laenge, breite).map(({ d }) => d)));
  }

  /** Die Felder in Reichweite eines Punkts, mit seinem Spiegelbild in ihnen. */
  private raender(laenge: number, breite: number) {
    const raender: { d: number; voraus: number }[] = [];
    if (!this.amRand[gradfeld(Math.floor(laenge), Math.floor(breite))]) return raender;
    const ostM = M_JE_LAENGE * Math.cos((breite * Math.PI) / 180);
    for (let west = Math.floor(laenge) - 1; west <= laenge + 1; west++) {
      for (let sued = Math.floor(breite) - 1; sued <= breite + 1; sued++) {
        const feld = this.felder[gradfeld(west, sued)];
        if (!feld) continue;
        const dl = Math.min(west + 1, Math.max(west, laenge)) - laenge;
        const db = Math.min(sued + 1, Math.max(sued, breite)) - breite;
        const d = Math.sqrt((dl * ostM) ** 2 + (db * M_JE_BREITE) ** 2);
        const [l, b] = [laenge + 2 * dl, breite + 2 * db];
        if (d < AUSKLANG_M) raender.push({ d, voraus: liesFeld(feld, l - west, b - sued) - this.grob(l, b) });
      }
    }
    return raender;
  }

  /** Was die feinen Höhen dem groben Gitter voraushaben, am Rand gespiegelt: So bleibt dort keine Stufe. */
  private ausklang(laenge: number, breite: number): number {
    let summe = 0;
    let gewichte = 0;
    let naechster = AUSKLANG_M;
    for (const { d, voraus } of this.raender(laenge, breite)) {
      const gewicht = ((AUSKLANG_M - d) / (d + 1)) ** 2;
      summe += gewicht * voraus;
      gewichte += gewicht;
      naechster = Math.min(naechster, d);
    }
    return gewichte > 0 ? (summe / gewichte) * (1 - glatt(0, AUSKLANG_M, naechster)) : 0;
  }
}
