// Sterne und Planeten als Punkte: je heller, desto größer, zum Horizont hin von der Luft geschwächt.
import { AdditiveBlending, BufferAttribute, BufferGeometry, Points, ShaderMaterial } from "three";
import { mondRichtung } from "../licht/lichtwerte.ts";
import { sternU } from "./auge.ts";
import { PLANETEN, rechnePlaneten } from "./planeten.ts";
import { gestirne } from "./stelleGestirne.ts";
import { leseSterne } from "./sternsatz.ts";

/** 1 im Zenit, etwa 40 am Horizont; jede kostet 0,2 Größen. */
export const luftmasseGlsl = /* glsl */ `
float luftmasse(float h) { return 1. / (h + .025 * exp(-11. * h)); }`;

/**
 * The factor .921 is .4 · ln 10, so magnitude 3.5 at the zenith gives licht 1 and five magnitudes
 * less give 100. Colour stops at 1 and the surplus goes into size: 100 to the power .25 is 3.16,
 * which at pixel 1 makes sigma 1.9 and a sprite of 13 pixels. Points too faint, or within .0095 of
 * the Moon's direction, just over its disc radius of .0084, are moved outside the clip volume.
 */
const ECKEN = /* glsl */ `
attribute vec2 iStern;
uniform mat3 dreh;
uniform vec3 mondDir;
uniform float grenze, hell, pixel;
varying vec3 vFarbe;
varying float vSchaerfe;
${luftmasseGlsl}

vec3 sternfarbe(float index) {
  if (index < .3) return mix(vec3(.7, .8, 1.), vec3(1.), clamp((index + .3) / .6, 0., 1.));
  return mix(vec3(1.), vec3(1., .7, .42), clamp((index - .3) / 1.4, 0., 1.));
}

void main() {
  vec3 w = dreh * position;
  float licht = exp(-.921 * (iStern.x - 3.5 + .2 * (luftmasse(max(w.y, 0.)) - 1.)));
  licht *= smoothstep(0., 1.2, grenze - iStern.x) * hell * smoothstep(-.01, .03, w.y);
  if (distance(w, mondDir) < .0095 || licht < .004) {
    gl_Position = vec4(2., 2., 2., 1.);
    gl_PointSize = 1.;
    return;
  }
  vFarbe = pow(sternfarbe(iStern.y) * min(licht, 1.), vec3(1. / 2.2));
  float sigma = .6 * pixel * clamp(pow(licht, .25), 1., 4.);
  float kante = ceil(6. * sigma) + 1.;
  vSchaerfe = kante / sigma;
  gl_PointSize = kante;
  gl_Position = (projectionMatrix * vec4(mat3(viewMatrix) * w, 1.)).xyww;
  gl_Position.z *= .99999;
}`;

/**
 * vSchaerfe turns the sprite coordinate into multiples of sigma. The edge lies at least 3 sigma
 * out, where the glow is down to about 1 percent and no square shows.
 */
const PUNKTE = /* glsl */ `
varying vec3 vFarbe;
varying float vSchaerfe;
void main() {
  vec2 q = (gl_PointCoord - .5) * vSchaerfe;
  gl_FragColor = vec4(vFarbe * exp(-.5 * dot(q, q)), 1.);
}`;

/**
 * The uniforms hold the very matrix and vector that rechneGestirne writes into. Those objects must
 * be changed in place; a replacement would leave the stars standing still.
 */
const sternStoff = new ShaderMaterial({
  blending: AdditiveBlending,
  depthTest: false,
  depthWrite: false,
  uniforms: { ...sternU, dreh: { value: gestirne.sternDreh }, mondDir: { value: mondRichtung } },
  vertexShader: ECKEN,
  fragmentShader: PUNKTE,
});

const punktform = (richtung: Float32Array, stern: Float32Array) =>
  new BufferGeometry()
    .setAttribute("position", new BufferAttribute(richtung, 3))
    .setAttribute("iStern", new BufferAttribute(stern, 2));

function punkte(zahl: number): Points {
  const form = punktform(new Float32Array(3 * zahl), new Float32Array(2 * zahl));
  // Culling is off because the shader turns the points, so bounds computed from raw positions
  // would be wrong.
  return Object.assign(new Points(form, sternStoff), { renderOrder: -9, frustumCulled: false, visible: false });
}

export const sternPunkte = punkte(0);
export const planetenPunkte = punkte(PLANETEN.length);

/** Der Katalog kommt für sich: Das erste Bild wartet nicht auf ihn. */
export async function ladeSterne(): Promise<void> {
  const { richtung, stern } = leseSterne((await import("./sternkatalog.json")).default.sterne);
  // Only the geometry is exchanged: the Points object already hangs in the dome. dispose releases
  // the old GPU buffers, which garbage collection does not do.
  sternPunkte.geometry.dispose();
  sternPunkte.geometry = punktform(richtung, stern);
}

/**
 * Must run after stelleGestirne, since planetenzeitMs is 0 until then. Directions stay in star
 * axes and the shader turns them like the catalogue.
 */
export function stellePlaneten(): void {
  const { position, iStern } = planetenPunkte.geometry.attributes;
  for (const [k, { richtung, groesse, farbindex }] of rechnePlaneten(gestirne.planetenzeitMs).entries()) {
    position.setXYZ(k, richtung.x, richtung.y, richtung.z);
    iStern.setXY(k, groesse, farbindex);
  }
  // Without these flags three.js would keep drawing the buffers uploaded earlier.
  position.needsUpdate = iStern.needsUpdate = true;
}
