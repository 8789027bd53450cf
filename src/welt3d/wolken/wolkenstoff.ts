// Die Ballen der Wolken: Jeder entscheidet selbst, ob das Wetter ihn zeigt, und steht im Licht von Sonne, Mond und Blitz.
import { ShaderMaterial } from "three";
import { mitBlickUrsprung } from "../licht/blickursprung.ts";
import { mondRichtung } from "../licht/lichtwerte.ts";
import { SCHWELLE_SCHWANKT, WOLKEN_BIS_M } from "./ballenwahl.ts";
import { LUFTIG, wolkenlichtGlsl, wolkenlichtU } from "./wolkenlicht.ts";

/**
 * The weather drives the ballen through these values. With `turm` or `schleier` at 0 none of that
 * kind appears, since their second threshold is never below 0. Change `.value` and keep the entry
 * objects, because the stoff is built with these same entries.
 */
export const wolkenU = {
  ...wolkenlichtU,
  mond: { value: mondRichtung },
  deckt: { value: 0 },
  gross: { value: 1 },
  flach: { value: 0 },
  quell: { value: 1 },
  turm: { value: 0 },
  schleier: { value: 0 },
  dunkel: { value: 0 },
  hebung: { value: 0 },
  sichtFern: { value: 30000 },
  zeit: { value: 0 },
};

/**
 * Both shaders take in this same text, so their declarations cannot drift apart. The flat values
 * are equal at all corners of a ballen. `vWeg` runs from the eye to the point, so its length is
 * the distance. `vSaum` still has to be divided by its third part, and that happens per pixel.
 */
const WEITERGABE = /* glsl */ `
varying vec2 vUv;
varying vec3 vWeg, vSaum;
// Richtung des Ballens in seiner Wolke; Sichtbarkeit, Höhe der Basis ab dem Auge, Höhe der Wolke; seine Maße
flat varying vec3 vKoerper, vWolke;
flat varying vec4 vMass;`;

/**
 * Places one quad per ballen. At `deckt` 0.5 a swayed threshold up to 0.44 shows fully, and from
 * 0.5 on nothing. A hidden ballen goes to (2, 2, 2), outside the clip volume, and costs no pixels.
 * Visibility is taken before the field is pushed outwards, so the fading counts the unpushed
 * distance: a haufen at 8500 m has `hinaus` 2 and stands at 17,000 m, about 1.93 times as wide and
 * 1.46 times as high. Its art is its height through 4000, at most 0.45, hence the limit of 0.5. A
 * schleier turns only about the vertical.
 */
const ECKEN = /* glsl */ `
attribute vec3 iMitte, iRel;
attribute vec4 iMass;
attribute vec2 iSchwelle;
uniform vec3 wind;
uniform float deckt, gross, flach, quell, turm, schleier, hebung, zeit;
${WEITERGABE}

// Jede Wolke kommt und geht über Minuten, und ihre unteren Ballen kommen zuerst.
float sichtbarkeit(bool istSchleier, bool istTurm, float abstand) {
  float schwelle = iSchwelle.x + ${SCHWELLE_SCHWANKT} * (sin(zeit / 240. + 40. * iSchwelle.y + 17. * iSchwelle.x) + iMass.y - .5);
  float a = 1. - smoothstep(deckt - .06, deckt, schwelle);
  if (istTurm) a *= 1. - smoothstep(turm - .06, turm, iSchwelle.y);
  if (istSchleier) a *= 1. - smoothstep(schleier - .08, schleier, iSchwelle.y);
  return a * (1. - smoothstep(10500., ${WOLKEN_BIS_M}., abstand));
}

// Der Saum hängt daran, wo der Blick die Ebene durch die Wolke trifft: So dreht er sich nicht mit dem Bild.
vec3 saumlage(vec3 mitte, vec3 ecke) {
  float l = max(length(mitte), 1.);
  vec3 d = mitte / l;
  float k = 1. / max(1. + d.y, .05), tiefe = dot(ecke, d) / l;
  vec3 e1 = vec3(d.y + d.z * d.z * k, -d.x, -d.x * d.z * k);
  vec3 e2 = vec3(-d.x * d.z * k, -d.z, d.y + d.x * d.x * k);
  return vec3(vec2(dot(ecke, e1), dot(ecke, e2)) + vec2(5531., 4259.) * tiefe * iSchwelle, tiefe);
}

void main() {
  bool istTurm = iMass.z > 1.5;
  bool istSchleier = iMass.z > .5 && !istTurm;
  bool istHaufen = iMass.z < .5;
  vec3 mitte = abKamera(iMitte) + wind + vec3(0., hebung, 0.);
  float a = sichtbarkeit(istSchleier, istTurm, length(mitte.xz));
  if (a < .005) {
    gl_Position = vec4(2., 2., 2., 1.);
    return;
  }
  float weite = istTurm ? 1. : gross;
  float wuchs = weite * (1. - .5 * flach) * (istHaufen ? quell : 1.);
  // Die Kamera sieht nur den unteren Himmel: Der Rand des Feldes rückt hinaus, damit Wolken bis zum Horizont stehen.
  float hinaus = istHaufen ? 1. + dot(mitte.xz, mitte.xz) / (8500. * 8500.) : 1.;
  mitte.xz *= hinaus;
  weite *= pow(hinaus, .95);
  wuchs *= pow(hinaus, .55);
  vec3 versatz = iRel * vec3(weite, wuchs, weite);
  mat3 achsen = transpose(mat3(viewR));
  if (istSchleier) {
    vWeg = mitte + normalize(achsen[0] * vec3(1., 0., 1.)) * position.x * iMass.x;
    vWeg.y = mix(iRel.y - cameraPosition.y, mitte.y, uv.y);
  } else {
    vec3 ecke = position * vec3(1., pow(hinaus, -.4), 1.);
    // Ein Haufen ist am Rand so weich, dass seine Ballen weiter ineinandergreifen müssen.
    float durchmesser = istHaufen ? 1.25 * iMass.x + 50. : iMass.x;
    vWeg = mitte + versatz + achsen * ecke * durchmesser * weite * (1. - .2 * flach);
  }
  vUv = uv;
  vSaum = saumlage(mitte, vWeg);
  vKoerper = normalize(versatz * vec3(1., 1.7, 1.) + vec3(0., .25, 0.));
  vWolke = vec3(a, mitte.y, istTurm ? 6000. : istSchleier ? 900. : iMass.z * 4000. * wuchs);
  vMass = iMass;
  gl_Position = projectionMatrix * vMalAb(vWeg + augeAb);
}`;

/**
 * Colours one pixel of a ballen. Where `kraus` is 1, `saum` shrinks to 0.5 for a haufen and 0.8
 * for a tower, so the rim is eaten in to that share of the radius. Discarding `r2` above 1 keeps
 * `kern` from going negative before its root is taken. A schleier skips `ballen` and keeps `kern`
 * at 0.3 for the lightning. Night is mixed in before the lightning is added, otherwise it would
 * swallow the flash. With `sichtFern` 30,000 the haze begins at 6000 m; at the end alpha is halved
 * and 85 percent of the colour is sky.
 */
const PUNKTE = /* glsl */ `
uniform vec3 mond;
${WEITERGABE}${wolkenlichtGlsl}

vec4 regenschleier() {
  float streifen = .55 + .45 * wolke(vUv * vec2(26., 1.5) + vec2(9. * vMass.w, 0.)) * wolke(vec2(7. * vUv.x + 3. * vMass.w, .5));
  float a = (1. - smoothstep(.2, 1., abs(2. * vUv.x - 1.))) * smoothstep(0., .35, vUv.y) * (1. - smoothstep(.85, 1., vUv.y));
  return vec4(mix(vec3(.24, .26, .30), vec3(.32, .34, .38), vUv.y) * min(licht, .95), a * .55 * streifen);
}

vec4 ballen(bool haufen, vec3 blick, out float kern) {
  vec2 p = 2. * vUv - 1., f = vSaum.xy / max(vSaum.z, .001);
  // Dasselbe Gekräusel frisst am Saum und wirft in der Fläche Licht und Schatten.
  float kraus = .5 * wolke(f / 90.) + .32 * wolke(f / 34. + 5.1) + .18 * wolke(f / 13. + 2.3);
  float saum = 1. - (haufen ? .5 : .2) * kraus;
  float r2 = (p.x * p.x + 1.2 * p.y * p.y) / (saum * saum);
  if (r2 > 1.) discard;
  kern = 1. - r2;
  // Die Unterseite ist flach und leicht gewellt.
  float sohle = haufen ? -30. : -110.;
  float welle = wolke((vWeg.xz + cameraPosition.xz) / 210. + 5. * vMass.w) - .5;
  float hoehe = vWeg.y - vWolke.y + welle * (haufen ? 50. : 160.);
  if (hoehe < sohle) discard;

  vec3 n = normalize(vec3(p, sqrt(kern))) * mat3(viewMatrix);
  float hell = clamp(.6 + .3 * dot(vKoerper, sonne) + .2 * dot(n, sonne) + .08 * n.y + .45 * (kraus - .5), 0., 1.);
  float unten = (1. - smoothstep(sohle, .55 * vWolke.z, hoehe)) * (haufen ? mix(.6, 1., smoothstep(120., 600., vWolke.z)) : .75);
  vec3 silberrand = wolkeHell * vec3(.22, .2, .16) * pow(1. - sqrt(kern), 3.) * max(0., dot(blick, sonne));
  vec3 c = mix(wolkeSchatten * (1. - .25 * unten), wolkeHell, hell * (1. - .85 * unten)) + silberrand;
  vec3 sturm = mix(vec3(.11, .12, .15), vec3(.40, .42, .47), hell * (1. - .7 * unten)) * min(licht, .95);
  float a = smoothstep(0., haufen ? .75 : .55, kern) * .95 * smoothstep(sohle, haufen ? 35. : 130., hoehe);
  return vec4(mix(c, sturm, dunkel), a);
}

vec3 blitzlicht(bool haufen, float kern) {
  float nah = exp(-distance(vWeg + cameraPosition, blitzOrt) / mix(1800., 850., innen));
  float gluehen = mix(.7, 3.4 * kern * kern * kern * (haufen ? smoothstep(140., 480., vMass.x) : 1.), innen);
  return mix(vec3(.75, .78, .95), vec3(.85, .8, 1.), innen) * min(blitz, 1.) * (.06 * (1. - innen) + gluehen * nah);
}

void main() {
  bool haufen = vMass.z < .5, istSchleier = !haufen && vMass.z < 1.5;
  float abstand = length(vWeg), kern = .3;
  vec3 blick = vWeg / abstand;
  vec4 c;
  if (istSchleier) c = regenschleier();
  else c = ballen(haufen, blick, kern);
  float zumMond = clamp(.55 + .45 * dot(vKoerper, mond), 0., 1.);
  c.rgb = mix(c.rgb, himmel * .8 + vec3(.020, .022, .028) * mondLicht * zumMond * (1. - .7 * dunkel), nacht);
  if (blitz > 0.) c.rgb += blitzlicht(haufen, kern) * (istSchleier ? .4 : 1.);
  float fern = smoothstep(.2 * sichtFern, sichtFern, abstand);
  c.a *= (1. - .5 * fern) * vWolke.x;
  if (c.a < .01) discard;
  gl_FragColor = vec4(vorDemHimmel(c.rgb, blick, .85 * fern), c.a);
}`;

/**
 * The spread makes a new outer object around the same entries: a changed `.value` arrives, a key
 * added to `wolkenU` later does not. Because `LUFTIG` writes no depth, ballen cover each other
 * correctly only if they are drawn from far to near, the order in which `ordne` delivers them.
 */
export const wolkenStoff = mitBlickUrsprung(
  new ShaderMaterial({ ...LUFTIG, uniforms: { ...wolkenU }, vertexShader: ECKEN, fragmentShader: PUNKTE }),
);
