// Holt eine Modelldatei. Ihre Farbtafel wird gleich gelesen: Die Farben wandern in die Ecken, und so teilen sich alle
// Modelle eines Zuges dieselben Stoffe.
import { decode } from "fast-png";
import type { AnimationClip, Object3D } from "three";
import type { GLTF } from "three/examples/jsm/loaders/GLTFLoader.js";
import { gltfLader } from "../../modelle/gltfLader.ts";
import { TAFELSTOFF } from "../../zug/stoffe/farbtafel.ts";
import { FELDER } from "../../zug/stoffe/stoffarten.ts";

export interface Modelldaten {
  scene: Object3D;
  animations: AnimationClip[];
  /** je Feld der Tafel Rot, Grün, Blau und Alpha, vom untersten Byte an; ohne Tafel null */
  farben: Uint32Array | null;
}

interface Stoffeintrag {
  name?: string;
  pbrMetallicRoughness?: { baseColorTexture?: { index: number } };
}

/** Aus der Datei statt über ein Canvas: Dort verlöre ein durchsichtiges Feld seine Farbe. */
async function liesFarben({ parser }: GLTF): Promise<Uint32Array | null> {
  const { materials = [], textures, images } = parser.json;
  const tafel = (materials as Stoffeintrag[])
    .map(({ name, pbrMetallicRoughness }) => name === TAFELSTOFF && pbrMetallicRoughness?.baseColorTexture)
    .find(Boolean);
  if (!tafel) return null;
  const png = await parser.getDependency("bufferView", images[textures[tafel.index].source].bufferView);
  const { width, height, channels, depth, data } = decode(png);
  if (channels !== 4 || depth !== 8) return null;
  return Uint32Array.from({ length: FELDER }, (_, feld) => {
    const spalte = Math.floor((((feld % 8) + 0.5) * width) / 8);
    const zeile = Math.floor(height - ((Math.floor(feld / 8) + 0.5) * height) / 8);
    const k = 4 * (zeile * width + spalte);
    return data[k] | (data[k + 1] << 8) | (data[k + 2] << 16) | (data[k + 3] << 24);
  });
}

export const alsModelldaten = async (datei: GLTF): Promise<Modelldaten> => ({
  scene: datei.scene,
  animations: datei.animations,
  farben: await liesFarben(datei),
});

export const holeWagendatei = async (name: string): Promise<Modelldaten> =>
  alsModelldaten(await (await gltfLader()).loadAsync(`./modelle/${name}.glb`));
