// Die geschlossene Wolkendecke: eine beulige Schicht, deren Lücken sich mit dem Wetter schließen.
import { ShaderMaterial } from "three";
import { LUFTIG, wolkenlichtGlsl, wolkenlichtU } from "./wolkenlicht.ts";

/**
 * The spread copies references, so the light uniforms remain the very objects of `wolkenlichtU`
 * and a value set there arrives here too.
 */
export const deckenU = { ...wolkenlichtU, deckt: { value: 0 }, dunkel: { value: 0 }, sichtFern: { value: 40000 } };

/**
 * Multiplying the vector from the left by the view rotation undoes that rotation. `vWeg` is
 * therefore the way from the eye to the point in world axes, and the fragment shader adds the
 * camera position back.
 */
const ECKEN = /* glsl */ `
varying vec3 vWeg;
void main() {
  vec4 imBlick = modelViewMatrix * vec4(position, 1.);
  vWeg = imBlick.xyz * mat3(viewMatrix);
  gl_Position = projectionMatrix * imBlick;
}`;

/**
 * Five octaves of noise give the density `n`, and `deckt` shifts the threshold: at 0.5 the layer
 * starts at about 0.47 and is closed at 0.55. A second sample, taken away from the sun, lights the
 * point when it is denser there than here. The fade from 28000 to 35000 m has to end within the
 * plane's half width, or its edge would show.
 */
const PUNKTE = /* glsl */ `
varying vec3 vWeg;
uniform float deckt;
${wolkenlichtGlsl}

float dichte(vec2 q) {
  float summe = 0., anteil = .5;
  for (int k = 0; k < 5; k++) {
    summe += anteil * wolke(q);
    q = 2.03 * q + vec2(1.7, 9.2);
    anteil *= .5;
  }
  return summe;
}

void main() {
  vec2 ort = cameraPosition.xz + vWeg.xz, q = (ort - wind.xz) / 2400.;
  float n = dichte(q);
  float a = smoothstep(.97 - deckt, 1.05 - deckt, n + .14 * (wolke(4.5 * q + 2.7) - .5));
  if (a < .01) discard;
  float beulen = .6 * wolke(9. * q) + .4 * wolke(21. * q);
  float abgewandt = dichte(q - .06 * normalize(sonne.xz + .0001));
  float hell = clamp(.55 + 5. * (abgewandt - n) + (beulen - .5) * mix(.12, .35, dunkel), 0., 1.);
  float dick = smoothstep(.45, .85, n);
  vec3 c = mix(1.1 * wolkeSchatten, wolkeHell, hell) * (1. - .2 * dick);
  c = mix(c, mix(vec3(.09, .10, .13), vec3(.36, .38, .43), hell) * (1.1 - .4 * dick) * min(licht, .95), dunkel);
  c = mix(c, himmel * .8 + vec3(.018, .020, .025) * mondLicht * hell * (1. - .7 * dunkel), nacht);
  c += vec3(.7, .73, .92) * min(blitz, 1.) * (1. - innen) * (.05 + .6 * exp(-distance(ort, blitzOrt.xz) / 2200.));
  float abstand = length(vWeg.xz), fern = smoothstep(.15 * sichtFern, sichtFern, abstand);
  // Der Rand des Vierecks bleibt unsichtbar.
  a *= (1. - .35 * fern) * (1. - smoothstep(28000., 35000., abstand));
  gl_FragColor = vec4(vorDemHimmel(c, normalize(vWeg), .9 * fern), a);
}`;

export const wolkenDeckeStoff = new ShaderMaterial({
  ...LUFTIG,
  uniforms: deckenU,
  vertexShader: ECKEN,
  fragmentShader: PUNKTE,
});
