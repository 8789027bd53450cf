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

float schneedecke(vec3 ort) {
  // Im Sommer braucht es kein Muster.
  if (schneeAnteil(ort.y + .5 * SCHNEEFLECKEN) <= 0.) return 0.;
  vec2 p = mod(ort.xz, ${MUSTER_M}.);
  return schneedecke(ort.y, wolke(p / 160. + 7.), wolke(p / 37.));
}
`;
