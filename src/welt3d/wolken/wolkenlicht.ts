// Das Licht, in dem Ballen und Decke stehen.
import { DoubleSide } from "three";
import { himmelU, lichtFarbe, mondLicht, sonnenRichtung } from "../licht/lichtwerte.ts";
import { rauschGlsl, rauschU } from "../licht/rauschen.ts";
import { dunstGlsl } from "../licht/shadertexte.ts";
import { blitzU, wolkenStand } from "../wetter/wetterstand.ts";

/** Durchsichtig und von beiden Seiten zu sehen, auch im Spiegel des Wassers. */
export const LUFTIG = { transparent: true, depthWrite: false, side: DoubleSide, forceSinglePass: true } as const;

/**
 * `sonne` and `wind` wrap vectors that live elsewhere. Change those vectors in place; a new vector
 * put in their stead would not be seen here.
 */
export const wolkenlichtU = {
  ...rauschU,
  ...blitzU,
  sonne: { value: sonnenRichtung },
  licht: lichtFarbe,
  himmel: himmelU.horizont,
  mondLicht,
  wolkeHell: himmelU.wolkeHell,
  wolkeSchatten: himmelU.wolkeSchatten,
  wind: { value: wolkenStand.wind },
};

/**
 * `vorDemHimmel` takes `c` before `zuBild` and blends afterwards, so the mixing happens in picture
 * colours: 0 leaves the cloud alone, 1 leaves only sky. `wolkenU` sets `dunkel` and `sichtFern` on
 * top of `wolkenlichtU`.
 */
export const wolkenlichtGlsl = /* glsl */ `
uniform vec3 sonne, licht, himmel, wolkeHell, wolkeSchatten, wind, blitzOrt;
uniform float mondLicht, blitz, innen, dunkel, sichtFern;
${rauschGlsl}${dunstGlsl}

// Die Bildfarbe einer Wolke, die zu einem Anteil im Himmel hinter ihr aufgeht
vec3 vorDemHimmel(vec3 c, vec3 richtung, float anteil) { return mix(zuBild(c), himmelsfarbe(richtung), anteil); }`;
