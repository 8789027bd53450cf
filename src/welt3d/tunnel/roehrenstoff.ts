// Die Wand der Röhre: Quader, Bruchstein oder roher Granit, oben verrußt und hinter dem Portal im Dämmerlicht.
import { DoubleSide, ShaderMaterial } from "three";
import { mauerU, steinGlsl } from "../gleis/mauerwerk.ts";
import { bahnlichtGlsl, mitSchnitt } from "../licht/shaderbibliothek.ts";
import { tunnelUmWand } from "./profil.ts";
import type { Auskleidung } from "./tunnellaeufe.ts";

/**
 * Colours the inside of the tube from four lengths carried in `wand`, not from its position in the
 * world, so the bond follows the track through bends. The fragment shader chooses wall or floor,
 * adds soot, then dims daylight with the distance to the portal and adds the lamp.
 */
const ECKEN = /* glsl */ `
// Meter längs, Meter am Umriss, Höhe, Meter bis zum Portal
attribute vec4 wand;
varying vec4 vWand;
varying vec3 vW;
void main() {
  vWand = wand;
  vW = (modelMatrix * vec4(position, 1.)).xyz;
  gl_Position = projectionMatrix * modelViewMatrix * vec4(position, 1.);
}`;

/**
 * Pasted into `main()` after `f` and `zumPortal`, which the expressions need. With `fels`, the
 * first 25 m from the portal are ashlar; from there on it is raw granite, without a transition.
 */
const WAND: Readonly<Record<Auskleidung, string>> = {
  quader: "quaderwand(f, vec3(.82, .78, .69))",
  bruch: "bruchwand(f)",
  fels: "mix(quaderwand(f, vec3(.78, .78, .75)), granit(f), step(25., zumPortal))",
};

/**
 * From `umWand` on, less 1 cm, the outline is floor. With the cut closed, daylight falls to 3 % at
 * 13 m from the portal; with `schnittAn` at 1 that darkening is gone, and only the change towards
 * `roehreLicht` between 3 and 40 m remains. The granite facets fade out once one covers only a few
 * pixels, otherwise they would flicker in the distance.
 */
const punkte = (art: Auskleidung) => /* glsl */ `
varying vec4 vWand;
varying vec3 vW;
uniform vec3 lichtFarbe;
uniform float umWand;
${bahnlichtGlsl}${steinGlsl}

vec3 quaderwand(vec2 f, vec3 grund) {
  const vec2 MASS = vec2(.9, .45);
  Stein stein = quaderBei(f, MASS);
  return verfugt(getoent(grund, stein, MASS, .2), stein, .045);
}

vec3 bruchwand(vec2 f) {
  Stein stein = bruchsteinBei(f, .5);
  return verfugt(getoent(vec3(.79, .74, .65), stein, vec2(.5), .24), stein, .055);
}

// Gesprengte Flächen, jede anders geneigt, dazwischen hier und da ein Riss.
vec3 granit(vec2 f) {
  vec2 verzogen = f + (vec2(rausch(f / .9), rausch(f / .9 + 9.1)) - .5) * .7;
  vec4 z = zellen(verzogen / 1.4);
  float px = fwidth(f.x) + fwidth(f.y), ton = zellStreu(z.zw);
  vec2 neigung = vec2(zellStreu(z.zw + 2.7), zellStreu(z.zw + 8.1)) - .5;
  float flaeche = .3 * ton - .15 + .45 * dot(neigung, verzogen / 1.4 - z.zw - .5);
  vec3 c = vec3(.72, .72, .7) * (.95 + flaeche * smoothstep(4., 8., 1.4 / max(px, .0001)));
  c *= 1. - .12 * step(.82, zellStreu(floor(f / .06))) * (1. - smoothstep(.015, .03, px));
  float riss = rausch(verzogen / .8 + 3.3) < .48 ? 1. : .7 * z.y;
  return verfugt(c, Stein(ton, vec2(.5), riss, meterJePunkt(f)), .024);
}

void main() {
  vec2 f = vWand.xy;
  float zumPortal = vWand.w;
  vec3 c = mix(${WAND[art]}, vec3(.42, .39, .34), step(umWand - .01, f.y));
  float russ = smoothstep(4.35, 8.15, vWand.z) * (.6 + .4 * rausch(f / vec2(3., .8)));
  c *= 1. - .45 * russ;
  vec3 grund = pow(c, vec3(2.2));
  vec3 licht = mix(lichtFarbe, min(lichtFarbe, roehreLicht), smoothstep(3., 40., zumPortal));
  // Von außen gesehen bleibt der Mund des Tunnels schwarz.
  licht *= mix(1. - .97 * smoothstep(0., 13., zumPortal), 1., schnittAn);
  gl_FragColor = vec4(insBild(nachtAus(grund * licht * .8, vW) + lampeKegel(.6 * grund, vW, 1.), vW), 1.);
}`;

/**
 * `umWand` comes from the same profile that measures the outline, so the border between wall and
 * floor moves along if the profile changes.
 */
const erzeugeRoehrenMaterial = (art: Auskleidung): ShaderMaterial =>
  mitSchnitt(
    new ShaderMaterial({
      side: DoubleSide,
      uniforms: { ...mauerU, umWand: { value: tunnelUmWand } },
      vertexShader: ECKEN,
      fragmentShader: punkte(art),
    }),
    true,
  );

export const roehrenStoffe: Readonly<Record<Auskleidung, ShaderMaterial>> = {
  quader: erzeugeRoehrenMaterial("quader"),
  bruch: erzeugeRoehrenMaterial("bruch"),
  fels: erzeugeRoehrenMaterial("fels"),
};
