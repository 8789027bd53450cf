// Das Einheitsviereck: in einem Aufruf viele Male gezeichnet, und als Muster für Stoffe.
import { BufferAttribute, InstancedBufferGeometry, type Material, Mesh, PlaneGeometry } from "three";
import { nimmEckennummern } from "./feldvorrat.ts";

export function vieleVierecke(zahl: number): InstancedBufferGeometry {
  const { index, attributes } = new PlaneGeometry(1, 1);
  const form = new InstancedBufferGeometry().setIndex(index);
  form.setAttribute("position", attributes.position).setAttribute("uv", attributes.uv);
  form.instanceCount = zahl;
  return form;
}

/** In welcher Folge die beiden Dreiecke eines Vierecks seine Ecken nehmen: reihum gezählt oder je Sprosse zwei. */
export const REIHUM = [0, 1, 2, 0, 2, 3];
export const SPROSSEN = [0, 1, 2, 1, 3, 2];

/** Vierecke, deren je vier Ecken hintereinander stehen. */
export function vierecksnetz(zahl: number, folge: readonly number[]): BufferAttribute {
  const index = nimmEckennummern(6 * zahl);
  for (let k = 0; k < index.length; k++) index[k] = 4 * Math.floor(k / 6) + folge[k % 6];
  return new BufferAttribute(index, 1);
}

const mitNormale = new PlaneGeometry();
const ohneNormale = new PlaneGeometry().deleteAttribute("normal");

/** Damit übersetzt der Treiber den Stoff im Voraus. Netze mit Normalen brauchen einen anderen Shader. */
export const stoffmuster = (stoff: Material): Mesh => new Mesh(ohneNormale, stoff);
export const koerpermuster = (stoff: Material): Mesh => new Mesh(mitNormale, stoff);

/** Von einer Spur mit viel Vorrat gehen nur die ersten `zahl` Einträge an die Grafik. */
export function ladeAnfangHoch(spur: BufferAttribute, zahl: number): void {
  if (zahl === 0) return;
  spur.clearUpdateRanges();
  spur.addUpdateRange(0, zahl * spur.itemSize);
  spur.needsUpdate = true;
}
