// Die Shader der Wagen. Jede Instanz steht ab dem Anker ihres Zuges, und dort steht auch das Netz.
import { type Fahrzeuglicht, fahrzeuglichtGlsl } from "../../zug/stoffe/fahrzeuglicht.ts";
import { huelleGlsl, rasterGlsl, selbstschattenGlsl } from "../../zug/stoffe/fahrzeugshader.ts";
import { OBERFLAECHE_GLSL } from "../../zug/stoffe/oberflaeche.ts";
import { KNICKE_VOLL_AB } from "../../zug/stoffe/strich.ts";
import { OHNE_NIETEN } from "../modell/geometrie.ts";
import { datenbildGlsl } from "./datenbild.ts";
import { ECKEN_JE_KNICK } from "./eckenvorrat.ts";
import { ECKEN_JE_BUENDEL } from "./sammelnetz.ts";

/**
 * Both halves of a shader pair include this text, so the declarations cannot drift apart. Deck,
 * side and anchor are flat because a whole bundle shares one placement and needs no blending
 * between corners. `vOrt` counts from the anchor and stays small; the world position is formed in
 * the point shader as `vAnker + vOrt`. In the crossfade a near model with deck .7 keeps the points
 * whose threshold lies below .7, and a far one with deck .3 keeps those from .7 up, so together
 * they fill the area without overlap.
 */
const LAGE = /* glsl */ `
flat varying float vDeck, vGegen;
flat varying vec3 vAnker;
varying vec3 vOrt;`;

/** `holeEcke` und `holeSatz` setzen auch die Lage. Was über das Ende eines Bündels geht, fällt auf einen Punkt. */
const ECKE = /* glsl */ `
${LAGE}

struct Ecke { vec3 ort, normale, glatt; vec4 farbe; int art; vec2 atlas; };

const vec4 NIRGENDS = vec4(2., 2., 2., 1.);
mat4 lage;

#ifdef EIGENE_ECKEN
attribute vec3 glattN;
attribute vec4 farbe;
attribute float iDeck;

bool holeEcke(out Ecke e) {
  e = Ecke(position, normal, glattN, farbe, 0, vec2(${OHNE_NIETEN}));
  lage = mat4(1.);
  vDeck = iDeck;
  vGegen = 0.;
  return true;
}
#else
uniform highp usampler2D vorrat, lagen, buendel;
${datenbildGlsl}

vec4 liesLage(int nr) { return uintBitsToFloat(lies(lagen, nr)); }
vec3 richtung(uint bits) { return (vec3(uvec3(bits, bits >> 10, bits >> 20) & 1023u) - 512.) / 511.; }

bool holeSatz(int eckenJeSatz, out uvec4 a, out uvec4 b) {
  ivec4 meines = ivec4(lies(buendel, gl_VertexID / ${ECKEN_JE_BUENDEL}));
  int ecke = gl_VertexID % ${ECKEN_JE_BUENDEL};
  int satz = meines.x + min(ecke, meines.y - 1) / eckenJeSatz;
  int k = 4 * meines.z;
  a = lies(vorrat, 2 * satz);
  b = lies(vorrat, 2 * satz + 1);
  lage = transpose(mat4(liesLage(k), liesLage(k + 1), liesLage(k + 2), vec4(0., 0., 0., 1.)));
  vec4 blende = liesLage(k + 3);
  vDeck = blende.x;
  vGegen = blende.y;
  return ecke < meines.y;
}

bool holeEcke(out Ecke e) {
  uvec4 a, b;
  bool da = holeSatz(1, a, b);
  vec4 farbe = vec4(uvec4(a.w, a.w >> 8, a.w >> 16, a.w >> 24) & 255u) / 255.;
  e = Ecke(uintBitsToFloat(a.xyz), richtung(b.x), richtung(b.y), farbe, int(b.z), unpackUnorm2x16(b.w));
  return da;
}
#endif

vec4 imBlick(vec3 p) {
  vAnker = modelMatrix[3].xyz;
  vOrt = (lage * vec4(p, 1.)).xyz;
  return modelViewMatrix * vec4(vOrt, 1.);
}`;

// Nahes und fernes Modell teilen sich beim Überblenden die Bildpunkte.
const punkt = (licht: Fahrzeuglicht) => /* glsl */ `
${LAGE}
${fahrzeuglichtGlsl(licht)}
${rasterGlsl}

bool weg() { return vGegen < .5 ? rasterschwelle() >= vDeck : rasterschwelle() < 1. - vDeck; }`;

/**
 * What the body's corner stage hands to its point stage. `vEigen` and `vEigenN` are taken before
 * the placement is applied, so a surface pattern built on them moves with the wagon. Colour and
 * kind belong to a field of the colour table and must not be blended across a triangle; for the
 * integer `vArt` GLSL demands flat anyway.
 */
const FLAECHE = /* glsl */ `
varying vec3 vNormale, vEigen, vEigenN, vAchseX, vAchseY, vBlick;
varying vec2 vAtlas;
flat varying vec4 vFeld;
flat varying int vArt;`;

/**
 * `holeEcke` has to run first, because it sets `lage`, which `imBlick` and the normal both read.
 * Dividing the normal by the squared axis lengths makes up for uneven stretching: with x stretched
 * by 2, its part is divided by 4 and then multiplied by 2, leaving the half that keeps it upright
 * on the surface. This holds for axes at right angles and of non-zero length. The vector times
 * matrix order in `vBlick` multiplies by the transpose and so turns view space back into world
 * space.
 */
export const KOERPER_ECKE = /* glsl */ `
${ECKE}
${FLAECHE}

vec3 linear(vec3 c) { return mix(c / 12.92, pow((c + .055) / 1.055, vec3(2.4)), step(.04045, c)); }

void main() {
  Ecke e;
  bool da = holeEcke(e);
  vec4 ort = imBlick(e.ort);
  mat3 m = mat3(lage);
  // Stücke werden ungleich gestreckt.
  vNormale = m * (e.normale / vec3(dot(m[0], m[0]), dot(m[1], m[1]), dot(m[2], m[2])));
  vEigen = e.ort;
  vEigenN = e.normale;
  vAchseX = normalize(m[0]);
  vAchseY = normalize(m[1]);
  vBlick = -ort.xyz * mat3(viewMatrix);
  vAtlas = e.atlas;
  vFeld = vec4(linear(e.farbe.rgb), e.farbe.a);
  vArt = e.art;
  gl_Position = da ? projectionMatrix * ort : NIRGENDS;
}`;

/**
 * The derivatives of `vEigen` are taken before `discard`, since they are not dependable after it.
 * A back face turns its normal round, so thin walls are lit from both sides. In the atlas, alpha 1
 * leaves the ground as it is, .5 is the full line where a line colour is set, and 0 the full rivet
 * brightening. By night `tag` is 0 and `direktesLicht` gives 1, so shadows no longer count. A
 * field alpha from .25 to .75 marks what the lamps light; such glass rises from a cover of .35 to
 * .8 at full `innenLicht`.
 */
export const koerperPunkt = (licht: Fahrzeuglicht) => /* glsl */ `
${punkt(licht)}
${FLAECHE}
${selbstschattenGlsl}
${OBERFLAECHE_GLSL}
uniform mat4 selbstMat;
uniform float innenLicht;

const vec3 LAMPENSCHEIN = vec3(1.32, 1.1, .74) * 1.15;
const vec3 HELLES_GLAS = vec3(.86, .72, .46);

#ifdef NIETATLAS
uniform sampler2D nietAtlas;
uniform float atlasPx, nietHeller;
uniform vec3 linienFarbe;

vec3 mitNieten(vec3 grund) {
  float a = texture2D(nietAtlas, vAtlas).a;
  #ifdef LINIENFARBE
    // Von weitem verschwämmen die Linien sonst im Atlas.
    float jePunkt = max(length(dFdx(vAtlas)), length(dFdy(vAtlas))) * atlasPx;
    grund = mix(grund, linienFarbe, min(1., step(.5, a) * 2. * (1. - a) * clamp(jePunkt / 2., 1., 3.)));
  #endif
  return mix(grund, mix(grund, vec3(1.), nietHeller), clamp(1. - 2. * a, 0., 1.));
}
#endif

float direktesLicht(vec3 n, float schatten, float tag) {
  float einfall = max(dot(n, sonne), 0.) * (1. - schatten);
  return mix(1., mix(smoothstep(.34, .44, einfall), min(1.25 * einfall, 1.), .5), tag);
}

void main() {
  vec3 dpx = dFdx(vEigen), dpy = dFdy(vEigen);
  if (weg()) discard;
  vec3 glatt = normalize(gl_FrontFacing ? vNormale : -vNormale), n = glatt;
  vec3 blick = normalize(vBlick), welt = vAnker + vOrt;
  vec3 grund = vFeld.rgb;

  #if OBERFLAECHE > 0
    float ton, riefen, matt;
    vec3 rauh, tang;
    vec4 glanz;
    oberflaeche(vArt, vEigen, dpx, dpy, vEigenN, glatt, vAchseX, vAchseY, 0., ton, rauh, tang, glanz, riefen, matt);
    if (matt > .5) n = rauh;
    grund *= ton;
  #endif
  #ifdef NIETATLAS
    grund = mitNieten(grund);
  #endif

  float schatten = schattenWelt(vAnker, vOrt, .0002);
  #ifdef SELBSTSCHATTEN
    schatten = max(schatten, selbstschatten(selbstMat, vOrt, glatt));
  #endif
  float tag = smoothstep(-.02, .08, sonne.y);
  float hell = mix(.25, .72, direktesLicht(n, schatten, tag)) + .15 * max(dot(n, blick), 0.);
  vec3 c = grund * (lichtFarbe * hell + .5 * mix(bodenLicht, himmelLicht, .5 + .5 * n.y));

  #if OBERFLAECHE > 0
    if (glanz.x > 0.) {
      float besonnt = (1. - schatten) * tag * step(0., dot(n, sonne));
      c += lichtFarbe * ofSpiegel(rauh, tang, blick, sonne, glanz, riefen, ton, grund) * besonnt;
      c += ofSchein(rauh, blick, vEigen.y, glanz, grund, himmelLicht, bodenLicht);
    }
    c = nachtAus(c, welt) + ofMond(rauh, n, tang, blick, glanz, riefen, ton, grund);
  #else
    c = nachtAus(c, welt);
  #endif

  // Die Lampen kommen nach dem Dunkel der Röhre: Gerade dort brennen sie.
  float erleuchtet = innenLicht * step(.25, vFeld.a) * step(vFeld.a, .75);
  c = mix(roehreDunkel(c, lichtFarbe, welt), grund * LAMPENSCHEIN, erleuchtet);

  float deckung = 1.;
  #if defined(GLAS_DICHT)
    c = mix(.45 * c, HELLES_GLAS, .8 * innenLicht);
  #elif defined(GLAS)
    c = mix(c, HELLES_GLAS, .55 * erleuchtet);
    deckung = .35 + .45 * erleuchtet;
  #endif
  gl_FragColor = vec4(insBild(c, welt), deckung);
}`;

/**
 * Pushes outwards along the smooth normal, not the one used for lighting: at a hard edge, corners
 * in the same place have different lighting normals, and the hull would tear open there. The
 * direction goes through the placement and the view, so that it is in the same space as the
 * position from `imBlick`.
 */
export const HUELLE_ECKE = /* glsl */ `
${ECKE}
${huelleGlsl}

void main() {
  Ecke e;
  bool da = holeEcke(e);
  gl_Position = da ? nachAussen(imBlick(e.ort), mat3(modelViewMatrix) * mat3(lage) * e.glatt) : NIRGENDS;
}`;

/** Je Knick ein Viereck, das erst hier breit wird. */
export const LINIEN_ECKE = /* glsl */ `
${ECKE}
uniform vec2 aufl;
uniform float strichPx, strichM;

// Anfang oder Ende, und die Seite des Strichs
const vec2 VIERECK[${ECKEN_JE_KNICK}] = vec2[](vec2(0, -1), vec2(0, 1), vec2(1, -1), vec2(1, -1), vec2(0, 1), vec2(1, 1));

void main() {
  uvec4 a, b;
  bool da = holeSatz(${ECKEN_JE_KNICK}, a, b);
  vec2 eck = VIERECK[gl_VertexID % ${ECKEN_JE_KNICK}];
  bool amAnfang = eck.x < .5;
  vec4 dort = projectionMatrix * imBlick(uintBitsToFloat(amAnfang ? b.xyz : a.xyz));
  vec4 hier = projectionMatrix * imBlick(uintBitsToFloat(amAnfang ? a.xyz : b.xyz));
  if (!da || min(hier.w, dort.w) < .05) {
    gl_Position = NIRGENDS;
    return;
  }
  vec2 laengs = normalize((dort.xy / dort.w - hier.xy / hier.w) * aufl + 1e-6) * (amAnfang ? 1. : -1.);
  float jeMeter = projectionMatrix[1][1] * aufl.y * .5 / hier.w;
  float breite = max(strichPx, strichM * jeMeter) * min(1., jeMeter / (${KNICKE_VOLL_AB}. * strichPx));
  hier.xy += vec2(-laengs.y, laengs.x) * eck.y * breite / aufl * hier.w;
  // Zum Auge hin, aber nie so weit, dass verdeckte Kanten durch die Wand scheinen.
  float hoechstensM = .01 + .0006 * hier.w;
  hier.z -= min(.0004 * hier.w, -projectionMatrix[3][2] * hoechstensM / hier.w);
  gl_Position = hier;
}`;

/**
 * Serves the hull and the crease lines alike and therefore asks for nothing from the corner stage
 * beyond the placement values. The ink is multiplied by the light colour before night, tunnel and
 * haze are applied. Alpha stays 1: fading happens only through `weg()`, with the same threshold as
 * the body, so outline and surface vanish at the same points.
 */
export const tintePunkt = (licht: Fahrzeuglicht) => /* glsl */ `
${punkt(licht)}
uniform vec3 tinte;

void main() {
  if (weg()) discard;
  vec3 welt = vAnker + vOrt;
  gl_FragColor = vec4(insBild(roehreDunkel(nachtAus(tinte * lichtFarbe, welt), lichtFarbe, welt), welt), 1.);
}`;

/**
 * Fetches corners just as the body does, so the shadow keeps to the drawn shape, and surplus
 * corners of a bundle fall away here too.
 */
export const TIEFE_ECKE = /* glsl */ `
${ECKE}

void main() {
  Ecke e;
  bool da = holeEcke(e);
  gl_Position = da ? projectionMatrix * imBlick(e.ort) : NIRGENDS;
}`;

/**
 * The colour is the same everywhere; only the depth tells points apart. As `weg()` is not asked, a
 * half faded model still writes its whole shape.
 */
export const TIEFE_PUNKT = "void main() { gl_FragColor = vec4(1.); }";
