// Die Läden und Kneipen in den Bögen der Hochbahn: eine Tür, Schaufenster, ein Schild darüber; abends brennt dort Licht.
import { ShaderMaterial } from "three";
import { mauerlichtGlsl, mauerU } from "../gleis/mauerwerk.ts";
import { mitNacht, mitSchnitt } from "../licht/shaderbibliothek.ts";

/**
 * The lengths of the first two matrix columns are the front's width and height in metres, which
 * lets the fragment shader draw in real sizes. Dividing the normal by the squared scale offsets
 * the stretching by the matrix; depth borrows the width, which is harmless for normals along an
 * axis. `vLos` is drawn from the instance's position, so a shop keeps its look as long as it stays
 * in place.
 */
const ECKEN = /* glsl */ `
varying vec2 vUv, vMass;
varying vec3 vW, vN;
varying float vLos;
void main() {
  mat3 m = mat3(instanceMatrix);
  vec4 p = modelMatrix * instanceMatrix * vec4(position, 1.);
  vUv = uv;
  vMass = vec2(length(m[0]), length(m[1]));
  vW = p.xyz;
  vN = normalize(mat3(modelMatrix) * m * (normal / (vMass.xyx * vMass.xyx)));
  vLos = fract(sin(dot(instanceMatrix[3].xz, vec2(12.9898, 78.233))) * 437.585);
  gl_Position = projectionMatrix * viewMatrix * p;
}`;

/**
 * A front 9 m wide gets bays of 2.9 m. A point 2 m right of the middle falls into bay 2, at -0.9 m
 * from that bay's centre. Factors such as 2.99 and 3.99 keep the drawn index below 3 and 4. Bars
 * add up to more than 1 where they cross, so `glas` is clamped before it is used to mix. Further
 * multiples of `vLos` vary colour and lighting separately: about four in five shops light up, in
 * step with `nacht`.
 */
const FRONT = /* glsl */ `${mauerlichtGlsl}
varying vec2 vMass;
varying float vLos;
const vec3 HOLZ[4] = vec3[4](vec3(.24, .33, .28), vec3(.43, .30, .21), vec3(.42, .21, .19), vec3(.27, .32, .40));
const vec3 GLAS = vec3(.30, .35, .38), PUTZ = vec3(.70, .63, .52);
const vec3 SCHILD = vec3(.86, .80, .64), SCHRIFT = vec3(.16, .13, .11);
const vec3 GASLICHT = vec3(1., .84, .46);

// 1 im Rechteck von a bis b, mit weichem Rand
float feld(vec2 p, vec2 a, vec2 b) {
  vec2 rand = min(p - a, b - p) / fwidth(p);
  return clamp(min(rand.x, rand.y) + .5, 0., 1.);
}

// Ein senkrechter Pfosten, ein Kämpfer und die Sprosse des Obergeschosses
float sprossen(vec2 q) {
  float pfosten = feld(q, vec2(-.05, 0.), vec2(.05, 9.));
  return pfosten + feld(q, vec2(-9., 1.95), vec2(9., 2.03)) + feld(q, vec2(-9., 5.1), vec2(9., 5.18));
}

void main() {
  // Meter ab der Mitte und über der Schwelle; drei Felder, in einem ist die Tür.
  vec2 p = vec2((vUv.x - .5) * vMass.x, vUv.y * vMass.y - .3);
  float breit = min(vMass.x / 3., 2.9), nr = clamp(floor(p.x / breit + 1.5), 0., 2.);
  vec2 q = vec2(p.x - (nr - 1.) * breit, p.y);
  float halb = .5 * breit - .2;
  bool tuer = nr == floor(vLos * 2.99);
  float glas = tuer ? feld(q, vec2(-.5, 1.), vec2(.5, 2.35)) : feld(q, vec2(-halb, .75), vec2(halb, 2.45));
  // Unter hohen Bögen hat die Kneipe ein Obergeschoss.
  if (vMass.y > 7.) glas += feld(q, vec2(-.6, 4.1), vec2(.6, 5.7));
  glas = clamp(glas * (1. - sprossen(q)), 0., 1.);
  vec3 holz = HOLZ[int(fract(vLos * 7.3) * 3.99)];
  vec3 c = mix(PUTZ, holz, feld(p, vec2(-1.5 * breit, -1.), vec2(1.5 * breit, 3.35)));
  c = mix(c, SCHILD, feld(p, vec2(-1.3 * breit, 2.7), vec2(1.3 * breit, 3.2)));
  float buchstaben = step(.35, fract(sin(floor(p.x / .22) + 40. * vLos) * 43.7));
  c = mix(c, SCHRIFT, .75 * buchstaben * feld(p, vec2(-breit, 2.83), vec2(breit, 3.07)));
  if (tuer) c = mix(c, .7 * holz, feld(q, vec2(-.65, -1.), vec2(.65, 2.5)));
  c = mix(c, GLAS, glas);
  // Der Bogen wirft seinen Schatten auf die Front.
  gl_FragColor = imLicht(c, mix(.85, .5, smoothstep(.45, 1., vUv.y)));
  float offen = step(fract(vLos * 31.7), .8) * nacht;
  gl_FragColor.rgb = mix(gl_FragColor.rgb, GASLICHT * mix(1., .86, vUv.y), glas * offen);
  gl_FragColor.rgb += c * GASLICHT * .12 * offen * (1. - glas);
}`;

/**
 * The uniforms are shared with `mauerU`, so a value changed there reaches the shops too. `vW`
 * names the varying with the world position, which the vertex shader above has to write.
 */
export const ladenMaterial = mitNacht(
  mitSchnitt(
    new ShaderMaterial({
      uniforms: { ...mauerU },
      vertexShader: ECKEN,
      fragmentShader: FRONT,
    }),
    false,
    true,
  ),
  "vW",
);
