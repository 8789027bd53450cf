// Gibt dem Treiber die Shader von allem, was schon da ist: Er übersetzt sie, während das Übrige lädt.
import { type Object3D, type WebGLRenderer, WebGLRenderTarget } from "three";
import { kamera, ohneSpiegelbild, szene } from "../buehne";
import { stufeMalen } from "../stufen";
import type { Teilfolge } from "./teilfolge";

let muster: Object3D[] | undefined;

function sammleMuster(teile: Teilfolge): Object3D[] {
  const gesammelt: Object3D[] = [];
  teile.jeder((teil) => gesammelt.push(...(teil.muster?.() ?? [])));
  return gesammelt;
}

export function uebersetzeShader(renderer: WebGLRenderer, teile: Teilfolge): void {
  const dinge = [...szene.children, ...(muster ??= sammleMuster(teile))];
  for (const ding of dinge) renderer.compile(ding, kamera, szene);
  if (!stufeMalen.spiegelung) return;
  // Das Spiegelbild geht in ein Zwischenbild und braucht eigene Fassungen.
  const zwischenbild = new WebGLRenderTarget(1, 1);
  renderer.setRenderTarget(zwischenbild);
  for (const ding of dinge) if (!ohneSpiegelbild.includes(ding)) renderer.compile(ding, kamera, szene);
  renderer.setRenderTarget(null);
  zwischenbild.dispose();
}
