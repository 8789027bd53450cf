// Was der Schnitt freilegt: die Wand am Gleis, mit einer Lücke für die Röhre, davor die Sohle der Grube, dahinter die
// Kuppe.
import { BufferAttribute, BufferGeometry, Mesh, Vector3 } from "three";
import { hoeheRaster } from "../gleis/bodenhoehe.ts";
import { linie } from "../gleis/linie.ts";
import { weltModell3d } from "../weltstand.ts";
import { DECKE_M } from "./portal.ts";
import { TUNNEL_SOHLE_M } from "./profil.ts";
import type { Schnittkurve } from "./schnittkurve.ts";
import { ROEHRE_OBEN_M, schnittMaterial } from "./schnittstoff.ts";

const TIEF_M = 60;
/** Wo der Schnitt durch Schotter oder Portal geht, reicht die Fläche bis an sie hinauf. */
const IM_GLEISBETT_M = 5;
const SCHOTTER_M = 0.2;
const BOGEN_RAND_M = 3;
/** So weit steht das Fundament über die Sohle der Röhre, damit zwischen ihnen kein Spalt blitzt. */
const RAND_M = 0.12;
/** Nah am Zug folgt die Fläche den Maschen des Bodens. */
const NAH_M = 320;
/** Für eine Grube dieser Weite sind die Maschen gemacht; eine größere streckt sie. */
export const GRUNDWEITE_M = 160;

const reihe = (von: number, bis: number, masche: number) =>
  Array.from({ length: (bis - von) / masche + 1 }, (_, k) => von + k * masche);

/** So eng ist der Boden längs der Wand; gestreckt wird er wie sie. */
export const BODEN_MASCHE_M = 16;

const WAND = [-440, -360, ...reihe(-300, 300, 4), 360, 440];
const BODEN_LAENGS = reihe(-27 * BODEN_MASCHE_M, 27 * BODEN_MASCHE_M, BODEN_MASCHE_M);
/** Je Stelle der Wand vier Ecken übereinander: unten, unter der Röhre, über ihr, an der Oberfläche. */
const WAND_ECKEN = 4 * WAND.length;

/** Ein Gitter von Ecken hinter denen der Wand; seine Wege zählen ab ihr zur Kamera hin. */
interface Bodenart {
  ab: number;
  wege: readonly number[];
  /** wie der Shader es nennt */
  nr: number;
}
const SOHLE: Bodenart = { ab: WAND_ECKEN, wege: [...reihe(0, 96, 8), ...reihe(112, 256, 16), 320, 420], nr: 1 };
const KUPPE: Bodenart = {
  ab: SOHLE.ab + BODEN_LAENGS.length * SOHLE.wege.length,
  wege: [0, 4, 16, 32, 48, 64, 80, 100, 140].map((weg) => -weg),
  nr: 2,
};
const ECKEN = KUPPE.ab + BODEN_LAENGS.length * KUPPE.wege.length;

function dreiecke(): number[] {
  const wand = WAND.slice(1).flatMap((_, k) => [0, 4, 1, 1, 4, 5, 2, 6, 3, 3, 6, 7].map((e) => 4 * k + e));
  const gitter = ({ ab, wege: { length: n } }: Bodenart) =>
    BODEN_LAENGS.slice(1).flatMap((_, i) =>
      reihe(0, n - 2, 1).flatMap((j) => [0, n, 1, 1, n, n + 1].map((e) => ab + i * n + j + e)),
    );
  return [...wand, ...gitter(SOHLE), ...gitter(KUPPE)];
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

/** Ab hier zählen die Ecken, die gerade entstehen. */
const mitte = new Vector3();

const gelaende = (x: number, z: number) =>
  Math.hypot(x - mitte.x, z - mitte.z) < NAH_M ? hoeheRaster(x, z) : weltModell3d.welle(x, z);

/** Unter einem Bogen ist kein Berg: Der Damm darüber stünde sonst im Schnitt vor dem Zug. */
const hang = (x: number, z: number, gleis: number) =>
  weltModell3d.bogenImWeg(x, z, BOGEN_RAND_M) ? Math.min(gelaende(x, z), gleis + SCHOTTER_M) : gelaende(x, z);

interface Wandstelle {
  u: number;
  roehre: boolean;
}

/** Wo eine Röhre beginnt, rücken die Stellen zu beiden Seiten ans Portal: Dort endet der Schnitt in einer Kante. */
function wandstellen(kurve: Schnittkurve, streckung: number): Wandstelle[] {
  const stellen = WAND.map((weg) => ({ u: weg * streckung, roehre: kurve.inDerRoehre(weg * streckung) }));
  for (let k = 1; k < stellen.length; k++) {
    const [a, b] = [stellen[k - 1], stellen[k]];
    if (a.roehre !== b.roehre) a.u = b.u = a.roehre ? kurve.portalZwischen(a.u, b.u) : kurve.portalZwischen(b.u, a.u);
  }
  return stellen;
}

function legeWand(kurve: Schnittkurve, k: number, { u, roehre }: Wandstelle): void {
  const probe = kurve.naechste(u);
  const [x, z] = kurve.punkt(u);
  const gleis = linie.gh[probe];
  const amGleis = Math.hypot(linie.gx[probe] - x, linie.gz[probe] - z) < IM_GLEISBETT_M;
  const imSchotter = amGleis && !roehre && !linie.bruecke[probe];
  const boden = imSchotter ? gleis + SCHOTTER_M : Math.max(hang(x, z, gleis), roehre ? gleis + DECKE_M : -Infinity);
  const unter = roehre ? gleis + TUNNEL_SOHLE_M + RAND_M : boden;
  const ueber = roehre ? gleis + ROEHRE_OBEN_M : boden;
  for (const [e, y] of [Math.min(boden, gleis) - TIEF_M, unter, ueber, boden].entries()) {
    lage.setXYZ(4 * k + e, x - mitte.x, y, z - mitte.z);
    berg.setXYZW(4 * k + e, boden, kurve.meter(u), gleis, Number(roehre));
    grube.setXYZ(4 * k + e, u, 0, 0);
  }
}

/** Ihre Höhe rechnet der Shader: So gleitet die Grube mit dem Zug, auch während die Maschen stehen. */
function legeBoden(kurve: Schnittkurve, art: Bodenart, k: number, u: number, streckung: number): void {
  const { ab, wege, nr } = art;
  const [wandX, wandZ] = kurve.punkt(u);
  const meter = kurve.meter(u);
  for (let j = 0, e = ab + k * wege.length; j < wege.length; j++, e++) {
    const vorn = wege[j] * streckung;
    const x = wandX + vorn * kurve.rx;
    const z = wandZ + vorn * kurve.rz;
    lage.setXYZ(e, x - mitte.x, 0, z - mitte.z);
    berg.setXYZW(e, gelaende(x, z), meter + vorn * Math.sign(meter - kurve.meter(0)), 0, 0);
    grube.setXYZ(e, u, vorn, nr);
  }
}

/** Rechnet die Ecken in Scheiben; bis zum Ende zeigt das Netz, was es hatte. */
export function* legeSchnittflaeche(kurve: Schnittkurve, streckung: number): Generator<void, void> {
  mitte.set(kurve.x, 0, kurve.z).round();
  for (const [k, stelle] of wandstellen(kurve, streckung).entries()) {
    if (k % 8 === 0) yield;
    legeWand(kurve, k, stelle);
  }
  for (const [k, u] of BODEN_LAENGS.entries()) {
    if (k % 2 === 0) yield;
    legeBoden(kurve, SOHLE, k, u * streckung, streckung);
    legeBoden(kurve, KUPPE, k, u * streckung, 1);
  }
  schnittFlaeche.position.copy(mitte);
  lage.needsUpdate = berg.needsUpdate = grube.needsUpdate = true;
}
