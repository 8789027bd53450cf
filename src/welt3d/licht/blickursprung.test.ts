/*
 * Places a camera hundreds of kilometres from the origin and checks that the view matrix survives
 * rounding to single precision.
 */
import { PerspectiveCamera, Vector3 } from "three";
import { expect, it } from "vitest";
import { blickUrsprung } from "./blickursprung.ts";
import { blickU } from "./lichtwerte.ts";

it("fern vom Nullpunkt bleibt der Blick auch mit den Stellen der Grafik auf den Millimeter genau", () => {
  const kamera = new PerspectiveCamera();
  const ziel = new Vector3(-503_250, 410, 321_400);
  kamera.position.set(-503_311.37, 431.2, 321_466.81);
  kamera.lookAt(ziel);
  kamera.updateMatrixWorld();
  blickUrsprung(kamera);
  // fround cuts each matrix element to 32 bits.
  const grob = blickU.viewR.value.clone().fromArray(blickU.viewR.value.elements.map(Math.fround));
  // The origin is subtracted in double precision first, so the rounded matrix meets small numbers.
  const imBlick = ziel.clone().sub(blickU.urspr.value).applyMatrix4(grob);
  expect(imBlick.distanceTo(new Vector3(0, 0, -kamera.position.distanceTo(ziel)))).toBeLessThan(0.001);
});
