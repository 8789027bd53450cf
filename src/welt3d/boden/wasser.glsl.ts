// Wasser und Ufer im Bodenshader.

export const wasserGlsl = /* glsl */ `
uniform float spiegelAn, spiegelHoehe, wasserZeit;
uniform sampler2D spiegelBild;
uniform vec2 bildMass;

vec3 wasserfarbe(vec3 r, float d, float tief) {
  vec3 v = r / d;
  float t = wasserZeit;
  float welle = wolke(vec2(vP.x * .9 + vP.y * .2 + t * .5, vP.y) / vec2(70., 16.)) * .6;
  welle += wolke((vP + vec2(t * .8, t * .3)) / vec2(23., 6.)) * .4;
  float streifend = .25 + .65 * pow(1. - max(-v.y, 0.), 6.);
  vec3 grund = mix(vec3(.16, .36, .42), vec3(.25, .46, .50), welle) * mix(bildSchatten, bildLicht, .75);
  grund = mix(grund, grund * vec3(1.25, 1.2, 1.02), 1. - smoothstep(0., 9., tief));
  vec3 luftig = himmel(normalize(vec3(v.x, -v.y + .06 + .10 * welle, v.z)));
  vec3 c = mix(grund, luftig, mix(.35, streifend, .55 + .3 * glut));
  if (spiegelAn > .5 && abs(vW.y - spiegelHoehe) < 2.5) {
    vec2 q = gl_FragCoord.xy / bildMass;
    float u = (welle - .5) * (.02 + .05 * smoothstep(0., 400., d));
    vec3 bild = texture2D(spiegelBild, clamp(q + vec2(u * .25, u), .002, .998)).rgb;
    bild += texture2D(spiegelBild, clamp(q + vec2(-u * .3, u * .4 + .012), .002, .998)).rgb;
    c = mix(mix(grund, luftig, .35 + .3 * glut), .5 * bild, clamp(streifend * .95, 0., .78));
  }
  return mix(c, c * 1.07, smoothstep(.55, .62, welle));
}

// Wie schnell ein Wert über dem Boden steigt, je Meter.
float steigung(float wert) {
  vec2 ax = dFdx(vP), ay = dFdy(vP);
  float ux = dFdx(wert), uy = dFdy(wert), flaeche = ax.x * ay.y - ax.y * ay.x;
  return length(vec2(ux * ay.y - uy * ax.y, uy * ax.x - ux * ay.x)) / max(abs(flaeche), 1e-8);
}

// Ein Bach läuft schmal zwischen den Ecken hindurch: Seine Mitte liegt, wo der Abstand das Vorzeichen wechselt. Wechselt
// er es schneller, als der Weg lang ist, gehören die Ecken zu zwei Bächen, und zwischen ihnen ist Land.
float wasserkante(float kante, vec2 bach) {
  return steigung(bach.x) < 1.8 ? bach.y - abs(bach.x) : kante;
}

// Meter ins Wasser hinein. Wo der Wert an Land nur langsam steigt, zählt er als weiter Weg.
float uferabstand(float kante) { return kante < 0. ? kante / clamp(steigung(kante), .16, 1.) : kante; }

// Schilf, dann ein schmaler Saum aus Steinen.
vec3 mitUfer(vec3 g, vec2 p, float ufer, float fein, float felsig) {
  float kies = smoothstep(.3, .7, wolke(p * 2.1) * .6 + fein * .4);
  g = mix(g, g * vec3(.80, .90, .78), smoothstep(-8., -3.5, ufer + (fein - .5) * 3.) * (1. - felsig));
  vec3 steine = mix(vec3(.55, .545, .49), vec3(.66, .645, .58), kies);
  return mix(g, steine, smoothstep(-2.1, -1.3, ufer + (fein + kies - 1.) * .9) * .85);
}`;
