// Dünnes an der Bahn, Drähte, Stangen und Signalmasten, als Striche: Jeder ist eine Fläche, die sich zum Auge dreht.
// Was schmaler als ein Bildpunkt ist, wird durchsichtiger statt dünner; so flimmert in der Ferne nichts.
import { BufferAttribute, DoubleSide, InstancedBufferGeometry, ShaderMaterial } from "three";
import { STRICH_ANTEIL_U, zeichenPx } from "../gleis/mauerwerk";
import { luftU } from "../licht/lichtwerte";
import { augeGlsl, luftGlsl } from "../licht/luft";
import { bahnlichtGlsl, bahnlichtU } from "../licht/shaderbibliothek";

/** kürzere Bildseite in Bildpunkten */
const kantePx = {
  get value(): number {
    return zeichenPx.value / STRICH_ANTEIL_U.value;
  },
};

const uhr = {
  get value(): number {
    return performance.now() / 1000;
  },
};

/** Ecken eines Strichs: x von Anfang (0) bis Ende (1), y quer. */
const ECKEN = [0, -1, 0, 1, -1, 0, 1, 1, 0, 0, 1, 0];

export function strichform(): InstancedBufferGeometry {
  const form = new InstancedBufferGeometry();
  form.setAttribute("position", new BufferAttribute(new Float32Array(ECKEN), 3));
  form.setIndex([0, 1, 2, 0, 2, 3]);
  return form;
}

/** `vOrt`: längs und quer ab der Mitte des Strichs; `vMass`: halbe Länge, Dicke, Meter je Bildpunkt. */
const UEBERGABE = /* glsl */ `varying vec3 vF, vR, vS, vMass; varying vec2 vOrt; varying float vY, vL;`;

const STRICH = /* glsl */ `
${UEBERGABE} uniform float kantePx;
${augeGlsl}
void strich(vec3 a, vec3 b, float dick, vec2 ecke, float kappe){
  vec3 m = mix(a, b, ecke.x), d = b - a; float l = length(d); d /= max(l, .0001);
  float px = max(-m.z, .1) * 2. / (kantePx * max(projectionMatrix[0][0], projectionMatrix[1][1]));
  vec3 q = cross(d, m); q /= max(length(q), .0001);
  float halb = .5 * dick + px, ende = (ecke.x * 2. - 1.) * kappe * halb;
  vMass = vec3(.5 * l, dick, px); vOrt = vec2((ecke.x - .5) * l + ende, ecke.y * halb);
  m += q * ecke.y * halb + d * ende;
  vR = abAuge(vec4(m, 1.)); vS = q * mat3(viewMatrix); vY = vR.y + cameraPosition.y; gl_Position = projectionMatrix * vec4(m, 1.); }`;

const FARBE = /* glsl */ `
${UEBERGABE}
${luftGlsl}${bahnlichtGlsl}
float deckung(float d){ float r = .5 * vMass.y, h = .5 * vMass.z; return max(0., min(d + h, r) - max(d - h, -r)) / vMass.z; }
vec3 male(vec3 c, float rund){
  float u = clamp(2. * vOrt.y / vMass.y, -1., 1.) * rund; vec3 vor = -normalize(vR), n = normalize(vS * u + vor * sqrt(1.001 - u * u)), w = vR + cameraPosition;
  return luft(beleuchte(c, n, imSchatten(w + n * .2, .0004)) + lampeKegel(c, w, .0002) * .6, vR, vY); }`;

const gemeinsam = { transparent: true, depthWrite: false, side: DoubleSide } as const;
const uniforms = { ...bahnlichtU, ...luftU, kantePx, uhr };

/** Je Strich `von`, `bis` mit Dicke und `farbe`; ab `sichtM` verliert er sich. */
export const baueStrichstoff = (sichtM: number): ShaderMaterial =>
  new ShaderMaterial({
    ...gemeinsam,
    uniforms: { ...uniforms, sichtM: { value: sichtM } },
    vertexShader: `attribute vec3 von; attribute vec4 bis; attribute vec3 farbe; ${STRICH}
void main(){ vF = farbe; vL = 0.; strich((modelViewMatrix * vec4(von, 1.)).xyz, (modelViewMatrix * vec4(bis.xyz, 1.)).xyz, bis.w, position.xy, 0.); }`,
    fragmentShader: `uniform float sichtM; ${FARBE}
void main(){ float a = deckung(vOrt.y) * (1. - smoothstep(.6 * sichtM, sichtM, length(vR))); if (a < .004) discard; gl_FragColor = vec4(male(vF, .8), a); }`,
  });

/** Dieselben Striche, von der Sonne gesehen; Drähte sind für einen Schatten zu dünn. */
export const strichschatten = new ShaderMaterial({
  side: DoubleSide,
  vertexShader: `attribute vec3 von; attribute vec4 bis;
void main(){ vec3 a = (modelViewMatrix * vec4(von, 1.)).xyz, b = (modelViewMatrix * vec4(bis.xyz, 1.)).xyz; vec2 q = b.yx - a.yx; q.y = -q.y;
  float halb = bis.w < .09 ? 0. : .5 * bis.w + .05; gl_Position = projectionMatrix * vec4(mix(a, b, position.x) + vec3(q / max(length(q), .0001), 0.) * position.y * halb, 1.); }`,
  fragmentShader: "void main(){ gl_FragColor = vec4(1.); }",
});

/** So lange schwenkt ein Flügel. */
const SCHWENK_S = 1.6;
/** Höhe seiner Achse */
export const FLUEGEL_M = 7.3;

export const STRICHART = { fest: 0, fluegel: 1, lampe: 2, schein: 3 } as const;

/**
 * Signale sind aus Strichen gemalte Tafeln, die sich um den Mast zum Auge drehen. Je Strich: `strecke` in der Tafel,
 * `farbe` und `art` (Dicke, `STRICHART`). Je Signal: `ort` und `stand` (Stellung vorher und jetzt, 0 Halt, 1 Fahrt, und
 * Zeit des Wechsels).
 */
export const signalstoff = new ShaderMaterial({
  ...gemeinsam,
  uniforms,
  vertexShader: `attribute vec4 strecke; attribute vec3 farbe; attribute vec2 art; attribute vec3 ort, stand; uniform float uhr;
${STRICH}
void main(){
  float t = clamp((uhr - stand.z) / ${SCHWENK_S.toFixed(1)}, 0., 1.), frei = mix(stand.x, stand.y, t * t * (3. - 2. * t));
  vec4 p = strecke; vF = farbe; vL = art.y;
  if (art.y > .5 && art.y < 1.5) { float w = .7854 * frei, c = cos(w), s = sin(w); mat2 dreh = mat2(c, s, -s, c); p = vec4(dreh * p.xy, dreh * p.zw); p.yw += ${FLUEGEL_M.toFixed(1)}; }
  if (art.y > 1.5) vF = mix(vec3(1., .24, .16), vec3(.30, .95, .50), step(.5, frei));
  vec4 fuss = modelViewMatrix * vec4(ort, 1.); vec3 hoch = (viewMatrix * vec4(0., 1., 0., 0.)).xyz, quer = normalize(cross(hoch, -fuss.xyz));
  // Bei Nacht bleibt die Lampe auch von weitem ein Punkt.
  float dick = art.y > 2.5 ? max(art.x, length(fuss.xyz) * .006) : art.x;
  strich(fuss.xyz + quer * p.x + hoch * p.y, fuss.xyz + quer * p.z + hoch * p.w, dick, position.xy, art.y > .5 ? 1. : 0.); }`,
  fragmentShader: `${FARBE}
void main(){
  float d = vL < .5 ? abs(vOrt.y) : length(vec2(max(abs(vOrt.x) - vMass.x, 0.), vOrt.y)), a = deckung(d);
  if (vL > 2.5) { a = .5 * nacht * pow(max(0., 1. - 2. * d / vMass.y), 2.); if (a < .004) discard; gl_FragColor = vec4(vF, a); return; }
  if (a < .004) discard;
  // Der Flügel soll auch im Gegenlicht rot sein.
  vec3 c = vL < .5 ? male(vF, .8) : male(vF * 1.18, 0.); if (vL > 1.5) c = mix(c, vF, .35 + .65 * nacht); gl_FragColor = vec4(c, a); }`,
});
