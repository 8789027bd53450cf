// Shadertexte und Zusätze, die alle Stoffe der Bahn teilen: Schatten, Nacht, Laternen, Blick in den Tunnel.
import {
  type Material,
  MeshBasicMaterial,
  type Object3D,
  type ShaderMaterial,
  type WebGLProgramParametersWithUniforms,
} from "three";
import { LAMPE, lampenU, lichtFarbe, nachtU, roehreU, schattenU, schneeG } from "./lichtwerte";

export const zufallGlsl = /* glsl */ `
float zufall(vec2 p){ p = fract(p * vec2(.1031, .1030)); p += dot(p, p.yx + 33.33); return fract((p.x + p.y) * p.x); }
`;

/** Lineares Licht in die Farbe des Bildschirms. */
export const ausgabeGlsl = /* glsl */ `
vec3 zuBild(vec3 c){ c = clamp(c, 0., 1.); return mix(c * 12.92, 1.055 * pow(c, vec3(1./2.4)) - .055, step(.0031308, c)); }
`;

export const schneeGlsl = /* glsl */ `
uniform float schneeG;
float schneeAnteil(float y){ return clamp((y - schneeG) / 100. + .5, 0., 1.); }
`;

export const schattenGlsl = /* glsl */ `
uniform float schattenAn, schattenTexel; uniform sampler2D schattenKarte; uniform mat4 schattenMat; uniform vec3 schattenUrspr;
float imSchatten(vec3 w, float bias){
  if (schattenAn < .01) return 0.;
  vec3 q = (schattenMat * vec4(w - schattenUrspr, 1.)).xyz * .5 + .5;
  vec2 r = abs(q.xy - .5) * 2.; float rand = smoothstep(.84, .98, max(r.x, r.y));
  if (rand >= 1. || q.z >= 1.) return 0.;
  // Vier mal vier Proben, am Rand nach Lage gewichtet: der Schatten bekommt weiche Kanten ohne Stufen.
  vec2 t = q.xy / schattenTexel - .5, f = fract(t); vec2 ecke = (floor(t) - .5) * schattenTexel; float s = 0.;
  for (int j = 0; j < 4; j++) for (int i = 0; i < 4; i++) {
    float w = (i == 0 ? 1. - f.x : i == 3 ? f.x : 1.) * (j == 0 ? 1. - f.y : j == 3 ? f.y : 1.);
    s += w * step(texture2D(schattenKarte, ecke + vec2(float(i), float(j)) * schattenTexel).r, q.z - .0009 - bias); }
  return s / 9. * (1. - rand) * schattenAn;
}
float imLampenSchatten(vec3 w, float bias){ return 0.; }
`;

export const nachtGlsl = /* glsl */ `
uniform float nachtStaerke, nachtGrau; uniform vec3 nachtFarbe;
vec3 nachtAus(vec3 c, vec3 w){
  if (nachtStaerke < .001) return c;
  float grau = dot(c, vec3(.2126, .7152, .0722));
  return mix(mix(c, grau * vec3(.8, .95, 1.25), nachtGrau), nachtFarbe, nachtStaerke);
}
`;

export const roehreGlsl = /* glsl */ `
#ifndef SCHNITT_RAND
#define SCHNITT_RAND .1
#endif
uniform vec4 schnittEbene; uniform vec2 schnittY; uniform float schnittAn, schnittWeg, lampeTag; uniform sampler2D schnittT; uniform vec3 roehreLicht;
float schnittRaster(){ vec2 p = mod(floor(gl_FragCoord.xy), 4.); return (mod(2.*p.x + 3.*p.y, 4.) * 4. + mod(p.x + 2.*p.y, 4.) + .5) / 16.; }
vec2 schnittLage(vec3 w){ vec2 d = w.xz - schnittEbene.xy; return vec2(dot(d, schnittEbene.zw), dot(d, vec2(-schnittEbene.w, schnittEbene.z))); }
void schnittTexel(float quer, out vec4 a, out vec4 b, out float t){
  float k = clamp((quer + 4000.) / 8000., 0., 1.) * 256., i = floor(k); t = k - i;
  a = texture2D(schnittT, vec2((i + .5) / 257., .5)); b = texture2D(schnittT, vec2((min(i + 1., 256.) + .5) / 257., .5)); }
bool schnittVorn(vec3 w){
  if (schnittWeg < .5 || schnittAn < .001) return false;
  vec2 l = schnittLage(w); vec4 a, b; float t; schnittTexel(l.y, a, b, t);
  return l.x > mix(a.x, b.x, t) - SCHNITT_RAND && w.y > schnittY.x; }
bool imRohr(vec3 w){
  if (schnittAn < .001) return false;
  vec2 l = schnittLage(w); vec4 a, b; float t; schnittTexel(l.y, a, b, t); float y = max(a.y, b.y);
  return y > -10000. && abs(l.x - mix(a.x - a.w, b.x - b.w, t)) < 4.4 && w.y > y - .6 && w.y < y + 6.5; }
bool imSchnitt(vec3 w){ return schnittVorn(w) || imRohr(w); }
vec2 roehreRaum(vec3 w){
  if (schnittAn < .001) return vec2(0.);
  vec2 l = schnittLage(w); vec4 a, b; float t; schnittTexel(l.y, a, b, t); float gl = max(a.y, b.y), y = w.y - gl;
  if (gl < -10000.) return vec2(0.);
  float quer = 1. - smoothstep(4.9, 6.1, abs(l.x - mix(a.x - a.w, b.x - b.w, t)));
  return vec2(mix(a.z, b.z, t), quer * (1. - smoothstep(8.95, 10.15, y)) * smoothstep(-2.2, -.9, y)); }
vec3 roehreDunkel(vec3 c, vec3 licht, vec3 w){
  vec2 r = roehreRaum(w); float k = r.x * r.y * schnittAn;
  return k < .001 ? c : mix(c, c * min(licht, roehreLicht) / max(licht, vec3(.0001)), k); }
float lampeHier(vec3 w){ vec2 r = roehreRaum(w); return lampeTag > .5 ? r.x * r.y * schnittAn : 1.; }
`;

export const lampeGlsl = /* glsl */ `
uniform vec3 lampePos, lampeRicht, lampeForm; uniform float lampeAn;
vec3 lampeKegel(vec3 grund, vec3 w, float bias){
  if (lampeAn < .01) return vec3(0.);
  vec3 ld = w - lampePos; float dl = max(length(ld), .01);
  return grund * vec3(1., .8, .52) * smoothstep(lampeForm.x, lampeForm.y, dot(ld / dl, lampeRicht)) / (1. + dl * dl / (lampeForm.z * lampeForm.z * .12))
    * (1. - smoothstep(1.2 * lampeForm.z, 2.5 * lampeForm.z, dl)) * lampeAn * lampeHier(w) * 1.6 * (1. - imLampenSchatten(w, bias)); }
`;

/** Alles, was ein Stoff der Bahn an Licht und Schatten fragt. */
export const bahnlichtGlsl = schattenGlsl + nachtGlsl + roehreGlsl + lampeGlsl;
export const bahnlichtU = { ...schattenU, ...nachtU, ...roehreU, ...lampenU, lichtFarbe, schneeG };

/** Schneidet den Stoff vor dem Gleis weg (`nurVorn`), räumt nur die Röhre (`ganz`) oder beides. */
export function mitSchnitt<T extends ShaderMaterial>(stoff: T, nurVorn = false, ganz = false): T {
  const test = nurVorn ? "schnittVorn" : ganz ? "imRohr" : "imSchnitt";
  Object.assign(stoff.uniforms, roehreU);
  const anfang = stoff.fragmentShader.lastIndexOf("void main(){");
  stoff.fragmentShader = `${stoff.fragmentShader.slice(0, anfang)}void main(){ if (schnittAn > .001 && ${test}(vW) && schnittRaster() < schnittAn) discard;${stoff.fragmentShader.slice(anfang + 12)}`;
  return stoff;
}

/** Lässt die Nacht vor dem Nebel wirken. */
export function mitNacht<T extends ShaderMaterial>(stoff: T, tiefe?: string): T {
  Object.assign(stoff.uniforms, nachtU);
  if (!tiefe) return stoff;
  const nebelzeile = /(\w+) = mix\(\1, nebelFarbe, smoothstep\(nebelNah, nebelFern, \w+\)/;
  const treffer = nebelzeile.exec(stoff.fragmentShader);
  if (!treffer) throw new Error("mitNacht: keine Nebelzeile");
  const [zeile, farbe] = treffer;
  stoff.fragmentShader = stoff.fragmentShader.replace(zeile, `${farbe} = nachtAus(${farbe}, ${tiefe}); ${zeile}`);
  return stoff;
}

type Shader = WebGLProgramParametersWithUniforms;

function ergaenze(stoff: Material, marke: string, aendere: (shader: Shader) => void): void {
  if (stoff.userData[marke]) return;
  stoff.userData[marke] = true;
  const vorher = stoff.onBeforeCompile.bind(stoff);
  stoff.onBeforeCompile = (shader, renderer) => {
    vorher(shader, renderer);
    aendere(shader);
  };
  const schluessel = stoff.customProgramCacheKey.bind(stoff);
  stoff.customProgramCacheKey = () => schluessel() + marke;
}

function mitWeltort(shader: Shader): void {
  if (shader.vertexShader.includes("varying vec3 vWelt")) return;
  shader.vertexShader = shader.vertexShader.replace("void main() {", "varying vec3 vWelt;\nvoid main() {").replace(
    "#include <project_vertex>",
    `#include <project_vertex>
      { vec4 weltort = vec4(transformed, 1.);
      #ifdef USE_INSTANCING
        weltort = instanceMatrix * weltort;
      #endif
      vWelt = (modelMatrix * weltort).xyz; }`,
  );
  shader.fragmentShader = shader.fragmentShader.replace(
    "void main() {",
    `varying vec3 vWelt;\n${bahnlichtGlsl}\nuniform vec3 lichtFarbe;\nvoid main() {`,
  );
  Object.assign(shader.uniforms, bahnlichtU);
}

function jederStoff(was: Object3D | Material, tu: (stoff: Material) => void): void {
  if ("isMaterial" in was) {
    tu(was);
    return;
  }
  was.traverse((ding) => {
    const { material } = ding as { material?: Material | Material[] };
    if (material) for (const stoff of [material].flat()) tu(stoff);
  });
}

/** Schatten, Nacht und Laternen für schlichte Stoffe, je Stoff einmal. */
export function beleuchteStoffe(was: Object3D | Material): void {
  jederStoff(was, (stoff) => {
    if (!(stoff instanceof MeshBasicMaterial)) return;
    ergaenze(stoff, "lampe", (shader) => {
      mitWeltort(shader);
      shader.fragmentShader = shader.fragmentShader.replace(
        "#include <opaque_fragment>",
        `{ vec3 grund = outgoingLight; outgoingLight *= lichtFarbe * (1. - .5 * imSchatten(vWelt, .00005));
        outgoingLight = roehreDunkel(nachtAus(outgoingLight, vWelt), lichtFarbe, vWelt) + lampeKegel(grund, vWelt, .00002); }
        #include <opaque_fragment>`,
      );
    });
  });
}

/** Schnitt durch die Erde vor dem Gleis, je Stoff einmal. */
export function schneideStoffe(was: Object3D | Material): void {
  jederStoff(was, (stoff) => {
    if ("isShaderMaterial" in stoff) return;
    ergaenze(stoff, "schnitt", (shader) => {
      mitWeltort(shader);
      shader.fragmentShader = shader.fragmentShader.replace(
        "#include <clipping_planes_fragment>",
        "if (schnittAn > .001 && schnittVorn(vWelt) && schnittRaster() < schnittAn) discard;\n#include <clipping_planes_fragment>",
      );
    });
  });
}

export { LAMPE };
