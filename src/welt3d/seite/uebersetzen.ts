// Gibt dem Treiber die Shader von allem, was schon da ist: Er übersetzt sie, während das Übrige lädt.
import { type Object3D, type WebGLRenderer, WebGLRenderTarget } from "three";
import { kamera, ohneSpiegelbild, szene } from "../buehne.ts";
import { stufeMalen } from "../stufen.ts";
import type { Teilfolge } from "./teilfolge.ts";

/**
 * Collected on the first call and kept for the module's lifetime, so later calls reuse these
 * objects even if they pass another Teilfolge.
 */
let muster: { bild: Object3D[]; zwischenbild: Object3D[] } | undefined;

function sammleMuster(teile: Teilfolge): NonNullable<typeof muster> {
  const gesammelt: NonNullable<typeof muster> = { bild: [], zwischenbild: [] };
  teile.jeder((teil) => {
    gesammelt.bild.push(...(teil.muster?.() ?? []));
    gesammelt.zwischenbild.push(...(teil.zwischenbildmuster?.() ?? []));
  });
  return gesammelt;
}

export function uebersetzeShader(renderer: WebGLRenderer, teile: Teilfolge): void {
  muster ??= sammleMuster(teile);
  for (const ding of [...szene.children, ...muster.bild]) renderer.compile(ding, kamera, szene);
  const gespiegelt = stufeMalen.spiegelung ? szene.children.filter((ding) => !ohneSpiegelbild.includes(ding)) : [];
  const zwischenbilder = [...gespiegelt, ...muster.zwischenbild];
  if (zwischenbilder.length === 0) return;
  // Three.js builds different programs for the canvas and for a render target, for instance
  // because of output colour conversion, so the same objects are compiled again while one is
  // bound. Nothing is drawn, hence one pixel is enough.
  const zwischenbild = new WebGLRenderTarget(1, 1);
  renderer.setRenderTarget(zwischenbild);
  for (const ding of zwischenbilder) renderer.compile(ding, kamera, szene);
  // Back to the canvas before the target is disposed, or later drawing would still aim at it.
  renderer.setRenderTarget(null);
  zwischenbild.dispose();
}
