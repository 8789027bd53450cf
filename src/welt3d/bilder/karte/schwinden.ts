// Vor dem Rand der Kacheln schrumpfen die Dinge weg, jedes in seiner eigenen Entfernung: So hat der Wald keine Kante.
import { sichtRadius } from "../../stufen";

export const schwindenGlsl = /* glsl */ `
uniform float baumFernM, nahGrenze;

float ortslos(vec2 ort, vec2 achse, float streuung) { return fract(sin(dot(ort, achse)) * streuung); }

float schwinden(vec3 ort) {
  float weit = length(abKamera(ort).xz);
  float grenze = mix(.72, .96, ortslos(ort.xz, vec2(12.9898, 78.233), 43758.5453)) * ${sichtRadius.toFixed(1)};
  grenze += max(0., nahGrenze - 214.);
  return (1. - smoothstep(grenze - 150., grenze, weit)) * (1. - smoothstep(baumFernM - 80., baumFernM, weit));
}

const vec4 AUS_DEM_BILD = vec4(2., 2., 2., 1.);
`;
