// Vor dem Rand der Kacheln schrumpfen die Dinge weg, jedes in seiner eigenen Entfernung: So hat der Wald keine Kante.
import { sichtRadius } from "../../stufen.ts";

export const schwindenGlsl = /* glsl */ `
const float NAH_M = 20.;

float ortslos(vec2 ort, vec2 achse, float streuung) { return fract(sin(dot(ort, achse)) * streuung); }

float schwinden(vec3 ort) {
  float weit = length(abKamera(ort).xz);
  float grenze = mix(.72, .96, ortslos(ort.xz, vec2(12.9898, 78.233), 43758.5453)) * ${sichtRadius.toFixed(1)};
  grenze += max(0., nahGrenze - 214.);
  return (1. - smoothstep(grenze - 150., grenze, weit)) * (1. - smoothstep(baumFernM - 80., baumFernM, weit));
}

// Ding und Bodenschatten fragen den Schnitt an derselben Stelle, sonst bliebe der Fleck allein zurück.
const vec3 SCHNITTPROBE = vec3(0., 1.5, 0.);

// Was dem Auge zu nahe kommt, löst sich auf, jedes an seiner eigenen Stelle: So stehen nie viele halb da.
float weitGenug(vec3 ort, float grenze) {
  float hier = 4. * dot(ort - nahBasis, nahVorn) / grenze - 4., los = ortslos(ort.xz, vec2(12.9898, 78.233), 43758.5453);
  return smoothstep(-.03, .03, hier - .03 - .94 * los);
}

const vec4 AUS_DEM_BILD = vec4(2., 2., 2., 1.);
`;
