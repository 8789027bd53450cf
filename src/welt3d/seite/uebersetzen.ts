// Gibt dem Treiber die Shader von allem, was schon da ist: Er übersetzt sie, während das Übrige lädt.
import { type Object3D, type WebGLRenderer, WebGLRenderTarget } from "three";
import { kamera, ohneSpiegelbild, szene } from "../buehne";
import { stufeMalen } from "../stufen";
import type { Teilfolge } from "./teilfolge";

let muster: { alle: Object3D[]; gespiegelt: Object3D[] } | undefined;

function sammleMuster(teile: Teilfolge): NonNullable<typeof muster> {
  const gesammelt: NonNullable<typeof muster> = { alle: [], gespiegelt: [] };
  teile.jeder((teil) => {
    const eigene = teil.muster?.() ?? [];
    gesammelt.alle.push(...eigene);
    if (teil.musterSpiegelnSich) gesammelt.gespiegelt.push(...eigene);
  });
  return gesammelt;
}

export function uebersetzeShader(renderer: WebGLRenderer, teile: Teilfolge): void {
  muster ??= sammleMuster(teile);
  for (const ding of [...szene.children, ...muster.alle]) renderer.compile(ding, kamera, szene);
  if (!stufeMalen.spiegelung) return;
  // Das Spiegelbild geht in ein Zwischenbild und braucht eigene Fassungen.
  const zwischenbild = new WebGLRenderTarget(1, 1);
  renderer.setRenderTarget(zwischenbild);
  for (const ding of [...szene.children, ...muster.gespiegelt]) {
    if (!ohneSpiegelbild.includes(ding)) renderer.compile(ding, kamera, szene);
  }
  renderer.setRenderTarget(null);
  zwischenbild.dispose();
}
