// Rauch als Scheiben, die sich dem Auge zuwenden, aber wie Kugeln decken, Licht fangen und in Dinge tauchen.
import { DoubleSide, ShaderMaterial } from "three";
import { kamera } from "../../buehne.ts";
import { lichtU, sonnenRichtung } from "../../licht/lichtwerte.ts";
import { dunstGlsl, nachtGlsl, roehreGlsl } from "../../licht/shadertexte.ts";

/**
 * Included in both shader stages so their declarations cannot drift apart. The flat values come
 * from the disc's centre and instance attributes, are thus equal at all its corners, and need no
 * interpolation.
 */
const GEMEINSAM = /* glsl */ `
${roehreGlsl}
varying vec2 vScheibe;
varying vec3 vImBlick;
varying float vHoehe;
// Bildfarben der Seite im Schatten und der im Licht
flat varying vec3 vDunkel, vHell;
// Halbmesser, optische Dicke, weicht dem Zug
flat varying vec3 vBallen;
// Boden, Decke, Anstieg zum Auge
flat varying vec3 vGrenzen;
// die Sonne quer zur Fahne und zum Auge hin
flat varying vec2 vSonne;
`;

/**
 * Spans each quad across the line of sight. The lengthening shrinks as the direction turns towards
 * the eye: with r = 2, half length 5 and seitlich = 0.5, the half length becomes 3.5. Discs in the
 * cut-away part are moved outside the clip volume at once. Alpha becomes optical thickness, 0.8
 * giving about 1.61, and the floor of .001 keeps it finite at full cover.
 */
const ECKEN = /* glsl */ `
attribute vec3 iLage, iRicht;
attribute vec2 iMass;
attribute float iA, iUnten, iTon, iWeg, iOben;
uniform vec3 lichtFarbe, sonne;
${GEMEINSAM}${nachtGlsl}${dunstGlsl}

// Die Ballen liegen vielfach übereinander: Nacht und Dunst rechnet darum die Ecke, nicht der Bildpunkt.
vec3 farbeBei(float schattierung, vec3 licht, vec3 w) {
  float t = iTon * mix(.86, schattierung, smoothstep(-.05, .12, sonne.y)) / .9;
  vec3 c = pow(vec3(t, t, min(max(1., t), t + .02)), vec3(2.2)) * licht;
  return insBild(nachtAus(c, w), w);
}

void main() {
  vec3 w = (modelMatrix * vec4(iLage, 1.)).xyz;
  vec2 roehre = roehreRaum(w);
  if (schnittAn > .5 && roehre.y < .5 && schnittVorn(w)) {
    gl_Position = vec4(2., 2., 2., 1.);
    return;
  }

  mat3 inDenBlick = mat3(viewMatrix);
  vec3 mitte = (modelViewMatrix * vec4(iLage, 1.)).xyz, zumAuge = normalize(-mitte);
  vec3 richtung = inDenBlick * iRicht;
  vec3 oben = inDenBlick[1];
  vec3 zurSonne = inDenBlick * sonne;
  richtung -= zumAuge * dot(richtung, zumAuge);
  float seitlich = length(richtung);
  vec3 laengs = seitlich > .001 ? richtung / seitlich : vec3(0., 1., 0.);
  vec3 quer = normalize(cross(laengs, zumAuge));

  vScheibe = 2. * uv - 1.;
  float halbeLaenge = iMass.x + seitlich * max(0., iMass.y - iMass.x);
  vec3 ecke = quer * vScheibe.x * iMass.x + laengs * vScheibe.y * halbeLaenge;
  vImBlick = mitte + ecke;
  vHoehe = w.y + dot(ecke, oben);
  vBallen = vec3(iMass.x, -log(max(.001, 1. - iA)), iWeg);
  vGrenzen = vec3(iUnten, iOben, dot(zumAuge, oben));
  vSonne = vec2(dot(quer, zurSonne), dot(zumAuge, zurSonne));

  // Mehr braucht er nicht, um nachts zu sehen zu sein: nachtAus hebt ihn noch einmal.
  vec3 licht = max(lichtFarbe, .02);
  licht = mix(licht, min(licht, roehreLicht), roehre.x * roehre.y * schnittAn);
  vDunkel = farbeBei(.66, licht, w);
  vHell = farbeBei(1.04, licht, w);
  gl_Position = projectionMatrix * vec4(vImBlick, 1.);
}`;

/**
 * Treats each point as lying on a sphere: woelbung is the bulge towards the eye, used for height,
 * cover and depth alike. The profile 2.5 * woelbung³ averages 1, so a = 0.8 gives about 0.98 in
 * the middle and less at the rim. Near unten the cover fades over at most 0.6, so no hard line
 * shows at the ground. gl_FragDepth is the front of the sphere, which lets things cut into smoke
 * along a curve; a front point behind the eye gets depth 0.
 */
const PUNKTE = /* glsl */ `
uniform mat4 proj;
${GEMEINSAM}

bool verdecktDenZug() {
  vec2 p = gl_FragCoord.xy;
  float daneben = max(max(zugRect.x - p.x, p.x - zugRect.z), zugRect.y - p.y);
  return schnittRaster() < clamp(1. - daneben / zugRand.x, 0., 1.);
}

void main() {
  float rand = length(vScheibe);
  float woelbung = sqrt(max(0., 1. - rand * rand));
  float r = vBallen.x;
  float hoehe = vHoehe + vGrenzen.z * woelbung * r;
  if (hoehe < vGrenzen.x || hoehe > vGrenzen.y || (vBallen.z > .5 && verdecktDenZug())) discard;

  // Der Faktor ist über die Scheibe im Mittel 1: ein dichter Kern, ein weicher Saum.
  float deckung = 1. - exp(-vBallen.y * 2.5 * woelbung * woelbung * woelbung);
  deckung *= (1. - smoothstep(.97, 1., rand)) * smoothstep(0., min(.6, .35 * r), hoehe - vGrenzen.x);
  if (deckung < .002) discard;

  // Nur quer gewölbt: So liegt das Licht auf Nachbarn wie auf einem Schlauch.
  float besonnt = dot(vec2(vScheibe.x, sqrt(max(0., 1. - vScheibe.x * vScheibe.x))), vSonne) * .5 + .5;
  gl_FragColor = vec4(mix(vDunkel, vHell, besonnt * besonnt), deckung);

  vec4 vorn = proj * vec4(vImBlick - normalize(vImBlick) * woelbung * r, 1.);
  gl_FragDepth = vorn.w > 0. ? clamp(vorn.z / vorn.w * .5 + .5, 0., 1.) : 0.;
}`;

/**
 * The uniforms hold the sun's and camera's own objects, so changes made in place arrive without
 * copying. proj is passed separately because three supplies projectionMatrix to the vertex stage
 * only. Without depthWrite, overlapping discs do not hide one another, and forceSinglePass stops
 * three from drawing transparent double-sided discs twice.
 */
export const rauchstoff = new ShaderMaterial({
  transparent: true,
  depthWrite: false,
  side: DoubleSide,
  forceSinglePass: true,
  uniforms: {
    ...lichtU,
    sonne: { value: sonnenRichtung },
    proj: { value: kamera.projectionMatrix },
  },
  vertexShader: ECKEN,
  fragmentShader: PUNKTE,
});
