// Seile, Ketten, frisch gezogener Draht und die Masten am Haken: je Bild gesammelt und in einem Zug gezeigt.
import { Group, type Mesh, Vector3 } from "three";
import { DrahtNetz, erzeugeDrahtStoff } from "../fahrleitung/draehte.ts";
import { baueTragmast } from "../fahrleitung/masten.ts";
import { MAST_M } from "./kranablauf.ts";

const STUECKE = 256;

/** Alles in der Welt; `zu` zeigt, wohin der Ausleger eines Mastes weist. */
export const bauDraehte = {
  stuecke: [] as number[],
  breiten: [] as number[],
  masten: [] as { fuss: Vector3; kopf: Vector3; zu: Vector3 }[],
};

/**
 * Each pair of neighbouring points adds six coordinates and one width, so the two lists stay in
 * step: three points make two pieces. The numbers are copied, and the caller may reuse its
 * vectors.
 */
export function legeLinie(punkte: readonly Vector3[], dick: number): void {
  for (let k = 1; k < punkte.length; k++) {
    bauDraehte.stuecke.push(...punkte[k - 1], ...punkte[k]);
    bauDraehte.breiten.push(dick);
  }
}

/**
 * A parabola that is 0 at both ends and reaches `durchhang` in the middle: 2 m in four parts drops
 * 0, 1.5, 2, 1.5, 0. `teile` must be at least 1.
 */
export function legeDurchhang(a: Vector3, b: Vector3, durchhang: number, teile: number, dick: number): void {
  const punkte = Array.from({ length: teile + 1 }, (_, k) => {
    const t = k / teile;
    const punkt = a.clone().lerp(b, t);
    return punkt.setY(punkt.y - durchhang * 4 * t * (1 - t));
  });
  legeLinie(punkte, dick);
}

export const baustelle = new Group();
const masten: Mesh[] = [];
let draehte: DrahtNetz | undefined;

const hinauf = new Vector3();
const quer = new Vector3();
const arm = new Vector3();

/**
 * Masts are built once and kept; surplus ones are only hidden.
 */
function zeigeMasten(): void {
  while (masten.length < bauDraehte.masten.length) {
    const mast = baueTragmast(MAST_M);
    // The matrix is written by hand below; three would otherwise overwrite it from position and
    // rotation.
    mast.matrixAutoUpdate = false;
    masten.push(mast);
    baustelle.add(mast);
  }
  for (let k = 0; k < masten.length; k++) {
    const lage = bauDraehte.masten[k];
    masten[k].visible = lage !== undefined;
    if (!lage) continue;
    hinauf.subVectors(lage.kopf, lage.fuss).normalize();
    // `zu` must not run parallel to the mast, or this product vanishes and the basis collapses.
    // `arm` becomes the part of `zu` at right angles to the mast.
    quer.crossVectors(lage.zu, hinauf).normalize();
    masten[k].matrix.makeBasis(arm.crossVectors(hinauf, quer), hinauf, quer).setPosition(lage.fuss);
    masten[k].matrixWorldNeedsUpdate = true;
  }
}

export function zeigeBauDraehte(): void {
  if (!draehte && bauDraehte.stuecke.length > 0) {
    draehte = new DrahtNetz(STUECKE, erzeugeDrahtStoff("#2e2a26"));
    draehte.netz.traverse((netz) => (netz.frustumCulled = false));
    baustelle.add(draehte.netz);
  }
  // A visible net is laid once more even without pieces, so that the last ropes disappear.
  if (draehte?.netz.visible || bauDraehte.stuecke.length > 0) draehte?.lege(bauDraehte.stuecke, bauDraehte.breiten);
  zeigeMasten();
  // Emptied last, after wires and masts have been shown, and in place, because the collecting
  // functions keep pushing into the same arrays.
  bauDraehte.stuecke.length = bauDraehte.breiten.length = bauDraehte.masten.length = 0;
}
