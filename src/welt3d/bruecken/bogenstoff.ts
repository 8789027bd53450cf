// Mauerwerk der Bögen: in der Stirn ein Ring aus Keilsteinen, in der Laibung Lagen, die dem Gewölbe folgen.
import { DoubleSide, ShaderMaterial, Vector3 } from "three";
import { Mauerflaechen } from "../gleis/mauerflaechen.ts";
import { type Farbe, mauerlichtGlsl, mauerU, steinGlsl } from "../gleis/mauerwerk.ts";
import { mitNacht, mitSchnitt } from "../licht/shaderbibliothek.ts";

const BOGENRING_M = 0.7;
const SANDSTEIN: Farbe = [0.64, 0.59, 0.51];

/**
 * Stirn: `aBg` ist Lage quer, Höhe, Halbmesser und Höhe des Mittelpunkts; `aK` die Meter je Meter quer und die Höhe des
 * Kämpfers. Laibung: `aBg` ist Weg am Umriss, Weg längs, Höhe und Höhe des Scheitels; `aK.y` wie sehr sie verrußt ist.
 */
export const neueBogenflaechen = (): Mauerflaechen => new Mauerflaechen({ aBg: 4, aK: 2 });

const ECKEN = /* glsl */ `
attribute vec4 aBg;
attribute vec2 aK;
varying vec4 vBg;
varying vec2 vUv, vK;
varying vec3 vW, vN;
void main() {
  vBg = aBg;
  vK = aK;
  vUv = uv;
  vN = normal;
  vW = (modelMatrix * vec4(position, 1.)).xyz;
  gl_Position = projectionMatrix * modelViewMatrix * vec4(position, 1.);
}`;

const KOPF = /* glsl */ `${mauerlichtGlsl}${steinGlsl}
uniform vec3 grundfarbe, ringfarbe;
varying vec4 vBg;
varying vec2 vK;
const vec2 QUADER = vec2(1.2, .5);
const float RING = ${BOGENRING_M};
`;

const STIRN = /* glsl */ `${KOPF}
// Eine ungerade Zahl von Keilsteinen; der mittlere ist der Schlussstein und steht vor.
bool imRing(inout Stein stein, out bool schluss) {
  float radius = vBg.z, kaempfer = vK.y;
  vec2 ab = vec2(vBg.x, vBg.y - vBg.w);
  float d = length(ab);
  float anfang = asin(clamp((kaempfer - vBg.w) / radius, 0., 1.));
  float weite = 3.14159 - 2. * anfang;
  float zahl = max(7., 2. * floor(weite * (radius + .35) / 1.1) + 1.);
  float stelle = (atan(ab.y, ab.x) - anfang) / weite * zahl;
  schluss = floor(stelle) == (zahl - 1.) / 2.;
  float aussen = radius + RING + (schluss ? .25 : 0.);
  if (d > aussen || vBg.y < kaempfer - .02) return false;
  float radial = min(fract(stelle), 1. - fract(stelle)) * weite / zahl * d;
  stein = Stein(zellStreu(vec2(floor(stelle), 3.)), vec2(.5), min(radial, min(abs(d - radius), aussen - d)), stein.px);
  return true;
}

void main() {
  Stein stein = quaderBei(vec2(vBg.x * vK.x, vBg.y), QUADER);
  bool schluss;
  vec3 grund = imRing(stein, schluss) ? ringfarbe * (schluss ? 1.15 : 1.05) : grundfarbe;
  vec3 c = verfugt(getoent(grund, stein, QUADER, .16), stein, .05);
  #ifdef ZIEGEL
    // Unter dem Gesims liegt Schatten.
    c = ziegelwand(c, aufDerWand(vW, vN)) * (1. - .3 * smoothstep(.7, 1., vUv.y));
  #endif
  gl_FragColor = imLicht(mix(c, UMRISS, .92 * max(kante(vUv.x), kante(vUv.y))), 1.);
}`;

const LAIBUNG = /* glsl */ `${KOPF}
void main() {
  Stein stein = quaderBei(vBg.yx, QUADER);
  vec3 c = verfugt(getoent(grundfarbe, stein, QUADER, .16), stein, .05);
  #ifdef ZIEGEL
    c = ziegelwand(c, vBg.yx);
  #endif
  float streifen = .8 + .2 * zellStreu(vec2(floor(vBg.x * 1.5), 1.));
  c *= 1. - .5 * vK.y * smoothstep(.3, 1., vBg.z / vBg.w) * streifen;
  gl_FragColor = imLicht(mix(c, UMRISS, .92 * max(kante(vUv.x), kante(vUv.y))), .78);
}`;

/** `ganz`: Ein Viadukt bleibt stehen, wo der Schnitt die Erde vor dem Gleis wegnimmt. */
export function erzeugeBogenMaterial(stirn: boolean, farbe = SANDSTEIN, ganz = false): ShaderMaterial {
  const stoff = new ShaderMaterial({
    side: DoubleSide,
    uniforms: {
      ...mauerU,
      grundfarbe: { value: new Vector3(...farbe) },
      ringfarbe: { value: new Vector3(...farbe).lerp(new Vector3(...SANDSTEIN), 0.5) },
    },
    defines: { SCHNITT_RAND: ".6" },
    vertexShader: ECKEN,
    fragmentShader: stirn ? STIRN : LAIBUNG,
  });
  return mitNacht(mitSchnitt(stoff, false, ganz), "vW");
}

export const bogenStirnMaterial = erzeugeBogenMaterial(true);
export const bogenLaibungMaterial = erzeugeBogenMaterial(false);
