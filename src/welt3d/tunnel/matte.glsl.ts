// Rasen, wo die Bahn den Boden selbst legt: auf der Sohle des Schnitts und auf der Erde über den Portalen.

/** Liest `wieseF`; davor stehen `schneedeckeGlsl` und `steinGlsl`. */
export const matteGlsl = /* glsl */ `
const vec3 SCHNEE = vec3(.93, .94, .96), LESESTEIN = vec3(.72, .70, .63);

vec3 rasenfarbe(vec3 ort) { return mix(wieseF * .94, SCHNEE, schneedecke(ort)); }

// Wer durch den Schnee ging: Tritt um Tritt, einmal links, einmal rechts.
float fussspur(vec2 p, float weit) {
  const float BAHN = 38., SCHRITT = .8;
  float quer = mod(p.y + 9. * sin(p.x / 27.) + 3. * sin(p.x / 7.), BAHN) - BAHN / 2.;
  float px = .0012 * weit;
  float seite = mod(floor(p.x / SCHRITT), 2.) - .5;
  float laengs = (fract(p.x / SCHRITT) - .5) * SCHRITT;
  float ab = length(vec2(.6 * laengs, quer - .3 * seite));
  return (1. - smoothstep(.13 - px, .13 + px, ab)) * (1. - smoothstep(50., 130., weit));
}

// Gras in Büscheln, trockene Flecken, hier und da ein Stein; weit ist der Abstand zum Auge.
vec3 matte(vec3 rasen, vec2 ort, float weit) {
  vec2 p = mod(ort, 1024.);
  float nah = 1. - smoothstep(40., 160., weit);
  float ohneSchnee = 1. - smoothstep(.6, .8, rasen.b);
  float fleck = rausch(p / 9.), bueschel = .6 * rausch(p * 1.25) + .4 * rausch(p / 2.);
  vec3 c = rasen * (.97 + .07 * fleck);
  c = mix(c, c * vec3(1.07, 1.02, .86), ohneSchnee * smoothstep(.5, .75, rausch(p / 23. + 5.)) * .7);
  c *= 1. - .05 * nah * ohneSchnee * smoothstep(.5, .62, bueschel);
  float stein = smoothstep(.87, .9, rausch(p * 2. + 7.) * (.8 + .25 * fleck));
  c = mix(c, LESESTEIN, nah * ohneSchnee * stein);
  return c * (1. - .28 * (1. - ohneSchnee) * fussspur(p, weit) * vec3(1.1, .9, .6));
}
`;
