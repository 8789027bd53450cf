// Das Einheitsviereck: in einem Aufruf viele Male gezeichnet, und als Muster für Stoffe.
import { type BufferAttribute, InstancedBufferGeometry, type Material, Mesh, PlaneGeometry } from "three";

export function vieleVierecke(zahl: number): InstancedBufferGeometry {
  const { index, attributes } = new PlaneGeometry(1, 1);
  const form = new InstancedBufferGeometry().setIndex(index);
  form.setAttribute("position", attributes.position).setAttribute("uv", attributes.uv);
  form.instanceCount = zahl;
  return form;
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
