// Die Flügel schlagen auf der Grafikkarte; ein Vogel, der kaum einen Punkt deckt, blendet aus, statt zu flimmern.
import { DoubleSide, ShaderMaterial, Vector3 } from "three";
import { mitBlickUrsprung } from "../licht/blickursprung.ts";
import { lichtFarbe, lichtkartenU } from "../licht/lichtwerte.ts";
import { dunstGlsl, nachtGlsl } from "../licht/shadertexte.ts";

const GEMEINSAM = /* glsl */ `
varying vec3 vOben, vUnten, vW;
varying float vDeckung;
`;

const ECKEN = /* glsl */ `
attribute vec3 farbeO, farbeU, iLage, iVor, iAuf;
// Seite und Wurzel des Flügels; sein Winkel und die Spannweite
attribute vec2 fl, iSonst;
uniform vec3 anker;
uniform float pxJeM;
${GEMEINSAM}
void main() {
  vec3 p = position;
  if (fl.x != 0.) {
    float abWurzel = abs(p.z) - fl.y;
    p.y += abWurzel * sin(iSonst.x);
    p.z = fl.x * (fl.y + abWurzel * cos(iSonst.x));
  }
  vec3 mitte = iLage + (anker - urspr);
  vec3 ort = mitte + iVor * p.x + iAuf * p.y + cross(iVor, iAuf) * p.z;
  vOben = farbeO;
  vUnten = farbeU;
  vW = ort + urspr;
  vDeckung = smoothstep(1.2, 3., iSonst.y * pxJeM / max(-vMalAb(mitte).z, .1));
  gl_Position = projectionMatrix * vMalAb(ort);
}`;

const PUNKTE = /* glsl */ `
uniform vec3 licht;
${GEMEINSAM}${nachtGlsl}${dunstGlsl}
void main() {
  if (vDeckung < .01) discard;
  vec3 farbe = nachtAus((gl_FrontFacing ? vOben : vUnten) * licht, vW);
  gl_FragColor = vec4(insBild(farbe, vW) * vDeckung, vDeckung);
}`;

/** `anker` liegt auf ganzen Metern nahe der Kamera; `pxJeM` gilt in einem Meter Entfernung. */
export const vogelU = { anker: { value: new Vector3() }, pxJeM: { value: 1000 } };

export const vogelStoff = mitBlickUrsprung(
  new ShaderMaterial({
    uniforms: { ...lichtkartenU, ...vogelU, licht: lichtFarbe },
    vertexShader: ECKEN,
    fragmentShader: PUNKTE,
    side: DoubleSide,
    forceSinglePass: true,
    transparent: true,
    premultipliedAlpha: true,
  }),
);
