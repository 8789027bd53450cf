import type { GLTFLoader } from "three/examples/jsm/loaders/GLTFLoader.js";

let lader: Promise<GLTFLoader> | undefined;

/** Ein Lader für alle Modelle; er und sein Entpacker kommen erst mit dem ersten. */
export function gltfLader(): Promise<GLTFLoader> {
  lader ??= Promise.all([
    import("three/examples/jsm/loaders/GLTFLoader.js"),
    import("three/examples/jsm/loaders/DRACOLoader.js"),
  ]).then(([{ GLTFLoader }, { DRACOLoader, DRACO_GLTF_CONFIG }]) => {
    const entpacker = new DRACOLoader().setDecoderPath(DRACO_GLTF_CONFIG).setWorkerLimit(1);
    return new GLTFLoader().setDRACOLoader(entpacker);
  });
  return lader;
}
