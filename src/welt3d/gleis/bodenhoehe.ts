// Der Boden, wie ihn die Kacheln zeigen: aus dem Weltmodell, auf ein 10-m-Gitter gelegt.
import { weltModell3d } from "../weltstand.ts";
import { holeGleisPunkt, linie, SCHRITT } from "./linie.ts";

const MASCHE_M = 10;
const HOECHSTENS = 400000;
const VERSATZ = 1048576;

const proben = new Map<number, number>();

function ecke(i: number, j: number): number {
  const schluessel = (i + VERSATZ) * 2 * VERSATZ + (j + VERSATZ);
  let h = proben.get(schluessel);
  if (h === undefined) {
    if (proben.size > HOECHSTENS) proben.clear();
    h = weltModell3d.eckenhoehe(i * MASCHE_M, j * MASCHE_M).h;
    proben.set(schluessel, h);
  }
  return h;
}

/** Neue Brücken, Flüsse oder eine neue Gegend ändern den Boden. */
export const vergissBodenhoehen = (): void => proben.clear();

export function hoeheRaster(x: number, z: number): number {
  const i = Math.floor(x / MASCHE_M);
  const j = Math.floor(z / MASCHE_M);
  const u = x / MASCHE_M - i;
  const v = z / MASCHE_M - j;
  const b = ecke(i + 1, j);
  const c = ecke(i, j + 1);
  if (u + v <= 1) {
    const a = ecke(i, j);
    return a + (b - a) * u + (c - a) * v;
  }
  const d = ecke(i + 1, j + 1);
  return d + (c - d) * (1 - u) + (b - d) * (1 - v);
}

const VERMESSEN_QUER_M = [-14, -7, 0, 7, 14];
const VERMESSEN_ALLE = 3;
const VERMESSEN_JE_SCHEIBE = 8 * VERMESSEN_ALLE;

/** Den Boden zum ersten Mal zu fragen ist das Teuerste am Gleisbett: Hier geschieht es vorab, in Scheiben. */
export function* vermesseBoden(von: number, bis: number): Generator<void, void> {
  for (let i = von; i <= bis; i += VERMESSEN_ALLE) {
    if (linie.tunnel[i]) continue;
    for (const quer of VERMESSEN_QUER_M) {
      const { x, z } = holeGleisPunkt(i * SCHRITT, quer);
      hoeheRaster(x, z);
    }
    if ((i - von) % VERMESSEN_JE_SCHEIBE === 0) yield;
  }
}

/** Grund unter einer Probe der Linie, ohne Damm. */
export function bodenHoeheAmSchritt(i: number): number {
  const h = linie.boden?.[i];
  return h !== undefined && !Number.isNaN(h) ? h : weltModell3d.hoeheOhneDamm(linie.gx[i], linie.gz[i]);
}

const BRUECKE_AB_M = 1.2;

const istBrueckenSchritt = (i: number): boolean =>
  linie.bruecke[i] === 1 && linie.gh[i] > bodenHoeheAmSchritt(i) + BRUECKE_AB_M;

const LUECKE = 5;
const ANLAUF = 500;
const RAND = 4;
const MINDESTENS_M = 6;

export interface Schrittspanne {
  von: number;
  bis: number;
}

/** Zusammenhängende Brücken; kurze Landstücke dazwischen gehören dazu. */
export function brueckenSpannen(a: number, b: number): Schrittspanne[] {
  const spannen: Schrittspanne[] = [];
  const ende = Math.min(linie.N, b);
  for (let i = Math.max(0, a); i <= ende; i++) {
    if (!istBrueckenSchritt(i)) continue;
    let bis = i;
    while (
      bis < linie.N &&
      (istBrueckenSchritt(bis + 1) || (bis + LUECKE <= linie.N && istBrueckenSchritt(bis + LUECKE)))
    ) {
      bis++;
    }
    if ((bis - i) * SCHRITT >= MINDESTENS_M) spannen.push({ von: i, bis });
    i = bis;
  }
  return spannen;
}

/** Ein Byte je Probe, 1 auf Brücken und kurz davor und dahinter. */
export function brueckenMaske(a: number, b: number): Uint8Array {
  const maske = new Uint8Array(linie.N + 1);
  if (!weltModell3d.G) return maske;
  for (const { von, bis } of brueckenSpannen(a - ANLAUF, b)) {
    maske.fill(1, Math.max(0, von - RAND), Math.min(linie.N, bis + RAND) + 1);
  }
  return maske;
}
