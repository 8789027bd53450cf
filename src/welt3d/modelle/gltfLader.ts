import type { GLTF, GLTFLoader } from "three/examples/jsm/loaders/GLTFLoader.js";

const ENTPACKEN_MS = 60_000;

let lader: Promise<GLTFLoader> | undefined;

/** Hat der Browser den Worker des Entpackers beendet, käme nie eine Antwort; das nächste Modell bekommt einen neuen. */
function mitFrist(neuer: GLTFLoader): GLTFLoader {
  const lies = neuer.parse.bind(neuer);
  neuer.parse = (daten, pfad, gut, schlecht) => {
    const frist = setTimeout(() => {
      lader = undefined;
      schlecht?.(new ErrorEvent("error", { message: "Der Entpacker antwortet nicht" }));
    }, ENTPACKEN_MS);
    new Promise<GLTF>((fertig, misslungen) => lies(daten, pfad, fertig, misslungen))
      .finally(() => clearTimeout(frist))
      .then(gut, schlecht);
  };
  return neuer;
}

/** Ein Lader für alle Modelle; er und sein Entpacker kommen erst mit dem ersten. */
export function gltfLader(): Promise<GLTFLoader> {
  lader ??= Promise.all([
    import("three/examples/jsm/loaders/GLTFLoader.js"),
    import("three/examples/jsm/loaders/DRACOLoader.js"),
  ]).then(([{ GLTFLoader }, { DRACOLoader, DRACO_GLTF_CONFIG }]) => {
    const entpacker = new DRACOLoader().setDecoderPath(DRACO_GLTF_CONFIG).setWorkerLimit(1).preload();
    return mitFrist(new GLTFLoader().setDRACOLoader(entpacker));
  });
  return lader;
}
