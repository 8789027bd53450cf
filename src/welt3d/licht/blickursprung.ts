// Hunderte Kilometer vom Nullpunkt reichen die Stellen der Grafik nicht für die Blickmatrix. Darum rechnen Stoffe mit
// Weltlagen ab einem Ursprung nahe der Kamera.
import { type Camera, Matrix4, type ShaderMaterial, Vector3 } from "three";
import { einmal } from "./shadertexte";

const RASTER_M = 1024;

export const rasteUrsprung = (ort: Vector3): Vector3 => ort.divideScalar(RASTER_M).round().multiplyScalar(RASTER_M);

export const blickU = {
  /** Blickmatrix für Lagen ab `urspr` */
  viewR: { value: new Matrix4() },
  urspr: { value: new Vector3() },
  augeAb: { value: new Vector3() },
};

/** `vMal`: Weltlage in den Blickraum; `vMalAb` nimmt eine Lage ab `urspr`; `abKamera`: der Weg vom Auge dorthin. */
const blickGlsl = einmal(
  "MIT_BLICK",
  /* glsl */ `
uniform mat4 viewR;
uniform vec3 urspr, augeAb;
vec4 vMalAb(vec3 ab) { return viewR * vec4(ab, 1.); }
vec4 vMal(vec3 w) { return vMalAb(w - urspr); }
vec3 abKamera(vec3 w) { return w - urspr - augeAb; }`,
);

export function blickUrsprung(kamera: Camera): void {
  const auge = blickU.augeAb.value.setFromMatrixPosition(kamera.matrixWorld);
  const ursprung = rasteUrsprung(blickU.urspr.value.copy(auge));
  auge.sub(ursprung);
  blickU.viewR.value.makeTranslation(ursprung).premultiply(kamera.matrixWorldInverse);
}

/** Gibt dem Eckenshader `blickGlsl` und hält die Werte für jede Kamera frisch, auch für Schatten und Spiegel. */
export function mitBlickUrsprung<T extends ShaderMaterial>(stoff: T): T {
  if (stoff.uniforms.viewR) return stoff;
  Object.assign(stoff.uniforms, blickU);
  stoff.vertexShader = blickGlsl + stoff.vertexShader;
  const vorher = stoff.onBeforeRender.bind(stoff);
  stoff.onBeforeRender = (renderer, szene, kamera, form, ding, gruppe) => {
    blickUrsprung(kamera);
    vorher(renderer, szene, kamera, form, ding, gruppe);
  };
  return stoff;
}
