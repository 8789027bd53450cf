// Der Boden: Wiesen, Felder in Streifen, Wald, Fels, Orte, Schnee und Wasser, alles aus wenigen Werten je Ecke.
// Das Feldmuster ist dasselbe wie in `welt/feldmuster`.
import { DoubleSide, FrontSide, ShaderMaterial } from "three";
import { MUSTER_M } from "../../welt/kachel/feldmuster";
import { gassenGlsl } from "../../welt/strassen/ortsstrassen";
import { luftU, zeit } from "../licht/lichtwerte";
import { augeGlsl, luftGlsl } from "../licht/luft";
import { rauschGlsl, rauschU } from "../licht/rauschen";
import { bahnlichtGlsl, bahnlichtU, zufallGlsl } from "../licht/shaderbibliothek";
import { aktiveStufe } from "../stufen";
import { freiGlsl, freiU } from "./bewuchsstoff";
import { jahresU, waldGlsl } from "./jahresfarben";
import { spiegelU } from "./spiegel";

export const bodenMaterial = new ShaderMaterial({
  uniforms: { ...bahnlichtU, ...luftU, ...jahresU, ...rauschU, ...spiegelU, ...freiU, wasserZeit: zeit },
  defines: { GRAS: { voll: 4, handy: 2, spar: 0 }[aktiveStufe] },
  vertexShader: /* glsl */ `
attribute vec4 land; attribute vec2 saum; varying vec4 vL; varying vec2 vS, vP; varying vec3 vN, vR, vW; varying float vY;
${augeGlsl}
void main(){ vL = land; vS = saum; vN = normal; vec4 b = modelViewMatrix * vec4(position, 1.); vR = abAuge(b);
  vP = mod(modelMatrix[3].xz, ${MUSTER_M.toFixed(1)}) + position.xz; vY = position.y + modelMatrix[3].y; vW = (modelMatrix * vec4(position, 1.)).xyz; gl_Position = projectionMatrix * b; }`,
  fragmentShader: /* glsl */ `
varying vec4 vL; varying vec2 vS, vP; varying vec3 vN, vR, vW; varying float vY;
uniform vec3 wieseF, feldF[4]; uniform float spiegelAb, spiegelAn, spiegelHoehe, wasserZeit; uniform sampler2D spiegelBild; uniform vec2 bildMass;
${zufallGlsl}${rauschGlsl}${luftGlsl}${bahnlichtGlsl}${freiGlsl}${waldGlsl}
vec3 wasserfarbe(vec3 r, float d, float tief){
  vec3 v = r / d; float t = wasserZeit;
  float s = wolke(vec2(vP.x * .9 + vP.y * .2 + t * .5, vP.y) / vec2(70., 16.)) * .6 + wolke((vP + vec2(t * .8, t * .3)) / vec2(23., 6.)) * .4;
  float f = .25 + .65 * pow(1. - max(-v.y, 0.), 6.);
  vec3 grund = mix(vec3(.16, .36, .42), vec3(.25, .46, .50), s) * mix(bildSchatten, bildLicht, .75);
  grund = mix(grund, grund * vec3(1.25, 1.2, 1.02), 1. - smoothstep(0., 9., tief));
  vec3 luftig = himmel(normalize(vec3(v.x, -v.y + .06 + .10 * s, v.z))), c = mix(grund, luftig, mix(.35, f, .55 + .3 * glut));
  if (spiegelAn > .5 && abs(vY - spiegelHoehe) < 2.5) {
    vec2 q = gl_FragCoord.xy / bildMass; float u = (s - .5) * (.02 + .05 * smoothstep(0., 400., d));
    vec3 bild = .5 * (texture2D(spiegelBild, clamp(q + vec2(u * .25, u), .002, .998)).rgb + texture2D(spiegelBild, clamp(q + vec2(-u * .3, u * .4 + .012), .002, .998)).rgb);
    c = mix(mix(grund, luftig, .35 + .3 * glut), bild, clamp(f * .95, 0., .78)); }
  return mix(c, c * 1.07, smoothstep(.55, .62, s)); }
/** Grashalme: der Blick streift sie, bevor er den Boden trifft. 0 am Grund, 1 an der Spitze */
float halme(vec2 p, vec3 v, float hoch){
  float trifft = 0.;
  #if GRAS > 0
  vec2 schritt = v.xz / v.y * hoch / float(GRAS);
  for (int k = 1; k <= GRAS; k++) { float t = float(k) / float(GRAS); vec2 q = p + schritt * float(k); if (wolke(q * 4.3) * .72 + wolke(q * 1.1 + 9.) * .42 > .52 + .44 * t) trifft = t; }
  #endif
  return trifft; }
void main(){
  if (vY < spiegelAb) discard;
  vec3 n = normalize(vN); float steil = 1. - n.y, d = length(vR), flach = max(.04, -vR.y / d + steil), px = d * .0008 / flach, lx = d * .0009 / sqrt(flach);
  vec2 p = mod(vP, ${MUSTER_M.toFixed(1)});
  float r1 = wolke(p / 37.), r2 = wolke(p / 160. + 7.), r3 = wolke(p / 9. + 3.), rand = (r1 - .5) * .34 + (r3 - .5) * .22 * (1. - smoothstep(500., 1600., d));
  float nahe = 1. - smoothstep(60., 260., d), strich = smoothstep(.50, .62, wolke(vec2(p.x * .8 + p.y * .3, p.y * 1.1 - p.x * .2) / vec2(3.4, .9))) - .4;
  // Wiese: satt in den Senken, trockener auf den Kuppen
  vec3 g = wieseF * (.93 + .10 * r2); g = mix(g, g * vec3(1.05, 1.01, .89), smoothstep(.45, .7, r2) * .6); g = mix(g, g * vec3(.90, .96, .93), smoothstep(.42, .62, r1 * .6 + r3 * .4) * .45 * (1. - smoothstep(300., 2500., d)));
  // Felder: Streifen je Flur, in der Ferne ruhiger
  vec2 q = p + 46. * vec2(sin(p.y / 410.), sin(p.x / 530.)); q = mat2(.83, -.56, .56, .83) * q; vec2 flur = floor(q / vec2(620., 540.)); float hf = fract(flur.x * .6180 + flur.y * .3820 + .13); if (hf > .5) q = q.yx;
  float reihe = floor(q.y / 64.), hr = zufall(vec2(reihe, hf * 91.)), spalte = floor((q.x + hr * 300.) / (190. + 120. * hr)), h = zufall(vec2(reihe + .5, spalte + hf * 37.));
  float rain = abs(fract(q.y / 64.) - .5) * 64. + (r3 - .5) * .8, los = fract(h * 17.), mahd = step(.45, los);
  // Gemähte Streifen sind heller und zeigen die Schwaden der Sense.
  vec3 gras = g * mix(vec3(.93, .975, .92), vec3(1.045, 1.02, .94), mahd); gras *= 1. + mahd * .035 * (1. - smoothstep(.12, .8, px)) * (smoothstep(.3, .7, abs(fract(q.y / 3.2 + .3 * r3) - .5) * 2.) - .5);
  gras = mix(gras, g, smoothstep(30., 160., px));
  vec3 f = h < .28 ? feldF[0] : h < .42 ? feldF[1] : h < .62 ? feldF[2] : h < .72 ? feldF[3] : gras;
  f *= .96 + .07 * r1; f *= 1. - (h < .72 ? .07 : 0.) * (1. - smoothstep(.05, .3, px)) * smoothstep(.2, .8, abs(fract(q.y / .8 + .25 * r3) - .5) * 2.);
  f = mix(f, mix(g, feldF[2], .25), smoothstep(8., 70., px));
  float acker = smoothstep(.47, .53, vL.z + rand) * (1. - smoothstep(.04, .12, steil));
  g = mix(mix(gras, g, smoothstep(.04, .12, steil)), f, acker); g *= 1. - .07 * smoothstep(29.4, 31.8, rain) * (1. - smoothstep(.6, 5., px)) * (1. - smoothstep(.04, .12, steil));
  g *= 1. + .035 * strich * nahe;
  // Ort: Gärten zwischen schmalen Wegen, aus der Ferne Dächer
  float ortig = smoothstep(.45, .55, vL.w + rand); vec2 gasse = ${gassenGlsl};
  float ge = min(gasse.x, gasse.y) + (r3 - .5) * .5, gw = lx + .08;
  vec3 ort = gras * mix(vec3(.96, .98, .94), vec3(1.02, 1.0, .95), step(.5, zufall(floor(p / 25.6) + 3.)) * (1. - smoothstep(2., 9., px))) * (.97 + .06 * r1);
  float strasse = 1. - smoothstep(2.1 - gw, 2.1 + gw, ge), spur = smoothstep(.35, .35 + gw, abs(ge - .1)); ort = mix(ort, vec3(.73, .69, .60) * (.95 + .08 * r3), strasse * (.62 + .28 * spur) * (1. - smoothstep(.5, 3., lx)));
  float dach = zufall(floor(p / 25.6)); ort = mix(ort, dach < .36 ? vec3(.62, .41, .33) : dach < .5 ? vec3(.87, .83, .74) : ort, smoothstep(3300., 4200., d) * (1. - smoothstep(9., 40., px)));
  ort = mix(ort, mix(wieseF, vec3(.66, .52, .44), .45), smoothstep(9., 40., px)); g = mix(g, ort, ortig);
  // Wald: aus der Nähe Wipfel, aus der Ferne eine ruhige Fläche
  float wa = smoothstep(.46, .54, vL.x + rand), licht = freierBlick(vR, 12.); vec3 wald = waldton(vY);
  wald *= .90 + .10 * smoothstep(.35, .65, mix(r1, r2, smoothstep(900., 3500., d))) + .12 * (smoothstep(.3, .7, mix(r3, wolke(p / 23. + vY / 30.), smoothstep(300., 1500., d))) - .3) * (1. - smoothstep(1500., 7000., d));
  // Unter Bäumen liegt Schatten; im freien Blick zum Zug ist der Wald eine Lichtung.
  wald *= mix(1., .74, (1. - smoothstep(400., 1300., d)) * licht); g = mix(g, wald, wa * mix(.12, 1., licht));
  vec3 alm = mix(wieseF, vec3(.62, .62, .44), .55); g = mix(g, alm * (.92 + .16 * r2), smoothstep(1500., 2100., vY + 200. * r2) * (1. - wa));
  // Fels in leicht geneigten Schichten
  float ho = p.x * .7 + p.y * .7, sg = vY + 60. * wolke(vec2(ho / 420., vY / 300.)) + ho * .10;
  float felsig = max(vL.y * .72 * smoothstep(.03, .14, steil), smoothstep(.20, .42, steil + (r1 - .5) * .10 - .10 * wa + .06 * smoothstep(1500., 2500., vY)));
  felsig = smoothstep(.46, .52, felsig + rand * .5);
  if (felsig > 0.) {
    float schicht = wolke(vec2(ho / 300., sg / 17.)) * .6 + wolke(vec2(ho / 110., sg / 55. + 4.)) * .4;
    vec3 fels = mix(vec3(.60, .585, .56), vec3(.715, .69, .635), smoothstep(.30, .70, schicht)) * (.96 + .07 * wolke(vec2(ho / 14., sg / 160.)));
    float kluft = wolke(vec2(ho / 7., vY / 2.3)) * .6 + wolke(vec2(ho / 2.1, vY / .9)) * .4; fels *= 1. + (smoothstep(.3, .62, kluft) - .55) * .16 * (1. - smoothstep(120., 700., d));
    g = mix(g, fels, felsig); }
  g *= 1. - .13 * smoothstep(.48, .68, wolke(p / 1700. + 3.3) * .75 + r2 * .25) * smoothstep(250., 900., d) * (1. - nacht) * (1. - bewoelkung); // Wolkenschatten
  // Feldweg neben der Strecke: zwei Spuren im Gras
  float feldweg = abs(vS.y - 31. - 3. * sin(p.x / 90.)), wb = lx * .7 + .05;
  float weg = (1. - smoothstep(.34, .34 + wb, abs(feldweg - .75))) * .75 + (1. - smoothstep(1.1, 1.1 + wb, feldweg)) * .22;
  weg *= step(vS.y, 120.) * (1. - smoothstep(.02, .07, steil)) * (1. - wa) * step(vS.x, -8.) * (1. - smoothstep(.8, 4., px)) * (1. - ortig) * smoothstep(.46, .5, wolke(p / 640. + 5.));
  g = mix(g, vec3(.74, .68, .56) * (.95 + .08 * r3), min(1., weg));
  g = mix(g, g * vec3(.86, .90, .84), (1. - smoothstep(7., 19., vS.y)) * (.55 + .45 * r3));
  // Ufer: Schilf, dann ein schmaler Saum aus Steinen. Wo der Wert nur langsam steigt, zählt er als weiter Weg.
  float ufer = vS.x, kies = smoothstep(.3, .7, wolke(p * 2.1) * .6 + r3 * .4);
  if (ufer > -8. && ufer < 0.) {
    vec2 ax = dFdx(vP), ay = dFdy(vP); float ux = dFdx(vS.x), uy = dFdy(vS.x), flaeche = ax.x * ay.y - ax.y * ay.x;
    ufer /= clamp(length(vec2(ux * ay.y - uy * ax.y, uy * ax.x - ux * ay.x)) / max(abs(flaeche), 1e-8), .16, 1.);
    g = mix(g, g * vec3(.80, .90, .78), smoothstep(-8., -3.5, ufer + (r3 - .5) * 3.) * (1. - felsig));
    g = mix(g, mix(vec3(.55, .545, .49), vec3(.66, .645, .58), kies), smoothstep(-2.1, -1.3, ufer + (r3 + kies - 1.) * .9) * .85); }
  // Halme im Vordergrund, auf Korn dichter als auf der Mahd
  float schnee = smoothstep(-120., 120., vY - schneeG + (r2 - .5) * 260. - steil * 700.), wuchs = (1. - smoothstep(70., 150., d)) * (1. - felsig) * (1. - min(1., weg)) * (1. - strasse * ortig) * (1. - smoothstep(-2.5, -1.5, ufer)) * step(.05, flach) * (.3 + .7 * smoothstep(.38, .66, wolke(p / 5.3)));
  if (wuchs > .01 && GRAS > 0) { float halm = halme(p, vR / d, mix(.42, .22, mahd * (1. - acker)) * (1. - .7 * schnee)); g *= 1. + wuchs * (halm * .17 - .04); }
  g = mix(g, mix(vec3(.87, .90, .95), vec3(.96, .965, .97), smoothstep(.3, .7, r1 * .5 + r2 * .5)) * (1. + .012 * strich * nahe), schnee * (1. - wa * smoothstep(250., 900., d)));
  float schatten = imSchatten(vW, .0002); vec3 c = beleuchte(g, n, schatten);
  c += lampeKegel(g, vW, .0002) * vec3(.34, .30, .30);
  if (ufer > 0.) c = mix(c, wasserfarbe(vR, d, ufer), smoothstep(0., .4 + px, ufer));
  gl_FragColor = vec4(luft(c, vR, vY), 1.); }`,
});

/** Gespiegelt kehrt sich die Umlaufrichtung der Dreiecke um. */
export const zeigeBeideSeiten = (an: boolean): void => {
  bodenMaterial.side = an ? DoubleSide : FrontSide;
};
