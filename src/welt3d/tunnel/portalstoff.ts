// Behauener Stein: im Verband versetzt oder als einzelner Werkstein mit feiner Kante, über dem Bogen verrußt.
import { DoubleSide, ShaderMaterial, Vector3 } from "three";
import { type Farbe, mauerlichtGlsl, mauerU, steinGlsl } from "../gleis/mauerwerk.ts";
import { rauschGlsl, rauschU } from "../licht/rauschen.ts";
import { mitNacht, mitSchnitt } from "../licht/shaderbibliothek.ts";
import { roehreGlsl, schneeGlsl } from "../licht/shadertexte.ts";
import { schneedeckeGlsl } from "../schnee/schneedecke.glsl.ts";
import type { Auskleidung } from "./tunnellaeufe.ts";

/**
 * Draws the masonry of a portal with one vertex shader and a fragment shader per lining. The
 * attribute `stein` steers both: xy is the place in the bond, z above .5 marks a dressed stone and
 * its tone, and w says how the cut treats the point. Above .9 it belongs to the cross-section,
 * which `zumSchnitt` slides along the cut's normal: if the curve lies at 4 and the point at 3.5,
 * it moves .56. Beyond 2 m, or with the cut closed, it stays put. The shift is in world axes but
 * added to the local position, so the mesh must not be rotated or scaled.
 */
const ECKEN = /* glsl */ `
attribute vec4 stein;
varying vec2 vUv;
varying vec3 vW, vN;
varying vec4 vStein;
${roehreGlsl}
// Geschlossen steckt der Querschnitt in der Mauer; geöffnet liegt er auf der Fläche, an der sie endet.
const float SUCHT_M = 2., DAVOR_M = .06;
vec3 zumSchnitt(vec3 w) {
  vec2 l = schnittLage(w);
  float fehlt = schnittKurve(l.y).x + DAVOR_M - l.x;
  bool trifft = schnittAn > .001 && abs(fehlt) < SUCHT_M;
  return trifft ? fehlt * vec3(schnittEbene.z, 0., schnittEbene.w) : vec3(0.);
}

void main() {
  vUv = uv;
  vStein = stein;
  vec3 p = position;
  if (stein.w > .9) p += zumSchnitt((modelMatrix * vec4(p, 1.)).xyz);
  vW = (modelMatrix * vec4(p, 1.)).xyz;
  vN = normalize(mat3(modelMatrix) * normal);
  gl_Position = projectionMatrix * modelViewMatrix * vec4(p, 1.);
}`;

/**
 * GLSL expressions pasted into `mauer()`, so they may use only what is known there, such as `f`
 * and `MASS`.
 */
const VERBAND: Readonly<Record<Auskleidung, string>> = {
  quader: "quaderBei(f, MASS)",
  bruch: "bruchsteinBei(f, .6)",
  fels: "quaderBei(f, MASS)",
};

/**
 * The soot streak is strongest at height 9 within 1 m of the axis, where 60 % of the colour
 * remains; it ends 4.6 m to the side and at height 15. The cross-section returns before that and
 * gets its own light in `imBlatt`.
 */
const punkte = (
  art: Auskleidung,
) => /* glsl */ `${mauerlichtGlsl}${steinGlsl}${schneeGlsl}${rauschGlsl}${schneedeckeGlsl}
uniform vec3 mauerFarbe, werksteinFarbe;
varying vec4 vStein;
const vec2 MASS = vec2(1.15, .55);
const vec3 SCHNEE = vec3(.93, .94, .96);

// Was an den Schnitt reicht, zählt wie dahinter, ein Flügel überall so hoch wie sein Ansatz.
vec3 ortImSchnitt() {
  float zurueck = max(0., vStein.w);
  return vW - vec3(zurueck * schnittEbene.z, min(0., vStein.w), zurueck * schnittEbene.w);
}

bool istQuerschnitt() { return vStein.w > .9; }

vec3 mauer() {
  vec2 f = vStein.xy + vec2(40., 8.);
  Stein s = ${VERBAND[art]};
  vec3 c = verfugt(getoent(mauerFarbe, s, MASS, .2), s, .045);
  if (istQuerschnitt()) return c;
  // Regen und Rauch ziehen ihre Spuren.
  float ueberDemBogen = smoothstep(8., 9., vStein.y) * (1. - smoothstep(9., 15., vStein.y));
  float fahne = ueberDemBogen * (1. - smoothstep(1., 4.6, abs(vStein.x)));
  return c * (1. - .4 * fahne) * (.9 + .1 * smoothstep(-.5, 2.5, vStein.y));
}

// Der Querschnitt liegt immer im Licht, wie der Berg um ihn.
vec4 imBlatt(vec3 c) {
  vec3 farbe = pow(c, vec3(2.2)) * lichtFarbe;
  NEBELZEILE(farbe);
  return vec4(zuBild(farbe), 1.);
}

void main() {
  vec3 c = mauer();
  if (vStein.z > .5) {
    float rand = max(kante(vUv.x), kante(vUv.y));
    c = mix(werksteinFarbe * (.9 + .16 * (vStein.z - 1.)), UMRISS, .55 * rand);
  }
  c = mix(c, SCHNEE, smoothstep(.6, .85, vN.y) * schneedecke(vW));
  gl_FragColor = istQuerschnitt() ? imBlatt(c) : imLicht(c, 1.);
}`;

function erzeugePortalstoff(art: Auskleidung, mauer: Farbe, werkstein: Farbe): ShaderMaterial {
  // The spread copies only the outer object: the entries of `mauerU` and `rauschU` stay shared, so
  // a new value there reaches all three materials.
  const stoff = new ShaderMaterial({
    side: DoubleSide,
    uniforms: {
      ...mauerU,
      ...rauschU,
      mauerFarbe: { value: new Vector3(...mauer) },
      werksteinFarbe: { value: new Vector3(...werkstein) },
    },
    defines: { SCHNITT_RAND: ".6" },
    vertexShader: ECKEN,
    fragmentShader: punkte(art),
  });
  // The cut calls `ortImSchnitt()`, which `punkte` must therefore define, while night works with
  // the real place `vW`.
  return mitNacht(mitSchnitt(stoff, true, false, "ortImSchnitt()"), "vW");
}

/** Granit am Gotthard, sonst Sandstein oder Bruchstein mit Sandstein an Bogen und Ecken. */
export const portalStoffe: Readonly<Record<Auskleidung, ShaderMaterial>> = {
  quader: erzeugePortalstoff("quader", [0.7, 0.6, 0.49], [0.77, 0.68, 0.56]),
  bruch: erzeugePortalstoff("bruch", [0.64, 0.59, 0.5], [0.75, 0.65, 0.53]),
  fels: erzeugePortalstoff("fels", [0.6, 0.6, 0.58], [0.7, 0.69, 0.66]),
};
