// Gibt der Grafik zurück, was ein Ding belegt. Was `userData.geteilt` trägt, gehört anderen mit und bleibt.
import { type BufferGeometry, InstancedMesh, type Material, type Mesh, type Object3D, Texture } from "three";
import { netzWerfer, tunnelDaecher } from "./gleis/netzwerfer.ts";
import { schattenWerfer } from "./licht/schattenwerfer.ts";
import { jederStoff } from "./licht/shaderbibliothek.ts";

/** Nur ein Stoff mit `userData.eigen` gehört dem Ding allein; Bilder in seinen Uniforms nennt `userData.bilder`. */
function entsorgeStoff(stoff: Material): void {
  if (!stoff.userData.eigen) return;
  for (const wert of [...Object.values(stoff), ...Object.values(stoff.userData).flat()]) {
    if (wert instanceof Texture && !wert.userData.geteilt) wert.dispose();
  }
  stoff.dispose();
}

export function entsorgeObjekt(objekt: Object3D): void {
  objekt.removeFromParent();
  jederStoff(objekt, entsorgeStoff);
  objekt.traverse((ding) => {
    schattenWerfer.delete(ding);
    netzWerfer.delete(ding as Mesh);
    tunnelDaecher.delete(ding as Mesh);
    const { geometry } = ding as { geometry?: BufferGeometry };
    if (geometry && !geometry.userData.geteilt && !("isSprite" in ding)) geometry.dispose();
    if (ding instanceof InstancedMesh) ding.dispose();
  });
}
