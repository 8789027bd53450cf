// Garten- und Weidezäune: je Feld ein Viereck, in das der Shader Latten, Stangen und Pfosten schneidet.
import { DoubleSide, Group, type Mesh, ShaderMaterial } from "three";
import { JE_ZAUNFELD, type Kacheldaten, ZAUN } from "../../welt/kachel/kacheldaten.ts";
import { KACHEL_M } from "../../zeichnen/natur/landschaft/weltmasse.ts";
import { luftU } from "../licht/lichtwerte.ts";
import { augeGlsl, luftGlsl } from "../licht/luft.ts";
import { bahnlichtGlsl, bahnlichtU, mitSchnitt } from "../licht/shaderbibliothek.ts";
import { zufallGlsl } from "../licht/shadertexte.ts";
import { Bandnetz } from "./bandnetz.ts";

/**
 * Height of the quad above the ground; the shader's slats end at 1.08 m and its upper rail lies
 * near 1 m, so both fit below it.
 */
const HOCH_M = 1.25;
/** So tief steckt der Zaun im Boden; der ist zwischen seinen Ecken nicht überall gleich hoch. */
const TIEF_M = 0.3;

const gemeinsam = /* glsl */ `
// Meter längs und hoch, Länge des Feldes, Los des Anstrichs
varying vec4 vZaun;
flat varying float vArt;
varying vec3 vR, vW;
`;

/**
 * The vertex attributes have the same names as those of the streets, but here they hold metres
 * along and up, field length and paint lot. Unlike the streets, fences are not moved towards the
 * eye.
 */
const ECKEN = /* glsl */ `
attribute vec4 strasse;
attribute float belag;
${gemeinsam}${augeGlsl}
void main() {
  vZaun = strasse;
  vArt = belag;
  vec4 imBlick = modelViewMatrix * vec4(position, 1.);
  vR = abAuge(imBlick);
  vW = (modelMatrix * vec4(position, 1.)).xyz;
  gl_Position = projectionMatrix * imBlick;
}`;

/**
 * holz returns the share of a pixel that wood covers, limited to its width over the pixel's, so
 * thin wood fades instead of flickering. Slats repeat every .17 m and are .09 m wide; once a pixel
 * exceeds .04 to .1 m they blend into their mean, .09 / .17 = .53. Their tops are pointed: 1.08 m
 * in the middle, about 1.03 m at the sides. Rails of the other kind tilt in opposite directions,
 * by at most .06 m at the posts. The 1e-4 prevents division by zero, and between 220 and 300 m the
 * fence fades out.
 */
const PUNKTE = /* glsl */ `
${gemeinsam}${zufallGlsl}${luftGlsl}${bahnlichtGlsl}

// Wie viel des Bildpunkts ein Holz deckt, dessen Mitte so weit weg ist.
float holz(float weg, float halb, float px) { return clamp((halb - abs(weg)) / px + .5, 0., 1.) * min(1., 2. * halb / px); }

void main() {
  vec2 m = vZaun.xy, px = fwidth(m) + 1e-4;
  float pfosten = holz(min(m.x, vZaun.z - m.x), .085, px.x), deckt;
  vec3 farbe = mix(vec3(.42, .34, .26), vec3(.58, .51, .41), fract(vZaun.w * 7.));
  if (vArt == ${ZAUN.latten}.) {
    float inLatte = (fract(m.x / .17) - .5) * .17;
    float latten = mix(holz(inLatte, .045, px.x), .53, smoothstep(.04, .1, px.x));
    latten *= clamp((1.08 - 1.2 * abs(inLatte) - m.y) / px.y + .5, 0., 1.);
    deckt = max(latten, max(holz(m.y - .3, .035, px.y), holz(m.y - .8, .035, px.y)));
    if (vZaun.w > .75) farbe = vec3(.86, .84, .77);
    farbe *= mix(.8, 1., latten);
  } else {
    float haengt = .06 * (m.x / vZaun.z - .5) * (vZaun.w - .5) * 4.;
    deckt = max(holz(m.y - .52 + haengt, .055, px.y), holz(m.y - 1. - haengt, .06, px.y));
  }
  deckt = max(deckt, pfosten) * (1. - smoothstep(220., 300., length(vR)));
  if (deckt < .02) discard;
  farbe *= 1. - .2 * pfosten;
  vec3 c = nachtImBild(beleuchte(farbe, vec3(0., .8, 0.), imSchatten(vW, .0004)), vW);
  c += lampeKegel(farbe, vW, .0004) * vec3(.34, .30, .30);
  gl_FragColor = vec4(luft(c, vR, vW.y), deckt);
}`;

/**
 * The last argument replaces the height of each pixel by ground height plus 1 m. All pixels above
 * one spot thus get the same answer from the cut.
 */
const zaunStoff = mitSchnitt(
  new ShaderMaterial({
    uniforms: { ...bahnlichtU, ...luftU },
    vertexShader: ECKEN,
    fragmentShader: PUNKTE,
    side: DoubleSide,
    forceSinglePass: true,
    transparent: true,
    depthWrite: false,
  }),
  true,
  false,
  // Der Schnitt nimmt einen Zaun ganz oder gar nicht.
  "vW + vec3(0., 1. - vZaun.y, 0.)",
);

export const zaunGruppe = new Group();
zaunGruppe.matrixAutoUpdate = false;

/** Stellt die Zäune einer Kachel in die Welt. */
export function baueZaeune({ i, j, zaeune }: Kacheldaten): Mesh | undefined {
  const netz = new Bandnetz([i * KACHEL_M, j * KACHEL_M]);
  // Stepping by .618 spreads the lots evenly without chance: .618, .236, .854. Before the first
  // field the comparison reads undefined, so it gets a step too. Slatted fences with a lot above
  // .75 are painted light.
  let los = 0;
  for (let k = 0; k < zaeune.length; k += JE_ZAUNFELD) {
    const [x0, y0, z0, x1, y1, z1, art] = zaeune.subarray(k, k + JE_ZAUNFELD);
    // Measured in plan, without the slope, so slats keep their horizontal spacing on a hillside.
    const laenge = Math.hypot(x1 - x0, z1 - z0);
    // Was aneinander anschließt, hat denselben Anstrich.
    if (x0 !== zaeune[k - JE_ZAUNFELD + 3]) los = (los + 0.618) % 1;
    // Both ends add the lower corner first, then the upper; schliesse joins these four to one
    // quad.
    for (const hoch of [-TIEF_M, HOCH_M]) netz.ecke([x0, y0 + hoch, z0], [0, 1, 0], art, 0, hoch, laenge, los);
    for (const hoch of [-TIEF_M, HOCH_M]) netz.ecke([x1, y1 + hoch, z1], [0, 1, 0], art, laenge, hoch, laenge, los);
    netz.schliesse();
  }
  // A tile without fences yields no mesh, and the caller gets undefined.
  const [mesh] = netz.alsMesh(zaunStoff, 2);
  if (mesh) zaunGruppe.add(mesh);
  return mesh;
}
