// Der Boden: Wiesen, Felder, Orte, Wald, Fels, Schnee und Wasser, alles aus wenigen Werten je Ecke.
import { DoubleSide, FrontSide, ShaderMaterial } from "three";
import { ABSTAND_BIT, ECKE_JE_METER, MARKE, SCHIEFER, STADT_STUFEN } from "../../welt/land/bodenecke.ts";
import { UNTER_DEM_GLEIS_M } from "../../welt/land/bodenprobe.ts";
import { GEWANN_M } from "../../welt/land/felder.ts";
import { KACHEL_PUNKTE } from "../../welt/land/landkachel.ts";
import { freiGlsl } from "../bilder/freierBlick.ts";
import { fruchtU } from "../jahreszeit/fruchttafel.ts";
import { mitBlickUrsprung } from "../licht/blickursprung.ts";
import { luftU, zeit } from "../licht/lichtwerte.ts";
import { luftGlsl } from "../licht/luft.ts";
import { MUSTER_M, rauschGlsl, rauschU } from "../licht/rauschen.ts";
import { bahnlichtGlsl, bahnlichtU } from "../licht/shaderbibliothek.ts";
import { schneeGlsl, zufallGlsl } from "../licht/shadertexte.ts";
import { schneedeckeGlsl } from "../schnee/schneedecke.glsl.ts";
import { aktiveStufe, sichtRadius } from "../stufen.ts";
import { maskenGlsl, maskenU } from "../tunnel/bodenmasken.glsl.ts";
import { bodennetzU } from "./bodennetz.ts";
import { flurGlsl } from "./flur.glsl.ts";
import { flurU } from "./flurkarte.ts";
import { jahresU } from "./jahresfarben.ts";
import { spiegelU } from "./spiegel.ts";
import { wasserGlsl } from "./wasser.glsl.ts";

/**
 * Both shaders paste in this text, so the names and types of the varyings agree; a mismatch would
 * not link. vZelle has to be flat because GLSL does not interpolate integers, and loses nothing by
 * it, since ECKEN derives it from the tile corner alone. The signed value in vBach runs through
 * zero at the middle of a stream when interpolated, instead of folding there. The dot after each
 * inserted number makes it a float literal, so MUSTER_M and sichtRadius must print as whole
 * numbers: 512 becomes 512., but 0.5 would become 0.5. and not compile.
 */
const gemeinsam = /* glsl */ `
// Wald, Fels, Acker, Ort; Stadt, Werk, Reben, Ufersaum
varying vec4 vLand, vNutzung;
// Meter ins Wasser, Meter zum Gleis; Lage im Rauschmuster; Lage ab der Ecke des Gewanns vZelle
varying vec2 vSaum, vP, vFlur;
// Meter neben der Mitte eines Bachs, am anderen Ufer negativ, und seine halbe Breite
varying vec2 vBach;
flat varying ivec2 vZelle;
// Normale, Lage ab dem Auge, Lage in der Welt
varying vec3 vN, vR, vW;
varying float vSchiefer;
const float MUSTER = ${MUSTER_M}., BAEUME_BIS = ${sichtRadius}.;
`;

/**
 * The row in bodenEcken picks the tile, the column its vertex, counted row by row. The lowest
 * ABSTAND_BIT bits of ecke.y are signed: shifting them to the top and back as int fills in the
 * sign. Above them lie the distance to the track and half the stream's width; half width 5 and 3 m
 * into the water give 2 m beside the middle. mod and floor take the tile corner, not the vertex,
 * because wrapping per vertex would tear the pattern inside a triangle. At the skirt position.y is
 * negative: -1 with a 2 m mesh drops it 3 m.
 */
const ECKEN = /* glsl */ `
// Ecke der Kachel (x, z), ihre Masche, ihre Zeile in bodenEcken
attribute vec4 kachel;
// Spalte und Reihe, bei denen das Viertel in ihr beginnt
attribute vec2 viertel;
uniform highp usampler2D bodenEcken;
${gemeinsam}
vec4 bytes(uint wort) { return vec4((uvec4(wort) >> uvec4(0, 8, 16, 24)) & 255u); }

void main() {
  vec2 imGitter = position.xz + viertel;
  uvec4 ecke = texelFetch(bodenEcken, ivec2(imGitter.y * ${KACHEL_PUNKTE}. + imGitter.x, kachel.w), 0);
  vec4 rest = bytes(ecke.w);
  uint marken = ecke.w >> 24;
  const int REST = ${32 - ABSTAND_BIT};
  vSaum = vec2(int(ecke.y << REST) >> REST, (ecke.y >> ${ABSTAND_BIT}) & ${(1 << ABSTAND_BIT) - 1}u) / ${ECKE_JE_METER}.;
  float neben = max(0., float(ecke.y >> ${2 * ABSTAND_BIT}) - vSaum.x);
  vBach = vec2((marken & ${MARKE.jenseits}u) > 0u ? -neben : neben, vSaum.x + neben);
  vLand = bytes(ecke.z) / 255.;
  vSchiefer = step(float(${SCHIEFER}), rest.z);
  vNutzung = vec4((rest.z - vSchiefer * float(${SCHIEFER})) / ${STADT_STUFEN}., min(uvec3(marken) & uvec3(${MARKE.werk}, ${MARKE.reben}, ${MARKE.ufersaum}), 1u));
  vN.xz = rest.xy / 127. - 1.;
  vN.y = sqrt(max(0., 1. - dot(vN.xz, vN.xz)));

  vec2 inKachel = imGitter * kachel.z, zelle = floor(kachel.xy / ${GEWANN_M}.);
  vP = mod(kachel.xy, MUSTER) + inKachel;
  vZelle = ivec2(zelle);
  vFlur = kachel.xy - zelle * ${GEWANN_M}. + inKachel;
  vec3 lage = vec3(kachel.x, 0., kachel.y) - urspr;
  lage += vec3(inKachel.x, uintBitsToFloat(ecke.x) + position.y * (kachel.z + 1.), inKachel.y);
  // Wo die Bäume schwinden, wächst der Waldboden zu Wipfeln.
  lage.y += float(marken & 15u) * smoothstep(.7 * BAEUME_BIS, BAEUME_BIS, distance(lage.xz, augeAb.xz));
  vR = lage - augeAb;
  vW = lage + urspr;
  gl_Position = projectionMatrix * vMalAb(lage);
}`;

/**
 * main calls istDamm and dreieckSteil before discard, because derivatives are undefined after a
 * non-uniform one. It must then fill the globals from p to schnee before any layer function reads
 * them. Later layers cover earlier ones: grass, open land, forest, alpine meadow, rock, shore,
 * snow. Water is mixed in after beleuchte, so ground light does not fall on it, and luft comes
 * last to cover both. px grows with distance and grazing view, fading detail finer than a pixel:
 * at 1000 m it is 0.8 m seen head-on, but 20 m at the lower limit .04 of flach.
 */
const PUNKTE = /* glsl */ `
uniform vec3 wieseF, laubF, nadelF;
${schneeGlsl}
${gemeinsam}${zufallGlsl}${rauschGlsl}${schneedeckeGlsl}${luftGlsl}${bahnlichtGlsl}${freiGlsl}${flurGlsl}${wasserGlsl}${maskenGlsl}

// Was jede Schicht vom Punkt wissen will: Abstand, Meter je Bildpunkt, Steilheit, Rauschen in drei Weiten, Schnee.
vec2 p;
float d, px, steil, fein, mittel, grob, schnee;

// Satt in den Senken, trockener auf den Kuppen.
vec3 grasfarbe() {
  vec3 g = wieseF * (.93 + .10 * grob);
  g = mix(g, g * vec3(1.05, 1.01, .89), smoothstep(.45, .7, grob) * .6);
  float fleck = smoothstep(.42, .62, mittel * .6 + fein * .4) * (1. - smoothstep(300., 2500., d));
  return mix(g, g * vec3(.90, .96, .93), fleck * .45);
}

// In der Ferne kennt die Seite keine Landklassen; dort entscheidet die Ecke.
float istAcker(Feld feld, float zacken) {
  float klasse = d < 4000. ? klasseBei(feld.mitte) : 255.;
  float acker = klasse <= 1. ? klasse : smoothstep(.47, .53, vLand.z + zacken);
  acker *= smoothstep(1., 1.3 + px, feld.rand + px) * smoothstep(7., 8.5, vSaum.y);
  return acker * (1. - smoothstep(.03, .08, steil)) * (1. - smoothstep(.08, .2, max(vLand.x, vLand.w)));
}

vec3 ortsfarbe(vec3 gras, Feld feld) {
  vec3 ort = gartenfarbe(gras, feld, vNutzung.x, px, fein);
  vec3 schlacke = mix(vec3(.52, .49, .44), mix(gras, KIES, .25), smoothstep(.32, .58, mittel * .5 + fein * .5));
  ort = mix(ort, schlacke, smoothstep(.4, .6, vNutzung.y));
  ort = mix(gras, ort, smoothstep(8., 10., vSaum.y));
  // Wo keine Häuser mehr stehen, sieht man Dächer.
  float los = zufall(floor(p / 25.6));
  vec3 daecher = los < .36 ? vec3(.62, .41, .33) : los < .5 ? vec3(.87, .83, .74) : ort;
  daecher = mix(daecher, mix(wieseF, vec3(.66, .52, .44), .45), smoothstep(9., 40., px));
  return mix(ort, daecher, smoothstep(.8 * BAEUME_BIS, 1.2 * BAEUME_BIS, d));
}

vec3 offenesLand(vec3 gras, float zacken, out float bewachsen) {
  Feld feld = feldBei(vZelle, vFlur);
  float eben = 1. - smoothstep(.04, .12, steil), acker = istAcker(feld, zacken);
  vec3 g = mix(gras, wiesenfarbe(gras, feld, px, fein), eben * (1. - smoothstep(30., 160., px)));
  g *= 1. - .08 * (1. - smoothstep(.6, 2., feld.rand)) * (1. - smoothstep(.6, 5., px)) * eben;
  if (acker > 0.) {
    vec3 frucht = ackerfarbe(gras, feld, px, fein) * (.96 + .07 * mittel);
    g = mix(g, frucht, acker * (1. - .7 * smoothstep(20., 160., px)));
  }
  if (vNutzung.z > .1) g = mix(g, rebfarbe(gras, feld, vW.y, px), smoothstep(.4, .6, vNutzung.z + zacken));
  float ort = smoothstep(.47, .53, vLand.w + .4 * zacken) * (1. - smoothstep(.3, .7, vNutzung.w));
  if (ort > 0.) g = mix(g, ortsfarbe(gras, feld), ort);
  bewachsen = 1. - max(.7 * acker, .8 * ort);
  return g;
}

// Moospolster, Kraut und Streu, dazwischen fällt Sonne durch die Kronen. Im Herbst liegt das Laub.
vec3 waldboden(vec3 gras, float nadel) {
  float nah = 1. - smoothstep(.8, 4., px);
  float polster = mix(.5, wolke(p / 2.7 + 11.), nah);
  float kraut = mix(.5, wolke(p / .9 + 5.), nah);
  vec3 moos = mix(gras, vec3(.42, .55, .30), .6) * .92;
  vec3 streu = mix(vec3(.55, .47, .32), vec3(.70, .50, .27), float(jz == HERBST) * (1. - .6 * nadel));
  vec3 boden = mix(moos, streu, .75 * smoothstep(.5, .6, .5 * fein + .3 * polster + .2 * mittel));
  boden = mix(boden, nadelF * 1.15, .55 * smoothstep(.56, .62, .65 * (1. - polster) + .35 * kraut));
  return boden * (.92 + .16 * smoothstep(.45, .6, .5 * mittel + .5 * polster));
}

// Unter den Bäumen Schatten und Streu, in der Ferne ihre Wipfel; im freien Blick zum Zug eine Lichtung.
vec3 waldfarbe(vec3 gras) {
  float nadel = mix(.5, 1., smoothstep(500., 1300., vW.y));
  nadel = mix(nadelBei(vW.xz), nadel, smoothstep(.8 * BAEUME_BIS, BAEUME_BIS, d));
  float kronen = mix(fein, wolke(p / 23. + vW.y / 30.), smoothstep(300., 1500., d));
  vec3 wald = verschneiteKronen(mix(laubF, nadelF, .25 + .75 * nadel), schnee * (.8 + .4 * kronen));
  float flecken = smoothstep(.35, .65, mix(mittel, grob, smoothstep(900., 3500., d)));
  wald *= .90 + .10 * flecken + .12 * (smoothstep(.3, .7, kronen) - .3) * (1. - smoothstep(1500., 7000., d));
  vec3 boden = waldboden(gras, nadel);
  wald = mix(boden, wald, smoothstep(120., 900., d));
  vec3 lichtung = mix(gras * .94, boden, smoothstep(.4, .75, fein) * .7);
  return mix(lichtung, wald, freierBlick(vR, 12.));
}

// An der Wand hält sich Schnee nur auf Bändern und in Rinnen; von weitem sieht man beides zugleich.
float blankerFels(float fels) {
  float band = wolke(vec2((p.x + p.y) * .7 / 45., vW.y / 8.)) * .65 + wolke(p / 21. + vW.y / 60.) * .35;
  float blank = mix(smoothstep(.44, .56, band), .5, smoothstep(1.5, 8., px));
  return fels * blank * smoothstep(.2, .5, steil);
}

// In leicht geneigten Schichten, senkrecht zerklüftet; Schiefer ist dunkler und steil gestellt.
vec3 felsfarbe() {
  float quer = p.x * .7 + p.y * .7;
  float lage = vW.y + 60. * wolke(vec2(quer / 420., vW.y / 300.)) + quer * mix(.10, .55, vSchiefer);
  float schicht = wolke(vec2(quer / 300., lage / 17.)) * .6 + wolke(vec2(quer / 110., lage / 55. + 4.)) * .4;
  vec3 fels = mix(vec3(.60, .585, .56), vec3(.715, .69, .635), smoothstep(.30, .70, schicht));
  fels = mix(fels, fels * vec3(.74, .735, .75), vSchiefer);
  fels *= .96 + .07 * wolke(vec2(quer / 14., lage / 160.));
  // Pfeiler und Rinnen der Wand, in zwei Weiten: hell, wo sie vorspringen, dunkel in der Tiefe.
  float rinne = wolke(vec2(p.x / 46., p.y / 46. + lage / 190.)) * .6 + wolke(vec2(p.y / 15., p.x / 15. + lage / 70.)) * .4;
  fels *= mix(vec3(.84, .82, .79), vec3(1.09, 1.06, .98), smoothstep(.40, .50, rinne));
  float kluft = wolke(vec2(p.x / 5., p.y / 5. + lage / 9.)) * .55 + wolke(vec2(quer / 9., lage / 1.3)) * .45;
  float riss = 1. - smoothstep(0., .035, abs(kluft - .45));
  return fels * (1. + (.16 * (step(.45, kluft) - .5) - .2 * riss) * (1. - smoothstep(150., 800., d)));
}

// Der Blick streift die Halme, bevor er den Boden trifft: 0 am Grund, 1 an der Spitze.
float halme(vec3 v, float hoch) {
  float trifft = 0.;
  #if GRAS > 0
  vec2 schritt = v.xz / v.y * hoch / float(GRAS);
  for (int k = 1; k <= GRAS; k++) {
    float t = float(k) / float(GRAS);
    vec2 q = p + schritt * float(k);
    if (wolke(q * 4.3) * .72 + wolke(q * 1.1 + 9.) * .42 > .52 + .44 * t) trifft = t;
  }
  #endif
  return trifft;
}

// Wie steil das Dreieck selbst liegt: An Fuß und Krone einer Wand sind die Normalen der Ecken flacher. Ganz senkrecht steht
// nur die Schürze der Kachel.
float dreieckSteil() {
  vec3 quer = cross(dFdx(vR), dFdy(vR));
  float s = 1. - abs(quer.y) / max(length(quer), 1e-9);
  return s * step(s, .97);
}

// Damm und nicht gesprengt ist, was ganz unter dem Gleis liegt oder dorthin abfällt: So jäh wächst sonst kein Abstand.
bool istDamm() {
  vec3 a = dFdx(vR), b = dFdy(vR);
  vec2 abstand = vec2(dFdx(vSaum.y), dFdy(vSaum.y));
  vec2 bergauf = vec2(a.y * b.z - b.y * a.z, b.y * a.x - a.y * b.x);
  vec2 vomGleis = vec2(abstand.x * b.z - abstand.y * a.z, abstand.y * a.x - abstand.x * b.x);
  float waechst = length(vomGleis) / max(abs(a.x * b.z - b.x * a.z), 1e-9);
  if (waechst < .05) return abs(vSaum.y - ${UNTER_DEM_GLEIS_M}.) < .1;
  return waechst > 1.5 && dot(bergauf, vomGleis) < 0.;
}

void main() {
  bool damm = istDamm();
  float wand = dreieckSteil(), ufer = uferabstand(wasserkante(vSaum.x, vBach));
  if (vW.y < spiegelAb || weichtDerBahn(vW) || (imSchnitt(vW) && schnittRaster() < schnittAn)) discard;
  vec3 n = normalize(vN);
  steil = 1. - n.y;
  d = length(vR);
  float flach = max(.04, -dot(n, vR) / d);
  px = d * .0008 / flach;
  p = mod(vP, MUSTER);
  fein = wolke(p / 9. + 3.);
  mittel = wolke(p / 37.);
  grob = wolke(p / 160. + 7.);
  schnee = schneedecke(vW.y, grob, mittel);
  float zacken = (mittel - .5) * .34 + (fein - .5) * .22 * (1. - smoothstep(500., 1600., d));
  float wald = smoothstep(.46, .54, vLand.x + zacken);
  float steilgenug = steil + (mittel - .5) * .12 + (grob - .5) * .1 - .12 * wald + .06 * smoothstep(1500., 2500., vW.y);
  // Böschungen der Bahn und die Erde über ihren Tunneln sind mit Rasen belegt; was steiler ist, hat sie aus dem Fels gesprengt.
  if (vSaum.y < 75.) {
    float gesprengt = smoothstep(.33, .41, max(steil, wand) + .1 * (wolke(vec2(p.x + p.y, vW.y) / 13.) - .5));
    // In einer Felswand ist es auch ringsum steil, an der Ecke eines Dammes nicht.
    if (damm) gesprengt *= smoothstep(.15, .2, steil);
    steilgenug += (1. - smoothstep(45., 75., vSaum.y)) * mix(-.12, .2, gesprengt);
  }
  float fels = max(vLand.y * .72 * smoothstep(.03, .14, steil), smoothstep(.16, .36, steilgenug));
  fels = smoothstep(.46, .52, fels + zacken * .5);

  vec3 gras = grasfarbe(), g = gras;
  float bewachsen = 1.;
  if (wald < 1. && fels < 1. && ufer < 3. && d < 16000.) g = offenesLand(gras, zacken, bewachsen);
  if (wald > 0.) g = mix(g, waldfarbe(gras), wald);
  vec3 alm = mix(wieseF, vec3(.62, .62, .44), .55) * (.92 + .16 * grob);
  g = mix(g, alm, smoothstep(1500., 2100., vW.y + 200. * grob) * (1. - wald));
  if (fels > 0.) g = mix(g, felsfarbe(), fels);
  g = mix(g, g * vec3(.88, .90, .84), (1. - smoothstep(7., 16., vSaum.y)) * (.55 + .45 * fein));
  if (ufer > -8. && ufer < 0.) g = mitUfer(g, p, ufer, fein, fels);

  if (schnee > 0. && fels > 0.) schnee *= 1. - .9 * blankerFels(fels);
  float wuchs = (1. - smoothstep(70., 150., d)) * bewachsen * (1. - fels) * (1. - smoothstep(-2.5, -1.5, ufer));
  if (GRAS > 0 && wuchs > .01 && flach > .05) {
    wuchs *= .3 + .7 * smoothstep(.38, .66, wolke(p / 5.3));
    g *= 1. + wuchs * (halme(vR / d, .34 * (1. - .7 * schnee)) * .17 - .04);
  }
  g = mix(g, schneefarbe(grob, mittel), schnee * (1. - .8 * wald * (1. - fels) * smoothstep(250., 900., d)));
  float wolkenschatten = smoothstep(.48, .68, wolke(p / 1700. + 3.3) * .75 + grob * .25) * smoothstep(250., 900., d);
  g *= 1. - .13 * wolkenschatten * (1. - nacht) * (1. - bewoelkung);

  vec3 c = nachtImBild(beleuchte(g, n, imSchatten(vW, .0002)), vW);
  c += lampeKegel(g, vW, .0002) * vec3(.34, .30, .30);
  if (ufer > 0.) c = mix(c, wasserfarbe(vR, d, ufer), smoothstep(0., .4 + px, ufer));
  gl_FragColor = vec4(luft(c, vR, vW.y), 1.);
}`;

/**
 * Spreading copies the entries but keeps the same value objects, so a new value set in one of the
 * shared tables reaches this shader without touching the material. If two tables used the same
 * name, the later one would win. bodennetzU brings in the texture that ECKEN reads its vertices
 * from. ECKEN uses urspr, augeAb and vMalAb without declaring them, so it does not compile as a
 * bare ShaderMaterial. GRAS is fixed when the module loads and sets the steps in halme: 4, 2 or
 * none. At 0 the #if also removes the division by GRAS.
 */
export const bodenMaterial = mitBlickUrsprung(
  new ShaderMaterial({
    uniforms: {
      ...bahnlichtU,
      ...luftU,
      ...jahresU,
      ...rauschU,
      ...spiegelU,
      ...flurU,
      ...bodennetzU,
      ...fruchtU,
      ...maskenU,
      wasserZeit: zeit,
    },
    defines: { GRAS: { voll: 4, handy: 2, spar: 0 }[aktiveStufe] },
    vertexShader: ECKEN,
    fragmentShader: PUNKTE,
  }),
);

/** Gespiegelt kehrt sich die Umlaufrichtung der Dreiecke um. */
export const zeigeBeideSeiten = (an: boolean): void => {
  // With FrontSide the mirrored ground would be culled as back faces. three reads side when it
  // draws, so set it before the mirrored pass and call this again with false afterwards; otherwise
  // the normal view keeps drawing the far sides of slopes and skirts too. The setting stays on the
  // one shared material and therefore applies to every mesh that uses it. Shading in main does not
  // depend on the side facing the camera, because n comes from the interpolated vN and not from
  // the winding.
  bodenMaterial.side = an ? DoubleSide : FrontSide;
};
