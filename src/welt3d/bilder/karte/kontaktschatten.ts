// Der dunkle Fleck am Fuß jedes Dings: Er stellt es auch dort auf den Boden, wo kein Sonnenschatten hinreicht.
import { DoubleSide, Group, ShaderMaterial } from "three";
import { mitBlickUrsprung } from "../../licht/blickursprung.ts";
import { lichtkartenU, SCHATTEN } from "../../licht/lichtwerte.ts";
import { dunstGlsl, roehreGlsl } from "../../licht/shadertexte.ts";
import { freiGlsl } from "../freierBlick.ts";
import { Instanzpool } from "./instanzpool.ts";
import { schwindenGlsl } from "./schwinden.ts";

const ECKEN = /* glsl */ `
attribute vec3 iLage;
attribute vec2 iMass;
varying vec2 vMitte;
varying float vKlar;
${roehreGlsl}${dunstGlsl}${freiGlsl}${schwindenGlsl}
void main() {
  vec3 r = abKamera(iLage);
  float groesse = iMass.x > 0. ? schwinden(iLage) * freierBlick(r, iMass.y) : 0.;
  if (groesse <= 0. || imSchnitt(iLage + SCHNITTPROBE)) {
    gl_Position = AUS_DEM_BILD;
    return;
  }
  vMitte = (uv - .5) * 2.;
  vKlar = (1. - dunstAnteil(r, iLage.y)) * weitGenug(iLage, NAH_M);
  vec3 tief = vec3(-kamAchse.z, 0., kamAchse.x);
  vec3 ecke = kamAchse * vMitte.x * iMass.x * .5 + tief * vMitte.y * min(iMass.x, max(1.5, .22 * iMass.x));
  gl_Position = projectionMatrix * vMalAb(iLage - urspr + ecke * groesse + vec3(0., .12, 0.));
}`;

const PUNKTE = /* glsl */ `
uniform float kontakt;
varying vec2 vMitte;
varying float vKlar;
void main() {
  // Mit hartem Rand läge im Schnee ein Teller unter jedem Busch.
  float deckung = (1. - smoothstep(.1, 1., length(vMitte))) * .5 * kontakt * vKlar;
  if (deckung < .01) discard;
  gl_FragColor = vec4(.06, .06, .04, deckung);
}`;

export const kontaktSchattenStoff = mitBlickUrsprung(
  new ShaderMaterial({
    uniforms: { ...lichtkartenU, kontakt: SCHATTEN.kontakt },
    vertexShader: ECKEN,
    fragmentShader: PUNKTE,
    side: DoubleSide,
    forceSinglePass: true,
    transparent: true,
    depthWrite: false,
    polygonOffset: true,
    polygonOffsetFactor: -2,
    polygonOffsetUnits: -2,
  }),
);

export const kontaktGruppe = new Group();
kontaktGruppe.name = "Bodenschatten";
kontaktGruppe.matrixAutoUpdate = false;

const SPUREN = [
  { name: "iLage", n: 3 },
  { name: "iMass", n: 2 },
];

export const kontaktPool = new Instanzpool(SPUREN, kontaktSchattenStoff, kontaktGruppe, {}, 1);
