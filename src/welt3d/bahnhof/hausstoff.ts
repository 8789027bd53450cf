// Woraus die Empfangsgebäude sind: Putz, Quader, Ziegel, Schiefer und Glas, gezeichnet aus einer kleinen Farbtafel, im
// selben Licht und Dunst wie die Häuser der Landschaft. Wo er den Zug verdeckt, löst sich der Bau auf.
import { DoubleSide, ShaderMaterial, type Texture } from "three";
import { freiGlsl } from "../bilder/freierBlick.ts";
import { luftU } from "../licht/lichtwerte.ts";
import { augeGlsl, luftGlsl } from "../licht/luft.ts";
import { rauschGlsl, rauschU } from "../licht/rauschen.ts";
import { bahnlichtGlsl, bahnlichtU, mitSchnitt } from "../licht/shaderbibliothek.ts";
import { schneeGlsl } from "../licht/shadertexte.ts";
import { schneedeckeGlsl } from "../schnee/schneedecke.glsl.ts";

/**
 * The spread copies references to the uniform objects, not their values. A value changed in one of
 * the three sources therefore reaches every material built on this basis, the ink of the outlines
 * included, without touching the materials one by one.
 */
export const bahnhofsShaderBasis = { ...bahnlichtU, ...luftU, ...rauschU };

/** 1, wenn das Haus auf der Seite des Auges steht; gefragt wird für eine Stelle mitten in ihm. */
export const vorDemZugGlsl = /* glsl */ `${augeGlsl}${freiGlsl}
float stehtVorDemZug() {
  vec2 abGleis = abAuge(modelViewMatrix * vec4(0., 0., -5., 1.)).xz - freiPunkt.xz;
  float nah = 1. - smoothstep(260., 420., abs(dot(abGleis, freiRichtung.xy)));
  return smoothstep(3., 9., dot(abGleis, freiRichtung.zw)) * nah;
}`;

/** Über dem Zug und neben ihm löst sich auf, was vor ihm steht. */
export const ausschnittGlsl = /* glsl */ `
bool ausgeschnitten(float weg) {
  vec2 p = gl_FragCoord.xy;
  float draussen = max(max(zugRect.x - p.x, p.x - zugRect.z), zugRect.y - p.y);
  return schnittRaster() < weg * clamp(1. - draussen / zugRand.x, 0., 1.);
}`;

/**
 * Goes word for word into the vertex and the fragment shader, because both must declare the same
 * varyings. vLos is flat so that it isn't blended across a triangle: it is compared with a
 * threshold, and a blended value could split one pane into a lit and a dark part.
 */
const UEBERGABE = /* glsl */ `
// Normale und Lage in der Welt und im Modell, Weg ab dem Auge
varying vec3 vN, vW, vO, vM, vR;
varying vec2 vU;
varying float vWeg;
flat varying float vLos;`;

/**
 * Houses carry two sets of coordinates: uv1 points into the colour table, while uv.x holds the lot
 * that decides whether a window is lit. A sign has only uv, which addresses its picture, hence the
 * SCHILD switch. vO and vM stay in model space so that the patterns stick to the building however
 * it is turned, while vW serves light, shadow and snow. vWeg is taken at one fixed point of the
 * model, not at the vertex, so a mesh dissolves as a whole: 6 m from the track on the eye's side,
 * and near enough along it, gives 0.5.
 */
const ECKEN = /* glsl */ `${UEBERGABE}${vorDemZugGlsl}
#ifndef SCHILD
  attribute vec2 uv1;
#endif
void main() {
  vec4 imBlick = modelViewMatrix * vec4(position, 1.);
  vR = abAuge(imBlick);
  vN = mat3(modelMatrix) * normal;
  vW = (modelMatrix * vec4(position, 1.)).xyz;
  vO = normal;
  vM = position;
  vWeg = stehtVorDemZug();
  vLos = uv.x;
  #ifdef SCHILD
    vU = uv;
  #else
    vU = uv1;
  #endif
  gl_Position = projectionMatrix * imBlick;
}`;

/**
 * Common start of both fragment shaders, without a main of its own; FLAECHEN or SCHILD must follow
 * it, as they use its varyings and functions. abends is 0 up to nacht 0.15, 0.5 at 0.425 and 1
 * from 0.7, so lamps and windows come up gradually.
 */
const KOPF = /* glsl */ `${UEBERGABE}
${schneeGlsl}${rauschGlsl}${schneedeckeGlsl}${luftGlsl}${bahnlichtGlsl}${ausschnittGlsl}
float abends() { return smoothstep(.15, .7, nacht); }`;

/** `f` zählt Meter auf der Fläche, `w` Meter je Bildpunkt. */
const MUSTER = /* glsl */ `
float streu2(vec2 p) { return fract(sin(dot(p, vec2(127.1, 311.7))) * 43758.5453); }
float strich(float d, float b, float w) { return 1. - smoothstep(b * .5 - w * .5, b * .5 + w * .5, abs(d)); }
float sicht(float b, float w) { return smoothstep(.7, 1.6, b / w); }

// An der Wand waagrecht und senkrecht, auf dem Dach quer und in der Falllinie
vec2 aufDerFlaeche(vec3 n) {
  if (abs(n.y) <= .25) return abs(n.x) > abs(n.z) ? vM.zy : vM.xy;
  vec2 hinab = length(n.xz) > .001 ? normalize(n.xz) : vec2(0., 1.);
  float fall = abs(n.y) > .97 ? dot(vM.xz, hinab) : vM.y / max(length(n.xz), .2);
  return vec2(dot(vM.xz, vec2(-hinab.y, hinab.x)), fall);
}

vec2 imVerband(vec2 f, vec2 mass) { return vec2(f.x / mass.x + .5 * mod(floor(f.y / mass.y), 2.), f.y / mass.y); }

float verband(vec2 f, vec2 w, vec2 mass, float fuge, float streuung, float tief) {
  vec2 stein = imVerband(f, mass), ort = fract(stein) * mass, rand = min(ort, mass - ort);
  float px = max(w.x, w.y);
  float ton = 1. + (streu2(floor(stein)) - .5) * streuung * smoothstep(3., 7., mass.y / px);
  float fugen = mix(.1, max(strich(rand.x, fuge, w.x), strich(rand.y, fuge, w.y)), sicht(fuge, px));
  return ton * mix(1., tief, .7 * fugen);
}

float bretter(vec2 f, vec2 w) {
  float ort = fract(f.x / .2);
  float ton = 1. + (streu2(vec2(floor(f.x / .2), 3.)) - .5) * .16 * smoothstep(3., 6., .2 / w.x);
  return ton * (1. - .35 * strich(min(ort, 1. - ort) * .2, .03, w.x) * sicht(.03, w.x));
}

float schindeln(vec2 f, vec2 w, vec2 mass) {
  float px = max(w.x, w.y);
  float ton = 1. + (streu2(floor(imVerband(f, mass))) - .5) * .2 * smoothstep(3., 7., mass.y / px);
  float kante = (1. - smoothstep(0., .35, fract(f.y / mass.y))) * (1. - smoothstep(.12, .4, px / mass.y));
  return ton * (1. - .22 * kante) * (.97 + .06 * wolke(f / 2.7));
}

float hohlziegel(vec2 f, vec2 w) {
  return 1. + .13 * cos(f.x * 22.) * smoothstep(2.5, 6., .28 / w.x) + .05 * (wolke(f / 1.9) - .5);
}

float blech(vec2 f, vec2 w) { return 1. - .25 * strich((fract(f.x / .6) - .5) * .6, .05, w.x) * sicht(.05, w.x); }

vec3 glas(vec3 c) {
  float spiegelt = smoothstep(.1, .9, abs(fract(vM.y * .13 + vM.x * .027) * 2. - 1.));
  return mix(c * .88, mix(c, himmelMitte, .38), spiegelt);
}

vec3 gemustert(vec3 c, int art, vec2 f) {
  vec2 w = max(fwidth(f), vec2(.0005));
  if (art == 0) return c;
  if (art == 1) return c * (.965 + .07 * wolke(f * .7 + 3.));
  if (art == 2) return c * verband(f, w, vec2(.95, .5), .04, .09, .66);
  if (art == 3) return c * verband(f, w, vec2(.25, .077), .012, .26, .72) * (.96 + .08 * wolke(f * 1.3));
  if (art == 4) return c * verband(f, w, vec2(1.2, .6), .05, .2, .6);
  if (art == 5) return c * bretter(f, w);
  if (art == 6) return c * (.95 + .1 * wolke(f * vec2(.8, 6.)));
  if (art == 7) return c * schindeln(f, w, vec2(.3));
  if (art == 8) return c * hohlziegel(f, w);
  if (art == 9) return c * schindeln(f, w, vec2(.4, .34));
  if (art == 10) return c * blech(f, w);
  if (art == 11) return glas(c);
  return c * (.95 + .08 * wolke(f * 2.));
}`;

/**
 * The table has 8 by 8 fields, and stoffArt counts its rows from the top value of vU.y: vU (0.3,
 * 0.9) is column 2, row 7, so index 2 + 8 * 0 = 2. The clamp keeps a coordinate of exactly 1 in
 * the last field. Table alpha between 0.25 and 0.75 marks panes that can light up; everything else
 * gets the glow, which halves about every 3 m above a height of 1.5 m. Back faces turn their
 * normal, since walls are drawn from both sides. Snow starts at n.y 0.3, so upright walls stay
 * bare.
 */
const FLAECHEN = /* glsl */ `${MUSTER}
uniform sampler2D farbfeld;
uniform float stoffArt[64];
const vec3 LAMPENLICHT = vec3(1., .80, .46);
const vec3 SCHEIN = vec3(.30, .19, .07);
const vec3 SCHNEE = vec3(.94, .95, .96);
// Fenster mit höherem Los bleiben dunkel.
const float ERLEUCHTET = .78;

void main() {
  if (ausgeschnitten(vWeg)) discard;
  vec4 tafel = texture2D(farbfeld, vU);
  ivec2 feld = ivec2(clamp(floor(vU * 8.), 0., 7.));
  float seite = gl_FrontFacing ? 1. : -1.;
  vec3 n = seite * normalize(vN);
  vec3 c = gemustert(tafel.rgb, int(stoffArt[feld.x + 8 * (7 - feld.y)]), aufDerFlaeche(seite * normalize(vO)));
  c = mix(c, SCHNEE, schneedecke(vW - vec3(0., vM.y, 0.)) * smoothstep(.3, .6, n.y) * .92);
  vec3 farbe = nachtImBild(beleuchte(c, n, imSchatten(vW + n * .3, .0004)), vW) + lampeKegel(c, vW, .0002) * .5;
  if (tafel.a > .25 && tafel.a < .75) {
    farbe = mix(farbe, LAMPENLICHT * (1. - .25 * vLos), abends() * step(vLos, ERLEUCHTET));
  } else {
    // Aus den Fenstern und unter dem Dach fällt Schein auf Wand und Bahnsteig.
    farbe += SCHEIN * c * abends() * exp2(-max(0., vM.y - 1.5) * .32) * step(-2., vM.z);
  }
  gl_FragColor = vec4(luft(farbe, vR, vW.y), 1.);
}`;

/**
 * Nearly transparent pixels must be discarded, not just blended: the sign writes depth, and its
 * empty margin would otherwise hide what is drawn behind it later. At night a part of the sign's
 * own colour is added, so it stays readable without daylight.
 */
const SCHILD = /* glsl */ `
uniform sampler2D bild;
const vec3 ANGESTRAHLT = vec3(.46, .36, .2);

void main() {
  vec4 schrift = texture2D(bild, vU);
  if (schrift.a < .02 || ausgeschnitten(vWeg)) discard;
  vec3 n = normalize(vN);
  vec3 farbe = beleuchte(schrift.rgb, n, imSchatten(vW + n * .3, .0004)) + schrift.rgb * ANGESTRAHLT * abends();
  gl_FragColor = vec4(luft(farbe, vR, vW.y), schrift.a);
}`;

/**
 * `arten` fills the uniform array stoffArt[64] and so needs one number for each of the 64 fields,
 * in the order that stoffArtenVon produces. KOPF has to stand before FLAECHEN, because GLSL wants
 * functions and varyings declared before their use.
 */
export const erzeugeBahnhofsStoff = (farbfeld: Texture, arten: readonly number[]): ShaderMaterial =>
  mitSchnitt(
    new ShaderMaterial({
      side: DoubleSide,
      uniforms: { ...bahnhofsShaderBasis, farbfeld: { value: farbfeld }, stoffArt: { value: arten } },
      vertexShader: ECKEN,
      fragmentShader: KOPF + FLAECHEN,
    }),
    true,
  );

/**
 * Each call builds a new material around one picture. The negative polygon offset pulls the sign
 * towards the eye in the depth test, so it doesn't flicker against the wall it lies on. The SCHILD
 * define makes ECKEN take uv for the picture and drop uv1.
 */
export function erzeugeSchildstoff(bild: Texture): ShaderMaterial {
  const stoff = new ShaderMaterial({
    transparent: true,
    // Auf einer kleinen Hütte ragt das Schild in die Luft: Ohne Tiefe schiene durch, was dahinter steht.
    depthWrite: true,
    polygonOffset: true,
    polygonOffsetFactor: -2,
    polygonOffsetUnits: -4,
    uniforms: { ...bahnhofsShaderBasis, bild: { value: bild } },
    defines: { SCHILD: "" },
    vertexShader: ECKEN,
    fragmentShader: KOPF + SCHILD,
  });
  stoff.userData.eigen = true;
  return mitSchnitt(stoff, true);
}
