// Wer das Bild malt: eine Grafikkarte oder, wo sie fehlt, der Prozessor.
import type { WebGLRenderer } from "three";

const PROZESSOR = /llvmpipe|SwiftShader|Basic Render/i;

let karte: string | undefined;

export function grafikkarte(renderer: WebGLRenderer): string {
  if (karte !== undefined) return karte;
  const gl = renderer.getContext();
  const auskunft = gl.getExtension("WEBGL_debug_renderer_info");
  karte = String(gl.getParameter(auskunft?.UNMASKED_RENDERER_WEBGL ?? gl.RENDERER) ?? "");
  return karte;
}

/** Schräges Filtern kostet eine Karte fast nichts, den Prozessor aber am flach gesehenen Gleis Sekunden je Bild. */
export function schoneProzessor(renderer: WebGLRenderer): void {
  if (PROZESSOR.test(grafikkarte(renderer))) renderer.capabilities.getMaxAnisotropy = () => 1;
}
