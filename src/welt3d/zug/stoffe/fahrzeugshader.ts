// Shadertexte, die Loks und Wagen teilen.
import { einmal } from "../../licht/shadertexte.ts";

/** Überblenden ohne Durchsicht: Ein Bildpunkt fällt weg, wenn seine Schwelle den Anteil erreicht. */
export const rasterGlsl = einmal(
  "MIT_RASTER",
  /* glsl */ `
const float BAYER[16] = float[](0., 8., 2., 10., 12., 4., 14., 6., 3., 11., 1., 9., 15., 7., 13., 5.);

float rasterschwelle() {
  ivec2 p = ivec2(gl_FragCoord.xy) & 3;
  return (BAYER[p.x + 4 * p.y] + .5) / 16.;
}

bool ausgeblendet(float anteil) { return anteil <= .999 && rasterschwelle() >= anteil; }`,
);

/** Das Feld der Farbtafel zu einer Lage auf ihr; die Zeilen zählen von unten. */
export const farbfeldGlsl = einmal(
  "MIT_FARBFELD",
  /* glsl */ `
int feldBei(vec2 uv) { return clamp(int(floor(8. * uv.x)) + 8 * (7 - int(floor(8. * uv.y))), 0, 63); }`,
);

/** Der Schatten des Zuges auf sich selbst, im eigenen Rahmen gerechnet. Steht hinter `schattenGlsl`. */
export const selbstschattenGlsl = einmal(
  "MIT_SELBSTSCHATTEN",
  /* glsl */ `
float selbstschatten(mat4 karte, vec3 p, vec3 n) {
  if (zugAn < .5) return 0.;
  vec3 q = (karte * vec4(p + n * max(.02, 1.5 * zugTexelM), 1.)).xyz * .5 + .5;
  if (any(lessThan(q, vec3(0.))) || any(greaterThan(q, vec3(1.)))) return 0.;
  float summe = 0.;
  for (int j = -1; j <= 1; j++) for (int i = -1; i <= 1; i++)
    summe += step(textureLod(zugTiefe, q.xy + vec2(i, j) * zugTexel, 0.).r, q.z - .0003);
  return summe / 9.;
}`,
);

/** Schiebt eine Ecke der Hülle im Bild nach außen; `ort` und `normale` stehen im Blickraum. */
export const huelleGlsl = einmal(
  "MIT_HUELLE",
  /* glsl */ `
uniform vec2 aufl;
uniform float strichPx, strichM;

vec4 nachAussen(vec4 ort, vec3 normale) {
  vec4 bild = projectionMatrix * ort;
  vec2 d = (projectionMatrix * vec4(normale, 0.)).xy;
  if (length(d) <= .00001) return bild;
  float breite = -ort.z > .05 ? max(strichPx, strichM * projectionMatrix[1][1] * aufl.y * .5 / -ort.z) : strichPx;
  bild.xy += normalize(d) * breite * 2. / aufl * bild.w;
  return bild;
}`,
);
