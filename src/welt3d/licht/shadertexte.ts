// Shadertexte, die alle Stoffe teilen: Schatten, Nacht, Dunst, Laternen, Blick in den Tunnel. Jeder bringt mit, was er
// braucht, und darf mehrmals im selben Shader stehen, auch im Eckenshader.
import { einstellung3d } from "../stufen.ts";
import { grubenrandGlsl, SCHNITTKURVE } from "../tunnel/grube.ts";

/** Lässt den Text nur einmal je Shader gelten. */
export const einmal = (name: string, text: string): string => `\n#ifndef ${name}\n#define ${name}\n${text}\n#endif\n`;

/** Die beiden Karten stehen in jedem Shader vornan: So liegen sie stets am selben Platz und werden selten neu gebunden. */
export const lichtblockGlsl = einmal(
  "MIT_LICHTBLOCK",
  /* glsl */ `#include <lichtblock>
uniform sampler2D schnittT, lichtKarte;`,
);

/**
 * The value depends on p alone, so a point keeps its number from frame to frame and nothing has to
 * be stored. The result lies from 0 up to, but not including, 1. Traced for p = (1, 0): the first
 * line gives (.1031, 0), the dot product adds about 3.436 to both parts, and the fraction of 6.976
 * * 3.539 is about .69. At the origin all terms vanish and the answer is 0. The input is not
 * rounded: whoever wants one value for a whole cell has to call floor on p first.
 */
export const zufallGlsl = einmal(
  "MIT_ZUFALL",
  /* glsl */ `
float zufall(vec2 p) {
  p = fract(p * vec2(.1031, .1030));
  p += dot(p, p.yx + 33.33);
  return fract((p.x + p.y) * p.x);
}`,
);

/** Zwischen linearem Licht und der Farbe des Bildschirms. */
export const ausgabeGlsl = einmal(
  "MIT_AUSGABE",
  /* glsl */ `
vec3 zuBild(vec3 c) {
  c = clamp(c, 0., 1.);
  return mix(c * 12.92, 1.055 * pow(c, vec3(1. / 2.4)) - .055, step(.0031308, c));
}
vec3 zuLinear(vec3 c) {
  c = max(c, 0.);
  return mix(c / 12.92, pow((c + .055) / 1.055, vec3(2.4)), step(.04045, c));
}`,
);

/**
 * The share of snow rises evenly over 100 units of height, with schneeG in the middle: for schneeG
 * = 1000 it is 0 up to 950, .5 at 1000, .75 at 1025 and 1 from 1050 on. verschneiteKronen takes
 * more than 1, but stops at 1.2, so at most .96 of the forest colour gives way to white and a
 * trace of it stays. At a share of 1 it is .8. schneeG is declared here and does not come from the
 * light block, so each material that includes this text has to supply it.
 */
export const schneeGlsl = einmal(
  "MIT_SCHNEE",
  /* glsl */ `
uniform float schneeG;
float schneeAnteil(float y) { return clamp((y - schneeG) / 100. + .5, 0., 1.); }
// Von weitem sieht man auf den Kronen mehr Schnee als Grün.
vec3 verschneiteKronen(vec3 wald, float schnee) { return mix(wald, vec3(.84, .87, .90), .8 * min(schnee, 1.2)); }`,
);

/**
 * Edge of schattenKarte in texels. The number is written into the shader text, where a dot after
 * it makes it a float, so it has to be a whole number. The map itself needs the same edge:
 * weichHinterKarte works out texel centres from 1 / 2048, and with another size its nine samples
 * would miss the centres and the weights would no longer fit. The text is put together once when
 * the module loads, so a later change of the map's size does not reach the shaders.
 */
export const SCHATTEN_KANTE = 2048;
/**
 * The same for lampenKarte, with half the edge and so a quarter of the texels. One texel is 1 /
 * 1024 of the map, and the soft edge, three samples wide, covers twice the share of the map that
 * it covers in schattenKarte. The map of the train needs no such number here, because its shader
 * takes the texel size from zugTexel. The rule about whole numbers and equal sizes holds here too.
 */
export const LAMPEN_KANTE = 1024;

/**
 * In each direction the weights are 1 - f, 1 and f, together 2, so the nine samples add up to 4
 * and the division brings them back to 0 to 1. Things and smoke multiply the light they let
 * through, while the train joins by max: what both cover gets no darker. Taking something off q.z
 * moves the point towards the light, or surfaces would shade themselves. g minus the origin comes
 * before the small k, so that large coordinates do not swallow it. The lamp's view is in
 * perspective: points with p.w <= 0 lie behind it and stay unshaded.
 */
const mitSchatten = /* glsl */ `
uniform sampler2D schattenKarte, lampenKarte, rauchKarte, zugTiefe;

float hinterKarte(sampler2D karte, vec2 uv, float tiefe) { return step(textureLod(karte, uv, 0.).r, tiefe); }

// Drei mal drei Proben, am Rand nach Lage gewichtet: Der Schatten bekommt weiche Kanten ohne Stufen.
float weichHinterKarte(sampler2D karte, vec3 q, float texel) {
  vec2 t = q.xy / texel, f = fract(t), mitte = (floor(t) + .5) * texel;
  vec3 quer = vec3(1. - f.x, 1., f.x), hoch = vec3(1. - f.y, 1., f.y);
  float summe = 0.;
  for (int j = 0; j < 3; j++) for (int i = 0; i < 3; i++)
    summe += quer[i] * hoch[j] * hinterKarte(karte, mitte + vec2(i - 1, j - 1) * texel, q.z);
  return summe / 4.;
}

float zumKartenrand(vec2 uv) { return .5 - max(abs(uv.x - .5), abs(uv.y - .5)); }

// Anteil des Sonnenlichts, den der Rauch der Lok durchlässt
float rauchDurch(vec3 g, vec3 k) {
  if (rauchAn < .5) return 1.;
  vec3 q = (rauchMat * vec4(g - rauchUrspr + k, 1.)).xyz * .5 + .5;
  float rand = zumKartenrand(q.xy);
  if (rand <= 0.) return 1.;
  vec4 rauch = textureLod(rauchKarte, q.xy, 0.);
  return q.z < rauch.a ? 1. : exp(-4. * rauch.r * smoothstep(0., .1, rand));
}

// Bäume, Häuser, Bauwerke und Rauch; g ist ein Ursprung, k der kleine Weg von dort
float schattenWelt(vec3 g, vec3 k, float bias) {
  if (schattenAn < .01) return 0.;
  vec3 q = (schattenMat * vec4(g - schattenUrspr + k, 1.)).xyz * .5 + .5;
  float innen = q.z < 1. ? smoothstep(.01, .08, zumKartenrand(q.xy)) : 0.;
  q.z -= .0006 + bias;
  float dinge = innen > 0. ? weichHinterKarte(schattenKarte, q, 1. / ${SCHATTEN_KANTE}.) * innen : 0.;
  return (1. - (1. - dinge) * rauchDurch(g, k)) * schattenAn;
}

float zugSchatten(vec3 w) {
  if (zugAn < .5) return 0.;
  vec3 q = (zugMat * vec4(w - zugUrspr, 1.)).xyz * .5 + .5;
  if (zumKartenrand(q.xy) <= 0.) return 0.;
  q.z = min(q.z, 1.) - .0005;
  return weichHinterKarte(zugTiefe, q, zugTexel) * schattenAn;
}

float imSchatten(vec3 w, float bias) { return max(schattenWelt(w, vec3(0.), bias), zugSchatten(w)); }

float imLampenSchatten(vec3 w, float bias) {
  if (lampenSchattenAn < .5) return 0.;
  vec4 p = lampenMat * vec4(w - lampenUrspr, 1.);
  vec3 q = p.xyz / max(p.w, .001) * .5 + .5;
  if (p.w <= 0. || q.z >= 1. || zumKartenrand(q.xy) <= 0.) return 0.;
  // Das Licht streift den Boden: Erst was gut einen Meter davor steht, zählt.
  q.z -= bias + (1.2 + .04 * p.w) / (p.w * p.w);
  return weichHinterKarte(lampenKarte, q, 1. / ${LAMPEN_KANTE}.);
}`;

/** Wo der Spieler keine Schatten hat, liest auch kein Stoff ihre Karten. */
const ohneSchatten = /* glsl */ `
uniform sampler2D zugTiefe;
float schattenWelt(vec3 g, vec3 k, float bias) { return 0.; }
float imSchatten(vec3 w, float bias) { return 0.; }
float imLampenSchatten(vec3 w, float bias) { return 0.; }`;

/** Alle Antworten gehen von 0 (im Licht) bis 1. */
export const schattenGlsl = einmal(
  "MIT_SCHATTEN",
  lichtblockGlsl + (einstellung3d.schatten ? mitSchatten : ohneSchatten),
);

/** `nachtAus` nimmt eine schon beleuchtete, lineare Farbe. */
export const nachtGlsl = einmal(
  "MIT_NACHT",
  /* glsl */ `${lichtblockGlsl}

float abstandZumZug(vec3 w) {
  vec2 zug = zugB.xz - zugA.xz, p = w.xz - zugA.xz;
  return length(p - zug * clamp(dot(p, zug) / max(dot(zug, zug), 1.), 0., 1.));
}

float lichtDerOrte(vec3 w) {
  float licht = textureLod(lichtKarte, (w.xz - lichtKarteOrt.xy) * lichtKarteOrt.z, 0.).r;
  return smoothstep(min(.9, ortLicht.x + regenW.w) - .1, 1., licht) * ortLicht.y;
}

vec3 nachtAus(vec3 c, vec3 w) {
  if (nachtStaerke < .001) return c;
  float zumZug = abstandZumZug(w), ort = lichtDerOrte(w);
  float licht = max(1. - smoothstep(inselR.x, inselR.y, zumZug), ort);
  float schein = ort + ortLicht.z * (1. - smoothstep(0., max(ortLicht.w, 1.), zumZug));
  // Ab der Dämmerung hebt das Auge die tiefsten Töne: Zug und Strecke bleiben zu erkennen.
  float heben = smoothstep(0., .4, nachtStaerke) * (1. - .45 * mondGlanz.w);
  vec3 gehoben = c * (1. + vec3(2.6, 3.4, 4.8) * heben / (1. + 35. * c.g));
  vec3 grau = dot(gehoben, vec3(.2126, .7152, .0722)) * vec3(.55, .98, 2.1);
  vec3 dunkel = mix(mix(gehoben, grau, nachtGrau * (1. - .6 * licht)), nachtFarbe, nachtStaerke * (1. - licht) * .62);
  dunkel += min(c * nachtSchein, .12) * schein;
  return mix(dunkel, nachtFarbe, regenW.x * smoothstep(regenW.y, regenW.z, zumZug));
}`,
);

/** Der eine Dunst für alles. `dunst` rechnet linear, `dunstImBild` in Bildfarben. */
export const dunstGlsl =
  ausgabeGlsl +
  einmal(
    "MIT_DUNST",
    /* glsl */ `${lichtblockGlsl}
// Bildfarbe des wolkenlosen Himmels in einer Richtung
vec3 himmelsfarbe(vec3 r) {
  float h = max(r.y, 0.);
  float zurSonne = .5 + .5 * dot(normalize(r.xz + 1e-5), normalize(sonneWahr.xz + 1e-5));
  vec3 c = mix(himmelUnten, himmelMitte, smoothstep(-.02, .15, h));
  c = mix(c, himmelOben, smoothstep(.07, .40, h));
  return mix(c, himmelGlut, glut * (.12 + .70 * zurSonne * zurSonne * zurSonne) * exp2(-h * 13.));
}

// r: Lage ab dem Auge
float dunstAnteil(vec3 r, float hoehe) {
  float dichte = .26 + 1.15 * exp2(-max(0., hoehe - dunstGrund) / 330.);
  return clamp(1. - exp(-pow(length(r) / dunstWeite, 1.15) * dichte), 0., .985);
}

vec3 dunstImBild(vec3 c, vec3 r, float hoehe) {
  float d = max(length(r), .01);
  vec3 rand = himmelsfarbe(vec3(r.x, max(r.y, 0.) * .4, r.z) / d);
  return mix(c, mix(rand, fernblau, .66 * (1. - smoothstep(7000., 32000., d))), dunstAnteil(r, hoehe));
}

// Der letzte Schritt eines Shaders: aus linearem Licht die Bildfarbe, wie sie durch den Dunst ankommt
vec3 insBild(vec3 c, vec3 w) { return dunstImBild(zuBild(c), w - blickAuge, w.y); }

vec3 dunst(vec3 c, vec3 w) { return zuLinear(insBild(c, w)); }`,
  );

/**
 * Most answers here start with schnittLage, which turns a point into depth and sideways position,
 * and schnittKurve, which reads the curve there. A height of -10000 or less means no tunnel. That
 * is why kurve.y takes the larger neighbour: a mix of such a mark and a real height would be
 * neither. The sixteen thresholds of schnittRaster are all different within a 4 by 4 block, from
 * 1/32 to 31/32. roehreDunkel can only darken, since it scales by min(licht, roehreLicht) / licht.
 * With schnittAn near 0 the queries that test it return before they read the texture.
 */
export const roehreGlsl = einmal(
  "MIT_ROEHRE",
  /* glsl */ `${lichtblockGlsl}
#ifndef SCHNITT_RAND
#define SCHNITT_RAND .1
#endif

// Nur Eckenshader kennen "attribute", und sie haben keinen Bildpunkt.
#ifndef attribute
float schnittRaster() {
  vec2 p = mod(floor(gl_FragCoord.xy), 4.);
  return (mod(2. * p.x + 3. * p.y, 4.) * 4. + mod(p.x + 2. * p.y, 4.) + .5) / 16.;
}

// Ob ein Bildpunkt bleibt, entscheidet seine Mitte. Läge sie knapp im Boden, stäche seine obere Hälfte heraus.
vec3 obererRand(vec3 w) { return w + vec3(0., fwidth(w.y), 0.); }
#endif

// Tiefe zur Kamera hin und Lage quer dazu
vec2 schnittLage(vec3 w) {
  vec2 d = w.xz - schnittEbene.xy;
  return vec2(dot(d, schnittEbene.zw), dot(d, vec2(-schnittEbene.w, schnittEbene.z)));
}

// x: Tiefe der Schnittfläche, y: Höhe des Tunnels, z: seine Dunkelheit, w: Weg von der Fläche zur Achse
vec4 schnittKurve(float quer) {
  const float HALB = ${SCHNITTKURVE.halbM}., LETZTER = ${SCHNITTKURVE.punkte - 1}.;
  float k = clamp(.5 + .5 * quer / HALB, 0., 1.) * LETZTER, i = floor(k);
  vec4 a = texelFetch(schnittT, ivec2(i, 0), 0);
  vec4 b = texelFetch(schnittT, ivec2(min(i + 1., LETZTER), 0), 0);
  vec4 kurve = mix(a, b, k - i);
  kurve.y = max(a.y, b.y);
  return kurve;
}

${grubenrandGlsl}

// Darunter bleibt die Erde stehen.
float schnittSohle(float quer, float vorn) {
  float laengs = quer - schnittGrube.x;
  return schnittY.x + schnittY.y * laengs + grubenrand(laengs, vorn, schnittGrube.y);
}

float kuppenhoehe(float quer, float hinten) {
  float laengs = quer - schnittGrube.x;
  return schnittKuppe + schnittY.y * laengs + kuppenrand(laengs, hinten, schnittGrube.y);
}

float schnittBoden(float quer, float vorn) {
  return vorn > 0. ? schnittSohle(quer, vorn) : kuppenhoehe(quer, -vorn);
}

// Gezeichnet wird der Boden als Netz: Am gewölbten Rand liegt er zwischen seinen Ecken höher.
float schnittNetz(float quer, float vorn) {
  float k = quer / schnittMasche, links = floor(k) * schnittMasche;
  return mix(schnittBoden(links, vorn), schnittBoden(links + schnittMasche, vorn), fract(k));
}

bool schnittVorn(vec3 w) {
  if (schnittWeg < .5 || schnittAn < .001) return false;
  vec2 l = schnittLage(w);
  float vorn = l.x - schnittKurve(l.y).x;
  return w.y > (vorn > -SCHNITT_RAND ? schnittSohle(l.y, vorn) : kuppenhoehe(l.y, -vorn));
}

// Was auf dem Berg wuchs, wächst auf dem Schnitt weiter: Höhe des Fußes und Größe. Nah am Gleis bleibt es niedrig, auch
// am Ufer dahinter, damit man darüber hinwegsieht; dem Auge zu darf es höher werden.
vec2 wuchsAufDemSchnitt(vec3 w, float hoch) {
  if (schnittWeg < .5 || schnittAn < .001) return vec2(w.y, 1.);
  vec2 l = schnittLage(w);
  float vorn = l.x - schnittKurve(l.y).x;
  float grund = schnittNetz(l.y, vorn);
  float amRand = smoothstep(-10., 50., abs(l.y - schnittGrube.x) - schnittGrube.y);

  if (w.y < grund) {
    bool amUfer = schnittKuppe < 9e4 && abs(vorn + 60.) < 60.;
    return vec2(w.y, amUfer ? mix(min(1., 9. / hoch), 1., amRand) : 1.);
  }

  // Gras steht dicht und bis an den Bahndamm, damit der Boden auch im Winter nicht leer ist.
  bool gras = hoch < 1.2;
  bool hatPlatz = vorn > (gras ? .8 : 6.) || vorn < -1.5;
  float los = fract(sin(dot(w.xz, vec2(12.9898, 78.233))) * 43758.5453);
  if (!hatPlatz || los > mix(gras ? 1. : .8, 1., amRand)) return vec2(grund, 0.);

  float jung = min(1., (vorn > 0. ? 2.1 + .08 * clamp(vorn - 10., 0., 50.) : 3.2) / hoch);
  return vec2(grund, schnittAn * mix(jung, 1., amRand));
}

bool imRohr(vec3 w) {
  if (schnittAn < .001) return false;
  vec2 l = schnittLage(w);
  vec4 k = schnittKurve(l.y);
  return k.y > -10000. && abs(l.x - k.x + k.w) < 4.4 && w.y > k.y - .6 && w.y < k.y + 6.5;
}

bool imSchnitt(vec3 w) { return schnittVorn(w) || imRohr(w); }

// Dunkelheit längs der Röhre und wie sehr der Punkt in ihr liegt
vec2 roehreRaum(vec3 w) {
  if (schnittAn < .001) return vec2(0.);
  vec2 l = schnittLage(w);
  vec4 k = schnittKurve(l.y);
  if (k.y < -10000.) return vec2(0.);
  float y = w.y - k.y, quer = 1. - smoothstep(4.9, 6.1, abs(l.x - k.x + k.w));
  return vec2(k.z, quer * (1. - smoothstep(8.95, 10.15, y)) * smoothstep(-2.2, -.9, y));
}

vec3 roehreDunkel(vec3 c, vec3 licht, vec3 w) {
  vec2 r = roehreRaum(w);
  float k = r.x * r.y * schnittAn;
  return k < .001 ? c : mix(c, c * min(licht, roehreLicht) / max(licht, vec3(.0001)), k);
}

float lampeHier(vec3 w) {
  if (lampeTag < .5) return 1.;
  vec2 r = roehreRaum(w);
  return r.x * r.y * schnittAn;
}`,
);

/** Das Licht, das die Laternen der Lok einer Grundfarbe hinzufügen. */
const lampeGlsl =
  schattenGlsl +
  roehreGlsl +
  einmal(
    "MIT_LAMPE",
    /* glsl */ `
vec3 lampeKegel(vec3 grund, vec3 w, float bias) {
  if (lampeAn < .01) return vec3(0.);
  vec3 weg = w - lampePos;
  float d = max(length(weg), .01), weite = lampeForm.z;
  float kegel = smoothstep(lampeForm.x, lampeForm.y, dot(weg / d, lampeRicht));
  kegel *= (1. - smoothstep(1.2 * weite, 2.5 * weite, d)) / (1. + d * d / (.12 * weite * weite));
  if (kegel < .002) return vec3(0.);
  return grund * vec3(1., .8, .52) * kegel * lampeAn * lampeHier(w) * 1.6 * (1. - imLampenSchatten(w, bias));
}`,
  );

/** Alles zusammen, zu `lichtU`; `lichtFarbe` erklärt der Shader selbst. */
export const lichtGlsl = lampeGlsl + nachtGlsl + dunstGlsl;
