// Kleine Körper aus wenigen einfarbigen Teilen, als ein Netz: Prellbock, Schranke.
import { BoxGeometry, BufferAttribute, type BufferGeometry, Color, DoubleSide, MeshBasicMaterial } from "three";
import { mergeGeometries } from "three/examples/jsm/utils/BufferGeometryUtils.js";
import { beleuchteStoffe, schneideStoffe } from "../licht/shaderbibliothek.ts";

type BuntesTeil = readonly [form: BufferGeometry, farbe: string];
type Dreier = readonly [x: number, y: number, z: number];

export const bunterStoff = new MeshBasicMaterial({ vertexColors: true, side: DoubleSide });
beleuchteStoffe(bunterStoff);
schneideStoffe(bunterStoff);

/**
 * The tilt comes before the shift, so a part turns about its own centre and `mitte` stays its
 * centre. In the other order it would swing around the origin.
 */
export const kasten = (mass: Dreier, mitte: Dreier, farbe: string, neigung = 0): BuntesTeil => [
  new BoxGeometry(...mass).rotateZ(neigung).translate(...mitte),
  farbe,
];

/** Oben heller als an den Seiten: Sonst wäre ein Kasten nur ein Fleck. */
function faerbe([teil, farbe]: BuntesTeil): BufferGeometry {
  // Boxes carry an index and extruded shapes do not; merging needs all parts alike, so the index
  // is dissolved.
  const form = teil.index ? teil.toNonIndexed() : teil;
  const normalen = form.getAttribute("normal");
  const { r, g, b } = new Color(farbe);
  const farben = new BufferAttribute(new Float32Array(3 * normalen.count), 3);
  for (let k = 0; k < normalen.count; k++) {
    // Top faces get 0.85 + 0.15 = 1, faces along z 0.85, faces along x 0.73, undersides 0.7.
    const hell = 0.85 + 0.15 * normalen.getY(k) - 0.12 * Math.abs(normalen.getX(k));
    farben.setXYZ(k, r * hell, g * hell, b * hell);
  }
  // Merging also needs the same attributes on each part. The normals have done their work in the
  // colours.
  return form.deleteAttribute("uv").deleteAttribute("normal").setAttribute("color", farben);
}

export const bunteForm = (teile: readonly BuntesTeil[]): BufferGeometry => mergeGeometries(teile.map(faerbe));
