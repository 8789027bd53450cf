// Färbt die Tafeln: Bild, Sockel und Dachschnee, dann Sonne, Nacht, Fenster, Laterne und Dunst.
import { lichtGlsl, schneeGlsl } from "../../licht/shadertexte.ts";
import { tafelGlsl } from "./bildecken.glsl.ts";

/**
 * Shared by both pixel shaders. `inSchicht` turns the picture upside down for the layer and clamps
 * first, so points in the base do not read beyond the edge. `bildstufe` uses derivatives and
 * therefore has to run before any branch or discard that differs between neighbouring pixels. With
 * 4 texels per pixel across and 2 along, it takes the larger of 3 and 2, hence level 1.58. In
 * `ganzOderGarNicht` an alpha of .3 survives in surroundings of .2, where the threshold is .24,
 * but not in surroundings of .3, where it is .36.
 */
const LESEN = /* glsl */ `
uniform mediump sampler2DArray feld;
${tafelGlsl}
// platz: Schicht und der Anteil von Breite und Höhe, den das Bild in ihr füllt
vec3 inSchicht(vec2 p, vec3 platz) { return vec3(clamp(vec2(p.x, 1. - p.y), 0., 1.) * platz.yz, platz.x); }

// Die Tafeln schauen zur Kamera: Eine Bildstufe für beide Richtungen genügt und spart das schräge Filtern.
float bildstufe() {
  vec2 punkte = vec2(textureSize(feld, 0).xy) * vPlatz.yz;
  float quer = length(dFdx(vBild) * punkte), hoch = length(dFdy(vBild) * punkte);
  return log2(max(max(quer, hoch) * .75, min(quer, hoch)));
}

// Ohne Kantenglättung gilt ganz oder gar nicht. Zweige und Speichen sind schmaler als ein Bildpunkt und zerfielen zu
// Krümeln; darum zählt Feines gegen seine Umgebung.
float ganzOderGarNicht(float alpha, vec2 p, float stufe) {
  const float EIN_HAUCH = .09, HEBT_SICH_AB = 1.2;
  if (alpha < EIN_HAUCH || alpha >= .5) return step(.5, alpha);
  return step(HEBT_SICH_AB * textureLod(feld, inSchicht(p, vPlatz), max(stufe, 0.) + 2.7).a, alpha);
}
`;

/** Für die Tiefenkarten zählt nur der Umriss. */
export const SCHATTENPUNKTE = /* glsl */ `
${LESEN}
void main() {
  float stufe = bildstufe();
  vec2 p = vec2(vBild.x, vArt.x > 0. ? max(vBild.y, vKasten.w + .012) : vBild.y);
  if (ganzOderGarNicht(textureLod(feld, inSchicht(p, vPlatz), stufe).a, p, stufe) < .5) discard;
  gl_FragColor = vec4(1.);
}`;

/**
 * `stufe` must be set before the first read, since reading, roof snow, coverage and windows rely
 * on it. `liesTag` divides the coverage back out: .3 at alpha .5 becomes .6, and the floor of .004
 * avoids a division by zero. Coverage is settled before the lighting, so discarded pixels skip the
 * shadow lookups. Windows are mixed in after `nachtAus`, or the night would darken them too; the
 * lamp adds to the unshaded picture colour.
 */
export const BILDPUNKTE = /* glsl */ `
uniform mediump sampler2DArray feldNacht, feldDach;
uniform vec3 lichtFarbe, laubF, nadelF;
${LESEN}${lichtGlsl}${schneeGlsl}
// Einmal für alle Stapel bestimmt: So passen Tag, Nacht und Schnee zueinander.
float stufe;

vec4 zeile(int nr) { return texelFetch(bildDaten, ivec2(vNummer, nr), 0); }

// Die Farben der Tagbilder sind mit ihrer Deckung verrechnet.
vec4 liesTag(vec2 p) {
  vec4 farbe = textureLod(feld, inSchicht(p, vPlatz), stufe);
  return vec4(farbe.rgb / max(farbe.a, .004), farbe.a);
}

// Am Hang reicht ein Baum mit seinem Stamm bis zum Boden, ein Haus mit einer Mauer. Büsche tragen ihr Laub so tief, dass
// es unter ihnen als Streifen schwebte.
vec4 sockel(bool gehoelz, bool wahrzeichen) {
  vec4 farbe = vec4(0.);
  int suche = !gehoelz ? 6 : vKasten.y > 6. ? 10 : 2;
  for (int k = 0; k < suche && farbe.a < .5; k++) {
    float hoehe = gehoelz ? .002 + .005 * float(k) : .012 + .025 * float(k);
    farbe = liesTag(vec2(vBild.x, vKasten.w + hoehe));
  }
  if (gehoelz) return farbe;
  vec2 m = vec2(vBild.x, vBild.y - vKasten.w) * vKasten.xy;
  float lage = floor(m.y / .45);
  float fuge = step(fract((m.x + mod(lage, 2.) * .4) / .8), .06) + step(fract(m.y / .45), .1);
  // Unter einem Wahrzeichen setzt sich sein Fels fort; unter der Tür eines Hauses spiegelte sie sich sonst wie in Wasser.
  vec3 stein = wahrzeichen ? farbe.rgb * .62 + vec3(.12, .11, .09) : farbe.rgb * .15 + vec3(.47, .45, .40);
  return vec4(mix(stein, vec3(.32, .30, .27), min(fuge, 1.) * .5), farbe.a);
}

vec4 mitDachschnee(vec4 farbe, vec3 platz) {
  const float GRAU = 140. / 255.;
  const vec3 UMRISS = vec3(.0423, .0273, .0176);
  const vec3 SCHATTEN = vec3(.4793, .552, .6584);
  const vec3 HELL = vec3(.8714, .8963, .9301);
  if (platz.x < 0.) return farbe;
  vec2 maske = textureLod(feldDach, inSchicht(vBild, platz), stufe).rg;
  if (maske.r <= .004) return farbe;
  float ton = min(1., maske.g / maske.r);
  vec3 schnee = ton > GRAU ? mix(SCHATTEN, HELL, (ton - GRAU) / (1. - GRAU)) : mix(UMRISS, SCHATTEN, ton / GRAU);
  return vec4(farbe.a < .5 ? schnee : mix(farbe.rgb, schnee, maske.r), max(farbe.a, maske.r));
}

// Auf dem Sommerbild einer Pflanze liegt der Schnee, wo ihr Laub hell ist.
vec3 bestaeubt(vec3 laub) {
  float hell = dot(laub, vec3(.3, .59, .11));
  return mix(vec3(hell), vec3(.72, .77, .84), .12 + .75 * smoothstep(.03, .2, hell));
}

// Aus der Nähe ein scharfer Rand, aus der Ferne lassen Zweige den Himmel durch.
float deckungVon(float alpha) {
  float scharf = clamp((alpha - .5) / max(fwidth(alpha), .001) + .5, 0., 1.);
  if (GLAETTUNG == 0 || spiegelAb > -1e5) return ganzOderGarNicht(alpha, vBild, stufe);
  return mix(scharf, clamp(alpha * 1.3 - .08, 0., 1.), smoothstep(-1., .5, stufe));
}

// Mit der Entfernung gehen die Bäume in dem Ton auf, in dem der Boden den Wald hinter ihnen malt; ohne Kantenglättung
// auch Zweige, zwischen denen er durchscheint.
vec3 imWaldton(vec4 bild, bool verschneit) {
  vec3 wald = verschneiteKronen(mix(laubF, nadelF, .6), float(verschneit));
  float anteil = (verschneit ? .3 : .1) + .55 * smoothstep(100., 2200., distance(vWelt, blickAuge));
  if (GLAETTUNG == 0) anteil = max(anteil, .9 - 1.2 * bild.a);
  return mix(bild.rgb, zuLinear(wald), anteil);
}

// 0 vor dem Zug, 1 neben ihm
float nebenDemZug(bool wahrzeichen) {
  vec2 p = gl_FragCoord.xy;
  float daneben = max(max(zugRect.x - p.x, p.x - zugRect.z), zugRect.y - p.y);
  return clamp(daneben / (wahrzeichen ? zugRand.y : zugRand.x), 0., 1.);
}

// Wer sich auflöst, verliert Bildpunkte; mit Kantenglättung sind sie viermal so fein.
float aufgeloest(float deckung, float sicht) {
  if (sicht >= 1.) return deckung;
  if (GLAETTUNG == 0 || spiegelAb > -1e5) return schnittRaster() < sicht ? deckung : 0.;
  return floor(4. * deckung * sicht + schnittRaster()) / 4.;
}

// Aus der Nähe brennen einzelne Fenster, aus der Ferne glimmt das ganze Haus.
float fensterBrennt(vec3 platz, float ton) {
  float nachtstufe = stufe - 1.;
  ivec2 ganz = textureSize(feldNacht, 0).xy;
  int nr = int(clamp(floor(nachtstufe + .5), 0., min(6., floor(log2(float(max(ganz.x, ganz.y)))))));
  ivec2 punkte = max(ganz >> nr, 1);
  ivec2 punkt = min(ivec2(inSchicht(vBild, platz).xy * vec2(punkte)), punkte - 1);
  float los = texelFetch(feldNacht, ivec3(punkt, int(platz.x)), nr).a;
  los = los < .002 ? 0. : fract(los + fract(ton * 53.17));
  return mix(step(los, fensterAn), fensterAn, smoothstep(4.5, 6., nachtstufe));
}

vec3 mitFenstern(vec3 farbe, float ton) {
  vec4 licht = zeile(2);
  if (licht.x < .5 || fract(ton * 97.31) >= licht.y) return farbe;
  vec3 platz = zeile(4).xyz;
  vec3 schein = textureLod(feldNacht, inSchicht(vBild, platz), stufe - 1.).rgb;
  float hell = clamp(3. * max(schein.r, max(schein.g, schein.b)), 0., 1.);
  if (licht.z > .5 && hell > 0.) hell *= fensterBrennt(platz, ton);
  return mix(farbe, schein * vec3(1.15, 1., .78) * 1.7, hell * nacht);
}

void main() {
  float ton = vStueck.x;
  bool verschneit = vStueck.y > .5, wahrzeichen = vArt.y > .5, gehoelz = vArt.z > .5;
  stufe = bildstufe();
  // Schärfer gelesen hängen die Zweige eines Busches noch zusammen.
  if (GLAETTUNG == 0 && gehoelz) stufe -= .7;
  bool imSockel = vArt.x > 0. && vBild.y < vKasten.w;
  vec4 bild = imSockel ? sockel(gehoelz, wahrzeichen) : liesTag(vBild);
  if (verschneit && !gehoelz && !imSockel) bild = mitDachschnee(bild, zeile(5).xyz);
  if (vStueck.y > 1.5) bild.rgb = bestaeubt(bild.rgb);
  float sicht = vStueck.z * (vStueck.w > .5 ? nebenDemZug(wahrzeichen) : 1.);
  float deckung = aufgeloest(deckungVon(bild.a), sicht);
  if (deckung < .06 || vWelt.y < spiegelAb) discard;

  if (gehoelz) bild.rgb = imWaldton(bild, verschneit);
  vec3 farbe = bild.rgb * ton * lichtFarbe * (1. - .5 * imSchatten(vWelt + vZurSonne, .0002));
  farbe = nachtAus(farbe, vWelt);
  if (nacht > .01 && !gehoelz && !imSockel) farbe = mitFenstern(farbe, ton);
  if (vKegel > .002) {
    farbe += bild.rgb * vec3(1., .8, .52) * vKegel * 1.4 * (1. - imLampenSchatten(vWelt + vZurLampe, .00002));
  }
  gl_FragColor = vec4(insBild(farbe, vWelt), deckung);
}`;
