// Zusätze, die einen Stoff ins gemeinsame Licht stellen, je Stoff einmal.
import {
  type Material,
  MeshBasicMaterial,
  type Object3D,
  type ShaderMaterial,
  type WebGLProgramParametersWithUniforms,
} from "three";
import { lichtkartenU, lichtU } from "./lichtwerte.ts";
import { dunstGlsl, lichtGlsl, nachtGlsl, roehreGlsl } from "./shadertexte.ts";

/** Alles, was ein Stoff der Bahn an Licht und Schatten fragt. */
export const bahnlichtGlsl = lichtGlsl;
export const bahnlichtU = lichtU;

/** true nur beim ersten Mal. */
function markiere(stoff: Material, marke: string): boolean {
  if (stoff.userData[marke]) return false;
  stoff.userData[marke] = true;
  return true;
}

/**
 * Schneidet den Stoff vor dem Gleis weg (`nurVorn`), räumt nur die Röhre (`ganz`) oder beides. `ort` ist die
 * Weltlage, wie der Shader sie nennt.
 */
export function mitSchnitt<T extends ShaderMaterial>(stoff: T, nurVorn = false, ganz = false, ort = "vW"): T {
  if (!markiere(stoff, "schnitt")) return stoff;
  const test = nurVorn ? "schnittVorn" : ganz ? "imRohr" : "imSchnitt";
  Object.assign(stoff.uniforms, lichtkartenU);
  stoff.fragmentShader = /* glsl */ `${roehreGlsl}
#define main ungeschnitten
${stoff.fragmentShader}
#undef main
void main() {
  if (schnittAn > .001 && ${test}(obererRand(${ort})) && schnittRaster() < schnittAn) discard;
  ungeschnitten();
}`;
  return stoff;
}

/**
 * Gibt dem Stoff `nachtAus` und `dunst`. Nennt `ort` die Weltlage, muss der Shader die Zeile `NEBELZEILE(farbe);`
 * haben: Dort wirkt auf die lineare Farbe erst die Nacht, dann der Dunst.
 */
export function mitNacht<T extends ShaderMaterial>(stoff: T, ort?: string): T {
  if (ort && !stoff.fragmentShader.includes("NEBELZEILE")) throw new Error("mitNacht: keine Nebelzeile");
  if (!markiere(stoff, "nacht")) return stoff;
  Object.assign(stoff.uniforms, lichtkartenU);
  const zeile = ort ? `#define NEBELZEILE(c) c = dunst(nachtAus(c, ${ort}), ${ort})\n` : "";
  stoff.fragmentShader = nachtGlsl + dunstGlsl + zeile + stoff.fragmentShader;
  return stoff;
}

type Shader = WebGLProgramParametersWithUniforms;

function ergaenze(stoff: Material, marke: string, aendere: (shader: Shader) => void): void {
  if (!markiere(stoff, marke)) return;
  const vorher = stoff.onBeforeCompile.bind(stoff);
  stoff.onBeforeCompile = (shader, renderer) => {
    vorher(shader, renderer);
    mitWeltort(shader);
    aendere(shader);
  };
  const schluessel = stoff.customProgramCacheKey.bind(stoff);
  stoff.customProgramCacheKey = () => schluessel() + marke + (stoff.userData.leuchtet ? "!" : "");
}

function mitWeltort(shader: Shader): void {
  if (shader.vertexShader.includes("varying vec3 vWelt")) return;
  shader.vertexShader = `varying vec3 vWelt;\n${shader.vertexShader}`.replace(
    "#include <project_vertex>",
    /* glsl */ `#include <project_vertex>
    vec4 weltort = vec4(transformed, 1.);
    #ifdef USE_INSTANCING
      weltort = instanceMatrix * weltort;
    #endif
    vWelt = (modelMatrix * weltort).xyz;`,
  );
  shader.fragmentShader = `varying vec3 vWelt;\nuniform vec3 lichtFarbe;\n${lichtGlsl}${shader.fragmentShader}`;
  Object.assign(shader.uniforms, lichtU);
}

function vor(shader: Shader, stelle: string, text: string): void {
  shader.fragmentShader = shader.fragmentShader.replace(`#include <${stelle}>`, `${text}\n$&`);
}

export function jederStoff(was: Object3D | Material, tu: (stoff: Material) => void): void {
  if ("isMaterial" in was) {
    tu(was);
    return;
  }
  was.traverse((ding) => {
    const { material } = ding as { material?: Material | Material[] };
    if (material) for (const stoff of [material].flat()) tu(stoff);
  });
}

const SCHLICHTES_LICHT = /* glsl */ `{
  vec3 grund = outgoingLight;
  vec3 c = grund * lichtFarbe * (1. - .5 * imSchatten(vWelt, .00005));
  c = roehreDunkel(nachtAus(c, vWelt), lichtFarbe, vWelt) + lampeKegel(grund, vWelt, .00002);
  outgoingLight = dunst(c, vWelt);
}`;

/** Licht, Schatten, Nacht, Laternen und Dunst für schlichte Stoffe. Was `leuchtet`, bleibt, wie es ist. */
export function beleuchteStoffe(was: Object3D | Material): void {
  jederStoff(was, (stoff) => {
    const schlicht = stoff instanceof MeshBasicMaterial || "isLineBasicMaterial" in stoff;
    if (!schlicht || stoff.userData.leuchtet) return;
    ergaenze(stoff, "lampe", (shader) => vor(shader, "opaque_fragment", SCHLICHTES_LICHT));
  });
}

const SCHNITT = "if (schnittAn > .001 && schnittVorn(obererRand(vWelt)) && schnittRaster() < schnittAn) discard;";

/** Schnitt durch die Erde vor dem Gleis und das Dunkel der Röhre für alles, was kein eigener Shader ist. */
export function schneideStoffe(was: Object3D | Material): void {
  jederStoff(was, (stoff) => {
    if ("isShaderMaterial" in stoff || "isSpriteMaterial" in stoff) return;
    ergaenze(stoff, "schnitt", (shader) => {
      vor(shader, "clipping_planes_fragment", SCHNITT);
      if (stoff.userData.lampe || stoff.userData.leuchtet) return;
      vor(shader, "opaque_fragment", "outgoingLight = roehreDunkel(outgoingLight, lichtFarbe, vWelt);");
    });
  });
}
