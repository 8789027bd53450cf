// Das Eisen der Gitterbrücken: Zwischen Auge und Zug wird es durchsichtig, sonst sähe man von ihm nur Streifen.
import { ShaderMaterial } from "three";
import { mauerEckenGlsl, mauerlichtGlsl, mauerU, umrissGlsl } from "../gleis/mauerwerk.ts";
import { mitNacht, mitSchnitt } from "../licht/shaderbibliothek.ts";

/**
 * `vorDemZug` extends the line of sight to the upright plane through both train ends. `weit` is
 * the distance to that plane in units of the distance to the iron: below 1 the train is nearer
 * than the iron or behind the eye, and nothing fades. Otherwise the effect fades out within 5 m
 * beyond the ends and between 4.6 and 7 m above the train's line. At full effect an alpha of 0.18
 * remains.
 */
const GITTER = /* glsl */ `${mauerlichtGlsl}${umrissGlsl}
const vec3 ANSTRICH = vec3(.56, .59, .55);
const float DURCHSICHT = .82;

// 1, wo der Blick durch \`ort\` auf den Zug trifft; seine Enden sind \`zugA\` und \`zugB\`.
float vorDemZug(vec3 ort) {
  vec3 blick = ort - cameraPosition;
  vec2 zug = zugB.xz - zugA.xz;
  float lang = length(zug);
  if (lang < 1.) return 0.;
  zug /= lang;
  vec2 quer = vec2(-zug.y, zug.x);
  float weit = dot(zugA.xz - cameraPosition.xz, quer) / dot(blick.xz, quer);
  if (weit < 1.) return 0.;
  vec3 treffer = cameraPosition + weit * blick;
  float laengs = dot(treffer.xz - zugA.xz, zug);
  float hoch = treffer.y - mix(zugA.y, zugB.y, clamp(laengs / lang, 0., 1.));
  float zwischenDenEnden = smoothstep(-5., 0., laengs) * smoothstep(-5., 0., lang - laengs);
  float unterDemDach = smoothstep(-1., .4, hoch) * smoothstep(-7., -4.6, -hoch);
  return zwischenDenEnden * unterDemDach;
}

void main() {
  float linie = max(kante(vUv.x), kante(vUv.y));
  float duenn = 1. - smoothstep(2.5, 6., min(seitePx(vUv.x), seitePx(vUv.y)));
  gl_FragColor = imLicht(mix(ANSTRICH, UMRISS, max(.8 * linie, .4 * duenn)), 1.);
  gl_FragColor.a = 1. - DURCHSICHT * vorDemZug(vW);
}`;

/**
 * Without `transparent` the alpha would have no effect. The spread copies only the outer object,
 * so the uniforms themselves stay shared with `mauerU`.
 */
export const gitterMaterial = mitNacht(
  mitSchnitt(
    new ShaderMaterial({
      uniforms: { ...mauerU },
      vertexShader: mauerEckenGlsl,
      fragmentShader: GITTER,
      transparent: true,
    }),
    false,
    true,
  ),
  "vW",
);
