// Mauerwerk und Stahl der Bahn: Steine im Verband, Fugen und dunkle Kanten, alles im Shader gezeichnet.
import { BoxGeometry, DoubleSide, InstancedMesh, Matrix4, Quaternion, ShaderMaterial, Vector2, Vector3 } from "three";
import { sonnenRichtung } from "../licht/lichtwerte.ts";
import { bahnlichtGlsl, bahnlichtU, mitNacht, mitSchnitt } from "../licht/shaderbibliothek.ts";
import { bauZiel } from "../weltstand.ts";
import { STRICH_ANTEIL_U } from "../zug/stoffe/strich.ts";

/** Die Leinwand in Bildpunkten */
export const bildgroesse = new Vector2(1280, 720);

/**
 * Changes the vector in place, because zeichenPx reads this very object; the inner void keeps the
 * arrow from returning the vector.
 */
export const setzeBildgroesse = (breite: number, hoehe: number): void => void bildgroesse.set(breite, hoehe);

/** Strichbreite in Bildpunkten; folgt der Bildgröße von selbst. */
export const zeichenPx = {
  // Worked out anew at each read from the shorter side, 720 for the initial 1280 by 720. There is
  // no setter, so assigning to value throws, and a cloned material would keep the number of that
  // moment.
  get value(): number {
    return STRICH_ANTEIL_U.value * Math.min(bildgroesse.x, bildgroesse.y);
  },
};

/**
 * strich is 1 inside a band of width b around d = 0, softened over w. kante expects u to run from
 * 0 to 1 across a face, so seitePx(u) is the width of that face in pixels. On a face 100 pixels
 * wide with zeichenPx 2 the edge is full up to 1.4 pixels and gone at 2.6. The line takes at most
 * a quarter of the face and fades out entirely between 8 and 3 pixels, so that small faces don't
 * turn into solid outline.
 */
export const umrissGlsl = /* glsl */ `
const vec3 UMRISS = vec3(.227, .180, .141);
uniform float zeichenPx;

float strich(float d, float b, float w) { return 1. - smoothstep(b / 2. - w / 2., b / 2. + w / 2., abs(d)); }
float sicht(float b, float w) { return smoothstep(.7, 1.6, b / w); }
float seitePx(float u) { return 1. / max(length(vec2(dFdx(u), dFdy(u))), .000001); }

float kante(float u) {
  float seite = seitePx(u);
  float dPx = min(u, 1. - u) * seite;
  float bPx = min(zeichenPx, .25 * seite);
  return (1. - smoothstep(bPx - .6, bPx + .6, dPx)) * smoothstep(3., 8., seite);
}
`;

/**
 * Looks for the two nearest seeds in the 3 by 3 cells around p. A new nearest seed pushes the old
 * one to second place: distances .5, .3, .4 end as a = .3 and b = .4, so y is .1. That difference
 * falls to 0 where two stones meet, which is why bruchsteinBei takes half of it, times the stone
 * size, as the distance to the joint: .5 * .1 * .55 = .0275 m.
 */
const zellenGlsl = /* glsl */ `

float zellStreu(vec2 v) { return fract(sin(dot(v, vec2(127.1, 311.7))) * 43758.5453); }

// x: Abstand zum nächsten Keim, y: wie viel weiter der zweite liegt, zw: die Zelle des nächsten
vec4 zellen(vec2 p) {
  vec2 i = floor(p), f = fract(p), zelle = i;
  float a = 9., b = 9.;
  for (int y = -1; y <= 1; y++) for (int x = -1; x <= 1; x++) {
    vec2 g = vec2(x, y);
    float d = length(g + .15 + .7 * vec2(zellStreu(i + g), zellStreu(i + g + 17.31)) - f);
    if (d < a) {
      b = a;
      a = d;
      zelle = i + g;
    } else if (d < b) b = d;
  }
  return vec4(a, b - a, zelle);
}
`;

/**
 * Parts from 0 to 1 as picture colour, not linear light: imLicht raises them to the power 2.2
 * before it lights them.
 */
export type Farbe = readonly [number, number, number];
const STEIN: Farbe = [0.66, 0.61, 0.53];

/**
 * Spreading this into a material copies just the outer keys. The inner value holders stay shared,
 * so a sun direction changed in place and the getter of zeichenPx reach the materials without
 * further work.
 */
export const mauerU = { ...bahnlichtU, zeichenPx, sonne: { value: sonnenRichtung } };

/** Ein Stein, wie ihn ein Bildpunkt sieht, und wie er gezeichnet wird. */
export const steinGlsl = /* glsl */ `${umrissGlsl}${zellenGlsl}
// ton: 0 bis 1; ort: Lage im Stein, 0 bis 1; fuge: Meter bis zur Fuge; px: Meter je Bildpunkt
struct Stein { float ton; vec2 ort; float fuge; float px; };

float meterJePunkt(vec2 f) { return max(max(fwidth(f.x), fwidth(f.y)), .002); }

Stein quaderBei(vec2 f, vec2 mass) {
  vec2 st = f / mass;
  st.x += .5 * mod(floor(st.y), 2.);
  vec2 ort = fract(st), rand = min(ort, 1. - ort) * mass;
  return Stein(zellStreu(floor(st)), ort, min(rand.x, rand.y), meterJePunkt(f));
}

Stein bruchsteinBei(vec2 f, float mass) {
  vec4 z = zellen(f / mass);
  vec2 ort = .5 + (vec2(zellStreu(z.zw + 3.1), zellStreu(z.zw + 7.7)) - .5) * vec2(.17, .4);
  return Stein(zellStreu(z.zw), ort, .5 * z.y * mass, meterJePunkt(f));
}

// Jeder Stein hat seinen Ton, rechts unten Schatten, und jeder dritte dort ein paar Striche.
vec3 getoent(vec3 grund, Stein s, vec2 mass, float streuung) {
  float muster = smoothstep(4., 8., mass.y / s.px);
  vec3 c = grund * (.98 + streuung * (s.ton - .5) * muster);
  c *= 1. - .08 * muster * smoothstep(.32, .5, max(s.ort.x, 1. - s.ort.y));
  vec2 m = s.ort * mass;
  float ecke = step(s.ton, .33) * step(.78, s.ort.x) * step(s.ort.y, .4);
  float striche = strich(fract((m.x - .8 * m.y) / .12) - .5, .33, s.px / .12) * smoothstep(1.5, 3., .04 / s.px);
  return mix(c, UMRISS, .5 * muster * ecke * striche);
}

// Weiche Flecken, 0 bis 1
float rausch(vec2 v) {
  vec2 i = floor(v), t = smoothstep(0., 1., fract(v)), eins = vec2(1., 0.);
  float unten = mix(zellStreu(i), zellStreu(i + eins), t.x);
  return mix(unten, mix(zellStreu(i + eins.yx), zellStreu(i + 1.), t.x), t.y);
}

#ifdef LANGE_MAUER
// Auch wo man keinen Stein mehr sieht, hat eine lange Mauer Pfeiler, Fahnen vom Regen, Kalk und Moos.
vec3 verwittert(vec3 c, vec2 f) {
  const float PFEILER_JE_M = 9., LAGE = 1.;
  float px = meterJePunkt(f), vomPfeiler = abs(fract(f.x / PFEILER_JE_M) - .5) * PFEILER_JE_M;
  float lage = floor(f.y / LAGE), block = zellStreu(vec2(floor(f.x / 2. + .5 * mod(lage, 2.)), lage));
  c *= mix(1., .86 + .3 * block, smoothstep(1.5, 4., LAGE / px));
  c = mix(c, UMRISS, .35 * strich(fract(f.y / LAGE) - .5, .1, px / LAGE) * smoothstep(2., 5., LAGE / px));
  c *= 1.22 - .26 * smoothstep(.3, .9, rausch(f * vec2(.6, .07)));
  c = mix(c, vec3(.80, .76, .68), .35 * smoothstep(.5, .95, rausch(.14 * f)));
  c = mix(c, vec3(.40, .45, .29), .4 * smoothstep(.55, .95, rausch(.23 * f + 40.)));
  c *= 1. + .14 * (1. - smoothstep(.6 - px, .6 + px, vomPfeiler));
  return mix(c, UMRISS, .5 * strich(vomPfeiler - .65, .12, px) * smoothstep(.02, .1, .12 / px));
}
#endif

#ifdef ZIEGEL
// Einen Ziegel sieht man nur von nahem; aus der Ferne zeigt die Wand den Brand jeder Lage, Kalk und die Fahnen des Regens.
vec3 ziegelwand(vec3 c, vec2 f) {
  const float LAGE = .9;
  f = mod(f, 900.);
  float px = meterJePunkt(f), lage = floor(f.y / LAGE);
  float brand = .6 * zellStreu(vec2(lage, 7.)) + .4 * zellStreu(vec2(floor(f.x / 1.7 + .5 * mod(lage, 2.)), lage));
  c *= mix(vec3(1.), mix(vec3(.95, .90, .90), vec3(1.16, 1.19, 1.16), brand), smoothstep(1., 3., LAGE / px));
  c = mix(c, UMRISS, .2 * strich(fract(f.y / LAGE) - .5, .09, px / LAGE) * smoothstep(2., 5., LAGE / px));
  c = mix(c, vec3(.80, .69, .60), .3 * smoothstep(.55, .95, rausch(.15 * f)));
  return c * (1. - .2 * smoothstep(.5, 1., rausch(f * vec2(.7, .06))));
}

// Die Fläche einer aufrechten Wand: Meter längs und Höhe.
vec2 aufDerWand(vec3 ort, vec3 n) { return vec2(dot(ort.xz, normalize(vec2(n.z, -n.x) + .0001)), ort.y); }
#endif

// Aus der Ferne bleibt von den Fugen ein dunklerer Ton.
vec3 verfugt(vec3 c, Stein s, float breite) {
  float deutlich = sicht(breite, s.px);
  return mix(c, UMRISS, .8 * strich(s.fuge, breite, s.px) * deutlich) * mix(.82, 1., deutlich);
}
`;

/** `imLicht` macht aus der Bildfarbe eines Bauwerks, was beim Auge ankommt; der Stoff braucht `mitNacht`. */
export const mauerlichtGlsl = /* glsl */ `
varying vec2 vUv;
varying vec3 vW, vN;
uniform vec3 sonne, lichtFarbe;
${bahnlichtGlsl}
vec4 imLicht(vec3 c, float anteil) {
  vec3 grund = pow(c, vec3(2.2)), n = normalize(vN);
  float hin = dot(n, sonne);
  float schatten = smoothstep(.02, .3, hin) * imSchatten(vW + .15 * n, .0004);
  vec3 farbe = grund * (.62 + .45 * max(hin, 0.)) * (1. - .42 * schatten) * anteil * lichtFarbe;
  NEBELZEILE(farbe);
  return vec4(zuBild(farbe + lampeKegel(grund, vW, .0002)), 1.);
}
`;

/**
 * Instances may be stretched unevenly, so the normal is divided by the squared column lengths
 * before the matrix multiplies it: with a stretch of 4 its share along that axis becomes 4 / 16.
 * vP keeps only the rest of the mesh position, 1.6 for x = 1000. On upright faces 2.4 and 1 are
 * two blocks and two courses of QUADER, so the staggered bond goes on across meshes while the
 * numbers stay small.
 */
export const mauerEckenGlsl = /* glsl */ `
varying vec2 vUv;
varying vec3 vP, vW, vN;
void main() {
  vec4 p = vec4(position, 1.);
  vec3 n = normal;
  #ifdef USE_INSTANCING
    mat3 m = mat3(instanceMatrix);
    p = instanceMatrix * p;
    n = m * (n / vec3(dot(m[0], m[0]), dot(m[1], m[1]), dot(m[2], m[2])));
  #endif
  vUv = uv;
  vP = mat3(modelMatrix) * p.xyz + mod(modelMatrix[3].xyz, vec3(2.4, 1., 2.4));
  vW = (modelMatrix * p).xyz;
  vN = normalize(mat3(modelMatrix) * n);
  gl_Position = projectionMatrix * modelViewMatrix * p;
}`;

/** `nurLaengs`: Kante nur längs; `ganz`: nie vor dem Gleis weggeschnitten. */
export function erzeugeMauerMaterial(
  nurLaengs = false,
  farbe: Farbe = STEIN,
  bruchstein = false,
  ganz = false,
): ShaderMaterial {
  // bruchstein and nurLaengs are written into the shader text and are fixed from here on, while
  // farbe is a uniform. The normal picks the plane of the pattern: (.8, 0, .6) gives vP.zy, a y
  // part above .7 gives vP.xz. Faces looking down past -.6 get plain colour without stones. Edges
  // are mixed in after the weathering so that it can't cover them, and imLicht comes last because
  // it expects the finished picture colour.
  const stoff = new ShaderMaterial({
    uniforms: { ...mauerU, grundfarbe: { value: new Vector3(...farbe) } },
    defines: { SCHNITT_RAND: ".6" },
    vertexShader: mauerEckenGlsl,
    fragmentShader: /* glsl */ `${mauerlichtGlsl}${steinGlsl}
uniform vec3 grundfarbe;
varying vec3 vP;
const vec2 QUADER = vec2(1.2, .5);
void main() {
  vec3 n = abs(vN);
  vec2 f = n.y > .7 ? vP.xz : n.x > n.z ? vP.zy : vP.xy;
  Stein stein = ${bruchstein ? "bruchsteinBei(f, .55)" : "quaderBei(f, QUADER)"};
  vec3 c = vN.y > -.6 ? verfugt(getoent(grundfarbe, stein, QUADER, .16), stein, .05) : .98 * grundfarbe;
  #ifdef LANGE_MAUER
    c = verwittert(c, f);
  #endif
  #ifdef ZIEGEL
    c = ziegelwand(c, aufDerWand(vW, vN));
  #endif
  c = mix(c, UMRISS, .92 * ${nurLaengs ? "kante(vUv.y)" : "max(kante(vUv.x), kante(vUv.y))"});
  gl_FragColor = imLicht(c, 1.);
}`,
  });
  // The string has to match the varying for the world position that mauerEckenGlsl writes.
  return mitNacht(mitSchnitt(stoff, false, ganz), "vW");
}

export const quaderStoff = erzeugeMauerMaterial();
/**
 * Passing undefined lets the default STEIN apply.
 */
export const pfeilerMaterial = erzeugeMauerMaterial(false, undefined, false, true);
/**
 * Draws edges only at v = 0 and 1, so pieces laid end to end along u show no line at their joints.
 */
export const deckMaterial = erzeugeMauerMaterial(true, undefined, false, true);
/**
 * A material of its own, since side belongs to the material: set on quaderStoff, it would change
 * every mesh that uses that one.
 */
export const mauerMaterialBeidseitig = erzeugeMauerMaterial();
mauerMaterialBeidseitig.side = DoubleSide;
/** Für Mauern, die einen ganzen Hang oder ein Ufer entlang stehen */
export const langmauerMaterial = erzeugeMauerMaterial();
langmauerMaterial.side = DoubleSide;
// Switches on verwittert, as #ifdef only asks whether the name is defined. It happens at load,
// before the first compile; later it would also take needsUpdate.
langmauerMaterial.defines.LANGE_MAUER = "";

/** Netze aus diesen Stoffen dürfen verschmelzen. */
export const mauerStoffe: ReadonlySet<unknown> = new Set([quaderStoff, pfeilerMaterial, deckMaterial]);

/**
 * Below 8 pixels kante fades, so duenn takes over and darkens the whole face: from 6 pixels on
 * downwards it grows, and at 2.5 it is full. A rod 2 pixels wide thus still shows as a dark line.
 */
export const stahlMaterial = mitNacht(
  mitSchnitt(
    new ShaderMaterial({
      uniforms: { ...mauerU },
      vertexShader: mauerEckenGlsl,
      fragmentShader: /* glsl */ `${mauerlichtGlsl}${umrissGlsl}
void main() {
  float linie = max(kante(vUv.x), kante(vUv.y));
  float duenn = 1. - smoothstep(2.5, 6., min(seitePx(vUv.x), seitePx(vUv.y)));
  gl_FragColor = imLicht(mix(vec3(.47, .50, .47), .8 * UMRISS, max(.92 * linie, .85 * duenn)), 1.);
}`,
    }),
    false,
    true,
  ),
  "vW",
);
export const stahlMaterialien: ReadonlySet<unknown> = new Set([stahlMaterial]);

/**
 * Edges of length 1, so the scale in an instance matrix is directly the size of the body.
 */
export const einheitsQuader = new BoxGeometry(1, 1, 1);
// ueberlasseDerGrafik skips the corners of forms marked like this. Without the mark, the first
// upload would empty arrays that other meshes share.
einheitsQuader.userData.geteilt = true;

export type Stab = readonly [von: Vector3, bis: Vector3, dick: number];

/**
 * The axis of the unit box that is stretched to the length of the rod.
 */
const LAENGS = new Vector3(1, 0, 0);

/** Stäbe zwischen je zwei Punkten der Welt, als ein Netz. */
export function baueStahlstaebe(liste: readonly Stab[], stoff: ShaderMaterial = stahlMaterial): void {
  // The anchor below reads the first rod, which an empty list doesn't have.
  if (liste.length === 0) return;
  // Instance matrices are stored as 32-bit floats, so positions count from a whole-metre point
  // near the first rod. Heights stay absolute, as the anchor has y = 0.
  const anker = new Vector3(Math.round(liste[0][0].x), 0, Math.round(liste[0][0].z));
  const mesh = new InstancedMesh(einheitsQuader, stoff, liste.length);
  const matrix = new Matrix4();
  const drehung = new Quaternion();
  const mitte = new Vector3();
  const weg = new Vector3();
  for (const [k, [von, bis, dick]] of liste.entries()) {
    weg.subVectors(bis, von);
    // Must be read before normalize, which overwrites weg with the direction.
    const laenge = weg.length();
    drehung.setFromUnitVectors(LAENGS, weg.normalize());
    // A rod from x = 100.4 to 104.4 with its anchor at 100 gets its middle at 2.4 and the length
    // 4.
    mitte.addVectors(von, bis).multiplyScalar(0.5).sub(anker);
    matrix.compose(mitte, drehung, new Vector3(laenge, dick, dick));
    // Copies the numbers out, which is why one matrix serves the whole loop.
    mesh.setMatrixAt(k, matrix);
  }
  mesh.position.copy(anker);
  bauZiel.add(mesh);
}
