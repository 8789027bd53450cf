// Ein Einheitsviereck, das in einem Aufruf viele Male gezeichnet wird.
import { InstancedBufferGeometry, PlaneGeometry } from "three";

export function vieleVierecke(zahl: number): InstancedBufferGeometry {
  const { index, attributes } = new PlaneGeometry(1, 1);
  const form = new InstancedBufferGeometry().setIndex(index);
  form.setAttribute("position", attributes.position).setAttribute("uv", attributes.uv);
  form.instanceCount = zahl;
  return form;
}
