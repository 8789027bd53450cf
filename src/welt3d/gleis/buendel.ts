// Weniger Netze, weniger Aufrufe: verschmilzt, was denselben Stoff und dieselbe Form der Daten hat, und räumt auf.
import {
  type BufferGeometry,
  InstancedMesh,
  LineSegments,
  type Material,
  Matrix4,
  Mesh,
  MeshBasicMaterial,
  type Object3D,
  type Texture,
} from "three";
import { mergeGeometries } from "three/examples/jsm/utils/BufferGeometryUtils.js";
import { seitenParameter } from "../seitenparameter.ts";
import { mauerStoffe, stahlMaterialien } from "./mauerwerk.ts";
import { netzWerfer, tunnelDaecher } from "./netzwerfer.ts";

/**
 * With the page parameter "einzeln" buendleGruppe leaves the meshes as they are;
 * verschmelzeMauerwerk does not ask for it.
 */
const buendelnAn = !seitenParameter.has("einzeln");

const istGeteilt = (geometrie: BufferGeometry) => geometrie.userData.geteilt === true;

/**
 * Shared geometries stay, since other meshes still draw them. An InstancedMesh also holds its own
 * instance buffers, which disposing the geometry would not release.
 */
function gibFrei(mesh: Mesh): void {
  if (!istGeteilt(mesh.geometry)) mesh.geometry.dispose();
  if (mesh instanceof InstancedMesh) mesh.dispose();
}

/**
 * mergeGeometries needs the same attributes everywhere and an index on all or none. Sorting makes
 * the order of creation irrelevant; a plain box gives "normal,position,uv|i".
 */
const merkmale = (geometrie: BufferGeometry) =>
  Object.keys(geometrie.attributes).sort().join(",") + "|" + (geometrie.index ? "i" : "n");

function gruppiere(netze: readonly Mesh[], schluessel: (mesh: Mesh) => string): Mesh[][] {
  const gruppen = new Map<string, Mesh[]>();
  for (const mesh of netze) {
    const name = schluessel(mesh);
    const gruppe = gruppen.get(name);
    if (gruppe) gruppe.push(mesh);
    else gruppen.set(name, [mesh]);
  }
  // A group of one has nothing to merge and would merely be copied.
  return [...gruppen.values()].filter((gruppe) => gruppe.length > 1);
}

/**
 * The mesh's local matrix, moved to the new origin. updateMatrix comes first because position may
 * have been set without the matrix following. Elements 12 to 14 hold the translation; the clone
 * leaves the mesh's own matrix alone.
 */
const versetzt = (mesh: Mesh, anker: Mesh["position"]) => {
  mesh.updateMatrix();
  const matrix = mesh.matrix.clone();
  const { elements } = matrix;
  elements[12] -= anker.x;
  elements[13] -= anker.y;
  elements[14] -= anker.z;
  return matrix;
};

const ankerVon = (mesh: Mesh) => mesh.position.clone().round();

/** Ein Netz aus vielen; null, wenn ihre Daten nicht zusammenpassen. */
function verschmelze(netze: readonly Mesh[]): Mesh | null {
  const anker = ankerVon(netze[0]);
  // applyMatrix4 rewrites vertices in place, so it works on clones; otherwise a geometry shared
  // with other meshes would move too.
  const kopien = netze.map((mesh) => mesh.geometry.clone().applyMatrix4(versetzt(mesh, anker)));
  let geometrie: BufferGeometry | null = null;
  try {
    geometrie = mergeGeometries(kopien);
  } catch {
    // Dann bleiben die Netze einzeln.
  }
  for (const kopie of kopien) kopie.dispose();
  // A mismatch ends here either as null from mergeGeometries or as a caught exception. The callers
  // then keep the original meshes.
  if (!geometrie) return null;
  const ganzes = new Mesh(geometrie, netze[0].material);
  ganzes.position.copy(anker);
  ganzes.renderOrder = netze[0].renderOrder;
  // The matrix is computed once and then frozen. Whoever moves the mesh later has to call
  // updateMatrix.
  ganzes.updateMatrix();
  ganzes.matrixAutoUpdate = false;
  return ganzes;
}

/**
 * Frees the old meshes, so the replacement must be complete and anything registered under them
 * carried over beforehand.
 */
function ersetze(gruppe: Object3D, alte: readonly Mesh[], neues: Mesh): void {
  for (const mesh of alte) {
    gruppe.remove(mesh);
    gibFrei(mesh);
  }
  gruppe.add(neues);
}

/** Verschmilzt das Mauerwerk unter den Kindern ab einer Stelle. */
export function verschmelzeMauerwerk(gruppe: Object3D, ab: number): void {
  // Slicing copies the list, so children can be removed during the loop. Instanced meshes are left
  // out because merging plain geometry would ignore their instance matrices, and meshes with
  // children because those would vanish with them.
  const netze = gruppe.children.slice(ab).filter((ding): ding is Mesh => {
    if (!(ding instanceof Mesh) || ding instanceof InstancedMesh || ding.children.length > 0) return false;
    return !Array.isArray(ding.material) && mauerStoffe.has(ding.material);
  });
  for (const gleiche of gruppiere(
    netze,
    ({ geometry, material }) => `${(material as Material).id}|${merkmale(geometry)}`,
  )) {
    const ganzes = verschmelze(gleiche);
    if (ganzes) ersetze(gruppe, gleiche, ganzes);
  }
}

const ERLAUBT = new Set(["position", "normal", "uv", "color"]);
const ZUSAETZE = new Set(["lampe", "schnitt"]);

function istSchlicht(stoff: Material, geometrie: BufferGeometry): boolean {
  if (mauerStoffe.has(stoff)) return true;
  if (!(stoff instanceof MeshBasicMaterial) || stoff.transparent) return false;
  if (stoff.userData.tafel || stoff.userData.leuchtet || stoff.userData.fremdShader) return false;
  // An own onBeforeCompile marks an altered shader. It is accepted if userData carries one of the
  // known additions, lampe or schnitt.
  const unberuehrt =
    !Object.hasOwn(stoff, "onBeforeCompile") || Object.keys(stoff.userData).some((k) => ZUSAETZE.has(k));
  const ohneFormen = Object.keys(geometrie.morphAttributes).length === 0;
  return unberuehrt && ohneFormen && Object.keys(geometrie.attributes).every((name) => ERLAUBT.has(name));
}

function istKandidat(ding: Object3D): ding is Mesh {
  if (!(ding instanceof Mesh) || ding.children.length > 0 || Array.isArray(ding.material)) return false;
  // Mask 1 means layer 0 alone. Hidden meshes, meshes on other layers and those with their own
  // onBeforeRender rely on settings that a merged mesh would not take over.
  if (!ding.visible || ding.layers.mask !== 1 || Object.hasOwn(ding, "onBeforeRender")) return false;
  // vereineInstanzen copies matrices but no colours, so coloured instances stay separate.
  if (ding instanceof InstancedMesh) return stahlMaterialien.has(ding.material) && !ding.instanceColor;
  return istSchlicht(ding.material, ding.geometry);
}

function vereineInstanzen(netze: readonly InstancedMesh[]): InstancedMesh {
  const anker = ankerVon(netze[0]);
  // Adds up the drawn instances, not the reserved places: reihe in the track bed may reserve more
  // than it fills.
  const zahl = netze.reduce((summe, mesh) => summe + mesh.count, 0);
  const ganzes = new InstancedMesh(netze[0].geometry, netze[0].material, zahl);
  const matrix = new Matrix4();
  let ziel = 0;
  for (const mesh of netze) {
    const weg = versetzt(mesh, anker);
    for (let k = 0; k < mesh.count; k++) {
      mesh.getMatrixAt(k, matrix);
      // The mesh's own matrix goes in front of the instance matrix, as in drawing. Reusing one
      // matrix works because setMatrixAt writes its numbers into the buffer and getMatrixAt
      // overwrites it next time.
      ganzes.setMatrixAt(ziel++, matrix.premultiply(weg));
    }
  }
  ganzes.position.copy(anker);
  ganzes.renderOrder = netze[0].renderOrder;
  ganzes.updateMatrix();
  ganzes.matrixAutoUpdate = false;
  return ganzes;
}

/** Verschmilzt die Kinder eines fertigen Stücks, bevor es in die Szene kommt; ein neues Netz je Schritt. */
export function* buendleGruppe(gruppe: Object3D): Generator<void, void> {
  if (!buendelnAn) return;
  const schluessel = (mesh: Mesh) => {
    // Instances can be joined only over the same geometry, hence its id; plain meshes need just
    // matching attributes. The prefixes keep the two kinds apart, so checking the first mesh of a
    // group is enough.
    const daten = mesh instanceof InstancedMesh ? `i:${mesh.geometry.id}` : `n:${merkmale(mesh.geometry)}`;
    const art = netzWerfer.get(mesh) ?? "-";
    return [daten, (mesh.material as Material).id, mesh.renderOrder, mesh.frustumCulled, art].join("|");
  };
  for (const gleiche of gruppiere(gruppe.children.filter(istKandidat), schluessel)) {
    const ganzes =
      gleiche[0] instanceof InstancedMesh ? vereineInstanzen(gleiche as InstancedMesh[]) : verschmelze(gleiche);
    if (!ganzes) continue;
    ganzes.frustumCulled = gleiche[0].frustumCulled;
    // The entry in netzWerfer hangs on the mesh object, so it is copied before the old ones are
    // deleted. Its value is part of the key, so the first mesh speaks for the group.
    const art = netzWerfer.get(gleiche[0]);
    if (art !== undefined) netzWerfer.set(ganzes, art);
    if (tunnelDaecher.has(gleiche[0])) tunnelDaecher.add(ganzes);
    for (const mesh of gleiche) {
      netzWerfer.delete(mesh);
      tunnelDaecher.delete(mesh);
    }
    ersetze(gruppe, gleiche, ganzes);
    yield;
  }
}

/** Nimmt eine Gruppe aus der Szene und gibt ihren Speicher frei; Geteiltes bleibt. Wer noch anbaut, sieht die Marke. */
export function entferneGruppe(gruppe: Object3D): void {
  gruppe.removeFromParent();
  gruppe.userData.entfernt = true;
  gruppe.traverse((ding) => {
    // LineSegments is not a Mesh in three, so the check below would skip it and its geometry would
    // stay in memory.
    if (ding instanceof LineSegments) ding.geometry.dispose();
    if (!(ding instanceof Mesh)) return;
    netzWerfer.delete(ding);
    tunnelDaecher.delete(ding);
    gibFrei(ding);
    for (const stoff of [ding.material].flat() as Material[]) {
      // Materials without the mark eigen are left alone, together with their textures. Wrapping
      // and flattening lets single materials and arrays run through the same loop.
      if (!stoff.userData.eigen) continue;
      (stoff as { map?: Texture | null }).map?.dispose();
      (stoff.userData.nachtbild as Texture | undefined)?.dispose();
      stoff.dispose();
    }
  });
}
