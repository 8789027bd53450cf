// Lädt die Modelle der Empfangsgebäude, jedes einmal und erst, wenn ein Bahnhof es braucht.
import {
  BufferGeometry,
  ClampToEdgeWrapping,
  type Matrix4,
  Mesh,
  type MeshStandardMaterial,
  NearestFilter,
  NoColorSpace,
  type Texture,
} from "three";
import type { Bahnhofsgroesse, Bahnhofsland } from "../../bauten/bahnhofsbauten.ts";
import { gltfLader } from "../modelle/gltfLader.ts";
import { knickform } from "../zug/lok/bau/netze.ts";
import { gleicheEcken, huellNetz, knickkanten } from "../zug/stoffe/umriss.ts";
import type { Schildplatz } from "./namensschild.ts";

/**
 * One object per country and size, handed to every station that asks for it. Geometries and
 * texture are shared, so whoever changes or disposes of them does so for all these stations.
 */
export interface Bahnhofsmodell {
  koerper: BufferGeometry;
  huelle: BufferGeometry;
  kanten: BufferGeometry;
  farbfeld: Texture;
  /** Art der Fläche je Farbfeld */
  arten: number[];
  /**
   * `lage` is the place of the sign within the model, not in the landscape.
   */
  schilder: (Schildplatz & { lage: Matrix4 })[];
}

/** Anfang des Feldnamens -> Art der Fläche; der erste Treffer gilt. */
const STOFF_PRAEFIXE: readonly (readonly [praefix: string, art: number])[] = [
  ["p_", 1],
  ["q_", 2],
  ["k_", 3],
  ["br_", 4],
  ["f_", 4],
  ["b_", 5],
  ["h_", 6],
  ["dz_", 7],
  ["dh_", 8],
  ["ds_", 9],
  ["bl_", 10],
  ["glas_", 11],
  ["gd_", 12],
  ["pf_", 13],
];

/**
 * The result always has 64 entries, as the shader's array expects. A name such as "k_wand" with
 * field 5 sets arten[5] to 3; names without a known prefix give 0, which is drawn without a
 * pattern. Field numbers that aren't whole or lie outside 0 to 63 are skipped.
 */
function stoffArtenVon(farbfelder: Readonly<Record<string, number>>): number[] {
  const arten = new Array<number>(64).fill(0);
  for (const [name, feld] of Object.entries(farbfelder)) {
    if (!Number.isInteger(feld) || feld < 0 || feld > 63) continue;
    arten[feld] = STOFF_PRAEFIXE.find(([praefix]) => name.startsWith(praefix))?.[1] ?? 0;
  }
  return arten;
}

/**
 * Works on a clone, so the loaded geometry stays as it was. The node's matrix is baked into the
 * vertices, which is why the bounding sphere is computed only afterwards.
 */
function backe(netz: Mesh, name: string): BufferGeometry {
  const form = netz.geometry.clone();
  for (const merkmal of Object.keys(form.attributes)) {
    if (!["position", "normal", "uv", "uv1"].includes(merkmal)) form.deleteAttribute(merkmal);
  }
  if (!form.hasAttribute("uv1")) throw new Error(`Bahnhof 3D: ${name} ohne Farbfelder (uv1)`);
  form.applyMatrix4(netz.matrixWorld);
  form.computeBoundingSphere();
  form.userData.geteilt = true;
  return form;
}

/** Die Zeiger der Uhren wären mit Umriss nur ein Fleck. */
function ohneZeiger(koerper: BufferGeometry, farbfelder: Readonly<Record<string, number>>): BufferGeometry {
  const zeiger = Object.keys(farbfelder)
    .filter((name) => name.startsWith("u_zeiger"))
    .map((name) => farbfelder[name]);
  const { position, normal, uv1 } = koerper.attributes;
  // Same count as in the fragment shader: uv1 (0.3, 0.9) gives 2 + 8 * (7 - 7) = 2.
  const feld = (ecke: number) => Math.floor(uv1.getX(ecke) * 8) + 8 * (7 - Math.floor(uv1.getY(ecke) * 8));
  const ecken = koerper.index ? Array.from(koerper.index.array) : Array.from({ length: position.count }, (_, k) => k);
  // The first corner of a triangle decides for all three: k = 4 looks at entry 3. Whole triangles
  // drop out, so the index stays a multiple of three. Positions and normals are the body's own
  // attributes, not copies.
  return new BufferGeometry()
    .setAttribute("position", position)
    .setAttribute("normal", normal)
    .setIndex(ecken.filter((_, k) => !zeiger.includes(feld(ecken[k - (k % 3)]))));
}

/** Jede Form entsteht für sich, damit dazwischen ein Bild Platz hat. */
async function nachEinerPause(baue: () => BufferGeometry): Promise<BufferGeometry> {
  await new Promise((weiter) => setTimeout(weiter));
  const form = baue();
  form.userData.geteilt = true;
  return form;
}

async function ladeBahnhofsmodell(land: Bahnhofsland, groesse: Bahnhofsgroesse): Promise<Bahnhofsmodell> {
  const name = land + "_" + groesse;
  const { scene } = await (await gltfLader()).loadAsync(`./modelle/bahnhof/${name}.glb`);
  // Must come before the walk through the scene: the signs and backe read matrixWorld.
  scene.updateMatrixWorld(true);
  let netz: Mesh | undefined;
  const schilder: Bahnhofsmodell["schilder"] = [];
  scene.traverse((ding) => {
    if (ding instanceof Mesh) netz = ding;
    const { art, stil = "schild", hoehe_m: hoehe = 0.5, platz_m: platz = 5, land: eigenes = land } = ding.userData;
    // A sign that names no values of its own gets 0.5 m height, 5 m room and the country of the
    // model.
    if (art === "namensschild") schilder.push({ lage: ding.matrixWorld.clone(), stil, hoehe, platz, land: eigenes });
  });
  if (!netz) throw new Error(`Bahnhof 3D: ${name} ohne Netz`);
  const stoff = netz.material as MeshStandardMaterial;
  const farbfeld = stoff.map;
  if (!farbfeld) throw new Error(`Bahnhof 3D: ${name} ohne Farbtafel`);
  // Neighbouring fields mustn't blend, as a mixed colour or alpha would belong to neither field
  // and could turn a wall's edge into a lit window.
  farbfeld.minFilter = farbfeld.magFilter = NearestFilter;
  farbfeld.wrapS = farbfeld.wrapT = ClampToEdgeWrapping;
  farbfeld.generateMipmaps = false;
  farbfeld.flipY = false;
  // Die Landschaft rechnet mit Bildfarben.
  farbfeld.colorSpace = NoColorSpace;
  const { farbfelder = {} } = stoff.userData;
  const koerper = backe(netz, name);
  const umrissen = await nachEinerPause(() => ohneZeiger(koerper, farbfelder));
  // Computed once and used for hull and creases; it belongs to `umrissen`, so both must be built
  // from that same form.
  const gleich = gleicheEcken(umrissen);
  const huelle = await nachEinerPause(() => huellNetz(umrissen, gleich));
  const kanten = await nachEinerPause(() => knickform(knickkanten(umrissen, gleich)));
  // In the crease shader `position` only selects the end and side of a stroke. A sphere computed
  // from it would say nothing about the building's extent, and culling would go wrong.
  kanten.boundingSphere = koerper.boundingSphere;
  return { koerper, huelle, kanten, farbfeld, arten: stoffArtenVon(farbfelder), schilder };
}

/**
 * Holds promises, not finished models, so a second request during loading joins the first.
 */
const bahnhofsModelle = new Map<string, Promise<Bahnhofsmodell>>();

export function holeBahnhofsmodell(land: Bahnhofsland, groesse: Bahnhofsgroesse): Promise<Bahnhofsmodell> {
  const name = land + "_" + groesse;
  let modell = bahnhofsModelle.get(name);
  if (!modell) {
    modell = ladeBahnhofsmodell(land, groesse);
    bahnhofsModelle.set(name, modell);
    // Kam es nicht, darf der Nächste es wieder holen.
    modell.catch(() => bahnhofsModelle.delete(name));
  }
  // The caller still sees a failed load: the catch above only clears the entry.
  return modell;
}
