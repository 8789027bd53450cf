// Das Spiegelbild der Ufer: das Land, an der Wasserfläche gekippt, in kleiner Auflösung. Es gilt für das nächste Wasser.
import {
  LinearFilter,
  Matrix4,
  type Object3D,
  PerspectiveCamera,
  Vector2,
  type WebGLRenderer,
  WebGLRenderTarget,
} from "three";
import { imLichtblock } from "../licht/lichtblock.ts";
import { zeichneGang } from "../licht/zeichengang.ts";

const AUS = -1e6;

/** Unter dieser Höhe zeichnet der Spiegelgang nichts. */
const spiegelAb = { value: AUS };
imLichtblock({ spiegelAb });

export const spiegelU = {
  spiegelAn: { value: 0 },
  spiegelHoehe: { value: 0 },
  spiegelBild: { value: null as unknown },
  bildMass: { value: new Vector2(1, 1) },
};

const ANTEIL = 0.5;
const ziel = new WebGLRenderTarget(16, 16, { minFilter: LinearFilter, magFilter: LinearFilter });
const auge = new PerspectiveCamera();
// The matrices are written by hand below; an automatic update would rebuild them from the camera's
// unused position and rotation.
auge.matrixAutoUpdate = false;
auge.matrixWorldAutoUpdate = false;
const kippe = new Matrix4();
const mass = new Vector2();

/** Malt das Spiegelbild zu einer Wasserhöhe; `ohne` bleibt dabei unsichtbar. */
export function maleSpiegelbild(
  renderer: WebGLRenderer,
  szene: Object3D,
  kamera: PerspectiveCamera,
  hoehe: number,
  ohne: readonly Object3D[],
): void {
  renderer.getDrawingBufferSize(mass);
  const breite = Math.max(16, Math.round(mass.x * ANTEIL));
  const hoch = Math.max(16, Math.round(mass.y * ANTEIL));
  if (ziel.width !== breite || ziel.height !== hoch) ziel.setSize(breite, hoch);
  // Maps y to 2 * hoehe - y and leaves x and z alone: with water at 400, a point at 403 lands at
  // 397.
  kippe.set(1, 0, 0, 0, 0, -1, 0, 2 * hoehe, 0, 0, 1, 0, 0, 0, 0, 1);
  auge.projectionMatrix.copy(kamera.projectionMatrix);
  auge.projectionMatrixInverse.copy(kamera.projectionMatrixInverse);
  // Tipping the camera instead of the land puts each reflection at the screen position where the
  // water shows it, so the shader can look it up by its own pixel.
  auge.matrixWorld.multiplyMatrices(kippe, kamera.matrixWorld);
  auge.matrixWorldInverse.copy(auge.matrixWorld).invert();
  const sichtbar = ohne.map((ding) => ding.visible);
  for (const ding of ohne) ding.visible = false;
  spiegelAb.value = hoehe + 0.05;
  // Water drawn in this pass must not read the texture that is being painted, so the mirror is off
  // until the target is released.
  spiegelU.spiegelAn.value = 0;
  spiegelU.spiegelBild.value = null;
  renderer.setRenderTarget(ziel);
  renderer.clear();
  zeichneGang(szene, auge);
  renderer.setRenderTarget(null);
  // Puts back each object's earlier visibility; one that was already hidden stays hidden.
  for (const [k, ding] of ohne.entries()) ding.visible = sichtbar[k];
  spiegelAb.value = AUS;
  spiegelU.spiegelAn.value = 1;
  spiegelU.spiegelHoehe.value = hoehe;
  spiegelU.spiegelBild.value = ziel.texture;
  // The full buffer size, not that of the half-size target: the shader divides its pixel position
  // by it to get 0 to 1.
  spiegelU.bildMass.value.copy(mass);
}

export function loescheSpiegelbild(): void {
  spiegelU.spiegelAn.value = 0;
}
