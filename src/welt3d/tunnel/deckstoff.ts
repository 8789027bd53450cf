// Die überwachsene Erde über dem Kragen der Portale.
import { DoubleSide, ShaderMaterial } from "three";
import { jahresU } from "../boden/jahresfarben.ts";
import { mauerU, steinGlsl } from "../gleis/mauerwerk.ts";
import { luftU } from "../licht/lichtwerte.ts";
import { augeGlsl, luftGlsl } from "../licht/luft.ts";
import { rauschGlsl, rauschU } from "../licht/rauschen.ts";
import { bahnlichtGlsl, mitSchnitt } from "../licht/shaderbibliothek.ts";
import { schneeGlsl } from "../licht/shadertexte.ts";
import { schneedeckeGlsl } from "../schnee/schneedecke.glsl.ts";
import { matteGlsl } from "./matte.glsl.ts";

/**
 * Lays turf or snow over the earth, lights it, then adds night and air. The cut does not test the
 * real place `vW` but `vImSchnitt`, shifted by `stein.w`: at -3 a point counts as 3 m higher than
 * it stands, while light and snow still use `vW`. The normal goes through without the model
 * matrix, which holds because `bauePortal` only moves the mesh to its anchor and never turns it.
 */
export const deckeStoff = mitSchnitt(
  new ShaderMaterial({
    side: DoubleSide,
    uniforms: { ...mauerU, ...luftU, ...jahresU, ...rauschU },
    vertexShader: /* glsl */ `
attribute vec4 stein;
varying vec3 vW, vR, vN, vImSchnitt;
${augeGlsl}
void main() {
  vec4 imBlick = modelViewMatrix * vec4(position, 1.);
  vW = (modelMatrix * vec4(position, 1.)).xyz;
  vImSchnitt = vW - vec3(0., stein.w, 0.);
  vR = abAuge(imBlick);
  vN = normal;
  gl_Position = projectionMatrix * imBlick;
}`,
    fragmentShader: /* glsl */ `
uniform vec3 wieseF;
varying vec3 vW, vR, vN, vImSchnitt;
${bahnlichtGlsl}${luftGlsl}${schneeGlsl}${rauschGlsl}${schneedeckeGlsl}${steinGlsl}${matteGlsl}
void main() {
  vec3 c = beleuchte(matte(rasenfarbe(vW), vW.xz, length(vR)), normalize(vN), imSchatten(vW, .0002));
  gl_FragColor = vec4(luft(nachtImBild(c, vW), vR, vW.y), 1.);
}`,
  }),
  false,
  false,
  "vImSchnitt",
);
