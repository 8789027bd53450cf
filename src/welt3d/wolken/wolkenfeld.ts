// Das Wolkenfeld: In jeder Zelle steht immer dieselbe Wolke bereit; das Wetter entscheidet nur, ob sie sich zeigt.
import { Haufenwolke, type Lose } from "./haufenwolke.ts";
import { wolkenRauschen, zellHash } from "./zellrauschen.ts";

const WOLKEN_ZELLE_M = 1600;
const WOLKEN_RADIUS = 9;
/** So hoch über dem Grund entsteht das Feld; der Shader hebt es auf die Basis des Wetters. */
export const WOLKEN_BEZUG_M = 1000;
export const WOLKEN_HOECHSTZAHL = 28000;
/** Art eines Ballens; Haufenwolken tragen statt dessen ihre Höhe durch 4000. */
export const SCHLEIER = 1;
export const TURM = 2;

/** Zwischen je zwei dieser Werte liegt ein Sechzehntel aller Zellen. */
// biome-ignore format: eine Tafel
const DECKUNG_QUANTILE = [
  0.0428, 0.2917, 0.3417, 0.3774, 0.4061, 0.432, 0.456, 0.4786, 0.5007,
  0.5227, 0.5454, 0.5692, 0.5948, 0.6242, 0.6597, 0.7092, 0.9637,
];

/** Die Mitte zählt im Feld, das mit dem Wind zieht; `ky` ist die Höhe der Kamera. */
export interface Feldlage {
  cx: number;
  cz: number;
  ky: number;
  boden: number;
  str: number;
}

/** Je Ballen, die fernsten zuerst. */
export interface Wolkenballen {
  n: number;
  /** Fußpunkt seiner Wolke */
  mitte: Float32Array;
  /** seine Lage darin; ein Schleier nennt hier die Höhe des Bodens */
  rel: Float32Array;
  /** Durchmesser, Rang, Art, Los */
  mass: Float32Array;
  /** ab welcher Bewölkung er erscheint, und die zweite Schwelle der Türme und Schleier */
  schwelle: Float32Array;
}

export interface Wolkenauftrag {
  art: "feld";
  A: Feldlage;
  x: number;
  z: number;
}

export interface Wolkenfeld extends Wolkenballen {
  x: number;
  z: number;
  str: number;
}

/** Ab welcher Bewölkung die Wolke einer Zelle erscheint, gleichmäßig verteilt. Längs des Windes bilden sich Straßen. */
export function wolkenSchwelle(i: number, j: number, str: number): number {
  const laengs = i * Math.cos(str) - j * Math.sin(str);
  const quer = i * Math.sin(str) + j * Math.cos(str);
  const wert =
    0.35 * wolkenRauschen(i / 4 + 0.37, j / 4 + 0.71, 61) +
    0.4 * wolkenRauschen(laengs / 5 + 0.13, quer / 1.6 + 0.59, 62) +
    0.25 * zellHash(i, j, 1);
  const k = DECKUNG_QUANTILE.findIndex((bis, nummer) => nummer > 0 && wert <= bis);
  if (k < 0) return 1;
  return (k - 1 + (wert - DECKUNG_QUANTILE[k - 1]) / (DECKUNG_QUANTILE[k] - DECKUNG_QUANTILE[k - 1])) / 16;
}

/** Zahlen je Ballen in der Sammelliste: mitte, schwelle, rel, mass */
const SATZ = 12;

interface Zelle {
  los: Lose;
  x: number;
  y: number;
  z: number;
  schwelle: number;
}

function haufenwolke(liste: number[], { los, x, y, z, schwelle }: Zelle, str: number): void {
  const wolke = new Haufenwolke(los, 1 - schwelle);
  const drehung = -str + (los(19) - 0.5) * 1.4;
  const [cos, sin] = [Math.cos(drehung), Math.sin(drehung)];
  // Oben hängt die Wolke mit dem Wind über.
  const neigung = 0.1 + 0.15 * los(21);
  const [ueberX, ueberZ] = [neigung * Math.cos(str), -neigung * Math.sin(str)];
  const [art, turm] = [Math.min(0.45, wolke.hoehe / 4000), los(4)];
  let nummer = 600;
  wolke.jederBallen((laengs, quer, h, radius, rang) => {
    liste.push(x, y, z, schwelle, turm);
    liste.push(laengs * cos - quer * sin + h * ueberX, h, laengs * sin + quer * cos + h * ueberZ);
    liste.push(2 * radius, rang, art, los(nummer++));
  });
}

function gewitterwolke(liste: number[], { los, x, y, z, schwelle }: Zelle): void {
  const breite = 1800 + 900 * los(12);
  const hoehe = 5200 + 1800 * los(13);
  const streue = (nummer: number) => (2 * los(nummer) - 1) * breite;
  const setze = (dx: number, dy: number, dz: number, durchmesser: number, saat: number) =>
    liste.push(x, y, z, schwelle, los(4), dx, dy, dz, durchmesser, 0.5, TURM, los(saat));
  for (let n = 0; n < 55; n++) {
    const eng = 1 - (0.45 * n) / 55;
    const radius = (0.15 + 0.13 * los(1800 + n)) * Math.min(breite, 1.6 * hoehe) * eng;
    const h = Math.max(0.45 * radius, (n / 55) * hoehe);
    setze(streue(1600 + n) * 0.5 * eng, h, streue(1700 + n) * 0.35 * eng, 2 * radius, 1900 + n);
  }
  // der Amboss
  for (let n = 0; n < 20; n++) {
    const durchmesser = breite * (0.45 + 0.3 * los(2300 + n));
    setze(
      streue(2000 + n) * 1.6 + 0.6 * breite,
      hoehe + 200 * los(2200 + n),
      streue(2100 + n) * 0.8,
      durchmesser,
      2400 + n,
    );
  }
}

function regenschleier(liste: number[], { los, x, z }: Zelle, boden: number): void {
  liste.push(x + (los(15) - 0.5) * 800, boden + WOLKEN_BEZUG_M + 690, z + (los(16) - 0.5) * 800, 0, los(8));
  liste.push(0, boden, 0, 1800 + 1400 * los(17), 0.5, SCHLEIER, los(9));
}

/** Die nächsten Ballen, von fern nach nah: In dieser Folge decken sie einander richtig. */
function ordne(liste: readonly number[], { cx, cz, ky }: Feldlage): Wolkenballen {
  const abstand = Float64Array.from({ length: liste.length / SATZ }, (_, k) => {
    const a = k * SATZ;
    return (
      (liste[a] + liste[a + 5] - cx) ** 2 +
      (liste[a + 1] + liste[a + 6] - ky) ** 2 +
      (liste[a + 2] + liste[a + 7] - cz) ** 2
    );
  });
  const folge = Array.from(abstand.keys())
    .sort((a, b) => abstand[b] - abstand[a])
    .slice(-WOLKEN_HOECHSTZAHL);
  const spur = (ab: number, breite: number) => {
    const werte = new Float32Array(folge.length * breite);
    for (let k = 0; k < werte.length; k++) werte[k] = liste[folge[Math.floor(k / breite)] * SATZ + ab + (k % breite)];
    return werte;
  };
  return { n: folge.length, mitte: spur(0, 3), schwelle: spur(3, 2), rel: spur(5, 3), mass: spur(8, 4) };
}

/** Die Schleier enden hier alle auf `boden`; wer das Gelände kennt, stellt sie darauf. */
export function erzeugeWolkenfeld(lage: Feldlage): Wolkenballen {
  const liste: number[] = [];
  for (let a = -WOLKEN_RADIUS; a <= WOLKEN_RADIUS; a++) {
    for (let b = -WOLKEN_RADIUS; b <= WOLKEN_RADIUS; b++) {
      if (a * a + b * b > WOLKEN_RADIUS ** 2) continue;
      const i = Math.floor(lage.cx / WOLKEN_ZELLE_M) + a;
      const j = Math.floor(lage.cz / WOLKEN_ZELLE_M) + b;
      const los: Lose = (nummer) => zellHash(i, j, nummer);
      const zelle: Zelle = {
        los,
        x: (i + 0.15 + 0.7 * los(2)) * WOLKEN_ZELLE_M,
        y: lage.boden + WOLKEN_BEZUG_M + (los(7) - 0.5) * 30,
        z: (j + 0.15 + 0.7 * los(3)) * WOLKEN_ZELLE_M,
        schwelle: wolkenSchwelle(i, j, lage.str),
      };
      haufenwolke(liste, zelle, lage.str);
      if (los(4) < 0.5) gewitterwolke(liste, zelle);
      if (los(14) < 0.55) regenschleier(liste, zelle, lage.boden);
    }
  }
  return ordne(liste, lage);
}
