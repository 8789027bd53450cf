// Pflaster, Schotter, Feldweg und das Mauerwerk der Straßenbrücken, im Licht des Bodens.
import { DoubleSide, ShaderMaterial } from "three";
import { jahresU } from "../boden/jahresfarben.ts";
import { luftU } from "../licht/lichtwerte.ts";
import { augeGlsl, luftGlsl } from "../licht/luft.ts";
import { rauschGlsl, rauschU } from "../licht/rauschen.ts";
import { bahnlichtGlsl, bahnlichtU, mitSchnitt } from "../licht/shaderbibliothek.ts";
import { schneeGlsl, zufallGlsl } from "../licht/shadertexte.ts";
import { schneedeckeGlsl } from "../schnee/schneedecke.glsl.ts";

/** Folgt in der Zählung auf die Beläge. */
export const MAUERWERK = 3;

/**
 * Both shaders include this block, so their varyings agree. The covering is flat, not
 * interpolated, because it is compared for equality.
 */
const gemeinsam = /* glsl */ `
// Meter längs und quer, halbe Breite, Deckung
varying vec4 vStrasse;
flat varying float vBelag;
varying vec3 vN, vR, vW;
const float PFLASTER = 0., SCHOTTER = 1., FELDWEG = 2., MAUERWERK = ${MAUERWERK}.;
`;

/**
 * Scaling a point in eye space moves it along its line of sight, so only its depth changes. At 100
 * m the shift is .5 + .4 + .1 = 1 m, a factor of .99; at 1000 m it is 14.5 m. The cap of .5 keeps
 * points very close to the eye from passing behind it. Masonry keeps its true depth.
 */
const ECKEN = /* glsl */ `
attribute vec4 strasse;
attribute float belag;
${gemeinsam}${augeGlsl}
void main() {
  vStrasse = strasse;
  vBelag = belag;
  vN = normal;
  vec4 imBlick = modelViewMatrix * vec4(position, 1.);
  vR = abAuge(imBlick);
  vW = (modelMatrix * vec4(position, 1.)).xyz;
  // Zum Auge hin gerückt bleibt die Straße im Bild, wo sie ist, und liegt doch sicher über dem Boden.
  float d = length(imBlick.xyz);
  if (belag != MAUERWERK) imBlick.xyz *= 1. - min(.5, (.5 + .004 * d + .00001 * d * d) / d);
  gl_Position = projectionMatrix * imBlick;
}`;

/**
 * The covering selects colour, edge and opacity; snow, light and air then follow for all of them.
 * Derivatives are taken before the branches, as GLSL leaves them undefined inside varying control
 * flow, and steine gets the pixel size passed in. It shifts every second row by half a stone and
 * fades the joints before they flicker: for blocks .5 m high between .125 and .45 m per pixel. A
 * field track has opacity .25 beside the ruts and .9 in them, and blends to about .61 in the
 * distance. Snow stays off surfaces whose normal points up by less than .5, such as walls.
 */
const PUNKTE = /* glsl */ `
uniform vec3 wieseF;
${schneeGlsl}
${gemeinsam}${zufallGlsl}${rauschGlsl}${schneedeckeGlsl}${luftGlsl}${bahnlichtGlsl}

vec3 steine(vec3 farbe, vec2 m, vec2 mass, float px) {
  vec2 q = m / mass;
  q.x += .5 * mod(floor(q.y), 2.);
  vec2 zurFuge = .5 - abs(fract(q) - .5);
  float muster = .16 * (zufall(floor(q)) - .5) - .14 * (1. - smoothstep(.04, .14, min(zurFuge.x, zurFuge.y)));
  return farbe * (1. + muster * (1. - smoothstep(.25 * mass.y, .9 * mass.y, px)));
}

void main() {
  vec2 m = vStrasse.xy;
  float halb = vStrasse.z;
  float quer = abs(m.y);
  float weich = fwidth(m.y);
  float px = max(weich, fwidth(m.x));
  float fleck = wolke(m / vec2(7., 1.6)), korn = wolke(m * vec2(1.3, 3.1));
  float spur = 1. - smoothstep(.18, .42 + weich, abs(quer - .75 - .25 * (fleck - .5)));
  float rand = halb + .6 * (fleck + korn - 1.), deckt = 1.;
  vec3 g = vec3(.76, .70, .57) * (.94 + .08 * fleck + .04 * korn);
  if (vBelag == MAUERWERK) {
    g = steine(vec3(.69, .66, .59), m, vec2(1.1, .5), px);
    rand = 1e6;
  } else if (vBelag == PFLASTER) {
    // Gewölbtes Pflaster zwischen Rinnsteinen, außen der Gehweg.
    g = steine(vec3(.62, .59, .53), m.yx, vec2(.42, .3), px) * (.97 + .06 * fleck - .04 * spur);
    g *= 1. - .2 * (1. - smoothstep(.08, .2 + weich, abs(quer - halb + .1))) * (1. - smoothstep(.3, 1., weich));
    g = mix(g, steine(vec3(.73, .71, .66), m, vec2(1.2, .9), px), smoothstep(0., weich, quer - halb));
    rand = halb + 1.6;
  } else if (vBelag == SCHOTTER) g *= 1. - .08 * spur;
  else {
    g *= vec3(.97, .94, .9);
    deckt = .25 + .65 * mix(spur, .55, smoothstep(.3, 1., weich));
  }
  deckt *= vStrasse.w * (1. - smoothstep(rand - .1 - weich, rand + .1, quer));
  float schnee = schneedecke(vW);
  g = mix(g, vec3(.88, .89, .92), schnee * (.85 - .35 * spur) * step(.5, normalize(vN).y));
  vec3 c = nachtImBild(beleuchte(g, normalize(vN), imSchatten(vW, .0002)), vW);
  c += lampeKegel(g, vW, .0002) * vec3(.34, .30, .30);
  gl_FragColor = vec4(luft(c, vR, vW.y), deckt);
}`;

/**
 * Flat streets are blended for their soft edges and write no depth, so their shift towards the eye
 * hides nothing drawn later. Bridge masonry is opaque and does write it. The single pass keeps
 * three.js from drawing the blended, double-sided material twice.
 */
function baueStoff(flach: boolean): ShaderMaterial {
  const stoff = new ShaderMaterial({
    uniforms: { ...bahnlichtU, ...luftU, ...jahresU, ...rauschU },
    vertexShader: ECKEN,
    fragmentShader: PUNKTE,
    side: DoubleSide,
    forceSinglePass: true,
    transparent: flach,
    depthWrite: !flach,
  });
  return mitSchnitt(stoff, true);
}

export const strassenStoff = baueStoff(true);
export const strassenbrueckenStoff = baueStoff(false);
