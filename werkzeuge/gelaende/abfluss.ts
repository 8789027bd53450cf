// Wohin das Wasser läuft: Vom Rand her steigt eine Flut immer über die tiefste offene Stelle; wer von ihr erreicht wird,
// fließt dorthin ab, woher sie kam. So findet der Lauf auch durch Mulden und scheinbare Sperren die Talsohle.
import type { Gitter } from "./gitter.ts";

export interface Abfluss {
  /** Zelle, in die eine fließt; −1 am Rand */
  ab: Int32Array;
  /** Einzugsgebiet in km² */
  km2: Float32Array;
}

const STUFEN_JE_M = 10;
const TIEFSTENS_M = -100;
const STUFEN = 5000 * STUFEN_JE_M;
const OFFEN = -2;

/** Tiefste Zelle zuerst; gleich hohe in der Reihenfolge, in der sie kamen. */
class Faecher {
  private readonly erste = new Int32Array(STUFEN).fill(-1);
  private readonly letzte = new Int32Array(STUFEN);
  private readonly naechste: Int32Array;
  private tiefstes = STUFEN;

  constructor(private readonly hoehen: Float32Array) {
    this.naechste = new Int32Array(hoehen.length).fill(-1);
  }

  lege(zelle: number): void {
    const fach = Math.min(STUFEN - 1, Math.max(0, Math.round((this.hoehen[zelle] - TIEFSTENS_M) * STUFEN_JE_M)));
    if (this.erste[fach] < 0) this.erste[fach] = zelle;
    else this.naechste[this.letzte[fach]] = zelle;
    this.letzte[fach] = zelle;
    if (fach < this.tiefstes) this.tiefstes = fach;
  }

  nimm(): number {
    while (this.erste[this.tiefstes] < 0) this.tiefstes++;
    const zelle = this.erste[this.tiefstes];
    this.erste[this.tiefstes] = this.naechste[zelle];
    return zelle;
  }
}

export function entwaessere({ breite, hoehe, werte, schritt }: Gitter): Abfluss {
  const ab = new Int32Array(werte.length).fill(OFFEN);
  const folge = new Int32Array(werte.length);
  const faecher = new Faecher(werte);
  for (let zelle = 0; zelle < werte.length; zelle++) {
    const i = zelle % breite;
    if (i > 0 && i < breite - 1 && zelle > breite && zelle < (hoehe - 1) * breite) continue;
    ab[zelle] = -1;
    faecher.lege(zelle);
  }
  const nachbarn = [1, breite, -1, -breite, breite + 1, breite - 1, -breite - 1, 1 - breite];
  for (let zahl = 0; zahl < folge.length; zahl++) {
    const zelle = faecher.nimm();
    folge[zahl] = zelle;
    for (let k = 0; k < nachbarn.length; k++) {
      const nachbar = zelle + nachbarn[k];
      if (ab[nachbar] !== OFFEN) continue;
      ab[nachbar] = zelle;
      faecher.lege(nachbar);
    }
  }
  const km2 = new Float32Array(werte.length).fill((schritt * schritt) / 1e6);
  for (let k = folge.length - 1; k >= 0; k--) if (ab[folge[k]] >= 0) km2[ab[folge[k]]] += km2[folge[k]];
  return { ab, km2 };
}

/** Ein Wasserlauf als Zellen von der Quelle bis vor die Mündung. */
export interface Zellenlauf {
  zellen: number[];
  /** Zelle des größeren Laufs, in den er mündet; −1 am Rand */
  muendung: number;
}

/** Zerlegt den Abfluss in Läufe, die größten zuerst: An jedem Zusammenfluss läuft der mit mehr Wasser weiter. */
export function sammleLaeufe({ ab, km2 }: Abfluss, abKm2: number): Zellenlauf[] {
  const haupt = new Map<number, number>();
  const nass: number[] = [];
  for (let c = 0; c < ab.length; c++) {
    if (km2[c] < abKm2) continue;
    nass.push(c);
    const bisher = haupt.get(ab[c]);
    if (bisher === undefined || km2[c] > km2[bisher]) haupt.set(ab[c], c);
  }
  return nass
    .filter((c) => ab[c] < 0 || haupt.get(ab[c]) !== c)
    .sort((a, b) => km2[b] - km2[a] || a - b)
    .map((ende) => {
      const zellen: number[] = [];
      for (let c: number | undefined = ende; c !== undefined; c = haupt.get(c)) zellen.push(c);
      return { zellen: zellen.reverse(), muendung: ab[ende] };
    });
}
