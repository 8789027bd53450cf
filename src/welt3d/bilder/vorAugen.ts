// Was jemand vor Augen hat, erscheint nicht aus dem Nichts und wird nichts anderes.
import { Frustum, Matrix4, Sphere } from "three";
import { kamera } from "../buehne.ts";
import { takt } from "../takt.ts";

export type Blickfrage = (x: number, y: number, z: number) => boolean;

const sichtraum = new Frustum();
const abbildung = new Matrix4();
const umriss = new Sphere();

/** Ob jemand sieht, was hier steht; weiter als `bisM` fällt es nicht auf. Gilt für dieses Bild. */
export function blicke(bisM: number, umrissM: number): Blickfrage {
  // Beim Laden sieht niemand etwas.
  if (!takt.weltBereit) return () => false;
  sichtraum.setFromProjectionMatrix(abbildung.multiplyMatrices(kamera.projectionMatrix, kamera.matrixWorldInverse));
  return (x, y, z) => {
    umriss.center.set(x, y, z);
    umriss.radius = umrissM;
    return umriss.center.distanceTo(kamera.position) < bisM && sichtraum.intersectsSphere(umriss);
  };
}
