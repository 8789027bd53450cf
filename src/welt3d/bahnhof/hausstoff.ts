// Woraus die Empfangsgebäude sind: Putz, Quader, Ziegel, Schiefer und Glas, gezeichnet aus einer kleinen Farbtafel, im
// selben Licht und Dunst wie die Häuser der Landschaft. Wo er den Zug verdeckt, löst sich der Bau auf.
import { type CanvasTexture, DoubleSide, ShaderMaterial, type Texture } from "three";
import { freiGlsl, freiU } from "../bilder/freierBlick";
import { baumUniform } from "../kamera/baumUniform";
import { luftU } from "../licht/lichtwerte";
import { augeGlsl, luftGlsl } from "../licht/luft";
import { rauschGlsl, rauschU } from "../licht/rauschen";
import { bahnlichtGlsl, bahnlichtU, mitSchnitt } from "../licht/shaderbibliothek";

const { zugRect, zugRand, bildGroesse } = baumUniform;

export const bahnhofsShaderBasis = { ...bahnlichtU, ...luftU, ...rauschU, ...freiU, zugRect, zugRand, bildGroesse };

/** 1, wenn das Haus auf der Seite des Auges steht; gefragt wird für eine Stelle mitten in ihm. */
export const vorDemZugGlsl = /* glsl */ `${augeGlsl}${freiGlsl}
float stehtVorDemZug() {
  vec2 abGleis = abAuge(modelViewMatrix * vec4(0., 0., -5., 1.)).xz - freiPunkt.xz;
  float nah = 1. - smoothstep(260., 420., abs(dot(abGleis, freiRichtung.xy)));
  return smoothstep(3., 9., dot(abGleis, freiRichtung.zw)) * nah;
}`;

/** Über dem Zug und neben ihm löst sich auf, was vor ihm steht. */
export const ausschnittGlsl = /* glsl */ `
uniform vec4 zugRect;
uniform vec2 zugRand;
bool ausgeschnitten(float weg) {
  vec2 p = gl_FragCoord.xy;
  float draussen = max(max(zugRect.x - p.x, p.x - zugRect.z), zugRect.y - p.y);
  return schnittRaster() < weg * clamp(1. - draussen / zugRand.x, 0., 1.);
}`;

const ECKEN = /* glsl */ `
varying vec3 vN, vM, vR, vW, vO; varying vec2 vU; varying float vY, vF;
${vorDemZugGlsl}
#ifndef SCHILD
attribute vec2 uv1;
#endif
void main(){
  vec4 b = modelViewMatrix * vec4(position, 1.); vR = abAuge(b); vN = mat3(modelMatrix) * normal; vO = normal; vM = position;
  vW = (modelMatrix * vec4(position, 1.)).xyz; vY = vW.y; vF = stehtVorDemZug();
  #ifdef SCHILD
  vU = uv;
  #else
  vU = uv1;
  #endif
  gl_Position = projectionMatrix * b; }`;

const KOPF = /* glsl */ `
varying vec3 vN, vM, vR, vW, vO; varying vec2 vU; varying float vY, vF; uniform float schneeG;
${rauschGlsl}${luftGlsl}${bahnlichtGlsl}${ausschnittGlsl}`;

const FLAECHEN = /* glsl */ `
uniform sampler2D farbfeld; uniform float stoffArt[64];
float streu2(vec2 p){ return fract(sin(dot(p, vec2(127.1, 311.7))) * 43758.5453); }
float strich(float d, float b, float w){ return 1. - smoothstep(b * .5 - w * .5, b * .5 + w * .5, abs(d)); }
float sicht(float b, float w){ return smoothstep(.7, 1.6, b / w); }
vec3 verband(vec3 c, vec2 f, vec2 l, float fuge, float streuung, float tief, vec2 w){
  float lage = floor(f.y / l.y); vec2 st = vec2(f.x / l.x + .5 * mod(lage, 2.), f.y / l.y), k = fract(st) * l;
  vec2 d = min(k, l - k); float m = max(w.x, w.y), fein = smoothstep(3., 7., l.y / m);
  c *= 1. + (streu2(floor(st)) - .5) * streuung * fein;
  float s = max(strich(d.x, fuge, w.x), strich(d.y, fuge, w.y)) * sicht(fuge, m) + (1. - sicht(fuge, m)) * .10;
  return mix(c, c * tief, s * .7); }
void main(){
  if (ausgeschnitten(vF)) discard;
  vec4 t = texture2D(farbfeld, vU); vec3 c = t.rgb, n = normalize(vN), o = normalize(vO); if (!gl_FrontFacing) { n = -n; o = -o; }
  ivec2 feld = ivec2(clamp(floor(vU * 8.), 0., 7.)); int nr = feld.x + 8 * (7 - feld.y); float art = stoffArt[nr];
  float glut = t.a > .25 && t.a < .75 ? 1. : 0.;
  vec2 f; if (abs(o.y) <= .25) f = abs(o.x) > abs(o.z) ? vM.zy : vM.xy;
  else { vec2 d = length(o.xz) > .001 ? normalize(o.xz) : vec2(0., 1.); f = vec2(dot(vM.xz, vec2(-d.y, d.x)), abs(o.y) > .97 ? dot(vM.xz, d) : vM.y / max(length(o.xz), .2)); }
  vec2 w = max(fwidth(f), vec2(.0005)); float m = max(w.x, w.y);
  if (art < .5) {}
  else if (art < 1.5) c *= .965 + .07 * wolke(f * .7 + 3.);
  else if (art < 2.5) c = verband(c, f, vec2(.95, .5), .04, .09, .66, w);
  else if (art < 3.5) c = verband(c, f, vec2(.25, .077), .012, .26, .72, w) * (.96 + .08 * wolke(f * 1.3));
  else if (art < 4.5) c = verband(c, f, vec2(1.2, .6), .05, .2, .6, w);
  else if (art < 5.5) { float b = fract(f.x / .2); c *= 1. + (streu2(vec2(floor(f.x / .2), 3.)) - .5) * .16 * smoothstep(3., 6., .2 / w.x); c *= 1. - .35 * strich(min(b, 1. - b) * .2, .03, w.x) * sicht(.03, w.x); }
  else if (art < 6.5) c *= .95 + .1 * wolke(f * vec2(.8, 6.));
  else if (art < 7.5 || (art > 8.5 && art < 9.5)) { vec2 l = art < 8. ? vec2(.3, .3) : vec2(.4, .34); float reihe = fract(f.y / l.y);
    c *= 1. + (streu2(floor(vec2(f.x / l.x + .5 * mod(floor(f.y / l.y), 2.), f.y / l.y))) - .5) * .2 * smoothstep(3., 7., l.y / m);
    c *= 1. - .22 * smoothstep(.35, .0, reihe) * (1. - smoothstep(.12, .4, m / l.y)); c *= .97 + .06 * wolke(f / 2.7); }
  else if (art < 8.5) c *= 1. + .13 * cos(f.x * 22.) * smoothstep(2.5, 6., .28 / w.x) + .05 * (wolke(f / 1.9) - .5);
  else if (art < 10.5) { float b = fract(f.x / .6) - .5; c *= 1. - .25 * strich(b * .6, .05, w.x) * sicht(.05, w.x); }
  else if (art < 11.5) c = mix(c * .88, mix(c, himmelMitte, .38), smoothstep(.1, .9, abs(fract(vM.y * .13 + vM.x * .027) * 2. - 1.)));
  else c *= .95 + .08 * wolke(f * 2.);
  c = mix(c, vec3(.94, .95, .96), smoothstep(-100., 100., vY - schneeG) * smoothstep(.3, .6, n.y) * .92);
  vec3 farbe = nachtImBild(beleuchte(c, n, imSchatten(vW + n * .3, .0004)), vW) + lampeKegel(c, vW, .0002) * .5;
  float brennt = glut * smoothstep(.15, .7, nacht) * step(.18, streu2(floor(vM.xz * .31) + 7.));
  farbe = mix(farbe, vec3(1., .80, .46) * (.86 + .14 * streu2(floor(vM.xy * .9))), brennt);
  // Aus den Fenstern und unter dem Dach fällt Schein auf Wand und Bahnsteig.
  farbe += vec3(.30, .19, .07) * c * smoothstep(.15, .7, nacht) * (1. - glut) * exp2(-max(0., vM.y - 1.5) * .32) * step(-2., vM.z);
  gl_FragColor = vec4(luft(farbe, vR, vY), 1.); }`;

const SCHILD = /* glsl */ `
uniform sampler2D bild;
void main(){
  if (ausgeschnitten(vF)) discard;
  vec4 t = texture2D(bild, vU); if (t.a < .02) discard; vec3 n = normalize(vN);
  vec3 farbe = beleuchte(t.rgb, n, imSchatten(vW + n * .3, .0004)) + t.rgb * vec3(.46, .36, .2) * smoothstep(.15, .7, nacht);
  gl_FragColor = vec4(luft(farbe, vR, vY), t.a); }`;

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

export function erzeugeSchildstoff(bild: CanvasTexture): ShaderMaterial {
  const stoff = new ShaderMaterial({
    transparent: true,
    depthWrite: false,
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
