// Wo Schnee liegt: Nach dieser einen Regel färbt sich der Boden, und was auf ihm steht, ist weiß, wo er es ist.
import { MUSTER_M } from "../licht/rauschen.ts";

/** Davor stehen `schneeGlsl` und `rauschGlsl`. */
export const schneedeckeGlsl = /* glsl */ `
// An der Grenze zerfällt die Decke in Flecken: So viele Meter schwankt sie.
const float SCHNEEFLECKEN = 130.;

// 0 ist grün, 1 geschlossener Schnee.
float schneedecke(float hoehe, float grob, float mittel) {
  return smoothstep(.1, .7, schneeAnteil(hoehe + SCHNEEFLECKEN * (.75 * grob + .25 * mittel - .5)));
}

// Seine Bildfarbe, ehe Licht darauf fällt
vec3 schneefarbe(float grob, float mittel) {
  return mix(vec3(.87, .90, .95), vec3(.96, .965, .97), smoothstep(.3, .7, mittel * .5 + grob * .5));
}

// Wie viel und welcher Schnee an einem Ort liegt
vec4 schneeAm(vec3 ort) {
  // Im Sommer braucht es kein Muster.
  if (schneeAnteil(ort.y + .5 * SCHNEEFLECKEN) <= 0.) return vec4(0.);
  vec2 p = mod(ort.xz, ${MUSTER_M}.);
  float grob = wolke(p / 160. + 7.), mittel = wolke(p / 37.);
  return vec4(schneefarbe(grob, mittel), schneedecke(ort.y, grob, mittel));
}

float schneedecke(vec3 ort) { return schneeAm(ort).a; }
`;
