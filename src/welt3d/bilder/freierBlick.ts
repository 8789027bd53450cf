// Zwischen Auge und Zug steht nichts, was ihn verdeckt.
import { Vector3, Vector4 } from "three";
import { imLichtblock } from "../licht/lichtblock.ts";
import { einmal, lichtblockGlsl } from "../licht/shadertexte.ts";

export const freiU = imLichtblock({
  /** Richtung des Gleises (xy) und quer dazu zum Auge hin (zw) */
  freiRichtung: { value: new Vector4(1, 0, 0, 1) },
  /** der Punkt über dem Gleis, auf den geblickt wird, ab dem Auge */
  freiPunkt: { value: new Vector3() },
  freiWeite: { value: 130 },
});

/** 0 für ein Ding, das im Weg steht, sonst 1. `r` ist sein Fuß ab dem Auge. */
export const freiGlsl = einmal(
  "MIT_FREIEM_BLICK",
  /* glsl */ `${lichtblockGlsl}
float freierBlick(vec3 r, float hoch) {
  if (freiWeite < 1.) return 1.;
  vec2 abGleis = r.xz - freiPunkt.xz;
  float quer = dot(abGleis, freiRichtung.zw), laengs = abs(dot(abGleis, freiRichtung.xy));
  float davor = smoothstep(3., 9., quer) * (1. - smoothstep(freiWeite, freiWeite + 25., quer));
  davor *= 1. - smoothstep(260., 420., laengs);
  // Gemessen wird nur quer zum Gleis: So bleibt ein Ding, wie es ist, während der Zug vorbeifährt.
  float zumAuge = quer / max(1., -dot(freiPunkt.xz, freiRichtung.zw));
  float ueberSichtlinie = r.y + hoch - (freiPunkt.y - 1.) * (1. - zumAuge);
  return 1. - davor * smoothstep(2.2, 3.4, hoch) * smoothstep(0., 1., ueberSichtlinie);
}`,
);
