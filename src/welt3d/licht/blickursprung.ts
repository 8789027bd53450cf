// Hunderte Kilometer vom Nullpunkt reichen die Stellen der Grafik nicht für die Blickmatrix. Darum rechnen Stoffe mit
// Weltlagen ab einem Ursprung nahe der Kamera.
import type { Camera, ShaderMaterial, Vector3 } from "three";
import { blickU } from "./lichtwerte.ts";
import { einmal, lichtblockGlsl } from "./shadertexte.ts";

const RASTER_M = 1024;

export const rasteUrsprung = (ort: Vector3): Vector3 => ort.divideScalar(RASTER_M).round().multiplyScalar(RASTER_M);

/** `vMal`: Weltlage in den Blickraum; `vMalAb` nimmt eine Lage ab `urspr`; `abKamera`: der Weg vom Auge dorthin. */
const blickGlsl = einmal(
  "MIT_BLICK",
  /* glsl */ `${lichtblockGlsl}
vec4 vMalAb(vec3 ab) { return viewR * vec4(ab, 1.); }
vec4 vMal(vec3 w) { return vMalAb(w - urspr); }
vec3 abKamera(vec3 w) { return w - urspr - augeAb; }`,
);

export function blickUrsprung(kamera: Camera): void {
  const auge = blickU.augeAb.value.setFromMatrixPosition(kamera.matrixWorld);
  blickU.blickAuge.value.copy(auge);
  const ursprung = rasteUrsprung(blickU.urspr.value.copy(auge));
  auge.sub(ursprung);
  blickU.viewR.value.makeTranslation(ursprung).premultiply(kamera.matrixWorldInverse);
}

/** Gibt dem Eckenshader `blickGlsl`. */
export function mitBlickUrsprung<T extends ShaderMaterial>(stoff: T): T {
  stoff.vertexShader = blickGlsl + stoff.vertexShader;
  return stoff;
}
