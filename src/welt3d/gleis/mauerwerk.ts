// Mauerwerk und Stahl der Bahn: Steine im Verband, Fugen und dunkle Kanten, alles im Shader gezeichnet.
import { BoxGeometry, DoubleSide, InstancedMesh, Matrix4, Quaternion, ShaderMaterial, Vector3 } from "three";
import { lichtFarbe, nebelU, sonnenRichtung } from "../licht/lichtwerte";
import { ausgabeGlsl, bahnlichtGlsl, bahnlichtU, mitNacht, mitSchnitt } from "../licht/shaderbibliothek";
import { bauZiel } from "../weltstand";

/** Strichbreite als Anteil der kürzeren Bildseite */
export const STRICH_ANTEIL_U = { value: 0.0011 };

const bildgroesse = { breite: 1280, hoehe: 720 };

export function setzeBildgroesse(breite: number, hoehe: number): void {
  bildgroesse.breite = breite;
  bildgroesse.hoehe = hoehe;
}

/** Strichbreite in Bildpunkten; folgt der Bildgröße von selbst. */
export const zeichenPx = {
  get value(): number {
    return STRICH_ANTEIL_U.value * Math.min(bildgroesse.breite, bildgroesse.hoehe);
  },
};

export const umrissGlsl = /* glsl */ `
const vec3 UMRISS = vec3(.227, .180, .141);
uniform float zeichenPx;
float strich(float d, float b, float w){ return 1. - smoothstep(b / 2. - w / 2., b / 2. + w / 2., abs(d)); }
float sicht(float b, float w){ return smoothstep(.7, 1.6, b / w); }
float seitePx(float u){ return 1. / max(length(vec2(dFdx(u), dFdy(u))), .000001); }
float kante(float u){ float seite = seitePx(u), dPx = min(u, 1. - u) * seite, bPx = min(zeichenPx, .25 * seite);
  return (1. - smoothstep(bPx - .6, bPx + .6, dPx)) * smoothstep(3., 8., seite); }
`;

export const zellenGlsl = /* glsl */ `
float zellStreu(vec2 v){ return fract(sin(dot(v, vec2(127.1, 311.7))) * 43758.5453); }
vec4 zellen(vec2 p){ vec2 i = floor(p), f = fract(p), zelle = i; float a = 9., b = 9.;
  for (int y = -1; y <= 1; y++) for (int x = -1; x <= 1; x++) { vec2 g = vec2(x, y);
    float d = length(g + .15 + .7 * vec2(zellStreu(i + g), zellStreu(i + g + 17.31)) - f);
    if (d < a) { b = a; a = d; zelle = i + g; } else if (d < b) b = d; }
  return vec4(a, b - a, zelle); }
`;

type Farbe = readonly [number, number, number];
const STEIN: Farbe = [0.66, 0.61, 0.53];

const vec3 = (farbe: Farbe) => `vec3(${farbe.map((wert) => wert.toFixed(4)).join(", ")})`;

const mauerU = { ...bahnlichtU, ...nebelU, zeichenPx, lichtFarbe, sonne: { value: sonnenRichtung } };

const LICHT = /* glsl */ `
  float hin = dot(normalize(vN), sonne);
  vec3 farbe = pow(c, vec3(2.2)) * (.62 + .45 * max(hin, 0.)) * lichtFarbe * (1. - .42 * smoothstep(.02, .3, hin) * imSchatten(vW, .0004));
  NEBELZEILE(farbe);
  farbe += lampeKegel(pow(c, vec3(2.2)), vW, .0002);
  gl_FragColor = vec4(zuBild(farbe), 1.);`;

const KOPF = /* glsl */ `
varying vec2 vUv; varying vec3 vP, vW, vN; varying float vTiefe;
uniform vec3 sonne, lichtFarbe, nebelFarbe; uniform float nebelNah, nebelFern;
${bahnlichtGlsl}${ausgabeGlsl}${umrissGlsl}`;

const ECKEN = /* glsl */ `
varying vec2 vUv; varying vec3 vP, vW, vN; varying float vTiefe;
void main(){ vec4 p = vec4(position, 1.); vec3 n = normal;
  #ifdef USE_INSTANCING
    p = instanceMatrix * p; mat3 m = mat3(instanceMatrix); n = m * (n / vec3(dot(m[0], m[0]), dot(m[1], m[1]), dot(m[2], m[2])));
  #endif
  vUv = uv; vP = mat3(modelMatrix) * p.xyz + mod(modelMatrix[3].xyz, vec3(2.4, 1., 2.4)); vW = (modelMatrix * p).xyz;
  vN = normalize(mat3(modelMatrix) * n); vec4 b = modelViewMatrix * p; vTiefe = -b.z; gl_Position = projectionMatrix * b; }`;

const QUADER = /* glsl */ `
  float lage = floor(f.y / .5); vec2 st = vec2((f.x + mod(lage, 2.) * .6) / 1.2, f.y / .5); float h = zellStreu(floor(st));
  vec2 lm = fract(st) * vec2(1.2, .5); float dF = min(min(lm.x, 1.2 - lm.x), min(lm.y, .5 - lm.y)), wF = max(fwidth(f.x) + fwidth(f.y), .002);`;

const BRUCHSTEIN = /* glsl */ `
  vec4 z = zellen(f / .55); float h = zellStreu(z.zw); float dF = z.y * .5 * .55, wF = max(fwidth(f.x) + fwidth(f.y), .002);
  vec2 lm = vec2(.6, .25) + (vec2(zellStreu(z.zw + 3.1), zellStreu(z.zw + 7.7)) - .5) * .2;`;

/** `nurLaengs`: Kante nur längs; `ganz`: nie vor dem Gleis weggeschnitten. */
export function erzeugeMauerMaterial(
  nurLaengs = false,
  farbe: Farbe = STEIN,
  bruchstein = false,
  ganz = false,
): ShaderMaterial {
  const stoff = new ShaderMaterial({
    uniforms: { ...mauerU },
    defines: { SCHNITT_RAND: ".6" },
    vertexShader: ECKEN,
    fragmentShader: `${KOPF}${zellenGlsl}
void main(){
  vec3 n = abs(vN); vec2 f = n.y > .7 ? vP.xz : n.x > n.z ? vP.zy : vP.xy;
  ${bruchstein ? BRUCHSTEIN : QUADER}
  float muster = smoothstep(4., 8., .5 / wF) * step(-.6, vN.y), unten = step(-.6, vN.y);
  vec3 c = ${vec3(farbe)} * (.98 + (.16 * h - .08) * muster); c *= 1. - .08 * muster * smoothstep(.32, .5, max(lm.x / 1.2, 1. - lm.y / .5));
  float sk = (lm.x - .8 * lm.y) / .12, sw = max(fwidth(sk), .002);
  float ecke = step(h, .33) * step(.78, lm.x / 1.2) * step(lm.y, .2) * step(lm.x - .94 + .9 * lm.y, 0.);
  c = mix(c, UMRISS, muster * ecke * strich(fract(sk) - .5, .33, sw) * smoothstep(1.5, 3., .04 / (.12 * sw)) * .5);
  c = mix(c, UMRISS, strich(dF, .05, wF) * sicht(.05, wF) * .8 * unten); c = mix(c, .82 * c, (1. - sicht(.05, wF)) * unten);
  c = mix(c, UMRISS, .92 * ${nurLaengs ? "kante(vUv.y)" : "max(kante(vUv.x), kante(vUv.y))"});
  ${LICHT} }`,
  });
  return mitNacht(mitSchnitt(stoff, false, ganz), "vW");
}

export const quaderStoff = erzeugeMauerMaterial();
export const pfeilerMaterial = erzeugeMauerMaterial(false, undefined, false, true);
export const deckMaterial = erzeugeMauerMaterial(true, undefined, false, true);
export const mauerMaterialBeidseitig = erzeugeMauerMaterial();
mauerMaterialBeidseitig.side = DoubleSide;

/** Netze aus diesen Stoffen dürfen verschmelzen. */
export const mauerStoffe: ReadonlySet<unknown> = new Set([quaderStoff, pfeilerMaterial, deckMaterial]);

export const stahlMaterial = mitNacht(
  mitSchnitt(
    new ShaderMaterial({
      uniforms: { ...mauerU },
      vertexShader: ECKEN,
      fragmentShader: `${KOPF}
void main(){
  float linie = max(kante(vUv.x), kante(vUv.y)), duenn = 1. - smoothstep(2.5, 6., min(seitePx(vUv.x), seitePx(vUv.y)));
  vec3 c = mix(vec3(.47, .50, .47), .8 * UMRISS, max(.92 * linie, .85 * duenn));
  ${LICHT} }`,
    }),
    false,
    true,
  ),
  "vW",
);
export const stahlMaterialien: ReadonlySet<unknown> = new Set([stahlMaterial]);

export const einheitsQuader = new BoxGeometry(1, 1, 1);
einheitsQuader.userData.geteilt = true;

export type Stab = readonly [von: Vector3, bis: Vector3, dick: number];

const LAENGS = new Vector3(1, 0, 0);

/** Stäbe zwischen je zwei Punkten der Welt, als ein Netz. */
export function baueStahlstaebe(liste: readonly Stab[], stoff: ShaderMaterial = stahlMaterial): void {
  if (liste.length === 0) return;
  const anker = new Vector3(Math.round(liste[0][0].x), 0, Math.round(liste[0][0].z));
  const mesh = new InstancedMesh(einheitsQuader, stoff, liste.length);
  const matrix = new Matrix4();
  const drehung = new Quaternion();
  const mitte = new Vector3();
  const weg = new Vector3();
  for (const [k, [von, bis, dick]] of liste.entries()) {
    weg.subVectors(bis, von);
    const laenge = weg.length();
    drehung.setFromUnitVectors(LAENGS, weg.normalize());
    mitte.addVectors(von, bis).multiplyScalar(0.5).sub(anker);
    matrix.compose(mitte, drehung, new Vector3(laenge, dick, dick));
    mesh.setMatrixAt(k, matrix);
  }
  mesh.position.copy(anker);
  bauZiel.add(mesh);
}
