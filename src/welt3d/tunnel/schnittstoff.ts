// Der Berg im Schnitt, gezeichnet wie auf einer Tafel des Ingenieurs: helle Bänke, jede in ihrer Schraffur, unter Krume
// und Rasen, dazu das Mauerwerk der Röhre.
import { DoubleSide, ShaderMaterial } from "three";
import { jahresU } from "../boden/jahresfarben.ts";
import { mauerU, steinGlsl } from "../gleis/mauerwerk.ts";
import { luftU } from "../licht/lichtwerte.ts";
import { augeGlsl, luftGlsl } from "../licht/luft.ts";
import { rauschGlsl, rauschU } from "../licht/rauschen.ts";
import { bahnlichtGlsl } from "../licht/shaderbibliothek.ts";
import { roehreGlsl, schneeGlsl } from "../licht/shadertexte.ts";
import { schneedeckeGlsl } from "../schnee/schneedecke.glsl.ts";
import { matteGlsl } from "./matte.glsl.ts";
import { IM_TUNNEL_M, lichteHoehe } from "./profil.ts";

/**
 * Height above the track at which the gap for the tube ends, taken at the sideways distance
 * IM_TUNNEL_M that the cut keeps in a tunnel. `legeWand` puts its third row of corners here and
 * the shader starts the vault at the same value, so both must go on reading this one constant or
 * the masonry leaves the edge of the gap.
 */
export const ROEHRE_OBEN_M = lichteHoehe(IM_TUNNEL_M) - 0.1;

/**
 * Both shaders include this text, since varyings must agree in name and type or the program does
 * not link. Only wall corners carry a track height and a tube flag in `vBerg`; `legeBoden` writes
 * 0 for both. `vSohle` stays exactly 0 or 1 within a triangle because the index never joins wall
 * corners to floor corners. `vUeberSohle` can be negative, and below -2 the pixel is dropped.
 */
const gemeinsam = /* glsl */ `
// Höhe des Geländes, Meter der Linie, Planum der Röhre, und ob hier eine liegt
varying vec4 vBerg;
// Lage in der Welt und ab dem Auge
varying vec3 vW, vR;
// Höhe über der Sohle oder Kuppe; 1 auf ihnen selbst
varying float vUeberSohle, vSohle;
`;

/**
 * Floor corners arrive with height 0 and get their real one here, so the pit can move without new
 * buffers. The wall is capped at the height the Kuppe has at distance 0, which is also that grid's
 * first row, so the two meet without a step. Where a floor would stand above the land it dips
 * under it: land at 100 and floor at 103 give min(103, 100 - 1) = 99, and `vUeberSohle` becomes
 * -3, which the fragment shader discards. With the floor at 90 the smoothstep is 0 and it stays at
 * 90. The attribute names must match those set on the mesh.
 */
const ECKEN = /* glsl */ `
attribute vec4 berg;
// Lage längs der Schnittfläche und vor ihr; 0 für die Wand, 1 für die Sohle davor, 2 für die Kuppe dahinter
attribute vec3 grube;
${gemeinsam}${roehreGlsl}${augeGlsl}
void main() {
  vec3 p = position;
  float kuppe = kuppenhoehe(grube.x, max(0., -grube.y));
  float boden = grube.z > 1.5 ? kuppe : schnittSohle(grube.x, grube.y);
  vBerg = berg;
  vSohle = min(grube.z, 1.);
  // Wo das Land tiefer liegt, taucht der Boden darunter.
  if (grube.z > .5) p.y = min(boden, berg.x - smoothstep(0., 1., boden - berg.x));
  else {
    p.y = min(p.y, kuppe);
    vBerg.x = min(berg.x, kuppe);
  }
  vUeberSohle = (grube.z > .5 ? berg.x : p.y) - boden;
  vW = (modelMatrix * vec4(p, 1.)).xyz;
  vec4 imBlick = modelViewMatrix * vec4(p, 1.);
  vR = abAuge(imBlick);
  gl_Position = projectionMatrix * imBlick;
}`;

/** Wie sehr das Land ringsum Weinberg ist, 0 bis 1: Dann trägt auch die Sohle vor dem Zug Reben. */
export const reblandU = { rebland: { value: 0 } };

/**
 * Colours are laid over one another, so the order in `main` counts: rock under soil, turf,
 * masonry, then the floors. The normal comes from screen derivatives, as the vertex shader has
 * moved the corners. On the wall `unterPlanum + vUeberSohle` cancels the pixel's own height and
 * leaves the pit's depth below the track: at 0.4 m the foundation turns to grass, at 0.9 m it
 * shows fully, and anything 1 m or more above the track is untouched. `toFixed(3)` guarantees a
 * decimal point, without which GLSL would read a whole number as an int.
 */
const PUNKTE = /* glsl */ `
uniform vec3 wieseF;
uniform float rebland;
${gemeinsam}${bahnlichtGlsl}${luftGlsl}${schneeGlsl}${rauschGlsl}${schneedeckeGlsl}${steinGlsl}${matteGlsl}
const float BANK_M = 3.4;
const float ROEHRE_OBEN = ${ROEHRE_OBEN_M.toFixed(3)};
const float GEWOELBE = 1.35;
const float FUNDAMENT = .9;
// Sinus des Winkels zwischen Blick und Wand
const vec2 STREIFT = vec2(.22, .36);
const vec3 TUSCHE = vec3(.36, .29, .22), KRUME = vec3(.50, .39, .28);
const vec3 KALK = vec3(.85, .82, .74);
const vec3 SANDSTEIN = vec3(.84, .77, .63);
const vec3 MERGEL = vec3(.75, .74, .68);
const vec3 ROTLIEGENDES = vec3(.79, .70, .60);

// Ein Federstrich, nie dünner als ein Bildpunkt: Dann wird er blasser.
float feder(float abstand, float breite, float px) {
  return strich(abstand, max(breite, px), px) * min(1., breite / px);
}

// Die Höhe im Gestein: Die Bänke fallen ein, sind gefaltet und ungleich mächtig.
float schichthoehe() {
  float h = vW.y + 9. * sin(vW.x / 61. + vW.z / 143.) + 8. * sin(vW.z / 53. - vW.x / 171.);
  h += 1.1 * rausch(vec2(mod(vBerg.y / 11., 512.), vW.y / 14.));
  return h + 1.2 * sin(h / 2.9) + 1.6 * sin(h / 9.1);
}

// Kalk in Quadern, Sandstein gepunktet, Mergel gestrichelt; f zählt längs und ab der Fuge unter der Bank.
float schraffur(float art, vec2 f, float px) {
  if (art < .36) return feder(quaderBei(f, vec2(4.2, BANK_M / 3.)).fuge, .06, px);
  vec2 mass = art < .66 ? vec2(.8) : vec2(3.4, BANK_M / 6.), zelle = floor(f / mass);
  vec2 ort = (fract(f / mass) - .5) * mass;
  float los = zellStreu(zelle);
  if (art < .66) return feder(length(ort - .5 * (vec2(los, fract(los * 17.)) - .5)), .14, px);
  return feder(ort.y, .06, px) * step(abs(ort.x + los - .5), .4 + los) * step(.25, los);
}

vec3 gestein(float laengs, float px) {
  float h = schichthoehe(), bank = floor(h / BANK_M), inBank = h - bank * BANK_M;
  float art = fract(bank * .382 + .3 * zellStreu(vec2(bank, 3.)));
  vec3 c = art < .36 ? KALK : art < .66 ? SANDSTEIN : art < .88 ? MERGEL : ROTLIEGENDES;
  c *= .94 + .05 * inBank / BANK_M + .06 * rausch(vec2(laengs / 7., h / 1.6));
  c = mix(c, TUSCHE, .5 * schraffur(art, vec2(laengs + 1.7 * bank, inBank), px) * (1. - smoothstep(.2, .5, px)));
  return mix(c, TUSCHE, .7 * feder(min(inBank, BANK_M - inBank), .12, fwidth(h)));
}

// Über der Röhre die Keilsteine des Gewölbes, unter ihr das Fundament, dahinter je eine Lage Packung.
vec3 mitAusmauerung(vec3 c, float laengs, float px) {
  float y = vW.y - vBerg.z;
  float abRoehre = y > 1. ? y - ROEHRE_OBEN : -y;
  float dick = y > 1. ? GEWOELBE : FUNDAMENT;
  vec2 f = vec2(laengs, abRoehre), mass = vec2(1.2, .45);
  Stein quader = quaderBei(f, mass);
  if (vBerg.w < .5 || abRoehre > dick + .7) return c;
  c = mix(vec3(.62, .58, .52), TUSCHE, .7 * feder(.25 * zellen(f / .5).y, .05, px));
  if (abRoehre < dick) c = mix(vec3(.66, .42, .33) * (.9 + .2 * quader.ton), KALK, feder(quader.fuge, .05, px));
  return mix(c, UMRISS, feder(min(abs(abRoehre), abs(abRoehre - dick)), .14, px));
}

// Kleine Lagen mit Rebzeilen, dazwischen Trockenmauern und hier und da eine Wiese.
vec3 mitReben(vec3 wiese, float px) {
  const vec2 LAGE = vec2(38., 23.);
  const vec3 BODEN = vec3(.62, .54, .42);
  vec2 ort = mat2(.83, .56, -.56, .83) * mod(vW.xz, 4096.), stueck = floor(ort / LAGE), innen = ort - stueck * LAGE;
  float los = zellStreu(stueck);
  float zeile = abs(fract((los < .45 ? ort.x : ort.y) / 2.) - .5) * 2.;
  float laub = mix(smoothstep(.35 - px, .35 + px, zeile), .65, smoothstep(.5, 1.6, px));
  vec3 reben = mix(BODEN, wiese * mix(vec3(.62, .80, .55), vec3(.80, .88, .52), fract(los * 13.)), laub);
  vec2 zumRand = min(innen, LAGE - innen);
  reben = mix(reben, KALK * .82, feder(min(zumRand.x, zumRand.y), .5, px));
  float schneefrei = 1. - smoothstep(.6, .8, wiese.b);
  return mix(wiese, reben, rebland * schneefrei * step(.18, los));
}

// Am Portal neigt sich die Kuppe zum Vorfeld hinab, quer durch die Röhre. Die Sohle liegt vor dieser.
bool kuppeInDerRoehre() {
  return vSohle > .5 && imRohr(vW + .5 * vec3(schnittEbene.z, 0., schnittEbene.w));
}

void main() {
  vec3 n = normalize(cross(dFdx(vR), dFdy(vR)));
  float laengs = mod(vBerg.y, 2520.), px = max(fwidth(vBerg.y), fwidth(vW.y));
  float tief = vBerg.x - vW.y, korn = rausch(vec2(laengs / 3., vW.y));
  vec3 rasen = rasenfarbe(vW);
  vec3 c = mix(KRUME, gestein(laengs, px), smoothstep(.8, 1. + px, tief - .9 * korn));
  // Ein flacher Hügel schließt sich, wo der Blick seine Wand nur streift, und ringsum: Sonst ragten Schichten aus ihm.
  // Über der Röhre bleibt der Berg offen bis zum Portal.
  float flach = 1. - smoothstep(28., 48., tief);
  float hang = flach * (1. - vBerg.w) * (1. - smoothstep(STREIFT.x, STREIFT.y, abs(dot(n, normalize(vR)))));
  c = mix(rasen, c, smoothstep(.3, .35 + px, tief) * (1. - hang));
  c = mitAusmauerung(c, laengs, px);
  // Reicht die Grube kaum unter das Planum, bliebe vom Fundament nur eine rote Linie am Schotter.
  float unterPlanum = vBerg.z - vW.y;
  c = mix(rasen, c, max(step(unterPlanum, -1.), smoothstep(.5, .9, unterPlanum + vUeberSohle)));
  float eben = vSohle * max(flach, smoothstep(.6, .75, abs(n.y)));
  if (eben > 0.) {
    vec3 boden = matte(rasen, vW.xz, length(vR));
    if (rebland > .01) boden = mitReben(boden, max(fwidth(vW.x), fwidth(vW.z)));
    c = mix(c, boden, eben);
  }
  if (schnittRaster() >= schnittAn || vUeberSohle < -2. || kuppeInDerRoehre()) discard;
  // Die Wand liegt immer im Licht, wie das Blatt auf dem Tisch.
  vec3 blatt = mix(bildSchatten, bildLicht, .88);
  vec3 licht = mix(blatt, beleuchte(vec3(1.), n, .4 * imSchatten(vW, .0002) * eben), vSohle * .8);
  gl_FragColor = vec4(luft(nachtImBild(c * licht, vW), vR, vW.y), 1.);
}`;

/**
 * The spreads copy references to the `{ value }` objects, so writing `reblandU.rebland.value`
 * reaches this material at once, while replacing the inner object would cut the link. If two
 * groups share a name, the later one wins. Both sides are drawn, so the winding set in `dreiecke`
 * does not decide what is visible.
 */
export const schnittMaterial = new ShaderMaterial({
  side: DoubleSide,
  uniforms: { ...mauerU, ...luftU, ...jahresU, ...rauschU, ...reblandU },
  vertexShader: ECKEN,
  fragmentShader: PUNKTE,
});
