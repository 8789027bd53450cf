// Die Tinte um ein Empfangsgebäude: eine nach außen geschobene Hülle und Striche auf den Knicken.
import { BackSide, DoubleSide, ShaderMaterial, type ShaderMaterialParameters } from "three";
import { zeichenPx } from "../gleis/mauerwerk.ts";
import { bahnlichtGlsl, mitSchnitt } from "../licht/shaderbibliothek.ts";
import { ausschnittGlsl, bahnhofsShaderBasis, vorDemZugGlsl } from "./hausstoff.ts";

/**
 * Start of both vertex shaders. It computes vWeg with the same function as the walls, so the ink
 * dissolves together with the house instead of leaving an empty outline in front of the train.
 */
const KOPF = /* glsl */ `${vorDemZugGlsl}
uniform float zeichenPx;
varying vec3 vW;
varying float vWeg, vDeckt;
`;

/**
 * Multiplying the shift by w cancels the later perspective division, so the rim keeps its width in
 * pixels at any distance. Clip space is 2 wide: with zeichenPx 2 the shift is 3 / bildGroesse,
 * that is 1.5 pixels. The 1e-6 keeps normalize from dividing by zero where the normal points
 * straight at the eye.
 */
const HUELLE = /* glsl */ `${KOPF}
attribute vec3 glattN;
void main() {
  vW = (modelMatrix * vec4(position, 1.)).xyz;
  vWeg = stehtVorDemZug();
  vDeckt = 1.;
  gl_Position = projectionMatrix * modelViewMatrix * vec4(position, 1.);
  vec2 hinaus = normalize((mat3(modelViewMatrix) * glattN).xy + 1e-6);
  gl_Position.xy += hinaus * 1.5 * zeichenPx / bildGroesse * gl_Position.w;
}`;

/** `position`: x wählt Anfang oder Ende, y die Seite des Strichs. */
const KNICKE = /* glsl */ `${KOPF}
attribute vec3 anfang, ende;
void main() {
  vec4 a = projectionMatrix * modelViewMatrix * vec4(anfang, 1.);
  vec4 b = projectionMatrix * modelViewMatrix * vec4(ende, 1.);
  vec2 entlang = normalize((b.xy / b.w - a.xy / a.w) * bildGroesse + 1e-6);
  vW = (modelMatrix * vec4(mix(anfang, ende, position.x), 1.)).xyz;
  vWeg = stehtVorDemZug();
  gl_Position = mix(a, b, position.x);
  // Die Striche kleiner Einzelheiten verblassen mit der Ferne.
  float einzelheitPx = .06 * projectionMatrix[1][1] * bildGroesse.y / gl_Position.w;
  vDeckt = .9 * clamp(einzelheitPx / (2. * zeichenPx), .25, 1.);
  gl_Position.xy += vec2(-entlang.y, entlang.x) * position.y * zeichenPx / bildGroesse * gl_Position.w;
  // Eine Handbreit zum Auge, vor die eigene Fläche
  gl_Position.z += .08 * projectionMatrix[3][2] / gl_Position.w;
  if (min(a.w, b.w) < .05) gl_Position = vec4(2., 2., 2., 1.);
}`;

/**
 * vDeckt becomes the alpha, which fades the crease strokes; the hull sets it to 1.
 */
const TINTE = /* glsl */ `${bahnlichtGlsl}${ausschnittGlsl}
uniform vec3 lichtFarbe;
varying vec3 vW;
varying float vWeg, vDeckt;
void main() {
  if (ausgeschnitten(vWeg)) discard;
  gl_FragColor = vec4(insBild(nachtAus(vec3(.042, .027, .018) * lichtFarbe, vW), vW), vDeckt);
}`;

/**
 * `angaben` is spread last, so it can override the common settings. zeichenPx is handed over as
 * the shared uniform object, and one change of it reaches hull and creases alike.
 */
const tinte = (angaben: ShaderMaterialParameters) =>
  mitSchnitt(
    new ShaderMaterial({ uniforms: { ...bahnhofsShaderBasis, zeichenPx }, fragmentShader: TINTE, ...angaben }),
    true,
  );

/**
 * The hull shows only its back faces; its front would cover the house. A stroke's winding depends
 * on how its edge runs on screen, hence DoubleSide, and forceSinglePass stops three from drawing
 * such transparent faces twice, which would darken them.
 */
export const erzeugeUmrissStoffe = (): Record<"huelle" | "knicke", ShaderMaterial> => ({
  huelle: tinte({ vertexShader: HUELLE, side: BackSide }),
  knicke: tinte({
    vertexShader: KNICKE,
    side: DoubleSide,
    forceSinglePass: true,
    transparent: true,
    depthWrite: false,
  }),
});
