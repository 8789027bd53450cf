// Ein Einheitsviereck, das in einem Aufruf viele Male gezeichnet wird.
import { type BufferAttribute, InstancedBufferGeometry, PlaneGeometry } from "three";

export function vieleVierecke(zahl: number): InstancedBufferGeometry {
  const { index, attributes } = new PlaneGeometry(1, 1);
  const form = new InstancedBufferGeometry().setIndex(index);
  form.setAttribute("position", attributes.position).setAttribute("uv", attributes.uv);
  form.instanceCount = zahl;
  return form;
}

/** Von einer Spur mit viel Vorrat gehen nur die ersten `zahl` Einträge an die Grafik. */
export function ladeAnfangHoch(spur: BufferAttribute, zahl: number): void {
  if (zahl === 0) return;
  spur.clearUpdateRanges();
  spur.addUpdateRange(0, zahl * spur.itemSize);
  spur.needsUpdate = true;
}
