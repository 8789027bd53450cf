// Baut Körper aus wenigen Grundformen mit Farben je Ecke; Fenster leuchten nachts.
import {
  BoxGeometry,
  BufferAttribute,
  BufferGeometry,
  CylinderGeometry,
  DoubleSide,
  Matrix4,
  ShaderMaterial,
  SphereGeometry,
} from "three";
import { spiegelU } from "../boden/spiegel";
import { deckung } from "../licht/deckung";
import { luftU } from "../licht/lichtwerte";
import { augeGlsl, luftGlsl } from "../licht/luft";
import { bahnlichtGlsl, bahnlichtU } from "../licht/shaderbibliothek";

/**
 * The base shapes are one unit in size, so `mass` becomes the real measure. For the box these are
 * full edge lengths. `ROHR` and `KEGEL` have radius 1 but height 1, so their x and z in `mass` are
 * radii while y is the full length.
 */
export const KASTEN = new BoxGeometry(1, 1, 1);
export const ROHR = new CylinderGeometry(1, 1, 1, 16);
/**
 * The narrow end, 0.62 of the radius, points down; the wide end is on top.
 */
export const KEGEL = new CylinderGeometry(1, 0.62, 1, 16);
/**
 * Upper half of a sphere, open below, with its base at y = 0 rather than its middle.
 */
export const KUPPEL = new SphereGeometry(1, 14, 6, 0, 2 * Math.PI, 0, Math.PI / 2);

export interface Teil {
  form: BufferGeometry;
  farbe: string;
  ort: readonly [x: number, y: number, z: number];
  /**
   * Measured before the turn: for a lying pipe y is still the length, although it ends up along x.
   */
  mass: readonly [x: number, y: number, z: number];
  /** um z gedreht: ein liegendes Rohr */
  liegt?: boolean;
  fenster?: boolean;
}

/**
 * Scratch matrix, written anew for each part.
 */
const lage = new Matrix4();
const drehung = new Matrix4().makeRotationZ(Math.PI / 2);

/**
 * Joins all parts into one geometry, so a whole body costs a single draw call. An empty list gives
 * a geometry with zero corners.
 */
export function baueKoerper(teile: readonly Teil[]): BufferGeometry {
  const orte: number[] = [];
  const normalen: number[] = [];
  const farben: number[] = [];
  for (const { form, farbe, ort, mass, liegt, fenster } of teile) {
    // Makes a copy, so moving and disposing it leaves the shared base shape intact. This holds
    // only for indexed shapes: three.js hands back the same object when there is no index.
    const ecken = form.toNonIndexed();
    // Scale first, then turn, then place. A lying pipe with mass [0.1, 2, 0.1] is stretched to 2
    // along y, and the quarter turn lays that length along x.
    lage.makeScale(...mass);
    if (liegt) lage.premultiply(drehung);
    // Replaces only the translation, so `ort` is not turned along with a lying part.
    lage.setPosition(...ort);
    ecken.applyMatrix4(lage);
    const p = ecken.getAttribute("position");
    const n = ecken.getAttribute("normal");
    // Expects six hex digits after the sign: "#ff8000" gives 255, 128, 0 and so 1, 0.502, 0. A
    // short form such as "#fff" would be read as 0x000fff, with no red at all.
    const wert = Number.parseInt(farbe.slice(1), 16);
    for (let k = 0; k < p.count; k++) {
      orte.push(p.getX(k), p.getY(k), p.getZ(k));
      normalen.push(n.getX(k), n.getY(k), n.getZ(k));
      // The fourth value is no opacity but the window mark that the fragment shader tests against
      // .5.
      farben.push((wert >> 16) / 255, ((wert >> 8) & 255) / 255, (wert & 255) / 255, fenster ? 1 : 0);
    }
    ecken.dispose();
  }
  const koerper = new BufferGeometry();
  koerper.setAttribute("position", new BufferAttribute(Float32Array.from(orte), 3));
  koerper.setAttribute("normal", new BufferAttribute(Float32Array.from(normalen), 3));
  koerper.setAttribute("farbe", new BufferAttribute(Float32Array.from(farben), 4));
  return koerper;
}

/**
 * `davor` runs after the instance matrix and may still change `vF`, `p` or `n`. `vU` is taken from
 * the raw position, so the wheel shader measures its radius in the disc's own plane.
 */
const ecken = (davor: string) => /* glsl */ `
attribute vec4 farbe; varying vec4 vF; varying vec3 vN, vR, vW; varying vec2 vU; varying float vY;
${augeGlsl}
void main(){ vF = farbe; vec4 p = vec4(position, 1.); vec3 n = normal; vU = position.xy;
  #ifdef USE_INSTANCING
    p = instanceMatrix * p; n = mat3(instanceMatrix) * n;
  #endif
  ${davor}
  vec4 b = modelViewMatrix * p; vR = abAuge(b); vN = mat3(modelMatrix) * n; p = modelMatrix * p; vW = p.xyz; vY = p.y; gl_Position = projectionMatrix * b; }`;

/**
 * Shared lighting for both materials. The shadow is looked up .12 off the surface along the
 * normal; the highlight fades out with night, while `leuchtet` counts only at night.
 */
const LICHT = /* glsl */ `
varying vec4 vF; varying vec3 vN, vR, vW; varying vec2 vU; varying float vY; uniform float spiegelAb;
${luftGlsl}${bahnlichtGlsl}
vec4 male(vec3 c, vec3 n, float leuchtet){
  vec3 farbe = nachtImBild(beleuchte(c, n, imSchatten(vW + n * .12, .0003)), vW); float glanz = pow(max(dot(reflect(normalize(vR), n), sonne), 0.), 24.);
  farbe += bildLicht * glanz * .16 * (1. - nacht); farbe = mix(farbe, vec3(1., .82, .48), leuchtet * nacht); return vec4(luft(farbe, vR, vY), 1.); }`;

/**
 * Both sides are drawn, so the normal is flipped towards the eye before lighting. By day a window
 * takes on 35 percent of the lower sky colour; at night `male` makes it glow.
 */
export const koerperStoff = new ShaderMaterial({
  side: DoubleSide,
  uniforms: { ...bahnlichtU, ...luftU, ...spiegelU },
  vertexShader: ecken(""),
  fragmentShader: `${LICHT}
void main(){ if (vY < spiegelAb) discard; vec3 n = normalize(vN); if (dot(n, vR) > 0.) n = -n;
  vec3 c = vF.a > .5 ? mix(vF.rgb, himmelUnten, .35 * (1. - nacht)) : vF.rgb; gl_FragColor = male(c, n, vF.a); }`,
});

/** Rad als Scheibe; Reifen, Speichen und Nabe entstehen im Shader. `farbe.a`: Zahl der Speichen / 20. */
export const radStoff = new ShaderMaterial({
  side: DoubleSide,
  ...deckung,
  uniforms: { ...bahnlichtU, ...luftU, ...spiegelU },
  vertexShader: ecken("#ifdef USE_INSTANCING_COLOR\n vF = vec4(instanceColor, 1.);\n#endif"),
  fragmentShader: `${LICHT}
void main(){ if (vY < spiegelAb) discard; float r = length(vU), w = fwidth(r) + .001, a = atan(vU.y, vU.x), zahl = vF.r > .4 ? 12. : 9.;
  float speiche = abs(fract(a / 6.28318 * zahl) - .5) * 2. * r * 3.14159 / zahl, reifen = smoothstep(.80 - w, .80 + w, r), nabe = 1. - smoothstep(.24 - w, .24 + w, r);
  float gewicht = step(.42, r) * step(abs(a), .62) * step(.4, vF.r), voll = max(max(reifen, nabe), max(1. - smoothstep(.055 - w, .055 + w, speiche), gewicht));
  float deckt = voll * (1. - smoothstep(1. - w, 1., r)); deckt = mix(deckt, 1. - smoothstep(1. - w, 1., r), smoothstep(.05, .16, w)); if (deckt < .05) discard;
  vec3 c = mix(vF.rgb, vec3(.20, .21, .22), reifen); c = mix(c, vec3(.36, .37, .38), smoothstep(.93 - w, .93 + w, r)); c = mix(c, vec3(.12), (1. - smoothstep(.09 - w, .09 + w, r)));
  vec3 n = normalize(vN); if (dot(n, vR) > 0.) n = -n; vec4 f = male(c, n, 0.); gl_FragColor = vec4(f.rgb, deckt); }`,
});
