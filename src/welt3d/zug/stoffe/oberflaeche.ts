// Wie Lack, Stahl, Messing und Holz der Fahrzeuge das Licht nehmen. Stufe 0: gar nicht, 1: Glanz, 2: dazu das Relief.
import { DataArrayTexture, LinearFilter, LinearMipmapLinearFilter, RepeatWrapping } from "three";
import { einmal } from "../../licht/shadertexte.ts";
import { ruhe } from "../../ruhe.ts";
import { einstellung3d } from "../../stufen.ts";
import { baueStoffKarte, KARTENKANTE, SCHICHTEN } from "./stoffkarte.ts";

/** Gilt, solange die Seite lebt; in jedem Stoff als gleichnamiges `define`. */
export const OBERFLAECHE = einstellung3d.oberflaeche;

/**
 * One map for the whole page, made on the first call and kept from then on. Materials hold this
 * object, so the relief has to be put into it later; a new texture would never reach the materials
 * already built.
 */
let karte: DataArrayTexture | undefined;

/** Zuerst glatt: Das Relief entsteht nebenher, und kein Bild wartet darauf. */
export function stoffKarte(): DataArrayTexture {
  // Also answers while the relief is still being made, so the work is started no more than once.
  if (karte) return karte;
  // A single grey texel stands in for the relief. 128 / 255 is about 0.502, which `reliefprobe`
  // turns into a slope of (0.502 - 0.5) * 1.2, roughly 0.002, and a tone factor close to 1. One
  // layer is enough, as the graphics card clamps the layer number to those that exist.
  karte = new DataArrayTexture(Uint8Array.of(128, 128, 128, 255), 1, 1, 1);
  karte.userData.geteilt = true;
  karte.needsUpdate = true;
  // Only at level 2 does the shader declare `stoffKarte`, so at lower levels the grey texel
  // remains. The promise is not awaited: the caller gets the texture straight away.
  if (OBERFLAECHE === 2) void legeReliefAuf(karte);
  return karte;
}

/**
 * Draws the relief out of an iterator step by step and then refits the given texture. No `await`
 * follows the last step, so image, filters and wrapping change in one go and no frame sees a
 * half-altered texture.
 */
async function legeReliefAuf(glatte: DataArrayTexture): Promise<void> {
  const bau = baueStoffKarte();
  let schritt: IteratorResult<undefined, Uint8Array>;
  // The test comes at the end because `done` is known only after the first `next()`.
  do {
    // One wait before each step splits the work into pieces instead of one long block.
    await ruhe();
    schritt = bau.next();
  } while (!schritt.done);
  // Eine andere Größe braucht ein neues Bild auf der Grafikkarte.
  glatte.dispose();
  // Only the final result carries the bytes; earlier steps yield undefined. The order of the
  // layers must match the `schicht` numbers in `stoffart`, which run from 0 to 6.
  glatte.image = { data: schritt.value, width: KARTENKANTE, height: KARTENKANTE, depth: SCHICHTEN };
  // Surface coordinates run far beyond 1: with a `kachel` of 2.5 the place 1.0 lands at 2.5 and
  // has to read the same as 0.5. Clamping would smear the edge texel over the rest of the body.
  glatte.wrapS = glatte.wrapT = RepeatWrapping;
  // Seen from afar, many texels fall on one pixel; blending between mipmaps averages them, where
  // single samples would shimmer as the train moves.
  glatte.minFilter = LinearMipmapLinearFilter;
  glatte.magFilter = LinearFilter;
  // Belongs to the filter above: without it only the full size would exist and there would be
  // nothing to blend.
  glatte.generateMipmaps = true;
  // Keeps the grain sharp on faces seen at a slant, such as long side walls. three lowers the
  // number to what the device can do.
  glatte.anisotropy = 8;
  // Needed a second time: the first mark covered only the grey texel, and without a new one the
  // fresh bytes would not be uploaded.
  glatte.needsUpdate = true;
}

/** Steht hinter `nachtGlsl`, denn von dort kommt `mondGlanz`. */
export const OBERFLAECHE_GLSL = einmal(
  "MIT_OBERFLAECHE",
  /* glsl */ `
#if OBERFLAECHE > 0
uniform float stoffArt[64];
#ifndef MIT_NACHT
uniform vec4 mondGlanz;
#endif

// glanz: Stärke, Schärfe, Metallton, Spiegelung
struct Stoffart {
  float schicht;
  vec2 kachel;
  float relief;
  float ton;
  vec4 glanz;
  float riefen;
  float matt;
};

Stoffart stoffart(int art, float g) {
  if (art == 1)
    return Stoffart(0., vec2(2.5), mix(.45, .25, g), .1, vec4(.5 + .3 * g, mix(60., 140., g), 0., .5 + .5 * g), 0., 0.);
  if (art == 2) return Stoffart(1., vec2(5.), 1., .22, vec4(.9, 14., 1., .8), 1., 0.);
  if (art == 3) return Stoffart(1., vec2(5.), .5, .1, vec4(1., 24., 1., 1.), .6, 0.);
  if (art == 5) return Stoffart(3., vec2(1. / .3), 1., .18, vec4(.18, 18., 0., .12), 0., 1.);
  if (art == 7) return Stoffart(4., vec2(1. / .06), 1., .3, vec4(.04, 6., 0., 0.), 0., 1.);
  if (art == 8) return Stoffart(5., vec2(1. / .15), .7, .06, vec4(.22, 28., 0., .12), 0., 1.);
  if (art == 9) return Stoffart(6., vec2(1. / .25), 1., .32, vec4(0., 4., 0., 0.), 0., 1.);
  return Stoffart(2., 1. / vec2(1.2, .3), 1., .38, vec4(.08, 14., 0., .06), 0., 1.);
}

#if OBERFLAECHE > 1
uniform highp sampler2DArray stoffKarte;

// Gefälle in u und v, dann der Ton; eine Seite, die kaum zählt, kostet keine Probe.
vec3 reliefprobe(Stoffart s, float gewicht, vec2 p, vec2 dx, vec2 dy) {
  if (gewicht <= .03) return vec3(0., 0., .5);
  vec3 t = textureGrad(stoffKarte, vec3(p * s.kachel, s.schicht), dx * s.kachel, dy * s.kachel).rgb;
  return vec3((t.rg - .5) * 1.2, t.b);
}
#endif

void oberflaeche(int art, vec3 p, vec3 dpx, vec3 dpy, vec3 nB, vec3 n, vec3 ax, vec3 ay, float glatt,
    out float ton, out vec3 nNeu, out vec3 tang, out vec4 glanz, out float riefen, out float matt) {
  ton = 1.;
  nNeu = n;
  tang = ax;
  glanz = vec4(0.);
  riefen = 0.;
  matt = 0.;
  if (art == 0) return;
  Stoffart s = stoffart(art, glatt);
  glanz = s.glanz;
  riefen = s.riefen;
  matt = s.matt;
  bool aufrecht = art == 6;
  vec3 w = normalize(nB);
  w *= w;
  w = w * w * w;
  w /= w.x + w.y + w.z;
  mat3 inWelt = mat3(ax, ay, cross(ax, ay));

  #if OBERFLAECHE > 1
    vec3 z = aufrecht ? reliefprobe(s, w.z, p.yx, dpx.yx, dpy.yx).yxz : reliefprobe(s, w.z, p.xy, dpx.xy, dpy.xy);
    vec3 y = reliefprobe(s, w.y, p.xz, dpx.xz, dpy.xz);
    vec3 x = aufrecht ? reliefprobe(s, w.x, p.yz, dpx.yz, dpy.yz).yxz : reliefprobe(s, w.x, p.zy, dpx.zy, dpy.zy);
    vec3 gefaelle = inWelt * (w.z * vec3(z.xy, 0.) + w.y * vec3(y.x, 0., y.y) + w.x * vec3(0., x.yx)) * s.relief;
    nNeu = normalize(n - gefaelle + n * dot(gefaelle, n));
    ton = 1. + (dot(w, vec3(x.z, y.z, z.z)) - .5) * 2. * s.ton;
  #endif

  if (w.x > max(w.y, w.z)) tang = aufrecht ? ay : inWelt[2];
  else if (aufrecht && w.z > w.y) tang = ay;
  tang = normalize(tang - nNeu * dot(tang, nNeu) + 1e-6);
  // Stehende Flächen riefen waagrecht, sonst blitzte ein Rad zweimal je Umdrehung.
  vec3 h = cross(vec3(0., 1., 0.), n);
  if (dot(h, h) > .0001)
    tang = normalize(mix(normalize(h) * sign(dot(h, tang) + .000001), tang, smoothstep(.75, .95, abs(n.y))));
}

vec3 metallton(vec4 glanz, vec3 grund) {
  return mix(vec3(1.), grund / max(max(grund.r, max(grund.g, grund.b)), .05), glanz.z * .8);
}

vec3 ofSpiegel(vec3 nG, vec3 tang, vec3 blick, vec3 l, vec4 glanz, float riefen, float ton, vec3 grund) {
  vec3 halb = normalize(l + blick);
  float nh = max(dot(nG, halb), 1e-4), sp = pow(nh, glanz.y);
  if (riefen > 0.) {
    float th = dot(tang, halb) + (ton - 1.) * .35;
    sp = mix(sp, pow(max(1. - th * th, 1e-4), 160.) * pow(nh, 12.) * .6 + pow(nh, 220.) * .5, riefen);
  } else sp = mix(sp, smoothstep(.25, .55, sp), .25);
  return metallton(glanz, grund) * sp * glanz.x;
}

// Rund um den Zug liegen Boden, ein dunkles Band (Damm, Bäume, Häuser) und darüber der Himmel.
vec3 ofSchein(vec3 nG, vec3 blick, float hoehe, vec4 glanz, vec3 grund, vec3 himmel, vec3 boden) {
  vec3 r = reflect(-blick, nG);
  float steil = r.y / max(length(r.xz), .05);
  float amBand = hoehe + 14. * steil, weit = max(hoehe, 0.) / max(-steil, .02);
  vec3 unten = mix(.4 * himmel + .9 * boden, .8 * boden, smoothstep(1.5, 6., weit));
  vec3 band = mix(boden, himmel, .12) * .45;
  vec3 oben = himmel * (1. + .7 * exp(-max(amBand - 5., 0.) / 7.));
  vec3 bild = mix(mix(unten, band, smoothstep(-.5, .2, amBand)), oben, smoothstep(4.6, 5.4, amBand));
  float flach = 1. - clamp(dot(nG, blick), 0., 1.);
  return bild * glanz.w * mix(.09 + .36 * flach * flach * flach, .4, glanz.z) * metallton(glanz, grund);
}

vec3 ofMond(vec3 nG, vec3 n, vec3 tang, vec3 blick, vec4 glanz, float riefen, float ton, vec3 grund) {
  if (mondGlanz.w < .005 || glanz.x <= 0. || dot(n, mondGlanz.xyz) <= 0.) return vec3(0.);
  return vec3(.55, .6, .75) * ofSpiegel(nG, tang, blick, mondGlanz.xyz, glanz, riefen, ton, grund) * mondGlanz.w * .3;
}
#endif`,
);
