// Zeichnet den Schein der Laternen als weiche Höfe.
import { AdditiveBlending, InstancedBufferGeometry, Mesh, PlaneGeometry, ShaderMaterial, Sphere, Vector4 } from "three";
import { lampenscheine } from "./blendung.ts";

/**
 * Edge length of a halo: the plane's corners lie at ±1 and the shader multiplies them by 3.5.
 */
const KANTE_M = 7;

const viereck = new PlaneGeometry(2, 2);
/**
 * One instance per lamp; the shader finds its data through `gl_InstanceID`.
 */
const form = Object.assign(new InstancedBufferGeometry(), { instanceCount: lampenscheine.length });
form.setIndex(viereck.index).setAttribute("position", viereck.getAttribute("position")).boundingSphere = new Sphere();

/**
 * The uniform holds these same vectors, so setting them in place is enough.
 */
const scheine = lampenscheine.map(() => new Vector4());

export const blendnetz = new Mesh(
  form,
  new ShaderMaterial({
    uniforms: { scheine: { value: scheine } },
    transparent: true,
    depthWrite: false,
    blending: AdditiveBlending,
    premultipliedAlpha: true,
    vertexShader: /* glsl */ `
uniform vec4 scheine[${scheine.length}];
varying vec3 vHof;

void main() {
  vec4 schein = scheine[gl_InstanceID];
  vec4 mitte = modelViewMatrix * vec4(schein.xyz, 1.);
  vHof = vec3(position.xy, schein.w);
  mitte.xy += position.xy * ${KANTE_M / 2} * step(.001, schein.w);
  gl_Position = projectionMatrix * mitte;
}`,
    fragmentShader: /* glsl */ `
varying vec3 vHof;

void main() {
  float r = length(vHof.xy);
  float hell = (pow(max(1e-5, 1. - r), 2.5) * .22 + (1. - smoothstep(0., .08, r)) * .18) * vHof.z;
  gl_FragColor = vec4(vec3(1., .86, .6) * hell, 0.);
}`,
  }),
);
// The true places sit in the uniform, where culling by the geometry's bounds cannot see them.
Object.assign(blendnetz, { frustumCulled: false, renderOrder: 8, visible: false });

/**
 * Call it once the lamps' `ort`, `an` and `sichtbar` are set. With no lamp burning, the mesh stays
 * hidden.
 */
export function stelleBlendung(): void {
  blendnetz.visible = false;
  for (let nr = 0; nr < scheine.length; nr++) {
    const { ort, an, sichtbar } = lampenscheine[nr];
    // Die Lagen zählen ab der ersten brennenden Laterne, damit sie genau bleiben.
    if (an > 0 && !blendnetz.visible) blendnetz.position.copy(ort).round();
    // Must follow the line above, which uses the still hidden mesh to spot the first burning lamp.
    blendnetz.visible ||= an > 0;
    const { x, y, z } = blendnetz.position;
    // With x at 1234.6 the mesh sits at 1235 and the shader gets -0.4. Dark lamps get w = 0, which
    // shrinks their square to a point, so their offset does not matter.
    scheine[nr].set(ort.x - x, ort.y - y, ort.z - z, an * sichtbar);
  }
}
