// Vom ganzen Wolkenfeld geht nur an die Grafik, was bei diesem Wetter in dieser Richtung zu sehen sein kann.
import { SCHLEIER, TURM, type Wolkenballen } from "./wolkenfeld.ts";

/** Dort ist jede Wolke ausgeblendet. */
export const WOLKEN_BIS_M = 12800;
/** Um so viel wandert die Schwelle einer Wolke mit der Zeit und mit dem Rang ihrer Ballen. */
export const SCHWELLE_SCHWANKT = 0.12;

/** So weit dürfen sich Ort, Blick und Wetter ändern, ehe neu gewählt wird. */
const SPIEL = { m: 200, winkel: 0.15, wetter: 0.03 };

export interface Ballensicht {
  /** das Auge im Feld, das mit dem Wind zieht */
  x: number;
  z: number;
  /** Richtung und halbe Breite des Blicks in der Ebene */
  winkel: number;
  halb: number;
  deckt: number;
  turm: number;
  schleier: number;
  gross: number;
}

export function neueBallensicht(): Ballensicht {
  return { x: Number.NaN, z: 0, winkel: 0, halb: 0, deckt: 0, turm: 0, schleier: 0, gross: 1 };
}

/** Ob die Wahl für `alt` nicht mehr zu `neu` passt. */
export function sichtVerlassen(alt: Ballensicht, neu: Ballensicht): boolean {
  const schwenk = Math.acos(Math.cos(neu.winkel - alt.winkel)) + Math.abs(neu.halb - alt.halb);
  const himmel = Math.max(Math.abs(neu.deckt - alt.deckt), Math.abs(neu.gross - alt.gross));
  const unwetter = Math.max(Math.abs(neu.turm - alt.turm), Math.abs(neu.schleier - alt.schleier));
  const nah = (neu.x - alt.x) ** 2 + (neu.z - alt.z) ** 2 < SPIEL.m ** 2;
  return !nah || schwenk > SPIEL.winkel || Math.max(himmel, unwetter) > SPIEL.wetter;
}

function passtZumWetter({ mass, schwelle }: Wolkenballen, k: number, sicht: Ballensicht): boolean {
  const fruehestens = schwelle[2 * k] + SCHWELLE_SCHWANKT * (mass[4 * k + 1] - 1.5);
  if (fruehestens > sicht.deckt + SPIEL.wetter) return false;
  const art = mass[4 * k + 2];
  return art < SCHLEIER || schwelle[2 * k + 1] < (art === TURM ? sicht.turm : sicht.schleier) + SPIEL.wetter;
}

function kopiere(von: Float32Array, k: number, nach: Float32Array, n: number, breite: number): void {
  for (let a = 0; a < breite; a++) nach[n * breite + a] = von[k * breite + a];
}

/** Füllt `ziel`; die Folge von fern nach nah bleibt. */
export function waehleBallen(feld: Wolkenballen, sicht: Ballensicht, ziel: Wolkenballen): void {
  const { mitte, rel, mass, schwelle } = feld;
  const [vx, vz] = [Math.cos(sicht.winkel), Math.sin(sicht.winkel)];
  const halb = Math.min(Math.PI, sicht.halb + SPIEL.winkel);
  const [cos, sin] = [Math.cos(halb), Math.sin(halb)];
  const weite = Math.max(1, sicht.gross + SPIEL.wetter);
  let n = 0;
  for (let k = 0; k < feld.n; k++) {
    if (!passtZumWetter(feld, k, sicht)) continue;
    const dx = mitte[3 * k] - sicht.x;
    const dz = mitte[3 * k + 2] - sicht.z;
    if (dx * dx + dz * dz > (WOLKEN_BIS_M + SPIEL.m) ** 2) continue;
    const nebenDemBlick = Math.abs(dx * vz - dz * vx) * cos - (dx * vx + dz * vz) * sin;
    const reicht = (Math.abs(rel[3 * k]) + Math.abs(rel[3 * k + 2]) + mass[4 * k]) * weite;
    if (nebenDemBlick > reicht + SPIEL.m) continue;
    kopiere(mitte, k, ziel.mitte, n, 3);
    kopiere(rel, k, ziel.rel, n, 3);
    kopiere(mass, k, ziel.mass, n, 4);
    kopiere(schwelle, k, ziel.schwelle, n++, 2);
  }
  ziel.n = n;
}
