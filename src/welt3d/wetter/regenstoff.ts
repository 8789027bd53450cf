// Tropfen, Flocken und Graupel. Jedes Teilchen behält seinen Platz in der Welt und springt nur am Rand des Kastens um.
import { Matrix4, ShaderMaterial, type Texture, Vector2, Vector3 } from "three";
import { mitBlickUrsprung } from "../licht/blickursprung.ts";
import { lichtFarbe, roehreU } from "../licht/lichtwerte.ts";
import { ausgabeGlsl, roehreGlsl } from "../licht/shadertexte.ts";
import { stufeMalen } from "../stufen.ts";
import { LUFTIG } from "../wolken/wolkenlicht.ts";

/**
 * Edge of the box along both ground axes. `regen.ts` wraps the wind drift by the same length, so a
 * wrap shifts the particles by one whole box and stays unseen.
 */
export const KASTEN_M = 360;

/** Eine Tiefenkarte dessen, was den Regen abhält; Lagen zählen ab `urspr`. */
const dachkarte = () => ({
  an: { value: 0 },
  tiefe: { value: null as Texture | null },
  mat: { value: new Matrix4() },
  urspr: { value: new Vector3() },
});
/**
 * The shader uniforms below share these `{ value }` holders. Write to `value` only; replacing a
 * holder would cut the connection to the material.
 */
export const DACH = dachkarte();
/**
 * Kept apart because trains move: this map is redrawn on each call that has trains, while the one
 * for buildings may be reused.
 */
export const ZUGDACH = dachkarte();

/**
 * `versatz` is the middle of the box minus the wind drift, in box widths. If the middle moves by
 * 90, it grows by 0.25; the particle slips back by 0.25 × 360 = 90 within the box and so keeps its
 * place in the world.
 */
export const regenU = {
  zeit: { value: 0 },
  /** Mitte des Kastens, ab dem Ursprung des Blicks */
  mitte: { value: new Vector3() },
  kasten: { value: new Vector3(KASTEN_M, 160, KASTEN_M) },
  /** Anteil der Flocken, und wie sehr sie nass oder Körner sind */
  art: { value: 0 },
  nassFl: { value: 0 },
  korn: { value: 0 },
  staerke: { value: 0 },
  versatz: { value: new Vector2() },
  wind: { value: new Vector2() },
  lichtFarbe,
  dachAn: DACH.an,
  dachTiefe: DACH.tiefe,
  dachMat: DACH.mat,
  dachO: DACH.urspr,
  zugDachAn: ZUGDACH.an,
  zugDachTiefe: ZUGDACH.tiefe,
  zugDachMat: ZUGDACH.mat,
  zugDachO: ZUGDACH.urspr,
  schnittT: roehreU.schnittT,
};

/**
 * Goes into both shader stages, since the varyings have to be declared alike in each.
 */
const GEMEINSAM = /* glsl */ `
uniform float nassFl, korn, staerke;
varying vec2 vUv;
varying vec3 vDach, vZugDach;
varying float vFlocke, vDeckung;`;

/**
 * The four seed numbers fix a particle's place, speed and kind; no state is carried from frame to
 * frame. With `art` at 0.6 about 60 % of them become flakes, the rest drops. Every third one has
 * its offset multiplied by 3 and its place divided by 3, so it too stays put in the world while
 * the box moves. Drops are stretched along their fall against the wind, flakes stay upright and
 * tumble. The size factor balances the particle count: a quarter of the particles are each twice
 * as wide and twice as long, which keeps the covered area. `toFixed` guarantees the decimal point
 * a GLSL float needs.
 */
const ECKEN = /* glsl */ `
attribute vec4 iSaat;
uniform float zeit, art;
uniform vec2 versatz, wind;
uniform vec3 mitte, kasten, dachO, zugDachO;
uniform mat4 dachMat, zugDachMat;
${GEMEINSAM}${roehreGlsl}
// Liegt hinter dem Tropfen die aufgeschnittene Röhre, sähe es aus, als regnete es in ihr.
float vorDerRoehre(vec3 w) {
  if (schnittWeg < .5) return 0.;
  vec3 auge = augeAb + urspr;
  float vorn = schnittLage(w).x, augeVorn = schnittLage(auge).x;
  float wand = schnittKurve(schnittLage(w).y).x;
  if (vorn < wand || vorn >= augeVorn) return 0.;
  vec3 dort = mix(auge, w, (augeVorn - wand) / (augeVorn - vorn));
  float hoch = dort.y - schnittKurve(schnittLage(dort).y).y;
  return hoch > -1. && hoch < 8. ? schnittAn : 0.;
}

vec2 taumeln(vec4 s) {
  float t = zeit * (.55 + .5 * s.z);
  vec2 weg = vec2(sin(t + 20. * s.w) + .3 * sin(2.3 * t + 30. * s.y), cos(.8 * t + 20. * s.x) + .3 * cos(1.9 * t + 30. * s.z));
  return weg * .6 * (1. - .75 * nassFl) * (1. - korn);
}

void main() {
  vec4 s = iSaat;
  bool flocke = fract(13.71 * s.y + 5.37 * s.z) < art;
  float fall = flocke ? mix(mix(.9 + .5 * s.w, 2. + s.w, nassFl), 3. + 1.5 * s.w, korn) : 20. + 6. * s.w;
  // Jedes dritte Teilchen fällt in einem engeren Kasten: Sonst wäre es nahe am Zug fast trocken.
  bool nah = gl_InstanceID % 3 == 0;
  float eng = nah ? 3. : 1.;
  vec3 q = fract(s.xyz - eng * vec3(versatz.x, zeit * fall / kasten.y, versatz.y));
  vec3 ort = mitte + ((q - vec3(.5, 0., .5)) * kasten - vec3(0., 20., 0.)) / eng;
  float abstand = distance(ort, augeAb);
  // Dicht vor dem Auge würde ein Tropfen zum Balken.
  vDeckung = nah ? smoothstep(8., 18., abstand) * (1. - smoothstep(90., 150., abstand)) : smoothstep(20., 45., abstand);
  vDeckung *= 1. - vorDerRoehre(ort + urspr);
  mat3 achsen = transpose(mat3(viewR));
  vec3 laengs = vec3(0., 1., 0.), quer = normalize(achsen[0] * vec3(1., 0., 1.));
  vec2 mass;
  if (flocke) {
    ort.xz += taumeln(s);
    mass = mix(vec2(mix(.14, .12, nassFl)), vec2(.06, .13), korn);
  } else {
    laengs = normalize(vec3(-wind.x, fall, -wind.y));
    vec3 kreuz = cross(laengs, achsen[2]);
    if (length(kreuz) > .05) quer = normalize(kreuz);
    mass = vec2(.05 + .03 * staerke, .8 + 1.1 * staerke);
  }
  mass *= (nah ? .6 : 1.) * ${(stufeMalen.tropfen ** -0.5).toFixed(2)};
  vec3 ecke = ort + quer * position.x * mass.x + laengs * position.y * mass.y;
  vUv = uv;
  vFlocke = flocke ? 1. : 0.;
  vDach = (dachMat * vec4(ecke + (urspr - dachO), 1.)).xyz * .5 + .5;
  vZugDach = (zugDachMat * vec4(ecke + (urspr - zugDachO), 1.)).xyz * .5 + .5;
  gl_Position = projectionMatrix * vMalAb(ecke);
}`;

/**
 * A fragment is dropped if the map holds something nearer to the rain's origin than the fragment
 * itself. Outside the map's square nothing counts as a roof, and depth is capped at 1 so that a
 * texel holding 1 does not shelter what lies beyond the far plane. The bias is a share of the
 * camera's depth range: 0.00003 of 1999 is about 6 cm for buildings. The lower limit of 0.25 on
 * the light keeps rain visible at night.
 */
const PUNKTE = /* glsl */ `
uniform vec3 lichtFarbe;
uniform float dachAn, zugDachAn;
uniform sampler2D dachTiefe, zugDachTiefe;
${GEMEINSAM}${ausgabeGlsl}

bool unterDach(sampler2D karte, vec3 q, float bias) {
  return max(abs(q.x - .5), abs(q.y - .5)) < .5 && min(q.z, 1.) - bias > textureLod(karte, q.xy, 0.).r;
}

void main() {
  if (dachAn > .5 && unterDach(dachTiefe, vDach, .00003)) discard;
  if (zugDachAn > .5 && unterDach(zugDachTiefe, vZugDach, .0005)) discard;
  vec4 c = vec4(.75, .80, .86, (.22 + .28 * staerke) * (1. - abs(2. * vUv.x - 1.)));
  if (vFlocke > .5) {
    c.rgb = mix(mix(vec3(1.), vec3(.93, .95, .97), nassFl), vec3(.97, .98, 1.), korn);
    c.a = (1. - smoothstep(mix(.3, .38, korn), .5, distance(vUv, vec2(.5)))) * mix(.9, 1., korn);
  }
  c.a *= vDeckung;
  if (c.a < .02) discard;
  gl_FragColor = vec4(zuBild(c.rgb * max(lichtFarbe, .25)), c.a);
}`;

/**
 * The spread copies just the outer object; the holders remain those of `regenU`, so `regenSchritt`
 * reaches the shader through them.
 */
export const regenStoff = mitBlickUrsprung(
  new ShaderMaterial({ ...LUFTIG, uniforms: { ...regenU }, vertexShader: ECKEN, fragmentShader: PUNKTE }),
);
