// Bäume als Bilder, die sich zum Auge drehen, und Häuser als Körper mit gezeichneten Fenstern.
import {
  BufferAttribute,
  BufferGeometry,
  CustomBlending,
  OneFactor,
  ShaderMaterial,
  type Texture,
  Vector3,
  Vector4,
  ZeroFactor,
} from "three";
import { BILDART, LAUBARTEN } from "../../welt/kachel/pflanzer";
import { luftU } from "../licht/lichtwerte";
import { augeGlsl, luftGlsl } from "../licht/luft";
import { rauschGlsl, rauschU } from "../licht/rauschen";
import { freiPunktLicht } from "../licht/schattenkarte";
import { bahnlichtGlsl, bahnlichtU, zufallGlsl } from "../licht/shaderbibliothek";
import { BILDER_HOCH, BILDER_QUER, BILDRAND, KAHLBILD } from "./baumbilder";
import { jahresU, waldGlsl } from "./jahresfarben";
import { spiegelU } from "./spiegel";

/** Zwischen Auge und Zug steht nichts Hohes: Gleisrichtung (xz) und Seite des Auges, Gleispunkt ab dem Auge. */
export const freiU = {
  freiRichtung: { value: new Vector4(1, 0, 0, 1) },
  freiPunkt: { value: new Vector3() },
  freiWeite: { value: 130 },
};

/** Weiche Ränder ohne Durchsicht: Die Deckung zählt nur für die Bildpunkte, nicht für die Leinwand. */
export const deckung = {
  alphaToCoverage: true,
  blending: CustomBlending,
  blendSrc: OneFactor,
  blendDst: ZeroFactor,
  blendSrcAlpha: ZeroFactor,
  blendDstAlpha: OneFactor,
} as const;

/** 0 im freien Blick, 1 daneben; hohe Dinge weichen weiter als niedrige. */
export const freiGlsl = /* glsl */ `
uniform vec4 freiRichtung; uniform vec3 freiPunkt; uniform float freiWeite;
float freierBlick(vec3 r, float hoch){
  vec2 d = r.xz - freiPunkt.xz; float quer = dot(d, freiRichtung.zw), laengs = abs(dot(d, freiRichtung.xy));
  if (freiWeite < 1.) return 1.;
  float davor = smoothstep(3., 9., quer) * (1. - smoothstep(freiWeite, freiWeite + 25., quer)) * (1. - smoothstep(260., 420., laengs));
  return 1. - davor * smoothstep(2.2, 3.4, hoch); }`;

/**
 * The spread copies references to the value holders, not the values. A change to one of them
 * reaches every material built here, without the materials being touched. Where a material lists a
 * name again after this set, the later entry wins, as freiPunkt does for the shadows.
 */
const gemeinsamU = { ...bahnlichtU, ...luftU, ...jahresU, ...rauschU, ...spiegelU, ...freiU };

/**
 * A unit square standing on its foot: x runs from −0.5 to 0.5 and y from 0 to 1. The vertex shader
 * uses these numbers twice, as offset from the foot of the tree and as place within the picture,
 * so other bounds would shift the texture too.
 */
export function baueBildtafel(): BufferGeometry {
  const form = new BufferGeometry();
  form.setAttribute(
    "position",
    new BufferAttribute(new Float32Array([-0.5, 0, 0, 0.5, 0, 0, 0.5, 1, 0, -0.5, 1, 0]), 3),
  );
  form.setIndex([0, 1, 2, 0, 2, 3]);
  return form;
}

/**
 * iLage is the foot and the height, which is also the width; iMass.y is the picture number. The
 * corners are moved in camera space, but along the world's vertical, so trees face the eye and
 * still stand upright. A size of 0 makes a plate vanish. The harvest test must come before the
 * renumbering, or bare trees (9 to 11) would count as sheaves. Without leaves, trees 0 to 3 become
 * 9, 10, 9, 10 and the bush 11. Picture 9 lies in column 1, row 2, hence at the bottom of the
 * texture. vB keeps the original number for the colours.
 */
const TAFEL_ECKEN = /* glsl */ `
attribute vec4 iLage, iMass; varying vec2 vU; varying vec3 vR, vB; varying float vY, vK; uniform float belaubt, ernte;
${augeGlsl}${freiGlsl}
vec4 stelleTafel(){ vec4 m = modelViewMatrix * vec4(iLage.xyz, 1.); vec3 r = abAuge(m);
  float art = iMass.y, g = iLage.w * freierBlick(r, iLage.w); if (art > ${BILDART.garbe - 0.5}) g *= ernte;
  bool baum = art < ${LAUBARTEN - 0.5}, busch = abs(art - ${BILDART.busch}.) < .5; vK = belaubt < .5 && (baum || busch) ? 1. : 0.;
  if (vK > .5) art = baum ? ${KAHLBILD.baum}. + mod(art, 2.) : ${KAHLBILD.busch}.;
  vec3 hoch = (viewMatrix * vec4(0., 1., 0., 0.)).xyz; m.xyz += vec3(position.x * g, 0., 0.) + hoch * (position.y * g); vR = r + vec3(0., position.y * g, 0.); vY = iLage.y + position.y * g;
  vec2 feld = vec2(mod(art, ${BILDER_QUER}.), floor(art / ${BILDER_QUER}.));
  vec2 im = ${BILDRAND} + ${1 - 2 * BILDRAND} * vec2(position.x + .5, position.y); vU = vec2(feld.x + im.x, ${BILDER_HOCH}. - 1. - feld.y + im.y) / vec2(${BILDER_QUER}., ${BILDER_HOCH}.); vB = iMass.xyz; return m; }`;

/**
 * `kante` must be the field size the texture was painted with, because it turns the step in vU
 * into texels per screen pixel. Smaller mipmaps average the alpha away, so it is raised by 0.28
 * per level: at 4 texels per pixel the level is 2 and the factor 1.56. Then the edge is sharpened
 * around 0.5 to about one pixel, except for bare trees. `rechts` tells how far the sun stands to
 * the right of the line of sight and blends the red and blue channels; green chooses between crown
 * and wood. For bare trees the wood takes a darkened crown colour.
 */
export function baueBaumstoff(bilder: Texture, kante: number): ShaderMaterial {
  return new ShaderMaterial({
    ...deckung,
    uniforms: { ...gemeinsamU, bilder: { value: bilder }, kante: { value: kante } },
    vertexShader: `${TAFEL_ECKEN} void main(){ gl_Position = projectionMatrix * stelleTafel(); }`,
    fragmentShader: /* glsl */ `
varying vec2 vU; varying vec3 vR, vB; varying float vY, vK; uniform sampler2D bilder; uniform float kante, spiegelAb; uniform vec3 feldF[4];
${luftGlsl}${bahnlichtGlsl}${waldGlsl}
void main(){
  if (vY < spiegelAb) discard;
  vec4 t = texture2D(bilder, vU); vec2 px = fwidth(vU) * vec2(${BILDER_QUER}., ${BILDER_HOCH}.) * kante; float lod = max(0., log2(max(px.x, px.y)));
  float a = t.a * (1. + lod * .28); a = clamp((a - .5) / max(fwidth(a), .0001) + .5, 0., 1.);
  a = mix(a, min(1., t.a * 1.15), vK); if (a < .02) discard; // Reisig lässt den Himmel durch.
  bool garbe = vB.y > ${BILDART.garbe - 0.5}, nadelig = vB.y > ${BILDART.nadel - 0.5} && vB.y < ${BILDART.busch - 0.5};
  vec3 krone = garbe ? feldF[0] * 1.08 : nadelig ? nadelF : laubF * mix(vec3(1.), vec3(1.06, 1., .86), fract(vB.z * 7.)); krone *= vB.x * mix(vec3(.96, 1., 1.04), vec3(1.07, 1.02, .90), fract(vB.z * 3.3));
  float rechts = .5 + .5 * clamp(dot(sonne, normalize(cross(vec3(vR.x, 0., vR.z), vec3(0., 1., 0.)))) * 2., -1., 1.);
  float hell = mix(t.r, t.b, rechts), gegen = smoothstep(.1, .9, dot(normalize(sonne.xz), normalize(vR.xz)));
  vec3 farbe = mix(krone * mix(vec3(.62, .74, .78), vec3(1.22, 1.2, 1.02), hell), mix(vec3(.40, .33, .27), krone * .82, vK) * (.6 + .7 * hell), t.g);
  farbe *= mix(bildSchatten, bildLicht * 1.06, clamp(.30 + .72 * hell - .22 * gegen, 0., 1.));
  farbe = mix(farbe, vec3(.95, .97, 1.) * mix(bildSchatten, bildLicht, .35 + .65 * hell), smoothstep(-60., 60., vY - schneeG) * smoothstep(.28, .62, hell) * mix(.72, .3, t.g));
  // Viele ferne Wipfel flimmerten; sie gehen im Ton ihres Waldes auf.
  farbe = mix(farbe, waldton(vY) * mix(bildSchatten, bildLicht, .68 + .14 * hell - .12 * gegen), garbe ? 0. : .92 * smoothstep(450., 1300., length(vR)));
  farbe += lampeKegel(krone, vR + cameraPosition, .0002) * .6;
  gl_FragColor = vec4(luft(farbe, vR, vY), a); }`,
  });
}

/** Dieselben Bilder, zur Sonne gedreht: so fällt der Schatten ihrer Umrisse. */
export const baueBaumschatten = (bilder: Texture): ShaderMaterial =>
  new ShaderMaterial({
    uniforms: { ...gemeinsamU, bilder: { value: bilder }, freiPunkt: freiPunktLicht },
    vertexShader: `${TAFEL_ECKEN} void main(){ gl_Position = projectionMatrix * stelleTafel(); }`,
    fragmentShader:
      "varying vec2 vU; uniform sampler2D bilder; void main(){ if (texture2D(bilder, vU).a < .5) discard; gl_FragColor = vec4(1.); }",
  });

/** Teil: 0 Wand, 1 Dach, 2 Turm, 3 Turmhelm */
type Flaeche = readonly [
  ecken: readonly (readonly [number, number, number])[],
  normale: readonly [number, number, number],
  teil: number,
];

/**
 * Corners are not shared between faces, even where they coincide. Each face thus keeps its own
 * normal and part number, which gives hard edges and lets the shader tell wall from roof.
 */
function ausFlaechen(flaechen: readonly Flaeche[]): BufferGeometry {
  const lage: number[] = [];
  const normale: number[] = [];
  const teil: number[] = [];
  const index: number[] = [];
  for (const [ecken, n, art] of flaechen) {
    // Has to be taken before the corners are added: it is the index of the first corner of this
    // face.
    const erste = lage.length / 3;
    for (const ecke of ecken) {
      lage.push(...ecke);
      normale.push(...n);
      teil.push(art);
    }
    // Splits the face into a fan from its first corner: four corners give 0‑1‑2 and 0‑2‑3, three
    // give one triangle. This holds only for convex faces with corners listed around the edge.
    for (let k = 2; k < ecken.length; k++) index.push(erste, erste + k - 1, erste + k);
  }
  const form = new BufferGeometry();
  form.setAttribute("position", new BufferAttribute(Float32Array.from(lage), 3));
  form.setAttribute("normal", new BufferAttribute(Float32Array.from(normale), 3));
  form.setAttribute("teil", new BufferAttribute(Float32Array.from(teil), 1));
  form.setIndex(index);
  return form;
}

/** Vier Wände um ein Rechteck, Höhen in Wandhöhen. */
function waende(x0: number, x1: number, z0: number, z1: number, y0: number, y1: number, teil: number): Flaeche[] {
  // Seen from outside, the corners of each wall run counterclockwise. Three.js draws only front
  // sides by default, so a reversed order would make the wall disappear. Top and bottom stay open;
  // the roof or the spire covers the top.
  return [
    [
      [
        [x0, y0, z1],
        [x1, y0, z1],
        [x1, y1, z1],
        [x0, y1, z1],
      ],
      [0, 0, 1],
      teil,
    ],
    [
      [
        [x1, y0, z0],
        [x0, y0, z0],
        [x0, y1, z0],
        [x1, y1, z0],
      ],
      [0, 0, -1],
      teil,
    ],
    [
      [
        [x1, y0, z1],
        [x1, y0, z0],
        [x1, y1, z0],
        [x1, y1, z1],
      ],
      [1, 0, 0],
      teil,
    ],
    [
      [
        [x0, y0, z0],
        [x0, y0, z1],
        [x0, y1, z1],
        [x0, y1, z0],
      ],
      [-1, 0, 0],
      teil,
    ],
  ];
}

/** Satteldach; Punkte des Firsts liegen auf Höhe 2 und werden im Shader auf die Dachhöhe gesetzt. */
function satteldach(): Flaeche[] {
  // The roof slopes reach 0.06 beyond the walls on every side, while the gables stay flush at 0.5.
  // The gables carry part 0 and are therefore coloured as wall. The normals of the slopes are
  // fixed, although the shader sets the real pitch from the depth of the house.
  const u = 0.56;
  return [
    [
      [
        [-u, 1, u],
        [u, 1, u],
        [u, 2, 0],
        [-u, 2, 0],
      ],
      [0, 0.72, 0.69],
      1,
    ],
    [
      [
        [u, 1, -u],
        [-u, 1, -u],
        [-u, 2, 0],
        [u, 2, 0],
      ],
      [0, 0.72, -0.69],
      1,
    ],
    [
      [
        [0.5, 1, 0.5],
        [0.5, 1, -0.5],
        [0.5, 2, 0],
      ],
      [1, 0, 0],
      0,
    ],
    [
      [
        [-0.5, 1, -0.5],
        [-0.5, 1, 0.5],
        [-0.5, 2, 0],
      ],
      [-1, 0, 0],
      0,
    ],
  ];
}

export const baueHaus = (): BufferGeometry => ausFlaechen([...waende(-0.5, 0.5, -0.5, 0.5, 0, 1, 0), ...satteldach()]);

export function baueKirche(): BufferGeometry {
  // The tower stands at the end of the nave and reaches 0.02 into it, so no gap opens between the
  // two.
  const [x0, x1, z] = [-0.76, -0.48, 0.28];
  const helm: Flaeche[] = [];
  const mitte: [number, number, number] = [(x0 + x1) / 2, 3.9, 0];
  // The order of the corners matters: face k spans corners k and k + 1, which gives front, right,
  // back and left, and the normals below are listed in just that order.
  const ecken: [number, number, number][] = [
    [x0 - 0.02, 2.3, z + 0.03],
    [x1 + 0.02, 2.3, z + 0.03],
    [x1 + 0.02, 2.3, -z - 0.03],
    [x0 - 0.02, 2.3, -z - 0.03],
  ];
  for (const [k, n] of (
    [
      [0, 0.25, 0.97],
      [0.97, 0.25, 0],
      [0, 0.25, -0.97],
      [-0.97, 0.25, 0],
    ] as const
  ).entries()) {
    // The remainder leads the fourth face back to corner 0 and closes the spire.
    helm.push([[ecken[k], ecken[(k + 1) % 4], mitte], n, 3]);
  }
  // Tower and spire rise to 2.3 and 3.9 wall heights. Their part numbers 2 and 3 exempt them from
  // the rule that lifts everything above 1.5 to the ridge.
  return ausFlaechen([
    ...waende(-0.5, 0.5, -0.5, 0.5, 0, 1, 0),
    ...satteldach(),
    ...waende(x0, x1, -z, z, 0, 2.3, 2),
    ...helm,
  ]);
}

/**
 * The ridge lies at the wall height plus 0.46 of the depth, at most 6.5: with wall 5 and depth 10
 * at 9.6, while a spire ends at 3.9 × 5 = 19.5. The free view shrinks the whole house towards its
 * foot before it is turned. vM stays in the unturned house, so windows can be counted along the
 * walls; vQ says whether that goes along x or z. vZ carries the colour number before the point and
 * a value below 0.9 derived from the place after it, so rounding down returns the colour.
 */
const HAUS_ECKEN = /* glsl */ `
attribute vec4 iLage, iMass; attribute float teil; varying vec3 vN, vR, vW, vM, vH; varying float vY, vT, vZ, vQ;
${augeGlsl}${freiGlsl}
void main(){
  vec3 o = abAuge(modelViewMatrix * vec4(iLage.xyz, 1.)); float da = freierBlick(o, iLage.w), h = iLage.w;
  float dach = min(.46 * iMass.y, 6.5); float y = teil > 1.5 ? position.y * h : position.y > 1.5 ? h + dach : position.y * h;
  vec3 p = vec3(position.x * iMass.x, y, position.z * iMass.y) * da; float c = cos(iMass.z), s = sin(iMass.z);
  vec3 w = vec3(p.x * c + p.z * s, p.y, -p.x * s + p.z * c); vN = vec3(normal.x * c + normal.z * s, normal.y, -normal.x * s + normal.z * c);
  vM = p; vH = vec3(iMass.xy, h); vT = teil; vQ = step(.5, abs(normal.z)); vZ = iMass.w + fract(iLage.x * .137 + iLage.z * .071) * .9; vec4 b = modelViewMatrix * vec4(iLage.xyz + w, 1.);
  vR = abAuge(b); vY = iLage.y + w.y; vW = (modelMatrix * vec4(iLage.xyz + w, 1.)).xyz; gl_Position = projectionMatrix * b; }`;

/**
 * Uses the same corners as the visible house, so both shrink together when the view is kept free.
 * The positions come from the camera that is drawing, so the track point has to be taken from
 * freiPunktLicht here.
 */
export const baueHausschatten = (): ShaderMaterial =>
  new ShaderMaterial({
    uniforms: { ...gemeinsamU, freiPunkt: freiPunktLicht },
    vertexShader: HAUS_ECKEN,
    fragmentShader: "void main(){ gl_FragColor = vec4(1.); }",
  });

/** iLage: Ort und Wandhöhe; iMass: Breite, Tiefe, Drehung, Farbe. */
export function baueHausstoff(): ShaderMaterial {
  // Windows are computed, not modelled. A wall is divided into whole fields of at least 2.7 where
  // it is wide enough: width 10 gives three of 3.33. Storeys are 2.95 high, with windows from 0.93
  // to 2.37 above their floor, and none where less than 0.9 remains to the top of the wall, so
  // gables stay blank. Which ones are lit depends only on house, field and storey and thus does
  // not flicker. Between distances of about 318 and 1000 the details fade into a slightly darker
  // wall, with a faint even glow at night instead of single windows.
  return new ShaderMaterial({
    uniforms: gemeinsamU,
    vertexShader: HAUS_ECKEN,
    fragmentShader: /* glsl */ `
varying vec3 vN, vR, vW, vM, vH; varying float vY, vT, vZ, vQ; uniform float spiegelAb, schneeG;
${zufallGlsl}${rauschGlsl}${luftGlsl}${bahnlichtGlsl}
void main(){
  if (vY < spiegelAb) discard;
  // Gerundet, denn über die Fläche schwankt der Wert um ein Haar, und jedes Fenster würfelte neu.
  float f = floor(vZ), los = floor(fract(vZ) * 64. + .5) / 64.; vec3 n = normalize(vN); float d = length(vR), px = d * .0011;
  vec3 putz = f < .5 ? vec3(.90, .86, .77) : f < 1.5 ? vec3(.85, .80, .71) : f < 2.5 ? vec3(.91, .87, .82) : f < 3.5 ? vec3(.85, .77, .62) : f < 4.5 ? vec3(.80, .77, .71) : vec3(.88, .81, .69);
  vec3 ziegel = mix(vec3(.63, .37, .29), vec3(.50, .36, .31), fract(los * 7.3)), c; float leuchtet = 0.;
  if (vT > .5 && vT < 1.5) { float zeile = fract(vM.y * 2.6); c = ziegel * (1. - .10 * smoothstep(.6, .9, zeile) * (1. - smoothstep(.05, .25, px)));
    c = mix(c, vec3(.94, .95, .96), smoothstep(-100., 100., vY - schneeG) * .92); }
  else if (vT > 2.5) c = vec3(.36, .42, .42);
  else {
    bool quer = vQ > .5; float u = quer ? vM.x : vM.z, breit = quer ? vH.x : vH.y; bool turm = vT > 1.5;
    c = putz * (.96 + .05 * wolke(vW.xz + vW.yy * .7)); float stock = turm ? 7. : 2.95, feld = turm ? 40. : breit / max(1., floor(breit / 2.7));
    float i = floor((u + breit * .5) / feld), j = floor(vM.y / stock), fx = fract((u + breit * .5) / feld) * feld - feld * .5, fy = fract(vM.y / stock) * stock - (turm ? 5.2 : 1.65);
    float fenster = step(abs(fx), turm ? .7 : .48) * step(abs(fy), turm ? 1.1 : .72) * step(vM.y + .9, vH.z + (turm ? vH.z * 1.3 : 0.)), laden = step(abs(fx), .92) * step(abs(fy), .74) * step(vM.y + .9, vH.z) * step(.35, fract(los * 3.7)) * (turm ? 0. : 1.);
    float nah = 1. - smoothstep(.35, 1.1, px); vec3 ladenF = fract(los * 5.1) < .5 ? vec3(.36, .47, .38) : vec3(.52, .38, .30);
    c = mix(c, ladenF, laden * nah * .9); c = mix(c, vec3(.30, .36, .40), fenster * nah); c = mix(c, c * .90, (1. - nah) * .8);
    c = mix(c, vec3(.62, .59, .54), step(vM.y, .75) * .7); leuchtet = fenster * smoothstep(.15, .7, nacht) * step(.42, zufall(vec2(i + los * 31., j + f * 5.))) * (turm ? 0. : 1.) * nah;
    leuchtet = max(leuchtet, (1. - nah) * nacht * .22); }
  vec3 farbe = beleuchte(c, n, imSchatten(vW, .0004)); farbe = mix(farbe, vec3(1., .80, .46), leuchtet);
  gl_FragColor = vec4(luft(farbe, vR, vY), 1.); }`,
  });
}
