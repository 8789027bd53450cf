// Was der Schnitt freilegt: die Wand am Gleis, mit einer Lücke für die Röhre, und davor die Sohle der Grube.
import { BufferAttribute, BufferGeometry, Mesh } from "three";
import { hoeheRaster } from "../gleis/bodenhoehe";
import { linie } from "../gleis/linie";
import { weltModell3d } from "../weltstand";
import { TUNNEL_SOHLE_M } from "./profil";
import type { Schnittkurve } from "./schnittkurve";
import { ROEHRE_OBEN_M, schnittMaterial } from "./schnittstoff";

const TIEF_M = 60;
/** Wo der Schnitt durch Schotter oder Portal geht, reicht die Fläche bis an sie hinauf. */
const IM_GLEISBETT_M = 5;
const SCHOTTER_M = 0.2;
const KRAGEN_M = 10;
/** Nah am Zug folgt die Fläche den Maschen des Bodens. */
const NAH_M = 320;
/** Für eine Grube dieser Weite sind die Maschen gemacht; eine größere streckt sie. */
export const GRUNDWEITE_M = 160;

const reihe = (von: number, bis: number, masche: number) =>
  Array.from({ length: (bis - von) / masche + 1 }, (_, k) => von + k * masche);

const WAND = [-440, -360, ...reihe(-300, 300, 4), 360, 440];
const SOHLE_LAENGS = [-440, -360, ...reihe(-300, 300, 12), 360, 440];
const SOHLE_VORN = [...reihe(0, 96, 8), ...reihe(112, 256, 16), 320, 420];
/** Je Stelle der Wand vier Ecken übereinander: unten, unter der Röhre, über ihr, an der Oberfläche. */
const SOHLE_AB = 4 * WAND.length;
const ECKEN = SOHLE_AB + SOHLE_LAENGS.length * SOHLE_VORN.length;

function dreiecke(): number[] {
  const wand = WAND.slice(1).flatMap((_, k) => [0, 4, 1, 1, 4, 5, 2, 6, 3, 3, 6, 7].map((e) => 4 * k + e));
  const n = SOHLE_VORN.length;
  const masche = (i: number, j: number) => [0, n, 1, 1, n, n + 1].map((e) => SOHLE_AB + i * n + j + e);
  return [...wand, ...SOHLE_LAENGS.slice(1).flatMap((_, i) => SOHLE_VORN.slice(1).flatMap((_, j) => masche(i, j)))];
}

const [lage, berg, grube] = [3, 4, 3].map((breite) => new BufferAttribute(new Float32Array(ECKEN * breite), breite));

export const schnittFlaeche = new Mesh(new BufferGeometry(), schnittMaterial);
schnittFlaeche.frustumCulled = false;
schnittFlaeche.visible = false;
schnittFlaeche.geometry
  .setAttribute("position", lage)
  .setAttribute("berg", berg)
  .setAttribute("grube", grube)
  .setIndex(dreiecke());

const anker = schnittFlaeche.position;

const gelaende = (x: number, z: number) =>
  Math.hypot(x - anker.x, z - anker.z) < NAH_M ? hoeheRaster(x, z) : weltModell3d.welle(x, z);

function legeWand(kurve: Schnittkurve, k: number, u: number): void {
  const probe = kurve.naechste(u);
  const [x, z] = kurve.punkt(u);
  const gleis = linie.gh[probe];
  const amGleis = Math.hypot(linie.gx[probe] - x, linie.gz[probe] - z) < IM_GLEISBETT_M;
  const roehre = linie.tunnel[probe] > 0 && Math.abs(kurve.quer(probe) - u) < 12;
  const imSchotter = amGleis && !roehre && !linie.bruecke[probe];
  const boden = imSchotter ? gleis + SCHOTTER_M : Math.max(gelaende(x, z), roehre ? gleis + KRAGEN_M : -Infinity);
  const unter = roehre ? gleis + TUNNEL_SOHLE_M : boden;
  const ueber = roehre ? gleis + ROEHRE_OBEN_M : boden;
  for (const [e, y] of [Math.min(boden, gleis) - TIEF_M, unter, ueber, boden].entries()) {
    lage.setXYZ(4 * k + e, x - anker.x, y, z - anker.z);
    berg.setXYZW(4 * k + e, boden, kurve.meter(u), gleis, Number(roehre));
    grube.setXYZ(4 * k + e, u, 0, 0);
  }
}

/** Ihre Höhe rechnet der Shader: So gleitet die Grube mit dem Zug, auch während die Maschen stehen. */
function legeSohle(kurve: Schnittkurve, k: number, u: number, streckung: number): void {
  const [wandX, wandZ] = kurve.punkt(u);
  const meter = kurve.meter(u);
  for (let j = 0, e = SOHLE_AB + k * SOHLE_VORN.length; j < SOHLE_VORN.length; j++, e++) {
    const vorn = SOHLE_VORN[j] * streckung;
    const x = wandX + vorn * kurve.rx;
    const z = wandZ + vorn * kurve.rz;
    lage.setXYZ(e, x - anker.x, 0, z - anker.z);
    berg.setXYZW(e, gelaende(x, z), meter + vorn * Math.sign(meter - kurve.meter(0)), 0, 0);
    grube.setXYZ(e, u, vorn, 1);
  }
}

export function legeSchnittflaeche(kurve: Schnittkurve, streckung: number): void {
  anker.set(kurve.x, 0, kurve.z).round();
  for (const [k, u] of WAND.entries()) legeWand(kurve, k, u * streckung);
  for (const [k, u] of SOHLE_LAENGS.entries()) legeSohle(kurve, k, u * streckung, streckung);
  lage.needsUpdate = berg.needsUpdate = grube.needsUpdate = true;
}
