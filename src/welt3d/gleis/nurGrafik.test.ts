/*
 * Hands one mesh with its own form and one instanced row with a shared form to
 * ueberlasseDerGrafik, then plays the renderer by calling the upload callbacks. Own arrays must be
 * emptied, shared ones kept.
 */
import { BoxGeometry, Group, InstancedMesh, Matrix4, Mesh, MeshBasicMaterial } from "three";
import { expect, it } from "vitest";
import { ueberlasseDerGrafik } from "./nurGrafik.ts";

it("gibt nach dem Hochladen her, was nur diesem Netz gehört, und kennt den Umkreis weiter", () => {
  const stoff = new MeshBasicMaterial();
  const eigen = new BoxGeometry(2, 2, 2);
  const geteilt = new BoxGeometry(1, 1, 1);
  geteilt.userData.geteilt = true;
  const reihe = new InstancedMesh(geteilt, stoff, 2);
  reihe.setMatrixAt(0, new Matrix4());
  reihe.setMatrixAt(1, new Matrix4().makeTranslation(10, 0, 0));
  ueberlasseDerGrafik(new Group().add(new Mesh(eigen, stoff), reihe));

  const spuren = [eigen.attributes.position, eigen.index!, reihe.instanceMatrix, geteilt.attributes.position];
  // 24 corners and 2 matrices make 72 and 32 numbers.
  expect(spuren.map(({ array }) => array.length)).toEqual([72, 36, 32, 72]);
  // So meldet der Renderer jede Spur, die er geladen hat.
  for (const spur of spuren) (spur as typeof reihe.instanceMatrix).onUploadCallback();
  expect(spuren.map(({ array }) => array.length)).toEqual([0, 0, 0, 72]);
  // The count was fixed when the attribute was made, so it outlives the array.
  expect(eigen.attributes.position.count).toBe(24);
  expect(eigen.boundingSphere!.radius).toBeCloseTo(Math.sqrt(3));
  // Halfway between the instances at 0 and 10.
  expect(reihe.boundingSphere!.center.x).toBeCloseTo(5);
});
