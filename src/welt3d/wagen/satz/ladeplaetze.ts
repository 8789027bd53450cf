// Matrizen, mit denen Ladungs- und Stückmodelle auf dem Wagenboden stehen.
import { type Box3, MathUtils, Matrix4, Vector3 } from "three";
import { erzeugeLcgZufall } from "../../gleis/lcgZufall.ts";
import type { Stuecklage } from "../katalog/stueckplaetze.ts";

export const FLASCHEN = { reihen: 3, je: 8, laengs: 0.72, quer: 0.82, boden: 1.32 } as const;
const { boden: BODEN } = FLASCHEN;
const KISTENBETT_M = 5.87;
/** Die Zahl der Kisten kann von einem Mitspieler stammen. */
const MEISTE_REIHEN = 1000;
const FLACHSTE_SCHUETTUNG = 0.06;

/** Das Modell ist eine Reihe Kisten quer über den Wagen. */
export interface Kistenreihe {
  quer: number;
  hoch: number;
  l: number;
  h: number;
}

const platz = (x: number, y: number, z: number, winkel = 0) => new Matrix4().makeRotationY(winkel).setPosition(x, y, z);

/** Jeder Wagen steht ein wenig anders voll. */
export function flaschenPlaetze(nr: number): Matrix4[] {
  const { reihen, je, laengs, quer } = FLASCHEN;
  const wurf = erzeugeLcgZufall(Math.imul(nr, 2654435761));
  return Array.from({ length: reihen * je }, (_, k) => {
    const x = ((k % je) - (je - 1) / 2) * laengs + (wurf() - 0.5) * 0.04;
    const z = (Math.floor(k / je) - (reihen - 1) / 2) * quer + (wurf() - 0.5) * 0.04;
    return platz(x, BODEN, z, wurf() * 2 * Math.PI);
  });
}

export const festePlaetze = (anordnung: readonly (readonly number[])[]): Matrix4[] =>
  anordnung.map(([x = 0, y = 0, z = 0, winkel = 0]) => platz(x, BODEN + z, -y, winkel));

/** Je Posten seine Reihen, von vorn gestapelt; was zu lang würde, rückt zusammen. */
export function kistenLagen(posten: readonly { reihe: Kistenreihe; kisten: number }[]): Matrix4[][] {
  const reihen = posten.map(({ reihe, kisten }) => Math.ceil(kisten / reihe.quer));
  const laengen = posten.map(({ reihe }, k) => Math.ceil(reihen[k] / reihe.hoch) * reihe.l);
  const enger = Math.min(1, KISTENBETT_M / laengen.reduce((a, b) => a + b, 0));
  let vorn = KISTENBETT_M / 2;
  return posten.map(({ reihe: { hoch, l, h } }, k) => {
    const anfang = vorn;
    vorn -= laengen[k] * enger;
    return Array.from({ length: Math.min(reihen[k], MEISTE_REIHEN) }, (_, nr) => {
      const x = anfang - (Math.floor(nr / hoch) + 0.5) * l * enger;
      return new Matrix4().makeScale(enger, 1, 1).setPosition(x, BODEN + (nr % hoch) * h, 0);
    });
  });
}

export function geschuettet(plaetze: readonly Matrix4[], anteil: number): Matrix4[] {
  const hoehe = MathUtils.clamp(anteil, FLACHSTE_SCHUETTUNG, 1);
  const flacher = new Matrix4().makeScale(1, hoehe, 1).setPosition(0, BODEN * (1 - hoehe), 0);
  return plaetze.map((einer) => einer.clone().premultiply(flacher));
}

/** Füllt den Platz mit dem Kasten des Modells; `achsen` nennt die Achse des Modells für längs, hoch und quer. */
function eingepasst(kasten: Box3, [x, y, z, l, b, h]: Stuecklage, achsen: readonly number[]): Matrix4 {
  const groesse = kasten.getSize(new Vector3()).toArray();
  const matrix = new Matrix4().makeScale(0, 0, 0);
  for (const [zeile, mass] of [l, h, b].entries()) {
    matrix.elements[4 * achsen[zeile] + zeile] = mass / (groesse[achsen[zeile]] || 1);
  }
  if (matrix.determinant() < 0) matrix.elements[4 * achsen[2] + 2] *= -1;
  const mitte = kasten.getCenter(new Vector3()).applyMatrix4(matrix);
  return matrix.setPosition(x - mitte.x, BODEN + z + h / 2 - mitte.y, -y - mitte.z);
}

const ZUORDNUNGEN = [
  [0, 1, 2],
  [2, 1, 0],
  [0, 2, 1],
  [1, 0, 2],
  [1, 2, 0],
  [2, 0, 1],
];

/** Aufrecht, mit der langen Seite dorthin, wo der Platz sie hat. */
export function stehLage(kasten: Box3, lage: Stuecklage): Matrix4 {
  const { x, z } = kasten.getSize(new Vector3());
  const gedreht = Math.abs(x - z) > 0.001 && (x - z) * (lage[3] - lage[4]) < 0;
  return eingepasst(kasten, lage, ZUORDNUNGEN[gedreht ? 1 : 0]);
}

/** Auf der Seite, auf der es am wenigsten verzerrt wird. */
export function kippLage(kasten: Box3, lage: Stuecklage): Matrix4 {
  const groesse = kasten.getSize(new Vector3()).toArray();
  const verzerrung = (achsen: number[]) =>
    [lage[3], lage[5], lage[4]].reduce((summe, mass, k) => summe + Math.abs(Math.log(mass / groesse[achsen[k]])), 0);
  return eingepasst(
    kasten,
    lage,
    ZUORDNUNGEN.reduce((beste, andere) => (verzerrung(andere) < verzerrung(beste) - 1e-6 ? andere : beste)),
  );
}
