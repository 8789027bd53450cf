// Der Himmel in einem Gang: Verlauf, Milchstraße, Sonne, Mond und die beiden hohen Wolkenschichten.
import { rauschGlsl } from "../licht/rauschen.ts";
import { dunstGlsl, zufallGlsl } from "../licht/shadertexte.ts";
import { luftmasseGlsl } from "./sterne.ts";

/**
 * Using only the 3×3 part of the view matrix drops the camera position, so the dome cannot be
 * approached. The swizzle .xyww puts every corner at depth 1, the far plane, and the factor .99999
 * pulls it just inside so that rounding cannot clip it. The model matrix is not applied: moving or
 * turning the mesh changes nothing, and the raw position serves as the scene direction.
 */
export const KUPPEL_ECKEN = /* glsl */ `
varying vec3 vRichtung;
void main() {
  vRichtung = position;
  gl_Position = (projectionMatrix * vec4(mat3(viewMatrix) * position, 1.)).xyww;
  gl_Position.z *= .99999;
}`;

/**
 * Writing the vector on the left multiplies by the transpose, which for a rotation is the inverse:
 * d * sternDreh goes from scene back to star axes, d * scheibenrahmen into the disc's own axes,
 * where dividing by HALBMESSER makes the rim r = 1. Extinction .184 per air mass is .2 magnitudes
 * (.4 · ln 10 · .2). The Sun adds its wide glow before the early return, or that would end at a
 * visible circle. The Moon's phase needs no phase value: einfall is the sphere normal times the
 * Sun's direction in the disc frame. Its texture has 128 texels per radius, so kante .02 covers
 * 2.56 texels, level 1.36.
 */
const GESTIRNE = /* glsl */ `
vec3 milchstrasse(vec3 d) {
  vec3 e = d * sternDreh;
  vec2 uv = vec2(.5 - atan(e.y, e.x) / 6.2831853, .5 + asin(clamp(e.z, -1., 1.)) / 3.1415927);
  return textureLod(milch, uv, 0.).rgb * milchHell * exp(-.184 * (luftmasse(d.y) - 1.));
}

// x nach rechts, y nach oben, z zum Betrachter
mat3 scheibenrahmen(vec3 mitte) {
  vec3 x = normalize(cross(vec3(0., 1., 0.), -mitte));
  return mat3(x, cross(-mitte, x), -mitte);
}

// "punkt": ein Bildpunkt im Bogenmaß
vec3 mitSonne(vec3 c, vec3 d, float punkt) {
  const float HALBMESSER = .0076;
  float s = dot(d, sonneDir);
  c += sonneFarbe * pow(max(s, 0.), 14.) * (.04 + .1 * durchblick) * (1. - nacht);
  if (s < .95 || sonneDir.y < -.03) return c;
  vec2 p = (d * scheibenrahmen(sonneDir)).xy / HALBMESSER;
  float r = length(p);
  float mitte = sqrt(max(0., 1. - r * r));
  float kante = max(punkt / HALBMESSER, .02);
  float hoch = smoothstep(.02, .14, sonneDir.y), da = durchblick * (1. - nacht);
  c = mix(c, vec3(1., .7, .38), (1. - hoch) * .65 * exp(-r / 3.5) * da);
  float korn = .94 + .12 * textureLod(gesichter, p * .5 + .5, 2.).g;
  vec3 weiss = sonneFarbe * 1.4 * (1. - vec3(.42, .58, .78) * (1. - mitte)) * korn;
  vec3 scheibe = mix(mix(vec3(1., .62, .25), vec3(1., .9, .58), mitte), weiss, hoch);
  c = mix(c, scheibe, durchblick * (1. - smoothstep(1. - kante, 1. + kante, r)));
  vec3 glanz = mix(sonneFarbe, vec3(1., .99, .94), hoch);
  c = mix(c, glanz, min(1.6 * hoch * exp(-r / 2.2), 1.) * da);
  return c + glanz * mix(.12, .2, hoch) * exp(-r / 9.) * da;
}

vec3 mitMond(vec3 c, vec3 d, float punkt) {
  const float HALBMESSER = .0084;
  if (dot(d, mondDir) < .999 || mondDir.y < -.03) return c;
  mat3 rahmen = scheibenrahmen(mondDir);
  vec2 q = (d * rahmen).xy / HALBMESSER;
  float r = length(q), kante = max(punkt / HALBMESSER, .02);
  float grund = 1.4 * textureLod(gesichter, q * .5 + .5, log2(kante * 128.)).r;
  float einfall = dot(vec3(q, sqrt(max(0., 1. - r * r))), sonneDir * rahmen);
  float licht = smoothstep(-.04, .04, einfall) * (.72 + .28 * smoothstep(0., .35, einfall));
  vec3 dunkel = mix(c, c * .75 + vec3(.03, .035, .05) * (.8 + .2 * grund), nacht);
  float scheibe = durchblick * (1. - smoothstep(1. - kante, 1. + kante, r));
  return mix(c, mix(dunkel, vec3(.93, .92, .86) * grund, licht), scheibe);
}`;

/**
 * inSchicht divides by d.y, so callers must keep to directions above the horizon; main does so
 * with d.y > .025. For a layer 3800 above the camera and d.y = .2 the hit lies about 18600 away.
 * The floor of 100 keeps a camera at or above the layer from flipping the pattern. ballen seeks
 * the nearest jittered centre in 3×3 cells, with a random weight per cell for uneven sizes; mod
 * 512 keeps the hash input small. Raising feder lowers the threshold: at .5 cover starts at a
 * field of .45 and is full at .75.
 */
const SCHICHTEN = /* glsl */ `
// Wo der Blick eine Schicht trifft, die mit dem Wind zieht
vec2 inSchicht(vec3 d, float hoehe, float zug) {
  return cameraPosition.xz - zug * wind.xz + d.xz / d.y * max(schichtBoden + hoehe - cameraPosition.y, 100.);
}

vec3 beiNacht(vec3 c) { return mix(c, horizont * .8 + vec3(.02, .022, .028) * mondLicht, nacht); }

vec3 mitFederwolken(vec3 c, vec3 d) {
  vec2 q = mat2(.82, -.57, .57, .82) * inSchicht(d, 7500., 1.6) / 5200.;
  float feld = .7 * wolke(.42 * q + 4.7) + .3 * wolke(1.1 * q + 1.3);
  q.y += .9 * wolke(.35 * q + 8.1) + .2 * wolke(1.3 * q + 2.2);
  float fasern = .55 * wolke(q * vec2(.9, 6.5)) + .45 * wolke(q * vec2(2.4, 19.) + vec2(3., 0.));
  float deckung = smoothstep(.7 - .5 * feder, 1. - .5 * feder, feld) * smoothstep(.36, .7, fasern) * .7;
  // Auch der letzte Rest einer Schicht blendet aus, statt zu verschwinden.
  deckung *= smoothstep(.025, .2, d.y) * smoothstep(.01, .1, feder);
  return mix(c, beiNacht(mix(wolkeSchatten, wolkeHell, .92)), deckung);
}

float ballen(vec2 q) {
  vec2 p = (q + 1.3 * vec2(wolke(.3 * q + 3.3), wolke(.3 * q + 7.7))) * vec2(1., .78);
  float naechster = 9.;
  for (int j = -1; j <= 1; j++) for (int i = -1; i <= 1; i++) {
    vec2 zelle = mod(floor(p) + vec2(i, j), 512.);
    float los = zufall(zelle);
    vec2 weg = vec2(i, j) + .08 + .84 * vec2(los, zufall(zelle + 17.3)) - fract(p);
    naechster = min(naechster, dot(weg, weg) / (.5 + 1.1 * fract(7.3 * los)));
  }
  return 1. - smoothstep(0., .8, sqrt(naechster));
}

vec3 mitSchaefchen(vec3 c, vec3 d) {
  vec2 q = inSchicht(d, 3800., 1.25) / 430.;
  float feld = .65 * wolke(.05 * q + 9.3) + .35 * wolke(.14 * q + 2.9);
  float dichte = .58 * feld + .28 * mix(.4, ballen(q), smoothstep(.03, .2, d.y)) + .14 * wolke(2.6 * q + 1.9);
  float ab = .88 - .5 * schaf;
  vec3 farbe = mix(wolkeHell, mix(wolkeSchatten, wolkeHell, .62), smoothstep(ab + .1, ab + .3, dichte));
  float deckung = smoothstep(ab - .08, ab + .14, dichte) * .92 * smoothstep(.025, .16, d.y) * smoothstep(.01, .1, schaf);
  return mix(c, beiNacht(farbe), deckung);
}`;

/**
 * The uniforms stand before the inserted chunks because GLSL needs a name declared before its use,
 * and luftmasse must precede GESTIRNE for the same reason. Painting runs from far to near: the
 * Moon is mixed over the Sun and can cover it, then come the high feather clouds, then the lower
 * layer. The cloud conditions match the points where the layers' own smoothsteps reach zero, so
 * skipping them leaves no edge. The grain is added after zuBild, at most half of one 1/255 step,
 * since banding arises in the output values.
 */
export const KUPPEL_PUNKTE = /* glsl */ `
varying vec3 vRichtung;
uniform vec3 horizont, sonneFarbe, mondDir, wind, wolkeHell, wolkeSchatten;
uniform float mondLicht, milchHell, feder, schaf, schichtBoden, durchblick;
uniform mat3 sternDreh;
uniform sampler2D milch, gesichter;
${dunstGlsl}${rauschGlsl}${zufallGlsl}${luftmasseGlsl}${GESTIRNE}${SCHICHTEN}

void main() {
  vec3 d = normalize(vRichtung);
  float punkt = length(fwidth(d)) * .7;
  // Derselbe Verlauf wie im Dunst: So gehen ferne Berge ohne Naht im Himmel auf.
  vec3 c = zuLinear(himmelsfarbe(d));
  if (milchHell > .002 && d.y > 0.) c += milchstrasse(d);
  c += vec3(.55, .6, .75) * pow(max(dot(d, mondDir), 0.), 60.) * .035 * mondLicht * nacht;
  c = mitMond(mitSonne(c, d, punkt), d, punkt);
  if (d.y > .025 && feder > .01) c = mitFederwolken(c, d);
  if (d.y > .025 && schaf > .01) c = mitSchaefchen(c, d);
  // Ein Hauch Korn, damit der Verlauf keine Stufen zeigt
  float korn = fract(52.9829189 * fract(dot(gl_FragCoord.xy, vec2(.06711056, .00583715)))) - .5;
  gl_FragColor = vec4(zuBild(c) + korn / 255., 1.);
}`;
