// Die Shader der Wagen. Jede Instanz steht ab dem Anker ihres Zuges, und dort steht auch das Netz.
import { type Fahrzeuglicht, fahrzeuglichtGlsl } from "../../zug/stoffe/fahrzeuglicht";
import { farbfeldGlsl, huelleGlsl, rasterGlsl, selbstschattenGlsl } from "../../zug/stoffe/fahrzeugshader";
import { OBERFLAECHE_GLSL } from "../../zug/stoffe/oberflaeche";

/**
 * Inserted in both the vertex and fragment stages, so the declarations cannot drift apart. `vOrt`
 * is relative to the anchor; the fragment code adds the two where it needs the world position.
 */
const LAGE = /* glsl */ `
flat varying float vDeck;
flat varying vec3 vAnker;
varying vec3 vOrt;`;

/**
 * `imBlick` returns the view position and also fills the three varyings, so a vertex shader paired
 * with `punkt` must call it. If it is called twice, the last call decides `vOrt`.
 */
const ECKE = /* glsl */ `
${LAGE}
attribute float iDeck;

vec4 imBlick(vec3 p) {
  vDeck = iDeck;
  vAnker = modelMatrix[3].xyz;
  vOrt = (instanceMatrix * vec4(p, 1.)).xyz;
  return modelViewMatrix * vec4(vOrt, 1.);
}`;

// Nahes und fernes Modell teilen sich beim Überblenden die Bildpunkte.
const punkt = (licht: Fahrzeuglicht) => /* glsl */ `
${LAGE}
${fahrzeuglichtGlsl(licht)}
${rasterGlsl}
uniform float gegen;

bool weg() { return gegen < .5 ? rasterschwelle() >= vDeck : rasterschwelle() < 1. - vDeck; }`;

/**
 * `vFeld` is flat because it addresses a field of the colour table; blending it between corners
 * would hit foreign fields.
 */
const FLAECHE = /* glsl */ `
varying vec3 vNormale, vEigen, vEigenN, vAchseX, vAchseY, vBlick;
varying vec2 vAtlas;
flat varying vec2 vFeld;`;

/**
 * Dividing the normal by the squared column lengths before applying the matrix keeps it
 * perpendicular under uneven stretching: a scale of 2 along x turns a component of 1 into 0.5.
 * Multiplying by the view matrix from the right undoes its rotation, so `vBlick` points to the eye
 * in world axes.
 */
export const KOERPER_ECKE = /* glsl */ `
${ECKE}
${FLAECHE}
#ifndef USE_UV1
attribute vec2 uv1;
#endif

void main() {
  vec4 ort = imBlick(position);
  mat3 m = mat3(instanceMatrix);
  // Stücke werden ungleich gestreckt.
  vNormale = m * (normal / vec3(dot(m[0], m[0]), dot(m[1], m[1]), dot(m[2], m[2])));
  vEigen = position;
  vEigenN = normal;
  vAchseX = normalize(m[0]);
  vAchseY = normalize(m[1]);
  vBlick = -ort.xyz * mat3(viewMatrix);
  vAtlas = uv;
  vFeld = uv1;
  gl_Position = projectionMatrix * ort;
}`;

/**
 * Derivatives are taken before the discard, as they would be unreliable after it. `weg` splits
 * pixels between the two models: with `vDeck` at .3 and .7, one keeps thresholds below .3 and the
 * other those from .3 up. In the rivet atlas, alpha 0 lightens fully, .5 is a full line and 1
 * leaves the colour alone. Field alpha between .25 and .75 marks what glows with the interior
 * light, so .5 glows and 1 does not.
 */
export const koerperPunkt = (licht: Fahrzeuglicht) => /* glsl */ `
${punkt(licht)}
${FLAECHE}
${farbfeldGlsl}
${selbstschattenGlsl}
${OBERFLAECHE_GLSL}
uniform sampler2D farbfeld;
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
  vec4 feld = textureLod(farbfeld, vFeld, 0.);
  vec3 grund = feld.rgb;

  #if OBERFLAECHE > 0
    float ton, riefen, matt;
    vec3 rauh, tang;
    vec4 glanz;
    int art = int(stoffArt[feldBei(vFeld)] + .5);
    oberflaeche(art, vEigen, dpx, dpy, vEigenN, glatt, vAchseX, vAchseY, 0., ton, rauh, tang, glanz, riefen, matt);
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
  float erleuchtet = innenLicht * step(.25, feld.a) * step(feld.a, .75);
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
 * Uses `glattN`, which `legeTeil` sets on outlined geometry, because separate normals at a hard
 * edge would pull the hull apart there.
 */
export const HUELLE_ECKE = /* glsl */ `
${ECKE}
${huelleGlsl}
attribute vec3 glattN;

void main() {
  gl_Position = nachAussen(imBlick(position), mat3(modelViewMatrix) * mat3(instanceMatrix) * glattN);
}`;

/**
 * `aEck.x` picks the end of the edge and `aEck.y` the side; the sign flip keeps a side the same at
 * both ends. The far end is projected first so that the varyings describe this corner. If either
 * end is too near or behind the eye, the corners collapse into one point outside the picture. A
 * stroke of .02 with a projection factor of 2 and 1000 pixels of height is 2 pixels wide at depth
 * 10; further off, `strichPx` takes over as the minimum.
 */
export const LINIEN_ECKE = /* glsl */ `
${ECKE}
uniform vec2 aufl;
uniform float strichPx, strichM;
attribute vec3 aB;
attribute vec2 aEck;

void main() {
  bool amAnfang = aEck.x < .5;
  vec4 dort = projectionMatrix * imBlick(amAnfang ? aB : position);
  vec4 hier = projectionMatrix * imBlick(amAnfang ? position : aB);
  if (min(hier.w, dort.w) < .05) {
    gl_Position = vec4(2., 2., 2., 1.);
    return;
  }
  vec2 laengs = normalize((dort.xy / dort.w - hier.xy / hier.w) * aufl + 1e-6) * (amAnfang ? 1. : -1.);
  float breite = max(strichPx, strichM * projectionMatrix[1][1] * aufl.y * .5 / hier.w);
  hier.xy += vec2(-laengs.y, laengs.x) * aEck.y * breite / aufl * hier.w;
  // Zum Auge hin, aber nie so weit, dass verdeckte Kanten durch die Wand scheinen.
  float hoechstensM = .01 + .0006 * hier.w;
  hier.z -= min(.0004 * hier.w, -projectionMatrix[3][2] * hoechstensM / hier.w);
  gl_Position = hier;
}`;

/**
 * Shares `weg` with the body, so ink dissolves in the same pixels during a crossfade.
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
 * Applies the same chain of matrices as `imBlick` but sets no varyings, so `iDeck` has no
 * influence and a fading instance is drawn here without gaps.
 */
export const TIEFE_ECKE = /* glsl */ `
void main() { gl_Position = projectionMatrix * (modelViewMatrix * (instanceMatrix * vec4(position, 1.))); }`;

export const TIEFE_PUNKT = "void main() { gl_FragColor = vec4(1.); }";
