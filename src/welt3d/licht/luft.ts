// Das zweistufige Licht der Landschaft für Stoffe, die in Bildfarben rechnen. Gerechnet wird ab dem Auge (`r`), damit
// auch weit vom Ursprung nichts zittert.
import { dunstGlsl, einmal, nachtGlsl } from "./shadertexte.ts";

/** Liest `luftU` und `nachtU`. */
export const luftGlsl =
  dunstGlsl +
  nachtGlsl +
  einmal(
    "MIT_LUFT",
    /* glsl */ `
uniform vec3 sonne, bildLicht, bildSchatten;
uniform float bewoelkung;

vec3 himmel(vec3 r) { return himmelsfarbe(r); }

vec3 luft(vec3 c, vec3 r, float hoehe) { return dunstImBild(c, r, hoehe); }

vec3 beleuchte(vec3 c, vec3 n, float schatten) {
  float l = dot(n, sonne);
  float besonnt = smoothstep(-.1, .25, l) * .55 + smoothstep(.25, .75, l) * .45;
  return c * mix(bildSchatten, bildLicht * 1.06, besonnt * (1. - schatten) * .86 + .14 * (.5 + .5 * n.y));
}

// nachtAus für Bildfarben: nach beleuchte, vor Laternen und Fenstern
vec3 nachtImBild(vec3 c, vec3 w) { return nachtStaerke < .001 ? c : zuBild(nachtAus(zuLinear(c), w)); }`,
  );

/** Lage ab dem Auge, genau auch fern vom Ursprung. */
export const augeGlsl = /* glsl */ `
vec3 abAuge(vec4 imBlick) { return imBlick.xyz * mat3(viewMatrix); }
`;
