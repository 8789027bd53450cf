// Der Boden: Wiesen, Felder in Streifen, Wald, Fels, Orte, Schnee und Wasser, alles aus wenigen Werten je Ecke.
// Das Feldmuster ist dasselbe wie in `welt/feldmuster`.
import { DoubleSide, FrontSide, ShaderMaterial } from "three";
import { MUSTER_M } from "../../welt/feldmuster";
import { HAUSRASTER_M, STRASSEN_SPALTE, STRASSEN_ZEILE } from "../../welt/kachelbewuchs";
import { luftU } from "../licht/lichtwerte";
import { augeGlsl, luftGlsl } from "../licht/luft";
import { bahnlichtGlsl, bahnlichtU, zufallGlsl } from "../licht/shaderbibliothek";
import { freiGlsl, freiU } from "./bewuchsstoff";
import { jahresU } from "./jahresfarben";
import { spiegelU } from "./spiegel";

export const bodenMaterial = new ShaderMaterial({
  uniforms: { ...bahnlichtU, ...luftU, ...jahresU, ...spiegelU, ...freiU, wasserZeit: { value: 0 } },
  vertexShader: /* glsl */ `
attribute vec4 land; attribute vec2 saum; varying vec4 vL; varying vec2 vS, vP; varying vec3 vN, vR, vW; varying float vY;
${augeGlsl}
void main(){ vL = land; vS = saum; vN = normal; vec4 b = modelViewMatrix * vec4(position, 1.); vR = abAuge(b);
  vP = mod(modelMatrix[3].xz, ${MUSTER_M.toFixed(1)}) + position.xz; vY = position.y + modelMatrix[3].y; vW = (modelMatrix * vec4(position, 1.)).xyz; gl_Position = projectionMatrix * b; }`,
  fragmentShader: /* glsl */ `
varying vec4 vL; varying vec2 vS, vP; varying vec3 vN, vR, vW; varying float vY;
uniform vec3 wieseF, laubF, nadelF, feldF[4]; uniform float schneeG, spiegelAb, spiegelAn, spiegelHoehe, wasserZeit; uniform sampler2D spiegelBild; uniform vec2 bildMass;
${zufallGlsl}${luftGlsl}${bahnlichtGlsl}${freiGlsl}
vec3 wasserfarbe(vec3 r, float d, float tief){
  vec3 v = r / d; float t = wasserZeit;
  float s = wolke(vec2(vP.x * .9 + vP.y * .2 + t * .5, vP.y) / vec2(70., 16.)) * .6 + wolke((vP + vec2(t * .8, t * .3)) / vec2(23., 6.)) * .4;
  float f = .25 + .65 * pow(1. - max(-v.y, 0.), 6.);
  vec3 grund = mix(vec3(.16, .36, .42), vec3(.25, .46, .50), s) * mix(bildSchatten, bildLicht, .75);
  grund = mix(grund, grund * vec3(1.25, 1.2, 1.02), 1. - smoothstep(0., 9., tief));
  vec3 c = mix(grund, himmel(normalize(vec3(v.x, -v.y + .10 + .10 * s, v.z))), mix(.35, f, .55));
  if (spiegelAn > .5 && abs(vY - spiegelHoehe) < 2.5) {
    vec2 q = gl_FragCoord.xy / bildMass; float u = (s - .5) * (.02 + .05 * smoothstep(0., 400., d));
    vec3 bild = .5 * (texture2D(spiegelBild, clamp(q + vec2(u * .25, u), .002, .998)).rgb + texture2D(spiegelBild, clamp(q + vec2(-u * .3, u * .4 + .012), .002, .998)).rgb);
    c = mix(mix(grund, himmel(normalize(vec3(v.x, .2, v.z))), .35), bild, clamp(f * .95, 0., .78)); }
  return mix(c, c * 1.07, smoothstep(.55, .62, s)); }
void main(){
  if (vY < spiegelAb) discard;
  vec3 n = normalize(vN); float steil = 1. - n.y, d = length(vR), flach = max(.04, -vR.y / d + steil), px = d * .0008 / flach, lx = d * .0009 / sqrt(flach);
  vec2 p = mod(vP, ${MUSTER_M.toFixed(1)});
  float r1 = wolke(p / 37.), r2 = wolke(p / 160. + 7.), r3 = wolke(p / 9. + 3.), rand = (r1 - .5) * .34 + (r3 - .5) * .22 * (1. - smoothstep(500., 1600., d)), fern = smoothstep(300., 2500., d);
  vec3 g = wieseF * (.93 + .10 * r2 + .06 * smoothstep(.45, .55, r1) * (1. - fern)); g = mix(g, g * vec3(1.08, 1.03, .84), smoothstep(.4, .7, r2) * .7);
  float st = wolke(vec2(p.x * .8 + p.y * .3, p.y * 1.1 - p.x * .2) / vec2(3.4, .9)), halme = 1. - smoothstep(60., 260., d); g *= 1. + .03 * (smoothstep(.50, .62, st) - .4) * halme;
  // Felder: Streifen je Flur, in der Ferne ruhiger
  vec2 q = p + 46. * vec2(sin(p.y / 410.), sin(p.x / 530.)); q = mat2(.83, -.56, .56, .83) * q; vec2 flur = floor(q / vec2(620., 540.)); float hf = fract(flur.x * .6180 + flur.y * .3820 + .13); if (hf > .5) q = q.yx;
  float reihe = floor(q.y / 64.), hr = zufall(vec2(reihe, hf * 91.)), spalte = floor((q.x + hr * 300.) / (190. + 120. * hr)), h = zufall(vec2(reihe + .5, spalte + hf * 37.));
  vec3 f = h < .28 ? feldF[0] : h < .42 ? feldF[1] : h < .62 ? feldF[2] : h < .72 ? feldF[3] : g;
  float rain = abs(fract(q.y / 64.) - .5) * 64.; f *= 1. - .10 * smoothstep(31.3, 31.7, rain) * (1. - smoothstep(.6, 5., px));
  f *= .96 + .07 * r1; f *= 1. - (h < .62 ? .032 * r3 : 0.) * (1. - smoothstep(.03, .2, px)) * smoothstep(.2, .8, abs(fract(q.y / .8 + .25 * r3) - .5) * 2.);
  f = mix(f, mix(g, feldF[2], .25), smoothstep(8., 70., px)); f *= 1. + .022 * (smoothstep(.45, .67, st) - .4) * halme;
  g = mix(g, f, smoothstep(.47, .53, vL.z + rand) * (1. - smoothstep(.04, .12, steil)));
  // Ort: Gärten und Höfe zwischen Straßen, aus der Ferne Dächer
  float ortig = smoothstep(.45, .55, vL.w + rand); vec2 gasse = abs(mod(p, vec2(${(HAUSRASTER_M * STRASSEN_SPALTE).toFixed(1)}, ${(HAUSRASTER_M * STRASSEN_ZEILE).toFixed(1)})) - ${(HAUSRASTER_M / 2).toFixed(1)});
  float ge = min(gasse.x, gasse.y), hof = smoothstep(.60, .64, wolke(p / 13. + 31.) * .65 + wolke(p / 5.) * .35) * (1. - smoothstep(13., 19., ge)), gw = lx + .08;
  vec3 ort = mix(wieseF * vec3(1.0, 1.02, .92), vec3(.80, .75, .64), hof * .6); ort *= .97 + .06 * r3;
  ort = mix(ort, vec3(.83, .78, .68) * (.96 + .06 * r3), 1. - smoothstep(3.4 - gw, 3.4 + gw, ge)); ort = mix(ort, vec3(.70, .66, .58), (1. - smoothstep(.14, .14 + gw, abs(ge - 3.5))) * (1. - smoothstep(.2, .8, px)));
  float dach = zufall(floor(p / 25.6)); ort = mix(ort, dach < .36 ? vec3(.62, .41, .33) : dach < .5 ? vec3(.87, .83, .74) : ort, smoothstep(3300., 4200., d) * (1. - smoothstep(9., 40., px)));
  ort = mix(ort, mix(wieseF, vec3(.66, .52, .44), .45), smoothstep(9., 40., px)); g = mix(g, ort, ortig);
  // Wald
  vec3 wald = mix(mix(laubF, nadelF, .5), nadelF, smoothstep(500., 1300., vY));
  wald *= .86 + .10 * smoothstep(.35, .65, r1) + .15 * smoothstep(.3, .7, mix(r3, wolke(p / 21. + vY / 30.), fern)) * (1. - .5 * smoothstep(2500., 9000., d)) + .06 * r2;
  float wa = smoothstep(.46, .54, vL.x + rand), licht = freierBlick(vR, 12.);
  // Unter Bäumen liegt Schatten; im freien Blick zum Zug ist der Wald eine Lichtung.
  wald *= mix(1., .74, (1. - smoothstep(900., 2200., d)) * licht); g = mix(g, wald, wa * mix(.12, 1., licht));
  vec3 alm = mix(wieseF, vec3(.62, .62, .44), .55); g = mix(g, alm * (.92 + .16 * r2), smoothstep(1500., 2100., vY + 200. * r2) * (1. - wa));
  // Fels in leicht geneigten Schichten
  float ho = p.x * .7 + p.y * .7, sg = vY + 60. * wolke(vec2(ho / 420., vY / 300.)) + ho * .10;
  float schicht = wolke(vec2(ho / 300., sg / 17.)) * .6 + wolke(vec2(ho / 110., sg / 55. + 4.)) * .4;
  vec3 fels = mix(vec3(.60, .585, .56), vec3(.715, .69, .635), smoothstep(.30, .70, schicht)) * (.96 + .07 * wolke(vec2(ho / 14., sg / 160.)));
  float kluft = wolke(vec2(ho / 7., vY / 2.3)) * .6 + wolke(vec2(ho / 2.1, vY / .9)) * .4; fels *= 1. + (smoothstep(.3, .62, kluft) - .55) * .16 * (1. - smoothstep(120., 700., d));
  float felsig = max(vL.y * .72 * smoothstep(.03, .14, steil), smoothstep(.20, .42, steil + (r1 - .5) * .10 - .10 * wa + .06 * smoothstep(1500., 2500., vY)));
  g = mix(g, fels, smoothstep(.46, .52, felsig + rand * .5));
  g *= 1. - .13 * smoothstep(.48, .68, wolke(p / 1700. + 3.3) * .75 + r2 * .25) * smoothstep(250., 900., d) * (1. - nacht); // Wolkenschatten
  g = mix(g, vec3(.94, .95, .96), smoothstep(-120., 120., vY - schneeG + (r2 - .5) * 260. - steil * 700.));
  // Am Gleis und am Ufer
  float feldweg = abs(vS.y - 31. - 3. * sin(p.x / 90.)), wb = lx + .05;
  float weg = (1. - smoothstep(1.5 - wb, 1.5 + wb, feldweg)) * step(vS.y, 120.) * (1. - smoothstep(.02, .07, steil)) * (1. - wa) * step(vS.x, -8.) * (1. - smoothstep(1.5, 6., px)) * (1. - ortig) * smoothstep(.46, .5, wolke(p / 640. + 5.));
  g = mix(g, vec3(.84, .78, .66) * (.95 + .08 * r3), weg * (.9 - .5 * (1. - smoothstep(.25, .25 + wb, feldweg))));
  g = mix(g, g * vec3(.93, .95, .88), (1. - smoothstep(9., 17., vS.y)) * (.6 + .4 * r3));
  float ufer = vS.x + (r3 - .5) * 2.4; g = mix(g, mix(wieseF * vec3(.92, .98, .8), vec3(.80, .76, .64), smoothstep(-3.4, -1.2, ufer)), smoothstep(-9., -3., ufer) * (1. - smoothstep(.3, .6, steil)));
  float schatten = imSchatten(vW, .0002); vec3 c = beleuchte(g, n, schatten);
  c += lampeKegel(g, vW, .0002) * vec3(.34, .30, .30);
  if (ufer > 0.) c = mix(c, wasserfarbe(vR, d, ufer), smoothstep(0., .4 + px, ufer));
  gl_FragColor = vec4(luft(c, vR, vY), 1.); }`,
});

export const stelleWasser = (sekunden: number): void => {
  bodenMaterial.uniforms.wasserZeit.value = sekunden % 10000;
};

/** Gespiegelt kehrt sich die Umlaufrichtung der Dreiecke um. */
export const zeigeBeideSeiten = (an: boolean): void => {
  bodenMaterial.side = an ? DoubleSide : FrontSide;
};
