// Die Tinte der Lok: eine nach außen geschobene Hülle und Striche fester Breite auf den Knicken.
import { huelleGlsl, rasterGlsl } from "../../stoffe/fahrzeugshader.ts";
import { gelenkGlsl } from "./koerper.glsl.ts";

export const huellenEcken = /* glsl */ `
${gelenkGlsl}
${huelleGlsl}
attribute vec3 glattN;
varying vec3 vWelt;

void main() {
  mat4 lage = gelenklage();
  vec4 ort = lage * vec4(position, 1.);
  vWelt = (modelMatrix * ort).xyz;
  vec3 normale = mat3(modelViewMatrix) * mat3(lage) * glattN;
  gl_Position = nachAussen(modelViewMatrix * ort, normale);
}`;

/** `position`: x wählt Anfang oder Ende, y die Seite des Strichs. */
export const knickEcken = /* glsl */ `
attribute vec3 anfang, ende;
uniform vec2 aufl;
uniform float knickPx;
varying vec3 vWelt;

void main() {
  vec4 a = projectionMatrix * (modelViewMatrix * vec4(anfang, 1.));
  vec4 b = projectionMatrix * (modelViewMatrix * vec4(ende, 1.));
  vec2 entlang = normalize((b.xy / b.w - a.xy / a.w) * aufl + 1e-6);
  vWelt = (modelMatrix * vec4(mix(anfang, ende, position.x), 1.)).xyz;
  gl_Position = mix(a, b, position.x);
  gl_Position.xy += vec2(-entlang.y, entlang.x) * position.y * knickPx / aufl * gl_Position.w;
  if (min(a.w, b.w) <= 0.) gl_Position = vec4(2., 2., 2., 1.);
}`;

export const tintenPunkte = (lichtGlsl: string) => /* glsl */ `
${lichtGlsl}
${rasterGlsl}
uniform vec3 umriss;
uniform float einblend;
varying vec3 vWelt;

void main() {
  if (ausgeblendet(einblend)) discard;
  gl_FragColor = vec4(insBild(roehreDunkel(nachtAus(umriss * lichtFarbe, vWelt), lichtFarbe, vWelt), vWelt), 1.);
}`;
