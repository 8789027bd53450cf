// Der Körper der Lok: zweistufiges Licht wie in einer Zeichnung, Anstrich, Glanz und der Schein der eigenen Lampen.
import { farbfeldGlsl, rasterGlsl, selbstschattenGlsl } from "../../stoffe/fahrzeugshader.ts";
import { OBERFLAECHE_GLSL } from "../../stoffe/oberflaeche.ts";

/** Jede Ecke eines bewegten Netzes hängt starr an einem Gelenk. */
export const gelenkGlsl = /* glsl */ `
#ifdef BEWEGT
attribute float gelenk;
uniform highp sampler2D gelenke;

mat4 gelenklage() {
  int k = 4 * int(gelenk + .5);
  return mat4(texelFetch(gelenke, ivec2(k, 0), 0), texelFetch(gelenke, ivec2(k + 1, 0), 0),
    texelFetch(gelenke, ivec2(k + 2, 0), 0), texelFetch(gelenke, ivec2(k + 3, 0), 0));
}
#else
mat4 gelenklage() { return mat4(1.); }
#endif`;

/**
 * Vertex and fragment stage both paste in this block, so both must be built with the same TAFEL,
 * ATLAS and OBERFLAECHE settings. vUrsprung and vFeld are flat, taken from one vertex without
 * interpolation, so a triangle reads a single paint field and can't drift into its neighbour. The
 * world position is vUrsprung + vAbUrsprung; only the second part is interpolated, and it stays as
 * small as the vehicle, which spares precision far from the world's origin. vRuhe and vRuheNormale
 * hold the shape before a joint moves it, so surface patterns stick to moving parts.
 */
const ZWISCHENWERTE = /* glsl */ `
varying vec3 vNormale, vEigenNormale, vEigen, vAbUrsprung, vZumAuge;
flat varying vec3 vUrsprung;
#ifdef TAFEL
  flat varying vec2 vFeld;
#endif
#ifdef ATLAS
  varying vec3 vAtlas;
#endif
#if OBERFLAECHE > 0
  varying vec3 vRuhe, vRuheNormale, vAchseX, vAchseY;
#endif`;

/**
 * The joint number picks four neighbouring texels, one per matrix column: joint 3 reads 12 to 15.
 * Without BEWEGT the matrix is the identity. The joint is applied first and gives vEigen, the
 * vehicle's own space, in which tail lights and self-shadow are reckoned; the model matrix then
 * leads to the world. Normals use the plain mat3, which holds for turns and even scaling but not
 * for uneven scaling. In vZumAuge the vector stands left of the matrix, which applies the
 * transpose, for a rotation the inverse, and so yields world axes.
 */
export const koerperEcken = /* glsl */ `
${gelenkGlsl}
${ZWISCHENWERTE}
attribute vec2 feld;
attribute vec3 atlas;

void main() {
  mat4 lage = gelenklage();
  mat3 drehung = mat3(modelMatrix);
  vEigen = (lage * vec4(position, 1.)).xyz;
  vEigenNormale = mat3(lage) * normal;
  vNormale = drehung * vEigenNormale;
  vUrsprung = modelMatrix[3].xyz;
  vAbUrsprung = drehung * vEigen;
  #ifdef TAFEL
    vFeld = feld;
  #endif
  #ifdef ATLAS
    vAtlas = atlas;
  #endif
  #if OBERFLAECHE > 0
    vRuhe = position;
    vRuheNormale = normal;
    vAchseX = drehung * normalize(lage[0].xyz);
    vAchseY = drehung * normalize(lage[1].xyz);
  #endif
  vec4 imBlick = modelViewMatrix * vec4(vEigen, 1.);
  vZumAuge = -imBlick.xyz * mat3(viewMatrix);
  gl_Position = projectionMatrix * imBlick;
}`;

/**
 * The order of the sum matters: sun and sky pass through nachtAus, gloss and window glow follow,
 * roehreDunkel darkens the result, then lanterns and tail lights are added. Lanterns come in world
 * coordinates, tail lights in the vehicle's own. The paint field's alpha is a mark: .25 to .75
 * means interior, from .751 glossy. A swap entry stores its mark plus one, so 2 gives glossy,
 * while the interior mark stays the original field's. By day the direct light mixes a hard step
 * and a ramp equally: .2 sunlit gives .125, .44 gives .775.
 */
export const koerperPunkte = (lichtGlsl: string) => /* glsl */ `
${lichtGlsl}
${rasterGlsl}
${farbfeldGlsl}
${selbstschattenGlsl}
${OBERFLAECHE_GLSL}
${ZWISCHENWERTE}
uniform vec3 farbe, nietFarbe, linienFarbe;
uniform float deck, einblend, mitSelbst, innenGlas, innenLicht, glanzStaerke, tauschAn, nietHeller, scheinHalb;
uniform vec4 feldTausch[64], laternen[3], schluss[4], scheinBand;
uniform vec2 schlussLicht;
uniform mat4 selbstMat;
uniform sampler2D farbfeld, nietAtlas;

const vec3 WARM = vec3(1.32, 1.1, .74), FLAMME = vec3(1., .8, .52);

// Alpha im Atlas: 1 glatt, 0,5 eine Zierlinie, 0 ein Nietkopf
vec3 mitNieten(vec3 grund) {
  #ifdef ATLAS
    if (vAtlas.z < .5) return grund;
    float a = texture(nietAtlas, vAtlas.xy).a, kopf = clamp(1. - 2. * a, 0., 1.);
    #ifdef LINIENFARBE
      grund = mix(grund, linienFarbe, a >= .5 ? 2. * (1. - a) : 0.);
    #endif
    #ifdef NIETFARBE
      grund = mix(grund, nietFarbe, kopf);
    #else
      grund = mix(grund, vec3(1.), nietHeller * kopf);
    #endif
  #endif
  return grund;
}

// Was aus den Fenstern des Hauses auf Kessel und Umlauf fällt
float fensterschein(vec3 n) {
  if (innenLicht <= 0. || scheinHalb <= 0. || vEigen.y >= scheinBand.w) return 0.;
  vec3 quelle = vec3(clamp(vEigen.x, scheinBand.x, scheinBand.y), (scheinBand.z + scheinBand.w) / 2.,
    clamp(vEigen.z, -scheinHalb, scheinHalb));
  vec3 hin = quelle - vEigen;
  if (length(hin.xz) <= .001) return 0.;
  return max(dot(n, normalize(hin)), 0.) / (1. + dot(hin, hin) / 2.25) * innenLicht * 1.6;
}

float naheLampe(vec3 n, vec3 hin, float halbwert) {
  float d = max(length(hin), .001);
  return (.3 + .7 * max(dot(n, hin / d), 0.)) / (1. + d * d / halbwert);
}

void main() {
  if (ausgeblendet(einblend)) discard;
  float seite = gl_FrontFacing ? 1. : -1.;
  vec3 n = normalize(vNormale) * seite, nl = normalize(vEigenNormale) * seite;
  vec3 blick = normalize(vZumAuge), welt = vUrsprung + vAbUrsprung;

  vec4 anstrich = vec4(farbe, 0.);
  float innen = 0.;
  #ifdef TAFEL
    anstrich = textureLod(farbfeld, vFeld, 0.);
    innen = step(.25, anstrich.a) * step(anstrich.a, .75);
    vec4 tausch = feldTausch[feldBei(vFeld)];
    if (tauschAn > .5 && tausch.a > .5) anstrich = vec4(tausch.rgb, tausch.a - 1.);
  #endif
  float glatt = step(.751, anstrich.a), ton = 1.;

  #if OBERFLAECHE > 0
    vec3 nG, tang;
    vec4 glanz;
    float riefen, matt;
    oberflaeche(int(stoffArt[feldBei(vFeld)] + .5), vRuhe, dFdx(vRuhe), dFdy(vRuhe), vRuheNormale, n, vAchseX, vAchseY,
      glatt, ton, nG, tang, glanz, riefen, matt);
    if (matt > .5) n = nG;
  #endif
  vec3 grund = mitNieten(anstrich.rgb * ton);

  float schatten = schattenWelt(vUrsprung, vAbUrsprung, .0002);
  if (mitSelbst > .5) schatten = max(schatten, selbstschatten(selbstMat, vEigen, nl));
  float tag = smoothstep(-.02, .08, sonne.y);
  float besonnt = max(dot(n, sonne), 0.) * (1. - schatten);
  float direkt = mix(1., mix(smoothstep(.34, .44, besonnt), clamp(1.25 * besonnt, 0., 1.), .5), tag);
  vec3 ringsum = mix(bodenLicht, himmelLicht, .5 + .5 * n.y);
  vec3 c = grund * (lichtFarbe * (mix(.25, .72, direkt) + .15 * max(dot(n, blick), 0.)) + ringsum * .5);
  #if OBERFLAECHE > 0
    if (glanz.x > 0.) {
      float inSonne = (1. - schatten) * tag * step(0., dot(n, sonne));
      c += lichtFarbe * ofSpiegel(nG, tang, blick, sonne, glanz, riefen, ton, grund) * inSonne;
      c += ofSchein(nG, blick, vEigen.y, glanz, grund, himmelLicht, bodenLicht);
    }
  #endif
  c = nachtAus(c, welt);

  float lack = pow(max(dot(n, normalize(sonne + blick)), 1e-4), 40.) * (1. - schatten) * tag;
  c += lichtFarbe * smoothstep(.30, .45, lack) * glanzStaerke * glatt;
  c = mix(c, grund * WARM * 1.15, innenLicht * innen);
  bool deckend = deck > .99;
  if (deckend && innen < .5) c += grund * WARM * fensterschein(nl);
  float schimmer = innenLicht * innenGlas;
  c = mix(c, vec3(1., .80, .48) * .85, .5 * schimmer);
  #if OBERFLAECHE > 0
    c += ofMond(nG, n, tang, blick, glanz, riefen, ton, grund);
  #endif
  c = roehreDunkel(c, lichtFarbe, welt);

  // Erst nach der Röhre: Die eigenen Lampen leuchten auch im Tunnel.
  for (int i = 0; i < 3; i++) {
    if (!deckend || laternen[i].w < .005) continue;
    vec3 hin = laternen[i].xyz - vUrsprung - vAbUrsprung;
    c += grund * FLAMME * naheLampe(n, hin, 1.5) * laternen[i].w * 1.2;
    #if OBERFLAECHE > 0
      if (glanz.x > 0. && dot(n, hin) > 0.) c += FLAMME * laternen[i].w * 1.1 / (1. + dot(hin, hin) / 6.)
        * ofSpiegel(nG, tang, blick, normalize(hin), glanz, riefen, ton, grund);
    #endif
  }
  for (int i = 0; i < 4; i++) {
    if (!deckend || schluss[i].w < .5 || schlussLicht.y < .005) continue;
    c += grund * vec3(1., .1, .05) * naheLampe(nl, schluss[i].xyz - vEigen, .64) * schlussLicht.y * .7;
  }
  gl_FragColor = vec4(insBild(c, welt), mix(deck, max(deck, .55), schimmer));
}`;
