// Welche Netze der Linie Schatten werfen und Regen abhalten.
import { type Camera, type Frustum, type Mesh, type Object3D, Sphere } from "three";

/** true: Bauwerk, wirft Sonnen- und Lampenschatten; false: Gleis, nur Lampenschatten. */
export const netzWerfer = new Map<Mesh, boolean>();
/** Röhren und Portale: darunter regnet es nicht. */
export const tunnelDaecher = new Set<Mesh>();

export type Werferart = "bauten" | "gleis";

const kugel = new Sphere();

function zuSehen(ding: Object3D | null): boolean {
  for (let d = ding; d; d = d.parent) if (!d.visible) return false;
  return true;
}

/** Reicht jedes gewünschte Netz weiter; gezeichnet wird, was im Bild der Schattenkamera liegt. */
export function zeichneNetzWerfer(
  zeichne: (mesh: Mesh, kamera: Camera) => void,
  kamera: Camera,
  mitGleis: boolean,
  ohne: ReadonlySet<Werferart> = new Set(),
  sichtfeld?: Frustum,
): void {
  for (const [mesh, bauwerk] of netzWerfer) {
    if (ohne.has(bauwerk ? "bauten" : "gleis") || (!bauwerk && !mitGleis)) continue;
    if (sichtfeld) {
      if (!mesh.geometry.boundingSphere) mesh.geometry.computeBoundingSphere();
      kugel.copy(mesh.geometry.boundingSphere!).applyMatrix4(mesh.matrixWorld);
      if (!sichtfeld.intersectsSphere(kugel)) continue;
    }
    if (zuSehen(mesh)) zeichne(mesh, kamera);
  }
}
