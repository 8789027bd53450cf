// Gittermasten, Fundamente, Joche und Ausleger als Vierecke mit Stücken des Atlas.
import { BufferAttribute, BufferGeometry, Mesh } from "three";
import { FUNDAMENT_UEBER_FUSS_M } from "../../welt/fahrleitung/stuetzenplan.ts";
import { nimmZahlen } from "../feldvorrat.ts";
import { sonnenRichtung } from "../licht/lichtwerte.ts";
import { REIHUM, vierecksnetz } from "../vierecke.ts";
import {
  ATLAS_PX,
  type Bildfeld,
  holeFahrleitungsSchatten,
  holeFahrleitungsStoff,
  KARTEN,
  type Karte,
  MUSTER,
} from "./atlas.ts";
import { FAHRLEITUNG_HOEHEN } from "./masse.ts";

const MAST_HALB_M = { fuss: 0.25, kopf: 0.14 };
const GITTER_M = 1.52;
const JOCHFELD_M = 1.4;

type Ecke = readonly [x: number, y: number, z: number];

/** Wo etwas steht und wohin es zeigt. */
interface Standort {
  x: number;
  z: number;
  dx: number;
  dz: number;
}

/**
 * Gathers quads in plain arrays until `netz` turns them into one mesh. Corners go in as world
 * positions and atlas fields in pixels; both are converted at the end.
 */
export class Viereckbauer {
  private readonly lage: number[] = [];
  private readonly uv: number[] = [];
  private readonly farben: number[] = [];

  /** Ecken reihum ab links unten */
  viereck(ecken: readonly Ecke[], [x0, y0, x1, y1]: Bildfeld, hell: number): void {
    for (const ecke of ecken) {
      this.lage.push(...ecke);
      this.farben.push(hell, hell, hell);
    }
    this.uv.push(x0, y1, x1, y1, x1, y0, x0, y0);
  }

  netz(): Mesh | undefined {
    if (this.lage.length === 0) return undefined;
    // The first corner, rounded to whole metres, becomes the position of the mesh, and the corners
    // are stored relative to it, so the numbers stay small far from the origin. Height keeps its
    // world value.
    const anker = [Math.round(this.lage[0]), 0, Math.round(this.lage[2])];
    const lage = nimmZahlen(this.lage.length);
    for (let k = 0; k < lage.length; k++) lage[k] = this.lage[k] - anker[k % 3];
    const uv = nimmZahlen(this.uv.length);
    for (let k = 0; k < uv.length; k++) uv[k] = this.uv[k] / ATLAS_PX;
    const farben = nimmZahlen(this.farben.length);
    farben.set(this.farben);
    const form = new BufferGeometry().setIndex(vierecksnetz(lage.length / 12, REIHUM));
    form.setAttribute("position", new BufferAttribute(lage, 3));
    form.setAttribute("uv", new BufferAttribute(uv, 2));
    form.setAttribute("color", new BufferAttribute(farben, 3));
    const netz = new Mesh(form, holeFahrleitungsStoff());
    netz.position.fromArray(anker);
    netz.userData.schattenStoff = holeFahrleitungsSchatten();
    return netz;
  }
}

/** Ist (dx, dz) länger als ein Meter, dehnt sich die Karte. */
export function legeKarte(bauer: Viereckbauer, { feld, u, y }: Karte, ort: Standort, basis: number, hell = 0.95): void {
  const ecke = (weit: number, hoch: number): Ecke => [ort.x + ort.dx * weit, basis + hoch, ort.z + ort.dz * weit];
  bauer.viereck([ecke(u[0], y[0]), ecke(u[1], y[0]), ecke(u[1], y[1]), ecke(u[0], y[1])], feld, hell);
}

/** Ein Stück einer vierkantigen Säule; unten und oben je Höhe und halbe Breite. */
function mantel(
  bauer: Viereckbauer,
  ort: Standort,
  unten: readonly number[],
  oben: readonly number[],
  feld: Bildfeld,
): void {
  // With the sun straight overhead the horizontal length is 0; the 1 then avoids a division by
  // zero.
  const sonne = Math.hypot(sonnenRichtung.x, sonnenRichtung.z) || 1;
  let [nx, nz] = [ort.dx, ort.dz];
  // The normal turns by 90 degrees per side, starting with the direction of `ort`, which must have
  // length 1 for `halb` to count in metres.
  for (let seite = 0; seite < 4; seite++, [nx, nz] = [-nz, nx]) {
    const ecke = ([y, halb]: readonly number[], quer: number): Ecke => [
      ort.x + (nx - nz * quer) * halb,
      y,
      ort.z + (nz + nx * quer) * halb,
    ];
    // Sunlight is baked into the colours at building time: 0.72 for a side turned away, up to 1.06
    // for one facing the sun's horizontal direction. A later change of sonnenRichtung does not
    // reach these colours.
    const hell = 0.72 + (0.34 * Math.max(0, nx * sonnenRichtung.x + nz * sonnenRichtung.z)) / sonne;
    bauer.viereck([ecke(unten, -1), ecke(unten, 1), ecke(oben, 1), ecke(oben, -1)], feld, hell);
  }
}

function deckel(
  bauer: Viereckbauer,
  { x, z, dx, dz }: Standort,
  y: number,
  halb: number,
  feld: Bildfeld,
  hell: number,
) {
  const ecke = (a: number, b: number): Ecke => [x + (dx * a - dz * b) * halb, y, z + (dz * a + dx * b) * halb];
  bauer.viereck([ecke(-1, -1), ecke(1, -1), ecke(1, 1), ecke(-1, 1)], feld, hell);
}

export function baueGittermast(bauer: Viereckbauer, ort: Standort, fuss: number, kopf: number): void {
  const [x0, y0, x1, y1] = MUSTER.gitter;
  const ring = (y: number) => [
    y,
    MAST_HALB_M.kopf + ((MAST_HALB_M.fuss - MAST_HALB_M.kopf) * (kopf - y)) / (kopf - fuss),
  ];
  // The fields are laid from the head down, so the cut one ends up at the foot, and its pattern is
  // cropped instead of squeezed. A mast of 8 m has five full fields and 0.4 m left, which shows
  // about 26 % of the pattern.
  for (let oben = kopf; oben > fuss; oben -= GITTER_M) {
    const unten = Math.max(fuss, oben - GITTER_M);
    mantel(bauer, ort, ring(unten), ring(oben), [x0, y0, x1, y0 + ((y1 - y0) * (oben - unten)) / GITTER_M]);
  }
  deckel(bauer, ort, kopf, MAST_HALB_M.kopf, [x0 + 2, y0 + 2, x0 + 20, y0 + 20], 0.85);
}

export function baueFundament(bauer: Viereckbauer, ort: Standort, fuss: number): void {
  const [x0, y0, x1, y1] = MUSTER.fundament;
  const oben = fuss + FUNDAMENT_UEBER_FUSS_M;
  // The block reaches 0.3 m below the foot, so that uneven ground shows less of a gap.
  mantel(bauer, ort, [fuss - 0.3, 0.5], [oben, 0.5], MUSTER.fundament);
  deckel(bauer, ort, oben, 0.5, [x0 + 8, y0 + 8, x1 - 8, y1 - 8], 1);
}

export function baueJochbalken(bauer: Viereckbauer, ort: Standort, laenge: number, schiene: number): void {
  const { jochUnten, jochHoch } = FAHRLEITUNG_HOEHEN;
  const [x0, y0, x1, y1] = MUSTER.joch;
  // The last field is cropped like the lowest one of a mast: 10 m make seven fields of 1.4 m and a
  // rest of 0.2 m with a seventh of the pattern.
  for (let von = 0; von < laenge; von += JOCHFELD_M) {
    const bis = Math.min(laenge, von + JOCHFELD_M);
    const feld: Bildfeld = [x0, y0, x0 + ((x1 - x0) * (bis - von)) / JOCHFELD_M, y1];
    legeKarte(bauer, { feld, u: [von, bis], y: [jochUnten, jochUnten + jochHoch] }, ort, schiene);
  }
}

/** Ein einzelner Mast am Haken des Krans; sein Ausleger zeigt nach +x. */
export function baueTragmast(hoehe: number): Mesh {
  const bauer = new Viereckbauer();
  const ort = { x: 0, z: 0, dx: 1, dz: 0 };
  baueGittermast(bauer, ort, 0, hoehe);
  // legeKarte expects the rail height as its base here, and the head lies FAHRLEITUNG_HOEHEN.kopf
  // above the rail, so the arm sits as it does on a mast along the line.
  legeKarte(bauer, KARTEN.ausleger, ort, hoehe - FAHRLEITUNG_HOEHEN.kopf);
  // The first corner lies at most 0.25 m from the axis in x and z and rounds to 0, so the mesh
  // keeps its origin at the foot of the mast.
  return bauer.netz()!;
}
