// Wiesen, Äcker, Reben und Gärten im Bodenshader. Die Teilung ist die von `feldParzelle` und `gartenart`.
import { ANBAU_BITS, FELDZEILE_M, GEWANN_M } from "../../welt/land/felder.ts";
import { GARTEN } from "../../welt/land/gaerten.ts";
import { INNENSTADT_AB, STADT_AB } from "../../welt/land/stadtgrad.ts";
import { FELDMUSTER } from "../../zeichnen/natur/feld/feldfarben.ts";
import { LOSE } from "../jahreszeit/fruchttafel.ts";
import { GEWANNE, KLASSENZELLEN } from "./flurkarte.ts";

/**
 * Writes a number as a GLSL float literal. The decimal point matters: GLSL ES does not turn an int
 * into a float by itself, so 12 has to arrive as 12.000. Values are rounded to three places, and
 * anything smaller than 0.0005 would become 0.000. Numbers used as ints in the shader, such as the
 * bit masks, the shift and the FELDMUSTER values, are therefore inserted without it.
 */
const zahl = (wert: number) => wert.toFixed(3);

/**
 * feldBei searches the 3 × 3 cells around a point for the two nearest centres; half the difference
 * of their distances is zurGrenze, so 40 m and 60 m give 10. Masking with GEWANNE - 1 wraps cells
 * onto the ring: 70 & 63 is 6, -1 & 63 is 63. This needs a power of two. The colour functions draw
 * their lots from hashZ, so a place keeps its look. reihen fades a pattern before it gets finer
 * than the pixels: rows 1.65 m apart fade from about 0.25 to 1 m per pixel. The including shader
 * must declare wolke beforehand.
 */
export const flurGlsl = /* glsl */ `
uniform highp sampler2D gewannKarte;
uniform sampler2D klassenKarte, anbauKarte, fruchtTex;
uniform float jz;

const float GEWANN = ${zahl(GEWANN_M)};
const float FELDZEILE = ${zahl(FELDZEILE_M)};
const float KLASSENZELLEN = ${zahl(KLASSENZELLEN)};
const float HERBST = 2., WINTER = 3.;
const int REIHEN = ${FELDMUSTER.reihen}, FUTTER = ${FELDMUSTER.futter}, NUR_ERDE = ${FELDMUSTER.erde}, STOPPELN = ${FELDMUSTER.stoppeln};
const vec3 ERDE = vec3(.47, .38, .29), KIES = vec3(.70, .66, .57);

float hashZ(int a, int b) {
  highp uint s = (uint(a) * 1597334677u) ^ (uint(b) * 3812015801u);
  s = s * 1103515245u + 12345u;
  s ^= s >> 16;
  s *= 2246822519u;
  s ^= s >> 13;
  return float(s & 16777215u) / 16777216.;
}

struct Feld {
  float art, rand, zurGrenze;
  // der Punkt längs und quer im Gewann, dort auch die Mitte des nächsten Gewanns; die Mitte des Feldes in der Welt
  vec2 lage, nachbar, mitte;
  ivec2 gewann;
};

// p zählt ab der Ecke der Zelle: So bleiben die Zahlen klein und die Lose dieselben wie in den Workern.
Feld feldBei(ivec2 zelle, vec2 p) {
  ivec2 hier = ivec2(floor(p / GEWANN)), naechste = hier;
  vec4 gewann = vec4(0.);
  vec2 zweites = vec2(0.);
  float erste = 1e12, zweite = 1e12;
  for (int a = -1; a <= 1; a++) {
    for (int b = -1; b <= 1; b++) {
      ivec2 nachbar = hier + ivec2(a, b);
      vec4 g = texelFetch(gewannKarte, (zelle + nachbar) & ${GEWANNE - 1}, 0);
      g.xy += vec2(nachbar) * GEWANN;
      float d = dot(p - g.xy, p - g.xy);
      if (d < erste) {
        zweite = erste;
        zweites = gewann.xy;
        erste = d;
        gewann = g;
        naechste = nachbar;
      } else if (d < zweite) {
        zweite = d;
        zweites = g.xy;
      }
    }
  }
  mat2 drehung = mat2(gewann.z, gewann.w, -gewann.w, gewann.z);
  vec2 ursprung = vec2(zelle) * GEWANN + gewann.xy;
  Feld feld;
  feld.gewann = zelle + naechste;
  feld.lage = (p - gewann.xy) * drehung;
  feld.nachbar = (zweites - gewann.xy) * drehung;
  feld.zurGrenze = (sqrt(zweite) - sqrt(erste)) / 2.;
  vec2 q = feld.lage + .37 * ursprung;
  int zeile = int(floor(q.y / FELDZEILE));
  q.x += 500. * hashZ(zeile, 3);
  vec2 mass = vec2(90. + 170. * hashZ(zeile, 7), FELDZEILE), nummer = floor(q / mass);
  vec2 abMitte = q - (nummer + .5) * mass, zumRand = mass / 2. - abs(abMitte);
  feld.art = hashZ(int(nummer.x), zeile);
  feld.rand = min(min(zumRand.x, zumRand.y), feld.zurGrenze);
  feld.mitte = ursprung + drehung * (feld.lage - abMitte);
  return feld;
}

float klasseBei(vec2 ort) {
  return floor(texelFetch(klassenKarte, ivec2(mod(floor(ort / 50.), KLASSENZELLEN)), 0).r * 255. + .5);
}

float nadelBei(vec2 ort) { return textureLod(klassenKarte, ort / (50. * KLASSENZELLEN), 0.).g; }

// Ein Auf und Ab zwischen -.5 und .5, das vergeht, ehe es flimmert; px sind die Meter je Bildpunkt.
float reihen(float m, float abstand, float px) {
  float deutlich = 1. - smoothstep(.15 * abstand, .6 * abstand, px);
  return (smoothstep(.2, .8, abs(fract(m / abstand) - .5) * 2.) - .5) * deutlich;
}

vec3 wiesenfarbe(vec3 gras, Feld feld, float px, float wellig) {
  float gemaeht = step(.45, fract(feld.art * 17.));
  // Gemähte Streifen sind heller und zeigen die Schwaden der Sense.
  vec3 wiese = gras * mix(vec3(.93, .975, .92), vec3(1.045, 1.02, .94), gemaeht);
  return wiese * (1. + gemaeht * .04 * reihen(feld.lage.y + wellig, 3.2, px));
}

int byte(float anteil) { return int(anteil * 255. + .5); }

// Was hier wächst, hängt am Ort, nicht am Fenster der Strecke. Die Zelle ist die von \`anbauzelleVon\`.
vec4 fruchtAuf(Feld feld) {
  ivec2 g = feld.gewann, versatz = ivec2(5. * vec2(hashZ(g.x + 17, g.y), hashZ(g.x, g.y + 17))) - 2;
  ivec2 anbau = ((g + versatz) >> ${ANBAU_BITS}) & ${GEWANNE - 1};
  return texelFetch(fruchtTex, ivec2(int(feld.art * ${zahl(LOSE)}), byte(texelFetch(anbauKarte, anbau, 0).r)), 0);
}

vec3 ackerfarbe(vec3 gras, Feld feld, float px, float wellig) {
  vec4 frucht = fruchtAuf(feld);
  int muster = byte(frucht.a);
  // Die Farben der Früchte sind satter als die des Landes.
  vec3 farbe = mix(frucht.rgb, gras, .16) * (.94 + .1 * fract(feld.art * 31.));
  float quer = feld.lage.y + .2 * wellig;
  if (muster == REIHEN) return mix(farbe, ERDE, .3 + .55 * reihen(quer, 1.65, px));
  if (muster == FUTTER) return farbe * (1. + .05 * reihen(quer, 4.4, px));
  float tief = muster == NUR_ERDE ? .2 : muster == STOPPELN ? .12 : .07;
  return farbe * (1. + tief * reihen(quer, .55, px) + .05 * reihen(quer, 8.8, px));
}

// Kleine Lagen zwischen Trockenmauern, die der Höhe folgen; die Zeilen laufen quer dazu.
vec3 rebfarbe(vec3 gras, Feld feld, float hoehe, float px) {
  float stufe = hoehe / 7.;
  float los = hashZ(int(floor(feld.lage.x / 28.)) + feld.gewann.x, int(floor(stufe)));
  vec3 laub = gras * vec3(.66, .82, .62);
  if (jz == HERBST) laub = mix(laub, vec3(.66, .60, .27), los * los);
  if (jz == WINTER) laub = vec3(.47, .41, .32);
  vec3 rebe = mix(laub, mix(ERDE, KIES, .4), .2 + .5 * reihen(feld.lage.x, 2.2, px)) * (.9 + .2 * fract(los * 13.));
  float mauer = (1. - smoothstep(.1, .14 + px / 9., fract(stufe))) * (1. - smoothstep(2., 6., px));
  return mix(rebe, KIES * .78, .55 * mauer);
}

// Platten, und wo eine Gasse läuft, zwischen zwei Gehwegen der dunklere Fahrdamm.
vec3 pflasterfarbe(Feld feld, float stadt, float px, float wellig) {
  vec2 mass = vec2(${zahl(GARTEN.langM)}, ${zahl(GARTEN.tiefM)});
  vec2 block = mass * ${zahl(GARTEN.gasseAlle)};
  vec2 zumBord = mass / 2. - 1.6 - abs(mod(feld.lage - mass / 2. + block / 2., block) - block / 2.);
  float imDamm = stadt > ${zahl(INNENSTADT_AB)} ? max(max(zumBord.x, zumBord.y), 3. - feld.zurGrenze) : -9.;
  float fugen = reihen(feld.lage.x, 1.1, px) + reihen(feld.lage.y, 1.1, px);
  float steine = reihen(feld.lage.x, .45, px) + reihen(feld.lage.y, .35, px);
  vec3 pflaster = mix(vec3(.69, .66, .60) * (1. - .04 * fugen), vec3(.57, .55, .51) * (1. - .08 * steine), smoothstep(0., px, imDamm));
  float rinne = (1. - smoothstep(.1, .25 + px, abs(imDamm - .1))) * (1. - smoothstep(.4, 1.5, px));
  // Bänder aus dunklerem Stein fassen die Felder des Platzes.
  vec2 zumBand = mass / 2. - abs(mod(feld.lage, mass) - mass / 2.);
  float band = (1. - smoothstep(.3, .4 + px, min(zumBand.x, zumBand.y))) * (1. - smoothstep(0., .5, imDamm));
  return pflaster * (.95 + .1 * wellig - .16 * rinne - .09 * band * (1. - smoothstep(.6, 2.5, px)));
}

// Ein Teppichbeet: Ringe aus Blumen um eine grüne Mitte, gefasst von einer niedrigen Hecke. r ist 1 an ihrem Rand.
vec3 blumenbeet(vec3 gras, vec2 lage, float r, float los) {
  vec3 rot = vec3(.77, .30, .25), gelb = vec3(.90, .77, .38), weiss = vec3(.90, .88, .82);
  vec3 aussen = los < .5 ? rot : gelb, innen = los < .25 ? gelb : los < .75 ? weiss : rot;
  vec3 blueten = r > .62 ? aussen : r > .34 ? innen : gras * .8;
  if (jz == WINTER) blueten = ERDE;
  vec3 beet = mix(gras * .66, blueten, smoothstep(.3, .5, wolke(lage * 3.7)));
  return r > .88 ? gras * vec3(.58, .70, .55) : beet;
}

// Beete, Rasen und Höfe; je städtischer, desto mehr ist Hof.
vec3 gartenfarbe(vec3 gras, Feld feld, float stadt, float px, float wellig) {
  vec2 mass = vec2(${zahl(GARTEN.langM)}, ${zahl(GARTEN.tiefM)});
  vec2 nummer = floor(feld.lage / mass);
  vec2 zumRand = mass / 2. - abs(feld.lage - (nummer + .5) * mass);
  float los = hashZ(int(nummer.x) + 31 * feld.gewann.x, int(nummer.y) + 31 * feld.gewann.y);
  float innen = smoothstep(.9, 1. + px, min(min(zumRand.x, zumRand.y), feld.zurGrenze));
  vec3 garten = gras * (.9 + .14 * fract(los * 53.));
  vec2 imBlock = mod(nummer + .5, ${zahl(GARTEN.gasseAlle)});
  bool gasse = stadt > ${zahl(INNENSTADT_AB)} && (min(imBlock.x, imBlock.y) < 1. || feld.zurGrenze < 4.5);
  bool istHof = los > ${zahl(GARTEN.hofAb)} - ${zahl(GARTEN.hofInDerStadt)} * stadt;
  if (stadt > ${zahl(STADT_AB)}) {
    vec2 mitte = (nummer + .5) * mass;
    bool zipfel = distance(mitte, feld.nachbar) - length(mitte) < 2. * ${zahl(GARTEN.rasenAbGrenzeM)};
    bool rasen = !(gasse || istHof || zipfel);
    garten = mix(pflasterfarbe(feld, stadt, px, wellig), garten, rasen ? innen : 0.);
    float beete = rasen ? ${zahl(GARTEN.beetImRasen)} : mod(nummer.y, 2.) > .5 ? ${zahl(GARTEN.beetImPflaster)} : 0.;
    float r = length((feld.lage - mitte) / vec2(${zahl(GARTEN.beetLangM)}, ${zahl(GARTEN.beetTiefM)}));
    if (!gasse && !zipfel && r < 1. && fract(los * 71.) < beete) {
      garten = mix(blumenbeet(gras, feld.lage, r, fract(los * 37.)), garten, smoothstep(.6, 2.5, px));
    }
  } else if (los < ${zahl(GARTEN.beetBis)} - ${zahl(GARTEN.beetInDerStadt)} * stadt) {
    vec3 kraut = jz == WINTER ? ERDE * 1.15 : gras * vec3(.72, .88, .7);
    float beet = reihen(feld.lage.y, ${zahl(GARTEN.reiheM)}, px);
    garten = mix(garten, mix(ERDE, kraut, .4 - .8 * beet), innen);
  } else if (istHof) {
    vec3 hof = mix(KIES, vec3(.62, .60, .56), stadt) * (.9 + .08 * fract(los * 29.) + .06 * wellig);
    garten = mix(garten, hof, smoothstep(.0, .5, innen + wellig - .5));
  }
  return mix(garten, mix(gras, mix(ERDE, KIES, .6), .35 + .6 * stadt), smoothstep(5., 18., px));
}`;
