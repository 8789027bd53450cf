// Das Glas der Laternen und die Schlusslichter.
import { rasterGlsl } from "../../stoffe/fahrzeugshader.ts";

/**
 * Shared by the vertex shader and both fragment shaders below. A negative lamp number marks glass
 * that does not burn and guards the index into `laternen`.
 */
const ZWISCHENWERTE = /* glsl */ `
varying vec3 vEigen, vEigenNormale, vNormale, vZumAuge, vWelt;
// Mitte der Lampe in y und z, ihr Halbmesser und ihre Nummer
flat varying vec4 vGlas;`;

/**
 * vZumAuge is turned back through the whole modelViewMatrix and so lies in the model's own axes,
 * not the world's. vonVorn needs this because it compares the view with vEigen and takes x as the
 * direction the glass faces.
 */
export const lampenEcken = /* glsl */ `
${ZWISCHENWERTE}
attribute vec4 aGlas;

void main() {
  vEigen = position;
  vEigenNormale = normal;
  vNormale = mat3(modelMatrix) * normal;
  vWelt = (modelMatrix * vec4(position, 1.)).xyz;
  vGlas = aGlas;
  vec4 imBlick = modelViewMatrix * vec4(position, 1.);
  vZumAuge = -imBlick.xyz * mat3(modelViewMatrix);
  gl_Position = projectionMatrix * imBlick;
}`;

/**
 * In vonVorn p is 0 at the centre and 1 at the rim. q is p shifted by the slant of the view: with
 * a radius of .12, a view at 45° moves the mirror by .07, and the floor of .25 limits the shift at
 * grazing angles. Only faces turned mostly along x get this picture; the others keep a plain glass
 * tone. The glow is added after night and tunnel darkening and scaled by the lantern's w, so a
 * burning lamp keeps its brightness in the dark.
 */
export const lampenglasPunkte = (lichtGlsl: string) => /* glsl */ `
${lichtGlsl}
${rasterGlsl}
${ZWISCHENWERTE}
uniform vec3 farbe;
uniform vec4 laternen[3];
uniform float einblend;

vec3 lin(float r, float g, float b) { return pow(vec3(r, g, b), vec3(2.2)); }
float innerhalb(float von, float bis, float r) { return 1. - smoothstep(von, bis, r); }

// Spiegel und Flamme liegen hinter dickem Glas und wandern darum mit dem Blick.
void vonVorn(vec3 n, vec3 b, float licht, vec3 randton, out vec3 c, out vec3 glut) {
  vec2 p = (vEigen.yz - vGlas.xy) / vGlas.z;
  vec2 q = p - b.yz / max(abs(b.x), .25) * (.0084 / vGlas.z) * sign(n.x) * sign(b.x);
  float rq = length(q), fase = smoothstep(.90, .93, length(p));
  c = mix(lin(.10, .11, .12), lin(.30, .30, .29), innerhalb(.62, .66, rq));
  c = mix(c, lin(.46, .45, .42), innerhalb(.32, .36, rq));
  c = mix(c, farbe, .2) * licht;
  c = mix(c, randton * .8 * licht, smoothstep(.84, .87, rq) * .85);
  c = mix(c, lin(.13, .16, .15), (smoothstep(.79, .82, rq) - smoothstep(.85, .88, rq)) * .75);
  c = mix(c, mix(farbe, vec3(1.), .55) * licht, fase * .85);
  vec2 s = p + b.yz * .12;
  float sichel = innerhalb(.73, .76, length(s)) * smoothstep(.70, .73, distance(s, vec2(-.20, .06))) * (1. - fase);
  c = mix(c, vec3(.92), sichel * .5);
  float kern = innerhalb(.24, .30, distance(q, vec2(-.08, 0.)));
  float hof = .5 * innerhalb(.78, .84, rq) + .5 * innerhalb(.52, .58, rq);
  glut = lin(1., .80, .46) * .85 * hof + lin(1., .96, .80) * kern + lin(1., .86, .58) * .6 * fase;
}

void main() {
  if (ausgeblendet(einblend)) discard;
  vec3 n = normalize(vEigenNormale), randton = lin(.62, .78, .72);
  float brennt = vGlas.w < 0. ? 0. : laternen[int(vGlas.w + .5)].w;
  float licht = .74 + .26 * max(dot(normalize(vNormale), sonne), 0.);
  vec3 c = mix(farbe, randton, .6) * .85 * licht, glut = lin(1., .82, .52) * .5;
  if (abs(n.x) >= .5 && vGlas.w >= 0. && vGlas.z >= .001) vonVorn(n, normalize(vZumAuge), licht, randton, c, glut);
  c = roehreDunkel(nachtAus(c * lichtFarbe, vWelt), lichtFarbe, vWelt) + glut * brennt;
  gl_FragColor = vec4(insBild(c, vWelt), 1.);
}`;

/**
 * r is the distance to the nearest lamp that is switched on, measured in y and z; x plays no part.
 * It starts at 1, so with none switched on the core disappears. With SCHEIN the brightness is full
 * up to .055 and then falls off: at .09 it is .3 + .7 · .37, about .56. schlussLicht.x blends from
 * the unlit glass, 30 percent of the colour under the scene's light, to the lit one, which does
 * not depend on that light.
 */
export const schlusslichtPunkte = (lichtGlsl: string) => /* glsl */ `
${lichtGlsl}
${ZWISCHENWERTE}
uniform vec3 farbe;
uniform vec4 schluss[4];
uniform vec2 schlussLicht;

void main() {
  float r = 1.;
  for (int i = 0; i < 4; i++) if (schluss[i].w > .5) r = min(r, distance(vEigen.yz, schluss[i].yz));
  #ifdef SCHEIN
    vec3 hell = farbe * (.3 + .7 * exp(-max(r - .055, 0.) / .035));
  #else
    float kern = 1. - smoothstep(0., .05, r);
    vec3 hell = mix(farbe, vec3(1., .86, .78), kern * kern);
  #endif
  gl_FragColor = vec4(insBild(mix(farbe * .3 * lichtFarbe, hell, schlussLicht.x), vWelt), 1.);
}`;
