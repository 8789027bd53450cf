// Schnee wie gezeichnet: drei Töne mit scharfer Grenze, ein Umriss am Rand und Schichten in den gestochenen Wänden.
import { DoubleSide, ShaderMaterial } from "three";
import { luftU } from "../../licht/lichtwerte.ts";
import { luftGlsl } from "../../licht/luft.ts";
import { bahnlichtGlsl, bahnlichtU, mitSchnitt } from "../../licht/shaderbibliothek.ts";
import { zufallGlsl } from "../../licht/shadertexte.ts";

/**
 * Both shader stages insert this block, so their varyings cannot drift apart. `vLage` is relative
 * to the mesh, `vW` is in the world.
 */
const GEMEINSAM = /* glsl */ `
varying vec3 vLage, vW, vNormale, vZumAuge;
varying float vWand, vTon;
`;

/**
 * The normal is passed on unturned, which holds because `wehenTeil` only shifts its meshes.
 * Multiplying from the left by the view matrix undoes its rotation, so `vZumAuge` points to the
 * eye in world directions.
 */
const ECKEN = /* glsl */ `
attribute float aWand, aTon;
${GEMEINSAM}
void main() {
  vec4 imBlick = modelViewMatrix * vec4(position, 1.);
  vLage = position;
  vW = (modelMatrix * vec4(position, 1.)).xyz;
  vNormale = normal;
  vZumAuge = -imBlick.xyz * mat3(viewMatrix);
  vWand = aWand;
  vTon = aTon;
  gl_Position = projectionMatrix * imBlick;
}`;

/**
 * A point counts as wall if its face is steep and `vWand` lies above -0.5; elsewhere the corners
 * carry -1. From 0 at the top edge `vWand` grows downwards, so the outline sits where it is near
 * zero. Layers repeat every 0.25 m and fade once a pixel covers 0.3 to 0.6 of one, which would
 * otherwise flicker. On top, light below about 0.22 is dark and above 0.58 bright; `vTon` shifts
 * it by at most 0.09.
 */
const PUNKTE = /* glsl */ `
${GEMEINSAM}${zufallGlsl}${luftGlsl}${bahnlichtGlsl}
const vec3 DUNKEL = vec3(.70, .76, .88);
const vec3 MITTEL = vec3(.85, .89, .95);
const vec3 HELL = vec3(.95, .96, .98);
const vec3 SCHICHT = vec3(.66, .73, .85), UMRISS = vec3(.227, .180, .141);

// 1, wo der Wert höchstens ein bis zwei Bildpunkte von null entfernt ist
float linieBei(float wert, float bis) { return 1. - smoothstep(1.2, bis, abs(wert) / max(fwidth(wert), 1e-6)); }

vec3 wandfarbe() {
  float phase = vLage.y / .25 + .15 * sin(1.3 * vLage.x + .9 * vLage.z);
  float jePunkt = max(fwidth(phase), 1e-6);
  float schicht = 1. - smoothstep(.5, 1., abs(fract(phase + .5) - .5) / jePunkt);
  vec3 farbe = mix(MITTEL, SCHICHT, .6 * schicht * (1. - smoothstep(.3, .6, jePunkt)));
  return mix(farbe, UMRISS, .85 * linieBei(vWand, 2.4));
}

vec3 schneefarbe(vec3 normale, vec3 zumAuge) {
  float licht = dot(normale, sonne) + (vTon - .5) * .18, weich = fwidth(licht) + .01;
  vec3 farbe = mix(DUNKEL, MITTEL, smoothstep(.22 - weich, .22 + weich, licht));
  farbe = mix(farbe, HELL, smoothstep(.58 - weich, .58 + weich, licht));
  return mix(farbe, UMRISS, .7 * linieBei(dot(normale, zumAuge), 2.6));
}

void main() {
  vec3 zumAuge = normalize(vZumAuge);
  vec3 flaeche = normalize(cross(dFdx(vLage), dFdy(vLage)));
  vec3 anDerWand = wandfarbe(), obenauf = schneefarbe(normalize(vNormale), zumAuge);
  bool istWand = abs(flaeche.y) < .45 && vWand > -.5;
  vec3 grund = istWand ? anDerWand : obenauf;
  // Im Licht des Bodens, damit die Wehe ohne Naht aus dem Schnee ringsum wächst.
  vec3 c = nachtImBild(beleuchte(grund, istWand ? flaeche : normalize(vNormale), imSchatten(vW, .0002)), vW);
  c += lampeKegel(grund, vW, .00002) * vec3(.34, .30, .30);
  gl_FragColor = vec4(luft(c, -vZumAuge, vW.y), 1.);
}`;

/**
 * One material for all drifts. The spread copies only the outer objects, so the value holders
 * inside stay shared and changes to the light arrive here too.
 */
export const wehenStoff = mitSchnitt(
  new ShaderMaterial({
    uniforms: { ...bahnlichtU, ...luftU },
    vertexShader: ECKEN,
    fragmentShader: PUNKTE,
    side: DoubleSide,
  }),
);
