// Wohin das Wasser läuft: Senken füllen, jeder Zelle einen Abfluss und ein Einzugsgebiet geben.
import type { Gitter } from "./gitter";

export interface Abfluss {
  /** Zelle, in die eine fließt; −1 am Rand und im Meer */
  ab: Int32Array;
  /** Einzugsgebiet in km² */
  km2: Float32Array;
}

const NACHBARN = [
  [1, 0],
  [0, 1],
  [-1, 0],
  [0, -1],
  [1, 1],
  [-1, 1],
  [-1, -1],
  [1, -1],
] as const;

/** Kleinster Eintrag zuerst; gleiche Höhen in der Reihenfolge, in der sie kamen. */
class Halde {
  private readonly hoehen: number[] = [];
  private readonly folge: number[] = [];
  private readonly zellen: number[] = [];
  private zaehler = 0;

  get leer(): boolean {
    return this.zellen.length === 0;
  }

  private davor(a: number, b: number): boolean {
    return this.hoehen[a] < this.hoehen[b] || (this.hoehen[a] === this.hoehen[b] && this.folge[a] < this.folge[b]);
  }

  private tausche(a: number, b: number): void {
    for (const liste of [this.hoehen, this.folge, this.zellen]) {
      const wert = liste[a];
      liste[a] = liste[b];
      liste[b] = wert;
    }
  }

  lege(zelle: number, hoehe: number): void {
    let i = this.zellen.push(zelle) - 1;
    this.hoehen.push(hoehe);
    this.folge.push(this.zaehler++);
    while (i > 0 && this.davor(i, (i - 1) >> 1)) {
      this.tausche(i, (i - 1) >> 1);
      i = (i - 1) >> 1;
    }
  }

  nimm(): [zelle: number, hoehe: number] {
    const erster: [number, number] = [this.zellen[0], this.hoehen[0]];
    this.tausche(0, this.zellen.length - 1);
    this.zellen.pop();
    this.hoehen.pop();
    this.folge.pop();
    let i = 0;
    for (;;) {
      let kleinster = i;
      for (const kind of [2 * i + 1, 2 * i + 2]) {
        if (kind < this.zellen.length && this.davor(kind, kleinster)) kleinster = kind;
      }
      if (kleinster === i) return erster;
      this.tausche(i, kleinster);
      i = kleinster;
    }
  }
}

export function entwaessere(boden: Gitter, muendung: (zelle: number) => boolean): Abfluss {
  const { breite, hoehe, werte, schritt } = boden;
  const ab = new Int32Array(werte.length).fill(-1);
  const km2 = new Float32Array(werte.length).fill((schritt * schritt) / 1e6);
  const besucht = new Uint8Array(werte.length);
  const folge = new Int32Array(werte.length);
  let zahl = 0;
  const halde = new Halde();
  for (let zelle = 0; zelle < werte.length; zelle++) {
    const i = zelle % breite;
    const j = (zelle / breite) | 0;
    if (i > 0 && j > 0 && i < breite - 1 && j < hoehe - 1 && !muendung(zelle)) continue;
    besucht[zelle] = 1;
    halde.lege(zelle, werte[zelle]);
  }
  while (!halde.leer) {
    const [zelle, spiegel] = halde.nimm();
    folge[zahl++] = zelle;
    const i = zelle % breite;
    const j = (zelle / breite) | 0;
    for (const [a, b] of NACHBARN) {
      if (i + a < 0 || j + b < 0 || i + a >= breite || j + b >= hoehe) continue;
      const nachbar = zelle + b * breite + a;
      if (besucht[nachbar]) continue;
      besucht[nachbar] = 1;
      ab[nachbar] = zelle;
      halde.lege(nachbar, Math.max(werte[nachbar], spiegel + 0.001));
    }
  }
  for (let k = zahl - 1; k >= 0; k--) if (ab[folge[k]] >= 0) km2[ab[folge[k]]] += km2[folge[k]];
  return { ab, km2 };
}
